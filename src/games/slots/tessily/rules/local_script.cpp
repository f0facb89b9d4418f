#include "games/slots/tessily/rules/local_script.h"

#include <array>

#include "engine/core/number.h"

namespace TSL::script {
namespace {

constexpr std::string_view kDigits = "0123456789ABC";
constexpr const char *A = "A2A64 5A719 38805", *B = "01234 56789 ABC01", *C = "A2AC4 5A719 38805";
constexpr const char *D = "51C39 56729 A4B01", *E = "51C39 56729 A4C01", *S = "33338 AAAA2 99999";
constexpr const char* W = "C1BBB 56BBB ACBBB";

const Spin::Golden G0, G3a{"11100 11100 11100", "", "11100", 1000};
const Spin::Golden G3b{"01100 01100 11110", "01110 01110 11110", "01110", 1000};
const Spin::Golden G3c{"00101 00011 00011", "00111 00111 00111", "00111", 1000};
const Spin::Golden G4a{"11111 01111 00101", "11111 01111 01111", "01111", 5000};
const Spin::Golden G4b{"10110 11100 11101", "11110 11110 11111", "11110", 5000};
const Spin::Golden G5{"11001 11000 10010", "11111 11111 11111", "11111", 9000};

std::vector<uint8_t> cellsOf(std::string_view digits) {
  std::vector<uint8_t> cells;
  for (const char digit : digits)
    if (digit != ' ') cells.push_back(uint8_t(kDigits.find(digit)));
  return cells;
}

int32_t drawBelow(int32_t sides) { return eng::Random::global().range(0, sides); }

std::string randomCells(int32_t kinds) {
  std::string digits(slot::kCells, ' ');
  for (char& digit : digits) digit = kDigits[size_t(drawBelow(kinds))];
  return digits;
}

Spin withJackpot(Spin spin) {
  spin.addsJackpot = true;
  return spin;
}

}  // namespace

TSL_GameSetting setting() {
  // clang-format off
  return {{{{100, 15, 5}}, {{100, 15, 5}}, {{100, 20, 5}}, {{150, 20, 10}}, {{150, 30, 10}}, {{150, 30, 10}},
           {{200, 40, 15}}, {{250, 50, 20}}, {{300, 60, 30}}, {{400, 80, 40}}, {{500, 100, 50}}, {{0, 0, 0}},
           {{50, 10, 5}}},
          {8, 10, 13}, {5000, 1000, 500, 100}, {100, 75, 50, 50}};
  // clang-format on
}

TSL_RecoverData recovery() {
  TSL_RecoverData data;
  data.m_stMainGameData.m_vec_iReelMatrix = data.m_stFreeGameData.m_vec_iReelMatrix = cellsOf("A9997 7BBB8 65075");
  data.m_iMainGameBet = 4;
  data.m_vec_iFeatureJPMatrix.assign(TSL_Protocol::kCoins, TSL_Protocol::COIN_NUM);
  data.m_vecGoldMatrix_Af = cellsOf("11000 11010 10011");
  return data;
}

TSL_MainGameData Spin::mainData() const {
  TSL_MainGameData data{win, cellsOf(face), {}};
  for (const auto& [symbol, reels] : lines) {
    const int32_t odds = setting().m_vecMainSymbolOdds[symbol].m_vecOdds[size_t(slot::kReels - reels)];
    data.m_vec_stLineData.push_back({symbol, 0, reels, odds, odds});
  }
  return data;
}

TSL_FreeGameData Spin::freeData(int32_t run) const {
  return {run, total, wonAgain, win, cellsOf(multiples), cellsOf(face), mainData().m_vec_stLineData};
}

TSL_FeatureGameData Spin::featureData() const {
  return {cellsOf(golden.before),
          cellsOf(golden.after.empty() ? golden.before : golden.after),
          cellsOf(wilds),
          cellsOf(golden.reels),
          int32_t(std::ranges::count(golden.reels, '1')),
          golden.win};
}

std::optional<Spin> mainSpin(int32_t cheatKey) {
  switch (cheatKey) {
    case NoKey: {
      const Spin::Golden golden{randomCells(2)};
      return Spin{0, randomCells(TSL_Protocol::WILD + 1), golden};
    }
    case TenTimes:
      return Spin{9000, A, G0, {{10, 3}}};
    case TwentyTimes:
    case ThirtyTimes:
      return Spin{10000 * cheatKey, A, G0, {{10, 3}}};
    case FreeGame:
    case FreeGame_Again:
      return drawBelow(2) ? Spin{100, "C1042 56731 ACC10", G0, {{12, 3}}}
                          : Spin{50, "C1C3C 567C9 AC401", {"11100 10110 11001"}, {{12, 5}}};
    case WildFeature_Random:
      return Spin{.win = 100, .face = W, .wilds = "00111"};
    case Gold_Feature_X3:
      return Spin{0, B, std::array{G3a, G3b, G3c}[size_t(drawBelow(3))]};
    case Gold_Feature_X4:
      return withJackpot(drawBelow(2) ? Spin{0, B, G4a} : Spin{60, C, G4b, {{10, 3}}});
    case Gold_Feature_X5:
      return withJackpot({0, B, G5});
    case NoWin:
      return Spin{0, B};
    default:
      return {};
  }
}

Spin freeSpin(int32_t cheatKey, int32_t run) {
  constexpr const char* none = "00000";
  // clang-format off
  static const std::vector<Spin> plain{
      {0, "91B35 56729 A4C01"},
      {15, "86014 51769 18135", G0, {{1, 4}}},
      {50, C, G0, {{10, 3}}},
      {230, "29595 95758 53905", G0, {{9, 4}, {5, 5}}},
      {500, S, G0, {{3, 4}, {10, 4}, {9, 5}}},
      {0, D, G0, {}, "00200"}, {0, D, G0, {}, "00200"}, {0, D, G0, {}, "00200"},
      {0, D},
      {0, "01234 56789 ABB01", G3b},
      {0, D}};
  static const std::vector<Spin> rich{
      {5, S, {"01100 01000 11001"}, {{3, 4}, {10, 4}, {9, 5}}},
      {500, "51B39 16729 A4C01", {"10111 00100 01100"}, {{1, 3}}, "00200"},
      {500, "ABBA4 5BB19 3BB05", G4b, {{10, 4}}, "02200"},
      {150, "8B014 888B6 18185", {"00110 00100 00101"}, {{8, 4}}, "02050"},
      {150, "8B01B 8BB06 4B135", {"00111 00110 00110"}, {{8, 3}}, "05500"},
      {230, "C95B5 95358 5CB05", {"01111 01010 11010"}, {{9, 4}, {5, 5}, {12, 3}}, "00220", none, 1, true, 0, 5},
      {150, "CACA1 345B5 0CA06", G4b, {{12, 3}}, "00050", none, 1, false, 5},
      {100, W, {"10000 10000 10011"}, {{12, 3}}, none, "00111", 1},
      {0, B, G3a, {}, none, none, 1}, {0, B, G3b, {}, none, none, 1}, {0, B, G3c, {}, none, none, 1},
      {60000, C, G4b, {{10, 3}}, none, none, 2, true},
      {0, B, G4a, {}, none, none, 3, true},
      {0, B, G5, {}, none, none, 3, true},
      {0, "01BB4 56BB9 ABBB1", {G0.before, "", "11110", 5000}, {}, none, "00110", 3},
      {0, E, G0, {}, none, none, 3}};
  // clang-format on
  const std::vector<Spin>& rows = cheatKey == FreeGame ? plain : rich;
  return rows[std::min(size_t(run), rows.size() - 1)];
}

TSL_FeatureJPGameData pick(int32_t run) {
  constexpr int32_t kFlowers[kPickRows] = {3, 2, 1, 0, 3, 2, 0, 1, 3, 3}, kFirstWithWin = 8;
  const bool wins = run >= kFirstWithWin;
  return {run, kFlowers[run - 1], run == 1 ? std::vector<uint32_t>{3, 3, 6, 6} : std::vector<uint32_t>{},
          wins ? 3 : TSL_Protocol::COIN_NUM, wins ? 5000 : 0};
}

}  // namespace TSL::script
