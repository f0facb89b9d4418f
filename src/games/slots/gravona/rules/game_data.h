#pragma once

#include "games/slots/gravona/rules/protocol.h"
#include "games/slots/gravona/rules/records.h"

// What the server last said, and a few choices of the player: GV_Recv writes the replies here, the whole slot reads.
// Lives for the whole run.
class GV_GameData {
 public:
  static GV_GameData& Instance();

  // The join reply.
  GV_ThemeInfo m_ThemeInfo;
  GV_GameSettings m_GameSettings;
  GV_RecoverData m_recoverData;
  GV_JPInfomation m_JPInfomation;
  bool m_bJoinLobbyComplete = false;  // it has arrived, and the strips are still to be asked for

  // Strips, one for each reel: the server's, and those that the spinning reels show.
  std::vector<GV_ReelData> m_vecMainGameReel;
  std::vector<GV_ReelData> m_vecFreeGameReelD, m_vecFreeGameReelP, m_vecFreeGameReelT, m_vecFreeGameReelH,
      m_vecFreeGameReelM;
  std::vector<GV_ReelData> m_vecMainFakeReel, m_vecFreeFakeReel;

  // The last spin.
  int32_t m_iNextStatus = 0;  // GV_Protocol::PlayerState that follows it
  int32_t m_iTotalWin = 0, m_iScatterWin = 0;
  std::vector<GV_ReelFace> m_vecMainReelFace;                          // 5 reels of 3
  std::vector<GV_ReelFace> m_vecFreeReelFace, m_vecFreeReelExtraFace;  // 5 of 3; grown: 5 of 5
  int8_t m_cHaveExtraFreeReelFace = 0;
  std::vector<int32_t> m_vecWinSymbol;  // above 0: the cell wins. Main: reel * 3 + row; free: reel * 5 + cell
  int32_t m_iGravonaLevel = 0;          // of the tree

  // The free game.
  int32_t m_iFreeTimes = 0, m_iFreeTotalTimes = 0, m_iAddFreeTimes = 0, m_iFreeAccumulateWin = 0;
  int32_t m_iSpecialSymbol = 0;   // the chosen mode: monkey, horse, tiger, phoenix, dragon
  int32_t m_iFreeAddMainWin = 0;  // the running total, with the main spin's win
  bool m_bIsInFree = false;

  // The tree jackpot game.
  int32_t m_iJpSelect = 0;  // the chosen egg
  int32_t m_iJPSelectIndex = 0, m_iThisChickenNum = 0, m_iJpWin = 0, m_iJpBonusWin = 0, m_iJpWinType = 0;
  int32_t m_iCoin0 = 0, m_iCoin1 = 0, m_iCoin2 = 0, m_iCoin3 = 0, m_iCoin4 = 0;  // left: Grand to Mini, ingots
  std::vector<int32_t> m_vecGVJPBoardValues;                                     // Grand, Major, Minor, Mini

  // A spin that could not be charged.
  bool m_bChargeFailed = false;
  int32_t m_iReason = 0, m_iCurBaseBet = 0, m_iCurLineBet = 0, m_iTotalBet = 0, m_iCurCredit = 0;

  int32_t m_iPlayerTotalBet = 0;  // of the current spin
  bool m_bIsAutoSpin = false;
  std::array<bool, 4> m_vecCheckSymGolden{};  // dragon, phoenix, tiger, horse are drawn golden
};

namespace gravona {
inline GV_GameData& data() { return GV_GameData::Instance(); }
}  // namespace gravona
