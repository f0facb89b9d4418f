#include "games/arcade/drizzet/bet_count_down.h"

#include <cmath>

#include "games/arcade/common/climb/board/audio_manager.h"

REGISTER_COMPONENT(Drizzet_BetCountDown)

void Drizzet_BetCountDown::CountDownStart(float secs) {
  stopAll();
  m_fNowCountTime = secs;
  m_bIsTimeOut = false;
  m_goCountDownRoot->setActive(true);
  start(CountDownChk());
}

Routine Drizzet_BetCountDown::CountDownChk() {
  constexpr int kRedFrom = 10, kAlarmFrom = 3;
  for (Run alarm;; m_fNowCountTime -= Clock::dt()) {
    const int left = std::max(0, int(std::ceil(m_fNowCountTime)));
    const bool isRed = left <= kRedFrom;
    m_lCountDownNum->text = text::number(left);
    m_lCountDownNum->color = isRed ? m_uifCountDown_R : m_uifCountDown_Y;
    m_uisCountBG->picture = isRed ? m_sConutDownBG_R : m_sConutDownBG_G;
    m_tsCountNum->setEnabled(isRed);
    if (left == 0) break;
    if (left == kAlarmFrom && !alarm.running()) alarm = start(CountDownAlarm());
    co_await frame();
  }
  co_await seconds(0.3);
  m_tsCountNum->setEnabled(false);
  m_tsCountNum->object().setScale({1, 1, 1});
  m_bIsTimeOut = true;
}

Routine Drizzet_BetCountDown::CountDownAlarm() {
  constexpr float kSofter = -0.3f;
  for (int tick = 0; tick < 3; ++tick) {
    m_AudioManager->playSoundLocal(climb::AudioManager::kEvents, "CountDownAlarm1", kSofter);
    co_await seconds(1);
  }
  m_AudioManager->playSoundLocal(climb::AudioManager::kEvents, "CountDownAlarm2", kSofter);
}
