#include "lobby/lottery/lottery_test.h"
#include "lobby/lottery/second/mm_button.h"
#include "lobby/lottery/second/mm_data.h"

namespace {

const std::string kButton = "Second Lottery Icon/Lottery_InGameObj", kPage = "Second Lottery Window/Page/",
                  kWindow = kPage + "Window/", kMain = kWindow + "TicketPage/MainDrawPage",
                  kLast = kWindow + "TicketPage/LastDrawPage", kBonus = "Lottery Bonus/Window/";

struct SecondLottery : PromotionLobby {
  SecondLottery() : PromotionLobby({"second_lottery"}) {}
  void openLastDraw() {
    tapSoon(kButton);
    tapSoon(kWindow + "TicketPage/PageObject/LastDrawBtn");
    d.run(0.6);
  }
};

TEST(SecondLotteryTickets, ShowABadgeForEachKindWon) {
  const std::pair<const char*, std::vector<MMTicket::Badge>> cases[]{
      {"5,100;6,100", {{6, -105}}},
      {"1,500;9,100", {{0, -140}, {5, -80}}},
      {"5,1;6,1;9,1", {{6, -80}, {5, -140}}},
      {"5,1;6,1;9,1;10,1", {{6, -80}, {7, -140}}},
      {"1,1;9,1;10,1;11,1", {{0, -140}, {9, -80}}},
      {"1,1;2,1;9,1;10,1", {{0, -160}, {1, -110}, {7, -60}}},
      {"5,1;6,1;7,1;9,1;10,1", {}},
      {"13,1;x", {}}};
  for (const auto& [list, badges] : cases) {
    MMTicket ticket;
    ticket.WinList = list;
    EXPECT_EQ(ticket.badges(), badges) << list;
  }
  EXPECT_EQ(maskedWinner("harbour") + maskedWinner("") + maskedWinner("x"), "ha***ur-x");
}

TEST_F(SecondLottery, OffersItsBonusPaysAndEarnsATicketInAGame) {
  enter();
  EXPECT_TRUE(says(kBonus + "Gate", "50"));
  look("second_lottery_bonus");
  tapSoon(kBonus + "OK");
  d.run(3);
  look("second_lottery_lobby");
  openLastDraw();
  EXPECT_EQ(d.read(kLast + "/TotalTicketNum"), "4");
  look("second_lottery_tickets");
  const int64_t before = server.money();
  d.tap(rowWith(kLast, "Prize/Take", "1000"));
  EXPECT_TRUE(says(kPage + "ShowWinPrize/ShowWinPrizeText", "1000"));
  tapSoon(kPage + "ShowWinPrize/OK");
  d.tap(kLast + "/LastDrawTakeAllBtn");
  EXPECT_TRUE(says(kPage + "ShowWinPrize/ShowWinPrizeText", "200"));
  look("second_lottery_win");
  tapSoon(kPage + "ShowWinPrize/OK");
  EXPECT_FALSE(d.sees(kLast + "/LastDrawTakeAllBtn"));
  d.tap(kWindow + "History Tab");
  EXPECT_EQ(d.read(kWindow + "HistoryPage/Winner 4"), "-");
  look("second_lottery_results");
  d.tap(kWindow + "Rules");
  look("second_lottery_rules");
  d.key("back");
  d.key("back");
  EXPECT_EQ(credit(), before + 1200);

  playGravona();
  betInGravona(500);
  EXPECT_TRUE(d.until([this] { return !d.sees(kButton + "/Free/FreeBufferWord_img"); }));
  goHome();
  cutLink();
  EXPECT_EQ(scene::all<MMLottery_InGameControl>().size(), 1u);
  tapSoon(kButton);
  EXPECT_TRUE(says(kMain + "/TotalTicketNum", "1"));
  EXPECT_EQ(d.read(kMain + "/1stRaisePrizeBoard/1stPrize_Raise"), "25000");
  look("second_lottery_earned");
  server.tell("feature second_lottery draw");
  EXPECT_TRUE(d.until([this] { return !d.sees(kWindow + "Close"); }, 2)) << "what it showed is over";

  changePlayer("second", 777);
  if (d.sees(kBonus + "OK")) d.tap(kBonus + "OK");
  openLastDraw();
  EXPECT_EQ(d.read(kLast + "/TotalTicketNum"), "0");
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(SecondLottery, GivesUpOnItsListAndShowsTheTotalDespiteARefusal) {
  enter();
  tapSoon(kBonus + "OK");
  server.fault("http>/api/lottery/mm/lotteryticketdata", "status", "500", 6);
  tapSoon(kButton);
  EXPECT_TRUE(told("The lottery does not answer. Please look again later."));
  d.key("back");
  openLastDraw();
  server.fault("service21>13", "patch", "8:00");
  d.tap(kLast + "/LastDrawTakeAllBtn");
  EXPECT_TRUE(says(kPage + "ShowWinPrize/ShowWinPrizeText", "200"));
}

}  // namespace
