/*
 * Shows a level's hero with its circles and edge light. Play and PlayIdle share begin, which
 * dresses the scene for the hero and sets isPlaying; Play adds the summoning effect. The gameplay
 * state reads isPlaying so as not to begin again, and Stop clears it.
 */
#include "games/fish/zanqui/hero_feature.h"

#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::HeroFeature)

namespace BD2PlusZQ {

void HeroFeature::ShowIcon(const HeroShow& show) {
  m_FishSystem->stage.notifier->BossNotify(show.kind(), false);
  start(PlaySummonSFX(show.hero));
}

Routine HeroFeature::PlaySummonSFX(int hero) {
  co_await seconds(10);
  // The heroes' summoning sounds must follow one another in the order of the hero numbers.
  m_FishSystem->stage.sound->PlaySFX(OwnSfx::HERO_DRAGON_SUMMON + hero);
}

void HeroFeature::begin(const HeroShow& show, std::string_view state) {
  const auto hero = size_t(show.hero);
  isPlaying = true;
  // The circles lie in pairs, so hero 1 takes pictures 2 and 3. A list that is too short makes at
  // throw.
  circle_1->picture = circleSprites.at(2 * hero);
  circle_2->picture = circleSprites.at(2 * hero + 1);
  m_Hero->picture = m_HeroSprites.at(hero);
  object().get<Animator>()->play(state);
  m_AroundScreen->Apply(lightColors.at(hero));
}

void HeroFeature::Play(const HeroShow& show) {
  constexpr const char* kSummons[] = {"hero_dragon_summon", "hero_warrior_summon", "hero_princess_summon"};
  const SeaStage& stage = m_FishSystem->stage;
  begin(show, "hero");
  stage.effects->Create(kSummons[show.hero], {}, stage.camera->upright(), 7);
}

void HeroFeature::Stop() {
  // The fadeout plays only if a hero was showing, but the edge light is hidden either way.
  if (std::exchange(isPlaying, false)) object().get<Animator>()->play("fadeout");
  m_AroundScreen->Hide();
}

}  // namespace BD2PlusZQ
