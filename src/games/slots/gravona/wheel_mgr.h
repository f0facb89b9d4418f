#pragma once

#include "engine/engine.h"
#include "games/slots/gravona/rules/records.h"

class GV_Reel;
class GV_ReelExtra;

// The five reels together: starts them, places the server's face, stops them one after the other, slows down and lights
// a reel that may still complete a chain.
class GV_WheelMgr : public Component {
 public:
  std::vector<Ref<GV_Reel>> m_vecReel;
  std::vector<Ref<GV_ReelExtra>> m_vecReelCover;  // of the reels 2, 3 and 4
  float m_fStopTimeN = 0.5f, m_fStopNextTime = 0.25f, m_fStopListenTime = 2;
  bool m_bReel4_Lis = true, m_bReel5_Lis = true;  // may listen

  bool m_bAllStop = true;
  bool m_bHaveListen = false;  // the main game's face has a listen: the reels can't be stopped at once
  bool m_bisStopNow = false;

  void StartSpin();
  void SetReelFace(const std::vector<int32_t>& faces);  // 15 symbols, reel by reel
  void ChkHaveListen();
  void StopReel();
  void StopReelNow();
  void SetReelFaceNow(const std::vector<GV_ReelFace>& faces);
  void SetReelFacePreLater(bool bIsFree);
  void SetActiveSymbol(int32_t level);  // which animals are golden
  void _setFreeFakeReel();              // the strips of the chosen mode

  FIELDS(sized(m_vecReel, 5), sized(m_vecReelCover, 3), m_fStopTimeN, m_fStopNextTime, m_fStopListenTime, m_bReel4_Lis,
         m_bReel5_Lis)
};
