#include "vyrn/payment/google_play.h"

#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"

REGISTER_COMPONENT(Vyrn::VyrnPay::GooglePlay)

namespace Vyrn {

namespace {
constexpr const char* kOrders = "GoogleUnconfirmedOrderStorage";
}

void VyrnPay::GooglePlay::check(const std::string& productId, const char* complaint) const {
  if (!m_inited) throw VyrnException("GooglePlay iap is not inited!");
  if (payData["products"][productId]["pay_id"].text().empty()) throw VyrnException(complaint + productId);
}

void VyrnPay::GooglePlay::GetOwnPurchaseCallback(std::string result) {
  if (GameGetOwnPurchaseCallbackEvent) GameGetOwnPurchaseCallbackEvent(result);
}

void VyrnPay::GooglePlay::ConsumeCallback(std::string result) {
  const Json answer = Json::parse(result);
  if (GameConsumeCallbackEvent) GameConsumeCallbackEvent(int32_t(answer["code"].whole()), answer["msg"].text());
}

void VyrnPay::GooglePlay::GetSkuDetailCallback(std::string skuResult) {
  VyrnPay& pay = VyrnPay::Inst();
  bool isOk = !skuResult.empty();
  try {
    const Json details = isOk ? Json::parse(skuResult) : Json(), products = payData["products"];
    if (isOk && products.kind() != Json::Object) throw Error("no products are known");
    for (int i = 0; isOk && i < products.count(); ++i) {
      const std::string id(products.key(i)), payId = products.at(i)["pay_id"].text();
      if (!details.has(payId)) continue;
      const Json item = details[payId];
      const ItemDetail detail{item["title"].text(),
                              item["description"].text(),
                              text::number(item["price_amount_micros"].number() / 1'000'000),
                              payId,
                              item["price_currency_code"].text(),
                              item};
      if (!pay.ItemDetails.emplace(id, detail).second) throw Error(id + " is there already");
    }
  } catch (const std::exception& e) {
    isOk = false;
    VyrnDebug::LogError(std::string("VyrnPay.GooglePlay parse skuDetail fail: ") + e.what());
  }
  pay.getItemDetailCallback(isOk);
}

// --- unconfirmed orders

bool GoogleUnconfirmedOrderStorage::existStoredOrders() const { return !secrets::get(kOrders).empty(); }

GoogleUnconfirmedOrderStorage::Orders GoogleUnconfirmedOrderStorage::initVyrnOrderList() const {
  if (!existStoredOrders()) return {};
  const Json all = Json::parse(secrets::get(kOrders));
  Orders orders(size_t(all.count()));
  for (int i = 0; i < all.count(); ++i) all.at(i).fill(orders[size_t(i)]);
  return orders;
}

void GoogleUnconfirmedOrderStorage::addOrder(const GoogleOrder& order) {
  Orders orders = initVyrnOrderList();
  if (m_logDataLimit != 0 && int32_t(orders.size()) >= m_logDataLimit) return;
  orders.push_back(order);
  saveOrder(orders);
}

void GoogleUnconfirmedOrderStorage::deleteOrder(int32_t deleteIndex, Orders& orders) {
  if (deleteIndex < 0 || deleteIndex >= int32_t(orders.size())) return;
  orders.erase(orders.begin() + deleteIndex);
  saveOrder(orders);
}

void GoogleUnconfirmedOrderStorage::deleteAllOrder() { secrets::remove(kOrders); }

void GoogleUnconfirmedOrderStorage::saveOrder(Orders& orders) {
  if (orders.empty()) return deleteAllOrder();
  Json all = Json::list();
  for (GoogleOrder& order : orders) all.add(Json::of(order));
  secrets::set(kOrders, all.write());
}

}  // namespace Vyrn
