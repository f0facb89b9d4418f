#pragma once

#include <numeric>
#include <set>

#include "room.h"

namespace backend {

// A room with a round clock, in which all bet on areas and one draw decides for all. Games derive from TimedRoom, which
// adds their kind of outcome. A round that has begun is played to its end, and pays also who has left.
class BettingRoom : public Room {
 public:
  enum class Phase { Waiting, Betting, Closed, Drawing, Result };  // it waits only after it has woken
  // At the close: for bets that a client reports while it still counts them itself. Until then leaving takes them back.
  enum class Charge { Now, AtClose };
  using Amounts = std::vector<int64_t>;  // by area, in credits
  struct Area {
    int64_t minBet = 1, maxBet = 0;  // 0: no highest
    int favour = 1;                  // how much guests like it
  };
  struct Rules {
    Seating seating;
    std::vector<Area> areas;
    std::vector<int64_t> chips{10, 50, 100};  // what guests put down
    // Seconds. Bets that come while it is closed still count: clients send their last one then. Drawing and result end
    // sooner when all humans have said that they have shown them, or soon after the first has: another's phone may
    // lie in a pocket.
    double waiting = 3, betting = 15, closed = 2, drawing = 10, result = 5;
    size_t history = 20, pastRounds = 20;  // outcomes that are kept; those that a new room begins with
    double leastToJoin = 0;                // seconds of betting; who comes with less to go sits the round out
    bool isWatched = false;                // who sits out is shown the round, too, and waited for
  };
  struct Stake {  // one player's round
    int64_t total() const { return std::accumulate(bets.begin(), bets.end(), int64_t{0}); }
    int64_t won() const { return std::accumulate(wins.begin(), wins.end(), extra); }
    std::string nickname;
    int chair = -1;
    Purse* purse = nullptr;
    Amounts bets, wins, charged;  // wins: from the draw on, with the stakes that come back
    int64_t extra = 0;            // won beside the areas
  };
  struct Rank {
    uint32_t id;
    std::string nickname;
    int64_t won;
  };

  // All that the player has on the table in this round, in place of what was there; nothing at all takes it back. A
  // refusal leaves the bets as they were.
  Refusal bet(Seat&, Amounts, Charge = Charge::Now);
  void forgetReports(uint32_t playerId);         // those that aren't charged, as after a refusal of the last word
  Refusal raise(Seat&, int area, int64_t more);  // for protocols that send single chips
  void shown(Seat&, Phase);
  // The same as clients say it, with the round's number. Under that of an earlier one it means that this is sat out.
  void shown(Seat&, Phase, uint32_t round);
  // Tells who joins late of the phase that runs. The betting of this round is not for him if he has paid for it
  // already, before he lost his line: it would take that bet back.
  void catchUp(Seat&);
  bool plays(const Seat&) const;  // was told of this round's betting; nobody waits until the others have shown it
  // For a host's nextRequest(): a plain player's bets, if it is time for them and there are none yet.
  std::optional<Amounts> plainBet(const Seat&) const;

  const Rules& rules() const { return m_rules; }
  Phase phase() const { return m_phase; }
  double secondsLeft() const { return std::max(0.0, m_phaseEnds - now()); }
  int32_t millisecondsLeft() const { return int32_t(secondsLeft() * 1000 + 0.5); }
  uint32_t roundNumber() const { return m_round; }
  Stake stakeOf(uint32_t playerId) const;                               // zeros for who has none
  const std::map<uint32_t, Stake>& stakes() const { return m_stakes; }  // by player, also of those who have left
  Amounts totals() const;                                               // of all players
  Amounts bettors() const;                                              // how many have a bet there
  std::vector<Rank> ranking() const;  // those in the room, by what they have won since they came

 protected:
  BettingRoom(Site, Rules);
  virtual void openRound() {}  // before the bets: this round's odds, a new shoe
  virtual double opened(Phase, double seconds) {
    return seconds;
  }  // before it is told; gives how long it lasts this time
  virtual void tell(Seat&, Phase) = 0;  // a phase begins, or runs for who joins late; never Waiting
  virtual void tellBets(Seat&) {}       // each second of the betting
  virtual int64_t extraFor(const Stake&) const { return 0; }  // after its wins: what goes by the player, not by an area

  // TimedRoom's.
  virtual void decide(std::string_view wish, const Stake& ofWisher) = 0;
  virtual int64_t paid(int area, int64_t bet) const = 0;
  virtual void archive() = 0;

  // A game that overrides these calls them, too.
  void furnished() override;
  void woke() override;
  void left(const Player&) override;
  bool mayLeave(const Player& guest) override;
  bool isBusy() const override { return m_isInRound; }

 private:
  Refusal place(const Player&, Amounts, Charge);
  void begin(Phase);
  void goOnAfter(double seconds);
  void next();
  void tick();
  void closeBooks();
  void drawForAll();
  void endIfShown();
  bool hasPaid(const Seat&) const;

  Rules m_rules;
  Phase m_phase = Phase::Waiting;
  double m_phaseBegan = 0, m_phaseEnds = 0;
  uint32_t m_round = 0, m_phases = 0;  // phases so far: a timer of an earlier one does nothing
  bool m_isInRound = false;
  std::map<uint32_t, Stake> m_stakes;
  std::map<uint32_t, int64_t> m_wonHere;
  std::set<uint32_t> m_haveShown, m_playing;  // the phase; the round
};

// Amounts as a protocol has them, and back: amountsAs<int32_t>(stake.bets), amountsAs<int64_t>(request.m_vecBet).
template <class T, class List>
std::vector<T> amountsAs(const List& amounts) {
  return {std::begin(amounts), std::end(amounts)};
}

}  // namespace backend
