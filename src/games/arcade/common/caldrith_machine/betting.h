#pragma once

#include "games/arcade/common/caldrith_machine/rules/game_define.h"
#include "games/arcade/common/caldrith_machine/visit.h"

namespace caldrith_machine {

// The first half of a round: the countdown with the player's chips, the last word on them with the server, and the wait
// for the draw. It ends when the own countdown has run out and the server has closed the bets, not before both.
class Betting {
 public:
  explicit Betting(Visit& visit) : m_visit(visit), m_data(visit.data), m_table(visit.table) {}
  Routine Play();

 private:
  Routine open();
  void chooseChip();
  void betOnSlot();
  void countDown();
  void prepareRing();
  void sendWhenDue();
  void takeRollAck();
  void serveHotkeys();
  void takeBetState();
  bool tryBets(Bets, bool beSingleBet);
  void takeBack(const Bets& to);
  void _PlayBetSound();
  bool _SendRollReq(int32_t state);
  bool beClosed() const;
  Routine close();
  Routine awaitDrawing();

  Visit& m_visit;
  GameData& m_data;
  GameSrcCtl& m_table;
  float m_sendBetCountDownTime = 0;
  int m_curBetSoundIndex = 0;
  double m_nextBetSoundAt = 0;
  std::vector<kit::PSJob> m_preparations, m_myBetScripts;  // the drawing waits for them
  bool m_beSent = false;                                   // some bets, or that there are none
  bool m_beRingPrepared = false, m_beBetConfirmSuccess = false;
};

}  // namespace caldrith_machine
