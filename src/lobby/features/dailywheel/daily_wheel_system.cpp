/*
 * Talks to the platform's wheel module and keeps its answers in one DailyWheelData per type.
 * Replies are stored first and then announced by events, to which the launcher and the screen
 * listen. GET_INFO has to come first: it fills enableWheelList and picks enterWheelType, on which
 * the other questions about wheels depend. Rewards go their own way, listed by GET_REWARD and
 * claimed one by one with TAKE_REWARD. The last part adds commands for testers.
 */
#include "lobby/features/dailywheel/daily_wheel_system.h"

#include "lobby/features/event_cheat_panel.h"
#include "lobby/features/feature_parts.h"

using Vyrn::Asked;
using Vyrn::logText;

static Json aboutWheel(DailyWheelSystem::ServerWheelType type) { return Json::object().set("Type", enumName(type)); }

// Adds the same two lists to a wheel question and to a spin: up to 10 history entries and 5 for
// the marquee.
static Json withDisplayParts(Json data) {
  constexpr int32_t kHistoryShowCount = 10, kMarqueeShowCount = 5;
  const auto latest = [](int32_t limit) { return Json::object().set("LastUpdTs", 0).set("Limit", limit); };
  return data.set("History", latest(kHistoryShowCount)).set("Marquee", latest(kMarqueeShowCount));
}

DailyWheelSystem::DailyWheelSystem(Ref<Vyrn::VyrnClient> client) : FeatureSystem(client, "LuckyWheel") {
  // The index is the type's number, so slot 0 belongs to None and entering() has data to return
  // before a wheel is listed.
  for (size_t i = 0; i < m_wheels.size(); ++i) m_wheels[i].wheelTypeName = enumName(ServerWheelType(i));
}

// Null for an unknown name and for "None" alike; callers then skip the entry.
DailyWheelData* DailyWheelSystem::wheelNamed(std::string_view name) {
  const ServerWheelType type = enumNamed<ServerWheelType>(name).value_or(None);
  return type == None ? nullptr : &wheel(type);
}

void DailyWheelSystem::SendGetInfo() {
  ask("GET_INFO", Json::object(), true, {this, &DailyWheelSystem::ReceiveGetInfo});
}

void DailyWheelSystem::ReceiveGetInfo(const Json& reply) {
  DDBug(logText(reply));
  // The count and the entering wheel are compared, not the whole list: from BASIC, FANCY to BASIC,
  // ROYAL is no change.
  const std::pair before{enableWheelList.size(), enterWheelType};
  const Json listed = reply["TypeList"];
  enableWheelList.clear();
  for (int i = 0; i < listed.count(); ++i) {
    DailyWheelData* data = wheelNamed(listed.key(i));
    if (!data) continue;
    data->spinCount = int32_t(listed.at(i).at(0).whole());
    data->spinMaxCount = int32_t(listed.at(i).at(1).whole());
    DDBug(text::format("{0} [{1},{2}]", {listed.key(i), data->spinCount, data->spinMaxCount}));
    if (reply.has("JpInterval")) data->jpUpdateInterval = reply["JpInterval"].number();
    data->BetUpdateInterval = reply["RefreshInterval"].number();
    // The distance from the start of the array is the type's number.
    enableWheelList.push_back(ServerWheelType(data - m_wheels.data()));
  }
  // With an empty list the old type stays, so entering() still refers to that wheel while the
  // launcher clears up.
  if (!enableWheelList.empty()) {
    enterWheelType = enableWheelList.front();
    DDBug(text::format("Set Enter Wheel Type: {0}", {enumName(enterWheelType)}));
  }
  OnGetInfoEvent(before != std::pair{enableWheelList.size(), enterWheelType});
}

Asked DailyWheelSystem::AskForWheels(bool isNeedRetry) {
  if (enableWheelList.empty()) return {};
  Json wanted = Json::list();
  std::string names;
  for (const ServerWheelType type : enableWheelList) {
    wanted.add(withDisplayParts(aboutWheel(type)));
    names += wheel(type).wheelTypeName + ",";
  }
  DDBug("SendGetWheel: " + names);
  return ask("GET_WHEEL", Json::object().set("WheelList", wanted), isNeedRetry,
             {this, &DailyWheelSystem::ReceiveGetWheel});
}

void DailyWheelSystem::ReceiveGetWheel(const Json& reply) {
  DDBug(logText(reply));
  for (const Json& entry : itemsOf(reply["DataList"])) {
    DailyWheelData* data = wheelNamed(entry["Type"].text());
    if (!data) continue;
    data->parseWheel(entry);
    DDBug(text::format("{0} loginDays:{1} [{2},{3}]",
                       {data->wheelTypeName, entry["LoginDay"].whole(), data->spinCount, data->spinMaxCount}));
    DDBug("Status: " + data->wheelInfo.status);
  }
  // Raised after the last entry is parsed, so listeners see finished data; the last event may
  // build or open the screen.
  OnGetBetAmountDataEvent();
  OnGetJpDataEvent();
  OnGetWheelEvent();
}

void DailyWheelSystem::SendUpdateJackpot() {
  if (enableWheelList.empty()) return;
  ask("UPD_JACKPOT", aboutWheel(enterWheelType), true, {this, &DailyWheelSystem::receiveUpdateJackpot});
}

void DailyWheelSystem::receiveUpdateJackpot(const Json& reply) {
  DDBug(logText(reply));
  // The reply names its wheel, so an amount asked for before the entering wheel changed still
  // reaches the right one.
  DailyWheelData* data = wheelNamed(reply["Type"].text());
  if (!data) return;
  data->jpShowValue = reply["Amount"].whole();
  if (reply.has("Interval")) data->jpUpdateInterval = reply["Interval"].number();
  OnGetJpDataEvent();
}

void DailyWheelSystem::SendRefresh() {
  ask("REFRESH", aboutWheel(enterWheelType), true, {this, &DailyWheelSystem::ReceiveRefresh});
}

void DailyWheelSystem::ReceiveRefresh(const Json& reply) {
  DDBug(logText(reply));
  // The entering wheel may have changed since the question; a reply that does not hold it is
  // dropped.
  if (!reply["DataList"].has(enumName(enterWheelType))) return;
  entering().setBetAmount(reply["DataList"][enumName(enterWheelType)]["BetAmount"].whole());
  // With a cost below 1 the amount is stored, but listeners are not told.
  if (entering().cost >= 1) OnGetBetAmountDataEvent();
}

Asked DailyWheelSystem::SendSpinWheel(ServerWheelType type) {
  if (type != enterWheelType)
    log::write(log::Warning, text::format("Wheel Type Error: {0} != {1}", {enumName(enterWheelType), enumName(type)}));
  // The handler keeps its own copy of type, so the result goes to the wheel that was spun. A Code
  // other than 0 leaves the wheel's data untouched.
  const auto read = [this, type](const Json& reply) {
    DDBug(logText(reply));
    if (reply["Code"].whole() != 0) return;
    wheel(type).parseSpin(reply);
    DDBug(text::format(" WinNum: {0}", {wheel(type).wheelInfo.winNum}));
  };
  return ask("SPIN_WHEEL", withDisplayParts(aboutWheel(type)), false, {this, read});
}

Asked DailyWheelSystem::SendGetReward() {
  return ask("GET_REWARD", Json::object().set("vyrn_id", vyrnId()).set("Kind", "Wheel").set("Mode", "Detail"), true,
             {this, &DailyWheelSystem::ReceiveGetReward});
}

// The keys under "Wheel" are reward ids: two keys send two TAKE_REWARD requests, an empty list
// none. Whoever awaits SendGetReward waits for the list, not for these claims.
void DailyWheelSystem::ReceiveGetReward(const Json& reply) {
  const Json left = reply["Wheel"];
  for (int i = 0; i < left.count(); ++i) SendTakeReward(std::string(left.key(i)));
}

Asked DailyWheelSystem::SendTakeReward(const std::string& rid) {
  return ask("TAKE_REWARD", Json::object().set("vyrn_id", vyrnId()).set("Rid", rid).set("Kind", "Wheel"), false,
             [](const Json& reply) {
    if (reply["Code"].whole() == 0) checkBalance(reply);
  });
}

Asked DailyWheelSystem::SendGetJPHistory() {
  return ask("GET_HISTORY", aboutWheel(enterWheelType).set("LastUpdTs", 0).set("ItemId", "Jackpot"), true,
             {this, [this](const Json& reply) {
    DDBug(logText(reply));
    if (entering().displays("History")) entering().ParseJPHistory(reply["DataList"]);
  }});
}

// --- for testers

void DailyWheelSystem::cheat(const std::string& cmdName, Json data, void (DailyWheelSystem::*then)()) {
  // Name and follow-up are copied because the reply can come after this call has returned. A null
  // follow-up reloads nothing.
  const auto read = [this, cmdName, then](const Json& reply) {
    debugLine("[DailyWheelSystem] Receive- " + cmdName + ":" + logText(reply));
    if (then) (this->*then)();
  };
  ask(cmdName, data, false, {this, read});
  debugLine("[DailyWheelSystem] Send- " + cmdName + ":" + logText(data));
}

void DailyWheelSystem::SetUpCheatKey() {
  const auto add = [this](const std::string& label, auto action) {
    PX_LobbyEventCheatPanel::AddItem("DailyWheel", label, {this, action});
  };
  const auto one = [](const char* key, int64_t value) { return Json::object().set(key, value); };
  // Holds the type from the time of setup, whereas the cost used below is read when the button is
  // pressed.
  const auto own = [type = enterWheelType](const char* key, int64_t value) { return aboutWheel(type).set(key, value); };
  constexpr auto reload = &DailyWheelSystem::SendGetWheel;
  add("刷新獎項", [this] { cheat("REFRESH_REWARD", Json::object(), &DailyWheelSystem::SendGetInfo); });
  add("任務進度+100%", [=, this] { cheat("SET_BET_AMOUNT", one("BetAmount", entering().cost), reload); });
  for (const int day : {-1, -2, -10})
    add(text::format("最後登入日{0}\n(進度歸0)", {day}), [=, this] { cheat("ADD_LAST_LOGIN", one("Day", day)); });
  add("最後旋轉日-2\n(獎項、DAY重置)", [=, this] { cheat("ADD_LAST_SPIN", own("Day", -2)); });
  add("JP+100000", [=, this] { cheat("ADD_JP", own("Amount", 100000)); });
  add("必中JP\n(上鎖的轉不到)", [this] { cheat("GET_JP", Json::object()); });
  for (int slice = 0; slice < 12; ++slice)
    add(text::format("必中Item_{0}", {slice}), [=, this] { cheat("MUST_REWARD", one("ItemId", slice)); });
  for (const int days : {0, 1, 2, 3, 4, 5, 6, 7, 14, 28}) {
    add(text::format("連續旋轉天數_{0}", {days}), [=, this] {
      // The second request does not wait for the first, and each reply reloads the wheels.
      cheat("SET_DAILY_SPIN", own("DailySpin", days), reload);
      cheat("SET_ROUND_CNT", own("RoundCnt", 0), reload);
    });
  }
}
