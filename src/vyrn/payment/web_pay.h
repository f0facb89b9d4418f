#pragma once

#include "vyrn/payment/vyrn_pay.h"

namespace Vyrn {

// Pays on a page that the game's server has made for the purchase.
class VyrnPay::WebPay : public Thing {
 public:
  // 0: paid, and what for; 1: failed, and why; 2: the player has left the page; 999: an answer that means nothing here.
  using VyrnWebPayCallback = Callback<void(int32_t status, const Json& productInfo, const std::string& error)>;

  static WebPay& Inst();

  bool Inited() const { return m_inited; }
  void Init();
  void Buy(std::string_view encodedHtmlData, VyrnWebPayCallback);  // the page itself, in Base64

 private:
  static void appWebBuy(const std::string& result, const VyrnWebPayCallback&);
  bool m_inited = false;
};

}  // namespace Vyrn
