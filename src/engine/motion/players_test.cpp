/*
 * Runs frame players, skeletons and particles through the real frame loop and checks what they
 * show and report. Time moves only through frames(), see() or a direct step(), so the expected
 * values follow from counting steps of 0.02 s. The last test only saves a picture for people to
 * look at.
 */
#include "engine/motion/players.h"

#include <filesystem>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/number.h"
#include "engine/core/world.h"
#include "engine/draw/drawing_test.h"
#include "engine/motion/skeleton.h"

namespace eng {
namespace {

// The world is cleared after each test, so nothing made in one is still playing in the next.
struct Playing : testing::Test {
  Object& thing = world::make("Thing");
  std::string told;
  ~Playing() override { world::clear(); }
  static void frames(int n) {
    while (n-- > 0) Loop::frame(0.02);
  }
};

TEST_F(Playing, FramesFollowEachOtherAndReportTheirEnd) {
  Picture pictures[3];
  FrameClip clip;
  for (Picture& p : pictures) clip.pictures.emplace_back(p);
  clip.rate = 25;
  Image& image = thing.add<Image>();
  FramePlayer& player = thing.add<FramePlayer>();
  player.clip = clip;
  player.finished.add([&] { told += "done "; });
  // Adding the player may have started it without a clip, so it is started again now that it has
  // one.
  player.play();
  // At a rate of 25 a frame is worth half a picture, so two frames lead to the second one.
  frames(2);
  EXPECT_EQ(image.picture, Ref<Picture>(pictures[1]));
  player.setEnabled(false);
  frames(10);
  player.setEnabled(true);
  EXPECT_EQ(image.picture, Ref<Picture>(pictures[1]));
  // Four frames are worth two pictures, from 1 to 3; that is past the end, so the player rests on
  // 2 and reports once.
  frames(4);
  EXPECT_EQ(image.picture, Ref<Picture>(pictures[2]));
  EXPECT_EQ(told, "done ");
}

TEST_F(Playing, ASkeletonTellsEveryLoopAndPlaysWhatWaits) {
  Bones bones;
  bones.clips = {{"swim", 0.1f, true, {{0.06f, "splash"}}}, {"bite", 0.04f, false, {}}};
  Skeleton& fish = thing.add<Skeleton>();
  fish.bones = bones;
  fish.started.add([&](Track& t) { told += t.animation + "+ "; });
  fish.done.add([&](Track& t) { told += t.animation + "! "; });
  fish.key.add([&](Track&, std::string name) { told += name + " "; });
  fish.play(0, "swim", true);
  // Ten frames are 0.2 s, two rounds of the 0.1 s clip, each with its splash before its end.
  frames(10);
  EXPECT_EQ(told, "swim+ splash swim! splash swim! ");
  told.clear();
  fish.play(0, "bite", false);
  // The bones have no clip called "gone"; it must still start and end, so that whatever waits for
  // it goes on.
  fish.queue(0, "gone", false).done.add([&] { fish.play(0, "swim", true); });
  // Two frames for the bite's 0.04 s, 25 for half a second of "gone", and one more.
  frames(2 + 25 + 1);
  EXPECT_EQ(told, "bite+ bite! gone+ gone! swim+ ");
}

TEST_F(Playing, ParticlesFlyForTheirTimeAndRestWhileOff) {
  Particles& sparks = thing.add<Particles>();
  frames(10);
  sparks.setEnabled(false);
  frames(100);
  EXPECT_TRUE(sparks.playing());
  // Enabling begins anew because atOnce is set, so the times below count from here.
  sparks.setEnabled(true);
  frames(24);
  EXPECT_TRUE(sparks.playing());
  // That makes 54 frames or 1.08 s, more than the 0.5 s of making specks plus the 0.5 s that the
  // last can live.
  frames(30);
  EXPECT_FALSE(sparks.playing());
}

using Specks = Drawing;
TEST_F(Specks, ATrailStaysBehindItsSourceAndABurstComesOnce) {
  Particles& p = object("Source", *screen, {-200, 0, 0, 0}).add<Particles>();
  // Without speed or new specks the burst stays on one spot, so the middle of the ink tells where
  // it was made.
  p.speed = p.rate = 0;
  p.burst = 5;
  p.life = p.duration = 2;
  for (const bool inWorld : {false, true}) {
    p.inWorld = inWorld;
    p.object().setPos({-200, 0});
    p.play();
    p.step(0.3f);
    p.object().setPos({200, 0});
    p.step(0.3f);
    const Rect ink = see().ink();
    // Specks kept in the world stay at -200, where they burst; the others move with their object
    // to 200.
    EXPECT_NEAR(ink.x + ink.w / 2, inWorld ? -200 : 200, 8);
  }
  p.rate = 100;
  p.emits = false;
  // The burst is still the only thing to see, about one speck wide.
  p.step(0.3f);
  EXPECT_LT(see().ink().w, 40);
  p.emits = true;
  p.step(0.3f);
  // New specks at 200 and the old burst at -200 together span more than 400.
  EXPECT_GT(see().ink().w, 400);
}

// A burst of sparks, a fountain of coins, a column of smoke-like light: looked at, not compared.
TEST_F(Playing, ParticlesPicture) {
  // A fixed seed gives the same random numbers in every run.
  Random::global() = Random(7);
  Object& screen = world::make("Screen");
  screen.add<Screen>();
  const auto show = [&](float x, float y, Vec2 area, auto set) {
    Object& o = world::make("Effect", screen);
    o.setSize(area);
    o.setPos({x, y});
    set(o.add<Particles>());
    return Ref<Particles>(o.get<Particles>());
  };
  const auto picture = [](std::string_view name) {
    return Ref<Picture>(dynamic_cast<Picture*>(assets::find("common", name, typeid(Picture)).get()));
  };
  Image& ground = world::make("Ground", screen).add<Image>();
  ground.object().setSize({1138, 640});
  ground.color = {0.15f, 0.04f, 0.2f, 1};
  show(-380, 60, {20, 20}, [](Particles& p) {
    p.rate = 400;
    p.duration = 0.15f;
    p.life = 0.9f;
    p.speed = 320;
    p.gravity = 300;
    p.size = 56;
    p.color = {1, 0.85f, 0.4f, 1};
  });
  show(0, -240, {60, 10}, [&](Particles& p) {
    for (const Ref<Thing>& frame : assets::matching("common", "coin_0*", typeid(Picture)))
      p.frames.emplace_back(dynamic_cast<Picture*>(frame.get()));
    p.rate = 60;
    p.life = 1.2f;
    p.speed = 640;
    p.spread = 40;
    p.gravity = 700;
    p.size = 54;
    p.loops = true;
  });
  show(380, -100, {200, 200}, [&](Particles& p) {
    p.picture = picture("spark");
    p.rate = 20;
    p.life = 1;
    p.speed = 20;
    p.size = 70;
    p.loops = true;
  });
  Material window;  // shows the right half of what lies below it
  window.set("_UseClipRect", {1});
  window.set("_ClipRect", {380, 140, 520, 280});
  show(380, 210, {200, 100}, [&](Particles& p) {
    p.material = window;
    p.picture = picture("coin_00");
    p.rate = 100;
    p.speed = 0;
  });
  // After 0.36 s the first effect has stopped making sparks, but as each lives at least 0.63 s
  // they are all still in the air.
  for (int i = 0; i < 18; ++i) Loop::frame(0.02);
  std::filesystem::create_directories("build/pictures");
  savePicture("build/pictures/particles.png");
  // Only guards against a nearly empty picture; how it looks is left to the eye.
  EXPECT_GT(std::filesystem::file_size("build/pictures/particles.png"), 20000u);
}

}  // namespace
}  // namespace eng
