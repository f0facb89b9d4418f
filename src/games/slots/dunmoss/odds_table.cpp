#include "games/slots/dunmoss/odds_table.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/dunmoss/rules/grid.h"
#include "games/slots/dunmoss/wheel_mgr.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::OddsRow)
REGISTER_COMPONENT(Dunmoss::JQ_OddsTableView)

constexpr float kFixedOut = 400, kVariableOut = -650, kTableTime = 0.2f, kRowTime = 0.3f;

void OddsRow::show(const std::vector<Ref<Picture>>& pictures, int32_t value, int count) {
  for (size_t i = 0; i < m_icons.size(); ++i) {
    m_icons[i]->setEnabled(i < pictures.size());
    if (i < pictures.size()) m_icons[i]->picture = pictures[i];
  }
  m_value->text = text::number(inCents(value));
  m_num->setEnabled(count > 0);
  m_num->text = "x" + text::number(count);
}

void JQ_OddsTableView::onCreate() {
  m_FixedX = m_GoOddsTable->pos().x;
  DisableOddsFrame();
  for (const Ref<OddsRow>& row : m_vecVariable) row->object().setPos({kVariableOut, row->object().pos().y});
}

std::vector<Ref<Picture>> JQ_OddsTableView::picturesOf(uint8_t symbol, int length) const {
  if (symbol == MIXED_SEVENS) return {Reels->picture(RED_SEVEN), Reels->picture(BLUE_SEVEN), Reels->picture(RED_SEVEN)};
  return std::vector<Ref<Picture>>(size_t(length), Reels->picture(symbol));
}

void JQ_OddsTableView::fill(const std::vector<Ref<OddsRow>>& rows, const std::vector<int32_t>& odds,
                            int32_t times) const {
  static constexpr struct {
    uint8_t symbol;
    int length;
  } kRows[] = {{BLUE_SEVEN, 3}, {RED_SEVEN, 3}, {MIXED_SEVENS, 3}, {BAR, 3},    {DIAMON, 3}, {BELLS, 3},
               {WATERMELON, 3}, {MANGO, 3},     {ORANGE, 3},       {CHERRY, 3}, {CHERRY, 1}};
  for (size_t row = 0; row < std::min({rows.size(), odds.size(), std::size(kRows)}); ++row)
    rows[row]->show(picturesOf(kRows[row].symbol, kRows[row].length), odds[row] * times);
}

void JQ_OddsTableView::SetLineOdds(const std::vector<int32_t>& odds, int32_t lineBet) {
  m_vecLineOdds = odds;
  UpdateOddsCent(lineBet);
}

void JQ_OddsTableView::UpdateOddsCent(int32_t lineBet) { fill(m_vecFixed, m_vecLineOdds, m_lineBet = lineBet); }

void JQ_OddsTableView::MultipleEffect(int32_t factor) {
  fill(m_vecFixed, m_vecLineOdds, m_lineBet * factor);
  for (const Ref<OddsRow>& row : m_vecFixed) tween::color(row->m_value, tweenColor, 0.3f).loops(-1, true);
}

void JQ_OddsTableView::MultipleOriColor() {
  for (const Ref<OddsRow>& row : m_vecFixed) {
    tween::killOn(row->m_value);
    tween::color(row->m_value, oriColor, 0.5f);
  }
}

void JQ_OddsTableView::PlayOddsFrame(const pX47_GameResult& result) {
  for (const pX47_LineInfo& win : result.m_vecLineInfo)
    m_vecFixed.at(size_t(rowOf(win.m_cLineSymbolID, win.m_cLineSymbolNum)))->m_frame->setActive(true);
}

void JQ_OddsTableView::DisableOddsFrame() {
  for (const Ref<OddsRow>& row : m_vecFixed) row->m_frame->setActive(false);
}

void JQ_OddsTableView::PlayOddsTable(const pX47_GameResult& result, int32_t winBeforeTheFire) {
  size_t rows = 0;
  const auto add = [this, &rows](const std::vector<Ref<Picture>>& pictures, int32_t win, int count = 0) {
    if (rows < m_vecVariable.size()) m_vecVariable[rows++]->show(pictures, win, count);
  };
  if (winBeforeTheFire > 0) add({m_feature}, winBeforeTheFire);
  for (const pX47_LineInfo& win : result.m_vecLineInfo)
    add(picturesOf(win.m_cLineSymbolID, win.m_cLineSymbolNum), win.m_iLineWin);
  for (const pX47_AnypayInfo& win : result.m_vecAnypayInfo)
    add({Reels->picture(win.m_cSymbolID)}, win.m_iWin, int(cellsOf(win).size()));
  if (result.m_iAllDifferentWin > 0) add({m_different}, result.m_iAllDifferentWin);
  tween::killOn(m_GoOddsTable);
  tween::move(m_GoOddsTable, {m_FixedX + kFixedOut, 0}, kTableTime).only('x');
  m_slide.stop();
  m_slide = start(slideIn(int(rows)));
}

Routine JQ_OddsTableView::slideIn(int rows) {
  for (int row = 0; row < rows; ++row) {
    co_await seconds(0.05);
    tween::move(m_vecVariable[size_t(row)]->object(), {}, kRowTime).only('x');
  }
}

void JQ_OddsTableView::DisableVariableTable() {
  m_slide.stop();
  for (const Ref<OddsRow>& row : m_vecVariable) {
    tween::killOn(row->object());
    tween::move(row->object(), {kVariableOut, 0}, kTableTime).only('x');
  }
  tween::killOn(m_GoOddsTable);
  tween::move(m_GoOddsTable, {m_FixedX, 0}, kTableTime).only('x');
}

}  // namespace Dunmoss
