#include "games/slots/pelmora/fever_game.h"

#include "games/slots/common/round/free_look.h"
#include "games/slots/pelmora/jump_ani_mgr.h"
#include "games/slots/pelmora/main_game.h"
#include "games/slots/pelmora/rules/garden.h"
#include "games/slots/pelmora/show_result.h"
#include "games/slots/pelmora/watch_button_mgr.h"
#include "games/slots/pelmora/wheel_mgr.h"

REGISTER_COMPONENT(Pelmora_FeverGame)

void Pelmora_FeverGame::init() {
  PelmoraJumpAniMgr->init();
  WatchButtonMgr->init();
  ShowResult->uncoverAll();
  Look->reset();
  WheelMgr->isFever = false;
}

void Pelmora_FeverGame::showRound() { m_txtRound->text = text::number(FeverRound); }

Routine Pelmora_FeverGame::play(bool isRecovered, int32_t wonBefore) {
  constexpr float kFade = 0.5f, kMusicVolume = 0.3f;
  NowWin = wonBefore;
  Round->SndMgr->PlayBGM("BGM_FREE", kMusicVolume);
  if (!isRecovered) {
    Look->fade(1, kFade);
    co_await seconds(kFade);
  }
  WheelMgr->isFever = true;
  Look->show(true);
  Look->fade(0, kFade);
  showRound();
  PelmoraJumpAniMgr->PlayRecoverAnimation(FeverRound, m_iRabbitRow);
  co_await seconds(1);

  while (Round->play.m_iState == Pelmora_Protocol::GAME_STU_FEVERGAME) {
    if (FeverRound >= 1 && FeverRound <= pelmora::kWatchRounds)
      co_await WatchButtonMgr->ShowWatch(FeverRabbitOdds, pelmora::rabbitCell(FeverRound, m_iRabbitRow));
    co_await spin();
  }

  start(PelmoraJumpAniMgr->PlayFeverAnimation(FeverRound + 1, m_iRabbitRow));  // they hop on as it gets dark
  Look->fade(1, kFade);
  co_await seconds(kFade);
  Round->clearShow();
  init();
  Round->play.m_vecReelMatrix = Round->play.m_vecCopyForMainFace;
  WheelMgr->SetEndFace(Round->play.m_vecReelMatrix);
  Look->dim(1);
  Look->fade(0, kFade);
  co_await seconds(kFade);
}

// From the third round on the cells wait for the heroine.
Routine Pelmora_FeverGame::spin() {
  constexpr int kHeroine = 3;
  Round->clearShow();
  Round->requestFever(FeverRound);
  WheelMgr->Spin();
  co_await Round->answer();
  showRound();
  const Run jumps = start(PelmoraJumpAniMgr->PlayFeverAnimation(FeverRound, m_iRabbitRow));
  if (FeverRound >= kHeroine && jumps.running()) co_await jumps;
  ShowResult->uncoverAll();
  for (const int entry : {pelmora::rabbitCell(FeverRound, m_iRabbitRow), pelmora::heroineCell(FeverRound, m_iRabbitRow),
                          pelmora::numberCell(FeverRound, m_iRabbitRow)})
    if (entry != pelmora::kNowhere) ShowResult->cover(entry);
  const SlotPlay& now = Round->play;
  WheelMgr->Stop(now.m_vecReelMatrix);
  co_await WheelMgr->atRest();
  if (now.m_iTotalWin > 0) co_await ShowResult->FevershowLineResult(now.m_vecReelMatrix, now.m_vecLineInfo, NowWin);
  NowWin += now.m_iTotalWin;
  Round->Bars->bottom().SetWinMoneyNow(NowWin);
  const Run wild = start(WatchButtonMgr->WildNumberHide());
  Round->settleFever();
  co_await Round->answer();
  if (wild.running()) co_await wild;
}
