#pragma once

#include <set>

#include "engine/engine.h"
#include "games/slots/common/fa/rules/fa_face.h"

class GameSoundMgr;
class PayLines;
class Slot_ResultReelCtrl;
class FaLampMgr;
class FaWheelMgr;

// What a spin has won: its lines one by one, then all their cells in motion together. It also shows the
// scatters, and turns cells into other symbols. All of it is about the face on the reels.
class FaResultShowMgr : public Component {
 public:
  Ref<FaWheelMgr> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<FaLampMgr> LampMgr;
  Ref<PayLines> m_Lines;
  Ref<Label> m_txtLineWin;                                // on a sign, which goes to the middle of the line on show
  std::vector<Ref<Slot_ResultReelCtrl>> m_arrResultReel;  // by cell
  std::string m_szTurn = "flip";                          // a motion of slots/cell
  float m_fLineTime = 0.4f;
  bool m_bSoundsInTurn = false;  // the lines sound in the order in which they are shown, whichever they are
  float m_fPassTime = 0;         // from one sound of winning fa to the next; 0: they have none of their own

  // By entry, the nine lines from the left first: what it has won, and with how many symbols.
  Routine ShowLineResult(std::vector<int32_t> wins, std::vector<uint8_t> symbols,
                         Callback<void(int32_t win)> preLineCB);
  void ShowAllSameWin();
  void setSound(uint8_t symbol) { m_iSeSymbolID = symbol; }  // of moveAll; otherwise the best one's that has won
  void moveAll();                                            // the cells that have won, until Clear
  Routine ShowWinAni();
  Routine ShowScatterResult();
  // Those of the cells that show one of `from`.
  Routine ShowTurnToChgSyb(std::vector<int> cells, std::set<uint8_t> from, uint8_t to);
  void HideAllLines();
  void Clear();

  FIELDS(WheelMgr, SndMgr, LampMgr, m_Lines, m_txtLineWin, m_arrResultReel, m_szTurn, m_fLineTime, m_bSoundsInTurn,
         m_fPassTime)

 private:
  void _ShowLineWin(size_t entry, int32_t win, int symbols);
  void showStill(int cell);
  float move(int cell);  // how long one pass takes
  void uncover(int cell);
  void uncoverAll();
  Routine soundFa();

  static constexpr int kNoSound = 99;
  std::set<int> m_vecWinReel;
  std::vector<size_t> m_vecWinLamp;
  int m_iSeSymbolID = kNoSound;
  Run m_faSounds;
};
