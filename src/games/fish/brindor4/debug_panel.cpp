#include "framework/game/cheat/cheat_panel.h"
#include "games/fish/brindor4/net/network_manager.h"

namespace Brindor4 {

// This game's entries in the testers' list beside it: what they ask of the server.
class DebugPanel : public Component {
 public:
  FIELDS(m_Network)

 protected:
  void onStart() override {
    for (const auto& [words, code] : {std::pair("Change Level", int8_t(1)), std::pair("Event On/Off", int8_t(2))})
      object().get<pX_UICheatPanel>()->AddItem(words, {this, [this, code] { m_Network->Send_Debug_Cheat_Key(code); }});
  }

 private:
  Ref<Network::NetworkManager> m_Network;
};

}  // namespace Brindor4

REGISTER_COMPONENT(Brindor4::DebugPanel)
