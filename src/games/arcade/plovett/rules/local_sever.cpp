/*
 * Plays the server's part in a local game. A cheat message leaves a code behind, and the next
 * draw() uses it up to pick a fixed prize from the table; otherwise an ordinary lamp is drawn at
 * random.
 */
#include "games/arcade/plovett/rules/local_sever.h"

#include "engine/core/number.h"
#include "games/arcade/plovett/rules/traits.h"

namespace {

using namespace lamp_ring;

struct Forced {
  int8_t kind, baccarat;
  std::vector<int> lamps, cheaper{};
};

// Rows are picked by code, not by kind: codes 3, 4 and 5 all give kind 5, with two, three and four
// lamps.
const Forced kForced[MAIN_PRIZE_BONUS] = {
    {1, 1, {5, 19}},
    {2, 1, {6, 19}},
    {5, 0, {6, 5}},
    {5, 0, {7, 6, 5}},
    {5, 0, {8, 7, 6, 5}, {8}},
    {6, 1, {14, 9}},
    {7, 1, {3, 7, 14, 21}, {3}},
    {8, 0, {8, 12, 15, 18, 21}, {8}},
    {9, 1, {0, 23, 22, 21, 11, 10, 9}},
    {10, 1, {8, 7, 6, 20, 19, 18}, {8, 20}},
    {11, 1, {5, 4, 3, 17, 16, 15}, {4, 16}},
    {12, 1, {2, 1, 0, 14, 13, 12}, {0, 12}},
    {13, 1, {6, 3, 0, 21, 18, 15, 12, 9}, {0, 12}},
    {14, 1, {7, 4, 1, 22, 19, 16, 13, 10}, {1, 13}},
    {15, 1, {8, 5, 2, 23, 20, 17, 14, 11}, {2, 14}},
    {16,
     0,
     {8, 7, 6, 5, 4, 3, 2, 1, 0, 23, 22, 21, 20, 19, 18, 17, 16, 15, 14, 13, 12, 11, 10, 9},
     {0, 4, 8, 12, 16, 20}},
    {17, 0, {9}}};

}  // namespace

Plovett_LocalSever::Plovett_LocalSever() : LocalSever(plovett::kTraits, {.bettingTime = 10, .stop = 11, .draw = 13}) {
  m_iLocalMoney = 231547;
  on<int8_t>(U2G_CHEAT_REQ, {this, [this](int8_t key) { m_cheatCode = key; }});
}

PrizeInfo Plovett_LocalSever::draw() {
  constexpr int32_t kOdds = 10, kCheaperOdds = 8;
  PrizeInfo prize = normalPrize(eng::Random::global().range(0, kLamps - 1));
  // Taking the code also clears it, so it serves one draw. With no code, 0 - 1 becomes a huge
  // index and the check below returns the ordinary prize.
  const auto code = size_t(std::exchange(m_cheatCode, 0) - 1);
  if (code >= std::size(kForced)) return prize;
  const Forced& forced = kForced[code];
  prize.m_cPrizeType = forced.kind;
  prize.m_cBaccaratPrize = forced.baccarat;
  prize.m_vecPrizeItemList.clear();
  // Lamps also listed as cheaper pay 8 instead of 10: code 5 gives lamp 8 odds of 8, and 7, 6 and
  // 5 odds of 10.
  for (const int lamp : forced.lamps)
    prize.m_vecPrizeItemList.push_back(
        PrizeItem::at(lamp, std::ranges::count(forced.cheaper, lamp) ? kCheaperOdds : kOdds));
  return prize;
}
