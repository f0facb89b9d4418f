#include "lobby/news/marquee_poller.h"

#include "app/config/game_config.h"
#include "app/version.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/news/broadcast.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(VyrnBroadCastLuncher)

namespace {

constexpr const char* CMD_GET_MARQUEE = "GET_MARQUEE";
constexpr int32_t kPauseAfterTrouble = 60;  // seconds

plexaslib::VYRN_MARQUEE recordOf(const Json& entry) {
  constexpr int kGameArgument = 2;
  plexaslib::VYRN_MARQUEE record{.m_iMessageFolderID = "VyrnMarqueeMsg", .m_iGameID = -1};
  record.m_iMsgID = entry.has("Text") ? "20" : entry["MsgId"].text();
  record.m_sContent = entry["Text"].text();
  for (int i = 0; !entry.has("Text") && i < entry["Args"].count(); ++i) {
    const std::string argument = entry["Args"].at(i).text();
    if (int64_t game = 0; i == kGameArgument)
      record.m_iGameID = text::parse(argument, game) ? int32_t(game) : 0;
    else
      record.m_sContent += (i == 0 ? "" : ";") + argument;
  }
  return record;
}

}  // namespace

VyrnBroadcastSystem::VyrnBroadcastSystem(Ref<Vyrn::VyrnClient> client)
    : VyrnBaseHttpSystem(std::move(client), "Marquee", 10, {8, 9, 12}) {
  registerOnMsg(CMD_GET_MARQUEE, {this, &VyrnBroadcastSystem::ReceiveGetMarquee});
  OnNetworkErrorEvent.add({this, &VyrnBroadcastSystem::onNoAnswer});
}

VyrnBroadcastSystem::~VyrnBroadcastSystem() { OnNetworkErrorEvent.remove({this, &VyrnBroadcastSystem::onNoAnswer}); }

void VyrnBroadcastSystem::SendGetMarquee() { sendCmd(CMD_GET_MARQUEE, Json::object(), true); }

void VyrnBroadcastSystem::ReceiveGetMarquee(const Json& reply) {
  log::write(log::Debug, Vyrn::logText(reply));
  int32_t refresh = 0;
  try {
    const Json entries = reply["DataList"];
    for (int i = 0; i < entries.count(); ++i) plexaslib::BroadcastConfigLoader::getMsg(recordOf(entries.at(i)));
    refresh = int32_t(reply["Refresh"].whole());
  } catch (const std::exception& e) {
    log::write(log::Warning, std::string("[Vyrn_Broadcast] The marquee is damaged: ") + e.what());
  }
  OnGetMarqueeEvent(refresh > 0 ? refresh : kPauseAfterTrouble);
}

void VyrnBroadcastSystem::onNoAnswer(Vyrn::ResultStatus, const Command& command) {
  if (command.cmdId == CmdId) OnGetMarqueeEvent(kPauseAfterTrouble);
}

void VyrnBroadCastLuncher::onStart() {
  LobbyEventManager::Instance().LobbyEventInit.add({this, &VyrnBroadCastLuncher::Init});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &VyrnBroadCastLuncher::OnDisconnect});
}

void VyrnBroadCastLuncher::Init() {
  ClientNetwork::Instance().m_cbVyrnDoLogin.add({this, &VyrnBroadCastLuncher::DoInitNetwork});
}

void VyrnBroadCastLuncher::DoInitNetwork() {
  OnDisconnect();
  log::write(log::Debug, "Vyrn Broadcast DoInitNetwork");
  if (!plexaslib::VersionEx::IS_RELEASE_VERSION) Vyrn::VyrnBaseHttpSystem::ShowGameLog = true;
  m_line = std::make_shared<Line>();
  m_line->ClientSystem.OnGetMarqueeEvent.add({this, &VyrnBroadCastLuncher::OnGetMarqueeEvent});
  const std::string url = plexaslib::GameConfig_PX::GetVyrnLobbyServerURL();
  const auto& lobby = ClientNetwork::Instance().m_vyrnLobbyClient;
  if (!lobby) return m_line->vyrnclient.DeviceLogin({this, &VyrnBroadCastLuncher::onLogin}, url, 5);
  m_line->vyrnclient.clone(*lobby, url);
  onInitNetwork();
}

void VyrnBroadCastLuncher::onInitNetwork() {
  log::write(log::Debug, "VyrnClient登入成功");
  poll();
}

void VyrnBroadCastLuncher::onLogin(const Vyrn::VyrnReply& reply) {
  if (reply.status == Vyrn::ResultStatus::Ok) return onInitNetwork();
  log::write(log::Warning, "[Vyrn_Broadcast] VyrnClient登入失敗: " + std::string(enumName(reply.status)));
}

void VyrnBroadCastLuncher::OnGetMarqueeEvent(int32_t refreshSeconds) {
  cancelInvokes();
  invoke({this, &VyrnBroadCastLuncher::poll}, refreshSeconds);
}

void VyrnBroadCastLuncher::OnDisconnect() {
  if (!m_line) return;
  cancelInvokes();
  m_line->ClientSystem.end();
  m_line->vyrnclient.end();
  post([old = std::move(m_line)] {});  // it may be what called
}
