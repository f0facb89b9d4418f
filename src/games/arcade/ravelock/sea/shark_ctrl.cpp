/*
 * Stages the result of a round as a hunt. RunSharkResult() sends in the sharks, and onUpdate()
 * gives idle ones a target and takes away what they bite, until only the resulting food is left
 * or, with a special shark, nothing. In that case ieRunEmit() has the food spat out again.
 * SharkPlayingFinish() turns true at the end of either way, and ClearAllShark() resets the show.
 */
#include "games/arcade/ravelock/sea/shark_ctrl.h"

#include <algorithm>

#include "engine/service/xml.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/shake_effect.h"

REGISTER_COMPONENT(ravelock::SharkCtrl)

namespace ravelock {
namespace {

struct Entry {
  Vec2 position, direction;
};
// In the order of SharkIndex; each starts near or beyond an edge and swims inwards.
constexpr Entry kEntries[] = {{{650, 150}, {-1, -0.1f}},
                              {{-650, -50}, {1, 0.1f}},
                              {{300, 500}, {-0.1f, -1}},
                              {{-300, -500}, {0.1f, 1}},
                              {{-100, 500}, {0.1f, -1}}};

}  // namespace

// "fishPath302": the third food's path 2.
void SharkCtrl::onCreate() {
  constexpr float kOffset = -70;
  const Xml paths = Xml::parse(m_Paths->text);
  for (size_t food = 0; food < FoodList.size(); ++food)
    for (int number = 0; number < kPaths; ++number) {
      std::vector<Vec2> points;
      // The names count foods from 1 but paths from 0. Paths are added in order, so a path's
      // number is also its index in mPositionList.
      for (const Xml& node : paths.all(text::format("fishPath{0}0{1}/Node", {food + 1, number}))) {
        double x = 0, y = 0;
        text::parse(node.find("X").text(), x), text::parse(node.find("Y").text(), y);
        points.push_back({float(x), float(y) + kOffset});
      }
      if (points.empty()) throw Error(text::format("food {0} has no path {1}", {food, number}));
      FoodList[food]->mPositionList.push_back(std::move(points));
    }
}

void SharkCtrl::ClearAllShark() {
  // Ends a running ieRunEmit() first, which would otherwise set the finish flag after the reset.
  stopAll();
  plusFlag = bSharkPlaying = bSharkPlayFinish = false;
  for (const auto& shark : SharkList) shark->CloseShark();
}

void SharkCtrl::enter(SharkIndex index) {
  SharkList[index]->RunShark(kEntries[index].position, kEntries[index].direction, 1);
}

void SharkCtrl::RunSharkResult(uint32_t mResultFish, uint32_t mResultShark) {
  // By kind: none, silver, golden, king.
  constexpr float kReach[] = {40, 48, 54, 60};
  const uint32_t kind = kindOf(mResultShark);
  bSharkPlaying = true;
  resultFish = mResultFish;
  bIsEatAll = kind != 0;
  plusFlag = isPlus(mResultShark);
  maxFishDieAtSameTime = bIsEatAll ? 3 : 2;
  extraFishDetectDistance = kReach[kind];
  if (!bIsEatAll) return enter(NORMAL1), enter(NORMAL2);
  // Golden plus is 4, its kind 2, so SILVER + 1 gives GOLD; the silver shark comes later, out of
  // its belly.
  resultSharkIndex = SharkIndex(SILVER + kind - 1);
  enter(resultSharkIndex);
}

// --- the hunt

void SharkCtrl::onUpdate() {
  if (!bSharkPlaying) return;
  for (const auto& shark : SharkList) {
    if (shark->IsIdleNow())
      if (const auto food = findNextTarget(shark->pos())) {
        shark->hunt(food);
        // A new target opens a new count of deaths. All sharks share the one counter.
        curFishDieAtSameTime = 0;
      }
    if (shark->IsCanEatMutiFish()) checkExtraFishDie(*shark);
  }
  // The bite only marks the food. It dies here, beyond the limit for extra ones too, but it counts
  // towards it.
  for (const auto& food : FoodList)
    if (food->bMarkDie) kill(*food);
}

Ref<FoodInstance> SharkCtrl::findNextTarget(Vec2 from) const {
  Ref<FoodInstance> best;
  // The farthest prey wins, which makes for long chases; nothing is returned when no food is free.
  float farthest = 0;
  for (size_t i = 0; i < FoodList.size(); ++i) {
    const float far = distance(vec3(FoodList[i]->pos()), vec3(from));
    if (!isPrey(i) || far <= farthest) continue;
    best = FoodList[i];
    farthest = far;
  }
  return best;
}

// Takes free foods near the mouth along. The shark's own target is locked, so isPrey() leaves it
// to the bite.
void SharkCtrl::checkExtraFishDie(const SharkInstance& shark) {
  for (size_t i = 0; i < FoodList.size(); ++i)
    if (isPrey(i) && curFishDieAtSameTime < maxFishDieAtSameTime &&
        distance(vec3(FoodList[i]->pos()), vec3(shark.pos())) < extraFishDetectDistance)
      kill(*FoodList[i]);
}

void SharkCtrl::kill(FoodInstance& food) {
  ++curFishDieAtSameTime;
  food.Die();
  checkIsPlayFinish();
}

void SharkCtrl::checkIsPlayFinish() {
  const auto alive = std::ranges::count_if(FoodList, [](const auto& food) { return food->isAlive(); });
  // Without a special shark the resulting food is never prey and stays as the one alive. Clearing
  // bSharkPlaying below keeps a later call from ending the hunt twice.
  if (!bSharkPlaying || alive > (bIsEatAll ? 0 : 1)) return;
  bSharkPlaying = false;
  if (bIsEatAll)
    start(ieRunEmit());
  else
    bSharkPlayFinish = true;
}

// --- what comes back

void SharkCtrl::emit() {
  sounds->PlayOnce("Emit", 0.5f);
  FoodList[resultFish]->Emitted();
}

Routine SharkCtrl::ieRunEmit() {
  const Ref<SharkInstance> shark = SharkList[resultSharkIndex], silver = SharkList[SILVER];
  shark->StartEmitting();
  co_await until({this, [shark] { return shark->IsEmitFinish(); }});
  if (plusFlag) {
    // RunShark() has to come first: it shows the silver shark at the centre, where the big one has
    // come to rest, while StartWandering() only sets the route.
    silver->RunShark({}, {1, 0}, 1);
    silver->StartWandering(true);
    shark->StartWandering(false);
    sounds->PlayOnce("Emit", 0.5f);
    dgOnSilverSharkEmit();
    // Five shakes take 2 seconds, and 2 more follow, so the silver shark is called back after 4
    // seconds, before its route of five one-second legs leads it away.
    for (int i = 0; i < 5; ++i) {
      pX_ShakeEffect::Instance()->doShake(12, 10);
      co_await seconds(0.4);
    }
    co_await seconds(2);
    silver->StartEmitting();
    co_await until({this, [silver] { return silver->IsEmitFinish(); }});
  }
  emit();
  (plusFlag ? silver : shark)->StartWandering(plusFlag);
  // As long as the food's flight in Emitted(), so the show ends about when it lands.
  co_await seconds(1);
  bSharkPlayFinish = true;
}

}  // namespace ravelock
