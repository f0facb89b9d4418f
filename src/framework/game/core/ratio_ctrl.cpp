/*
 * Converts between cents and credits in two ways. The class works in float, with the ratio passed
 * in or the stored one; inCents and inCredits work in 64-bit integers with the stored one.
 */
#include "framework/game/core/ratio_ctrl.h"

#include <algorithm>

static int32_t truncated(float v) {  // what no int32_t can hold becomes the nearest that one can
  // A double holds both bounds exactly. As a float, INT32_MAX would round up to 2147483648, which
  // the cast can't take.
  return int32_t(std::clamp(double(v), double(INT32_MIN), double(INT32_MAX)));
}

pX_RatioCtrl& pX_RatioCtrl::Instance() {
  static pX_RatioCtrl instance;
  return instance;
}

int32_t pX_RatioCtrl::ratioFor(int32_t given) const {
  if (given != -1) return given;
  if (m_iRatio == -1) log::write(log::Failure, "請先設定幣值比");
  return m_iRatio;
}

int32_t pX_RatioCtrl::CreditToCent(float credit, int32_t ratio) const {
  return credit == 0 ? 0 : creditToCent(credit, ratioFor(ratio));
}
int32_t pX_RatioCtrl::CentToCredit(float cent, int32_t ratio) const {
  return cent == 0 ? 0 : centToCredit(cent, ratioFor(ratio));
}

static int32_t centsInCredit() { return std::max(pX_RatioCtrl::Instance().Ratio(), 1); }
static int32_t bounded(int64_t v) { return int32_t(std::clamp<int64_t>(v, INT32_MIN, INT32_MAX)); }

int32_t inCents(int64_t credits) { return bounded(credits * centsInCredit()); }
// The remainder is dropped: at a ratio of 100, 250 cents are 2 credits.
int32_t inCredits(int64_t cents) { return bounded(cents / centsInCredit()); }

int32_t pX_RatioCtrl::creditToCent(float credit, int32_t ratio) { return truncated(float(ratio) * credit); }
int32_t pX_RatioCtrl::centToCredit(float cent, int32_t ratio) {
  return ratio == 0 ? 0 : truncated(cent / float(ratio));
}
