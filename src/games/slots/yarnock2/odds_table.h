#pragma once

#include "engine/engine.h"
#include "games/slots/yarnock2/rules/board.h"

namespace YK2 {

// The ladder beside the free game's reels: what each number of bulls pays, with a mark at the number on the board.
class YK2_OddsTable : public Component {
 public:
  std::vector<Ref<Label>> m_vecOdds;  // from one bull up
  Ref<Object> m_goOddsTable, m_goSelect, m_goFrameParticle;
  float m_fClosedX = 900, m_fSelectOriY = 0;  // of the sheet; of the mark at one bull

  void SetOdds(const YK2_SymbolOdds&);
  void OpenOddsTable();
  void CloseOddsTable(bool bEnd);
  void ReSetOddsTable(int32_t EnemyNum);

  FIELDS(m_vecOdds, m_goOddsTable, m_goSelect, m_goFrameParticle, m_fClosedX, m_fSelectOriY)

 private:
  void InitOddsTable();
  void showMark();
  void slide(float x, Callback<void()> done);

  YK2_SymbolOdds m_odds;
  int32_t m_iNowNum = 0;
};

}  // namespace YK2
