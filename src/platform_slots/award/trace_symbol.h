#pragma once

#include "engine/scene/scene.h"
#include "platform_slots/reels/wheel_variants.h"

namespace QEB_GAME_EX {

// Hangs a trace on each symbol of one id while recycling reels turn. A trace's first child is what is seen of it.
class TraceSymbolCtrl : public Component {
 public:
  void ShowTrace();
  void HideTrace();

  std::vector<Ref<CVUI_NewWheelEx>> m_WheelAry;
  int32_t TraceSymbolID = 0;
  Ref<Object> m_FeatureWildTracePrefabs, m_SpawnRoot;
  Ref<Pool> m_Pool;
  float m_DeadY = -400, m_DelayToClearTime = 0.5f;
  FIELDS(m_WheelAry, TraceSymbolID, m_FeatureWildTracePrefabs, m_SpawnRoot, m_Pool, m_DeadY, m_DelayToClearTime)
  METHODS(ShowTrace, HideTrace)

 protected:
  void onCreate() override;

 private:
  struct TraceItem {
    int reel;
    Ref<Object> Child, TargetSymbol;
  };
  void OnWheelChangeSymbol(int reel, CVUI_SymbolEx&);
  void OnRotateMove(int reel, Vec3);
  void OnWheelStopped(int reel, const SymbolViews&);

  std::vector<TraceItem> m_TraceObjAry;
  bool m_isOn = false;
};

}  // namespace QEB_GAME_EX
