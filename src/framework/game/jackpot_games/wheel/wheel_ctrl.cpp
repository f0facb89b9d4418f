#include "framework/game/jackpot_games/wheel/wheel_ctrl.h"

#include <algorithm>
#include <cmath>

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "framework/game/jackpot_games/wheel/award_num.h"
#include "framework/game/jackpot_games/wheel/collider_hnd.h"
#include "framework/game/jackpot_games/wheel/sound_mgr.h"
#include "framework/game/ui/sprite_animation.h"

REGISTER_COMPONENT(JP_WheelCtrl)

namespace {

constexpr std::string_view DEF_RESULT_START_PREFIX = "JP_Win_Start_", DEF_RESULT_LOOP_PREFIX = "JP_Win_Loop_";

// Of each sector's 30 degrees the pointer hangs free in 16; in the others it touches a pin.
constexpr float kSector = 30, kFree = 16;
float maxAngle(int32_t sector) { return 4 - kSector * float(sector); }
float minAngle(int32_t sector) { return maxAngle(sector) - kFree; }

float halfCircleAngle(float degrees) { return std::remainder(degrees, 360.f); }
float wrapped(float value, float period) { return value - period * std::floor(value / period); }

size_t drawn(size_t from, size_t end) { return size_t(Random::global().range(int32_t(from), int32_t(end))); }

int32_t takeOut(std::vector<int32_t>& list, size_t index) {
  const int32_t value = list.at(index);
  list.erase(list.begin() + long(index));
  return value;
}

}  // namespace

void JP_WheelCtrl::onCreate() {
  int32_t index = -1;
  std::erase_if(m_arrStopRotInfo, [&](const WheelRotInfo& stop) {
    ++index;
    const float room = kFree * std::min(m_fReturnSitRate, 1 - m_fReturnSitRate) / float(stop.AngleRate);
    const int32_t end = int32_t(std::abs(stop.Curve.at(1) * 1000)),
                  limit = stop.type == Return ? int32_t(room * 1000) : 2;
    if (end >= limit)
      log::write(log::Failure, text::format("index = {0}, curve end is not 0, is {1} !!! ({2})({3})",
                                            {index, stop.Curve.at(1), end, limit}));
    return end >= limit;
  });
  m_PointColliderHnd->released.set({this, &JP_WheelCtrl::_PlayPointSE});
  Clear();
}

void JP_WheelCtrl::SetWheelContent(int32_t winType, std::vector<int32_t> list) {
  constexpr size_t kFirstScore = jackpot::kPools;
  const bool winsScore = winType >= jackpot::kPools;
  std::vector<int32_t> scores;  // the prize if it is one, the largest of the others, the rest by chance
  if (winsScore) scores.push_back(takeOut(list, size_t(winType)));
  list.erase(list.begin(), list.begin() + long(std::min(kFirstScore, list.size())));
  const int32_t largest = list.empty() ? 0 : std::ranges::max(list);
  while (scores.size() < m_arrAwardNum.size()) {
    if (scores.size() == 1 && largest > 0) {
      scores.push_back(largest);
      if (const auto at = std::ranges::find(list, largest); at != list.end()) list.erase(at);
    } else if (!list.empty()) {
      scores.push_back(takeOut(list, drawn(0, list.size())));
    } else {  // a short list: some show twice
      scores.push_back(scores.empty() ? 0 : scores[drawn(0, scores.size())]);
    }
  }

  std::vector<int32_t> free{1, 3, 5, 7, 9, 11};
  for (size_t i = 0; i < scores.size(); ++i) {
    const int32_t sector = takeOut(free, drawn(0, free.size()));
    m_arrAwardNum.at(size_t(sector / 2))->Value(inCents(scores[i]));
    if (i == 0) m_iStopIndex = sector;
  }
  if (winsScore) return;
  const std::vector<int32_t>& sectors = m_vecJpIndexInfo.at(size_t(winType)).WheelIndex;
  m_iStopIndex = sectors.at(drawn(0, sectors.size()));
}

void JP_WheelCtrl::StartSpin() {
  const float from = m_fAngle;
  Clear();
  turnTo(from);
  start(spin());
}

void JP_WheelCtrl::Stop() {
  const auto type = CureType(drawn(Normal, SlowNext + 1));
  std::vector<size_t> profiles;
  for (size_t i = 0; i < m_arrStopRotInfo.size(); ++i)
    if (m_arrStopRotInfo[i].type == type) profiles.push_back(i);
  Stop(profiles.at(drawn(0, profiles.size())));
}

void JP_WheelCtrl::Stop(size_t profile) {
  m_StopInfo = m_arrStopRotInfo.at(profile);
  const float max = maxAngle(m_iStopIndex), min = minAngle(m_iStopIndex);
  if (m_StopInfo.type == SlowNext)
    m_fStopAngle = max - kFree * 0.1f;
  else if (m_StopInfo.type == Return)
    m_fStopAngle = min + kFree * m_fReturnSitRate + m_StopInfo.Curve.at(1) * float(m_StopInfo.AngleRate);
  else
    m_fStopAngle = Random::global().range(min, max);
  m_bChkToStop = true;
  log::write(log::Debug, text::format("The wheel stops by profile {0} at {1}", {profile, m_fStopAngle}));
}

Routine JP_WheelCtrl::spin() {
  m_State = START;
  m_fLoop = 0;
  co_await follow(m_StartRotInfo, m_fAngle);

  m_State = LOOP;
  while (!m_bChkToStop) {
    co_await fixedStep();
    turnTo(m_fAngle - m_fLoop);
  }
  const float way = (m_StopInfo.Curve.at(1) - m_StopInfo.Curve.at(0)) * float(m_StopInfo.AngleRate);
  const float stopStartAngle = m_fStopAngle - way;
  for (int32_t steps = int32_t(wrapped(m_fAngle - stopStartAngle, 360) / m_fLoop); steps > 0; --steps) {
    co_await fixedStep();
    turnTo(m_fAngle - m_fLoop);
  }

  m_State = STOPPING;
  co_await follow(m_StopInfo, stopStartAngle);
  m_State = RESULT;
  co_await tween::value(this, m_fAngle, m_fAngle + halfCircleAngle(m_fStopAngle - m_fAngle), 0.5f,
                        {this, &JP_WheelCtrl::turnTo});
  m_State = WIN_EFFECT;
  co_await showWin();
  m_State = NONE;
}

Routine JP_WheelCtrl::follow(WheelRotInfo profile, float fromAngle) {
  constexpr float kFastAbove = 2.2f, kSlowBelow = 1.5f;  // degrees a step
  const float rate = float(profile.AngleRate), offset = rate * profile.Curve.at(0) - fromAngle;
  for (float t = 0, share = 0; share < 1; t += Clock::fixedDt) {
    co_await fixedStep();
    share = std::min(t / profile.DuringTime, 1.f);
    const float angle = rate * profile.Curve.at(share) - offset;
    m_fSpeed = halfCircleAngle(m_fAngle - angle);
    if (m_State == START) {
      m_fLoop = std::max(m_fLoop, m_fSpeed);
      m_PointColliderHnd->isTrigger = m_fLoop > kFastAbove;
    } else if (t > 0 && m_fSpeed <= kSlowBelow) {
      m_PointColliderHnd->isTrigger = false;
    }
    turnTo(angle);
  }
}

Routine JP_WheelCtrl::showWin() {
  SndMgr->Play(SndMgr->SE_WHEEL_WIN);
  pX_UISpriteAnimation& light = *m_aniWinEfft;
  light.object().setAngles({0, 0, kFree / 2 - maxAngle(m_iStopIndex)});
  light.object().setActive(true);
  for (const bool loops : {false, true}) {
    light.namePrefix(loops ? DEF_RESULT_LOOP_PREFIX : DEF_RESULT_START_PREFIX);
    light.ResetToBeginning();
    light.setEnabled(true);
    light.Play(loops);
    if (!loops) co_await until([&light] { return !light.isPlaying() || light.frames() < 2; });
  }
}

void JP_WheelCtrl::turnTo(float angle) {
  m_fAngle = halfCircleAngle(angle);
  m_tfWheel->setAngles({0, 0, m_fAngle});
  const float past = wrapped(minAngle(0) - m_fAngle, kSector) / (kSector - kFree);
  m_PointColliderHnd->follow(past > 0 && past < 1 ? past : -1);
}

void JP_WheelCtrl::_PlayPointSE() {
  if (std::abs(halfCircleAngle(m_fAngle - m_fBefSeAngle)) <= kSector / 2) return;
  const std::vector<Ref<Sound>>& clicks = SndMgr->SE_POINT_SE;
  m_iPointCount = m_State == STOPPING && m_fSpeed <= 2 ? m_iPointCount % (clicks.size() - 1) + 1 : 0;
  SndMgr->Play(clicks.at(m_iPointCount));
  m_fBefSeAngle = m_fAngle;
}

void JP_WheelCtrl::Clear() {
  stopAll();
  tween::killOn(this);
  m_State = NONE;
  m_bChkToStop = false;
  m_PointColliderHnd->Clear();
  turnTo(0);
  m_aniWinEfft->object().setActive(false);
}
