#pragma once

#include <memory>

#include "lobby/minigames/manager.h"
#include "net/records/service.h"
#include "net/wire/command.h"

class LobbyABLoader;
namespace Va2::User {
class IServiceClientForUser;
}

// Brings one mini game into the lobby. It stands for the whole run and opens the line to the game's service after each
// login; when the service has seated the player, the game's launcher calls SetupPrefab, which builds icon, window and
// timer badge. All three go with the session.
class PX_MiniGameLauncher : public Component {
 public:
  int32_t m_SortPriority = 0;
  FIELDS(m_SortPriority)

 protected:
  using Command = Va2::Common::Command;
  using Templates = std::vector<Ref<Object>>;  // icon, window, and the badge of a game that has one

  explicit PX_MiniGameLauncher(Va2::Types::ServiceType service) : m_service(service) {}
  void onStart() override;
  virtual void onCommand(Command&) = 0;  // throws at one that can't be read
  virtual void loadTemplates(LobbyABLoader&, Callback<void(const Templates&)>) = 0;
  virtual void onBuilt() {}
  virtual void onClosed() = 0;  // the window has gone: forget the player's data
  void SetupPrefab();
  void receive(Command&);

  Ref<Object> m_MainGame;

 private:
  void Init();
  void OnDisconnect();
  void InitGamePrefab();
  void removeObjects();

  const Va2::Types::ServiceType m_service;
  std::shared_ptr<Va2::User::IServiceClientForUser> m_serviceClient;
  Ref<Object> m_MiniGameIconPrefab, m_MiniGamePrefab, m_MiniGameTimerPrefab;
  Ref<Object> m_GameIcon, m_GameTimer;
  bool m_isSeated = false;  // and still waits for its window
};

namespace MiniGame {

// The command's next values. Throws when it ends before them, so that half a command changes nothing.
template <class T>
T take(Va2::Common::Command& command) {
  T value = command.ReadObject<T>();
  if (command.underrun()) throw Error("it is too short");
  return value;
}
std::string takeText(Va2::Common::Command&);                      // a narrow one
void send(Va2::Types::ServiceType, const Va2::Common::Command&);  // dropped without a session

}  // namespace MiniGame
