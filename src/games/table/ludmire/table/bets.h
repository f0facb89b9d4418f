#pragma once

#include "games/table/ludmire/rules/records.h"

// What the player may bet at this table.
namespace ludmire {

struct Refusal {
  int32_t code = 0;   // of GameErrorCode; 0: none
  int64_t limit = 0;  // in money, for those whose words name one
  explicit operator bool() const { return code != 0; }
  std::string text() const;
};

inline constexpr int kNoBet = -1;

struct Means {
  const Cmd_JoinedLobbyCompleted& table;
  const Cmd_GameInfoAck& info;
  int64_t money;

  Refusal ofBet(int32_t bet) const;
  // Of a guess: the win is still to be taken, and pays the stake as far as it reaches.
  Refusal ofStake(int32_t win, int32_t stake) const;
  Refusal ofDouble(int32_t win, int32_t stake, int64_t possibleWin) const;
  bool offers(SEL, int32_t win) const;  // all stakes go by the limits of the largest one

  int highestLevel(const std::vector<int32_t>& levels) const;  // that can be paid, or kNoBet
};

std::vector<int32_t> betLevels(const Cmd_GameInfoAck&);
int levelFor(int wanted, int highest);  // past either end it goes round; kNoBet where nothing can be paid

}  // namespace ludmire
