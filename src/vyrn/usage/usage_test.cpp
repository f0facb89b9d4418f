#include <algorithm>
#include <cstring>

#include "engine/service/database.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/http/platform_test.h"
#include "vyrn/usage/log_api.h"

namespace Vyrn {

namespace {

// A player at the platform, with the files that come with the client.
struct UsageHall : PlatformHall {
  VyrnLog::API& report = VyrnLog::API::Inst();
  VyrnLog* log;
  UsageHall() {
    device().id = "0123456789abcdef0123456789abcdef";
    log = &VyrnLog::Inst();
  }
  // What the platform was told since the last call: "log/send_stage {...}", the record alone.
  std::vector<std::string> told(double secs) {
    run(secs);
    std::vector<std::string> fresh;
    const auto all = server.journal("platform<*");
    for (; m_seen < all.size(); ++m_seen) {
      const std::string& key = all[m_seen].key;
      if (key.find('/') != key.npos)
        fresh.push_back(key.substr(9) + " " + Json::parse(all[m_seen].text)["cmd_data"].write());
    }
    return fresh;
  }
  std::string names(double secs) {  // of the games' own reports
    std::string all;
    for (const std::string& record : told(secs)) all += Json::parse(record.substr(record.find('{')))["coll"].text();
    return all;
  }
  void answer(const std::string& command, const std::string& data) { server.tell("platform " + command + " " + data); }

 private:
  size_t m_seen = 0;
};

using Stage = VyrnLog::API::ClassStage;

TEST(VyrnLog, ReportsInThePlatformsForm) {
  // What records share: "{c}" the context, "{d}" the device, "{0}" and "{1}" the times of the start and of the rest.
  const auto full = [](const char* record) {
    std::string text = record;
    for (const auto& [place, meaning] :
         {std::pair{"{c}", R"("Country":"","Region":"","Channel":"Shop","Distributor":1,"PublishVer":"1.2")"},
          {"{d}", R"("DEV":"Linux PC","SysVer":"Android OS 13 / API-","Resolution":"1280x720","Network":2)"},
          {"{0}", "17488584001000000"},
          {"{1}", "17488584027000000"}})
      for (size_t at; (at = text.find(place)) != text.npos;) text.replace(at, 3, meaning);
    return text;
  };
  const char* const expected[] = {
      R"(log/send_account_create {"CreateDate":20250602,"CreateTime":{0},"UserID":1001,"IMEI":"123456789abcdef","SysType":1,{c},{d},"MAC":"0123456789abcdef0123456789abcdef","Languages":"English","Nickname":"nick","OpenID":"999999","OpenNickname":"open","OpneType":1,"Gender":2,"Birthdate":20000101,"extra_data":{}})",
      R"(player/send_session_active {"LoginDate":20250602,"LoginTime":{0},"UserID":1001,"IMEI":"123456789abcdef","SysType":1,{c},{d},"Stage":0,"LV":5,"VipLV":6,"RoleID":4,"extra_data":{"a":1}})",
      R"(log/send_coin_balance {"UpdateDate":20250602,"UpdateTime":{1},"UserID":1001,"PublishVer":"1.2","CoinCode":1,"Num":20.5})",
      R"(log/send_item_balance {"UpdateDate":20250602,"UpdateTime":{1},"UserID":1001,"PublishVer":"1.2","ItemCode":2,"Num":3})",
      R"(log/send_coin_log {"UpdateDate":20250602,"UpdateTime":{1},"UserID":1001,"CoinCode":1,"PublishVer":"1.2","SetType":2,"Num":20,"Balance":5,"Reason":3})",
      R"(log/send_item_log {"UpdateDate":20250602,"UpdateTime":{1},"UserID":1001,"ItemCode":2,"PublishVer":"1.2","SetType":1,"Num":4,"Balance":7,"Reason":3,"Stage":12,"LV":7,"VipLV":6,"RoleID":4,"CoinCode":1,"CoinNum":20,"ExtendID":9,"UserMemo":"memo"})",
      R"(log/send_item_upgrade_log {"UpdateDate":20250602,"UpdateTime":{1},"UserID":1001,"ItemCode":2,"PublishVer":"1.2","ItemSN":3,"ItemLV":4,"Stage":12,"LV":7,"VipLV":6,"RoleID":4})",
      R"(store/send_game_consume {"ExchangeRate":1,"UserID":1001,"SysType":1,{c},{d},"ChargePoint":8,"Stage":12,"LV":7,"VipLV":6,"RoleID":4,"SaleCode":"sale","BuyNumber":30,"BuyNumberActual":30,"CurrencyName":"TWD","UserMemo":"","extra_data":{},"OrderID":"order-4567","VenderOrderID":"vendor","CreateDate":20250602,"CreateTime":17488296027000000})",
      R"(store/send_game_consume_get_item {"CreateTime":17488296027000000,"UserID":1001,"ItemCode":2,"Num":1,"Balance":8,"OrderID":"order-4567","distributor":1,"backend_id":8,"extra_data":{}})",
      R"(store/send_game_consume_get_coin {"CreateTime":17,"UserID":1001,"CoinCode":1,"Num":100,"GiftNum":50,"Balance":205,"OrderID":"o2","distributor":1,"backend_id":8,"extra_data":{}})",
      R"(log/send_stage {"PlayDate":20250602,"UserID":1001,"StartTime":{0},"EndTime":{1},"StageCode":12,{c},"Result":1,"Grades":3.5,"ConsumeAmount":45,"ContinueType":3,"LV":5,"VipLV":6,"RoleID":4,"EndLV":7,"EndVipLV":6,"EndRoleID":4,"extra_data":{}})",
      R"(log/send_custom_event {"EventDate":20250602,"EventKey":"***","UserID":1001,"StartTime":{1},"EndTime":{1},{c},"StatValue":1.5,"DiffValue":"b"})",
      R"(game_log/send_log {"coll":"tables","doc":{"id":1},"UserID":1001})",
      R"(player/send_session_length {"PlayDate":20250602,"UserID":1001,"StartTime":{0},"EndTime":{1},"TimeLength":3,"Intervals":0,"SysType":1,{c},"Stage":0,"LV":5,"VipLV":6,"RoleID":4,"EndStage":12,"EndLV":7,"EndVipLV":6,"EndRoleID":4,"extra_data":{}})"};

  UsageHall d;
  d.login();
  for (const char* record : expected) d.answer(std::string(record, std::strchr(record, ' ')), "{}");
  VyrnLog::API& report = d.report;
  report.SetChannel("Shop");
  report.SetPublishVer("1.2");
  report.SetDistributor(LogCodes::Distributor::GooglePlay);
  report.SetCurrencyName("TWD");
  report.SetRoleId(4);
  report.SetLevel(5);
  report.SetVipLevel(6);
  for (int i = 0; i < 2; ++i) report.FirstStart(1, "", "nick", "open", LogCodes::Gender::Male, 20000101);
  report.AppStart(Json::object().set("a", 1));
  report.Session.Start();
  report.Stage.Start(12, Stage::ContinueType::Pay);
  report.SetLevel(7);
  d.run(2.6);
  report.CoinBalance(1, 20.5);
  report.ItemBalance(2, 3);
  report.CoinChange(1, -20, 5, 3);
  report.ItemChange(2, 4, 7, 3, 1, 20, 9, "memo");
  report.ItemUpgrade(2, 3, 4);
  report.GameConsume("order-4567890", "vendor", 8, "sale", 30).GetItem(2, 1, 8);
  auto purchase = report.ServerGameConsume(8, "sale", 15);
  purchase.SetOrderParam(17, "o2");
  purchase.GetCoin(1, 100, 205, 50);
  report.Stage.End(Stage::Result::Success, 3.5);
  report.CustomEvent[7].Start(1.5f, "a");
  report.CustomEvent[7].End(NAN, "b");
  report.GameLog("tables", Json::object().set("id", 1));
  report.Session.End();

  d.log->StartSendSchduler(d.client);
  const std::vector<std::string> told = d.told(1);
  ASSERT_EQ(told.size(), std::size(expected));
  for (size_t i = 0; i < told.size(); ++i) EXPECT_EQ(told[i], full(expected[i]));
}

TEST(VyrnLog, MendsWhatIsOutOfRange) {
  UsageHall d;
  d.login();
  for (const char* name : {"log/send_coin_log", "log/send_stage"}) d.answer(name, "{}");
  for (const char* line : {"CoinChange invalid changeNum: 0, changeNum is set to 0.001", "itemLv must > 0"})
    d.expect(line);
  d.report.CoinChange(1, 0, -3, 9);
  d.report.ItemUpgrade(1, 1, -1);
  d.report.Stage.End(Stage::Result::Abort, 100'000'000);
  d.log->StartSendSchduler(d.client);
  const std::vector<std::string> told = d.told(1);
  ASSERT_EQ(told.size(), 2u);
  EXPECT_NE(told[0].find(R"("SetType":1,"Num":0.001,"Balance":0,)"), std::string::npos) << told[0];
  EXPECT_NE(told[1].find(R"("StageCode":0,)"), std::string::npos) << told[1];
  EXPECT_NE(told[1].find(R"("Result":3,"Grades":0,"ConsumeAmount":0,"ContinueType":0)"), std::string::npos) << told[1];
}

TEST(VyrnLog, KnowsThePlatformsNumbers) {
  const std::pair<int64_t, int> gaps[] = {{-1, 0},      {0, 0},        {1, 1},       {3600, 1},  {3601, 2},
                                          {18000, 5},   {28800, 6},    {86400, 8},   {86401, 9}, {604800, 11},
                                          {604801, 12}, {2419200, 13}, {2419201, 14}};
  for (const auto& [seconds, code] : gaps) EXPECT_EQ(int(VyrnLog::GetIntervals(seconds)), code) << seconds;
  for (const auto& [from, code] : {std::pair{"tencent_x", 7}, {"guest", 101}, {"linux", 102}, {"facebook", 1}})
    EXPECT_EQ(VyrnLog::GetOpenType(from), code);
  EXPECT_THROW(VyrnLog::GetOpenType("mail"), VyrnException);

  UsageHall d;
  EXPECT_EQ(d.log->BackendMappings.at(1).name, "Credits");
}

TEST(VyrnLog, SendsARecordUntilItIsAccepted) {
  UsageHall d;
  d.log->StartSendSchduler(d.client);
  for (const char* name : {"a", "b", "c"}) d.report.GameLog(name, {});
  EXPECT_EQ(d.names(1), "") << "nobody has logged in";
  d.answer("game_log/send_log", R"({"log_status":1})");
  d.login();
  EXPECT_EQ(d.names(60), "a");
  d.answer("game_log/send_log", R"({"log_status":0})");
  EXPECT_EQ(d.names(60), "abc");
  EXPECT_EQ(d.log->Count(), 0);

  d.server.fault("http>/platform/*", "drop");  // the client goes before its time-out
  d.report.GameLog("d", {});
  {
    VyrnClient brief;
    brief.clone(d.client);
    d.log->StopSendSchduler();
    d.run(60);
    d.log->StartSendSchduler(brief, 60, 30);
    EXPECT_EQ(d.names(1), "d");
  }
  d.log->StartSendSchduler(d.client);
  EXPECT_EQ(d.names(1), "d");
  EXPECT_EQ(d.log->Count(), 0);
}

TEST(VyrnLog, OutlivesTheRun) {
  UsageHall d;
  d.login();
  d.answer("game_log/send_log", "{}");
  d.log->MaxLog = 4;
  for (const char* name : {"a", "b", "c", "d", "e"}) d.report.GameLog(name, Json::object().set("MAC", device().id));
  host::paused(true);
  const std::string onDisk = files::read("VyrnLog.data") + files::read("VyrnLog.data-wal");
  EXPECT_NE(onDisk.find("VyrnLog_log_v0_"), onDisk.npos);
  EXPECT_EQ(onDisk.find(device().id), onDisk.npos);
  Database("VyrnLog.data")
      .run("delete from LSKeyValue where rowid = (select min(rowid) from LSKeyValue where key like 'VyrnLog_log%')");

  VyrnLog next;
  EXPECT_EQ(next.Count(), 4);
  next.StartSendSchduler(d.client);
  const std::string names = d.names(1);
  EXPECT_EQ(names.size(), 3u) << "one record was lost";
  EXPECT_TRUE(std::ranges::is_sorted(names)) << names;
  EXPECT_EQ(names.find('a'), names.npos);
}

}  // namespace

}  // namespace Vyrn
