#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/round/bet_book.h"
#include "framework/game/round/round_link.h"

namespace betting {

// The player's seat at a timed table, whatever is played there: what may be laid now, what the bar's five buttons do,
// the final bet, and what the server's answer does to it. What the server has accepted is the truth for chips and
// credit, also if the player has cleared them since, or comes back to them after a lost connection. The way home is
// shut exactly while something lies. It knows no cloth, looks or sounds. A betting phase holds it, tells it how far the
// round is, and draws what it says:
//
//   BetSeat m_seat{*this};
//   m_seat.take(*join, *TopBar, board->book);                       // in onStart
//   m_seat.changed.add({this, [this] { board->setOpen(m_seat.isOpen()), bar->setStatus(m_seat.status()); }});
//   m_seat.begin();  m_seat.open();  ...  m_seat.close();           // a round. Meanwhile: m_seat.lay(area, chip)
class BetSeat {
 public:
  enum class Step : uint8_t { FirstChip, MoreChips, ChipsBack, Rebet, Double, Undo, Clear, Confirm };
  using Answer = RoundLink::BetAnswer;  // MayBeSentAgain: after open(), if there is time

  explicit BetSeat(Component& phase) : m_phase(phase) {}
  BetSeat(const BetSeat&) = delete;
  void take(GameLink&, PX_TopBar&, BetBook&);  // where the game sends the bet itself, and says what became of it
  void take(RoundLink&, PX_TopBar&, BetBook&);

  Event<> changed;         // the chips, or what may be done with them: draw it
  Event<Step> stepped;     // by the player
  Event<> closed;          // the final bet has gone
  Event<Answer> answered;  // the book is as the server has it

  Callback<bool()> covered;                    // by pages: the player can't mean the table
  Callback<int64_t(int64_t)> inBook, inMoney;  // where the book doesn't count as the session does
  Callback<int64_t(int64_t)> inWords;          // where the player knows a limit by another number than the book

  // The round's course.
  void begin();        // an empty table, and nothing may be laid yet
  void open();         // from now on; also once more, after a refusal. A bet that stands already is laid, and fixed
  void reportIfDue();  // each frame: the server hears once a second what lies
  void giveBack();     // the chips, to the credit on show, before the final bet
  void close();        // sends the final bet, once
  void rest();         // there is no betting
  // A bet from before a lost connection, as the server has accepted it: it lies, and the way home is shut. False: none.
  static bool layOldBet(const RoundData&, PX_TopBar&, BetBook&);

  // The player's steps. What is refused changes nothing, and he reads why.
  BetBook::Placed lay(int area, int64_t amount);
  Refusal layEach(const std::vector<int>& areas, int64_t amount);
  Refusal load(const BetBook::Bets&);
  void act(Step);                     // one of the buttons; what Confirm means is the phase's business
  bool isRefused(Refusal);            // and tells him
  void tell(std::string_view words);  // the table waits until he has read them

  bool isOpen() const { return m_stage == Stage::Open && !m_isTold; }
  bool isClosed() const { return m_stage >= Stage::Closed; }
  BarStatus status() const;
  int64_t money() const;                       // as the book counts
  int64_t staked() const { return m_staked; }  // by the final bet

 private:
  enum class Stage : uint8_t { Begun, Open, Closed, Rest };
  bool mayAct() const { return isOpen() && !(covered && covered()); }
  Refusal did(Step, Refusal);
  void to(Stage);
  void show();
  void send(RoundLink::BET_REQ_TYPE);
  void answer(Answer);

  Component& m_phase;
  Ref<GameLink> m_session;
  Ref<RoundLink> m_link;
  Ref<PX_TopBar> m_top;
  BetBook* m_book = nullptr;
  Stage m_stage = Stage::Rest;
  bool m_isAnswered = true;
  bool m_isTold = false;  // the player reads a refusal
  int64_t m_staked = 0;
  double m_untilReport = 1;
};

}  // namespace betting
