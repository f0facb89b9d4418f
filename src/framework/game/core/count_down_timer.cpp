#include "framework/game/core/count_down_timer.h"

#include <algorithm>

static int64_t hundredths(int64_t ticks) { return int64_t(double(ticks) * 0.00001); }

void CountDownTimer::StartCD(int32_t cdTime, PreCB perCB, Callback<void()> endCB) {
  if (m_bCDing) {
    const Date d = Clock::local(Clock::unixMs());
    log::write(log::Failure, "[" +
                                 text::format("{0}/{1:00}/{2:00} {3:00}:{4:00}:{5:00}",
                                              {d.year, d.month, d.day, d.hour, d.minute, d.second}) +
                                 "] now is CDing, preCB = " + (perCB.ownerType() ? typeName(*perCB.ownerType()) : ""));
    return;
  }
  m_preCB = std::move(perCB);
  m_endCB = std::move(endCB);
  m_lStartTime = m_lBefTime = Clock::steadyTicks();
  m_iCDTime = cdTime * 100;
  m_bCDing = enabled = true;
}

void CountDownTimer::PauseCD() {
  if (!m_bCDing) return;
  const int64_t now = Clock::steadyTicks();
  enabled = false;
  m_lPauseTimeOffset = m_lBefTime - now + 10000;
  m_lBefTime = now;
}

void CountDownTimer::ContinueCD() {
  if (!m_bCDing) return;
  const int64_t now = Clock::steadyTicks();
  m_lStartTime += now - m_lBefTime;
  m_lBefTime = now - m_lPauseTimeOffset;
  enabled = true;
}

void CountDownTimer::clear() { m_bCDing = enabled = false; }
void CountDownTimer::StopCD() {
  clear();
  if (const auto end = m_endCB) end();  // may start it anew
}
void CountDownTimer::addCDTime(int32_t secs) {
  if (m_bCDing)
    m_iCDTime += secs * 100;
  else
    StartCD(secs, {}, m_endCB);
}

void CountDownTimer::Update() {
  if (!enabled) return;
  const int64_t now = Clock::steadyTicks();
  if (double(now - m_lBefTime) * 0.00001 < 1) return;
  m_lBefTime = now;
  const auto left = int32_t(m_iCDTime - hundredths(now - m_lStartTime));
  const Ref<CountDownTimer> self = this;
  if (left >= 0 && m_preCB) m_preCB(left / 100, left % 100);
  if (left <= 0 && self && m_bCDing) StopCD();
}

void CountDownTimer::Remove() {
  if (const auto remove = RemoveCB) remove(*this);
}
void CountDownTimer::Release() {
  m_preCB = {};
  m_endCB = {};
  RemoveCB = {};
}

Ref<CountDownTimer> pX_CountDownTimerEx::CreateCountDownTimer(bool isUpdateSelf) {
  auto* timer = new CountDownTimer(isUpdateSelf);
  timer->RemoveCB = {this, &pX_CountDownTimerEx::RemoveTimer};
  m_timers.push_back(timer);
  return timer;
}

void pX_CountDownTimerEx::RemoveTimer(CountDownTimer& timer) {
  timer.Release();
  if (std::erase(m_timers, &timer) == 0) return;
  timer.end();
  post([t = &timer] { delete t; });  // it may be the one that is calling
}

void pX_CountDownTimerEx::onFixed() {
  const auto now = m_timers;
  for (CountDownTimer* t : now)
    if (std::find(m_timers.begin(), m_timers.end(), t) != m_timers.end() && !t->bUpdateSelf)
      attempt(this, "count-down", [&] { t->Update(); });
}

void pX_CountDownTimerEx::onDestroy() {
  while (!m_timers.empty()) RemoveTimer(*m_timers.front());
  pX_SingletonMono::onDestroy();
}

void pX_CountDownTimer::init(bool isUpdateSelf) {
  m_bUpdateSelf = isUpdateSelf;
  m_timer.clear();
}
void pX_CountDownTimer::StartCD(int32_t cdTime, CountDownTimer::PreCB perCB, Callback<void()> endCB) {
  if (m_timer.isCDing()) return log::write(log::Warning, "FireCD is CDing");
  m_timer.StartCD(cdTime, std::move(perCB), std::move(endCB));
}

REGISTER_COMPONENT(pX_CountDownTimerEx)
REGISTER_COMPONENT(pX_CountDownTimer)
