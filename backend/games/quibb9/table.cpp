#include "table.h"

#include "backend/core/bet_results.h"

namespace backend::quibb9 {
namespace {

constexpr double kBetting = 12, kDeciding = 5, kGrace = 1.5, kShowing = 16;

bool bankerCalls(const Hand& hand) { return !isNatural(hand.type) && hand.points <= 4; }

Hand hidden() { return {.cards = Cards(3, kNoCard)}; }

}  // namespace

// --- who is there

bool Table::isMine(const Seat& seat, int chair) const {
  const auto stake = m_stakes.find(chair);
  return stake != m_stakes.end() && stake->second.playerId == seat.playerId();
}

const Table::Stake* Table::stakeOf(const Seat& seat) const {
  const int chair = playerAt(seat).chair;
  return isMine(seat, chair) ? &m_stakes.at(chair) : nullptr;
}

std::vector<PlayerInfo> Table::seating() const {
  std::vector<PlayerInfo> all;
  for (int chair = 0; chair < P::kSeats; ++chair) {
    const auto stake = m_stakes.find(chair);
    const auto player = players().find(chair);
    if (stake == m_stakes.end() && player == players().end()) continue;
    const bool isPlaying = stake != m_stakes.end();
    const Purse& purse = isPlaying ? *stake->second.purse : *player->second.purse;
    const auto face = m_faces.find(chair);
    all.push_back({.m_iSeatID = chair,
                   .m_sName = isPlaying ? stake->second.nickname : player->second.nickname,
                   .m_iBet = isPlaying ? stake->second.amount : 0,
                   .m_dMoney = double(purse.credit()),
                   .m_iCredit = int32_t(purse.credit()),
                   .m_iWinTotal = isPlaying ? stake->second.won : 0,
                   .m_iFace = face == m_faces.end() ? uint8_t(0) : face->second});
  }
  return all;
}

bool Table::mayLeave(const Player& guest) {
  const auto stake = m_stakes.find(guest.chair);
  return stake == m_stakes.end() || stake->second.playerId != guest.id;
}

void Table::left(const Player& player) {
  const auto stake = m_stakes.find(player.chair);
  if (stake == m_stakes.end() || stake->second.playerId != player.id) return;
  m_calls.forget(player.chair);
  m_shown.forget(player.chair);
}

bool Table::changeSeat(Seat& seat, int32_t chair) {
  const bool isFree = chair >= 0 && chair < P::kSeats && !players().contains(chair) && !m_stakes.contains(chair);
  if (m_phase != Phase::Betting || stakeOf(seat) || !isFree) return false;
  m_isMoving = true;
  leave(seat);
  enter(seat, noPassword, chair);
  m_isMoving = false;
  return true;
}

void Table::comeBack(Seat& seat) {
  const auto isOwn = [&seat](const auto& entry) { return entry.second.playerId == seat.playerId(); };
  const auto stake = std::ranges::find_if(m_stakes, isOwn);
  if (stake == m_stakes.end()) return;
  const int chair = stake->first;
  if (const auto other = players().find(chair); other != players().end() && !other->second.seat) unseat(chair);
  enter(seat, noPassword, chair);
}

void Table::greet(int chair, uint8_t face) {
  m_faces[chair] = face;
  broadcast(P::PLAYER_UPDATE, m_round, seating());
  m_faces.clear();
}

// --- the bets

void Table::woke() {
  m_phase = Phase::Resting;  // it may have fallen asleep while bets were open
  every(1, [this] {
    if (m_phase == Phase::Betting) broadcast(P::BET_UPDATE, m_round, millisecondsLeft(), seating());
    broadcast(P::PLAYER_UPDATE, m_round, seating());
  });
  every(7, [this] {
    for (const auto& [chair, player] : players())
      if (!player.seat && happens(chance(), 0.2)) return greet(chair, uint8_t(between(chance(), 1, P::kFaces)));
  });
  after(0.5, [this] { openBetting(); });
}

void Table::begin(Phase phase, double secs) {
  m_phase = phase;
  m_ends = now() + secs;
  for (const auto& [chair, player] : players()) entered(player);
}

void Table::entered(const Player& player) {
  if (player.seat) player.seat->host().betsUntil = m_phase == Phase::Betting ? m_ends : 0;
}

void Table::openBetting() {
  m_stakes.clear();
  ++m_round;
  begin(Phase::Betting, kBetting);
  broadcast(P::GAME_BETTING, m_round, millisecondsLeft());
  for (const auto& [chair, player] : players())
    if (!player.seat)
      after(1 + fraction(chance()) * (kBetting - 3), [this, mine = m_round, chair, id = player.id] {
        const auto guest = players().find(chair);
        if (mine == m_round && guest != players().end() && guest->second.id == id)
          bet(guest->second, P::kRisk * levels[size_t(roll(chance(), 3))]);
      });
  after(kBetting, [this] { closeBetting(); });
}

P::Code Table::bet(const Player& player, int32_t charged) {
  if (m_phase != Phase::Betting || m_stakes.contains(player.chair)) return P::BET_RESULT_ERROR_TIMING;
  if (charged % P::kRisk || std::ranges::count(levels, charged / P::kRisk) == 0) return P::BET_RESULT_CLIENT_ERROR;
  const Refusal refusal = player.purse->charge(charged);
  if (refusal == Refusal::None)
    m_stakes[player.chair] = {
        .playerId = player.id, .nickname = player.nickname, .purse = player.purse, .amount = charged / P::kRisk};
  return betResultOf<P::Code>(refusal);
}

void Table::closeBetting() {
  if (m_stakes.empty()) return rest();
  dealCards();
  m_firstCall.reset();
  const bool isOver = isNatural(m_banker.type);
  begin(Phase::Dealing, 1.5 + 0.25 * double(m_stakes.size()));
  const Hand banker = bankerFor(isOver);
  for (Seat* seat : seats())
    seat->reply(P::GAME_STOP_BETTING, m_round, int32_t(1000 * kDeciding), isOver ? 0 : m_stakes.begin()->first + 1,
                banker, seating(), callInfosFor(seat));
  after(m_ends - now() + 1, [this] {
    begin(Phase::Calling, kDeciding);
    isNatural(m_banker.type) ? draw() : askNext();
  });
}

// --- the cards

void Table::dealCards() {
  Seat* wisher = nullptr;
  for (Seat* seat : seats())
    if (!seat->wish.empty() && stakeOf(*seat)) wisher = seat;
  const std::string wish = wisher ? std::exchange(wisher->wish, {}) : "";
  const auto dealOnce = [&] {
    Cards pack(52);
    std::iota(pack.begin(), pack.end(), uint8_t(0));
    if (wish.starts_with("cards")) {  // those that a tester has set, in the places where they are dealt from
      size_t place = pack.size();
      for (const char set : wish.substr(5)) {
        --place;
        const auto found = std::ranges::find(pack, uint8_t(set));
        if (uint8_t(set) != kNoCard && found < pack.begin() + long(place) + 1)
          std::iter_swap(found, pack.begin() + long(place));
      }
    } else {
      mix(chance(), pack);
    }
    const auto three = [&pack] {
      const Cards cards(pack.rbegin(), pack.rbegin() + 3);
      pack.resize(pack.size() - 3);
      return cards;
    };
    if (wisher) m_stakes.at(playerAt(*wisher).chair).cards = three();
    m_bankerCards = three();
    for (auto& [chair, stake] : m_stakes)
      if (!wisher || !isMine(*wisher, chair)) stake.cards = three();
    m_banker = handOf({m_bankerCards.begin(), m_bankerCards.begin() + 2});
    return true;
  };
  if (wish.empty() || wish.starts_with("cards")) return void(dealOnce());

  // Whatever the player decides, it comes out as wished.
  drawUntil(dealOnce, [&](bool) {
    const Stake& mine = *stakeOf(*wisher);
    const Hand two = mine.hand(), three = handOf(mine.cards),
               banker = bankerCalls(m_banker) ? handOf(m_bankerCards) : m_banker;
    const bool isSettled = isNatural(two.type) || isNatural(m_banker.type);
    const auto comesOut = [&](const Hand& hand) {
      const int64_t won = profit(1, hand, banker);
      return wish == "lose" ? won < 0 : wish == "big" ? won > 1 : won > 0;
    };
    if (wish == "natural") return isNatural(two.type) && comesOut(two);
    if (wish == "three" || wish == "straight")
      return !isSettled && mustCall(two) && three.type == (wish == "three" ? Three : Straight) && comesOut(three);
    return (mustCall(two) || comesOut(two)) && (isSettled || comesOut(three)) && (!isSettled || comesOut(two));
  });
}

Hand Table::bankerFor(bool isOpen) const { return isOpen ? m_banker : hidden(); }

std::vector<PlayerCallInfo> Table::callInfosFor(const Seat* seat) const {
  std::vector<PlayerCallInfo> infos;
  for (const auto& [chair, stake] : m_stakes) {
    const Hand real = stake.hand();
    const Hand hand = !seat || isMine(*seat, chair) || isNatural(real.type) ? real : hidden();
    infos.push_back({chair, stake.nickname, stake.act, hand.cards, hand.type, hand.points, hand.odds});
  }
  return infos;
}

void Table::tellCalls(int awaited) const {
  for (Seat* seat : seats())
    seat->reply(P::GAME_CALL_UPDATE, m_round, int32_t(1000 * kDeciding), int32_t(awaited + 1), callInfosFor(seat));
}

void Table::askNext() {
  const auto next = std::ranges::find_if(
      m_stakes, [](const auto& entry) { return entry.second.act == P::None && !isNatural(entry.second.hand().type); });
  if (next == m_stakes.end()) {
    tellCalls(-1);
    return after(1.5, [this] { draw(); });
  }
  const int chair = next->first;
  tellCalls(chair);
  const auto byPoints = [this](int of) { return m_stakes.at(of).hand().points <= 5 ? P::Call : P::Fold; };
  const auto heard = [this](int of, P::ActType act) {
    Stake& stake = m_stakes.at(of);
    stake.act = mustCall(stake.hand()) ? P::Call : act;
    tellCalls(of);
  };
  m_calls.ask({chair}, {
                           .secs = kDeciding + kGrace,
                           .ofGuest = [=](const Player& guest) { return byPoints(guest.chair); },
                           .ofSilent = [](int) { return P::Fold; },
                           .heard = heard,
                           .over = [this] { after(0.8, [this] { askNext(); }); },
                           .leastPause = 0.8,
                           .mostPause = 2.6,
                       });
  if (!players().contains(chair)) return m_calls.forget(chair);
  if (const auto act = std::exchange(m_firstCall, {})) m_calls.answer(chair, *act);
}

// Who speaks first is told so with his cards, and need not wait until all have theirs.
bool Table::awaitsCall(const Seat& seat) const {
  const int chair = playerAt(seat).chair;
  if (m_phase != Phase::Dealing) return m_calls.awaits(chair);
  return !m_firstCall && !isNatural(m_banker.type) && m_stakes.begin()->first == chair &&
         !isNatural(m_stakes.begin()->second.hand().type);
}

bool Table::call(const Seat& seat, P::ActType act) {
  if (m_phase != Phase::Dealing) return m_calls.answer(playerAt(seat).chair, act);
  m_firstCall = act;
  return true;
}
void Table::shown(const Seat& seat) { m_shown.answer(playerAt(seat).chair, true); }

// --- the end

// What is charged covers the highest loss. Only what was lost, or the stake of who has not, counts as the bet.
void Table::draw() {
  if (bankerCalls(m_banker)) m_banker = handOf(m_bankerCards);
  begin(Phase::Showing, kShowing);
  m_draws.clear();
  std::set<int> watchers;
  for (auto& [chair, stake] : m_stakes) {
    const auto gain = int32_t(profit(stake.amount, stake.hand(), m_banker)), fee = std::max(gain, 0) * kFee / 100;
    const int32_t atRisk = std::max(stake.amount, -gain);
    const int32_t paid = gain < 0 ? 0 : stake.amount + gain - fee;
    stake.purse->refund(P::kRisk * stake.amount - atRisk);
    stake.purse->owe(paid);
    stake.purse->settle();
    stake.won = gain - fee;
    m_draws.push_back(
        {chair, stake.nickname, stake.amount, paid, fee, P::kRisk * stake.amount - atRisk, atRisk - stake.amount});
    watchers.insert(chair);
  }
  broadcast(P::PLAYER_UPDATE, m_round, seating());
  for (Seat* seat : seats()) catchUp(*seat);
  m_shown.ask(std::move(watchers), {
                                       .secs = kShowing,
                                       .ofGuest = [](const Player&) { return true; },
                                       .ofSilent = [](int) { return true; },
                                       .heard = [](int, bool) {},
                                       .over = [this] { after(0.5, [this] { rest(); }); },
                                       .leastPause = 11,
                                       .mostPause = 11.5,
                                   });
}

void Table::catchUp(Seat& seat) const {
  if (m_phase == Phase::Showing) seat.reply(P::GAME_DRAWING, m_round, m_banker, callInfosFor(nullptr), m_draws);
}

void Table::rest() {
  if (humans()) return openBetting();
  m_stakes.clear();
  m_phase = Phase::Resting;
  restIfEmpty();
}

}  // namespace backend::quibb9
