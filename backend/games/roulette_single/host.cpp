#include <utility>

#include "backend/core/bet_results.h"
#include "backend/core/seat.h"
#include "backend/roulette_table/wheel.h"
#include "games/table/roulette_single/rules/protocol.h"

namespace backend::roulette_table {
namespace {

using enum pX29_Protocol::Command;
using enum bet_result::Tables::Code;
using Bets = std::vector<int64_t>;

const pX29_ThemeSetting kSingleRoom{roomOf(10)};

class SingleHost : public GameHost {
 public:
  explicit SingleHost(Seat& seat) : GameHost(seat), m_past(seat.kept<std::deque<::roulette_table::Draw>>()) {}

  void joined() override {
    while (m_past.size() < Statistics::kKept) m_past.push_front(throwBall(m_seat.chance(), ""));
    m_seat.reply(ROU_SP_G2U_JOIN_LOBBY_COMPLETE, pX29_Protocol::kJoined, kSingleRoom, record());
  }

  void command(Message& in) override {
    if (in.type == ROU_SP_U2G_BET_REQ) bet(in);
    if (in.type == ROU_SP_U2G_SETTLE_REQ) settle(in);
    if (in.type == ROU_SP_U2G_CHEAT_REQ)
      if (const int32_t number = in.i32(); ::roulette_table::isNumber(number)) m_seat.wish = std::to_string(number);
  }

  void left() override {
    if (m_total) m_seat.purse().settle();
  }

  std::optional<Frame> nextRequest() override {
    if (m_total) return frameOf(ROU_SP_U2G_SETTLE_REQ, m_total, m_past.front().m_iBallNum);
    const int32_t spot = m_seat.wish.empty() ? m_rounds % ::roulette_table::MAX_BET_BTN_NUM : 0;
    return frameOf(ROU_SP_U2G_BET_REQ, kSingleRoom.m_iMinBet, Numbers{spot}, Numbers{kSingleRoom.m_iMinBet});
  }
  bool rests() const override { return !m_total; }

 private:
  pX29_RecordInfo record() const {
    const Statistics past(m_past);
    return {past.last, past.hot, past.cold, past.counts};
  }

  void bet(Message& in) {
    const auto [total, ids, amounts] = in.read<int32_t, Numbers, Numbers>();
    const Bets bets = ::roulette_table::BetLists<int32_t>{ids, amounts}.table();
    if (const int32_t result = charge(total, bets); result != BET_RESULT_SUCCESS)
      return m_seat.reply(ROU_SP_G2U_CHARGE_FAILED, result);
    m_total = total;
    ++m_rounds;
    m_past.push_front(drawFor(std::exchange(m_seat.wish, {}), bets));
    m_past.pop_back();
    m_seat.purse().owe(wonBy(bets, m_past.front().m_iBallNum));
    m_seat.reply(ROU_SP_G2U_DRAW_ACK, pX29_DrawAck{m_past.front(), 100, 1});
  }

  int32_t charge(int32_t total, const Bets& bets) {
    if (m_total) return BET_RESULT_ERROR_TIMING;
    if (total <= 0 || std::accumulate(bets.begin(), bets.end(), int64_t(0)) != total) return BET_RESULT_CLIENT_ERROR;
    for (int spot = 0; spot < int(bets.size()); ++spot) {
      const int kind = ::roulette_table::kindOf(spot);
      if (bets[spot] && (bets[spot] < kSingleRoom.m_vecMinBet[kind] || bets[spot] > kSingleRoom.m_vecMaxBet[kind]))
        return BET_RESULT_SINGLE_BET_LIMIT;
    }
    return betResultOf(m_seat.purse().charge(total));
  }

  void settle(Message& in) {
    const auto [total, number] = in.read<int32_t, int32_t>();
    if (!m_total || total != m_total || number != m_past.front().m_iBallNum) return;
    const auto won = int32_t(m_seat.purse().owed());
    m_total = 0;
    m_seat.purse().settle();
    m_seat.reply(ROU_SP_G2U_SETTLE_ACK, won, record());
  }

  // A wish that these bets can't be granted gets the nearest there is.
  ::roulette_table::Draw drawFor(const std::string& wish, const Bets& bets) {
    ::roulette_table::Draw draw = throwBall(m_seat.chance(), wish);
    if (wish != "lose" && wish != "win" && wish != "big") return draw;
    const int sign = wish == "lose" ? -1 : 1;
    for (int number = 0; number < ::roulette_table::NUM_NUMBER_COUNT; ++number) {
      const int64_t won = wonBy(bets, draw.m_iBallNum);
      if (wish == "win" && won > m_total) break;
      if (sign * wonBy(bets, number) > sign * won) draw.m_iBallNum = number;
    }
    return draw;
  }

  static int64_t wonBy(const Bets& bets, int number) {
    int64_t won = 0;
    for (int spot = 0; spot < int(bets.size()); ++spot) won += bets[spot] ? paidFor(spot, bets[spot], number) : 0;
    return won;
  }

  std::deque<::roulette_table::Draw>& m_past;
  int32_t m_total = 0;  // of the round that the client shows
  int m_rounds = 0;
};

const bool isSingleHosted = addGame({.name = pX29_Protocol::kGameName,
                                     .kind = "Casino",
                                     .themes = {{"PX_RouletteSP_01", limitsOf(kSingleRoom)}},
                                     .deals = {"zero"},
                                     .countsRepeats = true,
                                     .host = hostOf<SingleHost>,
                                     .title = "Roulette Solo"});

}  // namespace
}  // namespace backend::roulette_table
