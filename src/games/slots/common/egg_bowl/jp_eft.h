#pragma once

#include "engine/motion/players.h"
#include "games/slots/common/column/audio_mgr.h"
#include "games/slots/common/pick/jp_eft.h"

// An egg that throbs until its chicken hops out.
class EggBowlJpEgg : public PickJpEgg {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Image> m_imgChicken;
  std::vector<Ref<Picture>> m_vecJpEggChicken;  // by level
  Ref<Object> m_goEggParticle, m_goOpenParticle, m_rtShine;
  Ref<Particles> m_ptsBackLight;

  void ShowBackLightParticle(Color);
  void SetChickenDark();

  FIELDS_ON(PickJpEgg, m_AudioMgr, m_imgChicken, sized(m_vecJpEggChicken, 4), m_goEggParticle, m_goOpenParticle,
            m_rtShine, m_ptsBackLight)

 protected:
  void close() override;
  Routine reveal() override;
  Routine revealRemaining() override;

 private:
  Routine ShowChicken();
};

// The screen of the eggs, and the cloth that falls whenever it comes or goes.
class EggBowlJpEft : public PickJpEft {
 public:
  Ref<ColumnAudioMgr> m_AudioMgr;
  Ref<Object> m_goJpBG, m_goEggGroupRoot, m_rtJpCloth, m_trmJpClothMask;
  Ref<Object> m_goJpClothRoot, m_trmJpClothParentCoverWin;  // below the win's panel, and above it
  float m_iClothTop = 410, m_iClothBot = -13, m_fClothTime = 1;
  Color m_clrMajor;  // of the light behind a pair

  Event<> revealed;  // the chicken of a picked egg

  void InitEgg() override;
  void SetJpEftObjShow(bool bShow);
  void CloseEgg(int32_t winner);  // the other levels' chickens turn dark
  Routine JpClothIn(bool bCoverWin);
  Routine JpClothOut();
  void Clear();

  FIELDS_ON(PickJpEft, m_AudioMgr, m_goJpBG, m_goEggGroupRoot, m_rtJpCloth, m_trmJpClothMask, m_goJpClothRoot,
            m_trmJpClothParentCoverWin, m_iClothTop, m_iClothBot, m_fClothTime, m_clrMajor)

 protected:
  void CheckBackLightParticleAndListen() override;

 private:
  bool bListen = false;
};
