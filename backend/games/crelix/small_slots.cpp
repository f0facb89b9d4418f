#include "small_slots.h"

#include <algorithm>

#include "games/slots/crelix/rules/tables.h"

namespace backend::crelix {
namespace {

using ::crelix::kBlank;
using ::crelix::kFeatureReels;

// Symbols: 1 the slot's emblem, 2 the seven, 3 to 5 bars, 6 a bell or the multiplier, 7 the wild slot's multiplier.
struct Prize {
  std::string_view needs;  // at least these symbols on the pay line; or "bars", or "any" three
  int32_t odds;
};
struct SmallSlot {
  std::string_view symbols;   // of a strip, which has a blank before each
  int factor;                 // of each multiplier, which is wild
  std::vector<Prize> prizes;  // as on its table, the top one first
};
const SmallSlot smallSlots[] = {
    {"15453524", 1, {{"111", 60}, {"222", 30}, {"333", 20}, {"444", 12}, {"555", 8}, {"bars", 4}, {"any", 2}}},
    {"154635245",
     1,
     {{"111", 100},
      {"222", 40},
      {"666", 30},
      {"333", 20},
      {"444", 15},
      {"555", 10},
      {"11", 6},
      {"bars", 4},
      {"1", 3},
      {"any", 2}}},
    {"654135245",
     2,
     {{"666", 200}, {"111", 30}, {"222", 20}, {"333", 15}, {"444", 10}, {"555", 6}, {"bars", 3}, {"any", 2}, {"6", 1}}},
    {"654135245",
     3,
     {{"666", 300}, {"111", 25}, {"222", 15}, {"333", 12}, {"444", 8}, {"555", 5}, {"bars", 3}, {"any", 2}, {"6", 1}}},
    {"754635245",
     2,
     {{"777", 500},
      {"222", 30},
      {"666", 20},
      {"333", 15},
      {"444", 10},
      {"555", 6},
      {"bars", 3},
      {"any", 2},
      {"7", 1}}}};
constexpr double onSymbol = 0.88;  // a reel's chance to stop with a symbol on the pay line

std::vector<int32_t> smallStrip(int32_t type, int reel) {
  std::vector<int32_t> strip;
  for (const char symbol : smallSlots[type].symbols) strip.insert(strip.end(), {kBlank, symbol - '0'});
  if (type == Crelix777_Protocol::ENUM_FEATURE_TYPE_WILD && reel == kFeatureReels - 1)
    strip.insert(strip.end(), {kBlank, ::crelix::kWheelSymbol});
  return strip;
}

bool wins(const Prize& prize, const std::vector<int32_t>& line, int wild) {
  const auto fits = [&](int32_t symbol) {
    if (prize.needs == "any") return symbol != kBlank;
    return symbol == wild || (prize.needs == "bars" ? symbol >= 3 && symbol <= 5 : symbol == prize.needs[0] - '0');
  };
  return size_t(std::ranges::count_if(line, fits)) >= std::min(prize.needs.size(), line.size());
}

}  // namespace

Crelix777_FeatureOddsInfo featureOdds() {
  const auto of = [](int type) {
    std::vector<int32_t> odds;
    for (const Prize& prize : smallSlots[type].prizes) odds.insert(odds.begin(), prize.odds);
    return odds;
  };
  return {of(0), of(1), of(2), of(3), of(4)};
}

std::vector<Crelix777_FeatureReelInfo> featureStrips() {
  std::vector<Crelix777_FeatureReelInfo> all;
  for (int32_t type = 0; type < Crelix777_Protocol::kFeatures; ++type)
    all.push_back({type, smallStrip(type, 0), smallStrip(type, 1), smallStrip(type, 2)});
  return all;
}

Crelix777_FeatureData playSmallSlot(int32_t type, int32_t bet, Chance& chance) {
  Crelix777_FeatureData data{.m_iFeatureType = type, .m_iWinExtraOdds = 1};
  data.m_vec_iReelData.resize(kFeatureReels * slot::kRows);
  std::vector<int32_t> line;
  for (int reel = 0; reel < kFeatureReels; ++reel) {
    const std::vector<int32_t> strip = smallStrip(type, reel);
    const int bottom = 2 * roll(chance, strip.size() / 2) + !happens(chance, onSymbol);
    for (int row = 0; row < slot::kRows; ++row)
      data.m_vec_iReelData[row * kFeatureReels + reel] = strip[(bottom + row) % strip.size()];
    line.push_back(data.m_vec_iReelData[kFeatureReels + reel]);
  }
  data.m_bBigWheelFlag =
      type == Crelix777_Protocol::ENUM_FEATURE_TYPE_WILD && std::ranges::count(line, ::crelix::kWheelSymbol);

  const SmallSlot& small = smallSlots[type];
  const int wild = ::crelix::multiplierOf(type);
  const auto prize = std::ranges::find_if(small.prizes, [&](const Prize& p) { return wins(p, line, wild); });
  if (prize == small.prizes.end()) return data;
  for (const int32_t symbol : line)
    if (symbol == wild && prize != small.prizes.begin()) data.m_iWinExtraOdds *= small.factor;
  data.m_iWinType = int32_t(small.prizes.end() - prize) - 1;
  data.m_iLineType = Crelix777_Protocol::ENUM_FEATURE_LINE_WIN_TYPE_ONE_LINE;
  data.m_iWinOdds = prize->odds;
  data.m_iWinScore = prize->odds * data.m_iWinExtraOdds * bet;
  return data;
}

const Crelix777_OwnJPOddsInfo& wheelOdds() {
  static const Crelix777_OwnJPOddsInfo odds{{500, 100, 50, 30, 20, 10}, {0, 5, 4, 3, 2, 4, 1, 4, 2, 3, 4, 5}};
  return odds;
}

int drawWheelPlace(Chance& chance) {
  constexpr int weights[Crelix777_Protocol::kSegments] = {1, 40, 20, 15, 10, 20, 6, 20, 10, 15, 20, 40};
  return weighted(chance, weights);
}

}  // namespace backend::crelix
