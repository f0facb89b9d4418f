// What every slot owes to the player beside its reels.
#include "engine/scene/scene.h"
#include "framework/game/bars/spin_bar.h"
#include "games/slots/common/round/slot_round.h"
#include "games/test/game_test.h"

namespace {

struct SalvenorSeat : GameTest {
  const std::string kSpin = "SlotBar/SpinBtn", kWin = "SlotBar/Win/Label";
};

TEST_F(SalvenorSeat, WhoEndsAutoSpinWhileAWinIsShownCanSpinAgainAtRest) {
  server.deal("big");
  scene::one<SpinBar>()->OnSpinNumberBtnClicked(10);
  ASSERT_TRUE(d.until([this] { return server.books().won > 0; }, 30));
  waitToTap("SlotBar/AutoSpinBtn");
  d.tap("SlotBar/AutoSpinBtn");
  d.run(0.2);
  // Ending auto spin must not free the spin button while the win is still shown; the next round is
  // played after the game has come to rest.
  EXPECT_FALSE(d.canTap(kSpin));
  visit.comeToRest();
  visit.play("lose");
}

TEST_F(SalvenorSeat, AWinIsStillThereOnceTheRulesWereRead) {
  visit.play("win");
  const std::string win = d.read(kWin);
  // Without a real amount here, two blank or zero labels would pass the comparison below.
  ASSERT_GT(digitsOf(win), 0);
  d.tap("TopBar/InfoBtn"), d.run(1);
  d.tap("Info/Pages/Sheet/Close"), d.run(1);
  EXPECT_EQ(d.read(kWin), win);
}

TEST_F(SalvenorSeat, ASpinThatCantBePaidEndsWithReelsAtRestAndTheMusicFromBefore) {
  const SlotRound& round = *scene::one<SlotRound>();
  visit.play("lose");
  // Taken at rest, before the tap, so that the last check compares with the track from before the
  // failed spin.
  const Ref<Sound> music = round.SndMgr->music();
  // The order counts: the answer is delayed first, and the money is cut after the tap, so the spin
  // has begun before it can't be paid.
  server.tell("delay 1");
  d.tap(kSpin);
  server.tell("money 5");
  ASSERT_TRUE(d.until([this] { return !message().empty(); }, 10));
  d.run(2);
  EXPECT_TRUE(round.WheelMgr->isSpinFinish());
  EXPECT_EQ(round.SndMgr->music(), music);
  visit.confirmMessage();
}

}  // namespace
