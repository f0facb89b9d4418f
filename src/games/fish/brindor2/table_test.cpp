#include <gtest/gtest.h>

#include "app/sound/sound_manager.h"
#include "engine/scene/scene.h"
#include "games/fish/brindor2/forts/fort_system.h"
#include "games/fish/brindor2/fsm.h"
#include "games/fish/player/fish_visit.h"

namespace BD2 {
namespace {

using enum ScriptStatusID;

const BD2_FSM& game() { return *scene::one<BD2_FSM>(); }

struct Brindor2 : testing::Test, FishVisit {
  Brindor2() : FishVisit("brindor2") { sitDown("PX_Brindor2"); }

  template <class... A>
  void receive(G2U type, const A&... content) {
    GameLink::Command command = commandOf(type, content...).Clone();
    game().own.network->link().receive(command);
  }
  void answer(BulletTypeID bullet, pX06_BlastResultInfo blast) {  // to a shot of the player's own
    constexpr int32_t kID = 77;
    const int32_t seat = game().systems.user->ID;
    game().systems.forts->OnCreateBullet(
        BulletHelper::Code(seat, bullet, bullet, isSpecial(bullet) ? 0 : SerialOf(kID)));
    blast.m_cPlayerID = int8_t(seat);
    blast.m_iBulletID = kID;
    blast.m_cBulletProperty = bullet;
    receive(G2U::BRINDOR2_G2U_BLAST_ACK, 0, blast);
  }
  bool isPlaying() const { return game().CurrentStateID() == ENUM_GAME_STATE::GAMEPLAY; }
  void nextStage() {
    server.deal("level");
    holdFire(d, 2);
    d.until([this] { return !isPlaying(); });
    for (int i = 0; i < 12; ++i) d.run(1), look("between");
    d.until([this] { return isPlaying(); }, 20);
  }
};

TEST_F(Brindor2, TenMinutesOfSteadyFireLeaveTheServersCreditAndNoMoreObjects) { fireForTenMinutes(); }

TEST_F(Brindor2, EachKingComesOnHisGround) {
  constexpr std::pair<ScriptStatusID, FishID> kKings[] = {
      {Lantern, super_lantern_21}, {Taco, super_octopus_19}, {Crab, super_crab_20}, {Crocodile, super_crocodile_22}};
  for (const auto& [stage, king] : kKings) {
    while (game().own.data->m_sMainScript.m_cNowScriptState == Normal) nextStage();
    EXPECT_EQ(game().own.data->m_sMainScript.m_cNowScriptState, stage);
    EXPECT_EQ(plexaslib::SoundManager::Instance().GetMusicVolume(), 1) << "his music is the loudest";
    d.run(3);
    look("ground");
    d.until([&] { return !game().own.fishes->GetFishInScene(Kind(king)).empty(); }, 40);
    for (int looks = 0; looks < 4; ++looks) d.run(2.5), look("king");
    nextStage();
  }
}

// Seats, fish, kinds, groups and stages that there are not, and weapons that nobody has.
TEST_F(Brindor2, RepliesThatNameWhatDoesNotExistHarmNothing) {
  using enum G2U;
  const int32_t other = (game().systems.user->ID + 1) % 4;
  const std::vector<pX06_DieFishInfo> dead{{5, 30, 3, 31'000}, {20, 0, 0, -1}, {99, 0, 0, -1}, {-7, 1, 1, -5}};
  for (const int32_t seat : {int32_t(game().systems.user->ID), other, 9, -3})
    for (const int32_t weapon : {0, 2, 3, 4, 6, 7, 8, 9, 10, 55, -4}) {
      const pX06_BlastResultInfo blast{int8_t(seat), 10, 77, int8_t(weapon), weapon + 1, 3000, 2, dead};
      receive(BRINDOR2_G2U_BLAST_ACK, 0, blast);
      receive(BRINDOR2_G2U_BLAST_UPDATE, 0, std::vector{blast});
      const pX06_BulletInfo shot{.m_cPlayerID = int8_t(seat),
                                 .m_cGunID = int8_t(weapon),
                                 .m_vIredSerialID = 31'000,
                                 .m_iLocationX = INT32_MAX,
                                 .m_cBulletProperty = int8_t(weapon),
                                 .m_iCrabLastTimes = -9};
      receive(BRINDOR2_G2U_BULLET_UPDATE, 0, std::vector{shot});
      receive(BRINDOR2_G2U_SHOOT_ACK, 0, ShootAck{.m_sBulletInfo = shot});
      d.run(0.1);
    }
  receive(BRINDOR2_G2U_SCRIPT_UPDATE, int32_t(APPENDS),
          std::vector{pX06_MainScriptInfo{
              .m_iMainScriptID = 1, .m_iSubScriptID = {-1, 9999, 12}, .m_iSubScriptTimeRec = {0, 5}}});
  d.run(8);
  play("win");
}

TEST_F(Brindor2, ANeighboursShotsOfALongSilenceAreGoneAtOnce) {
  using enum G2U;
  const auto seat = int8_t((game().systems.user->ID + 1) % 4);
  auto& forts = dynamic_cast<BD2_FortCtrlMgr&>(*game().systems.forts);
  int32_t count = 0;
  const auto shoot = [&](int32_t x) {
    const int32_t id = BulletIDOf(game().own.data->m_iRoomID, seat, count++);
    return pX06_BulletInfo{.m_cPlayerID = seat, .m_iLocationX = x, .m_iLocationY = 300, .m_iBulletID = id};
  };
  server.fault("game>12", "drop", "", -1);  // his own
  d.run(3);
  for (int i = 0; i < 150; ++i) receive(BRINDOR2_G2U_BULLET_UPDATE, 0, std::vector{shoot(-300)});
  for (int i = 0; i < 50; ++i) {
    d.step();
    ASSERT_LE(forts.flyingFrom(seat), 20u);
  }
  const auto heading = [&] { return dynamic_cast<BD2_FortCtrl&>(forts.GetFort(seat)).heading().x; };
  const float before = heading();
  receive(BRINDOR2_G2U_BULLET_UPDATE, 0, std::vector{shoot(300)});
  d.run(0.1);
  EXPECT_LT(before * heading(), 0) << "the newest shot goes the other way";
}

TEST_F(Brindor2, ANeighboursGunAndWhatItLooksForShowAtOnce) {
  const auto seat = int8_t((game().systems.user->ID + 1) % 4);
  const std::string sign = text::format("FortList/Fort {0}/Target", {seat});
  d.run(3);
  const auto show = [&](int8_t gun) {
    receive(G2U::BRINDOR2_G2U_PLAYER_UPDATE, 0,
            std::vector{fish::PlayerInfo{.m_PlayerID = seat, .m_GunID = gun, .m_SetLastFishID = turtle_10}});
    d.run(0.1);
  };
  show(TARGETED);
  EXPECT_EQ(game().systems.forts->GetFort(seat).ActiveCannon(), TARGETED);
  EXPECT_TRUE(d.sees(sign));
  look("neighbour");
  show(SPEED);
  EXPECT_EQ(game().systems.forts->GetFort(seat).ActiveCannon(), SPEED);
  EXPECT_FALSE(d.sees(sign));
}

TEST_F(Brindor2, AWeaponBeginsThoughItsFishHasLeftMeanwhile) {
  for (const char* weapon : {"chain", "bomb"}) hearLateOf(weapon);
}

TEST_F(Brindor2, TheLockOnCannonLooksForTheKindThatIsChosenFromTheList) {
  const auto& fort = dynamic_cast<const BD2_FortCtrl&>(game().systems.forts->GetLocalFort());
  EXPECT_FALSE(d.sees("PlayerMenu/Aim"));
  for (int presses = 0; presses < 9 && fort.ActiveCannon() != TARGETED; ++presses)
    d.tap("PlayerMenu/Cannon"), d.run(0.5);
  d.tap("GameMenu/Auto");
  const int shots = server.count("game<20");
  EXPECT_TRUE(d.until([&] { return server.count("game<20") > shots + 3; }, 20)) << "nothing is chosen yet";
  d.tap("GameMenu/Auto");
  d.tap("PlayerMenu/Aim");
  d.run(0.5);
  look("targets");
  constexpr int kLast = 9;
  d.tap("TargetList/List/Cell 9");
  EXPECT_FALSE(d.sees("TargetList/List"));
  const auto entries = BD2_TargetedListCtrl::entriesOf(Normal, game().own.paths->types());
  EXPECT_EQ(int32_t(fort.input().focusFishKind), entries.at(kLast));
  d.run(0.5);
  look("targets");
}

TEST_F(Brindor2, AutomaticFireRestsBehindAPageAndOutlastsAnotherBetAndTheStage) {
  const auto shots = [this] { return server.count("game<20"); };
  d.tap("GameMenu/Auto");
  d.tap("PlayerMenu/More");
  openMenu(d);
  d.tap("GameMenu/Strip/Odds");
  d.run(0.5);
  const auto before = shots();
  d.run(2);
  EXPECT_EQ(shots(), before);
  d.tap("GameMenu/Info/Window/Close");
  d.run(2);
  EXPECT_GT(shots(), before);
  nextStage();
  d.run(1);
  EXPECT_TRUE(d.sees("GameMenu/AutoLine"));
  d.tap("GameMenu/Auto");
  comeToRest();
}

TEST_F(Brindor2, ARefusedShotCostsNothing) {
  fish::BD2Plus_LocalUser& user = *game().systems.user;
  const int32_t credit = user.Credit;
  user.CostUserCredit();
  ASSERT_LT(user.Credit, credit);
  game().own.network->onChargeFailed(0);
  EXPECT_EQ(digitsOf(d.read(ownCredit())), credit);
}

// When the line is back, a slow phone needs seconds to read what has waited before the answer.
TEST_F(Brindor2, AShotOutlastsAMinuteOfSilence) {
  server.tell("silence 60");
  holdFire(d, 0.5);
  run(75);
  EXPECT_EQ(confirmMessage(), "");
  expectCredit();
}

TEST_F(Brindor2, WhatATesterAsksForComesWithTheNextHit) {
  game().own.network->Send_Cheat_Req(1);
  holdFire(d, 4);
  EXPECT_TRUE(d.until([] { return scene::find("UI Award Pool/bonusNotification"); }, 5));
  game().own.network->Send_Cheat_Req(77);
  comeToRest();
}

TEST_F(Brindor2, AnotherSeatsWeaponsAreShownToTheirEnd) {
  using enum G2U;
  constexpr int32_t kAlone = 360;  // the group of the first type, by itself; those with lightning and wind are the last
  const auto seat = int8_t((game().systems.user->ID + 1) % 4);
  const int32_t bulletID = BulletIDOf(game().own.data->m_iRoomID, seat, 998);
  auto& fishes = *game().own.fishes;
  const std::pair<int32_t, BulletTypeID> kWeapons[] = {{kAlone + super_bomb_crab_24, BOMB},
                                                       {kAlone + laser_crab_25, ELEC},
                                                       {kAlone + drill_crab_26, DRILL},
                                                       {kAlone + 27, LIGHTING},
                                                       {kAlone + 28, WIND}};
  for (const auto& [group, weapon] : kWeapons) {
    const std::vector<FishPlan> carrier = game().own.paths->addGroup(group, fishes.clock().local() - 3);
    const int32_t sid = carrier.at(0).info.SID;
    fishes.CreateFish({carrier[0], nullptr});
    d.run(0.5);
    receive(BRINDOR2_G2U_BLAST_UPDATE, 0,  // by a shot that was fired before the player came
            std::vector{pX06_BlastResultInfo{seat, 10, bulletID, NORMAL, weapon, 0, 0, {{0, 30, 3, sid}}}});
    d.run(2.5);
    look("other");
    receive(BRINDOR2_G2U_BULLET_UPDATE, 0,
            std::vector{pX06_BulletInfo{.m_cPlayerID = seat,
                                        .m_iLocationX = 100,
                                        .m_iLocationY = 300,
                                        .m_iBulletID = bulletID,
                                        .m_cBulletProperty = int8_t(weapon),
                                        .m_iStartLocationX = 200,
                                        .m_iStartLocationY = -200,
                                        .m_iCrabLastTimes = 10}});
    for (int looks = 0; looks < 3; ++looks) d.run(0.6), look("other");
    const bool isDrill = weapon == DRILL;  // whose end is told as one more stretch of its way
    receive(BRINDOR2_G2U_BLAST_UPDATE, 0,
            std::vector{pX06_BlastResultInfo{.m_cPlayerID = seat,
                                             .m_iBulletID = bulletID,
                                             .m_cBulletProperty = int8_t(isDrill ? DRILL_EXPLO : weapon),
                                             .m_iPlayerState = isDrill ? DRILL : NORMAL}});
    d.run(10);
    EXPECT_LE(game().systems.forts->GetFort(seat).ActiveCannon(), TARGETED) << weapon;
    EXPECT_FALSE(fishes.GetFish(sid)->isSpawned()) << weapon;
  }
}

TEST_F(Brindor2, AnotherSeatsWeaponWhoseEndWasLostClosesWithItsNextShots) {
  using enum G2U;
  const auto seat = int8_t((game().systems.user->ID + 1) % 4);
  const auto shoot = [&](int32_t count) {
    const int32_t id = BulletIDOf(game().own.data->m_iRoomID, seat, count);
    receive(BRINDOR2_G2U_BULLET_UPDATE, 0, std::vector{pX06_BulletInfo{.m_cPlayerID = seat, .m_iBulletID = id}});
    return id;
  };
  const auto& fishes = *game().own.fishes;
  const std::vector<FishPlan> crab = game().own.paths->addGroup(360 + laser_crab_25, fishes.clock().local() - 3);
  game().own.fishes->CreateFish({crab.at(0), nullptr});
  d.run(0.5);
  receive(BRINDOR2_G2U_BLAST_UPDATE, 0,
          std::vector{pX06_BlastResultInfo{seat, 10, shoot(0), NORMAL, ELEC, 0, 0, {{0, 30, 3, crab[0].info.SID}}}});
  const auto isShown = [] { return bool(scene::find("UI Award Pool/syncBonusNotification")); };
  for (int32_t count = 1; count <= 50; ++count) shoot(count);
  EXPECT_TRUE(isShown());
  shoot(51);
  EXPECT_FALSE(isShown());
}

TEST_F(Brindor2, WhoSitsDownSeesTheOthersGunsAndTheStormThatRuns) {
  const BD2_FSM& fsm = game();
  const auto own = int8_t(fsm.systems.user->ID), locksOn = int8_t((own + 1) % 4), storms = int8_t((own + 2) % 4);
  GameInfoAck table{.m_iPlayerMax = 4, .m_cPlayerID = own, .m_vecMainScript = {{.m_iMainScriptID = 1}}};
  for (const auto [seat, gun] : {std::pair{own, NORMAL}, {locksOn, TARGETED}, {storms, FIRE}})
    table.m_vecPlayerInfo.push_back({.m_PlayerID = seat, .m_GunID = int8_t(gun), .m_Bet = 10});
  scene::one<BD2_FSM>()->SetState(ENUM_GAME_STATE::JOIN);
  receive(G2U::BRINDOR2_G2U_GAME_INFO_ACK, 0, table);
  const auto gunOf = [&](int8_t seat) { return fsm.systems.forts->GetFort(seat).ActiveCannon(); };
  EXPECT_EQ(gunOf(locksOn), TARGETED);
  EXPECT_EQ(gunOf(storms), FIRE);
  EXPECT_TRUE(scene::find("UI Award Pool/syncBonusNotification"));
  d.run(0.5);
  look("joined");
}

TEST_F(Brindor2, AllAmountsAreMoneyWhateverTheRoomsCreditIsWorth) {
  const auto own = int8_t(game().systems.user->ID), other = int8_t((own + 1) % 4);
  pX06_ThemeSettings theme;
  theme.m_iRatio = 10;
  theme.m_vecBetTable = {20, 50};
  server.fault("game>10", "drop", "", -1);
  receive(G2U::BRINDOR2_G2U_JOIN_LOBBY_COMPLETE, 0, theme);
  receive(G2U::BRINDOR2_G2U_GAME_INFO_ACK, 0,
          GameInfoAck{.m_iPlayerMax = 4,
                      .m_cPlayerID = own,
                      .m_vecMainScript = {{.m_iMainScriptID = 1}},
                      .m_vecPlayerInfo = {{.m_PlayerID = own, .m_Bet = 50}, {.m_PlayerID = other, .m_Credit = 300}}});
  d.run(2.5);
  EXPECT_EQ(d.read("PlayerMenu/Bet"), "500");
  EXPECT_EQ(d.read(text::format("PlayerList/Seat {0}/uiPlayerInfo/credit", {other})), "3000");
  holdFire(d, 0.1);
  EXPECT_EQ(server.journal("game<20").back().text.substr(4, 8), "32000000") << "credits";
}

TEST_F(Brindor2, TheInfoPageTellsTheOddsAndTheWeapons) {
  openMenu(d);
  d.tap("GameMenu/Strip/Odds");
  d.run(1);
  look("page");
  for (int pages = 0; pages < 3; ++pages) {
    d.drag("GameMenu/Info/Window/View", {0, 400});
    d.run(1);
    look("page");
  }
  EXPECT_EQ(d.read("GameMenu/Info/Window/View/Page/Fish/Small 3/Odds"), "5");
}

TEST_F(Brindor2, AWeaponPaysForTheKingThatItKillsAndNoOtherIsWonMeanwhile) {
  const auto seat = int8_t(game().systems.user->ID);
  auto& fishes = *game().own.fishes;
  const auto bring = [&](FishID type) {
    const std::vector<FishPlan> fish = game().own.paths->addGroup(360 + type, fishes.clock().local() - 3);
    fishes.CreateFish({fish.at(0), nullptr});
    return fish[0].info.SID;
  };
  server.deal("electric");
  d.run(0.2);
  d.press("Canvas/Field");
  ASSERT_TRUE(d.until([this] { return d.canTap("PlayerMenu/Shoot/Left"); }, 20));
  d.release();
  EXPECT_FALSE(d.sees("PlayerMenu/Cannon"));
  const int32_t king = bring(super_lantern_21);
  d.run(1);
  server.fault("game>30", "drop", "", 1);
  d.tap("PlayerMenu/Shoot/Left");
  d.run(1);
  EXPECT_TRUE(d.sees("PlayerMenu/Shoot/Left")) << "pressed, until the weapon has ended";
  receive(G2U::BRINDOR2_G2U_BLAST_ACK, 0,
          pX06_BlastResultInfo{seat, 10, 77, ELEC, 0, 0, 0, {{super_lantern_21, 3000, 300, king}}});
  EXPECT_EQ(game().systems.forts->GetLocalFort().LockStatus(), 0u) << "the cannon is free at once";
  EXPECT_TRUE(d.sees("PlayerMenu/Cannon"));
  d.run(2);
  EXPECT_TRUE(scene::find("UI Award Pool/rollTxtAward_01")) << "what he was worth";
  look("king");

  const FishBase& crab = *fishes.GetFish(bring(laser_crab_25));
  const int32_t shot = BulletHelper::Code(seat, NORMAL, NORMAL, 1);
  EXPECT_FALSE(fishes.canBeHit(crab, shot));
  const std::string banner = "UI Award Pool/bonusNotification", win = banner + "/Number";
  EXPECT_TRUE(d.until([&] { return d.sees(win) && d.read(win) == "3,000"; }, 5));
  EXPECT_TRUE(d.until([&] { return !scene::find(banner); }, 5));
  EXPECT_TRUE(fishes.canBeHit(crab, shot));
}

TEST_F(Brindor2, ADragonThatAWeaponKillsShowsOneNumberWhicheverPiecesAreNamed) {
  const std::vector<FishPlan> pieces = game().own.paths->addGroup(360 + dragon_23, game().own.fishes->clock().local());
  for (const FishPlan& piece : pieces) game().own.fishes->CreateFish({piece, nullptr});
  const auto shown = [&] { return game().own.fishes->GetFishInScene(Kind(dragon_23)); };
  ASSERT_TRUE(d.until([&] { return shown().size() > 2; }, 30));
  std::vector<pX06_DieFishInfo> dead;
  for (const FishBase* piece : shown()) dead.push_back({dragon_23, 3000, 300, piece->Info().SID});
  const std::vector<FishBase*> chain = shown();
  answer(ELEC, {.m_iBet = 10, .m_vecDieFishInfo = dead});
  EXPECT_TRUE(std::ranges::all_of(chain, &FishBase::isKilled)) << "a piece swims on";
  d.run(2);
  int numbers = 0;
  for (const Ref<Object>& award : scene::find("UI Award Pool")->children())
    numbers += award->active() && award->name == "rollTxtAward_01";
  EXPECT_EQ(numbers, 1);
}

TEST_F(Brindor2, AShortFireStormSaysGoAtOnce) {
  answer(NORMAL, {.m_iBet = 10, .m_iPlayerState = FIRE, .m_iRushTime = 30'000});
  d.run(0.5);
  look("storm");
  EXPECT_GT(scene::find("FlameMenu/Go")->scale().x, 0.5f);
  EXPECT_GT(scene::find("FlameMenu/Board")->scale().x, 0.5f);
}

// The request's bytes: gun 0, and the place, kind, start and count of a bomb.
TEST_F(Brindor2, EachBombIsToldWithItsPlaceAndHowManyWereThrownBefore) {
  ASSERT_LT(game().systems.user->ID, 2) << "who sits above has the places turned";
  play("bomb");
  std::vector<std::string> bombs;
  for (const auto& request : server.journal("game<20"))
    if (request.text.substr(38, 2) == "0a") bombs.push_back(request.text.substr(2, 56));
  ASSERT_GE(bombs.size(), 2u);
  EXPECT_EQ(bombs[0].substr(0, 38) + bombs[0].substr(54), "0000000000ffffffffff00000000000000000a00");
  EXPECT_EQ(bombs[1], "0000000000ffffffffffd4feffff960000000a000000000000000001");
}

TEST_F(Brindor2, TheOperatorHearsOfEachWinOnceAndByItsWeapon) {
  const auto before = server.books();
  const size_t known = server.journal("base<207").size();
  play("electric");
  d.run(15);
  const auto rows = server.journal("base<207");
  ASSERT_EQ(rows.size(), known + 2);
  int64_t won = 0;
  for (size_t i = known; i < rows.size(); ++i) {
    const auto field = [&](size_t at) {
      return int64_t(std::stoul(rows[i].text.substr(at + 2, 2) + rows[i].text.substr(at, 2), nullptr, 16));
    };
    won += field(46);
    EXPECT_EQ(field(60), i == known ? NORMAL : ELEC);
  }
  EXPECT_EQ(won, server.books().won - before.won);
}

TEST_F(Brindor2, EachWeaponIsPlayedToItsEnd) {
  for (const char* weapon : {"wind", "chain", "bomb", "electric", "drill"}) {
    eachHalfSecond = {[this, weapon] { look(weapon); }};
    play(weapon);
    EXPECT_EQ(game().systems.forts->GetLocalFort().LockStatus(), 0u) << weapon;
  }
}

}  // namespace
}  // namespace BD2
