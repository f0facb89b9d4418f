#pragma once

#include "games/fish/brindor4/events/fish_event.h"

namespace Brindor4 {

class TukTukOddsBoard;

// Each hit that pays shakes a present out of it. It can't be caught.
class XmasFishEvent : public FishEvent {
 public:
  XmasFishEvent() : FishEvent(FishType::CHRISTMAS_FISH) {}

 protected:
  void appears(Guest&) override;
  void swims(Guest&, float timeLeft) override;
  void pays(Ref<Guest> fish, BlastData win) override { start(award(fish, win)); }

 private:
  Routine award(Ref<Guest>, BlastData);
};

// The god of wealth on a cloud. What he is worth grows on his way, and with it his robe.
class GodFishEvent : public FishEvent {
 public:
  GodFishEvent() : FishEvent(FishType::GOD_OF_WEALTH_FISH) {}
  FIELDS_ON(FishEvent, m_Robes)

 protected:
  void appears(Guest&) override;
  void swims(Guest&, float timeLeft) override;
  void rises(Guest&, int32_t from) override;
  void pays(Ref<Guest> fish, BlastData win) override { start(award(fish, win)); }

 private:
  Routine award(Ref<Guest>, BlastData);
  void dress(Guest&) const;

  std::vector<Ref<Picture>> m_Robes;  // by level
};

// A taxi with a board that counts what it is worth.
class PartyTukTukEvent : public FishEvent {
 public:
  PartyTukTukEvent() : FishEvent(FishType::PARTY_TUK_TUK) {}
  // Of a caught one, whose award moves it on to the seat.
  Ref<TukTukOddsBoard> takeBoard(const Guest&);
  Tween bringToSeat(TukTukOddsBoard&, int32_t player);  // those that are there make room
  FIELDS_ON(FishEvent, m_Skins)

 protected:
  void appears(Guest&) override;
  void leaves(Guest&) override;
  void rises(Guest&, int32_t from) override;
  bool maySink() const override { return true; }
  void pays(Ref<Guest>, BlastData) override;

 private:
  Routine award(Ref<Guest>, BlastData);
  void paint(Guest&) const;

  std::vector<Ref<Picture>> m_Skins;                                // by level
  std::map<int32_t, Ref<TukTukOddsBoard>> m_boards;                 // by fish
  std::vector<std::pair<int32_t, Ref<TukTukOddsBoard>>> m_brought;  // and to which seat
};

// Throws presents like the Christmas fish, until somebody sinks it.
class DragonBoatEvent : public FishEvent {
 public:
  DragonBoatEvent() : FishEvent(FishType::DRAGON_BOAT_FISH) {}

 protected:
  void appears(Guest&) override;
  void swims(Guest&, float timeLeft) override;
  void pays(Ref<Guest>, BlastData) override;

 private:
  Routine award(Ref<Guest>, BlastData, bool dies);
};

}  // namespace Brindor4
