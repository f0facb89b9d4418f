#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

// The two fighters of the bonus game and what flies between them; and the clouds on which the player gets there.
class YrnK_BonusEft : public Component {
 public:
  ENUM(YK_Action, uint8_t, Idle, Fist, Stick, Multi_Stick, WaZa, WaZa_end)
  ENUM(CK_Action, uint8_t, Stand, Def, Def_To_Idle, GetHurt, Reborn_fall, Reborn_up)

  Ref<Skeleton> m_sklYarnock, m_sklCattleKing;
  std::vector<Ref<Image>> m_vecYKLight;  // the hero's two after-images
  Ref<Object> m_goEarthEft, m_goBigStick, m_goYK_Atk_Eft, m_goRebornEft;
  std::vector<Ref<Object>> m_vecUltraFireBallGo;
  Ref<Object> m_goCloud, m_goYKKCloud, m_goCloudParticle;

  void ShowYarnok_Act(YK_Action);  // all but the special move go back to rest
  void ShowCattleKing_Act(CK_Action);
  void SetCattleKing_Color(bool bToRed);
  void SetYKLightEft(bool bIsFirst, Vec3 place);
  void SetYKLightInit(bool bIsFirst) { light(bIsFirst)->object().setActive(false); }
  void ShowEarthQuake(bool isWaZa);
  void ShowYK_Atk_Eft(Vec3 place);
  void ShowBigStick() { restart(m_goBigStick); }
  void ShowCK_RebornEft() { restart(m_goRebornEft); }
  void ShowUltraFireBall(int num) { restart(m_vecUltraFireBallGo.at(size_t(num))); }
  void BonusCharacterEftInit();  // both at rest, and nothing between them

  void ShowCloud() { restart(m_goCloud); }
  void ShowYKKCloud() { restart(m_goYKKCloud); }
  void ShowCloudParticle() { restart(m_goCloudParticle); }
  void YKKCloudInit();

  FIELDS(m_sklYarnock, m_sklCattleKing, m_vecYKLight, m_goEarthEft, m_goBigStick, m_goYK_Atk_Eft, m_goRebornEft,
         m_vecUltraFireBallGo, m_goCloud, m_goYKKCloud, m_goCloudParticle)

 private:
  static void restart(const Ref<Object>&);
  Ref<Image> light(bool isFirst) const { return m_vecYKLight.at(isFirst ? 0 : 1); }
};
