#include "games/fish/brindor2/weapons/aimed_weapon.h"

REGISTER_COMPONENT(BD2::BD2_ElecCtrl)
REGISTER_COMPONENT(BD2::BD2_DrillCtrl)

namespace BD2 {

void AimedWeapon::setShootBtns(const Callback<void()>& fire) {
  constexpr float DEF_SHOOT_TIME = 20, kAtZero = 1;
  m_PlayerMenu->onFire = fire;
  for (const Ref<Button>& button : m_btnsShoot->below<Button>()) {
    button->interactable = bool(fire);
    button->object().get<ScaleTween>()->setEnabled(bool(fire));
  }
  m_lastSecond.kill();
  m_hum.Stop();
  if (!fire) return m_PlayerMenu->timer().StopTimer();
  m_hum.Play(*stage().sound, m_humming, Channel::BonusLoop);
  m_PlayerMenu->timer().StartTimer(DEF_SHOOT_TIME,
                                   {this, [this, fire] { m_lastSecond = tween::call(this, kAtZero, fire); }});
}

void AimedWeapon::swapButtons(bool isArmed) {
  m_btnsShoot->setActive(isArmed);
  for (const char* other : {"Bet", "Less", "More", "Cannon"}) m_PlayerMenu->object().find(other)->setActive(!isArmed);
}

void AimedWeapon::begin(Info& info) {
  info.win = 0;  // its carrier has paid already
  Fort& holder = fort(info.playerID);
  holder.ChangeCannon(m_Type);
  if (!isLocal(info.playerID)) return;
  holder.Unlock(m_manner.fortBit);  // to aim
  swapButtons(true);
  setShootBtns({this, &AimedWeapon::onShootBtn});
}

void AimedWeapon::onShootBtn() {
  setShootBtns({});
  BD2_FortCtrl& holder = fort(forts().localUser().ID);
  holder.Lock(m_manner.fortBit);
  shoot(holder, codeOf(holder.ID(), 0));
}

void AimedWeapon::putBack(int32_t player) {
  Fort& holder = fort(player);
  holder.ChangeCannon(holder.baseCannon());
  if (!isLocal(player)) return;
  setShootBtns({});
  swapButtons(false);
}

void AimedWeapon::lastStage(const Info& info, const BlastResultInfo& blast) {
  putBack(info.playerID);
  SpecialWeapon::lastStage(info, blast);
}

// --- the electric cannon

constexpr float kWidth = 230, kReach = 620;

BD2_ElecCtrl::BD2_ElecCtrl()
    : AimedWeapon("electric", BD2_FortCtrl::LOCK_ELECTRIC, Sfx::SFX_BONUS_ELECTRIC_TITLE,
                  Sfx::SFX_BONUS_ELECTRIC_READY_LOOP) {}

void BD2_ElecCtrl::showBeam(const BD2_FortCtrl& holder) {
  constexpr float kShines = 1.6f;
  stage().effects->Create("electric_beam", holder.muzzle(), UpAngle(holder.heading()), kShines);
  play(Sfx::SFX_BONUS_ELECTRIC_LINK, holder.ID());
}

void BD2_ElecCtrl::shoot(BD2_FortCtrl& holder, int32_t code) {
  network().Send_shoot_req(code, 0, holder.muzzle() + holder.heading() * kReach);
  showBeam(holder);
  start(strike(holder.muzzle(), holder.heading(), code));
}

Routine BD2_ElecCtrl::strike(Vec2 muzzle, Vec2 heading, int32_t code) {
  constexpr float kCharges = 0.5f;
  co_await seconds(kCharges);
  stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  if (find(code)) attack(code, forts().fishes().fishInLane(muzzle, kWidth, heading, kReach));
}

void BD2_ElecCtrl::showShot(Info& info, const pX06_BulletInfo& shot) {
  BD2_FortCtrl& holder = fort(info.playerID);
  const Vec2 way{float(shot.m_iLocationX), float(shot.m_iLocationY)};
  holder.Aim(BarrelOf(shot.m_cPlayerID) + way * ViewOf(shot.m_cPlayerID));
  showBeam(holder);
}

// --- the drill

BD2_DrillCtrl::BD2_DrillCtrl()
    : AimedWeapon("drill", BD2_FortCtrl::LOCK_DRILL, Sfx::SFX_BONUS_TORPEDO_TITLE, OwnSfx::DRILL_READY) {}

static BD2_Bullet_Drill& drillOf(const Ref<BulletBase>& bullet) { return dynamic_cast<BD2_Bullet_Drill&>(*bullet); }

void BD2_DrillCtrl::send(BulletTypeID phase, Vec2 from, Vec2 way, int32_t walls) const {
  sendShot(BulletHelper::Code(forts().localUser().ID, phase, phase, 0), from, way, walls);
}

void BD2_DrillCtrl::shoot(BD2_FortCtrl& holder, int32_t code) {
  dynamic_cast<BD2_Network&>(network()).forgetNumbers(code);
  send(DRILL, holder.muzzle(), holder.heading() * 1000, Random::global().range(10, 14));
}

// The server has said how many walls it may hit. Another seat's goes its way by itself.
void BD2_DrillCtrl::showShot(Info& info, const pX06_BulletInfo& shot) {
  if (info.bullet) return;
  const float view = ViewOf(shot.m_cPlayerID);
  BD2_FortCtrl& holder = fort(info.playerID);
  const Vec2 way = Vec2{float(shot.m_iLocationX), float(shot.m_iLocationY)} * view;
  holder.Aim(holder.muzzle() + way);
  holder.Hide(true);
  info.bullet = forts().SpawnBullet("drill", info.code, isLocal(info.playerID),
                                    Vec2{float(shot.m_iStartLocationX), float(shot.m_iStartLocationY)} * view);
  BD2_Bullet_Drill& drill = drillOf(info.bullet);
  if (drill.isLocalPlayer()) drill.onWall = {this, &BD2_DrillCtrl::onWall};
  drill.onLost = {this, [this, player = info.playerID] { Cleanup(player); }};
  drill.Launch(way, shot.m_iCrabLastTimes);
}

void BD2_DrillCtrl::onWall(const DrillWalls::Hit& hit) {
  const Info* info = own();
  if (!info) return;
  BD2_Bullet_Drill& drill = drillOf(info->bullet);
  if (hit.phase == DRILL_EXPLO && hit.isOver) {
    const int32_t code = BulletHelper::Code(info->playerID, DRILL_EXPLO, DRILL_EXPLO, 0);
    return attack(code, forts().fishes().fishOnTheWay(drill.position(), drill.DEF_EXPLO_R, {}, Rank::Bonus));
  }
  send(hit.phase, drill.position(), drill.way(), hit.wallsLeft);
  attack(info->code, drill.takeMet());
}

void BD2_DrillCtrl::UpdateState(const BlastResultInfo& blast) {
  const BulletParts parts = BulletHelper::Decode(blast.m_BulletCode);
  BlastResultInfo result = blast;
  result.m_BulletCode = codeOf(parts.player, 0);
  result.m_PlayerState = parts.bullet == DRILL_EXPLO ? NORMAL : DRILL;  // the explosion is its end, whatever is told
  SpecialWeapon::UpdateState(result);
}

void BD2_DrillCtrl::lastStage(const Info& info, const BlastResultInfo& blast) {
  if (info.bullet) drillOf(info.bullet).showExplo();
  fort(info.playerID).Hide(false);
  AimedWeapon::lastStage(info, blast);
}

void BD2_DrillCtrl::close(const Info& info) {
  fort(info.playerID).Hide(false);
  AimedWeapon::close(info);
}

}  // namespace BD2
