#pragma once

#include "vyrn/base/vyrn_object.h"
#include "vyrn/payment/vyrn_pay.h"

namespace Vyrn {

// Takes what a bridge to the Google Play store reports, by messages to the object "VyrnObject". This build has no such
// bridge: the store stays closed, and whoever wants to buy there gets an exception.
class VyrnPay::GooglePlay : public VyrnSingletonBehavior<GooglePlay> {
 public:
  Json payData;  // the bridge's to fill
  bool Inited() const { return m_inited; }
  void Buy(const std::string& productId) const { check(productId, "Invalid productId: "); }
  void ConsumeRequest(const std::string& productId) const { check(productId, "Invalid Consume productId: "); }

  Callback<void(const std::string&)> GameGetOwnPurchaseCallbackEvent;  // what the player has bought before
  Callback<void(int32_t code, const std::string& message)> GameConsumeCallbackEvent;

  void InitCallback(std::string result) { initCallback(result, m_inited); }
  void GetOwnPurchaseCallback(std::string result);
  void ConsumeCallback(std::string result);
  void CheckPurchase(std::string payResult) { payCallback_Verify(0, payResult); }
  void PurchaseRequestFailed(std::string payResult) { payCallback_Verify(1, payResult); }
  void GetSkuDetailCallback(std::string skuResult);
  METHODS(InitCallback, GetOwnPurchaseCallback, ConsumeCallback, CheckPurchase, PurchaseRequestFailed,
          GetSkuDetailCallback)

 private:
  void check(const std::string& productId, const char* complaint) const;
  bool m_inited = false;
};

// Purchases there that nobody has confirmed yet, kept over starts.
class GoogleUnconfirmedOrderStorage {
 public:
  struct GoogleOrder {
    std::string orderID, sku, type;
    FIELDS(orderID, sku, type)
  };
  using Orders = std::vector<GoogleOrder>;

  explicit GoogleUnconfirmedOrderStorage(int32_t logDataLimit = 0) : m_logDataLimit(logDataLimit) {}  // 0: no limit

  bool existStoredOrders() const;
  Orders initVyrnOrderList() const;                // the stored ones
  void addOrder(const GoogleOrder&);               // beyond the limit: nothing
  void deleteOrder(int32_t deleteIndex, Orders&);  // and stores the rest
  void deleteAllOrder();
  void saveOrder(Orders&);

 private:
  int32_t m_logDataLimit;
};

}  // namespace Vyrn
