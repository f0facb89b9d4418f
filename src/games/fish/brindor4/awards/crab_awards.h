#pragma once

#include "games/fish/common/attacks/cannon_games.h"

namespace Brindor4::Award {

using namespace fish;

// The crab's bomb hops over five places, again and again, and goes off at each.
class BombCrabAward : public SeatGames {
 public:
  BombCrabAward();

 protected:
  Routine show(Game) override;
};

// One beam, which strikes all in a wide band.
class LaserCrabAward : public CannonGames {
 public:
  LaserCrabAward();

 protected:
  Routine show(Game) override;
  Routine bring(Game, Ref<Object> weapon) override;
};

class DrillCrabAward : public DrillGames {
 public:
  DrillCrabAward();

 protected:
  Routine show(Game) override;
  Routine bring(Game, Ref<Object> weapon) override;
  void aim(BonusGame&) override;
  void meets(BonusGame&, const FishHit&) override;
  std::vector<int16_t> passed(BonusGame&, Vec2 from, Vec2 to) override;
  void turned(int32_t player, bool rages) override;
  void sparks(int32_t player) override { play(SoundData::SE_DRILL_HIT, player); }

 private:
  std::map<int32_t, std::vector<int16_t>> m_met;  // on this leg, by seat
};

// The crab whirls to the middle, where a hammer charges and strikes.
class HammerCrabAward : public SeatGames {
 public:
  HammerCrabAward();

 protected:
  Routine show(Game) override;
  void ended(BonusGame&) override { m_standby.Stop(); }

 private:
  SoundLoop m_standby;
};

// The jellyfish discharges where it was hit.
class ElectricFishAward : public SeatGames {
 public:
  ElectricFishAward();

 protected:
  Routine show(Game) override;
};

// A crab's weapon grows, drops, and comes to its seat; it ends there at its own size.
Routine popUp(Ref<Object> item, float largest, Vec2 goal);

}  // namespace Brindor4::Award
