/*
 * Plays sessions against a test server and checks the game by its screen, its systems and the
 * server's journal. Each test of the fixture sits down in a room and then brings about its case by
 * touches, by orders to the server or by messages put straight into the client's link. The last
 * test does without the fixture and uses the game's own local server.
 */
#include <gtest/gtest.h>

#include "app/version.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "games/fish/common/flow/fsm.h"
#include "games/fish/common/ui/awards.h"
#include "games/fish/player/fish_visit.h"

namespace {

using namespace fish;
using enum ENUM_S2C_PROTOCOL;

// Looks the systems up at each call, so it stays right after a scene has been left and another
// opened.
const GameSystems& game() { return scene::one<BD2Plus_FSM>()->systems; }

struct Brindor2Plus : testing::Test, FishVisit {
  Brindor2Plus() : FishVisit("brindor2_plus") {}

  // Goes past the test server, so a test can make up codes and fish that the server would not
  // send.
  template <class... A>
  void receive(ENUM_S2C_PROTOCOL type, const A&... content) {
    GameLink::Command command = commandOf(type, content...).Clone();
    game().network->link().receive(command);
  }
  // Both middle arguments are 1, the fast cannon's number; the serial tells one made-up bullet
  // from another.
  int32_t ownCode(int32_t serial) const { return BulletHelper::Code(game().user->ID, 1, 1, serial); }
};

TEST_F(Brindor2Plus, TenMinutesOfSteadyFireLeaveTheServersCreditAndNoMoreObjects) {
  sitDown("PX_Brindor2Plus_Normal");
  fireForTenMinutes();
}

TEST_F(Brindor2Plus, KillsOfUnknownFishOrByUnknownBulletsHarmNothing) {
  sitDown("PX_Brindor2Plus_Normal");
  const int32_t credit = game().user->Credit;
  server.tell(text::format("money {0}", {credit + 250}));
  d.run(0.5);
  EXPECT_EQ(game().user->Credit, credit) << "a win is still to be shown";
  const FishBase& fish = *game().fishes->GetFishInScene().at(0);
  // A real fish at 20 and an unknown one at 5: with a bet of 10 they pay 10 * (20 + 5) = 250, the
  // sum the server was told to add.
  const std::vector<DieResult> dead{{20, int16_t(fish.Info().SID)}, {5, 30000}};

  // Bullet 77 was never created, so its kill must not touch the fish, yet its win has to be shown.
  receive(BD2PLUS_S2C_BLAST_ACK, 0, BlastResultInfo{.m_BulletCode = ownCode(77), .m_Bet = 10, .m_DieResultList = dead});
  EXPECT_TRUE(fish.isAlive());
  EXPECT_EQ(game().user->Credit, credit + 250) << "the win is not lost with its bullet";

  // Bullet 78 does exist, but its one victim is the unknown fish.
  game().forts->OnCreateBullet(ownCode(78));
  receive(BD2PLUS_S2C_BLAST_ACK, 0,
          BlastResultInfo{.m_BulletCode = ownCode(78), .m_Bet = 10, .m_PlayerState = 10, .m_DieResultList = {dead[1]}});
  // Two codes that fit no bullet, and a well-formed one of the next seat; % 4 keeps that seat
  // within 0 to 3.
  for (const int32_t code : {910100001, -5, BulletHelper::Code((game().user->ID + 1) % 4, 10, 10, 2000)})
    receive(BD2PLUS_S2C_BLAST_UPDATE, 0, std::vector{BlastResultInfo{.m_BulletCode = code, .m_DieResultList = dead}});
  EXPECT_TRUE(fish.isAlive());
  play("win");  // and the server's word on the credit has counted
}

TEST_F(Brindor2Plus, NumbersOfTheSamePlaceStandApart) {
  sitDown("PX_Brindor2Plus_Normal");
  game().ui->GetFlameMenu().Toggle(true);
  const float board = scene::find("FlameMenu/Board")->pos().y;
  for (int times = 0; times < 3; ++times)
    game().fishes->stage.awards->SpawnTextAward({.Odds = 20, .Bet = 10}, {0, board}, BD2Plus_AwardManager::TEXT_GOLDEN);
  // The board counts as a height too: with the three numbers that makes four, and once sorted,
  // neighbours must lie more than 40 apart.
  std::vector<float> heights{board};
  for (const Ref<TextAward>& number : scene::all<TextAward>()) heights.push_back(number->object().pos().y);
  std::ranges::sort(heights);
  for (size_t i = 1; i < heights.size(); ++i) EXPECT_GT(heights[i] - heights[i - 1], 40);
}

TEST_F(Brindor2Plus, AWeaponBeginsThoughItsFishHasLeftMeanwhile) {
  sitDown("PX_Brindor2Plus_Normal");
  for (const char* weapon : {"bomb", "torpedo", "frozen"}) hearLateOf(weapon);
}

TEST_F(Brindor2Plus, ATorpedoWhoseCrabWasCaughtBeforeThePlayerCameStillKills) {
  sitDown("PX_Brindor2Plus_Normal");
  const FishBase& fish = *game().fishes->GetFishInScene().at(0);
  // Number 3 is the torpedo, fired from another seat. The client hears of the bullet and then of
  // its kill, but never of the crab that gave it.
  const int32_t code = BulletHelper::Code((game().user->ID + 1) % 4, 3, 3, 4000);
  receive(BD2PLUS_S2C_BULLET_UPDATE, 0, std::vector{BulletInfo{{code}}});
  receive(BD2PLUS_S2C_BLAST_UPDATE, 0,
          std::vector{BlastResultInfo{.m_BulletCode = code, .m_DieResultList = {{20, int16_t(fish.Info().SID)}}}});
  EXPECT_FALSE(fish.isAlive());
}

TEST_F(Brindor2Plus, ARefusalStopsTheGameAndLeadsToTheLobby) {
  sitDown("PX_Brindor2Plus_Normal");
  // A 7 in the place where the other messages carry 0 makes this one a refusal.
  receive(BD2PLUS_S2C_SCRIPT_UPDATE, 7);
  // Taken before the message is read, to show that the sea's clock has stood still meanwhile.
  const float time = game().fishes->clock().local();
  EXPECT_EQ(message(), "Script Update : 7");
  EXPECT_EQ(game().fishes->clock().local(), time);
  confirm("Script Update : 7");
  EXPECT_TRUE(d.until([] { return !scene::find("Canvas/Field"); }));
}

TEST_F(Brindor2Plus, AFrameThatFailsOpensTheGameAnew) {
  sitDown("PX_Brindor2Plus_Normal");
  d.toleratesFailures = true;
  // The shot below changes the credit, so this throws in the middle of one of the game's frames.
  scene::one<fish::BD2Plus_LocalUser>()->onCreditChanged.add([](int32_t, bool) { throw std::runtime_error("broken"); });
  d.press("Canvas/Field");
  d.run(0.5);
  d.release();
  seeOpenedAnew(10);
}

TEST_F(Brindor2Plus, WhoHasLostTheLineFiresOnAsBefore) {
  sitDown("PX_Brindor2Plus_Normal");
  // Moves bet, cannon and automatic fire away from their starting values; otherwise a client that
  // merely began afresh would pass the checks below as well.
  for (const char* button : {"PlayerMenu/More", "PlayerMenu/Cannon", "GameMenu/Auto"}) d.tap(button);
  const std::string bet = d.read("PlayerMenu/Bet");
  const int32_t cannon = game().forts->GetLocalFort().ActiveCannon();
  server.tell("script drop");
  d.run(3);
  EXPECT_TRUE(message().starts_with("The server does not answer"));
  d.run(20);
  EXPECT_EQ(confirmMessage(), "") << "it answers again";
  EXPECT_EQ(d.read("PlayerMenu/Bet"), bet);
  EXPECT_EQ(game().forts->GetLocalFort().ActiveCannon(), cannon);
  EXPECT_TRUE(d.sees("GameMenu/AutoLine"));
}

TEST_F(Brindor2Plus, TheBeamHoldsOnToTheFishThatWasTouched) {
  sitDown("PX_Brindor2Plus_Normal");
  d.tap("PlayerMenu/Less");
  EXPECT_EQ(d.read("PlayerMenu/Bet"), "1000") << "the bets go round";
  d.tap("PlayerMenu/More");
  d.tap("PlayerMenu/Cannon");
  // The start time is the sea's clock in milliseconds, so at 12.5 s it is 12500 and the fish sets
  // out at once.
  game().fishes->CreateFish({.m_PathSpeed = 6,
                             .m_FishID = 23,
                             .m_FishSID = 9000,
                             .m_StartTime = int32_t(game().fishes->clock().local() * 1000),
                             .m_FishCount = 1,
                             .m_StartDirX = 1});
  d.run(0.2);
  d.press("Canvas/Field");
  d.run(1);
  look("beam");
  d.release();
  const auto shots = server.journal("game<20");
  // The targeted cannon's pace is 0.35, so a second of holding has room for shots at about 0, 0.35
  // and 0.7; a fourth would come at 1.05.
  ASSERT_EQ(shots.size(), 3u);
  // The touched fish has SID 9000, which is 0x2328 and goes out low byte first, as 28 23.
  for (const auto& shot : shots) EXPECT_TRUE(shot.text.ends_with("2823")) << shot.text;
}

TEST_F(Brindor2Plus, AShotThatCantBePaidStopsAutomaticFire) {
  sitDown("PX_Brindor2Plus_Rookie");
  // Without credit the game tries to charge, and this fault makes that fail.
  server.fault("base>25", "drop");
  server.tell("money 0");
  d.tap("GameMenu/Auto");
  EXPECT_TRUE(message().starts_with("Charge failed: "));
  d.run(5);
  EXPECT_FALSE(d.sees("GameMenu/AutoLine"));
  EXPECT_EQ(d.read(ownCredit()), "0");
}

TEST_F(Brindor2Plus, AnIdlePlayerIsWarnedAndThenSentToTheLobby) {
  sitDown("PX_Brindor2Plus_Rookie");
  d.run(170);
  EXPECT_FALSE(d.sees("TopFrame/MessageBox/Window"));
  // Confirming the first warning starts the idle time anew, so another 170 s pass before the
  // second. That one is left unanswered and leads out of the game.
  confirm(message(30));
  d.run(170);
  message(30);
  EXPECT_TRUE(d.until([] { return scene::current() == "ExitGame"; }, 31));
}

TEST_F(Brindor2Plus, TablesAreOpenedOrJoinedByTheirCode) {
  sitDown("PX_Brindor2Plus");
  openMenu(d);
  d.tap("GameMenu/Strip/Odds");
  d.run(1);
  EXPECT_EQ(d.read("Page/Fish/Small 0/Odds") + " " + d.read("Page/Bosses/Boss 3/Odds"), "2 150~600");
  look("odds");
  d.drag("Info/Window/View", {0, 750}, 1);
  look("odds");
  d.tap("Info/Window/Close");
  d.tap("GameMenu/Strip/Home");
  d.run(1);
  look("tables");
  EXPECT_EQ(game().fishes->FishCount(), 0u);

  EXPECT_TRUE(d.sees("Table 3/Lock") && !d.sees("Table 2/Lock"));
  d.tap("Rooms/Previous");
  d.run(0.4);
  EXPECT_EQ(d.read("Page 0/Table 4/Number"), "20");
  EXPECT_FALSE(d.sees("Page 0/Table 5"));
  d.tap("Page 0/Table 2");
  // Enter after three digits sends nothing, Back takes the 9 away again, and the 4 is a fifth
  // digit and ignored. What remains is 0123, of which the last digit alone is readable.
  for (const char* key : {"0", "1", "2", "Enter", "9", "Back", "3", "4"}) d.tap(std::string("Join/Key ") + key);
  EXPECT_EQ(d.read("Join/Code"), "* * * 3");
  look("code");
  d.tap("Join/Key Enter");
  EXPECT_EQ(message(), "The password is wrong.\n(ERROR_WRONG_PASSWORD)");
  // Two 32-bit numbers, low byte first: 0x12 is table 18, two before the 20 read above, and 0x7b
  // is 123, the code without its leading zero.
  EXPECT_EQ(server.journal("game<2").back().text, "120000007b000000");
  confirm("The password is wrong.\n(ERROR_WRONG_PASSWORD)");

  d.tap("Page 0/Table 2");
  d.run(3);
  play("bomb");
}

TEST_F(Brindor2Plus, AnUpperSeatSeesTheFieldTurnedAndItselfBelow) {
  const auto isAbove = [] { return game().user->ID > 1; };
  sitDown("PX_Brindor2Plus");
  // Seats 0 and 1 are below, 2 and 3 above. The seat is not the test's to choose, so it changes
  // tables until it gets an upper one.
  for (const char* table : {"2", "4", "5", "7", "8"}) {
    if (isAbove()) break;
    openMenu(d);
    d.tap("GameMenu/Strip/Home");
    d.run(1);
    d.tap(std::string("Page 1/Table ") + table);
    d.run(3);
  }
  ASSERT_TRUE(isAbove());
  EXPECT_LT(scene::find("Own Seat")->worldPos().y, 0);
  holdFire(d, 0.1);
  const Ref<Camera> camera = scene::find("Game/Camera")->get<Camera>();
  // The bullet lies in the world, which is turned for this player, so it is judged in the camera's
  // view, where less than 0.5 is the lower half.
  EXPECT_LT(camera->toView(scene::find("Bullet Pool/bullet_01")->worldPos()).y, 0.5f);
  look("above");
  d.run(5);
  play("torpedo");
}

TEST_F(Brindor2Plus, EachBossLevelIsAnnouncedAndTheLastIsDark) {
  sitDown("PX_Brindor2Plus_Normal");
  // A 0 is a level without a boss, in which neither a name nor the dark may be seen.
  for (const int32_t boss : {29, 0, 30, 0, 31}) {
    play("level");
    d.until([] { return scene::one<BD2Plus_FSM>()->CurrentStateID() == ENUM_GAME_STATE::GAMEPLAY; });
    d.run(7.5);
    EXPECT_EQ(d.sees("BossNotice/Band/Place/Name"), boss != 0);
    EXPECT_EQ(d.sees("LightMask"), boss == 31);
    if (!boss) continue;
    look("boss");
    d.until([boss] { return !game().fishes->GetFishInScene(Kind(boss)).empty(); });
    d.run(boss == 30 ? 1 : 12);
    look("boss");
  }
}

TEST_F(Brindor2Plus, APhoneWithLittleMemoryGetsTheSameScene) {
  // Has to be set before sitDown, which opens the scene.
  device().memoryMb = 1024;
  sitDown("PX_Brindor2Plus_Rookie");
  EXPECT_EQ(Camera::all().size(), 2u);
}

TEST(Brindor2PlusAlone, PlaysAgainstItsLocalServerAndOpensTheOverlay) {
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  Driver d("brindor2_plus");
  d.run(12);
  d.press("Canvas/Field");
  d.until([&] { return digitsOf(d.read(ownCredit())) > 100'000; });
  d.release();

  openMenu(d);
  // The three buttons, twice in this order, open the overlay. It is checked before each tap, so it
  // may not appear until the sixth.
  for (const char* button : {"Sound", "History", "Odds", "Sound", "History", "Odds"}) {
    EXPECT_FALSE(d.sees("Debug/Overlay"));
    d.tap(std::string("GameMenu/Strip/") + button);
    d.run(0.6);
    // Closes a window the tap may have opened, so that the next button can be reached.
    if (d.sees("Info/Window")) d.tap("Info/Window/Close");
  }
  EXPECT_EQ(d.read("Overlay/txtFishCount"), std::to_string(game().fishes->FishCount()));
}

}  // namespace
