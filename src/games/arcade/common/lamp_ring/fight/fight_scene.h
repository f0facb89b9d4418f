#pragma once

#include "games/arcade/common/lamp_ring/fight/effects.h"

namespace lamp_ring {

// One of the two who fight, with what shows that he is struck.
class Fighter : public Component {
 public:
  Ref<Image> m_sptBody, m_sptFlash;
  std::vector<Ref<Object>> m_vecStar;
  Ref<Object> m_goCollision;
  FIELDS(m_sptBody, m_sptFlash, m_vecStar, m_goCollision)
};

// The objects of a fight, and the curves that give each of its moves its shape and its length.
class FightScene : public Component {
 public:
  Ref<Fighter> Monkey, Enemy;
  std::vector<Ref<Picture>> m_vecEnemyPicture;
  Ref<Material> m_gray;
  Ref<Object> Base, VS, StickPanel, Fire, Wind, ThreeWindPanel, WinPanel, MonkeyMad;
  Ref<Image> Loser, MonkeyScratch1, MonkeyScratch2;  // the loser's parent is the point that he tips over
  Ref<IceScript> IcePanel;
  Ref<Growing> Poison;

  Curve VS_Scale_Curve, VS_FadeInAlpha_Curve, VS_FadeOutAlpha_Curve, MoveIn_Curve, MoveStandby_Curve;
  Curve StickRotate_Curve, StickEffectFadeOut_Curve, StickFadeOut_Curve, Rock_Curve, Shock_Curve;
  Curve PoisonScale_Curve, PoisonMove_Curve, PoisonFadeOut_Curve, PoisonChnageColor_Curve;
  Curve WindScale_Curve, WindFadeIn_Curve, WindMoveIn_Curve, WindFadeOut_Curve;
  Curve Rotate_Curve, Lose_Curve, LoseScale_Curve, LoseMove_Curve, FireScale_Curve, FireMove_Curve, FireFade_Curve;
  Curve HitEnemyMove_Curve, HitCollision_Curve, HitEnemyBack_Curve, HitMonkey_Curve, NormalFight_Curve;
  Curve ThreeWindMove_Curve, ThreeWindScale_Curve, ThreeWindFade_Curve, Flash_Curve;

  FIELDS(Monkey, Enemy, sized(m_vecEnemyPicture, 4), m_gray, Base, VS, StickPanel, Fire, Wind, ThreeWindPanel, WinPanel,
         MonkeyMad, Loser, MonkeyScratch1, MonkeyScratch2, IcePanel, Poison, VS_Scale_Curve, VS_FadeInAlpha_Curve,
         VS_FadeOutAlpha_Curve, MoveIn_Curve, MoveStandby_Curve, StickRotate_Curve, StickEffectFadeOut_Curve,
         StickFadeOut_Curve, Rock_Curve, Shock_Curve, PoisonScale_Curve, PoisonMove_Curve, PoisonFadeOut_Curve,
         PoisonChnageColor_Curve, WindScale_Curve, WindFadeIn_Curve, WindMoveIn_Curve, WindFadeOut_Curve, Rotate_Curve,
         Lose_Curve, LoseScale_Curve, LoseMove_Curve, FireScale_Curve, FireMove_Curve, FireFade_Curve,
         HitEnemyMove_Curve, HitCollision_Curve, HitEnemyBack_Curve, HitMonkey_Curve, NormalFight_Curve,
         ThreeWindMove_Curve, ThreeWindScale_Curve, ThreeWindFade_Curve, Flash_Curve)
};

}  // namespace lamp_ring
