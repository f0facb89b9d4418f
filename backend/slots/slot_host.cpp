#include "slot_host.h"

#include <algorithm>
#include <span>
#include <utility>

namespace backend {
namespace {

constexpr int smallWinBelow = 5, bigWinFrom = 20;  // times the bet

bool isPlain(const Spin& spin) { return !spin.freeSpins && spin.bonus.empty(); }

}  // namespace

SlotHost::SlotHost(Seat& seat) : GameHost(seat), m_round(seat.kept<Round>()) {}

SlotHost::Stage SlotHost::stage() const {
  if (m_mustHit && m_mustHit->isHit()) return Stage::MustHit;
  if (m_jackpot && m_jackpot->isRunning()) return Stage::Jackpot;
  if (m_round.hasBonus) return Stage::Bonus;
  if (m_round.freePlayed < m_round.freeSpins) return m_round.isFreeStarted ? Stage::Free : Stage::FreeWon;
  return Stage::Main;
}

bool SlotHost::isJackpot(std::string_view deal) const {
  return (m_jackpot && m_jackpot->knows(deal)) || (m_mustHit && deal == "musthit");
}

void SlotHost::deal(std::string_view what) {
  if (!isJackpot(what)) {
    if (!knows(what)) throw std::invalid_argument("this game has no such deal");
    if (m_round.bet) search(what, false);
  }
  m_seat.wish = what;
}

bool SlotHost::shows(const Spin& spin, std::string_view deal) const {
  const int64_t win = spin.win.total;
  if (deal == "lose") return isPlain(spin) && win == 0;
  if (deal == "win") return isPlain(spin) && win > 0 && win < smallWinBelow * m_round.bet;
  if (deal == "big") return isPlain(spin) && win >= bigWinFrom * m_round.bet;
  if (deal == "free") return spin.freeSpins > 0 && spin.bonus.empty();
  return spin.bonus == deal;
}

Spin SlotHost::search(std::string_view deal, bool isFree) {
  const auto draw = [&] {
    m_sought = deal;
    Spin spin = play(isFree);
    m_sought.clear();
    return spin;
  };
  return drawUntil(draw, [&](const Spin& spin) { return shows(spin, deal); });
}

Face SlotHost::drawHelped(const Machine& machine) const {
  Chance& chance = m_seat.chance();
  Face face = draw(machine, chance);
  const auto put = [&](int symbol, int from, int to) {
    for (std::vector<int>& reel : std::span(face).subspan(from, to - from))
      if (!std::ranges::count(reel, symbol)) reel[roll(chance, int(reel.size()))] = symbol;
  };
  if (m_sought == "free4" || m_sought == "free5") put(machine.scatter, 0, m_sought.back() - '0');
  if (m_sought == "x30" || m_sought == "x50") put(*machine.wilds.begin(), 1, int(face.size()) - 1);
  return face;
}

Spin SlotHost::playFor(const std::string& wish, bool isFree) {
  try {
    if (!wish.empty()) return search(wish, isFree);
  } catch (const NotToBeHad&) {
    m_seat.house().complain(m_seat.game().name + ": no spin shows " + wish);
  }
  return play(isFree);
}

void SlotHost::take(Spin spin) {
  m_seat.purse().owe(spin.win.total);
  m_round.isSpinning = true;
  m_round.freeSpins += spin.freeSpins;
  m_round.hasBonus = !spin.bonus.empty();
  m_round.last = std::move(spin);
}

Refusal SlotHost::spin(int64_t lineBet, int64_t bet) {
  if (!rests()) return Refusal::OutOfPhase;
  if (lineBet <= 0) return Refusal::Illegal;
  if (const Refusal refusal = m_seat.purse().charge(bet); refusal != Refusal::None) return refusal;
  m_round = {.lineBet = lineBet, .bet = bet};

  const std::string wish = std::exchange(m_seat.wish, {});
  take(playFor(isJackpot(wish) ? "lose" : wish, false));
  m_round.main = m_round.last;

  // A jackpot never comes on top of another special round, nor of a result that was asked for.
  const bool mayBeLucky = wish.empty() && isPlain(m_round.main);
  const bool isPoolDue = m_mustHit && m_mustHit->feed(bet), isGameWon = m_jackpot && m_jackpot->feed(bet);
  if (m_mustHit && (wish == "musthit" || (isPoolDue && mayBeLucky))) {
    m_mustHit->hit();
  } else if (isJackpot(wish) || (isGameWon && mayBeLucky)) {
    m_jackpot->start(bet, wish);
  }
  return Refusal::None;
}

bool SlotHost::startFree(int spins) {
  if (stage() != Stage::FreeWon || m_round.isSpinning) return false;
  if (spins > 0) m_round.freeSpins = spins;
  return m_round.isFreeStarted = true;
}

bool SlotHost::spinFree() {
  if (stage() != Stage::Free || m_round.isSpinning) return false;
  const bool waitsForMain = isJackpot(m_seat.wish) || std::ranges::count(m_seat.game().deals, m_seat.wish);
  take(playFor(waitsForMain ? "" : std::exchange(m_seat.wish, {}), true));
  ++m_round.freePlayed;
  m_round.freeWin += m_round.last.win.total;
  return true;
}

bool SlotHost::winBonus(int64_t win, bool isOver) {
  if (stage() != Stage::Bonus || m_round.isSpinning) return false;
  m_seat.purse().owe(win);
  m_round.bonusWin += win;
  m_round.hasBonus = !isOver;
  return m_round.isSpinning = true;
}

bool SlotHost::settle() {
  if (!std::exchange(m_round.isSpinning, false)) return false;
  m_seat.purse().settle();
  return true;
}

bool SlotHost::collectMustHit() {
  if (stage() != Stage::MustHit || m_round.isSpinning) return false;
  m_mustHit->collect();
  return true;
}

void SlotHost::left() {
  settle();
  if (m_jackpot) m_jackpot->finish();
  if (m_mustHit) m_mustHit->collect();
}

}  // namespace backend
