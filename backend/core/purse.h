#pragma once

#include <cstdint>
#include <string>

namespace backend {

struct Account;
class House;

// A theme's rules of money, in credits: the unit that its host counts in.
struct Limits {
  int64_t minBet = 1, maxBet = 0;    // of a whole round; 0: no highest
  int64_t minGate = 0, maxGate = 0;  // who may bet holds so much at least, and less than so much; 0: any
  int32_t ratio = 1;                 // money for a credit
  bool isMoney = false;              // the game's protocol names money: the ratio is told, and not counted with
};

// Why a bet is not taken. Each game has its own numbers for these.
enum class Refusal { None, OutOfPhase, Illegal, BelowLimit, AboveLimit, AreaLimit, BelowGate, AboveGate, NoCredit };

// One player's money in one theme, in credits. It outlives the link: what is owed stays owed until it is settled, and
// is paid once.
class Purse {
 public:
  Purse(House&, Account&, Limits, uint32_t themeId, std::string kind);
  int64_t credit() const;
  Refusal check(int64_t bet, int64_t insteadOf = 0) const;  // insteadOf: charged before, and taken back for it
  Refusal charge(int64_t bet, int64_t insteadOf = 0);       // nothing moves unless it is None
  Refusal chargeMore(int64_t amount);                       // a raise, an item: only the credit limits it
  void refund(int64_t bet);                                 // of a round that was not played
  void owe(int64_t win);
  void settle();  // pays what is owed; missions and rankings hear of bet and win
  int64_t staked() const { return m_staked; }
  int64_t owed() const { return m_owed; }

 private:
  void stake(int64_t more);

  House& m_house;
  Account& m_account;
  Limits m_limits;
  uint32_t m_themeId;
  std::string m_kind;
  int64_t m_staked = 0, m_owed = 0;
};

}  // namespace backend
