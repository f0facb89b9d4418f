#pragma once

#include "games/fish/common/attacks/seat_games.h"

namespace fish {

// A weapon that grows out of its crab and flies to the seat, where it takes the cannon's place for one shot.
class CannonGames : public SeatGames {
 protected:
  CannonGames(Manner manner, int32_t cannon, double opens = 0)
      : SeatGames(std::move(manner)), m_cannon(cannon), m_opens(opens) {}

  struct Shot : Thing {
    Vec2 from;
    float angle = 0;
  };
  Routine deliver(Game, std::string_view item, SoundData waiting, Ref<Shot>);  // until it is fired
  virtual Routine bring(Game, Ref<Object> weapon) = 0;                         // to the seat
  virtual void aim(BonusGame&) {}  // before its player does; it is fired so when they never do
  void ended(BonusGame&) override;

  const int32_t m_cannon;

 private:
  const double m_opens;  // seconds until it can be aimed
  Game m_aiming;         // its player does
  SoundLoop m_ready;
};

// Races from edge to edge through all in its way, as often as the server says; then it spins freely, and explodes.
class DrillGames : public CannonGames {
 public:
  bool Takes(int32_t bulletType) const override { return bulletType >= m_cannon && bulletType <= m_drill.explosion; }

 protected:
  struct Drill {
    int32_t explosion;  // its weapon; those from the cannon's on are the drill's
    float turnsAt;      // before an edge
    float sees;         // ahead
    float trailEvery, sparksEvery;
    float rages;        // before it explodes
    float least, more;  // its speed then, at the end, and above that at the start
    float spins;        // degrees a second
  };
  DrillGames(Manner manner, int32_t cannon, Drill drill) : CannonGames(std::move(manner), cannon), m_drill(drill) {}

  int32_t nextCode(const BonusGame&, const BlastResultInfo&) const override;
  Routine race(Game, Ref<Object> drill);
  Routine rage(Ref<Object> drill, int32_t player);
  void takeRun(BonusGame&);
  virtual void meets(BonusGame&, const FishHit&) {}                         // the first one ahead, at each moment
  virtual std::vector<int16_t> passed(BonusGame&, Vec2 from, Vec2 to) = 0;  // on one leg
  virtual void turned(int32_t player, bool rages) = 0;
  virtual void sparks(int32_t /*player*/) {}  // off a fish

 private:
  Vec2 turnedBack(Vec2 at, Vec2 way) const;

  const Drill m_drill;
};

}  // namespace fish
