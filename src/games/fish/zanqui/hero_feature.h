#pragma once

#include "games/fish/common/sea/fish_system.h"
#include "games/fish/zanqui/rules/level.h"
#include "games/fish/zanqui/stage/effects.h"

namespace BD2PlusZQ {

// The summoning of a level's hero: two circles turn on the sea floor, the hero stands over them, and the edges of the
// screen shine in their colour. The gameplay state says when.
class HeroFeature : public Component {
 public:
  bool isPlaying = false;

  void ShowIcon(const HeroShow&);
  void Play(const HeroShow&);
  void PlayIdle(const HeroShow& show) { begin(show, "idle"); }  // for who comes late
  void Stop();

  FIELDS(circle_1, circle_2, m_Hero, circleSprites, m_HeroSprites, lightColors, m_AroundScreen, m_FishSystem)

 private:
  void begin(const HeroShow&, std::string_view state);
  Routine PlaySummonSFX(int hero);

  Ref<Image> circle_1, circle_2, m_Hero;
  std::vector<Ref<Picture>> circleSprites, m_HeroSprites;  // two circles for each hero
  std::vector<Color> lightColors;
  Ref<AroundScreen> m_AroundScreen;
  Ref<fish::BD2Plus_FishSystem> m_FishSystem;
};

}  // namespace BD2PlusZQ
