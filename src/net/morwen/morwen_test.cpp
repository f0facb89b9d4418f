#include <gtest/gtest.h>

#include "net/morwen/finite_state.h"
#include "net/morwen/utility.h"

using Morwen::Chrono::TickClock;

namespace {

// The clock stands while a test runs; at() moves it.
struct MorwenClock : testing::Test {
  void at(uint32_t tick) { TickClock::m_startTick += int32_t(TickClock::now() - tick); }
  void TearDown() override { TickClock::m_startTick = 0; }
};

}  // namespace

TEST_F(MorwenClock, ADeadlineEndsOnceAndSurvivesTheWrap) {
  for (const uint32_t start : {0u, 1000u, 0xFFFFFFF0u}) {
    at(start);
    Morwen::Chrono::TimedBool flag;
    EXPECT_FALSE(flag) << "never started";
    flag.Start(100);
    const Morwen::ExpiredTime expiry(100);
    at(start + 99);
    EXPECT_FALSE(flag || expiry.IsExpired()) << start;
    at(start + 100);
    EXPECT_TRUE(flag && expiry.IsExpired()) << start;
    flag.Restart();
    EXPECT_FALSE(flag);
    flag.Clear();
    at(start + 500);
    EXPECT_FALSE(flag);
    flag.Start(0);
    EXPECT_TRUE(flag);
  }
}

TEST_F(MorwenClock, AStateIsEnteredAtTheNextTickAndTheLastTransitCounts) {
  at(1000);
  Morwen::FiniteState<char> state('a');
  EXPECT_EQ(state.Tick(), 'a');
  EXPECT_TRUE(state.entering());
  state.Transit('b');
  state.Transit('c');
  EXPECT_EQ(state.current(), 'a');
  at(1500);
  EXPECT_EQ(state.elapsed(), 500u);
  EXPECT_EQ(state.Tick(), 'c');
  EXPECT_TRUE(state.entering());
  EXPECT_EQ(state.elapsed(), 0u);
  state.Tick();
  EXPECT_FALSE(state.entering());
  state.Transit('c');
  state.Tick();
  EXPECT_TRUE(state.entering()) << "a state can be entered again from itself";
}

TEST(Morwen, RunningNumbersCompareAcrossTheWrap) {
  using Morwen::Numeric::IsCyclicLessThan;
  EXPECT_TRUE(IsCyclicLessThan(0xFFFFFFFF, 0));
  EXPECT_FALSE(IsCyclicLessThan(0, 0xFFFFFFFF));
  EXPECT_FALSE(IsCyclicLessThan(5, 5));
  EXPECT_FALSE(IsCyclicLessThan(1, 0x80000001) || IsCyclicLessThan(0x80000001, 1));
  struct Ticket : Morwen::AutoNumbered<Ticket> {};
  struct Other : Morwen::AutoNumbered<Other> {};
  Ticket first;
  EXPECT_EQ(first.GetObjectNumber(), 1u);
  EXPECT_EQ(Ticket().GetObjectNumber(), 2u);
  EXPECT_EQ(Other().GetObjectNumber(), 1u);
}

TEST(Morwen, DatesAreCountedFromTheYearOne) {
  EXPECT_EQ(DateTime::of(1970, 1, 1).ticks, 621355968000000000);
  const eng::Date d = DateTime::of(2024, 2, 29, 23, 59, 58).parts();
  EXPECT_EQ(std::tuple(d.year, d.month, d.day, d.hour, d.minute, d.second, d.weekday),
            std::tuple(2024, 2, 29, 23, 59, 58, 4));
  EXPECT_THROW(DateTime::of(2023, 2, 29), eng::Error);
  EXPECT_THROW(DateTime::of(2023, 1, 1, 24), eng::Error);
  EXPECT_THROW(DateTime::of(0, 0, 0), eng::Error);
}
