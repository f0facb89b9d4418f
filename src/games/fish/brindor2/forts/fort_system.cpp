#include "games/fish/brindor2/forts/fort_system.h"

#include "app/config/game_error_code.h"
#include "games/fish/brindor2/net/network.h"
#include "games/fish/brindor2/sea/all_fish_mgr.h"

REGISTER_COMPONENT(BD2::BD2_FortCtrl)
REGISTER_COMPONENT(BD2::BD2_FortCtrlMgr)

namespace BD2 {
namespace {

// Waits for the button. A touch only turns it.
class AimedCannon : public CannonBase {
 public:
  AimedCannon(Fort& fort, int32_t type, std::string tag) : CannonBase(fort, type, std::move(tag), 1) {}
  void Shoot(Vec2) override {}
  void Shoot(const SyncBulletData&) override {}
};

// Locks on what the player has touched, or on the next of the kind that they have chosen from the list. It fires no
// shot before the last one's result is there.
class LockOnCannon : public Cannon_Targeted {
 public:
  explicit LockOnCannon(Fort& fort) : Cannon_Targeted(fort, TARGETED, 0.35f) {}
  void Shoot(Vec2 position) override {
    if (!holdsBeam()) Cannon_Targeted::Shoot(position);
  }
  using Cannon_Targeted::Shoot;

 protected:
  BulletBase& spawnLocal(Vec2 position) override {
    BulletBase& bullet = Cannon_Targeted::spawnLocal(position);
    m_lastShot = bullet.BulletCode();
    return bullet;
  }
  bool holdsBeam() const override {
    return m_Fort.isLocalPlayer() && dynamic_cast<const BD2_FortCtrlMgr&>(m_Fort.system()).isOpen(m_lastShot);
  }
  void searchTarget() override {
    const BD2Plus_InputManager& input = m_Fort.input();
    const auto& fishes = dynamic_cast<const BD2_AllFishMgr&>(m_Fort.system().fishes());
    const int32_t shot = BulletHelper::Code(m_Fort.ID(), TARGETED, TARGETED, 0);
    if (!m_Focused || !m_Focused->isAlive() || !m_Focused->IsInside() || m_Focused->Info().SID != input.focusFishSID ||
        !fishes.canBeHit(*m_Focused, shot))
      lockOn(fishes.Target(input.focusFishSID, int32_t(input.focusFishKind), shot));
  }

 private:
  int32_t m_lastShot = 0;
};

}  // namespace

std::vector<std::unique_ptr<CannonBase>> BD2_FortCtrl::makeCannons() {
  std::vector<std::unique_ptr<CannonBase>> all;
  all.push_back(std::make_unique<Cannon_Fast>(*this, NORMAL, "cannon_normal", 0.2f, NORMAL));
  all.push_back(std::make_unique<Cannon_Fast>(*this, SPEED, "cannon_speed", 0.14f, SPEED));
  all.push_back(std::make_unique<LockOnCannon>(*this));
  all.push_back(std::make_unique<Cannon_Flame>(*this, FIRE));
  all.push_back(std::make_unique<AimedCannon>(*this, ELEC, "cannon_elec"));
  all.push_back(std::make_unique<AimedCannon>(*this, DRILL, "cannon_drill"));
  return all;
}

// What locks the fort only keeps it from firing.
void BD2_FortCtrl::ChangeCannon() {
  if (m_State == LOCK && ActiveCannon() <= TARGETED) return ChangeCannon(nextCannon());
  Fort::ChangeCannon();
}

void BD2_FortCtrl::ChangeCannon(int32_t cannon) {
  constexpr float DEF_BARREL_CHANGE_TIME = 0.5f;
  const int32_t before = ActiveCannon();
  Fort::ChangeCannon(cannon);
  if (LockStatus() != 0) m_State = LOCK;
  if (cannon == before) return;
  m_CannonTransform->setScale(Uniform(2));
  tween::scale(m_CannonTransform, Uniform(1), DEF_BARREL_CHANGE_TIME);
  const bool isWeapons = std::max(cannon, before) > TARGETED;  // the button has its own sound
  if (isLocalPlayer() && isWeapons) system().fishes().stage.sound->PlaySFX(Sfx::SFX_GUNS_SWITCH);
}

void BD2_FortCtrl::updateCannons(float deltaTime) {
  Fort::updateCannons(deltaTime);
  if (isLocalPlayer() && input().isTouch()) active().Rotate(input().touchPosition());
}

void BD2_FortCtrl::OnShootSuccess(int32_t cannon) {
  Fort::OnShootSuccess(cannon);
  if (isLocalPlayer() && cannon != TARGETED)
    system().fishes().stage.sound->PlaySFX(cannon == FIRE ? Sfx::FLAME_SHOOT : Sfx::SFX_SHOOT_01, Channel::Cannon);
}

void BD2_FortCtrl::showGun(int32_t cannon) {
  if (isFree() && std::max(cannon, ActiveCannon()) <= TARGETED && cannon != ActiveCannon()) ChangeCannon(cannon);
}

// No shot waits for the one before it, and what has come in a heap after a silence is gone at once.
void BD2_FortCtrl::replayShots() {
  constexpr size_t kHeap = 100, kMostFlying = 20;
  if (m_SyncBulletQueue.empty() || !isFree()) return;
  size_t flying = dynamic_cast<BD2_FortCtrlMgr&>(system()).flyingFrom(ID());
  for (int step = m_SyncBulletQueue.size() > kHeap ? 6 : 3; step > 0 && !m_SyncBulletQueue.empty(); --step) {
    m_State = IDLE;
    flying++ < kMostFlying ? replay() : m_SyncBulletQueue.pop_front();
  }
}

void BD2_FortCtrlMgr::onStart() {
  BD2Plus_FortSystem::onStart();
  dynamic_cast<BD2_AllFishMgr&>(fishes()).holdsWeapon = {this, &BD2_FortCtrlMgr::holdsWeapon};
}

bool BD2_FortCtrlMgr::holdsWeapon(int32_t seat) const {
  const auto& fort = dynamic_cast<const BD2_FortCtrl&>(GetFort(seat));
  return fort.weapon.get() || fort.ActiveCannon() == FIRE || (fort.isLocalPlayer() && isOpen(m_carrierHit));
}

void BD2_FortCtrlMgr::OnHit(BulletBase& bullet, const std::vector<int16_t>& hit) {
  const auto carriesWeapon = [this](int16_t sid) { return BD2_AllFishMgr::carriesWeapon(*fishes().GetFish(sid)); };
  if (bullet.isLocalPlayer() && std::ranges::any_of(hit, carriesWeapon)) m_carrierHit = bullet.BulletCode();
  BD2Plus_FortSystem::OnHit(bullet, hit);
}

// What brings the chain lightning is the first catch of its chain, and counts with that.
void BD2_FortCtrlMgr::reportShot(const BlastResultInfo& blast) const {
  if (blast.m_PlayerState != LIGHTING) BD2Plus_FortSystem::reportShot(blast);
}

const Weapons& BD2_FortCtrlMgr::weapons() const {
  static constexpr Weapons kWeapons{.first = NORMAL, .targeted = TARGETED, .flame = FIRE, .maxBulletID = 1000};
  return kWeapons;
}

bool BD2_FortCtrlMgr::CheckShoot(int32_t cannon) {
  if (std::ranges::any_of(m_vecPages, [](const Ref<Object>& page) { return page->active(); })) return false;
  return cannon > TARGETED || BD2Plus_FortSystem::CheckShoot(cannon);
}

std::string BD2_FortCtrlMgr::wordsOf(uint32_t errorCode) const {
  const std::string words = messageOf(int32_t(errorCode));
  return errorCode == plexaslib::GameErrorCode::CLIENT_WARNING_IDLE_TOO_LONG_NEW
             ? text::format("{0}- TimeOut {1}", {words, Fort::IDLE_MAX_TIME})
             : words;
}

size_t BD2_FortCtrlMgr::flyingFrom(int32_t seat) const {
  const std::vector<Ref<BulletBase>> bullets = m_BulletPool->object().below<BulletBase>(false);
  return size_t(std::ranges::count_if(
      bullets, [seat](const auto& each) { return BulletHelper::Decode(each->BulletCode()).player == seat; }));
}

std::string_view BD2_FortCtrlMgr::shapeOf(int32_t bulletType, bool isLocal) const {
  if (bulletType == TARGETED) return "focusedBullet_01";
  if (bulletType == FIRE) return "flameBullet";
  return isLocal ? "bullet_01" : "bullet_02";
}

}  // namespace BD2
