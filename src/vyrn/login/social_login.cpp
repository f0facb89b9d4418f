#include "vyrn/login/social_login.h"

#include <optional>

#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/login/login_config.h"
#include "vyrn/login/oauth.h"
#include "vyrn/web/vyrn_webview.h"

namespace Vyrn {

namespace {

constexpr const char* kReturn = "vyrn://TwitterLogin/";

// How the provider's page ended, once it has.
struct PageEnd : IWebViewCallback {
  std::optional<std::string> answer;
  void onLoadFail(const std::string&) override { answer = ""; }
};

Routine askAtPage(std::string address, std::shared_ptr<PageEnd> end) {
  VyrnWebview& view = VyrnWebview::Inst();
  view.LoadCallback = end;
  view.VyrnUrlCallbacks["TwitterLogin"] = [end](const std::string& answer) {
    end->answer = answer.substr(std::min(answer.find('?') + 1, answer.size()));
  };
  view.LoadWithActivity(address, std::string(kReturn) + "?denied=true");
  co_await until([end] { return end->answer.has_value(); });
  view.Hide();
  view.VyrnUrlCallbacks.erase("TwitterLogin");
  view.LoadCallback = nullptr;
}

struct SignIn {
  Ref<VyrnClient> client;
  VyrnCallback callback;
  std::string gameUrl;  // none: to bind
  float timeout;
  Json extraLocalData;

  void fail(const char* type, ResultStatus status) const {
    if (client && callback) callback({type, status, {}, "-104", extraLocalData});
  }
  void finish(const std::string& fromType, const std::string& id, const std::string& token,
              const ThirdPartyProfile& profile) const {
    if (!client) return;
    const VyrnCallback told = [profile, callback = callback](const VyrnReply& reply) {
      if (reply.status == ResultStatus::Ok) profile.Save();
      if (callback) callback(reply);
    };
    if (gameUrl.empty())
      client->VyrnBind(told, fromType, id, token, timeout, extraLocalData);
    else
      client->VyrnLogin(told, gameUrl, fromType, id, token, timeout, extraLocalData);
  }
};

OAuth::Values granted(const Http& answer) {
  return answer.status() == 200 ? OAuth::parse(answer.body()) : OAuth::Values();
}

Routine signInAtTwitter(SignIn player) {
  const LoginConfig& config = LoginConfig::it();
  const auto error = [&player](const char* what) {
    if (*what) VyrnDebug::LogWarning(what);
    player.fail("twitter_login", ResultStatus::ThirdPartyError);
  };
  OAuth provider{config.get("Twitter", "Url"), config.get("Twitter", "ConsumerKey"),
                 config.get("Twitter", "ConsumerSecret")};

  const Http request = provider.post("/oauth/request_token", {{"oauth_callback", kReturn}});
  co_await request;
  provider.token = granted(request)["oauth_token"];
  provider.tokenSecret = granted(request)["oauth_token_secret"];
  if (provider.token.empty()) co_return error("twitter get RequestToken failed");

  const bool isKnown = settings::number("VyrnTwitterLoggedIn") != 0;
  const auto end = std::make_shared<PageEnd>();
  co_await askAtPage(provider.url + "/oauth/authenticate?force_login=" + (isKnown ? "False" : "True") +
                         "&oauth_token=" + http::escape(provider.token),
                     end);
  OAuth::Values answer = OAuth::parse(*end->answer);
  if (answer.contains("denied")) co_return player.fail("twitter_login", ResultStatus::ThirdPartyCancel);
  if (answer["oauth_token"] != provider.token || answer["oauth_verifier"].empty())
    co_return error("Parse twitter access token error: another sign-in's answer");

  const Http access = provider.post("/oauth/access_token", {{"oauth_verifier", answer["oauth_verifier"]}});
  co_await access;
  OAuth::Values user = granted(access);
  provider.token = user["oauth_token"];
  provider.tokenSecret = user["oauth_token_secret"];
  if (provider.token.empty() || user["user_id"].empty()) co_return error("");

  const Http facts = provider.get(config.get("Twitter", "UserInfo"), {{"user_id", user["user_id"]}});
  co_await facts;
  if (facts.status() != 200) co_return error("");
  std::string image;
  try {
    image = Json::parse(facts.body())["profile_image_url"].text();
  } catch (const std::exception& e) {
    image.clear();
    VyrnDebug::LogWarning(std::string("Twitter parse twitter user info fail: ") + e.what());
  }
  settings::setNumber("VyrnTwitterLoggedIn", 1);
  player.finish("twitter", user["user_id"], provider.token + "," + provider.tokenSecret,
                {image, user["screen_name"], user["user_id"]});
}

Run g_twitter;

void startTwitter(SignIn player) {
  if (!LoginConfig::it().has("Twitter")) throw VyrnException("Load twitter config fail!");
  g_twitter.stop();
  g_twitter = VyrnUtility::StartAsync(signInAtTwitter(std::move(player)));
}

}  // namespace

void ThirdPartyProfile::Save() const {
  settings::set("VyrnThirdPartyImageUrl", ImageUrl);
  settings::set("VyrnThirdPartyUserName", UserName);
  settings::set("VyrnThirdPartyUserId", UserId);
  settings::save();
}

ThirdPartyProfile ThirdPartyProfile::load() {
  return {settings::get("VyrnThirdPartyImageUrl"), settings::get("VyrnThirdPartyUserName"),
          settings::get("VyrnThirdPartyUserId")};
}

void TwitterLogin(VyrnClient& client, VyrnCallback callback, std::string_view gameUrl, float timeout,
                  Json extraLocalData) {
  if (gameUrl.empty()) throw VyrnException("TwitterLogin fail: gameUrl is null or empty");
  startTwitter({client, std::move(callback), std::string(gameUrl), timeout, std::move(extraLocalData)});
}

void TwitterBind(VyrnClient& client, VyrnCallback callback, float timeout, Json extraLocalData) {
  startTwitter({client, std::move(callback), "", timeout, std::move(extraLocalData)});
}

void TencentLogin(VyrnClient& client, VyrnCallback callback, std::string_view gameUrl, const Json& tencentParams,
                  float timeout, Json extraLocalData) {
  if (!LoginConfig::it().has("Tencent")) throw VyrnException("Load Tencent config fail!");
  const SignIn player{client, std::move(callback), std::string(gameUrl), timeout, std::move(extraLocalData)};
  player.finish("tencent_" + tencentParams["Pf"].text(), tencentParams["OpenID"].text(),
                tencentParams["OpenKey"].text(), {});
}

}  // namespace Vyrn
