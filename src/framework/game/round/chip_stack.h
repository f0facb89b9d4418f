#pragma once

#include "engine/engine.h"

namespace betting {

// One kind of chip, as a table shows it.
struct ChipKind {
  int64_t value = 0;
  Ref<Picture> picture;
  std::string label = {};  // none: its shortAmount
};

// The fewest chips for an amount, as places in `kinds`, which runs from the smallest value up. The largest come first;
// what is left below the smallest has none.
std::vector<size_t> chipsFor(int64_t amount, const std::vector<ChipKind>& kinds);

// An amount as a stack of chips on its own object, with the value of the top one written on it. Chips are clones of
// `chip`, an Image with a Label below it, and are kept for later rounds.
class ChipStack : public Component {
 public:
  Ref<Object> chip;
  Vec3 step{0, 4, 0};  // from one chip to the next
  bool turns = true;   // each lies at an angle of its own
  int highest = 24;    // more chips than these move closer together
  int most = 500;      // the largest so many are shown
  int pile = 0;        // so many, and the next pile begins `apart` from this one; 0: all in one
  Vec3 apart;
  std::vector<ChipKind> kinds;

  void show(int64_t amount);  // 0: none
  int count() const { return m_count; }
  void goHome();  // at once, to where the scene put it
  Tween flyTo(Ref<Object> target, float secs);
  Tween flyHomeFrom(Ref<Object> from, float secs);
  FIELDS(chip, step, turns, most, pile, apart, highest)

 protected:
  void onCreate() override { m_home = object().pos(); }

 private:
  std::vector<Ref<Object>> m_chips;
  int m_count = 0;
  Vec3 m_home;
};

// The other players' chips on an area: piles side by side from the middle outwards, in rows. New ones fly in.
class GuestChips : public Component {
 public:
  Ref<Object> chip;     // an Image
  int64_t worth = 500;  // a chip for so much, or a part of it
  int most = 100, pile = 10, piles = 5;
  Vec2 apart{58, 58};  // piles, and rows
  Vec3 step{0, 2, 0};
  float chipScale = 0.7f, flightTime = 0.5f;
  std::vector<Vec3> starts;

  void show(int64_t amount, Ref<Picture> = {});
  int count() const { return m_count; }
  FIELDS(chip, worth, most, pile, piles, apart, step, chipScale, flightTime, starts)

 private:
  Vec3 placeOf(int chipNumber) const;
  std::vector<Ref<Object>> m_chips;
  int m_count = 0;
};

}  // namespace betting
