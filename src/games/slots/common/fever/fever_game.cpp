#include "games/slots/common/fever/fever_game.h"

#include "games/slots/common/fever/fever_wins.h"

void FeverGame::onCreate() { Reels->locks.add({this, &FeverGame::onLock}); }

Routine FeverGame::play() {
  constexpr double kToNext = 2;
  const auto symbol = uint8_t(Round->fever.m_feverSymbol);
  Reels->beginFever(symbol);
  co_await Round->Bars->waitForStart();
  onStartClick();
  do {
    Round->request(FeverProtocol::U2G_FEVERGAME_SPIN_REQ);
    co_await Round->answer();
    onRespin();
    co_await Reels->respin(Round->play.m_vecReelMatrix);
    Round->request(FeverProtocol::U2G_FEVERGAME_SETTLE_REQ);
    co_await Round->answer();
    co_await seconds(kToNext);
  } while (Round->play.m_iState == FeverProtocol::GAME_STU_FEVERGAME);
  Reels->endFever();
  onLastFace();
  co_await Round->showLines();
  Round->Results->showCheering(Round->play.m_vecReelMatrix, symbol, symbol);
  co_await showTotal();
}
