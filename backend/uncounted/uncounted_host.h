#pragma once

#include <algorithm>

#include "backend/round/round_host.h"
#include "games/slots/common/rules/rows_from_top.h"
#include "games/slots/common/uncounted/rules/protocol.h"

namespace backend {

// The host of the client's UncountedRound: charging, settling, the test panel and the shared jackpot. A game gives
// play(), the answer to a spin, and its special rounds.
class UncountedHost : public RoundHost, protected uncounted::Protocol {
 public:
  void command(Message&) override;
  std::optional<Frame> nextRequest() override;

 protected:
  struct Rules {
    int32_t lines = 0;
    std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
    int32_t jackpotState = GAME_STU_JPGAME;
    bool hasChargeAnswer = true;  // a charge that fails is told in an answer of its own
  };
  UncountedHost(Seat&, std::vector<std::string> keys, Rules);

  virtual void answerSpin() = 0;       // from round()
  virtual bool special(Message&) = 0;  // of free games or the game's bonus; false: it is refused
  virtual void refuseCharge(int32_t reason, int32_t /*bet*/) { m_seat.reply(G2U_CHARGE_FAILED, reason); }
  virtual Frame startOfFree() const { return frameOf(U2G_FREEGAME_START_REQ); }
  virtual Frame nextPick() const { return frameOf(U2G_BONUSGAME_SPIN_REQ, 0); }

  int32_t state() const;  // what comes next, in the protocol's numbers
  template <class Theme>
  Theme theme() const {
    const Limits& limits = m_seat.theme().limits;
    const std::vector<int32_t>& bets = m_rules.lineBets;
    return {.m_iRatio = limits.ratio,
            .m_iMaxBet = bets.back() * m_rules.lines,
            .m_iMinLineBet = bets.front(),
            .m_iMaxLineBet = bets.back(),
            .m_iMaxGate = int32_t(limits.maxGate),
            .m_iMinGate = int32_t(limits.minGate),
            .m_vecLineBetRange = {bets.begin(), bets.end()},
            .m_pjpLevel = SharedJackpot::levels()};
  }
  static std::vector<slot::GameOdds> oddsOf(const Machine&, size_t symbols);
  template <class Theme = uncounted::ThemeSetting>
  void letIn(const auto& settings, const auto& recovery, const auto& strips) {
    m_seat.reply(G2U_JOIN_LOBBY_COMPLETE, RESULT_SUCCESSFUL, theme<Theme>(), settings, recovery, m_jackpot->values(),
                 strips, m_jackpot->mode());
  }
  template <class Line>  // its number, its win, and 1 for each reel of its run
  static std::vector<Line> linesFor(const Win& win) {
    std::vector<Line> lines;
    for (const Hit& hit : win.hits) {
      if (hit.line < 0) continue;
      std::vector<uint8_t> reels(slot::kReels);
      std::fill_n(reels.begin(), hit.length, uint8_t(1));
      lines.push_back({hit.line, int32_t(hit.win), std::move(reels)});
    }
    return lines;
  }
  static std::vector<int32_t> sentByRows(const slot::Face& face) { return sent(slot::from_top::inServerOrder(face)); }

 private:
  void spinMain(int32_t lineBet, int32_t lines);
  const Rules m_rules;
  uint8_t m_settles = U2G_SPIN_SETTLE_REQ;  // the request that settles what was answered last
};

}  // namespace backend
