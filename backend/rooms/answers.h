#pragma once

#include <memory>
#include <set>

#include "room.h"

namespace backend {

// A question to some or all who sit in a room: to bet, to fold, to arrange their cards. Guests answer after a human
// pause. Once all have, or the time is up, it is over; who has said nothing by then, or has gone, is answered for.
//
//   m_turn.ask({chair}, {.secs = 15, .ofGuest = [](auto&) { return Call; }, .ofSilent = [](int) { return Fold; },
//                        .heard = [this](int chair, Act act) { tellAll(chair, act); }, .over = [this] { nextTurn();
//                        }});
//   m_turn.answer(room.playerAt(m_seat).chair, act);   // the host's command; false: nobody has asked
//   void left(const Player& player) override { m_turn.forget(player.chair); }
template <class A>
class Answers {
 public:
  struct Question {
    double secs;
    std::function<A(const Room::Player&)> ofGuest;  // asked when the guest has thought
    std::function<A(int chair)> ofSilent;
    std::function<void(int chair, const A&)> heard;  // of each, once
    std::function<void()> over;                      // it may ask the next one
    double leastPause = 1, mostPause = 4;            // of a guest
    double afterTheFirst = 0;                        // seconds that the others still have then; 0: all of them
  };

  explicit Answers(Room& room) : m_room(room) {}

  void ask(std::set<int> chairs, Question question) {  // in place of one that is still open
    m_asked = std::make_shared<Question>(std::move(question));
    m_waited = std::move(chairs);
    m_ends = m_room.now() + m_asked->secs;
    const auto mine = [this, asked = m_asked] { return m_asked == asked; };
    for (const int chair : m_waited) {
      const auto player = m_room.players().find(chair);
      if (player == m_room.players().end() || player->second.seat) continue;
      const double spare = fraction(m_room.chance()) * (m_asked->mostPause - m_asked->leastPause);
      m_room.after(m_asked->leastPause + spare, [this, mine, chair] {
        const auto guest = m_room.players().find(chair);
        if (mine() && awaits(chair) && guest != m_room.players().end()) answer(chair, m_asked->ofGuest(guest->second));
      });
    }
    closeAfter(m_asked->secs);
    endIfAllHaveSpoken();
  }

  bool answer(int chair, const A& words) {
    if (!m_waited.erase(chair)) return false;
    const auto asked = m_asked;
    asked->heard(chair, words);
    if (m_asked != asked) return true;
    if (asked->afterTheFirst > 0) closeAfter(asked->afterTheFirst);
    endIfAllHaveSpoken();
    return true;
  }

  void forget(int chair) {  // who sat there has gone
    if (awaits(chair)) answer(chair, m_asked->ofSilent(chair));
  }

  void drop() { m_asked.reset(), m_waited.clear(); }  // nobody needs to know any more

  bool awaits(int chair) const { return m_waited.contains(chair); }
  double secondsLeft() const { return m_asked ? std::max(0.0, m_ends - m_room.now()) : 0; }

 private:
  void closeAfter(double secs) {
    m_room.after(secs, [this, asked = m_asked] {
      while (m_asked == asked && !m_waited.empty()) forget(*m_waited.begin());
    });
  }

  void endIfAllHaveSpoken() {
    if (!m_waited.empty() || !m_asked) return;
    const auto asked = std::exchange(m_asked, nullptr);
    asked->over();
  }

  Room& m_room;
  std::shared_ptr<Question> m_asked;  // none: nothing is asked
  std::set<int> m_waited;
  double m_ends = 0;
};

}  // namespace backend
