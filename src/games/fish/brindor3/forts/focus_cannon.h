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
    if (m_released) return;
    m_chosen = kind;
    Cannon_Targeted::choose(sid, kind);
  }

 private:
  bool isOnTarget() const { return m_Focused && m_Focused->isAlive() && m_Focused->IsInside(); }
  FishBase* substituteFor(Kind) const;
  Kind m_chosen = Kind::NONE;  // by the player; automatic fire may have taken another
  Ref<FocusIcon> m_icon;
};

}  // namespace Brindor3::Player
