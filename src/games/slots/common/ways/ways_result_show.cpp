#include "games/slots/common/ways/ways_result_show.h"

constexpr double kWaysCycleDelay = 0.1, kWaysWinTime = 2.4;

bool WaysResultShow::standsIn(uint8_t symbol, const Slot_LineInfo& win) const {
  return symbol == GameData->m_iWildID && win.m_iSymbolIndex != GameData->m_iScatterID;
}

bool WaysResultShow::belongs(const slot::Face& face, int entry, const Slot_LineInfo& win) const {
  const uint8_t symbol = face.at(size_t(entry));
  return entry / WheelMgr->rows() < reelsOf(win) && (symbol == win.m_iSymbolIndex || standsIn(symbol, win));
}

void WaysResultShow::showFrames(const slot::Face& face, const std::vector<Slot_LineInfo>& wins, bool isAlone) {
  WheelMgr->_SymbolAllSetDark(m_bDims && !wins.empty());
  for (const Slot_LineInfo& win : wins) {
    for (int entry = 0; entry < int(face.size()); ++entry) {
      if (!belongs(face, entry, win)) continue;
      SetDarkReel(entry, false);
      if (isFramed(face[size_t(entry)], win, isAlone)) cell(entry).ShowWinFrame();
    }
  }
}

void WaysResultShow::animate(int entry, uint8_t symbol) {
  WheelMgr->SetSymbolVisible(entry, false);
  cell(entry).Show(m_SpriteStorage->_SetWinPrefix(symbol, false), WheelMgr->picture(symbol));
}

Routine WaysResultShow::showOneByOne(slot::Face face, std::vector<Slot_LineInfo> wins, int32_t totalWin,
                                     int32_t totalBet) {
  constexpr int32_t kBannerRate = 10;
  Clear(m_bDims && !wins.empty());
  if (wins.empty()) co_return;
  const bool once = totalBet > 0 && totalWin / totalBet >= kBannerRate;
  start(cycle(face, wins, once));
  if (once) co_await seconds(kWaysCycleDelay + kWaysWinTime * double(wins.size()));
}

Routine WaysResultShow::cycle(slot::Face face, std::vector<Slot_LineInfo> wins, bool once) {
  co_await seconds(kWaysCycleDelay);
  for (bool isFirst = true; isFirst || !once; isFirst = false) {
    for (const Slot_LineInfo& win : wins) {
      if (isFirst && win.m_iSymbolIndex != GameData->m_iScatterID) announce(win.m_iLineNum);
      HideWinFrame();
      showFrames(face, {win}, true);
      for (int entry = 0; entry < int(face.size()); ++entry) {
        WheelMgr->SetSymbolVisible(entry, true);
        cell(entry).Hide();
        if (belongs(face, entry, win)) animate(entry, face[size_t(entry)]);
      }
      co_await seconds(kWaysWinTime);
    }
  }
}

void WaysResultShow::announce(int32_t ofAKind) {
  m_4ofAKind->setActive(false);
  m_5ofAKind->setActive(false);
  if (ofAKind != 4 && ofAKind != 5) return;
  (ofAKind == 5 ? m_5ofAKind : m_4ofAKind)->setActive(true);
  SndMgr->playOn(m_iKindChannel, "SE_WIN_OF_A_KIND", 0.5f);
}
