/*
 * Rolls a label's number from its present value to a target in a set time. The setters call
 * prepare() to have a label and a start value, then roll() fixes start, target and speed, and
 * onUpdate moves the number until it reaches the target. The roll rests whenever current and
 * target are equal.
 */
#include "framework/game/ui/number_animation.h"

#include <cmath>

#include "engine/core/world.h"

double PX_NumberRoll::cut(double v) const { return m_bInteger ? std::trunc(v) : v; }

void PX_NumberRoll::Init() {
  if (!m_label) {
    m_label = object().get<Label>();
    if (!m_label) return;
    if (m_label->text.empty()) m_label->text = "0";
    double shown = 0;
    if (!text::parse(m_label->text, shown)) return;  // it stays as it is until the first change
    m_dCurrentNumber = m_dTargetNumber = shown;
  }
  show();
}

void PX_NumberRoll::prepare() {
  if (!m_label) Init();
}

void PX_NumberRoll::show() {
  if (m_label) m_label->text = text();
}

void PX_NumberRoll::roll(double target) {
  m_dRollingPassTime = 0;
  m_dOrgNumber = m_dCurrentNumber;
  m_dTargetNumber = target;
  // From 100 to 200 in 2 s the rate is 50 per second, so 0.5 s later the number is 125.
  m_dIncreaseRate = (target - m_dCurrentNumber) / m_dRollingTime;
}

void PX_NumberRoll::SetTargetNumber(double target) {
  prepare();
  roll(cut(target));
}
void PX_NumberRoll::AddTargetNumber(double by) {
  prepare();
  // Adds to the target and not to the number on show, so nothing of a running roll is lost: at 40
  // on the way to 100, adding 50 leads to 150.
  roll(m_dTargetNumber + cut(by));
}
void PX_NumberRoll::SetTargetNumberNow(double target) {
  prepare();
  m_dCurrentNumber = cut(target);
  roll(m_dCurrentNumber);
  show();
}
void PX_NumberRoll::AddTargetNumberNow(double by) {
  prepare();
  // Has to come before roll(), which starts from the current number. At 40 on the way to 100,
  // adding 10 shows 50 and rolls on to 110, with the full rolling time again.
  m_dCurrentNumber += cut(by);
  roll(m_dTargetNumber + cut(by));
  show();
}

void PX_NumberRoll::SetRollingTime(double secs) {
  if (secs > 0) m_dRollingTime = secs;
}
void PX_NumberRoll::SetIncreaseRate(double from, double to) {
  m_dRollingPassTime = 0;
  m_dOrgNumber = from;
  m_dIncreaseRate = (to - from) / m_dRollingTime;
}

void PX_NumberRoll::onUpdate() {
  if (!m_label || m_dCurrentNumber == m_dTargetNumber) return;
  m_dRollingPassTime += double(Clock::dt());
  // Counted from the start of the roll, as whole numbers would otherwise lose their fractions: at
  // 30 per second a frame of 0.02 s brings 0.6, cut to 0 each time, while two together bring 1.2
  // and show 1.
  m_dCurrentNumber = m_dOrgNumber + cut(m_dRollingPassTime * m_dIncreaseRate);
  const double left = m_dTargetNumber - m_dCurrentNumber;
  // The sign of the rate tells on which side the target is passed; an overshoot is set back to it
  // exactly.
  if ((m_dIncreaseRate > 0 && left <= 0) || (m_dIncreaseRate < 0 && left >= 0)) {
    m_dCurrentNumber = m_dTargetNumber;
    finishing(m_FinishRollingCB);
    if (m_FinishRollingCB) m_FinishRollingCB();  // may start the next roll
  }
  if (m_RollingCB) m_RollingCB();
  show();
}

void PX_NumberRoll::tellFinish(const Callback<void()>& cb) {
  if (cb)
    log::write(log::Debug, "NumberAnimation: m_FinishRollingCB is called, name " +
                               (cb.ownerType() ? typeName(*cb.ownerType()) : std::string("function")));
  else
    log::write(log::Debug, "NumberAnimation: FinishRollingCB is null");
}

void PX_NumberAnimation_Fix::Init() {
  if (!m_label) m_label = object().get<Label>();
}

// Reads the start value back from the label each time, so text written by other code counts. The
// earlier target is dropped with it.
void PX_NumberAnimation_Fix::prepare() {
  Init();
  if (!m_label) return;
  std::string shown = m_label->text;
  // With the prefix "x" and the postfix "%", "x25%" is read as 25. The search goes on at the same
  // place after an erase, since the rest has moved up; an empty part would match forever.
  for (const std::string& part : {m_numberStrPrefix, m_numberStrPostfix})
    for (size_t at = 0; !part.empty() && (at = shown.find(part, at)) != std::string::npos;)
      shown.erase(at, part.size());
  double value = 0;
  // An empty label counts as 0.
  if (!m_label->text.empty() && !text::parse(shown, value)) throw Error("'" + m_label->text + "' holds no number");
  m_dCurrentNumber = m_dTargetNumber = value;
}

REGISTER_COMPONENT(PX_NumberAnimation)
REGISTER_COMPONENT(PX_NumberAnimation_Fix)
REGISTER_COMPONENT(PX_UNumberAnimation)
REGISTER_COMPONENT(PX_U_TM_NumberAnimation)
