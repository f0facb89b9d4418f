/*
 * Carries a mini game from login to its window and back. The lobby's init event opens a service
 * client whose commands go through receive to the game's onCommand; once that calls SetupPrefab,
 * the templates are loaded and the objects built. The close event undoes this but keeps the
 * templates for the next session.
 */
#include "lobby/minigames/launcher.h"

#include "entry/download/lobby_ab_loader.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/minigames/window.h"
#include "net/client/service_client.h"
#include "session/network/client_network.h"

std::string MiniGame::takeText(Va2::Common::Command& command) {
  std::string text = command.ReadString(Va2::Common::StringType::NARROW);
  if (command.underrun()) throw Error("it is too short");
  return text;
}

void MiniGame::send(Va2::Types::ServiceType service, const Va2::Common::Command& command) {
  if (const auto& user = ClientNetwork::Instance().m_userClient) user->SendCommandToService(service, command);
}

void PX_MiniGameLauncher::onStart() {
  LobbyEventManager::Instance().LobbyEventInit.add({this, &PX_MiniGameLauncher::Init});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &PX_MiniGameLauncher::OnDisconnect});
}

void PX_MiniGameLauncher::Init() {
  const auto& user = ClientNetwork::Instance().m_userClient;
  // A repeated init event keeps the client already open, so no command is received twice.
  if (!user || m_serviceClient) return;
  m_serviceClient = user->CreateServiceClient(m_service, {this, &PX_MiniGameLauncher::receive});
  if (m_serviceClient) m_serviceClient->userState(Va2::Types::ServiceUserState::RUNNING);
}

void PX_MiniGameLauncher::receive(Command& command) {
  // A command that can't be read costs only itself: the error is logged and the next command is
  // handled as usual.
  try {
    onCommand(command);
  } catch (const std::exception& e) {
    log::write(log::Warning,
               text::format("Service {0}: command {1} is dropped: {2}", {m_service, command.type(), e.what()}));
  }
}

void PX_MiniGameLauncher::OnDisconnect() {
  // The member is emptied before Disconnect runs, so a close event raised meanwhile finds no
  // client to disconnect again.
  if (const auto client = std::exchange(m_serviceClient, nullptr)) client->Disconnect();
  m_isSeated = false;
  // The objects go before onClosed, which lets a game drop the data they show.
  removeObjects();
  onClosed();
}

void PX_MiniGameLauncher::removeObjects() {
  for (const Ref<Object>& made : {m_MainGame, m_GameIcon, m_GameTimer})
    if (made) made->destroyNow();
}

void PX_MiniGameLauncher::SetupPrefab() {
  // Set before either way leads to InitGamePrefab, which builds nothing without it.
  m_isSeated = true;
  if (m_MiniGameIconPrefab && m_MiniGamePrefab) return InitGamePrefab();
  loadTemplates(*LobbyABLoader::Instance(), {this, [this](const Templates& all) {
    if (all.size() < 2 || !all[0] || !all[1]) return log::write(log::Warning, "A mini game has no templates");
    m_MiniGameIconPrefab = all[0];
    m_MiniGamePrefab = all[1];
    if (all.size() > 2) m_MiniGameTimerPrefab = all[2];
    InitGamePrefab();
  }});
}

void PX_MiniGameLauncher::InitGamePrefab() {
  // Taking the flag also makes the building happen once: if two seatings both wait for templates,
  // the first callback builds and the second returns here.
  if (!std::exchange(m_isSeated, false)) return;  // the session has ended while the templates were loaded
  // A player can be seated again within one session; the earlier icon, window and badge would
  // otherwise stay beside the new ones.
  removeObjects();
  const auto make = [this](Object& shape) -> Object& {
    Object& made = shape.clone(object());
    made.setActive(true);
    return made;
  };
  m_GameIcon = make(*m_MiniGameIconPrefab);
  m_MainGame = make(*m_MiniGamePrefab);
  MiniGame::PX_MiniGame& window = *m_MainGame->get<MiniGame::PX_MiniGame>();
  m_GameIcon->get<Button>()->click.add({&window, &MiniGame::PX_MiniGame::ShowMainUI});
  window.SetupGameIconController(m_GameIcon->get<MiniGameIconController>());
  if (m_MiniGameTimerPrefab) {
    m_GameTimer = make(*m_MiniGameTimerPrefab);
    window.SetupIconTimer({m_GameIcon->first<MiniGameIconTimer>(), m_GameTimer->first<MiniGameIconTimer>()});
  }
  MiniGameManager::Instance().AddMiniGame({m_SortPriority, m_GameIcon, m_GameTimer}, m_MainGame);
  // Called last, so that a game's override finds its window built and registered.
  onBuilt();
}
