#include "lobby/lottery/first/th_data.h"
#include "lobby/lottery/first/th_icon.h"
#include "lobby/lottery/lottery_test.h"
#include "net/wire/command.h"

namespace {

const std::string kIcon = "Lottery Icon", kPage = "Lottery Window/Page/", kWindow = kPage + "Window/",
                  kMain = kWindow + "TicketPage/MainDrawPage", kLast = kWindow + "TicketPage/LastDrawPage",
                  kForm = kPage + "BigPrizeInfoPage/Window/",
                  kSilent = "The lottery does not answer. Please look again later.";

struct FirstLottery : PromotionLobby {
  FirstLottery() : PromotionLobby({"lottery"}) {}
  void openTickets(bool ofLastDraw) {
    tapSoon(kIcon);
    tapSoon(kWindow + "TicketPageBtn");
    if (ofLastDraw) tapSoon(kWindow + "TicketPage/LastDrawBtn");
    d.run(0.5);
  }
  void fillInTheForm() {
    scene::find(kForm + "BigPrizeBank_dropdown")->get<Dropdown>()->value = 2;
    d.type(kForm + "BigPrizeUserRealName_input", "Ann Demo\n");
    d.type(kForm + "BigPrizeUserAccount_input", "123456\n");
    d.type(kForm + "BigUserTelNo_input", "0812\n");
  }
  static float bar() { return scene::one<THLottery_Buffer_Controler>()->m_TotalBufferImage->fill; }
};

TEST(LotteryDraws, ChoosesTheNewestTwoThatAreShown) {
  const struct {
    std::vector<THLottery_LotteryInfo> list;
    int main, last;
  } cases[]{{{{5, 2}}, -1, -1},
            {{{5, 3}, {5, 3}}, 0, -1},
            {{{7, 3}, {5, 7}, {6, 7}}, 0, 2},
            {{{5, 7}, {6, 7}, {7, 3}, {8, 1}}, 2, 1}};
  for (const auto& [list, main, last] : cases) {
    LotteryDraws<THLottery_LotteryDrawSetting, THLottery_LotteryInfo> draws{{}, list};
    draws.chooseDraws();
    EXPECT_EQ(std::pair(draws.iMainDrawIndex, draws.iLastDrawIndex), std::pair(main, last));
    EXPECT_EQ(draws.chooseDraws(), std::pair(false, false));
  }
}

TEST_F(FirstLottery, AClaimTravelsInItsOrder) {
  enter();
  const Va2::Common::Command claim(13, THLottery_Claim{1, 2, 3, "N", 4, "A", "T"});
  EXPECT_TRUE(std::ranges::equal(
      claim.contentData(),
      std::vector<uint8_t>{1, 0, 0, 0, 2, 0, 0, 0, 3, 0, 0, 0, 1, 0, 'N', 0, 4, 0, 0, 0, 1, 0, 'A', 0, 1, 0, 'T', 0}));
}

TEST_F(FirstLottery, PaysSmallPrizesAndTakesTheClaimOfABigOne) {
  enter();
  EXPECT_TRUE(appears(kIcon + "/HasPrizeAnimObj"));
  tapSoon(kIcon);
  EXPECT_TRUE(appears(kWindow + "AnnouncePage/Announce_img"));
  look("lottery_news");
  d.tap(kWindow + "Rules");
  EXPECT_EQ(d.read(kPage + "MainDrawRulesPage/Window/Prize 1"), "6,000,000 บาท");
  look("lottery_rules");
  d.key("back");
  d.key("back");
  openTickets(true);
  EXPECT_EQ(d.read(kLast + "/TotalTicketNum"), "6");
  lookWide("lottery_tickets");
  const std::string left = d.read(kLast + "/TakingCase/GetPrizeRemainTime");
  d.run(2);
  d.tap(kWindow + "TicketPage/LastDrawBtn");
  d.step();
  EXPECT_LT(d.read(kLast + "/TakingCase/GetPrizeRemainTime"), left);

  const int64_t before = server.money();
  d.tap(rowWith(kLast, "NormalTakeBtn", "200"));
  d.run(0.5);
  EXPECT_EQ(server.money(), before + 200);
  d.tap(kLast + "/TakingCase/TakeAllBtn");
  d.run(1);
  EXPECT_EQ(server.money(), before + 8200);
  EXPECT_FALSE(d.canTap(kLast + "/TakingCase/TakeAllBtn"));

  d.tap(rowWith(kLast, "BigPrizeTakeBtn", "Claim"));
  tapSoon(kForm + "BigPrizeSubmitBtn");
  EXPECT_EQ(d.read(kForm + "BigPrizeDescription"), "กรุณากรอกข้อมูลให้ครบ");
  EXPECT_TRUE(d.read(kForm + "BigPrizeDrawInfo").ends_with(" / รางวัลเลขใกล้เคียง (100000 THB)"));
  fillInTheForm();
  lookWide("lottery_claim");
  d.tap(kForm + "BigPrizeSubmitBtn");
  tapSoon(kPage + "BigPrizeSubmitConfirmPage/OK");
  tapSoon(kPage + "BigPrizeSubmitSuccessPage/OK");
  d.run(1);
  d.tap(rowWith(kLast, "BigPrizeTakeBtn", "Claim"));
  EXPECT_TRUE(says(kForm + "BigPrizeUserAccount_input", "123456"));
  EXPECT_FALSE(d.canTap(kForm + "BigPrizeSubmitBtn"));
  d.key("back");
  d.key("back");
  EXPECT_EQ(credit(), server.money());
  EXPECT_FALSE(hasLogged("Ann Demo") || hasLogged("123456"));
}

TEST_F(FirstLottery, ATakenBigPrizeOpensItsFormAndARefusedClaimSaysSo) {
  enter();
  openTickets(true);
  for (THTicketInfo& ticket : THLottery_Data::Instance().tickets(false).list) ticket.State = THTicketInfo::NoBigPrize;
  d.tap(kWindow + "TicketPage/LastDrawBtn");
  d.tap(rowWith(kLast, "NormalTakeBtn", "0"));
  ASSERT_TRUE(appears(kForm + "BigPrizeSubmitBtn"));
  fillInTheForm();
  d.tap(kForm + "BigPrizeSubmitBtn");
  server.fault("service14>13", "patch", "12:00");
  tapSoon(kPage + "BigPrizeSubmitConfirmPage/OK");
  EXPECT_TRUE(d.until([this] { return d.canTap(kPage + "BigPrizeSubmitFailPage/OK"); }));
  d.key("back");
  d.run(0.6);
  EXPECT_TRUE(d.canTap(kWindow + "Close") && !d.sees(kPage + "BigPrizeSubmitFailPage/OK"));
}

TEST_F(FirstLottery, WaitsForItsDrawAndGoesOnWithTheNext) {
  enter();
  server.tell("feature lottery 2000");
  server.tell("feature lottery end");
  d.run(7);
  EXPECT_FALSE(d.sees(kIcon + "/EnergyBarObj"));
  openTickets(false);
  EXPECT_EQ(d.read(kMain + "/WaitingCase/StartGetPrizeTime"), "02/06/2025  10:09");
  EXPECT_FALSE(d.sees(kWindow + "ActivityBtn") || d.sees(kMain + "/TakingCase"));
  look("lottery_waiting");
  d.tap(kWindow + "TicketPage/LastDrawBtn");
  EXPECT_TRUE(says(kLast + "/DrawNo", "1/6/2025"));
  EXPECT_FALSE(d.canTap(kLast + "/TakingCase/TakeAllBtn")) << "its time is over";

  d.run(30);
  d.tap(kWindow + "TicketPage/MainDrawBtn");
  EXPECT_TRUE(appears(kMain + "/TakingCase"));
  EXPECT_EQ(d.read(kMain + "/TakingCase/Number 1").size(), 6u);
  d.run(30);
  d.tap(kWindow + "TicketPage/MainDrawBtn");
  EXPECT_TRUE(says(kMain + "/DrawNo", "3/6/2025"));
  EXPECT_TRUE(d.sees(kMain + "/PlayingCase") && d.sees(kIcon + "/EnergyTipsObj"));
  d.tap(kWindow + "TicketPage/LastDrawBtn");
  EXPECT_TRUE(says(kLast + "/TotalTicketNum", "2"));
}

TEST_F(FirstLottery, KeepsNoAnnouncementOutsideItsFolder) {
  enter();
  THLottery_Data::Instance().LotteryAnnounceText = "type=1&name=../save/poster";
  tapSoon(kIcon);
  d.run(8);
  EXPECT_TRUE(hasLogged("Read Popup Img"));
  EXPECT_FALSE(files::has("save/poster.png"));
}

TEST_F(FirstLottery, EnergyAndPlayEarnATicketThatIsTheFirstPlayersAlone) {
  enter();
  tapSoon(kIcon);
  tapSoon(kWindow + "ActivityBtn/EnergyPageIcon");
  d.run(0.5);
  look("lottery_energy");
  d.tap(kWindow + "GetActivityAwardPage/MainActivityTakeBtn");
  d.key("back");  // while the window folds away
  d.run(5);
  EXPECT_NEAR(bar(), 0.3f, 0.001f);
  EXPECT_FALSE(d.sees(kWindow + "Close") || d.sees(kIcon + "/EnergyTipsObj"));

  playGravona();
  betInGravona(700);
  EXPECT_TRUE(appears(kIcon + "/TicketWarningObj"));
  EXPECT_EQ(d.read(kIcon + "/EnergyBarObj/GetTicketNumText"), "*1");
  goHome();
  cutLink();
  EXPECT_EQ(scene::all<THLottery_Icon_Control>().size(), 1u);
  openTickets(false);
  EXPECT_EQ(d.read(kMain + "/TotalTicketNum"), "1");
  EXPECT_FALSE(d.sees(kIcon + "/TicketWarningObj"));
  look("lottery_earned");

  server.tell("feature lottery 120000");
  server.tell("feature lottery draw");
  d.run(1);
  d.tap(kWindow + "TicketPage/LastDrawBtn");
  EXPECT_TRUE(says(kLast + "/TotalTicketNum", "121")) << "three pages";
  d.key("back");
  EXPECT_EQ(credit(), server.money());

  server.tell("feature lottery 1000");
  EXPECT_TRUE(appears(kIcon + "/TicketWarningObj"));
  changePlayer("second", 777);
  EXPECT_EQ(bar(), 0);
  EXPECT_FALSE(d.sees(kIcon + "/TicketWarningObj"));
  openTickets(true);
  EXPECT_EQ(d.read(kLast + "/TotalTicketNum"), "0");
  EXPECT_EQ(credit(), 777);
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(FirstLottery, ItsIconAsksAgainForLostDrawsAndTellsOfSilenceOnce) {
  server.fault("service14>10", "drop", "", -1);
  enter();
  const auto asked = [this] { return server.count("service14<10"); };
  tapSoon(kIcon);
  d.run(0.5);
  const auto first = asked();
  d.run(13);
  EXPECT_TRUE(told(kSilent));
  d.run(20);
  EXPECT_EQ(asked(), first + 2);
  d.tap(kWindow + "Close");

  openTickets(true);
  server.tell("clear");
  EXPECT_TRUE(says(kLast + "/TotalTicketNum", "6", 6)) << "the second try fills the open page";
}

TEST_F(FirstLottery, GivesUpOnSilenceAndThenWorksAgain) {
  server.fault("service14>11", "drop");
  enter();
  server.fault("http>/api/lottery/th/LotteryTicketInfo", "body", "<html>", 3);
  openTickets(false);
  EXPECT_TRUE(told(kSilent));
  d.tap(kWindow + "TicketPage/LastDrawBtn");
  server.fault("service14>12", "drop");
  tapSoon(kLast + "/TakingCase/TakeAllBtn");
  EXPECT_TRUE(told(kSilent));
  const int64_t before = server.money();
  openTickets(true);
  tapSoon(kLast + "/TakingCase/TakeAllBtn");
  d.run(1);
  EXPECT_EQ(server.money(), before + 4200) << "the first was paid, although nobody said so";
}

}  // namespace
