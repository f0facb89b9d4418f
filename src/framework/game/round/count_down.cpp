#include "framework/game/round/count_down.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(betting::CountDown)
REGISTER_COMPONENT(betting::RingCountDown)

namespace betting {
namespace {

constexpr int64_t kTicksASecond = 10'000'000;
constexpr int32_t kWarningSeconds = 5;
constexpr float kHopTime = 0.5f;

}  // namespace

void CountDown::startCD(int32_t cdTime, Callback<void()> callback) {
  if (m_bCDing) return;
  m_iTotalCDTime = m_iReelCDTime = cdTime;
  m_callback = std::move(callback);
  m_bCDing = true;
  m_lStartTime = m_lBefTime = Clock::steadyTicks();
  if (showsAtStart) _showCD();
}

void CountDown::stopCD() {
  if (!m_bCDing || m_iReelCDTime < 1) return;
  m_iReelCDTime = 0;
  if (stopCuts) m_lStartTime = m_lBefTime - (m_iTotalCDTime - 1) * kTicksASecond;
}

void CountDown::updCDTime(double serverSeconds) {
  if (!m_bCDing || serverSeconds >= m_iReelCDTime) return;
  m_lStartTime -= int64_t(m_iTotalCDTime - elapsed() - serverSeconds) * kTicksASecond;
  m_lBefTime = Clock::steadyTicks() - kTicksASecond;
}

void CountDown::clear() {
  m_bCDing = false;
  m_iReelCDTime = -1;
  hide();
}

int32_t CountDown::elapsed() const { return int32_t((Clock::steadyTicks() - m_lStartTime) / kTicksASecond); }

void CountDown::onFixed() {
  if (!m_bCDing || Clock::steadyTicks() - m_lBefTime < kTicksASecond) return;
  if (!skipsNumbers) m_lStartTime += Clock::steadyTicks() - m_lBefTime - kTicksASecond;
  m_lBefTime = Clock::steadyTicks();
  m_iReelCDTime = m_iTotalCDTime - elapsed();
  _showCD();
}

void CountDown::_showCD() {
  if (m_iReelCDTime >= 0) {
    show();
    return shown(m_iReelCDTime);
  }
  clear();
  if (const auto callback = std::exchange(m_callback, {})) callback();
  ended();
}

void RingCountDown::rest() {
  Object& number = m_txtNum->object();
  tween::killOn(number);
  tween::killOn(m_txtNum);
  number.setPos(restAt);
  number.setScale({1, 1, 1});
}

void RingCountDown::hide() {
  rest();
  m_txtNum->color.a = m_CountDownBG->color.a = m_OuterCircle->color.a = 0;
  for (const auto& ground : grounds) ground->setActive(false);
}

void RingCountDown::show() {
  const bool isLate = remaining() <= kWarningSeconds, warns = isLate && hasCallback();
  rest();
  for (const auto& ground : grounds) ground->setActive(true);
  m_CountDownBG->color = warns ? Color{1, 0, 0, 1} : Color{0, 1, 1, 1};
  m_CountDownBG->fill = total() > 0 ? 1 - float(remaining()) / float(total()) : 1;
  m_OuterCircle->color = warns ? ringWarning : ringColor;
  m_txtNum->text = text::number(remaining());
  m_txtNum->color = isLate ? Color{1, 0.922f, 0.016f, 0} : Color{1, 1, 1, 0};
  tween::fade(m_txtNum, 1, DEF_SHOW_NUM_TIME).ease(Ease::Linear);
  if (!isLate) return;
  tween::scale(m_txtNum->object(), {1.5f, 1.5f, 1.5f}, kHopTime).ease(Ease::Linear).loops(2, true);
  tween::move(m_txtNum->object(), hopTo, kHopTime).ease(Ease::Linear).loops(2, true);
  if (m_blSound) plexaslib::SoundManager::Instance().PlaySound(remaining() > 0 ? _countDown_5s : _countDown_0s);
}

}  // namespace betting
