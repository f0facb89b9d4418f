/*
 * Declares this game's laser and drill on top of the shared cannon games. Both replace how the
 * weapon arrives and how the bonus runs; the drill also decides what it hits, how its turns sound
 * and how it closes.
 */
#pragma once

#include "games/fish/brindor3/forts/fort.h"
#include "games/fish/common/attacks/cannon_games.h"

namespace Brindor3::Bonus {

using namespace fish;

// A beam that strikes a wide band once.
class LaserGames : public CannonGames {
 public:
  LaserGames();

 protected:
  Routine show(Game) override;
  Routine bring(Game, Ref<Object> weapon) override;
};

class OwnDrillGames : public DrillGames {
 public:
  OwnDrillGames();

 protected:
  Routine show(Game) override;
  Routine bring(Game, Ref<Object> weapon) override;
  std::vector<int16_t> passed(BonusGame&, Vec2 from, Vec2 to) override;
  void turned(int32_t player, bool rages) override;
  void close(BonusGame&) override;
};

}  // namespace Brindor3::Bonus
