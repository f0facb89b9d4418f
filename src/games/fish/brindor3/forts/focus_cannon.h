#pragma once

#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/common/forts/cannon_targeted.h"
#include "games/fish/common/forts/focus_icon.h"

namespace Brindor3::Player {

using namespace fish;

// When its fish is gone it goes on to the next of that kind; for a crab that carries a bonus, any other will do.
class FocusCannon : public Cannon_Targeted {
 public:
  explicit FocusCannon(fish::Fort&);
  void Initialize() override;
  void Release() override;
  void Reset() override;
  void Update(float deltaTime) override;
  void Shoot(Vec2 position) override;
  void Shoot(const SyncBulletData&) override;

 protected:
  BulletBase& spawnLocal(Vec2 position) override;
  void searchTarget() override;
  void choose(int32_t sid, Kind kind) override {
    if (!m_released) Cannon_Targeted::choose(sid, kind);
  }

 private:
  FishBase* substituteFor(Kind) const;
  Ref<FocusIcon> m_icon;
};

}  // namespace Brindor3::Player
