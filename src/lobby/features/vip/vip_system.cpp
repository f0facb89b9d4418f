/*
 * Talks to the platform's VIP module and keeps the answers in data for the pages to read. Each
 * Send method goes through request, which logs the reply and hands it to its Receive method only
 * if the code isn't negative. Changes to the player's level, guide step or reward count then reach
 * the badge through showOnBar. The level tables must have arrived before detail or the per-level
 * cheats are of use.
 */
#include "lobby/features/vip/vip_system.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/features/event_cheat_panel.h"
#include "lobby/pages/operator_time.h"

using Vyrn::Asked;

// Needs the list of that type to be filled, which hasTables tells. Royal has a single entry that
// matters, the first; for the others the level is held within the list, so with levels 0 to 5 a
// level of 9 gives the entry of 5.
const VipDetail& VIP_Data::detail(VIPType type, int32_t level) const {
  return type == VIPType::Royal ? VipRoyalDetailList.at(0) : VipDetailList.at(size_t(std::clamp(level, 0, maxLevel())));
}

VIPSystem::VIPSystem(Ref<Vyrn::VyrnClient> client)
    : RewardSystem(client, "VipSystem",
                   {"VIP_GET_REWARD", "VIP_TAKE_REWARD", "BetBonus", "ResultTs", RewardRecord::Init}) {
  // The dot depends on the number of untaken rewards, so each count redraws it.
  counted.add({this, &VIPSystem::showOnBar});
}

static void logReply(const std::string& cmdName, const Json& reply) {
  // The answer to VIP_CHG_LEVEL when the level stays as it was. Being negative, it also keeps
  // ReceiveGhangeLevel from running, so no level change is announced.
  constexpr int64_t kSameLevel = -101;
  struct Lines {
    const char* subject;  // of a failure
    bool tellsReply;
  };
  static const std::map<std::string, Lines> kLines{
      {"VIP_GET_INFO", {"Get VIP info", true}},      {"VIP_GET_LEVEL_INFO", {"Get level info", false}},
      {"VIP_CHG_LEVEL", {"Get change level", true}}, {"VIP_GET_REWARD", {"Get Reward", true}},
      {"VIP_TAKE_REWARD", {"Take Reward", false}},   {"VIP_GET_HISTORY", {"Get History", true}}};
  const auto lines = kLines.find(cmdName);
  // Commands without an entry, such as VIP_ADD_GUIDE, leave no line in the log.
  if (lines == kLines.end()) return;
  if (lines->second.tellsReply) VIPSystem::DDBug(Vyrn::logText(reply));
  const int64_t code = reply["Code"].whole();
  if (cmdName == "VIP_CHG_LEVEL" && code == kSameLevel)
    VIPSystem::DDBug("Vip Level not changed");
  else if (code < 0)
    VIPSystem::DDBug(text::format("{0} Failed!   Code:{1}", {lines->second.subject, code}));
}

Asked VIPSystem::request(const std::string& cmdName, Json cmdData, Read good) {
  return ask(cmdName, std::move(cmdData), false, [cmdName, good](const Json& reply) {
    logReply(cmdName, reply);
    // A command may come without a handler, as SendChangeNewbie's does, hence the test of good.
    if (reply["Code"].whole() >= 0 && good) good(reply);
  });
}

void VIPSystem::showOnBar() {
  // A reward count may arrive before the first VIP_GET_INFO; the default level 0 must not be shown
  // as the player's own.
  if (!m_knowsPlayer) return;
  const PlayerVipInfo& player = data.PlayerInfo;
  // The mark is stored even if there is no top bar at the moment, and only the bar's own widgets
  // depend on one being there.
  playersVip = VipMark{player.VipLevel, player.VipType, TotalUnTakeReward, player.NewbieStep >= 1};
  if (const Ref<Lobby_TopBar> bar = Lobby_TopBar::Instance()) {
    bar->SetupVIPLv(player.VipLevel, player.VipType);
    bar->SetVIPRedDot(TotalUnTakeReward > 0);
  }
}

Asked VIPSystem::SendGetInfo() {
  return request("VIP_GET_INFO", Json::object().set("VipType", "Normal").set("LevelInfo", false),
                 {this, &VIPSystem::ReceiveGetInfo});
}

void VIPSystem::ReceiveGetInfo(const Json& reply) {
  const int64_t margin = Random::global().range(5, 10);  // so that the platform is through with a level that ends
  // The countdown becomes a fixed moment: 3600 with a margin of 7 ends at utcNow() + 3607. A
  // negative guide step is raised to 0, so the guide counts as unseen.
  data.PlayerInfo = {enumOf<VIPType>(reply["VipType"]),
                     int32_t(reply["VipLevel"].whole()),
                     reply["VipPoint"].whole(),
                     reply["BetBonus"].whole(),
                     reply["BonusTs"].whole(),
                     utcNow() + reply["LvCountDown"].whole() + margin,
                     std::max(int32_t(reply["Guide"]["Newbie"].whole()), 0)};
  if (reply.has("LevelInfo")) ParseLevelDataList(data.PlayerInfo.VipType, reply["LevelInfo"]);
  m_knowsPlayer = true;
  showOnBar();
}

// Replaces the list of one type by the levels told and returns the stored list itself, so that the
// caller can go on to fill in the wheel names. New entries start with an empty WheelName.
std::vector<VipDetail>& VIPSystem::ParseLevelDataList(VIPType type, const Json& table) {
  std::vector<VipDetail>& levels = type == VIPType::Royal ? data.VipRoyalDetailList : data.VipDetailList;
  std::vector<VipDetail> told;
  // Levels are keyed "0", "1", "2" and so on, and the first gap ends the table: keys 0, 1 and 3
  // give two levels. This keeps the index in the list equal to the level.
  while (table.has(std::to_string(told.size()))) {
    const Json level = table[std::to_string(told.size())];
    told.push_back({level["VipPoint"].whole(), int32_t(level["ResetDay"].whole()), {}, ""});
    for (const Json& ratio : itemsOf(level["BetToBonusRatio"])) told.back().BetToBonusRatio.push_back(ratio.number());
  }
  // A reply without levels leaves the known table in place instead of emptying it.
  if (!told.empty()) levels = told;
  return levels;
}

Asked VIPSystem::SendGetLevelInfo(VIPType type) {
  return request("VIP_GET_LEVEL_INFO", Json::object().set("VipType", enumName(type)).set("WheelInfo", true),
                 {this, &VIPSystem::ReceiveGetLevelInfo});
}

// WheelName has three states that the table of levels tells apart: empty leaves the row out,
// "None" shows a dash, and other text is shown as the wheel's name.
void VIPSystem::ReceiveGetLevelInfo(const Json& reply) {
  std::vector<VipDetail>& levels = ParseLevelDataList(enumOf<VIPType>(reply["VipType"]), reply["LevelInfo"]);
  for (size_t i = 0; i < levels.size(); ++i) {
    const Json wheels = reply["WheelInfo"][std::to_string(i)];
    if (wheels.kind() != Json::List) continue;
    // Only the first wheel of a level counts: a list that starts with "FANCY" gets the text of
    // id_wheel_fancy. A kind not listed here leaves the name as it was.
    const std::string kind = wheels.count() > 0 ? wheels.at(0).text() : "";
    if (wheels.count() == 0) levels[i].WheelName = "None";
    const char* name = kind == "BASIC"                       ? "id_wheel_basic"
                       : kind == "FANCY"                     ? "id_wheel_fancy"
                       : kind == "LUXURY" || kind == "ROYAL" ? "id_wheel_luxury"
                                                             : nullptr;
    if (name) levels[i].WheelName = LocalizationSystem::GetLocalizedValue(name);
  }
}

void VIPSystem::SendCheckChangeLevel() { request("VIP_CHG_LEVEL", {}, {this, &VIPSystem::ReceiveGhangeLevel}); }

void VIPSystem::ReceiveGhangeLevel(const Json& reply) {
  // Filled for falls as well as rises; whoever shows it compares the From pair with the Current
  // pair.
  data.VipLevelUp = VIPLevelUp{int32_t(reply["VipLevel"].whole()), enumOf<VIPType>(reply["VipType"]),
                               int32_t(reply["OriVipLevel"].whole()), enumOf<VIPType>(reply["OriVipType"])};
  data.NeedUpdateLevelHistory = true;
  // Level and type are updated before OnChangeLevelCB, so its listeners already read the new ones.
  // The points and the end date still belong to the old level until the next VIP_GET_INFO.
  data.PlayerInfo.VipLevel = data.VipLevelUp->CurrentLevel;
  data.PlayerInfo.VipType = data.VipLevelUp->CurrentVIPType;
  showOnBar();
  OnChangeLevelCB();
}

Asked VIPSystem::SendGetHistory() { return request("VIP_GET_HISTORY", {}, {this, &VIPSystem::ReceiveGetHistory}); }

void VIPSystem::ReceiveGetHistory(const Json& reply) {
  // request lets positive codes through, but only 0 replaces the history. Otherwise the old list
  // stays and NeedUpdateLevelHistory remains set.
  if (reply["Code"].whole() != 0) return;
  data.VipHistoryDataList.clear();
  for (const Json& change : itemsOf(reply["DataList"])) {
    // The prefix picks the half of the record: "Ori" reads OriVipLevel, the state before the
    // change, and "" reads VipLevel, the state after it.
    const auto standing = [&](const std::string& when) {
      return VIPHistoryData::Standing{enumOf<VIPType>(change[when + "VipType"]),
                                      int32_t(change[when + "VipLevel"].whole()), change[when + "VipPoint"].whole(),
                                      change[when + "NextVp"].whole()};
    };
    data.VipHistoryDataList.push_back({standing("Ori"), standing(""), change["CreateTs"].whole()});
  }
  data.NeedUpdateLevelHistory = false;
}

void VIPSystem::SendChangeNewbie() {
  request("VIP_ADD_GUIDE", Json::object().set("Guide", "Newbie").set("Step", 1), {});
  // Set without waiting for the answer, so the badge changes at once. The next VIP_GET_INFO
  // overwrites it with the platform's value.
  data.PlayerInfo.NewbieStep = 1;
  showOnBar();
}

void VIPSystem::SetupCheatKey() {
  const auto add = [this](const std::string& label, auto action) {
    PX_LobbyEventCheatPanel::AddItem("VIP", label, {this, action});
  };
  const auto cheat = [this](const std::string& cmdName, Json values) {
    // The reply handler looks the command up with at(), which throws on a missing key, so a new
    // cheat command needs a name here too.
    static const std::map<std::string, std::string> kNames{{"SET_LV", "SetLevel"},
                                                           {"SET_ROYAL", "SetRoyal"},
                                                           {"ADD_BET", "AddBet"},
                                                           {"SET_BONUS_TIME", "SetBonusTime"},
                                                           {"SET_LEVELUP_TIME", "SetLevelUpTime"}};
    ask(cmdName, values, false, [cmdName](const Json&) { DDBug("Cheat Key :" + kNames.at(cmdName)); });
  };
  const auto send = [cheat](const char* cmdName, const char* key, Json value) {
    cheat(cmdName, Json::object().set(key, value));
  };
  const auto moveEnd = [cheat](int64_t day, int64_t min) {
    cheat("SET_LEVELUP_TIME", Json::object().set("Day", day).set("Min", min));
  };
  // One entry for each level known at this moment; with an empty table maxLevel() is -1 and none
  // are added.
  for (int32_t level = 0; level <= data.maxLevel(); ++level) {
    add(text::format("SetLv {0}", {level}), [=, this] {
      // A Royal player is first put back to Normal, and only then given the numbered level.
      if (data.PlayerInfo.VipType == VIPType::Royal) send("SET_ROYAL", "VipType", "Normal");
      send("SET_LV", "VipLevel", level);
    });
  }
  for (const std::string type : {"Normal", "Royal"}) add("Set" + type, [=] { send("SET_ROYAL", "VipType", type); });
  // Six entries, from 1000 to 100000000, each ten times the last.
  for (int64_t bet = 1000; bet <= 100'000'000; bet *= 10)
    add(text::format("AddBet {0}", {bet}), [=] { send("ADD_BET", "Bet", bet); });
  add("Get Bonus Now", [=] { send("SET_BONUS_TIME", "Mins", 1); });
  for (const int n : {1, 5, 15, 30}) add(text::format("AddLevelUpTime {0}Min", {n}), [=] { moveEnd(0, n); });
  for (const int n : {1, 5, 10}) add(text::format("AddLevelUpTime {0}Hour", {n}), [=] { moveEnd(0, n * 60); });
  for (const int n : {1, 5, 10}) add(text::format("AddLevelUpTime {0}Day", {n}), [=] { moveEnd(n, 0); });
  // Worked out when pressed, not when added: with 7200 seconds left it sends (7200 - 60) / 60 =
  // 119 minutes, all but the last one.
  add("Set end last min", [=, this] { moveEnd(0, (data.PlayerInfo.EndUTCDate - utcNow() - 60) / 60); });
  // Goes through ask directly, and the local NewbieStep stays as it is until the next
  // VIP_GET_INFO.
  add("Reset teach", [this] { ask("VIP_ADD_GUIDE", Json::object().set("Guide", "Newbie").set("Step", 0)); });
}
