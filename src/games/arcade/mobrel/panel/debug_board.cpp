/*
 * While the testers' panel is open, rewrites its cells every frame from the table's last roll, so
 * nothing has to announce a new one; choosing the panel's key opens or closes it.
 */
#include "games/arcade/mobrel/panel/debug_board.h"

REGISTER_COMPONENT(mobrel::DebugBoardMgt)

namespace mobrel {
namespace {

constexpr std::string_view kSigns[] = {"x", "鳥", "猴", "羊", "狼", "虎", "象", "莫", "女", "X4", "X6"};

// Signs are indexed by symbol number, so 1 is the owl and 10 is X6; a number outside 0 to 10 gives
// "?" instead of reading past the table.
std::string_view signOf(int symbol) { return symbol >= 0 && symbol <= SYMBOL_X6 ? kSigns[symbol] : "?"; }

}  // namespace

void DebugBoardMgt::onStart() {
  m_panel->setActive(false);
  m_cheatPanel->chosen.add({this, [this](int32_t key) {
    if (key == kKey) m_panel->setActive(!m_panel->activeSelf());
  }});
}

void DebugBoardMgt::show(const Ref<Image>& cell, const std::string& text, bool beLightUp) {
  constexpr Color m_defaultColor{0, 0, 1, 0.7f}, m_lightUpColor{1, 0, 0, 0.7f};
  cell->color = beLightUp ? m_lightUpColor : m_defaultColor;
  cell->object().first<Label>()->text = text;
}

void DebugBoardMgt::onUpdate() {
  if (!m_panel->activeSelf()) return;
  const RollAck& roll = app->rollAck();
  for (size_t reel = 0; reel < kReels; ++reel) {
    const Symbols& symbols = roll.m_sChanceInsideSym[reel].m_cInSym;
    show(m_slot[reel], text::format("{0} + {1}", {signOf(symbols[0]), signOf(symbols[1])}),
         roll.m_sChanceWinInfo.takesPart(reel));
  }
  // Indexed by symbol number. A negative lamp stands for no place on the ring and is left out.
  std::array<int, SYMBOL_X6 + 1> hits{};
  for (const Str_ChanceOutside& place : roll.m_sChanceOutsideSym)
    if (place.lamp() >= 0) ++hits[size_t(kRing[size_t(place.lamp())])];
  for (size_t symbol = SYMBOL_OWL; symbol <= SYMBOL_X6; ++symbol)
    show(m_run[symbol - 1], text::format("{0} x {1}", {signOf(int(symbol)), hits[symbol]}), hits[symbol] > 0);
}

}  // namespace mobrel
