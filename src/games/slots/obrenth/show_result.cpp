#include "games/slots/obrenth/show_result.h"

#include "games/slots/common/seat/slot_bars.h"
#include "games/slots/obrenth/rules/faces.h"

REGISTER_COMPONENT(Obrenth_ShowResultMgr)

void Obrenth_ShowResultMgr::pay(int32_t win) { Bars->bottom().SetWinMoneyNow(m_iTotalWin += win); }

Routine Obrenth_ShowResultMgr::showLineResult(Result result) {
  constexpr double m_fShowLineTime = 0.5, m_fFreeGameShowLineTime = 0.3;
  for (const Slot_LineInfo& line : result.lines) {
    showOnly(result.face, {line});
    SndMgr->Play("SHOW_LINE");
    pay(line.m_iLineWin);
    co_await seconds(result.isFree ? m_fFreeGameShowLineTime : m_fShowLineTime);
  }
  if (!result.lines.empty()) showAll(result.face, result.lines);
  if (const int32_t picture = obrenth::dearestPicture(result.face, result.lines); picture > 0 && result.isHeard)
    SndMgr->Play({"WIN", Obrenth_Protocol::SYMBOL_OBRENTH - picture});
  if (result.scatterWin < 1) co_return;

  if (!result.isFree) {
    co_await seconds(1);
    SndMgr->Play("FREEGAME_SHOW_BG");
  }
  showNone();
  WheelMgr->_SymbolAllSetDark(true);
  m_Lines->Close(true);
  cheer(result.face, Obrenth_Protocol::SYMBOL_LAMP);
  pay(result.scatterWin);
}
