#pragma once

#include <map>

#include "engine/core/json.h"
#include "engine/engine.h"

namespace Vyrn {

ENUM_CLASS(PayType, int32_t, Test, GooglePlay, AppStore, Web_AliPayWap, Web_PayPal, WeChat, AliPay, Tencent, Iapppay)

// Where the ways to pay report to the game: WeChat (we_chat.h), GooglePlay (google_play.h) and WebPay (web_pay.h).
//
//   VyrnPay::GamePayResultEvent_Verify.add({this, &Shop::onPaid});
//   VyrnPay::WeChat::Inst().Init(payData);             payData: {"products": {"gems_60": {"pay_id": .., "price": ..}}}
//   VyrnPay::WeChat::Inst().Buy("gems_60", purchaseId, prepayId);
//
// A result is only what the store says: before the player gets anything the game asks its server about it.
class VyrnPay : public Thing {
 public:
  class GooglePlay;
  class WeChat;
  class WebPay;
  class ReceiptStorage;

  struct ItemDetail {
    std::string Title, Description, Price, PayId, CurrencyType;
    Json SourceData;  // as the store tells it
    std::string ToString() const;
  };
  using ItemDetailMap = std::map<std::string, ItemDetail>;  // by the game's own id of the product

  static inline Event<int32_t, const std::string&> GamePayInitCallbackEvent;  // 0: ready; and what the store says
  static inline Event<int32_t, const Json&> GamePayResultEvent_Verify;  // 0: paid, 1: not; "msg" has a failure's words
  static inline Event<bool, const ItemDetailMap&> GameItemDetailCallbackEvent;

  static VyrnPay& Inst();
  static void ClearEventHandler();

  // No way to pay is bound to these: they keep the type and say so, in the log or by an exception.
  void Init(const Json& payData);  // "pay_type"
  void Buy(std::string_view pay_type) const;
  void GetItemDetail();

  PayType payType = PayType::Test;
  ItemDetailMap ItemDetails;

 private:
  static void initCallback(const std::string& result, bool& isInited);
  static bool payCallback_Verify(int32_t status, const std::string& info);  // false: nobody listens
  void getItemDetailCallback(bool resultOk) const;
};

}  // namespace Vyrn
