#include "games/fish/common/ui/seat_awards.h"

#include "games/fish/common/stage/effects.h"
#include "games/fish/common/stage/king_sounds.h"

REGISTER_COMPONENT(fish::BobbingCoin)
REGISTER_COMPONENT(fish::SeatAwards)
REGISTER_COMPONENT(fish::SeatBanner)

namespace fish {

// --- the coins

Routine BobbingCoin::fly(Vec2 spawn, Vec2 destination, int index, Callback<void()> onFinished) {
  constexpr float interval_time = 0.05f, jump_speed = 8, jump_height = 150, move_duration = 1, init_scale = 0.65f;
  constexpr Vec3 kOffScreen{2048, 0};
  const Vec2 at = spawn + Vec2{Random::global().range(-25.f, 25.f), Random::global().range(0.f, 50.f)};
  object().setPos(kOffScreen);
  object().setScale(Uniform(init_scale));
  co_await seconds(float(index) * interval_time);
  for (float timer = jump_duration; timer > 0; timer -= Clock::dt()) {
    object().setPos({at.x, at.y + jump_height * (std::sin(jump_speed * timer) + 1) / 2});
    co_await frame();
  }
  tween::scale(object(), Uniform(target_scale), move_duration).ease(Ease::Linear);
  co_await tween::move(object(), vec3(destination), move_duration).ease(Ease::OutQuad);
  if (onFinished) onFinished();
  BD2Plus_Pool::Recycle(object());
}

void SeatAwards::spray(Vec2 canvas, int32_t player, int32_t count, Callback<void()> onFinished) {
  const Vec2 to = m_UISystem->GetUIPlayer(player).coinRecyclePos();
  for (int index = count - 1; index >= 0; --index)
    m_UiAwardPool->Spawn<BobbingCoin>(player == m_UISystem->ownSeat() ? "coin_a" : "coin_b")
        .Initialize(canvas, to, index, index == count - 1 ? onFinished : Callback<void()>());
}

void SeatAwards::SpawnCoins(Vec2 spawnedPos, enumFishKind kind, const BlastData& kill) {
  Callback<void()> onFinished;
  if (kill.IsOrdinary)
    onFinished = {this, [this, kind, kill] {
      Pay(kill.Player, kill.Win());
      paid(kind, kill);
    }};
  spray(placeOf(spawnedPos), kill.Player, coinsFor(kind, kill.IsLocal), onFinished);
  using enum SoundData;
  m_Sound->PlaySFX(kill.Odds < 10   ? SE_COIN_SMALL
                   : kill.Odds < 50 ? SE_COIN_MIDDLE
                                    : SE_COIN_BIG,
                   OffsetOf(kill.IsLocal));
}

// --- the banner

void SeatBanner::arrive() {
  object().setPos(vec3(takeSlot()));
  object().setScale(Uniform(0));
  tween::scale(object(), Uniform(scaleAtSeat()), m_GrowTime)
      .ease(m_Pops ? Ease::OutBack : Ease::Linear)
      .onDone({this, &SeatBanner::shine});
}

float SeatBanner::leave() {
  tween::scale(object(), Uniform(0), m_GrowTime).ease(Ease::Linear);
  return m_GrowTime;
}

Vec2 SeatBanner::tokenPosition() const { return vec2(object().pos() + object().find("token")->pos()); }

}  // namespace fish
