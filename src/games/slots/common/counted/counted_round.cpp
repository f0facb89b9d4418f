/*
 * Lets an answer through only while it is awaited, checks what it brings, and puts refusals into
 * words for the player. The take methods store their value in play before they call answered(), so
 * whoever waits for the answer finds it there. A face or a win that can't be raises an Error or
 * leaves the game instead of answering.
 */
#include "games/slots/common/counted/counted_round.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/slots/common/rules/error_codes.h"

using plexaslib::GameErrorCode;

CountedRound::CountedRound() {
  rules.turboWait = 0.3f;
  rules.freeWait = rules.lookTime = 0;
  rules.gateLeaves = false;
}

// An answer that nobody has asked for would move the counter on, and be taken for the one that is awaited.
void CountedRound::open(int32_t id, std::string name, std::unique_ptr<LocalServer> local) {
  // Types that are not in m_answers pass at any time, and the filter is in place before the link
  // opens.
  Link->admits = {
      this, [this](uint8_t type) { return !m_answers.contains(type) || (Link->isWaiting() && type == m_awaited); }};
  Link->open(id, std::move(name), std::move(local));
}

void CountedRound::beginCount(int32_t first, int32_t period) {
  // What is running and what is awaited both end before the counter restarts, so neither carries
  // over into the new count.
  stopAll();
  Link->stopWaiting();
  Link->count.begin(first, period);
}

void CountedRound::tellOutOfStep(int32_t messageCode) {
  TopViewModel::Tell(GameErrorCode::GetMsg(messageCode), {this, [this] { Bars->SetAllBtnsDisable(false); }});
}

void CountedRound::takeState(int32_t state) {
  play.m_iState = state;
  answered();
}

slot::Face CountedRound::checked(slot::Face face) const {
  const auto isKnown = [this](uint8_t symbol) { return bool(WheelMgr->picture(symbol)); };
  // The size is compared first; a symbol counts as known if the reels have a picture for it.
  if (face.size() != WheelMgr->face().size() || !std::ranges::all_of(face, isKnown))
    throw Error("the reels have no such face");
  return face;
}

void CountedRound::takeWin(int32_t win, int64_t maxOdds, bool isFree) {
  if (win < 0) throw Error("a win is below 0");
  play.m_iTotalWin = win;
  // A win of exactly the limit passes: at a bet of 50 and odds of 1000, 50000 is answered and
  // 50001 leaves the game, with the spin unanswered. Odds below 0 skip the test.
  if (maxOdds < 0 || win <= maxOdds * Bars->bottom().GetNowTotalBet()) return answered();
  const int32_t code =
      isFree ? GameErrorCode::SERVER_DATA_ERROR_FREEGAME_SPIN_ACK : GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK;
  Link->leaveFor(code);
}

std::vector<int32_t> CountedRound::withoutFirstZero(std::vector<int32_t> levels) {
  // Only the first 0 goes: {0, 5, 0, 10} becomes {5, 0, 10}.
  if (const auto zero = std::ranges::find(levels, 0); zero != levels.end()) levels.erase(zero);
  return levels;
}

static int32_t messageOfSlotError(slot::ErrorCode code) {  // -1: it has none
  using enum slot::ErrorCode;
  switch (code) {
    case PLAYER_BET_OUT_OF_RANGE:
    case PLAYER_BET_LEVEL:
      return GameErrorCode::BET_ERROR_DATA;
    case PLAYER_MONEY_NOT_ENOUGH_BET:
    case PLAYER_BANKRUPTCY:
      return GameErrorCode::ERRORID_COIN_NOT_ENOUGH;
    case PLAYER_MONEY_OVER_MAXGATE:
    case PLAYER_DOUBLE_OVER_MAXGATE:
      return GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM;
    case PLAYER_MONEY_UNDER_MINGATE:
      return GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM;
    default:
      return -1;
  }
}

void CountedRound::_showError(int32_t code, Callback<void()> confirmed) {
  const int32_t message = messageOfSlotError(slot::ErrorCode(code));
  const std::string name(enumName(slot::ErrorCode(code)));
  // The message of the house comes first, then the name of the code, and the bare number if it has
  // no name.
  const std::string words = message != -1 ? GameErrorCode::GetMsg(message) : name.empty() ? text::number(code) : name;
  TopViewModel::Warn(words, std::move(confirmed));
}
