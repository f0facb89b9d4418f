#pragma once

#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/crelix/rules/records.h"

class Crelix777_FeatureMgr;
class Crelix777_WheelMgr;
class GameSoundMgr;
class Slot_ResultReelCtrl;

// The shapes of Crelix's fifty lines, for the reels and for the page of rules.
class Crelix777_LineMgr : public PayLines {
 public:
  Crelix777_LineMgr();
};

// The lines that a spin of Crelix has won: frames on all of them at once, and later, while the game waits for the next
// spin, one line after the other in the dark, and then the small slots that are parked on the reels.
class Crelix777_ResultShowMgr : public Component {
 public:
  Ref<Crelix777_WheelMgr> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  Ref<Crelix777_LineMgr> LineMgr;
  std::vector<Ref<Crelix777_FeatureMgr>> FeatureMgr;
  std::vector<Ref<Slot_ResultReelCtrl>> m_arrResultReel;  // by cell
  Ref<Object> m_aniFiveLink;

  void ShowResult(const std::vector<Crelix777_LineInfo>&);
  void startShowSeparateResult(std::vector<Crelix777_LineInfo>);
  void Clear();

  FIELDS(WheelMgr, SndMgr, LineMgr, FeatureMgr, m_arrResultReel, m_aniFiveLink)

 private:
  Routine _ShowSeparateResult(std::vector<Crelix777_LineInfo>);
  void _ShowSingleResult(const Crelix777_LineInfo&);
  void highlight(const std::vector<int>& cells);  // all else is dark
  std::vector<int> parkedCells() const;
  void clearFrames();
};
