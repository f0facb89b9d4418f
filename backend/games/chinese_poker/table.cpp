#include "table.h"

namespace backend::chinese_poker {
namespace {

constexpr double kMatching = 9, kMore = 6, kDealing = 1, kSorting = 50, kLastCall = 3, kLongestShow = 90,
                 kLongestResult = 15, kPause = 9;

}  // namespace

Table::Table(Site site, const ChinesePoker_ThemeInfo& hall)
    : Room(std::move(site), {.chairs = P::kSeats, .guests = P::kSeats - 1}), m_hall(hall) {
  if (isOperator("round0")) m_round = uint32_t(-1);
}

// --- who is there

ChinesePoker_Seats Table::seating() const {
  ChinesePoker_Seats seats;
  for (int32_t chair = 0; chair < P::kSeats; ++chair) {
    ChinesePoker_PlayerInfo info{.m_iSeatID = chair};
    const auto fill = [&](uint32_t id, const std::string& name, const Purse& purse) {
      info.m_strPlayerName = name;
      info.m_iBalance = int32_t(purse.credit());
      info.m_iAvatarID = chair + P::kSeats * int32_t(id % (chair < 2 ? 3 : 2));  // no two at a table have the same
    };
    if (const auto hand = m_hands.find(chair); hand != m_hands.end())
      fill(hand->second.playerId, hand->second.nickname, *hand->second.purse);
    else if (const auto player = players().find(chair); player != players().end())
      fill(player->second.id, player->second.nickname, *player->second.purse);
    seats.push_back(info);
  }
  return seats;
}

const Table::Hand* Table::handOf(const Seat& seat) const {
  const auto hand = m_hands.find(playerAt(seat).chair);
  return hand != m_hands.end() && !hand->second.isLeft ? &hand->second : nullptr;
}

Seat* Table::seatOf(int chair) const {
  const auto player = players().find(chair);
  const auto hand = m_hands.find(chair);
  const bool isHis = player != players().end() && hand != m_hands.end() && !hand->second.isLeft;
  return isHis ? player->second.seat : nullptr;
}

void Table::left(const Player& player) {
  m_played.erase(player.id);
  if (m_phase == Phase::Matching && m_hands.contains(player.chair)) {
    giveBack(m_hands.at(player.chair));
    m_hands.erase(player.chair);
  }
  if (const auto hand = m_hands.find(player.chair); hand != m_hands.end()) hand->second.isLeft = true;
  m_sorting.forget(player.chair);
  m_shown.forget(player.chair);
}

bool Table::isDue(const Seat& seat) const {
  const auto played = m_played.find(seat.playerId());
  return played != m_played.end() && played->second >= m_hall.m_iPlayTime && m_hall.m_iHallType != P::HALL_TYPE_FREE;
}

void Table::say(int chair, int32_t type, int32_t emoji, int32_t to) {
  broadcast(P::CHAT, std::vector<ChinesePoker_ChatInfo>{{type, seating()[size_t(chair)], to, emoji}});
}

// --- the players gather

void Table::woke() {
  dropHands();
  m_phase = Phase::Resting;
  every(1, [this] {
    if (m_phase == Phase::Matching) broadcast(P::UPDATE_MATCHING, m_round, millisecondsLeft(), seating());
    if (m_phase != Phase::Sorting) return;
    std::vector<int8_t> states;
    for (int chair = 0; chair < P::kSeats; ++chair) {
      const auto hand = m_hands.find(chair);
      states.push_back(hand == m_hands.end() ? P::SORTING_NO_PLAYER : hand->second.laid ? P::SORTING_DONE : P::SORTING);
    }
    broadcast(P::UPDATE_SORTING_CARD, m_round, millisecondsLeft(), seating(), states);
  });
  every(8, [this] {
    const Player who = oneOf(chance(), players()).second;
    if (!who.seat && (m_phase == Phase::Drawing || happens(chance(), 0.3)))
      say(who.chair, 0, roll(chance(), P::kEmojis), 0);
  });
  after(0.5, [this] { openMatching(); });
}

void Table::begin(Phase phase, double secs) {
  m_phase = phase;
  m_ends = now() + secs;
  ++m_phases;
}

void Table::openMatching() {
  ++m_round;
  dropHands();
  begin(Phase::Matching, kMatching);
  for (const auto& [chair, player] : players()) {
    if (player.seat) tellMatching(*player.seat);
    entered(player);
  }
  after(kMatching, [this] { endMatching(); });
}

void Table::entered(const Player& player) {
  if (player.seat || m_phase != Phase::Matching) return;
  if (!m_hall.m_iBringInMoney || player.purse->charge(m_hall.m_iBringInMoney) == Refusal::None) takePart(player);
}

void Table::dropHands() {  // of a match that nobody has waited for
  for (const auto& [chair, hand] : m_hands) giveBack(hand);
  m_hands.clear();
}

void Table::giveBack(const Hand& hand) const {
  if (!m_hall.m_iBringInMoney) return;
  hand.purse->refund(m_hall.m_iBringInMoney);
  hand.purse->settle();
}

void Table::tellMatching(Seat& seat) { seat.reply(P::GAME_MATCHING, m_round, millisecondsLeft(), seating()); }

void Table::catchUp(Seat& seat) {
  constexpr int32_t kWorthJoining = 5000;
  if (m_phase == Phase::Matching && millisecondsLeft() >= kWorthJoining) tellMatching(seat);
}

P::EM_BET_RESULT_TYPE Table::bet(Seat& seat, int32_t amount) {
  const Player& player = playerAt(seat);
  if (m_phase != Phase::Matching || m_hands.contains(player.chair)) return P::BET_RESULT_ERROR_TIMING;
  if (amount != m_hall.m_iBringInMoney) return P::BET_RESULT_CLIENT_ERROR;
  if (amount && seat.purse().charge(amount) != Refusal::None) return P::BET_RESULT_LACK_MONEY;
  takePart(player);
  return P::BET_RESULT_SUCCESS;
}

void Table::takePart(const Player& player) {
  m_hands[player.chair] = {.playerId = player.id, .nickname = player.nickname, .purse = player.purse};
}

void Table::endMatching() {
  const bool hasHuman = std::ranges::any_of(m_hands, [this](auto& hand) { return seatOf(hand.first) != nullptr; });
  if (!hasHuman || m_hands.size() < 2) {  // it goes on until somebody comes
    m_ends = now() + kMore;
    return after(kMore, [this] { endMatching(); });
  }
  begin(Phase::Dealing, kDealing);
  broadcast(P::GAME_STOP_MATCHING, m_round, int32_t(0), seating());
  after(kDealing, [this] { deal(); });
}

// --- the cards

Cards Table::wishedCards(std::string_view wish) {
  const auto cardOf = [](int suit, int number) { return suit * table::kCardNumbers + number; };
  Cards cards;
  if (wish == "dragon")
    for (int number = 0; number < table::kCardNumbers; ++number)
      cards.push_back(cardOf(roll(chance(), table::kSuits), number));
  if (wish == "homerun") {  // five in a suit, four of a kind, three of a kind
    const int suit = roll(chance(), table::kSuits), lowest = between(chance(), 1, 3);
    for (int step = 0; step < 5; ++step) cards.push_back(cardOf(suit, lowest + step));
    for (int other = 0; other < table::kSuits; ++other) cards.push_back(cardOf(other, 12));
    for (int other = 0; other < 3; ++other) cards.push_back(cardOf(other, 11));
    cards.push_back(cardOf(suit, lowest + 5));
  }
  return cards;
}

void Table::dealCards() {
  Seat* wisher = nullptr;
  int chairOfWisher = 0;
  for (const auto& [chair, hand] : m_hands)
    if (Seat* seat = seatOf(chair); seat && !seat->wish.empty()) wisher = seat, chairOfWisher = chair;
  std::string wish = wisher ? std::exchange(wisher->wish, {}) : "";
  if (wish == "homerun" && m_hands.size() < 3) wish = "gun";  // it takes two opponents

  const auto dealOnce = [&] {
    Cards pack(table::kPack);
    std::iota(pack.begin(), pack.end(), 0);
    const Cards wished = wishedCards(wish);
    std::erase_if(pack, [&](int card) { return std::ranges::count(wished, card) > 0; });
    mix(chance(), pack);
    std::map<int, Rows> laid;
    for (auto& [chair, hand] : m_hands) {
      hand.cards = wisher && chair == chairOfWisher ? wished : Cards();
      while (hand.cards.size() < kHandSize) hand.cards.push_back(pack.back()), pack.pop_back();
      hand.suggestions = suggestionsFor(hand.cards, seatOf(chair) ? 3 : 1);
      if (wisher) laid[chair] = hand.suggestions[0].rows;
    }
    return laid;
  };
  if (!wisher) return void(dealOnce());
  drawUntil(dealOnce, [&](const std::map<int, Rows>& laid) {
    constexpr int kMuch = 8;
    const auto info = compare(laid, m_hall).m_vecAllPlayerWinInfo[size_t(chairOfWisher)];
    const int32_t points = info.m_iRealTotalWinPoint;
    if (wish == "lose") return points < 0;
    if (wish == "big") return points >= kMuch;
    if (wish == "dragon") return info.m_iWinType != 0 && points > 0;
    if (wish == "homerun") return info.m_cHomeRun != 0;
    if (wish == "gun") return points > 0 && info.m_cHomeRun == 0 && std::ranges::count(info.m_vecAllWinSeat, 1) > 0;
    return points > 0;
  });
}

void Table::deal() {
  dealCards();
  begin(Phase::Sorting, kSorting);
  m_hasStopped = false;
  std::set<int> chairs;
  for (const auto& [chair, hand] : m_hands) {
    chairs.insert(chair);
    if (Seat* seat = seatOf(chair)) {
      ChinesePoker_Deal dealt{0, ::chinese_poker::handOf(rowsFrom(hand.cards)), seating(), {}};
      for (const Suggestion& suggestion : hand.suggestions)
        dealt.m_vecBestResult.push_back(::chinese_poker::handOf(suggestion.rows, suggestion.style));
      seat->reply(P::GAME_SORTING_CARD, m_round, int32_t(1), dealt);
    }
  }
  const auto best = [this](int chair) { return m_hands.at(chair).suggestions[0].rows; };
  m_sorting.ask(std::move(chairs), {
                                       .secs = kSorting + kLastCall,
                                       .ofGuest = [=](const Player& guest) { return best(guest.chair); },
                                       .ofSilent = best,
                                       .heard = [this](int chair, const Rows& rows) { m_hands.at(chair).laid = rows; },
                                       .over = [this] { stopSorting(), after(0.5, [this] { draw(); }); },
                                       .leastPause = 6,
                                       .mostPause = 18,
                                   });
  after(kSorting, [this, mine = m_phases] {
    if (mine == m_phases) stopSorting();
  });
}

void Table::stopSorting() {
  if (!std::exchange(m_hasStopped, true)) broadcast(P::GAME_STOP_SORTING_CARD, m_round);
}

// What is not these thirteen cards in a sound order is laid for the player.
void Table::lay(Seat& seat, const ChinesePoker_PlayerHand& wished) {
  const Hand* hand = handOf(seat);
  if (!hand || m_phase != Phase::Sorting) return;
  const int chair = playerAt(seat).chair;
  bool isSound = !hand->laid;
  if (isSound) {
    const Rows rows = rowsOf(wished);
    isSound = isFull(rows) && std::ranges::is_permutation(allOf(rows), hand->cards) && !orderFaults(check(rows)).any();
    m_sorting.answer(chair, isSound ? rows : hand->suggestions[0].rows);
  }
  seat.reply(P::SORTING_CARD, int32_t(isSound ? 1 : -1), m_round, ::chinese_poker::handOf(*m_hands.at(chair).laid));
}

// --- the end

void Table::draw() {
  begin(Phase::Drawing, kLongestShow);
  std::map<int, Rows> laid;
  for (const auto& [chair, hand] : m_hands) laid[chair] = *hand.laid;
  m_drawing = compare(laid, m_hall);
  std::set<int> watchers;
  for (const auto& [chair, hand] : m_hands)
    if (Seat* seat = seatOf(chair)) {
      watchers.insert(chair);
      seat->reply(P::GAME_DRAWING, m_round, m_drawing, seating());
    }
  m_shown.ask(std::move(watchers), {
                                       .secs = kLongestShow,
                                       .ofSilent = [](int) { return true; },
                                       .heard = [](int, bool) {},
                                       .over = [this] { settle(); },
                                       .afterTheFirst = 10,
                                   });
}

void Table::shown(Seat& seat) { m_shown.answer(playerAt(seat).chair, true); }

// A bet is what was played for; what the bring-in held beyond that has only lain on the table.
void Table::settle() {
  begin(Phase::Result, kLongestResult);
  std::vector<ChinesePoker_PlayerWin> wins;
  for (const auto& [chair, hand] : m_hands) {
    const int32_t points = m_drawing.m_vecAllPlayerWinInfo[size_t(chair)].m_iRealTotalWinPoint;
    const int32_t stake = std::abs(points) * m_hall.m_iAntes,
                  fee = int32_t(int64_t(stake) * m_hall.m_iCommision / 1000);
    wins.push_back({chair, points > 0 ? stake - fee : -stake});
    if (!m_hall.m_iBringInMoney) continue;
    hand.purse->refund(m_hall.m_iBringInMoney - stake);
    if (points > 0) hand.purse->owe(2 * stake - fee);
    hand.purse->settle();
  }
  std::set<int> watchers;
  for (Seat* seat : seats()) {  // who has no part in the round learns that it is over
    const int chair = playerAt(*seat).chair;
    const bool hasPlayed = handOf(*seat) != nullptr;
    if (hasPlayed) watchers.insert(chair), ++m_played[seat->playerId()];
    const int32_t won = hasPlayed ? std::ranges::find(wins, chair, &ChinesePoker_PlayerWin::m_iSeatID)->m_iTotalWin : 0;
    seat->reply(P::GAME_RESULTING, m_round, won, wins, int32_t(hasPlayed && isDue(*seat)));
  }
  m_hands.clear();
  m_shown.ask(std::move(watchers), {
                                       .secs = kLongestResult,
                                       .ofSilent = [](int) { return true; },
                                       .heard = [](int, bool) {},
                                       .over = [this] { after(kPause, [this] { rest(); }); },
                                   });
}

void Table::rest() {
  if (humans()) return openMatching();
  m_phase = Phase::Resting;
  restIfEmpty();
}

}  // namespace backend::chinese_poker
