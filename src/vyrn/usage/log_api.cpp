/*
 * Turns what happens in a game, from its first start to purchases, stages and custom events, into
 * JSON records and hands them to VyrnLog's pushLog(). One API object, reached through Inst(),
 * keeps what the records share, such as the user ID, the channel and the current stage. Sessions,
 * stages and custom events are begun with Start() and send their record in End(). GameConsume()
 * and ServerGameConsume() return an object through which the coins and items of that purchase are
 * reported, and both add to the spend of the current stage.
 */
#include "vyrn/usage/log_api.h"

#include "engine/service/device.h"
#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"

namespace Vyrn {

namespace {

constexpr int kUtc = 0, kReports = 8;  // hours east: reports are in UTC+8, but for the times of purchases

// The hours are added before the date is split up, so the day changes at midnight of that zone:
// 20:00 UTC on 24 December 2026 gives 20261225 for reports and 20261224 with kUtc.
int64_t dateOf(int64_t unixMs, int zone = kReports) {  // 20261224
  const DateTime at{DateTime::of(1970, 1, 1).ticks + (unixMs + zone * 3'600'000) * 10'000};
  const Date date = at.parts();
  return date.year * 10'000 + date.month * 100 + date.day;
}

// The zone's hours are part of the number: 1000 ms gives 10'000'000 with kUtc, but 288'010'000'000
// with the default zone. Times from different zones can't be compared directly.
int64_t timeOf(int64_t unixMs, int zone = kReports) {  // in 100 ns since 1970
  return (unixMs + zone * 3'600'000) * 10'000;
}

// Length is counted by text::units(), not in bytes. A text of exactly the permitted length passes
// unchanged; a longer one loses its end and leaves a warning.
std::string cut(std::string_view text, int most, std::string_view warning) {
  if (text::units(text) <= most) return std::string(text);
  VyrnDebug::LogWarning(warning);
  return text::part(text, 0, most);
}

// NaN fails the comparison too, so it also becomes 0 with a warning.
double notNegative(double value, std::string_view warning) {
  if (value >= 0) return value;
  VyrnDebug::LogWarning(warning);
  return 0;
}

// Set up while the program loads, so that the user ID follows each login without a call from the
// game. The value itself is never read; it exists to run the initializer.
[[maybe_unused]] const bool kListens = [] {
  VyrnClient::loggedIn.add([](VyrnClient& client) { VyrnLog::API::Inst().SetUserId(client.VyrnId()); });
  return true;
}();

}  // namespace

// Made on first use and never deleted, so it can still be used while other static objects are
// destroyed at exit.
VyrnLog::API& VyrnLog::API::Inst() {
  static auto* const the = new API;
  return *the;
}

void VyrnLog::API::SetChannel(std::string_view channel) {
  m_channel = cut(channel, 20, "channel length must be less than or equal to 20");
}
void VyrnLog::API::SetPublishVer(std::string_view publishVer) {
  m_publishVer = cut(publishVer, 20, "publishVer length me be less than or equal to 20");
}

// --- what records have in common

void VyrnLog::API::addContext(Json& record) const {
  record.set("Country", "").set("Region", "").set("Channel", m_channel).set("Distributor", m_distributor);
  record.set("PublishVer", m_publishVer);
}

// The system's version is shortened to 20 without a warning, unlike the texts that go through
// cut().
void VyrnLog::API::addDevice(Json& record) const {
  record.set("DEV", device().model).set("SysVer", text::part(device().system, 0, 20));
  record.set("Resolution", GetResolution()).set("Network", GetNetwork());
}

// The prefix lets one record hold the player twice: without one the keys are LV, VipLV and RoleID,
// with "End" they are EndLV, EndVipLV and EndRoleID.
void VyrnLog::API::addLevels(Json& record, const Player& player, const std::string& prefix) {
  record.set(prefix + "LV", player.level).set(prefix + "VipLV", player.vipLevel);
  record.set(prefix + "RoleID", player.roleId);
}

// --- the installation and its starts

Json VyrnLog::API::GetAccountCreateData(int32_t openType, std::string fromId, std::string_view nickName,
                                        std::string_view openNickName, LogCodes::Gender gender, int32_t birthdate,
                                        Json extraData) const {
  // Read once, so that the date and the time belong to the same instant even around midnight.
  const int64_t now = Clock::unixMs();
  Json record = Json::object().set("CreateDate", dateOf(now)).set("CreateTime", timeOf(now)).set("UserID", m_userId);
  record.set("IMEI", VyrnUtility::GetTruncatedDeviceId(15)).set("SysType", GetSysType());
  addContext(record);
  addDevice(record);
  record.set("MAC", VyrnUtility::MacIDFV()).set("Languages", device().language);
  record.set("Nickname", cut(nickName, 50, "GetAccountCreateData NickName.Length must <= 50"));
  record.set("OpenID", fromId.empty() ? "999999" : fromId);
  record.set("OpenNickname", cut(openNickName, 50, "GetAccountCreateData openNickName.Length must <= 50"));
  record.set("OpneType", openType).set("Gender", gender).set("Birthdate", birthdate);
  return record.set("extra_data", std::move(extraData));
}

void VyrnLog::API::FirstStart(int32_t openType, std::string fromId, std::string_view nickName,
                              std::string_view openNickName, LogCodes::Gender gender, int32_t birthdate,
                              Json extraData) {
  constexpr const char* kStarted = "Vyrn_FirstStarted";
  // The mark is kept in the settings, so later starts of the same installation send nothing.
  if (settings::number(kStarted) == 1) return;
  VyrnLog::Inst().pushLog("log", "send_account_create",
                          GetAccountCreateData(openType, std::move(fromId), nickName, openNickName, gender, birthdate,
                                               std::move(extraData)));
  // Set only after pushLog() has returned; if building or pushing the record throws, the next
  // start tries again.
  settings::setNumber(kStarted, 1);
}

void VyrnLog::API::AppStart(Json extraData) {
  constexpr const char* kLastStart = "Vyrn_LastSessionActiveTime";
  const int64_t now = Clock::unixMs();
  const double last = settings::number(kLastStart, -1);
  // Whole seconds since the previous start, with the fraction cut off: 90'500 ms count as 90.
  // Without a stored start GetIntervals() gets -1. The result is kept because each session's End()
  // reports it too.
  m_appStartInterval = GetIntervals(last > 0 ? int64_t((double(now) - last) / 1000) : -1);
  // Must come after the old value has been read, or the interval would always be about zero.
  settings::set(kLastStart, std::to_string(now));

  Json record = Json::object().set("LoginDate", dateOf(now)).set("LoginTime", timeOf(now)).set("UserID", m_userId);
  record.set("IMEI", VyrnUtility::GetTruncatedDeviceId(15)).set("SysType", GetSysType());
  addContext(record);
  addDevice(record);
  addLevels(record.set("Stage", Stage.StageCode), player());
  VyrnLog::Inst().pushLog("player", "send_session_active", record.set("extra_data", std::move(extraData)));
}

// --- coins and items

void VyrnLog::API::CoinBalance(int32_t coinBackendId, double num) { balance("Coin", coinBackendId, num); }
void VyrnLog::API::ItemBalance(int32_t itemBackendId, double num) { balance("Item", itemBackendId, num); }

// The kind, "Coin" or "Item", names the code's field and chooses the record's destination; a
// negative amount is logged as an error and sent as 0.
void VyrnLog::API::balance(const std::string& kind, int32_t code, double num) const {
  if (num < 0) {
    VyrnDebug::LogError("VyrnLog.API.Inst." + kind + "Balance error: num must >= 0, set to 0");
    num = 0;
  }
  const int64_t now = Clock::unixMs();
  Json record = Json::object().set("UpdateDate", dateOf(now)).set("UpdateTime", timeOf(now)).set("UserID", m_userId);
  record.set("PublishVer", m_publishVer).set(kind + "Code", code).set("Num", num);
  VyrnLog::Inst().pushLog("log", kind == "Coin" ? "send_coin_balance" : "send_item_balance", record);
}

// Builds the part that coin and item changes share; ItemChange() adds its own fields to it before
// pushing.
Json VyrnLog::API::change(const std::string& kind, int32_t code, double changeNum, double resultBalance,
                          int32_t reason) const {
  constexpr int32_t kGet = 1, kConsume = 2;
  const std::string what = "VyrnLog.API.Inst." + kind + "Change ";
  // SetType has only a value for gaining and one for consuming, so a change of 0 is turned into a
  // tiny gain of 0.001 and logged as an error.
  if (changeNum == 0) {
    VyrnDebug::LogError(what + "invalid changeNum: 0, changeNum is set to 0.001");
    changeNum = 0.001;
  }
  const int64_t now = Clock::unixMs();
  Json record = Json::object().set("UpdateDate", dateOf(now)).set("UpdateTime", timeOf(now)).set("UserID", m_userId);
  record.set(kind + "Code", code).set("PublishVer", m_publishVer);
  // The sign moves into SetType and Num keeps the size: a change of -5 is sent as type 2 with Num
  // 5.
  record.set("SetType", changeNum > 0 ? kGet : kConsume).set("Num", std::abs(changeNum));
  record.set("Balance", notNegative(resultBalance, what + "error: resultBalance must >=0, set to 0.0"));
  return record.set("Reason", reason);
}

void VyrnLog::API::CoinChange(int32_t coinBackendId, double changeNum, double resultBalance, int32_t reason) {
  VyrnLog::Inst().pushLog("log", "send_coin_log", change("Coin", coinBackendId, changeNum, resultBalance, reason));
}

void VyrnLog::API::ItemChange(int32_t itemBackendId, double changeNum, double resultBalance, int32_t reason,
                              int32_t consumeCoinCode, double consumeCoinNum, int32_t extendId,
                              std::string_view userMemo) {
  Json record = change("Item", itemBackendId, changeNum, resultBalance, reason);
  addLevels(record.set("Stage", Stage.StageCode), player());
  record.set("CoinCode", consumeCoinCode);
  record.set("CoinNum",
             notNegative(consumeCoinNum, "VyrnLog.API.Inst.ItemChange error: consumeCoinNum must >=0, set to 0.0"));
  record.set("ExtendID", extendId);
  record.set("UserMemo", cut(userMemo, 100, "VyrnLog.API.Inst.ItemChange error: userMemo length too long, truncated"));
  VyrnLog::Inst().pushLog("log", "send_item_log", record);
}

void VyrnLog::API::ItemUpgrade(int32_t itemBackendId, int32_t itemSn, int32_t itemLv) {
  // A negative number ends the call without a record, whereas the balance methods replace it with
  // 0 and still send. Zero is accepted for both arguments.
  if (itemSn < 0) return VyrnDebug::LogError("VyrnLog.API.Inst error: itemSn must > 0");
  if (itemLv < 0) return VyrnDebug::LogError("VyrnLog.API.Inst error: itemLv must > 0");
  const int64_t now = Clock::unixMs();
  Json record = Json::object().set("UpdateDate", dateOf(now)).set("UpdateTime", timeOf(now)).set("UserID", m_userId);
  record.set("ItemCode", itemBackendId).set("PublishVer", m_publishVer).set("ItemSN", itemSn).set("ItemLV", itemLv);
  addLevels(record.set("Stage", Stage.StageCode), player());
  VyrnLog::Inst().pushLog("log", "send_item_upgrade_log", record);
}

void VyrnLog::API::GameLog(const std::string& coll, Json doc) {
  // The document goes out as the caller made it: no user ID, channel or time is added here.
  VyrnLog::Inst().pushLog("game_log", "send_log", Json::object().set("coll", coll).set("doc", std::move(doc)));
}

// --- purchases

Json VyrnLog::API::getGameConsumeData(int32_t chargePoint, std::string_view saleCode, double buyNumberActual,
                                      std::string_view userMemo, Json extraData) {
  const std::string what = "VyrnLog.API.Inst.GetGameConsumeData.";
  // Written as a negated comparison so that NaN is caught too. This only warns: the amount still
  // goes into the record.
  if (!(buyNumberActual > 0)) VyrnDebug::LogWarning(what + "buyNumberActual must be greater than 0.0");
  // Building the record thus has a side effect: the amount counts towards ConsumeAmount of the
  // stage. Calling this twice for one purchase would count it twice.
  Stage.AccumulativeSpend += buyNumberActual;

  Json record = Json::object().set("ExchangeRate", 1).set("UserID", m_userId).set("SysType", GetSysType());
  addContext(record);
  addDevice(record);
  addLevels(record.set("ChargePoint", chargePoint).set("Stage", Stage.StageCode), player());
  record.set("SaleCode", cut(saleCode, 50, what + "saleCode length must be less than 50"));
  record.set("BuyNumber", buyNumberActual).set("BuyNumberActual", buyNumberActual);
  record.set("CurrencyName", m_currencyName);
  record.set("UserMemo", cut(userMemo, 100, what + "userMemo length must be less than 100"));
  return record.set("extra_data", std::move(extraData));
}

VyrnLog::API::ClassGameConsume VyrnLog::API::GameConsume(std::string_view orderId, std::string_view venderOrderId,
                                                         int32_t chargePoint, std::string_view saleCode,
                                                         double buyNumberActual, std::string_view userMemo,
                                                         Json extraData) {
  const int64_t now = Clock::unixMs();
  const std::string what = "VyrnLog.API.Inst.GameConsume.";
  ClassGameConsume purchase;
  // Purchases use UTC, unlike the other records. Milliseconds counted in 100 ns are multiples of
  // 10'000 and so of 16, which a double holds exactly up to 2^57, so gain() gets the same whole
  // number back.
  purchase.m_createTime = double(timeOf(now, kUtc));
  purchase.m_orderId = cut(orderId, 10, what + "orderId must be less than 10 characters");
  purchase.m_chargePoint = chargePoint;
  Json record = getGameConsumeData(chargePoint, saleCode, buyNumberActual, userMemo, std::move(extraData));
  // The shortened ID is used here and in the purchase, so that the records from GetItem() and
  // GetCoin() carry the same OrderID as this one.
  record.set("OrderID", purchase.m_orderId);
  record.set("VenderOrderID", cut(venderOrderId, 50, what + "venderOrderId must be less than 50 characters"));
  record.set("CreateDate", dateOf(now, kUtc)).set("CreateTime", timeOf(now, kUtc));
  VyrnLog::Inst().pushLog("store", "send_game_consume", record);
  return purchase;
}

VyrnLog::API::ClassServerGameConsume VyrnLog::API::ServerGameConsume(int32_t chargePoint, std::string_view saleCode,
                                                                     double buyNumberActual, std::string_view userMemo,
                                                                     Json extraData) {
  // Nothing is pushed here: the record stays in m_logData. SetOrderParam() has to supply the
  // order's ID and time before GetItem() or GetCoin(), whose records contain both.
  ClassServerGameConsume purchase;
  purchase.m_chargePoint = chargePoint;
  purchase.m_logData = getGameConsumeData(chargePoint, saleCode, buyNumberActual, userMemo, std::move(extraData));
  return purchase;
}

void VyrnLog::API::ClassGameConsume::gain(const std::string& kind, int32_t code, double num, std::optional<double> gift,
                                          double balance, Json extraData) const {
  Json record = Json::object().set("CreateTime", int64_t(m_createTime)).set("UserID", API::Inst().m_userId);
  record.set(kind + "Code", code).set("Num", num);
  // Tests whether a gift was passed, not its size: a server purchase with a gift of 0 still sends
  // GiftNum, while the plain purchase leaves the field out.
  if (gift) record.set("GiftNum", *gift);
  record.set("Balance", balance).set("OrderID", m_orderId).set("distributor", API::Inst().m_distributor);
  record.set("backend_id", m_chargePoint).set("extra_data", std::move(extraData));
  VyrnLog::Inst().pushLog("store", kind == "Coin" ? "send_game_consume_get_coin" : "send_game_consume_get_item",
                          record);
}

void VyrnLog::API::ClassGameConsume::GetItem(int32_t itemBackendId, double gainValue, double resultBalance,
                                             Json extraData) const {
  gain("Item", itemBackendId, gainValue, {}, resultBalance, std::move(extraData));
}
void VyrnLog::API::ClassGameConsume::GetCoin(int32_t coinBackendId, double gainValue, double resultBalance,
                                             Json extraData) const {
  gain("Coin", coinBackendId, gainValue, {}, resultBalance, std::move(extraData));
}

void VyrnLog::API::ClassServerGameConsume::SetOrderParam(double createTime, std::string orderId) {
  // Both values are taken as they are: the ID isn't shortened as in GameConsume(), and gain()
  // writes the time without converting it, apart from dropping a fraction.
  m_createTime = createTime;
  m_orderId = std::move(orderId);
}
void VyrnLog::API::ClassServerGameConsume::GetItem(int32_t itemBackendId, double gainValue, double resultBalance,
                                                   double giftValue, Json extraData) const {
  gain("Item", itemBackendId, gainValue, giftValue, resultBalance, std::move(extraData));
}
void VyrnLog::API::ClassServerGameConsume::GetCoin(int32_t coinBackendId, double gainValue, double resultBalance,
                                                   double giftValue, Json extraData) const {
  gain("Coin", coinBackendId, gainValue, giftValue, resultBalance, std::move(extraData));
}

// --- sessions and stages

void VyrnLog::API::ClassSession::Start() {
  m_startMs = Clock::unixMs();
  // The player's state at the start, which End() reports beside the state at that later moment.
  m_start = API::Inst().player();
  m_started = true;
}

void VyrnLog::API::ClassSession::End(Json extraData) {
  // A session that was never started begins and ends here, with a length of about 0. The same
  // happens when End() is called twice.
  if (!m_started) Start();
  m_started = false;
  const API& api = API::Inst();
  const int64_t now = Clock::unixMs();
  // The session belongs to the day on which it began, even if it ends after midnight; a stage is
  // dated by its end.
  Json record = Json::object().set("PlayDate", dateOf(m_startMs)).set("UserID", api.m_userId);
  record.set("StartTime", timeOf(m_startMs)).set("EndTime", timeOf(now));
  // Rounds to the nearest second, with halves going to the even one in the default rounding mode:
  // 2500 ms give 2 and 3500 give 4.
  record.set("TimeLength", int64_t(std::nearbyint(double(now - m_startMs) / 1000)));
  record.set("Intervals", api.m_appStartInterval).set("SysType", GetSysType());
  api.addContext(record);
  addLevels(record.set("Stage", m_start.stage), m_start);
  addLevels(record.set("EndStage", api.Stage.StageCode), api.player(), "End");
  VyrnLog::Inst().pushLog("player", "send_session_length", record.set("extra_data", std::move(extraData)));
}

void VyrnLog::API::ClassStage::Start(int32_t stageCode, ContinueType stageContinueType) {
  StageCode = stageCode;
  // Spending is counted per stage, so purchases made before this call don't count for the new one.
  // Starting again without End() drops the earlier stage without a record.
  AccumulativeSpend = 0;
  m_continueType = stageContinueType;
  m_startMs = Clock::unixMs();
  m_start = API::Inst().player();
  m_started = true;
}

void VyrnLog::API::ClassStage::End(Result result, double grades, Json extraData) {
  if (!m_started) {
    VyrnDebug::LogWarning("VyrnLog.API.Inst.Stage.End Stage ends without starting, StageCode is set as 0");
    // Start() also clears the spend, so a stage that wasn't started reports a ConsumeAmount of 0.
    Start(0);
  }
  // StageCode is left as it is, so items and purchases recorded between stages still carry the
  // last stage's code.
  m_started = false;
  // Values out of range become 0 rather than the nearest limit: 100'000'000 is sent as 0, not as
  // 99'999'999.99. NaN fails both comparisons and becomes 0 as well.
  const auto checked = [](const char* name, double value) {
    if (value >= 0 && value <= 99'999'999.99) return value;
    VyrnDebug::LogWarning(text::format("VyrnLog.API.Inst.Stage.End invalid {0}: {1}, set to 0.0", {name, value}));
    return 0.0;
  };
  AccumulativeSpend = checked("AccumulativeSpend", AccumulativeSpend);
  const API& api = API::Inst();
  const int64_t now = Clock::unixMs();
  Json record = Json::object().set("PlayDate", dateOf(now)).set("UserID", api.m_userId);
  record.set("StartTime", timeOf(m_startMs)).set("EndTime", timeOf(now)).set("StageCode", StageCode);
  api.addContext(record);
  record.set("Result", result).set("Grades", checked("grades", grades)).set("ConsumeAmount", AccumulativeSpend);
  addLevels(record.set("ContinueType", m_continueType), m_start);
  addLevels(record, api.player(), "End");
  VyrnLog::Inst().pushLog("log", "send_stage", record.set("extra_data", std::move(extraData)));
}

// --- events of the game's own

VyrnLog::API::ClassCustomEvent::CustomEvent& VyrnLog::API::ClassCustomEvent::operator[](int32_t eventKey) {
  // The first use of a key creates its event. The key is written into the event because Remove()
  // needs it to find the entry again.
  class CustomEvent& event = m_eventPool[eventKey];
  event.m_eventKey = eventKey;
  return event;
}

// NaN and an absent text mean "leave as it is", so values given to Start() last until End() unless
// that brings new ones. An empty text does replace the old one.
void VyrnLog::API::ClassCustomEvent::CustomEvent::SetValue(float stat, const std::optional<std::string>& diff) {
  if (!std::isnan(stat)) m_statValue = stat;
  if (diff) m_diffValue = *diff;
}

void VyrnLog::API::ClassCustomEvent::CustomEvent::Start(float stat, const std::optional<std::string>& diff) {
  m_startMs = Clock::unixMs();
  SetValue(stat, diff);
}

void VyrnLog::API::ClassCustomEvent::CustomEvent::End(float stat, const std::optional<std::string>& diff) {
  // A start time of 0 marks an event that hasn't started; it then begins and ends at about the
  // same moment.
  if (m_startMs == 0) Start();
  SetValue(stat, diff);
  const API& api = API::Inst();
  Json record = Json::object().set("EventDate", dateOf(m_startMs)).set("EventKey", m_eventKey);
  record.set("UserID", api.m_userId).set("StartTime", timeOf(m_startMs)).set("EndTime", timeOf(Clock::unixMs()));
  api.addContext(record);
  VyrnLog::Inst().pushLog("log", "send_custom_event",
                          record.set("StatValue", text::Value(m_statValue).real).set("DiffValue", m_diffValue));
  // This destroys the event itself, so it has to be the last step, and a reference obtained from
  // operator[] must not be used after End(). The next use of the key begins with a new event.
  Remove();
}

bool VyrnLog::API::ClassCustomEvent::CustomEvent::Remove() {
  // The cast passes a copy of the key, since the member itself disappears with the entry being
  // erased.
  return API::Inst().CustomEvent.m_eventPool.erase(int32_t(m_eventKey)) > 0;
}

}  // namespace Vyrn
