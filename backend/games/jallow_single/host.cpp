#include "backend/core/bet_results.h"
#include "backend/lamp_ring/ring_host.h"
#include "games/arcade/jallow_single/rules/traits.h"

namespace backend::lamp_ring {
namespace {

using namespace ::lamp_ring;

// A ring of the player's own: his bet starts the round, and each acknowledgement brings the next step.
class Host : public RingHost {
 public:
  explicit Host(Seat& seat) : RingHost(seat, jallow_single::kTraits), m_round(seat.kept<Round>()) {}
  void joined() override { greet(0); }
  void left() override { m_seat.purse().settle(); }
  bool rests() const override { return m_awaits == U2G_BET_REQ; }

  std::optional<Frame> nextRequest() override {
    if (m_awaits != U2G_BET_REQ) return frameOf(m_awaits, m_round.number);
    Amounts bets(kFields);
    bets[m_seat.wish.empty() ? m_round.number % kFields : 0] = 100;
    return betRequest(m_round.number, bets);
  }

 private:
  void enter() override {
    while (m_round.history.size() < kHistory) {
      m_round.next(m_seat.chance());
      m_round.archive(draw(""));
    }
    m_seat.send(m_round.room(1, 0));
    open();
  }

  void open() {
    m_round.next(m_seat.chance());
    m_awaits = U2G_BET_REQ;
    m_seat.reply(G2U_GAME_BETTING, m_round.opening());
  }

  Refusal charge(uint32_t round, const Amounts& bets) {
    if (m_awaits != U2G_BET_REQ || round != m_round.number) return Refusal::OutOfPhase;
    if (bets.size() != kFields) return Refusal::Illegal;
    for (int field = 0; field < kFields; ++field)
      if (bets[field] < 0 || bets[field] > themeInfo(0).maxOf(field)) return Refusal::AreaLimit;
    return m_seat.purse().charge(std::accumulate(bets.begin(), bets.end(), 0));
  }

  void bet(uint32_t round, const Amounts& bets) override {
    if (bets == Amounts(kFields)) return answerBet(round, Protocol::BET_RESULT_NO_BET, bets);
    if (const Refusal refusal = charge(round, bets); refusal != Refusal::None)
      return answerBet(round, ringResultOf(refusal), Amounts(kFields));
    const PrizeInfo prize = drawFor(std::exchange(m_seat.wish, {}), bets);
    m_wins = winsOf(bets, prize);
    m_seat.purse().owe(m_wins.m_iTotalWin);
    m_round.archive(prize);
    m_awaits = U2G_GAME_DRAWING_ACK;
    answerBet(round, Protocol::BET_RESULT_SUCCESS, bets);
    m_seat.reply(G2U_GAME_STOP_BETTING, round);
    m_seat.send(m_round.drawing(m_traits, prize));
  }

  PrizeInfo draw(std::string_view wish) { return drawPrize(m_seat.chance(), m_round.odds, m_traits, wish); }

  PrizeInfo drawFor(std::string_view wish, const Amounts& bets) {
    constexpr int kBig = 20;
    const int32_t stake = std::accumulate(bets.begin(), bets.end(), 0);
    const auto fits = [&](const PrizeInfo& prize) {
      const int32_t won = winsOf(bets, prize).m_iTotalWin;
      return wish == "lose" ? won < stake : wish == "win" ? won > stake : wish != "big" || won >= kBig * stake;
    };
    try {
      return drawUntil([&] { return draw(wish); }, fits, 30000);
    } catch (const NotToBeHad&) {
      return draw("");
    }
  }

  void acknowledged(U2G what, uint32_t round) override {
    if (what != m_awaits) return;
    if (what == U2G_GAME_RESULTING_ACK) return open();
    m_seat.purse().settle();
    m_awaits = U2G_GAME_RESULTING_ACK;
    m_seat.reply(G2U_GAME_RESULTING, round, m_wins);
  }

  Round& m_round;
  U2G m_awaits = U2G_JOIN_ROOM_REQ;
  Wins m_wins;
};

Game entry() {
  Game game = gameOf(jallow_single::kTraits, "JallowSP", hostOf<Host>);
  game.title = "Jallow Solo";
  game.countsRepeats = true;
  return game;
}

const bool isHosted = addGame(entry());

}  // namespace
}  // namespace backend::lamp_ring
