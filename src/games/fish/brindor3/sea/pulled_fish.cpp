/*
 * Shows the catch of a big fish from the hit to its coins. ToGetting pulls it to its catcher's
 * seat, roll enters it in that seat's column and starts the count of the win, and leave takes it
 * out, fades it and pays. The columns belong to the FishSystem and hold bare pointers, so a fish
 * must strike itself out before it goes.
 */
#include "games/fish/brindor3/sea/pulled_fish.h"

#include "games/fish/brindor3/sea/fish_system.h"
#include "games/fish/brindor3/ui/award_system.h"
#include "games/fish/common/stage/king_sounds.h"

namespace Brindor3::Fish {

// --- the column

std::vector<PulledFish*>& PulledFish::column() const {
  // Player is known from the blast that caught the fish, so this holds only after a catch.
  return dynamic_cast<FishSystem&>(m_FishSystem).column(m_BlastData.Player);
}

float PulledFish::size() const {
  float widest = 0;
  for (const Ref<Collider>& area : identifier()->colliders->below<Collider>(false))
    widest = std::max(widest, area->radius);
  return widest * m_Transform->scale().x;
}

Vec2 PulledFish::placeBehind(const PulledFish* ahead) const {
  // Seats 0 and 1 stack upwards, the others downwards. Behind a fish at y -200, with sizes 60 and
  // 40, the place is y -100.
  const Vec2 inwards{0, m_BlastData.Player < 2 ? 1.f : -1.f};
  if (ahead) return ahead->position() + inwards * (ahead->size() + size());
  return m_FishSystem.pullbackPosition(m_BlastData.Player) +
         inwards * stage().ui->GetUIPlayer(m_BlastData.Player).roomOfBanners();
}

// --- the show

void PulledFish::playWhale(Cue sound) const {
  if (m_BlastData.IsLocal && Own(Info().Kind) == ENUM_FISH_KIND::FISH_HUMPBACKWHALE) PlaySFX(sound);
}

void PulledFish::ToGetting() {
  constexpr float pullback_time = 0.7f;
  CaughtFish::ToGetting();
  stage().effects->CreateBigFishEffect(position());
  PlaySFX(SoundData::SE_COIN_KING);
  playWhale(SoundData::SE_WHALE_BARK);
  if (Own(Info().Kind) == ENUM_FISH_KIND::FISH_KILLERWHALE)
    PlaySFX(Sfx::KILLERWHALE_VOICE_1 + int32_t(Clock::now()) % 4);
  // This fish is not in the column yet, so the last one there is the one ahead.
  const Vec2 place = placeBehind(column().empty() ? nullptr : column().back());
  tween::move(m_Transform, vec3(place), pullback_time).ease(Ease::OutQuad);
  TurnTo(*m_Transform, m_BlastData.Player < 2 ? -90 : 90, pullback_time).ease(Ease::Linear);
  after(pullback_time, {this, &PulledFish::roll});
}

void PulledFish::roll() {
  column().push_back(this);
  playWhale(SoundData::SE_WHALE_WIN);
  dynamic_cast<AwardSystem&>(*stage().awards)
      .CreateRollScoreAward(m_BlastData, *m_Transform, {this, &PulledFish::leave});
}

void PulledFish::UpdateGetting(float) {
  constexpr float kPerSecond = 2.5f;
  const auto own = std::ranges::find(column(), this);
  // Until roll has entered the fish, the tween alone moves it; after leave has struck it out, it
  // stays where it is.
  if (own == column().end()) return;
  const Vec2 place = placeBehind(own == column().begin() ? nullptr : *std::prev(own));
  // Goes a share of the way that is left: a quarter in a frame of 0.1 seconds. The cap keeps a
  // long frame from overshooting.
  m_Transform->setPos(vec3(position() + (place - position()) * std::min(1.f, kPerSecond * _deltaTime)));
}

void PulledFish::leave() {
  constexpr float wait_time = 1, fade_time = 1;
  // The count may end after the fish has despawned.
  if (!isSpawned()) return;
  after(wait_time, {this, [this] {
    // Struck out as the fading starts, so that those behind close up meanwhile.
    std::erase(column(), this);
    FadeOut(fade_time);
  }});
  after(wait_time + fade_time, {this, &PulledFish::pay});
}

void PulledFish::pay() {
  const int32_t weapon = m_BlastData.BulletType;
  // Catches of the other weapons get no coins here.
  if (weapon <= Player::BONUS_FLAME || weapon == Player::AUTO_TORPEDO)
    stage().awards->SpawnCoins(position(), Info().Kind, m_BlastData);
  enter(State::DEAD);
}

// Also covers a fish that goes before its show is over; striking out twice does no harm.
void PulledFish::OnDespawned() { std::erase(column(), this); }

}  // namespace Brindor3::Fish
