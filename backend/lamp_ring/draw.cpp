#include "draw.h"

#include <array>

namespace backend::lamp_ring {
namespace {

using namespace ::lamp_ring;

constexpr int32_t kMainMax = 500, kSideMax = 2000, kTieMax = 400, kHighOdds = 72;
constexpr int32_t kHighestStake = kMainFields * kMainMax + 2 * kSideMax + kTieMax;
constexpr double kSpecialChance = 0.08, kLostFightChance = 0.07;
constexpr int kSpecialWeights[MAIN_PRIZE_BONUS] = {8, 12, 20, 12, 8, 10, 6, 6, 2, 2, 2, 2, 1, 1, 1, 1, 6};
constexpr int kBaccaratWeights[] = {89, 22, 89};

struct Wish {
  const char* name;
  int key;
  int door = -1;  // 1: through one, 0: never
};
constexpr Wish kWishes[] = {{"runs", MAIN_PRIZE_LAST_2, 0},
                            {"balls", MAIN_PRIZE_ALL_RED, 0},
                            {"bonus", MAIN_PRIZE_BONUS, 0},
                            {"beaten", CHEAT_FAKE_DRAGON},
                            {"door", MAIN_PRIZE_SAME_PEOPLE, 1}};

// Special prizes light all fields alike. The plain rounds make up for that, so that each field gives back the same.
int plainLamp(Chance& chance, const Amounts& odds) {
  constexpr int kReturn = 9000, kBySpecials = 223;  // of ten thousand
  std::vector<int> weights;
  for (int lamp = 0; lamp < kLamps; ++lamp) weights.push_back(kReturn / odds[lamp % kMainFields] - kBySpecials);
  return weighted(chance, weights);
}

std::vector<int> lampsOf(Chance& chance, int kind) {
  const int first = roll(chance, kLamps);
  std::vector<int> lamps;
  const auto row = [&](int from, int count, int step = 1) {
    for (int i = 0; i < count; ++i) lamps.push_back((from + i * step) % kLamps);
  };
  row(first, 1);
  if (kind == MAIN_PRIZE_HIGH_ODDS || kind == MAIN_PRIZE_BONUS) return lamps;
  lamps.clear();
  if (kind == MAIN_PRIZE_SAME_PEOPLE) {
    row(first - first % kColours, kColours);
  } else if (kind <= MAIN_PRIZE_LAST_3) {
    row(first, kind - MAIN_PRIZE_LAST_1 + 2);
  } else if (kind == MAIN_PRIZE_RANDOM) {
    row(0, kLamps);
    mix(chance, lamps);
    lamps.resize(size_t(between(chance, 3, 5)));
  } else if (kind <= MAIN_PRIZE_FOUR_PEOPLE) {
    row(first, kFigures, kind == MAIN_PRIZE_FOUR_SIDE ? kLamps / 4 : kColours);
  } else {
    row(first, kLamps);
    std::erase_if(lamps, [kind](int lamp) {
      if (kind <= MAIN_PRIZE_ALL_MONKEY) return figureAt(lamp) != PEOPLE_BULL - (kind - MAIN_PRIZE_ALL_BULL);
      return kind != MAIN_PRIZE_ALL_LIGHT && colourAt(lamp) != COLOR_RED + (kind - MAIN_PRIZE_ALL_RED);
    });
  }
  return lamps;
}

int8_t enemyOf(Chance& chance, int key) {
  if (key >= CHEAT_FAKE_GOD) return int8_t(ENEMY_GOD + key - CHEAT_FAKE_GOD);
  if (key == MAIN_PRIZE_BONUS) return ENEMY_GOD;
  return key >= MAIN_PRIZE_ALL_BULL ? int8_t(ENEMY_DRAGON) : int8_t(between(chance, ENEMY_PRINCESS, ENEMY_SPIDER));
}

Wish wished(Chance& chance, std::string_view wish) {
  if (wish.starts_with("key")) return {"", std::stoi(std::string(wish.substr(3)))};
  if (const auto named = std::ranges::find(kWishes, wish, &Wish::name); named != std::end(kWishes)) return *named;
  const double luck = fraction(chance);
  if (luck < kSpecialChance) return {"", MAIN_PRIZE_HIGH_ODDS + weighted(chance, kSpecialWeights)};
  return {"", luck < kSpecialChance + kLostFightChance ? between(chance, CHEAT_FAKE_GOD, CHEAT_FAKE_SPIDER) : 0};
}

}  // namespace

ThemeInfo themeInfo(int32_t betTime) { return {betTime, 0, 0, 0, 0, 1, kMainMax, 1, kSideMax, kMoneyRatio, 0}; }

Amounts drawOdds(Chance& chance) {
  std::array<int32_t, kColours> byFigure[] = {{35, 28, 22}, {17, 14, 12}, {9, 8, 7}, {6, 5, 4}};
  Amounts odds;
  for (auto& three : byFigure) {
    mix(chance, three);
    odds.insert(odds.end(), three.begin(), three.end());
  }
  odds.insert(odds.end(), {8, 2, 2});
  return odds;
}

PrizeInfo drawPrize(Chance& chance, const Amounts& odds, const Traits& traits, std::string_view wish) {
  const Wish what = wished(chance, wish);
  PrizeInfo prize;
  prize.m_cPrizeType = int8_t(what.key <= MAIN_PRIZE_BONUS ? what.key : MAIN_PRIZE_NORMAL);
  prize.m_cBaccaratPrize = int8_t(weighted(chance, kBaccaratWeights));
  prize.m_cBaccaratOdds = int8_t(odds[baccaratField(prize.m_cBaccaratPrize)]);
  prize.m_iBonusValue = between(chance, 40'000, 99'999);
  for (const int lamp : prize.isSpecial() ? lampsOf(chance, what.key) : std::vector{plainLamp(chance, odds)})
    prize.m_vecPrizeItemList.push_back(
        PrizeItem::at(lamp, what.key == MAIN_PRIZE_HIGH_ODDS ? kHighOdds : odds[lamp % kMainFields]));

  const bool byDoor = traits.hasDoors && prize.isSpecial() && (what.door < 0 ? happens(chance, 0.5) : what.door);
  const bool isPlain = what.key == MAIN_PRIZE_NORMAL;
  const int8_t enemy = isPlain ? int8_t(between(chance, ENEMY_GOD, ENEMY_SPIDER)) : enemyOf(chance, what.key);
  const auto other = int8_t((enemy + roll(chance, ENEMY_SPIDER - 1)) % ENEMY_SPIDER + 1);
  prize.m_vecEnemySlot = {enemy, isPlain || byDoor ? other : enemy};
  if (byDoor) prize.m_cFight = enemy;
  return prize;
}

std::vector<std::string> deals(const Traits& traits) {
  std::vector<std::string> names;
  for (const Wish& wish : kWishes)
    if (traits.hasDoors || wish.door != 1) names.push_back(wish.name);
  return names;
}

std::string wishOf(int cheatKey) {
  return cheatKey >= MAIN_PRIZE_NORMAL && cheatKey <= CHEAT_FAKE_SPIDER ? "key" + std::to_string(cheatKey) : "";
}

Wins winsOf(int field, int64_t bet, const PrizeInfo& prize) {
  Wins wins;
  for (const PrizeItem& item : prize.m_vecPrizeItemList)
    if (item.m_cPrizePosition % kMainFields == field) wins.m_iMainWin += int32_t(bet * item.m_iOdds);
  if (field == baccaratField(prize.m_cBaccaratPrize)) wins.m_iBaccaratWin = int32_t(bet * prize.m_cBaccaratOdds);
  if (prize.m_cPrizeType == MAIN_PRIZE_BONUS) wins.m_iBonusWin = int32_t(bet * prize.m_iBonusValue / kHighestStake);
  wins.m_iTotalWin = wins.m_iMainWin + wins.m_iBaccaratWin + wins.m_iBonusWin;
  return wins;
}

Wins winsOf(const Amounts& bets, const PrizeInfo& prize) {
  Wins all;
  for (int field = 0; field < int(bets.size()); ++field) {
    const Wins one = winsOf(field, bets[field], prize);
    for (const auto part : {&Wins::m_iTotalWin, &Wins::m_iMainWin, &Wins::m_iBaccaratWin, &Wins::m_iBonusWin})
      all.*part += one.*part;
  }
  return all;
}

HistoryItem historyItemOf(const PrizeInfo& prize) {
  const PrizeItem& first = prize.m_vecPrizeItemList[0];
  HistoryItem round{prize.m_cPrizeType,     first.m_cSymbolPeople,       first.m_cSymbolColor,
                    first.m_cPrizePosition, std::vector<int8_t>(kLamps), prize.m_cBaccaratPrize};
  for (const PrizeItem& item : prize.m_vecPrizeItemList) round.m_vecHitLight[item.m_cPrizePosition] = 1;
  return round;
}

}  // namespace backend::lamp_ring
