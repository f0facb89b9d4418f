#include "table.h"

#include <algorithm>

namespace backend::stud {
namespace {

// Seconds. The game shows each step before it takes the next one; the player has the level's time from then on.
constexpr double kGather = 2, kReady = 25, kSlack = 5, kAnte = 2.5, kCard = 0.5, kBet = 1.2, kShowHand = 4,
                 kCollect = 1.8, kChooser = 10, kKeep = 45, kOthersKeep = 8;
constexpr int kMostRaises = 3;
constexpr size_t kLast = kRowCards - 1;

}  // namespace

const std::vector<LobbyInfo>& levels() {
  static const auto kLevels = [] {
    std::vector<LobbyInfo> all;
    for (const int32_t base : {5, 20, 100}) {
      LobbyInfo level{.m_iLobbyNo = int32_t(all.size()), .m_iBase = base, .m_iMaxRoom = 50, .m_iPer = 50};
      level.m_iLowLimit = level.m_iBetUnit = 2 * base;
      level.m_iMaxLimit = 20 * base;
      level.m_iBringMin = 40 * base;
      level.m_iBringMax = 2000000000;
      level.m_iZezuRaruLimit = 200 * base;
      level.m_vTimeSet = {15, 15, 15, 15};
      level.m_cZezuRaruRound = 3;
      all.push_back(level);
    }
    return all;
  }();
  return kLevels;
}

Table::Table(Site site, const LobbyInfo& level)
    : Room(std::move(site), {.chairs = kSeats, .guests = 3}), m_level(level) {}

// --- who plays

int Table::numberOf(const Seat& seat) const {
  const auto hand = std::ranges::find(m_hands, seat.playerId(), &Hand::playerId);
  return hand == m_hands.end() || hand->isGone ? -1 : int(hand - m_hands.begin());
}

bool Table::plays(const Seat& seat) const { return numberOf(seat) >= 0; }

Seat* Table::seatOf(const Hand& hand) const {
  const auto player = players().find(hand.chair);
  return !hand.isGone && player != players().end() ? player->second.seat : nullptr;
}

std::set<int> Table::humanChairs() const {
  std::set<int> chairs;
  for (const Hand& hand : m_hands)
    if (seatOf(hand)) chairs.insert(hand.chair);
  return chairs;
}

bool Table::mayLeave(const Player& guest) {
  return std::ranges::none_of(m_hands, [&](const Hand& hand) { return hand.playerId == guest.id; });
}

void Table::left(const Player& player) {
  m_waiting.erase(player.id);
  const auto hand = std::ranges::find(m_hands, player.id, &Hand::playerId);
  if (hand == m_hands.end() || hand->isGone) return;
  hand->isGone = true;
  m_ready.forget(player.chair);
  m_bets.forget(player.chair);
  m_choices.forget(player.chair);
  m_keep.forget(player.chair);
}

void Table::wait(Seat& seat) {
  m_waiting.insert(seat.playerId());
  if (m_phase == Phase::Gathering) gather();
}

void Table::gather() {
  if (std::exchange(m_isGathering, true)) return;
  after(kGather + 2 * fraction(chance()), [this] {
    m_isGathering = false;
    seatPlayers();
  });
}

void Table::seatPlayers() {
  if (m_phase != Phase::Gathering || m_waiting.empty()) return;
  m_hands.clear();
  m_wish.clear();
  int people = between(chance(), 2, kSeats);
  for (const auto& [chair, player] : players())
    if (player.seat && m_waiting.contains(player.id) && m_wish.empty()) m_wish = std::exchange(player.seat->wish, {});
  if (m_wish.ends_with("players")) people = m_wish[0] - '0';
  if (m_wish == "split" || m_wish == "big") people = kSeats - 1;
  people = std::max(people, int(m_waiting.size()));
  int guests = people - int(m_waiting.size());
  for (const auto& [chair, player] : players()) {
    const bool plays =
        player.seat ? m_waiting.contains(player.id) : player.purse->credit() >= m_level.m_iBringMin && guests-- > 0;
    if (plays) m_hands.push_back({player.id, player.nickname, chair, player.purse});
  }
  if (m_hands.size() < 2) return gather();  // until a guest has come
  m_waiting.clear();
  m_phase = Phase::Seating;
  m_foldWinner = -1;

  ZEZURARU_GAME_INFO_ACK info{.m_iLobbyNo = m_level.m_iLobbyNo};
  info.m_sBroadNo = std::to_string(10000 * number() + ++m_number);
  info.m_iRoomID = number();
  info.m_iPeople = int32_t(m_hands.size());
  for (const Hand& hand : m_hands) {
    info.m_vIconNo.push_back(int32_t(hand.chair));
    info.m_vNameNo.push_back(int32_t(hand.playerId % 8));
    info.m_iBringCoin.push_back(int32_t(std::min<int64_t>(hand.purse->credit(), m_level.m_iZezuRaruLimit)));
    info.m_vStoreID.push_back({std::to_string(hand.playerId)});
    info.m_vUserName.push_back({hand.nickname});
  }
  m_stakes.begin(info.m_iBringCoin);
  for (size_t i = 0; i < m_hands.size(); ++i) {
    info.m_iSortID = int32_t(i);
    if (Seat* seat = seatOf(m_hands[i])) seat->reply(ZEZURARU_G2U_GAME_INFO_ACK, int32_t(0), info);
  }
  m_ready.ask(humanChairs(), {
                                 .secs = kReady,
                                 .ofSilent = [](int) { return true; },
                                 .heard = [](int, bool) {},
                                 .over = [this] { deal(); },
                             });
}

// --- the cards

void Table::dealCards() {
  size_t wisher = 0;
  while (wisher + 1 < m_hands.size() && !seatOf(m_hands[wisher])) ++wisher;
  const auto dealOnce = [this] {
    std::vector<int8_t> cards = pack();
    mix(chance(), cards);
    std::vector<::table::PokerHand> hands;
    for (Hand& hand : m_hands) {
      hand.cards.assign(cards.end() - kRowCards, cards.end());
      cards.resize(cards.size() - kRowCards);
      hands.push_back(handOf(hand.cards));
    }
    return hands;
  };
  drawUntil(dealOnce, [&](const std::vector<::table::PokerHand>& hands) {
    int better = 0, equal = 0;
    for (size_t i = 0; i < hands.size(); ++i) {
      const int order = compareHands(hands[i], hands[wisher]);
      better += order > 0;
      equal += order == 0 && i != wisher;
    }
    if (m_wish == "win" || m_wish == "big" || m_wish == "showhand") return better + equal == 0;
    if (m_wish == "lose") return better > 0;
    if (m_wish == "split") return better == 0 && equal > 0;
    if (m_wish == "royal") return prizeOf(hands[wisher]) == PRIZE_ROYAL_FLUSH;
    if (m_wish.starts_with("hand")) return prizeOf(hands[wisher]) == m_wish.back() - '0';
    if (m_wish.starts_with("place")) return better == std::min(m_wish.back() - '1', int(hands.size()) - 1);
    return true;
  });
}

void Table::deal() {
  m_phase = Phase::Playing;
  for (size_t i = 0; i < m_hands.size(); ++i) {
    Hand& hand = m_hands[i];
    if (hand.isGone || hand.purse->charge(m_level.m_iBase) != Refusal::None) {
      if (Seat* seat = seatOf(hand)) seat->reply(ZEZURARU_G2U_CHARGE_ACK, int32_t(1), ZEZURARU_CHARGE_ACK{});
      m_stakes.act(int(i), PLAYER_ACT_FOLD, 0);
    } else {
      m_stakes.seats[i].payed = m_level.m_iBase;
    }
  }
  if (m_stakes.stillIn() < 2) return settle();
  dealCards();
  m_turn = -1;
  nextTurn();
}

Cards Table::openCards(int number) const {
  const Hand& hand = m_hands[size_t(number)];
  Cards open(hand.cards.begin() + 1, hand.cards.begin() + std::min(m_turn + 2, int(kLast)));
  if (hand.turnedUp >= 0) open.push_back(hand.cards[size_t(hand.turnedUp)]);
  return open;
}

void Table::nextTurn() {
  if (m_stakes.stillIn() < 2 || ++m_turn == kTurns) return settle();
  for (Hand& hand : m_hands) hand.hasActed = false, hand.raises = 0;
  tellCards();
  const double shown = kCard * double(m_stakes.stillIn()) * (m_turn == 0 ? 2 : 1) + (m_turn == 0 ? kAnte : 0.5);
  after(shown, [this] { m_turn == kTurns - 1 ? askForChoice() : beginBetting(); });
}

void Table::tellCards() {
  const int first = bestOpen();
  Cards open;
  for (size_t i = 0; i < m_hands.size(); ++i)
    open.push_back(m_stakes.seats[i].folded && m_turn ? kHidden
                                                      : m_hands[i].cards[size_t(std::min(m_turn + 1, int(kLast)))]);
  Ints bets;
  for (const auto& seat : m_stakes.seats) bets.push_back(seat.payed);
  for (const Hand& hand : m_hands) {
    Seat* seat = seatOf(hand);
    if (!seat) continue;
    const uint8_t type = ofTurn(ZEZURARU_G2U_1ST_CARD_ACK, m_turn);
    if (m_turn == 0)
      seat->reply(type, int32_t(0), ZEZURARU_1ST_CARD_ACK{open, hand.cards[0], uint8_t(first)});
    else if (m_turn < kTurns - 1)
      seat->reply(type, int32_t(0), ZEZURARU_NEXT_CARD{bets, open, uint8_t(first)});
    else
      seat->reply(type, int32_t(0), ZEZURARU_4TH_CARD{bets, hand.cards[kLast], prizeOf(handOf(hand.cards))});
  }
}

// --- which hidden card is turned up

void Table::askForChoice() {
  std::set<int> chairs;
  for (size_t i = 0; i < m_hands.size(); ++i) {
    if (m_stakes.seats[i].folded) continue;
    if (m_hands[i].isGone || m_stakes.isShowHanded || m_stakes.isAllIn(int(i)))
      m_hands[i].turnedUp = kLast;
    else
      chairs.insert(m_hands[i].chair);
  }
  const auto handAt = [this](int chair) { return std::ranges::find(m_hands, chair, &Hand::chair); };
  m_choices.ask(std::move(chairs), {.secs = m_level.m_vTimeSet.back() + kChooser,
                                    .ofGuest =
                                        [handAt](const Player& guest) {  // the higher one stays a secret
    const Cards& cards = handAt(guest.chair)->cards;
    return rankOf(cards[0]) < rankOf(cards[kLast]) ? 0 : int(kLast);
  },
                                    .ofSilent = [](int) { return int(kLast); },
                                    .heard =
                                        [this, handAt](int chair, int slot) {
    handAt(chair)->turnedUp = slot;
    tellChoices(kNobody);
  },
                                    .over =
                                        [this] {
    tellChoices(bestOpen());
    after(kBet, [this] { beginBetting(); });
  },
                                    .leastPause = isAmongGuests() ? 1.0 : 4,
                                    .mostPause = isAmongGuests() ? 2.0 : 7});
}

void Table::tellChoices(int nowCall) const {
  Cards chosen;
  for (const Hand& hand : m_hands) chosen.push_back(hand.turnedUp < 0 ? kHidden : hand.cards[size_t(hand.turnedUp)]);
  tell(ZEZURARU_G2U_4TH_CHOSE_CARD_UPDATA, int32_t(0), ZEZURARU_4TH_CHOSE_CARD_UPDATA{chosen, uint8_t(nowCall)});
}

void Table::choose(Seat& seat, int slot) { m_choices.answer(playerAt(seat).chair, slot == 0 ? 0 : int(kLast)); }

// --- bets

int32_t Table::owes(int number) const {
  int32_t most = 0;
  for (const auto& seat : m_stakes.seats) most = std::max(most, seat.payed);
  return most - m_stakes.seats[size_t(number)].payed;
}

int Table::nextAfter(int number) const {
  if (m_stakes.stillIn() < 2) return kNobody;
  const int people = int(m_hands.size());
  for (int step = 1; step <= people; ++step) {
    const int next = (number + step) % people;
    if (m_stakes.seats[size_t(next)].folded || m_stakes.isAllIn(next)) continue;
    if (owes(next) > 0 || (!m_hands[size_t(next)].hasActed && !m_stakes.isShowHanded)) return next;
  }
  return kNobody;
}

// The best open cards of those who can still bet.
int Table::bestOpen() const {
  int best = -1;
  for (int i = 0; i < int(m_hands.size()); ++i) {
    if (m_stakes.seats[size_t(i)].folded || (!m_stakes.isShowHanded && m_stakes.isAllIn(i))) continue;
    if (best < 0 || compareHands(handOf(openCards(i)), handOf(openCards(best))) > 0) best = i;
  }
  return std::max(best, 0);
}

void Table::beginBetting() {
  if (m_stakes.isShowHanded) return nextTurn();
  const int first = bestOpen();
  if (m_turn == 0)  // who has gone before the cards came
    for (size_t i = 0; i < m_hands.size(); ++i)
      if (m_stakes.seats[i].folded) tellAct(int(i), {PLAYER_ACT_FOLD, 0}, 0, first);
  ask(first);
}

void Table::ask(int number) {
  const Hand& hand = m_hands[size_t(number)];
  m_asked = number;
  if (hand.isGone) return heard(number, {PLAYER_ACT_FOLD, 0});
  if (Seat* seat = seatOf(hand))
    seat->reply(ofTurn(ZEZURARU_G2U_1ST_ROLL_REQ, m_turn), ZEZURARU_ROLL_REQ{uint8_t(number), owes(number)});
  const bool isHurried = isAmongGuests();
  m_bets.ask({hand.chair}, {
                               .secs = m_level.m_vTimeSet[size_t(m_turn)] + kSlack,
                               .ofGuest = [this, number](const Player&) { return guess(number); },
                               .ofSilent = [](int) { return ZEZURARU_ROLL_ACK{PLAYER_ACT_FOLD, 0}; },
                               .heard = [this, number](int, const ZEZURARU_ROLL_ACK& answer) { heard(number, answer); },
                               .over = [] {},
                               .leastPause = isHurried ? 0.5 : 1.4,
                               .mostPause = isHurried ? 1 : 3.6,
                           });
}

void Table::act(Seat& seat, int turn, const ZEZURARU_ROLL_ACK& answer) {
  if (turn == m_turn) m_bets.answer(playerAt(seat).chair, answer);
}

ZEZURARU_ROLL_ACK Table::sound(int number, const ZEZURARU_ROLL_ACK& wished) const {
  const int32_t call = owes(number), room = m_stakes.room(number);
  const auto answer = [&](PlayerActID act, int32_t amount) { return m_stakes.answer(number, act, amount); };
  const auto stay = [&] { return answer(call > 0 ? PLAYER_ACT_CALL : PLAYER_ACT_PASS, call); };
  switch (wished.m_cPlayerAct) {
    case PLAYER_ACT_CALL:
    case PLAYER_ACT_PASS:
      return wished.m_iBet >= call ? stay() : ZEZURARU_ROLL_ACK{PLAYER_ACT_FOLD, 0};
    case PLAYER_ACT_BET:
    case PLAYER_ACT_RAISE: {
      if (m_stakes.isShowHanded || m_hands[size_t(number)].raises >= kMostRaises) return stay();
      const int32_t least = std::min(call + 1, room);
      return answer(call > 0 ? PLAYER_ACT_RAISE : PLAYER_ACT_BET,
                    std::clamp(wished.m_iBet, least, std::max(least, call + m_level.m_iMaxLimit)));
    }
    case PLAYER_ACT_ZEZURARU:
      return answer(PLAYER_ACT_ZEZURARU, room);
    default:
      return {PLAYER_ACT_FOLD, 0};
  }
}

// All players have folded, and wait for the end: the guests make short work of it.
bool Table::isAmongGuests() const {
  for (size_t i = 0; i < m_hands.size(); ++i)
    if (seatOf(m_hands[i]) && !m_stakes.seats[i].folded) return false;
  return true;
}

ZEZURARU_ROLL_ACK Table::guess(int number) {
  const int32_t call = owes(number), room = m_stakes.room(number);
  if (m_wish == "fold") return {PLAYER_ACT_FOLD, 0};
  if (m_wish == "showhand" && m_turn == 1) return {PLAYER_ACT_ZEZURARU, room};
  const Hand& hand = m_hands[size_t(number)];
  const int32_t unit = m_level.m_iBetUnit;
  const bool isHurried = isAmongGuests();
  if (m_wish == "big" && hand.raises == 0 && !isHurried) return {PLAYER_ACT_RAISE, call + m_level.m_iMaxLimit / 2};
  if (!m_wish.empty() && !isHurried) return {PLAYER_ACT_CALL, call};

  View view{.own = Cards(hand.cards.begin(), hand.cards.begin() + m_turn + 2), .others = {}};
  int32_t pot = 0;
  for (size_t other = 0; other < m_hands.size(); ++other) {
    pot += m_stakes.seats[other].payed;
    if (int(other) != number && !m_stakes.seats[other].folded) view.others.push_back(openCards(int(other)));
  }
  const double hope = hopeOf(chance(), view), fair = 1.0 / double(view.others.size() + 1);
  const double price = double(std::min(call, room)) / double(pot + std::min(call, room));
  if (isHurried && hope < fair) return {PLAYER_ACT_FOLD, 0};
  const bool isStrong = hope > std::min(0.85, 1.45 * fair);
  if (isStrong && hand.raises < 2 && happens(chance(), 0.55)) {
    const auto steps = between(chance(), 1, std::max(1, int(double(m_level.m_iMaxLimit / unit) * (hope - fair))));
    return {PLAYER_ACT_RAISE, call + steps * unit};
  }
  const bool isWorthIt = call >= room ? hope > price + 0.08 : hope > price * 0.95 || happens(chance(), 0.08);
  return call == 0 || isWorthIt ? ZEZURARU_ROLL_ACK{PLAYER_ACT_CALL, call} : ZEZURARU_ROLL_ACK{PLAYER_ACT_FOLD, 0};
}

void Table::heard(int number, const ZEZURARU_ROLL_ACK& wished) {
  Hand& hand = m_hands[size_t(number)];
  ZEZURARU_ROLL_ACK answer = sound(number, wished);
  const int32_t call = owes(number);
  if (answer.m_iBet > 0 && hand.purse->chargeMore(answer.m_iBet) != Refusal::None) {
    if (Seat* seat = seatOf(hand)) seat->reply(ZEZURARU_G2U_CHARGE_ACK, int32_t(1), ZEZURARU_CHARGE_ACK{});
    answer = {PLAYER_ACT_FOLD, 0};
  }
  m_stakes.act(number, PlayerActID(answer.m_cPlayerAct), answer.m_iBet);
  hand.hasActed = true;
  if (answer.m_iBet > call) ++hand.raises;
  m_asked = kNobody;

  const int next = nextAfter(number);
  tellAct(number, answer, call, next);
  const double shown = answer.m_cPlayerAct == PLAYER_ACT_ZEZURARU ? kShowHand : kBet;
  if (next == kNobody)
    after(shown + kCollect, [this] { nextTurn(); });
  else
    after(shown, [this, next] { ask(next); });
}

void Table::tellAct(int number, const ZEZURARU_ROLL_ACK& answer, int32_t call, int next) const {
  ZEZURARU_ROLL_UPDATA update{uint8_t(number), answer.m_cPlayerAct, std::min(answer.m_iBet, call)};
  update.m_iRaiseBet = answer.m_iBet - update.m_iCallBet;
  for (const auto& seat : m_stakes.seats) update.m_iTotalBet += seat.payed;
  update.m_cNowCall = uint8_t(next);
  const uint8_t type = ofTurn(ZEZURARU_G2U_1ST_ROLL_UPDATA, m_turn);
  if (m_turn < kTurns - 1)
    tell(type, int32_t(0), update);
  else
    tell(type, int32_t(0), ZEZURARU_4TH_ROLL_UPDATA{Cards(m_hands.size(), kHidden), update});
}

// --- the end

void Table::settle() {
  const bool isShown = m_stakes.stillIn() > 1;
  std::vector<::table::PokerHand> hands;
  for (const Hand& hand : m_hands) hands.push_back(handOf(hand.cards));
  const std::vector<Share> shares = shareOut(m_stakes, hands, m_level.m_iPer);
  int best = -1;
  for (int i = 0; i < int(hands.size()); ++i)
    if (!m_stakes.seats[size_t(i)].folded && (best < 0 || compareHands(hands[size_t(i)], hands[size_t(best)]) > 0))
      best = i;
  if (!isShown) m_foldWinner = best;

  ZEZURARU_SETTLE record;
  for (size_t i = 0; i < m_hands.size(); ++i) {
    const Hand& hand = m_hands[i];
    const auto& seat = m_stakes.seats[i];
    const bool shows = isShown && !seat.folded;
    record.m_vBet.push_back(seat.payed);
    record.m_vSelfOpe.push_back(shows ? hand.cards[hand.turnedUp == 0 ? kLast : 0] : kHidden);
    record.m_vWinner.push_back(!seat.folded && best >= 0 && compareHands(hands[i], hands[size_t(best)]) == 0);
    record.m_vZezuRaru.push_back(m_stakes.isShowHanded && !seat.folded);
    record.m_vWinLose.push_back(shares[i].win - shares[i].drawn - seat.payed);
    record.m_vWinValue.push_back(shares[i].win);
    record.m_vWinPerValue.push_back(shares[i].drawn);
    record.m_vCardType.push_back(shows ? prizeOf(hands[i]) : PRIZE_NONE);
    record.m_iTotalBet += seat.payed;
    if (shares[i].win > 0) hand.purse->owe(shares[i].win - shares[i].drawn);
    hand.purse->settle();
  }
  m_phase = Phase::Keeping;
  tell(ZEZURARU_G2U_SETTLE, int32_t(0), record);
  m_keep.ask(
      humanChairs(),
      {
          .secs = kKeep,
          .ofSilent = [](int) { return false; },
          .heard = [this](int chair, bool keeps) { std::ranges::find(m_hands, chair, &Hand::chair)->keeps = keeps; },
          .over = [this] { finish(); },
          .afterTheFirst = kOthersKeep,
      });
}

void Table::showCard(const Seat& seat) {
  if (m_phase != Phase::Keeping || numberOf(seat) != m_foldWinner || m_foldWinner < 0) return;
  const Hand& hand = m_hands[size_t(m_foldWinner)];
  tell(ZEZURARU_G2U_SHOWCARD_ACK,
       ZEZURARU_SHOWCARD_ACK{uint8_t(m_foldWinner), hand.cards[hand.turnedUp == 0 ? kLast : 0]});
}

void Table::finish() {
  tell(ZEZURARU_G2U_FINISH_KEEP);
  m_phase = Phase::Gathering;
  for (const Hand& hand : std::exchange(m_hands, {}))
    if (Seat* seat = seatOf(hand); seat && !hand.keeps) leave(*seat);
  if (!m_waiting.empty()) gather();
  restIfEmpty();
}

// --- for the audit

uint8_t Table::awaited(const Seat& seat) const {
  const int number = numberOf(seat);
  if (number < 0) return 0;
  const int chair = m_hands[size_t(number)].chair;
  if (m_ready.awaits(chair)) return ZEZURARU_U2G_1ST_CARD_REQ;
  if (m_bets.awaits(chair)) return ofTurn(ZEZURARU_U2G_1ST_ROLL_ACK, m_turn);
  if (m_choices.awaits(chair)) return ZEZURARU_U2G_4TH_CHOSE_CARD_ACK;
  return m_keep.awaits(chair) ? ZEZURARU_U2G_KEEP_ACK : 0;
}

}  // namespace backend::stud
