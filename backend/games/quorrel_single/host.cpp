#include <algorithm>
#include <utility>

#include "backend/animal_ring/draws.h"
#include "backend/core/bet_results.h"
#include "backend/core/seat.h"

namespace backend::animal_ring {
namespace {

class SingleHost : public GameHost {
 public:
  explicit SingleHost(Seat& seat) : GameHost(seat), m_rink(seat.kept<Rink>()) {}

  void joined() override {
    if (m_rink.layout.colors.empty()) m_rink.layout = layOut(m_seat.chance());
    while (m_rink.history.size() < kHistory) archive(drawPrize(m_seat.chance(), m_rink.layout, ""));
    const auto& [colors, odds] = m_rink.layout;
    m_seat.reply(QR_G2U_JOIN_LOBBY_COMPLETE, int8_t(0), pX34_ThemeInfo{kLimits.scaled(10, 1), kUnits},
                 PreviousRounds{m_rink.last.m_arrowIndex, m_rink.last.m_animalPosOffset, m_rink.last.m_pokerCard,
                                colors, m_rink.history, odds},
                 colors);
  }

  void command(Message& in) override {
    if (in.type == QR_U2G_BET_REQ) bet(in);
    if (in.type == QR_U2G_CHEAT_REQ) m_seat.wish = wishOf(in.read<int16_t>());
    if (in.type != QR_U2G_SETTLE_REQ) return;
    settle();
    m_seat.reply(QR_G2U_SETTLE_ACK, int8_t(0), m_rink.layout.colors, m_rink.layout.odds);
  }

  void left() override { settle(); }
  bool rests() const override { return !m_prize; }

  std::optional<Frame> nextRequest() override {
    if (m_prize) return frameOf(QR_U2G_SETTLE_REQ);
    Bets bets(kBets);
    bets[m_rink.rounds % kBets] = kLimits.m_iMinBet;
    return frameOf(QR_U2G_BET_REQ, BetInfo::of(bets), kLimits.m_iMinBet);
  }

 private:
  using Bets = std::vector<int64_t>;
  struct Rink {
    Layout layout;
    std::vector<HistoryItem> history;
    PrizeInfo last;
    size_t rounds = 0;
  };

  // A bet that is refused has its drawing, too, and wins nothing.
  void bet(Message& in) {
    const auto [info, total] = in.read<BetInfo, int32_t>();
    if (m_prize) return;
    const Bets bets = info.all();
    Refusal refusal = std::accumulate(bets.begin(), bets.end(), int64_t(0)) == total ? Refusal::None : Refusal::Illegal;
    for (int area = 0; area < kBets; ++area)
      if (bets[area] && (bets[area] < kLimits.minOf(area) || bets[area] > kLimits.maxOf(area)))
        refusal = Refusal::AreaLimit;
    if (refusal == Refusal::None) refusal = m_seat.purse().charge(total);
    const bool isTaken = refusal == Refusal::None;
    m_prize = drawFor(isTaken ? std::exchange(m_seat.wish, {}) : "", bets, total);
    const int64_t won = isTaken ? wonBy(bets, *m_prize) : 0;
    m_seat.purse().owe(won);
    m_seat.reply(QR_G2U_BET_ACK, uint8_t(ringResultOf(refusal)), *m_prize, m_prize->bonusOdds(), int32_t(won));
  }

  // A wish that these bets can't be granted gets the nearest there is.
  PrizeInfo drawFor(const std::string& wish, const Bets& bets, int64_t total) {
    const int sign = wish == "lose" ? -1 : wish == "win" || wish == "big" ? 1 : 0;
    const int64_t enough = wish == "lose" ? 0 : wish == "win" ? total + 1 : 100 * total;
    PrizeInfo best = drawPrize(m_seat.chance(), m_rink.layout, wish);
    for (int tries = 0; tries < 3000 && sign * wonBy(bets, best) < sign * enough; ++tries) {
      PrizeInfo other = drawPrize(m_seat.chance(), m_rink.layout, "");
      if (sign * wonBy(bets, other) > sign * wonBy(bets, best)) best = std::move(other);
    }
    return best;
  }

  int64_t wonBy(const Bets& bets, const PrizeInfo& prize) const {
    int64_t won = 0;
    for (int area = 0; area < kBets; ++area) won += bets[area] ? pays(area, bets[area], prize, m_rink.layout.odds) : 0;
    return won;
  }

  void settle() {
    if (!m_prize) return;
    m_seat.purse().settle();
    archive(*std::exchange(m_prize, {}));
  }

  void archive(const PrizeInfo& prize) {
    m_rink.history.insert(m_rink.history.begin(), prize.history());
    if (m_rink.history.size() > kHistory) m_rink.history.pop_back();
    m_rink.last = prize;
    m_rink.layout = layOut(m_seat.chance());
    ++m_rink.rounds;
  }

  Rink& m_rink;
  std::optional<PrizeInfo> m_prize;  // that the client shows
};

const bool isHosted = addGame(described({.name = "PX_QuorrelSP", .host = hostOf<SingleHost>, .title = "Quorrel Solo"}));

}  // namespace
}  // namespace backend::animal_ring
