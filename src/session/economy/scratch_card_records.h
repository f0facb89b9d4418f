#pragma once

#include "net/records/prize.h"

// The scratch cards of the finance service. These travel as JSON; a `result` is a ScratchCardPermissionType.
namespace Va2::User::Finance {

struct PrizeInfo {
  int32_t amount = 0;
  Types::PrizeCode code = Types::PrizeCode::Icoin();
  FIELDS(amount, code)
  JSON_NAMES("info", "am", "cd")
};

struct ScratchCardPrize : PrizeInfo {
  bool isRare = false;
  FIELDS(amount, code, isRare)
  JSON_NAMES("prize", "am", "cd", "isRare")
};

struct ScratchCardCategory : ScratchCardPrize {
  int32_t total = 0;
  FIELDS(amount, code, isRare, total)
  JSON_NAMES("info", "am", "cd", "isRare", "total")
};

struct ScratchCardInfo {
  std::string firstVisit = "NO";  // "UpdateInfo": the reply tells the number of cards and nothing else
  std::string hintMessage;
  uint32_t totalCards = 0;
  FIELDS(firstVisit, hintMessage, totalCards)
  JSON_NAMES("info", "ft", "hm", "tc")
};

struct ScratchCardNextCard {
  std::string email;
  ScratchCardInfo info;
  ScratchCardPrize prize;
  FIELDS(email, info, prize)
  JSON_NAMES("promotion")
};

struct ScratchCardClaimNextPermission {
  int32_t result = 0;
  ScratchCardInfo info;
  FIELDS(result, info)
  JSON_NAMES("permit")
};

struct ScratchCardClaimAllPermission {
  int32_t result = 0;
  ScratchCardInfo rest;
  std::vector<ScratchCardCategory> prizeList;
  FIELDS(result, rest, prizeList)
  JSON_NAMES("permit", "rt", "rs", "pl")
};

struct ScratchCardWebPrizeAgreement {  // coins in place of a web prize, or the address to send it to
  bool exchangeIcoin = false;
  std::string email;
  FIELDS(exchangeIcoin, email)
  JSON_NAMES("agreement", "exi", "em")
};

}  // namespace Va2::User::Finance
