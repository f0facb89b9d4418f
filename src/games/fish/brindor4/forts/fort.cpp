/*
 * Gives a seat its five cannons, switches between them and shows a sign for the skill in use. Fast
 * is the state to which a skill falls back. Lightning and focused fire share one target, which
 * follows the local player's hits and, in automatic fire, is renewed before a shot. Switching a
 * skill goes through ChangeCannon, which brings the signs into line with the active cannon.
 */
#include "games/fish/brindor4/forts/fort.h"

#include "app/config/common_string_table.h"
#include "games/fish/brindor4/net/game_data.h"
#include "games/fish/brindor4/ui/sounds.h"
#include "games/fish/common/forts/fort_system.h"
#include "games/fish/common/forts/laser_cannon.h"

REGISTER_COMPONENT(Brindor4::Player::Fort)
REGISTER_COMPONENT(Brindor4::Player::SkillSign)

namespace Brindor4::Player {

std::vector<std::unique_ptr<CannonBase>> Fort::makeCannons() {
  // Comes first, because two of the cannons are built on it and the hit listener passes fish to
  // it.
  m_target.emplace(system().fishes());
  input().onHitFish.add({this, [this](int32_t fishSID, Kind) {
    if (isLocalPlayer() && ActiveCannon() != Fast) m_target->Touch(fishSID);
  }});
  std::vector<std::unique_ptr<CannonBase>> all;
  all.push_back(std::make_unique<FastCannon>(*this));
  all.push_back(std::make_unique<LightningCannon>(*this, *m_target));
  all.push_back(std::make_unique<FocusCannon>(*this, *m_target));
  all.push_back(std::make_unique<LaserCannon>(*this, Award::Laser));
  all.push_back(std::make_unique<CannonBase>(*this, Award::Drill, "cannon_drill", 0.f));
  return all;
}

void Fort::ChangeCannon(int32_t cannon) {
  AimedFort::ChangeCannon(cannon);
  // Runs after the base has switched, since the signs compare themselves with the new cannon. A
  // sign whose state doesn't change returns at once, so choosing the same cannon again doesn't
  // replay its title.
  for (const Ref<SkillSign>& sign : m_Signs) sign->Launch(sign->skill == ActiveCannon());
}

// Who has sat down aims ahead. From then on each cannon takes over where the last one has fired.
void Fort::resetAim(int32_t nextCannon) {
  if (state() == NONE) AimedFort::resetAim(nextCannon);
}

// While lightning is active, asking for it again gives plain bullets, but asking for focused fire
// goes straight there. Nothing happens while an award or a lock holds the cannon.
void Fort::SwitchSkill(int32_t skill) {
  if (!isFree()) return;
  const bool isOn = ActiveCannon() != skill;
  ChangeCannon(isOn ? skill : Fast);
  system().fishes().stage.sound->PlaySFX(isOn ? SoundConfig::SE_GUN_SWITCH_ON : SoundConfig::SE_GUN_SWITCH_OFF);
}

const std::vector<int32_t>& Fort::bulletsPerSecond() const {
  // The cast is to a reference, so a stage with other data throws std::bad_cast.
  return dynamic_cast<const GameData&>(*system().fishes().stage.data).gunFireRateTable;
}

// A held touch turns the cannon between its shots, too, and when there is no credit for one.
void Fort::updateLocal(float deltaTime) {
  if (input().isTouch() && (m_State == SHOOT || m_State == IDLE)) active().Rotate(input().touchPosition());
  AimedFort::updateLocal(deltaTime);
}

void Fort::aimAndShoot() {
  // Asked before renew, so the search through the fish is spared while the cannon can't fire yet.
  if (active().isCoolingDown()) return;
  if (m_autoShoot) m_target->renew();
  AimedFort::aimAndShoot();
}

void Fort::OnShootSuccess(int32_t cannon) {
  AimedFort::OnShootSuccess(cannon);
  if (isLocalPlayer()) system().fishes().stage.sound->PlaySFX(SoundConfig::SE_SHOOT, Channel::Cannon);
}

void SkillSign::onCreate() {
  m_Title->get<Label>()->text = plexaslib::CommonStringTable::GetMsg(uint32_t(m_name));
  object().setActive(false);
}

void SkillSign::Launch(bool isActive) {
  if (object().activeSelf() == isActive) return;
  object().setActive(isActive);
  if (!isActive) return;
  m_Lights->setScale(Uniform(2));
  tween::scale(m_Lights, Uniform(1), 0.5f);
  start(showTitle());
}

Routine SkillSign::showTitle() {
  constexpr float kGrows = 0.3f;
  constexpr double kStands = 1;
  // Ends a scaling left over from an earlier launch, which would otherwise work against this one.
  tween::killOn(m_Title);
  m_Title->setActive(true);
  // Set in world space from the camera's angle, so the name doesn't take on the turn of the seat.
  m_Title->setWorldTurn(turnBy({0, 0, m_Camera->upright()}));
  m_Title->setScale({});
  // Growing 0.3, standing 1 and shrinking 0.3 seconds make about 1.6 in all.
  co_await tween::scale(m_Title, Uniform(1), kGrows).ease(Ease::OutBack);
  co_await seconds(kStands);
  co_await tween::scale(m_Title, {}, kGrows).ease(Ease::InQuad);
  m_Title->setActive(false);
}

// Measured along the seat's own up direction, so the point lies ahead of the cannon on whichever
// side it sits.
Vec2 Fort::GetPullbackPosition() { return position() + vec2(object().up()) * FISH_PULLBACK_DISTANCE; }

}  // namespace Brindor4::Player
