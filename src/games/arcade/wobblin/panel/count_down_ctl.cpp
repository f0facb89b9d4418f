/*
 * Turns a stored end time into whole seconds on each update, writes them to the label and plays a
 * sound when the number changes.
 */
#include "games/arcade/wobblin/panel/count_down_ctl.h"

REGISTER_COMPONENT(wobblin::CountDownCtl)

namespace wobblin {

void CountDownCtl::onUpdate() {
  constexpr int kHurry = 10;
  const int left = int(std::max(0.0, m_endTime - Clock::now()));
  // Stored even while the label is hidden, so showing it later does not sound for a change that is
  // already past.
  const int before = std::exchange(m_preTime, left);
  if (!m_countDownObj->activeSelf()) return;
  m_coutDownNum->text = text::number(left);
  m_coutDownNum->color = left < kHurry ? Color{1, 0.25f, 0.15f} : Color{};
  if (left == before) return;
  if (left >= 1 && left <= 3) audio->Play("e02");
  if (left == 0) audio->Play("e01");
}

}  // namespace wobblin
