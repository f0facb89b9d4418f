#include "bonuses.h"

#include "games/fish/brindor2/rules/game_define.h"

namespace backend::brindor2 {
namespace {

using namespace fish;
using namespace BD2;

// All its attacks go by one code.
class Weapon : public BlastBonus {
 public:
  using BlastBonus::BlastBonus;

 protected:
  int32_t codeDue() const override { return code(0); }
};

// Names the walls it hits, and at last its explosion.
class DrillBonus : public BlastBonus {
 public:
  using BlastBonus::BlastBonus;
  bool takes(int32_t bulletType) const override { return isDrill(bulletType); }

  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    const int last = m_manner.blasts - 1;
    if (::fish::BulletHelper::Decode(blast.m_BulletCode).bullet == DRILL_EXPLO) {
      m_done = last;
    } else if (m_done == last || blast.m_vecFishSID.empty()) {  // more walls than it has budget for, or nothing met
      m_silence = 0;
      result.m_PlayerState = DRILL;
      return;
    }
    BlastBonus::strike(blast, result);
  }

 private:
  int32_t codeDue() const override {
    const int32_t phase = m_done == m_manner.blasts - 1 ? DRILL_EXPLO : DRILL;
    return ::fish::BulletHelper::Code(m_gunner.chair, phase, phase, 0);
  }
};

// Takes the fish of its carrier's kind.
class WindBonus : public Weapon {
 public:
  WindBonus(FishTable& table, Gunner& gunner, Manner manner, Kind kind)
      : Weapon(table, gunner, std::move(manner)), m_kind(kind) {}

  Move plan() override {
    Move move{.blast = BlastReq{.m_BulletCode = codeDue()}, .pause = 1};
    for (const Fish* fish : m_table.school.onScreen())
      if (fish->info.Kind == m_kind && move.blast->m_vecFishSID.size() < m_table.mostInABlast())
        move.blast->m_vecFishSID.push_back(fish->sid());
    return move;
  }

 private:
  Kind m_kind;
};

// Takes one fish after the other.
class ChainBonus : public Weapon {
 public:
  using Weapon::Weapon;

  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    BlastReq one{.m_BulletCode = blast.m_BulletCode};
    std::vector<int16_t> named = blast.m_vecFishSID;
    for (; !named.empty(); named.pop_back()) {
      std::swap(named[size_t(roll(m_table.chance(), int(named.size())))], named.back());
      const Fish* fish = m_table.school.find(named.back());
      if (!fish || !m_table.isFairGame(*fish) || m_table.rankOf(*fish) != ::fish::Rank::Small) continue;
      one.m_vecFishSID = {named.back()};
      break;
    }
    if (one.m_vecFishSID.empty() || m_done + 1 == m_manner.blasts) {  // the last one only ends it
      one.m_vecFishSID.clear();
      m_done = m_manner.blasts - 1;
    }
    BlastBonus::strike(one, result);
  }
  Move plan() override {
    Move move = Weapon::plan();
    move.shot.reset();
    return move;
  }
};

}  // namespace

eFishKind featureOf(const Fish& fish) { return dynamic_cast<const TablePath&>(*fish.path).featureOf(fish.info.SID); }

std::unique_ptr<Bonus> bonusCarriedBy(const Fish& fish, FishTable& table, Gunner& gunner) {
  Chance& chance = table.chance();
  const auto ahead = [chair = gunner.chair](int) { return Vec2{BarrelOf(chair).x, 0}; };
  const auto hereAndThere = [](int blast) { return ::fish::BombStation(blast * 2 + 1); };
  if (const eFishKind feature = featureOf(fish); feature == eFishKind::Flash_Fish)
    return std::make_unique<WindBonus>(
        table, gunner, BlastBonus::Manner{.type = WIND, .firstSerial = 0, .budget = between(chance, 20, 60)},
        fish.info.Kind);
  else if (feature == eFishKind::Chain_Lightning) {
    const int links = between(chance, 2, 5);
    return std::make_unique<ChainBonus>(
        table, gunner,
        BlastBonus::Manner{LIGHTING, 0, links * 14, links + 1, 4, 0, 4.5, [](int) { return Vec2{}; }, 450});
  }
  constexpr double kAims = 21;
  switch (TypeOf(fish.info.Kind)) {
    case super_bomb_crab_24: {
      const int blasts = between(chance, 2, 5);
      return std::make_unique<Weapon>(table, gunner,
                                      BlastBonus::Manner{BOMB, 0, blasts * between(chance, 15, 35), blasts, 0.5, 3, 3.5,
                                                         &::fish::BombStation, 350});
    }
    case laser_crab_25:
      return std::make_unique<Weapon>(
          table, gunner, BlastBonus::Manner{ELEC, 0, between(chance, 50, 130), 1, 3, 0.5, 3, ahead, 230, false, kAims});
    case drill_crab_26:
      return std::make_unique<DrillBonus>(
          table, gunner,
          BlastBonus::Manner{DRILL, 0, between(chance, 80, 160), 8, 3, 0.8, 1, hereAndThere, 200, false, kAims});
    default:
      return nullptr;
  }
}

}  // namespace backend::brindor2
