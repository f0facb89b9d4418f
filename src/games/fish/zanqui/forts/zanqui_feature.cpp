/*
 * Plays the staff's strokes one at a time on a single animator. Enqueue starts playQueue unless it
 * is running already, and that routine empties the queue. Strokes other than ROT also start
 * DelayBlast, which catches the fish and shows the impact a second later.
 */
#include "games/fish/zanqui/forts/zanqui_feature.h"

#include "games/fish/zanqui/stage/sounds.h"
#include "games/fish/zanqui/ui/awards.h"

REGISTER_COMPONENT(BD2PlusZQ::ZanquiFeature)

namespace BD2PlusZQ {

constexpr const char* kStaffAtRest = "stickDefault";

void ZanquiFeature::Enqueue(FeatureInfo info) {
  _queue.push_back(std::move(info));
  if (!m_playing.running()) m_playing = start(playQueue());
}

void ZanquiFeature::Cleanup() {
  stopAll();
  _queue.clear();
  animator().play(kStaffAtRest);
}

Routine ZanquiFeature::playQueue() {
  // Indexed by FeatureState, so the names must keep the order of that enum.
  constexpr const char* kStates[] = {"rot", "atkAll", "atk1", "atk2", "atk3", "atk4"};
  while (!_queue.empty()) {
    const FeatureInfo info = _queue.front();
    _queue.pop_front();
    animator().play(kStates[info.state]);
    if (info.state == ROT)
      m_FishSystem->stage.sound->PlaySFX(OwnSfx::ZANQUI_STICK_SHOW, OffsetOf(info.isLocal));
    else
      start(DelayBlast(info));
    // A stroke counts as over when the animator is back at rest. An animation that does not lead
    // back there would hold up the whole queue.
    co_await until({this, [this] { return animator().state().name == kStaffAtRest; }});
  }
}

// Takes its info by value, since it resumes a second later, when the caller's copy may be gone.
Routine ZanquiFeature::DelayBlast(FeatureInfo info) {
  co_await seconds(1);
  const SeaStage& stage = m_FishSystem->stage;
  for (const DieResult& dead : info.fishes)
    if (FishBase* fish = m_FishSystem->GetFish(dead.m_FishSID); fish && fish->isKilled()) fish->OnGet();
  const bool isLast = info.state == ATK_ALL;
  stage.effects->Create(isLast ? "cracked_big" : "cracked", {}, 0, 3);
  if (isLast)
    stage.effects->Create("bombFire", {});
  else
    stage.camera->Shake(BD2Plus_CameraManager::SHAKE_BOMB_FISH);
  m_UISystem->awardPool->Spawn<ZanquiHitTips>("hitTips").Show(info.atkTimes);
  stage.sound->PlaySFX(isLast ? OwnSfx::ZANQUI_STICK_ATK_2 : OwnSfx::ZANQUI_STICK_ATK_1, OffsetOf(info.isLocal));
}

}  // namespace BD2PlusZQ
