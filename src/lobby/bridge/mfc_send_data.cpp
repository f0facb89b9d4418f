#include "lobby/bridge/mfc_send_data.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/engine/game_engine.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "lobby/bridge/js_command_code.h"
#include "net/wire/text_form.h"

REGISTER_COMPONENT(MFCSendData)

namespace {

constexpr size_t kPiece = 50;  // UTF-16 units in one message
constexpr int32_t kFirst = 1000, kNext = 2000, kLast = 3000;
constexpr char16_t kWideSpace = 0x3000;  // on the way, for each space
constexpr float kLobbyCheckSecs = 10;

constexpr int32_t WM_COPYDATA = 74, WM_SYSCOMMAND = 274;
constexpr int64_t kSystemMenuByMouse = 0xF093;
// WM_GETICON, WM_NCRBUTTONDOWN, and all of the window's menu
constexpr int32_t kSwallowed[] = {127, 164, 278, 279, 287, 530, 787};

std::string pageTitle(const std::string& name) {
  return text::replaced(name, "%20", " ") + " - " + MFCSendData::m_sMainWindowTitle;
}

std::u16string textIn(const std::string& block) {  // to the first zero
  std::u16string text;
  for (size_t i = 0; i < block.size(); i += 2) {
    const auto unit = char16_t(uint8_t(block[i]) | uint8_t(block[i + 1]) << 8);
    if (!unit) break;
    text += unit == kWideSpace ? u' ' : unit;
  }
  return text;
}

}  // namespace

Ref<MFCSendData> MFCSendData::Instance() { return scene::one<MFCSendData>(); }

void MFCSendData::onCreate() {
  GameEngine::hostWindow.add({this, &MFCSendData::onHostWindow});
  GameEngine::hostPage = {this, &MFCSendData::OpenURL};
}

void MFCSendData::onStart() {
  if (m_hMainWindow <= 0 || !DesktopWindows::here) return;
  if (GameEngine::Instance()->IsVIPMode()) return DesktopWindows::here->cover(m_hMainWindow);
  if (m_hLobbyWindow > 0) gotoTop();
  DesktopWindows::here->resize(m_hMainWindow, {944, 708});
  invoke({this, &MFCSendData::ChangeWindowPos}, 2);
}

void MFCSendData::onUpdate() {
  if (device().platform == Device::Browser) return;
  LobbyAliveTimer -= Clock::dt();
  if (LobbyAliveTimer >= 0) return;
  LobbyAliveTimer = kLobbyCheckSecs;
  checkLobby();
}

void MFCSendData::onDisable() { m_hMainWindow = m_hLobbyWindow = 0; }

void MFCSendData::onHostWindow(int32_t command) {
  if (device().platform == Device::Browser) return;
  command == HostCode::MFC_GO_TOP ? gotoTop() : OnClose();
}

void MFCSendData::gotoTop() {
  if (m_hMainWindow > 0 && DesktopWindows::here) DesktopWindows::here->toFront(m_hMainWindow);
}

void MFCSendData::ChangeWindowPos() { DesktopWindows::here->toCorner(m_hMainWindow); }

void MFCSendData::checkLobby() {
  if (m_sLobbyTitle.empty() || !DesktopWindows::here || DesktopWindows::here->find(m_sLobbyTitle) > 0) return;
  m_sLobbyTitle.clear();  // the box stays until the player has answered it
  TopViewModel::Instance().showLeavingMessageUI(
      TopViewModel::MessageUI_BtnType::OnlyConfirm,
      plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::LOCALCONNECT_LOBBY_ALIVE_TIMEOUT),
      {GameEngine::Instance().get(), &GameEngine::Close});
  if (GameApp::Session()) GameApp::Session()->DoLogout();
  gotoTop();
}

// --- to other windows

void MFCSendData::SendDataToLobby(int32_t key, const std::string& first, const std::string& second) {
  if (m_hLobbyWindow <= 0) return;
  std::string text = text::number(key) + ":" + first;
  if (key <= HostCode::G2P_LAST) text += (first.empty() ? "" : ";;") + m_sGameName;
  if (!second.empty()) text += "," + second;
  SendCopyData(m_hLobbyWindow, WIN2WIN_SENDDATA, text);
}

void MFCSendData::SendCopyData(const std::string& title, int32_t type) {
  if (DesktopWindows::here) SendCopyData(DesktopWindows::here->find(title), type, "");
}

void MFCSendData::SendCopyData(int32_t window, int32_t type, const std::string& text) {
  if (window <= 0 || !DesktopWindows::here) return;
  std::u16string wide = Va2::Serialization::toUtf16(text);
  std::replace(wide.begin(), wide.end(), u' ', kWideSpace);
  for (size_t at = 0; at == 0 || at < wide.size(); at += kPiece) {
    const bool isLast = at + kPiece >= wide.size();
    const int32_t part = wide.size() <= kPiece ? 0 : at == 0 ? kFirst : isLast ? kLast : kNext;
    CopyData data{type + part, {}};
    for (const char16_t unit : wide.substr(at, kPiece)) data.block += {char(unit), char(unit >> 8)};
    data.block.resize(CopyData::kSize);
    try {
      DesktopWindows::here->send(window, m_hMainWindow, data);
    } catch (const std::exception& e) {
      log::write(log::Warning, text::format("_RealSendCopyData Send ({0}) has Exception! {1}", {data.type, e.what()}));
    }
  }
}

bool MFCSendData::OpenURL(const std::string& url) {
  if (m_sMainWindowTitle.empty() || !DesktopWindows::here) return false;
  // The window's program shows what it is given, so it is given pages only.
  if (!url.starts_with("http://") && !url.starts_with("https://")) return false;
  const size_t query = url.find('?'), name = url.find("title=", query), width = url.find("&width=", name),
               height = url.find("&height=", width);
  if (query == url.npos || name == url.npos || width == url.npos || height == url.npos) return false;
  const std::string rawTitle = url.substr(name + 6, width - name - 6);
  const std::string title = pageTitle(rawTitle);
  if (DesktopWindows::here->find(title) > 0) {
    SendCopyData(title, PARENT2CHILD_TOP);
    return true;
  }
  const std::string ours = text::replaced(m_sMainWindowTitle, " ", "%20");
  try {
    DesktopWindows::here->run(files::folder() + "/../../../Lobby/webwin.exe",
                              {ours, rawTitle, url.substr(width + 7, height - width - 7), url.substr(height + 8), url});
    m_winTitles.push_back(title);
    return true;
  } catch (const std::exception& e) {
    log::write(log::Warning, std::string("MFCSendData::OpenURL has Exception! ") + e.what());
    return false;
  }
}

void MFCSendData::OnClose() {
  for (const std::string& title : std::exchange(m_winTitles, {})) SendCopyData(title, PARENT2CHILD_CLOSED);
  if (!m_isCloseByLobby) SendCopyData(m_hLobbyWindow, GAME2LOBBY_CLOSED, m_sGameName);
}

// --- from other windows

bool MFCSendData::wndProc(int32_t message, int64_t word, const CopyData* data) try {
  if (m_hMainWindow <= 0) return false;
  if (message == WM_COPYDATA) {
    if (data && data->block.size() == CopyData::kSize) onCopyData(word, data->type, textIn(data->block));
    return false;
  }
  return std::find(std::begin(kSwallowed), std::end(kSwallowed), message) != std::end(kSwallowed) ||
         (message == WM_SYSCOMMAND && word == kSystemMenuByMouse);
} catch (const std::exception& e) {
  log::write(log::Warning, text::format("wndProc Recieve ({0}) has Exception! {1}", {message, e.what()}));
  return false;
}

void MFCSendData::onCopyData(int64_t sender, int32_t type, const std::u16string& text) {
  std::u16string& buffer = m_sCopyDataBuffer[sender];
  if (type < kNext) buffer.clear();
  buffer += text;
  if (type > kFirst && type < kLast) return;
  const std::string whole = Va2::Serialization::toUtf8(std::exchange(buffer, {}));
  onMessage(sender, type >= kLast ? type - kLast : type, whole);
}

void MFCSendData::onMessage(int64_t sender, int32_t type, const std::string& text) {
  if (type == CHILD2PARENT_CLOSED) return void(std::erase(m_winTitles, pageTitle(text)));
  // Programs may leave out who sends. One that names another window than the lobby's has nothing to say here.
  if (sender != 0 && sender != m_hLobbyWindow)
    return log::write(log::Warning, "A message that is not from the lobby's window was dropped");
  switch (type) {
    case PARENT2CHILD_CLOSED:
      m_isCloseByLobby = true;
      return GameEngine::Instance()->Close();
    case PARENT2CHILD_TOP:
      return gotoTop();
    case WIN2WIN_SENDDATA: {
      const size_t colon = text.find(':');
      int64_t key = 0;
      if (colon == text.npos) return;
      if (!text::parse(text.substr(0, colon), key) || key != int32_t(key))
        throw Error("the lobby's data has no number");
      return JSCommandCode::Instance()->JSRecieveData(int32_t(key), text.substr(colon + 1));
    }
    default:
      log::write(log::Info, "_OnCopyData -> default [sData]=" + text);
  }
}
