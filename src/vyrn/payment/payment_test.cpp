#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/service/crypto.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/payment/google_play.h"
#include "vyrn/payment/receipt_storage.h"
#include "vyrn/payment/we_chat.h"
#include "vyrn/payment/web_pay.h"
#include "vyrn/web/vyrn_webview.h"

namespace Vyrn {

namespace {

const char* const kProducts =
    R"({"products":{"gems":{"pay_id":"sku.gems","price":"19.99"},"coins":{"pay_id":"sku.coins","price":0.5},)"
    R"("gift":{}}})";

// A shop that hears of all results.
struct Shop : Driver, Thing {
  std::string told;
  Shop() : Driver("app/Blank") {
    VyrnPay::GamePayInitCallbackEvent.add({this, [this](int32_t code, const std::string& result) {
      told += text::format("ready {0} {1}; ", {code, result});
    }});
    VyrnPay::GamePayResultEvent_Verify.add({this, [this](int32_t status, const Json& result) {
      told += text::format("paid {0} {1}; ", {status, result.write()});
    }});
    VyrnPay::GameItemDetailCallbackEvent.add({this, [this](bool ok, const VyrnPay::ItemDetailMap& items) {
      told += text::format("items {0}", {ok});
      for (const auto& [id, item] : items) told += " " + id + "=" + item.ToString();
      told += "; ";
    }});
  }
  std::string take() {
    run(0.1);
    return std::exchange(told, "");
  }
};

}  // namespace

TEST(WeChatPay, RefusesInWordsWithoutAStore) {
  Shop d;
  auto& pay = VyrnPay::WeChat::Inst();
  EXPECT_THROW(pay.Buy("gems", "p1", "pre"), VyrnException);
  pay.Init(Json::parse(kProducts));
  EXPECT_EQ(d.take(), R"(ready 0 {"Code":0}; )");
  for (const char* wrong : {"gift", "none"}) EXPECT_THROW(pay.Buy(wrong, "p1", "pre"), VyrnException);
  pay.Buy("gems", "p1", "pre");
  EXPECT_EQ(d.take(), R"(paid 1 {"msg":"Nothing can be bought on this device."}; )");
}

TEST(WeChatPay, TellsEachPaymentOnce) {
  Shop d;
  std::string orders;
  Purchase::testShop = [&](const std::string& product, const std::string& note) {
    orders += product + " " + note + "; ";
    return R"({"order":")" + product + R"("})";
  };
  auto& pay = VyrnPay::WeChat::Inst();
  pay.Init(Json::parse(kProducts));
  d.take();
  pay.Buy("coins", "p1", "pre");
  pay.Buy("gems", "p2", "pre");
  EXPECT_EQ(d.take(), R"(paid 0 {"order":"sku.coins"}; paid 0 {"order":"sku.gems"}; )");
  EXPECT_EQ(orders, R"(sku.coins {"total_fee":"50","purchase_id":"p1","prepay_id":"pre"}; )"
                    R"(sku.gems {"total_fee":"1999","purchase_id":"p2","prepay_id":"pre"}; )");

  const auto listeners = std::exchange(VyrnPay::GamePayResultEvent_Verify, {});
  d.expect("callback function is required");
  pay.Buy("coins", "p3", "pre");
  d.run(0.1);
  VyrnPay::GamePayResultEvent_Verify = listeners;
  pay.Init(Json::parse(kProducts));
  EXPECT_EQ(d.take(), R"(ready 0 {"Code":0}; paid 0 {"order":"sku.coins"}; )");
  pay.Init(Json::parse(kProducts));
  EXPECT_EQ(d.take(), R"(ready 0 {"Code":0}; )");
}

TEST(WebPay, HearsHowThePageEnded) {
  Shop d;
  auto& pay = VyrnPay::WebPay::Inst();
  const std::string page = crypto::base64("<form>"), product = crypto::base64(R"({"id":"???>>>"})");
  EXPECT_NE(product.find('/'), product.npos);
  EXPECT_THROW(pay.Buy(page, {}), VyrnException);
  pay.Init();
  d.take();
  const std::pair<std::string, std::string> cases[] = {{"cancel", "2 null User canceled"},
                                                       {"failed/no money/left", "1 null no money/left"},
                                                       {"result/" + product, R"(0 {"id":"???>>>"} )"},
                                                       {"result/x", "999 null result/x"},
                                                       {"other", "999 null other"}};
  std::string ended;
  for (const auto& [result, expected] : cases) {
    webPages = {{.address = "data:", .play = [&result](WebView& view) { view.open("vyrn://AppWebBuy/" + result); }}};
    if (expected.starts_with("999")) d.expect("appWebBuy Unknown result:");
    ended.clear();
    pay.Buy(page, [&](int32_t status, const Json& info, const std::string& error) {
      ended += text::format("{0} {1} {2}", {status, info.write(), error});
    });
    d.run(0.1);
    EXPECT_EQ(ended, expected);
  }
}

TEST(GooglePlay, TakesTheReportsOfABridge) {
  Shop d;
  auto& pay = VyrnPay::GooglePlay::Inst();
  Object& host = VyrnObject::gameobject();
  const auto report = [&](const char* message, const char* text) {
    host.send(message, Arg{0, text});
    return d.take();
  };
  EXPECT_THROW(pay.Buy("gems"), VyrnException);
  EXPECT_EQ(report("InitCallback", R"({"Code":3})"), R"(ready 1 {"Code":3}; )");
  EXPECT_FALSE(pay.Inited());
  report("InitCallback", R"({"Code":0})");
  EXPECT_TRUE(pay.Inited());

  constexpr const char* kDetails =
      R"({"sku.gems":{"title":"Gems","description":"60","price_amount_micros":30000000,"price_currency_code":"TWD"}})";
  d.expect("parse skuDetail fail: no products");
  EXPECT_EQ(report("GetSkuDetailCallback", kDetails), "items False; ");
  pay.payData = Json::parse(kProducts);
  EXPECT_EQ(report("GetSkuDetailCallback", kDetails), "items True gems=sku.gems / Gems / 60 / 30 / TWD; ");
  EXPECT_NO_THROW(pay.Buy("gems"));
  EXPECT_THROW(pay.Buy("gift"), VyrnException);
  EXPECT_EQ(report("CheckPurchase", R"({"a":1})"), R"(paid 0 {"a":1}; )");
  EXPECT_EQ(report("PurchaseRequestFailed", "no card"), R"(paid 1 {"msg":"no card"}; )");
}

TEST(VyrnPay, BindsNoWayToPayItself) {
  Shop d;
  VyrnPay& pay = VyrnPay::Inst();
  d.expect("Unknown payType: WeChat");
  pay.Init(Json::object().set("pay_type", "WeChat"));
  EXPECT_EQ(pay.payType, PayType::WeChat);
  EXPECT_THROW(pay.Buy("Cash"), VyrnException);
  pay.ItemDetails["a"];
  EXPECT_THROW(pay.GetItemDetail(), VyrnException);
  EXPECT_TRUE(pay.ItemDetails.empty());
}

TEST(ReceiptStorage, KeepsAndFindsReceipts) {
  using Storage = VyrnPay::ReceiptStorage;
  Storage store;
  const auto receipt = [](const char* purchase, const char* state, const char* id) {
    return Json::object()
        .set("purchase_id", purchase)
        .set("product_id", "gems")
        .set("pay_id", "sku")
        .set("state", state)
        .set("pay_data", Json::object().set("transaction_identifier", id));
  };
  const auto nameOf = [](const Json& r) { return r["pay_data"]["transaction_identifier"].text(); };
  EXPECT_EQ(store.PeekReceipt().kind(), Json::None);
  store.MaxReceipt = 3;
  for (const char* id : {"r0", "r1", "r2", "r3"})
    store.AddReceipt(receipt("p", id == std::string("r2") ? "new" : "old", id));
  EXPECT_EQ(store.Count(), 3);
  EXPECT_EQ(nameOf(store.GetReceiptByPurchaseId("p")), "r1");
  EXPECT_EQ(nameOf(store.GetReceiptByProductId("gems")), "r3");
  EXPECT_EQ(nameOf(store.GetReceiptByPayId("sku")), "r3");
  EXPECT_EQ(nameOf(store.GetReceiptByPayId("sku", "new")), "r2");
  EXPECT_EQ(store.GetReceiptByReceiptId("r0").kind(), Json::None);

  EXPECT_TRUE(store.UpdateReceipt(receipt("p", "new", "r4")));
  EXPECT_FALSE(store.UpdateReceipt(receipt("q", "new", "r5")));
  EXPECT_TRUE(store.RemoveReceipt(0));
  EXPECT_FALSE(store.RemoveReceipt(9));
  Storage again;
  EXPECT_EQ(again.Count(), 3) << "a removal by position waits for the next change";
  EXPECT_EQ(nameOf(again.GetReceiptByIndex(0)) + nameOf(again.PeekReceipt()), "r3r5");
  EXPECT_TRUE(again.RemoveReceipt(again.PeekReceipt()));
  EXPECT_EQ(Storage().Count(), 2);
}

TEST(GooglePlay, KeepsUnconfirmedOrders) {
  GoogleUnconfirmedOrderStorage store(2);
  EXPECT_FALSE(store.existStoredOrders());
  for (const char* id : {"a", "b", "c"}) store.addOrder({id, "sku", "inapp"});
  auto orders = store.initVyrnOrderList();
  ASSERT_EQ(orders.size(), 2u);
  EXPECT_EQ(orders[1].orderID + orders[1].sku + orders[1].type, "bskuinapp");
  for (const int32_t index : {2, -1, 0, 0}) store.deleteOrder(index, orders);
  EXPECT_FALSE(store.existStoredOrders());
}

}  // namespace Vyrn
