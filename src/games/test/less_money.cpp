#include <gtest/gtest.h>

#include <algorithm>

#include "engine/engine.h"
#include "games/test/bad_line.h"

// It goes elsewhere while the game rests, to a mini game or a withdrawal, and the player bets as before. What he can't
// pay is dark, or he reads why; and once he has money again, he bets.
void BadLine::tryLessMoney() {
  const auto getMoneyAndGoOn = [this] {
    m_server.tell("money 500000");
    if (!m_player.isTimed) {
      m_visit.run(3);
      m_server.deal(m_player.deals.front());
      m_player.begin(d);  // chips that lie wait for it
    }
    playUntil("a round to begin", [this] { return !m_visit.rests(); }, m_player.isTimed ? m_player.longestRound : 10);
  };
  // When the word of it comes some seconds late, the server refuses a bet that the player still sees covered.
  for (const int late : {0, 4})
    tryOut(text::format("less money than a bet, told {0} s late", {late}), [&] {
      const int64_t before = m_server.books().bet;
      m_visit.play(m_player.deals.front());
      if (late) m_server.tell(text::format("fault base>25 1 delay {0}", {late}));
      m_server.tell(text::format("money {0}", {(m_server.books().bet - before) * 2 / 3}));
      m_visit.run(late ? 0.5 : 3);
      if (!late) m_visit.expectCredit();
      try {
        m_player.begin(d);
      } catch (const std::exception&) {
      }
      playUntil("a moment", [end = Clock::real() + 6] { return Clock::real() > end; }, 7);
      getMoneyAndGoOn();
    });
  if (!m_player.lay) return;
  tryOut("less money than chips that lie", [&] {
    const auto shown = [this] { return digitsOf(d.read(m_player.credit)); };
    const int64_t before = shown();
    m_player.lay(d);
    m_visit.run(0.5);
    const int64_t chips = before - shown();
    for (const int64_t money : {400000, 3}) {
      m_server.tell(text::format("money {0}", {money}));
      m_visit.run(1);
      EXPECT_EQ(shown(), std::max<int64_t>(money / m_player.centsPerCredit - chips, 0));
    }
    getMoneyAndGoOn();
  });
}
