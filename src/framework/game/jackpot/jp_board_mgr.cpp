/*
 * Rolls four jackpot pools towards their targets and shows the share the current bet can win.
 * SetJpValues sets the targets and UpdateJpMode the percentage; neither touches the labels.
 * onUpdate brings them together each frame: it rolls, applies the share, writes labels and
 * m_shown, then starts the effect if the percentage has risen. The arrays run from Grand to Mini,
 * while the vector overload and WinType count from Mini to Grand.
 */
#include "framework/game/jackpot/jp_board_mgr.h"

#include <algorithm>

#include "app/sound/sound_manager.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "framework/game/jackpot/jp_event_msg_ctrl.h"

REGISTER_COMPONENT(pX_JpBoardMgr)

void pX_JpBoardMgr::onStart() {
  for (JpUpEffectUI& effect : m_vecJpUpEfft) {
    effect.m_psEfft->stop();
    effect.m_twScaleTitle->setEnabled(false);
  }
}

// m_shown keeps the plain value; only the label's text is converted by inCents.
void pX_JpBoardMgr::show(size_t pool, int32_t value) {
  const std::array labels{m_labGrand, m_labMajor, m_labMinor, m_labMini};
  if (labels[pool]) labels[pool]->text = text::number(inCents(value));
  m_shown[pool] = value;
}

// Targets and rolling values stay, so the next onUpdate shows the pools again.
void pX_JpBoardMgr::clear() {
  for (size_t pool = 0; pool < 4; ++pool) show(pool, 0);
}

void pX_JpBoardMgr::onUpdate() {
  const int32_t ms = int32_t(Clock::dt() * 1000);
  for (size_t pool = 0; pool < 4; ++pool) {
    m_rolling[pool] = pX_JpRollingMgr::GetRollingValue(m_rolling[pool], decimal(m_target[pool]),
                                                       pX_JpRollingMgr::ROLLING_TYPE_QMR, ms);
    int32_t value = int32_t(toDouble(m_rolling[pool]));
    // Three cases: with a percentage, its share, so 20000 at 50 shows 10000; with a bet that wins
    // nothing or lacks the money, 0; before the first bet, the whole pool. The clamp is needed
    // because INT32_MAX as a float rounds up to 2147483648, which no int32_t holds.
    if (m_iPercent != 0)
      value = int32_t(std::clamp<double>(float(m_iPercent) / 100 * float(value), INT32_MIN, INT32_MAX));
    else if (m_iTotalBetValue != 0)
      value = 0;
    show(pool, value);
  }
  // Compared here and not in UpdateJpMode, so several changes within a frame count as one. The
  // first bet that wins anything is a rise from 0.
  if (m_iPercent != m_iBefPercent) {
    const bool rises = m_iBefPercent < m_iPercent;
    m_iBefPercent = m_iPercent;
    _showJpUpEffect(rises);
  }
  m_vecCB(inCents(Grand()), inCents(Major()), inCents(Minor()), inCents(Mini()));
}

void pX_JpBoardMgr::SetJpLevel(const std::vector<pX_PJPLevel>& pjpLevel) {
  // An empty table, or one that starts with a bet of 0, leaves the former levels in force.
  if (!pjpLevel.empty() && pjpLevel[0].m_iBet != 0) m_vecPjpLevel = pjpLevel;
}

void pX_JpBoardMgr::UpdateJpMode(int32_t betVal, int32_t userMoney) {
  if (userMoney < betVal) {
    // No real bet equals -1, so the same bet is looked up afresh once the money suffices.
    m_iTotalBetValue = -1;
    m_iPercent = 0;
  } else if (betVal != m_iTotalBetValue) {
    m_iTotalBetValue = betVal;
    // Takes the first level not above the bet, which is the best one only while the levels run
    // from the highest bet down. A bet of 75 passes over 100 and takes 50.
    const auto level = std::find_if(m_vecPjpLevel.begin(), m_vecPjpLevel.end(),
                                    [betVal](const pX_PJPLevel& l) { return l.m_iBet <= betVal; });
    m_iPercent = level == m_vecPjpLevel.end() ? 0 : level->m_iPercent;
  }
}

void pX_JpBoardMgr::SetJpValues(const std::vector<int32_t>& v, bool bForceUpdate) {
  if (v.size() >= 4) SetJpValues(v[3], v[2], v[1], v[0], bForceUpdate);
}

void pX_JpBoardMgr::SetJpValues(int32_t grand, int32_t major, int32_t minor, int32_t mini, bool bForceUpdate) {
  const bool isFirst = m_target == std::array<int32_t, 4>{};  // what players can win is no news: nothing rolls
  bForceUpdate = bForceUpdate || isFirst;
  m_target = {grand, major, minor, mini};
  for (size_t pool = 0; pool < 4; ++pool) {
    const Decimal to = decimal(m_target[pool]);
    // Measured against the rolled value, not the former target. Without force only the first
    // fallen pool, from Grand on, jumps; the loop then ends and the others roll, even if they fell
    // too.
    const bool fell = m_rolling[pool] > to;  // that pool was won
    if (bForceUpdate || fell) m_rolling[pool] = to;
    if (fell && !bForceUpdate) break;
  }
}

void pX_JpBoardMgr::SetJpWinValue(int32_t WinType, int32_t win) {
  if (m_iPercent == 0) return;
  std::vector<int32_t> values(m_target.rbegin(), m_target.rend());
  // Turns the share around, as onUpdate will apply it again: a win of 5000 at 50 percent needs a
  // pool of 10000. The product is taken in 64 bits because wins above 21474836 times 100 overflow
  // 32. The return above keeps the divisor from being 0.
  values.at(size_t(WinType)) = int32_t(int64_t{win} * 100 / m_iPercent);
  SetJpValues(values, true);
}

void pX_JpBoardMgr::ShowTopBarBoard() {
  if (!m_tfCntr) return;
  m_tfCntr->alpha = 1;
  m_tfCntr->object().setActive(true);
}

void pX_JpBoardMgr::HideTopBarBoard() {
  // With pX_JpNone in charge the board stays as it is.
  if (!m_tfCntr || dynamic_cast<pX_JpNone*>(pX_JpCtrlMgr::Instance().JpCtrl().get())) return;
  m_tfCntr->alpha = 0;
  m_tfCntr->object().setActive(false);
}

void pX_JpBoardMgr::FadeInBarBoard(float fadeTime) {
  if (!m_tfCntr) return;
  // A hidden board starts from 0; one that is still fading out goes on from its present alpha.
  if (!m_tfCntr->object().active()) {
    m_tfCntr->alpha = 0;
    m_tfCntr->object().setActive(true);
  }
  tween::killOn(m_tfCntr);
  tween::fade(m_tfCntr, 1, fadeTime);
}

// The object stays active at alpha 0, unlike after HideTopBarBoard.
void pX_JpBoardMgr::FadeOutBarBoard(float fadeTime) {
  if (!m_tfCntr) return;
  tween::killOn(m_tfCntr);
  tween::fade(m_tfCntr, 0, fadeTime);
}

void pX_JpBoardMgr::setJpBoardPos(Vec3 pos) {
  if (m_tfCntr) m_tfCntr->object().setPos(pos);
}

// Despite the name, this switches the lights off.
void pX_JpBoardMgr::showEventShine() {
  pX_JpEventMsgCtrl::Instance().SetEventMsgBtnOpen(false);
  for (const Ref<Object>& light : m_vecEventLights) light->setActive(false);
}

void pX_JpBoardMgr::_showJpUpEffect(bool rises) {
  for (size_t i = 0; i < m_vecJpUpEfft.size(); ++i) {
    JpUpEffectUI& effect = m_vecJpUpEfft[i];
    effect.m_twScaleTitle->finished.clear();  // the pulse that runs is the last one
    if (!rises) continue;
    effect.m_psEfft->play();
    effect.m_iScaleCount = 0;
    pulse(i);
  }
  if (rises && !pX_cmdSender::Instance().isLocalMode())
    plexaslib::SoundManager::Instance().PlaySound(JP_PERCENT_TO_HIGH);
}

void pX_JpBoardMgr::pulse(size_t i) {
  constexpr int32_t DEF_JP_UP_SCALE_TIMES = 3;
  JpUpEffectUI& effect = m_vecJpUpEfft[i];
  effect.m_twScaleTitle->finished.clear();
  // Calls itself through finished: the calls that find 0, 1 and 2 each start a pulse, and the
  // fourth finds 3 and ends the series.
  if (effect.m_iScaleCount++ >= DEF_JP_UP_SCALE_TIMES) return;
  effect.m_twScaleTitle->reset();
  effect.m_twScaleTitle->finished.set({this, [this, i] { pulse(i); }});
  effect.m_twScaleTitle->play();
}
