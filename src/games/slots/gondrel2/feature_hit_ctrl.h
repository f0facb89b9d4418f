#pragma once

#include "games/slots/gondrel2/game_data.h"

// An animal or a wild has landed in the collecting cell: two ghosts of it swell, the reels shake, and it calls.
class Gondrel2_FeatureHitCtrl : public Component {
 public:
  Ref<Gondrel2_GameData> GameData;
  Ref<Image> m_imgReel_FadeA, m_imgReel_FadeB;

  Routine ShowFeatureHitAnim(uint8_t symbol);
  FIELDS(GameData, m_imgReel_FadeA, m_imgReel_FadeB)
};

// The frame round the collecting cell, beside its animator. It teases while the reels run, and takes in the whole
// reel when a wild has landed.
class Gondrel2_FeatureFrameCtrl : public Component {
 public:
  void FeatureWildPlay() { play("FeatureFrame", true); }
  void FeatureWildInit() { play("FeatureFrame_Idle", false); }
  void FeatureWildIdleLong() { play("FeatureFrame_Idle_Long", true); }
  void FeatureWildFadeInAndOut() {
    play(m_bisFeatureWildLong ? "FeatureFrame_FadeInAndOut" : "FeatureFrame_Idle", false);
  }
  void FeatureHitAanim(bool bisPlay);  // false: the teaser ends with its present run
  void AnimEnd();                      // of such a run
  METHODS(AnimEnd)

 private:
  void play(std::string_view state, bool isLong);
  bool m_bisFeatureWildLong = false, m_bisEnding = false;
};
