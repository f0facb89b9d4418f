/*
 * Plays the end of small and bonus fish once they are caught. Both start with the shared struggle
 * of CaughtFish; then timers lead a FadingFish through its fading to its coins, and a BonusFish
 * straight to DEAD.
 */
#include "games/fish/brindor3/sea/ordinary_fish.h"

#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/common/sea/fish_system.h"

namespace Brindor3::Fish {

// Names FishBase's version outright: a virtual call to ToGetting could come back here without end.
void CaughtFish::ToDelayGetting() {
  FishBase::ToGetting();
  playClip("get");
}

void FadingFish::ToGetting() {
  constexpr float wait_time = 1, fade_time = 1;
  CaughtFish::ToGetting();
  stage().awards->SpawnTextAward(
      m_BlastData, position(),
      m_BlastData.IsLocal ? BD2Plus_AwardManager::TEXT_GOLDEN : BD2Plus_AwardManager::TEXT_BLUE);
  after(wait_time, {this, [this] { FadeOut(fade_time); }});
  // Counted from the catch, as is the timer above: fading starts at 1 second, pay comes at 2.
  after(wait_time + fade_time, {this, &FadingFish::pay});
}

void FadingFish::pay() {
  stage().awards->SpawnCoins(position(), Info().Kind, m_BlastData);
  enter(State::DEAD);
}

void BonusFish::ToGetting() {
  CaughtFish::ToGetting();
  cry();
  after(0, {this, [this] { enter(State::DEAD); }});
}

void BonusFish::cry() const {
  using enum ENUM_FISH_KIND;
  const ENUM_FISH_KIND kind = Own(Info().Kind);
  if (kind == FISH_CRAB_MULTI_BOMB) PlaySFX(Sfx::SFX_BONUS_BOMB_TITLE);
  if (kind == FISH_CRAB_LASER) PlaySFX(Sfx::SFX_BONUS_ELECTRIC_TITLE);
  if (kind == FISH_CRAB_DRILL) PlaySFX(Sfx::SFX_BONUS_TORPEDO_TITLE);
}

}  // namespace Brindor3::Fish
