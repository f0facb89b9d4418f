#pragma once

#include "games/fish/common/maps/map_system.h"
#include "games/fish/common/sea/fish_system.h"
#include "games/fish/common/steering/steering.h"

namespace fish {

// The numbers under which kings come.
enum class KingKind : int32_t { Taco = 23, Crab, Crystal, Crocodile, Turtle, Dragon, Thunder = 36 };

// The sea of a shooter whose levels end with a king, on grounds that change for it.
class KingSea : public BD2Plus_FishSystem {
 public:
  KillLook lookOf(int32_t) const override { return KillLook::Plain; }
  bool paysBossItself(int32_t) const override { return true; }                    // its kings know better
  bool isShown(const FishBase& fish) const override { return fish.isSpawned(); }  // the caught ones end their shows
  virtual bool isPowerup(int32_t weapon) const = 0;                               // that a caught king may let loose
  MapSystem& maps() const { return *m_Maps; }

  // How a king goes when it is caught.
  struct End {
    ShakeProperties trembling{.frequency = 40, .mangnitude = 30, .duration = 2};
    int coinStep = 1;                   // as BossBase::Manner has it
    float fades = 0.5f, bursts = 0.8f;  // after that; into its award
  };
  virtual End endOf(enumFishKind) const;
  virtual BD2Plus_CameraManager::ENUM_SHAKE_TYPE shakeAt(Moment moment) const {  // when one bounces, or has bitten
    return moment == Moment::Bounces ? BD2Plus_CameraManager::SHAKE_BIG_FISH : BD2Plus_CameraManager::SHAKE_BOMB_FISH;
  }

  FIELDS_ON(BD2Plus_FishSystem, m_Maps)

 protected:
  std::unique_ptr<FishBase> makeKing(const FishPlan&);  // none for any other fish
  void freeLocation(int32_t location);                  // of the tentacle that stands there
  eng::Callback<float()> groundTurn() const { return {m_Maps.get(), &MapSystem::RotationZ}; }

 private:
  Ref<MapSystem> m_Maps;
};

}  // namespace fish
