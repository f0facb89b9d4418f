#pragma once

#include "games/slots/common/rules/line_slot_protocol.h"

// What is Gondrel 2's own in the protocol of the line slots. Faces and held cells are in the server's order. The start
// of the free games and each of their settlements answer with the animal of the next spin, and then the state.

struct Gondrel2_Protocol {
  enum SymbolID : uint8_t { Nine, Ten, J, Q, K, A, Crane, Buffalo, Rhino, Elephant, Lion, Wild, Max };
  enum class AnimalID : uint8_t { Init, Lion, Elephant, Rhino, Buffalo, Crane, Respin, Max };
  static constexpr int32_t kGameID = 3265, kLines = 15;
  static constexpr const char* kGameName = "PX_Gondrel2";
  static constexpr int kFieldSlots = 5, kAllSlots = 7;  // that win the free games; with those that wait for the next
  static constexpr int kCollectingEntry = 13;           // of a face: the middle of the fifth reel
};

struct Gondrel2_GameSettings {
  std::vector<line_slots::SymbolOdds> m_vec_stMainSymbolOdds;  // by symbol
  FIELDS(m_vec_stMainSymbolOdds)
};

struct CollectedField {  // each line bet has its own
  int32_t m_iLineBet = 0;
  std::vector<uint8_t> m_vec_ucFieldAnimal;  // by slot; what is no animal's symbol is empty
  FIELDS(m_iLineBet, m_vec_ucFieldAnimal)
};

struct Gondrel2_RecoverData {
  int32_t m_iNextGameStatus = 0, m_iLineBet = 0, m_iTotalBet = 0;
  uint8_t m_ucNextFeatureAnimal = 0;
  int32_t m_iTotalWin = 0;
  std::vector<uint8_t> m_vec_ucWildAnimalReel;
  std::vector<CollectedField> m_vec_stCollectedField;
  std::vector<uint8_t> m_vec_ucFeatureAlreadyFinish;  // by slot; the last 1 is that of the next free spin
  std::vector<uint8_t> m_vec_ucHoldOnMatrix, m_vec_ucMainReelMatix, m_vec_ucReelMatix;
  FIELDS(m_iNextGameStatus, m_iLineBet, m_iTotalBet, m_ucNextFeatureAnimal, m_iTotalWin, m_vec_ucWildAnimalReel,
         m_vec_stCollectedField, m_vec_ucFeatureAlreadyFinish, m_vec_ucHoldOnMatrix, m_vec_ucMainReelMatix,
         m_vec_ucReelMatix)

  operator line_slots::RecoverData() const {
    return {m_iNextGameStatus, m_iLineBet, m_iTotalBet, 0, 0, m_iTotalWin, m_vec_ucMainReelMatix, m_vec_ucReelMatix};
  }
};

struct Gondrel2_LineInfo {
  uint8_t m_ucSymbolIndex = 0;
  std::vector<uint8_t> m_vec_ucLinePosition;
  uint8_t m_ucLineID = 0, m_ucLineNum = 0;
  uint32_t m_uiLineOdds = 0;
  int32_t m_iLineWin = 0;
  FIELDS(m_ucSymbolIndex, m_vec_ucLinePosition, m_ucLineID, m_ucLineNum, m_uiLineOdds, m_iLineWin)

  operator Slot_LineInfo() const {
    return {m_ucSymbolIndex, m_vec_ucLinePosition, m_ucLineID, m_ucLineNum, int32_t(m_uiLineOdds), 0, m_iLineWin};
  }
};

struct Gondrel2_MainSpinAck {
  int32_t m_iTotalWin = 0;
  uint8_t m_ucAnimalSymbol = Gondrel2_Protocol::Max;   // that it collects
  std::vector<uint8_t> m_vec_ucWildAnimalReel;         // or the three that a wild brings, from the top
  std::vector<CollectedField> m_vec_ucCollectedField;  // with them
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<Gondrel2_LineInfo> m_vecLineInfo;
  FIELDS(m_iTotalWin, m_ucAnimalSymbol, m_vec_ucWildAnimalReel, m_vec_ucCollectedField, m_vecReelMatrix, m_vecLineInfo)
};

struct Gondrel2_FreeSpinAck {
  int32_t m_iFreeWin = 0, m_iTotalWin = 0;
  std::vector<uint8_t> m_vec_ucHoldOnMatrix;  // 1: the spin's animal has taken that cell
  std::vector<uint8_t> m_vecReelMatrix;       // the lion's prey is still on it
  std::vector<Gondrel2_LineInfo> m_vecLineInfo;
  FIELDS(m_iFreeWin, m_iTotalWin, m_vec_ucHoldOnMatrix, m_vecReelMatrix, m_vecLineInfo)
};
