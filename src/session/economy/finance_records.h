#pragma once

#include "net/records/prize.h"
#include "net/records/protocol.h"

// The prize box of the finance service: what travels, and what a view gets. An empty DateTime is "none".
namespace Va2::User::Finance {

template <class T>
using Slots = std::array<T, Protocols::FinanceProtocol::PAGE_ITEM_MAX>;  // of one request; the id 0 names no prize

ENUM_CLASS(ExchangeRequestResultType, uint8_t, SUCCESS, NOT_ENOUGH_ROOM, SERVER_TOO_BUSY, INVALID_INDEX,
           UPDATE_BILL_DB_FAILED, UPDATE_ITEM_DB_FAILED, HAVE_GOT_THIS_ITEM_BEFORE)
ENUM_CLASS(HasNotGottenPrizeItemType, uint8_t, NO_ITEM, HAS_VITEM, HAS_ICOIN, HAS_ICOIN_OR_GOLD, HAS_ICOIN_OR_DIAMOND,
           MAX)

struct PrizeItemContent {
  static constexpr uint8_t PD_NO_DEADLINE = 0, PD_HAS_DEADLINE = 1;
  uint32_t prizeId = 0;
  std::string prizeItemIndex;  // the text of its PrizeCode
  uint32_t itemCount = 0;
  bool hasGotton = false;
  std::string getFrom;
  DateTime createTime, getTime, deadline;  // the last two count only with hasGotton and PD_HAS_DEADLINE
  uint8_t deadlineType = PD_NO_DEADLINE;
  FIELDS(prizeId, narrow(prizeItemIndex), itemCount, hasGotton, wide(getFrom), createTime, getTime, deadline,
         deadlineType)
};

struct ReqPrizeIds {
  static constexpr int16_t MAX_ID_LIST_LENGHT = 7;
  std::array<uint32_t, MAX_ID_LIST_LENGHT> prizeIdList{};
  FIELDS(prizeIdList)
};

struct GetPrizeItemResultContent {
  ExchangeRequestResultType getResult = ExchangeRequestResultType::SUCCESS;
  uint32_t prizeId = 0;
  FIELDS(getResult, prizeId)
};

struct GetPrizeItemResult {  // in the order of the request
  static constexpr int16_t MAX_ITEM_LIST_LENGHT = 7;
  std::array<GetPrizeItemResultContent, MAX_ITEM_LIST_LENGHT> itemList{};
  FIELDS(itemList)
};

struct RemovePrizeResult {
  uint32_t prizeId = 0;
  bool isSuccess = false;
  FIELDS(prizeId, isSuccess)
};

struct RemovePrizeResultInfo {
  std::vector<RemovePrizeResult> resultList;
  FIELDS(resultList)
};

struct AttainIcoin {
  int32_t totalIcoin = 0, count = 0;
  FIELDS(totalIcoin, count)
};

struct AttainMoney {
  int32_t totalIcoin = 0, countIcoin = 0, totalGold = 0, countGold = 0;
  FIELDS(totalIcoin, countIcoin, totalGold, countGold)
};

struct ExpiredTradingInfo {  // a treasure chest whose time on the market is over
  uint32_t tradeIndex = 0, chestIndex = 0;
  FIELDS(tradeIndex, chestIndex)
};

struct ExchangeItemData {  // a prize as the model keeps it
  uint32_t indexNo = 0;
  DateTime createTime, getDeadline, getTime;
  uint32_t itemAmount = 0;
  std::string itemName;  // the text of its PrizeCode
  std::string gainSource, prizeName;
};

struct RetrieveSection {  // a row of a page
  std::string createTime, prizeName, gainSource, getDeadLine, getTime, prizeIndex, prizeCode;
  DateTime dtCreateTime, dtGetTime, dtGetDeadLine;
  std::string onlyPrizeName;
  uint32_t prizeAmount = 0;
};

struct ExchangeRequestResult {
  Slots<uint32_t> index{};
  Slots<ExchangeRequestResultType> result{};
};

enum class RequestResultType : uint8_t { NONE, SUCCESS, ERROR };

struct GetData {  // a slot of a receipt
  uint32_t indexNo = 0;
  RequestResultType result = RequestResultType::NONE;
};

struct Receipt {
  int32_t vitemCount = 0;  // all prizes but coins, when the player collects
  int32_t goldCount = 0, goldTotal = 0, icoinCount = 0, icoinTotal = 0;
  int64_t playerIcoin = 0;  // before the credit
  int32_t errorCount = 0;
  bool isClientSendRequestInitiatively = false;
  Slots<GetData> dataMap{};  // at the places where the player chose them
};

struct PlayerGetData {  // what the service credited by itself
  int64_t playerIcoin = 0;
  int32_t totalIcoin = 0, countIcoin = 0, totalGold = 0, countGold = 0;
};

}  // namespace Va2::User::Finance
