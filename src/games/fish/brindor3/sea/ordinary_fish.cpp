#include "games/fish/brindor3/sea/ordinary_fish.h"

#include "games/fish/common/sea/fish_system.h"

namespace Brindor3::Fish {

void FadingFish::ToDelayGetting() {
  FishBase::ToGetting();
  PlayClip("get");
}

void FadingFish::ToGetting() {
  constexpr float wait_time = 1, fade_time = 1;
  ToDelayGetting();
  stage().awards->SpawnTextAward(
      m_BlastData, position(),
      m_BlastData.IsLocal ? BD2Plus_AwardManager::TEXT_GOLDEN : BD2Plus_AwardManager::TEXT_BLUE);
  after(wait_time, {this, [this] { FadeOut(fade_time); }});
  after(wait_time + fade_time, {this, &FadingFish::pay});
}

void FadingFish::pay() {
  stage().awards->SpawnCoins(position(), Info().Kind, m_BlastData);
  enter(State::DEAD);
}

void BonusFish::ToDelayGetting() {
  FishBase::ToGetting();
  PlayClip("get");
}

void BonusFish::ToGetting() {
  constexpr float kFade = 0.5f;
  ToDelayGetting();
  FadeOut(kFade);
  after(kFade, {this, [this] { enter(State::DEAD); }});
}

}  // namespace Brindor3::Fish
