/*
 * Plays out an ordinary fish's catch until it is gone. The catch methods first run their base's,
 * then start clips, tweens and timers. A small fish counts the time of its catch in its update,
 * while a big one goes from callback to callback: pull, rolling award, coins, death.
 */
#include "games/fish/common/sea/ordinary_fish.h"

#include "games/fish/common/sea/fish_system.h"

namespace fish {

// Calls FishBase's ToGetting directly, past the one below, so a catch that is held back has no
// voice and plays "get" only if the bullet burns. For looks without a case of their own the clip
// is left as it was.
void OrdinaryFish::ToDelayGetting() {
  FishBase::ToGetting();
  switch (m_FishSystem.lookOf(m_BlastData.BulletType)) {
    case KillLook::Iced:
      return ToggleAnimation(false);
    case KillLook::Burns:
      return playClip("get");
    default:
      return;
  }
}

void OrdinaryFish::ToGetting() {
  FishBase::ToGetting();
  PlayFishVoice();
  playClip("get");
}

void OrdinaryFish::PlayFishVoice() const {
  using enum enumFishKind;
  using enum ENUM_SFX_ID;
  constexpr struct {
    Kind kind, golden;
    Sfx first, last;
  } kVoices[] = {{FISH_OCTOPUS, NONE, OCTOPUS_VOICE_1, OCTOPUS_VOICE_3},
                 {FISH_ANGLEFISH, NONE, ANGLEFISH_VOICE_1, ANGLEFISH_VOICE_4},
                 {FISH_SEATURTLE, NONE, SEATURTLE_VOICE_1, SAWTOOTHSHARK_VOICE_1},
                 {FISH_SAWTOOTHSHARK, NONE, SAWTOOTHSHARK_VOICE_1, SAWTOOTHSHARK_VOICE_1},
                 {FISH_MANTARAY, NONE, SEASNAIL_VOICE_1, SEASNAIL_VOICE_2},
                 {FISH_GIANT_NEMO, FISH_GOLDEN_NEMO, NEMO_VOICE_1, NEMO_VOICE_4},
                 {FISH_GIANT_BUTTERFLY, FISH_GOLDEN_BUTTERFLY, BUTTERFLY_VOICE_1, BUTTERFLY_VOICE_4},
                 {FISH_GIANT_PUFFERFISH, FISH_GOLDEN_PUFFER_FISH, PUFFERFISH_VOICE_1, PUFFERFISH_VOICE_3},
                 {FISH_SHARK, FISH_GOLDEN_SHARK, SHARK_VOICE_1, SHARK_VOICE_7},
                 {FISH_KILLERWHALE, FISH_GOLDEN_KILLER_WHALE, KILLERWHALE_VOICE_1, KILLERWHALE_VOICE_4}};
  if (!m_BlastData.IsLocal || !m_FishSystem.hasVoice(m_BlastData)) return;
  // The + 1 makes the last voice of a row one of those drawn. Since a number between first and
  // last is cast back, the enumerators between them must all be sounds that fit.
  for (const auto& voice : kVoices)
    if (Info().Kind == voice.kind || Info().Kind == voice.golden)
      PlaySFX(Sfx(Random::global().range(int32_t(voice.first), int32_t(voice.last) + 1)));
}

// --- small

Vec2 SmallFish::force() const {
  return m_FishSystem.lookOf(m_BlastData.BulletType) == KillLook::Pushed ? unit(m_BlastData.Hit.heading()) : Vec2{};
}

void SmallFish::ToGetting() {
  constexpr float FORCE_POWER = 80, FORCE_SPEED = 0.5f;
  OrdinaryFish::ToGetting();
  ShowAward(paysGolden() ? BD2Plus_AwardManager::TEXT_GOLDEN : BD2Plus_AwardManager::TEXT_PINK);
  m_GetTimer = 0;
  // The force is a unit vector or zero: a pushed fish ends 80 away along the bullet's heading, any
  // other is moved to where it already is.
  tween::move(m_Transform, vec3(position() + force() * FORCE_POWER), FORCE_SPEED).ease(Ease::OutBack);
}

// Dies 1.5 s after the catch, which leaves 1 s of rest once the push of 0.5 s is over.
void SmallFish::UpdateGetting(float) {
  constexpr float GET_TIME = 1.5f;
  m_GetTimer += _deltaTime;
  if (m_GetTimer >= GET_TIME) Die();
}

void SmallFish::ToDying() {
  Shrink(0.75f, Ease::OutCirc);
  FadeOut(0.75f);
}

// --- big

constexpr float FISH_PULLBACK_TIME = 0.5f;

void BigFish::ToGetting() {
  OrdinaryFish::ToGetting();
  ApplyEffect(Effect::DEFAULT);
  after(FISH_PULLBACK_TIME, {this, &BigFish::Pullback});
}

void BigFish::Pullback() {
  const Vec2 to = m_FishSystem.pullbackPosition(m_BlastData.Player);
  tween::move(m_Transform, vec3(to), FISH_PULLBACK_TIME).ease(Ease::OutSine);
  // Follows the camera's turn, so that the fish ends at the same angle on the screen for either
  // side: at -90 with the camera at 0, at 90 with it at 180.
  TurnTo(*m_Transform, stage().camera->upright() - 90, FISH_PULLBACK_TIME).ease(Ease::OutSine);
  // Longer than the pull of 0.5 s, so position(), which is read only when this runs, is where the
  // fish has arrived. The award starts 1.1 s after the catch.
  after(0.6f, {this, [this] {
    stage().awards->SpawnRollTextAward(m_BlastData, Info().Kind, position(), {this, &BigFish::OnTextAwardEnd});
  }});
}

void BigFish::OnTextAwardEnd() {
  // The award calls back later, and by then the fish may have gone back to the pool: it must
  // neither pay coins nor die again.
  if (!isSpawned()) return;
  stage().awards->SpawnCoins(position(), Info().Kind, m_BlastData);
  Die();
}

void BigFish::ToDying() {
  const Callback<void()> vanish{this, [this] {
    Shrink(1.5f, Ease::InQuad);
    FadeOut(1.5f);
  }};
  after(1, vanish).clock(By::Real);
}

void BigFish::UpdateDying(float) {
  constexpr float FISH_ROTATE_SPEED = 12;
  // A fixed angle for each call, not scaled by time: 30 calls make a full turn.
  m_Transform->setAngles(m_Transform->angles() + Vec3{0, 0, FISH_ROTATE_SPEED});
}

}  // namespace fish
