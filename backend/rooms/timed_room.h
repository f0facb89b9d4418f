#pragma once

#include "betting_room.h"

namespace backend {

// A betting room with a game's own kind of outcome: a number, dice, cards, the lamps of a ring. The game gives draw(),
// pays() and tell(). The deals "lose", "win" and "big" are found here, for the bets of who asked for them: "big" is the
// best of some thousand draws.
template <class Outcome>
class TimedRoom : public BettingRoom {
 public:
  const Outcome& outcome() const { return m_outcome; }  // from the Drawing on
  const std::deque<Outcome>& history() const {
    return m_history;
  }  // the newest first; it has a round from its Result on

 protected:
  using BettingRoom::BettingRoom;

  // By chance, and changing nothing: it is called until a wished result comes. `special` is empty, or one of the game's
  // own deals, or whatever its host put into the seat's wish for a test panel; drawUntil() helps with those.
  virtual Outcome draw(std::string_view special) = 0;
  virtual int64_t pays(int area, int64_t bet, const Outcome&) const = 0;  // with the stake, where that comes back
  virtual void drawn(const Outcome&) {}                                   // this one holds: its cards leave the shoe
  void forgetHistory() { m_history.clear(); }

 private:
  void decide(std::string_view wish, const Stake& stake) final {
    m_outcome = wish == "lose" || wish == "win" || wish == "big" ? drawFor(wish, stake) : draw(wish);
    drawn(m_outcome);
  }

  Outcome drawFor(std::string_view wish, const Stake& stake) {
    const auto brings = [&](const Outcome& outcome) {
      int64_t won = 0;
      for (size_t area = 0; area < stake.bets.size(); ++area) {
        if (stake.bets[area]) won += pays(int(area), stake.bets[area], outcome);
      }
      return won;
    };
    const auto any = [this] { return draw(""); };
    constexpr int tries = 3000;
    if (wish == "win")
      return drawUntil(any, [&](auto& outcome) { return brings(outcome) > stake.total(); }, 10 * tries);
    const int sign = wish == "big" ? 1 : -1;
    Outcome best = any();
    int64_t won = brings(best);
    for (int i = 0; i < tries && (sign > 0 || won > 0); ++i) {
      Outcome other = any();
      if (const int64_t instead = brings(other); sign * instead > sign * won) {
        best = std::move(other);
        won = instead;
      }
    }
    if (sign * won <= sign * stake.total()) throw NotToBeHad();
    return best;
  }

  int64_t paid(int area, int64_t bet) const final { return pays(area, bet, m_outcome); }

  void archive() final {
    m_history.push_front(m_outcome);
    if (m_history.size() > rules().history) m_history.pop_back();
  }

  Outcome m_outcome{};
  std::deque<Outcome> m_history;
};

}  // namespace backend
