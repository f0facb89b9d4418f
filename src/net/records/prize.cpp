/*
 * Converts between the text of a prize code and its parts. The factories append four hexadecimal
 * digits to a kind prefix and run the result through the constructor and TryParse, so a built code
 * and a received one are filled in the same way.
 */
#include "net/records/prize.h"

#include <charconv>

namespace Va2::Types {

namespace {

uint32_t prizeNumber(std::string_view hex) {
  uint32_t value = 0;
  const char* end = hex.data() + hex.size();
  // The whole text has to be digits: "00FF" gives 255, while "00FG" stops at the G and throws.
  if (std::from_chars(hex.data(), end, value, 16).ptr != end)
    throw eng::Error("a prize code whose number is not hexadecimal");
  return value;
}

PrizeCode prizeOf(std::string_view kind, uint32_t id) {
  // Four digits reach only to 0xFFFF. The shifts 12, 8, 4 and 0 below turn 0x1A2B into "1A2B".
  Morwen::Assert::IsTrue(id < 0x10000);
  std::string code(kind);
  for (int shift = 12; shift >= 0; shift -= 4) code += "0123456789ABCDEF"[id >> shift & 15];
  return PrizeCode(code);
}

}  // namespace

PrizeCode::PrizeCode(std::string_view code) {
  if (!code.empty() && !TryParse(code))
    Morwen::Tracer::WriteError("wrong prize code: " + std::string(code) + " length:" + std::to_string(code.size()));
}

PrizeCode PrizeCode::Vitem(uint32_t id) { return prizeOf(VITEM_FIRST_STRING, id); }
PrizeCode PrizeCode::WebPrize(uint32_t id) { return prizeOf(WEBPRIZE_FIRST_STRING, id); }

bool PrizeCode::TryParse(std::string_view code) {
  if (code.size() != 8) return false;
  const std::string_view kind = code.substr(0, 4), number = code.substr(4);
  // Built from an empty code, which skips TryParse, so this does not recurse. Working on a
  // separate object leaves this one untouched if prizeNumber throws.
  PrizeCode parsed;
  parsed.m_kindString = kind;
  parsed.m_numberString = number;
  if (kind == MONEY_FIRST_STRING)
    parsed.m_prizeKind = number == ICOIN_SECOND_STRING     ? PrizeKind::ICOIN
                         : number == DIAMOND_SECOND_STRING ? PrizeKind::DIAMOND
                                                           : PrizeKind::INVALID;
  if (kind == GOLD_FIRST_STRING) parsed.m_prizeKind = PrizeKind::GOLD;
  if (kind == SCRATCH_CARD_FIRST_STRING) parsed.m_prizeKind = PrizeKind::SCRATCH_CARD;
  if (kind == WEBPRIZE_FIRST_STRING) {
    parsed.m_prizeKind = PrizeKind::WEBPRIZE;
    parsed.webPrizeId = prizeNumber(number);
  }
  if (kind == VITEM_FIRST_STRING) {
    parsed.m_prizeKind = PrizeKind::VITEM;
    parsed.vitemId = prizeNumber(number);
  }
  *this = parsed;
  // Also reached for an unknown kind, which keeps its text but stays INVALID.
  return true;
}

}  // namespace Va2::Types
