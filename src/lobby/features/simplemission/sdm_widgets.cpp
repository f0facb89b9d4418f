/*
 * Draws the parts the panel controls: a cell for each mission, the icon with its bar and red dot,
 * and the history window. The cell and the icon take their state from the panel through their
 * UpdateStatus methods, and the cell calls its own once more when a chest's animation ends.
 */
#include "lobby/features/simplemission/sdm_widgets.h"

#include <cmath>

REGISTER_COMPONENT(SimpleDailyMission::SDMRewardBaseCtrl)
REGISTER_COMPONENT(SimpleDailyMission::SDMIcon)
REGISTER_COMPONENT(SimpleDailyMission::SDMHistory)

namespace SimpleDailyMission {

void SDMRewardBaseCtrl::Set(const MissionData& mission, float scale, Ref<Picture> normal, Ref<Picture> taken) {
  m_RewardType = mission.m_reward.m_Type;
  m_normal = normal;
  m_taken = taken;
  m_RewardAmtTxt->text = mission.m_reward.m_sAmtTitle;
  m_BetGateAmtTxt->text = text::number(mission.m_dMissionTarget, "N0");
  // The scale multiplies what is there, so this is for a fresh cell: a second call with 0.5 would
  // leave a quarter.
  m_RewardObj->setScale(m_RewardObj->scale() * scale);
  UpdateStatus(mission.m_rewardStatus);
}

void SDMRewardBaseCtrl::UpdateStatus(RewardStatus status) {
  const bool isTaken = status == RewardStatus::Take;
  // While the won amount is showing, a taken cell stays bright, even if a refresh comes in
  // between.
  const bool isDark = isTaken && !m_RewardAnimTxt->object().activeSelf();
  m_RewardImg->picture = isTaken ? m_taken : m_normal;
  m_RewardImg->color = m_FrameImg->color = isDark ? Color{0.65f, 0.65f, 0.65f, 1} : Color{};
  m_TickObj->setActive(isDark);
  m_ClickBtn->interactable = status == RewardStatus::Avail;
  m_RedDotObj->setActive(status == RewardStatus::Avail);
  m_RewardAmtBg->setActive(!isTaken || m_RewardType != RewardType::Chest);
}

void SDMRewardBaseCtrl::PlayTakeRewardAnim(double amount) {
  if (m_RewardType != RewardType::Chest || !object().active()) return;
  m_RewardAnimTxt->text = text::number(amount);
  start(TakeRewardAnim());
}

Routine SDMRewardBaseCtrl::TakeRewardAnim() {
  m_RewardAnimTxt->object().setActive(true);
  co_await seconds(1.5);
  m_RewardAnimTxt->object().setActive(false);
  // The text is hidden first because UpdateStatus checks it to decide whether the cell goes dark.
  UpdateStatus(RewardStatus::Take);
}

void SDMIcon::UpdateStatus(bool isFirst, float rate, int32_t redDots, bool isAllComplete) {
  debugLine(text::format("[SDMIcon] UpdateStatus() --> fProgressRate = {0}, iRedDotTimes = {1}", {rate, redDots}));
  const auto fill = [this](float value) { m_ProgressBarImg->fill = std::fmod(value, 1.f); };
  const auto finish = [=, this] {
    if (isAllComplete) m_ProgressBarImg->fill = 1;
    m_RedDot->show(redDots > 0);
    m_RedDotTimesTxt->text = std::to_string(redDots);
  };
  // A tween still running would go on writing the fill and end with old counts.
  tween::killOn(*this);
  if (isFirst || rate <= 0) {
    fill(rate);
    return finish();
  }
  // A rate of 2.25 runs the bar through full twice and rests at a quarter; the time grows with the
  // rate.
  tween::value(*this, m_ProgressBarImg->fill, rate, rate * m_fUpdateDuration, fill).ease(Ease::Linear).onDone(finish);
}

void SDMIcon::SetIconType(bool isSettlingUp) {
  m_SettleUpRoot->setActive(isSettlingUp);
  m_ProgressBarRoot->setActive(!isSettlingUp);
  // This runs on every update, so the dot is only touched while it shows.
  if (isSettlingUp && m_RedDot->m_RedDot->activeSelf()) m_RedDot->show(false);
}

void SDMHistory::OpenWindow(const std::vector<HistoryData>& all) {
  m_WindowRoot->setActive(true);
  m_Empty->setActive(all.empty());
  // The list keeps these functions after the call, so they hold copies: the records passed in
  // belong to the caller.
  m_list->count = [count = int(all.size())] { return count; };
  m_list->fill = [all](Object& row, int i) {
    row.find("Time")->get<Label>()->text = all[size_t(i)].m_sCreateDateTime;
    row.find("Reward")->get<Label>()->text = text::number(all[size_t(i)].m_reward.m_dAmt);
  };
  m_list->reload();
}

}  // namespace SimpleDailyMission
