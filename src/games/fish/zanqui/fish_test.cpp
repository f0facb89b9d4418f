/*
 * Sends chosen fish into an emptied sea and checks how they swim, are hit, die and hand out their
 * awards. The fixture clears the field before each test; send then puts in one fish and returns
 * it, and kill reports it caught by a given bullet without any shot. Time passes only while the
 * driver runs, so checks made straight after a call see its immediate effect.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/fish/common/sea/puppet.h"
#include "games/fish/zanqui/sea/fish_system.h"

namespace BD2PlusZQ {
namespace {

// An emptied field at the local server, into which a test sends its own fish.
struct ZanquiFish : testing::Test {
  ZanquiFish() {
    d.run(1);
    d.tap("Canvas/ItemTutorial");
    sea = scene::one<BD2Plus_FishSystem>();
    sea->CallFishesLeave();
    // Gives the fish that were called away time to leave, so that a test meets only its own.
    d.run(2.5);
  }

  // The fish starts 10 ms after the sea's present time, so a test has to run the driver before it
  // moves. Ids count up from 9001, and the last one finds the fish that was just made.
  FishBase& send(Kind kind, int8_t pathType = 0, Vec2 start = {}, Vec2 direction = {10, 0}) {
    sea->CreateFish({.m_PathType = pathType,
                     .m_FishID = uint8_t(kind),
                     .m_FishSID = ++lastSID,
                     .m_StartTime = int32_t(sea->clock().local() * 1000) + 10,
                     .m_FishCount = 1,
                     .m_StartX = int16_t(start.x),
                     .m_StartY = int16_t(start.y),
                     .m_StartDirX = int16_t(direction.x),
                     .m_StartDirY = int16_t(direction.y)});
    return *sea->GetFish(lastSID);
  }
  void kill(const FishBase& fish, int32_t bullet) {
    sea->KillFish(fish.Info().SID, {true, 0, 100, 10, bullet, 0, {}, bullet <= CANNON_TARGETED});
  }
  static bool shows(const std::string& award) {
    // The pool's spare awards are children too, hence the test for active ones.
    return std::ranges::any_of(scene::find("Canvas/UI Award Pool")->children(), [&](const Ref<Object>& each) {
      return each->activeSelf() && each->name.starts_with(award);
    });
  }
  void look(const std::string& name) {
    if (std::getenv("PICTURES")) d.picture(text::format("zanqui_fish_{0}_{1}.png", {name, ++looks}));
  }

  Driver d{"zanqui"};
  Ref<BD2Plus_FishSystem> sea;
  int16_t lastSID = 9000;
  int looks = 0;
};

TEST_F(ZanquiFish, ABossThatTheLaserHoldsStandsStillAndDiesWithoutABanner) {
  for (const Kind kind : {Kind::FISH_KRAKEN_DRAGON, FISH_KRAKEN_DRAGONTURTLE, FISH_KRAKEN_MONSTERFISH,
                          Kind::FISH_KRAKEN_LASERJELLYFISH}) {
    const FishBase& boss = send(kind, 1, {-300, 0});
    // Scaling the position by 1.5 asks for a boss well inside the screen: one at x = 400 is tested
    // as if it were at 600.
    d.until([&] { return boss.IsInside() && kField.IsInsideScreen(boss.position() * 1.5f); }, 20);
    look("boss");
    kill(boss, CANNON_LASER);
    // Place and pose are taken right after the kill and must be exactly the same 1.7 seconds
    // later, while the laser holds the boss.
    const Vec2 place = boss.position();
    const int32_t pose = boss.identifier()->sprite->currentFrame();
    d.run(1.7);
    look("held");
    EXPECT_EQ(boss.position(), place) << int(kind);
    EXPECT_EQ(boss.identifier()->sprite->currentFrame(), pose) << int(kind);
    // By now 1.7 + 6.5 = 8.2 seconds have passed since the kill, and the boss must be dead with
    // neither medal nor banner showing.
    d.run(6.5);
    EXPECT_EQ(boss.state(), enumFishState::DEAD) << int(kind);
    EXPECT_FALSE(shows("bossToken") || shows("bonusNotification")) << int(kind);
  }
}

TEST_F(ZanquiFish, ABossThatIsReleasedTakesItsMedalAlongAndGetsNoBanner) {
  FishBase& boss = send(Kind::FISH_KRAKEN_LASERJELLYFISH);
  d.run(0.2);
  kill(boss, CANNON_FAST);
  d.until([] { return shows("bossToken"); }, 4);
  // Released while its medal is up. The medal must go without another step, and the 3 seconds
  // after that would bring out a banner that was still due.
  boss.Release();
  EXPECT_FALSE(shows("bossToken"));
  d.run(3);
  EXPECT_FALSE(shows("bonusNotification"));
}

TEST_F(ZanquiFish, AJellyfishSetsOutAtOnceAndABombFishDiesUncaught) {
  const FishBase& jellyfish = send(Kind::FISH_BONUS_ELECTRO_JELLYFISH, FishAIPath::enumEleJellyFish);
  FishBase& bomb = send(Kind(131));
  d.run(1);
  // With the direction {10, 0} a fish covers about 80 units in its first second; one that waited
  // before setting out would fall short.
  EXPECT_NEAR(jellyfish.position().x, 80, 3);
  bomb.Die();
  EXPECT_FALSE(bomb.isSpawned());
}

TEST_F(ZanquiFish, ALaneHasCorners) {
  const FishBase& fish = send(Kind::FISH_PUFFERFISH);  // one hit area, of radius 34
  d.run(0.1);
  // The offset leads from the start of the lane to the fish. The lane is 80 wide and points up for
  // 200.
  const auto meets = [&](Vec2 offset) {
    return std::ranges::count(sea->fishInLane(fish.position() - offset, 80, {0, 1}, 200), fish.Info().SID) == 1;
  };
  // The lane reaches 40 to each side and 40 beyond both ends, so its corners lie at 40 and 240.
  // {62, 262} is 22 off the corner both ways, about 31 and within the radius of 34; {66, 266} is
  // 26 off, about 37 and outside. At the side the limit is 40 + 34 = 74, between 73 and 75.
  EXPECT_TRUE(meets({62, 262}) && meets({-62, -62}) && meets({73, 100}));
  EXPECT_FALSE(meets({66, 266}) || meets({75, 100}) || meets({0, -75}));
}

TEST_F(ZanquiFish, AFishIsMetAsLargeAsItIsAtPresent) {
  const FishBase& fish = send(Kind::FISH_PUFFERFISH);
  d.run(0.1);
  const auto isMet = [&](float aside) { return !sea->Cast(fish.position() + Vec2{aside, 0}, 0, {}).empty(); };
  EXPECT_FALSE(isMet(120));
  fish.transform()->setScale(Uniform(4));
  // A radius of 34 does not reach a point 120 away, but four times that, 136, does.
  EXPECT_TRUE(isMet(120));
}

TEST_F(ZanquiFish, AFishForWhichThePoolHasNothingDiesAndTheOthersSwimOn) {
  // A limit of 0 leaves the pool unable to supply this one shape, while the other kinds are
  // unaffected.
  for (eng::PoolEntry& entry : sea->object().get<Pool>()->entries)
    if (entry.shape->name == "fish_21") entry.limit = 0;
  d.expect("Failed to spawn fish");
  d.expect("[TM] Fish kind: FISH_GOLDEN_KILLER_WHALE {transform == null}.");
  // Both are sent before time runs on, so the second shows that the failure of the first does not
  // hold up the sea.
  const FishBase &lacking = send(Kind::FISH_GOLDEN_KILLER_WHALE), &other = send(Kind::FISH_NEMO);
  d.run(1);
  EXPECT_EQ(lacking.state(), enumFishState::DEAD);
  EXPECT_NEAR(other.position().x, 80, 3);
}

TEST_F(ZanquiFish, RidersStayUprightAndLookWhereTheyFlyFromEverySeat) {
  const FishBase& prince = send(FISH_GOLDEN_HERO_DRAGON, 0, {-400, 0});
  // This one flies mostly upwards and a little to the left, so a body that simply followed its
  // heading would lie on its back or side.
  const FishBase& warrior = send(FISH_GOLDEN_HERO_WARRIOR, 0, {60, -100}, {-4, 10});
  send(FISH_GOLDEN_HERO_PRINCESS, 0, {400, 100}, {-10, -5});
  for (const float seen : {1.f, -1.f}) {
    sea->stage.camera->ReverseGameCamera(seen < 0);
    d.run(1.1);
    look("riders");
    for (const auto& [hero, side] : {std::pair{&prince, 1.f}, {&warrior, -1.f}}) {
      const Object& body = hero->identifier()->sprite->object();
      // Up has to turn over with the camera, hence the factor seen, whereas the body's x axis
      // keeps to the side the fish flies to. 0.9 leaves room for a slight tilt.
      EXPECT_GT((body.toWorld({0, 1, 0}) - body.worldPos()).y * seen, 0.9);
      EXPECT_GT((body.toWorld({1, 0, 0}) - body.worldPos()).x * side, 0.9);
    }
  }
  sea->Freeze();
  // One step lets the freeze take hold before the angle is read for comparison.
  d.step();
  const Skeleton& figure = *prince.transform()->find("body/figure")->get<Skeleton>();
  const float sword = figure.boneAngle("far_arm");
  d.run(0.5);
  look("riders");
  EXPECT_EQ(figure.boneAngle("far_arm"), sword);
  sea->thaw();
  d.run(0.5);
  EXPECT_NE(figure.boneAngle("far_arm"), sword);
}

}  // namespace
}  // namespace BD2PlusZQ
