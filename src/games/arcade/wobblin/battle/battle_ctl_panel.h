#pragma once

#include "framework/game/cheat/cheat_panel.h"
#include "games/arcade/wobblin/battle/battle_ctl.h"

namespace wobblin {

// For testers: puts any fight on the stage, and has its puppets take each pose and make each attack.
class BattleCtlPanel : public Component {
 public:
  FIELDS(m_battle, m_panel)

 protected:
  void onStart() override;

 private:
  void add(std::string_view name, Callback<void()>);
  void addPuppet(std::string_view name, Callback<Ref<BattleChara>()> puppet);

  Ref<BattleCtl> m_battle;
  Ref<pX_UICheatPanel> m_panel;
};

}  // namespace wobblin
