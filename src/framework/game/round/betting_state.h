#pragma once

#include "framework/game/round/banners.h"
#include "framework/game/round/bet_bar.h"
#include "framework/game/round/count_down.h"
#include "framework/game/round/round_game.h"
#include "framework/game/round/saved_bets.h"

namespace betting {

// What the player can do while bets are open, the final bet, and what the server's answer does to the table. A game
// derives the course of its betting phase.
class BettingState : public TableState {
 public:
  Ref<CountDown> m_cdHnd;
  Ref<RoundMessage> message;

  void clear() override;
  FIELDS_ON(TableState, m_cdHnd, message)

 protected:
  enum class Step { Press, Rebet, Double, Undo, Clear };
  virtual std::optional<int64_t> amountFor(int area) = 0;  // what a press adds; none: nothing happens
  virtual void setStatus(BarStatus) = 0;
  virtual void stepped(Step) = 0;  // the book has changed
  virtual void limited(int /*area*/, bool /*isMax*/) {}
  virtual void closed() {}  // the final bet has gone

  void onStart() override;
  void onDestroy() override { listen(false); }
  void beginBetting(float seconds);  // an empty table, still locked
  void openTable();                  // again, after a refusal
  bool isOpen() const { return !m_bConfirm && !m_bRecvBetAck; }
  bool isRefused(Refusal);  // and tells the player
  void showBets(Step);
  void onRebet();
  void send(RoundLink::BET_REQ_TYPE);
  void _send_FINAL_BET_REQ();
  bool takeAnswer(bool bSucess);  // whether the server holds a bet

  bool m_bConfirm = true, m_bRecvBetAck = false;  // confirmed: the final bet has gone, or there is no betting
  int64_t m_iSendTotalBet = 0;

 private:
  void listen(bool);
  void onBetBtnPressed(int area);
  void onDouble();
  void onUndo();
  void onClear();
  void onConfirm();
  void keepReported();
};

// The same at a table with a row of chips and saved bets, which tells the server of the bets once a second.
class ReportedBetting : public BettingState {
 public:
  Ref<BetBar> m_betBarMgr;
  Ref<BetResultBanner> betResult;
  std::vector<Ref<SaveBetBtn>> m_SaveBtn;
  float loadFlight = 0;  // seconds in which loaded chips fly from their button

  void setUp();
  void clear() override;
  FIELDS_ON(BettingState, m_betBarMgr, betResult, m_SaveBtn, loadFlight)

 protected:
  void setStatus(BarStatus stu) override { m_betBarMgr->setStatus(stu); }
  void limited(int area, bool isMax) override;
  void setSaveBtns(bool areOpen);
  void reportIfDue();  // each frame
  bool isClosing() const { return m_cdHnd->isCDing() && m_cdHnd->remaining() <= 2; }

 private:
  Refusal onLoad(const BetBook::Bets&, Ref<Object> from);
  float m_fChkBetStateTime = 1;
};

}  // namespace betting
