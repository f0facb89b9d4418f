#pragma once

#include "backend/core/purse.h"
#include "framework/game/core/bet_results.h"

namespace backend {

// The answer to a bet, in the tables' numbering or in another with the same names.
template <class Code = bet_result::Tables::Code>
Code betResultOf(Refusal refusal) {
  switch (refusal) {
    case Refusal::None:
      return Code::BET_RESULT_SUCCESS;
    case Refusal::OutOfPhase:
      return Code::BET_RESULT_ERROR_TIMING;
    case Refusal::Illegal:
      return Code::BET_RESULT_CLIENT_ERROR;
    case Refusal::AreaLimit:
      return Code::BET_RESULT_SINGLE_BET_LIMIT;
    case Refusal::BelowGate:
    case Refusal::AboveGate:
      return Code::BET_RESULT_GATE_LIMIT;
    case Refusal::NoCredit:
      return Code::BET_RESULT_LACK_MONEY;
    default:
      return Code::BET_RESULT_TOTAL_BET_LIMIT;
  }
}

inline bet_result::Rings::Code ringResultOf(Refusal refusal) {
  using enum bet_result::Rings::Code;
  switch (refusal) {
    case Refusal::None:
      return BET_RESULT_SUCCESS;
    case Refusal::OutOfPhase:
      return BET_RESULT_ERROR_TIMING;
    case Refusal::NoCredit:
      return BET_RESULT_NOMONEY;
    case Refusal::Illegal:
    case Refusal::AreaLimit:
      return BET_RESULT_SINGLE_BET_LIMIT;
    case Refusal::BelowGate:
    case Refusal::AboveGate:
      return BET_RESULT_GATE_LIMIT;
    default:
      return BET_RESULT_TOTAL_BET_LIMIT;
  }
}

}  // namespace backend
