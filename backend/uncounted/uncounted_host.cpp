/*
 * Runs the charged spin, the settling and the test panel for slots whose messages carry no
 * counter, and leaves free games and the bonus to the game through special(). Between a spin and
 * its settling, m_settles remembers which of the three settling requests is due, so that
 * nextRequest() can ask for it. A case in command() that leaves its switch by break ends in the
 * common refusal.
 */
#include "uncounted_host.h"

#include "framework/game/core/result_codes.h"

namespace backend {

UncountedHost::UncountedHost(Seat& seat, std::vector<std::string> keys, Rules rules)
    : RoundHost(seat, std::move(keys)), m_rules(std::move(rules)) {
  m_jackpot.emplace(
      seat, 11,
      SharedJackpot::Protocol{U2G_JPGAME_START_REQ, U2G_JPGAME_SPIN_REQ, U2G_JPGAME_SETTLE_REQ, G2U_JPGAME_START_ACK,
                              G2U_JPGAME_SPIN_ACK, G2U_JPGAME_SETTLE_ACK, G2U_BROADCAST_JP_ACK, m_rules.jackpotState});
}

void UncountedHost::command(Message& in) {
  if (m_jackpot && m_jackpot->command(in)) return;
  switch (in.type) {
    case U2G_SPIN_REQ: {
      const auto [lineBet, lines] = in.read<int32_t, int32_t>();
      return spinMain(lineBet, lines);
    }
    case U2G_CHEAT_REQ: {
      const int32_t key = in.i32();
      cheat(key);
      return m_seat.reply(G2U_CHEAT_ACK, RESULT_SUCCESSFUL, key);
    }
    case U2G_SPIN_SETTLE_REQ:
    case U2G_FREEGAME_SETTLE_REQ:
    case U2G_BONUSGAME_SETTLE_REQ:
      if (!settle()) break;
      // The settling is answered under the number of its own request, and state() is read after
      // it, so it tells the stage that comes next.
      return m_seat.reply(in.type, RESULT_SUCCESSFUL, state());
    default:
      if (!special(in)) break;
      // A special request may also just open a round or choose something; only one that leaves a
      // spin unsettled changes what has to be settled.
      if (round().isSpinning)
        m_settles = in.type == U2G_BONUSGAME_SPIN_REQ ? U2G_BONUSGAME_SETTLE_REQ : U2G_FREEGAME_SETTLE_REQ;
      return;
  }
  m_seat.reply(in.type, int32_t(game_result::ERR_SPIN_FAILED_UNKNOWN));
}

void UncountedHost::spinMain(int32_t lineBet, int32_t lines) {
  // A wrong number of lines is refused before anything is charged, with the same code as a bet
  // that is too high.
  const int32_t result = lines == m_rules.lines ? olderSpinAt(lineBet, m_rules.lineBets, lines)
                                                : int32_t(game_result::ERR_SPIN_FAILED_OVER_MAXBET);
  // Codes up to this one are taken as failed charges. They go to refuseCharge() if the game's
  // protocol has an answer for them, and otherwise back as a refused spin.
  if (result <= game_result::ERR_CHARGE_FAILED_UNKNOWN && m_rules.hasChargeAnswer)
    return refuseCharge(result, lineBet * lines);
  if (result != RESULT_SUCCESSFUL) return m_seat.reply(G2U_SPIN_ACK, result);
  m_settles = U2G_SPIN_SETTLE_REQ;
  answerSpin();
}

std::vector<slot::GameOdds> UncountedHost::oddsOf(const Machine& machine, size_t symbols) {
  std::vector<slot::GameOdds> all(symbols);
  // Exactly the first three odds are sent, the longest run first, so each paying symbol needs at
  // least three. A symbol number beyond the list throws.
  for (const auto& [symbol, odds] : machine.pays) all.at(size_t(symbol)) = {odds[2], odds[1], odds[0]};
  return all;
}

int32_t UncountedHost::state() const {
  switch (stage()) {
    case Stage::FreeWon:
    case Stage::Free:
      return GAME_STU_FREEGAME;
    case Stage::Bonus:
      return GAME_STU_BONUSGAME;
    case Stage::Jackpot:
      return m_rules.jackpotState;
    default:
      return GAME_STU_MAINGAME;
  }
}

std::optional<Frame> UncountedHost::nextRequest() {
  if (round().isSpinning) return frameOf(m_settles);
  switch (stage()) {
    case Stage::FreeWon:
      return startOfFree();
    case Stage::Free:
      return frameOf(U2G_FREEGAME_SPIN_REQ);
    case Stage::Bonus:
      return nextPick();
    case Stage::Jackpot:
      return m_jackpot->nextRequest();
    default:
      return frameOf(U2G_SPIN_REQ, m_rules.lineBets[0], m_rules.lines);
  }
}

}  // namespace backend
