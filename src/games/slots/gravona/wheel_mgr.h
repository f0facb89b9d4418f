#pragma once

#include "engine/engine.h"
#include "games/slots/gravona/rules/records.h"

class GV_GlobalRes;
class GV_Reel;
class GV_ReelExtra;

// The five reels together: starts them, places the server's face, stops them one after the other, slows down and lights
// a reel that may still complete a chain of scatters and wilds. It listens, as the slot calls that.
//
//   m_WheelMgr->StartSpin();  // then, when the reply is there:
//   m_WheelMgr->SetReelFace(face);  m_WheelMgr->ChkHaveListen();  m_WheelMgr->StopReel();  // and wait for m_bAllStop
class GV_WheelMgr : public Component {
 public:
  std::vector<Ref<GV_Reel>> m_vecReel;
  std::vector<Ref<GV_ReelExtra>> m_vecReelCover;  // of the reels 2, 3 and 4
  float m_fStopTimeN = 0.5f;                      // seconds to the first reel's stop
  float m_fStopNextTime = 0.3f;                   // from one to the next
  float m_fStopListenTime = 2;                    // to that of a reel that listens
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
  void SetReelFacePreLater(bool bIsFree);  // the hidden cells, after that
  void SetActiveSymbol(int32_t level);     // which animals are golden
  void _setFreeFakeReel();                 // the strips of the chosen mode

  FIELDS(sized(m_vecReel, 5), sized(m_vecReelCover, 3), m_fStopTimeN, m_fStopNextTime, m_fStopListenTime, m_bReel4_Lis,
         m_bReel5_Lis)

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;

 private:
  void stepListen();
  void stepStops();
  void stepAllStop();

  Ref<GV_GlobalRes> GlobalRes;
  bool m_bStopSpin = false;  // the reels get their stop commands
  float m_fSpinTime = 0, m_fStopTime = 0;
  int32_t m_iReelCount = 0;                   // told to stop
  Run m_coins;                                // fly; then all counts as stopped
  bool m_bIsChkAllStop = false;               // waits for the last reel
  std::array<bool, 3> m_vecShowListenBool{};  // the reels 3 to 5 listen
  bool m_bShowListen = false;                 // one of them is due as soon as the reel before it rests
  int32_t m_iNowShowListen = 0;               // which: 2 to 4
};
