/*
 * Declares seven bonus games built on shared bases. Three differ from their base only by what
 * their constructor sets up; the other four also override steps such as strike, burst or hit.
 */
#pragma once

#include "games/fish/common/attacks/powerup_games.h"

namespace Brindor3::Bonus {

using namespace fish;

struct PowerupTacoGames : TentacleGames {
  PowerupTacoGames();
};

struct PowerupCrabGames : ClawGames {
  PowerupCrabGames();
};

class PowerupCrystalGames : public CrystalGames {
 public:
  PowerupCrystalGames();

 protected:
  void burst(BonusGame&, int32_t count) override;
};

struct PowerupCrocodileGames : BiteGames {
  PowerupCrocodileGames();
};

// A spinning shell swells, and bursts into fire.
class PowerupTurtleGames : public PowerupGames {
 public:
  PowerupTurtleGames();

 protected:
  Routine strike(Game, int32_t count, bool isLast) override;
  void hit(BonusGame&, int32_t number) override;
};

class PowerupFireDragonGames : public PowerupGames {
 public:
  PowerupFireDragonGames();

 protected:
  Routine strike(Game, int32_t count, bool isLast) override;
};

class PowerupThunderDragonGames : public PowerupGames {
 public:
  PowerupThunderDragonGames();

 protected:
  Routine show(Game) override;
  Routine strike(Game, int32_t count, bool isLast) override;
  void hit(BonusGame&, int32_t number) override;
  // Clears the odds after a catch while the game still runs, so nothing from an earlier strike
  // stays in winOdds.
  void caught(BonusGame& game) override {
    if (!game.isOver()) game.winOdds = 0;  // only its last strike catches
  }

 private:
  // Groups come by value because a coroutine keeps its own copy; a reference could dangle after
  // the first wait.
  Routine dragons(std::vector<size_t> groups);
};

}  // namespace Brindor3::Bonus
