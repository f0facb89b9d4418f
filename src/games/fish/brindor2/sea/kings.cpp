#include "games/fish/brindor2/sea/kings.h"

#include <algorithm>

#include "games/fish/brindor2/rules/path_line.h"
#include "games/fish/common/sea/fish_system.h"

namespace BD2 {

// --- the octopus

BD2_fishTacoKingHnd::BD2_fishTacoKingHnd(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : BossBase(plan, system, {"king_octopus", Sfx::SFX_BOSS_CATCH, Sfx::SFX_BOSS_CATCH}) {}

void BD2_fishTacoKingHnd::OnSpawned() {
  constexpr float kRises = 0.8f;
  BossBase::OnSpawned();
  m_isRetracting = false;
  m_Transform->setScale(Uniform(0));
  tween::scale(m_Transform, Uniform(1), kRises).ease(Ease::OutBack);
  m_Transform->find("sight")->setActive(true);
}

void BD2_fishTacoKingHnd::UpdateMoving(float gameTime) {
  constexpr float kSinks = 0.7f;
  BossBase::UpdateMoving(gameTime);
  if (!isSpawned()) return;
  m_Transform->setAngles({0, 0, stage().camera->upright() + 4 * std::sin(gameTime * 2.5f)});
  if (Info().EndTime - gameTime < kSinks && !std::exchange(m_isRetracting, true))
    tween::scale(m_Transform, Uniform(0), kSinks).ease(Ease::InBack);
}

void BD2_fishTacoKingHnd::ToGetting() {
  BossBase::ToGetting();
  m_Transform->find("sight")->setActive(false);
}

// --- the crab

BD2_fishCrabKingHnd::BD2_fishCrabKingHnd(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : BossBase(plan, system, {"king_crab", Sfx::SFX_BOSS_CATCH, Sfx::SFX_BOSS_CATCH}) {}

void BD2_fishCrabKingHnd::OnSpawned() {
  BossBase::OnSpawned();
  m_fBefRot = 0;
  m_iHitTimes = 0;
  for (const char* claw : {"claw_right", "claw_left"}) m_Transform->find(claw)->get<Image>()->tint.a = 1;
}

// It may only look into one half of the circle, which hangs on the quarter of the field that it is in.
float BD2_fishCrabKingHnd::Facing(Vec2 at, float along, float last) {
  const float c = along < 0 ? along + 360 : along;
  if (last == 0) return c;
  if (at.x > 0 && at.y > 0) return c >= 180 && c <= 270 ? c - 180 : c > 90 ? last : c;
  if (at.x <= 0 && at.y > 0) return c >= 270 || c == 0 ? c - 180 : c < 90 || c > 180 ? last : c;
  if (at.x <= 0) return c <= 90 ? c - 180 : c > 270 || c < 180 ? last : c;
  return c >= 90 && c <= 180 ? c - 180 : c > 0 && c < 270 ? last : c;
}

void BD2_fishCrabKingHnd::UpdateMoving(float gameTime) {
  const Vec2 from = m_Motion->position;
  BossBase::UpdateMoving(gameTime);
  if (!isSpawned() || m_Motion->position == from) return;
  m_fBefRot = Facing(from, std::fmod(UpAngle(from - m_Motion->position), 360.f), m_fBefRot);
  m_Transform->setAngles({0, 0, m_fBefRot});
}

void BD2_fishCrabKingHnd::setBeHit() {
  constexpr int32_t DEF_TIMES_HIT_TO_HIDE_RIGHT = 50, DEF_TIMES_HIT_TO_HIDE_LEFT = 100;
  ++m_iHitTimes;
  const char* claw = m_iHitTimes == DEF_TIMES_HIT_TO_HIDE_RIGHT  ? "claw_right"
                     : m_iHitTimes == DEF_TIMES_HIT_TO_HIDE_LEFT ? "claw_left"
                                                                 : nullptr;
  if (!claw || !isSpawned()) return;
  const Ref<Image> image = m_Transform->find(claw)->get<Image>();  // its colour fades with the crab
  tween::value(image, 1, 0, 0.5f, [image](float alpha) { image->tint.a = alpha; });
}

// --- the lanternfish

BD2_lanternKingHnd::BD2_lanternKingHnd(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : JellyfishKing(plan, system, {"king_lantern", Sfx::SFX_BOSS_CATCH, Sfx::SFX_BOSS_CATCH, 1}) {}

// --- the crocodile

BD2_fishCrcdlKingHnd::BD2_fishCrcdlKingHnd(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : BossBase(plan, system, {"king_crocodile", Sfx::SFX_BOSS_CATCH, Sfx::SFX_BOSS_CATCH, 2}) {}

void BD2_fishCrcdlKingHnd::OnSpawned() {
  BossBase::OnSpawned();
  m_iCountV = 0;
}

void BD2_fishCrcdlKingHnd::UpdateMoving(float gameTime) {
  constexpr float DEF_JUMP_V = 250;
  constexpr int32_t DEF_CAN_JUMP_COUNT = 5;
  const Vec2 from = m_Motion->position;
  BossBase::UpdateMoving(gameTime);
  if (!isSpawned() || _deltaTime <= 0 || m_iCountV >= DEF_CAN_JUMP_COUNT) return;
  if (Length(m_Motion->position - from) / _deltaTime < DEF_JUMP_V) return;
  if (++m_iCountV < DEF_CAN_JUMP_COUNT) return;
  const int depth = m_layerOrder;
  sprite().SetOrder(TOP_LAYER_ORDER - 1);  // above all other fish, until it has come down
  playClip("bite", {this, [this, depth] {
    sprite().SetOrder(depth);
    playClip("swim");
  }});
  tween::scale(m_Transform, Uniform(1.4f), 0.45f).ease(Ease::OutQuad).loops(2, true);
}

// --- the dragon

BD2_dragonHnd::BD2_dragonHnd(const FishPlan& plan, fish::BD2Plus_FishSystem& system)
    : BossBase(plan, system, {"king_dragon", Sfx::SFX_DRAGON_CATCH, Sfx::SFX_BOSS_CATCH}) {}

std::vector<BD2_dragonHnd*> BD2_dragonHnd::others() const {
  const auto& path = dynamic_cast<const TablePath&>(*plan().path);
  std::vector<BD2_dragonHnd*> all;
  for (int32_t i = 0; i < path.count; ++i)
    if (FishBase* piece = m_FishSystem.GetFish(path.firstSID + i); piece && piece != this)
      all.push_back(dynamic_cast<BD2_dragonHnd*>(piece));
  return all;
}

bool BD2_dragonHnd::isCaught() const { return isKilled() || std::ranges::any_of(others(), &FishBase::isKilled); }

void BD2_dragonHnd::OnSpawned() {
  BossBase::OnSpawned();
  m_isFollowing = false;
  const auto& path = dynamic_cast<const TablePath&>(*plan().path);
  const int32_t index = path.indexOf(Info().SID);
  sprite().SetOrder(m_layerOrder - index);
  playClip(index == 0 ? "head" : index + 1 == path.count ? "tail" : index % 3 == 2 ? "legs" : "body");
}

void BD2_dragonHnd::ToGetting() {
  BossBase::ToGetting();
  if (!m_isFollowing)
    for (BD2_dragonHnd* piece : others()) piece->followToDeath(m_BlastData);
}

void BD2_dragonHnd::followToDeath(const BlastData& kill) {
  m_isFollowing = true;
  SetKill(kill);
  OnGet();
}

void BD2_dragonHnd::ToDying() {
  if (!m_isFollowing) return BossBase::ToDying();
  constexpr int32_t DEF_DRAGON_DIE_EFFT_INTERVAL = 3;
  if (dynamic_cast<const TablePath&>(*plan().path).indexOf(Info().SID) % DEF_DRAGON_DIE_EFFT_INTERVAL == 0)
    stage().effects->CreateBossCoinEffect(position());
  vanish();
}

}  // namespace BD2
