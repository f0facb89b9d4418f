#include "games/arcade/common/animal_ring/table/state_play.h"

REGISTER_COMPONENT(animal_ring::WheelHnd)
REGISTER_COMPONENT(animal_ring::StatePlay)

namespace animal_ring {

void WheelHnd::StartSpin() {
  constexpr float DEF_SHOW_REEL_TIME = 0.3f;
  if (m_goWheelAll->object().activeSelf()) return m_reelCtrl->StartSpin();
  m_goWheelAll->object().setActive(true);
  fadeTo(m_goWheelAll, 1, DEF_SHOW_REEL_TIME).onDone({m_reelCtrl.get(), &lamp_ring::ReelCtrl::StartSpin});
}

Routine WheelHnd::_stopReel(float delay, int pokerPrize) {
  co_await seconds(delay);
  m_reelCtrl->StopSpin(pokerPrize + 1);
  while (!m_reelCtrl->isAtRest()) co_await frame();
  SndMgr->playPokerVoice(pokerPrize);
  if (GetPokerSpriteName(pokerPrize).empty()) m_goWheelAll->object().setActive(false);  // it has no such card
}

void StatePlay::ClearNewTurn() {
  stage->CameraOutControl();
  stage->ClearNewTurn();
  background->ClearNewTurn();
  for (PrizeShow* prize :
       std::initializer_list<PrizeShow*>{&*colorGame, &*animalGame, &*extraOdds, &*freeGame, &*bonusGame})
    prize->ClearResource();
}

Routine StatePlay::show(PrizeInfo prize, Colors colors) {
  stage->AllAnimalAnimOff();
  cardReel->StartSpin();
  if (prize.m_prizeType < PRIZE_NORMAL || prize.m_prizeType > PRIZE_BONUS) {
    log::write(log::Warning, "Quorrel: a prize of the unknown kind " + text::number(int(prize.m_prizeType)));
    co_return;
  }
  background->SetDrawing();
  stage->StopBettingRce();
  stage->target = {prize.m_arrowIndex, prize.m_animalPosOffset};
  switch (prize.m_prizeType) {
    case PRIZE_COLOR:
      co_return co_await showColorPrize(prize, colors);
    case PRIZE_ANIMAL:
      co_return co_await showAnimalPrize(prize);
    case PRIZE_FREE_RUN:
      co_return co_await showFreeRun(prize);
    case PRIZE_EXTRA_ODDS:
      SndMgr->announce("_partyBall", "_extraOddsGameBGM");
      co_await extraOdds->RunExtraOddsProcess(prize.m_extraOddsPrizeOdds);
      break;
    case PRIZE_BONUS:
      SndMgr->announce("_luckyWheel", "_bonusGameBGM");
      co_await bonusGame->RunBonusGame(prize.m_bonusPrizeItem);
      break;
    default:
      SndMgr->PlayStageRotateSound();
  }
  co_await showWinner(prize);
}

void StatePlay::StopAnimalStageRotate(const PrizeInfo& prize) {
  constexpr float kCardDelay = 4;
  cardReel->StopSpin(kCardDelay, prize.m_pokerPrize);
  stage->SetPlay(false);
}

Routine StatePlay::showWinner(PrizeInfo prize) {
  StopAnimalStageRotate(prize);
  co_await stage->comeToRest(prize.m_resultColor, true);
  SndMgr->PlayWinAnimalVoice(prize.m_resultAnimal);
  SndMgr->PlayWinAnimalBark(prize.m_resultAnimal);
  stage->ReadyShowResult(prize.m_resultColor);
  stage->MoveWinAnimalIn(prize.m_resultAnimal, prize.m_prizeType == PRIZE_BONUS);
  background->RotateStop(prize.m_resultColor);
}

Routine StatePlay::showColorPrize(PrizeInfo prize, Colors colors) {
  SndMgr->announce("_colorSpeaker", "_colorGameBGM");
  colorGame->RunColorGame(prize.m_colorPrizeColor);
  StopAnimalStageRotate(prize);
  co_await stage->comeToRest(prize.m_resultColor, true);
  background->RotateStop(prize.m_colorPrizeColor);
  co_await stage->finishAnimalJump(stage->target.jumpersOfColor(colors, prize.m_colorPrizeColor), true);
}

Routine StatePlay::showAnimalPrize(PrizeInfo prize) {
  const std::vector<int> jumpers = stage->target.jumpersOfAnimal(prize.m_animalPrizeAnimalSymbol);
  const int firstColor = jumpers.empty() ? COLOR_ERROR : stage->colorOf(stage->target.facing(jumpers.front()));
  SndMgr->announce("_thunderLighting", "_animalGameBGM");
  co_await animalGame->RunAnimalGame(prize.m_animalPrizeAnimalSymbol);
  StopAnimalStageRotate(prize);
  co_await stage->comeToRest(firstColor, true);
  background->RotateStop(firstColor);
  animalsJump(jumpers);
  co_await stage->finishAnimalJump(jumpers, false);
  animalGame->ChangeStageOut(1);
}

Routine StatePlay::showFreeRun(PrizeInfo prize) {
  constexpr float kCardDelay = 6;
  SndMgr->announce("_drum", "_freeGameBGM");
  co_await freeGame->countLamps(int(prize.m_freeRunList.size()));
  cardReel->StopSpin(kCardDelay, prize.m_pokerPrize);
  co_await freeGame->runLamps(prize.m_freeRunList);
}

}  // namespace animal_ring
