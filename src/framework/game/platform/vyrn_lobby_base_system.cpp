#include "framework/game/platform/vyrn_lobby_base_system.h"

#include "vyrn/http/vyrn_client.h"

namespace {
constexpr const char *kEnter = "ENTER_VYRN_GAME", *kLeave = "LEAVE_VYRN_GAME", *kGetAsset = "GET_ASSET";
}

PX_VyrnLobbyBaseSystem::PX_VyrnLobbyBaseSystem(Ref<Vyrn::VyrnClient> client)
    : VyrnBaseHttpSystem(std::move(client), "Lobby") {
  for (const std::string name : {kEnter, kLeave, kGetAsset})
    registerOnMsg(name, {this, [this, name](const Json& answer) {
      if (const Answer told = take(name).success) told(answer);
    }});
  OnNetworkErrorEvent.add({this, &PX_VyrnLobbyBaseSystem::onSystemCmdErrorEvent});
}

PX_VyrnLobbyBaseSystem::~PX_VyrnLobbyBaseSystem() {
  OnNetworkErrorEvent.remove({this, &PX_VyrnLobbyBaseSystem::onSystemCmdErrorEvent});
}

void PX_VyrnLobbyBaseSystem::SendEnterVyrnGame(const std::string& gameName, Answer success, Answer error) {
  send(kEnter, Json::object().set("GameName", gameName), {std::move(success), std::move(error)});
}

void PX_VyrnLobbyBaseSystem::SendLeaveVyrnGame(const std::string& gameName, Answer success, Answer error) {
  send(kLeave, Json::object().set("GameName", gameName), {std::move(success), std::move(error)});
}

void PX_VyrnLobbyBaseSystem::SendGetAssest(Answer success, Answer error) {
  send(kGetAsset, {}, {std::move(success), std::move(error)});
}

void PX_VyrnLobbyBaseSystem::send(const std::string& cmdName, Json data, Callbacks callbacks) {
  m_waiting[cmdName] = std::move(callbacks);
  sendCmd(cmdName, std::move(data));
}

PX_VyrnLobbyBaseSystem::Callbacks PX_VyrnLobbyBaseSystem::take(const std::string& cmdName) {
  const auto waiting = m_waiting.extract(cmdName);
  return waiting ? waiting.mapped() : Callbacks();
}

void PX_VyrnLobbyBaseSystem::onSystemCmdErrorEvent(Vyrn::ResultStatus how, const Command& command) {
  if (command.cmdId != CmdId) return;
  Json request = command.cmdData;
  if (how == Vyrn::ResultStatus::InvalidToken) request.set("Code", -1);
  if (const Answer told = take(command.cmdName).error) told(request);
}
