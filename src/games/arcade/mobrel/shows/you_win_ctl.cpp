#include "games/arcade/mobrel/shows/you_win_ctl.h"

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::YouWinCtl)

namespace mobrel {

void YouWinCtl::Hide() {
  stopAll();
  m_show->object().setActive(false);
}

Routine YouWinCtl::Play(WinLevel level, int32_t money) {
  if (level < WinLevel::YouWin) co_return;
  for (size_t logo = 0; logo < m_logos.size(); ++logo)
    m_logos[logo]->setActive(logo == size_t(level) - size_t(WinLevel::YouWin));
  m_countDownWinNum = 0;
  m_num->text = "0";
  m_show->object().setActive(true);
  m_show->play("come");
  co_await seconds(m_show->state("come").length + youWinDelayStartCountDown);
  co_await tween::value(this, 0, 1, youWinCountDownDuration, {this, [this, money](float share) {
    setWinNum(int32_t(double(money) * share));
  }}).ease(Ease::Linear);
  counted(money);
  co_await seconds(YouWinDelayHideTime);
  m_show->play("go");
  co_await seconds(m_show->state("go").length);
  m_show->object().setActive(false);
}

void YouWinCtl::setWinNum(int32_t money) {
  m_num->text = text::number(money);
  if (std::exchange(m_countDownWinNum, money) != money) sounds::playUnlessHeard("SD_001");
}

}  // namespace mobrel
