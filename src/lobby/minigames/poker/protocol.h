#pragma once

#include <array>

#include "engine/core/fields.h"
#include "net/wire/serializer.h"

namespace MGPoker {

using Va2::Serialization::wide;

enum MGPoker_Protocol : uint8_t {
  MGPOKER_G2U_JOIN_LOBBY_COMPLETE = 1,
  MGPOKER_G2U_GAME_CLOSE_BY_SERVER = 2,
  MGPOKER_U2G_MAIN_GAME_SPIN_REQ = 10,
  MGPOKER_G2U_MAIN_GAME_SPIN_ACK = 10,
  MGPOKER_U2G_MAIN_GAME_SETTLE_REQ = 11,
  MGPOKER_G2U_MAIN_GAME_SETTLE_ACK = 11,
  MGPOKER_G2U_BROADCAST_JP_ACK = 20,
  MGPOKER_G2U_WINNER_LIST_REQ = 30,
  MGPOKER_G2U_WINNER_LIST_ACK = 30,
  MGPOKER_U2G_CHEAT_REQ = 100,
  MGPOKER_G2U_CHEAT_ACK = 100,
};
enum EM_CARD_TYPE : int32_t {
  CARD_TYPE_NONE,
  CARD_TYPE_BIGGER_THAN_J_PAIR,
  CARD_TYPE_TWO_PAIR,
  CARD_TYPE_THREE_OF_KIND,
  CARD_TYPE_STRAIGHT,
  CARD_TYPE_FLUSH,
  CARD_TYPE_FULL_HOUSE,
  CARD_TYPE_FOUR_OF_KIND,
  CARD_TYPE_STRAIGHT_FLUSH,
  CARD_TYPE_STRAIGHT_FLUSH_WITH_J
};
constexpr int32_t GAME_STU_MAINGAME = 0;
constexpr int32_t kWholeShare = 10'000;  // of the pool

using Face = std::vector<uint8_t>;  // five cards, each its suit * 13 + its rank; the ace is 0, the king 12

struct MGPoker_LineInfo {
  int32_t m_iPrize = CARD_TYPE_NONE, m_iOdds = 0, m_iLineWin = 0, m_iJPWin = 0;  // odds: in tenths
  FIELDS(m_iPrize, m_iOdds, m_iLineWin, m_iJPWin)
};
struct MGPoker_RecoverData {
  int32_t m_iState = GAME_STU_MAINGAME;
  Face m_vecMainResult;
  int32_t m_iMainBet = 0, m_iTotalWin = 0;
  FIELDS(m_iState, m_vecMainResult, m_iMainBet, m_iTotalWin)
};
struct MGPoker_ThemeInfo {
  std::vector<int32_t> m_iJPValue, m_vecBetLevel, m_vecOdds, m_vecJPPercent;  // odds by hand, shares by level
  FIELDS(m_iJPValue, m_vecBetLevel, m_vecOdds, m_vecJPPercent)
};
struct MGPoker_WinnerInfo {
  std::string m_strUserName;
  int32_t m_iBet = 0, m_iTotalWin = 0;
  Face m_vecMainResult;
  std::string m_strTime;
  FIELDS(wide(m_strUserName), m_iBet, m_iTotalWin, m_vecMainResult, wide(m_strTime))
};
struct JoinComplete {  // after the result 0
  int32_t m_iIniCommandCnt = 0, m_iResetCommandCnt = 0;
  MGPoker_ThemeInfo m_ThemeSetting;
  MGPoker_RecoverData m_RecoverData;
  FIELDS(m_iIniCommandCnt, m_iResetCommandCnt, m_ThemeSetting, m_RecoverData)
};
struct MainSpinAck {  // after the result 0 and the counter
  int32_t m_iTotalWin = 0;
  Face m_vecReelMatrix;
  int32_t m_iHitJP = 0;
  MGPoker_LineInfo m_LineInfo;
  FIELDS(m_iTotalWin, m_vecReelMatrix, m_iHitJP, m_LineInfo)
};

// For servers: the usual odds, a hand of each class, and what a hand pays.
constexpr std::array<int32_t, 10> kUsualOdds{0, 25, 50, 80, 130, 200, 500, 1500, 10000, 0};

inline Face handOf(int32_t prize) {
  static const std::vector<Face> kHands{
      {15, 33, 0, 42, 9},   {24, 4, 37, 27, 44}, {21, 12, 29, 3, 34}, {41, 6, 45, 22, 32},  {6, 15, 30, 3, 18},
      {45, 51, 41, 42, 49}, {34, 11, 37, 21, 8}, {35, 18, 22, 48, 9}, {35, 32, 33, 34, 31}, {11, 12, 10, 0, 9}};
  return kHands.at(size_t(prize));
}

inline MainSpinAck outcomeOf(Face face, int32_t prize, int64_t bet, int64_t pool) {
  const bool isJackpot = prize == CARD_TYPE_STRAIGHT_FLUSH_WITH_J;
  const int32_t odds = kUsualOdds.at(size_t(prize));
  const MGPoker_LineInfo line{prize, odds, int32_t(bet * odds / 10), isJackpot ? int32_t(bet * pool / kWholeShare) : 0};
  return {line.m_iLineWin + line.m_iJPWin, std::move(face), isJackpot, line};
}

}  // namespace MGPoker
