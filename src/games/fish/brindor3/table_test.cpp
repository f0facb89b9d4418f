/*
 * Plays the game through its screen against a test server and checks what the player would see:
 * credit, cannons, automatic fire, grounds and the jackpot. The fixture sits down at a table; a
 * test then tells the server what to deal or lose, lets time run with d and looks at the result.
 * Some tests hand made-up results straight to the client's handlers instead. Two need no table:
 * the wheel's count and the testers' panel.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/fish/brindor3/game_state_machine.h"
#include "games/fish/common/forts/focus_icon.h"
#include "games/fish/player/fish_visit.h"
#include "session/network/client_network.h"

namespace Brindor3 {
namespace {

using Fish::Own;
using enum Fish::ENUM_FISH_KIND;
using fish::FishBase;

// Looked up at each call, so no test holds on to an old one. The scene must have one.
const GSM::GameStateMachine& game() { return *scene::one<GSM::GameStateMachine>(); }

struct Brindor3Table : testing::Test, FishVisit {
  Brindor3Table() : FishVisit("brindor3") { sitDown("PX_Brindor3"); }

  bool isPlaying() const { return game().CurrentStateID() == fish::ENUM_GAME_STATE::GAMEPLAY; }
  // Returns once another ground is in play. The assertion at its end leaves just this function,
  // not the test that called it.
  void nextLevel() {
    const auto ground = [] { return game().own.data->level.m_MainScriptSceneID; };
    const int before = ground();
    play("level");  // a bonus that a shot has brought comes first
    // Up to 20 looks of 2 seconds each. Both conditions count: the id may change before play goes
    // on, and play goes on for a while before the id changes.
    for (int looks = 0; looks < 20 && !(isPlaying() && ground() != before); ++looks) d.run(2), look("change");
    ASSERT_NE(ground(), before);
  }
};

TEST(Brindor3Wheel, TurnsUntilAPrizeAndNotAtAllForStopsThatDoNotFit) {
  const auto turns = [](std::vector<int32_t> stops) {
    return Network::WheelBonusBegin{
        .firstWheel = {0, 40}, .secondWheel = {0, 100, 120}, .thirdWheel = {0, 250}, .results = std::move(stops)}
        .turns();
  };
  // Stop 1 of the first wheel is 40, a prize, so one wheel turns. In the next case 0 leads on to
  // 120 on the second. With zeros throughout, the third wheel is the last.
  EXPECT_EQ(turns({1, 0, 0}), 1);
  EXPECT_EQ(turns({0, 2, 0}), 2);
  EXPECT_EQ(turns({0, 0, 0}), 3);
  // No stops at all, a stop past the second wheel's three fields, a negative one, and none left
  // for the third wheel.
  for (const std::vector<int32_t>& bad : {std::vector<int32_t>{}, {0, 3, 0}, {-1, 0, 0}, {0, 0}})
    EXPECT_EQ(turns(bad), 0);
}

TEST_F(Brindor3Table, TenMinutesOfSteadyFireLeaveTheServersCreditAndNoMoreObjects) { fireForTenMinutes(); }

TEST_F(Brindor3Table, TheCreditIsTheServersOnceNoShotIsOpen) {
  play("lose");
  // Told after the last shot is settled, so no answer to a shot can bring the new sum; the client
  // has to ask for it.
  server.tell("money 654321");  // behind the client's back, as after a lost answer
  ClientNetwork::doubtCredit();
  d.run(5);
  EXPECT_EQ(digitsOf(d.read(ownCredit())), 654'321);
}

TEST_F(Brindor3Table, AWeaponWhoseResultIsLostGivesTheCannonBack) {
  // The lock shows that the weapon's show has begun, which must be so before its result is lost.
  const auto isLocked = [] { return scene::one<fish::BD2Plus_FortSystem>()->GetLocalFort().LockStatus() != 0; };
  for (const char* deal : {"bomb", "laser", "wheel"}) {
    server.deal(deal);
    d.run(0.2);
    holdFire(d, 0.1);
    ASSERT_TRUE(d.until(isLocked, 10)) << deal;
    // Drops one answer: 31 is the wheel's, 30 that of the others. The std::string makes this a
    // comparison of text and not of pointers.
    server.fault(deal == std::string("wheel") ? "game>31" : "game>30", "drop", "", 1);
    comeToRest();
    // Counted after the rest, so that only shots from the freed cannon can raise it.
    const int shots = server.count("game<20");
    holdFire(d, 1);
    EXPECT_GT(server.count("game<20"), shots) << deal;
    d.run(60);  // then the server has given the weapon up, too
    play("win");
  }
}

TEST_F(Brindor3Table, AutomaticFireGoesOnAfterAWeaponAndWaitsBehindAWindow) {
  // Counts just the shots that reach the server within the given seconds.
  const auto shots = [this](double secs) {
    const int before = server.count("game<20");
    d.run(secs);
    return server.count("game<20") - before;
  };
  const auto cannon = [] { return game().systems.forts->GetLocalFort().ActiveCannon(); };
  d.tap("GameMenu/Auto");
  server.deal("laser");
  ASSERT_TRUE(d.until([&] { return cannon() == Player::BONUS_LASER; }, 20));
  look("laser");
  // The hint asks for a tap on the field, as automatic fire does not let the laser off by itself
  // here.
  EXPECT_TRUE(d.sees("Countdown/Hint"));
  d.tap("Canvas/Field");
  EXPECT_TRUE(d.until([this] { return d.sees("GameMenu/AutoLine"); }, 20));
  // Leaves time for the hint to go and for shots to flow again before they are counted.
  d.run(5);
  EXPECT_FALSE(d.sees("Countdown/Hint"));
  EXPECT_GT(shots(2), 3);
  openMenu(d);
  d.tap("GameMenu/Strip/Odds");
  d.run(1);
  look("odds");
  // The open window must hold back fire completely, and closing it must be enough to start it
  // again.
  EXPECT_EQ(shots(3), 0);
  d.tap("GameMenu/Info/Window/Close");
  EXPECT_GT(shots(3), 3);
}

TEST_F(Brindor3Table, AutomaticFireComesBackAfterALineThatWasLostDuringAWeapon) {
  d.tap("GameMenu/Auto");
  server.deal("laser");
  ASSERT_TRUE(d.until([] { return game().systems.forts->GetLocalFort().ActiveCannon() == Player::BONUS_LASER; }, 20));
  // The line goes while the laser is still waiting, so both the weapon and automatic fire have to
  // be recovered.
  server.tell("script drop");
  d.run(25);
  EXPECT_TRUE(d.sees("GameMenu/AutoLine"));
}

TEST_F(Brindor3Table, TheCreditTakesNoRecordWithoutCreditAndNoWinBelowOne) {
  const int32_t own = game().systems.user->ID;
  // A record with nothing but the player's number: its missing credit must not be shown as a new
  // sum.
  game().systems.ui->Cmd_SyncPlayers({{.m_PlayerID = int8_t(own)}});
  // Neither nothing nor a loss may move the shown credit away from the server's.
  for (const int32_t win : {0, -50}) game().own.fishes->stage.awards->Pay(own, win);
  EXPECT_EQ(digitsOf(d.read(ownCredit())), server.money());
}

TEST_F(Brindor3Table, AWeaponBeginsWhoseFishHasLeft) {
  for (const char* deal : {"bomb", "laser"}) hearLateOf(deal);
}

TEST_F(Brindor3Table, AFireStormMayComeAllAtOnce) {
  server.deal("flame");
  d.run(0.2);
  holdFire(d, 0.1);
  // The storm must have begun before its results are held up.
  ASSERT_TRUE(d.until([] { return game().systems.forts->GetLocalFort().ActiveCannon() == Player::BONUS_FLAME; }, 20));
  d.run(5);
  server.tell("silence 22");
  comeToRest();
  expectCredit();
}

TEST_F(Brindor3Table, AFireStormThatIsToldWithoutABetEndsAsAnyOther) {
  using namespace Player;
  const auto& [own, systems] = std::tie(game().own, game().systems);
  // Makes up a result for one of the player's own bullets. The forts hear of the bullet first, as
  // they would before a real result.
  const auto answer = [&](int32_t bullet, fish::BlastResultInfo blast) {
    blast.m_BulletCode = fish::BulletHelper::Code(systems.user->ID, bullet, bullet, 900);
    systems.forts->OnCreateBullet(blast.m_BulletCode);
    own.network->onBlast(blast);
  };
  const auto isBurning = [&] { return systems.forts->GetLocalFort().ActiveCannon() == BONUS_FLAME; };
  // A fast shot's result brings the storm; the storm's own result below has odds but leaves m_Bet
  // out.
  answer(WEAPON_FAST, {.m_PlayerState = BONUS_FLAME});
  ASSERT_TRUE(d.until(isBurning, 10));
  answer(BONUS_FLAME, {.m_RushTime = 500, .m_RushOdds = 2});
  // The cannon must come free within 20 seconds, and the shot after it shows that play goes on.
  EXPECT_TRUE(d.until([&] { return !isBurning(); }, 20));
  play("win");
}

TEST_F(Brindor3Table, AnotherSeatsLaserIsFiredFromItsCannon) {
  const auto& [own, systems] = std::tie(game().own, game().systems);
  const auto crabs = [&] { return own.fishes->GetFishInScene(fish::Kind(int32_t(FISH_CRAB_LASER))); };
  server.deal("laser");
  // A real crab has to be in the scene, since the made-up result names it by its SID.
  ASSERT_TRUE(d.until([&] { return !crabs().empty(); }, 20));
  // The next seat round the table: from seat 3 it is seat 0.
  const fish::Fort& cannon = systems.forts->GetFort((systems.user->ID + 1) % 4);
  fish::BlastResultInfo caught{.m_BulletCode = fish::BulletHelper::Code(cannon.ID(), 1, 1, 900),
                               .m_Bet = 10,
                               .m_PlayerState = Player::BONUS_LASER,
                               .m_DieResultList = {{0, int16_t(crabs().front()->Info().SID)}}};
  systems.forts->OnCreateBullet(caught.m_BulletCode);
  own.network->onBlasts({caught});
  ASSERT_TRUE(d.until([&] { return cannon.ActiveCannon() == Player::BONUS_LASER; }, 20));
  // The beam's bullet needs the code that the forts expect for a bonus from this catch.
  const int32_t code = systems.forts->firstBonusCode(caught, Player::BONUS_LASER);
  own.network->onBullets({{{code, 0, 20, 10, -1}}});
  ASSERT_TRUE(d.until([] { return bool(scene::find("Effect Pool/laser_a")); }, 5));
  const Vec2 beam = vec2(scene::find("Effect Pool/laser_a")->worldPos());
  // Measured from the other seat's cannon: a beam starting at the player's own would lie too far
  // off.
  EXPECT_LT(fish::Length(beam - vec2(cannon.object().worldPos())), 150);
}

TEST_F(Brindor3Table, FewerEffectsTakeTheShadowsInSightAndBringThemBack) {
  // Counts active shadow objects, not fish, so it falls to 0 while the fish swim on.
  const auto shadows = [] {
    return std::ranges::count_if(game().own.fishes->GetFishInScene(), [](const FishBase* fish) {
      return fish->identifier()->sprite->object().find("shadow")->activeSelf();
    });
  };
  // More than three at first, or the 0 below would prove little.
  ASSERT_TRUE(d.until([&] { return shadows() > 3; }, 30));
  openMenu(d);
  d.tap("Graphics");
  EXPECT_EQ(shadows(), 0);
  d.tap("Graphics");
  EXPECT_GT(shadows(), 3);
}

TEST_F(Brindor3Table, AutomaticFireLocksOnAFishByItself) {
  // Two taps with a second between them step on by two cannons. The field is never tapped, so the
  // shots counted below need a target that the game chose.
  for (int changes = 0; changes < 2; ++changes) d.tap("PlayerMenu/Cannon"), d.run(1);
  d.tap("GameMenu/Auto");
  const int before = server.count("game<20");
  EXPECT_TRUE(d.until([&] { return server.count("game<20") > before + 5; }, 20));
}

TEST_F(Brindor3Table, EachGroundChangesForItsKing) {
  constexpr Fish::ENUM_FISH_KIND kKings[] = {FISH_KRAKEN_TACO,      FISH_KRAKEN_CRAB,   FISH_KRAKEN_CRYSTAL,
                                             FISH_KRAKEN_CROCODILE, FISH_KRAKEN_TURTLE, FISH_KRAKEN_DRAGON};
  // Six kings share four grounds: the counter runs from 0 to 5, and the names from map0 to map3,
  // then map0 and map1 again.
  for (int ground = 0; const Fish::ENUM_FISH_KIND king : kKings) {
    if (ground > 0) nextLevel();
    const fish::SeaMap& shown = game().own.maps->NowMap();
    EXPECT_EQ(shown.object().name, "map" + std::to_string(ground++ % 4));
    d.run(3);
    look("ground");
    nextLevel();
    // The level's id has changed, yet the same SeaMap object is shown: a king's level is another
    // form of its ground.
    EXPECT_EQ(&game().own.maps->NowMap(), &shown);
    const auto kings = [king] { return game().own.fishes->GetFishInScene(fish::Kind(int32_t(king))); };
    d.until([&] { return !kings().empty(); }, 40);
    for (int looks = 0; looks < 4; ++looks) d.run(2.5), look("king");
  }
}

TEST_F(Brindor3Table, TheFocusCannonKeepsToASmallFishThatIsTouched) {
  // Two taps 0.2 seconds apart, quicker than the single steps of a second used elsewhere.
  const auto takeFocusCannon = [this] {
    for (int quickTaps = 0; quickTaps < 2; ++quickTaps) d.tap("PlayerMenu/Cannon"), d.run(0.2);
    look("cannon");
  };
  takeFocusCannon();
  const auto inTheMiddle = [] { return game().own.fishes->Cast({}, 0, {}); };
  const auto isSmall = [](const fish::FishHit& hit) { return hit.fish->rank() == fish::Rank::Small; };
  // The tap below goes to the middle of the field. It waits until nothing but small fish lie
  // there, so that no bigger one can be hit instead.
  d.until([&] { return !inTheMiddle().empty() && std::ranges::all_of(inTheMiddle(), isSmall); }, 120);
  const fish::Kind touched = inTheMiddle().back().fish->Info().Kind;
  d.tap("Canvas/Field");
  d.run(0.2);
  look("focus");
  const fish::Fort& fort = game().systems.forts->GetLocalFort();
  EXPECT_EQ(fort.object().first<fish::FocusIcon>()->kind(), touched);

  d.tap("PlayerMenu/Cannon");
  d.run(1);
  // Now a fish of another kind is shot at with a different cannon. Back on the focus cannon, the
  // kind touched first must still be the chosen one.
  const auto isOther = [touched](const fish::FishHit& hit) { return hit.fish->Info().Kind != touched; };
  d.until([&] { return !inTheMiddle().empty() && std::ranges::all_of(inTheMiddle(), isOther); }, 120);
  d.tap("Canvas/Field");
  takeFocusCannon();
  EXPECT_EQ(fort.input().focusFishKind, touched) << "not the one that the fast cannon was fired at";
}

TEST_F(Brindor3Table, AutomaticFireThatIsChosenBetweenTwoLevelsGoesOn) {
  server.deal("level");
  holdFire(d, 1);
  // The button is tapped in the gap, when no level is in play; the choice must outlast the change.
  d.until([this] { return !isPlaying(); });
  d.tap("GameMenu/Auto");
  d.until([this] { return isPlaying(); }, 60);
  d.run(1);
  EXPECT_TRUE(d.sees("GameMenu/AutoLine"));
}

TEST_F(Brindor3Table, AFullTreasureOpensAndPays) {
  const auto credit = [this] { return digitsOf(d.read(ownCredit())); };
  play("treasure");
  // Read after the treasure is set up, so that only its prize can raise the credit in the loop.
  const int64_t before = credit();
  for (int looks = 0; looks < 30 && credit() == before; ++looks) d.run(1), look("treasure");
  EXPECT_GT(credit(), before);
  d.run(3);
  // Once paid, the chest must no longer take a tap.
  EXPECT_FALSE(d.canTap("JackpotEvent/Treasure/Chest/Box"));
}

// Has no fixture and so no table: the panel's entries must work with the game alone.
TEST(Brindor3Testers, CallTheirFishWhereThereIsNoServer) {
  const Testers testers;
  Driver d{"brindor3"};
  d.run(3);
  testers.choose(d, "Wheel crab");  // throws without the entry
}

}  // namespace
}  // namespace Brindor3
