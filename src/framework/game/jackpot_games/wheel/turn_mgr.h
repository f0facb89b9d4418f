#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// Between the slot and the wheel: a golden god flies in and bursts into light and the title; at the end the screen
// darkens for a moment. Either calls `turn` when nothing shows of what lies beneath, and can be awaited.
class JP_JpTurnMgr : public Component {
 public:
  Tween JpTurnIn(Callback<void()> turn);
  Tween JpTurnOut(Callback<void()> turn);
  void ShowTapStartTip() { fadeTip(1, 2); }
  void HideTapStartTip() { fadeTip(0, 0.1f); }
  void Clear();

  Ref<Object> m_goCntr, m_tfGoldGod;
  Ref<Image> m_imgBK, m_sptLightSmall, m_sptLishtMiddle, m_imgLightBig;
  std::vector<Vec3> m_vecGodMovPath;
  Curve m_curvePathSpeed;
  Ref<Panel> m_wdJpTitle, m_wgtTapStartTip;
  Ref<Particles> m_psLight1, m_psLight2;
  FIELDS(m_goCntr, m_tfGoldGod, m_imgBK, m_sptLightSmall, m_sptLishtMiddle, m_imgLightBig, m_vecGodMovPath,
         m_curvePathSpeed, m_wdJpTitle, m_wgtTapStartTip, m_psLight1, m_psLight2)

 protected:
  void onCreate() override { Clear(); }

 private:
  static constexpr Vec3 DEF_GOD_POS{1000, 300, 0};  // off the screen
  void fadeTip(float alpha, float secs);
  void stopSparkles();
  Tween m_Sequence;
};
