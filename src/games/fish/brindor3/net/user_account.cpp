/*
 * Formats the player's wins and jackpots as lines for the log, with the credit read at the moment
 * of the call.
 */
#include "games/fish/brindor3/net/user_account.h"

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(Brindor3::Player::UserAccount)

namespace Brindor3::Player {

void UserAccount::logWin(std::string_view fish, int32_t odds, int32_t bet) const {
  // WIN is worked out here: odds of 30 at a bet of 200 are written as 6000.
  fish::LogWriter::WriteLog(text::format("FISH: {0} // ODDS: {1} // BET: {2} // WIN: {3} // CREDIT: {4}",
                                         {fish, odds, bet, odds * bet, Credit}));
}

void UserAccount::logJackpot(int32_t win) const {
  fish::LogWriter::WriteLog(text::format("JP: WIN: {0} // CREDIT: {1}", {win, Credit}));
}

}  // namespace Brindor3::Player
