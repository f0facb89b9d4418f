/*
 * Keeps a target fish and draws a beam from the muzzle to it. A touch only stores an id and a
 * kind; the next shot turns them into a fish, hands it to a bullet that hits at once, and starts
 * the beam. Update() redraws the beam until its time is over or a shot finds no target, and then
 * fades it out. Another player's shot names its fish and skips the search.
 */
#include "games/fish/common/forts/cannon_targeted.h"

#include "games/fish/common/forts/fort_system.h"

namespace fish {

Cannon_Targeted::Cannon_Targeted(Fort& fort, int32_t type, float cooldown, float afterglow, Cue hum)
    : CannonBase(fort, type, "cannon_targeted", cooldown),
      m_electric(*fort.object().find("electric")),
      m_electricRenderer(*m_electric.find("renderer_01")),
      m_TargetBall(*m_electric.find("targetBall")),
      m_afterglow(afterglow),
      m_humming(hum) {
  fort.input().onHitFish.add({this, &Cannon_Targeted::choose});
}

std::string Cannon_Targeted::AnimationTag() const { return m_Fort.isLocalPlayer() ? m_tag + "_local" : m_tag; }

void Cannon_Targeted::Initialize() {
  constexpr Vec3 INIT_POSITION{0, 65};
  CannonBase::Initialize();
  m_Muzzle.setPos(INIT_POSITION);
  m_Focused = {};
  const auto play = [this](Object& part, std::string_view clip) {
    part.get<BD2Plus_SpriteAnimation>()->Play(stage().clips->GetAnimationClip(AnimationTag(), clip));
  };
  play(m_electricRenderer, "electric");
  play(m_TargetBall, "ball");
}

void Cannon_Targeted::Release() {
  CannonBase::Release();
  // Only starts the fade; it takes further calls of Update() to hide the beam and to stop the hum.
  endBeam();
}

// --- the target

void Cannon_Targeted::OnUserHitFish(int32_t sid, enumFishKind kind) {
  m_FocusedSID = sid;
  m_FocusedKind = kind;
}

void Cannon_Targeted::searchTarget() {
  // The id is compared as well, because a touch changes m_FocusedSID and leaves m_Focused alone: a
  // living fish is given up here once another has been touched.
  if (m_Focused && m_Focused->isAlive() && m_Focused->IsInside() && m_Focused->Info().SID == m_FocusedSID) return;
  const BD2Plus_InputManager& input = m_Fort.input();
  const BD2Plus_FishSystem& fishes = m_Fort.system().fishes();
  lockOn(m_Focused ? fishes.FocusFish(m_FocusedSID, m_FocusedKind)
                   : fishes.FocusFish(input.focusFishSID, input.focusFishKind));
}

void Cannon_Targeted::lockOn(FishBase* fish) {
  m_Focused = fish;
  // The aim point belongs to the former fish, so showBeam() has to ask the new one. With null, the
  // id and the kind stay as they were.
  m_targetedTransform = {};
  if (fish) OnUserHitFish(fish->Info().SID, fish->Info().Kind);
}

FishBase* Cannon_Targeted::greatestInSight() const {
  return m_Fort.system().fishes().GetHugeFish(BulletHelper::Code(m_Fort.ID(), m_CannonType, m_CannonType, 0));
}

// --- the shot

BulletBase& Cannon_Targeted::spawnLocal(Vec2 position) {
  // Needs a target; Shoot() has returned already if there is none.
  return m_Fort.system().SpawnLocalBullet(m_CannonType, position, m_Focused->Info().SID);
}

void Cannon_Targeted::Shoot(Vec2 position) {
  searchTarget();
  if (!m_Focused && m_Fort.m_autoShoot) lockOn(greatestInSight());
  if (!m_Focused) return endBeam();
  strike(spawnLocal(position));
  if (!m_hum.isPlaying()) m_hum.Play(*stage().sound, m_humming, Channel::Cannon);
}

void Cannon_Targeted::Shoot(const SyncBulletData& shot) {
  lockOn(m_Fort.system().fishes().GetFishInScene(shot.fishSID));
  if (!m_Focused) return endBeam();
  strike(spawnRemote(shot.bulletCode));
}

void Cannon_Targeted::strike(BulletBase& bullet) {
  m_Status = SHOOT;
  // With a cool-down of 0.2 and an afterglow of 0.1 the beam stands for 0.3 seconds, so steady
  // fire renews it before it ends.
  m_beamTimer = cooldown() + m_afterglow;
  // Must come before Move(), where the bullet takes its fish; without one it explodes and reports
  // no hit.
  dynamic_cast<FocusedBullet&>(bullet).m_Focused = m_Focused;
  bullet.Move();
  beginCooldown();
}

// --- the beam

void Cannon_Targeted::endBeam() {
  if (m_Status == SHOOT) m_Status = FADE_OUT;
}

void Cannon_Targeted::Update(float deltaTime) {
  // Comes first, as a listener of onShootEnd may fire again from inside it. That renews
  // m_beamTimer before the check below, and the beam does not break off between shots.
  CannonBase::Update(deltaTime);
  if (m_Status == FADE_OUT) return fadeBeam(deltaTime);
  if (m_Status != SHOOT) return;
  showBeam();
  if ((m_beamTimer -= deltaTime) <= 0 && !holdsBeam()) endBeam();
}

void Cannon_Targeted::showBeam() {
  constexpr float IMG_HEIGHT = 320;
  if (!m_Focused || !m_Focused->isSpawned()) return;
  const Vec2 cannon = vec2(m_CannonTransform.worldPos());
  // One aim point is kept until it leaves the screen, so the beam does not jump about on the fish.
  if (!m_targetedTransform || !m_Fort.system().fishes().field().IsInsideScreen(vec2(m_targetedTransform->worldPos())))
    m_targetedTransform = aimPoint(cannon);
  if (!m_targetedTransform) return;

  const float scale = AutoScreenSize::ScreenScale();
  const Vec2 target = vec2(m_targetedTransform->worldPos());
  Vec2 muzzle = cannon + vec2(m_CannonTransform.up()) * MUZZLE_OFFSET;
  // At a screen scale of 0.8 the height is multiplied by 1.1, at 1 it is unchanged. The beam's
  // length is divided by the scale too: 640 to the target gives 640 / 320 / 0.8 = 2.5.
  muzzle.y *= (1 - scale) * 0.5f + 1;
  m_electricRenderer.setWorldPos(vec3(muzzle));
  m_electricRenderer.setWorldTurn(turnBy({0, 0, UpAngle(target - muzzle)}));
  m_electricRenderer.setScale({1, Length(target - muzzle) / IMG_HEIGHT / scale, 1});
  m_TargetBall.setWorldPos(vec3(target));
  for (const Object* part : {&m_electricRenderer, &m_TargetBall}) part->get<Image>()->color.a = 1;
  m_electric.setActive(true);
}

void Cannon_Targeted::fadeBeam(float deltaTime) {
  constexpr float FADE_OUT_SPEED = 8, kGone = 0.1f;
  // Takes away a share of what is left, so it slows down towards 0 and needs kGone as its end:
  // with frames of 0.02 each keeps 0.84 of the alpha, and the beam is gone after 14.
  const float alpha = lerp(m_electricRenderer.get<Image>()->color.a, 0, deltaTime * FADE_OUT_SPEED);
  for (const Object* part : {&m_electricRenderer, &m_TargetBall}) part->get<Image>()->color.a = alpha;
  if (alpha > kGone) return;
  m_Status = NONE;
  m_electric.setActive(false);
  endSound();
}

}  // namespace fish
