/*
 * Gives kings their behaviour from entry to explosion. While a king moves, the moments its
 * steering reports become sounds, shakes and ground effects; once caught, it fades and then
 * reaches hasExploded, which ends it unless its catch has begun a power-up. The tentacle, the crab
 * and the lantern extend these steps: the first follows the tip its steering gives, the second
 * mirrors itself by the name of its path, and the third moves a light that belongs to the map, not
 * to the king.
 */
#include "games/fish/common/kings/kings.h"

#include "games/fish/common/kings/king_sea.h"
#include "games/fish/common/kings/tentacle_image.h"
#include "games/fish/common/steering/taco_steering.h"

namespace fish {

// The cast to a reference throws if a king is made in any sea other than a KingSea.
static const KingSea& seaOf(const BD2Plus_FishSystem& system) { return dynamic_cast<const KingSea&>(system); }

King::King(const FishPlan& plan, BD2Plus_FishSystem& system, std::string banner, std::optional<Cue> roar)
    : BossBase(plan, system,
               {std::move(banner), roar, SoundData::SE_COIN_KING, seaOf(system).endOf(plan.info.Kind).coinStep,
                seaOf(system).endOf(plan.info.Kind).trembling}) {}

KingSea& King::sea() const { return dynamic_cast<KingSea&>(m_FishSystem); }
bool King::hasBegunPowerup() const { return m_BlastData.IsOrdinary && sea().isPowerup(m_BlastData.BonusType); }
// Of three cases only one pays here. An ordinary shot with a power-up as bonus type begins the
// power-up; any other ordinary shot pays; a catch by a bonus weapon does neither, and the king
// just dies.
bool King::paysItself() const { return m_BlastData.IsOrdinary && !hasBegunPowerup(); }  // else a bonus weapon does

void King::UpdateMoving(float gameTime) {
  BossBase::UpdateMoving(gameTime);
  // A king on another kind of motion, such as a plain path, reports no moments and moves in
  // silence.
  if (const auto* steering = dynamic_cast<const Steering*>(m_Motion.get()); steering && isSpawned())
    for (const Moment moment : steering->moments()) show(moment);
}

void King::show(Moment moment) {
  constexpr int kAboveTheFish = 4999;
  switch (moment) {
    case Moment::Enters:
      return stage().sound->PlaySFX(SoundData::SE_DRGN_TURTLE_IN);
    case Moment::Bounces:
      stage().camera->Shake(sea().shakeAt(moment));
      return stage().sound->PlaySFX(SoundData::SE_DRGN_TURTLE_BOUND);
    case Moment::Roars:
      return stage().sound->PlaySFX(SoundData::SE_DRGN_TURTLE_FIRE);
    case Moment::LeftFoot:
      return stamp("foots/left");
    case Moment::RightFoot:
      return stamp("foots/right");
    case Moment::Bites:
      // Raises the king above the other fish; nothing here lowers it again after the bite.
      sprite().SetOrder(kAboveTheFish);
      return stage().sound->PlaySFX(SoundData::SE_CROCODILE_BITE);
    case Moment::HasBitten:
      return stage().camera->Shake(sea().shakeAt(moment));
    case Moment::Calls:
      return;
  }
}

void King::stamp(std::string_view foot) {
  stage().effects->Create("ground_boom", vec2(m_Transform->find(foot)->worldPos()), 0, 2);
  stage().effects->Create("flame_circle", position(), 0, 2);
  stage().sound->PlaySFX(SoundData::SE_DRGN_TURTLE_WALK);
}

void King::vanish() {
  const KingSea::End end = sea().endOf(Info().Kind);
  sprite().FadeOut(end.fades);
  // Both times count from here: with the defaults the king is gone at 0.5 s and bursts at 0.8 s,
  // which leaves 0.3 s of empty sea.
  after(end.bursts, {this, &King::hasExploded});
}

// A power-up game that it begins lets it go at its own end.
void King::hasExploded() {
  if (paysItself()) stage().effects->Create("bossAwardShow", position(), 0, 2);
  if (!hasBegunPowerup()) enter(State::DEAD);
}

// --- the kraken

void KingTaco::OnSpawned() {
  const auto& place = dynamic_cast<const KingTacoSteering&>(*m_Motion).place();
  King::OnSpawned();
  m_Transform->setScale(Uniform(place.Scale));
  sprite().SetOrder(place.Depth);
  sight().setActive(true);
  // One above the tentacle, so its own arm never hides the sight.
  sight().get<Image>()->depth = place.Depth + 1;
}

int32_t KingTaco::location() const {
  const auto* steering = dynamic_cast<const KingTacoSteering*>(m_Motion.get());
  // The steering is replaced when the tentacle flees, and -1 then tells that it holds no place.
  return steering ? steering->location() : -1;
}

void KingTaco::UpdateMoving(float gameTime) {
  constexpr float kFaint = 0.5f;
  King::UpdateMoving(gameTime);
  // The base update may have ended the spawned state, so this is asked again before the parts are
  // moved.
  if (!isSpawned()) return;
  const auto* steering = dynamic_cast<const KingTacoSteering*>(m_Motion.get());
  if (!steering) return;  // the level is over: it flees as it is
  const KingTacoSteering& tentacle = *steering;
  for (const Ref<TentacleImage>& arm : m_Transform->below<TentacleImage>())
    arm->reach(tentacle.tip(), tentacle.reach());
  sight().setPos(vec3(tentacle.tip()));
  // The colliders follow the tip, which makes it the place to hit and also what position()
  // returns.
  identifier()->colliders->setPos(vec3(tentacle.tip()));
  // The sight is solid during a swing and half transparent otherwise.
  sight().get<Image>()->color.a = tentacle.isSwinging() ? 1 : kFaint;
}

void KingTaco::ToGetting() {
  King::ToGetting();
  sight().setActive(false);
}

// --- the crab

void KingCrabFish::OnSpawned() {
  // Without a path the crab is not mirrored.
  const bool flipx = m_Plan.path && m_Plan.path->Name.ends_with('x');
  King::OnSpawned();
  m_Transform->find("figure")->setScale({flipx ? -1.f : 1.f, 1, 1});
  // The figure is flipped by its scale, but the colliders are turned by half a circle.
  identifier()->colliders->setAngles({0, 0, flipx ? 180.f : 0});
}

void KingCrabFish::ToGetting() {
  King::ToGetting();
  FishBase::ToggleAnimation(true);
  // The first clip plays once and then hands over to the loop, which goes on for the rest of the
  // show.
  playClip("get", {this, [this] { playClip("get_loop"); }});
}

// --- the lantern

void KingCrystalFish::OnSpawned() {
  King::OnSpawned();
  restLight();
}

Map2* KingCrystalFish::map() const { return dynamic_cast<Map2*>(&sea().maps().NowMap()); }

void KingCrystalFish::restLight() {
  if (!map()) return;
  // A glide begun by hasExploded may still run and would drag the light away from its resting
  // place.
  tween::killOn(map()->maskCenter());
  map()->maskCenter().setPos(vec3(Map2::DEF_MASK_POSITION));
}

void KingCrystalFish::carryLight() {
  // After the explosion the light is no longer the king's, and following the lamp would fight the
  // glide.
  if (!map() || m_hasLetGo) return;
  const Vec2 most{std::abs(Map2::DEF_MASK_POSITION.x), std::abs(Map2::DEF_MASK_POSITION.y)};
  const Vec2 lamp = vec2(identifier()->colliders->children().at(0)->worldPos());
  // The resting place also sets the limits: a lamp farther out than its x or y, on either side,
  // leaves the light at that limit.
  map()->maskCenter().setPos({std::clamp(lamp.x, -most.x, most.x), std::clamp(lamp.y, -most.y, most.y)});
}

void KingCrystalFish::UpdateMoving(float gameTime) {
  King::UpdateMoving(gameTime);
  if (isSpawned()) carryLight();
}

void KingCrystalFish::ToGetting() {
  King::ToGetting();
  FishBase::ToggleAnimation(true);
  playClip("get");
}

void KingCrystalFish::UpdateGetting(float gameTime) {
  constexpr float rotate_speed = 1;
  m_Transform->setAngles(m_Transform->angles() + Vec3{0, 0, rotate_speed});
  // A caught king turns about itself, so the light has to be brought to the lamp again after each
  // turn.
  carryLight();
  King::UpdateGetting(gameTime);
}

void KingCrystalFish::hasExploded() {
  // Set before the glide starts, since later updates still call carryLight.
  m_hasLetGo = true;
  if (map() && hasBegunPowerup()) {
    Object& light = map()->maskCenter();
    // The light takes 0.8 s to the king, waits 0.5 s and needs 1.5 s to the middle, 2.8 s in all.
    // The king stays until the power-up lets it go.
    Sequence glide;
    glide.then(tween::move(light, m_Transform->pos(), 0.8f)).wait(0.5f);
    glide.then(tween::move(light, {}, 1.5f).ease(Ease::Linear));
  }
  King::hasExploded();
}

void KingCrystalFish::OnDespawned() {
  King::OnDespawned();
  // Whichever way the king leaves, the map gets its light back at rest, ready for the next one.
  restLight();
}

}  // namespace fish
