#pragma once

#include "engine/engine.h"

class WinBanners;
class Yeskar_BoomAni;
class Yeskar_ChangeStage;
class Yeskar_MainGame;

// The buttons below the testers' keys: shows without a result.
class Yeskar_Testers : public Component {
 public:
  Ref<Yeskar_MainGame> Round;
  Ref<Yeskar_ChangeStage> ChangeStageMgr;
  Ref<Yeskar_BoomAni> BoomAniMgr;
  Ref<WinBanners> WinMgr;
  Ref<Object> ParticleTest;

  void onStartClickTest();  // a free spin out of turn, and its settlement
  void onCreateClick() { ParticleTest->setActive(!ParticleTest->activeSelf()); }
  void onChangeClick();
  void onBigClick();  // the film into the free games
  void onBannerClick(int32_t tier);
  void BoomBtn();  // one goes off somewhere
  void onInitClick();

  FIELDS(Round, ChangeStageMgr, BoomAniMgr, WinMgr, ParticleTest)
  METHODS(onStartClickTest, onCreateClick, onChangeClick, onBigClick, onBannerClick, BoomBtn, onInitClick)
};
