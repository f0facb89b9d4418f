/*
 * Tests the ways of logging in, from the configuration's text up to the player whom the client
 * then holds. LoginHall writes a login.cfg and brings a client with a test platform, and Provider
 * answers as a sign-in provider on a local port. webPages and SignIn::apps play the provider's
 * page and app. The login tests start a login, wait for answered() and compare the reply with the
 * client's type, id and token.
 */
#include "vyrn/login/login.h"

#include "engine/assets/loader.h"
#include "engine/service/crypto.h"
#include "engine/service/peer_test.h"
#include "engine/service/sign_in.h"
#include "engine/service/store.h"
#include "engine/ui/media.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/http/platform_test.h"
#include "vyrn/login/account_login.h"
#include "vyrn/login/login_config.h"
#include "vyrn/login/oauth.h"
#include "vyrn/login/social_login.h"
#include "vyrn/login/uuid_login.h"

namespace Vyrn {

namespace {

// Mixes "\r", "\r\n" and "\n" as line ends, with a comment, a line without a key, an empty line
// and a repeated key. It breaks off behind "Url=" so that LoginHall can append the provider's
// address.
constexpr const char* kLoginCfg =
    "PasswordKey=test-hash-key!\rPasswordSalt=0123456789012345678901234567890123456789\r\nDeviceFileKey=testkey8\n"
    "// Secret=1\n=none\n\n[Twitter]\nConsumerKey=a=b\nConsumerKey=client\nConsumerSecret=s\nUrl=";

// The deployment's file and a player at the platform.
struct LoginHall : PlatformHall {
  explicit LoginHall(const std::string& providerUrl = "") {
    // LoginConfig::it() reads the file once in a process, so the folder and the file must be in
    // place before anything asks for a value.
    assets::root() = files::folder() + "/assets";
    // UserInfo still belongs to [Twitter]. Facebook and WeChat have no section here, and their
    // logins must work without one.
    files::write("assets/kit/login.cfg",
                 kLoginCfg + providerUrl + "\nUserInfo=/users/show\n[Tencent]\nApp_ID=1\n[QQ]\nApp_ID=2");
  }
};

// What a provider of sign-ins answers, and what it was asked.
struct Provider : Peer {
  // `asked` gathers the paths in the order of the requests, each with a space behind it. `facts`
  // is the body for every path but the two of OAuth, and a test may replace it.
  std::string asked, facts = R"({"profile_image_url":"http://x/a.png"})";
  Provider()
      : Peer([this](int fd) {
          // One connection may bring several requests. Only heads are read: the posts have no
          // body, so the next request starts right behind the last one.
          for (std::string head = readTo(fd, "\r\n\r\n"); !head.empty(); head = readTo(fd, "\r\n\r\n")) {
            // From the first "/" up to " HTTP": "GET /users/show?user_id=7 HTTP/1.1" gives
            // "/users/show?user_id=7".
            const std::string path = head.substr(head.find('/'), head.find(" HTTP") - head.find('/'));
            asked += path + " ";
            // The first token is "ask/1" in escaped form and the name is "Ann B". The sign-in
            // works only if the answers are unescaped and the token is escaped again for the page.
            const std::string body = path == "/oauth/request_token"  ? "oauth_token=ask%2F1&oauth_token_secret=s1"
                                     : path == "/oauth/access_token" ? "oauth_token=t2&oauth_token_secret=s2&user_id=7"
                                                                       "&screen_name=Ann+B"
                                                                     : facts;
            // The connection stays open, so the client needs the length to know where the body
            // ends.
            write(fd, "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body);
          }
        }) {}
  std::string url() const { return "http://127.0.0.1:" + std::to_string(port); }
};

}  // namespace

TEST(LoginConfig, ReadsSectionsAndPassesOverTheRest) {
  const LoginConfig config(kLoginCfg);
  EXPECT_EQ(config.get("Vyrn", "DeviceFileKey"), "testkey8");
  // ConsumerKey stands there twice, first as "a=b" and then as "client"; the later line wins.
  EXPECT_EQ(config.get("Twitter", "ConsumerKey"), "client");
  EXPECT_EQ(LoginConfig("[A]\nk=a=b").get("A", "k"), "a=b");
  // Neither the line without a key nor the one behind "//" may leave a value.
  EXPECT_EQ(config.get("Vyrn", "") + config.get("Vyrn", "// Secret"), "");
  EXPECT_FALSE(config.has("QQ"));
  EXPECT_THROW(config.need("Vyrn", "Other"), VyrnException);
}

TEST(OAuth, SignsAsItsStandardShows) {
  // The keys, nonce and second are those of the example in RFC 5849, so the expected signature
  // comes from outside this code. A change to any one of them, or to the order of the values,
  // gives another signature.
  const OAuth photos{"http://photos.example.net", "dpf43f3p2l4k3l03", "kd94hf93k423kf44", "nnch734d00sl2jdk",
                     "pfkkdhi9sl3r4s00"};
  const std::string line = photos.header("GET", "http://photos.example.net/photos",
                                         {{"file", "vacation.jpg"}, {"size", "original"}}, {}, "chapoH", 137131202);
  EXPECT_NE(line.find("oauth_signature=\"MdpQcU8iPSUjWoN%2FUDMsK2sui9I%3D\""), std::string::npos) << line;
}

TEST(AccountLogin, TheHashIsThePlatforms) {
  // The expected hashes hold only for the PasswordKey and PasswordSalt in kLoginCfg, which this
  // object puts in place.
  LoginHall d;
  EXPECT_EQ(passwordHash("demo1"), "82d866948f0698b5c3c736d6686f555a93e19592");
  EXPECT_EQ(passwordHash(""), "4110ffdcc09ca7d8a8c02d8783d4fe7785c5383f");
}

TEST(AccountLogin, RegistersLogsInAndChangesThePassword) {
  LoginHall d;
  QEBRegister(d.client, d.hear, d.url, "ann", "secret", 5, Json::object().set("mail", "a@b"));
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(summary(d.replies[0]) + d.replies[0].sn, "register Ok-104");
  EXPECT_EQ(d.server.journal("http</platform/").at(0).text, "GET  ");
  // The closing brace is part of the expected text, so sn has to stay the last value that
  // QEBRegister() sets.
  EXPECT_NE(d.asked(0).find(R"("extra_data":{"mail":"a@b"},"sn":"-104"})"), std::string::npos) << d.asked(0);
  LoginParams ann;
  ann.qebAccount = "ann";
  ann.qebPassword = "secret";
  Login(d.client, d.hear, d.url, LoginType::QEB, ann, 5);
  ASSERT_TRUE(d.answered(2));
  EXPECT_EQ(summary(d.replies[1]), "auth Ok");
  d.server.tell(R"(platform qeb/change {"status":0})");
  QEBChangePassword(d.client, d.hear, "secret", "other");
  ASSERT_TRUE(d.answered(3));
  EXPECT_EQ(summary(d.replies[2]), "command Ok");
  // The empty account is refused by an exception before anything is sent, so no reply is added.
  EXPECT_THROW(QEBLogin(d.client, d.hear, d.url, "", "x"), VyrnException);
  // GooglePlus is a declared kind without a case in Login(). The line is announced before the call
  // that logs it.
  d.expect("Unknown loginType: GooglePlus");
  Login(d.client, d.hear, d.url, LoginType::GooglePlus);
}

TEST(UuidLogin, TheFileHasItsOldForm) {
  LoginHall d;
  const std::string file = UuidFile::encode("0123456789abcdef");
  // The bytes are written out in full, so a change in the encoding shows here even if encode() and
  // decode() still agree with each other.
  EXPECT_EQ(crypto::hex(file),
            "0001000000ffffffff01000000000000000601000000204450574d5346347979336b495373777452506a444f697058367058626a48"
            "57450b");
  EXPECT_EQ(UuidFile::decode(file), "0123456789abcdef");
  // No bytes, a file cut off after 30, one byte too many, and a whole file whose number has
  // characters that don't belong in one. Each must throw and not return a number.
  for (const std::string& bad : {std::string(), file.substr(0, 30), file + "x", UuidFile::encode("../x \"")})
    EXPECT_THROW(UuidFile::decode(bad), Error);
  EXPECT_EQ(UuidFile::decode(UuidFile::encode(std::string(100, 'a'))), std::string(100, 'a'));  // two bytes of length
  // This comes last because the key is changed for the calls after it too. A file written under
  // the one key can't be read under the other.
  UuidFile::setKey("otherkey");
  EXPECT_THROW(UuidFile::decode(file), Error);
}

TEST(UuidLogin, TheDeviceKeepsTheNumberThatItWasGiven) {
  LoginHall d;
  UUIDLogin(d.client, Json::object().set("model", "x"), d.hear, d.url, 5);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(summary(d.replies[0]), "auth Ok");
  const std::string uuid = d.client.FromId();
  // For this kind of login the number is both the id and the token.
  EXPECT_EQ(d.client.FromToken(), uuid);
  EXPECT_EQ(UuidFile::decode(files::read("Vyrn/VyrnData.dat")), uuid);

  // Plays the next start of the game: a new client that knows nothing itself, on the same files
  // and settings. It waits for one more reply than there was and returns the id that the client
  // ended up with.
  const auto next = [&](const std::string& given = "") {
    VyrnClient client;
    const size_t before = d.replies.size();
    UUIDLogin(client, {}, d.hear, d.url, 5, {}, {}, given);
    d.answered(before + 1);
    return client.FromId();
  };
  EXPECT_EQ(next(), uuid);  // by the file
  d.client.Logout();
  files::remove("Vyrn");
  EXPECT_EQ(next(), uuid);  // by the client's own store
  // A login that found its number elsewhere writes the file anew.
  EXPECT_TRUE(files::has("Vyrn/VyrnData.dat"));
  // A number from the caller goes before the one in the file, and it is remembered: the next start
  // finds "given-1" even without the file.
  EXPECT_EQ(next("given-1"), "given-1");
  files::remove("Vyrn");
  EXPECT_EQ(next(), "given-1");  // by the last player
  // Of all these logins only the very first asked the platform for a number.
  EXPECT_EQ(d.server.count("platform<uuid/getid"), 1);
}

TEST(TwitterLogin, ThePlayerAgreesOnTheProvidersPage) {
  Provider provider;
  LoginHall d(provider.url());
  // The page's handler takes `back` by reference, so the cases below can change how the provider's
  // page ends.
  std::string pages, back = "?oauth_token=ask%2F1&oauth_verifier=v";
  // The page answers as soon as it is opened: it notes the path it was asked for and goes straight
  // to the return address.
  webPages = {{provider.url(), [&](WebView& page) {
    pages += page.url.substr(provider.url().size()) + " ";
    page.open("vyrn://TwitterLogin/" + back);
  }}};
  Login(d.client, d.hear, d.url, LoginType::Twitter, {}, 5);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(summary(d.replies[0]), "auth Ok");
  // The token holds two parts, the player's token and its secret, with a comma between.
  EXPECT_EQ(d.client.FromType() + " " + d.client.FromId() + " " + d.client.FromToken(), "twitter 7 t2,s2");
  // Nobody has signed in at Twitter on this device yet, so the page is told to ask for the login.
  EXPECT_EQ(pages, "/oauth/authenticate?force_login=True&oauth_token=ask%2F1 ");
  EXPECT_EQ(provider.asked, "/oauth/request_token /oauth/access_token /users/show?user_id=7 ");
  EXPECT_EQ(ThirdPartyProfile::load().UserName + ThirdPartyProfile::load().ImageUrl, "Ann Bhttp://x/a.png");

  pages.clear();
  // This can't be parsed as JSON, so the last case below fails although the player agreed and the
  // token is right.
  provider.facts = "<html>";
  for (const auto& [answer, expected] :
       {std::pair{"?denied=true", "twitter_login ThirdPartyCancel"},
        std::pair{"?oauth_token=foreign&oauth_verifier=v", "twitter_login ThirdPartyError"},
        std::pair{"?oauth_token=ask%2F1&oauth_verifier=v", "twitter_login ThirdPartyError"}}) {
    back = answer;
    d.replies.clear();
    // All three cases end before the platform is asked to bind, so the reply is called
    // twitter_login and not by an endpoint.
    TwitterBind(d.client, d.hear);
    ASSERT_TRUE(d.answered());
    EXPECT_EQ(summary(d.replies[0]), expected);
  }
  // The successful login above was remembered, so these pages needn't ask for the login again.
  // Logging out forgets it.
  EXPECT_NE(pages.find("force_login=False"), std::string::npos);
  d.client.Logout();
  EXPECT_EQ(settings::number("VyrnTwitterLoggedIn"), 0);
}

TEST(AppLogin, TheProvidersAppTellsThePlayer) {
  LoginHall d;
  Login(d.client, d.hear, d.url, LoginType::QQ, {}, 5);
  // No app is set up yet, so the first question gets no answer, and that ends the login without a
  // reply.
  d.run(1);
  EXPECT_TRUE(d.replies.empty()) << "the app is not on this device";

  const std::string qq = R"({"access_token":"t","openid":"7"})";
  // `grant` answers the first question and `profile` the second. The first case fails at the grant
  // and the second only at the profile. `source` is empty where no player comes of it.
  const struct {
    LoginType type;
    std::string grant, profile, reply, source;
  } cases[] = {
      {LoginType::QQ, R"({"Cancel":"yes"})", "{}", "QQ_login ThirdPartyError", ""},
      {LoginType::QQ, qq, "<html>", "QQ_login ThirdPartyError", ""},
      {LoginType::QQ, qq, R"({"nickname":"Ann"})", "auth Ok", "qq 7 t Ann"},
      {LoginType::Facebook, R"({"access_token":"f","user_id":"8"})", R"({"name":"Bo"})", "auth Ok", "facebook 8 f Bo"},
      {LoginType::WeChat, qq, R"({"nickname":"Cy"})", "auth Ok", "wechat 7 t Cy"}};
  for (const auto& c : cases) {
    // One function answers both questions and tells them apart by isAboutProfile. It holds `c` by
    // reference, so it is set anew for each case.
    SignIn::apps = [&c](const SignIn::Question& q, SignIn::Answer answer) {
      answer(q.isAboutProfile ? c.profile : c.grant);
    };
    d.replies.clear();
    Login(d.client, d.hear, d.url, c.type, {}, 5);
    ASSERT_TRUE(d.answered());
    EXPECT_EQ(summary(d.replies[0]), c.reply);
    if (c.source.empty()) continue;
    EXPECT_EQ(text::format("{0} {1} {2} {3}", {d.client.FromType(), d.client.FromId(), d.client.FromToken(),
                                               ThirdPartyProfile::load().UserName}),
              c.source);
  }
}

TEST(TencentLogin, TheLaunchTellsThePlayer) {
  LoginHall d;
  LoginParams launch;
  // The launch already holds the id and the key, so no provider is asked. Pf becomes part of the
  // type: "qzone" gives "tencent_qzone".
  launch.tencentParams = Json::object().set("OpenID", "9").set("OpenKey", "k").set("Pf", "qzone");
  Login(d.client, d.hear, d.url, LoginType::Tencent, launch, 5);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(d.client.FromType() + " " + d.client.FromId() + " " + d.client.FromToken(), "tencent_qzone 9 k");
}

}  // namespace Vyrn
