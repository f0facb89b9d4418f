/*
 * Resets the parts of the stage between rounds: waiting puts them all at rest, while the other
 * calls touch just what they replace.
 */
#include "games/arcade/common/lamp_ring/quest/quest_stage.h"

REGISTER_COMPONENT(lamp_ring::QuestStage)

namespace lamp_ring {

void QuestStage::showWait() {
  monkey->setShow(MonkeyFlyHnd::NONE);
  background->play(false);
  ring->init();
  wheel->clear();
  fight->clear();
  fullScreen->clear();
  balls->clear();
  curtain->fadeOut();
  resultIsIn();
}

void QuestStage::openBetting(const HistoryItem& lastRound) {
  ring->m_BaccaratHnd->clear();
  monkey->setShow(MonkeyFlyHnd::NORMAL);
  ring->showPreResult(lastRound);
}

void QuestStage::lightAll(const HistoryItem& lastRound) {
  // init() lights every lamp, so the last round's result has to be shown after it or it would be
  // lost.
  ring->init();
  ring->showPreResult(lastRound);
}

void QuestStage::resultIsIn() {
  m_norHnd->clear();
  m_splHnd->clear();
  bonus->fadeOut();
}

Routine QuestStage::change() {
  constexpr double DEF_END_DELAY = 1;
  background->play(false);
  SndMgr->StopMusic();
  curtain->fadeIn();
  // The second counts from the start of the fade in, which isn't awaited.
  co_await seconds(DEF_END_DELAY);
  curtain->fadeOut();
}

}  // namespace lamp_ring
