/*
 * Keeps a count of rounds per god and draws it on the balls. show has to come first, as it sets
 * all counts anew; after that a round won adds one, a round begun takes one off, and endRound
 * settles the ball's look. Gods are numbered from 1 and the counts from 0, and apart from show the
 * methods expect a god in range.
 */
#include "games/slots/veltora/god_bar.h"

#include <algorithm>

REGISTER_COMPONENT(JQ_GodBarGroupCtrl)

void JQ_GodBarGroupCtrl::appear(bool is) {
  object().setActive(is);
  for (const Ref<Object>& part : m_vecHidden) part->setActive(!is);
}

void JQ_GodBarGroupCtrl::hide() { appear(false); }

void JQ_GodBarGroupCtrl::show(const std::vector<pX05_ReelAllSameIcon>& won) {
  appear(true);
  m_times.fill(0);
  // Reels with {3} and {3, 5} give god 3 two rounds and god 5 one. Numbers outside the range are
  // passed over.
  for (const pX05_ReelAllSameIcon& reel : won)
    for (const int32_t god : reel.m_vecAllSameSymbol)
      if (god >= 1 && god <= veltora::kGods) ++m_times[size_t(god - 1)];
  for (int32_t god = 1; god <= veltora::kGods; ++god) {
    ball(god).find("Flash")->setActive(false);
    showTimes(god, m_times[size_t(god - 1)] > 0, false);
  }
}

void JQ_GodBarGroupCtrl::showTimes(int32_t god, bool isLit, bool pops) {
  constexpr Color kDark{0.3f, 0.3f, 0.4f, 1};
  constexpr float kPopTime = 0.5f;
  const int32_t times = m_times[size_t(god - 1)];
  Object& all = ball(god);
  all.find("Ball")->get<Image>()->color = isLit ? Color{} : kDark;
  all.find("Times")->get<Label>()->text = times > 0 ? "x" + text::number(times) : "";
  if (!pops) return;
  all.setScale({0.2f, 0.2f, 1});
  tween::scale(all, {1, 1, 1}, kPopTime).ease(Ease::OutBack);
}

void JQ_GodBarGroupCtrl::AddGodBarPlayTimes(int32_t god) {
  ++m_times[size_t(god - 1)];
  showTimes(god, true, true);
}

void JQ_GodBarGroupCtrl::SubGodBarPlayTimes(int32_t god) {
  int32_t& times = m_times[size_t(god - 1)];
  times = std::max(times - 1, 0);
  // Lit even at 0, because the round just taken off is now being played; endRound darkens it
  // afterwards.
  showTimes(god, true, true);
  ball(god).find("Flash")->setActive(true);
}

void JQ_GodBarGroupCtrl::endRound(int32_t god) {
  ball(god).find("Flash")->setActive(false);
  showTimes(god, m_times[size_t(god - 1)] > 0, false);
}
