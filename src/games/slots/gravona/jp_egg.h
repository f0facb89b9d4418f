#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "games/slots/gravona/rules/protocol.h"

// One egg: closed, then open with a jackpot level or an ingot.
class GV_JpEgg : public Component {
 public:
  // The animator's Status: each value plays one animation of the egg.
  ENUM(Look, int32_t, Closed, Chosen, Answered, Revealed, Rests, NearWin, Wins, OpenedLast)

  Ref<Object> m_goGift, m_goCoin, m_goIngot, m_goEggParticle;
  Ref<Button> m_btnGift;  // on the gift, so an open egg can't be touched
  Ref<Image> m_imgCoin;
  Ref<Animator> m_animJpAll;

  Callback<void()> EggOpenOkCB;  // its content has been shown

  void EggInit();
  void SetStatus(Look look) { m_animJpAll->set("Status", float(look)); }
  void OpenEgg(int32_t content);
  void OpenRemainEgg(int32_t content);  // at once, not picked
  int32_t GetChickenNum() const { return m_iNowEggChicken; }
  bool GetEggIsOpen() const { return m_bEggIsOpen; }

  FIELDS(m_goGift, m_btnGift, m_imgCoin, m_goCoin, m_goIngot, m_goEggParticle, m_animJpAll)

 private:
  Routine reveal();
  void ShowChicken();
  int32_t m_iNowEggChicken = GV_Protocol::EGG_NUM;
  bool m_bEggIsOpen = false;
};
