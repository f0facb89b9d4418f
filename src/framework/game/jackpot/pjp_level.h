#pragma once

#include "engine/core/fields.h"

// One level of a theme's shared jackpot: the bet that opens it, and its percentage.
struct pX_PJPLevel {
  int32_t m_iBet = 0, m_iPercent = 0;
  std::string toString() const {
    return "Bet = " + std::to_string(m_iBet) + ", Percent = " + std::to_string(m_iPercent);
  }
  FIELDS(m_iBet, m_iPercent)
};
