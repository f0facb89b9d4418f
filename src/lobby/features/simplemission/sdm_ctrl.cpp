/*
 * Runs the panel and the launcher of a daily ladder of bet missions. SDMManager asks for the
 * ladder until a good answer comes, places window and icon if there are none, and hands the record
 * to the panel's Init; from then on a timed loop asks for refreshes, whose good answers go to
 * Refresh. The panel keeps its own copy of the record in m_InitData and draws cells, bar and icon
 * from it, with m_reached as the shared measure of progress. Init has to come first, as it builds
 * the cells that the other methods index.
 */
#include "lobby/features/simplemission/sdm_ctrl.h"

#include <algorithm>
#include <cmath>

#include "app/config/refusal.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "entry/download/lobby_ab_loader.h"
#include "entry/usage.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/page_parts.h"

REGISTER_COMPONENT(SimpleDailyMission::SDMCtrl)
REGISTER_COMPONENT(SimpleDailyMission::SDMManager)

namespace SimpleDailyMission {

static constexpr int32_t kClickIcon = 2005001, kClickPlayNow = 2005002, kClickGameList = 2005003,
                         kClickRecord = 2005004;

// --- the ladder

void SDMCtrl::Init(Ref<SDMNetCtrl> system, Ref<SDMIcon> icon, const InitData& data) {
  debugLine("[SDMCtrl] Init()");
  // A new icon has no earlier fill to move on from, so it is set at once; an icon seen before is
  // animated.
  const bool isFirst = icon != m_icon;
  m_SDMNetCtrl = system;
  m_icon = icon;
  m_InitData = data;
  // The record gives the seconds left. Kept as a moment on the clock, they let onUpdate count down
  // without another answer.
  m_resetsAt = Clock::real() + data.m_dResetSec;
  m_reached = 0;
  m_CheatObj->setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION);
  m_UpdateHintTxt->text =
      text::format(LocalizationSystem::GetLocalizedValue("id_SDM_UpdateHint"), {data.m_iRefreshSec});
  // The order matters: showProgress indexes the cells made by buildLadder, and SetScrollbarValue
  // reads the mask width that showProgress has set.
  buildLadder();
  showProgress(isFirst);
  SetScrollbarValue();
  SetInfoGameList();
}

// The divisor is the number of rewards per picture, rounded up, so the index stays below the
// number of pictures. Seven rewards over three pictures give (7 + 2) / 3 = 3, hence the pictures
// 0, 0, 0, 1, 1, 1, 2. It needs at least one reward and one picture, and reward must be below
// rewards.
size_t SDMCtrl::spriteIndex(size_t reward, size_t rewards, size_t sprites) {
  return reward / ((rewards + sprites - 1) / sprites);
}

void SDMCtrl::buildLadder() {
  constexpr float kViewWidth = 900, kBarEnd = 60;
  constexpr size_t kCellsInView = 5;
  const std::vector<MissionData>& missions = m_InitData.m_MissionDataList;
  destroyChildren(m_RewardBaseRect->object());
  m_rewardBaseCtrlList.clear();
  for (size_t i = 0; i < missions.size(); ++i) {
    const auto isAlike = [&](const MissionData& one) { return one.m_reward.m_Type == missions[i].m_reward.m_Type; };
    const SpriteChangeData& looks = m_SpriteChangeList[size_t(missions[i].m_reward.m_Type)];
    // Places are counted within a type: the alike missions before i give the place, all alike ones
    // the total. Mission i is in that total itself, so it is at least 1.
    const size_t look = spriteIndex(size_t(std::count_if(missions.begin(), missions.begin() + ptrdiff_t(i), isAlike)),
                                    size_t(std::ranges::count_if(missions, isAlike)), looks.m_SpriteNormalList.size());
    const auto cell = addRow(*m_RewardBaseObj, m_RewardBaseRect->object()).get<SDMRewardBaseCtrl>();
    // The scale grows by equal steps and stops one short of the maximum: from 0.5 to 1 over five
    // missions it runs 0.5, 0.6, up to 0.9.
    cell->Set(missions[i],
              m_fRewardScaleMin + float(i) * (m_fRewardScaleMax - m_fRewardScaleMin) / float(missions.size()),
              looks.m_SpriteNormalList[look], looks.m_SpriteDisableList[look]);
    cell->m_ClickBtn->click.add({this, [this, i] { TakeReward(i); }});
    m_rewardBaseCtrlList.push_back(cell);
  }
  // The maximum is taken before the subtraction because size_t would wrap below zero. Three
  // missions give 5 - 5 = 0, seven give two more cells to scroll.
  const size_t beyond = std::max(missions.size(), kCellsInView) - kCellsInView;
  const Ref<Object> content = m_ScrollRect->content;
  content->setSize({kViewWidth + float(beyond) * m_RewardBaseRect->cell.x + float(beyond > 0 ? m_iRewardEndGap : 0),
                    content->size().y});
  m_ProgressBarObj->setActive(!missions.empty());
  // Without missions there is no last cell, and size() - 1 below would wrap.
  if (missions.empty()) return;
  // The correction that barWidthAt adds for the mask is taken off again, so the bar ends 60 past
  // the middle of the last cell.
  m_ProgressBarObj->setSize(
      {barWidthAt(missions.size() - 1) - m_fProgressBarMaskFix + kBarEnd, m_ProgressBarObj->size().y});
}

void SDMCtrl::Refresh(const RefreshData& data) {
  debugLine("[SDMCtrl] Refresh()");
  m_InitData.m_dCurrentAmt = data.m_dCurrentAmt;
  // A status list of another length does no harm: surplus entries are ignored, and missions
  // without one keep the status they had.
  for (size_t i = 0; i < std::min(data.m_RewardStatusList.size(), m_rewardBaseCtrlList.size()); ++i) {
    m_InitData.m_MissionDataList[i].m_rewardStatus = data.m_RewardStatusList[i];
    m_rewardBaseCtrlList[i]->UpdateStatus(data.m_RewardStatusList[i]);
  }
  showProgress(false);
}

void SDMCtrl::showProgress(bool isFirst) {
  const std::vector<MissionData>& missions = m_InitData.m_MissionDataList;
  const size_t before = std::exchange(m_reached, 0);
  for (size_t i = 0; i < missions.size(); ++i) {
    // The last mission with a status other than None decides, even if one before it is still None:
    // Take, None, Avail, None gives 3. As an index, that count is also the mission being worked
    // on.
    if (missions[i].m_rewardStatus != RewardStatus::None) m_reached = i + 1;
  }
  for (size_t i = 0; i < missions.size(); ++i) m_rewardBaseCtrlList[i]->m_AmtTargetObj->setActive(i == m_reached);
  // Init and Refresh are called for good answers alone, so getting here ends what settleUp()
  // began.
  m_isSettlingUp = false;
  m_CurrentBetAmtTxt->text = text::number(m_InitData.m_dCurrentAmt, "N0");
  SetProgress();

  const bool isComplete = m_reached == missions.size();
  // The whole part is the gates passed since the last call, the rest the share of the step ahead:
  // from one gate to three and a quarter makes 2.25. The min keeps the unsigned difference from
  // wrapping if the count fell. On a finished ladder shareOfStep would read past the last mission.
  const float rate = float(m_reached - std::min(before, m_reached)) + (isComplete ? 0 : shareOfStep(m_reached));
  m_icon->UpdateStatus(isFirst, rate,
                       int32_t(std::ranges::count(missions, RewardStatus::Avail, &MissionData::m_rewardStatus)),
                       isComplete);
}

// How far the bets have come from the gate before to that one's.
float SDMCtrl::shareOfStep(size_t step) const {
  const std::vector<MissionData>& missions = m_InitData.m_MissionDataList;
  const double base = step > 0 ? missions[step - 1].m_dMissionTarget : 0, span = missions[step].m_dMissionTarget - base;
  // With gates at 1000 and 3000 and bets of 1500 this is 500 / 2000 = 0.25. It stays below 1
  // because the icon shows only the fraction, and a full step would look empty. Two equal gates
  // give 0 instead of a division by zero.
  return span > 0 ? float(std::clamp((m_InitData.m_dCurrentAmt - base) / span, 0.0, 0.999)) : 0;
}

// The mask reaches the middle of the cell plus a fixed correction: with cells 180 wide and a
// correction of 50, cell 0 gives 140 and cell 1 gives 320.
float SDMCtrl::barWidthAt(size_t cell) const {
  return (float(cell) + 0.5f) * m_RewardBaseRect->cell.x + m_fProgressBarMaskFix;
}

float SDMCtrl::filledWidth() const {
  const std::vector<MissionData>& missions = m_InitData.m_MissionDataList;
  const double gate = m_reached > 0 ? missions[m_reached - 1].m_dMissionTarget : 0;
  // The first step starts at the bar's left end, later ones at the gate before. With the widths
  // 140 and 320 and a share of 0.25 the mask is 185 wide.
  const float from = m_reached > 0 ? barWidthAt(m_reached - 1) : 0, to = barWidthAt(m_reached);
  const float share = shareOfStep(m_reached), width = std::lerp(from, to, share);
  const std::pair<const char*, double> steps[] = {{"missionIndex", std::max(double(m_reached) - 1, 0.0)},
                                                  {"dCurrentAmt", m_InitData.m_dCurrentAmt - gate},
                                                  {"dTargetAmt", missions[m_reached].m_dMissionTarget - gate},
                                                  {"fProgress", share},
                                                  {"fBaseWidth", from},
                                                  {"fTargetWidth", to},
                                                  {"fWidthDiff", to - from},
                                                  {"fBaseWidth + fProgress * fWidthDiff", width}};
  for (const auto& [name, value] : steps) debugLine(text::format("{0} = {1}", {name, value}));
  return width;
}

void SDMCtrl::SetProgress() {
  constexpr float kGlowAhead = 10;
  const bool isComplete = m_reached == m_rewardBaseCtrlList.size();
  const float width = isComplete ? m_ProgressBarObj->size().x : filledWidth();
  m_ProgressMask->setSize({width, m_ProgressMask->size().y});
  m_ProgressParticle->setAnchored({width + kGlowAhead, m_ProgressParticle->anchored().y});
  m_ProgressParticle->setActive(!isComplete);
}

void SDMCtrl::SetScrollbarValue() {
  const float ratio = m_ProgressMask->size().x / m_ProgressBarObj->size().x;
  // Up to half of the bar the view follows the fill; beyond that it goes right to the end.
  m_ScrollRect->place.x = ratio > 0.5f ? 1 : ratio;
}

void SDMCtrl::SetInfoGameList() {
  constexpr float kInfoWidth = 234, kBesideButton = 206;
  const std::vector<std::string>& keys = m_InitData.m_GameList;
  std::string where;
  std::vector<std::string> others;
  for (size_t i = 0; i < keys.size(); ++i) {
    // The first key fills the place in the info line and may name a game or be a plain text; the
    // keys after it are taken as games for the list.
    if (i > 0)
      others.push_back(LocalizationSystem::GetGameIconName(keys[i]));
    else if (keys[i].find("id_name_") != std::string::npos)
      where = LocalizationSystem::GetGameIconName(keys[i]);
    else
      where = LocalizationSystem::GetLocalizedValue(keys[i]);
  }
  m_InfoTxt->text = m_InitData.m_sInfoText;
  if (m_InfoTxt->text.empty())
    m_InfoTxt->text = text::format(LocalizationSystem::GetLocalizedValue("id_SDM_Info"), {where});
  // A joined text of fewer than four units counts as no list, and the info line then gets the
  // wider box.
  const bool hasList = text::units(joined(others)) >= 4;
  m_InfoGameListCtrl->SetGameListText(hasList ? joined(others) : "");
  m_InfoTxt->object().setSize({hasList ? kBesideButton : kInfoWidth, m_InfoTxt->object().size().y});
}

void SDMCtrl::onUpdate() {
  const double left = m_resetsAt - Clock::real();
  // The clock running out counts as settling up too, without waiting for the platform to say so.
  const bool isSettlingUp = m_isSettlingUp || left <= 0;
  if (m_icon) m_icon->SetIconType(isSettlingUp);
  // The icon is on show while the panel is closed, so it is updated before this return.
  if (!m_MainUIRootObj->activeSelf()) return;
  m_TimeLeftTxt->text = clockText(left);
  m_LeftTimeObj->setActive(!isSettlingUp);
  m_SettleUpObj->setActive(isSettlingUp);
}

// --- buttons

void SDMCtrl::Open() {
  lobbyUsage(kClickIcon, "", 0);
  const int32_t game = m_InitData.m_iPlayNowGameID;
  m_PlayNowBtn->setActive(game >= 1 && !GameApp::isInGame() && GameIconController::CheckHaveGameByGameID(game));
  object().setIndex(-1);
  m_MainUIRootObj->setActive(true);
  for (size_t i = 0; i < m_rewardBaseCtrlList.size(); ++i)
    m_rewardBaseCtrlList[i]->UpdateStatus(m_InitData.m_MissionDataList[i].m_rewardStatus);
  SetScrollbarValue();
}

void SDMCtrl::Close() {
  m_InfoGameListCtrl->HideGameList();
  m_HistoryCtrl->CloseWindow();
  m_MainUIRootObj->setActive(false);
}

void SDMCtrl::onGameListBtnClick() {
  lobbyUsage(kClickGameList, "", 0);
  m_InfoGameListCtrl->ShowGameList();
}

void SDMCtrl::OnPlayNowBtnClick() {
  lobbyUsage(kClickPlayNow, "", 0);
  // The panel stays open if the jump does not succeed.
  if (GameIconController::Exists() &&
      GameIconController::Instance().JumpToGameIconByGameID(m_InitData.m_iPlayNowGameID, true))
    Close();
}

// Shows the busy sign until the answer is in, then reports a failure: with its code if the
// platform answered, else by the status of the request. The pattern is passed by value because the
// coroutine outlives the call, and a reference to a temporary would dangle.
Routine SDMCtrl::await(Vyrn::Asked asked, std::string errorPattern) {
  m_LoadingObj->setActive(true);
  co_await asked;
  m_LoadingObj->setActive(false);
  if (asked.accepted()) co_return;
  TopViewModel::mention(asked.answered() ? text::format(errorPattern, {asked.code()}) : refusalText(asked.status()));
}

void SDMCtrl::TakeReward(size_t mission) {
  // The busy sign doubles as a lock: a tap is dropped while a request is under way.
  if (!m_LoadingObj->activeSelf()) start(take(mission));
}

// The reply's reader calls granted, which marks the mission as taken before any refresh. If no
// answer comes, a refresh is awaited and its status decides whether the reward was paid, so the
// request is not sent twice.
Routine SDMCtrl::take(size_t mission) {
  const Ref<SDMRewardBaseCtrl> cell = m_rewardBaseCtrlList[mission];  // gone with its ladder
  const auto granted = [this, cell, mission](const RewardData& reward) {
    m_InitData.m_MissionDataList[mission].m_rewardStatus = RewardStatus::Take;
    cell->UpdateStatus(RewardStatus::Take);
    cell->PlayTakeRewardAnim(reward.m_dAmt);
    playEffect(m_takeSound);
  };
  const Vyrn::Asked taken = m_SDMNetCtrl->SendTakeRewardCmd(mission, {cell.get(), granted});
  m_LoadingObj->setActive(true);
  co_await taken;
  if (!taken.answered()) {  // it may have been paid: the ladder tells
    askIfLost(taken);
    co_await m_SDMNetCtrl->SendRefreshCmd();
    // The cell is tested first: if a new ladder has replaced it meanwhile, the index may mean
    // another mission or none.
    if (cell && m_InitData.m_MissionDataList[mission].m_rewardStatus == RewardStatus::Take)
      co_return m_LoadingObj->setActive(false);
  }
  // Ends the busy sign for the cases left and reports the error, if there is one.
  co_await await(taken, "Take Reward Error({0})");
}

void SDMCtrl::OnRecordBtnClick() {
  if (m_LoadingObj->activeSelf()) return;
  lobbyUsage(kClickRecord, "", 0);
  start(
      await(m_SDMNetCtrl->SendGetHistoryCmd({m_HistoryCtrl.get(), &SDMHistory::OpenWindow}), "Get History Error({0})"));
}

void SDMCtrl::OnAddScroeBtnClick() {
  if (double score = 0; text::parse(m_CheatInputAddScore->text, score))
    start(await(m_SDMNetCtrl->SendCheatAddSCore(score), "Cheat Add Score Error({0})"));
}

void SDMCtrl::OnSetScroeBtnClick() {
  if (double score = 0; text::parse(m_CheatInputSetScore->text, score))
    start(await(m_SDMNetCtrl->SendCheatSetSCore(score), "Cheat Set Score Error({0})"));
}

void SDMCtrl::setMission(const std::string& id) {
  start(await(m_SDMNetCtrl->SendCheatSetMission(id), "Cheat Set Mission Error({0})"));
}

// --- the launcher

static constexpr double kSendGetInfoGap = 180;
// On a refresh the first two and the last lead to a new request for the ladder. On an info reply
// kNotReady only changes the pace of asking, and the first two close the icon like any other
// error. kSettlingUp keeps the panel in both.
static constexpr int32_t kNewPeriod = -102, kNewMissions = -103, kSettlingUp = -104, kNotReady = -105;

void SDMManager::loadTemplates(LobbyABLoader& loader, Templates take) {
  loader.LoadSimpleDailyMission([take](Ref<Object> panel) { take({panel}); });
}

void SDMManager::onNetworkReady() {
  m_SDMNetCtrl = addModule<SDMNetCtrl>();
  m_SDMNetCtrl->EventGetInfo.add({this, &SDMManager::OnReceiveGetInfo});
  m_SDMNetCtrl->EventRefresh.add({this, &SDMManager::OnReceiveRefresh});
  // The record's default of 10 seconds serves until an answer brings the platform's own interval.
  m_iRefreshSec = InitData{}.m_iRefreshSec;
  m_SDMNetCtrl->SendGetInfoCmd();
  SetGetInfoCmd(kSendGetInfoGap);
}

void SDMManager::onEnterGame() {
  if (m_panel) m_panel->hidePlayNow();
}

void SDMManager::SetGetInfoCmd(double gap) {
  // A timer already running at this gap keeps its rhythm. That matters after CloseEventIcon, which
  // leaves the refresh loop running: each failed refresh comes back here and would otherwise
  // restart the long wait.
  if (m_asking.running() && gap == m_fGetInfoGap) return;
  m_fGetInfoGap = gap;
  m_asking.stop();
  m_asking = every(gap, {m_SDMNetCtrl.get(), &SDMNetCtrl::SendGetInfoCmd});
}

Routine SDMManager::RefreshDataLoop() {
  for (;;) {
    // The interval is read anew on each round, so a changed one applies from the next wait.
    co_await realSeconds(m_iRefreshSec);
    m_SDMNetCtrl->SendRefreshCmd();
  }
}

void SDMManager::OnReceiveGetInfo(int32_t code, const InitData& data) {
  if (code == kNotReady) return SetGetInfoCmd(m_iRefreshSec);
  // The asking timer is left as it is, so a ladder can still come once the settling is over.
  if (code == kSettlingUp) return m_panel ? m_panel->settleUp() : void();
  if (code != 0 || !templateAt(0)) return CloseEventIcon();
  // A ladder has come, so refreshes take over; OnReceiveRefresh starts the asking again when the
  // ladder is out of date.
  m_asking.stop();
  m_iRefreshSec = data.m_iRefreshSec;
  if (!m_panel) {
    m_panel = placeWindow(templateAt(0)).get<SDMCtrl>();
    placeIcon(m_panel->m_IconPrefab).click.add({m_panel.get(), &SDMCtrl::Open});
  }
  // This also runs for a panel already there, which is how a new period or new missions replace
  // the old ladder.
  m_panel->Init(m_SDMNetCtrl, m_icon->get<SDMIcon>(), data);
  if (!m_refreshing.running()) m_refreshing = start(RefreshDataLoop());
}

void SDMManager::OnReceiveRefresh(int32_t code, const RefreshData& data) {
  // A refresh carries no gates or rewards, so a changed ladder has to be fetched whole.
  if (code == kNewPeriod || code == kNewMissions || code == kNotReady) {
    m_SDMNetCtrl->SendGetInfoCmd();
    SetGetInfoCmd(m_iRefreshSec);  // should its answer be lost
  } else if (code != 0 && code != kSettlingUp) {
    CloseEventIcon();
  } else if (m_panel) {
    code == 0 ? m_panel->Refresh(data) : m_panel->settleUp();
  }
}

// Takes the feature off the screen but keeps asking every 180 seconds, so that it can come back
// without a new login.
void SDMManager::CloseEventIcon() {
  SetGetInfoCmd(kSendGetInfoGap);
  removeIcon();
  removeWindow();
}

}  // namespace SimpleDailyMission
