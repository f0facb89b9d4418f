/*
 * Shows two short messages over the table: the graded win, and the call to bet. The win stays up
 * until HideShowWin is called, while the call to bet hides itself when its tween is done.
 */
#include "games/arcade/common/climb/table/banners.h"

#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(climb::ShowWin)
REGISTER_COMPONENT(climb::PressBetHint)

namespace climb {

std::optional<ShowWin::Grade> ShowWin::gradeOf(int64_t win, int64_t bet) {
  // Without the first test, a win of 0 on a bet of 0 would pass as a MegaWin. For a bet of 100 the
  // grades start at 500, 1000 and 2000.
  if (win < 1 || win < 5 * bet) return {};
  return win >= 20 * bet ? MegaWin : win >= 10 * bet ? BigWin : YouWin;
}

void ShowWin::show(Grade grade, int32_t winNum) {
  m_goShowWinPanel->setActive(true);
  for (size_t i = 0; i < m_vecTitle.size(); ++i) m_vecTitle[i]->object().setActive(i == grade);
  m_vecTitle[grade]->reset();
  m_vecTitle[grade]->play();
  m_Number->SetNumDisplayType("");
  m_Number->SetRollingTime(1.5);
  // Sets the number back to zero at once, so that the roll does not start from the last win.
  m_Number->SetTargetNumberNow(0);
  m_Number->SetTargetNumber(winNum);
}

void PressBetHint::StartPressBet() {
  // An earlier run that is still going would otherwise hide the new hint when it ends. Scale and
  // alpha are restored because a finished run leaves them at 1.5 and 0.
  m_show.kill();
  Object& hint = m_goPressBet->object();
  hint.setScale({1, 1, 1});
  hint.setActive(true);
  m_goPressBet->alpha = 1;
  m_show = Sequence()
               .wait(1)
               .then(tween::scale(hint, {1.5f, 1.5f, 1}, 1))
               .with(tween::fade(m_goPressBet, 0, 1))
               .onDone({this, &PressBetHint::ClosePressBet});
}

void PressBetHint::ClosePressBet() { m_goPressBet->object().setActive(false); }

}  // namespace climb
