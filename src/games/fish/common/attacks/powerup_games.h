#pragma once

#include "games/fish/common/attacks/seat_games.h"
#include "games/fish/common/maps/map_system.h"

namespace fish {

// What a caught king may let loose: a ball flies to the middle of the field, and something strikes there again and
// again, for as long as the server says. The seat fires on.
class PowerupGames : public SeatGames {
 public:
  FIELDS_ON(SeatGames, m_Maps)

 protected:
  struct Power {
    std::string banner;  // its ball is a template of the same name
    // Seconds from the catch until the ball hangs in the middle.
    double dies = 2.8, fades = 0;  // the king
    bool bursts = true;            // into its award, out of which the ball comes; else that is there at once
    double hangs = 0.5;            // the ball, where the king was
    bool isTitledLate = false;     // the banner comes when the ball leaves
    float flight = 1;
    double rests = 0.5;

    // Between the strikes. As doubles, the pauses would sink by one step more.
    double first = 0;
    float wait = 1.6f, addToWait = -0.2f, leastWait = 0.4f;
    std::optional<double> blastAfter{};  // into a strike; none: it waits for the server's answer
    bool firesAhead = true;              // its shot goes out long before its hit
    double catchesAfter = 0;             // an answer
    float range = 250;
    int32_t countsFrom = 1;       // the number: 1 means the strike that comes
    bool multiplies = false;      // the number is the server's, and multiplies the win
    bool catchesEachTime = true;  // else the last strike takes all
    bool paysKing = false;
    // Whom it takes: thirty at most, but for the small ones, which come last; or whom any blast takes.
    Rank spared = Rank::Bonus;
    bool takesAllSmall = true, takesAnybody = false;

    int32_t firstHit = 1;  // of the strikes' rising sounds
    int32_t music = 5, endMusic = 7;
    float settles = 1.5f;    // number and ball, after each strike
    double spins = 0;        // the number, before it flies to the banner; 0: as long as the win shows
    float ballFades = 1.5f;  // from the last strike on if the number multiplies, else when the win shows
    double lingers = 0, toMusic = 0, toWin = 0, shown = 6;
    bool isPraised = true;  // by a sound for the size of its win
  };
  PowerupGames(Manner manner, Power power) : SeatGames(std::move(manner)), m_power(std::move(power)) {}

  virtual void prepare(BonusGame&) {}                            // the ball has arrived
  virtual Routine strike(Game, int32_t count, bool isLast) = 0;  // until it hits
  virtual void hit(BonusGame&, int32_t number);                  // one that has waited for its answer
  virtual void caught(BonusGame&) {}                             // what it has hit
  Routine show(Game) override;
  void ended(BonusGame&) override;
  void total(BonusGame& game) override {
    if (m_power.multiplies) game.winOdds *= std::exchange(game.multiplier, 1);
  }
  Routine appear(Game);
  void thunder(const BonusGame&, int32_t count, bool isLast) const;
  void playHit(const BonusGame&, int32_t count) const;  // higher from one to the next
  void swell(Object& ball, float size) const;           // and back
  void fadeBall(const BonusGame&) const;
  void showNumber(BonusGame&, int32_t) const;
  std::vector<int16_t> targets() const;

  static constexpr size_t kBall = 0, kNumber = 1;  // among its props
  const Power m_power;

 private:
  Routine strikes(Game);
  Routine finish(Game);

  Ref<MapSystem> m_Maps;
};

// Pairs of tentacles slam down on the middle.
class TentacleGames : public PowerupGames {
 protected:
  TentacleGames(Manner manner, Power power, size_t first)
      : PowerupGames(std::move(manner), std::move(power)), m_first(first) {}
  Routine strike(Game, int32_t count, bool isLast) override;

 private:
  const size_t m_first;  // pair; the next one takes turns with it
};

// Two crabs walk in from the sides by turns; at the end, together.
class ClawGames : public PowerupGames {
 protected:
  struct Walk {
    float from, to;
    bool isRightFirst;
  };
  ClawGames(Manner manner, Power power, Walk walk) : PowerupGames(std::move(manner), std::move(power)), m_walk(walk) {}
  void prepare(BonusGame&) override;
  Routine strike(Game, int32_t count, bool isLast) override;

 private:
  const Walk m_walk;
};

// A crystal bursts, and its splinters go off all around.
class CrystalGames : public PowerupGames {
 protected:
  struct Splinters {
    int count;
    float far, least, most;  // the last two: seconds from one to the next
  };
  CrystalGames(Manner manner, Power power, Splinters splinters)
      : PowerupGames(std::move(manner), std::move(power)), m_splinters(splinters) {}
  Routine strike(Game, int32_t count, bool isLast) override;
  virtual void burst(BonusGame&, int32_t count) = 0;      // as it begins
  virtual void scatter(BonusGame&, int32_t /*count*/) {}  // a second later

 private:
  const Splinters m_splinters;
};

// A crocodile swims across, biting as it goes.
class BiteGames : public PowerupGames {
 protected:
  BiteGames(Manner manner, Power power, float arrives, double bites)
      : PowerupGames(std::move(manner), std::move(power)), m_arrives(arrives), m_bites(bites) {}
  void prepare(BonusGame&) override;
  Routine strike(Game, int32_t count, bool isLast) override;

 private:
  const float m_arrives;  // seconds
  const double m_bites;   // from then until its jaws close
};

}  // namespace fish
