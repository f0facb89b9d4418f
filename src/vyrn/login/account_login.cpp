/*
 * Turns a name and a password into "qeb" requests to the platform, with the password replaced by
 * its keyed hash before anything reaches the client. Logging in, binding and changing the password
 * are one call of the client each. Registering takes two steps: a key first, then the account
 * itself. Each of them needs PasswordKey and PasswordSalt in the configuration, since
 * passwordHash() throws without them.
 */
#include "vyrn/login/account_login.h"

#include "engine/service/crypto.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/login/login_config.h"

namespace Vyrn {

// HMAC-SHA1 over the password followed by the salt, written as 40 hex digits. An empty password
// gets a hash too and isn't refused here.
std::string passwordHash(std::string_view password) {
  const LoginConfig& config = LoginConfig::it();
  return crypto::hex(crypto::hmac(crypto::Sha1, config.need("Vyrn", "PasswordKey"),
                                  std::string(password) + config.need("Vyrn", "PasswordSalt")));
}

void QEBLogin(VyrnClient& client, VyrnCallback callback, std::string_view gameUrl, const std::string& account,
              std::string_view password, float timeout, Json extraLocalData) {
  if (account.empty()) throw VyrnException("QEBLogin fail: account is null or empty");
  client.VyrnLogin(std::move(callback), gameUrl, "qeb", account, passwordHash(password), timeout,
                   std::move(extraLocalData));
}

void QEBRegister(VyrnClient& client, VyrnCallback callback, std::string_view gameUrl, const std::string& account,
                 std::string_view password, float timeout, Json extraLocalData) {
  Json player = Json::object().set("from_type", "qeb").set("account", account).set("password", passwordHash(password));
  // The caller's data goes to the platform as extra_data and also travels through getKey(), whose
  // reply hands it on to the second request.
  player.set("extra_data", extraLocalData).set("sn", "-104");
  const Ref<VyrnClient> self = client;
  client.getKey([self, callback, player, timeout](const VyrnReply& key) {
    // Without a key nothing is registered, and the caller gets the reply of getKey() itself, so
    // its vyrnType isn't "register".
    if (key.status == ResultStatus::Ok)
      self->request("register", player, callback, "-104", timeout, key.extraLocalData);
    else if (callback)
      callback(key);
  }, gameUrl, timeout, extraLocalData, false);
}

void QEBChangePassword(VyrnClient& client, VyrnCallback callback, std::string_view oldPassword,
                       std::string_view newPassword, float timeout, Json extraLocalData) {
  // Both are hashed just as at login, so the old one matches what QEBLogin() sends for the same
  // password.
  const Json passwords = Json::object().set("opass", passwordHash(oldPassword)).set("npass", passwordHash(newPassword));
  client.SendCmd("qeb", "change", passwords, std::move(callback), "", timeout, std::move(extraLocalData));
}

void QEBBind(VyrnClient& client, VyrnCallback callback, const std::string& account, std::string_view password,
             float timeout, Json extraLocalData) {
  client.VyrnBind(std::move(callback), "qeb", account, passwordHash(password), timeout, std::move(extraLocalData));
}

}  // namespace Vyrn
