/*
 * Moves two caught crabs through their bonuses. The bomb flies to a station, bursts there and
 * calls onAttack, whose receiver may send it on with another BombMove. The torpedo crab glides to
 * its place, changes its sprite for the emitter and plays the launch. Both go on by tween ends and
 * timers, so one step sets off the next.
 */
#include "games/fish/brindor2_plus/bonus_fish.h"

#include "games/fish/common/sea/fish_system.h"

namespace BD2Plus {

using namespace fish;

void BombFish::OnSpawned() {
  FishBase::OnSpawned();
  ToggleBombRange(false);
}

void BombFish::ToGetting() {
  FishBase::ToGetting();
  playClip("get");
}

void BombFish::BombMove(int32_t locationIndex) {
  bombMoveSoundPlay = true;
  stage().sound->PlaySFX(Sfx::SFX_BONUS_BOMB_MOVE, Channel::BonusLoop, OffsetOf(m_BlastData.IsLocal), true);
  // Stops a flight still under way, which would pull at the same transform as the new one.
  m_move.kill();
  m_Transform->setScale(Uniform(1));
  const Vec2 station = BombStation(locationIndex);
  // The burst waits for the longest part, not for the arrival at 2.5 s: two turns of 1.5 s last 3
  // s.
  m_move = Sequence()
               .at(0, tween::move(m_Transform, vec3(station), 2.5f).ease(Ease::OutCubic))
               .at(0, tween::scale(m_Transform, Uniform(4), 1))
               .at(1, tween::scale(m_Transform, Uniform(1.5f), 1).ease(Ease::OutQuart))
               .at(0, tween::turn(m_Transform, {0, 0, 359}, 1.5f).relative().ease(Ease::Linear).loops(2))
               .onDone({this, &BombFish::BombAttack});
}

void BombFish::BombAttack() {
  stopMoveSound();
  PlaySFX(Sfx::SFX_BONUS_BOMB_BURST);
  if (onAttack) onAttack();
}

void BombFish::stopMoveSound() {
  // Clears the flag as it reads it, so one start gets one stop, though both the burst and the
  // despawning come here.
  if (std::exchange(bombMoveSoundPlay, false)) stage().sound->StopSoundByOrder(Channel::BonusLoop);
}

// --- the torpedo crab

void TorpedoFish::OnSpawned() {
  FishBase::OnSpawned();
  emitter().setActive(false);
}

void TorpedoFish::ToGetting() {
  FishBase::ToGetting();
  sprite().SetOrder(m_layerOrder);  // it stays on the sea floor
  ShowAward(BD2Plus_AwardManager::TEXT_PINK);
}

void TorpedoFish::Move(Vec2 position, float angle) {
  ApplyEffect(Effect::DEFAULT);
  // The emitter appears once the sprite has faded, at 0.25 s; Fire follows at 2 s, when the
  // one-second move and turn are over.
  sprite().FadeOut(0.25f, {this, [this] {
    emitter().setActive(true);
    emitter().get<Animator>()->play("rest");
  }});
  tween::move(m_Transform, vec3(position), 1);
  TurnTo(*m_Transform, angle, 1);
  after(2, {this, &TorpedoFish::Fire});
}

void TorpedoFish::Fire() {
  emitter().get<Animator>()->trigger("up");
  PlaySFX(Sfx::SFX_BONUS_TORPEDO_READY);
  after(1, {this, [this] { PlaySFX(Sfx::SFX_BONUS_TORPEDO_UP); }});
}

}  // namespace BD2Plus
