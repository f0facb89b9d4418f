/*
 * Runs the lucky mission's icon from polled replies: a quest leads to the round's tasks, these to
 * the shop, and the shop's first good reply shows the icon and sets its timers. The handlers share
 * m_data, whose two NeedGet flags mark steps not yet done; while one is set and the quest runs,
 * the next poll takes up the chain again, which makes up for a lost reply. Afterwards the polls
 * only watch for a new round, and CheckRedDot asks for fresh tasks and products every minute.
 * CloseEvent leads back to the start.
 */
#include "lobby/features/luckymission/lucky_mission.h"

#include <algorithm>

#include "lobby/features/feature_parts.h"
#include "lobby/features/single_page.h"
#include "lobby/pages/operator_time.h"

REGISTER_COMPONENT(LuckyMissionIcon)
REGISTER_COMPONENT(LuckyMissionLauncher)

static const std::string kLuckyPage = "LuckyMission", kStars = "EC-000002";
static constexpr int64_t kSecondsADay = 86400;

static void note(const std::string& line) { debugLine("[LuckyMission] " + line); }
static bool noted(const std::string& name, bool is) {
  note(name + (is ? "True" : "False"));
  return is;
}
static void noteEnd(const char* period, int64_t end) {
  note(text::format("{0} End After:{1} seconds", {period, end - utcNow()}));
}

// A finished task or an unseen guide counts only until the mission ends, while a reward that can
// be taken counts throughout reward time. After the mission's end a finished task alone no longer
// lights the dot.
bool LuckyMissionData::wantsAttention() const {
  const bool isInMissionTime = utcNow() < CurrentMissionEndDate;
  return (isInMissionTime && (HasMissionComplete || (IsInRewardTime && !hasSeenGuide))) ||
         (IsInRewardTime && HasRewardCanTake);
}

// From one day on the seconds are left out: 200000 gives 2 days, 55 % 24 = 7 hours and 3333 % 60 =
// 33 minutes, so "02d:07h:33m".
std::string LuckyMissionIcon::timeText(int64_t secs) {
  const int64_t days = secs / kSecondsADay, hours = secs / 3600 % 24, minutes = secs / 60 % 60;
  return days >= 1 ? text::format("{0:00}d:{1:00}h:{2:00}m", {days, hours, minutes})
                   : text::format("{0:00}h:{1:00}m:{2:00}s", {hours, minutes, secs % 60});
}

void LuckyMissionIcon::onUpdate() {
  const int64_t left = std::max<int64_t>(endsAt - utcNow(), 0);
  m_TimeText->text = timeText(left);
  // Exactly 86400 seconds left still have the default colour; 86399 turn the text red.
  m_TimeText->color = left >= kSecondsADay ? Color{} : Color{1, 0, 0, 1};
}

void LuckyMissionLauncher::onNetworkReady() {
  debugLine("VyrnClient登入成功");
  m_data = {};
  m_quests = addModule<QuestSystem>();
  m_tasks = addModule<AchieveSystem>();
  m_shop = addModule<ExchangeSystem>();
  m_quests->OnGetQuestCB.add({this, &LuckyMissionLauncher::OnQuestGetInfo});
  m_tasks->OnGetInfoCB.add({this, &LuckyMissionLauncher::OnAchieveGetInfo});
  m_tasks->OnGetTaskCB.add({this, &LuckyMissionLauncher::OnAchieveGetTask});
  m_tasks->OnGetGuideCB.add({this, [this](const Json& reply) {
    m_data.hasSeenGuide = reply["Step"].whole() == 1;
    note(text::format("PlayerGuideStep: {0}", {int(m_data.hasSeenGuide)}));
  }});
  m_shop->OnGetInfoCB.add({this, &LuckyMissionLauncher::OnExchangeGetInfo});
  m_shop->OnGetProductCB.add({this, &LuckyMissionLauncher::OnExchangeGetProduct});
  // Started last, since it asks at once and the handlers must be in place for the reply.
  start(WaitForCheckQuest(true));
}

void LuckyMissionLauncher::onAnySceneLoad() { SingleActivityController::Instance()->CloseActivityWebView(kLuckyPage); }

Routine LuckyMissionLauncher::WaitForCheckQuest(bool asksAtOnce) {
  if (asksAtOnce) co_await m_quests->SendGetQuest();
  for (;;) {
    // Awaiting the answer as well keeps the polls from overlapping, so they are ten seconds plus
    // the answer's time apart.
    co_await realSeconds(10);
    co_await m_quests->SendGetQuest();
  }
}

bool LuckyMissionLauncher::fails(const Json& reply) {
  constexpr int64_t kOver = -10;
  const int64_t code = reply["Code"].whole();
  if (code < 0) log::write(log::Info, "[LuckyMission] code:" + std::to_string(code));
  // This clears m_data, so a caller has to return when fails gives true.
  if (code == kOver) CloseEvent();
  return code < 0;
}

void LuckyMissionLauncher::OnQuestGetInfo(const Json& reply) {
  if (fails(reply)) return;
  const Json quests = reply["Data"];
  int found = 0;
  while (found < quests.count() && quests.at(found)["Type"].text() != "LuckyShop") ++found;
  // A reply without such a quest changes nothing: a round already shown runs on until its timer
  // ends it.
  if (found == quests.count()) return;
  const Json quest = quests.at(found);
  m_data.CurrentQuestKey = quests.key(found);

  // With both steps done a poll only compares rounds. A new one isn't taken from this reply:
  // CloseEvent clears the old state, and the poll ten seconds later picks the round up.
  if (!m_data.CurrentMissionRoundId.empty() && !m_data.NeedGetMissionInitData && !m_data.NeedGetRewardInitData) {
    if (quest["RoundId"].text() == m_data.CurrentMissionRoundId) return;
    note("LuckyShop有新局號!");
    return CloseEvent();
  }
  m_data.CurrentMissionRoundId = quest["RoundId"].text();
  m_data.CurrentQuestEndDate = quest["EndTs"].whole();
  note("現在有LuckyShop活動 RounndId:" + m_data.CurrentMissionRoundId);
  note("Start:" + operatorMoment(quest["StartTs"].whole()) + " End:" + operatorMoment(m_data.CurrentQuestEndDate) +
       " Now:" + operatorMoment(utcNow()));
  if (!noted("ISIN:", m_data.CurrentQuestEndDate > utcNow())) {
    m_data.CurrentMissionEndDate = 0;
    m_data.IsInRewardTime = false;
  } else if (m_data.NeedGetMissionInitData) {
    m_tasks->SendGetInfo(m_data.CurrentMissionRoundId);
    m_tasks->SendGetGuide();
  } else {
    m_tasks->SendGetTask(m_data.CurrentMissionRoundId,
                         m_data.AchieveTabs);  // an answer on the way to the shop was lost
  }
}

void LuckyMissionLauncher::OnAchieveGetInfo(const Json& reply) {
  // The shop is asked even when the tasks are refused. With the mission's end at 0, wantsAttention
  // then rests on the rewards alone.
  if (reply["Code"].whole() < 0) {
    m_data.CurrentMissionEndDate = 0;
    if (m_data.NeedGetRewardInitData) m_shop->SendGetInfo();
  }
  if (fails(reply)) return;
  m_data.AchieveTabs = textsOf(reply["Tab"]);
  if (std::exchange(m_data.NeedGetMissionInitData, false))
    m_tasks->SendGetTask(m_data.CurrentMissionRoundId, m_data.AchieveTabs);
}

void LuckyMissionLauncher::OnAchieveGetTask(const Json& reply) {
  // The tab list is empty after CloseEvent, so a late reply ends here, before front() needs an
  // element.
  if (fails(reply) || m_data.AchieveTabs.empty()) return;
  m_data.HasMissionComplete = std::ranges::any_of(m_data.AchieveTabs, [&](const std::string& tab) {
    return std::ranges::any_of(itemsOf(reply[tab]), [](const Json& task) { return task["Status"].whole() == 1; });
  });
  noted("Has Mission Complete:", m_data.HasMissionComplete);
  const Json first = reply[m_data.AchieveTabs.front()];
  if (first.count() == 0 || first.at(0).kind() != Json::Object) return CloseEvent();
  // The first task of the first tab gives the end for the whole mission.
  const int64_t end = first.at(0)["EndTs"].whole();
  if (std::exchange(m_data.CurrentMissionEndDate, end) != end) noteEnd("Mission", end);
  if (m_data.NeedGetRewardInitData) m_shop->SendGetInfo();
}

void LuckyMissionLauncher::OnExchangeGetInfo(const Json& reply) {
  if (fails(reply)) return;
  if (!reply["Data"].has(m_data.CurrentQuestKey)) return CloseEvent();
  const Json shop = reply["Data"][m_data.CurrentQuestKey];
  m_data.RewardTabs = textsOf(shop["PkgGroup"]);
  // Several polls may have asked the shop before its first reply came. Only the first one goes on,
  // so the timers aren't set twice.
  if (!std::exchange(m_data.NeedGetRewardInitData, false)) return;
  m_data.IsInRewardTime = m_data.CurrentQuestEndDate > utcNow();
  if (!m_data.IsInRewardTime) return;
  m_shop->SendGetProduct(shop["RoundId"].text());
  InitGamePrefab(shop["EndTs"].whole());
  noteEnd("Reward", shop["EndTs"].whole());
  noteEnd("Quest", m_data.CurrentQuestEndDate);
  // This timer only logs; the one in InitGamePrefab, set to the shop's end, closes the event.
  after(double(m_data.CurrentQuestEndDate - utcNow()), [] { note("Quest已結束!"); });
}

void LuckyMissionLauncher::OnExchangeGetProduct(const Json& reply) {
  if (fails(reply)) return;
  const auto canBuy = [stars = reply["Asset"][kStars].whole()](const Json& product) {
    // A product without a star source keeps price 0 and passes the star test. An absent Remain key
    // means no limit, but one at 0 rules the product out: 30 stars don't buy a 20-star product
    // whose Limit is 0.
    int64_t price = 0;
    for (const Json& source : itemsOf(product["Source"])) {
      if (source["ItemId"].text() == kStars) price = source["Amount"].whole();
    }
    const auto isUsedUp = [&](const char* key) {
      return product["Remain"].has(key) && product["Remain"][key].whole() == 0;
    };
    return price <= stars && !isUsedUp("Limit") && !isUsedUp("PlayerQuota");
  };
  m_data.HasRewardCanTake = std::ranges::any_of(m_data.RewardTabs, [&](const std::string& tab) {
    note("RewardTab:" + tab);
    return std::ranges::any_of(itemsOf(reply[tab]), canBuy);
  });
  noted("Has Reward Can Take:", m_data.HasRewardCanTake);
}

void LuckyMissionLauncher::InitGamePrefab(int64_t rewardEnd) {
  // An icon that already stands is shown again for the next round, so its click handler is added
  // just once.
  if (!m_icon) {
    placeIcon(m_LuckyMissionIconPrefab).click.add([] {
      SingleActivityController::Instance()->OpenActivityWebView(kLuckyPage);
    });
  }
  showIcon(true);
  m_icon->get<LuckyMissionIcon>()->endsAt = rewardEnd;
  CheckRedDot();
  every(60, {this, &LuckyMissionLauncher::CheckRedDot});
  after(double(rewardEnd - utcNow()), {this, [this] {
    note("活動已結束!");
    CloseEvent();
  }});
}

// What it asks for shows at the next check.
void LuckyMissionLauncher::CheckRedDot() {
  m_icon->get<LuckyMissionIcon>()->m_RedDot->setActive(noted("RedDotShow:", m_data.wantsAttention()));
  m_tasks->SendGetGuide();
  m_tasks->SendGetTask(m_data.CurrentMissionRoundId, m_data.AchieveTabs);
  m_shop->SendGetProduct(m_data.CurrentMissionRoundId);
}

void LuckyMissionLauncher::CloseEvent() {
  m_data = {};
  showIcon(false);
  onAnySceneLoad();
  // This has to precede start, or it would stop the new poll too. The minute check and the end
  // timer stop with it, and so can't reach into the next round.
  stopAll();
  start(WaitForCheckQuest(false));
}
