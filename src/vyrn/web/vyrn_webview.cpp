#include "vyrn/web/vyrn_webview.h"

#include "engine/service/crypto.h"

namespace Vyrn {

namespace {

std::string withSlash(const std::string& address) { return address.ends_with('/') ? address : address + "/"; }

std::string query(const Json& parameters) {  // the platform reads them as they are
  std::string text;
  for (int i = 0; i < parameters.count(); ++i)
    text += (i == 0 ? "?" : "&") + std::string(parameters.key(i)) + "=" + parameters.at(i).text();
  return text;
}

Json player(const std::string& vyrnId, const std::string& vyrnToken) {
  return Json::object().set("vyrn_id", vyrnId).set("vyrn_token", vyrnToken);
}

}  // namespace

void VyrnWebview::Hide() {
  PageWindow::Hide();
  unload();
}

void VyrnWebview::LoadUrl(const std::string& url, GameJsCallback callback, const std::string& onClosePressedUrl) {
  if (callback) m_gameJsCallback = std::move(callback);
  m_closeUrl = onClosePressedUrl;
  load(url);
}

void VyrnWebview::LoadData(const std::string& html, GameJsCallback callback) {
  LoadUrl("data:text/html;charset=utf-8;base64," + crypto::base64(html), std::move(callback));
}

void VyrnWebview::LoadWithActivity(const std::string& url, const std::string& urlOnBackPressed,
                                   const std::string& data) {
  SetMargins(0, 0, 0, 0);
  m_gameJsCallback = {};  // the page is none of those that it listens to
  if (url.empty())
    LoadData(data);
  else
    LoadUrl(url);
  m_closeUrl = urlOnBackPressed;
  Show();
}

void VyrnWebview::LoadBoard(const std::string& frontendUrl, GameJsCallback callback, const Json& parameters) {
  m_gameJsCallback = std::move(callback);
  LoadUrl(withSlash(frontendUrl) + "Board/act/web" + query(parameters));
}

void VyrnWebview::LoadGift(const std::string& frontendUrl, const std::string& vyrnId, const std::string& vyrnToken,
                           GameJsCallback callback, bool showBackBtn) {
  LoadEncodedUrl(frontendUrl, "Gift/Reward/", player(vyrnId, vyrnToken), std::move(callback),
                 showBackBtn ? Json() : Json::object().set("disableGoPayment", "true"));
}

void VyrnWebview::LoadTimeLimitedEvent(const std::string& frontendUrl, const std::string& vyrnId,
                                       const std::string& vyrnToken, GameJsCallback callback) {
  LoadEncodedUrl(frontendUrl, "SignIn/limit/", player(vyrnId, vyrnToken), std::move(callback));
}

void VyrnWebview::Load7DaySignIn(const std::string& frontendUrl, const std::string& vyrnId,
                                 const std::string& vyrnToken, GameJsCallback callback) {
  LoadEncodedUrl(frontendUrl, "SignIn/7/", player(vyrnId, vyrnToken), std::move(callback));
}

void VyrnWebview::LoadWebPay(const std::string& frontendUrl, const std::string& vyrnId, const std::string& vyrnToken,
                             GameJsCallback callback, const Json& extraData) {
  Json extraParam;
  if (extraData.kind() != Json::None) extraParam.set("extra_data", crypto::base64(extraData.write()));
  LoadEncodedUrl(frontendUrl, "Pay/cashflow/autologin/", Json::object().set("uid", vyrnId).set("token", vyrnToken),
                 std::move(callback), extraParam);
}

void VyrnWebview::LoadEncodedUrl(const std::string& frontendUrl, const std::string& plainPath, const Json& dataToEncode,
                                 GameJsCallback callback, const Json& extraParam) {
  LoadUrl(withSlash(frontendUrl) + withSlash(plainPath) + crypto::base64(dataToEncode.write()) + query(extraParam),
          std::move(callback));
}

void VyrnWebview::onAddress(const std::string& address) {
  if (address.starts_with(vyrnPrefix)) Hide();
  PageWindow::onAddress(address);
}

void VyrnWebview::onMessage(const std::string& message) {
  std::string text = message;
  Json object;
  try {
    text = crypto::fromBase64(message);
    object = text == "VyrnClose" ? Json::object().set(text, text) : Json::parse(text);
  } catch (const std::exception&) {
    // no JSON: the callback gets the text alone
  }
  if (text == "VyrnClose") Hide();
  if (m_gameJsCallback) m_gameJsCallback(object, text);
}

}  // namespace Vyrn
