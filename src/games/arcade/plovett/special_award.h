#pragma once

#include "games/arcade/common/lamp_ring/panel/history_hnd.h"
#include "games/arcade/plovett/normal_award.h"

// Announces a special prize: the gate turns and opens on its title, with its voice, its music and an effect of its own.
// Each effect is an object that moves by itself once it is shown.
class Pvt_AwardSpeShowEffect : public Component {
 public:
  Ref<Pvt_Gate> gate;
  Ref<lamp_ring::Emblems> emblems;
  Ref<Label> m_spawTitleText, m_spawJackpot_Number;
  Ref<Object> m_spawBg, m_spAw_GlowLight, m_spawAllLight_AllUiRoot;
  Ref<Image> m_spawSeaLight;
  std::vector<Ref<Object>> m_vecParticle;  // of the effects; they end with the draw
  std::vector<Ref<Object>> m_vecEffect;    // by kind, from 1
  std::vector<Ref<Object>> m_spawDouble_LightSabers, m_spawBrand_marks, m_spawLink_LightUp, m_spawLink_LightDown;
  std::vector<Ref<Particles>> m_spawAllLight_Sparks;
  Ref<Material> m_spawDouble_BrightMaterial;

  Routine ShowEffect(int kind, int32_t bonusCents);
  void PauseAndHideEffect();
  void ContiuneAndShowEffect();
  void SetToBegin();
  FIELDS(gate, emblems, m_spAw_GlowLight, m_spawSeaLight, m_vecParticle, m_spawTitleText, m_spawJackpot_Number,
         m_spawBg, m_spawAllLight_AllUiRoot, sized(m_vecEffect, lamp_ring::MAIN_PRIZE_BONUS), m_spawDouble_LightSabers,
         m_spawBrand_marks, m_spawLink_LightUp, m_spawLink_LightDown, m_spawAllLight_Sparks,
         m_spawDouble_BrightMaterial)

 private:
  Routine breakGate();
  Routine showBrands();
  void showTitle(int kind);
  Routine showEffectOf(int kind);
  Routine showSea();
  Routine trainArrives();
  Routine LinkLightEffect();
  void setLinkLight(size_t, bool isLarge);

  int m_PrizeOfThisTime = 0;
};
