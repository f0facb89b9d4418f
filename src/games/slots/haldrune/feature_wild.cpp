/*
 * Lays a wild picture over whole reels, swaps their strips for one of wilds, and undoes both.
 * ShowFeatureWild collects the reels, turnWild works on those collected, and HideFeatureWild
 * empties the list.
 */
#include "games/slots/haldrune/feature_wild.h"

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/reel_set.h"

REGISTER_COMPONENT(HDR_FeatureWild)

void HDR_FeatureWild::ShowFeatureWild(int reel) {
  // Reel 0 gives -1, which is huge as size_t, so one test refuses it and reels past the last
  // picture.
  if (size_t(reel - 1) >= m_arrFeatureWild.size()) return;
  m_reels.push_back(reel);
  Panel& picture = *m_arrFeatureWild[size_t(reel - 1)];
  picture.alpha = 1;
  picture.object().setActive(true);
  picture.object().get<Animator>()->play("Leap");
  SndMgr->Play({"SE_SOUNDFX", 0}, 0.5f);
}

Routine HDR_FeatureWild::turnWild() {
  co_await seconds(1);
  for (const int reel : m_reels) WheelMgr->reel(reel).SetReelChain(m_vecFreeWildReel);
  co_await seconds(0.5);
  for (const int reel : m_reels) {
    m_arrAllWild.at(size_t(reel - 1))->setActive(true);
    tween::fade(m_arrFeatureWild[size_t(reel - 1)], 0, 2).ease(Ease::OutExpo);
  }
  co_await seconds(1);
}

void HDR_FeatureWild::HideFeatureWild(const std::vector<Slot_ReelData>& strips) {
  for (const int reel : std::exchange(m_reels, {})) {
    WheelMgr->reel(reel).SetReelChain(strips.at(size_t(reel)).m_vecReel);
    // The fade takes 2 seconds but turnWild returns after 1, so it may still be running.
    tween::killOn(m_arrFeatureWild[size_t(reel - 1)]);
    m_arrFeatureWild[size_t(reel - 1)]->object().setActive(false);
    m_arrAllWild.at(size_t(reel - 1))->setActive(false);
  }
}
