/*
 * Turns the free game's multiplier into one of three levels, which picks the animation, box, board
 * and music. The level is worked out from the game data at each call, so the data must hold the
 * new multiplier first. Animations started here call back through their events, and showWin waits
 * for one of these.
 */
#include "games/slots/kestrane/multiplier_box.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"

namespace Kestrane {

REGISTER_COMPONENT(KSN_FreeAnimatorState)

size_t KSN_FreeAnimatorState::level() const {
  const int32_t multiple = gameManager->data.m_iFreeMultiple;
  // With the default limits 9 gives 0, 10 and 19 give 1, and 20 gives 2; the comparison's false or
  // true serves as 0 or 1.
  return multiple >= m_iMultiplierBoxLevelMegaWin ? 2 : multiple >= m_iMultiplierBoxLevelBigWin;
}

const char* KSN_FreeAnimatorState::GetFreeGameBGM() const {
  return std::array{"FG_BGM", "FG_BGM_10", "FG_BGM_20"}[level()];
}

void KSN_FreeAnimatorState::Free_MutipleNumber(int32_t multiple) {
  for (const Ref<Label>& number : m_textMupleNumber) number->text = std::to_string(std::max(multiple, 1)) + "x";
}

void KSN_FreeAnimatorState::showSwitch() {
  // A level whose box is already on show changes its number at once. A new level plays the step
  // up, changes the music and lets the number follow after 0.35 seconds.
  if (level() == 0 || m_aryMultiBox[level()]->activeSelf()) {
    m_animatorFreeState->play("FG_MultiplierBoxSwitch_0" + std::to_string(level() + 1));
    return showMultiple();
  }
  m_animatorFreeState->play(level() == 1 ? "FG_MultiplierBox_1to2" : "FG_MultiplierBox_2to3");
  gameManager->m_AudioMgr->PlayMusicFadeIn(GetFreeGameBGM(), 0.5f, 1);
  invoke({this, &KSN_FreeAnimatorState::showMultiple}, 0.35);
}

Wait KSN_FreeAnimatorState::showWin() {
  // Cleared before the animation starts, or the flag left by the last win would end the wait at
  // once.
  m_bIs_FG_MultiplierBoxWinDone = false;
  m_animatorFreeState->play("FG_MultiplierBoxWin_0" + std::to_string(level() + 1));
  return until({this, [this] { return m_bIs_FG_MultiplierBoxWinDone; }});
}

void KSN_FreeAnimatorState::RecoverCheckMultiBox() { showLevel(level()); }

void KSN_FreeAnimatorState::FreeEndAnimatorInit() {
  for (const Ref<Label>& number : m_textMupleNumber) number->text = "x1";
  showLevel(0);
}

void KSN_FreeAnimatorState::showLevel(size_t shown) {
  for (size_t i = 0; i < m_aryMultiBox.size(); ++i) {
    m_aryMultiBox[i]->setActive(i == shown);
    m_aryMultiBoard[i]->setActive(false);
  }
}

void KSN_FreeAnimatorState::FreeGameMultiBoardShow() {
  m_aryMultiBoard[level()]->setActive(true);
  m_aryMultiBoard[level()]->get<Animator>()->play("");
  gameManager->m_AudioMgr->Play("odds_in", 3);
}

void KSN_FreeAnimatorState::FreeGameMultiBoardHitRateDownShow() {
  gameManager->m_SlotBar->MsgMgr->ShowWinMsg("+" + std::to_string(inCents(gameManager->data.m_iFreeSingleGameWin)));
}

void KSN_FreeAnimatorState::FreeMultiBox_OddesCheckAudio() {
  gameManager->m_AudioMgr->playOn(Ksn_GameManager::kPanelChannel, "odds_check", 1);
}

}  // namespace Kestrane
