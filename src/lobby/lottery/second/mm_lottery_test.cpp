/*
 * Tests the second lottery from the bonus to the paid prize, against a test server that can move
 * the draws on and lose or alter answers. Badges and masked names are checked directly; the other
 * tests enter the lobby through the fixture, tap objects by their paths and read what these show.
 * The expected sums come from the last draw's tickets: one prize of 1000, one of 525000 and 200
 * besides.
 */
#include "lobby/lottery/lottery_test.h"
#include "lobby/lottery/second/mm_button.h"
#include "lobby/lottery/second/mm_control.h"
#include "lobby/lottery/second/mm_data.h"

namespace {

const std::string kButton = "Second Lottery Icon/Lottery_InGameObj", kPage = "Second Lottery Window/Page/",
                  kWindow = kPage + "Window/", kMain = kWindow + "TicketPage/MainDrawPage",
                  kLast = kWindow + "TicketPage/LastDrawPage", kBonus = "Lottery Bonus/Window/",
                  kRules = kPage + "RulesPage/Window/View";

struct SecondLottery : PromotionLobby {
  SecondLottery() : PromotionLobby({"second_lottery"}) { hasBeenHere(); }
  // The wait outlasts the half second in which OnClickDrawBtn() scrolls the list.
  void openLastDraw() {
    tapSoon(kButton);
    tapSoon(kWindow + "TicketPage/PageObject/LastDrawBtn");
    d.run(0.6);
  }
  // The window closes for other reasons, too, so the tag in the log must show which phase ran out.
  bool closes(const std::string& tag, double within) {
    return d.until([&] { return !d.sees(kWindow + "Close"); }, within) && hasLogged("TimeOut:" + tag);
  }
};

TEST(SecondLotteryTickets, ShowABadgeForEachKindWon) {
  // The fourth case has two pairs, of which the second goes left. Five wins in two kinds and an
  // unknown code give no badges.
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
  // Three results in one string: a masked name, the dash for nobody, and a name too short to mask.
  EXPECT_EQ(maskedWinner("harbour") + maskedWinner("") + maskedWinner("x"), "ha***ur-x");
}

TEST_F(SecondLottery, OffersItsBonusPaysAndEarnsATicketInAGame) {
  enter();
  // A gate of 5000 is shown as 5000 / 100.
  EXPECT_TRUE(says(kBonus + "Gate", "50"));
  look("second_lottery_bonus");
  tapSoon(kBonus + "OK");
  // The battery takes about 1.7 s and the fill one more, so the picture shows the bar at rest.
  d.run(3);
  look("second_lottery_lobby");
  openLastDraw();
  EXPECT_EQ(d.read(kLast + "/TotalTicketNum"), "5");
  lookWide("second_lottery_tickets");
  const int64_t before = server.money();
  d.tap(rowWith(kLast, "Prize/Take", "1000"));
  EXPECT_TRUE(says(kPage + "ShowWinPrize/ShowWinPrizeText", "1000"));
  tapSoon(kPage + "ShowWinPrize/OK");
  d.tap(rowWith(kLast, "Prize/Take", "525000"));
  EXPECT_TRUE(says(kPage + "ShowWinPrize/ShowWinPrizeText", "525000")) << "the first prize is taken like any other";
  look("second_lottery_win");
  tapSoon(kPage + "ShowWinPrize/OK");
  // Two prizes have been taken singly, so this asks for what is still Won.
  d.tap(kLast + "/LastDrawTakeAllBtn");
  EXPECT_TRUE(says(kPage + "ShowWinPrize/ShowWinPrizeText", "200"));
  tapSoon(kPage + "ShowWinPrize/OK");
  // With no Won ticket left, showDates() hides the button.
  EXPECT_FALSE(d.sees(kLast + "/LastDrawTakeAllBtn"));
  d.tap(kWindow + "History Tab");
  EXPECT_EQ(d.read(kWindow + "HistoryPage/Winner 4"), "-");
  // Four units are the longest name that is shown unmasked.
  EXPECT_EQ(d.read(kWindow + "HistoryPage/Winner 1"), "demo");
  look("second_lottery_results");
  d.tap(kWindow + "Rules");
  look("second_lottery_rules");
  d.drag(kRules, {0, 580});
  d.run(1);
  EXPECT_TRUE(d.sees(kRules + "/Info/Rule 4"));
  lookWide("second_lottery_rules_end");
  d.key("back");
  d.tap(kWindow + "Rules");
  // Opened again, the rules must start at their top, however far they were scrolled before.
  EXPECT_TRUE(d.sees(kRules + "/Info/Table/Prize 0") && !d.sees(kRules + "/Info/Rule 4"));
  d.key("back");
  d.key("back");
  // 1000 + 525000 + 200.
  EXPECT_EQ(credit(), before + 526200);

  playGravona();
  betInGravona(500);
  // The earned ticket puts out the free part's word through onTicket().
  EXPECT_TRUE(d.until([this] { return !d.sees(kButton + "/Free/FreeBufferWord_img"); }));
  goHome();
  cutLink();
  // Coming back after the cut must not leave a second button.
  EXPECT_EQ(scene::all<MMLottery_InGameControl>().size(), 1u);
  tapSoon(kButton);
  EXPECT_TRUE(says(kMain + "/TotalTicketNum", "1"));
  EXPECT_EQ(d.read(kMain + "/1stRaisePrizeBoard/1stPrize_Raise"), "25000");
  d.step();
  look("second_lottery_earned");
  // The draws change under an open window, which has to close instead of showing the old ones.
  server.tell("feature second_lottery draw");
  EXPECT_TRUE(d.until([this] { return !d.sees(kWindow + "Close"); }, 2)) << "what it showed is over";
  EXPECT_EQ(credit(), server.money());

  changePlayer("second", 777);
  // Whether the pop-up is there by now does not matter to the test.
  if (d.sees(kBonus + "OK")) d.tap(kBonus + "OK");
  openLastDraw();
  // The first player's five tickets must not show up for the second.
  EXPECT_EQ(d.read(kLast + "/TotalTicketNum"), "0");
  EXPECT_EQ(credit(), 777);
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(SecondLottery, GivesUpOnItsListAndShowsTheTotalDespiteARefusal) {
  enter();
  tapSoon(kBonus + "OK");
  // The failures make a round of load() fail, which brings the message; a later round fills the
  // list without the window being opened again.
  server.fault("http>/api/lottery/mm/lotteryticketdata", "status", "500", 6);
  tapSoon(kButton);
  EXPECT_TRUE(told("The lottery does not answer. Please look again later."));
  tapSoon(kWindow + "TicketPage/PageObject/LastDrawBtn");
  EXPECT_TRUE(says(kLast + "/TotalTicketNum", "5")) << "the line is back";
  server.fault("service21>13", "patch", "8:00");
  tapSoon(kLast + "/LastDrawTakeAllBtn");
  // 525000 + 200: the refused 1000 is left out, and the paid ones still appear as one sum.
  EXPECT_TRUE(says(kPage + "ShowWinPrize/ShowWinPrizeText", "525200"));
  EXPECT_TRUE(told("A prize could not be taken. Please try again later."));
}

TEST_F(SecondLottery, AsksForTheBalanceWhenAPrizesAnswerIsLost) {
  enter();
  tapSoon(kBonus + "OK");
  openLastDraw();
  // The prize is paid although its answer is lost. Two more faults get in the way, yet the credit
  // must still rise by the 1000.
  server.fault("service21>13", "drop");
  server.fault("base>61", "drop");
  server.fault("http>*", "status", "500", 1);
  const int64_t before = server.money();
  d.tap(rowWith(kLast, "Prize/Take", "1000"));
  EXPECT_TRUE(told("The lottery does not answer. Please look again later."));
  EXPECT_TRUE(d.until([&] { return credit() == before + 1000; }));
}

TEST_F(SecondLottery, HasNoIconWithoutDrawsAndFillsItsWindowWhenLostSettingsCome) {
  server.fault("service21>11", "drop", "", -1);
  enter();
  d.run(60);
  // The question is put three times in all and then given up.
  EXPECT_EQ(server.count("service21<11"), 3);
  EXPECT_FALSE(d.sees(kButton));

  server.tell("clear");
  server.fault("service21>10", "drop", "", 2);  // the one that is pushed, and the first that the window asks for
  server.tell("feature second_lottery draw");
  tapSoon(kBonus + "OK");
  // The settings that came on entering are thrown away, so that the window opens on infos alone.
  MMLottery_Data::Instance().m_vecLotteryDrawSetting.clear();
  tapSoon(kButton);
  d.run(2);
  // showHeader() writes nothing without a setting; onLateDraws() calls it again when the settings
  // arrive.
  EXPECT_EQ(d.read(kMain + "/MainDrawNo"), "");
  d.run(4);
  EXPECT_NE(d.read(kMain + "/MainDrawNo"), "");
}

TEST_F(SecondLottery, ClosesWhenTheTimeToRedeemIsOver) {
  enter();
  tapSoon(kBonus + "OK");
  server.tell("feature second_lottery end");
  openLastDraw();
  // The last draw's countdown has spaces around its colons, the main draw's has none.
  EXPECT_TRUE(says(kLast + "/LastTicketDrawn/LastDrawGetPrizeRemainTime", "00 : 00 : 00 : 02"));
  EXPECT_TRUE(closes("B", 4));
  d.run(2);
  openLastDraw();
  d.run(1);
  EXPECT_EQ(d.read(kLast + "/TotalTicketNum"), "0");
  EXPECT_FALSE(d.sees(kLast + "/LastDrawTakeAllBtn"));
}

// Follows the phases in turn: earning ends with tag A, waiting with C, and the announced draw's
// lead time with D. Tag B belongs to the test before.
TEST_F(SecondLottery, CountsDownEachPhaseAndClosesAtItsEnd) {
  enter();
  tapSoon(kBonus + "OK");
  server.tell("feature second_lottery 500");
  server.tell("feature second_lottery end");
  tapSoon(kButton);
  EXPECT_TRUE(says(kMain + "/MainDrawRemainTime", "00:00:00:02"));
  EXPECT_TRUE(closes("A", 4));

  d.run(2);
  // Nothing is earned between two draws, so the bar goes and the other background shows.
  EXPECT_TRUE(d.sees(kButton + "/Ticket_bg_unactive") && !d.sees(kButton + "/BufferBar"));
  tapSoon(kButton);
  EXPECT_TRUE(appears(kMain + "/WillStart_Top"));
  d.run(0.2);
  look("second_lottery_announced");
  d.tap(kWindow + "TicketPage/PageObject/LastDrawBtn");
  EXPECT_TRUE(says(kLast + "/LastTicketLeftDraw/LastDrawLeftDrawTime", "00 : 00 : 00 : 20"));
  // The draw that was counted down as main is now the last one, and its ticket has moved along.
  EXPECT_EQ(d.read(kLast + "/TotalTicketNum"), "1");
  look("second_lottery_waiting");
  d.tap(kWindow + "History Tab");
  EXPECT_TRUE(d.sees(kWindow + "HistoryPage/HistoryLeftDraw"));
  look("second_lottery_results_ahead");
  EXPECT_TRUE(closes("C", 22));

  d.run(2);
  openLastDraw();
  // Drawn numbers are padded to six digits.
  EXPECT_EQ(d.read(kLast + "/LastTicketDrawn/Number 1").size(), 6u);
  EXPECT_TRUE(closes("D", 30));
  EXPECT_TRUE(appears(kBonus + "OK")) << "the new day's";
}

TEST_F(SecondLottery, AClaimTravelsInItsOrder) {
  enter();
  MMLottery_Control::Instance().SendLotteryBigPrizeInfoReq({1, 2}, 3);
  MMLottery_Control::Instance().SendLotteryBigPrizeUpdateReq({1, 2, 3, "B", "H", "A", "N", "T"});
  d.run(0.2);
  // Three 32-bit numbers, low byte first.
  EXPECT_EQ(server.journal("service21<15").at(0).text, "010000000200000003000000");
  // After three such numbers, each string is a 16-bit length and its 16-bit units, low byte first:
  // "B" is 0100 4200.
  EXPECT_EQ(server.journal("service21<16").at(0).text,
            "010000000200000003000000"
            "01004200010048000100410001004e0001005400");
}

}  // namespace
