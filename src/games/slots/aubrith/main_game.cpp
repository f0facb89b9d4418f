#include "games/slots/aubrith/main_game.h"

#include "games/slots/aubrith/bonus_ctrl.h"
#include "games/slots/aubrith/fever_game.h"
#include "games/slots/aubrith/rules/ring.h"
#include "games/slots/common/fever/fever_wins.h"

REGISTER_COMPONENT(Aubrith_MainGame)

Aubrith_MainGame::Aubrith_MainGame() : FeverRound(aubrith::kGameID, aubrith::kGameName, aubrith::setting()) {}

void Aubrith_MainGame::setUp() {
  FeverRound::setUp();
  SndMgr->StopMusic();
  m_BonusCtrl->reset();
}

void Aubrith_MainGame::clearShow() {
  FeverRound::clearShow();
  m_FeverCtrl->Clear();
  m_Bonus_Entry->setActive(false);
}

// "FeverAS" waits for the next fever.
void Aubrith_MainGame::cheat(int32_t key) {
  constexpr int32_t kFeverAllSame = 9;
  if (key == kFeverAllSame)
    m_feverFillsAll = true;
  else
    FeverRound::cheat(key);
}

void Aubrith_MainGame::onSpin() {
  SndMgr->PlayBGM("StartSpinBGM");
  SndMgr->Play("StartSpinVoice");
}

Routine Aubrith_MainGame::conclude() {
  co_await FeverRound::conclude();
  co_await linger(play.m_iTotalWin);
}

Routine Aubrith_MainGame::celebrate() {
  const int32_t odds = winRate(play.m_iTotalWin);
  Results->showFlashing(play.m_vecReelMatrix, play.m_vecLineInfo);
  if (odds >= 10) co_return co_await showBigWin(play.m_iTotalWin, odds >= 20 ? 2 : 1);
  SndMgr->Play("WinLevel_0");
  co_await seconds(1);
}

// --- the special games

Routine Aubrith_MainGame::feverGame(bool) {
  constexpr int32_t kAllSameKey = 101;
  co_await m_FeverCtrl->showEntry();
  if (std::exchange(m_feverFillsAll, false)) FeverRound::cheat(kAllSameKey);
  co_await m_FeverCtrl->play();
  Bars->count(play.m_iTotalWin, Purse::Rolling);
  co_await seconds(1);
}

Routine Aubrith_MainGame::bonusGame(bool isRecovered) {
  if (!isRecovered) {
    Results->Clear();
    co_await seconds(0.33);
    Results->showCheering(play.m_vecReelMatrix, aubrith::Bonus, aubrith::Bonus);
    SndMgr->Play("BonusEntrySound");
    co_await seconds(1.17);
    m_Bonus_Entry->setActive(true);
    SndMgr->Play("EffBomBomBom");
    co_await seconds(1);
    SndMgr->Play("BonusEntryWord");
    co_await seconds(2);
  }
  clearShow();
  Bars->hideTurboPanel(true);
  co_await m_BonusCtrl->play();
  Bars->hideTurboPanel(false);
  SndMgr->StopMusic();
  clearShow();  // what it has won stays on the bar
}
