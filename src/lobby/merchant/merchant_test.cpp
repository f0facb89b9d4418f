/*
 * Runs merchant requests against a local backend and checks what arrives there and what the player
 * would be told. The fixture configures a merchant name and key, and its ask method sends one
 * request and drives frames until that is done. The tests then read the returned call, or the
 * server's journal of what it received.
 */
#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "backend/control.h"
#include "engine/engine.h"
#include "engine/test/driver.h"
#include "lobby/merchant/merchant_call.h"

struct Merchant : testing::Test {
  backend::Control server;
  Driver d{"app/Blank"};

  Merchant() {
    d.afterFrame = [this] { server.time(Clock::real()); };
    configure("LocalTest");
  }
  static void configure(const std::string& name) {
    plexaslib::GameConfig_PX::SetConfigSettingXml(
        Xml::parse("<ConfigSetting><APIConfig><merchantName>" + name +
                   "</merchantName><PrivateKey>local-only</PrivateKey></APIConfig></ConfigSetting>"));
  }
  MerchantCall ask(const std::string& page, const MerchantCall::Fields& fields,
                   MerchantCall::Sender sender = MerchantCall::Operator) {
    const MerchantCall call(text::format("http://127.0.0.1:{0}{1}", {server.http, page}), fields, sender);
    d.until([&] { return call.done(); }, 40);
    return call;
  }
};

TEST_F(Merchant, SignsWhatWasTyped) {
  // These values hold what an encoding can spoil: letters outside ASCII, the & and = that separate
  // form fields, a plus sign, spaces and an empty value. If the digest and the sent body treated
  // one of them differently, the request would be refused.
  const MerchantCall::Fields fields{
      {"PlayerAccount", "demo"}, {"BankAccountName", "Nguyễn & Söhne = 1"}, {"Bank", ""}, {"Phone", "+84 90"}};
  EXPECT_TRUE(ask("/api/account/AccountInfo", fields).succeeded());
  EXPECT_EQ(ask("/api/account/ReadAccountInfo", {{"PlayerAccount", "demo"}}).data()["BankAccountName"].text(),
            "Nguyễn & Söhne = 1");
}

TEST_F(Merchant, IsKnownByAnotherNameWhereAccountsAreMade) {
  // The third name has no other form, so both senders must use it unchanged.
  for (const auto& [configured, known] :
       {std::pair{"VizaRorureri101", "VizaRorureri"}, {"BrevantTest", "Brevant"}, {"X", "X"}}) {
    configure(configured);
    ask("/api/account/ChangePW", {{"PlayerAccount", "demo"}, {"Password", "demo1"}}, MerchantCall::AccountOffice);
    ask("/api/account/CheckGift", {{"PlayerAccount", "demo"}});
    const auto seen = server.journal("merchant");
    // Each round makes two requests, so the last but one entry is the password page and the last
    // is the gift page.
    EXPECT_EQ(seen[seen.size() - 2].text, std::string("ChangePW ") + known);
    EXPECT_EQ(seen.back().text, std::string("CheckGift ") + configured);
  }
}

TEST_F(Merchant, SaysWhatWentWrong) {
  const struct {
    const char *answer, *code;
    uint32_t words;
  } cases[] = {{R"({"Code":0})", "0", 0},
               {R"({"Code":"0"})", "0", 0},
               {R"({"Code":"-91006","Message":"no"})", "-91006", 91006},
               {R"({"Code":-90707})", "-90707", 90707},
               {R"({"Data":{}})", "", 200},
               {"[1]", "", 200},
               {"<html>Sorry</html>", "", 200}};
  // A code counts the same as number or text, and a refusal's words are found under the code
  // without its sign: -91006 leads to message 91006. An answer without a code, or that is no JSON
  // object, gives an empty code and message 200.
  for (const auto& c : cases) {
    server.tell(std::string("page /answer ") + c.answer);
    const MerchantCall call = ask("/answer", {});
    EXPECT_EQ(call.code(), c.code) << c.answer;
    EXPECT_EQ(call.succeeded(), c.words == 0) << c.answer;
    if (c.words) EXPECT_EQ(call.problem(), plexaslib::GameErrorCode::GetMsg(c.words)) << c.answer;
  }
  server.fault("http>/answer", "close", "", -1);
  const std::string problem = ask("/answer", {}).problem();
  EXPECT_NE(problem, "");
  EXPECT_NE(problem, plexaslib::GameErrorCode::GetMsg(200)) << "the transport's own words";
  EXPECT_EQ(problem.find("127.0.0.1"), problem.npos);
}
