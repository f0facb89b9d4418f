/*
 * Turns the reels marked in the wheel manager's feature into wilds during a spin. ShowFeatureWild
 * plays the feathers, then the fires, then swaps the strips, and returns at once if no reel is
 * marked. The fires stay lit when it ends, until Clear puts them out and restores the strips.
 */
#include "games/slots/tessily/feature_wild_mgr.h"

#include "engine/motion/animator.h"
#include "games/slots/tessily/rules/records.h"

namespace TSL {

REGISTER_COMPONENT(TSL_FeatureWildMgr)

Routine TSL_FeatureWildMgr::ShowFeatureWild(bool isMain) {
  constexpr double kUntilFire = 2.2, kUntilWild = 3.5;
  std::vector<size_t> hit;
  for (size_t reel = 0; reel < slot::kReels; ++reel)
    if (WheelMgr->feature.m_vecHitWild[reel]) hit.push_back(reel);
  if (hit.empty()) co_return;
  co_await seconds(1);
  m_FeathersGroup->setActive(true);
  m_FeathersGroup->get<Animator>()->play("Pass");
  for (size_t i = 0; i < hit.size(); ++i) WheelMgr->SndMgr->Play("SE_FEATUREWILD_NOTICE");
  co_await seconds(kUntilFire);
  for (const size_t reel : hit) m_FeatureEffectGroup[reel]->setActive(true);
  // Both times count from the start of the feathers, so 1.3 seconds are left between fire and
  // wilds.
  co_await seconds(kUntilWild - kUntilFire);
  for (const size_t reel : hit)
    WheelMgr->reel(int(reel)).SetReelChain(slot::Strip(isMain ? 11 : 6, TSL_Protocol::WILD));
  co_await seconds(0.5);
  m_FeathersGroup->setActive(false);
}

void TSL_FeatureWildMgr::Clear(const std::vector<Slot_ReelData>& strips) {
  WheelMgr->SetReelChain(strips);
  m_FeathersGroup->setActive(false);
  for (const Ref<Object>& fire : m_FeatureEffectGroup) fire->setActive(false);
}

}  // namespace TSL
