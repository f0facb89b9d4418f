#pragma once

#include "net/wire/serializer.h"

// What the raffle's service and the client say to each other. An issue is one drawing, numbered by its date, as
// 20250602; times are texts on the service's clock.
namespace Va2::Protocols::Raffle {

enum U2SCmdType : uint8_t {  // those about one issue carry its number
  EVENT_INFO_REQ = 10,
  RAFFLE_INFO_REQ,
  RAFFLE_SETTING_REQ,
  LIST_OF_WINNER_REQ,
  GET_AWARD_REQ,
  GET_QUALIFICATIONS = 20,
  GET_BAR_REQ
};
enum S2UCmdType : uint8_t {
  EVENT_INFO_ACK = 10,
  RAFFLE_INFO_ACK,
  RAFFLE_SETTING_ACK,
  LIST_OF_WINNER_ACK,
  GET_AWARD_ACK,
  UPDATE_QUALIFICATIONS = 20,
  UPDATE_BAR,
  SYNC_INFO
};
enum EventState : int8_t { CLOSE, OPEN };
enum Qualifications : int8_t { NOT_ACCEPT, ACCEPT };
enum IssueIndex : int32_t { PREVIOUS2 = -2, PREVIOUS, CURRENT, NEXT };  // CURRENT accumulates, PREVIOUS is drawn
enum ClaimState : int32_t { NOT_YET, HAD, NONE };

struct Raffle_EventInfoAck {
  int8_t m_cEventState = CLOSE;
  FIELDS(m_cEventState)
};

struct Raffle_RaffleInfoEntity {
  int32_t m_iIssueIndex = 0, m_iRaffleIssue = -1;
  int8_t m_iEnabled = 0;
  FIELDS(m_iIssueIndex, m_iRaffleIssue, m_iEnabled)
};

struct Raffle_RaffleInfoAck {
  double m_dServerTimeZone = 0, m_dLocalTimeZone = 0;  // hours; times are shown in the second
  std::string m_sServerCurrentTime;
  std::vector<Raffle_RaffleInfoEntity> m_vecRaffleInfo;
  FIELDS(m_dServerTimeZone, m_dLocalTimeZone, narrow(m_sServerCurrentTime), m_vecRaffleInfo)
};

struct Raffle_TimePeriod {
  std::string m_sStartTime, m_sEndTime;
  FIELDS(narrow(m_sStartTime), narrow(m_sEndTime))
};

struct Raffle_AwardEntity {
  int32_t m_iAwardIndex = 0, m_iAwardAmount = 0;
  FIELDS(m_iAwardIndex, m_iAwardAmount)
};

struct Raffle_AwardInfoEntity {
  Raffle_AwardEntity m_stAwardEntity;
  int32_t m_iAwardNum = 0;  // how many win it
  FIELDS(m_stAwardEntity, m_iAwardNum)
};

struct Raffle_RaffleSettingAck {
  int32_t m_iRaffleIssue = 0;
  Raffle_TimePeriod m_stAccumulatedTime;
  std::string m_sDrawTime;
  Raffle_TimePeriod m_stClaimTime;
  std::vector<Raffle_AwardInfoEntity> m_vecAwardInfo;
  FIELDS(m_iRaffleIssue, m_stAccumulatedTime, narrow(m_sDrawTime), m_stClaimTime, m_vecAwardInfo)
};

struct Raffle_ListOfWinnerEntity {
  int32_t m_iListIndex = 0;
  std::string m_sUserName;
  Raffle_AwardEntity m_stAwardEntity;
  FIELDS(m_iListIndex, narrow(m_sUserName), m_stAwardEntity)
};

struct Raffle_ListOfWinnerAck {  // a long list comes in several
  int32_t m_iRaffleIssue = 0, m_iClaimState = NONE;
  int32_t m_iWinIndex = -1;  // the player's place
  int32_t m_iWinnerNum = 0;
  std::vector<Raffle_ListOfWinnerEntity> m_vecListOfWinner;
  FIELDS(m_iRaffleIssue, m_iClaimState, m_iWinIndex, m_iWinnerNum, m_vecListOfWinner)
};

struct Raffle_GetAwardAck {
  int32_t m_iRaffleIssus = 0, m_iTotalWin = 0;
  std::vector<Raffle_AwardEntity> m_vecAward;
  FIELDS(m_iRaffleIssus, m_iTotalWin, m_vecAward)
};

struct Raffle_UpdateQualifications {
  int32_t m_iRaffleIssue = 0;
  int8_t m_cQualifications = NOT_ACCEPT;
  FIELDS(m_iRaffleIssue, m_cQualifications)
};

struct Raffle_UpdateBar {
  int32_t m_iRaffleIssue = 0, m_iBar = 0;  // per cent
  FIELDS(m_iRaffleIssue, m_iBar)
};

struct Raffle_SyncInfo {
  std::string m_sServerCurrentTime;
  FIELDS(narrow(m_sServerCurrentTime))
};

}  // namespace Va2::Protocols::Raffle
