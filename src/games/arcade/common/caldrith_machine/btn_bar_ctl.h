#pragma once

#include "framework/kit/ui/custom_btn.h"

class PX_TopBar;

namespace caldrith_machine {

class GameData;

// The top bar: the credit, and which of its buttons may be used. Nobody leaves with bets on the table.
class BtnBarCtl : public Component {
 public:
  void SyncMoney(bool beReferenceBets = false);  // at once; with it, less the round's bets
  void AddTopBarMoney(int64_t addMoney, float scrollTime);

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
