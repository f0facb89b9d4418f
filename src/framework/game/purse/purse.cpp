#include "framework/game/purse/purse.h"

#include <algorithm>
#include <utility>

#include "app/main/game_app.h"
#include "engine/core/clock.h"
#include "framework/game/purse/won_away.h"
#include "framework/game/ui/number_animation.h"
#include "net/client/user_client.h"
#include "session/core/credit.h"

// A game's answers and the server's notices of the credit come in any order: a win may be paid before the reels have
// shown it, a bet charged after its result is known, and one notice may hold both. So nothing here asks what came
// first. Each number is a difference between what the game has said and what the server has told, and whichever comes
// second takes it back to 0: a fall of the credit pays off the stakes, a rise the wins. Money from elsewhere is counted
// apart by the session, or a friend's gift in mid-round would pass for the win. Between rounds there is nothing to hold
// back, so the differences go, and with them whatever a game has said wrongly. Only a win that was counted a moment ago
// stays until its notice has come: else the credit would fall for that moment.
//
// What was charged is remembered until the round is over: a game may learn only afterwards which of its bets has
// counted.
void Purse::hear() {
  constexpr double kForALateNotice = 2;  // seconds
  const Va2::User::Credit* credit = GameApp::user() ? &GameApp::user()->credit() : nullptr;
  const int64_t told = credit ? credit->now() : local ? local() : m_told, added = credit ? credit->added : m_added;
  const int64_t fromElsewhere = added - std::exchange(m_added, added);
  const int64_t change = told - std::exchange(m_told, told) - fromElsewhere;
  if (m_isInRound || m_staked > 0) m_charged += std::max<int64_t>(-change, 0);
  if (m_isInRound) {
    change < 0 ? m_staked -= std::min(m_staked, -change) : m_won -= change;
  } else {
    const bool isLate = eng::Clock::real() < m_counted + kForALateNotice;
    m_won = isLate ? std::max<int64_t>(m_won - std::max<int64_t>(change, 0), 0) : 0;
    m_charged -= std::clamp<int64_t>(change, 0, m_charged);  // it was given back
    if (change == -m_staked) m_staked = 0;  // the bets were closed, and this has overtaken the word of it
  }
}

void Purse::stake(int64_t more, Way way) {
  hear();
  m_staked = std::max<int64_t>(m_staked + more, 0);
  if (way == Rolling) m_rolls -= more;
}

void Purse::begin() {
  hear();
  m_isInRound = true;
}

// The player finds the credit as he has left it. The server may not have charged him yet.
void Purse::resume() {
  begin();
  const auto then = WonAway::brokenOff();
  if (!then) return;
  m_staked = then->paid == then->uncharged ? then->uncharged : 0;
  m_charged = then->cost - m_staked;
  m_won = m_staked - then->paid;
}

void Purse::bringIn(int64_t money) {
  stake(money, Rolling);
  begin();
  m_isBroughtIn = true;
}

void Purse::hold(int64_t stake) {
  begin();
  m_staked = std::max<int64_t>(stake - m_charged, 0);
}

void Purse::count(int64_t win, Way way) {
  hear();
  if (!m_isInRound) return;  // it shows already
  m_won += win;
  m_counted = eng::Clock::real();
  if (way == Rolling) m_rolls += win;
}

void Purse::charged() {
  hear();
  m_won -= std::exchange(m_staked, 0);
}

// A server charges before it pays: one notice that holds both has told of the whole stake.
void Purse::countAll() {
  hear();
  if (m_won < 0 || m_charged > 0) charged();
  m_won = std::max<int64_t>(m_won, 0);
}

void Purse::refuse() {
  hear();
  m_won = std::max<int64_t>(m_won - std::exchange(m_staked, 0), 0);
  m_isInRound = false;
}

int64_t Purse::end() {
  hear();
  const int64_t uncounted = m_won < 0 ? m_staked - m_won : 0;  // one notice may have told of bet and win
  refuse();
  m_charged = 0;
  m_isBroughtIn = false;
  return uncounted;
}

void Purse::withhold(int64_t more) {
  hear();
  m_unread += more;
  if (more < 0) m_rolls -= more;
}

int64_t Purse::shown() {
  hear();
  return std::max<int64_t>(m_told + m_won - m_staked - m_unread, 0);
}

int64_t Purse::show(int64_t unit) {
  const int64_t credit = shown();
  WonAway::watch({credit, m_staked, m_charged + m_staked, m_isInRound, m_isBroughtIn}, unit);
  return credit / unit;
}

int64_t Purse::left() {
  hear();
  return std::max<int64_t>(m_told + std::max<int64_t>(m_won, 0) - m_staked, 0);
}

bool Purse::isAnyInRound() { return std::ranges::any_of(s_all, &Purse::m_isInRound); }

void Purse::show(PX_NumberRoll& number) {
  if (const int64_t rolls = std::exchange(m_rolls, 0)) number.AddTargetNumber(double(rolls));
  if (const double missing = double(show()) - number.GetNumber(); missing != 0) number.AddTargetNumberNow(missing);
}
