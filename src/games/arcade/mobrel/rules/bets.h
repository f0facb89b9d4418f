#pragma once

#include <cstdint>

#include "games/arcade/mobrel/rules/records.h"

// Which bets the table takes. Money is the player's, bets are credits.
namespace mobrel {

enum class BetRefusal { None, NoCoins, AboveMax, OutOfLimits };
BetRefusal refusalOf(int32_t singleBet, int64_t money, const Cmd_JoinedLobbyComplete& table);

int highestLevel(int64_t money, const Cmd_JoinedLobbyComplete& table);  // of kBetLevels; -1: none can be paid
int levelFor(int wanted, int highest);  // past either end it goes round; -1 where nothing can be paid

// How much a round has won, by its share of the total bet.
enum class WinLevel { None, Some, Symbol, YouWin, BigWin, MegaWin };
WinLevel winLevel(int32_t win, int32_t totalBet);

}  // namespace mobrel
