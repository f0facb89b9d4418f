#include "lobby/bars/rolling_num.h"

#include <algorithm>

namespace {

int64_t power(size_t place) {
  int64_t p = 1;
  while (place-- > 0) p *= 10;
  return p;
}
int32_t digitOf(double value, size_t place) { return int32_t(int64_t(value) / power(place) % 10); }
size_t digitsOf(double value) { return std::to_string(int64_t(value)).size(); }

}  // namespace

float RollingNum::NumberWidth() const { return m_RollLabelAry.at(0)->object().size().x; }

void RollingNum::StartRoll(float speed) {
  m_fRollSpeed = speed;
  m_bCanRoll = true;
}

void RollingNum::SetCurNumber(int32_t digit) {
  m_iCurNumber = digit;
  UpdateLabel();
}

void RollingNum::Init() {
  m_iTargetAmt = m_iTargetNumber = 0;
  m_bIsReverse = m_bCanRoll = m_bForceToTarget = m_bEnable = false;
  m_bCanCarry = true;
  SetCurNumber(0);
}

void RollingNum::UpdateLabel() {
  if (std::exchange(m_bForceToTarget, false)) {
    m_bCanRoll = false;
    m_iCurNumber = m_iTargetNumber;
  }
  for (int32_t i = 0; i < 3; ++i) m_RollLabelAry.at(size_t(i))->text = std::to_string((m_iCurNumber + 9 + i) % 10);
}

void RollingNum::ForceToTarget() {
  m_bForceToTarget = true;
  if (m_lower && m_lower->IsMaxSpeed()) m_lower->ForceToTarget();
}

void RollingNum::onUpdate() {
  if (!m_bCanRoll) return;
  const float way = m_fRollPower * m_fRollSpeed * Clock::dt();
  m_bIsReverse ? rollDown(way) : rollUp(way);
}

void RollingNum::endStep() {
  m_ReelObj->setPos({});
  UpdateLabel();
}

void RollingNum::rollDown(float way) {
  m_ReelObj->setPos({0, m_ReelObj->pos().y + way, 0});
  if (m_ReelObj->pos().y < m_fRollPower) return;
  --m_iTargetAmt;
  m_iCurNumber = (m_iCurNumber + 9) % 10;
  endStep();
}

void RollingNum::rollUp(float way) {
  m_ReelObj->setPos({0, m_ReelObj->pos().y - way, 0});
  if (m_ReelObj->pos().y <= -m_fRollPower) {
    --m_iTargetAmt;
    m_iCurNumber = (m_iCurNumber + 1) % 10;
    if (!IsMaxSpeed()) {
      if (m_iCurNumber == 0) m_bCanCarry = true;
      if (m_iTargetAmt <= 9 && m_iCurNumber == m_iTargetNumber) {
        m_bCanRoll = false;
        if (m_lower && m_lower->IsMaxSpeed()) m_lower->ForceToTarget();
      }
    }
    endStep();
  }
  const bool carries = m_iCurNumber == 9 && m_ReelObj->pos().y <= -m_fRollPower / 2;
  if (!carries || IsMaxSpeed() || !m_bCanCarry || !m_higher) return;
  m_bCanCarry = false;
  m_higher->OnNeedCarry();
}

void RollingNum::OnNeedCarry() {
  if (!m_bEnable) {
    m_bEnable = true;
    s_CarryAndAddNumber();
  }
  m_iTargetAmt = 1;
  m_iTargetNumber = (m_iCurNumber + 1) % 10;
  StartRoll(m_lower->m_fRollSpeed);
}

// --- the row

void RollingNumCtrl::SetRollingTime(float upwards, float downwards) {
  m_fRollingTime = upwards;
  m_fReverseRollingTime = downwards;
}

void RollingNumCtrl::SetCurrentNum(double value) {
  cancelInvokes();
  m_dCurrentNum = value;
  for (const Ref<RollingNum>& reel : m_NumberLabelList) reel->object().destroyNow();
  m_NumberLabelList.clear();
  const float step = m_BaseRollNum->NumberWidth() + m_fNumberGap;
  for (size_t i = 0; i < size_t(m_iMaxNumberAmt); ++i) {
    Object& o = m_BaseRollNum->object().clone(m_root->object());
    o.setPos({-step * float(i), 0, 0});
    const Ref<RollingNum> reel = o.get<RollingNum>();
    reel->Init();
    reel->SetCurNumber(digitOf(value, i));
    reel->m_bEnable = i < digitsOf(value);
    reel->s_CarryAndAddNumber = {this, &RollingNumCtrl::NumberReposition};
    if (i > 0) {
      reel->m_lower = m_NumberLabelList.back();
      reel->m_lower->m_higher = reel;
    }
    m_NumberLabelList.push_back(reel);
  }
  NumberReposition();
}

// Shows the digits that count, and centres them.
void RollingNumCtrl::NumberReposition() {
  for (const Ref<RollingNum>& reel : m_NumberLabelList) reel->object().setActive(reel->m_bEnable);
  const float shown = float(std::ranges::count_if(m_NumberLabelList, [](const auto& r) { return r->m_bEnable; }));
  const float width = m_BaseRollNum->NumberWidth(), side = (shown - 1) * (width + m_fNumberGap) / 2;
  m_root->object().setPos({side, 0, 0});
  m_root->object().setSize({shown * width + (shown - 1) * m_fNumberGap, m_BaseRollNum->m_fRollPower});
  m_root->clipOffset.x = -side;
}

void RollingNumCtrl::Play() {
  if (m_dTargetNum == m_dCurrentNum) return;
  cancelInvokes();
  for (size_t i = 0; i < m_NumberLabelList.size(); ++i) {
    RollingNum& reel = *m_NumberLabelList[i];
    if (!reel.m_bIsReverse) continue;
    reel.Init();
    reel.SetCurNumber(digitOf(m_dCurrentNum, i));
    reel.m_bEnable = i < digitsOf(m_dCurrentNum);
  }
  m_dTargetNum < m_dCurrentNum ? playDown() : playUp();
  NumberReposition();
}

void RollingNumCtrl::playDown() {
  for (size_t i = 0; i < m_NumberLabelList.size(); ++i) {
    RollingNum& reel = *m_NumberLabelList[i];
    reel.m_bIsReverse = true;
    reel.m_bEnable = i < digitsOf(m_dTargetNum);
    reel.m_iTargetNumber = digitOf(m_dTargetNum, i);
    reel.SetCurNumber(int32_t(i) % 10);
    reel.StartRoll(reel.m_fRollMaxSpeed);
  }
  invoke({this, &RollingNumCtrl::ReverseForceStop}, m_fReverseRollingTime);
}

void RollingNumCtrl::ReverseForceStop() {
  for (const Ref<RollingNum>& reel : m_NumberLabelList) reel->ForceToTarget();
}

// The lowest digit that the eye can follow leads: those below it are a blur until it stands, those above it wait for
// its carries.
void RollingNumCtrl::playUp() {
  const double perSecond = (m_dTargetNum - m_dCurrentNum) / double(m_fRollingTime);
  bool hasLeader = false;
  for (size_t i = 0; i < m_NumberLabelList.size(); ++i) {
    RollingNum& reel = *m_NumberLabelList[i];
    if (hasLeader) {
      reel.SetCurNumber(digitOf(m_dCurrentNum, i));
      reel.m_bEnable = i < digitsOf(m_dCurrentNum);
      continue;
    }
    const auto stepsOf = [this](size_t place) {
      return int64_t(m_dTargetNum) / power(place) - int64_t(m_dCurrentNum) / power(place);
    };
    const double speed = perSecond / double(power(i));
    reel.m_bEnable = true;
    reel.m_iTargetNumber = digitOf(m_dTargetNum, i);
    reel.m_iTargetAmt = int32_t(std::min<int64_t>(stepsOf(i), INT32_MAX));
    hasLeader = speed <= double(reel.m_fRollMaxSpeed) || stepsOf(i + 1) == 0;
    if (!hasLeader) reel.SetCurNumber(int32_t(i) % 10);
    reel.StartRoll(hasLeader ? std::min(float(speed), reel.m_fRollMaxSpeed * 0.99f) : reel.m_fRollMaxSpeed);
  }
}

void RollingNumCtrl::onUpdate() {
  double sum = 0;
  for (size_t i = 0; i < m_NumberLabelList.size(); ++i) {
    const RollingNum& reel = *m_NumberLabelList[i];
    if (!reel.m_bEnable) continue;
    if (reel.m_bIsReverse) {
      m_dCurrentNum = m_dTargetNum;
      return;
    }
    sum += double(reel.m_iCurNumber) * double(power(i));
  }
  if (sum > m_dCurrentNum && sum <= m_dTargetNum) m_dCurrentNum = sum;
}

REGISTER_COMPONENT(RollingNum)
REGISTER_COMPONENT(RollingNumCtrl)
