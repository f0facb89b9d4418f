#include "framework/game/cheat/cheat_panel.h"
#include "games/fish/brindor3/net/local_server.h"
#include "games/fish/brindor3/net/network_manager.h"
#include "games/fish/common/stage/debug.h"

namespace Brindor3 {

// This game's entries in the testers' list beside it.
class DebugPanel : public Component {
 public:
  FIELDS(m_Network, m_Events)

 protected:
  void onStart() override {
    m_List = object().get<pX_UICheatPanel>();
    m_autoItem = m_List->AddItem("", {this, &DebugPanel::ToggleDebugAuto});
    m_logItem = m_List->AddItem("", {this, &DebugPanel::ToggleWriteLog});
    m_List->AddItem("Quick key", {this, [this] { m_Network->Send_Cheat_Key_Req(1); }});
    m_Events->EVENT_TOGGLE_AUTO_SHOOT.add({this, &DebugPanel::keepFiring});
    showStates();
    m_Network->link().joined.add({this, &DebugPanel::listScenarios});
  }

 private:
  void showStates() {
    m_List->ChangeItemText(m_autoItem, _autoEnabled ? "Always auto: on" : "Always auto: off");
    m_List->ChangeItemText(m_logItem, fish::LogWriter::isActive ? "Log file: on" : "Log file: off");
  }
  void ToggleDebugAuto() {
    _autoEnabled = !_autoEnabled;
    showStates();
  }
  void ToggleWriteLog() {
    fish::LogWriter::isActive = !fish::LogWriter::isActive;
    showStates();
  }
  void keepFiring(bool isOn) {
    if (!isOn && _autoEnabled) invoke({this, [this] { m_Events->EVENT_TOGGLE_AUTO_SHOOT(true); }}, 1);
  }
  void listScenarios() {
    using Network::LocalServer;
    constexpr std::pair<const char*, void (LocalServer::*)()> kScenarios[] = {
        {"Wheel crab", &LocalServer::SupplyFish},
        {"Thunder dragons", &LocalServer::Send_CatchThunderDragon},
        {"Crocodiles", &LocalServer::Send_CatchCrocodile},
        {"Tentacles", &LocalServer::Send_CatchTaco},
        {"Crabs", &LocalServer::Send_CrabPath},
        {"Lanterns", &LocalServer::Send_LanternPath}};
    auto* server = dynamic_cast<LocalServer*>(m_Network->link().localServer());
    if (!server) return;
    for (const auto& [words, send] : kScenarios) m_List->AddItem(words, {server, send});
  }

  Ref<Network::NetworkManager> m_Network;
  Ref<fish::BD2Plus_EventSystem> m_Events;
  Ref<pX_UICheatPanel> m_List;
  int m_autoItem = 0, m_logItem = 0;
  bool _autoEnabled = false;
};

}  // namespace Brindor3

REGISTER_COMPONENT(Brindor3::DebugPanel)
