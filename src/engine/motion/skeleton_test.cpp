/*
 * Checks the skeleton through what can be seen from outside: where bones stand, what listeners
 * hear, which failures are noted and what colours are drawn. The fixture loads figures from test
 * assets and turns off their own stepping, so a test moves time by step() or by writing a track's
 * time, and then asks for a bone or a drawing.
 */
#include "engine/motion/skeleton.h"

#include <cmath>

#include "engine/draw/drawing_test.h"
#include "engine/motion/clips.h"

namespace eng {
namespace {

struct Figures : Drawing {
  // Holds the former root while the test's own folder stands in its place; the destructor puts it
  // back.
  const std::string assetsRoot = std::exchange(assets::root(), "src/engine/motion/test_assets");
  ~Figures() override { assets::root() = assetsRoot; }

  Skeleton& figure(std::string_view folder, std::string_view name, Vec2 at = {}) {
    Skeleton& s = object("Figure", *screen, {at.x, at.y, 100, 100}).add<Skeleton>();
    s.bones = Bundle::folder(folder)->get<Bones>(name);
    // Otherwise Loop::frame() could step it too and shift the times that the tests count on.
    s.selfDriven = false;
    return s;
  }
  static std::string where(Vec2 v) { return std::to_string(std::lround(v.x)) + " " + std::to_string(std::lround(v.y)); }
};

TEST_F(Figures, BonesCarryEachOtherAndHigherTracksWinOnlyWhatTheyMove) {
  Skeleton& s = figure("bones", "arm", {5, 0});
  s.blend = 0;
  Object& ring = world::make("Ring", s.object());
  ring.add<BoneFollower>().bone = "hand";
  EXPECT_EQ(where(s.bone("hand")), "110 0");
  // Started before track 0, so it is the number and not the order of calls that lets it win.
  Track& raise = s.play(4, "raise", false);
  s.play(0, "lower", false);
  s.play(8, "reach", true);
  s.step(1.25f);
  // At rest the hand is at 110 0. reach adds 20, and raise turns all beyond the first 10 upward,
  // which gives 10 120.
  EXPECT_EQ(where(s.bone("hand")), "10 120");
  Loop::frame(0.02);  // which does not move it
  EXPECT_EQ(where(vec2(ring.worldPos())), "15 120");
  EXPECT_NEAR(ring.angles().z, 90, 0.01f);
  // No step follows: the pose notices the written time by itself.
  raise.time = 0;
  EXPECT_EQ(where(s.bone("hand")), "130 0");
  s.clear(4);
  EXPECT_EQ(where(s.bone("hand")), "10 -120");
  // Nothing plays now, yet the pose stays until resetPose().
  s.clear();
  EXPECT_EQ(where(s.bone("hand")), "10 -120");
  s.resetPose();
  EXPECT_EQ(where(s.bone("hand")), "110 0");
}

TEST_F(Figures, OneAnimationBlendsIntoTheNextUnlessThePoseWasReset) {
  Skeleton& s = figure("bones", "arm");
  s.play(0, "raise", false);
  s.step(1);
  s.play(0, "reach", true);
  // The blend has just begun, so raise still shows in full. After half of its time the eased share
  // is 0.5, hence 45.
  EXPECT_NEAR(s.boneAngle("arm"), 90, 0.01f);
  s.step(s.blend / 2);
  EXPECT_NEAR(s.boneAngle("arm"), 45, 0.01f);
  s.step(s.blend / 2);
  EXPECT_NEAR(s.boneAngle("arm"), 0, 0.01f);
  s.resetPose();
  s.play(0, "lower", false);
  // After the reset nothing is left to blend from, so lower shows at once.
  EXPECT_NEAR(s.boneAngle("arm"), -90, 0.01f);
}

TEST_F(Figures, ABrokenFileGivesOneLineAndAStandInThatEnds) {
  for (const auto& [name, line] : {std::pair{"torn", "bones/torn.xml: line 4: Start-end tags mismatch"},
                                   {"legless", "bones/legless.xml: state 'raise': there is no bone 'leg'"},
                                   {"circular", "bones/circular.xml: bone 'egg': it stands in itself"}}) {
    Skeleton& s = figure("bones", name);
    bool ended = false;
    s.play(0, "raise", false).done.add([&] { ended = true; });
    s.step(0.5f);
    EXPECT_TRUE(ended) << name;
    // Emptied in the same go, so the next figure is compared with its own line alone.
    EXPECT_EQ(std::exchange(failures, {}), std::vector<std::string>{line});
  }
  Clips& clips = screen->add<Clips>();
  clips.controller = Bundle::folder("bones")->get<Controller>("vague");
  clips.play("raise");
  clips.step(0.5f);
  EXPECT_FALSE(clips.playing());
  EXPECT_EQ(std::exchange(failures, {}),
            std::vector<std::string>{"bones/vague.xml: state 'raise': 'soon' is no number"});
}

TEST_F(Figures, AStripBendsAndASkinChangesItsPictures) {
  Skeleton& koi = figure("figures", "koi");
  const Rect straight = see().ink();
  const std::string red = see().at(50, -3);
  koi.skin = "blue";
  EXPECT_GT(red, "c0");
  // Compared as text, so the leading characters of the colour decide.
  EXPECT_LT(see().at(50, -3), "80");
  koi.play(0, "caught", false).time = 0.2f;
  EXPECT_GT(std::abs(koi.boneAngle("tail") - koi.boneAngle("mouth")), 20);
  EXPECT_NE(see().ink().y, straight.y);
  koi.visible = false;
  EXPECT_LE(see().ink().w, 0);
}

// Eight poses of each animation: looked at, not compared.
TEST_F(Figures, Picture) {
  box({0.05f, 0.25f, 0.35f, 1}, *screen, {0, 0, 1138, 640});
  float y = 260;
  for (const auto& [name, animation] :
       {std::pair{"koi", "swim"}, {"koi", "caught"}, {"bear", "idle"}, {"bear", "walk"}, {"bear", "win"}}) {
    const bool stands = name == std::string_view("bear");
    for (int i = 0; i < 8; ++i) {
      Skeleton& s = figure("figures", name, {-480 + 140.f * float(i), stands ? y - 30 : y});
      s.object().setScale({0.7f, 0.7f, 1});
      s.skin = animation == std::string_view("caught") ? "blue" : "";
      Track& t = s.play(0, animation, true);
      // Eighths of the length, from 0 to 7/8, so a looping animation does not show its first pose
      // twice.
      t.time = t.length * float(i) / 8;
    }
    y -= 130;
  }
  Loop::frame(0.02);
  savePicture("build/pictures/figures.png");
}

}  // namespace
}  // namespace eng
