/*
 * Stages a race so that it ends with the result already held in client->m_GameResult. InitAndStart
 * resets the horses, deals out the finish places and starts two routines, one for the gate and one
 * for the camera. From then on the horses drive it: they report the end of a stretch to onPassed,
 * which hands out further check points and effects, until the first to end its Sprint brings
 * finish. DoFastMode instead sets the horses at their places within a moment. Both ways begin with
 * stop and end in finish.
 */
#include "games/arcade/hollisk/race/horse_manager.h"

#include <algorithm>
#include <cmath>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/arcade/hollisk/race/rain_ctrl.h"
#include "games/arcade/hollisk/table/game_client.h"

REGISTER_COMPONENT(hollisk::HorseManager)

namespace hollisk {
namespace {

constexpr float kSprintPace = 50, kLowerViewY = -1575, kFinishViewX = -525;

}  // namespace

void HorseManager::onStart() {
  for (const auto& horse : m_HorseCtrlAry) horse->passed.add({this, &HorseManager::onPassed});
}

void HorseManager::stop() {
  stopAll();
  // Drops the delayed step with which a fast free horse is set at the finish.
  cancelInvokes();
  follow({});
  m_bFreeHorseRun = false;
  m_FreeHorse->object().setActive(false);
  for (const auto& horse : m_HorseCtrlAry) horse->ChangeState(State::Stop);
}

void HorseManager::InitAndStart() {
  stop();
  // With old entries left in, the stretches of the new race would not count as passed for the
  // first time, and onPassed would skip their effects.
  m_passed.clear();
  m_FinalSprintFirstHorse = {};
  m_bFirstFalling = true;
  SwitchStarterObj(false);
  for (size_t i = 0; i < m_HorseCtrlAry.size(); ++i) m_HorseCtrlAry[i]->Init(kReadyPos[i], kStartPoint[i]);
  const auto finishX = drawFinish(Random::global(), -21);
  const auto order = finishOrder();
  // The horse drawn first gets finishX[0], the second finishX[1]. giveLanes and enterSprint steer
  // by these values later.
  for (size_t place = 0; place < order.size(); ++place) horse(order[place]).m_fFinalPosX = finishX[place];
  start(ReadyAndStartHandle());
  m_film = start(film());
}

// With 5 and 2 drawn the order is 5, 2, 1, 3, 4, 6. The two must be different horses from 1 to 6,
// or more than four numbers would be left for the four other places.
std::array<int32_t, kHorses> HorseManager::finishOrder() const {
  const ResultInfo& drawn = client->m_GameResult.winners();
  std::array<int32_t, kHorses> order{drawn.m_byteFirstHorse, drawn.m_byteSecoundHorse};
  size_t place = 2;
  for (int32_t number = 1; number <= kHorses; ++number)
    if (number != order[0] && number != order[1]) order[place++] = number;
  return order;
}

void HorseManager::SwitchStarterObj(bool isOpen) {
  for (const auto& gate : m_StarterReadyObj) gate->setActive(!isOpen);
  for (const auto& gate : m_StarterGoObj) gate->setActive(isOpen);
}

Routine HorseManager::ReadyAndStartHandle() {
  for (const auto& horse : m_HorseCtrlAry) horse->ChangeState(State::Ready);
  co_await seconds(1);
  sounds->PlayOnce("StartSound", 1);
  co_await seconds(1);
  sounds->PlayOnce("OpenGate", 1);
  SwitchStarterObj(true);
  for (const auto& horse : m_HorseCtrlAry) horse->ChangeState(State::StartRun);
  co_await seconds(0.5);
  sounds->PlayOnce(client->rains() ? "RainMusic" : "RaceMusic", 0.7f);
}

// --- the course of the race

void HorseManager::onPassed(HorseCtrl& horse, State stretch) {
  // True for the first horse to end this stretch. The sprint is set up before the early return
  // below, because every horse needs a pace of its own there.
  const bool isFirst = m_passed.insert(stretch).second;
  if (stretch == State::Turn_End) enterSprint(horse);
  if (!isFirst) return;
  const int32_t jackpotOdds = client->m_GameResult.m_iJackpotOdds;
  switch (stretch) {
    case State::StartRun:
      return joinGroups(horse);
    case State::FightEnd:
      rain->SetLevel(RainCtrl::Medium);
      if (jackpotOdds < 2) return;
      sounds->PlayOnce("Jackpot", 1);
      return jackpotComes(jackpotOdds);
    case State::Turn_3:
      return giveLanes();
    case State::Turn_End:
      sounds->StopMusic();
      sounds->PlayBGM("HorseSprint", 1);
      FreeHorseStartRun(false);
      return rain->SetLevel(RainCtrl::Big);
    case State::Sprint:
      return finish();
    default:
      return;
  }
}

void HorseManager::joinGroups(const HorseCtrl& first) {
  std::array<float, kHorses> x{};
  for (size_t i = 0; i < x.size(); ++i) x[i] = m_HorseCtrlAry[i]->CurrentPos().x;
  const auto fighters = fightGroups(x, first.m_iNumber - 1);
  for (size_t i = 0; i < x.size(); ++i) {
    m_HorseCtrlAry[i]->m_iGroupIndex = fighters[i].group;
    // Horses that are still in StartRun keep this path in their queue until they reach the start
    // point.
    m_HorseCtrlAry[i]->UpdateCheckPointQ(fightPath(fighters[i].path));
  }
}

// A lower index is the better group, and 0 is no group. The distance counts both ways: a horse of
// group 2 at x 4000 is held up by one of group 1 at 4250 or 3750, but not at 4400.
bool HorseManager::isBehindBetterGroup(const HorseCtrl& horse) const {
  constexpr float kReach = 300;
  return std::ranges::any_of(m_HorseCtrlAry, [&horse](const auto& other) {
    return other->m_iGroupIndex >= 1 && other->m_iGroupIndex < horse.m_iGroupIndex &&
           std::abs(other->CurrentPos().x - horse.CurrentPos().x) <= kReach;
  });
}

void HorseManager::closeUpGroupOf(const HorseCtrl& first) {
  for (const auto& horse : m_HorseCtrlAry)
    if (horse->m_iGroupIndex == first.m_iGroupIndex) horse->closeUp();
}

void HorseManager::giveLanes() {
  // Sorts a copy, since horse() finds a horse by its position in m_HorseCtrlAry. The lowest on the
  // course gets place 0, so lanes follow the order in which the horses already run.
  auto horses = m_HorseCtrlAry;
  std::ranges::stable_sort(horses, {}, [](const auto& horse) { return horse->CurrentPos().y; });
  for (size_t place = 0; place < horses.size(); ++place) {
    const Path path = turnEndPath(int(place), horses[place]->m_fFinalPosX);
    horses[place]->UpdateCheckPointQ(path);
    horses[place]->m_fFinalPosY = path.back().y;
  }
}

// Each horse gets the pace at which it reaches its place when the leader reaches its own.
void HorseManager::enterSprint(HorseCtrl& horse) {
  // A stretch ends by x alone, so y may be a little off; the sprint no longer changes y, so it is
  // put right here.
  horse.place({horse.CurrentPos().x, horse.m_fFinalPosY});
  // Chosen once, when the first horse gets here, and kept, so that the later horses are measured
  // against the same one.
  if (!m_FinalSprintFirstHorse) m_FinalSprintFirstHorse = leader();
  HorseCtrl& first = *m_FinalSprintFirstHorse;
  const auto rest = [](const HorseCtrl& one) { return one.CurrentPos().x - one.m_fFinalPosX; };
  first.m_fSpeed = kSprintPace;
  // With 4000 left for the leader and 4400 for this horse, it gets 50 * 4400 / 4000 = 55, and both
  // arrive together.
  if (&horse != &first) horse.m_fSpeed = kSprintPace * rest(horse) / rest(first);

  constexpr float kFarBehind = 1400, kOffTheCourse = -5000;
  const ResultInfo& drawn = client->m_GameResult.winners();
  // The sprint runs to the left, so a larger x is further behind. The drawn two may not fall, as
  // they have to finish first and second.
  if (!m_bFirstFalling || horse.CurrentPos().x - first.CurrentPos().x <= kFarBehind ||
      horse.m_iNumber == drawn.m_byteFirstHorse || horse.m_iNumber == drawn.m_byteSecoundHorse)
    return;
  // Cleared before the draw, so just one horse in a race gets the chance of a fall.
  m_bFirstFalling = false;
  if (Random::global().range(1, 10) != 1) return;
  horseFalls(horse.m_iNumber);
  horse.place({horse.CurrentPos().x, kOffTheCourse});
}

void HorseManager::finish() {
  for (const auto& horse : m_HorseCtrlAry) horse->ChangeState(State::Stop);
  m_FreeHorse->ChangeState(State::Stop);
  // The routine, the tween and the following all move the camera, so they end before its position
  // is looked at and set.
  m_film.stop();
  tween::killOn(m_CameraObj);
  follow({});
  constexpr float kNear = 50;
  const Vec3 view = m_CameraObj->pos();
  if (std::abs(view.x) + kFinishViewX > kNear) m_CameraObj->setPos({kFinishViewX, kLowerViewY, view.z});
  finished();
}

// --- the free horse

void HorseManager::FreeHorseStartRun(bool isFast) {
  const int32_t number = client->m_GameResult.m_byteFreeHorse;
  if (number == 0) return;
  m_FreeHorse->m_NumSpriteRender->picture = m_HorseNumSpriteAry.at(size_t(number - 1));
  m_FreeHorse->object().setActive(true);
  m_FreeHorse->place(m_FreeHorseStart);
  m_FreeHorse->ChangeAction("Sprint");
  m_FreeHorse->ChangeAnimSpeed(4);
  freeHorseComes(number);
  if (!isFast) {
    m_bFreeHorseRun = true;
    return;
  }
  // The fast free horse does not run: it shows at its start for a quarter of a second and is then
  // put at the finish.
  invoke({this,
          [this] {
    m_FreeHorse->StopAnimator();
    m_FreeHorse->place({kFinishX, m_FreeHorseStart.y});
  }},
         0.25);
}

void HorseManager::onFixed() {
  if (!m_bFreeHorseRun) return;
  constexpr float kStep = 1407.1428f * Clock::fixedDt;
  const Vec2 pos = m_FreeHorse->CurrentPos();
  // Tested before the step, so the last step may carry the horse slightly past kFinishX; the next
  // call then ends the run.
  m_bFreeHorseRun = pos.x > kFinishX;
  if (m_bFreeHorseRun) m_FreeHorse->place({pos.x - kStep, pos.y});
}

// --- the finish at once

void HorseManager::DoFastMode() {
  stop();
  start(FastModeHandle());
}

Routine HorseManager::FastModeHandle() {
  tween::move(m_CameraObj, {kFinishViewX, kLowerViewY}, 0.5f);
  if (client->m_GameResult.m_iJackpotOdds > 1) jackpotComes(client->m_GameResult.m_iJackpotOdds);
  FreeHorseStartRun(true);
  Random& random = Random::global();
  auto heights = lanes();
  // Shuffles the lanes by swapping each with itself or a later one, so the heights tell nothing
  // about the places.
  for (int32_t i = 0; i < kHorses; ++i) std::swap(heights[size_t(i)], heights[size_t(random.range(i, kHorses))]);
  const auto finishX = drawFinish(random, -1);
  const auto order = finishOrder();
  const auto bring = [&](size_t place) { horse(order[place]).place({finishX[place], heights[place]}); };
  // The drawn two are set before the first wait; the loop brings the other four in order of number
  // and skips these by place > 1.
  bring(0), bring(1);
  for (int32_t number = 1; number <= kHorses; ++number) {
    horse(number).ChangeAction("Sprint");
    const size_t place = size_t(std::ranges::find(order, number) - order.begin());
    if (place > 1) bring(place);
    co_await seconds(0.05);
  }
  finish();
}

// --- who is where

Runners HorseManager::runners() const {
  Runners all;
  for (size_t i = 0; i < all.size(); ++i) all[i] = {m_HorseCtrlAry[i]->CurrentState(), m_HorseCtrlAry[i]->CurrentPos()};
  return all;
}

std::array<int32_t, 2> HorseManager::GetFirstTwoHorse() const {
  const auto [first, second] = firstTwoOf(runners());
  return {first + 1, second + 1};
}

bool HorseManager::hasStarted() const {
  return std::ranges::any_of(m_HorseCtrlAry, [](const auto& one) { return one->CurrentState() >= State::StartRun; });
}

void HorseManager::ForceResetHorseFinalPos() {
  for (const auto& one : m_HorseCtrlAry) one->place({one->m_fFinalPosX, one->m_fFinalPosY});
}

// Gives 0 for a place that the info does not cover, which matches no horse, as numbers start at 1.
int32_t HorseManager::form(size_t place) const {
  const std::vector<uint8_t>& status = client->m_LastGameInfo.m_HorseStatus;
  return place < status.size() ? status[place] : 0;
}

// --- the camera

void HorseManager::follow(Ref<HorseCtrl> horse) {
  onLate();  // the horses have moved since
  m_followed = horse;
  // Keeping the present distance lets the camera change horses without a jump. A null horse leaves
  // it standing.
  if (horse) m_cameraOffset = vec2(m_CameraObj->pos()) - horse->CurrentPos();
}

void HorseManager::onLate() {
  if (m_followed) m_CameraObj->setPos(vec3(m_followed->CurrentPos() + m_cameraOffset, m_CameraObj->pos().z));
}

Routine HorseManager::film() {
  constexpr float kRunsFrom = 100, kTurnedAt = -1000, kMetAt = 7390, kAnyLeaderFrom = 7140, kTurnViewX = 7700;
  co_await until({this, [this] { return leader().CurrentPos().x >= kRunsFrom; }});
  // The leader is chosen anew every 0.1 seconds until it has come down the turn; then the camera
  // glides ahead and waits for the horses to come back.
  do {
    follow(leader());
    co_await seconds(0.1);
  } while (leader().CurrentPos().y > kTurnedAt);
  follow({});
  tween::move(m_CameraObj, {kTurnViewX, kLowerViewY}, 1.75f).ease(Ease::Linear).clock(By::Fixed);
  co_await seconds(1.85);

  co_await until({this, [this] { return leader().CurrentPos().x <= kMetAt; }});
  follow(leader());
  // The wait notices the leader a little past kMetAt. At 7375 the offset is 7700 - 7375 = 325;
  // taking off 15 gives 310, as if it had been met exactly at 7390.
  m_cameraOffset.x -= kMetAt - leader().CurrentPos().x;
  // Runs until finish or stop ends it. Until the leader is down to 7140 the camera stays with the
  // horse it met.
  for (;; co_await seconds(0.1))
    if (leader().CurrentPos().x <= kAnyLeaderFrom) follow(leader());
}

}  // namespace hollisk
