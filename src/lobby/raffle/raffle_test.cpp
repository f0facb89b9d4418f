#include "lobby/lottery/lottery_test.h"
#include "lobby/raffle/raffle_icon.h"

namespace {

const std::string kWindow = "RaffleMainPanel/Window/", kOwn = kWindow + "Board/View/Labels/Label_8/tfScaleCntr/",
                  kNotice = "RaffleNotify/rtfNotifyMove";

struct RaffleLobby : PromotionLobby {
  RaffleLobby() : PromotionLobby({"raffle"}) {}
};

TEST_F(RaffleLobby, PlaysTheDrawOncePaysItAndQualifiesForTheNext) {
  enter();
  const int64_t before = server.money();
  ASSERT_TRUE(appears(kWindow + "btnSkip"));
  d.run(2.2);
  look("raffle_draw");
  EXPECT_FALSE(d.canTap(kWindow + "Close"));
  d.key("back");
  ASSERT_TRUE(appears(kWindow + "btnTake"));
  d.run(0.7);
  look("raffle_won");
  EXPECT_EQ(d.read(kOwn + "txtPlayerID"), "demo");
  d.tap(kWindow + "btnTake");
  EXPECT_TRUE(says("RaffleReward/Show/txtWin", "$1000"));
  d.run(1.2);
  look("raffle_award");
  appears(kWindow + "btnOK");
  tapSoon(kWindow + "btnHistory");
  d.tap(kWindow + "btnWinHistory");
  EXPECT_EQ(d.read(kWindow + "goListCntr/Row 1/Win"), "1000");
  look("raffle_history");
  d.tap(kWindow + "btnReturn");
  d.tap(kWindow + "btnInfo");
  look("raffle_info");
  d.key("back");
  EXPECT_EQ(credit(), before + 1000);

  playGravona();
  betInGravona(1000);
  EXPECT_TRUE(appears(kNotice));
  d.run(1);
  look("raffle_notice");
  goHome();
  EXPECT_FALSE(d.sees(kNotice));
  tapSoon("RaffleIcon");
  EXPECT_TRUE(appears(kWindow + "btnOK")) << "a notice that was cut short holds nothing up";
  cutLink();
  EXPECT_EQ(scene::all<Raffle_IconMgr>().size(), 1u);
  EXPECT_TRUE(d.sees("RaffleIcon/tfIconRoot/goCDTimeRoot") && !d.sees(kWindow + "Close"));

  changePlayer("second", 777);
  EXPECT_FALSE(d.sees("RaffleIcon/tfIconRoot/goCDTimeRoot"));
  tapSoon(kWindow + "btnSkip");
  EXPECT_TRUE(appears(kWindow + "Messages/goNoWinTomorrow", 1.5));
  look("raffle_no_win");
  cutLink();
  EXPECT_FALSE(d.sees(kWindow + "Close")) << "the device knows that this draw has been seen";
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(RaffleLobby, AsksAgainGivesUpAndClaimsByItselfBeforeTheEnd) {
  server.fault("service22>12", "drop");
  enter();
  const int64_t before = server.money();
  server.fault("service22>14", "drop", "", 3);
  server.tell("feature raffle late");
  EXPECT_TRUE(
      told("The raffle does not answer. If your prize has not been paid, it is offered again when you come back."));
  EXPECT_EQ(server.count("service22<14"), 3);
  tapSoon(kWindow + "btnOK");
  EXPECT_EQ(credit(), before + 1000);

  server.push("service22", 10, "00");
  d.run(1);
  EXPECT_FALSE(d.sees("RaffleIcon"));
}

}  // namespace
