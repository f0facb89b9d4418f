#pragma once

#include "games/arcade/common/lamp_ring/panel/bonus_num_hnd.h"
#include "games/arcade/common/lamp_ring/quest/merry_light_hnd.h"

// What tells the player which prize has been drawn.
namespace lamp_ring {

// A card that lands on the screen with a flash. It is its own object, and hidden until then.
class AwardCard : public Component {
 public:
  Ref<Emblems> emblems;
  Ref<Image> m_sptBg, m_sptFigure, m_sptEfft;
  Ref<Label> m_txtWord, m_txtUp;  // the name or the odds, and the odds again in the corner

  void showLamp(const PrizeItem&);
  void showKind(int prizeID);
  void clear() { object().setActive(false); }
  FIELDS(emblems, m_sptBg, m_sptFigure, m_sptEfft, m_txtWord, m_txtUp)

 private:
  void land();
};

// The name of a special prize, large and with its voice: it grows, throbs and turns twice.
class AwardFullScrHnd : public Component {
 public:
  Ref<Emblems> emblems;
  Ref<SoundMgr> SndMgr;
  Ref<Object> m_goWord, m_aniBg;
  Ref<Image> m_sptWord;
  Ref<Label> m_txtWord;

  Routine showAward(int prizeID);
  void clear();
  FIELDS(emblems, SndMgr, m_goWord, m_aniBg, m_sptWord, m_txtWord)
};

// A ball of light throbs in the middle of the ring, and one flies from there to each further lamp that has won.
class AwardShootMgr : public Component {
 public:
  Ref<MerryLightHnd> ring;
  std::vector<Ref<Object>> m_vecShootBall, m_vecLightEfft;  // by position
  Ref<Object> m_ScaleBall, m_aniEfftBg;

  Routine showHitBallAward(std::vector<PrizeItem>);  // until they have landed
  void clear();
  FIELDS(ring, sized(m_vecShootBall, kLamps), sized(m_vecLightEfft, kLamps), m_ScaleBall, m_aniEfftBg)

 private:
  Tween shootBall(int position);
};

// The rolling bonus on a plate that fades in and out.
class BonusPlate : public BonusNumHnd {
 public:
  Ref<Panel> m_panelBonus;

  Routine show(int32_t bonusCredits, int32_t seed, float rollTime);
  void fadeOut();
  FIELDS_ON(BonusNumHnd, m_panelBonus)
};

}  // namespace lamp_ring
