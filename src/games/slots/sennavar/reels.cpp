/*
 * Keeps the heart lights and the bubbles' wilds in step with the symbols on the reels. When a reel
 * shifts its symbols it hands them on, and the lights are set anew row by row. The list of wild
 * cells decides which win animation a cell gets and whether its own symbol may come back. That
 * list lasts until the wilds disappear or everything shown is cleared.
 */
#include "games/slots/sennavar/reels.h"

#include "games/slots/sennavar/bubble_system.h"

REGISTER_COMPONENT(QEB_GAME_EX::G121_WheelEx)
REGISTER_COMPONENT(QEB_GAME_EX::G121_SennavarSymbolCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::G121_SymbolShowCtrl)

namespace QEB_GAME_EX {

void G121_WheelEx::Init(int index) {
  CVUI_WheelEx::Init(index);
  m_FeatureTextWheel->setPos(object().pos());
}

void G121_WheelEx::place(Vec3 position) {
  CVUI_WheelEx::place(position);
  m_FeatureTextWheel->setPos(position);
}

void G121_WheelEx::PassTheSymbol(std::optional<SymbolInfomation> entering) {
  place(m_ThisLocalPosition - m_RotationDistance);
  shiftSymbols(entering);
  // After the shift, since the lights go by the rows the symbols have now.
  sennavar().SennavarSymbolCtrl->OnWheelChangeSymbol(WheelIndex(), m_SymbolAryCVUI);
  Event_SymbolChanged(WheelIndex(), m_SymbolAryCVUI);
}

// --- the hearts

void G121_SennavarSymbolCtrl::Show() {
  for (int reel = 0; const auto& wheel : sennavar().WheelBlockCtrl->WheelAry)
    OnWheelChangeSymbol(reel++, wheel->m_SymbolAryCVUI);
}

void G121_SennavarSymbolCtrl::Hide() {
  for (const SpecialSymbolList& reel : m_WheelAry)
    for (const Ref<Object>& light : reel.m_SymbolAry) light->setActive(false);
}

void G121_SennavarSymbolCtrl::OnWheelChangeSymbol(int reel, const SymbolViews& views) {
  for (int row = 0; const auto& view : views) TargetSymbol(view->id() == G121_Symbol::kHeart, {reel, row++});
}

void G121_SennavarSymbolCtrl::TargetSymbol(bool on, G121_Cell cell) {
  m_WheelAry.at(size_t(cell.reel)).m_SymbolAry.at(size_t(cell.row))->setActive(on);
}

// --- wilds

void G121_SymbolShowCtrl::makeWild(G121_Cell cell, bool isGolden) { m_BubbleWildList[cell] |= isGolden; }

void G121_SymbolShowCtrl::uncover(G121_Cell cell) {
  onCovered(cell.reel, cell.row);
  HideSymbol(cell.reel, cell.row);
}

void G121_SymbolShowCtrl::onCovered(int reel, int cell) {
  sennavar().SennavarSymbolCtrl->TargetSymbol(false, {reel, cell});
}

void G121_SymbolShowCtrl::showAgain(int reel, int cell) {
  // As long as there are bubbles, a cell they made wild keeps its symbol covered.
  if (sennavar().BubbleSystem->hasBubbles() && m_BubbleWildList.contains({reel, cell})) return;
  CVUI_SymbolShowPrefabCtrl::showAgain(reel, cell);
}

const G121_SymbolShowCtrl::SymbolShowSetting* G121_SymbolShowCtrl::winSettingOf(int reel, int cell, bool isSpecial) {
  using namespace G121_Symbol;
  if (m_BubbleWildList.contains({reel, cell})) return settingOf(isGolden({reel, cell}) ? kGoldenWild : kWild);
  const int32_t own = viewAt(reel, cell).id();
  // A scatter under a bubble keeps its own animation in a special win, and is shown as a golden
  // wild in a line win.
  const bool isUnderBubble = sennavar().BubbleSystem->CheckSymbolAnimaShow({reel, cell});
  return settingOf(isUnderBubble && !(own == kScatter && isSpecial) ? kGoldenWild : own);
}

void G121_SymbolShowCtrl::DisappearBubbleWild(bool showsSymbols) {
  bool isHeard = false;
  // The list is emptied before the loop, otherwise showAgain() would still find the cell in it and
  // leave the symbol hidden.
  for (const auto& [cell, golden] : std::exchange(m_BubbleWildList, {})) {
    if (!cell.isSeen()) continue;
    if (showsSymbols) showAgain(cell.reel, cell.row);
    // Golden ones go without the effect and the sound, which is heard once however many others
    // burst.
    if (golden) continue;
    sennavar().BubbleSystem->ShowBubbleDisappearEffect(cell);
    if (!std::exchange(isHeard, true)) audio::once("bouble_disappear");
  }
}

void G121_SymbolShowCtrl::ClearAllPrefab() {
  CVUI_SymbolShowPrefabCtrl::ClearAllPrefab();
  DisappearBubbleWild(false);
}

}  // namespace QEB_GAME_EX
