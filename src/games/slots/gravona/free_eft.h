#pragma once

#include "engine/engine.h"

// Backgrounds and titles between the main game and the free game. The title opens with the number of free spins, then
// becomes a banner that counts them. Whoever starts a change asks until it has ended.
class GV_FreeEft : public Component {
 public:
  Ref<Object> m_trmFreeTitleFirstParent, m_goFreeTitleRoot;
  std::vector<Ref<Image>> m_imgFreeChange, m_imgMainChange;
  Ref<Object> m_rtFreeWordGroup, m_rtFreeNum, m_rtFreeWord, m_rtSpinsWord, m_rtOfWord, m_rtTotalNum,
      m_rtFreeWordGroupAgain;
  Ref<Label> m_txtFreeNum, m_txtTotalNum, m_txtFreeNumAgain;  // played, in all, and more of them

  void ShowFreeTitle();
  void FreeBGChange(int32_t iState);  // 1 into the free game, 0 back
  bool GetFreeChangeOk() const { return m_bFreeChangeOK; }
  void ShowFreeTitleAgain();
  void HideShowTitleAgain();
  bool GetShowTitleAgain() const { return m_bShowTitleAgain; }

  FIELDS(m_trmFreeTitleFirstParent, m_imgFreeChange, m_imgMainChange, m_goFreeTitleRoot, m_rtFreeWordGroup, m_rtFreeNum,
         m_txtFreeNum, m_rtFreeWord, m_rtSpinsWord, m_rtOfWord, m_rtTotalNum, m_txtTotalNum, m_rtFreeWordGroupAgain,
         m_txtFreeNumAgain)

 protected:
  void onStart() override;

 private:
  void FreeObjActive(bool bAct);
  void FreeTitleInit();
  void FreeWordGroupLoop();
  void FreeWordChange();
  void FreeEndOk();
  void fadeFreeBackground(Color to, Callback<void()> done);
  void scaleTitleAgain(float to, Callback<void()> done);
  Sequence m_seqFreeChange;
  bool m_bFreeChangeOK = false, m_bShowTitleAgain = false;
};
