#pragma once

#include "games/slots/common/rules/window.h"
#include "games/slots/common/splash/rules/records.h"

// Wellibar's commands, symbols and records, with fields in wire order. All that is sent for each cell of the window
// begins with its bottom row.
struct WL_Protocol {
  static constexpr splash::Commands kCommands{.join = 10, .spin = 100, .freeSpin = 110, .cheat = 150};
  enum SymbolNum : uint8_t {
    Ten,
    Jack,
    Queen,
    King,
    Ace,
    Glass,
    Camera,
    Girl,
    Boy,
    GodOfGirl,
    WaterGun,
    WaterCar,
    Scatter,
    Woman_wet,  // the three guests, once they are wet
    Man_wet,
    GodofGirl_wet
  };
  static constexpr int32_t kGameID = 3256, kFreeTimes = 10;
  static constexpr const char* kGameName = "PX_Wellibar";
  static constexpr slot::Window kWindow{4};
};

struct WL_LineInfo {
  std::vector<uint8_t> m_vecLineSpace;  // by cell: its symbol, or slot::kNoCell where the cell is no part of the win
  int32_t m_iLineOdds = 0, m_iLineNum = 0, m_iLineCnt = 0, m_iLineWin = 0;
  FIELDS(m_vecLineSpace, m_iLineOdds, m_iLineNum, m_iLineCnt, m_iLineWin)
};

struct WL_MainGameInfo {
  int32_t m_iMainWin = 0;
  std::vector<int32_t> m_vecFeatureWin;  // by cell
  std::vector<WL_LineInfo> m_vecLineInfo;
  FIELDS(m_iMainWin, m_vecFeatureWin, m_vecLineInfo)
};

struct WL_FreeGameInfo {
  int32_t m_iFreeWin = 0, m_iAccumWin = 0;
  std::vector<int32_t> m_vecFeatureWin, m_vecFeatureWinByCar;  // by cell
  int32_t m_iFeatureCurWin = 0;
  uint8_t m_vectCharacterCollect = 0;
  int32_t m_iFreeExtraTimes = 0, m_iFreeCurTimes = 0, m_iFreeTotalTimes = 0;
  std::vector<WL_LineInfo> m_vecLineInfo;
  FIELDS(m_iFreeWin, m_iAccumWin, m_vecFeatureWin, m_vecFeatureWinByCar, m_iFeatureCurWin, m_vectCharacterCollect,
         m_iFreeExtraTimes, m_iFreeCurTimes, m_iFreeTotalTimes, m_vecLineInfo)
};

struct WL_RecoverData {
  int32_t m_iState = 0, m_iMainGameBet = 0, m_iTotalWin = 0;
  std::vector<uint8_t> m_vecInitReelFace;
  WL_MainGameInfo m_MainGameInfo;
  WL_FreeGameInfo m_FreeGameInfo;
  FIELDS(m_iState, m_iMainGameBet, m_iTotalWin, m_vecInitReelFace, m_MainGameInfo, m_FreeGameInfo)
};

struct WL_SpinAck {
  uint32_t m_uiTotalWin = 0;
  std::vector<uint8_t> m_vecMainReelFace;
  uint8_t m_ubHitFeatureGame = 0, m_ubHitFreeGame = 0;
  int32_t m_iRemainingFreeTimes = 0;
  WL_MainGameInfo m_MainGameInfo;
  FIELDS(m_uiTotalWin, m_vecMainReelFace, m_ubHitFeatureGame, m_ubHitFreeGame, m_iRemainingFreeTimes, m_MainGameInfo)
};

struct WL_FreeSpinAck {
  uint32_t m_uiTotalWin = 0;  // of all free games so far
  std::vector<uint8_t> m_vecMainReelFace;
  uint8_t m_ubHitFeatureGame = 0;
  WL_FreeGameInfo m_FreeGameInfo;
  FIELDS(m_uiTotalWin, m_vecMainReelFace, m_ubHitFeatureGame, m_FreeGameInfo)
};

namespace wellibar {

constexpr int kLastReel = slot::kReels - 1;  // where water gun and water truck stand
constexpr int kGuestsAt[] = {1, 3, 6};       // from so many collected on this guest is wet wherever he stands
constexpr int kMostCollected = 6;

constexpr uint8_t wet(uint8_t symbol) {
  return symbol >= WL_Protocol::Girl && symbol <= WL_Protocol::GodOfGirl
             ? symbol + WL_Protocol::Woman_wet - WL_Protocol::Girl
             : symbol;
}
constexpr uint8_t withCollected(uint8_t symbol, int collected) {
  return wet(symbol) != symbol && collected >= kGuestsAt[symbol - WL_Protocol::Girl] ? wet(symbol) : symbol;
}

std::vector<Slot_LineInfo> winsOf(const std::vector<WL_LineInfo>&);
std::vector<int32_t> byEntry(const std::vector<int32_t>& byCell);  // what is missing is 0

}  // namespace wellibar
