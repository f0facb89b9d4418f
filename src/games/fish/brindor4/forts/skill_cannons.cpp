#include "games/fish/brindor4/forts/skill_cannons.h"

#include "games/fish/brindor4/forts/fort.h"
#include "games/fish/brindor4/net/game_data.h"
#include "games/fish/brindor4/rules/weapons.h"
#include "games/fish/brindor4/ui/sounds.h"
#include "games/fish/common/forts/fort_system.h"

REGISTER_COMPONENT(Brindor4::Player::Crosshair)
REGISTER_COMPONENT(Brindor4::Player::FocusBullet)

namespace Brindor4::Player {

constexpr float kUsualInterval = 0.1666f;

FastCannon::FastCannon(fish::Fort& fort) : Cannon_Fast(fort, Fast, "cannon_fast", kUsualInterval, Fast) {}

void FastCannon::Initialize() {
  Cannon_Fast::Initialize();
  m_cooldownTimer = 0;
}

// --- lightning

constexpr float kBoltFades = 0.5f;

LightningCannon::LightningCannon(fish::Fort& fort, FocusTarget& target)
    : Cannon_Targeted(fort, Lightning, kUsualInterval, kBoltFades, SoundConfig::SE_TARGET_SHOOT), m_target(target) {}

void LightningCannon::Update(float deltaTime) {
  Cannon_Targeted::Update(deltaTime);
  if (m_released || !m_Fort.isLocalPlayer()) return;
  if (const Ref<Object> point = m_target.Point()) CannonBase::Rotate(vec2(point->worldPos()));
}

void LightningCannon::Shoot(Vec2) {
  if (m_target.Point()) Cannon_Targeted::Shoot(Vec2());
}

void LightningCannon::Shoot(const SyncBulletData& shot) {
  FishBase* fish = m_Fort.system().fishes().GetFishInScene(shot.fishSID);
  if (!fish) return;
  m_target.Choose(*fish);
  if (const Ref<Object> point = m_target.Point()) CannonBase::Rotate(vec2(point->worldPos()));
  Cannon_Targeted::Shoot(shot);
}

// --- the crosshair

void Crosshair::Aim(Object& point) {
  constexpr float kPops = 30, kPopping = 0.3f;
  if (isOn(point)) return;
  m_time = 0;
  m_from = object().activeSelf() ? object().pos() : point.worldPos();
  m_point = point;
  if (object().activeSelf()) return;
  object().setActive(true);
  object().setScale(Uniform(kPops));
  tween::scale(object(), Uniform(1), kPopping);
}

void Crosshair::onLate() {
  constexpr float kGlides = 0.3f;
  if (!m_point) return;
  m_time += Clock::dt();
  object().setPos(m_from + (m_point->worldPos() - m_from) * std::min(1.f, m_time / kGlides));
}

void Crosshair::Hide() {
  m_point = {};
  tween::killOn(object());
  object().setActive(false);
}

// --- the focus cannon

FocusCannon::FocusCannon(fish::Fort& fort, FocusTarget& target)
    : CannonBase(fort, Focused, "cannon_focused", kUsualInterval), m_target(target) {}

Crosshair& FocusCannon::crosshair() const { return dynamic_cast<Fort&>(m_Fort).crosshair(); }

void FocusCannon::Release() {
  CannonBase::Release();
  if (m_Fort.isLocalPlayer()) crosshair().Hide();
}

void FocusCannon::Reset() { m_target.beginLevel(dynamic_cast<const GameData&>(*stage().data).level.m_BossLevelID); }

void FocusCannon::Update(float deltaTime) {
  CannonBase::Update(deltaTime);
  if (m_released || !m_Fort.isLocalPlayer()) return;
  const Ref<Object> point = m_target.Point();
  if (!point) return crosshair().Hide();
  if (!crosshair().object().activeSelf()) stage().sound->PlaySFX(SoundConfig::SE_TARGET_CROSSHAIR);
  crosshair().Aim(*point);
  CannonBase::Rotate(crosshair().place());
}

void FocusCannon::Shoot(Vec2) {
  const Ref<Object> point = m_target.Point();
  if (!point) return;
  FishBase& fish = *m_target.Keep();
  BulletBase& bullet = m_Fort.system().SpawnLocalBullet(m_CannonType, {}, fish.Info().SID);
  dynamic_cast<FocusBullet&>(bullet).Follow(fish, *point, crosshair());
  fire(bullet, kMuzzle);
}

void FocusCannon::Shoot(const SyncBulletData& shot) {
  FishBase* fish = m_Fort.system().fishes().GetFishInScene(shot.fishSID);
  if (!fish) return;
  m_target.Choose(*fish);
  const Ref<Object> point = m_target.Point();
  if (!point) return;
  CannonBase::Rotate(vec2(point->worldPos()));
  BulletBase& bullet = spawnRemote(shot.bulletCode);
  dynamic_cast<FocusBullet&>(bullet).Follow(*fish, *point, {});
  fire(bullet, kMuzzle);
}

// --- its bullets

void FocusBullet::Follow(FishBase& fish, Object& point, Ref<Crosshair> crosshair) {
  m_fish = fish;
  m_fishSID = int16_t(fish.Info().SID);
  m_point = point;
  m_crosshair = crosshair;
  m_destination = vec2(point.worldPos());
}

void FocusBullet::UpdateMove(float deltaTime) {
  constexpr float MOVE_SPEED = 1500, HIT_DISTANCE = 50;
  if (m_crosshair && m_crosshair->isOn(*m_point))
    m_destination = m_crosshair->place();
  else if (m_fish && m_fish->isSpawned())
    m_destination = vec2(m_point->worldPos());
  const Vec2 way = unit(m_destination - position());
  object().setAngles({0, 0, UpAngle(way)});
  object().setPos(vec3(position() + way * (MOVE_SPEED * deltaTime)));
  if (Length(m_destination - position()) < HIT_DISTANCE || !m_FishSystem->field().isInsideBigBounds(position()))
    m_reports.hit(*this, {m_fishSID});
}

void FocusBullet::OnExplosion() {
  if (m_FishSystem->field().IsInsideScreen(m_destination))
    stage().effects->CreateNetEffect(m_destination, isLocalPlayer());
  enter(RELEASE);
}

}  // namespace Brindor4::Player
