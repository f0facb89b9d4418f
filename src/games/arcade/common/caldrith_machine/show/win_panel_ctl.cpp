#include "games/arcade/common/caldrith_machine/show/win_panel_ctl.h"

#include <cmath>

#include "engine/motion/players.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/data/sprites.h"
#include "games/arcade/common/caldrith_machine/panel/bet_panel_ctl.h"
#include "games/arcade/common/caldrith_machine/panel/signs.h"

REGISTER_COMPONENT(caldrith_machine::WinSymbol)
REGISTER_COMPONENT(caldrith_machine::WinPanelCtl)

namespace caldrith_machine {

Routine WinPanelCtl::Fadein() {
  constexpr int32_t symbolPause = 90;
  constexpr int64_t fewestCoins = 12, mostCoins = 120, coinsPerStake = 4;
  const int64_t win = m_data->totalWin;
  m_winNum->text = m_data->moneyText(win);
  m_logoContainer->setActive(win > 0);
  layOut();
  GameAudio::Play("GameResults_In", config().delayPlayWinPanelFadeinSoundTime);
  m_betPanelCtl->SetUpBetPanelVisible(false);
  co_await played(m_container, "winPanel_fadein");
  if (win > 0)
    m_coins->emit(
        int(std::min(fewestCoins + coinsPerStake * win / std::max<int64_t>(1, sumOf(m_data->bet)), mostCoins)));
  co_await kit::waitTime(config().winPanelDelayShowSymbolTime);

  std::vector<kit::PSJob> fades;
  for (size_t i = 0; i < m_shown; ++i) {
    fades.push_back(beside(
        this, played(m_symbols[i]->object(), isCrowded() ? "winPanel_symbolFadeinEx" : "winPanel_symbolFadein")));
    co_await kit::waitTime(symbolPause);
  }
  co_await ended(std::move(fades));
  m_beCountdownMode = true;
}

int WinPanelCtl::animalOf(const Prize& prize) const {
  return prize.oddsIndex == ODDS_INDEX_BONUS ? m_data->edition->ANIMAL_BONUS : animalOfSlot(prize.oddsIndex);
}

void WinPanelCtl::layOut() {
  const Edition& edition = *m_data->edition;
  std::vector<Prize> prizes = m_data->payout().prizes();
  std::erase_if(prizes, [&](const Prize& prize) { return prize.slot() >= edition.slots; });
  m_shown = prizes.size();
  Object& first = m_symbols.front()->object();
  while (m_symbols.size() < m_shown) m_symbols.push_back(first.clone(first.parent()).get<WinSymbol>());
  for (const auto& symbol : m_symbols) symbol->object().setActive(false);

  const float rate = isCrowded() ? m_gapScaleRate : 1;
  std::vector<float> places{0};
  for (size_t i = 1; i < m_shown; ++i) {
    const int widths =
        edition.WIN_PANEL_SYMBOL_WIDTH[animalOf(prizes[i - 1])] + edition.WIN_PANEL_SYMBOL_WIDTH[animalOf(prizes[i])];
    places.push_back(places.back() + std::trunc(rate * (m_gap + float(widths) / 2)));
  }
  const float offset =
      m_data->cmdGameDrawing.beDragonPrize() ? DRAGON_PRIZE_SYMBOL_EX_OFFSET : ANIMAL_PRIZE_SYMBOL_EX_OFFSET;
  const float begin = SymbolBeginPosX - (isCrowded() ? 10.f : 0.f) - places.back() / 2 + offset;

  for (size_t i = 0; i < m_shown; ++i) {
    WinSymbol& symbol = *m_symbols[i];
    const Prize& prize = symbol.prize = prizes[i];
    symbol.object().setPos({begin + places[i], symbol.object().pos().y});
    symbol.m_bg->show(spritesOfSlot(prize.slot()).historyBgName);
    symbol.m_icon->show(prize.oddsIndex == ODDS_INDEX_BONUS ? "run_win_bonus" : iconOfSlot(prize.oddsIndex));
    symbol.m_odds->text = "x" + m_data->oddsText(prize.odds);
    symbol.m_odds->object().setScale({1, 1, 1});
  }
}

std::vector<Ref<WinSymbol>> WinPanelCtl::symbolsOf(int oddsIndex) const {
  std::vector<Ref<WinSymbol>> found;
  for (size_t i = 0; i < m_shown; ++i)
    if (m_symbols[i]->prize.oddsIndex == oddsIndex) found.push_back(m_symbols[i]);
  return found;
}

void WinPanelCtl::onUpdate() {
  if (m_beCountdownMode) m_winNum->text = m_downInfoPanel->countDownViewText();
}

Routine WinPanelCtl::Fadeout() {
  m_beCountdownMode = false;
  m_data->otherViewBet = {};
  m_betPanelCtl->SetUpBetPanelVisible(true);
  return playedOut(m_container, "winPanel_fadeout");
}

}  // namespace caldrith_machine
