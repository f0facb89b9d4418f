#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/reel_records.h"

// What reels and win display know of a slot. The scene says how it pays and how scatters are treated; the game gives
// the strips, the wins of each result, and whether free games run. To "listen" is the suspense of a near win.
class Slot_GameData : public Component {
 public:
  int32_t m_iReel = slot::kRows, m_iWheel = slot::kReels;  // rows, reels
  int32_t m_iScatterID = -1, m_iWildID = -1;
  bool m_bisNoLine = false;  // one row: a symbol wins wherever it stands, and shows so when its reel rests
  bool m_bisAllWays = false, m_bisTwoSide = false;
  bool m_bisDifLineColor = false;  // a scatter's frame is its line's
  bool m_bHave4OfKind = false, m_bHave5OfKind = false;
  int32_t m_iFreeState = 0;  // in this state of the game the lines are shown one by one only once

  int32_t m_iScatterCount = 0;          // that win the feature
  int32_t m_iScatterListenCount = 0;    // after which the other reels listen
  bool m_bisScaterContinue = false;     // only from the left, and without a gap
  bool m_bisScatterListen = false;      // with frames around the reels, and scatters that wait
  bool m_bisFreeScatterListen = false;  // in free games too
  bool m_bisSpeedUp = false;            // with another motion, and a long wait
  bool m_bListenCanStopAll = false;     // the player may cut that wait short
  bool m_bisFreeScatterStop = false;    // a scatter moves when it lands

  std::vector<int32_t> m_iMainReelLength, m_iFreeReelLength;  // of the strips that stand there until the game has some

  // For the test bench: with them the reels run without a game. The key A brings the wins.
  bool m_bisTest = false;
  int32_t m_iTotalBet = 0, m_iTotalWin = 0;
  slot::Face m_vecReelMatrix;
  std::vector<Slot_LineInfo> m_vecFakeLineInfo;

  Slot_ReelInfo m_ReelInfo;
  std::vector<Slot_LineInfo> m_vecLineInfo;
  bool m_bisFreeRun = false;
  bool m_bisListen = false;  // this spin is a near win: no stop button
  Event<> m_cbListenFramePlay;

  void SetLineInfo() { m_vecLineInfo = m_bisTest ? m_vecFakeLineInfo : std::vector<Slot_LineInfo>{}; }

  FIELDS(m_iReel, m_iWheel, m_iScatterID, m_iWildID, m_bisNoLine, m_bisAllWays, m_bisTwoSide, m_bisDifLineColor,
         m_bHave4OfKind, m_bHave5OfKind, m_iFreeState, m_iScatterCount, m_iScatterListenCount, m_bisScaterContinue,
         m_bisScatterListen, m_bisFreeScatterListen, m_bisSpeedUp, m_bListenCanStopAll, m_bisFreeScatterStop,
         m_iMainReelLength, m_iFreeReelLength, m_bisTest, m_iTotalBet, m_iTotalWin, m_vecReelMatrix, m_vecFakeLineInfo)

 protected:
  void onCreate() override { SetReelInfo(); }
  void onUpdate() override;

 private:
  void SetReelInfo();
};
