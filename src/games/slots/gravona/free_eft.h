#pragma once

#include "engine/engine.h"

// Backgrounds and titles between the main game and the free game.
class GV_FreeEft : public Component {
 public:
  Ref<Object> m_trmFreeTitleFirstParent, m_goFreeTitleRoot;
  std::vector<Ref<Image>> m_imgFreeChange, m_imgMainChange;
  Ref<Object> m_rtFreeWordGroup, m_rtFreeNum, m_rtFreeWord, m_rtSpinsWord, m_rtOfWord, m_rtTotalNum,
      m_rtFreeWordGroupAgain;
  Ref<Label> m_txtFreeNum, m_txtTotalNum, m_txtFreeNumAgain;

  void ShowFreeTitle();
  void FreeBGChange(int32_t iState);  // 1 into the free game, 0 back
  bool GetFreeChangeOk() const;
  void ShowFreeTitleAgain();
  void HideShowTitleAgain();
  bool GetShowTitleAgain() const;

  FIELDS(m_trmFreeTitleFirstParent, m_imgFreeChange, m_imgMainChange, m_goFreeTitleRoot, m_rtFreeWordGroup, m_rtFreeNum,
         m_txtFreeNum, m_rtFreeWord, m_rtSpinsWord, m_rtOfWord, m_rtTotalNum, m_txtTotalNum, m_rtFreeWordGroupAgain,
         m_txtFreeNumAgain)
};
