#pragma once

#include "engine/engine.h"
#include "games/slots/common/trucks/rules/runs.h"

class PayLines;
class ReelSet;
class Slot_ResultReelCtrl;

// What a spin on the reels with trucks has won: at first all lines together, then, while the player thinks about the
// next one, each alone, the scatters, and all again. The other cells are dark meanwhile.
class Truck_ShowResult : public Component {
 public:
  enum Text : uint8_t { YouWin, BigWin, LineWin, ScatterWin };
  static constexpr int32_t kBigWinFrom = 10;  // times the bet

  Ref<ReelSet> WheelMgr;
  Ref<PayLines> m_Lines;
  std::vector<Ref<Slot_ResultReelCtrl>> m_arrResultReel;
  std::string m_sWildMotion = "beat", m_sMotion = "win";  // states of slots/cell
  float m_fShowAllLineTime = 1.3f, m_fLoopWaitTime = 1.3f;
  float m_fShowWildTime = 3;                             // all lines stay for as long when a wild or a scatter has won
  Callback<void(Text, int32_t win, int32_t line)> says;  // line: from 0

  void ShowWinLine(const trucks::SpinWins&, int32_t totalBet);
  void goOn();  // line by line, until the next InitShowResult; without a win it does nothing
  void InitShowResult();

  bool haveWild() const { return m_bHaveWild; }  // where something has won
  bool have3Car() const { return m_bHave3Car; }  // on a line

  FIELDS(WheelMgr, m_Lines, m_arrResultReel, m_sWildMotion, m_sMotion, m_fShowAllLineTime, m_fLoopWaitTime,
         m_fShowWildTime)

 protected:
  static constexpr int32_t kScatters = 99;  // among the steps of the loop
  void onStart() override { InitShowResult(); }
  std::vector<int32_t> allSteps() const;           // entries of the lines that have won, and kScatters
  virtual std::vector<int32_t> loopSteps() const;  // those of the loop; none: all lines stay
  virtual void lightLine(int32_t entry);
  virtual void closeLines(bool isDark);
  virtual void showCell(int cell);
  virtual void clearCell(int cell);
  virtual void dimOthers();
  bool hasScatterWin() const;
  const trucks::SpinWins& wins() const { return m_wins; }

 private:
  Routine LineLoop();
  void showAll();
  void showStep(int32_t step);
  void showScatters();
  void clearCells();
  void beginStep();
  int32_t scatterWin() const;
  float allLineTime() const { return m_bHaveWild || hasScatterWin() ? m_fShowWildTime : m_fShowAllLineTime; }

  trucks::SpinWins m_wins;
  int32_t m_iTotalBet = 0;
  bool m_bHaveWild = false, m_bHave3Car = false;
};
