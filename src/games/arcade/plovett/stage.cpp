#include "games/arcade/plovett/stage.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"
#include "games/arcade/plovett/rules/rules.h"

REGISTER_COMPONENT(Pvt_BonusNumHnd)
REGISTER_COMPONENT(Pvt_Stage)

void Pvt_BonusNumHnd::init() {
  stopAll();
  m_txtNum->text = text::number(Random::global().range(1000, 9999) * 100);
}

int64_t Pvt_BonusNumHnd::next(int64_t shown, int32_t bonusCredits) const {
  return plovett::nextBonusRoll(shown, inCents(bonusCredits));
}

void Pvt_Stage::show(int depth, float alpha) {
  constexpr float kFadeTime = 0.5f;
  m_playLightPanel->depth = depth;
  lamp_ring::fadeTo(m_playLightPanel, alpha, kFadeTime);
}

void Pvt_Stage::SetToBegin() {
  show(kBehindTheBets, 0);
  AwardNorShowEffect->SetToBegin();
  AwardSpeShowEffect->SetToBegin();
  m_norHnd->clear();
  ring->showCircleLight(false);
}

void Pvt_Stage::showWait() {
  SetToBegin();
  ring->init();
  ring->m_wheelHnd_Bar->clear();
  BonusNumHnd->init();
}

void Pvt_Stage::openBetting(const lamp_ring::HistoryItem& lastRound) {
  SetToBegin();
  ring->showPreResult(lastRound);
}

void Pvt_Stage::lightAll(const lamp_ring::HistoryItem& lastRound) {
  ring->init();
  ring->showPreResult(lastRound);
}

void Pvt_Stage::resultBegins() {
  show(kAboveTheBar, 0);
  m_norHnd->clear();
  AwardSpeShowEffect->PauseAndHideEffect();
}

void Pvt_Stage::winIsTaken() {
  show(kBehindTheBets, 1);
  AwardSpeShowEffect->ContiuneAndShowEffect();
}
