/*
 * Shows a payment page in the web view and translates the way it ended into a status for the
 * buyer's callback. Init must come before Buy, which registers a handler under the dispatcher's
 * name and then loads the page. What follows that name in the address, such as "cancel" or
 * "result/...", goes to appWebBuy.
 */
#include "vyrn/payment/web_pay.h"

#include "engine/service/crypto.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/web/vyrn_webview.h"

namespace Vyrn {

namespace {
constexpr const char* kDispatcher = "AppWebBuy";
}

VyrnPay::WebPay& VyrnPay::WebPay::Inst() {
  static auto* const the = new WebPay;
  return *the;
}

void VyrnPay::WebPay::Init() {
  m_inited = true;
  GamePayInitCallbackEvent(0, "");
}

void VyrnPay::WebPay::Buy(std::string_view encodedHtmlData, VyrnWebPayCallback callback) {
  if (!m_inited) throw VyrnException("WebAliPayWap is not inited!");
  const std::string page = crypto::fromBase64(encodedHtmlData);
  VyrnWebview& view = VyrnWebview::Inst();
  view.VyrnUrlCallbacks[kDispatcher] = [callback](const std::string& result) {
    VyrnWebview::Inst().VyrnUrlCallbacks.erase(kDispatcher);
    appWebBuy(result, callback);
  };
  view.LoadWithActivity("", std::string(PageWindow::vyrnPrefix) + kDispatcher + "/cancel", page);
}

void VyrnPay::WebPay::appWebBuy(const std::string& result, const VyrnWebPayCallback& callback) {
  // Only the first slash divides, since Base64 may contain more of them. Without a slash the whole
  // text is the kind and the rest is empty, as for "cancel".
  const size_t slash = std::min(result.find('/'), result.size());
  const std::string kind = result.substr(0, slash), rest = result.substr(std::min(slash + 1, result.size()));
  if (kind == "cancel") return callback(2, {}, "User canceled");
  if (kind == "failed") return callback(1, {}, rest);
  Json product;
  try {
    // Text that cannot be decoded or parsed leaves the product empty. Only a JSON object counts as
    // paid, so "result/x" ends with 999, like an unknown kind.
    if (kind == "result") product = Json::parse(crypto::fromBase64(rest));
  } catch (const std::exception&) {
    // told below
  }
  if (product.kind() == Json::Object) return callback(0, product, "");
  VyrnDebug::LogError("appWebBuy Unknown result:" + kind);
  callback(999, {}, result);
}

}  // namespace Vyrn
