#pragma once

#include <map>

#include "framework/game/core/singleton.h"
#include "lobby/raffle/records.h"

namespace raffle = Va2::Protocols::Raffle;

constexpr int kRaffleTries = 3;  // of a request whose answer does not come

// What the raffle's service has told in this session, and the questions about it. Records are kept by issue and asked
// for by place, so one whose issue has moved on is never taken for its successor's. Times are seconds on the service's
// clock; 0 is none.
class Raffle_Data : public pX_Singleton<Raffle_Data> {
 public:
  struct Period {
    int64_t StartTime = 0, EndTime = 0;
    bool IsBetween(int64_t time) const { return StartTime <= time && time < EndTime; }
  };
  struct DrawTime {
    raffle::IssueIndex m_IssueIndex = raffle::CURRENT;
    int64_t m_DrawTime = 0;
  };
  void store(raffle::Raffle_RaffleInfoAck);
  void store(const raffle::Raffle_RaffleSettingAck&);
  // The issue's list so far; none of an issue that is not shown.
  const raffle::Raffle_ListOfWinnerAck* store(const raffle::Raffle_ListOfWinnerAck& part);
  void store(const raffle::Raffle_UpdateQualifications&);
  void syncTime(const std::string& serverTime);

  int64_t serverNow() const;
  std::string shownTime(int64_t serverTime) const;  // "18:00", in the zone that the service names
  int32_t GetRaffleIssue(raffle::IssueIndex index) const { return entry(index).m_iRaffleIssue; }  // -1: none
  bool isEnabled(raffle::IssueIndex index) const { return entry(index).m_iEnabled == 1; }
  bool IsRaffleEventOn() const { return EventInfoAck.m_cEventState == raffle::OPEN; }
  bool IsDrawTime() const { return GetPreClaimTime().IsBetween(serverNow()); }
  bool CheckIsAccumulationTime() const;
  bool CheckAutoGetAward() const;
  DrawTime GetDrawTime() const;  // the next one
  Period GetClaimTime() const { return offered().claim; }
  Period GetPreClaimTime() const { return schedule(raffle::PREVIOUS).claim; }
  int32_t GetMaxBonus() const { return offered().maxBonus; }
  int32_t GetLabelNum() const { return schedule(raffle::PREVIOUS).places; }
  const raffle::Raffle_UpdateQualifications* GetQualification(raffle::IssueIndex) const;  // of an enabled issue
  bool CheckHadQualified(raffle::IssueIndex = raffle::CURRENT) const;
  const raffle::Raffle_ListOfWinnerAck& winners(raffle::IssueIndex) const;
  bool CheckHadGetAward() const { return winners(raffle::PREVIOUS).m_iClaimState == raffle::HAD; }
  bool CheckIsWinner() const { return winners(raffle::PREVIOUS).m_iWinIndex != -1; }
  int32_t GetAwardTotalWin() const;

  raffle::Raffle_EventInfoAck EventInfoAck;
  raffle::Raffle_GetAwardAck GetAwardAck;
  raffle::Raffle_UpdateBar UpdateBar;

 private:
  struct Schedule {
    bool isKnown = false;
    Period accumulation{}, claim{};
    int64_t draw = 0;
    int32_t maxBonus = 0, places = 0;
    raffle::Raffle_TimePeriod accumulationAsSent{};
  };
  raffle::Raffle_RaffleInfoEntity entry(raffle::IssueIndex) const;
  const Schedule& schedule(raffle::IssueIndex) const;
  const Schedule& offered() const;  // whose prizes the panel names
  bool isKept(int32_t issue) const;

  raffle::Raffle_RaffleInfoAck RaffleInfoAck;
  std::map<int32_t, Schedule> m_schedules;
  std::map<int32_t, raffle::Raffle_ListOfWinnerAck> m_winners;
  std::map<int32_t, raffle::Raffle_UpdateQualifications> m_qualifications;
  int64_t m_ServerTimeSpan = 0;  // milliseconds ahead of the device's UTC; in whole seconds a draw could come too early
};

// The issues whose draw a player has seen on this device: a file with one on each line.
class Raffle_DrawInfo {
 public:
  explicit Raffle_DrawInfo(const std::string& userName);
  bool CheckHadDraw(int32_t issue);  // reads the file once for each issue
  void SaveDrawIssue(int32_t issue);
  void CleanSave();

 private:
  std::string m_file;
  std::map<int32_t, bool> m_hadDraw;
};

std::string issueText(int32_t issue);  // "31-01-2026"; "" for what is no date
