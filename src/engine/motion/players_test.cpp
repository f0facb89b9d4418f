#include "engine/motion/players.h"

#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/world.h"

namespace eng {
namespace {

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
  player.play();
  frames(2);
  EXPECT_EQ(image.picture, Ref<Picture>(pictures[1]));
  player.setEnabled(false);
  frames(10);
  player.setEnabled(true);
  EXPECT_EQ(image.picture, Ref<Picture>(pictures[1]));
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
  frames(10);
  EXPECT_EQ(told, "swim+ splash swim! splash swim! ");
  told.clear();
  fish.play(0, "bite", false);
  fish.queue(0, "gone", false).done.add([&] { fish.play(0, "swim", true); });
  frames(2 + 25 + 1);
  EXPECT_EQ(told, "bite+ bite! gone+ gone! swim+ ");
}

TEST_F(Playing, ParticlesFlyForTheirTimeAndRestWhileOff) {
  Particles& sparks = thing.add<Particles>();
  frames(10);
  sparks.setEnabled(false);
  frames(100);
  EXPECT_TRUE(sparks.playing());
  sparks.setEnabled(true);
  frames(24);
  EXPECT_TRUE(sparks.playing());
  frames(30);
  EXPECT_FALSE(sparks.playing());
}

}  // namespace
}  // namespace eng
