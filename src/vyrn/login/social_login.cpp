/*
 * Signs the player in at an outside provider and hands the id and token from there to the
 * platform, to log in or to bind. Twitter goes by OAuth requests and a web page, the other apps by
 * two questions to SignIn. Both are routines that wait between their steps and share g_signIn, so
 * a new sign-in stops the one before. Tencent's values come with the parameters and need no
 * routine. Success always leads through SigningIn::finish(), which saves the profile once the
 * platform has accepted.
 */
#include "vyrn/login/social_login.h"

#include <optional>

#include "engine/service/sign_in.h"
#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/login/login_config.h"
#include "vyrn/login/oauth.h"
#include "vyrn/web/vyrn_webview.h"

namespace Vyrn {

namespace {

// The name in the middle must be the one under which askAtPage() registers its callback, or the
// answer finds nobody.
constexpr const char* kReturn = "vyrn://TwitterLogin/";

// How the provider's page ended, once it has.
struct PageEnd : IWebViewCallback {
  std::optional<std::string> answer;
  // An empty answer ends the wait as well. It holds no token, so signInAtTwitter() reports
  // ThirdPartyError and not a cancel.
  void onLoadFail(const std::string&) override { answer = ""; }
};

// Shows the page and waits until it has returned or failed to load. The parameters are taken by
// value because the routine goes on after the caller's expression is over.
Routine askAtPage(std::string address, std::shared_ptr<PageEnd> end) {
  VyrnWebview& view = VyrnWebview::Inst();
  view.LoadCallback = end;
  view.VyrnUrlCallbacks["TwitterLogin"] = [end](const std::string& answer) {
    // Keeps what stands behind the "?". Without one, find() gives npos, and adding 1 wraps to 0,
    // so the whole answer is kept.
    end->answer = answer.substr(std::min(answer.find('?') + 1, answer.size()));
  };
  // "denied" is the value that signInAtTwitter() reads as the player's cancel.
  view.LoadWithActivity(address, std::string(kReturn) + "?denied=true");
  co_await until([end] { return end->answer.has_value(); });
  view.Hide();
  // The view is shared, so it is given back without this sign-in's callbacks.
  view.VyrnUrlCallbacks.erase("TwitterLogin");
  view.LoadCallback = nullptr;
}

// All that a sign-in must carry across its waits, held by value. It ends in either fail() or
// finish().
struct SigningIn {
  Ref<VyrnClient> client;
  VyrnCallback callback;
  std::string gameUrl;  // none: to bind
  float timeout;
  Json extraLocalData;

  // The reply has no data, but the caller's own extraLocalData comes back with it. Without a
  // client nothing is reported.
  void fail(const char* type, ResultStatus status) const {
    if (client && callback) callback({type, status, {}, "-104", extraLocalData});
  }
  void finish(const std::string& fromType, const std::string& id, const std::string& token,
              const ThirdPartyProfile& profile) const {
    if (!client) return;
    // The platform answers after this object may be gone, so the profile and the callback are
    // copied. The profile is saved before the callback runs, so the caller can already load() it
    // there.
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

// A failed request gives no values, so the checks for an empty token cover it too.
OAuth::Values granted(const Http& answer) {
  return answer.status() == 200 ? OAuth::parse(answer.body()) : OAuth::Values();
}

// Three signed requests with the player's page between the first and the second: a request token,
// the player's consent, the access token, the profile. `provider` holds the token that signs the
// next step, so the order can't be changed.
Routine signInAtTwitter(SigningIn player) {
  const LoginConfig& config = LoginConfig::it();
  const auto error = [&player](const char* what) {
    // An empty text logs nothing, but the caller is told of the failure all the same.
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

  // Set by an earlier sign-in that went through. Without it the page must ask for the login and
  // not take whoever is signed in there.
  const bool isKnown = settings::number("VyrnTwitterLoggedIn") != 0;
  const auto end = std::make_shared<PageEnd>();
  co_await askAtPage(provider.url + "/oauth/authenticate?force_login=" + (isKnown ? "False" : "True") +
                         "&oauth_token=" + http::escape(provider.token),
                     end);
  // The answer is there by now: askAtPage() doesn't end before it has one.
  OAuth::Values answer = OAuth::parse(*end->answer);
  if (answer.contains("denied")) co_return player.fail("twitter_login", ResultStatus::ThirdPartyCancel);
  // The answer must name the token of this very sign-in. One with "oauth_token=foreign" is refused
  // even if it has a verifier.
  if (answer["oauth_token"] != provider.token || answer["oauth_verifier"].empty())
    co_return error("Parse twitter access token error: another sign-in's answer");

  // Still signed with the request token and its secret; only the answer brings the player's own,
  // which replace them below.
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
  // A status of 200 doesn't promise JSON. A body like "<html>" ends the sign-in here, though the
  // token was good.
  try {
    image = Json::parse(facts.body())["profile_image_url"].text();
  } catch (const std::exception& e) {
    co_return error((std::string("Twitter parse twitter user info fail: ") + e.what()).c_str());
  }
  // Remembered before the platform has answered, so it stays set even if the platform then refuses
  // the player.
  settings::setNumber("VyrnTwitterLoggedIn", 1);
  // The platform takes one token, so the token and its secret go as one text, like "t2,s2".
  player.finish("twitter", user["user_id"], provider.token + "," + provider.tokenSecret,
                {image, user["screen_name"], user["user_id"]});
}

// A provider whose app on the device signs the player in: what it is called, and where its answers have what.
struct AppProvider {
  const char *fromType, *section, *failureType, *absent;
  const char *id, *name, *image;
};

const AppProvider& providerOf(SocialApp app) {
  // The app's number is the index, so the rows must stand in the order of SocialApp.
  static constexpr AppProvider all[] = {
      {"facebook", "Facebook", "facebook_login", "VYRN_FACEBOOK NOT DEFINED", "user_id", "name", "picture"},
      {"qq", "QQ", "QQ_login", "VYRN_QQLogin NOT DEFINED", "openid", "nickname", "figureurl_qq_2"},
      {"wechat", "WeChat", "wechat_login", "VYRN_WECHAT NOT DEFINED", "openid", "nickname", "headimgurl"}};
  return all[int(app)];
}

// None when the app has failed, or the player has cancelled there. An answer may hold a token, so only its complaint is
// logged.
std::optional<Json> grantOf(const AppProvider& provider, const SignIn& asked, const char* unreadable) {
  try {
    const Json answer = Json::parse(asked.answer().value_or(""));
    if (answer.kind() != Json::Object) throw Error("it is no object");
    // Either value refuses the grant: {"Cancel":"yes"} gives the complaint "yes" and so no result.
    const std::string complaint = answer["Error"].text() + answer["Cancel"].text();
    if (complaint.empty()) return answer;
    VyrnDebug::LogWarning(text::format("{0}Login  getMe error: {1}", {provider.section, complaint}));
  } catch (const Error& e) {
    VyrnDebug::LogWarning(text::format(unreadable, {provider.section, e.what()}));
  }
  return {};
}

// Asks the app twice, first for the id and token, then for the profile. Both must succeed before
// the platform hears of the player.
Routine signInAtApp(SocialApp app, SigningIn player) {
  const AppProvider& provider = providerOf(app);
  // get() and not need(): a provider without an App_ID goes on with an empty one.
  SignIn::Question question{.provider = provider.fromType, .appId = LoginConfig::it().get(provider.section, "App_ID")};
  if (app == SocialApp::Facebook) question.scope = player.extraLocalData["facebook_login_scope"].text();
  const SignIn first(question);
  co_await first;
  // No answer at all ends quietly, with a line in the log and no call of the callback. An answer
  // that is unreadable or a refusal is reported as a failure below.
  if (!first.answer()) co_return log::write(log::Info, provider.absent);
  const std::optional<Json> grant = grantOf(provider, first, "{0} parse login data error: {1}");
  const std::string id = grant ? (*grant)[provider.id].text() : "",
                    token = grant ? (*grant)["access_token"].text() : "";
  // Covers a refused grant too, since both texts are empty then. A cancel in the app is therefore
  // reported as ThirdPartyError.
  if (id.empty() || token.empty()) co_return player.fail(provider.failureType, ResultStatus::ThirdPartyError);

  question.isAboutProfile = true;
  const SignIn second(question);
  co_await second;
  const std::optional<Json> facts = grantOf(provider, second, "Parsing {0} me Error: {1}");
  // The profile must be readable, but it may lack a name or an image, which are then empty.
  if (!facts) co_return player.fail(provider.failureType, ResultStatus::ThirdPartyError);
  player.finish(provider.fromType, id, token, {(*facts)[provider.image].text(), (*facts)[provider.name].text(), id});
}

Run g_signIn;  // one at a time

void startTwitter(SigningIn player) {
  // Checked before the running sign-in is stopped, so a throw here leaves that one alone.
  // startApp() keeps the same order.
  if (!LoginConfig::it().has("Twitter")) throw VyrnException("Load twitter config fail!");
  g_signIn.stop();
  g_signIn = VyrnUtility::StartAsync(signInAtTwitter(std::move(player)));
}

void startApp(SocialApp app, SigningIn player) {
  // Only QQ insists on its section; Facebook and WeChat start without one.
  if (app == SocialApp::QQ && !LoginConfig::it().has("QQ")) throw VyrnException("Load QQ config fail!");
  g_signIn.stop();
  g_signIn = VyrnUtility::StartAsync(signInAtApp(app, std::move(player)));
}

}  // namespace

// There is room for one profile, whatever the provider: the next one saved replaces it.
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
  // Refused because an empty gameUrl means binding further down, and the login would silently turn
  // into one. AppLogin() checks it for the same reason.
  if (gameUrl.empty()) throw VyrnException("TwitterLogin fail: gameUrl is null or empty");
  startTwitter({client, std::move(callback), std::string(gameUrl), timeout, std::move(extraLocalData)});
}

void TwitterBind(VyrnClient& client, VyrnCallback callback, float timeout, Json extraLocalData) {
  // The empty gameUrl makes finish() bind and not log in.
  startTwitter({client, std::move(callback), "", timeout, std::move(extraLocalData)});
}

void AppLogin(SocialApp app, VyrnClient& client, VyrnCallback callback, std::string_view gameUrl, float timeout,
              Json extraLocalData) {
  if (gameUrl.empty()) throw VyrnException("Login fail: gameUrl is null or empty");
  startApp(app, {client, std::move(callback), std::string(gameUrl), timeout, std::move(extraLocalData)});
}

void AppBind(SocialApp app, VyrnClient& client, VyrnCallback callback, float timeout, Json extraLocalData) {
  startApp(app, {client, std::move(callback), "", timeout, std::move(extraLocalData)});
}

void TencentLogin(VyrnClient& client, VyrnCallback callback, std::string_view gameUrl, const Json& tencentParams,
                  float timeout, Json extraLocalData) {
  if (!LoginConfig::it().has("Tencent")) throw VyrnException("Load Tencent config fail!");
  const SigningIn player{client, std::move(callback), std::string(gameUrl), timeout, std::move(extraLocalData)};
  // Goes straight to the platform. The profile is empty, so an accepted login also clears the one
  // that was saved before.
  player.finish("tencent_" + tencentParams["Pf"].text(), tencentParams["OpenID"].text(),
                tencentParams["OpenKey"].text(), {});
}

}  // namespace Vyrn
