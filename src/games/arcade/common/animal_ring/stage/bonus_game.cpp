/*
 * Runs the bonus prize: a teasing number while bets are open, then the lucky wheel. RunBonusGame
 * takes the spins from spinsOf and for each one waits, turns the wheel and shows the new total. A
 * level-up also moves on to the next stage, and the closing exit spin leads to the way out.
 */
#include <cmath>

#include "app/text/localization_system.h"
#include "games/arcade/common/animal_ring/stage/prizes.h"

REGISTER_COMPONENT(animal_ring::BonusGame)

namespace animal_ring {
namespace {

constexpr float kWheelStep = 2 * Clock::fixedDt, kStartSpeed = 9, kBraking = 0.1f;  // speeds are degrees a step

}  // namespace

void BonusGame::SetBetting() {
  constexpr float kTeaseTime = 0.2f;
  BonusNumberBG->show("bonus_frame");
  // Drops the timer of an earlier call, so that two of them never change the number at once.
  cancelInvokes();
  invoke({this, &BonusGame::tease}, kTeaseTime, kTeaseTime);
}

void BonusGame::tease() {
  constexpr int BonusNum = 4;
  Random& chance = Random::global();
  m_BonusNumberLoopCount = (m_BonusNumberLoopCount + 1) % BonusNum;
  int number = 0;
  // The loop count runs through 0 to 3, which gives one to four digits. Leading zeros vanish, so
  // 0, 0, 4, 2 shows 42.
  for (int digit = 0; digit <= m_BonusNumberLoopCount; ++digit) number = number * 10 + chance.range(0, 9);
  // A draw such as 7312 is replaced by one from 1000 up, and a draw of 5 or less by one from 6 up.
  SetBonusNumber(number > 1500 ? chance.range(1000, 1500) : number <= 5 ? chance.range(6, 9) : number);
}

void BonusGame::ClearResource() {
  root->setActive(false);
  for (const Ref<Object>& effect : {JPWheelParticle, Exposing, m_winMarker, m_RunLlight}) effect->setActive(false);
  replay(*anRoot, "Rest");
}

Routine BonusGame::RunBonusGame(std::vector<BonusWinItem> prizes) {
  constexpr float kGetReady = 26 * kWheelStep;
  co_await seconds(0.5);
  SndMgr->Play("_luckyWheelShow");
  flash(*JPWheelParticle);
  co_await seconds(0.1);
  // The teasing timer has run until here and would overwrite the total.
  cancelInvokes();
  BonusNumberBG->show("bonus_red");
  SetBonusNumber(0);
  m_Runner->setAngles({});
  size_t stage = 1;
  showStage(stage);
  replay(*m_BaseStage, "In"), replay(*MainCamera, "camara_StageBase");
  co_await played(anRoot, "anRoot_New_To");
  for (const lucky::Spin spin : lucky::spinsOf(prizes)) {
    m_LuckWheelPlayAnimal->play(0, "Ready", false);
    m_LuckWheelPlayAnimal->queue(0, "Wait", true);
    co_await seconds(kGetReady);
    co_await spinOnto(spin.value);
    co_await showWin(spin);
    if (spin.value != lucky::LevelUp) continue;
    SndMgr->Play("_luckyWheelLevelUp");
    flash(*Exposing);
    // Past the last figure a level-up still counts in the total, but figure and texts stay as they
    // are.
    if (++stage > LuckWheelLevelAnimal.size()) continue;
    SndMgr->DelayPlay("_nextStage", 0.3f);
    showStage(stage);
  }
  replay(*m_BaseStage, "Out"), replay(*MainCamera, "camara_StageBase_back");
  co_await played(anRoot, "anRoot_New_Back");
  root->setActive(false);
}

// The stage counts from 1 and indexes both the figures and the awards, so it must lie within both
// lists. Stage 1 announces 50, the award of the first level-up.
void BonusGame::showStage(size_t stage) {
  showFigure(*m_LuckWheelPlayAnimal, LuckWheelLevelAnimal[stage - 1], true);
  m_LuckWheel_ShowStageNum->text = text::format(LocalizationSystem::GetLocalizedValue("id_ring_stage"), {int(stage)});
  m_LuckWheel_Multiple->text =
      LocalizationSystem::GetLocalizedValue("id_rule_next") + " ×" + text::number(lucky::kLevelUpAwards[stage - 1]);
}

// Every spin is equally long, so it begins that far before its slot.
Routine BonusGame::spinOnto(int value) {
  constexpr float kHalfSlot = kSlotAngle / 2.f, kLift = 45;
  std::vector<int> slots;
  for (size_t slot = 0; slot < lucky::RightWheelBonusList.size(); ++slot)
    if (lucky::RightWheelBonusList[slot] == value) slots.push_back(int(slot));
  // Every value a spin can have stands on the wheel at least once, so there is a slot to choose.
  // LevelUp has only slot 11, at 165 degrees.
  float angle = float(kSlotAngle * slots[size_t(Random::global().range(0, int(slots.size())))]);
  // Runs the same speeds as the loop below, about 409 degrees in all, so that both add up alike.
  // For slot 11 the wheel starts near -244 and ends at 165.
  for (float speed = kStartSpeed; speed > 0; speed -= kBraking) angle -= speed;
  SndMgr->Play("_luckyWheelRotate");
  for (float speed = kStartSpeed; speed > 0; speed -= kBraking) {
    for (int half = 0; half < 2; ++half) {
      m_Runner->setAngles({0, 0, angle += speed / 2});
      const float inSlot = std::abs(std::fmod(angle, float(kSlotAngle)));
      // The pointer leans 6 degrees for each degree in the first half of a slot, so 5 degrees give
      // -30, and it springs back to 0 in the other half.
      m_LuckWheelPointer->setAngles({0, 0, inSlot < kHalfSlot ? -inSlot * kLift / kHalfSlot : 0});
      co_await fixedStep();
    }
  }
}

Routine BonusGame::showWin(lucky::Spin spin) {
  constexpr float kBlink = 0.5f;
  SetBonusNumber(spin.total);
  // Silences the turning wheel before the result sound begins, so that the stop doesn't cut that
  // one off.
  SndMgr->StopSound();
  SndMgr->Play(spin.value == lucky::Exit ? "_luckyWheelExit" : "_luckyWheelWin");
  m_LuckWheelPlayAnimal->play(0, spin.value == lucky::Exit ? "Wait" : "Jackpot", true);
  m_RunLlight->setActive(true);
  for (const bool isLit : {true, false, true, false}) {
    m_winMarker->setActive(isLit);
    co_await seconds(kBlink);
  }
  m_RunLlight->setActive(false);
}

}  // namespace animal_ring
