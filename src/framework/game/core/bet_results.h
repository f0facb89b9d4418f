#pragma once

#include "engine/core/fields.h"

// What the servers of the betting games answer to a bet. There are two numberings; a game's protocol takes one of them
// under its own name.
namespace bet_result {

struct Tables {  // and the Caldrith machines
  enum Code : int32_t {
    BET_RESULT_NONE,
    BET_RESULT_SUCCESS,
    BET_RESULT_LACK_MONEY,
    BET_RESULT_TOTAL_BET_LIMIT,
    BET_RESULT_SINGLE_BET_LIMIT,
    BET_RESULT_GATE_LIMIT,
    BET_RESULT_NEGATIVE_BET,
    BET_RESULT_ERROR_TIMING,
    BET_RESULT_CLIENT_ERROR,
    BET_RESULT_CHARGE_DELAY
  };
  enum BET_REQ_TYPE : int32_t { BET_REQ_TYPE_NONE, BET_REQ_TYPE_NORMAL, BET_REQ_TYPE_FINAL };  // normal: a mere report
};

struct Rings {  // of lamps and of animals
  ENUM(Code, uint8_t, BET_RESULT_SUCCESS, BET_RESULT_NOMONEY, BET_RESULT_TOTAL_BET_LIMIT, BET_RESULT_SINGLE_BET_LIMIT,
       BET_RESULT_GATE_LIMIT, BET_RESULT_NO_BET, BET_RESULT_ERROR_TIMING, BET_RESULT_NO_RECIEVE_BET)
};

}  // namespace bet_result
