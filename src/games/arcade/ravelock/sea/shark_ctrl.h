/*
 * Declares the director of the hunt, which owns the rules of who may be eaten and when the show is
 * over. The sharks move and bite by themselves; it polls their state each frame, hands out targets
 * and counts the dead. Callers start a round with RunSharkResult() and then ask
 * SharkPlayingFinish().
 */
#pragma once

#include "games/arcade/ravelock/rules/protocol.h"
#include "games/arcade/ravelock/sea/food_instance.h"
#include "games/arcade/ravelock/sea/shark_instance.h"

namespace ravelock {

// The eight dishes, and the sharks that show a round's result by what they eat.
class SharkCtrl : public Component {
 public:
  std::vector<Ref<FoodInstance>> FoodList;    // by their number
  std::vector<Ref<SharkInstance>> SharkList;  // by SharkIndex
  Ref<TextAsset> m_Paths;
  Ref<GameSoundMgr> sounds;
  Event<> dgOnSilverSharkEmit;

  void ClearAllShark();
  void RunSharkResult(uint32_t mResultFish, uint32_t mResultShark);
  bool SharkPlayingFinish() const { return bSharkPlayFinish; }
  FIELDS(sized(FoodList, kFoods), sized(SharkList, 5), m_Paths, sounds)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  // The order of SharkList. The last three must follow the kinds 1 to 3, as the index is worked
  // out from them.
  enum SharkIndex : uint8_t { NORMAL1, NORMAL2, SILVER, GOLD, KING };
  void enter(SharkIndex);
  // Locked or bitten foods are not free, so no two sharks get the same one.
  bool isPrey(size_t food) const { return FoodList[food]->isFree() && (bIsEatAll || food != resultFish); }
  Ref<FoodInstance> findNextTarget(Vec2 from) const;
  void checkExtraFishDie(const SharkInstance&);
  void kill(FoodInstance&);
  void checkIsPlayFinish();
  Routine ieRunEmit();
  void emit();

  bool bSharkPlayFinish = false, bSharkPlaying = false, bIsEatAll = false, plusFlag = false;
  size_t resultFish = 0;
  SharkIndex resultSharkIndex = NORMAL1;
  int maxFishDieAtSameTime = 0, curFishDieAtSameTime = 0;
  float extraFishDetectDistance = 0;
};

}  // namespace ravelock
