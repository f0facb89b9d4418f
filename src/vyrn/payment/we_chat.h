#pragma once

#include "engine/service/device.h"
#include "vyrn/payment/vyrn_pay.h"

namespace Vyrn {

// Pays at the device's store, by WeChat where that is one. Products need a "price" in units of the currency.
class VyrnPay::WeChat : public Thing {
 public:
  static WeChat& Inst();

  bool Inited() const { return m_inited; }
  void Init(Json payData);  // also tells of what was paid in an earlier run and never told
  void Buy(const std::string& productId, const std::string& purchase_id, const std::string& prepay_id);

 private:
  static Routine purchase(Purchase);
  static void tell(Purchase&);

  bool m_inited = false;
  Json m_payData;
};

}  // namespace Vyrn
