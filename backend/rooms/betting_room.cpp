#include "betting_room.h"

#include <algorithm>
#include <utility>

namespace backend {
namespace {

int64_t sumOf(const BettingRoom::Amounts& amounts) {
  return std::accumulate(amounts.begin(), amounts.end(), int64_t{0});
}

}  // namespace

BettingRoom::BettingRoom(Site site, Rules rules) : Room(std::move(site), rules.seating), m_rules(std::move(rules)) {}

void BettingRoom::furnished() {
  while (m_round < m_rules.pastRounds) {
    ++m_round;
    openRound();
    decide("", {});
    archive();
  }
  if (isOperator("rounds")) m_round = uint32_t(-3);
}

void BettingRoom::woke() { begin(Phase::Waiting); }

void BettingRoom::left(const Player& player) {
  m_wonHere.erase(player.id);
  m_playing.erase(player.id);
  forgetReports(player.id);
  endIfShown();
}

bool BettingRoom::mayLeave(const Player& guest) { return m_phase == Phase::Result || !m_stakes.contains(guest.id); }

// --- the clock

void BettingRoom::begin(Phase phase) {
  const double lengths[] = {m_rules.waiting, m_rules.betting, m_rules.closed, m_rules.drawing, m_rules.result};
  m_phase = phase;
  const double length = opened(phase, lengths[int(phase)]);
  m_phaseBegan = now();
  m_phaseEnds = m_phaseBegan + length;
  m_haveShown.clear();
  ++m_phases;
  goOnAfter(length);
  for (Seat* seat : seats()) catchUp(*seat);
  endIfShown();
}

void BettingRoom::goOnAfter(double seconds) {
  after(seconds, [this, mine = m_phases] {
    if (mine == m_phases) next();
  });
}

void BettingRoom::next() {
  switch (m_phase) {
    case Phase::Waiting:
    case Phase::Result:
      m_isInRound = false;
      m_stakes.clear();
      if (!humans()) {
        m_phase = Phase::Waiting;
        return restIfEmpty();
      }
      m_isInRound = true;
      m_playing.clear();
      ++m_round;
      openRound();
      for (int second = 1; second < m_rules.betting; ++second) after(second, [this] { tick(); });
      return begin(Phase::Betting);
    case Phase::Betting:
      return begin(Phase::Closed);
    case Phase::Closed:
      closeBooks();
      drawForAll();
      return begin(Phase::Drawing);
    case Phase::Drawing:
      for (auto& [id, stake] : m_stakes) {
        stake.purse->owe(stake.won());
        stake.purse->settle();
        m_wonHere[id] += stake.won();
      }
      archive();
      return begin(Phase::Result);
  }
}

void BettingRoom::tick() {
  std::vector<int> favours;
  for (const Area& area : m_rules.areas) favours.push_back(area.favour);
  for (auto& [chair, player] : players()) {
    if (player.seat || !happens(chance(), 0.3)) continue;
    Amounts bets = stakeOf(player.id).bets;
    const int area = weighted(chance(), favours);
    bets[area] += std::max(oneOf(chance(), m_rules.chips), m_rules.areas[area].minBet);
    bets[area] += std::max<int64_t>(0, theme().limits.minBet - sumOf(bets));
    place(player, std::move(bets), Charge::Now);
  }
  for (Seat* seat : seats())
    if (plays(*seat) || !hasPaid(*seat)) tellBets(*seat);
}

void BettingRoom::catchUp(Seat& seat) {
  seat.host().betsUntil = m_phase == Phase::Betting ? m_phaseEnds : 0;
  if (m_phase == Phase::Betting) {
    if (hasPaid(seat) || secondsLeft() < m_rules.leastToJoin) return;
    m_playing.insert(seat.playerId());
  }
  if (m_phase != Phase::Waiting) tell(seat, m_phase);
  endIfShown();
}

bool BettingRoom::plays(const Seat& seat) const { return m_playing.contains(seat.playerId()); }
bool BettingRoom::hasPaid(const Seat& seat) const { return sumOf(stakeOf(seat.playerId()).charged) > 0; }

void BettingRoom::shown(Seat& seat, Phase phase) {
  constexpr double kForTheOthers = 10, kAtOnce = 1;  // so soon nobody has shown anything: he sits it out
  if (phase != m_phase) return;
  m_haveShown.insert(seat.playerId());
  if (now() > m_phaseBegan + kAtOnce && (m_rules.isWatched || plays(seat))) goOnAfter(kForTheOthers);
  endIfShown();
}

void BettingRoom::shown(Seat& seat, Phase phase, uint32_t round) {
  if (round == m_round) return shown(seat, phase);
  if (phase != m_phase) return;  // it is late
  m_playing.erase(seat.playerId());
  endIfShown();
}

void BettingRoom::endIfShown() {
  const auto isDone = [this](const Seat* seat) {
    return m_haveShown.contains(seat->playerId()) || !(m_rules.isWatched || plays(*seat));
  };
  if (m_phase >= Phase::Drawing && humans() && std::ranges::all_of(seats(), isDone)) goOnAfter(0);
}

// --- the bets

Refusal BettingRoom::bet(Seat& seat, Amounts bets, Charge charge) {
  return place(playerAt(seat), std::move(bets), charge);
}

Refusal BettingRoom::raise(Seat& seat, int area, int64_t more) {
  Amounts bets = stakeOf(seat.playerId()).bets;
  if (area < 0 || area >= int(bets.size()) || more <= 0 || more > UINT32_MAX) return Refusal::Illegal;
  bets[area] += more;
  return bet(seat, std::move(bets));
}

Refusal BettingRoom::place(const Player& player, Amounts bets, Charge charge) {
  if (m_phase != Phase::Betting && m_phase != Phase::Closed) return Refusal::OutOfPhase;
  if (bets.size() != m_rules.areas.size()) return Refusal::Illegal;
  for (size_t i = 0; i < bets.size(); ++i) {
    const Area& area = m_rules.areas[i];
    if (bets[i] < 0 || bets[i] > UINT32_MAX) return Refusal::Illegal;
    if (bets[i] && (bets[i] < area.minBet || (area.maxBet > 0 && bets[i] > area.maxBet))) return Refusal::AreaLimit;
  }
  Stake stake = stakeOf(player.id);
  const int64_t total = sumOf(bets), charged = sumOf(stake.charged);
  if (!total) {
    player.purse->refund(charged);
    m_stakes.erase(player.id);
    return Refusal::None;
  }
  const Refusal refusal =
      charge == Charge::Now ? player.purse->charge(total, charged) : player.purse->check(total, charged);
  if (refusal != Refusal::None) return refusal;
  m_stakes[player.id] = {
      player.nickname, player.chair, player.purse, bets, stake.wins, charge == Charge::Now ? bets : stake.charged};
  return Refusal::None;
}

void BettingRoom::forgetReports(uint32_t playerId) {
  const auto stake = m_stakes.find(playerId);
  if (stake == m_stakes.end() || m_phase > Phase::Closed) return;
  stake->second.bets = stake->second.charged;
  if (!stake->second.total()) m_stakes.erase(stake);
}

// What was only reported is charged now. If the money has gone elsewhere meanwhile, what was paid for stands.
void BettingRoom::closeBooks() {
  for (auto& [id, stake] : m_stakes) {
    if (stake.bets == stake.charged) continue;
    if (stake.purse->charge(stake.total(), sumOf(stake.charged)) == Refusal::None) stake.charged = stake.bets;
    stake.bets = stake.charged;
  }
}

void BettingRoom::drawForAll() {
  const std::vector<Seat*> present = seats();
  const auto wisher = std::ranges::find_if(
      present, [this](const Seat* seat) { return !seat->wish.empty() && stakeOf(seat->playerId()).total() > 0; });
  const std::string wish = wisher == present.end() ? "" : std::exchange((*wisher)->wish, {});
  try {
    decide(wish, wish.empty() ? Stake{} : stakeOf((*wisher)->playerId()));
  } catch (const NotToBeHad&) {
    house().complain(theme().name + ": no draw shows " + wish);
    decide("", {});
  }
  for (auto& [id, stake] : m_stakes) {
    for (size_t area = 0; area < stake.bets.size(); ++area) {
      if (stake.bets[area]) stake.wins[area] = paid(int(area), stake.bets[area]);
    }
    stake.extra = extraFor(stake);
  }
}

// --- what is on the table

BettingRoom::Stake BettingRoom::stakeOf(uint32_t playerId) const {
  if (const auto stake = m_stakes.find(playerId); stake != m_stakes.end()) return stake->second;
  const Amounts none(m_rules.areas.size());
  return {.bets = none, .wins = none, .charged = none};
}

std::optional<BettingRoom::Amounts> BettingRoom::plainBet(const Seat& seat) const {
  if (m_phase != Phase::Betting || m_stakes.contains(seat.playerId())) return {};
  Amounts bets(m_rules.areas.size());
  const size_t area = seat.wish.empty() ? m_round % bets.size() : 0;  // all in turn, for a fair figure of the payback
  const int64_t highest = m_rules.areas[area].maxBet > 0 ? m_rules.areas[area].maxBet : INT32_MAX;
  bets[area] = std::max({m_rules.areas[area].minBet, theme().limits.minBet, std::min(m_rules.chips.back(), highest)});
  return bets;
}

BettingRoom::Amounts BettingRoom::totals() const {
  Amounts totals(m_rules.areas.size());
  for (auto& [id, stake] : m_stakes) std::ranges::transform(totals, stake.bets, totals.begin(), std::plus());
  return totals;
}

BettingRoom::Amounts BettingRoom::bettors() const {
  Amounts bettors(m_rules.areas.size());
  for (auto& [id, stake] : m_stakes) {
    for (size_t area = 0; area < bettors.size(); ++area) bettors[area] += stake.bets[area] > 0;
  }
  return bettors;
}

std::vector<BettingRoom::Rank> BettingRoom::ranking() const {
  std::vector<Rank> ranks;
  for (auto& [chair, player] : players()) {
    const auto won = m_wonHere.find(player.id);
    ranks.push_back({player.id, player.nickname, won == m_wonHere.end() ? 0 : won->second});
  }
  std::ranges::stable_sort(ranks, std::greater(), &Rank::won);
  return ranks;
}

}  // namespace backend
