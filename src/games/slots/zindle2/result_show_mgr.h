#pragma once

#include <set>

#include "engine/engine.h"
#include "games/slots/zindle2/rules/records.h"

class GameSoundMgr;
class PayLines;
class Slot_ResultReelCtrl;
class ZDL2_LampMgr;
class ZDL2_WheellMgr;

// What a spin of Zindle 2 has won: its lines one by one, then all their cells in motion together. It also shows the
// scatters, and turns cells into other symbols. All of it is about the face on the reels.
class ZDL2_ResultShowMgr : public Component {
 public:
  Ref<ZDL2_WheellMgr> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<ZDL2_LampMgr> LampMgr;
  Ref<PayLines> m_Lines;
  Ref<Label> m_txtLineWin;                                // on a sign, which goes to the middle of the line on show
  std::vector<Ref<Slot_ResultReelCtrl>> m_arrResultReel;  // by cell
  std::string m_szTurn = "flip";                          // a motion of slots/cell

  Routine ShowLineResult(ZDL2_Spin, Callback<void(int32_t win)> preLineCB);
  void ShowAllSameWin();
  Routine ShowWinAni();
  Routine ShowScatterResult();
  // Those of the cells that show one of `from`.
  Routine ShowTurnToChgSyb(std::vector<int> cells, std::set<uint8_t> from, uint8_t to);
  void HideAllLines();
  void Clear();

  FIELDS(WheelMgr, SndMgr, LampMgr, m_Lines, m_txtLineWin, m_arrResultReel, m_szTurn)

 private:
  void _ShowLineWin(size_t entry, int32_t win, int symbols);
  void showStill(int cell);
  float move(int cell);  // how long one pass takes
  void uncover(int cell);
  void uncoverAll();

  static constexpr int kNoSound = 99;
  std::set<int> m_vecWinReel;
  std::vector<size_t> m_vecWinLamp;
  int m_iSeSymbolID = kNoSound;  // the best symbol among the winning cells
};
