#include "games/test/play_books.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/scene/scene.h"
#include "framework/game/bars/spin_bar.h"

PlayBooks::PlayBooks(GameVisit& visit)
    : m_visit(visit),
      m_isSlot(eng::scene::one<SpinBar>() != nullptr),
      m_begun(visit.server.journal().size()),
      m_books(visit.server.books()) {}

void PlayBooks::round(const std::string& deal) {
  const auto before = std::exchange(m_books, m_visit.server.books());
  const int64_t bet = m_books.bet - before.bet, won = m_books.won - before.won;
  if (eng::scene::find("SlotBar/DoubleBtn")) m_apart += won, m_staked += bet;  // the player stakes what he has won
  const bool isPickGame = deal == "jackpot" && eng::scene::find("Quenmar");
  m_bet += bet, m_won += won;
  if (isPickGame || deal == "musthit") m_apart += won;
}

void PlayBooks::expectReported() {
  constexpr double kRests = 22;  // seconds without play, until the sums are sent
  m_visit.run(kRests);
  const auto int32At = [](const std::string& hex, size_t byte) {
    uint32_t value = 0;
    for (size_t i = byte + 4; i-- > byte;) value = value << 8 | uint32_t(std::stoul(hex.substr(i * 2, 2), nullptr, 16));
    return int64_t(int32_t(value));
  };
  int64_t bet = 0, won = 0;
  const auto journal = m_visit.server.journal();
  for (size_t i = m_begun; i < journal.size(); ++i) {
    if (journal[i].key != "base<207" || !journal[i].text.starts_with("01")) continue;  // a slot's
    bet += int32At(journal[i].text, 19), won += int32At(journal[i].text, 23);
  }
  if (!m_isSlot) return;
  EXPECT_LE(bet, m_bet) << "were bet";
  EXPECT_GE(bet, m_bet - m_staked) << "were bet";
  EXPECT_LE(won, m_won) << "were won";
  EXPECT_GE(won, m_won - m_apart) << "were won, without jackpots of their own";
}
