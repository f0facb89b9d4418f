#pragma once

#include "games/fish/common/ui/award_manager.h"
#include "games/fish/common/ui/bonus_notification.h"
#include "games/fish/common/ui/bonus_wheel.h"
#include "games/fish/common/ui/tips.h"

namespace fish {

// Bobs over its fish, and then flies to the seat.
class BobbingCoin : public Component {
 public:
  void Initialize(Vec2 spawn, Vec2 destination, int index, Callback<void()> onFinished) {
    start(fly(spawn, destination, index, std::move(onFinished)));
  }
  FIELDS(jump_duration, target_scale)

 private:
  Routine fly(Vec2 spawn, Vec2 destination, int index, Callback<void()> onFinished);
  float jump_duration = 1.25f, target_scale = 0.5f;
};

// Few coins for each catch, which bob before they fly; and numbers on the canvas.
class SeatAwards : public BD2Plus_AwardManager {
 public:
  void SpawnCoins(Vec2 spawnedPos, enumFishKind, const BlastData&) override;
  template <class T>
  T& Create(std::string_view shape, Vec2 canvas) {
    return m_UiAwardPool->Spawn<T>(shape, canvas);
  }
  BonusTips& createTips(std::string_view shape, Vec2 canvas) { return Create<BonusTips>(shape, canvas); }
  BonusWheel& createWheel(Vec2 onTheField) {
    BonusWheel& wheel = m_UiAwardPool->Spawn<BonusWheel>("bonusWheel", placeOf(onTheField));
    wheel.object().setIndex(0);  // behind the banners: it is as high as two seats'
    return wheel;
  }
  virtual void Settle(const Banner&, enumFishKind, int32_t /*odds*/, int32_t /*bet*/) {}  // a bonus of the player's
  Vec2 placeOf(Vec2 onTheField) const { return m_Coordinates->WorldToCanvas(onTheField); }

 protected:
  virtual void paid(enumFishKind, const BlastData&) {}  // its last coin has arrived
  virtual int32_t coinsFor(enumFishKind, bool isLocal) const { return isLocal ? 3 : 1; }
  // To the seat; the last one tells.
  void spray(Vec2 canvas, int32_t player, int32_t count, Callback<void()> onFinished);
};

// A banner that grows at its seat, and shrinks there.
class SeatBanner : public BonusNotification {
 public:
  Vec2 tokenPosition() const;  // on the canvas

  FIELDS_ON(BonusNotification, m_GrowTime, m_Pops, m_UpperScale)

 protected:
  void arrive() override;
  float leave() override;
  float scaleAtSeat() const override { return object().pos().y > 0 ? m_UpperScale : 1; }

 private:
  float m_GrowTime = 0.35f, m_UpperScale = 1;
  bool m_Pops = false;  // beyond its size, and back
};

}  // namespace fish
