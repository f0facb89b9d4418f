#include "games/table/baccarat/count_down_clock.h"

#include <cmath>

REGISTER_COMPONENT(Baccarat_CountDownClock)

void Baccarat_CountDownClock::ShowAndStartCountDown(Callback<void()> CloseBet) {
  m_run.stop();
  m_rtBetCountDown->setActive(true);
  m_run = start(count(std::move(CloseBet)));
}

void Baccarat_CountDownClock::HideCountDown() {
  m_run.stop();
  m_rtBetCountDown->setActive(false);
}

Routine Baccarat_CountDownClock::count(Callback<void()> CloseBet) {
  constexpr int kLongest = 20, kClosingCount = 2;
  const bool isLocal = join->link->isLocal();
  baccarat::CountDownBeeps beeps;
  for (float left = isLocal ? m_fWaitBetTime : kLongest;; left -= Clock::dt()) {
    const int32_t servers = join->round.m_iBettingTime, serversSeconds = servers / 1000;
    if (!isLocal && left * 1000 - float(servers) >= 1000) left = float(serversSeconds);
    const int m_iNowCount = std::max(int(std::ceil(left)), 0);
    beeps.hear(m_iNowCount, *audio);
    if (m_iNowCount <= kClosingCount && CloseBet) std::exchange(CloseBet, {})();
    m_txtCountDonw->text = text::number(m_iNowCount);
    m_txtCountDonw->color = float(m_iNowCount) <= m_fChangeColorTime ? Color{1, 0.2f, 0.15f, 1} : Color{};
    if (left < 0) co_return;
    co_await frame();
  }
}
