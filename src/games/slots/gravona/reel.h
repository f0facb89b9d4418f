#pragma once

#include "framework/game/ui/image_correct.h"

// One reel: five images that slide down a row at a time, taking over each other's picture. GV_WheelMgr drives it.
class GV_Reel : public Component {
 public:
  float m_fScrollY = 130;        // the height of a row
  float m_fScrollDisNor = 52;    // slide per step
  float m_fScrollDisLis = 78;    // while it listens
  float m_fScrollTime = 0.015f;  // seconds between two steps, at least
  float m_fShakeFirst = 30;      // how deep the last bounce begins
  std::vector<float> m_vecfShakeDis{-15, -10, -5};
  Ref<pX_UImageCorrect> m_ImgCorrectPre, m_ImgCorrectLater;  // the hidden cells above and below
  std::vector<Ref<pX_UImageCorrect>> m_vecImgCorrect;        // the three rows, top to bottom
  Ref<Object> m_RtrsReelBG;

  Callback<void(int32_t)> cbShake;  // its last slide begins
  Callback<void(int32_t)> cbStop;   // it rests
  int32_t m_iReelNum = 0;
  std::vector<int8_t> m_vecFakeMainReelList, m_vecFakeFreeReelList;  // the strips that it shows while it spins
  int32_t m_iFakeMainReelIndex = 0, m_iFakeFreeReelIndex = 0;

  void SetFreeReelList(std::vector<int8_t> strip) { m_vecFakeFreeReelList = std::move(strip); }
  void SetFreeReelIndex(int32_t index) { m_iFakeFreeReelIndex = index; }
  void StartSpin();
  void StopSpin();
  void SetScrollDis(bool listens);
  bool GetIsStop() const;
  Ref<Picture> ChangeSprite(int32_t symbol) const;  // none for a number that is no symbol

  FIELDS(m_fScrollY, m_fScrollDisNor, m_fScrollDisLis, m_fScrollTime, m_fShakeFirst, m_vecfShakeDis, m_ImgCorrectPre,
         sized(m_vecImgCorrect, 3), m_ImgCorrectLater, m_RtrsReelBG)
};
