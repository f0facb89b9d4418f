#pragma once

#include <deque>

#include "games/fish/zanqui/ui/ui_system.h"

namespace BD2PlusZQ {

// The monkey king's staff, on the animator beside it. The strokes of all seats wait in one queue; a second into each,
// its fish are caught.
class ZanquiFeature : public Component {
 public:
  enum FeatureState { ROT, ATK_ALL, ATK1, ATK2, ATK3, ATK4 };
  struct FeatureInfo {
    FeatureState state;
    bool isLocal;
    int32_t atkTimes = 0;
    std::vector<DieResult> fishes{};
  };

  void Enqueue(FeatureInfo);
  void Cleanup();

  FIELDS(m_FishSystem, m_UISystem)

 private:
  Routine playQueue();
  Routine DelayBlast(FeatureInfo);
  Animator& animator() const { return *object().get<Animator>(); }

  Ref<fish::BD2Plus_FishSystem> m_FishSystem;
  Ref<BD2Plus_UISystem> m_UISystem;
  std::deque<FeatureInfo> _queue;
  Run m_playing;
};

}  // namespace BD2PlusZQ
