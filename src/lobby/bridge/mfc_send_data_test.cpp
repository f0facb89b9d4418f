#include "lobby/bridge/mfc_send_data.h"

#include "app/config/game_error_code.h"
#include "app/engine/game_engine.h"
#include "app/main/application_test.h"
#include "engine/service/device.h"
#include "lobby/bridge/js_command_code.h"

namespace {

constexpr int32_t WM_COPYDATA = 74;

// A desktop with a lobby that has started the client.
struct ScriptedDesktop : DesktopWindows {
  std::map<std::string, int32_t> windows{{"Lobby", 7}, {"My Game", 8}};
  std::vector<CopyData> toLobby;
  std::string heard;

  int32_t find(const std::string& title) override {
    const auto found = windows.find(title);
    return found == windows.end() ? 0 : found->second;
  }
  void send(int32_t to, int32_t from, const CopyData& data) override {
    EXPECT_EQ(from, 8);
    EXPECT_EQ(data.block.size(), 512u);
    if (to == 7) toLobby.push_back(data);
    heard += text::format("{0}<{1} ", {to, data.type});
  }
  void toFront(int32_t window) override { heard += text::format("{0} in front ", {window}); }
  void toCorner(int32_t) override { heard += "corner "; }
  void resize(int32_t, Vec2 size) override { heard += text::format("{0}x{1} ", {size.x, size.y}); }
  void cover(int32_t) override { heard += "cover "; }
  void run(const std::string& program, const std::vector<std::string>& words) override {
    heard += program.substr(program.rfind('/'));
    for (const std::string& word : words) heard += " " + word;
    windows["Game Log - My Game"] = 9;
  }
  std::string now() { return std::exchange(heard, {}); }
};

struct DesktopBridge : testing::Test, Application {
  ScriptedDesktop desktop;
  GameEngine* engine = nullptr;
  MFCSendData* bridge = nullptr;

  DesktopBridge() {
    DesktopWindows::here = &desktop;
    MFCSendData::m_sLobbyTitle = "Lobby";
    MFCSendData::m_sGameName = "G";
    MFCSendData::m_sMainWindowTitle = "My Game";
    MFCSendData::m_hLobbyWindow = 7;
    MFCSendData::m_hMainWindow = 8;
    Object& entry = scene::create("MainEntry");
    entry.add<GameApp>();
    engine = &entry.add<GameEngine>();
    entry.add<JSCommandCode>();
    bridge = &entry.add<MFCSendData>();
    d.step();
  }
  static CopyData message(int32_t type, std::string_view text) {
    CopyData data{type, std::string(512, '\0')};
    for (size_t i = 0; i < text.size(); ++i) data.block[2 * i] = text[i];
    return data;
  }
};

}  // namespace

TEST_F(DesktopBridge, TellsTheLobbyWhatAPageWouldHear) {
  EXPECT_EQ(desktop.now(), "8 in front 944x708 ");
  engine->addClientMoney(500, {});
  d.step(2);
  engine->resetLobby();
  d.step();
  ASSERT_EQ(desktop.toLobby.size(), 2u);
  EXPECT_TRUE(desktop.toLobby[0].block == message(7, "104:500;;G").block);
  EXPECT_TRUE(desktop.toLobby[1].block == message(7, "109:G").block);
}

TEST_F(DesktopBridge, CutsLongTexts) {
  std::string logged;
  log::written.add([&](log::Level, std::string_view line) { logged = line; });
  const std::pair<size_t, std::vector<int32_t>> cases[] = {
      {50, {7}}, {51, {1007, 3007}}, {100, {1007, 3007}}, {120, {1007, 2007, 3007}}};
  for (const auto& [length, expected] : cases) {
    const std::string text = "two words: " + std::string(length - 15, '.');
    desktop.toLobby.clear();
    bridge->SendDataToLobby(206, text, "");
    std::vector<int32_t> types;
    for (const CopyData& data : desktop.toLobby) {  // the lobby says the same
      types.push_back(data.type);
      EXPECT_EQ(data.block.find(std::string(" \0", 2)), std::string::npos);
      bridge->wndProc(WM_COPYDATA, 7, &data);
    }
    EXPECT_EQ(types, expected);
    EXPECT_EQ(logged, "JSCommand::JSRecieveDataStr => 206:" + text);
  }
}

TEST_F(DesktopBridge, ListensToTheLobbyOnly) {
  const struct {
    int64_t sender;
    CopyData data;
    uint32_t money;
  } cases[] = {{7, message(7, "204:10"), 10},
               {0, message(7, "204:20"), 20},
               {9, message(7, "204:30"), 20},
               {7, message(7, "204"), 20},
               {7, {7, message(7, "204:50").block + "more"}, 20}};
  for (const auto& c : cases) {
    EXPECT_FALSE(bridge->wndProc(WM_COPYDATA, c.sender, &c.data));
    d.step();
    EXPECT_EQ(TopViewModel::Instance().GetMoney(), c.money);
  }
}

TEST_F(DesktopBridge, OpensPagesInWindowsOfTheirOwn) {
  desktop.now();
  const std::string page = "http://h/a?lobby=1&title=Game%20Log&width=783&height=490";
  EXPECT_TRUE(bridge->OpenURL(page));
  EXPECT_EQ(desktop.now(), "/webwin.exe My%20Game Game%20Log 783 490 " + page);
  EXPECT_TRUE(bridge->OpenURL(page));
  EXPECT_EQ(desktop.now(), "9<6 ");
  for (const char* url : {"http://h/a", "http://h/a?title=x&height=1&width=2", "file:///a?title=x&width=1&height=2"})
    EXPECT_FALSE(bridge->OpenURL(url)) << url;
  engine->Close();
  EXPECT_EQ(desktop.now(), "9<5 7<2 ");
}

TEST_F(DesktopBridge, EndsWithTheLobby) {
  desktop.now();
  const CopyData close = message(5, "");
  bridge->wndProc(WM_COPYDATA, 7, &close);
  EXPECT_EQ(desktop.now(), "") << "the lobby knows";
  d.until([] { return host::quitting; });
}

TEST_F(DesktopBridge, EndsWhenTheLobbyIsGone) {
  desktop.now();
  desktop.windows.erase("Lobby");
  d.run(9);
  EXPECT_EQ(box(), "none");
  d.until([this] { return box() != "none"; }, 2);
  EXPECT_EQ(box(), plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::LOCALCONNECT_LOBBY_ALIVE_TIMEOUT));
  EXPECT_EQ(session.heard, "logout ");
  answer("Confirm");
  d.until([] { return host::quitting; });
}
