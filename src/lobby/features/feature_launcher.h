#pragma once

#include <memory>

#include "lobby/bars/event_icon.h"
#include "vyrn/http/http_system.h"
#include "vyrn/http/vyrn_client.h"

class LobbyABLoader;
class Lobby_TopBar;
class PX_TopBar;

inline void debugLine(std::string_view line) { log::write(log::Debug, line); }
void debugLine(std::string_view system, std::string_view line);  // in orange, after the time and the system's name

// A platform module of a lobby feature, with the time-out and the pauses between repeats that they all have.
class FeatureSystem : public Vyrn::VyrnBaseHttpSystem {
 public:
  FeatureSystem(Ref<Vyrn::VyrnClient> client, std::string cmdId)
      : VyrnBaseHttpSystem(client, std::move(cmdId), 10, {8, 9, 12}), m_vyrnclient(std::move(client)) {}
  const std::string& vyrnId() const { return m_vyrnclient->VyrnId(); }

 private:
  Ref<Vyrn::VyrnClient> m_vyrnclient;
};

// Brings one of the platform's features into the lobby; it stands in the template lobby/features for the whole run.
// After each login it gives the feature a platform client of its own. It takes the feature's icon from the lobby into
// games and back, and locks it with their top bars. When the session ends, modules, routines, icon and window go.
//
//   void QuestLauncher::onNetworkReady() {
//     m_quests = addModule<QuestSystem>();
//     every(60, {m_quests.get(), &QuestSystem::SendGetQuest});
//     placeIcon(templateAt(0));
//   }
class FeatureLauncher : public Component {
 public:
  Event<Vyrn::ResultStatus, std::string> OnSystemErrorEvent;  // a command of its modules has failed for good: its name
  int32_t m_SortPriority = 0;
  FIELDS(m_SortPriority)

 protected:
  using Templates = Callback<void(const std::vector<Ref<Object>>&)>;
  virtual void loadTemplates(LobbyABLoader&, Templates take) { take({}); }  // once, when the lobby's bundles are there
  virtual void onLoginStarts() {}
  virtual void onNetworkReady() = 0;  // not before the templates
  virtual void onClose() {}           // before all is dropped
  virtual void onEnterGame() {}
  virtual void onExitGame() {}
  virtual void onAnySceneLoad() {}
  void onStart() override;

  template <class System>  // made from the client alone
  Ref<System> addModule() {
    auto made = std::make_shared<System>(*m_vyrnclient);
    m_modules.push_back(made);
    return *made;
  }
  Run every(double secs, Callback<void()>);  // the first time after so many, too; by real time
  Run after(double secs, Callback<void()>);

  Ref<Object> templateAt(size_t i) const { return i < m_templates.size() ? m_templates[i] : nullptr; }
  Button& placeIcon(Ref<Object> shape);  // where the player is
  Object& placeWindow(Ref<Object> shape);
  void showIcon(bool);
  void removeIcon();
  void removeWindow();
  Ref<Object> m_icon, m_window;  // none until they are placed

 private:
  void load();
  void Init();
  void DoInitNetwork();
  void onLogin(const Vyrn::VyrnReply&);
  Routine onInitNetwork();
  void onSystemCmdErrorEvent(Vyrn::ResultStatus, const Vyrn::VyrnBaseHttpSystem::Command&);
  void IconEnterGame();
  void IconExitGame();
  void leaveBars();
  void SetIconInteractable(bool disable);
  void OnDisconnect();

  std::vector<Ref<Object>> m_templates;
  bool m_hasTemplates = false;
  std::shared_ptr<Vyrn::VyrnClient> m_vyrnclient;
  std::vector<std::shared_ptr<Vyrn::VyrnBaseHttpSystem>> m_modules;
  Ref<PX_TopBar> m_OldTopBar;
  Ref<Lobby_TopBar> m_TopBar;
};
