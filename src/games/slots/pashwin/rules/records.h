#pragma once

#include "games/slots/common/rules/lines.h"
#include "games/slots/common/splash/rules/records.h"

// Pashwin's commands, symbols and records, with fields in wire order. Faces are sent row by row from the bottom.
struct PW_Protocol {
  static constexpr splash::Commands kCommands{.join = 11, .spin = 111, .freeSpin = 121, .cheat = 151};
  enum SymbolNum : uint8_t { Nine, Ten, Jack, Queen, King, Ace, SeaHorse, StartFish, Turtle, ClownFish, Wild, Scatter };
  static constexpr int32_t kGameID = 3235, kLines = 20, kFreeTimes = 5;
  static constexpr const char* kGameName = "PX_Pashwin";
  static constexpr int kWildReels[] = {1, 3};  // the only ones with wilds; in the free games nothing but wilds
};

struct PW_LineInfo {                    // of each line, in their order
  std::vector<uint8_t> m_vecLineSpace;  // the winning cells; the first is slot::kNoCell where the line wins nothing
  uint8_t m_ubLineSymbol = 0;
  int32_t m_uiLineOdds = 0, m_ubLineNum = 0;
  uint32_t m_uiLineWin = 0;
  bool IsBingo() const { return !m_vecLineSpace.empty() && m_vecLineSpace[0] != slot::kNoCell; }
  FIELDS(m_vecLineSpace, m_ubLineSymbol, m_uiLineOdds, m_ubLineNum, m_uiLineWin)
};

struct PW_RecoverData {
  int32_t m_iState = 0;
  std::vector<uint8_t> m_vecInitReelFace;
  int32_t m_iMainGameBet = 0, m_iTotalWin = 0, m_iRemainingFreeTimes = 0;
  FIELDS(m_iState, m_vecInitReelFace, m_iMainGameBet, m_iTotalWin, m_iRemainingFreeTimes)
};

struct PW_ScatterWin {
  int32_t odds = 0, count = 0, win = 0;
  FIELDS(odds, count, win)
};

struct PW_SpinAck {
  uint32_t m_uiTotalWin = 0;
  std::vector<uint8_t> m_vecMainReelFace;
  std::vector<PW_LineInfo> m_vecLineInfo;
  uint8_t m_ubHitFreeGame = 0;
  PW_ScatterWin scatters;
  FIELDS(m_uiTotalWin, m_vecMainReelFace, m_vecLineInfo, m_ubHitFreeGame, scatters)
};

struct PW_FreeSpinAck {
  int32_t m_iRemainingFreeTimes = 0;
  uint32_t m_uiTotalWin = 0;
  std::vector<uint8_t> m_vecMainReelFace;
  std::vector<PW_LineInfo> m_vecLineInfo;
  PW_ScatterWin scatters;
  FIELDS(m_iRemainingFreeTimes, m_uiTotalWin, m_vecMainReelFace, m_vecLineInfo, scatters)
};

namespace pashwin {
// The wins by line, and then the scatters', which has no line.
std::vector<Slot_LineInfo> winsOf(const std::vector<PW_LineInfo>&, const PW_ScatterWin&, const slot::Face&);
}  // namespace pashwin
