#include "single_host.h"

#include <algorithm>
#include <utility>

#include "backend/core/bet_results.h"
#include "backend/core/seat.h"
#include "games/arcade/common/climb/rules/single_protocol.h"

namespace backend::climb {
namespace {

using namespace ::climb;

class SingleHost : public GameHost {
 public:
  SingleHost(Seat& seat, const ThemeInfo& theme) : GameHost(seat), m_theme(theme), m_table(seat.kept<Table>()) {}

  void joined() override {
    if (m_table.odds.empty()) m_table.odds = dealOdds(m_seat.chance());
    while (m_table.history.size() < kHistoryRows) archive(drawRace(m_seat.chance(), m_table.odds, ""));
    m_seat.reply(DRIZZETSP_G2U_JOIN_LOBBY_COMPLETE,
                 JoinLobbyComplete{m_table.round, 1, themeFor(m_seat, m_theme), m_table.history, m_table.odds});
  }

  void command(Message& in) override {
    if (in.type == DRIZZETSP_U2G_BET_REQ) bet(in);
    if (in.type == DRIZZETSP_U2G_SETTLE_REQ && in.read<uint32_t>() == m_table.round && m_draw)
      m_seat.answer(DRIZZETSP_G2U_SETTLE_ACK, settle());
    if (in.type == DRIZZETSP_U2G_CHEAT_REQ) m_seat.wish = wishOf(in.i32());
  }

  void left() override {
    if (m_draw) settle();
  }

  std::optional<Frame> nextRequest() override {
    if (m_draw) return frameOf(DRIZZETSP_U2G_SETTLE_REQ, m_table.round);
    const int id = int(m_table.round % kBets);
    Numbers bets(kBets);
    bets[id] = std::max(m_theme.m_iMinBet, m_theme.minOf(id));
    return frameOf(DRIZZETSP_U2G_BET_REQ, m_table.round, bets[id], bets);
  }
  bool rests() const override { return !m_draw; }

 private:
  struct Table {
    uint32_t round = 1;
    Numbers odds;
    std::vector<GameHistory> history;
  };

  void bet(Message& in) {
    const auto [round, total, bets] = in.read<uint32_t, int32_t, Numbers>();
    Refusal refusal = m_draw || round != m_table.round ? Refusal::OutOfPhase : check(total, bets);
    if (refusal == Refusal::None) refusal = m_seat.purse().charge(total);
    if (refusal != Refusal::None)
      return m_seat.reply(DRIZZETSP_G2U_CHARGE_FAILED, int32_t(betResultOf<::climb::BET_RESULT_TYPE>(refusal)));
    m_bets = bets;
    m_draw = drawFor(std::exchange(m_seat.wish, {}), total);
    m_seat.purse().owe(wonBy(*m_draw));
    m_seat.answer(DRIZZETSP_G2U_DRAW_ACK, round, *m_draw);
  }

  Refusal check(int32_t total, const Numbers& bets) const {
    if (bets.size() != kBets || std::accumulate(bets.begin(), bets.end(), int64_t(0)) != total) return Refusal::Illegal;
    for (int id = 0; id < kBets; ++id)
      if (bets[id] && (bets[id] < m_theme.minOf(id) || bets[id] > m_theme.maxOf(id))) return Refusal::AreaLimit;
    return Refusal::None;
  }

  // A wish that these bets can't be granted gets the nearest there is.
  Draw drawFor(const std::string& wish, int64_t total) {
    const auto any = [&] { return drawRace(m_seat.chance(), m_table.odds, wish); };
    if (wish != "lose" && wish != "win" && wish != "big") return any();
    const int sign = wish == "lose" ? -1 : 1;
    const int64_t enough = wish == "lose" ? 0 : wish == "win" ? total + 1 : 10 * total;
    Draw best = any();
    for (int tries = 0; tries < 20000 && sign * wonBy(best) < sign * enough; ++tries)
      if (Draw other = any(); sign * wonBy(other) > sign * wonBy(best)) best = std::move(other);
    return best;
  }

  int64_t wonBy(const Draw& draw) const {
    int64_t won = 0;
    for (int id = 0; id < kBets; ++id) won += m_bets[id] ? draw.pays(id, m_bets[id], m_table.odds) : 0;
    return won;
  }

  SettleAck settle() {
    const Draw draw = *std::exchange(m_draw, {});
    m_seat.purse().settle();
    Numbers wins;
    for (int id = 0; id < kBets; ++id) wins.push_back(onTheWire(draw.pays(id, m_bets[id], m_table.odds)));
    const int32_t won = onTheWire(wonBy(draw));
    archive(draw);
    return {m_table.round - 1, draw.m_iBonusOdds, won, wins, m_table.history[0], m_table.odds, m_table.round};
  }

  void archive(const Draw& draw) {
    m_table.history.insert(m_table.history.begin(), draw.history(m_table.round++, m_table.odds));
    if (m_table.history.size() > kHistoryRows) m_table.history.pop_back();
    m_table.odds = dealOdds(m_seat.chance());
  }

  const ThemeInfo m_theme;
  Table& m_table;
  Numbers m_bets;
  std::optional<Draw> m_draw;  // of the race that the client shows
};

}  // namespace

Game singleRace(Game game, const ThemeInfo& theme) {
  game.kind = "Arcade";
  game.themes = {{game.name + "_01", limitsOf(theme)}};
  game.deals = deals();
  game.host = [theme](Seat& seat) { return std::make_unique<SingleHost>(seat, theme); };
  return game;
}

}  // namespace backend::climb
