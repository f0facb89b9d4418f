/*
 * Plays a win's show: it clears whatever was running, sets up the pieces for the tier, springs
 * them up, rolls the amount from zero and hides it all after showTime.
 */
#include "games/table/common/panels/win_display.h"

#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(table::WinDisplay)

namespace table {

void WinDisplay::ShowMoneyRoll(size_t tier, int64_t Score, Extras extras, Callback<void()> FinishCB) {
  // Hiding first cancels the pending end of an earlier show, which would otherwise cut this one
  // short; that show's FinishCB is then not called.
  hide();
  m_Root->setActive(true);
  m_WinCoin->setActive(extras.coins);
  m_PaperFlowerGobj->setActive(extras.flowers);
  m_WinFG->picture = words.at(tier);
  m_WinFG->nativeSize();

  // Each part takes half a second: 0.3 to grow to its peak, 0.2 to settle.
  const auto springUp = [](Sequence& all, Ref<Object> part, float over, float to) {
    tween::killOn(part);
    part->setScale({0, 0, 1});
    all.then(tween::scale(part, {over, over, 1}, 0.3f).ease(Ease::Linear));
    all.then(tween::scale(part, {to, to, 1}, 0.2f).ease(Ease::Linear));
  };
  Sequence parts, amount;
  for (const Ref<Object>& part : {Ref<Object>(m_WinFG->object()), m_WinBG, m_Effect}) springUp(parts, part, 1.2f, 1);
  // Three parts take 1.5 seconds and the turn 3.5, which together fill the default showTime of 5.
  parts.then(tween::turn(m_Effect, {0, 0, -360}, 3.5f).relative().ease(Ease::Linear)).ease(Ease::Linear);
  springUp(amount, m_WinScore->object(), 1, 0.8f);
  amount.ease(Ease::Linear);

  m_WinScore->SetTargetNumberNow(0);
  m_WinScore->SetRollingTime(rollTime);
  m_WinScore->SetTargetNumber(double(Score));
  invoke({this,
          [this, FinishCB] {
    // Hidden before the callback runs, so a callback may start the next show without losing it.
    hide();
    if (FinishCB) FinishCB();
  }},
         showTime);
}

void WinDisplay::hide() {
  cancelInvokes();
  for (const Ref<Object>& shown : {m_Root, m_WinCoin, m_PaperFlowerGobj}) shown->setActive(false);
}

}  // namespace table
