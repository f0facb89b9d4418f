#include "games/slots/fennow_plus/line_pattern.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/fennow_plus/slot_mgt.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::LinePatternModel)

constexpr float kMotion = 1.2f;  // a symbol's, from slots/cell

void LinePatternModel::dim() {
  m_Lines->Close(true);
  for (const Ref<Slot_ResultReelCtrl>& cell : m_frameVec) cell->HideWinFrame();
  dimSymbols();
}

void LinePatternModel::dimSymbols() {
  for (int cell = 0; cell < slot::kCells; ++cell) {
    m_frameVec.at(size_t(cell))->Hide();
    m_slotMgt->SetSymbolVisible(cell, true);
  }
  m_slotMgt->_SymbolAllSetDark(true);
}

void LinePatternModel::Clear() {
  dim();
  m_Lines->Close(false);
  m_slotMgt->_SymbolAllSetDark(false);
  tween::killOn(m_featureWin);
  m_featureWin->setActive(false);
  m_winners.clear();
}

void LinePatternModel::light(const std::vector<int>& cells, bool isFramed) {
  for (const int cell : cells) {
    m_slotMgt->_SymbolSetDark(cell, false);
    if (isFramed) m_frameVec.at(size_t(cell))->ShowWinFrame(false);
  }
}

void LinePatternModel::move(int cell, std::string_view motion, Ref<Picture> picture) {
  m_slotMgt->SetSymbolVisible(cell, false);
  m_frameVec.at(size_t(cell))->Show(motion, picture ? picture : m_slotMgt->picture(m_slotMgt->face()[size_t(cell)]));
}

Routine LinePatternModel::Play(std::vector<ST_WinLine> left, std::vector<ST_WinLine> right, int32_t lineBet,
                               float secsPerLine, bool hasStars) {
  static constexpr int kHitSounds = 7;
  std::vector<Shown> script;
  for (const auto* side : {&left, &right})
    for (const ST_WinLine& win : *side) {
      Shown line{win.m_index % kLines + 1, {}, win.m_odds * lineBet};
      const int entry = win.m_index % kLines + (side == &right ? kLines : 0);
      for (int i = 0; i < int(win.m_slotIds.size()) && i < slot::kReels; ++i)
        if (win.m_slotIds[size_t(i)] != -1) line.cells.push_back(cellOf(entry, i));
      script.push_back(std::move(line));
    }
  if (script.empty() && !hasStars) {
    Clear();
    co_return;
  }
  for (const Shown& line : script) {
    dim();
    m_Lines->Light(line.line);
    light(line.cells, true);
    Bars->bottom().AddWinMoneyNow(line.win);
    if (&line == &script.back())
      SndMgr->Play("SD_09Line_END_01");
    else
      SndMgr->Play({"SD_09Line_1_01", m_lineHitSd++ % kHitSounds});
    co_await seconds(secsPerLine);
  }
  showAll(script);
}

void LinePatternModel::showAll(const std::vector<Shown>& script) {
  dim();
  std::vector<int32_t> lines;
  for (const Shown& line : script) {
    lines.push_back(line.line);
    m_winners.insert(m_winners.end(), line.cells.begin(), line.cells.end());
  }
  m_Lines->Flash(lines);
  light(m_winners, false);
  for (const int cell : m_winners) {
    m_frameVec[size_t(cell)]->ShowWinFrame(true);
    move(cell, "win");
  }
}

Routine LinePatternModel::jackpotLine(uint8_t symbol) {
  const int line = FindJPLineIndex(m_slotMgt->face(), symbol);
  if (line < 0) co_return;
  std::vector<int> cells;
  for (int i = 0; i < slot::kReels; ++i) cells.push_back(cellOf(line, i));
  dim();
  m_Lines->Light(line + 1);
  light(cells, true);
  SndMgr->Play("SD_09Line_01");
  co_await seconds(1);
  SndMgr->PlayBGM("SD_14WINj_01");
  m_Lines->Flash({line + 1});
  for (const int cell : cells) {
    m_frameVec[size_t(cell)]->ShowWinFrame(true);
    move(cell, "cheer");
  }
  co_await seconds(1.2);
}

Routine LinePatternModel::bonusSymbols(int game) {
  std::vector<int> stars;
  for (int cell = 0; cell < slot::kCells; ++cell)
    if (m_slotMgt->face()[size_t(cell)] == SYMBOL_BONUS_GAME) stars.push_back(cell);
  dimSymbols();
  light(stars, false);
  light(m_winners, false);
  SndMgr->Play("SD_09Line_01");
  co_await seconds(1);
  SndMgr->Play("SD_17Bonus_01");
  for (const int cell : stars) move(cell, "cheer");
  co_await seconds(kMotion);
  for (const int cell : stars) move(cell, "flip", m_bonusPicture.at(size_t(game)));
  co_await seconds(kMotion + 0.5);
}

Routine LinePatternModel::featurePair(uint8_t left, int32_t totalWin) {
  const int cell = IsHitPairPattern(left, SYMBOL_FENNOW, m_slotMgt->face());
  if (cell < 0) co_return;
  const std::vector<int> pair{cell, cell + slot::kRows};
  dimSymbols();
  light(pair, false);
  SndMgr->Play("SD_09Line_01");
  co_await seconds(0.8);
  SndMgr->Play("SD_15FEATURE_01");
  co_await seconds(1.2);
  for (const int each : pair) {
    m_frameVec[size_t(each)]->ShowWinFrame(true);
    move(each, "cheer");
  }
  co_await seconds(kMotion);

  constexpr float kWay = 150, kRiseTime = 0.4f;
  const int under = pair[left == SYMBOL_TIGER ? 0 : 1];
  const Vec3 place = m_featureWin->parent()->toLocal(m_frameVec[size_t(under)]->object().worldPos());
  m_featureWin->first<Label>()->text = text::number(inCents(totalWin));
  m_featureWin->setActive(true);
  m_featureWin->setPos(place - Vec3{0, kWay});
  co_await tween::move(m_featureWin, place, kRiseTime).ease(Ease::OutBack);
  co_await seconds(0.5);
}

Routine LinePatternModel::freePair(bool isMainGame) {
  const int cell = IsHitPairPattern(SYMBOL_GIRL, SYMBOL_FENNOW, m_slotMgt->face());
  if (cell < 0) co_return;
  const std::vector<int> pair{cell, cell + slot::kRows};
  dimSymbols();
  light(pair, false);
  SndMgr->Play("SD_09Line_01");
  SndMgr->StopMusic();
  co_await seconds(0.8);
  for (const int each : pair) m_frameVec[size_t(each)]->ShowWinFrame(true);
  if (isMainGame) {
    SndMgr->PlayBGM("SD_Bell_Sample2_01");
    co_await seconds(4);
    SndMgr->StopMusic();
  }
  SndMgr->Play("SD_16Free_01");
  for (const int each : pair) move(each, "cheer");
  co_await seconds(kMotion + 0.5);
}

}  // namespace FennowPlus
