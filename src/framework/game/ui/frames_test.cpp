/*
 * Plays short picture lists and writes down the last letter of the picture's name after each frame
 * of 0.02 s, so that one string shows order, pace and rests. The expected strings follow from the
 * frame rate, the range and the pause, and each continues from the state that the lines above it
 * left.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "framework/game/ui/image_animation.h"
#include "framework/game/ui/sprite_animation.h"

namespace {

struct FrameAnimations : testing::Test {
  Object& thing = world::make("Thing");
  Image& image = thing.add<Image>();
  std::vector<std::unique_ptr<Picture>> pictures;
  Atlas atlas, other;
  std::string said;
  ~FrameAnimations() override { world::clear(); }

  Ref<Picture> picture(std::string name) {
    pictures.push_back(std::make_unique<Picture>());
    pictures.back()->name = std::move(name);
    pictures.back()->size = {10.f * float(pictures.size()), 20};
    return *pictures.back();
  }
  std::string seen(int frames) {  // the last letter of what shows after each frame
    std::string all;
    while (frames-- > 0) {
      Loop::frame(0.02);
      all += image.picture ? image.picture->name.back() : '-';
    }
    return all;
  }
  Callback<void()> say(char c) {
    return [this, c] { said += c; };
  }
};

TEST_F(FrameAnimations, AtlasPicturesPlayByNameForthAndBack) {
  for (const char* name : {"coin_3", "lamp_9", "coin_1", "coin_2", "coin_4"}) atlas.pictures.push_back(picture(name));
  image.atlas = atlas;
  pX_UISpriteAnimation& a = thing.add<pX_UISpriteAnimation>();
  a.m_FPS = 40;  // 0.025 s a picture
  a.namePrefix("coin_");
  a.callWhenFinished = say('!');
  EXPECT_EQ(a.frames(), 4);
  // Five frames last 0.1 s, the time of four pictures, so one picture, here the 4, is seen twice.
  // The wrap from 4 to 1 ends a pass and calls back once.
  EXPECT_EQ(seen(8), "-2344123");
  EXPECT_EQ(said, "!");
  // coin_3 is on show after the eighth frame; it was made first and so is 10 wide.
  EXPECT_EQ(thing.size().x, 10);  // each brings its size

  // Positions count from 0 in the order of names, so 3 to 1 runs from coin_4 back to coin_2.
  a.PlayFromTo(3, 1, false, say('.'));
  EXPECT_EQ(seen(8), "33222222");  // the last one stays
  EXPECT_EQ(said, "!.");
  EXPECT_FALSE(a.enabled());
  // Play() alone doesn't wake an animation that has ended.
  a.Play();
  EXPECT_EQ(seen(2), "22");
  a.setEnabled(true);
  a.ResetToBeginning();
  // The range 3 to 1 is still set, so the beginning is coin_4.
  EXPECT_EQ(image.picture->name, "coin_4");
}

TEST_F(FrameAnimations, SeveralAtlasesTakeTurns) {
  atlas.pictures = {picture("win_1"), picture("win_3")};
  other.pictures = {picture("win_2")};
  image.atlas = atlas;
  Batch batch;
  auto& a = thing.add<pX_UISpriteAnimationMultiAtlas>();
  a.m_vecAtlas = {atlas, other};
  a.m_FPS = 1000;
  batch.wake();
  // The names of both atlases form one order: win_1, win_2, win_3. The fourth frame comes to win_2
  // again, which needs the other atlas on the image.
  EXPECT_EQ(seen(3), "231");
  Loop::frame(0.02);
  EXPECT_EQ(image.atlas, Ref<Atlas>(other));
}

TEST_F(FrameAnimations, ListedPicturesRestBetweenPasses) {
  Batch batch;
  auto& a = thing.add<pX_UImageAnimation>();
  a.frames = {picture("b_2"), picture("x_9"), picture("b_1")};
  a.m_Prefix = "b_";
  a.framerate = 1000;
  a.m_fLoopDelayTime = 0.05f;
  a.ignoreNativeSize = true;
  thing.setSize({77, 77});
  batch.wake();
  EXPECT_EQ(a.totalFrames(), 2);
  // The choice is b_2, b_1. Frame 1 steps to b_1, and frame 2 ends the pass on b_2. The pause then
  // grows to 0.02, 0.04 and 0.06 s, passing 0.05 on frame 5, and frame 6 steps again.
  EXPECT_EQ(seen(7), "1222212");
  EXPECT_EQ(thing.size().x, 77);
  a.loop = false;
  a.m_fLoopDelayTime = 0;
  a.callWhenFinished = say('!');
  a.ResetToBeginningAndPlay();
  // The second frame ends the only pass and disables the animation before b_2 could be shown, so
  // b_1 stays.
  EXPECT_EQ(seen(4), "1111");
  EXPECT_EQ(said, "!");
  EXPECT_FALSE(a.isPlaying());
}

}  // namespace
