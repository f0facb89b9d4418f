/*
 * Reports the fish near the host, and later plays the lightning on those handed to PlayAnim(). Its
 * routine marks them, links them to the bullet and completes the catch, with a pause after each of
 * the first two steps, and then enters RELEASE. m_host has to be set before Move(), as the reach
 * is measured from it.
 */
#include "games/fish/common/forts/electric.h"

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(fish::Electric)

namespace fish {

void Electric::OnMove() {
  constexpr float kReach = 600;
  constexpr size_t MAX_HIT_COUNT = 20;  // that are looked at, near or not
  std::vector<FishBase*> candidates = m_FishSystem->GetFishInScene();
  if (candidates.empty()) Debug::Log({"Electric - not hit anything"});
  candidates.resize(std::min(candidates.size(), MAX_HIT_COUNT));
  std::vector<int16_t> taken;
  for (const FishBase* fish : candidates)
    if (Length(fish->position() - m_host->position()) < kReach) taken.push_back(int16_t(fish->Info().SID));
  // An empty list is reported too, so the receiver hears of the shot even if no fish is near.
  m_reports.hit(*this, taken);
}

void Electric::PlayAnim(Ref<FishBase> host, std::vector<Ref<FishBase>> fishes) {
  m_host = host;
  if (!host) Debug::Log("electric - the electric fish is null", Debug::ERROR);
  start(chain(std::move(fishes)));
}

Routine Electric::chain(std::vector<Ref<FishBase>> fishes) {
  constexpr float kStep = 1.5f;
  // Fish may die or leave during the pauses, so each step sifts the list again before it uses
  // their positions or catches them.
  const auto dropGone = [&] { std::erase_if(fishes, [](const auto& fish) { return !fish || !fish->isSpawned(); }); };
  const float offset = OffsetOf(isLocalPlayer());
  dropGone();
  m_hum.Play(*stage().sound, Sfx::SFX_BONUS_ELECTRIC_READY_LOOP, Channel::BonusLoop, offset);
  stage().effects->CreateJellyFishLighting(position());
  for (const Ref<FishBase>& fish : fishes) stage().effects->CreateFishLightingBall(fish->position());
  co_await seconds(kStep);

  dropGone();
  stage().sound->PlaySFX(Sfx::SFX_BONUS_ELECTRIC_LINK, offset);
  m_hum.Play(*stage().sound, Sfx::SFX_BONUS_ELECTRIC_LOOP, Channel::BonusLoop, offset);
  stage().effects->CreateElectricBall(position());
  for (const Ref<FishBase>& fish : fishes) {
    fish->ApplyEffect(ENUM_FISH_EFFECT_TYPE::LIGHTING);
    link(position(), fish->position());
  }
  if (isLocalPlayer()) stage().camera->Shake(BD2Plus_CameraManager::SHAKE_BONUS_ELECTRIC);
  co_await seconds(kStep);

  dropGone();
  stage().sound->PlaySFX(Sfx::SFX_BONUS_ELECTRIC_END, offset);
  if (m_host) m_host->Die();
  for (const Ref<FishBase>& fish : fishes) fish->OnGet();
  // The flows go back to their pool before the bullet is released, because onDisable() merely
  // forgets them.
  for (const Ref<Object>& flow : transformList) BD2Plus_Pool::Recycle(*flow);
  enter(RELEASE);
}

void Electric::link(Vec2 from, Vec2 to) {
  constexpr float kFlowLength = 400;
  Object& flow = object().above<BD2Plus_Pool>()->Spawn("electric_flow", from);
  flow.setAngles({0, 0, UpAngle(to - from)});
  flow.setScale(Uniform(0));
  // Grows from nothing to the full distance, as a multiple of the picture's length: a fish 600
  // away needs a stretch of 1.5.
  tween::scale(flow, {1, Length(to - from) / kFlowLength, 1}, m_LinkSpeed);
  transformList.push_back(flow);
}

void Electric::onDisable() {
  // Also ends the loop if the bullet is disabled in the middle of the chain.
  m_hum.Stop();
  transformList.clear();
}

}  // namespace fish
