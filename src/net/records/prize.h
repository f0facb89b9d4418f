/*
 * Describes prizes by an eight-character code and holds the records for a player's statistics.
 * PrizeCode keeps the two halves of the text beside the kind and id that TryParse derives from
 * them; the factories and a constructor call with a non-empty text go through it, and ToString
 * joins the halves again. The statistics have two similar records, each with its own result enum.
 */
#pragma once

#include "net/records/identity.h"

// Prizes of the finance service, and the statistics of a player's career.
namespace Va2::Types {

struct PrizeKind {
  ENUM(Kind, uint8_t, INVALID, VITEM, ICOIN, GOLD, WEBPRIZE, SCRATCH_CARD, DIAMOND)
};

// Names a prize with eight characters: four of kind, four of number. It travels as that text.
class PrizeCode {
 public:
  // A full code is kind plus number: "0002" and "0001" make PRIZE_CODE_ICOIN.
  static constexpr std::string_view MONEY_FIRST_STRING = "0002", GOLD_FIRST_STRING = "0003",
                                    WEBPRIZE_FIRST_STRING = "0004", SCRATCH_CARD_FIRST_STRING = "0005",
                                    VITEM_FIRST_STRING = "0101", ICOIN_SECOND_STRING = "0001",
                                    DIAMOND_SECOND_STRING = "0002", PRIZE_CODE_ICOIN = "00020001",
                                    PRIZE_CODE_GOLD = "00030001", PRIZE_CODE_SCRATCH = "00050001";

  explicit PrizeCode(std::string_view codeString = "");
  static PrizeCode Icoin() { return PrizeCode(PRIZE_CODE_ICOIN); }
  static PrizeCode Gold() { return PrizeCode(PRIZE_CODE_GOLD); }
  static PrizeCode ScratchCard() { return PrizeCode(PRIZE_CODE_SCRATCH); }
  static PrizeCode Vitem(uint32_t vitemId);
  static PrizeCode WebPrize(uint32_t webPrizeId);

  bool TryParse(std::string_view codeString);  // false, and nothing changes, unless it has eight characters
  // Returns the text as it was parsed, including the case of hexadecimal letters.
  std::string ToString() const { return m_kindString + m_numberString; }
  // True for ICOIN alone; a diamond shares the prefix "0002" but answers false here.
  bool isMoney() const { return m_prizeKind == PrizeKind::ICOIN; }
  bool isVitem() const { return m_prizeKind == PrizeKind::VITEM; }
  bool isGold() const { return m_prizeKind == PrizeKind::GOLD; }
  bool isWebPrize() const { return m_prizeKind == PrizeKind::WEBPRIZE; }
  bool isScratchCard() const { return m_prizeKind == PrizeKind::SCRATCH_CARD; }
  bool isDiamond() const { return m_prizeKind == PrizeKind::DIAMOND; }

  // Each is filled by TryParse for its own kind and reset to 0 for the others. Writing to them
  // does not change what ToString returns.
  uint32_t vitemId = 0, webPrizeId = 0;

 private:
  std::string m_kindString = "0000", m_numberString = "0000";
  PrizeKind::Kind m_prizeKind = PrizeKind::INVALID;
};

// Not interchangeable with ReplyCareerStatsType by number: TIMEOUT takes 1 here, so
// INVALID_GAME_NAME is 2 here and 1 there.
ENUM_CLASS(QueryCareerStatsResult, int16_t, UNDEFINED = -1, SUCCESS, TIMEOUT, INVALID_GAME_NAME, NOT_AVAILABLE,
           GAME_SERVER_FAILED)

struct CareerStats {  // what the lobby gets
  QueryCareerStatsResult queryResult = QueryCareerStatsResult::UNDEFINED;
  Serialization::ByteBlock data;  // the game's own
  std::string gameName;
  FIELDS(queryResult, data, narrow(gameName))
};

}  // namespace Va2::Types

namespace Va2::Protocols {

ENUM_CLASS(ScratchCardPermissionType, int32_t, CLAIM_OK, QUERY_NO_CARD, CLAIM_FAIL, CLAIM_DB_ERROR, CLAIM_WEB_PRIZE)
ENUM_CLASS(ReplyCareerStatsType, int8_t, UNDEF = -1, SUCCESS, INVALID_GAME_NAME, NOT_AVAILABLE, GAME_SERVER_FAILED)

struct ReplyCareerStatsContent {
  // An unset record holds -1, as 0 already means success.
  ReplyCareerStatsType type = ReplyCareerStatsType::UNDEF;
  Serialization::ByteBlock data;
  std::string gameName;
  FIELDS(type, data, narrow(gameName))
};

}  // namespace Va2::Protocols
