#pragma once

#include "framework/game/ui/number_animation.h"
#include "games/table/baccarat/count_down_clock.h"
#include "games/table/baccarat/drawing.h"
#include "games/table/baccarat/info_page_ctrl.h"

// Runs the table, round after round. The server's commands only set flags, which the round looks at when it has come
// so far.
class Baccarat_Main : public Baccarat_GlobalRes {
 public:
  ENUM(State, uint8_t, WATI_JOIN_ROOM, WAIT_BET_INIT, BET_WAIT, Deal_Wait, Deal_4_Card, ShowResult, SHOW_WIN,
       WAIT_MONEY_ROLLING, CleanTable)

  Ref<Baccarat_Drawing> drawing;
  Ref<Baccarat_CountDownClock> m_CountDown;
  Ref<Baccarat_InfoPageCtrl> m_InfoPageCtrl;
  Ref<Baccarat_TopButtons> topButtons;
  Ref<PX_TopBar> m_TopBar;
  Ref<Object> m_SlotBar;
  Ref<PX_NumberAnimation> winMoney;
  Ref<Label> m_BetLimit;

  State state() const { return m_Stu; }
  void SetBetLimit(int32_t iBetMini, int32_t iBetMax);
  FIELDS_ON(Baccarat_GlobalRes, drawing, m_CountDown, m_InfoPageCtrl, topButtons, m_TopBar, m_SlotBar, winMoney,
            m_BetLimit)

 protected:
  void onStart() override;

  // Where a speed room differs.
  virtual void GameSettingHandler(const std::string& sGameName);
  virtual void openBets();
  virtual void sitOut();
  virtual Routine inviteBets();  // the bets are reported from its end on
  virtual void betsClosed() {}
  virtual Routine dealCards();
  virtual Routine payWin();
  virtual Routine prepareNextBets();

  Routine ModelActionPleaseBet();
  Routine PrepareBetPanel();
  void takeDrawing();

 private:
  void listen();
  void unfoldRoads(bool isOpen);
  void enter(State);
  Wait waitFor(const bool& flag);
  void _WaitJoinRoom();
  void _WaitForNextGame();
  void abandonRound();
  void beginAnew();
  Routine playRounds();

  void joinRound();
  bool isWorthJoining(int32_t later = 0) const;  // in milliseconds: the round that began while the table was busy
  bool _WaitBetInit();
  Routine WaitNextGameDisplayFinish();
  void raiseBoard(float secs);
  Routine _BetWait();
  void report(table::BET_REQ_TYPE);
  void CloseBetCB();
  void _BetExit();
  void onBetAck(const Baccarat_Bet&, bool isAccepted);
  void ConfirmFailedCB();

  Routine showResult();
  void ShowWin();
  Routine ShowMoneyRoll();
  Routine ModelActionCleanTable();

  State m_Stu = WATI_JOIN_ROOM;
  bool m_bGameBetting = false, m_bGameStopBetting = false, m_bGameDrawing = false, m_bGameResulting = false;
  bool m_bWaitNext = false;  // the betting began while the table was busy
  bool m_bJumpToNextGame = false, m_bCloseBet = false, m_bCanShowBetResult = true;
  float m_fChkBetStateTime = 2;
};

// A shorter round: the four cards are dealt while bets are open, and the board is back right after the result.
class BaccaratSpeed_Main : public Baccarat_Main {
 public:
  struct ScenerySetting {
    std::string gameName;
    std::vector<Ref<Picture>> pictures;  // for `scenery`
    FIELDS(gameName, pictures)
  };
  std::vector<Ref<Image>> scenery;  // backdrop, table, and its two words
  std::vector<ScenerySetting> m_ScenerySetting;
  FIELDS_ON(Baccarat_Main, scenery, m_ScenerySetting)

 protected:
  void GameSettingHandler(const std::string& sGameName) override;
  void openBets() override;
  void sitOut() override;
  Routine inviteBets() override;
  void betsClosed() override;
  Routine dealCards() override;
  Routine payWin() override;
  Routine prepareNextBets() override;

 private:
  Routine dealAhead();
  Run m_dealing;
};
