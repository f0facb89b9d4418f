#include "app/version.h"
#include "engine/ui/media.h"
#include "lobby/features/feature_test.h"

namespace {

const std::string kIcon = "Cashier Icon", kPage = "Cashier/Page/", kWindow = kPage + "Window/",
                  kForm = kWindow + "Deposit/Form/", kSheet = kWindow + "Deposit/Calendar/Sheet/",
                  kOut = kWindow + "Withdraw/", kRows = kWindow + "Records/List/Rows";

struct Cashier : FeatureLobby {
  Cashier() : FeatureLobby({"cashier"}) {
    log::written.add([this](log::Level, std::string_view line) { logged += line; });
    host::browsed.add([this](const std::string& url) { browsed += url; });
  }
  void choose(const std::string& field, const std::string& option) {
    d.tap(kForm + field);
    d.tap("Options/List/Content/" + option);
  }
  void report(const std::string& baht) {
    tapSoon(kIcon);
    d.type(kForm + "Amount", baht + "\n");
    choose("Way", "ATM");
    choose("Bank", "BBL");
    d.tap(kForm + "Submit");
  }
  void withdraw(const std::string& points) {
    tapSoon(kIcon);
    d.tap(kWindow + "Withdraw Tab");
    scene::find(kOut + "Points")->get<TextField>()->text = points;
    d.tap(kOut + "Submit");
  }
  bool ends(const std::string& result) {
    if (!appears(kPage + result)) return false;
    d.run(0.6);
    look("cashier_" + result);
    d.tap(kPage + result + "/Confirm");
    return !d.sees("Cashier/Page");
  }
  std::string sent(const std::string& command) { return server.journal("http</api/" + command).back().text; }
  std::string logged, browsed;
};

TEST_F(Cashier, TakesADepositPaysAWithdrawalAndListsBoth) {
  enter();
  const int64_t before = server.money();
  server.tell("feature cashier history 23");
  look("cashier_lobby");
  report("199");
  EXPECT_TRUE(d.sees(kForm + "Warning"));
  EXPECT_EQ(d.read(kForm + "Points"), "(= 1990 คะแนน)");
  look("cashier_form");
  d.tap(kForm + "Date");
  EXPECT_TRUE(d.canTap(kSheet + "Day 1") && !d.canTap(kSheet + "Day 2") && !d.canTap(kSheet + "Later"));
  look("cashier_calendar");
  for (int month = 0; month < 3; ++month) d.tap(kSheet + "Earlier");
  EXPECT_EQ(d.read(kSheet + "Month"), "March 2025");
  EXPECT_TRUE(!d.sees(kSheet + "Day 5") && d.canTap(kSheet + "Day 36") && !d.sees(kSheet + "Day 37"));
  d.tap(kSheet + "Day 10");
  choose("Hour", "03");
  scene::find(kForm + "Amount")->get<TextField>()->text = "200";
  d.step(2);
  EXPECT_FALSE(d.sees(kForm + "Warning"));
  d.tap(kForm + "Submit");
  EXPECT_TRUE(ends("Successful"));
  EXPECT_TRUE(sent("deposit").ends_with(
      "BankID=2&DepositChannelID=0&PlayerAccount=demo&TransAmount=200&TransTime=2025-03-05 03:00:00"))
      << sent("deposit");
  d.tap(kIcon);
  ASSERT_TRUE(d.until([this] { return box() != "none"; }));
  EXPECT_FALSE(d.sees("Cashier/Page")) << "it closes for the notice of the money";
  answer();
  EXPECT_EQ(credit(), before + 2000);

  withdraw("");
  EXPECT_EQ(d.read(kOut + "Points"), "ถอนเงินกรุณา 100 คะเเนนขึ้นไป");
  d.key("back");
  withdraw("90");
  EXPECT_EQ(d.read(kOut + "Warning"), "ถอนเงินกรุณา 100 คะเเนนขึ้นไป");
  look("cashier_withdraw");
  d.key("back");
  withdraw("99999990");
  EXPECT_EQ(d.read(kOut + "Warning/Meaning"), "Please fill everything in. You have only 502000 points");
  look("cashier_too_much");
  d.key("back");
  withdraw("505");
  EXPECT_TRUE(ends("Successful"));
  server.tell("feature cashier merchant 1");
  withdraw("159");
  EXPECT_TRUE(ends("Successful"));
  EXPECT_EQ(credit(), before + 2000 - 500 - 150);

  d.tap(kIcon);
  d.tap(kWindow + "Records Tab");
  d.run(1);
  look("cashier_records");
  EXPECT_TRUE(column(kRows, "Amount").starts_with("150|500|200|322|")) << column(kRows, "Amount");
  EXPECT_TRUE(column(kRows, "Type").starts_with("ถอนเงิน|ถอนเงิน|ฝากเงิน|เติมเงินอัตโนมัติ|"));
  EXPECT_EQ(scene::find(kRows)->children().size(), 11u);
  for (int pull = 0; pull < 8; ++pull) {
    d.drag(kWindow + "Records/List", {0, 170});
    d.run(1);
  }
  EXPECT_EQ(scene::find(kRows)->children().size(), 26u);
  EXPECT_EQ(server.count("http</api/PlayerTransactionRequestsList"), 3);
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(Cashier, NeverCallsALostAnswerAFailureNorSendsAgain) {
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;  // which logs every command
  enter();
  const int64_t before = server.money();
  server.fault("http>/bank/withdraw", "delay", "20");
  withdraw("500");
  d.run(1);
  d.key("back");
  d.tap(kIcon);
  EXPECT_FALSE(d.sees(kOut + "Submit")) << "one request at a time";
  tapSoon(kPage + "Unknown/Records");
  d.run(6);
  EXPECT_EQ(column(kRows, "Status"), "Paid|");
  d.key("back");
  EXPECT_EQ(credit(), before - 500);

  server.fault("http>/api/deposit", "status", "500");
  report("300");
  EXPECT_TRUE(ends("Unknown"));
  d.until([this] { return box() != "none"; });
  answer();
  server.tell("feature cashier merchant 1");
  server.fault("http>/api/withdrawal", "body", "<html>");
  withdraw("500");
  EXPECT_TRUE(ends("Unknown"));
  server.fault("http>/api/withdrawal", "delay", "14");
  withdraw("500");
  d.run(1);
  cutLink();
  EXPECT_TRUE(ends("Unknown")) << "also when the session ended over it";
  EXPECT_EQ(server.count("http</api/withdrawal") * 10 + server.count("http</bank/withdraw"), 21);

  for (const char* link : {"file:///etc/passwd", "https://bank.example/sign"}) {
    server.fault("http>/api/withdrawal", "body", text::format(R"({{"Code":0,"Data":{{"Url":"{0}"}}}})", {link}));
    withdraw("100");
    d.run(1);
  }
  EXPECT_EQ(browsed, "https://bank.example/sign");
  for (const auto& [reply, words] :
       {std::pair{R"({"Code":7})", "Create order fail, please try again!\n(7)"},
        {R"({"Code":0})", "Create order fail, please try again!\n(999)"},
        {R"({"Code":0,"ReqId":"W1","Token":"tok3n"})", "Withdraw fail, please try again.\n(no such order)"}}) {
    pretend("Withdraw/CREATE_ORDER", reply);
    withdraw("100");
    EXPECT_TRUE(told(words, 5)) << box();
  }
  EXPECT_EQ(logged.find("tok3n"), logged.npos);

  server.fault("http>/api/PlayerTransactionRequestsList", "status", "503", -1);
  d.tap(kIcon);
  d.tap(kWindow + "Records Tab");
  EXPECT_TRUE(told("Some records can't be shown now. Please try again later."));
  EXPECT_EQ(column(kRows, "Amount"), "500|");
}

TEST_F(Cashier, ShowsEachPlayerTheOwnAccountsOnly) {
  const std::string second = kWindow + "Deposit/Second/", third = kWindow + "Deposit/Third/";
  enter();
  server.tell("feature cashier level 1");
  cutLink();
  tapSoon(kIcon);
  tapSoon(second + "Link");
  look("cashier_second");
  EXPECT_TRUE(browsed.ends_with("/paid"));
  EXPECT_EQ(column(second + "List/Entries", "Name"), "ไทยพาณิชย์ (SCB)|กรุงไทย (KTB)|กรุงศรี (BAY)|ธนาคาร  Bank|");
  d.tap(second + "List/Entries/Entry/Copy");
  EXPECT_EQ(host::paste(), "000-7-41005-9");
  d.key("back");

  playGravona();
  EXPECT_FALSE(d.sees(kIcon));
  tapSoon("TopBar/HomeBtn");
  ASSERT_TRUE(reaches("Lobby3_1") && appears(kIcon));
  server.tell("feature cashier level 2");
  cutLink();
  EXPECT_EQ(std::ranges::count_if(scene::all<Button>(), [](auto& one) { return one->object().name == kIcon; }), 1);
  tapSoon(kIcon);
  ASSERT_TRUE(appears(third + "Site/Page"));
  look("cashier_third");
  const Ref<WebView> site = scene::find(third + "Site")->get<WebView>();
  EXPECT_NE(site->url.find("&cafe=harbour&bank=BBL&bankAcc=000-1-"), std::string::npos);
  d.key("back");
  server.fault("http>/api/AutoDepositLobbyShowList", "body", R"({"Code":-3})");
  d.tap(kIcon);
  EXPECT_TRUE(told("The accounts can't be shown now. Please try again later."));
  EXPECT_TRUE(site->url.empty() && !d.sees(kWindow + "Busy"));
  d.key("back");
  server.fault(
      "http>/api/AutoDepositLobbyShowList", "body",
      R"({"Code":0,"Data":{"PlayerBankId":9,"LobbyEntity_Official_Account_List":[{"BankId":0},{"BankId":5}]}})");
  d.tap(kIcon);
  EXPECT_TRUE(says(third + "Own/Bank", "OTHER"));
  EXPECT_FALSE(d.sees(third + "Own/Icon") ||
               scene::find(third + "List/Entries")->children()[0]->find("Icon")->active());
  EXPECT_EQ(column(third + "List/Entries", "Maintenance"), "|ช่วงเวลาทำการเมนเท้น\n02:00 ~ 03:00|");
  d.key("back");
  EXPECT_EQ(logged.find("000-"), logged.npos);

  server.fault("http>/api/entityConfig", "status", "503", 2);
  changePlayer("second", 777);
  EXPECT_FALSE(d.sees(kIcon)) << "closed until the merchant has answered";
  tapSoon(kIcon);
  EXPECT_TRUE(d.sees(kForm + "Submit") && !d.sees(third + "Own"));
}

}  // namespace
