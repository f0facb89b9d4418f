#pragma once

#include "engine/core/fields.h"
#include "framework/game/round/bet_limits.h"

namespace betting {

// What the bar below a table offers.
ENUM_CLASS(BarStatus, int32_t, UNABLE, REBET, REBET_CAN_UNDO, UNREBET, UNREBET_CAN_UNDO, CLEAR, CLEAR_CANT_CONFIRM,
           CONFIRM, SPIN)

// The player's chips of one round, with the steps that led there and the bets of the last round that was accepted. It
// knows no widget: the game asks it at each press and draws what `changed` tells. `money` is always the session's,
// which does not know of the chips on the table. What is refused changes nothing.
class BetBook {
 public:
  using Bets = std::vector<int64_t>;  // by area

  struct Rules {  // where tables differ
    bool ignoresPressAtMax =
        false;                    // an area that holds its maximum takes no press, so with a maximum of 0 none at all
    bool countsWholeChip = true;  // towards the maximum total; false: only what the area's limits leave of it
    bool rebetMindsMaxTotal = false;   // asked after the money
    bool doubleNeedsMaxTotal = false;  // a room without a maximum total refuses every double
    bool placeNeedsMaxTotal = false;   // and every chip
    bool asksMoneyFirst = false;       // before the maximum total
  };
  struct Placed {
    Refusal refusal = Refusal::None;
    int64_t before = 0, added = 0;
    bool isRaised = false, isCut = false;  // to the area's minimum, to its maximum
  };

  explicit BetBook(int areas = 0) : m_bets(size_t(areas)), m_last(size_t(areas)) {}

  BetLimits limits;
  Rules rules;
  eng::Event<int /*area*/> changed;
  eng::Event<int64_t /*more*/> staked;  // or given back, after `changed`: the purse hears of it

  // The player's steps. Each that may add chips asks the money gate first, and each can be undone.
  Placed place(int area, int64_t amount, int64_t money);  // a negative amount takes chips back
  Refusal placeEach(const std::vector<int>& areas, int64_t amount, int64_t money);  // as one step; areas may repeat
  Refusal doubleAll(int64_t money);
  Refusal rebet(int64_t money);              // as they were, whatever the areas' limits say
  Refusal load(const Bets&, int64_t money);  // the same with saved ones
  void clear();
  void undo();                                                   // without a step left the table is empty
  int64_t mostFor(int area, int64_t step, int64_t money) const;  // what the MAX chip adds, in whole steps; 0: nothing

  // The round's course.
  void forgetSteps() { m_steps.clear(); }                 // the bets were sent
  void stake(Bets);                                       // as the server has taken them
  void set(Bets);                                         // {} empties the table, and nothing is given back
  void remember();                                        // for rebet, unless the table is empty
  void forgetLast() { m_last.assign(m_bets.size(), 0); }  // there is nothing to rebet
  void nextRound() { set({}), forgetSteps(), m_reported.clear(); }

  // Where the server hears of the chips as they are laid: it pays the last report if no other word comes in time.
  void report() { m_reported = m_bets; }
  const Bets& reported() const { return m_reported; }  // empty: nothing yet

  const Bets& bets() const { return m_bets; }
  int64_t bet(int area) const { return m_bets.at(size_t(area)); }
  int64_t total() const;
  int64_t lastTotal() const;
  bool canUndo() const { return !m_steps.empty(); }
  bool canRebet(int64_t money) const;
  BarStatus status(int64_t money) const;  // while bets are open
  template <class T>
  std::vector<T> as() const {  // for the wire
    return {m_bets.begin(), m_bets.end()};
  }

 private:
  Refusal allows(const Bets&, int64_t money) const;
  Refusal verdict(bool isOverMaxTotal, bool lacksMoney) const;
  void step(Bets);

  Bets m_bets, m_last, m_reported;
  std::vector<Bets> m_steps;  // the table before each
};

}  // namespace betting
