#pragma once

#include "engine/motion/clips.h"
#include "games/arcade/mobrel/bonus/bonus_board_ctl.h"
#include "games/arcade/mobrel/bonus/bonus_mgt_ctl.h"
#include "games/arcade/mobrel/panel/central_panel.h"
#include "games/arcade/mobrel/shows/bg_mask_ctl.h"

namespace mobrel {

// The game into which a roll may lead: its coming, the player's start, the run round the monkeys, and the way back.
class BonusGame : public Component {
 public:
  Routine Play();
  Routine playRestored();  // it was left while it waited for the start
  void showLanding(int monkey) { m_bonusCtl->RecoverBonusFocusMonkey(monkey); }  // of a game that was played before
  void Reset();                                                                  // breaks off, too
  FIELDS(app, bar, panel, m_bonusCtl, m_bonusBoardCtl, m_bonusEntryCtl, m_bgMaskCtl, delayEnterBonusEntry,
         delayJumpMonkey, delayJumpBonusBoard, delayShowEntryBonus, delayExitBonus)

 private:
  Routine playOnceStarted();

  Ref<GameApp> app;
  Ref<PXBtnBarCtl> bar;
  Ref<CentralPanel> panel;
  Ref<BonusMgtCtl> m_bonusCtl;
  Ref<BonusBoardCtl> m_bonusBoardCtl;
  Ref<Clips> m_bonusEntryCtl;  // "come", "wait" and "go"
  Ref<BgMaskCtl> m_bgMaskCtl;
  float delayEnterBonusEntry = 0.8f, delayJumpMonkey = 0.4f, delayJumpBonusBoard = 0.2f, delayShowEntryBonus = 0.2f,
        delayExitBonus = 0.6f;
};

}  // namespace mobrel
