#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"
#include "games/arcade/common/caldrith_machine/rules/bet_rules.h"

namespace caldrith_machine {

class BetPanelCtl;
class DownInfoPanelCtl;
class GameData;

// A prize on the win panel.
class WinSymbol : public Component {
 public:
  Prize prize{};
  Ref<Image> m_bg, m_icon;
  Ref<Label> m_odds;
  FIELDS(m_bg, m_icon, m_odds)
};

// The round's result: what came up, in a centred row, and the player's win. Once all symbols are there its number
// follows that of the bar below, which counts the win into the credit.
class WinPanelCtl : public Component {
 public:
  Routine Fadein();
  Routine Fadeout();
  std::vector<Ref<WinSymbol>> symbolsOf(int oddsIndex) const;  // of those on show

  FIELDS(m_data, m_betPanelCtl, m_downInfoPanel, m_container, m_logoContainer, m_coins, m_winNum, m_symbols,
         SymbolBeginPosX, m_gap, m_gapScaleRate, DRAGON_PRIZE_SYMBOL_EX_OFFSET, ANIMAL_PRIZE_SYMBOL_EX_OFFSET)

 protected:
  void onUpdate() override;

 private:
  void layOut();
  int animalOf(const Prize&) const;
  bool isCrowded() const { return m_shown > 4; }

  Ref<GameData> m_data;
  Ref<BetPanelCtl> m_betPanelCtl;
  Ref<DownInfoPanelCtl> m_downInfoPanel;
  Ref<Object> m_container, m_logoContainer;
  Ref<Particles> m_coins;
  Ref<Label> m_winNum;
  std::vector<Ref<WinSymbol>> m_symbols;  // more are cloned from the first
  float SymbolBeginPosX = -317, m_gap = 0, m_gapScaleRate = 1;
  float DRAGON_PRIZE_SYMBOL_EX_OFFSET = 0, ANIMAL_PRIZE_SYMBOL_EX_OFFSET = 0;
  size_t m_shown = 0;
  bool m_beCountdownMode = false;
};

}  // namespace caldrith_machine
