#include "framework/game/cheat/cheat_panel.h"
#include "games/fish/brindor2/net/network.h"
#include "games/fish/brindor2/rules/cheats.h"

namespace BD2 {

// Fills the testers' list beside it.
class CheatList : public Component {
 public:
  FIELDS(m_Network)

 protected:
  void onStart() override {
    const Ref<pX_UICheatPanel> list = object().get<pX_UICheatPanel>();
    for (int32_t item = 0; const CheatItem& each : kCheatItems) list->AddItem(each.words, ++item);
    list->SetCheatItemBtnClickedCB({this, [this](int32_t item) { m_Network->Send_Cheat_Req(item); }});
  }

 private:
  Ref<BD2_Network> m_Network;
};

}  // namespace BD2

REGISTER_COMPONENT(BD2::CheatList)
