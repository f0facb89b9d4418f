#pragma once

#include "engine/engine.h"

class FreeLook;
class GameSoundMgr;
class FaWheelMgr;

// The screens of the free games: the white flash between the two looks, the title that counts them, the sign
// for more of them, and a gold bat above each reel, whose Animator has the states Appear, Hover and Fire.
class FaFreeUIMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<FaWheelMgr> WheelMgr;
  Ref<FreeLook> BgCtrl;
  Ref<Object> m_tfTittleCntr;  // enters by its animator
  Ref<Label> m_txtAlreadyRun, m_txtTotalTimes, m_txtAnnounced;
  Ref<Label> m_imgAddTimes;  // on a sign with an animator
  std::vector<Ref<Object>> m_arrGoldBatCtrl;
  float m_fBatFrameRate = 10;

  Routine flash(bool toFree, Callback<void()> cbTurn);  // called while all is white
  Routine turn(bool toFree, Callback<void()> cbTurn);   // its second half: all is white at once
  void ShowFreeTimesTitle(int32_t AlreadyRun, int32_t TotalTimes);
  float titleTime() const;
  Routine dropGoldBats();
  void showCount(int32_t alreadyRun, int32_t totalTimes);  // a total below 1 stays as it is
  Routine ShowAddFreeTimes(std::string words);
  Routine ShowGoldBatEfft(std::vector<int> reels);  // their cells turn gold, and so stop
  void HideGoldBat();
  void HideFreeUI();

  FIELDS(SndMgr, WheelMgr, BgCtrl, m_tfTittleCntr, m_txtAlreadyRun, m_txtTotalTimes, m_txtAnnounced, m_imgAddTimes,
         m_arrGoldBatCtrl, m_fBatFrameRate)

 protected:
  void onCreate() override { HideFreeUI(); }
};
