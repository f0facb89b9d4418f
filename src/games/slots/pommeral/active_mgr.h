#pragma once

#include "games/slots/common/column/msg_mgr.h"

// The bar of the golden animals, which is large for two seconds when the bet changes; and the light on the board of the
// jackpot that was won.
class Pommeral_ActiveMgr : public Component {
 public:
  Ref<SlidingMsgMgr> m_MsgMgr;
  Ref<Object> m_rtActiveObjRoot, SmallSymBolBar, m_goLargeBar, m_goWheelDark;
  std::vector<Ref<Object>> Active_symbol;                   // dragon, phoenix, tiger, horse, monkey
  std::vector<Ref<Image>> m_vecTopJpBlack, m_vecTopJpGlow;  // Grand, Major, Minor, Mini
  std::vector<Ref<Object>> m_vecTopJpParticle_loop;
  float m_fTopJpAlphaBlack = 0.7f;

  void ShowActiveBar();
  void HideActiveBar();
  void SetTopJpShow(int32_t entry);
  void clearTopJp();

  FIELDS(m_MsgMgr, m_rtActiveObjRoot, SmallSymBolBar, m_goLargeBar, m_goWheelDark, sized(Active_symbol, 5),
         sized(m_vecTopJpBlack, 4), sized(m_vecTopJpGlow, 4), sized(m_vecTopJpParticle_loop, 4), m_fTopJpAlphaBlack)

 protected:
  void onStart() override;

 private:
  void layOut(bool isSmall);
};
