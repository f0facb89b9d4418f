#include "games/slots/tiravel/dinosaur.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/shake_effect.h"
#include "games/slots/tiravel/line_show.h"

REGISTER_COMPONENT(Tiravel_Dinosaur)

void Tiravel_Dinosaur::init() {
  m_aniWay->object().setActive(false);
  m_goPerch->setActive(true);
  for (const Ref<Object>& dust : BombBox) dust->setActive(false);
}

Routine Tiravel_Dinosaur::Show(tiravel::Result result, bool isFree) {
  const bool isRun = !result.wilds.empty();
  if (!isRun && !drawWalk(result.eggs.size(), isFree)) co_return;
  if (!isFree) SndMgr->StopMusic();
  if (isRun) {
    const Run wilds = start(setDinosaurWild(result.wilds));
    co_await go("Run", {{"DINASOUR_RUN", "Run", 0.3},
                        {"DINASOUR_RUN", "", 0.25},
                        {"DINASOUR_HIT", "Stomp", 0.85},
                        {"DINASOUR_RUN", "Run", 0.5},
                        {"DINASOUR_RUN", "", 0.75},
                        {"DINASOUR_RUN", "", 1},
                        {"DINASOUR_ROAR", "Roar", 0.5},
                        {"DINASOUR_TAIL", "Tail", 1},
                        {"DINASOUR_HIT", "Stomp", 1},
                        {"DINASOUR_RUN", "Run", 0.5},
                        {"DINASOUR_RUN", "", 0.5}});
    if (wilds.running()) co_await wilds;
  } else {
    co_await go("Walk", {{"DINASOUR_RUN", "Walk", 0.5},
                         {"DINASOUR_RUN", "", 0.5},
                         {"DINASOUR_RUN", "", 0.5},
                         {"DINASOUR_RUN", "", 0.5},
                         {"DINASOUR_RUN", "", 0.5}});
  }
}

// One spin of fifty, if he has not been seen for sixty.
bool Tiravel_Dinosaur::drawWalk(size_t eggs, bool isFree) {
  constexpr int32_t kDraws = 50, kRests = 60;
  const bool isDrawn = Random::global().range(0, kDraws) == 0 && eggs <= 1;
  if (isFree) return isDrawn && m_iDinosaurWalkCount >= kRests;
  ++m_iDinosaurWalkCount;
  if (!isDrawn || (!m_bDinosaurWalkFirst && m_iDinosaurWalkCount < kRests)) return false;
  m_iDinosaurWalkCount = 0;
  m_bDinosaurWalkFirst = false;
  return true;
}

Routine Tiravel_Dinosaur::go(std::string_view way, std::vector<Step> steps) {
  const std::string name(way);
  SndMgr->Play("DINASOUR_READY");
  pX_ShakeEffectEx::Instance().doShake(m_goShaken, -1, 12);
  co_await seconds(1.5);
  m_goPerch->setActive(false);
  m_aniWay->object().setActive(true);
  m_aniWay->play(name);
  for (const Step& step : steps) {
    SndMgr->Play(step.sound);
    const std::string_view pose = step.pose;
    if (!pose.empty()) DinosaurAnimation->play(0, pose, pose == "Run" || pose == "Walk");
    co_await seconds(step.secs);
  }
  m_aniWay->object().setActive(false);
  m_goPerch->setActive(true);
}

// The first half where he stamps first, the others where he does so again.
Routine Tiravel_Dinosaur::setDinosaurWild(std::vector<int> entries) {
  constexpr double kFirst = 2.25, kSecond = 4.625, kBetween = 0.125;
  for (size_t n = 0; n < entries.size(); ++n) {
    const bool isStamp = n == 0 || n == entries.size() / 2;
    co_await seconds(n == 0 ? kFirst : isStamp ? kSecond - 2 * kBetween * double(n) : kBetween);
    if (isStamp) pX_ShakeEffectEx::Instance().doShake(m_goShaken, -1, 14);
    BombBox.at(size_t(entries[n]))->setActive(true);
    co_await seconds(kBetween);
    LineShow->turn(entries[n], Tiravel_Protocol::SYMBOL_WILD);
  }
}
