#include "lobby/features/dailywheel/daily_wheel_data.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "engine/service/store.h"
#include "lobby/features/feature_parts.h"
#include "lobby/pages/operator_time.h"
#include "session/network/client_network.h"

static int64_t createTs(const Json& entry) {
  double stamp = 0;
  text::parse(entry["CreateTs"].text(), stamp);
  return int64_t(stamp);
}

static DailyWheelData::WheelSliceInfo sliceOf(const Json& written) {
  using enum DailyWheelData::EItemID;
  DailyWheelData::WheelSliceInfo slice{{}, int32_t(written["FreezeDay"].whole()), written["State"].text(), ""};
  if (written["Tag"].count() > 0) slice.color = written["Tag"].at(0).text();
  for (int i = 0; i < written.count(); ++i) {
    const std::string_view key = written.key(i);
    const auto item = key == "Coin" ? Coin : key == "gem" ? gem : key == "Jackpot" ? Jackpot : Invalid;
    if (item != Invalid) slice.itemList.push_back({item, written.at(i).at(0).whole() + written.at(i).at(1).whole()});
  }
  return slice;
}

void DailyWheelData::parseWheel(const Json& entry) {
  cost = entry["Cost"].whole();
  if (entry.has("Big")) ParseWheelInfo(entry["Big"]);
  if (const Json round = entry["Round"]; round.count() >= 2) {
    spinCount = int32_t(round.at(0).whole());
    spinMaxCount = int32_t(round.at(1).whole());
  }
  for (size_t i = 0; spinCount == 0 && i < wheelInfo.sliceInfo.size(); ++i) {
    if (wheelInfo.sliceInfo[i].freezeDay == wheelInfo.spinDays + 1) wheelInfo.nextUnlockNum = int32_t(i);
  }
  ParseDisplay(entry);
}

void DailyWheelData::ParseWheelInfo(const Json& wheel) {
  wheelInfo.status = wheel["Status"].text();
  wheelInfo.spinDays = int32_t(wheel["DailySpin"].whole());
  wheelInfo.sliceInfo.clear();
  for (const Json& slice : itemsOf(wheel["Reward"])) wheelInfo.sliceInfo.push_back(sliceOf(slice));
  setBetAmount(wheel["BetAmount"].whole());
}

void DailyWheelData::setBetAmount(int64_t bet) {
  wheelInfo.betAmount = bet;
  if (cost >= 1) wheelInfo.betAmountPercent = std::clamp(float(bet) / float(cost) * 100, 0.f, 100.f);
}

void DailyWheelData::parseSpin(const Json& reply) {
  wheelInfo.winNum = int32_t(reply["Big"].whole());
  jpWinValue = reply["JpWin"].whole();
  RewardId = reply.has("Rid") ? reply["Rid"].text() : "None";
  ParseDisplay(reply);
}

void DailyWheelData::takeLastSpin() {
  wheelInfo.winNum = -1;
  jpWinValue = 0;
  RewardId.clear();  // only the platform knows it
  if (HistoryList.empty()) return;
  const HistoryInfo& last = *std::ranges::max_element(HistoryList, {}, &HistoryInfo::sWinDate);
  const auto brings = [&last](const WheelSliceInfo& slice) {
    if (last.sRemark == "Lock" || slice.status != "Enable") return last.sRemark == "Lock" && slice.status != "Enable";
    return std::ranges::any_of(slice.itemList, [&last](const WheelPrizeInfo& prize) {
      return last.sRemark == "JP" ? prize.itemID == EItemID::Jackpot : std::to_string(prize.qty) == last.sWinValue;
    });
  };
  wheelInfo.winNum = int32_t(std::ranges::find_if(wheelInfo.sliceInfo, brings) - wheelInfo.sliceInfo.begin());
  if (last.sRemark == "JP") text::parse(last.sWinValue, jpWinValue);
}

bool DailyWheelData::displays(std::string_view part) const { return std::ranges::count(displayList, part) > 0; }

std::string DailyWheelData::dayText(int64_t spinDay) {
  return text::format(LocalizationSystem::GetLocalizedValue("id_wheel_day"), {spinDay});
}

void DailyWheelData::ParseDisplay(const Json& parts) {
  displayList = textsOf(parts["Display"]);
  if (displays("Jackpot")) jpShowValue = parts["Jackpot"].whole();
  if (displays("History")) {
    HistoryList.clear();
    for (const Json& entry : itemsOf(parts["History"])) {
      if (entry.kind() != Json::Object) continue;
      HistoryInfo spin{operatorMoment(createTs(entry)), "", dayText(entry["DailySpin"].whole()), ""};
      for (const Json& item : itemsOf(entry["ItemList"])) {
        if (item["ItemId"].text() == "Jackpot") spin.sRemark = "JP";
        spin.sWinValue = std::to_string(item["GainAmount"].whole());
      }
      if (spin.sWinValue == "0") spin.sRemark = "Lock";
      HistoryList.push_back(spin);
      saveUpdTs("_HistoryLastUpdTs", entry);
    }
  }
  const auto user = ClientNetwork::Instance().m_userClient;
  if (!displays("Marquee") || !user) return;
  for (const Json& entry : itemsOf(parts["Marquee"])) saveUpdTs("_MarqueeLastUpdTs_" + user->userName(), entry);
}

void DailyWheelData::ParseJPHistory(const Json& list) {
  JPhistoryList.clear();
  for (const Json& entry : itemsOf(list)) {
    if (entry.kind() != Json::Object) continue;
    WinnerInfo winner{entry["nickname"].text(), "", operatorDate(createTs(entry))};
    for (const Json& item : itemsOf(entry["ItemList"])) winner.sWinValue = std::to_string(item["GainAmount"].whole());
    JPhistoryList.push_back(winner);
    saveUpdTs("_JPHistoryLastUpdTs", entry);
  }
}

void DailyWheelData::saveUpdTs(const std::string& key, const Json& entry) const {
  if (createTs(entry) != 0) settings::set(wheelTypeName + key, entry["CreateTs"].text());
}
