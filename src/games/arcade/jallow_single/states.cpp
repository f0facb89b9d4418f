#include "framework/game/info/info_pages.h"
#include "games/arcade/common/lamp_ring/cave/cave_play.h"
#include "games/arcade/common/lamp_ring/state_betting.h"
#include "games/arcade/common/lamp_ring/state_result.h"
#include "games/arcade/jallow_single/title_hnd.h"

// No clock runs: the round goes on when the player confirms.
class JWPSP_StateBetting : public lamp_ring::StateBetting {
 public:
  Ref<JWPSP_TitleHnd> TitleHnd;
  FIELDS_ON(lamp_ring::StateBetting, TitleHnd)

 protected:
  void betsOpen() override {
    constexpr int kTitleEvery = 10;
    m_bStopBetVoiceOK = true;
    TopBar->SetAllBtnsDisable(false);
    m_iRoundTimes++ % kTitleEvery == 0 ? TitleHnd->ShowTitle() : TitleHnd->ShowPlaceBets();
  }

  void allIsUndone() override { SndMgr->Play("NOR_SE_CLEAR"); }

  void betIsSent() override { betResult->close(); }  // what was said of the last one

  void betIsTaken() override {
    if (round().m_iTotalBet > 0) TitleHnd->HidePlaceBets();
    StateBetting::betIsTaken();
  }

  void betIsRefused(bool) override {  // whatever the reason: no clock moves the round on
    constexpr float kToBeRead = 2;
    round().m_bRecvBetErr = round().m_bFinalBetErr = false;
    betResult->ShowBetResult(false, kToBeRead);
    m_seat.open();
  }

 private:
  int m_iRoundTimes = 0;
};

class JWPSP_StatePlay : public lamp_ring::CavePlay {
 public:
  Ref<InfoPages> InfoHnd;
  FIELDS_ON(lamp_ring::CavePlay, InfoHnd)

 protected:
  Routine show() override {
    if (round().m_iTotalBet > 0) {
      if (InfoHnd->isShown()) InfoHnd->HideInfo();
      TopBar->SetAllBtnsDisable(true);
    }
    return CavePlay::show();
  }
};

// A win stays until the player takes it, and the panel stays for the next round.
class JWPSP_StateResult : public lamp_ring::StateResult {
 public:
  Ref<InfoPages> InfoHnd;
  FIELDS_ON(lamp_ring::StateResult, InfoHnd)

 protected:
  void onStart() override {
    StateResult::onStart();
    pX_TableGameBar::Instance().TakeEvent.set({this, [this] { m_bTaken |= !InfoHnd->isShown(); }});
  }

  Routine settle() override {
    if (totalWin() > 0) {
      m_bTaken = false;
      betBar().showTake(true);
      while (!m_bTaken) co_await frame();
      betBar().showTake(false);
      co_await takeWin();
    } else {
      co_await seconds(DEF_SHOW_RESULT_TIME);
    }
    TopBar->purse.end();
  }

  void stageChanges() override { BetPanel->fadeOut(); }

 private:
  bool m_bTaken = false;
};

REGISTER_COMPONENT(JWPSP_StateBetting)
REGISTER_COMPONENT(JWPSP_StatePlay)
REGISTER_COMPONENT(JWPSP_StateResult)
