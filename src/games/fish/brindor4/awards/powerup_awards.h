#pragma once

#include "games/fish/common/attacks/powerup_games.h"

namespace Brindor4::Award {

using namespace fish;

struct TacoPowerupAward : TentacleGames {
  TacoPowerupAward();
};

struct CrabPowerupAward : ClawGames {
  CrabPowerupAward();
};

class CrystalPowerupAward : public CrystalGames {
 public:
  CrystalPowerupAward();

 protected:
  void burst(BonusGame&, int32_t) override {}
  void scatter(BonusGame& game, int32_t count) override { showNumber(game, count); }
};

struct CrocodilePowerupAward : BiteGames {
  CrocodilePowerupAward();
};

// A shell spins in the middle, and bursts into a flame every few seconds.
class FlameTurtlePowerupAward : public PowerupGames {
 public:
  FlameTurtlePowerupAward();

 protected:
  Routine strike(Game, int32_t count, bool isLast) override;
  void caught(BonusGame&) override;
};

// Three dragons sweep across.
class FireDragonPowerupAward : public PowerupGames {
 public:
  FireDragonPowerupAward();

 protected:
  Routine strike(Game, int32_t count, bool isLast) override;
};

// Mermaids blow kisses: hearts come up all over the sea, and burst.
class MermaidPowerupAward : public PowerupGames {
 public:
  MermaidPowerupAward();

 protected:
  Routine strike(Game, int32_t count, bool isLast) override;
};

// One pair of dragons more strikes with each answer. Only the last one catches fish.
class ThunderDragonPowerupAward : public PowerupGames {
 public:
  ThunderDragonPowerupAward();

 protected:
  Routine strike(Game, int32_t count, bool isLast) override;
  void caught(BonusGame& game) override {
    if (!game.isOver()) game.winOdds = 0;  // only its last strike catches
  }
};

}  // namespace Brindor4::Award
