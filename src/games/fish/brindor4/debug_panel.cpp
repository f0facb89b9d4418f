#include "framework/game/cheat/cheat_panel.h"
#include "games/fish/brindor4/net/network_manager.h"

namespace Brindor4 {

// This game's entries in the testers' list beside it: what they ask of the server.
class DebugPanel : public Component {
 public:
  FIELDS(m_Network)

 protected:
  void onStart() override {
    constexpr std::pair<const char*, int8_t> kKeys[] = {
        {"Change Level", 1},       {"Event On/Off", 2},     {"MHB - Normal Grand", 5}, {"MHB - Normal Major", 6},
        {"MHB - Normal Minor", 7}, {"MHB - Full Grand", 8}, {"MHB - Full Major", 9},   {"MHB - Full Minor", 10}};
    for (const auto& [words, code] : kKeys)
      object().get<pX_UICheatPanel>()->AddItem(words,
                                               {this, [this, code = code] { m_Network->Send_Debug_Cheat_Key(code); }});
  }

 private:
  Ref<Network::NetworkManager> m_Network;
};

}  // namespace Brindor4

REGISTER_COMPONENT(Brindor4::DebugPanel)
