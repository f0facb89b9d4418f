/*
 * Holds the plain records and enumerations that the treasure chest code exchanges with the finance
 * service and passes around inside the client. Records with a FIELDS list can go through the
 * serializer; those without one serve as results and notices within the client. The two small
 * helpers at the end bound the number of grid places and test flag bits.
 */
#pragma once

#include <optional>

#include "net/wire/serializer.h"

// The treasure chests of the finance service. A chest is opened with a key of the same number.
namespace Va2::User::TreasureChest {

// Chest and key kinds must stay in step, since they are matched by number: GOLD is 4 in both.
ENUM_CLASS(TreasureChestKind, uint8_t, NONE, IRON, COPPER, SILVER, GOLD, DIAMOND, MAX)
ENUM_CLASS(ChestKeyKind, uint8_t, NONE, IRON, COPPER, SILVER, GOLD, DIAMOND, MAX)
ENUM_CLASS(TreasureChestOperationAckType, uint8_t, SUCCESS, FAIL, CHEST_KIND_ERROR, KEY_KIND_ERROR, EXPIRED_ERROR,
           TRADING_EXPIRED_ERROR, TRADING_ERROR, NOT_TRADING_ERROR, TRADE_TOO_MUCH_TIMES_ERROR, USED_ERROR,
           NOT_USED_ERROR, MONEY_NOT_ENOUGH_ERROR, NO_EMPTY_GRID_ERROR, UNDEF = 255)
ENUM_CLASS(TreasureChestActionType, uint8_t, NO_OP, DELETE, OPEN, MOVE, BUY, SELL, CANCEL_SELL)
ENUM_CLASS(TreasureModelArea, uint8_t, UNKNOWN, NORMAL, TEMPORARY, EXPIRED)

struct TreasureChest {
  uint32_t index = 0;
  TreasureChestKind kind = TreasureChestKind::NONE;
  uint32_t sellCost = 0;
  uint8_t tradeTimes = 0;
  bool isUsed = false;  // it has a place in the grid
  bool isLightening = false, isOnTrading = false;
  std::string source;
  DateTime endTime, gridDeadline;
  bool isExpired = false;
  FIELDS(index, kind, sellCost, tradeTimes, isUsed, isLightening, isOnTrading, wide(source), endTime, gridDeadline,
         isExpired)
};

struct ChestKey {
  ChestKeyKind kind = ChestKeyKind::NONE;
  uint32_t amount = 0;  // so many more
  FIELDS(kind, amount)
};

struct Trading {  // an offer on the market
  uint32_t tradingIndex = 0, chestIndex = 0;
  // A bare number here, unlike TreasureChest::kind, so it needs a conversion before the two are
  // compared.
  uint8_t chestKind = 0;
  uint32_t price = 0;
  bool isLightening = false;
  std::string sellerNickname;
  DateTime deadline;
  FIELDS(tradingIndex, chestIndex, chestKind, price, isLightening, wide(sellerNickname), deadline)
};

struct TreasureChestOperationAck {
  uint32_t chestIndex = 0;
  // UNDEF marks an answer that was never filled in. The zero value would read as SUCCESS.
  TreasureChestOperationAckType result = TreasureChestOperationAckType::UNDEF;
  FIELDS(chestIndex, result)
};

struct TreasureChestPrize {
  uint32_t chestIndex = 0;
  std::string itemName;
  uint32_t amount = 0;
  FIELDS(chestIndex, wide(itemName), amount)
};

struct TreasureChestResponse {
  TreasureChestOperationAckType result = TreasureChestOperationAckType::SUCCESS;
  std::optional<TreasureChestPrize> prize{};
  bool light = false;
};

struct TreasureChestUpdate {
  // Lies outside the range of the uint8_t kinds, so it can't be mistaken for a real one, not even
  // for NONE, which is 0.
  static constexpr uint32_t kNoKind = 0xFFFFFFFF;
  uint32_t index = 0, kind = kNoKind;
};

struct TreasureChestErrorResult {
  TreasureChestActionType action;
  TreasureChestOperationAck ack;
};

class MaxGrid {
 public:
  static constexpr uint32_t DEFAULT_GRID_AMOUNT = 5, MAX_GRID_AMOUNT = 10;
  uint32_t amount() const { return m_amount; }
  // Brings the number into the range 5 to 10: 3 becomes 5, 7 stays 7 and 12 becomes 10.
  void amount(uint32_t slots) { m_amount = std::clamp(slots, DEFAULT_GRID_AMOUNT, MAX_GRID_AMOUNT); }

 private:
  uint32_t m_amount = DEFAULT_GRID_AMOUNT;
};

// Match wants all the flags set, Forbid wants none of them. For value 6, flags 2 match; flags 3
// share just one bit with it, so both tests fail. With flags 0 both succeed.
struct MatchFlagsHelper {
  static constexpr bool Match(uint32_t value, uint32_t flags) { return (value & flags) == flags; }
  static constexpr bool Forbid(uint32_t value, uint32_t flags) { return (value & flags) == 0; }
};

}  // namespace Va2::User::TreasureChest
