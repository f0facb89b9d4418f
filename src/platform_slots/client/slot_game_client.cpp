/*
 * Sends the slot's four commands and turns their replies into events, with the same code for a
 * real platform and for a local server object. InitNework has to come before any command, since it
 * makes the two systems that send them and ties each command name to its event. A command's data
 * starts with the game id and passes through the lobby's hooks before it goes out. Online or not,
 * the outcome of the start ends in report.
 */
#include "platform_slots/client/slot_game_client.h"

#include "platform_slots/client/slot_api.h"
#include "platform_slots/offline/local_data_server.h"
#include "platform_slots/offline/local_logic_server.h"

namespace VyrnSlotGame {
namespace {

Json withHooks(Json own, const SlotAPI::CmdHooks& hooks) {
  // A set hook wins outright: own is dropped, game_id included, and an add hook isn't asked.
  // Otherwise what add returns goes under "custom", beside the command's own fields.
  if (hooks.set) return hooks.set();
  if (hooks.add) own.set("custom", hooks.add());
  return own;
}

std::shared_ptr<Vyrn::Vyrn_BaseLocalServer> offlineServerFor(const SlotGameConfig& config) {
  if (config.RunMode == ServerMode::LocalDataServer) return std::make_shared<LocalDataServer>();
  return std::make_shared<LocalLogicServer>(config.GameId);
}

}  // namespace

void SlotGameClient::InitNework(const SlotGameConfig& config) {
  using System = Vyrn::VyrnBaseHttpSystem;
  m_setting = config.NetworkSetting;
  m_gameId = config.GameId;
  const bool isOnline = config.RunMode == ServerMode::Server;
  if (isOnline) {
    SlotGameSystem = std::make_unique<System>(m_client, m_setting.GameSystemName, m_setting.SendCmdTimeout,
                                              m_setting.ResendDelayArr);
    JackpotSystem = std::make_unique<System>(m_client, m_setting.JackpotSystemName, m_setting.SendCmdTimeout,
                                             m_setting.ResendDelayArr);
  } else {
    // Both systems share this one server object.
    const auto server = offlineServerFor(config);
    SlotGameSystem = std::make_unique<System>(server, m_setting.GameSystemName);
    JackpotSystem = std::make_unique<System>(server, m_setting.JackpotSystemName);
  }
  const auto raise = [this](Event<const Json&>& event) {
    return Callback<void(const Json&)>{this, [&event](const Json& reply) { event(reply); }};
  };
  SlotGameSystem->registerOnMsg(m_setting.StartGameCmdName, raise(OnStartGameEvent));
  SlotGameSystem->registerOnMsg(m_setting.SpinCmdName, raise(OnSpinEvent));
  SlotGameSystem->registerOnMsg(m_setting.NextFeverCmdName, raise(OnNextFeverEvent));
  JackpotSystem->registerOnMsg(m_setting.GetJpInfoCmdName, raise(OnGetJpInfoEvent));

  // Here the answer comes through onLogin. With a lobby's client, or offline, report runs before
  // InitNework returns, so listeners of OnInitNetwork have to be added beforehand.
  if (isOnline && !config.LobbyVyrnClient)
    return m_client.DeviceLogin({this, &SlotGameClient::onLogin}, config.GameServerUrl, 5);
  if (isOnline) m_client.clone(*config.LobbyVyrnClient, config.GameServerUrl);
  report(Vyrn::ResultStatus::Ok);
}

void SlotGameClient::onLogin(const Vyrn::VyrnReply& reply) {
  if (reply.status == Vyrn::ResultStatus::Ok)
    log::write(log::Warning, "VyrnClient登入成功");
  else
    log::write(log::Failure, "VyrnClient登入失敗: " + std::string(enumName(reply.status)));
  report(reply.status);
}

void SlotGameClient::report(Vyrn::ResultStatus status) {
  // Stored before the event is raised, so that a listener asking IsNetworkReady gets the new
  // answer.
  m_isNetworkReady = status == Vyrn::ResultStatus::Ok;
  OnInitNetwork(m_isNetworkReady, status);
}

void SlotGameClient::SendStartGame(int32_t betId) {
  SlotGameSystem->sendCmd(m_setting.StartGameCmdName,
                          withHooks(request().set("bet_id", betId), SlotAPI::Instance().StartGameCmd), true);
}

void SlotGameClient::SendSpin(int32_t betId, int32_t linesOrWays, DevMode mode) {
  const Json own = request().set("bet_id", betId).set("bet_lines_or_ways", linesOrWays).set("dev_mode", mode);
  SlotGameSystem->sendCmd(m_setting.SpinCmdName, withHooks(own, SlotAPI::Instance().SpinCmd));
}

void SlotGameClient::SendNextFever(int32_t specialGameId, const Json& data, DevMode mode) {
  Json all = withHooks(request().set("dev_mode", mode), SlotAPI::Instance().NextFeverCmd);
  // Set after the hooks, so both fields are there even when a set hook has replaced the rest, and
  // a hook can't change them. Data without a value goes out as an empty object.
  all.set("sg_id", specialGameId).set("data", data.kind() == Json::None ? Json::object() : data);
  SlotGameSystem->sendCmd(m_setting.NextFeverCmdName, all);
}

void SlotGameClient::SendGetJPInfo() {
  JackpotSystem->sendCmd(m_setting.GetJpInfoCmdName, withHooks(request(), SlotAPI::Instance().InGameJpCmd),
                         m_setting.IsGetJpInfoCmdNeedResend);
}

}  // namespace VyrnSlotGame
