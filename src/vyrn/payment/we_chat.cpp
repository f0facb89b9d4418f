/*
 * Buys products through the engine's Purchase and reports each outcome as a pay result. Buy needs
 * the flag that Init's posted step sets; it starts a purchase and waits for it in a coroutine.
 * That wait and Init's pass over open purchases both end in tell.
 */
#include "vyrn/payment/we_chat.h"

#include <cmath>

#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"

namespace Vyrn {

VyrnPay::WeChat& VyrnPay::WeChat::Inst() {
  static auto* const the = new WeChat;
  return *the;
}

void VyrnPay::WeChat::Init(Json payData) {
  m_payData = std::move(payData);
  post({this, [this] {
    initCallback(R"({"Code":0})", m_inited);
    for (Purchase& paid : Purchase::open()) tell(paid);
  }});
}

void VyrnPay::WeChat::Buy(const std::string& productId, const std::string& purchase_id, const std::string& prepay_id) {
  if (!m_inited) throw VyrnException("WeChat iap is not inited!");
  const Json product = m_payData["products"][productId];
  const std::string body = product["pay_id"].text();
  // An unknown product and one without a "pay_id" both end here, as either gives an empty text.
  if (body.empty()) throw VyrnException("Invalid productId: " + productId);
  double price = 0;
  if (!text::parse(product["price"].text(), price)) throw VyrnException("the price of " + productId + " is no number");

  // The fee is in hundredths and rounded, not cut, because 19.99 * 100 falls just below 1999 in
  // floating point. "19.99" gives "1999" and 0.5 gives "50".
  Json order = Json::object().set("total_fee", std::to_string(std::llround(price * 100)));
  order.set("purchase_id", purchase_id).set("prepay_id", prepay_id);
  VyrnUtility::StartAsync(purchase(Purchase::start(body, order.write())));
}

Routine VyrnPay::WeChat::purchase(Purchase deal) {
  co_await deal;
  tell(deal);
}

void VyrnPay::WeChat::tell(Purchase& deal) {
  // A paid deal is finished only after a listener has heard of it; otherwise it stays among the
  // open ones for the next Init.
  if (deal.result() != Purchase::Paid)
    payCallback_Verify(1, Json::object().set("msg", deal.error()).write());
  else if (payCallback_Verify(0, deal.receipt()))
    deal.finish();
}

}  // namespace Vyrn
