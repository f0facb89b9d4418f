#include "framework/game/jackpot/jp_rolling_mgr.h"

#include <algorithm>

static constexpr int64_t kCredit = 10'000;  // in a Decimal's units
static constexpr pX_JpRollingMgr::Row kQmr[] = {
    {{2 * kCredit}, 750},     {{5 * kCredit}, 1500},    {{10 * kCredit}, 2500}, {{20 * kCredit}, 3250},
    {{30 * kCredit}, 4000},   {{40 * kCredit}, 5000},   {{50 * kCredit}, 5575}, {{150 * kCredit}, 12500},
    {{250 * kCredit}, 30000}, {{999 * kCredit}, 120000}};

const pX_JpRollingMgr::Rule pX_JpRollingMgr::ROLLING_TYPE_QMR = kQmr;

Decimal pX_JpRollingMgr::GetRollingValue(Decimal from, Decimal to, Rule rule, int32_t passTime) {
  const int64_t way = to.units - from.units, distance = std::abs(way);
  const auto row = std::find_if(rule.begin(), rule.end(), [=](const Row& r) { return r.bound.units >= distance; });
  if (row == rule.end()) return to;
  // step * passTime * 0.025, to ten-thousandths: halves go to the even one
  const int64_t product = int64_t{row->step} * passTime * 25;
  int64_t move = product / kCredit;
  const int64_t rest = product % kCredit * 2;
  if (rest > kCredit || (rest == kCredit && move % 2)) ++move;
  return {way > 0 ? std::min(from.units + move, to.units) : std::max(from.units - move, to.units)};
}
