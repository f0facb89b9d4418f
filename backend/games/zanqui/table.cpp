#include "table.h"

#include "bonuses.h"
#include "games/fish/zanqui/rules/weapons.h"
#include "games/fish/zanqui/rules/yarnok_pathes.h"

namespace backend::zanqui {

using namespace fish;
using namespace BD2PlusZQ;
using enum ENUM_S2C_PROTOCOL;

constexpr int32_t kSuccess = 0;
constexpr int16_t kProgressOfAShot = 2;

const FishTable::Rules Table::rules{
    .levels = {{"M001", 150, 0, "S01_M001"},
               {"MBKT01", 90, 5, "B01_MBKT01"},
               {"M002", 185, 1, "SW02_M002"},
               {"MBKM01", 90, 4, "B02_MBKM01"},
               {"M003", 150, 2, "S03_M003"},
               {"MBKJ01", 90, 3, "B03_MBKJ01"}},
    // clang-format off
    .odds = {{2, 2}, {3, 3}, {4, 4}, {5, 5}, {6, 6}, {7, 7}, {8, 8}, {9, 9}, {10, 10}, {12, 12}, {15, 15}, {18, 18}, {20, 20},
             {20, 30}, {20, 35}, {25, 40}, {30, 60}, {40, 100}, {100, 300}, {100, 260}, {100, 220}, {100, 200}, {80, 160}, {120, 250},
             {}, {}, {}, {}, {100, 300}, {200, 600}, {150, 500}, {150, 600}, {120, 360}, {20, 20}, {}, {15, 15}, {20, 20}},
    // clang-format on
    .baits = {{"win", Kind::FISH_SEATURTLE},
              {"big", Kind::FISH_KILLERWHALE},
              {"hero", FISH_GOLDEN_HERO_WARRIOR},
              {"boss", FISH_KRAKEN_DRAGONTURTLE},
              {"bomb", Kind(129)},
              {"electric", Kind::FISH_BONUS_ELECTRO_JELLYFISH},
              {"drill", FISH_BONUS_DRILL_FISH},
              {"poison", FISH_BONUS_POISON_FISH},
              {"zanqui", FISH_KRAKEN_ZANQUI}},
    .plainCannon = CANNON_FAST,
    .beamCannon = CANNON_TARGETED,
    .flame = CANNON_FLAME,
    .picksTables = [](const Theme&) { return true; },
    .areaCannon = CANNON_HOWITZER,
    .twinCannon = CANNON_MACHINEGUN};

// --- its records

std::vector<BD2PlusZQ::PlayerInfo> Table::playersWithSlots() {
  std::vector<BD2PlusZQ::PlayerInfo> all;
  for (const ::fish::PlayerInfo& player : playerInfos()) {
    const Slot& slot = m_slots[m_gunners.at(player.m_PlayerID).purse];
    all.push_back({player, slot.progress, slot.item});
  }
  return all;
}

void Table::welcome(Seat& seat) {
  seat.reply(uint8_t(BD2PLUS_S2C_GAME_INFO_ACK), kSuccess, gameInfo(seat).With(playersWithSlots()));
}

void Table::tellPlayers() { broadcast(uint8_t(BD2PLUS_S2C_PLAYER_UPDATE), kSuccess, playersWithSlots()); }

void Table::tellSupply(const ::fish::SupplyFishInfo& fish) {
  broadcast(uint8_t(BD2PLUS_S2C_SUPPLY_FISH), std::vector{BD2PlusZQ::SupplyFishInfo{.fish = fish.As<int16_t>()}});
}

HitData Table::hitData(const Fish& fish, Vec2) const {
  if (fish.info.Kind != FISH_BONUS_DRILL_FISH) return {};
  return PackHit({std::fmod(UpAngle(fish.law()->Direction) + 540, 360.f), 0}, fish.position());
}

// --- its weapons

std::unique_ptr<Bonus> Table::bonusOf(Gunner& gunner, const Fish& fish, int32_t odds) {
  return bonusCarriedBy(fish, odds, *this, gunner);
}

bool Table::isFairGame(const Fish& fish) const {
  return FishTable::isFairGame(fish) && fish.info.Kind != FISH_KRAKEN_ZANQUI;
}

void Table::changeCannon(Gunner& guest) {
  static const std::vector<int32_t> kChoices{CANNON_FAST, CANNON_FAST, CANNON_MACHINEGUN, CANNON_HOWITZER,
                                             CANNON_TARGETED};
  if (happens(chance(), 0.4)) guest.cannon = oneOf(chance(), kChoices);
}

Move Table::plan(Gunner& gunner) {
  Move move = FishTable::plan(gunner);
  if (gunner.bonus || !move.blast) return move;
  if (gunner.cannon == CANNON_HOWITZER) move.flight *= 2, move.pause = 0.4;
  return move;
}

// --- its items

void Table::woke() {
  FishTable::woke();
  every(5, [this] {
    for (auto& [chair, guest] : m_gunners)
      if (!guest.seat && usableItem(guest)) useItem(guest, usableItem(guest));
  });
}

void Table::left(const Player& player) {
  if (!player.seat) m_slots.erase(player.purse);
  FishTable::left(player);
}

void Table::charged(Gunner& gunner, const ShootReq& shot) {
  Slot& slot = m_slots[gunner.purse];
  if (slot.item || !isPlaying()) return;  // between levels a client would not hear of it
  slot.bets += shot.m_Bet;
  slot.progress += kProgressOfAShot;
  if (slot.progress >= MAX_SLOT_PROGRESS_BAR) fill(gunner, int16_t(between(chance(), ITEM_ZANQUI, ITEM_LASER)));
}

void Table::grant(Gunner& gunner, const std::string& wish) {
  static const std::map<std::string, SlotItem> kItems{{"item_zanqui", ITEM_ZANQUI},
                                                      {"item_summon", ITEM_SUMMON},
                                                      {"item_frozen", ITEM_FROZEN},
                                                      {"item_laser", ITEM_LASER}};
  if (!kItems.contains(wish)) return;
  m_slots[gunner.purse].bets = int64_t(gunner.bet) * MAX_SLOT_PROGRESS_BAR / kProgressOfAShot;
  fill(gunner, kItems.at(wish));
}

void Table::fill(Gunner& gunner, int16_t item) {
  Slot& slot = m_slots[gunner.purse];
  slot.progress = MAX_SLOT_PROGRESS_BAR;
  slot.item = item;
  broadcast(BD2PLUS_S2C_ITEM_USE_ACK, SlotData::WON, SlotData{int8_t(gunner.chair), slot.progress, item});
}

SlotData::Result Table::verdict(const Gunner& gunner, int16_t item) {
  if (item == ITEM_NONE || item != m_slots[gunner.purse].item) return SlotData::NOT_HELD;
  if (item == ITEM_ZANQUI && now() < m_zanquiUntil) return SlotData::USED_BY_ANOTHER;
  const bool mayFire = mayBeginBonus(gunner) && gunner.purse->credit() >= gunner.bet;
  if (!isPlaying() || (item == ITEM_LASER && !mayFire)) return SlotData::CANNOT_BE_USED;
  return SlotData::USED;
}

int16_t Table::usableItem(const Gunner& gunner) {
  const int16_t item = m_slots[gunner.purse].item;
  return verdict(gunner, item) == SlotData::USED ? item : int16_t(ITEM_NONE);
}

void Table::useItem(Gunner& gunner, int16_t item) {
  constexpr double kLaserPays = 0.14;  // of the bets that have brought it
  Slot& held = m_slots[gunner.purse];
  if (const SlotData::Result result = verdict(gunner, item); result != SlotData::USED)
    return gunner.seat->reply(BD2PLUS_S2C_ITEM_USE_ACK, result, SlotData{int8_t(gunner.chair), held.progress, item});
  const Slot spent = std::exchange(held, {});
  broadcast(BD2PLUS_S2C_ITEM_USE_ACK, SlotData::USED, SlotData{int8_t(gunner.chair), 0, item});
  if (item == ITEM_ZANQUI) callZanqui();
  if (item == ITEM_SUMMON) summon(gunner.chair);
  if (item == ITEM_FROZEN) holdClock(heldFor() + FROZEN_ONCE_DURATION);
  if (item == ITEM_LASER)
    gunner.bonus = laserFor(int64_t(double(spent.bets) * kLaserPays), *this, gunner, [this, &gunner, spent] {
      m_slots[gunner.purse].bets += spent.bets;
      fill(gunner, ITEM_LASER);
    });
}

// The clients fly the monkey king by his path's type alone, from the moment when they hear of him.
static PathScript::LinePath lineOf(const Flight& flight) {
  constexpr int kSteps = 60;
  PathScript::LinePath line;
  for (int step = 0; step <= kSteps; ++step) {
    line.PtArray.push_back(flight.route.at(float(step) / kSteps));
    line.TimeCountArray.push_back(flight.seconds * float(step) / kSteps);
  }
  return line;
}

void Table::callZanqui() {
  constexpr double kAnnounced = 4.5, kFlies = 16;
  m_zanquiUntil = now() + kAnnounced + kFlies;
  after(kAnnounced, [this] {
    if (!isPlaying()) return;
    const auto pathType = int8_t(roll(chance(), YarnokPathes::kPathTypes));
    const auto king = school.supply(FISH_KRAKEN_ZANQUI, {{}, {10, 0}, pathType});
    tellSupply(king);
    school.redirect(king.m_FishSID, lineOf(*YarnokPathes::flightOf(pathType)));
  });
}

void Table::summon(int chair) {
  static const std::vector<Kind> kSummoned{
      Kind::FISH_SHARK,         Kind::FISH_GOLDEN_KILLER_WHALE,     Kind::FISH_GOLDEN_SHARK,
      Kind::FISH_HUMPBACKWHALE, Kind::FISH_BONUS_ELECTRO_JELLYFISH, Kind(138)};
  const float side = IsLeftSeat(chair) ? -1 : 1;
  for (int i = -1; i <= 1; ++i)
    after(2 + i * 1.2, [this, side, i] {
      const Vec2 way{-side * 80, float(i) * 14};  // a second's; supplied fish have been on their way for three
      if (isPlaying())
        supply(oneOf(chance(), kSummoned),
               {Vec2{side * 560, 0} - way * 3, way, FishAIPath::enumLinear, FishAIPath::enumConstant});
    });
}

}  // namespace backend::zanqui
