/*
 * Shows the three jackpots, whose numbers roll towards the values the server sends. Settings have
 * to come first, since they hold the value by which each jackpot is hit and the thresholds
 * measured against it. As a number rolls, its share of that value picks the fire effect; when it
 * stops, the share picks how long the next roll takes.
 */
#include "games/fish/brindor4/events/jackpot_board.h"

#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(Brindor4::JPEvent::SingleJPCtrl)
REGISTER_COMPONENT(Brindor4::JPEvent::JPBoardCtrl)

namespace Brindor4::JPEvent {

// --- one jackpot

void SingleJPCtrl::onStart() {
  m_textJPValue->SetRollingCB({this, &SingleJPCtrl::CheckFireLevel});
  m_textJPValue->SetFinishRollingCB({this, &SingleJPCtrl::CheckUpdateLevel});
}

void SingleJPCtrl::setJPSetting(const MustHitByJPSetting& setting) {
  m_JPSetting = setting;
  m_textJPMustValue->text = std::to_string(setting.m_iJPMustValue);
}

void SingleJPCtrl::SetJPInitValue() { m_textJPValue->SetTargetNumberNow(m_JPSetting.m_iJPBabyfound); }

void SingleJPCtrl::UpdateJPValue(int32_t value, float secs) {
  m_textJPValue->SetRollingTime(secs);
  m_textJPValue->SetTargetNumber(value);
}

// Works in ten-thousandths: 7500 of 10000 gives 7500, and with thresholds 5000 and 9000 that is
// level 1. The thresholds must ascend, because counting stops at the first one not reached.
size_t SingleJPCtrl::levelIn(const std::vector<int32_t>& thresholds) const {
  constexpr float DEF_PERCENT_MULTIPLY = 10'000;
  // Before any setting has come, this also avoids a division by zero.
  if (m_JPSetting.m_iJPMustValue <= 0) return 0;
  const auto ratio =
      int32_t(float(m_textJPValue->GetCurrentNumber()) / float(m_JPSetting.m_iJPMustValue) * DEF_PERCENT_MULTIPLY);
  size_t level = 0;
  while (level < std::min<size_t>(2, thresholds.size()) && ratio >= thresholds[level]) ++level;
  return level;
}

void SingleJPCtrl::CheckFireLevel() {
  const size_t level = levelIn(m_JPSetting.m_vecFireLevel);
  m_goEffectLv1->setActive(level == 1);
  m_goEffectLv2->setActive(level == 2);
}

void SingleJPCtrl::CheckUpdateLevel() {
  const std::vector<int32_t>& times = m_JPSetting.m_vecUpdateJPTime;
  // If the list has no time for this level, the last one stays.
  if (const size_t level = levelIn(m_JPSetting.m_vecUpdateJPTimeLevel); level < times.size())
    m_fJPValueUpdateTime = float(times[level]);
}

void SingleJPCtrl::PreHitJP() {
  constexpr float kShown = 1.5f;
  m_goPreHitEffect->setActive(true);
  invoke({this, [this] { m_goPreHitEffect->setActive(false); }}, kShown);
}

// --- all three

void JPBoardCtrl::OnRecvJPSetting(const std::vector<MustHitByJPSetting>& settings) {
  // Checked before the loop, so that a short list changes none of the jackpots.
  if (settings.size() < kJackpots) throw Error("the event's jackpots are not all set");
  for (size_t i = 0; i < kJackpots; ++i) {
    m_arrSingleJPCtrl[i]->setJPSetting(settings[i]);
    // Only the first settings place the numbers; later ones leave them where they have rolled to.
    if (!IsInitFinish) m_arrSingleJPCtrl[i]->SetJPInitValue();
  }
  IsInitFinish = true;
  m_iBetLimit = settings[0].m_iMinAvailableBet;
  m_textBetLimit->text = std::to_string(m_iBetLimit);
}

void JPBoardCtrl::UpdateJPValue(const std::vector<MustHitByJPValue>& values, std::optional<float> secs) {
  for (size_t i = 0; i < kJackpots; ++i) {
    const auto own = std::ranges::find(values, EventJPType(i), &MustHitByJPValue::m_iMustHitByJPType);
    // A jackpot missing from the list rolls to 0.
    const int32_t value = own == values.end() ? 0 : own->m_iMustHitByJPValue;
    if (secs)
      m_arrSingleJPCtrl[i]->UpdateJPValue(value, *secs);
    else
      m_arrSingleJPCtrl[i]->UpdateJPValue(value);
  }
}

}  // namespace Brindor4::JPEvent
