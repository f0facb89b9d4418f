/*
 * Plays the whole game through a driver that taps and reads the screen, against a test server that
 * can be told what to deal, drop or patch. The Zanqui fixture sits down at a table first, and its
 * helpers win items, count shots, change seats and move to the next level. Other checks look into
 * the game's systems directly or hand commands to its link. The ZanquiAlone tests start a driver
 * of their own instead, since they need another beginning.
 */
#include <gtest/gtest.h>

#include "app/sound/sound_manager.h"
#include "app/version.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "games/fish/player/fish_visit.h"
#include "games/fish/zanqui/fsm.h"
#include "games/fish/zanqui/rules/yarnok_pathes.h"

namespace BD2PlusZQ {
namespace {

const GameSystems& game() { return scene::one<BD2Plus_FSM>()->systems; }
int32_t cannon() { return game().forts->GetLocalFort().ActiveCannon(); }

struct Zanqui : testing::Test, FishVisit {
  Zanqui() : FishVisit("zanqui") { sitDown("PX_BD2Zanqui"); }

  // Makes the server deal the item, fires briefly to win it, and waits until the slot can be
  // tapped.
  void win(const std::string& item) {
    server.deal(item);
    holdFire(d, 0.3);
    d.until([this] { return d.canTap("PlayerSlot/Slot"); });
  }
  // Gives the shots the server has journalled for this burst alone. The three seconds after it let
  // late ones arrive before the second count.
  int shotsIn(double seconds) {
    const int before = server.count("game<20");
    holdFire(d, seconds);
    d.run(3);
    return server.count("game<20") - before;
  }
  // Tries tables from the second to the eighth until the seat fits. The assertion leaves only this
  // helper, so the test itself would go on.
  void changeTablesUntil(bool (*fits)(int32_t seat)) {
    for (int table = 2; !fits(game().user->ID); ++table) {
      ASSERT_LE(table, 8);
      openMenu(d);
      d.tap("GameMenu/Strip/Home");
      d.run(1);
      look("tables");
      d.tap(text::format("Page 1/Table {0}", {table}));
      d.run(3);
      // A table that can't be joined is closed again and the first one taken, so that the next
      // round starts from a seat.
      if (d.sees("Join/Close")) d.tap("Join/Close"), d.run(0.5), d.tap("Page 1/Table 1"), d.run(3);
    }
  }
  void nextLevel() {
    play("level");
    d.until([] { return scene::one<BD2Plus_FSM>()->CurrentStateID() == ENUM_GAME_STATE::GAMEPLAY; });
  }
};

TEST_F(Zanqui, TenMinutesOfSteadyFireLeaveTheServersCreditAndNoMoreObjects) { fireForTenMinutes(); }

TEST_F(Zanqui, AWeaponBeginsThoughItsFishHasLeftMeanwhile) {
  for (const char* weapon : {"bomb", "drill", "poison"}) hearLateOf(weapon);
}

TEST_F(Zanqui, TheCannonButtonGoesRoundThreeCannonsAndTheMachineGunCostsTwoBets) {
  d.tap("PlayerMenu/Cannon");
  EXPECT_TRUE(d.sees("PlayerMenu/DoubleBet"));
  // A tap-long burst already makes two shots with this cannon, where the next one needs a whole
  // second for three.
  EXPECT_EQ(shotsIn(0.1), 2);
  holdFire(d, 0.5);
  look("machinegun");
  d.run(1);
  d.tap("PlayerMenu/Cannon");
  EXPECT_EQ(shotsIn(1), 3);
  holdFire(d, 0.5);
  look("howitzer");
  d.run(1);
  d.tap("PlayerMenu/Cannon");
  EXPECT_EQ(cannon(), CANNON_FAST);

  d.tap("PlayerMenu/Less");  // the highest
  // The bet is raised first, so that a credit of 500 no longer covers it and the warning must
  // show.
  server.tell("money 500");
  d.run(1);
  EXPECT_TRUE(d.sees("GameMenu/NotEnoughWords") && !d.read("GameMenu/NotEnoughWords").empty());
  look("poor");
}

TEST_F(Zanqui, OnlyTheLockOnCannonStraightensTheBarrel) {
  device().platform = Device::Android;  // a mouse would turn it all the time
  const auto turn = [] { return game().forts->GetLocalFort().object().find("cannon")->angles().z; };
  shotsIn(0.1);
  const float aimed = turn();
  // Were the barrel straight to begin with, the last check would prove nothing.
  ASSERT_NE(aimed, 0);
  d.tap("PlayerMenu/Cannon");
  EXPECT_EQ(turn(), aimed);
  d.tap("GameMenu/Lock");
  EXPECT_EQ(turn(), 0);
}

TEST_F(Zanqui, SuppliedFishAndAnItemAgainstTheirBytes) {
  ASSERT_EQ(game().user->ID, 0);
  server.push("game", 14,
              "0100"                               // one entry, and no result before the list
              "00000000000005"                     // its own result; move, path and speed
              "8a002823b0360000"                   // a bomb fish, number 9000, at 14 seconds
              "0201"                               // two of them, a second apart
              "d4fe32000a000000");                 // from (-300, 50) to the right
  // The item is pushed, not won, so that the slot's state is known without firing.
  server.push("game", 103, "0000000000e8030300");  // seat 0 has won the frost
  server.fault("game>103", "drop");
  d.until([this] { return d.canTap("PlayerSlot/Slot"); });
  // The entry's second fish gets the next number, 9001, and starts a second after the first: 14 +
  // 1 = 15. Its path runs level, so y stays at 50.
  const FishBase* second = game().fishes->GetFish(9001);
  ASSERT_TRUE(second && second->isSpawned());
  EXPECT_EQ(second->Info().Kind, Kind(138));
  EXPECT_FLOAT_EQ(second->Info().StartTime, 15);
  EXPECT_NEAR(second->position().y, 50, 0.1);

  d.tap("PlayerSlot/Slot");
  d.run(0.2);
  // What goes out is the very item the slot was given.
  EXPECT_EQ(server.journal("game<103").back().text, "0300");
  seeOpenedAnew(20);  // its answer never comes
}

// Feeds the game commands with kinds, seats, items, results and bullet codes outside their ranges,
// and then plays on as usual.
TEST_F(Zanqui, ValuesOutOfRangeLeaveThePlayAndTheCreditAsTheyWere) {
  using enum ENUM_S2C_PROTOCOL;
  const auto shot = [](int32_t code) {
    return commandOf(BD2PLUS_S2C_BULLET_UPDATE, 0, std::vector<BulletInfo>{{{code, 10, 0, 0, 31000}}});
  };
  const auto result = [](int32_t code, int8_t state) {
    return BlastResultInfo{code, 10, state, -5, -5, {{50, 31000}}};
  };
  const auto supply = [](int16_t kind, int16_t sid) {
    return commandOf(BD2PLUS_S2C_SUPPLY_FISH,
                     std::vector<SupplyFishInfo>{
                         {.fish = {.m_PathType = 99, .m_FishID = kind, .m_FishSID = sid, .m_FishCount = 1}}});
  };
  // 300 doesn't fit the one byte of a kind and is refused by handle_supply_fish. Number 0 and seat
  // 9 are other edges, and the empty script list has no first entry to read.
  std::vector<GameLink::Command> commands{
      supply(34, 9000),
      supply(300, 9001),
      supply(1, 0),
      supply(int16_t(FISH_KRAKEN_ZANQUI), 9002),
      commandOf(BD2PLUS_S2C_PLAYER_UPDATE, 0, std::vector<PlayerInfo>{{{.m_PlayerID = 9}}}),
      commandOf(BD2PLUS_S2C_SCRIPT_UPDATE, 0, std::vector<MainScriptInfo>{}),
      commandOf(BD2PLUS_S2C_ITEM_USE_ACK, -9, SlotData{0, -1, 1}),
      commandOf(BD2PLUS_S2C_ITEM_USE_ACK, 0, SlotData{0, 0, 77}),
      commandOf(BD2PLUS_S2C_ITEM_USE_ACK, 1, SlotData{0, 0, -77}),
      commandOf(BD2PLUS_S2C_ITEM_USE_ACK, 1, SlotData{9, 0, ITEM_SUMMON}),
      shot(-1'010'007)};
  // Seats inside and outside the table meet every cannon type from 0 to one past the last, and the
  // same number serves as the player's state in the results.
  for (const int32_t seat : {0, 1, 7})
    for (int8_t type = 0; type <= CANNON_ZANQUI + 1; ++type) {
      const int32_t code = BulletHelper::Code(seat, type, type, 0);
      commands.push_back(shot(code));
      commands.push_back(shot(BulletHelper::Code(seat, type, CANNON_FAST, 990)));
      commands.push_back(commandOf(BD2PLUS_S2C_BLAST_ACK, 0, result(code, type)));
      commands.push_back(commandOf(BD2PLUS_S2C_BLAST_UPDATE, 0, std::vector{result(code, type)}));
    }
  // The refusals are announced before the commands are sent, because they are expected to be
  // reported while the loop runs.
  for (const char* refused : {"failed to add fish", "there is no fish 300", "SID is exist", "there is no seat 9"})
    d.expect(refused);
  for (const GameLink::Command& each : commands) {
    GameLink::Command command = each.Clone();
    // The command goes straight into the link, so no server has to produce it. The short run after
    // it lets one take effect before the next.
    game().network->link().receive(command);
    d.run(0.1);
  }
  // An ordinary win afterwards shows that play and credit have survived.
  play("win");
}

TEST_F(Zanqui, WhoSitsDownInAnyPauseWaitsForTheNextLevel) {
  openMenu(d);
  d.tap("GameMenu/Strip/Home");
  d.run(1);
  server.fault("game>2", "patch", "17:50415353");  // the level's name begins with PASS
  server.fault("game>11", "drop", "", 3);
  d.tap("Page 1/Table 1");
  d.run(1);
  // JoinState stays in its pause for any level whose name has PASS in it.
  EXPECT_EQ(scene::one<BD2Plus_FSM>()->CurrentStateID(), ENUM_GAME_STATE::JOIN);
  d.run(8);
  play("win");
}

TEST_F(Zanqui, AutomaticFireOutlastsALineThatIsLostAgainBeforeTheLevelBegins) {
  d.tap("GameMenu/Auto");
  server.fault("game>2", "patch", "17:50415353");
  server.fault("game>11", "drop", "", 5);
  // The first return meets the patched name and stays in JOIN; the second gets the real one and
  // goes on to GAMEPLAY. Automatic fire must last through both.
  for (const auto state : {ENUM_GAME_STATE::JOIN, ENUM_GAME_STATE::GAMEPLAY}) {
    server.tell("script drop");
    ASSERT_TRUE(d.until([this] { return d.canTap("Page 1/Table 1"); }, 30));
    EXPECT_FALSE(d.sees("ItemTutorial/Window")) << "read already";
    d.tap("Page 1/Table 1");
    d.run(3);
    EXPECT_EQ(scene::one<BD2Plus_FSM>()->CurrentStateID(), state);
  }
  EXPECT_TRUE(d.sees("GameMenu/AutoLine"));
}

TEST_F(Zanqui, TheLockPanelSendsTheBeamAfterAKindOfFish) {
  d.tap("PlayerMenu/Cannon");
  d.tap("GameMenu/Lock");
  EXPECT_EQ(cannon(), CANNON_TARGETED);
  d.tap("FocusedPanel/Aim");
  d.run(0.6);
  EXPECT_FALSE(d.sees("FocusedPanel/Kind 2"));
  d.tap("FocusedPanel/Kind 1");
  // A poison fish has to be in the scene before the lock can go after it, and the losing deal then
  // keeps it from being caught at once.
  server.deal("poison");
  d.until([] { return !game().fishes->GetFishInScene(FISH_BONUS_POISON_FISH).empty(); });
  server.deal("lose");
  d.run(1);
  d.tap("GameMenu/Auto");
  d.run(0.5);
  look("lock");
  EXPECT_EQ(game().input->focusFishKind, FISH_BONUS_POISON_FISH);
  EXPECT_GT(server.count("game<20"), 0);

  d.tap("GameMenu/Auto");
  // The beam must have let go before the lock is switched off.
  d.until([] { return game().forts->GetLocalFort().LockStatus() == 0; });
  d.run(1);
  d.tap("GameMenu/Lock");
  EXPECT_FALSE(d.sees("FocusedPanel"));
  EXPECT_EQ(cannon(), CANNON_FAST);
}

TEST_F(Zanqui, ALaserThatCantBePaidIsKept) {
  win("item_laser");
  server.tell("money 5");
  // The slot is tapped only once the game shows the lowered credit; otherwise it would still count
  // on the old one.
  d.until([this] { return digitsOf(d.read(ownCredit())) == 5; }, 10);
  d.tap("PlayerSlot/Slot");
  EXPECT_TRUE(d.until([this] { return d.sees("PlayerSlot/Error"); }, 3));
  // The slot can be tapped again after the error, so the laser wasn't used up.
  EXPECT_TRUE(d.until([this] { return d.canTap("PlayerSlot/Slot"); }, 5));
}

TEST_F(Zanqui, TheFlameFiresWhateverCreditTheRoomAsksFor) {
  // With limits this high the fast cannon is refused, which shows that the flame passes by its own
  // rule and not by the player's credit.
  game().user->AssignBetTable({10}, INT32_MAX, INT32_MAX);
  EXPECT_TRUE(game().forts->CheckShoot(CANNON_FLAME));
  EXPECT_FALSE(game().forts->CheckShoot(CANNON_FAST));
}

TEST_F(Zanqui, TheLaserIsAimedByTouchesAndFiredByABetButton) {
  win("item_laser");
  look("slot");
  d.tap("PlayerSlot/Slot");
  d.run(1);
  EXPECT_EQ(server.journal("game<103").back().text, "0400");
  // While the laser is aimed, touching the field turns it and fires nothing.
  EXPECT_EQ(shotsIn(0.5), 0);
  EXPECT_FALSE(scene::find("GameMenu/Strip/Home")->get<Button>()->interactable);
  look("laser");
  d.tap("PlayerMenu/Less");
  d.run(9);
  EXPECT_EQ(cannon(), CANNON_FAST);
  // The bet is still 10, so the tap on Less fired the laser and didn't change the bet.
  EXPECT_EQ(d.read("PlayerMenu/Bet"), "10");
  play("win");
}

TEST_F(Zanqui, FrostHoldsTheLevelForEightSecondsAndARefusedItemCanBeTriedAgain) {
  win("item_frozen");
  // The refusal is made by hand for the player's own seat, as no second player is there to hold
  // the item.
  GameLink::Command refusal =
      commandOf(BD2PLUS_S2C_ITEM_USE_ACK, int32_t(SlotData::USED_BY_ANOTHER), SlotData{int8_t(game().user->ID)})
          .Clone();
  game().network->link().receive(refusal);
  d.run(0.2);
  EXPECT_EQ(d.read("PlayerSlot/Error/Words"), "The item is using by another player");
  d.run(3);
  EXPECT_FALSE(d.sees("PlayerSlot/Error"));

  d.tap("PlayerSlot/Slot");
  d.run(0.6);
  look("frost");
  const float time = game().fishes->clock().local();
  d.run(7);
  // Now 7.6 seconds have passed since the tap and the clock still stands.
  EXPECT_EQ(game().fishes->clock().local(), time);
  d.run(2);
  // At 9.6 seconds the frost is over for about 1.6, which the tolerance of 0.5 around 1.5 allows
  // for.
  EXPECT_NEAR(game().fishes->clock().local(), time + 1.5, 0.5);
}

TEST_F(Zanqui, TheMonkeyKingFliesEachCrossingInTwelveSeconds) {
  // Types 2 to 5 are the crossings, numbered 0 to 3 in getMovePath. Each fish gets a number of its
  // own.
  for (int8_t type = 2; type <= 5; ++type) {
    game().fishes->CreateFish({.m_PathType = type,
                               .m_FishID = uint8_t(FISH_KRAKEN_ZANQUI),
                               .m_FishSID = int16_t(9000 + type),
                               .m_StartTime = int32_t(game().fishes->clock().local() * 1000) + 100,
                               .m_FishCount = 1,
                               .m_StartDirX = 10});
    const auto kings = [] { return game().fishes->GetFishInScene(FISH_KRAKEN_ZANQUI); };
    const Route route(YarnokPathes::getMovePath(type - 2));
    d.run(3.1);
    ASSERT_EQ(kings().size(), 1u) << int(type);
    // The fish starts 0.1 seconds after it is made, so 3.1 seconds later it has flown 3 of 12, a
    // quarter of its route.
    EXPECT_LT(fish::Length(kings()[0]->position() - route.at(0.25f)), 30) << int(type);
    look("crossing");
    d.run(8.7);
    const auto* king = game().fishes->GetFish(9000 + type);
    // At 11.7 seconds it still flies; at 12.3 it must be gone.
    EXPECT_TRUE(king->isAlive());
    d.run(0.6);
    EXPECT_FALSE(king->isAlive());
  }
}

TEST_F(Zanqui, TheItemCallsTheMonkeyKingForCrossingsToo) {
  const auto kings = [] { return game().fishes->GetFishInScene(FISH_KRAKEN_ZANQUI); };
  // Which flight an item brings isn't known beforehand, so items are won until one brings a
  // crossing, six at most.
  for (int calls = 1;; ++calls) {
    ASSERT_LE(calls, 6);
    win("item_zanqui");
    d.tap("PlayerSlot/Slot");
    d.until([&] { return !kings().empty(); }, 10);
    // OnSpawned enlarges only a circling king, from 4 down to 1.2, so a scale above 1 tells the
    // two apart.
    const bool circles = kings()[0]->transform()->scale().x > 1;
    // Six looks take 16.2 seconds, longer than a crossing's twelve.
    for (int looks = 0; looks < 6; ++looks) look("called"), d.run(2.7);
    if (!circles) break;
  }
}

TEST_F(Zanqui, TheOpenMenuLeavesAutoFreeAtARightSeatOfAWideScreen) {
  device().screen = {1600, 720};
  d.run(1);
  // Odd seats are on the right.
  changeTablesUntil([](int32_t seat) { return seat % 2 == 1; });
  d.run(3);
  openMenu(d);
  look("wide_menu");
  d.tap("GameMenu/Auto");
  EXPECT_TRUE(d.sees("GameMenu/AutoLine"));
}

TEST_F(Zanqui, AnUpperSeatPlaysItsBonusesUpright) {
  changeTablesUntil([](int32_t seat) { return seat >= 2; });
  d.run(7);
  look("above");
  for (const char* deal : {"poison", "drill", "zanqui", "item_summon"}) play(deal);
  look("above");
  openMenu(d);
  // The button switches to low quality, so the deals before it are played in one quality and those
  // after it in the other.
  d.tap("GameMenu/Strip/Graphics");
  EXPECT_TRUE(game().fishes->stage.data->isLowQuality());
  for (const char* deal : {"poison", "bomb", "item_laser"}) play(deal);
  d.tap("GameMenu/Strip/Odds");
  d.run(1);
  EXPECT_EQ(d.read("Page/Bosses/Boss 4/Odds"), "120~360");
  look("odds");
  d.drag("Info/Window/View", {0, 750}, 1);
  look("odds");
  d.drag("Info/Window/View", {0, 900}, 1);
  d.run(1);
  look("odds");
  // The quality is static and outlives the room; this tap sets it back, so that later tests don't
  // inherit the low one.
  d.tap("Page/Effects");
  EXPECT_FALSE(game().fishes->stage.data->isLowQuality());
}

TEST_F(Zanqui, EachLevelBringsItsBossOrItsHero) {
  // Waits up to 140 seconds for a fish of this kind, then watches it for a while before taking a
  // look.
  const auto awaits = [this](int32_t kind, double thenWatches) {
    d.until([kind] { return !game().fishes->GetFishInScene(Kind(kind)).empty(); }, 140);
    d.run(thenWatches);
    look("level");
  };
  nextLevel();
  awaits(29, 11);
  nextLevel();
  d.until([this] { return d.sees("HeroFeature/Hero"); }, 140);
  EXPECT_TRUE(game().fishes->GetFishInScene().empty()) << "a late hero comes to an emptied field";
  awaits(19, 4);
  nextLevel();
  // The hero's light must be gone, as NextLevelState stops the hero when the level changes.
  EXPECT_FALSE(d.sees("AroundScreen"));
  awaits(30, 6);
  nextLevel();
  awaits(20, 4);
  nextLevel();
  awaits(31, 8);
  EXPECT_TRUE(d.sees("LightMask"));
}

TEST(ZanquiAlone, EachLoopSoundsUntilItsOwnEnd) {
  Driver d("zanqui");
  const auto sounding = [] {
    int count = 0;
    for (int32_t channel = 0; channel < 30; ++channel)
      count += plexaslib::SoundManager::Instance().GetSoundIsPlayingByOrder(channel);
    return count;
  };
  const int before = sounding();
  // Both loops ask for the same channel. Stopping the second must leave the first sounding, hence
  // one more than before.
  SoundLoop bomb, lightning;
  bomb.Play(*game().fishes->stage.sound, Sfx::SFX_BONUS_BOMB_MOVE, Channel::BonusLoop);
  lightning.Play(*game().fishes->stage.sound, Sfx::SFX_BONUS_ELECTRIC_LOOP, Channel::BonusLoop);
  lightning.Stop();
  EXPECT_EQ(sounding(), before + 1);
}

TEST(ZanquiAlone, ATesterOpensTheOverlayWithThreeButtonsTwice) {
  // The flag is set before the driver starts the game.
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  Driver d("zanqui");
  d.run(1);
  d.tap("Canvas/ItemTutorial");
  openMenu(d);
  for (int twice = 0; twice < 2; ++twice) {
    // Checked at the start of both rounds, so one round of the buttons alone must not open the
    // overlay.
    EXPECT_FALSE(d.sees("Debug/Overlay"));
    for (const char* button : {"Strip/Sound", "Strip/History", "Strip/Odds", "Info/Window/Close"})
      d.tap(button), d.run(0.6);
  }
  EXPECT_NE(d.read("Overlay/txtFishCount"), "");
}

TEST(ZanquiAlone, PlaysAgainstItsLocalServerWhichSendsMonsters) {
  Driver d("zanqui");
  d.run(1);
  if (std::getenv("PICTURES")) d.picture("zanqui_tutorial.png");
  d.tap("Canvas/ItemTutorial");
  // The local server sends its first monster a second after the table, to start about five seconds
  // later.
  d.until([] { return !game().fishes->GetFishInScene(FISH_KRAKEN_MONSTERFISH).empty(); });
  d.press("Canvas/Field");
  // The field stays pressed, so the credit has to pass 100,000 by firing alone.
  d.until([&] { return digitsOf(d.read(ownCredit())) > 100'000; });
}

}  // namespace
}  // namespace BD2PlusZQ
