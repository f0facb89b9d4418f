/*
 * Sends a login or a binding on to the function for its kind and picks from LoginParams the fields
 * which that kind uses. The result never comes back through here: the function that was chosen
 * gets the callback and reports to it. A declared kind without a case leaves only a line in the
 * log.
 */
#include "vyrn/login/login.h"

#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/login/account_login.h"
#include "vyrn/login/social_login.h"

namespace Vyrn {

void Login(VyrnClient& client, VyrnCallback callback, std::string_view gameUrl, LoginType type,
           const LoginParams& params, float timeout, Json extraLocalData) {
  switch (type) {
    case LoginType::Guest:
      return client.GuestLogin(callback, gameUrl, timeout, extraLocalData);
    case LoginType::Device:
      // The deviceID is passed on as it is, even when empty. Bind() below puts in this device's
      // number itself.
      return client.DeviceLogin(callback, gameUrl, timeout, extraLocalData, params.deviceID);
    case LoginType::QEB:
      return QEBLogin(client, callback, gameUrl, params.qebAccount, params.qebPassword, timeout, extraLocalData);
    case LoginType::Twitter:
      return TwitterLogin(client, callback, gameUrl, timeout, extraLocalData);
    case LoginType::Facebook:
      return AppLogin(SocialApp::Facebook, client, callback, gameUrl, timeout, extraLocalData);
    case LoginType::QQ:
      return AppLogin(SocialApp::QQ, client, callback, gameUrl, timeout, extraLocalData);
    case LoginType::WeChat:
      return AppLogin(SocialApp::WeChat, client, callback, gameUrl, timeout, extraLocalData);
    case LoginType::Tencent:
      return TencentLogin(client, callback, gameUrl, params.tencentParams, timeout, extraLocalData);
    // Of the declared kinds, Unknown and GooglePlus end here. A screen that waits for the callback
    // would wait forever, so it shouldn't offer them.
    default:
      VyrnDebug::LogError("Unknown loginType: " + std::string(enumName(type)));
  }
}

void Bind(VyrnClient& client, VyrnCallback callback, BindType type, const LoginParams& params, float timeout,
          Json extraLocalData) {
  switch (type) {
    case BindType::Device: {
      // A device has no password of its own, so the same number is sent twice, as the id and as
      // its proof. That makes it a secret, to be kept out of the log.
      const std::string id = params.deviceID.empty() ? VyrnUtility::MacIDFV() : params.deviceID;
      return client.VyrnBind(callback, "android", id, id, timeout, extraLocalData);
    }
    case BindType::QEB:
      return QEBBind(client, callback, params.qebAccount, params.qebPassword, timeout, extraLocalData);
    case BindType::Facebook:
      return AppBind(SocialApp::Facebook, client, callback, timeout, extraLocalData);
    case BindType::QQ:
      return AppBind(SocialApp::QQ, client, callback, timeout, extraLocalData);
    case BindType::WeChat:
      return AppBind(SocialApp::WeChat, client, callback, timeout, extraLocalData);
    case BindType::Twitter:
      return TwitterBind(client, callback, timeout, extraLocalData);
    // Of the declared kinds only Tencent ends here: it can log in but not be bound.
    default:
      VyrnDebug::LogError("Unknown bindType: " + std::string(enumName(type)));
  }
}

}  // namespace Vyrn
