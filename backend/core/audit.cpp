#include "audit.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "seat.h"

namespace backend {
namespace {

enum class Manner { Plain, Repeats, Halves, Wild };

// One player's visit to one theme of a house of its own.
class Visit {
 public:
  Visit(const Game& game, size_t theme, Manner manner = Manner::Plain)
      : m_game(game), m_theme(theme), m_manner(manner), m_account(m_house.accounts.add("demo", "", 0)) {
    const Limits& limits = game.themes[theme].limits;
    const int64_t plenty = limits.minGate + std::max<int64_t>(500000, 100 * limits.minBet);
    m_usual = (limits.maxGate > 0 ? std::min(plenty, (limits.minGate + limits.maxGate) / 2) : plenty) * limits.ratio;
    m_house.loop.advance(0);
    setMoney(m_usual);
    join();
  }

  Account& account() { return m_account; }
  bool hasWish() const { return !m_seat->wish.empty(); }
  GameHost& host() { return m_seat->host(); }
  void setMoney(int64_t money) { m_given += money - std::exchange(m_account.money, money); }

  Account::Books playRound() {
    setMoney(m_usual);
    const Account::Books before = m_account.books;
    for (int steps = 0; m_account.books.bet == before.bet || m_account.books.open || !host().rests(); ++steps) {
      if (steps == longestRound) throw std::runtime_error("a round without a bet or without an end");
      step();
    }
    return {m_account.books.bet - before.bet, m_account.books.won - before.won};
  }

  void step() {
    const std::optional<Frame> request = host().nextRequest();
    if (request) deliver(*request);
    m_house.loop.advance(m_house.now() + (request ? 0.1 : 0.5));
    if (m_account.money < 0) throw std::runtime_error("the player's money is below nothing");
  }

  void calmDown() { m_manner = Manner::Plain; }

  void leaveAndCheck() {
    m_seat.reset();
    m_house.loop.advance(m_house.now() + 300);
    const Account::Books& books = m_account.books;
    if (books.open) throw std::runtime_error("a bet or a win stays unsettled after the player has left");
    if (m_account.money != m_given - books.bet + books.won) throw std::runtime_error("money moved beside the purse");
    for (auto& entry : m_house.journal.entries()) {
      if (entry.key == "complaint" && !(m_hasHalved && entry.text.ends_with(Message::CutShort().what()))) {
        throw std::runtime_error(entry.text);
      }
    }
  }

 private:
  static constexpr int longestRound = 5000;

  void join() {
    m_seat.reset();
    const auto mustFit = [this](const Frame& frame) {
      if (!m_game.isOfPlatform) pack({0, Wrapped{0, frame}.write()});
    };
    m_seat = std::make_unique<Seat>(m_house, m_account, m_game, m_theme, Seat::Line{mustFit});
    m_seat->open();
  }

  void deliver(const Frame& request) {
    if (m_manner == Manner::Wild) return deliverWildly(request);
    if (m_manner == Manner::Halves && !request.content.empty()) {
      m_hasHalved = true;
      const int64_t before = m_account.money;
      m_seat->receive({request.type, request.content.substr(0, request.content.size() / 2)});
      if (m_account.money != before) throw std::runtime_error("it moved money");
    }
    m_seat->receive(request);
    if (m_manner == Manner::Repeats) m_seat->receive(request);
  }

  void deliverWildly(Frame request) {
    m_hasHalved = true;  // a spoilt count of a list comes to the same
    m_earlier.push_back(request);
    const int mishap = roll(m_mishaps, 12);
    if (mishap < 2) request = oneOf(m_mishaps, m_earlier);
    if (mishap >= 2 && mishap < 5 && request.content.size() >= 4) {
      const std::string number = bytesOf(oneOf(m_mishaps, std::array{-1, -1000, 0, INT32_MAX, INT32_MIN}));
      request.content.replace(request.content.size() - 4 * (1 + roll(m_mishaps, request.content.size() / 4)), 4,
                              number);
    }
    m_seat->receive(request);
    if (mishap == 5) join();
  }

  const Game& m_game;
  size_t m_theme;
  Manner m_manner;
  House m_house{1};
  Account& m_account;
  int64_t m_usual = 0, m_given = 0;  // money: before each round; in all
  Chance m_mishaps{2};
  bool m_hasHalved = false;
  std::vector<Frame> m_earlier;
  std::unique_ptr<Seat> m_seat;
};

std::vector<std::string> dealsOf(const Game& game) {
  std::vector<std::string> deals{"lose", "win", "big"};
  deals.insert(deals.end(), game.deals.begin(), game.deals.end());
  return deals;
}

// Every deal, then some rounds as they come.
Account::Books playEvening(const Game& game, size_t theme, Manner manner) {
  Visit visit(game, theme, manner);
  for (auto& deal : dealsOf(game)) {
    visit.host().deal(deal);
    const auto [bet, won, open] = visit.playRound();
    if (visit.hasWish()) throw std::runtime_error(deal + " was not dealt");
    if (deal == "lose" ? won >= bet : deal == "win" ? won == 0 : deal == "big" && won <= bet) {
      throw std::runtime_error(deal + " brought " + std::to_string(won) + " for " + std::to_string(bet));
    }
  }
  for (int round = 0; round < 10; ++round) visit.playRound();
  visit.leaveAndCheck();
  return visit.account().books;
}

void playWildly(const Game& game, size_t theme) {
  Visit visit(game, theme, Manner::Wild);
  for (int again = 0; again < 3; ++again) {
    for (auto& deal : dealsOf(game)) {
      if (visit.host().rests()) visit.host().deal(deal);
      visit.playRound();
    }
  }
  visit.calmDown();
  visit.playRound();
  visit.leaveAndCheck();
}

void playWithoutMoney(const Game& game, size_t theme) {
  Visit visit(game, theme);
  visit.setMoney(0);
  for (int steps = 0; steps < 200; ++steps) visit.step();
  if (visit.account().money || visit.account().books.bet) throw std::runtime_error("a round was played");
  visit.playRound();
  visit.leaveAndCheck();
}

// The chance is the same each time, so that a game always fails or never. What is too near to a limit to tell passes:
// the error knows nothing of a rare win that has not come yet.
void payBackFairly(const Game& game) {
  constexpr double least = 85, most = 99, sure = 4;  // standard errors
  const bool isCheap = game.kind == "Slot" && !game.isOfPlatform;
  const int64_t fewestRounds = 5000, mostRounds = isCheap ? 200000 : 10000;
  double low = 0, high = 0;
  payback(game, [&](const Payback& known) {
    low = known.figure - sure * known.error;
    high = known.figure + sure * known.error;
    return known.rounds >= (low > least && high < most ? fewestRounds : mostRounds);
  });
  if (high < least || low > most) {
    throw std::runtime_error(std::to_string(int(low)) + " to " + std::to_string(int(high)) + " of 100 come back");
  }
}

void askForNonsense(const Game& game, size_t theme) {
  Visit visit(game, theme);
  try {
    visit.host().deal("the moon");
  } catch (const std::exception&) {
    return;
  }
  throw std::runtime_error("it was taken");
}

}  // namespace

std::vector<std::string> audit(const Game& game) {
  std::vector<std::string> faults;
  for (size_t theme = 0; theme < game.themes.size(); ++theme) {
    const auto passes = [&](const char* trial, const std::function<void()>& run) {
      try {
        run();
        return true;
      } catch (const std::exception& e) {
        faults.push_back(game.themes[theme].name + ", " + trial + ": " + e.what());
        return false;
      }
    };
    Account::Books plain;
    const auto endsAlike = [&](Manner manner) {
      const Account::Books books = playEvening(game, theme, manner);
      if (books.bet != plain.bet || books.won != plain.won) throw std::runtime_error("the evening ends otherwise");
    };
    if (!passes("plain play", [&] { plain = playEvening(game, theme, Manner::Plain); })) continue;
    if (!game.countsRepeats) passes("each request twice", [&] { endsAlike(Manner::Repeats); });
    passes("half of each request first", [&] { endsAlike(Manner::Halves); });
    passes("wild requests and lost links", [&] { playWildly(game, theme); });
    passes("without money", [&] { playWithoutMoney(game, theme); });
    passes("an unknown deal", [&] { askForNonsense(game, theme); });
    // Where players win from each other, it goes by how they play.
    if (theme == 0 && game.kind != "PVP") passes("many rounds", [&] { payBackFairly(game); });
  }
  return faults;
}

// The error is taken between batches: single rounds may differ in their bet, or be paid a little later.
Payback payback(const Game& game, const std::function<bool(const Payback&)>& isEnough) {
  constexpr int batch = 100;
  Visit visit(game, 0);
  const Account::Books& books = visit.account().books;
  double wonWon = 0, wonBet = 0, betBet = 0;
  for (double batches = 1;; ++batches) {
    const Account::Books before = books;
    for (int round = 0; round < batch; ++round) visit.playRound();
    const double won = double(books.won - before.won), bet = double(books.bet - before.bet);
    wonWon += won * won, wonBet += won * bet, betBet += bet * bet;
    if (batches < 2) continue;
    const double share = double(books.won) / double(books.bet);
    const double squares = std::max(0.0, wonWon - 2 * share * wonBet + share * share * betBet);
    const Payback known{100 * share, 100 * std::sqrt(squares * batches / (batches - 1)) / double(books.bet),
                        int64_t(batches) * batch};
    if (isEnough(known)) return known;
  }
}

}  // namespace backend
