#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"

// All that the platform has told of one daily wheel.
struct DailyWheelData {
  enum class EItemID : int32_t { Invalid = 0, Coin = 10001, gem = 10002, Jackpot = 10003 };
  struct WheelPrizeInfo {
    EItemID itemID;
    int64_t qty;
  };
  struct WheelSliceInfo {
    std::vector<WheelPrizeInfo> itemList;
    int32_t freezeDay = 0;      // it is open from this day of spins on
    std::string status, color;  // "Enable", "Enabling" or "Disable"
  };
  struct WheelInfo {
    std::vector<WheelSliceInfo> sliceInfo;
    std::string status = "LOCK";
    int32_t spinDays = 0, nextUnlockNum = 0, winNum = 0;
    int64_t betAmount = 0;
    float betAmountPercent = 0;
  };
  struct WinnerInfo {
    std::string sUserName, sWinValue, sWinDate;
  };
  struct HistoryInfo {
    std::string sWinDate, sWinValue, sSpinDay, sRemark;
  };

  void parseWheel(const Json& entry);
  void parseSpin(const Json& reply);
  void takeLastSpin();  // from the history, when its reply is lost: a slice that brings the same
  void ParseJPHistory(const Json& list);
  void setBetAmount(int64_t);
  bool displays(std::string_view part) const;
  static std::string dayText(int64_t spinDay);  // "DAY 3"

  std::string wheelTypeName;
  WheelInfo wheelInfo{};
  int32_t spinCount = 0, spinMaxCount = 1;  // today's; -1: no limit
  int64_t cost = 0;                         // what must be bet for a spin
  std::vector<std::string> displayList{};
  double BetUpdateInterval = 15, jpUpdateInterval = 30;
  int64_t jpWinValue = 0, jpShowValue = 100'000'000;
  std::vector<WinnerInfo> JPhistoryList{};
  std::vector<HistoryInfo> HistoryList{};
  std::string RewardId{};  // of the last spin; "None": it brought nothing

 private:
  void ParseWheelInfo(const Json&);
  void ParseDisplay(const Json&);
  void saveUpdTs(const std::string& key, const Json& entry) const;
};
