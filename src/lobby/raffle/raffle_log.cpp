#include "lobby/raffle/raffle_log.h"

namespace Va2::Protocols::Raffle {

// The name of an enumeration's member, or the number where a server has sent another.
static std::string memberName(int64_t value, std::initializer_list<const char*> names, int64_t first = 0) {
  return uint64_t(value - first) < names.size() ? names.begin()[value - first] : std::to_string(value);
}

static std::string ToString(const Raffle_RaffleInfoEntity& r) {
  return text::format("{0}: 期號 = {1}, 此期是否有累積? {2}\n",
                      {memberName(r.m_iIssueIndex, {"PREVIOUS2", "PREVIOUS", "CURRENT", "NEXT"}, PREVIOUS2),
                       r.m_iRaffleIssue, ::Raffle::truthText(r.m_iEnabled == 1)});
}

static std::string ToString(const Raffle_AwardEntity& r) {
  const std::string rank = memberName(
      r.m_iAwardIndex, {"FIRST", "SECOND", "THIRD", "FOURTH", "FIVE", "SIXTH", "SEVENTH", "EIGHT", "NINTH", "TEN"});
  return text::format("獎項 = {0}\n金額 = {1}\n", {rank, r.m_iAwardAmount});
}

static std::string ToString(const Raffle_AwardInfoEntity& r) {
  return text::format("獎項內容 = {0}\n獎項人數 = {1}\n", {ToString(r.m_stAwardEntity), r.m_iAwardNum});
}

static std::string ToString(const Raffle_ListOfWinnerEntity& r) {
  return text::format("得獎序號 = {0}\n玩家名稱 = {1}\n獎項內容 = {2}\n",
                      {r.m_iListIndex, r.m_sUserName, ToString(r.m_stAwardEntity)});
}

template <class Record>
static std::string listText(const std::vector<Record>& list) {
  std::string all;
  for (const Record& record : list) all += (all.empty() ? "" : ", ") + ToString(record);
  return all;
}

std::string ToString(const Raffle_EventInfoAck& r) {
  return "活動開關資訊 = " + memberName(r.m_cEventState, {"CLOSE", "OPEN"}) + "\n";
}

std::string ToString(const Raffle_RaffleInfoAck& r) {
  return text::format("Server GMT時間 = {0}\nLocal GMT時間 = {1}\nServer時間 = {2}\n期資訊 ：\n{3}\n",
                      {r.m_dServerTimeZone, r.m_dLocalTimeZone, r.m_sServerCurrentTime, listText(r.m_vecRaffleInfo)});
}

std::string ToString(const Raffle_TimePeriod& r) {
  return text::format("m_sStartTime = {0}\nm_sEndTime = {1}\n", {r.m_sStartTime, r.m_sEndTime});
}

std::string ToString(const Raffle_RaffleSettingAck& r) {
  return text::format("期號 = {0}\n累計期間 = {1}\n開獎時間 = {2}\n領獎期間 = {3}\n抽獎獎項資訊 = {4}\n",
                      {r.m_iRaffleIssue, ToString(r.m_stAccumulatedTime), r.m_sDrawTime, ToString(r.m_stClaimTime),
                       listText(r.m_vecAwardInfo)});
}

std::string ToString(const Raffle_ListOfWinnerAck& r) {
  return text::format("期號 = {0}\n中獎資訊 = {1}\n中獎序號 = {2}\n中獎總數量 = {3}\n得獎列表 = {4}\n",
                      {r.m_iRaffleIssue, memberName(r.m_iClaimState, {"NOT_YET", "HAD", "NONE"}), r.m_iWinIndex,
                       r.m_iWinnerNum, listText(r.m_vecListOfWinner)});
}

std::string ToString(const Raffle_GetAwardAck& r) {
  return text::format("期號 = {0}\n贏分 = {1}\n獎項內容 = {2}\n",
                      {r.m_iRaffleIssus, r.m_iTotalWin, listText(r.m_vecAward)});
}

std::string ToString(const Raffle_UpdateQualifications& r) {
  return text::format("期號 = {0}\n得獎資格 = {1}\n",
                      {r.m_iRaffleIssue, memberName(r.m_cQualifications, {"NOT_ACCEPT", "ACCEPT"})});
}

std::string ToString(const Raffle_UpdateBar& r) {
  return text::format("期號 = {0}\n百分比 = {1}\n", {r.m_iRaffleIssue, r.m_iBar});
}

}  // namespace Va2::Protocols::Raffle
