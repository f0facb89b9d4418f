#pragma once

#include "engine/service/xml.h"
#include "framework/game/core/singleton.h"
#include "lobby/merchant/merchant_call.h"

// What the merchant has told of the player who is logged in. It ends with the session.
struct JSON_Data : pX_Singleton<JSON_Data> {
  static constexpr int32_t kClosed = 3;  // a status from here on
  struct RecordData {
    std::string sReqId, sType, sStatus, sReqTime;
    int32_t iAmt = 0;
  };

  int32_t Deposit_Status = kClosed;  // 0: a report is filled in; 1: accounts to pay into; 2: those and a page
  int32_t Withdraw_Status = kClosed;
  std::string Kiosk;
  int32_t entitySN_entitySN = 0;
  bool IsGateLoad = false, IsEntitySNLoad = false;
  std::vector<RecordData> RecordDataList;
};

// Whether the cashier is open to the player, and the operator's settings for it. It ends with the session.
class Check_Managestate : public pX_Singleton<Check_Managestate> {
 public:
  static Routine Preload_UserState();
  static Routine Preload_EntitySN();
  void readSettings(const Xml& versionList);  // throws at a floor that is no number

  bool hasSettings = false;
  int32_t m_iWithdrawFloor = 0;  // in points
  std::vector<std::string> m_sKioskWithDrawFloorAry, m_sQuillfenPromoKioskAry;
  std::string m_sQuillfenPromoUrl, m_sQuillfenPromoTxt;
};

namespace cashier {

constexpr int kPointsABaht = 10;

// A command of the merchant web API for the player, whose account is the first field unless `fields` has it.
MerchantCall call(std::string_view command, MerchantCall::Fields fields, bool isSignedAsSent = false);
Wait answerOf(const Http&);  // for 15 s at most; one that comes later is dropped
// No answer that could be read, or a server that has failed on the way: the merchant may have done it all the same.
bool isOutcomeUnknown(const Http&, bool isRead);

// For what may be asked twice: until it is answered, a few times with a pause. `last` is the call that ended it.
Routine ask(std::string command, MerchantCall::Fields fields, bool isSignedAsSent, std::optional<MerchantCall>* last);

std::optional<int32_t> wholeIn(std::string_view typed);

}  // namespace cashier
