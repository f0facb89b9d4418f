#pragma once

#include <functional>

#include "games/fish/common/rules/bullet_code.h"
#include "school.h"

namespace backend::fish {

using ::fish::BlastReq;
using ::fish::BlastResultInfo;
using ::fish::ShootReq;

class FishTable;
struct Gunner;

// What a client would send next; the table plays its guests by these, and the audit its player.
struct Move {
  std::optional<ShootReq> shot;
  std::optional<BlastReq> blast;
  double flight = 0;  // seconds from the shot to the blast
  double pause = 0;   // and to the next move
};

// A bonus weapon of one player. It is made before the hit that may bring it is decided, because what it is worth
// counts against that hit's chance.
class Bonus {
 public:
  Bonus(FishTable& table, Gunner& gunner, int32_t type) : m_table(table), m_gunner(gunner), m_type(type) {}
  virtual ~Bonus() = default;

  virtual int32_t worth() const = 0;          // in bets, besides the fish that carries it
  virtual double lasts() const { return 0; }  // seconds of a level that it needs
  virtual bool paysCarrier() const { return true; }
  virtual double begin(BlastResultInfo&) = 0;  // gives the seconds until a client first acts
  virtual bool takes(int32_t bulletType) const { return bulletType == m_type; }
  virtual void shoot(const ShootReq&) {}
  virtual void strike(const BlastReq&, BlastResultInfo&) = 0;
  virtual Move plan() = 0;
  virtual int attacks() const { return 0; }  // that have been made
  virtual void tick(double seconds);         // while a level runs
  virtual void levelEnds() { isOver = true; }
  virtual void playerLeaves() {}

  bool isOver = false;
  int32_t bet = 0;

 protected:
  int32_t code(int32_t serial) const;

  FishTable& m_table;
  Gunner& m_gunner;
  const int32_t m_type;
  double m_silence = 0;  // a client that says nothing for a minute has lost it
};

// Goes off once, or several times. Of the fish that the client names it takes as many as its budget pays for.
class BlastBonus : public Bonus {
 public:
  struct Manner {
    int32_t type, firstSerial;
    int32_t budget;  // in bets
    int blasts = 1;
    double before = 0.3, flight = 0, apart = 3.1;  // seconds, as a client takes them
    std::function<Vec2(int blast)> place{};
    float reach = 350;
    bool spreads = false;  // it also takes what is within reach and was not named
    double aims = 0;       // seconds that its player may take
  };
  BlastBonus(FishTable& table, Gunner& gunner, Manner manner)
      : Bonus(table, gunner, manner.type), m_manner(std::move(manner)) {}

  int32_t worth() const override { return m_manner.budget; }
  double lasts() const override;
  double begin(BlastResultInfo&) override;
  void strike(const BlastReq&, BlastResultInfo&) override;
  Move plan() override;
  int attacks() const override { return m_done; }

 protected:
  virtual int32_t codeDue() const { return code(m_manner.firstSerial + m_done); }

  Manner m_manner;
  int m_done = 0;
};

// Free shots for a time. What they catch is paid at the end, times a multiplier that some catches raise.
class FlameBonus : public Bonus {
 public:
  static constexpr int32_t kWorth = 170;  // about
  struct Manner {
    double ready = 8, burns = 20;  // seconds
    int32_t more = 3;              // that an item brings
  };
  FlameBonus(FishTable& table, Gunner& gunner, int32_t type, Manner manner = {8, 20, 3})
      : Bonus(table, gunner, type), m_manner(manner) {}

  int32_t worth() const override { return kWorth; }
  double begin(BlastResultInfo&) override;
  void shoot(const ShootReq&) override;
  void strike(const BlastReq&, BlastResultInfo&) override;
  Move plan() override;
  void tick(double seconds) override;
  void levelEnds() override {}
  void playerLeaves() override { pay(); }

 private:
  void pay();

  const Manner m_manner;
  double m_left = 0, m_shotsDue = 0;
  std::vector<int32_t> m_flying;
  int32_t m_baseWin = 0, m_multiplier = 1, m_serial = 5000;
};

}  // namespace backend::fish
