#pragma once

#include "backend/core/feature.h"

// A mini game lies over another game, whose credit follows only what is told as a transfer. Its credits are money.
namespace backend::mini {

inline void tellGame(Account& account, int64_t added) {
  if (added && account.tellsMoney) account.tellsMoney(added, Notice::Transferred);
}

inline Refusal charge(Seat& seat, int64_t bet) {
  const Refusal refusal = seat.purse().charge(bet);
  if (refusal == Refusal::None) tellGame(seat.account(), -bet);
  return refusal;
}

inline void settle(Purse& purse, Account& account) {
  const int64_t won = purse.owed();
  purse.settle();
  tellGame(account, won);
}

}  // namespace backend::mini
