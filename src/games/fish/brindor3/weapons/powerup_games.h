#pragma once

#include "games/fish/brindor3/weapons/weapon_games.h"
#include "games/fish/common/maps/map_system.h"

namespace Brindor3::Bonus {

// What a caught king may let loose: a ball flies to the middle of the field, and something strikes there again and
// again, for as long as the server says. The seat fires on.
class PowerupGames : public WeaponGames {
 public:
  FIELDS_ON(WeaponGames, m_Maps)

 protected:
  struct Manner {
    std::string logTag, banner;
    Fish::ENUM_FISH_KIND target;
    double fishFade = 2.8;  // until the king has exploded
    bool multiplies;        // only the last strike catches fish, times what the server says
    double wait = 1.6, addToWait = -0.2, leastWait = 0.4;
    double blastAfter = 0;  // into a strike; 0: it waits for the server's answer
    int32_t music = 5;
    Rank spared = Rank::Bonus;
    bool takesAllSmall = true;  // else these, too, count towards a blast's limit
  };
  explicit PowerupGames(Manner manner) : WeaponGames(manner.logTag, manner.target), m_power(std::move(manner)) {}

  virtual void prepare(BonusGame&) {}                            // the ball has arrived
  virtual Routine strike(Game, int32_t count, bool isLast) = 0;  // until it hits
  virtual void hit(BonusGame&, int32_t number);                  // one that has waited for its answer
  Routine show(Game) final;
  void ended(BonusGame&) override;
  void thunder(const BonusGame&, int32_t count, bool isLast) const;
  void playHit(const BonusGame&, int32_t count) const;  // higher from one to the next
  void swell(Object& ball, int32_t value) const;
  static void showNumber(BonusGame&, int32_t);

  static constexpr float atk_range = 250;
  static constexpr size_t kBall = 0, kNumber = 1;  // among its props

 private:
  Routine strikes(Game);
  std::vector<int16_t> targets() const;

  const Manner m_power;
  Ref<MapSystem> m_Maps;
};

// Pairs of tentacles slam down on the middle.
class PowerupTacoGames : public PowerupGames {
 public:
  PowerupTacoGames();

 protected:
  Routine strike(Game, int32_t count, bool isLast) override;
};

// Two crabs walk in from the sides by turns; at the end, together.
class PowerupCrabGames : public PowerupGames {
 public:
  PowerupCrabGames();

 protected:
  void prepare(BonusGame&) override;
  Routine strike(Game, int32_t count, bool isLast) override;
};

// A crystal bursts, and its splinters go off all around.
class PowerupCrystalGames : public PowerupGames {
 public:
  PowerupCrystalGames();

 protected:
  Routine strike(Game, int32_t count, bool isLast) override;

 private:
  Routine splinters();
};

// A crocodile swims across, biting as it goes.
class PowerupCrocodileGames : public PowerupGames {
 public:
  PowerupCrocodileGames();

 protected:
  void prepare(BonusGame&) override;
  Routine strike(Game, int32_t count, bool isLast) override;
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
  Routine strike(Game, int32_t count, bool isLast) override;
  void hit(BonusGame&, int32_t number) override;

 private:
  Routine dragons(std::vector<size_t> groups);
};

}  // namespace Brindor3::Bonus
