#pragma once

#include <map>

#include "vyrn/base/singleton.h"
#include "vyrn/base/vyrn_utility.h"

namespace Vyrn {
class VyrnClient;
}

namespace VyrnGame {

// Through an agent the lobby enters a game of the slot platform and leaves it again. One agent serves one visit:
//
//   class SlotLobbyAgent : public BaseLobbyAgent<SlotLobbyAgent> { ... };
//   SlotLobbyAgent::Instance().EnterGame();
template <class T>
class BaseLobbyAgent : public Thing {
 public:
  static T& Instance() {
    if (!s_instance) s_instance = new T;
    return *s_instance;
  }
  void EnterGame() {
    if (std::exchange(m_isEnterGameBefore, true)) {
      log::write(log::Failure, "已經呼叫過EnterGame，無法再執行");
      return;
    }
    OnEnterGame();
  }
  void ExitGame() {  // the next Instance() is a new agent; this one's memory lasts to the end of the frame
    OnExitGame();
    if (s_instance != this) return;
    s_instance = nullptr;
    end();
    post([this] { delete this; });
  }

 protected:
  virtual void OnEnterGame() = 0;
  virtual void OnExitGame() = 0;
  Run StartCoroutine(Routine r) { return Vyrn::VyrnUtility::StartAsync(std::move(r)); }  // goes on after ExitGame()

 private:
  static inline T* s_instance = nullptr;
  bool m_isEnterGameBefore = false;
};

struct VyrnLobbyAgent {
  ENUM(Scene, int32_t, Lobby, PreLoad, Game, Custom)

  // What a lobby gives a game for one visit: where it is served, and the way back.
  class CommonConfig {
   public:
    Ref<Vyrn::VyrnClient> VyrnClient;
    std::string CodeName, ServerUrl, BundleURL, IpCountry = "TW";
    std::string LobbySceneName;

    virtual ~CommonConfig() = default;
    void RegisterExitGameTask(Callback<void()> task, int invokeSort);  // if that place is taken, the next free one
    void ExitGameToLobby();  // the tasks in their order, then the lobby's scene

    virtual void LinkLobbyFeatures(Scene) {}
    virtual void UnLinkLobbyFeatures() {}

   private:
    std::map<int, Callback<void()>> m_exitGameTasks;
  };
};

}  // namespace VyrnGame
