/*
 * Runs a bomb that hops from station to station and explodes at each. The controller puts it in
 * the place of its fish, and an opening animation leads to the first hop. Each hop ends in an
 * explosion, which for the local player goes out as a blast under the current code. The result of
 * that blast leads back to the controller, which either arms the bomb with the next code and sends
 * it on, or ends it.
 */
#include "games/fish/common/forts/hopping_bomb.h"

REGISTER_COMPONENT(fish::HoppingBomb)

namespace fish {

void HoppingBomb::OnMove() {
  _moveBomb->setActive(false);
  _effect01->onFinished = {this, &HoppingBomb::BeginMove};
  _effect01->object().setActive(true);
  _effect01->ResetToBeginning();
}

void HoppingBomb::BeginMove() {
  // A result can send the bomb on before the opening animation has ended; it must not be pulled
  // back to station 0 then.
  if (!sq.running()) MoveBomb(0);
}

void HoppingBomb::MoveBomb(int32_t locationIndex) {
  // A missing counter marks the first hop, so the bomb is shown and its hiss started only once.
  if (!_counter) {
    _counter = stage().awards->spawnCounter(object());
    _moveBomb->setActive(true);
    m_hiss.Play(*stage().sound, Sfx::SFX_BONUS_BOMB_MOVE, Channel::BonusLoop, OffsetOf(isLocalPlayer()));
  }
  _counter->SetValue(locationIndex + 1);
  sq.kill();
  object().setScale(Uniform(1));
  // The bomb swells to 3 by 0.75 s, then shrinks from 1 s to 1.5 s, so it lands and reaches its
  // last size together, just before Attack.
  sq = Sequence()
           .at(0, tween::move(object(), vec3(station(locationIndex)), 1.5f).ease(Ease::OutCubic))
           .at(0, tween::scale(object(), Uniform(3), 0.75f).ease(Ease::OutQuad))
           .at(1, tween::scale(object(), Uniform(1.5f), 0.5f).ease(Ease::OutQuart))
           .onDone({this, &HoppingBomb::Attack});
}

void HoppingBomb::onUpdate() {
  constexpr float kDegreesASecond = 325;
  if (sq.running()) object().setAngles(object().angles() + Vec3{0, 0, kDegreesASecond * Clock::dt()});
}

void HoppingBomb::Attack() {
  stage().sound->PlaySFX(Sfx::SFX_BONUS_BOMB_BURST, OffsetOf(isLocalPlayer()));
  stage().effects->Create("bombEffect", position());
  onAttack();
}

void HoppingBomb::onDisable() {
  sq.kill();
  // Without its counter, the next MoveBomb counts as a first hop again.
  _counter = {};
  m_hiss.Stop();
}

static HoppingBomb& bombOf(const Ref<BulletBase>& bullet) { return dynamic_cast<HoppingBomb&>(*bullet); }

void HoppingBombController::create(Info& info, const BlastResultInfo&) {
  info.notification = banner(info.playerID, "bomb");
  info.bullet = forts().SpawnBullet("bomb", info.code, isLocal(info.playerID), info.fish->position());
  arm(info);
  info.bullet->Move();
  info.fish->Release();
}

void HoppingBombController::arm(const Info& info) {
  HoppingBomb& bomb = bombOf(info.bullet);
  // Another seat's result may be here before the bomb is.
  if (!bomb.isLocalPlayer()) forts().OnCreateBullet(info.code);
  // The code is captured by value, so a blast keeps the code it was armed with. At another seat
  // the explosion is only shown.
  bomb.onAttack = {this, [this, &bomb, code = info.code] {
    if (bomb.isLocalPlayer()) forts().spawnLocalBlast(code, bomb.position(), bomb.bombRange());
  }};
}

void HoppingBombController::nextStage(const Info& info, const BlastResultInfo& blast) {
  logStep("update state", blast.m_BulletCode);
  // This must come before the hop, or its explosion would go out under the code that has already
  // had its result.
  arm(info);
  // A serial one above INIT_BONUS_ID gives stage 1, for which the counter shows 2.
  bombOf(info.bullet).MoveBomb(stageOf(info.code));
  logStep("keep the bomb", info.code);
}

void HoppingBombController::lastStage(const Info& info, const BlastResultInfo&) {
  logStep("update state", info.code);
  bombOf(info.bullet).EndBomb();
  logStep("finish the bomb", info.code);
}

}  // namespace fish
