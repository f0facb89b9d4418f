#include "lobby/features/vip/vip_view_manager.h"

#include <algorithm>

#include "entry/download/lobby_ab_loader.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/features/event_cheat_panel.h"
#include "lobby/news/calm.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/page_parts.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(VIPViewManager)
REGISTER_COMPONENT(VIPLauncher)

static constexpr int64_t kVipDay = 86400;
static constexpr Vec2 kBannerRest{500, -260};

void VIPViewManager::Init(Ref<VIPSystem> system, const Templates& templates) {
  m_VipSystem = system;
  m_templates = templates;
  m_history->Init(system, templates.recordRow, templates.rewardRow);
  system->OnChangeLevelCB.add({this, &VIPViewManager::ShowLevelUpAnnounce});
}

void VIPViewManager::ShowVIP(bool isTeach) {
  object().setIndex(-1);
  m_MainWindow->setActive(true);
  if (m_ItemList.empty()) buildTable();
  m_refreshing.stop();
  SetupPlayerInfo(isTeach ? PlayerVipInfo{} : data().PlayerInfo);
  m_LoadingObj->setActive(!isTeach);
  if (isTeach)
    showStep(0);
  else
    m_refreshing = start(refresh());
}

void VIPViewManager::CloseVIP() {
  m_refreshing.stop();
  m_countdown.stop();
  showStep(SIZE_MAX);
  m_history->CloseHistory();
  for (const Ref<Object>& shown : {m_MainWindow, m_LevelUpObj, m_LevelDownObj}) shown->setActive(false);
}

void VIPViewManager::buildTable() {
  m_TittleItem->SetupTittle(data().VipDetailList.front(), data().PlayerInfo.BonusTime, *m_templates.titleCell);
  std::vector<Ref<ScrollView>> lists{m_TittleItem->DetailScroll};
  for (int32_t level = 0; level <= data().maxLevel() + 1; ++level) {
    const VIPType type = level > data().maxLevel() ? VIPType::Royal : VIPType::Normal;
    const Ref<VIPItem> column = addRow(*m_templates.column, *m_ScrollRectTransform->content).get<VIPItem>();
    column->SetUpItem(type, level, data().detail(type, level), *m_templates.cell);
    m_ItemList.push_back(column);
    lists.push_back(column->DetailScroll);
  }
  for (const Ref<ScrollView>& list : lists) list->object().get<MultipleControlRect>()->SetScrollList(lists);
  if (const auto user = ClientNetwork::Instance().m_userClient) m_PlayerIDText->text = user->userName();
}

// --- the player's state

Routine VIPViewManager::refresh() {
  m_VipSystem->SendCheckChangeLevel();
  const Vyrn::Asked info = m_VipSystem->SendGetInfo();
  co_await info;
  m_LoadingObj->setActive(false);
  if (!m_VipSystem->isGood(info)) co_return tellFailure(info);
  SetupPlayerInfo(data().PlayerInfo);
  if (m_VipSystem->TotalUnTakeReward > 0) m_history->ShowHistory(false);
  CheckLevelUP();
  SettingForceUpdate();
}

void VIPViewManager::SetupPlayerInfo(const PlayerVipInfo& info) {
  const VipDetail& own = data().ownDetail();
  m_BetBonusObj->setActive(data().PlayerInfo.BetBonus > 0 ||
                           std::ranges::any_of(own.BetToBonusRatio, [](double ratio) { return ratio > 0; }));
  m_BonusText->text = std::to_string(data().PlayerInfo.BetBonus);
  const bool runsOut = info.VipType == VIPType::Normal && info.VipLevel > 0 && own.ResetDay >= 0;
  m_EndTimeText->object().setActive(runsOut);
  m_countdown.stop();
  if (runsOut) m_countdown = start(SetupEndTime());
  showLevel(info);
  showColumn(info);
}

void VIPViewManager::showLevel(const PlayerVipInfo& info) {
  const bool isTop = info.VipType == VIPType::Royal || info.VipLevel >= data().maxLevel(), hasBar = info.VipLevel > 0;
  m_NormalLevelPage->setActive(!isTop);
  m_MaxLevelPage->setActive(isTop);
  m_CurrentLvImage->show(info.VipType, info.VipLevel);
  m_AccumulatedExpText->text = m_MaxLevelAccumulatedExpText->text = std::to_string(info.VipPoint);
  if (isTop) return;

  m_NextLvImage->show(VIPType::Normal, info.VipLevel + 1);
  for (Object* part : {&m_ExpBar->object(), m_ExpBarEffect.get(), &m_AccumulatedExpText->object()})
    part->setActive(hasBar);
  const int64_t low = data().detail(VIPType::Normal, info.VipLevel).VipPoint;
  const int64_t span = data().detail(VIPType::Normal, info.VipLevel + 1).VipPoint - low;
  m_ExpBar->fill = span > 0 ? std::clamp(float(info.VipPoint - low) / float(span), 0.f, 1.f) : 1;
  m_ExpBarEffect->setAnchored({m_ExpBar->fill * m_ExpBar->object().size().x, 0});
  m_CurrentBarText->text = hasBar ? text::format("{0}/{1}", {info.VipPoint - low, span}) : vipText("AnyDeposit");
}

void VIPViewManager::showColumn(const PlayerVipInfo& info) {
  constexpr float kColumnWidth = 195;
  const bool isRoyal = info.VipType == VIPType::Royal;
  m_ItemList.back()->object().setActive(isRoyal);
  m_RoyalObj->setActive(!isRoyal);
  m_ScrollRectTransform->object().setPos({isRoyal ? 100.f : 20.f, 0, 0});
  m_ScrollRectTransform->object().setSize({isRoyal ? 890.f : 730.f, 396});
  const size_t royal = m_ItemList.size() - 1;
  const size_t column = isRoyal ? royal : std::min(size_t(info.VipLevel), royal - 1);
  m_BlueSelectRing->setParent(m_ItemList[column]->object(), Keep::Local);
  m_BlueSelectRing->setActive(true);
  const Ref<Object> columns = m_ScrollRectTransform->content;
  columns->get<Grid>()->layout();
  const float farthest = std::max(columns->size().x - m_ScrollRectTransform->object().size().x, 0.f);
  columns->setAnchored({-std::min(kColumnWidth * float(column), farthest), 0});
}

std::string VIPViewManager::endTimeText(int64_t secs) {
  if (secs > kVipDay) return text::format("{0}d:{1}h", {secs / kVipDay, secs / 3600 % 24});
  if (secs > 3600) return text::format("{0}h:{1}m", {secs / 3600, secs / 60 % 60});
  if (secs > 60) return text::format("{0}m:{1}s", {secs / 60, secs % 60});
  return text::format("{0}s", {std::max<int64_t>(secs, 0)});
}

Routine VIPViewManager::SetupEndTime() {
  for (;;) {
    m_EndTimeText->text = endTimeText(data().PlayerInfo.EndUTCDate - utcNow());
    co_await realSeconds(1);
  }
}

void VIPViewManager::SettingForceUpdate() {
  m_forceUpdate.stop();
  if (data().ownDetail().ResetDay < 1) return;
  m_forceUpdate = start(ForceUpdateInfo());
  start(WaitShowVIPHint());
}

Routine VIPViewManager::ForceUpdateInfo() {
  co_await realSeconds(double(data().PlayerInfo.EndUTCDate - utcNow()));
  m_VipSystem->CheckHaveReward();
  if (m_MainWindow->activeSelf() && m_CurrentStep == SIZE_MAX) ShowVIP(false);
}

Routine VIPViewManager::WaitShowVIPHint() {
  const int64_t left = data().PlayerInfo.EndUTCDate - utcNow();
  if (left >= 7 * kVipDay) co_return;
  co_await until([] { return bool(Lobby_TopBar::Instance()); });
  if (!std::exchange(m_HasShowVIPHint, true))
    Lobby_TopBar::Instance()->ShowVIPDayHints(int32_t((left + kVipDay - 1) / kVipDay));
}

// --- a new level

void VIPViewManager::CheckLevelUP() {
  const std::optional<VIPLevelUp> change = std::exchange(data().VipLevelUp, std::nullopt);
  if (!change) return;
  const bool isRoyal = change->CurrentVIPType == VIPType::Royal, wasRoyal = change->FromVIPType == VIPType::Royal;
  if (isRoyal && wasRoyal) return;
  const int32_t level = change->CurrentLevel, days = data().detail(VIPType::Normal, level).ResetDay;
  const bool isUp = isRoyal || (!wasRoyal && level > change->FromLevel);
  m_LevelUpObj->setActive(isUp);
  m_LevelDownObj->setActive(!isUp);
  Object& panel = isUp ? *m_LevelUpObj : *m_LevelDownObj;
  panel.first<VIPBadge>()->show(change->CurrentVIPType, level);
  panel.find("Window/Text")->get<Label>()->text = isRoyal ? text::format(vipText("levelup_noday"), {"Royal", "Royal"})
                                                          : text::format(vipText(!isUp      ? "leveldown"
                                                                                 : days < 1 ? "levelup_noday"
                                                                                            : "levelup"),
                                                                         {level, level, days});
  if (isUp) playEffect(m_levelUp);
}

void VIPViewManager::ShowLevelUpAnnounce() {
  const VIPLevelUp change = *data().VipLevelUp;
  if (std::pair{change.CurrentVIPType, change.CurrentLevel} <= std::pair{change.FromVIPType, change.FromLevel}) return;
  m_AnnounceLevelImage->show(change.CurrentVIPType, change.CurrentLevel);
  m_announcing.stop();
  m_announcing = start(announce());
}

Routine VIPViewManager::announce() {
  constexpr Vec2 kWayIn{-390, 0};
  tween::killOn(m_LevelUpAnnounce);
  m_LevelUpAnnounce->setAnchored(kBannerRest);
  co_await news::calm();
  const news::Turn turn;
  m_LevelUpAnnounce->setActive(true);
  co_await tween::moveAnchored(m_LevelUpAnnounce, kBannerRest + kWayIn, 1).ease(Ease::InOutCubic);
  co_await news::stay(5, 1);
  co_await withdrawBanner(1);
}

Routine VIPViewManager::withdrawBanner(float secs) {
  tween::killOn(m_LevelUpAnnounce);
  co_await tween::moveAnchored(m_LevelUpAnnounce, kBannerRest, secs).ease(Ease::InCubic);
  m_LevelUpAnnounce->setActive(false);
}

void VIPViewManager::StopAnnounce() {
  m_announcing.stop();
  m_announcing = start(withdrawBanner(0.5f));
}

// --- the guide: the table, the way to the history, its two tabs

void VIPViewManager::showStep(size_t step) {
  m_CurrentStep = step;
  for (size_t i = 0; i < m_TeachStep.size(); ++i) m_TeachStep[i]->setActive(i == step);
}

void VIPViewManager::ShowNext() {
  constexpr size_t kLevelTab = 2, kRewardTab = 3;
  const size_t next = m_CurrentStep + 1;
  if (next == kLevelTab) m_history->ShowHistory(true);
  if (next == kRewardTab) m_history->ShowPage(false);
  showStep(next);
  if (next < m_TeachStep.size()) return;
  m_VipSystem->SendChangeNewbie();
  CloseVIP();
}

// --- the launcher

static constexpr double kLevelCheck = 15, kRewardCheck = 600;

void VIPLauncher::onStart() {
  FeatureLauncher::onStart();
  Lobby_TopBar::opensVip.add({this, &VIPLauncher::open});
}

void VIPLauncher::loadTemplates(LobbyABLoader& loader, Templates take) { loader.LoadVIP(take); }

void VIPLauncher::onNetworkReady() {
  VIPSystem::DDBug("VIPSystem 登入成功");
  m_system = addModule<VIPSystem>();
  start(begin());
}

Routine VIPLauncher::begin() {
  for (;;) {
    const Vyrn::Asked all[] = {m_system->SendGetLevelInfo(VIPType::Normal), m_system->SendGetLevelInfo(VIPType::Royal),
                               m_system->SendGetInfo()};
    for (const Vyrn::Asked& one : all) co_await one;
    if (std::ranges::all_of(all, &Vyrn::Asked::answered)) break;
    co_await realSeconds(kLevelCheck);
  }
  if (!playersVip || !m_system->data.hasTables() || !templateAt(0)) co_return;
  m_page = placeWindow(templateAt(0)).get<VIPViewManager>();
  m_page->Init(m_system, {templateAt(1), templateAt(2), templateAt(3), templateAt(4), templateAt(5)});
  m_page->SettingForceUpdate();
  m_system->SetupCheatKey();
  m_system->CheckHaveReward();
  every(kRewardCheck, {m_system.get(), [this] { m_system->CheckHaveReward(); }});
  every(kLevelCheck, {m_system.get(), &VIPSystem::SendCheckChangeLevel});
}

void VIPLauncher::open() {
  if (m_page) m_page->ShowVIP(m_system->data.PlayerInfo.NewbieStep < 1);
}

void VIPLauncher::onAnySceneLoad() {
  if (m_page) m_page->CloseVIP();
}

void VIPLauncher::onClose() {
  playersVip.reset();
  PX_LobbyEventCheatPanel::RemoveItemByMenuKey("VIP");
}
