/*
 * Serves the requests of one seat at a slot: a message is offered to the shared jackpot first,
 * then to the test panel, and otherwise goes to carryOut(), which spins, plays a free game or
 * settles. Successes are answered from within carryOut(), refusals from command(). state() and
 * nextRequest() both build on stage(), so that what a settling reports and what is asked for next
 * agree.
 */
#include "splash_host.h"

namespace backend {

using namespace splash;

static const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};

SplashHost::SplashHost(Seat& seat, std::vector<std::string> keys, Commands commands, int32_t lines)
    : RoundHost(seat, std::move(keys)), m_commands(commands), m_lines(lines) {
  m_jackpot.emplace(seat, 11,
                    SharedJackpot::Protocol{JPGAME_START + kRequest, JPGAME_SPIN + kRequest, JPGAME_SETTLE + kRequest,
                                            JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, BROADCAST_JP});
}

ThemeSetting SplashHost::theme() const {
  const Limits& limits = m_seat.theme().limits;
  return {limits.ratio, int32_t(limits.maxGate), int32_t(limits.minGate), lineBets.back(), lineBets.front(), lineBets};
}

void SplashHost::command(Message& in) {
  if (m_jackpot->command(in)) return;
  if (in.type == m_commands.cheat + kRequest) {
    cheat(in.i32());
    return m_seat.reply(m_commands.cheat, int32_t(ERR_NUM_NULL));
  }
  // The counter is kept before anything is carried out, because answer() sends it back from
  // m_counter.
  m_counter = in.i32();
  const int32_t result = carryOut(in);
  // ERR_NUM_NULL says that carryOut() has answered already; going on would answer one request
  // twice.
  if (result == ERR_NUM_NULL) return;
  // A settling request is numbered one above its spin. Its refusal carries the counter and the
  // state as well, just as its success does.
  const bool isSettling = in.type == m_commands.spin + 1 + kRequest || in.type == m_commands.freeSpin + 1 + kRequest;
  if (isSettling)
    m_seat.reply(in.type - kRequest, result, m_counter, state());
  else
    m_seat.reply(in.type - kRequest, result);
}

int32_t SplashHost::carryOut(Message& in) {
  const uint8_t wanted = in.type - kRequest;
  if (wanted == m_commands.spin) {
    using enum slot::ErrorCode;
    switch (spinAt(in.i32(), lineBets, m_lines)) {
      case NONE:
        answerSpin();
        return ERR_NUM_NULL;
      case PLAYER_STATE:
        return ERR_NUM_PLAYER_STATE;
      case PLAYER_MONEY_NOT_ENOUGH_BET:
        return ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET;
      case PLAYER_MONEY_UNDER_MINGATE:
      case PLAYER_MONEY_OVER_MAXGATE:
        return ERR_NUM_PLAYER_MONEY_OUT_OF_RANGE;
      default:
        return ERR_NUM_PLAYER_BET_VALUE_WRONG;
    }
  }
  if (wanted == m_commands.freeSpin) {
    // The result is not looked at: from the second free game on there is nothing left to start,
    // and spinFree() decides whether one may be played.
    startFree();
    if (!spinFree()) return ERR_NUM_PLAYER_STATE2;
    answerFreeSpin();
    return ERR_NUM_NULL;
  }
  const bool isFree = wanted == m_commands.freeSpin + 1;
  // settle() stands last because it changes the round: a settling of the wrong kind has to be
  // refused before it is reached.
  if ((!isFree && wanted != m_commands.spin + 1) || isFree != (round().freePlayed > 0) || !settle())
    return ERR_NUM_PLAYER_STATE;
  answer(wanted, state());
  return ERR_NUM_NULL;
}

std::optional<Frame> SplashHost::nextRequest() {
  const int32_t counter = m_counter + 1;
  const Stage next = stage();
  // An unsettled spin goes first, since stage() then tells already what follows its settling.
  if (round().isSpinning)
    return frameOf(uint8_t((round().freePlayed > 0 ? m_commands.freeSpin : m_commands.spin) + 1 + kRequest), counter);
  if (next == Stage::FreeWon || next == Stage::Free) return frameOf(uint8_t(m_commands.freeSpin + kRequest), counter);
  if (next == Stage::Jackpot) return m_jackpot->nextRequest();
  return frameOf(uint8_t(m_commands.spin + kRequest), counter, lineBets[0]);
}

int32_t SplashHost::state() const {
  const Stage next = stage();
  return next == Stage::Jackpot                          ? PLAYER_STATE_JPGAME
         : next == Stage::FreeWon || next == Stage::Free ? PLAYER_STATE_FREE
                                                         : PLAYER_STATE_MAIN;
}

std::vector<MainSymbolOdds> SplashHost::oddsOf(const Machine& machine, int symbols) {
  std::vector<MainSymbolOdds> all;
  // A symbol without pays gets an empty entry, so that a place in the list stays the symbol's
  // number.
  for (int symbol = 0; symbol < symbols; ++symbol) {
    const auto found = machine.pays.find(symbol);
    if (found == machine.pays.end())
      all.emplace_back();
    else
      all.push_back({{found->second.rbegin(), found->second.rend()}});
  }
  return all;
}

}  // namespace backend
