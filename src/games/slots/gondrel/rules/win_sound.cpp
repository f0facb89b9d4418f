/*
 * Chooses the one sound for a result's list of wins; the checks run by rank, the first that holds
 * decides, and an empty list comes out as ByOdds.
 */
#include "games/slots/gondrel/rules/win_sound.h"

#include <algorithm>

#include "games/slots/gondrel/rules/records.h"

gondrel::WinSound gondrel::winSoundOf(const std::vector<Slot_LineInfo>& wins) {
  const auto isScatter = [](const Slot_LineInfo& win) { return win.m_iSymbolIndex == Gondrel_Protocol::Scatter; };
  const auto isWild = [](const Slot_LineInfo& win) {
    return win.m_iSymbolIndex == Gondrel_Protocol::Wild || win.m_iLineExtraOdds == Gondrel_Protocol::kWildFactor;
  };
  // A scatter that wins alone stays Scatter even with four or five symbols.
  if (wins.size() == 1 && isScatter(wins[0])) return WinSound::Scatter;
  if (std::ranges::any_of(wins, [](const Slot_LineInfo& win) { return win.m_iLineNum > 3; })) return WinSound::OfAKind;
  if (std::ranges::any_of(wins, isScatter)) return WinSound::Scatter;
  return std::ranges::any_of(wins, isWild) ? WinSound::Wild : WinSound::ByOdds;
}
