#pragma once

#include "games/fish/common/sea/fish_system.h"

namespace Brindor4::Player {

// The fish that a seat's skills aim at, and the hit area on it. When it is gone the next of its kind takes its place.
class FocusTarget {
 public:
  explicit FocusTarget(fish::BD2Plus_FishSystem& fishes) : m_fishes(fishes) {}

  void Touch(int32_t fishSID);  // small fish are not worth it
  void Choose(fish::FishBase&);
  void beginLevel(int32_t bossId);  // whoever aimed at a boss goes on to the next one
  // For automatic fire: while none of the chosen kind is in sight, the most valuable other one.
  void renew();
  fish::FishBase* Keep();  // none: there is nothing to aim at
  Ref<Object> Point();     // the same while it is in sight
  fish::Kind kind() const { return m_kind; }

 private:
  void aimAt(fish::FishBase&);
  fish::FishBase* next(fish::Kind) const;  // or another of its group
  bool isInSight(const Object&) const;

  fish::BD2Plus_FishSystem& m_fishes;
  Ref<fish::FishBase> m_fish;
  Ref<Object> m_point;
  fish::Kind m_kind = fish::Kind::NONE, m_chosen = fish::Kind::NONE;
};

}  // namespace Brindor4::Player
