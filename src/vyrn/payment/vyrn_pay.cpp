/*
 * Turns the raw answers of the ways to pay into the static events that the game listens to. The
 * protected path is shared: a way to pay passes its text to a callback here, which parses it and
 * raises the event. Init, Buy and GetItemDetail of this class start no payment; they end in a log
 * entry or an exception.
 */
#include "vyrn/payment/vyrn_pay.h"

#include "vyrn/base/vyrn_debug.h"

namespace Vyrn {

namespace {

PayType payTypeIn(std::string_view name) {
  int64_t value = 0;
  if (!valueIn(enumNames(PayType()), name, value)) throw VyrnException("there is no payType " + std::string(name));
  return PayType(value);
}

}  // namespace

VyrnPay& VyrnPay::Inst() {
  static auto* const the = new VyrnPay;
  return *the;
}

void VyrnPay::ClearEventHandler() {
  GamePayInitCallbackEvent.clear();
  GamePayResultEvent_Verify.clear();
  GameItemDetailCallbackEvent.clear();
}

std::string VyrnPay::ItemDetail::ToString() const {
  return PayId + " / " + Title + " / " + Description + " / " + Price + " / " + CurrencyType;
}

void VyrnPay::Init(const Json& payData) {
  payType = payTypeIn(payData["pay_type"].text());
  VyrnDebug::LogError("Unknown payType: " + std::string(enumName(payType)));
}

void VyrnPay::Buy(std::string_view pay_type) const {
  // Called only for its exception on an unknown name; the log below tells the type kept by Init,
  // not this one.
  payTypeIn(pay_type);
  VyrnDebug::LogError("Unknown payType: " + std::string(enumName(payType)));
}

void VyrnPay::GetItemDetail() {
  ItemDetails.clear();
  throw VyrnException("Invalid payType in GetItemDetail: " + std::string(enumName(payType)));
}

// --- what the ways to pay tell

void VyrnPay::initCallback(const std::string& result, bool& isInited) {
  // The flag is set before the event is raised, so a listener already sees the new state.
  // {"Code":3} gives false and is told as 1, with the text unchanged.
  isInited = Json::parse(result)["Code"].whole() == 0;
  GamePayInitCallbackEvent(isInited ? 0 : 1, result);
}

bool VyrnPay::payCallback_Verify(int32_t status, const std::string& info) {
  // False lets the caller keep the payment open: WeChat then does not finish it and can tell of it
  // again at a later Init.
  if (!GamePayResultEvent_Verify) {
    VyrnDebug::LogError("[VyrnPay] 'GamePayResultEvent_Verify' callback function is required!");
    return false;
  }
  Json result;
  try {
    result = Json::parse(info);
  } catch (const std::exception&) {
    result = Json::object().set("msg", info);  // some stores say it in plain words
  }
  GamePayResultEvent_Verify(status, result);
  return true;
}

void VyrnPay::getItemDetailCallback(bool resultOk) const {
  if (GameItemDetailCallbackEvent)
    GameItemDetailCallbackEvent(resultOk, ItemDetails);
  else
    VyrnDebug::LogWarning("VyrnPay.GameItemDetailCallbackEvent is null");
}

}  // namespace Vyrn
