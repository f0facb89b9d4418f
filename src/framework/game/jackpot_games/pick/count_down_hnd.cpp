#include "framework/game/jackpot_games/pick/count_down_hnd.h"

#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "framework/game/jackpot_games/pick/sound_mgr.h"

REGISTER_COMPONENT(QMR_CountDownHnd)

void QMR_CountDownHnd::StartCD(int32_t secs, Callback<void()> runOut) {
  clear();
  start(count(secs, std::move(runOut)));
}

Routine QMR_CountDownHnd::count(int32_t left, Callback<void()> runOut) {
  constexpr int32_t kShownFrom = 3;
  for (;;) {
    co_await realSeconds(1);
    if (--left <= 0) break;
    if (left > kShownFrom) continue;
    m_txtNum->text = text::number(left);
    jackpot::replay(*m_twAlpha);
    jackpot::replay(*m_twScale);
    m_SndMgr->Play(m_SndMgr->JP_COUNTDOWN);
  }
  clear();
  runOut();
}

void QMR_CountDownHnd::clear() {
  stopAll();
  m_twAlpha->setEnabled(false);
  m_twScale->setEnabled(false);
  m_txtNum->color.a = 0;
}
