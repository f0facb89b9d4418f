// Both mini sic bo: a table each, with rounds of half a minute, invented players, and for the first one chat, ranking
// and the page of past bets. The winning side is paid 1.96 times.

#include <algorithm>
#include <deque>

#include "backend/features/mini_stakes/stakes.h"
#include "lobby/minigames/sicbo_common/protocol.h"

namespace backend::mini_sicbo {
namespace {

using namespace ::sicbo;

constexpr uint32_t firstService = 15, secondService = 24;
constexpr int betTime = 20, stopTime = 1, drawTime = 6, resultTime = 5;  // seconds
constexpr int drawsAt = betTime + stopTime, paysAt = drawsAt + drawTime, roundTime = paysAt + resultTime;
constexpr int32_t rate = 196, mostOnASide = 10'000'000;
constexpr size_t keptRounds = 100, keptTalk = 8, longestTalk = 80, linesOnPage = 6, ranked = 5;
const std::vector<int32_t> chips{10, 50, 100, 500, 1000, 5000, 10'000};

struct Bet {
  std::string player;
  int32_t side, amount;
  int64_t time;
};

struct Played {
  uint32_t number = 0;
  int64_t time = 0;
  std::string dice{};
  std::vector<Bet> bets{};

  int32_t winner() const { return dice[0] + dice[1] + dice[2] - 3 * '0' > kHighestSmall ? BIG : SMALL; }
  int32_t pays(int32_t side, int32_t amount) const {
    return side == winner() ? int32_t(int64_t(amount) * rate / 100) : 0;
  }
};

struct Stake {  // a player's in this round; it is paid even when the player has left
  Purse* purse = nullptr;
  int32_t side = NONE, total = 0;
  std::vector<int32_t> bets{};
};

class Table {
 public:
  Table(Feature& feature, uint32_t service) : m_feature(feature), m_service(service) {}

  void tick() {
    if (m_past.empty()) return;  // nobody has come yet
    m_second = (m_second + 1) % roundTime;
    if (m_second == 0) nextRound(), tell(MGMS2U_GAME_BETTING, Betting{m_now.number, betTime});
    if (m_second < betTime) {
      guestsBet();
      tell(MGMS2U_UPDATE_BET_STATE, BetState{m_now.number, totals()}, leftMs(betTime));
    }
    if (m_second == betTime) tell(MGMS2U_GAME_STOP_BETTING, BetState{m_now.number, totals()});
    if (m_second == drawsAt) draw(), tell(MGMS2U_GAME_DRAWING, Drawing{m_now.number, 0, m_now.dice});
    if (m_second == paysAt) pay();
    static const char* const phrases[] = {"Big again!", "Small is due.", "Good luck, all", "So close...",
                                          "One more round"};
    if (isFirst() && happens(chance(), 0.06)) say(oneOf(chance(), m_guests), oneOf(chance(), phrases));
  }

  void seat(Seat& seat) {
    if (m_past.empty()) open();
    const int32_t state = m_second < betTime   ? GAMESET_STATE_BETTING
                          : m_second < drawsAt ? GAMESET_STATE_STOP_BETTING
                          : m_second < paysAt  ? GAMESET_STATE_DRAWING
                                               : GAMESET_STATE_RESULTING;
    Writer past;
    for (const Played& round : m_past) past.bytes += bytesOf(PastDraw{round.number, round.dice});
    seat.reply(MGMS2U_JOIN_COMPLETE,
               JoinHead{betTime, m_now.number, state, leftMs(betTime), totals(), rate, chips, int32_t(m_past.size())},
               past, JoinTail{drawTime, resultTime, m_now.dice, leftMs(roundTime)});
    if (!isFirst()) return;
    Writer talk;
    for (const chatBroadcast& said : m_talk) talk.bytes += bytesOf(said);
    seat.reply(MGMS2U_CHAT_INIT, 1, int32_t(m_talk.size()), talk);
    seat.reply(MGMS2U_RANK_INIT, ranking(), Narrow{std::to_string(m_scores[seat.account().name])});
  }

  void bet(Seat& seat, uint32_t round, int32_t side, int32_t amount) {
    if (const BetResult result = take(seat, round, side, amount); result != Taken)
      return seat.reply(MGMS2U_BET_ACK, result);
    const Stake& stake = m_stakes[&seat.account()];
    const auto count = int32_t(stake.bets.size());
    if (isFirst()) return seat.reply(MGMS2U_BET_ACK, Taken, BetAck{round, count, stake.bets, stake.total, side});
    seat.reply(MGMS2U_BET_ACK, Taken,
               NewBetAck{round, count, side == SMALL ? stake.total : 0, side == BIG ? stake.total : 0});
  }

  void say(const std::string& player, const std::string& words) {
    if (words.size() > 4 * longestTalk) return;
    const chatBroadcast said{++m_said, player, words};
    if (words.size() <= longestTalk) m_talk.push_back(said);  // all that is kept must fit into one command
    if (m_talk.size() > keptTalk) m_talk.pop_front();
    tell(MGMS2U_CHAT_BROADCAST, said);
  }

  Response history(const std::string& number) const {
    const auto round = std::ranges::find(m_past, number, [](const Played& p) { return std::to_string(p.number); });
    if (round == m_past.end()) return {"", 404};
    std::vector<std::array<std::string, 2>> pages;
    std::string main = number + ";" + dateText(round->time) + ";" + round->dice + ";" + std::to_string(round->winner());
    for (const BetType side : {SMALL, BIG}) {
      int64_t staked = 0, paid = 0;
      for (size_t line = 0; const Bet& bet : round->bets) {
        if (bet.side != side) continue;
        staked += bet.amount, paid += round->pays(side, bet.amount);
        if (line / linesOnPage == pages.size()) pages.emplace_back();
        std::string& page = pages[line++ / linesOnPage][side];
        page += (page.empty() ? "" : ";") + dateText(bet.time, "%H.%M.%S") + ":" + bet.player + ":" +
                std::to_string(bet.amount) + ":" + std::to_string(round->pays(side, bet.amount));
      }
      main += ";" + std::to_string(staked) + ";" + std::to_string(paid);
    }
    std::string body = "<BetHistory><Main>" + main + ";" + std::to_string(pages.size()) + "</Main>";
    for (int id = 0; const auto& page : pages)
      body += "<Page id=\"" + std::to_string(++id) + "\">" + page[SMALL] + "#" + page[BIG] + "</Page>";
    return {body + "</BetHistory>"};
  }

  bool isFirst() const { return m_service == firstService; }

 private:
  Chance& chance() const { return m_feature.house().chance; }
  int32_t leftMs(int until) const { return std::max(until - m_second, 0) * 1000; }
  template <class... A>
  void tell(uint8_t type, const A&... fields) {
    for (Seat* seat : m_feature.seatsAt(m_service)) seat->reply(type, fields...);
  }

  void open() {  // as if it had run for an hour
    for (int i = 0; i < 24; ++i) m_guests.push_back(madeUpName(chance()));
    m_now = {.number = 7000 + m_service * 100, .time = m_feature.house().unixTime()};
    while (m_past.size() < keptRounds) {
      for (int i = 0; i < betTime; ++i) guestsBet();
      m_now.time -= int64_t(keptRounds - m_past.size()) * roundTime;
      for (size_t i = 0; Bet & bet : m_now.bets) bet.time = m_now.time + int64_t(betTime * i++ / m_now.bets.size());
      draw(), score(), nextRound();
    }
  }

  void nextRound() {
    m_past.push_back(m_now);
    if (m_past.size() > keptRounds) m_past.pop_front();
    m_now = {.number = m_now.number + 1, .time = m_feature.house().unixTime()};
  }

  void guestsBet() {
    for (int i = roll(chance(), 3); i > 0; --i)
      m_now.bets.push_back(
          {oneOf(chance(), m_guests), roll(chance(), 2), chips[roll(chance(), 5)], m_feature.house().unixTime()});
  }

  BetResult take(Seat& seat, uint32_t round, int32_t side, int32_t amount) {
    Stake& stake = m_stakes[&seat.account()];
    if (round != m_now.number || m_second >= betTime) return NotNow;
    if (side == NONE || (stake.side != NONE && stake.side != side)) return BothSides;
    if ((side != SMALL && side != BIG) || amount < 1 || amount > mostOnASide - stake.total) return Invalid;
    if (mini::charge(seat, amount) != Refusal::None) return NoCredit;
    stake.purse = &seat.purse(), stake.side = side, stake.total += amount;
    stake.bets.push_back(amount);
    m_now.bets.push_back({seat.account().name, side, amount, m_feature.house().unixTime()});
    return Taken;
  }

  void draw() {
    int32_t wished = NONE;
    for (Seat* seat : m_feature.seatsAt(m_service)) {
      const int32_t side = m_stakes[&seat->account()].side;
      if (side != NONE && !seat->wish.empty()) wished = std::exchange(seat->wish, "") == "lose" ? 1 - side : side;
    }
    do {
      m_now.dice.clear();
      for (int die = 0; die < 3; ++die) m_now.dice += char('1' + roll(chance(), 6));
    } while (wished != NONE && m_now.winner() != wished);
  }

  void score() {
    for (const Bet& bet : m_now.bets) m_scores[bet.player] += m_now.pays(bet.side, bet.amount);
  }

  void pay() {
    for (auto& [account, stake] : m_stakes) {
      if (!stake.purse) continue;
      stake.purse->owe(m_now.pays(stake.side, stake.total));
      mini::settle(*stake.purse, *account);
    }
    for (Seat* seat : m_feature.seatsAt(m_service)) {
      const Stake& stake = m_stakes[&seat->account()];
      seat->reply(MGMS2U_GAME_RESULTING,
                  Resulting{m_now.number, m_now.pays(stake.side, stake.total), 0, 0, m_now.dice});
    }
    m_stakes.clear();
    score();
    if (isFirst()) tell(MGMS2U_RANK_BROADCAST, ranking());
  }

  Totals totals() const {
    int64_t staked[2] = {};
    std::set<std::string> players[2];
    for (const Bet& bet : m_now.bets) staked[bet.side] += bet.amount, players[bet.side].insert(bet.player);
    return {std::to_string(staked[SMALL]), std::to_string(staked[BIG]), int32_t(players[SMALL].size()),
            int32_t(players[BIG].size())};
  }

  Ranking ranking() const {
    std::multimap<int64_t, std::string, std::greater<>> byScore;
    for (const auto& [player, score] : m_scores) byScore.emplace(score, player);
    Ranking best;
    for (const auto& [score, player] : byScore) {
      if (size_t(best.m_iRankNum) == ranked) break;
      ++best.m_iRankNum;
      best.m_vec_strRankUserName.push_back(player);
      best.m_vec_strRankWinScore.push_back(std::to_string(score));
    }
    return best;
  }

  Feature& m_feature;
  const uint32_t m_service;
  int m_second = 0;  // of the round
  uint32_t m_said = 0;
  Played m_now;
  std::deque<Played> m_past;
  std::map<Account*, Stake> m_stakes;
  std::vector<std::string> m_guests;
  std::map<std::string, int64_t> m_scores;
  std::deque<chatBroadcast> m_talk;
};

class Player : public GameHost {
 public:
  Player(Seat& seat, Table& table) : GameHost(seat), m_table(table) {}
  void joined() override { m_table.seat(m_seat); }
  void command(Message& in) override {
    if (in.type == U2MGMS_BET_REQ && m_table.isFirst()) {
      const auto [round, sequence, total, amount, side] = in.read<uint32_t, int32_t, int32_t, int32_t, int32_t>();
      m_table.bet(m_seat, round, side, amount);
    } else if (in.type == U2MGMS_BET_REQ) {
      const auto [round, sequence, small, big] = in.read<uint32_t, int32_t, int32_t, int32_t>();
      m_table.bet(m_seat, round, small && big ? NONE : big ? BIG : SMALL, big ? big : small);
    } else if (in.type == U2MGMS_CHAT_REQ && m_table.isFirst()) {
      m_table.say(m_seat.account().name, in.read<Wide>().text);
      m_seat.reply(MGMS2U_CHAT_ACK, 0);
    }
  }

 private:
  Table& m_table;
};

std::shared_ptr<Table> serve(Feature& feature, uint32_t service, const std::string& bundle) {
  const auto table = std::make_shared<Table>(feature, service);
  feature.addService(service, [table](Seat& seat) { return std::make_unique<Player>(seat, *table); });
  feature.every(1, [table] { table->tick(); });
  feature.lobbyBundles = {bundle};
  return table;
}

const bool isFirstServed = addFeature("mini_sicbo", [](Feature& feature) {
  feature.addPage("/PlatformWeb/MGRaduDovevBetHistory.ashx",
                  [table = serve(feature, firstService, "radudovev")](const Request& request) {
    return table->history(request.queryFields()["RoundNO"]);
  });
});

const bool isSecondServed = addFeature("mini_sicbo_new", [](Feature& feature) {
  serve(feature, secondService, "radudovevnew");
  feature.versions["ShowNewRaduDovevNew"] = "1";
});

}  // namespace
}  // namespace backend::mini_sicbo
