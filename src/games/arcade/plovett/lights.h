#pragma once

#include "engine/motion/players.h"
#include "engine/motion/skeleton.h"
#include "games/arcade/common/lamp_ring/panel/reel_ctrl.h"
#include "games/arcade/common/lamp_ring/panel/running_light.h"
#include "games/arcade/common/lamp_ring/rules/records.h"

// One lamp. The light that passes leaves it glowing for a moment.
class Pvt_LightHnd : public Component {
 public:
  Ref<Panel> m_panel;
  Ref<Image> m_sptBg, m_sptPeople, m_sptOutLight, m_sptMiniLight;
  Ref<Particles> m_sparks;

  void init(bool bLight);  // and no longer a result
  void light();
  void flash();
  void showIsResult(bool pulses = true);
  void showMiniLight(bool isOn) { m_sptMiniLight->color.a = isOn; }
  void sparkle(Color);
  FIELDS(m_panel, m_sptBg, m_sptPeople, m_sptOutLight, m_sptMiniLight, m_sparks)

 private:
  void setBrightness(float);

  Tween m_fading;
};

// The dial. Its light starts at the starter's flag and runs forwards; for a special prize it runs backwards. The reel
// beside it stops with the light, on the side that has won.
class Pvt_MerryLightHnd : public lamp_ring::RunningLight {
 public:
  std::vector<Ref<Pvt_LightHnd>> m_vecLightHnd;
  Ref<lamp_ring::ReelCtrl> m_wheelHnd_Bar;
  Ref<Skeleton> m_animeOfGirlAndFlag;
  Ref<Object> m_goCircleLightNormal, m_goCircleLightSpecial;

  Pvt_LightHnd& lampAt(int position) const;  // counted round and round
  void init();                               // all lit, and at rest
  void showPreResult(const lamp_ring::HistoryItem&);
  void showResult(int position);
  void showCircleLight(bool isSpecial);

  Routine StartSpin(int startIndex, const lamp_ring::PrizeInfo&);  // until the light has set off
  Routine StopSpin(int endIndex, int baccarat);                    // until it stands
  Routine awardRun(int from, int to);
  FIELDS_ON(lamp_ring::RunningLight, sized(m_vecLightHnd, lamp_ring::kLamps), m_wheelHnd_Bar, m_animeOfGirlAndFlag,
            m_goCircleLightNormal, m_goCircleLightSpecial)

 protected:
  void onStart() override { init(); }
  void onStep(int lamp) override;
  void onSlowing() override;

 private:
  Routine waveOff();
  Routine rev(int lamps);

  int m_iStartIndex = 0;
  bool m_bIsWayRev = false, m_beginCall = false;
  std::string_view m_lapSound;
};

// Decoration that changes ten times a second: small lights that wander through their pictures, or a beam that flickers.
class Pvt_SampleLightEffect : public Component {
 public:
  ENUM(EffectType, int32_t, NONE, BG_MINILIGHT, SPAW_LIGHT_SABER)
  EffectType m_effect = BG_MINILIGHT;
  std::vector<Ref<Picture>> m_vecPicture;
  FIELDS(m_effect, m_vecPicture)

 protected:
  void onStart() override;

 private:
  void change();

  int randomLight = 0;
};
