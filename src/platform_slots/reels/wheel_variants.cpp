/*
 * Changes two points of the common reel: what happens when a cell has passed, and how the result
 * takes over from the spin. The first variant counts the cells of a tall symbol as they enter from
 * above, and uses that count to complete it or to replace what the result would cut off. The
 * second moves the views themselves round and counts the moves in m_spinCount, then puts
 * everything back in its first place before the spring at the end.
 */
#include "platform_slots/reels/wheel_variants.h"

#include <algorithm>
#include <optional>

REGISTER_COMPONENT(QEB_GAME_EX::CVUI_WheelExWithLongSymbol)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_NewWheelEx)

namespace QEB_GAME_EX {

// The pointer leads into m_LongSymbolList and is kept in m_CurrentHandle from cell to cell, so the
// list must not change while a symbol is entering.
const CVUI_WheelExWithLongSymbol::LongSymbolInfo* CVUI_WheelExWithLongSymbol::entryOf(int32_t id) const {
  for (const LongSymbolInfo& entry : m_LongSymbolList)
    if (id == entry.MainID || id == entry.AirID) return &entry;
  return nullptr;
}

SymbolInfomation CVUI_WheelExWithLongSymbol::filler() const {
  return m_SymbolSetting->require(Random::global().range(m_iRandMinID, m_iRandMaxID));
}

// A main cell begins a symbol anew, and one that is whole is not built on.
void CVUI_WheelExWithLongSymbol::count(const SymbolInfomation& entered) {
  // For a size of 3, a main cell gives 1, the first air cell 2, and the second reaches 3 and
  // clears both fields.
  m_CurrentHandle = entryOf(entered.SymbolID);
  m_iCurrentCount = !m_CurrentHandle ? 0 : entered.SymbolID == m_CurrentHandle->MainID ? 1 : m_iCurrentCount + 1;
  if (m_CurrentHandle && m_iCurrentCount >= m_CurrentHandle->SymbolZise) m_CurrentHandle = nullptr, m_iCurrentCount = 0;
}

void CVUI_WheelExWithLongSymbol::SetResultWheelSymbolAry(const SymbolInfos& infos) {
  CVUI_WheelEx::SetResultWheelSymbolAry(infos);
  m_CurrentHandle = nullptr, m_iCurrentCount = 0;
  // Counts from the bottom up, the order in which cells enter. A main cell of size 2 in the top
  // view thus leaves its symbol open, and the next spin begins with its air cell.
  if (m_bHaveLongSymbol) std::for_each(infos.rbegin(), infos.rend(), [this](const auto& info) { count(info); });
}

void CVUI_WheelExWithLongSymbol::PassTheSymbol(std::optional<SymbolInfomation> info) {
  CVUI_WheelEx::PassTheSymbol(info);
  // Cells of the result pass unchanged; beforeResultEnters has prepared and counted them.
  if (!m_bHaveLongSymbol || !awaitsResult()) return;
  CVUI_SymbolEx& entered = *GetSymbolEx(0);
  if (m_CurrentHandle)
    show(0, m_CurrentHandle->AirID);
  else if (const auto* entry = entryOf(entered.id()); entry && entered.id() != entry->MainID)
    entered.ChangeSymbol(filler());
  count(entered.m_SymbolInfo);
}

void CVUI_WheelExWithLongSymbol::beforeResultEnters() {
  if (!m_bHaveLongSymbol) return;
  // The result won't continue a symbol that is still open, so its cells at the top become fillers.
  for (int i = 0; i < std::min(m_iCurrentCount, SymbolAmount()); ++i) GetSymbolEx(i)->ChangeSymbol(filler());

  // Air cells that enter first need the rest of their symbol below them, which can only be made out of sight.
  const LongSymbolInfo* cut = nullptr;
  int air = 0;
  for (const SymbolInfomation& info : m_ResultQueue) {
    const auto* entry = entryOf(info.SymbolID);
    if (!entry || info.SymbolID == entry->MainID) break;
    cut = entry, ++air;
  }
  int room = 0;
  while (room < OutOfTopSymbolAmount && !entryOf(GetSymbolEx(room)->id())) ++room;
  // With size 2 and one air cell entering first, one main cell is needed and goes into view 0.
  // With size 3 two are needed, and if only one hidden view is free, the entering air cell becomes
  // a filler instead.
  const int need = cut ? cut->SymbolZise - air : 0;
  if (room < need)
    std::generate_n(m_ResultQueue.begin(), air, [this] { return filler(); });
  else
    for (int i = 0; i < need; ++i) show(i, i == need - 1 ? cut->MainID : cut->AirID);

  m_CurrentHandle = nullptr;
  // Cells placed just now count as entered, so the queue carries on from them and leaves the right
  // state for the next spin.
  m_iCurrentCount = room < need ? 0 : std::max(need, 0);
  for (const SymbolInfomation& info : m_ResultQueue) count(info);
}

// --- recycling

void CVUI_NewWheelEx::Init(int index) {
  // RotationMove compares heights as distances travelled, which holds only if the reel starts at
  // 0.
  object().setPos({object().pos().x, 0, object().pos().z});
  CVUI_WheelEx::Init(index);
  m_spinCount = 0;
  m_OriginWheelItemPosList.clear();
  for (const Ref<CVUI_SymbolEx>& view : m_SymbolAryCVUI) m_OriginWheelItemPosList.push_back(view->object().pos());
}

void CVUI_NewWheelEx::Stop(SymbolInfos result) {
  // Copied before the move below, because beforeBreak needs the whole result again.
  if (awaitsResult()) m_SpinResultTmp = result;
  CVUI_WheelEx::Stop(std::move(result));
}

void CVUI_NewWheelEx::RotationMove() {
  // With steps of -10, the first leaves the picture at 0, the second shows -15 instead of -20, and
  // the tenth -99 instead of -100. The lag touches only the object, while m_ThisLocalPosition
  // keeps the true place.
  const Vec3 before = m_ThisLocalPosition;
  CVUI_WheelEx::RotationMove();
  const Vec3 step = m_ThisLocalPosition - before;
  // What is seen lags behind at first, which softens the start.
  if (m_ThisLocalPosition.y != 0)
    object().setPos(before + step * std::clamp(before.y / m_ThisLocalPosition.y, 0.f, 1.f));
  Event_Rotating(WheelIndex(), step);
}

void CVUI_NewWheelEx::PassTheSymbol(std::optional<SymbolInfomation> info) {
  if (hasFakeRotation()) return CVUI_WheelEx::PassTheSymbol(info);
  // With five views the first pass puts view 4 above view 0, the next puts view 3 above view 4,
  // and the sixth starts over. The raised m_spinCount also moves the mark for the next pass one
  // cell on.
  const int count = SymbolAmount(), turn = m_spinCount++ % count;
  CVUI_SymbolEx& moved = *GetSymbolEx(count - turn - 1);
  moved.object().setPos(GetSymbolEx((count - turn) % count)->object().pos() - m_RotationDistance);
  if (!info) info = GetNextFakeSymbol();
  if (info) {
    moved.ChangeSymbol(*info);
    Event_NextSymbolChanged(WheelIndex(), moved);
  }
  Event_SymbolChanged(WheelIndex(), m_SymbolAryCVUI);
}

void CVUI_NewWheelEx::beforeBreak() {
  if (hasFakeRotation()) return;
  // The views go home before the result is shown, since it is given out by index from the top and
  // they may stand in another order by now.
  m_spinCount = 0;
  for (size_t i = 0; i < m_SymbolAryCVUI.size(); ++i) m_SymbolAryCVUI[i]->object().setPos(m_OriginWheelItemPosList[i]);
  SetResultWheelSymbolAry(m_SpinResultTmp);
  place(m_OriginWheelPos);
  Event_ResetPositionOnBound(WheelIndex(), m_SymbolAryCVUI);
}

}  // namespace QEB_GAME_EX
