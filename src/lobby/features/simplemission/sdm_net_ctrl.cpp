/*
 * Sends the requests of the mission module and turns the JSON replies into records. Each reply
 * with a reader here goes through codeOf, which logs it and yields the code, 0 meaning success.
 * Info and refresh are passed on as events whatever the code, while rewards and history reach
 * their callback only on success. Some replies set off the next request: a granted reward asks for
 * a refresh, a changed mission for the whole ladder.
 */
#include "lobby/features/simplemission/sdm_net_ctrl.h"

#include <algorithm>
#include <cctype>

#include "lobby/features/feature_parts.h"
#include "lobby/pages/operator_time.h"

namespace SimpleDailyMission {
namespace {

// Brings "TAKE" or "take" to "Take" before the lookup, so the enumerators read this way need one
// capital, at the start. The cast to uint8_t is needed because toupper and tolower are undefined
// for negative values.
template <class E>
E inAnyCase(const Json& written) {
  std::string name = written.text();
  for (size_t i = 0; i < name.size(); ++i) name[i] = char((i == 0 ? toupper : tolower)(uint8_t(name[i])));
  return enumOf<E>(name);
}

RewardStatus statusOf(const Json& written) {
  return written.text().empty() ? RewardStatus::None : inAnyCase<RewardStatus>(written);
}

// An empty list gives a coin reward of 0 without a title; entries after the first are ignored.
RewardData firstReward(const Json& list) {
  if (list.count() == 0) return {};
  const Json first = list.at(0);
  return {inAnyCase<RewardType>(first["ItemId"]), first["Amount"].number(), first["Title"].text()};
}

int32_t codeOf(const Json& reply, const std::string& handler) {  // which is logged with it
  const std::string tag = "[SDMNetCtrl] " + handler + "()--> ";
  debugLine(tag + "vyrnData = " + Vyrn::logText(reply));
  const auto code = int32_t(reply["Code"].whole());
  if (code != 0) debugLine(tag + "Error Code = " + std::to_string(code));
  return code;
}

std::string historyTime(int64_t utc) {  // "01/31/2026 18:00:05"
  const std::string date = operatorDate(utc);
  // The date comes with the year first: "2026/01/31" is cut into "01/31" and "2026".
  return date.substr(5) + "/" + date.substr(0, 4) + " " + operatorTime(utc);
}

}  // namespace

InitData InitData::parse(const Json& reply) {
  InitData data;
  data.m_dCurrentAmt = reply["ActScore"].number();
  // At least one second, or the refresh loop would send without a pause.
  data.m_iRefreshSec = std::max(int32_t(reply["RefInterval"].whole()), 1);
  data.m_dResetSec = reply["ResetTs"].number();
  const Json tag = reply["Tag"], phases = reply["Phase"];
  // A link that is not a number leaves the id at 0, and the panel then hides its play button.
  if (int64_t id = 0; text::parse(tag["Link"].text(), id)) data.m_iPlayNowGameID = int32_t(id);
  data.m_sInfoText = tag["Text"].text();
  data.m_GameList = textsOf(tag["Args"]);
  for (int i = 0; i < phases.count(); ++i) {
    // The phases are an object with the keys "0", "1" and so on. Looking them up by number gives
    // the ladder its order whatever the order in the reply, and a gap in the numbers throws.
    const Json phase = phases[std::to_string(i)];
    if (phase.kind() != Json::Object) throw Error("there is no phase " + std::to_string(i));
    // A missing status means the reward can be taken, while an empty one means the gate is not
    // reached.
    data.m_MissionDataList.push_back({phase.has("Status") ? statusOf(phase["Status"]) : RewardStatus::Avail,
                                      phase["Gate"].number(), firstReward(phase["Reward"])});
  }
  return data;
}

void SDMNetCtrl::SendGetInfoCmd() {
  const auto read = [this](const Json& reply) {
    const int32_t code = codeOf(reply, "ReceiveGetInfo");
    // A refused reply is not parsed, since its missing phases could not be told from an empty
    // ladder.
    EventGetInfo(code, code ? InitData{} : InitData::parse(reply));
  };
  ask("SIM_GET_INFO", Json::object(), false, {this, read});
}

Vyrn::Asked SDMNetCtrl::SendRefreshCmd() {
  const auto read = [this](const Json& reply) {
    const int32_t code = codeOf(reply, "ReceiveRefresh");
    RefreshData data{reply["ActScore"].number(), {}};
    for (const Json& one : itemsOf(reply["Status"])) data.m_RewardStatusList.push_back(statusOf(one));
    EventRefresh(code, data);
  };
  return ask("SIM_REFRESH", Json::object(), false, {this, read});
}

Vyrn::Asked SDMNetCtrl::SendTakeRewardCmd(size_t mission, Callback<void(const RewardData&)> granted) {
  const auto read = [this, granted](const Json& reply) {
    if (codeOf(reply, "ReceiveTakeReward") != 0) return;
    checkBalance(reply);
    if (granted) granted(firstReward(reply["Reward"]));
    // The grant changes only the cell and the panel's record; this refresh brings the icon's count
    // up to date.
    SendRefreshCmd();
  };
  return ask("SIM_TAKE_REWARD", Json::object().set("Phase", std::to_string(mission)), false, {this, read});
}

Vyrn::Asked SDMNetCtrl::SendGetHistoryCmd(Callback<void(const std::vector<HistoryData>&)> take) {
  return ask("GET_HISTORY", Json::object(), true, [take](const Json& reply) {
    if (codeOf(reply, "ReceiveHistory") != 0) return;
    std::vector<HistoryData> all;
    for (const Json& entry : itemsOf(reply["DataList"]))
      all.push_back({historyTime(entry["CreateTs"].whole()), firstReward(entry["ItemList"])});
    if (take) take(all);
  });
}

Vyrn::Asked SDMNetCtrl::SendCheatSetMission(const std::string& id) {
  const auto read = [this](const Json& reply) {
    // The new mission has other gates and rewards, which a refresh would not bring.
    if (codeOf(reply, "ReceiveCheatSetMission") == 0) SendGetInfoCmd();
  };
  return ask("SET_MISSION", Json::object().set("MissionId", id), false, {this, read});
}

}  // namespace SimpleDailyMission
