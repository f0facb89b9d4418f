/*
 * Spawns a trace when a reel brings in the wanted symbol, moves it along with that symbol, and
 * returns it to the pool once it sinks too low or its reel stops. The three reel events drive
 * this, and m_TraceObjAry holds the traces that still follow a symbol.
 */
#include "platform_slots/award/trace_symbol.h"

#include "platform_slots/core/slot_base_func.h"

REGISTER_COMPONENT(QEB_GAME_EX::TraceSymbolCtrl)

namespace QEB_GAME_EX {

void TraceSymbolCtrl::onCreate() {
  for (const Ref<CVUI_NewWheelEx>& reel : m_WheelAry) {
    reel->Event_NextSymbolChanged.add({this, &TraceSymbolCtrl::OnWheelChangeSymbol});
    reel->Event_Rotating.add({this, &TraceSymbolCtrl::OnRotateMove});
    reel->Event_WheelBreakAndBound.add({this, &TraceSymbolCtrl::OnWheelStopped});
  }
}

void TraceSymbolCtrl::ShowTrace() {
  HideTrace();
  m_isOn = true;
}

void TraceSymbolCtrl::HideTrace() {
  m_isOn = false;
  m_TraceObjAry.clear();
  m_Pool->despawnAll();
}

void TraceSymbolCtrl::OnWheelChangeSymbol(int reel, CVUI_SymbolEx& view) {
  if (!m_isOn || view.id() != TraceSymbolID) return;
  const auto trace = SlotBaseFunc::spawnAt(*m_Pool, m_FeatureWildTracePrefabs, m_SpawnRoot, view.object().worldPos());
  // OnWheelStopped switches this child off before it gives a trace back, so a reused one has to be
  // switched on again.
  trace->children().at(0)->setActive(true);
  m_TraceObjAry.push_back({reel, trace, view.object()});
}

void TraceSymbolCtrl::OnRotateMove(int reel, Vec3) {
  std::erase_if(m_TraceObjAry, [&](const TraceItem& item) {
    if (item.reel != reel) return false;
    item.Child->setWorldPos(item.TargetSymbol->worldPos());
    const bool leaves = item.Child->pos().y < m_DeadY;
    // Erased from the list at once but despawned late, the trace stays where it is for the delay
    // instead of following a symbol that may have been recycled.
    if (leaves) m_Pool->despawn(item.Child, m_DelayToClearTime);
    return leaves;
  });
}

void TraceSymbolCtrl::OnWheelStopped(int reel, const SymbolViews&) {
  std::erase_if(m_TraceObjAry, [&](const TraceItem& item) {
    if (item.reel != reel) return false;
    item.Child->children().at(0)->setActive(false);
    m_Pool->despawn(item.Child, m_DelayToClearTime);
    return true;
  });
}

}  // namespace QEB_GAME_EX
