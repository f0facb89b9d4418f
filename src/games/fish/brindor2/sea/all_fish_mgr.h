#pragma once

#include "games/fish/brindor2/net/game_data.h"
#include "games/fish/common/sea/fish_system.h"

namespace BD2 {

// This game's fish, and what its weapons do to them.
class BD2_AllFishMgr : public fish::BD2Plus_FishSystem {
 public:
  Callback<bool(int32_t seat)> holdsWeapon;

  const KindTable& kinds() const override { return kKinds; }
  fish::FishBase* KillFish(int32_t sid, const fish::BlastData&) override;
  fish::KillLook lookOf(int32_t bulletType) const override;
  bool canBeHit(const fish::FishBase&, int32_t bulletCode) const override;
  bool paysBossItself(int32_t bulletType) const override { return bulletType <= TARGETED; }
  bool hasVoice(const fish::BlastData& kill) const override {
    return kill.BulletType != WIND && kill.BulletType != LIGHTING;
  }
  bool isShown(const fish::FishBase& fish) const override {
    return fish.isSpawned();
  }  // the caught ones end their shows
  pX06_HitFishInfo hitInfo(int16_t sid) const;  // as the server wants to know it
  // One on the screen to lock on: the wanted one, else any of the entry of the target list. With a bullet, one that it
  // can hit.
  fish::FishBase* Target(int32_t sid, int32_t entry, std::optional<int32_t> bulletCode = {}) const;
  static int32_t entryOf(const fish::FishBase&);
  static bool carriesWeapon(const fish::FishBase&);
  void onWounded(int32_t type);  // a king was hit, and lives

 protected:
  std::unique_ptr<fish::FishBase> SetupFish(const fish::FishPlan&) override;
  bool flashes(int32_t) const override { return true; }
  void showKill(fish::FishBase&, int32_t bulletType) override;
};

}  // namespace BD2
