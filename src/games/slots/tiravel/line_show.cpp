#include "games/slots/tiravel/line_show.h"

#include "games/slots/common/seat/slot_bars.h"

REGISTER_COMPONENT(Tiravel_LineShow)

void Tiravel_LineShow::onStart() {
  Slot_LineWinShow::onStart();
  stopX2();
}

void Tiravel_LineShow::stopX2() {
  for (const Ref<Object>& sign : X2) sign->setActive(false);
}

Routine Tiravel_LineShow::Show(tiravel::Result result, int32_t before, bool isLoud) {
  constexpr double kLineTime = 0.5;
  const char* const sound = isLoud ? "FREEGAME_LINEAWARD" : "SHOW_LINE";
  for (const Slot_LineInfo& line : result.lines) {
    showOnly(result.face, {line});
    SndMgr->Play(sound);
    Bars->bottom().SetWinMoneyNow(before += line.m_iLineWin);
    co_await seconds(kLineTime);
  }
  if (result.eggWin < 1) co_return;
  showNone();
  WheelMgr->_SymbolAllSetDark(true);
  cheer(result.face, Tiravel_Protocol::SYMBOL_FREE);
  SndMgr->Play(sound);
  Bars->bottom().SetWinMoneyNow(before + result.eggWin);
  co_await seconds(1);
}

Routine Tiravel_LineShow::ContinueShow(tiravel::Result result, double secs) {
  showAll(result.face, result.lines);
  std::vector<int32_t> plain;
  for (const Slot_LineInfo& line : result.lines)
    if (tiravel::isDoubled(result.face, line))
      X2.at(size_t(line.m_iLineID - 1))->setActive(true);
    else
      plain.push_back(line.m_iLineID);
  m_Lines->Flash(plain);
  if (result.eggWin > 0) cheer(result.face, Tiravel_Protocol::SYMBOL_FREE);
  co_await seconds(secs);
  if (result.isFree()) SndMgr->playOn(kBellChannel, "FREEGAME_BELL");
}
