#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// What happens around Gorrowin's reels: the fire of the last reel's race, the extra bet's wild and golden ground, and
// the respins' ground, banner and counter.
class GR_OtherUICtrl : public Component {
 public:
  Ref<Object> m_tfShakeCntr, m_aniListeningFrame;
  Ref<Animator> m_aniWild;  // "Start", "Loop" and "Still"; with a Panel beside it
  Ref<Image> m_imgGoldBg;
  Ref<Panel> m_sptWildEffect;  // the burst, with its light
  Ref<Panel> m_cgBlueBg;
  Ref<Object> m_imgRespinStart, m_tfRespinTimes;
  Ref<Label> m_txtRespinTimes;

  void ShowListeningFrame();
  void HideListeningFrame() { m_aniListeningFrame->setActive(false); }

  bool ShowWild();  // false: it is there already
  void HideWild();
  void ShowWildWinAnim();
  void StopWildWinAnim();
  void ShowExtraBetBg(bool rightNow);
  void HideExtraBetBg();

  void SwitchWheelBg(bool isRespin);
  Routine ShowRespinStart();
  void ShowRespinTimes();
  void SetRespinTimesNum(int32_t);  // the higher, the larger it pops
  void HideRespinTimes();

  FIELDS(m_tfShakeCntr, m_aniListeningFrame, m_aniWild, m_imgGoldBg, m_sptWildEffect, m_cgBlueBg, m_imgRespinStart,
         m_tfRespinTimes, m_txtRespinTimes)
  METHODS(ShowListeningFrame, HideListeningFrame)

 private:
  void fadeWild(float alpha);
  void fadeBurst(float secs);
  bool m_bWildShown = false;
};

// Gorrowin's picture in the panel that offers the extra bet.
class GR_ExtraBetActive : public Component {
 public:
  void Init() { object().setScale({0, 0, 1}); }
  void DoActive(Callback<void()> CB);
};
