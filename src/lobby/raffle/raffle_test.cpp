/*
 * Plays the raffle in a lobby against a test server and checks what the player sees, what he is
 * paid and what is stored. The server's "feature raffle" orders change the issue and its outcome,
 * and its faults hold back or spoil answers. A fault that is to strike the first answer has to be
 * set before enter(). Two tests need no lobby: one checks the clock, the other the reading and
 * logging of a reply.
 */
#include "app/version.h"
#include "lobby/lottery/lottery_test.h"
#include "lobby/raffle/raffle_icon.h"
#include "lobby/raffle/raffle_log.h"
#include "lobby/raffle/raffle_widgets.h"
#include "net/wire/command.h"
#include "session/core/guard.h"

namespace {

// kOwn is the label on which the player's own name, "demo", is expected. It is built from kWindow,
// so kWindow must stay before it.
const std::string kWindow = "RaffleMainPanel/Window/", kOwn = kWindow + "Board/View/Labels/Label_8/tfScaleCntr/",
                  kNotice = "RaffleNotify/Edge/rtfNotifyMove";

struct RaffleLobby : PromotionLobby {
  RaffleLobby() : PromotionLobby({"raffle"}) { hasBeenHere(); }
};

TEST_F(RaffleLobby, PlaysTheDrawOncePaysItAndQualifiesForTheNext) {
  enter();
  const int64_t before = server.money();
  ASSERT_TRUE(appears(kWindow + "btnSkip"));
  d.run(2.2);
  look("raffle_draw");
  // A draw that is running can't be closed, and the back key must not end it either: the button
  // for taking the award still has to come.
  EXPECT_FALSE(d.canTap(kWindow + "Close"));
  d.key("back");
  ASSERT_TRUE(appears(kWindow + "btnTake"));
  d.run(0.7);
  lookWide("raffle_won");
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
  // The balance may grow by the award once, whatever pages were opened in between.
  EXPECT_EQ(credit(), before + 1000);

  playGravona();
  // This bet earns the notice, but it may show only after the round, when the spin button can be
  // touched again.
  betInGravona(1000);
  EXPECT_TRUE(appears(kNotice));
  EXPECT_TRUE(d.canTap("SlotBar/SpinBtn")) << "it waits for the end of the round";
  d.run(1);
  lookWide("raffle_notice");
  goHome();
  EXPECT_FALSE(d.sees(kNotice));
  tapSoon("RaffleIcon");
  EXPECT_TRUE(appears(kWindow + "btnOK")) << "a notice that was cut short holds nothing up";
  cutLink();
  // The new login must not leave a second icon behind, and the window that was open has to be
  // gone.
  EXPECT_EQ(scene::all<Raffle_IconMgr>().size(), 1u);
  EXPECT_TRUE(d.sees("RaffleIcon/tfIconRoot/goCDTimeRoot") && !d.sees(kWindow + "Close"));
  EXPECT_EQ(credit(), server.money());

  changePlayer("second", 777);
  EXPECT_FALSE(d.sees("RaffleIcon/tfIconRoot/goCDTimeRoot"));
  d.run(10);
  EXPECT_FALSE(d.sees(kWindow + "Close")) << "who took no part is not asked to look on";
  d.tap("RaffleIcon");
  EXPECT_TRUE(appears(kWindow + "btnOK", 2)) << "but may";
  d.key("back");
  // The outcome is settled before the issue ends, so that this draw brings the message for a
  // player without a win.
  server.tell("feature raffle unlucky");
  server.tell("feature raffle end");
  tapSoon(kWindow + "btnSkip");
  EXPECT_TRUE(appears(kWindow + "Messages/goNoWinTomorrow", 1.5));
  look("raffle_no_win");
  // The draw was seen before the link was cut, so the next login must not play it again.
  cutLink();
  EXPECT_FALSE(d.sees(kWindow + "Close")) << "the device knows that this draw has been seen";
  EXPECT_EQ(credit(), 777);
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(RaffleLobby, AnnouncesTheNextIssuesDrawAndPlaysItWhenItIsDue) {
  enter();
  tapSoon(kWindow + "btnSkip");
  tapSoon(kWindow + "btnTake");
  tapSoon(kWindow + "btnOK");
  // This order makes the player take part in the new issue. Without it, the same end leaves him a
  // mere onlooker, as in the next test.
  server.tell("feature raffle 1000");
  server.tell("feature raffle end");
  d.run(7);
  EXPECT_TRUE(d.sees("RaffleIcon/tfIconRoot/goNormalWord")) << "the new issue's bar is to be filled";
  tapSoon("RaffleIcon");
  EXPECT_TRUE(says(kWindow + "Messages/goNextDraw/Issue", "02-06-2025"));
  EXPECT_EQ(d.read(kWindow + "Messages/goNextDraw/Time"), "10:10");
  EXPECT_TRUE(says(kWindow + "txtCDTime", "00:00:10") && d.sees(kWindow + "ToDrawCD"));
  EXPECT_EQ(d.read(kWindow + "Qualified/Slot 2/Issue"), "N03-06-2025");
  look("raffle_next_draw");
  d.tap(kWindow + "btnHistory");
  // Until the new draw is played, the history shows the one before it, which "demo" won.
  EXPECT_EQ(d.read(kOwn + "txtPlayerID"), "demo");
  d.run(0.6);
  look("raffle_last_draw");

  // The history is still open when the countdown of ten seconds runs out; the draw has to replace
  // it by itself. The limit of 12 leaves room for that.
  ASSERT_TRUE(appears(kWindow + "btnSkip", 12));
  EXPECT_EQ(d.read(kWindow + "Board/imgIssueBg/Issue"), "N02-06-2025");
  EXPECT_TRUE(d.until([this] { return !d.sees(kWindow + "btnSkip"); }));
  // The file is the player's own and gains one line for each draw played, in their order.
  EXPECT_EQ(files::read("save/raffle_draw_info_demo.txt"), "20250601\n20250602\n");
}

TEST_F(RaffleLobby, ShowsTheWinnersAlsoToWhoTookNoPart) {
  enter();
  for (const char* button : {"btnSkip", "btnTake", "btnOK"}) tapSoon(kWindow + button);
  server.tell("feature raffle end");
  d.run(7);
  tapSoon("RaffleIcon");
  ASSERT_TRUE(says(kWindow + "Messages/goNextDraw/Issue", "02-06-2025"));
  // Nothing is touched while the draw falls due. The open main page has to turn from the
  // announcement to the winners, with no draw to skip.
  d.run(20);
  EXPECT_EQ(d.read(kWindow + "Board/imgIssueBg/Issue"), "N02-06-2025");
  EXPECT_FALSE(d.read(kWindow + "Board/View/Labels/Label_1/tfScaleCntr/txtPlayerID").empty());
  EXPECT_FALSE(d.sees(kWindow + "Messages/goNextDraw") || d.sees(kWindow + "btnSkip"));
}

TEST(RaffleClock, IsNeverAheadOfTheService) {
  constexpr int64_t kLateInASecond = 1'748'859'599'900;
  Raffle_Data data;
  Clock::simulate(kLateInASecond, 0);
  // The service tells whole seconds, here when the device is 900 ms into one of its own. 900 ms
  // later the device's second has changed, but no full second has passed since the sync, so the
  // time told stays. It moves on by one at 1000 ms.
  data.syncTime("2025-06-02 10:09:59");
  const int64_t told = data.serverNow();
  Clock::simulate(kLateInASecond + 900, 0);
  EXPECT_EQ(data.serverNow(), told);
  Clock::simulate(kLateInASecond + 1000, 0);
  EXPECT_EQ(data.serverNow(), told + 1);
}

TEST_F(RaffleLobby, AWinnerWhoLeftIsOfferedTheAwardAtOnceAndADrawWaitsForTheEndOfAGame) {
  enter();
  ASSERT_TRUE(appears(kWindow + "btnTake"));
  // This is set before the link is cut, as the log lines looked for below come from the login that
  // follows.
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  cutLink();
  EXPECT_TRUE(hasLogged("] Recv_UpdateBar: 同步Bar條:\n期號 = 20250602\n百分比 = 0\n"));
  EXPECT_TRUE(hasLogged("20250601有中獎、沒領過獎、已經開過獎"));
  // The draw was already played before the link was cut, so the award is offered without a button
  // to skip.
  tapSoon(kWindow + "btnTake");
  tapSoon(kWindow + "btnOK");
  d.run(0.5);
  playGravona();
  server.tell("feature raffle 1000");
  server.tell("feature raffle end");
  // Thirty seconds are enough for the draw to fall due, yet no window may open over the game; it
  // opens after the return to the lobby.
  d.run(30);
  EXPECT_FALSE(d.sees(kWindow + "Close"));
  goHome();
  EXPECT_TRUE(appears(kWindow + "btnSkip"));
}

TEST_F(RaffleLobby, SaysWhatItCouldNotFetchAndFetchesItLater) {
  // Both faults wear off after three answers. Until then a touch on the icon only brings the
  // message; later the award is offered without another touch.
  server.fault("service22>21", "drop", "", 3);
  server.fault("http>/api/RaffleReward", "body", "<html>", 3);
  enter();
  d.run(31);
  d.tap("RaffleIcon");
  EXPECT_TRUE(told("The raffle does not answer. Please look again later."));
  ASSERT_TRUE(appears(kWindow + "btnTake"));
  const Ref<Object> notice = scene::one<Raffle_WinHistoryCtrl>()->m_imgNoAnswer;
  // The list of wins still lacks its data here, and says so until a later fetch succeeds.
  EXPECT_TRUE(notice->activeSelf());
  d.tap(kWindow + "btnTake");
  d.run(1);
  EXPECT_FALSE(notice->activeSelf());
}

TEST(RaffleRecords, AreReadFromTheirBytesAndWrittenForTheConsole) {
  const std::vector<uint8_t> bytes{7, 0, 0, 0, 1, 0, 0, 0,   255, 255, 255, 255, 1, 0,   0, 0, 1,
                                   0, 0, 0, 0, 0, 2, 0, 'A', 'l', 4,   0,   0,   0, 232, 3, 0, 0};
  Va2::Serialization::Serializer::stringEncoding(Va2::Serialization::SerializationStringEncoding::BIG5);
  Va2::Common::Command reply(13);
  reply.WriteArray(bytes);
  // Writing leaves the position at the end, so it has to go back before the reply can be read.
  reply.ResetContentPosition();
  EXPECT_EQ(ToString(Va2::User::Detail::whole<raffle::Raffle_ListOfWinnerAck>(reply)),
            "期號 = 7\n中獎資訊 = HAD\n中獎序號 = -1\n中獎總數量 = 1\n得獎列表 = 得獎序號 = 0\n玩家名稱 = Al\n"
            "獎項內容 = 獎項 = FIVE\n金額 = 1000\n\n\n");
}

TEST_F(RaffleLobby, ClaimsAnAwardWhoseAnswerIsLostOnce) {
  enter();
  const int64_t before = server.money();
  server.fault("service22>14", "drop");
  tapSoon(kWindow + "btnSkip");
  tapSoon(kWindow + "btnTake");
  EXPECT_TRUE(says("RaffleReward/Show/txtWin", "$1000"));
  tapSoon(kWindow + "btnOK");
  EXPECT_EQ(credit(), before + 1000);
  // Only the answer was lost, so the award must be shown and paid without a second claim.
  EXPECT_EQ(server.count("service22<14"), 1);
}

TEST_F(RaffleLobby, AsksAgainGivesUpAndClaimsByItselfBeforeTheEnd) {
  server.fault("service22>12", "drop");
  enter();
  const int64_t before = server.money();
  server.fault("service22>14", "drop", "", -1);
  server.tell("feature raffle late");
  // Nobody touches the button for taking the award: the claim has to go out by itself.
  d.until([this] { return server.count("service22<14") == 1; }, 60);
  server.fault("service22>13", "drop", "", -1);
  EXPECT_TRUE(
      told("The raffle does not answer. If your prize has not been paid, it is offered again when you come back."));
  tapSoon(kWindow + "btnOK");
  // The claim reached the server though its answers were dropped, so the money is there in spite
  // of the message.
  EXPECT_EQ(credit(), before + 1000);

  server.push("service22", 10, "00");
  d.run(1);
  // After this push from the service the icon has to vanish without a new login.
  EXPECT_FALSE(d.sees("RaffleIcon"));
}

}  // namespace
