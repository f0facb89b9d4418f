#include "games/slots/harrowind/lion_odds_table.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/harrowind/bonus_stage.h"

REGISTER_COMPONENT(Harrowind::LionOddsTable)

namespace Harrowind {

void LionOddsTable::showOdds(size_t row, int32_t multiple) {
  m_odds.at(row)->object().first<Label>()->text = "x" + text::number(m_lionOdds.at(row) * multiple);
}

void LionOddsTable::Reset(const Odds& odds, int32_t multiple) {
  stopAll();
  m_lionOdds = odds;
  for (size_t row = 0; row < m_odds.size(); ++row) showOdds(row, multiple);
  SetReadyView();
}

void LionOddsTable::SetReadyView() {
  m_panel->play("Rest");
  m_win->object().setActive(false);
  m_surprise->object().setActive(false);
  for (const Ref<Animator>& row : m_odds) row->object().setActive(true);
}

Ref<Picture> LionOddsTable::symbolOf(int32_t item) const {
  return item == Define::BONUS2_GIVE_MONEY ? m_symbols.back() : m_symbols.at(size_t(item - 1));
}

Routine LionOddsTable::showWin(int32_t item, int32_t win, std::string motion) {
  m_winSymbol->picture = symbolOf(item);
  m_winNumber->text = text::number(inCents(win));
  if (item <= Define::BONUS2_JADE)
    SndMgr->Play("SD_76Mid");
  else if (item <= Define::BONUS2_RED_ENVELOP)
    SndMgr->Play("SD_77Small");
  return played(m_win, std::move(motion));
}

Routine LionOddsTable::PlayNormal(int32_t item, int32_t win) {
  constexpr double kBlink = 0.12;
  constexpr int kBlinks = 10;
  Object& row = m_odds.at(size_t(item - 1))->object();
  start(showWin(item, win, "Win"));
  co_await seconds(m_win->lengthOf("Win"));
  for (int blink = 0; blink < kBlinks; ++blink) {
    row.setActive(!row.activeSelf());
    co_await seconds(kBlink);
  }
  row.setActive(true);
}

Routine LionOddsTable::PlayShortHit(int32_t item, int32_t win) { return showWin(item, win, "Short"); }

Routine LionOddsTable::PlaySurprise(int32_t win, Callback<void()> onReadyAddMoney) {
  co_await played(m_panel, "Away");
  SndMgr->Play("SD_96Magic");
  start(played(m_surprise, "Show"));
  co_await seconds(0.2);
  co_await showWin(Define::BONUS2_GIVE_MONEY, win, "Win");
  co_await seconds(1.5);
  onReadyAddMoney();
  co_await seconds(3.5);
  m_win->play("Leave");
  co_await played(m_surprise, "Leave");
  m_win->object().setActive(false);
  m_surprise->object().setActive(false);
  co_await played(m_panel, "Back");
}

Routine LionOddsTable::PlayOddsX2() {
  constexpr double kEachRow = 0.16;
  SndMgr->Play("SD_96Magic");
  for (size_t row = 0; row < m_odds.size(); ++row) {
    showOdds(row, 2);
    m_odds[row]->play("Double");
    co_await seconds(kEachRow);
  }
  co_await seconds(1);
}

}  // namespace Harrowind
