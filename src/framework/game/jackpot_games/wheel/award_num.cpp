/*
 * Writes a number with one label per digit, each placed and sized from the one before it. Value()
 * adds labels when a number is longer than any so far, and recentres numbers that don't fit.
 */
#include "framework/game/jackpot_games/wheel/award_num.h"

#include <cmath>

REGISTER_COMPONENT(JP_AwardNum)

void JP_AwardNum::onCreate() {
  for (size_t digit = 1; digit < m_arrTxtNum.size(); ++digit) layOut(digit);
}

void JP_AwardNum::layOut(size_t digit) {
  const Label& before = *m_arrTxtNum[digit - 1];
  Label& own = *m_arrTxtNum[digit];
  // With the default rates, a label of size 40 is followed by one of 36, moved on by (40 + 36) / 2
  // = 38.
  own.fontSize = std::trunc(before.fontSize * m_fScaleRate);
  own.object().setPos(before.object().pos() + Vec3{m_fSpacingRate * (before.fontSize + own.fontSize) / 2});
}

void JP_AwardNum::Value(int32_t value) {
  constexpr size_t kFit = 7;  // longer numbers stick out at both ends
  m_iValue = value;
  const std::string digits = text::number(value);
  while (m_arrTxtNum.size() < digits.size()) {
    Object& last = m_arrTxtNum.back()->object();
    m_arrTxtNum.push_back(last.clone(last.parent()).get<Label>());
    layOut(m_arrTxtNum.size() - 1);
  }
  const auto x = [this](size_t digit) { return m_arrTxtNum[digit]->object().pos().x; };
  // For 9 digits this is half the distance from the 7th label to the 9th, to the left, so the
  // excess is shared between both ends.
  const float shift = digits.size() <= kFit ? 0 : -(x(digits.size() - 1) - x(kFit - 1)) / 2;
  for (size_t i = 0; i < m_arrTxtNum.size(); ++i) {
    Label& label = *m_arrTxtNum[i];
    // Takes back the previous shift before applying the new one. That suits new labels too, as
    // they were laid out from a neighbour still carrying it.
    label.object().setPos(label.object().pos() + Vec3{shift - m_fPreOffsetX});
    label.text = i < digits.size() ? digits.substr(i, 1) : "";
  }
  m_fPreOffsetX = shift;
}
