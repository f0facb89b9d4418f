#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/callback.h"

namespace betting {

// Why chips were not placed.
enum class Refusal : uint8_t {
  None,
  NoChange,  // there is nothing to do, and nothing to tell
  MoneyBelowGate,
  MoneyAboveGate,
  NotEnoughMoney,
  OverMaxTotal,
  UnderMinTotal
};

// What a room allows. All amounts, and the money that they are compared with, are in one unit: the game's choice.
struct BetLimits {
  int64_t m_iMinGate = 0,
          m_iMaxGate = 0;  // the player's money: at least the first, and below the second unless that is 0
  int64_t m_iMinTotalBet = 0, m_iMaxTotalBet = 0;  // a maximum of 0 or less: none
  std::vector<int32_t> m_vecMinBet, m_vecMaxBet;   // by area, the same

  Refusal gate(int64_t money) const;
  bool isOverMinTotalBet(int64_t total) const { return total == 0 || total >= m_iMinTotalBet; }
  bool isOverMaxTotalBet(int64_t total) const { return m_iMaxTotalBet > 0 && total > m_iMaxTotalBet; }
  int64_t minOf(int area) const;  // 0 for an area that the lists lack
  int64_t maxOf(int area) const;
  int64_t fitted(int area, int64_t bet) const;  // raised to the area's minimum, then cut to its maximum; 0 stays
};

std::string limitText(uint32_t errorCode, int64_t limit);  // the code's words, with the limit in them or below
std::string refusalText(Refusal, const BetLimits&);        // "" for None and NoChange

// Shows those words in the message box; `closed` follows when the player has read them. False: there is nothing to
// tell.
bool tellRefusal(Refusal, const BetLimits&, eng::Callback<void()> closed = {});

std::string shortAmount(int64_t);     // as chips and limits are written: 999, 1K, 2.5K
std::string wholeThousands(int64_t);  // the same without the fraction: 2K

}  // namespace betting
