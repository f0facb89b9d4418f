/*
 * Deals a round of the ring and works out what a bet on it wins. layOut spreads the colours over
 * the lamps and derives the odds from how often a pair of animal and colour comes up. drawPrize
 * then picks the kind of prize, a stop and the extras of that kind, by chance or as a test word
 * asks. pays needs that prize together with the odds of the same layout.
 */
#include "draws.h"

#include <algorithm>

namespace backend::animal_ring {
namespace {

// By cheat key from 1; the first six by MAIN_PRIZE, too.
constexpr std::array<std::string_view, 9> kWishes{"normal", "color",  "animal", "free",  "extra",
                                                  "bonus",  "level5", "free12", "allwin"};
constexpr std::array kPrizeWeights{900, 22, 22, 20, 26, 10};
constexpr std::array kPokerWeights{455, 455, 70, 20};
constexpr double kPlainReturn = 0.7;  // of the pairs' odds; the special prizes bring the rest
constexpr size_t kLamps[] = {2, 2, 3, 3, 4};

// Gold animals are for the bonus alone.
Stop stopOn(Chance& chance, bool onGold) {
  return drawUntil([&] { return Stop{roll(chance, AnimalMaxNum), roll(chance, AnimalMaxNum)}; },
                   [&](const Stop& stop) { return isGold(stop.winner()) == onGold; });
}

FreeRunItem lampAt(const Stop& stop, const Layout& layout) {
  const int animal = animalOf(stop.winner()), color = colorAt(layout.colors, stop.dish);
  return {int8_t(stop.dish), int8_t(stop.offset), int8_t(animal), int8_t(color),
          layout.odds.of(betIndex(animal, color))};
}

void spinWheel(Chance& chance, PrizeInfo& prize, bool toTheTop) {
  constexpr int kLastStage = 5;
  prize.m_bonusPlayStages = 1;
  for (;;) {
    const bool isTop = prize.m_bonusPlayStages == kLastStage;
    const int value = toTheTop && !isTop ? lucky::LevelUp : oneOf(chance, lucky::RightWheelBonusList);
    if (value == lucky::Exit || prize.m_bonusPrizeItem.size() == 16) return;
    // There is no stage above the fifth, so a level-up there is drawn again and adds no item.
    if (value == lucky::LevelUp && isTop) continue;
    const auto type = int8_t(std::ranges::find(lucky::kValueOfType, value) - lucky::kValueOfType.begin());
    // The award belongs to the stage being left: the first level-up takes entry 0 and moves on to
    // stage 2.
    prize.m_bonusPrizeItem.push_back(
        {type, value == lucky::LevelUp ? lucky::kLevelUpAwards[prize.m_bonusPlayStages++ - 1] : value});
  }
}

}  // namespace

Layout layOut(Chance& chance) {
  std::array lamps = oneOf(chance, std::array{std::array{6, 8, 10}, std::array{7, 8, 9}, std::array{5, 8, 11}});
  mix(chance, lamps);
  std::array<int, 5> plain{};  // by animal
  // Gold models don't count, because outside the bonus stopOn rejects them and they would distort
  // the likelihood of the others.
  for (int model = 0; model < AnimalMaxNum; ++model) plain[animalOf(model)] += !isGold(model);
  const int all = std::accumulate(plain.begin(), plain.end(), 0);

  Layout layout{{}, {std::vector<int16_t>(kMainBets), {2, 2, 10}}};
  for (int color = COLOR_RED; isColor(color); ++color) {
    layout.colors.insert(layout.colors.end(), lamps[color - 1], int8_t(color));
    // The odds are the wanted return divided by the likelihood of the pair. A pair that comes once
    // in 20 stops gets 0.7 * 20 + 0.5, cut to 14.
    for (int animal = ANIMAL_LION; isAnimal(animal); ++animal)
      layout.odds.m_mainOddsList[betIndex(animal, color)] =
          int16_t(kPlainReturn * all * AnimalMaxNum / plain[animal] / lamps[color - 1] + 0.5);
  }
  mix(chance, layout.colors);
  return layout;
}

PrizeInfo drawPrize(Chance& chance, const Layout& layout, std::string_view special) {
  // level5 and free12 are stronger forms of bonus and free. allwin and unknown words land behind
  // the first six, which leaves the kind to chance.
  const size_t wished = std::ranges::find(kWishes, special == "level5"   ? "bonus"
                                                   : special == "free12" ? "free"
                                                                         : special) -
                        kWishes.begin();
  const auto kind =
      int8_t(PRIZE_NORMAL + (wished < kPrizeWeights.size() ? int(wished) : weighted(chance, kPrizeWeights)));
  const FreeRunItem lamp = lampAt(stopOn(chance, kind == PRIZE_BONUS), layout);
  const auto poker = int8_t(special == "allwin" ? POKER_PRIZE_ALLWIN : weighted(chance, kPokerWeights));
  PrizeInfo prize{
      kind, lamp.m_arrowIndex, lamp.m_animalPosOffset, lamp.m_animalSymbol, lamp.m_color, lamp.m_odds, poker, poker};
  if (kind == PRIZE_COLOR) prize.m_colorPrizeColor = lamp.m_color;
  if (kind == PRIZE_ANIMAL) prize.m_animalPrizeAnimalSymbol = lamp.m_animalSymbol;
  if (kind == PRIZE_EXTRA_ODDS)
    prize.m_resultOdds *= prize.m_extraOddsPrizeOdds = int8_t(2 + weighted(chance, std::array{6, 3, 1}));
  if (kind == PRIZE_BONUS) spinWheel(chance, prize, special == "level5");
  if (kind == PRIZE_FREE_RUN) {
    prize.m_freeRunList = {lamp};
    for (const size_t lamps = special == "free12" ? 12 : oneOf(chance, kLamps); prize.m_freeRunList.size() < lamps;)
      prize.m_freeRunList.push_back(lampAt(stopOn(chance, false), layout));
  }
  return prize;
}

int64_t pays(int area, int64_t bet, const PrizeInfo& prize, const Odds& odds) {
  if (area >= kMainBets) return pokerWins(area, prize.m_pokerPrize) ? bet * odds.of(area) : 0;
  const auto hits =
      std::ranges::count_if(prize.winners(), [area](auto pair) { return betIndex(pair.animal, pair.color) == area; });
  // A pair that is twice among the winners pays twice. The bonus is added after the multiplier: a
  // bet of 100 at odds 14 with extra odds 3 and no bonus gives 4200.
  return bet * hits * (odds.of(area) * std::max<int>(prize.m_extraOddsPrizeOdds, 1) + prize.bonusOdds());
}

std::string wishOf(int cheatKey) {
  // As size_t, key 0 wraps to a huge number and so fails the range check, like keys above 9.
  return size_t(cheatKey - 1) < kWishes.size() ? std::string(kWishes[cheatKey - 1]) : "";
}

Game described(Game game) {
  game.kind = "Arcade";
  game.themes = {
      {game.name + "_01",
       {.minBet = kLimits.m_iMinBet, .maxBet = kLimits.m_iMaxBet, .ratio = kLimits.m_iMoneyRatio / kTenths}}};
  game.deals = {kWishes.begin(), kWishes.end()};
  return game;
}

}  // namespace backend::animal_ring
