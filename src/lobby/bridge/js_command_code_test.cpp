#include "lobby/bridge/js_command_code.h"

#include "app/engine/game_engine.h"
#include "app/main/application_test.h"
#include "engine/service/device.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/login_test.h"

namespace {

// A page that writes down which of its functions are called, and answers as its script says.
struct HostPage {
  std::string called;
  Callback<void(const std::string& function, const std::string& argument)> script;
  HostPage() {
    device().platform = Device::Browser;
    JSCommandCode::page.add([this](const std::string& function, const Json& argument) {
      called += function + "(" + (argument.kind() == Json::None ? "" : argument.write()) + ") ";
      if (script) script(function, argument.text());
    });
  }
  void call(const char* method, const std::string& text) { scene::find("MainEntry")->send(method, {0, text}); }
  std::string heard() { return std::exchange(called, {}); }
};

struct PageBridge : testing::Test, Application {
  HostPage page;
  GameEngine& engine = scene::create("MainEntry").add<GameEngine>();
  JSCommandCode& bridge = engine.object().add<JSCommandCode>();
  void connect() {
    page.call("setJSReady", "true");
    d.step();
    page.heard();
  }
};

}  // namespace

TEST_F(PageBridge, WaitsUntilThePageIsReady) {
  bridge.JSSendData(104, "500", "");
  engine.mfcGoTop();
  d.step(2);
  EXPECT_EQ(page.heard(), "isJSReady() isJSReady() ");
  page.call("setJSReady", "false");
  d.step();
  EXPECT_EQ(page.heard(), "isJSReady() ");
  page.call("setJSReady", "true");
  d.step(2);
  EXPECT_EQ(page.heard(),
            "setQuendarLoaded(0) JSSendDataStr(\"104:500:\") JSSendCmdStr(\"301:\") JSSendCmdStr(\"321:\") "
            "setQuendarAlive() ");
  page.call("setJSReady", "false");
  d.run(10.1);
  EXPECT_EQ(page.heard(), "setQuendarAlive() ");
}

TEST_F(PageBridge, KeepsTheMoneyThatThePageTells) {
  connect();
  const std::pair<const char*, uint32_t> cases[] = {{"204:500;;x", 500},
                                                    {"204:", 500},
                                                    {"204:x", 500},
                                                    {"204:7:1", 500},
                                                    {"204", 500},
                                                    {"x:7", 500},
                                                    {"204:3000000000", 3000000000},
                                                    {"208:12", 12},
                                                    {"999:7", 12}};
  for (const auto& [text, money] : cases) {
    page.call("JSRecieveDataStr", text);
    d.step();
    EXPECT_EQ(TopViewModel::Instance().GetMoney(), money) << text;
  }
  std::string told;
  const AddClientMoneyItem::AddMoneyCallBack tell = [&](bool done, int64_t money, int64_t val) {
    told += text::format("{0}/{1}/{2} ", {done, money, val});
  };
  engine.addClientMoney(-2, tell);
  engine.addClientMoney(30, tell);
  d.step(2);
  EXPECT_EQ(page.heard(), "JSSendDataStr(\"104:-2:\") ");
  page.call("JSRecieveDataStr", "208:10");
  d.step(3);
  EXPECT_EQ(page.heard(), "JSSendDataStr(\"104:30:\") ");
  page.call("JSRecieveDataStr", "205:10");
  d.step();
  EXPECT_EQ(told, "True/10/-2 False/10/30 ");
}

TEST_F(PageBridge, EndsWhenThePageAsks) {
  connect();
  d.until([&] { return engine.IsFinishLoadingConfig(); });
  engine.SetCanCloseGame(false);
  page.call("JSRecieveDataStr", "202:");
  page.call("JSRecieveCmdStr", "501:");
  d.step();
  EXPECT_EQ(page.heard(), "JSSendDataStr(\"102:0:\") ");
  EXPECT_NE(box(), "none");
  answer("Confirm");
  engine.SetCanCloseGame(true);
  page.call("JSRecieveDataStr", "202:");
  page.call("JSRecieveCmdStr", "501:");
  d.until([] { return host::quitting; });
  EXPECT_EQ(page.heard(), "JSSendDataStr(\"102:1:\") JSSendCmdStr(\"302:\") myclose(0) JSSendCmdStr(\"301:\") ");
}

TEST_F(PageBridge, AsksTenTimesWhoPlays) {
  connect();
  std::string told;
  const auto tell = [&](const std::optional<LoginInfo>& info) {
    told += info ? text::number(info->result) + info->account + " " : "unreadable ";
  };
  bridge.getAccountInfo(tell);
  d.run(1.9);
  EXPECT_EQ(page.heard(), "");
  d.run(19.5);
  bridge.getAccountInfo(tell);
  int asked = 0;
  for (size_t at = 0; (at = page.called.find("101:", at)) != std::string::npos; ++at) ++asked;
  EXPECT_EQ(asked, 10);
  EXPECT_EQ(told, "");
  d.run(30);
  EXPECT_EQ(told, "1003 1003 ");

  for (const char* record : {"201:0;;ann;;pw;;;;en-US;;10.0.0.1;;2595;;0;;", "201:0;;ann", "201:x;;;;;;;;;;;;0;;0;;"}) {
    told.clear();
    std::string logged;
    log::written.set([&](log::Level, std::string_view line) { logged += line; });
    bridge.getAccountInfo(tell);
    page.call("JSRecieveDataStr", record);
    d.run(3);
    EXPECT_EQ(told, std::string_view(record).size() > 30 ? "0ann " : "unreadable ") << record;
    EXPECT_EQ(logged.find("pw"), std::string::npos) << "passwords are secrets";
  }
}

TEST_F(LoginScreen, LogsInWhomTheHostingPageNames) {
  HostPage page;
  page.script = [&](const std::string& function, const std::string& argument) {
    if (function == "isJSReady") page.call("setJSReady", "true");
    if (argument == "101::")
      page.call("JSRecieveDataStr", text::format("201:0;;demo;;demo1;;;;en-US;;127.0.0.1;;{0};;0;;", {server.base}));
  };
  begin();
  GameEngine::Instance()->SetDebugMode(false);
  LoginStage::Instance()->DoStartLogin();
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(server.count("l1<*"), 0);
  EXPECT_NE(page.called.find("JSSendDataStr(\"100::\")"), std::string::npos);
}
