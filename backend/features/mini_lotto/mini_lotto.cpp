// Mini lotto: a draw every minute and a quarter. The award number is the sum of all numbers that were sent, less the
// sixth from the end. Its last three and two digits are "top 3" and "top 2", the two before the top 3 "bottom 2".

#include <algorithm>

#include "backend/features/mini_stakes/stakes.h"
#include "lobby/minigames/lotto/protocol.h"

namespace backend::mini_lotto {
namespace {

using namespace ::lotto;

constexpr uint32_t service = 25;
// Counted from the start of the round, betting ends at second 55, the draw is at 56, wins are paid
// at 61 and the next round starts at 75.
constexpr int betTime = 55, drawsAt = betTime + 1, paysAt = drawsAt + 5, roundTime = paysAt + 14;  // seconds
constexpr int guestsRestAt = betTime - 4;  // so that a player can have the last word
constexpr int32_t bonusBet = 500, mostStake = 1'000'000, listLimit = 100'000;
constexpr size_t shownNumbers = 18, mostWagers = 40;
// The sender of the last number gets 25, that of the seventeenth from the end 15.
constexpr std::pair<size_t, int32_t> prizes[] = {{1, 25}, {17, 15}};  // by the place from the end
// The odds stand in the order of the bet titles, which count from 1, so winOf() takes one off to
// find its entry.
const std::vector<int32_t> odds{90, 90, 900, 5, 5}, chips{1, 5, 10, 50, 100, 1000};

// Tells how often a wager is met by the drawn value, which is a single digit for titles of width
// 1. A pack of width 3 looks at the first two and the last two digits, so 77 is met twice by 777.
// A pack of width 2 counts once, even when both digits fit.
int hitsOf(const BetRecord& wager, int32_t drawn) {
  switch (wager.kind.mode) {
    case BetMode::Odd:
    case BetMode::Even:
      return drawn % 2 == (wager.kind.mode == BetMode::Odd);
    case BetMode::Front:
    case BetMode::Behind:
      return (drawn < wager.kind.numbers() / 2) == (wager.kind.mode == BetMode::Front);
    case BetMode::Pack:
      if (wager.kind.width() == 3) return (drawn / 10 == wager.Number) + (drawn % 100 == wager.Number);
      return drawn / 10 == wager.Number || drawn % 10 == wager.Number;
    default:
      return drawn == wager.Number;
  }
}

// Cuts the digits that a title plays for out of the award. Of 1234567, top 3 is 567, top 2 is 67
// and bottom 2 is 34.
int32_t winOf(const BetRecord& wager, int64_t award) {
  const BetTitle title = wager.kind.title;
  const bool isBottom = title == BetTitle::Bottom2 || title == BetTitle::Bottom2Any1;
  const auto drawn = int32_t(isBottom ? award / 1000 % 100 : award % (title == BetTitle::Top3 ? 1000 : 100));
  const int32_t high = drawn / 10, low = drawn % 10;
  // A wager on one digit is tried against both drawn digits, but a double counts once: 7 is met
  // once by 67 and once by 77, while Odd is met twice by 35.
  const int hits =
      wager.kind.width() > 1 ? hitsOf(wager, drawn) : hitsOf(wager, high) + (low != high && hitsOf(wager, low));
  // The stake is split evenly over the numbers covered. take() accepts only multiples of that
  // count, so the division leaves no rest.
  return wager.Bet / wager.kind.covers() * odds[size_t(title) - 1] * hits;
}

// The one round that all players share. tick() moves it on by a second at a time, while seats join
// it, bet in it and are told of each step. The tickets belong to accounts and not to seats.
class Kiosk {
 public:
  explicit Kiosk(Feature& feature) : m_feature(feature) {}

  void tick() {
    if (m_round == 0) return;  // nobody has come yet
    m_second = (m_second + 1) % roundTime;
    // begin() goes first, so that the message carries the new round's number.
    if (m_second == 0) begin(), tell(MGML2U_GAME_LOTTO_START, m_round, betTime);
    if (m_second < guestsRestAt && happens(chance(), 0.4)) guestSends();
    // The state closes the betting before deal() looks at the wagers, and deal() goes before the
    // message, so that the total shown is already the final one.
    if (m_second == betTime) m_state = GAMESET_STATE_LOTTO_END, deal(), tell(MGML2U_GAME_LOTTO_END, block());
    if (m_second == drawsAt)
      m_state = GAMESET_STATE_DRAWING, tell(MGML2U_GAME_DRAWING, block(), awardText(), roundTime - paysAt);
    if (m_second == paysAt) m_state = GAMESET_STATE_RESULTING, pay();
    // Second 55 falls between these two updates and sends just the end of the betting.
    if (m_second < betTime) tell(MGML2U_UPDATE_LOTTO_STATE, block(), remainMs());
    if (m_second >= drawsAt) tell(MGML2U_UPDATE_RESULT_STATE, block(), remainMs(), awardText());
  }

  void seat(Seat& seat) {
    // The first player to come starts the clock. begin() adds one, so the first round is 4201, and
    // from then on rounds follow one another even with nobody there.
    if (m_round == 0) m_round = 4200, begin();
    const RoundBlock now = block();
    seat.reply(MGML2U_JOIN_COMPLETE, JoinComplete{betTime,
                                                  m_round,
                                                  m_state,
                                                  betTime,
                                                  paysAt - drawsAt,
                                                  roundTime - paysAt,
                                                  odds,
                                                  chips,
                                                  {},
                                                  now.TotalNumber,
                                                  now.NumberDataList,
                                                  remainMs(),
                                                  bonusBet});
  }

  void bet(Seat& seat, uint32_t round, BetRecord bet) {
    // take() fills in the time and the wager's number, so the reply returns the completed bet.
    if (const BetResult result = take(seat, round, bet); result != Taken) return seat.reply(MGML2U_BET_ACK, result);
    seat.reply(MGML2U_BET_ACK, Taken, m_round, bet);
  }

  void tellWagers(Seat& seat) {
    std::string all;
    for (const BetRecord& w : m_tickets[&seat.account()].wagers) {
      // Each wager becomes six numbers with a comma after each, then its time and a semicolon.
      for (const int32_t field : {w.CountID, w.Bet, w.Win, w.Number, int32_t(w.kind.title), int32_t(w.kind.mode)})
        all += std::to_string(field) + ",";
      all += w.AckTime + ";";
    }
    seat.reply(MGML2U_G2U_BET_RECORD_ACK, m_round, 0, 0, 0, Narrow{all});
  }

 private:
  struct Ticket {  // a player's in this round; it is paid even when the player has left
    // Null until a first wager has been charged, which is how pay() knows a ticket with nothing to
    // settle.
    Purse* purse = nullptr;
    std::vector<BetRecord> wagers;
    std::vector<WinData> wins;
  };
  struct Sent {
    std::string player;
    int32_t number;
  };

  Chance& chance() const { return m_feature.house().chance; }
  // Counts down to the end of betting and then to the end of the round: 5000 at second 50, 19,000
  // at second 56.
  int32_t remainMs() const { return ((m_second < betTime ? betTime : roundTime) - m_second) * 1000; }
  // Needs more than kSubtracted numbers in the list, which begin() provides for.
  int64_t award() const { return m_total - fromEnd(kSubtracted + 1).number; }
  Narrow awardText() const { return {std::to_string(award())}; }
  // Places count from 1, the newest number, and must not exceed the list's size.
  const Sent& fromEnd(size_t place) const { return m_sent[m_sent.size() - place]; }
  template <class... A>
  void tell(uint8_t type, const A&... fields) {
    for (Seat* seat : m_feature.seatsAt(service)) seat->reply(type, fields...);
  }

  // Drops the last round's tickets, which pay() has settled by then. Guests send numbers at once
  // until there is one to take off, as award() is used from the draw on whether or not players
  // sent any.
  void begin() {
    ++m_round, m_state = GAMESET_STATE_LOTTO_START, m_total = 0;
    m_sent.clear(), m_tickets.clear();
    while (m_sent.size() <= kSubtracted) guestSends();
  }

  // Keeps m_total equal to the sum of the list. Whatever changes a number in the list has to
  // change the total as well, as deal() does.
  void add(const std::string& player, int32_t number) { m_sent.push_back({player, number}), m_total += number; }
  void guestSends() { add(madeUpName(chance()), between(chance(), 1, listLimit - 1)); }

  RoundBlock block() const {
    RoundBlock now{m_round, std::to_string(m_total), "", int32_t(m_sent.size()), int32_t(m_tickets.size()), {}};
    // The newest number comes first, and no more than 18 are shown.
    for (size_t place = 1; place <= std::min(shownNumbers, m_sent.size()); ++place)
      now.NumberDataList.push_back({int32_t(place), fromEnd(place).player, fromEnd(place).number});
    return now;
  }

  // Checks everything before it charges, so that a refused bet costs nothing, and has no way to
  // fail after the charge.
  BetResult take(Seat& seat, uint32_t round, BetRecord& bet) {
    // The client names the round it means, so a late bet is refused instead of landing in the next
    // one.
    if (round != m_round || m_state != GAMESET_STATE_LOTTO_START) return TooLate;
    bet.AckTime = dateText(m_feature.house().unixTime(), "%H:%M:%S");
    // Sending a number is free and leaves no wager. It moves the award and may win a prize by its
    // place, for which pay() asks for a stake.
    if (bet.type == BetType::Number) {
      if (bet.Number < 1 || bet.Number >= listLimit) return WrongData;
      add(seat.account().name, bet.Number);
      return Taken;
    }
    Ticket& ticket = m_tickets[&seat.account()];
    const Kind kind = bet.kind;
    if (bet.type != BetType::Bet || !kind.isKnown() || (kind.mode == BetMode::Pack && kind.width() == 1))
      return WrongData;
    // An account may place up to 40 wagers in a round, and CountID numbers them from 1.
    if (bet.Bet < 1 || bet.Bet > mostStake || bet.Bet % kind.covers() || ticket.wagers.size() == mostWagers)
      return WrongData;
    if (bet.Number < 0 || bet.Number >= kind.numbers()) return WrongData;
    if (mini::charge(seat, bet.Bet) != Refusal::None) return NoCredit;
    bet.CountID = int32_t(ticket.wagers.size()) + 1;
    ticket.purse = &seat.purse();
    ticket.wagers.push_back(bet);
    return Taken;
  }

  // A deal is given by changing the number of the round's first guest, or the second's where that one is taken off.
  void deal() {
    for (Seat* seat : m_feature.seatsAt(service)) {
      const auto ticket = m_tickets.find(&seat->account());
      // A wish without a wager is kept for a later round.
      if (seat->wish.empty() || ticket == m_tickets.end() || ticket->second.wagers.empty()) continue;
      // The wish is used up here. For "lose" the sign turns the search for the highest win into
      // one for the lowest.
      const int sign = std::exchange(seat->wish, "") == "lose" ? -1 : 1;
      // With exactly six numbers the first is the one taken off, and changing it would leave the
      // award as it is, so the index becomes 1.
      int32_t& changed = m_sent[m_sent.size() == kSubtracted + 1].number;
      // The award without the changed number, so each candidate needs one addition and not a new
      // sum.
      const int64_t rest = award() - changed;
      const auto worth = [&](int32_t number) {
        int64_t won = 0;
        for (const BetRecord& wager : ticket->second.wagers) won += winOf(wager, rest + number);
        return sign * won;
      };
      int32_t best = changed;
      // A number must be strictly better to replace the best so far, so the present one stays
      // where nothing improves on it.
      for (int64_t most = worth(best), number = 1; number < listLimit; ++number)
        if (const int64_t now = worth(int32_t(number)); now > most) most = now, best = int32_t(number);
      m_total += best - std::exchange(changed, best);
    }
  }

  void pay() {
    for (auto& [account, ticket] : m_tickets) {
      if (!ticket.purse) continue;
      // The win is stored in the wager, for the record that tellWagers() sends, and is listed only
      // when it isn't zero.
      for (BetRecord& wager : ticket.wagers)
        if ((wager.Win = winOf(wager, award()))) ticket.wins.push_back({wager.CountID, wager.Win, 0});
      // Place prizes ask for at least 500 staked. The size is checked before fromEnd(), as with
      // ten numbers there is no seventeenth.
      for (const auto& [place, prize] : prizes)
        if (ticket.purse->staked() >= bonusBet && place <= m_sent.size() && fromEnd(place).player == account->name)
          ticket.wins.push_back({0, prize, int32_t(place)});
      for (const WinData& win : ticket.wins) ticket.purse->owe(win.Win);
      mini::settle(*ticket.purse, *account);
    }
    for (Seat* seat : m_feature.seatsAt(service)) {
      // A seat that placed no bet gets an empty list and a win of 0.
      const std::vector<WinData>& wins = m_tickets[&seat->account()].wins;
      int64_t won = 0;
      for (const WinData& win : wins) won += win.Win;
      seat->reply(MGML2U_GAME_RESULTING, block(), awardText(), int32_t(won), wins);
    }
  }

  Feature& m_feature;
  uint32_t m_round = 0;
  int m_second = 0;  // of the round
  int32_t m_state = GAMESET_STATE_NONE;
  int64_t m_total = 0;
  std::vector<Sent> m_sent;
  // Keyed by account, so several seats of one player share a ticket.
  std::map<Account*, Ticket> m_tickets;
};

class Player : public GameHost {
 public:
  Player(Seat& seat, Kiosk& kiosk) : GameHost(seat), m_kiosk(kiosk) {}
  void joined() override { m_kiosk.seat(m_seat); }
  void command(Message& in) override {
    if (in.type == U2MGML_BET_RECORD_REQ) m_kiosk.tellWagers(m_seat);
    if (in.type != U2MGML_BET_REQ) return;
    const auto [round, type, stake, number, kind] = in.read<uint32_t, BetType, int32_t, int32_t, Kind>();
    // The number, time and win of the wager start empty. take() fills in the first two, pay() the
    // last.
    m_kiosk.bet(m_seat, round, {0, type, stake, number, kind, "", 0});
  }

 private:
  Kiosk& m_kiosk;
};

const bool isServed = addFeature("mini_lotto", [](Feature& feature) {
  // Both functions below hold the kiosk, which keeps it alive for the players, who have a mere
  // reference.
  const auto kiosk = std::make_shared<Kiosk>(feature);
  feature.addService(service, [kiosk](Seat& seat) { return std::make_unique<Player>(seat, *kiosk); });
  // The kiosk counts calls as seconds, so the interval must stay at 1.
  feature.every(1, [kiosk] { kiosk->tick(); });
  feature.lobbyBundles = {"minilotto"};
  feature.versions["ShowMiniLotto"] = "1";
  feature.config["LinkURL/MGLottoGameLog"] = feature.http() + "/web/page/lotto";
});

}  // namespace
}  // namespace backend::mini_lotto
