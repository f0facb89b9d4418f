#pragma once

#include "framework/game/purse/purse.h"
#include "framework/kit/ui/custom_btn.h"
#include "games/arcade/common/caldrith_machine/rules/game_define.h"

class PX_TopBar;

namespace caldrith_machine {

class GameData;

// The top bar: what the bets take of the credit, and which of its buttons may be used. Nobody leaves with bets on the
// table.
class BtnBarCtl : public Component {
 public:
  void lay(const Bets&);  // the player's, as they stand now
  Purse& purse() const;
  void payOut(int64_t money, float scrollTime);

  bool inMainGame = false;
  Event<> home, info;
  FIELDS(m_data, m_topBar, m_exitGameBtn)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  Ref<GameData> m_data;
  Ref<PX_TopBar> m_topBar;
  Ref<kit::CustomBtn> m_exitGameBtn;  // back to the room list
};

}  // namespace caldrith_machine
