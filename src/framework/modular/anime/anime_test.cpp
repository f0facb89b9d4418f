/*
 * Drives sprite and skeleton animators by direct ticks, by the module and by the frame, and checks
 * who moves them and what they report. Callbacks write to `told`, and `heard` hands over what has
 * gathered since it was last asked. The fixture registers a module before any animator is made and
 * clears the world afterwards.
 */
#include "framework/modular/anime/frame_animator.h"
#include "framework/modular/anime/skanim_animator.h"
#include "framework/modular/core/library_test.h"

namespace plexaMobile::Anime {
namespace {

struct Animating : LibraryTest {
  Picture pictures[3];
  SpriteAnimationClip swim, die;
  Bones bones;
  AnimeModule module;

  Animating() {
    for (Picture& p : pictures) swim._sprites.emplace_back(p);
    // Only the middle picture has a pivot off the centre, so a test can tell whether an animator
    // takes it over.
    pictures[1].size = {100, 50};
    pictures[1].pivot = {0.25f, 0.5f};
    die._sprites = swim._sprites;
    swim._clipName = "swim";
    swim._loop = true;
    die._clipName = "die";
    // Four samples a second make a period of 0.25 seconds.
    swim._samples = die._samples = 4;
    bones.animations = {"swim", "bite"};
    bones.clips = {{"swim", 1, true, {}}, {"bite", 0.5f, false, {}}};
    GameAnime::module = module;
    // A module tick of 0.3 seconds is longer than one frame period but shorter than two.
    Time::deltaTime = 0.3f;
  }
  ~Animating() override { world::clear(); }

  template <class T>
  T& framed(IAnimator::UpdateType type) {
    Object& o = world::make("Fish");
    o.add<Image>();
    T& a = o.add<T>();
    a._clips = {swim, die};
    a._UpdateType = type;
    a._playOnStart = true;
    a.OnClipUpdateCB.add([](FrameAnimator& own) { told += std::to_string(own.spriteIndex()); });
    a.OnClipEndCB.add([] { told += "!"; });
    // Lets the start run, which tells the first "0".
    frames();
    return a;
  }
  UISkanimAnimator& jointed(IAnimator::UpdateType type) {
    auto& a = world::make("Dragon").add<UISkanimAnimator>();
    a.bones = bones;
    a._UpdateType = type;
    a.Rebind();
    frames();
    return a;
  }
};

TEST_F(Animating, FramesGoOnByTheirPeriodAndEndOrWrapOnceAStep) {
  auto& a = framed<SpriteAnimator>(IAnimator::CallUpdate);
  a._HideOnEnd = true;
  a.Tick(0.25f);
  a.Tick(-1);
  // A tick of exactly one period does not yet change the frame, and a negative one does nothing.
  EXPECT_EQ(heard(), "0");
  EXPECT_EQ(a.Tick(0.01f), Ref<Picture>(pictures[1]));
  EXPECT_EQ(a.object().pivot(), (Vec2{0.25f, 0.5f}));
  a.Tick(5);
  // The small tick gave 1. The 5 seconds give 2 and the wrap to 0, then stop: one step wraps once
  // at most, however long it is.
  EXPECT_EQ(heard(), "120");

  EXPECT_FALSE(a.SetClip("fly"));
  EXPECT_TRUE(a.SetClip("die"));
  a.GotoFrame(3);
  a.Tick(1);
  a.Tick(1);
  // The end is told once although another tick may follow it; the last picture stays set while its
  // renderer is switched off.
  EXPECT_EQ(heard(), "012!");
  EXPECT_FALSE(a.isPlaying() || a.spriteRender()->enabled());
  EXPECT_EQ(a.sprite(), Ref<Picture>(pictures[2]));
  a.Rebind();
  a.Play();
  a.Tick(0.3f);
  // Rebinding returns to the first clip.
  EXPECT_EQ(heard() + a.activeClipName(), "01swim");
}

TEST_F(Animating, TheModuleSkipsWhoLeavesAndWithoutItTheFrameDrives) {
  auto& first = framed<ImageAnimator>(IAnimator::ModuleUpdate);
  Object& second = framed<ImageAnimator>(IAnimator::ModuleUpdate).object();
  frames(30);
  // Thirty frames pass without a module tick, so only the two starting frames are told.
  EXPECT_EQ(heard(), "00");
  first.OnClipUpdateCB.add([&] { second.destroyNow(); });
  module.Tick();
  // The first animator's callback destroys the second during the pass, and the second is then
  // skipped.
  EXPECT_EQ(heard(), "1");
  // The image animator leaves the object's pivot alone, unlike the sprite animator above.
  EXPECT_EQ(first.object().pivot(), (Vec2{0.5f, 0.5f}));

  GameAnime::module = nullptr;
  framed<SpriteAnimator>(IAnimator::ModuleUpdate);
  frames(13);
  // Without a module the frames themselves move the animator, and a message says so.
  EXPECT_EQ(heard(), "01");
  EXPECT_TRUE(says("Fish:_UpdateType is Module, but Module is null!!"));
}

TEST_F(Animating, AFadeEndsTheOneBeforeItWithoutItsCall) {
  auto& a = framed<SpriteAnimator>(IAnimator::CallUpdate);
  a.Hide();
  a.Fade(0, 0.2f, [] { told += "out"; });
  a.Fade(0, 1, 0.2f, [] { told += "in"; });
  frames(5);
  // Five frames reach half of a fade of 0.2 seconds, so a frame lasts 0.02.
  EXPECT_NEAR(a.spriteRender()->color.a, 0.5f, 0.001f);
  frames(10);
  EXPECT_EQ(heard(), "0in");
  // The fade has made the hidden renderer visible again.
  EXPECT_TRUE(a.spriteRender()->enabled());
}

TEST_F(Animating, ASkeletonMovesOnlyByItsTicksAndChangesClipAtOnceOrAfterARun) {
  UISkanimAnimator& a = jointed(IAnimator::ModuleUpdate);
  a.done.add([](Track& t) { told += t.animation + "! "; });
  module.Tick();
  frames(5);
  EXPECT_EQ(a.current()->time, 0);
  a.Play();
  a.GotoFrame(15);
  module.Tick();
  // Frame 15 stands for 0.5 seconds, at 30 frames a second, and the tick adds 0.3.
  EXPECT_FLOAT_EQ(a.current()->time, 0.8f);

  UISkanimAnimator& shadow = jointed(IAnimator::CallUpdate);
  shadow.Copy(a);
  EXPECT_FLOAT_EQ(shadow.current()->time, 0.8f);

  for (const char* sameOrUnknown : {"swim", "fly"}) {
    a.GotoFrame(15);
    a.SetClip(sameOrUnknown, false, true);
    // The same name and an unknown one both restart the current clip and keep its loop, despite
    // the false that is passed.
    EXPECT_TRUE(a.current()->time == 0 && a.current()->loop);
  }
  a.SetClip("bite", false, false);
  // Six ticks make 1.8 seconds, enough for the rest of swim (1) and the whole of bite (0.5), which
  // waits for swim to finish its run.
  for (int i = 0; i < 6; ++i) module.Tick();
  EXPECT_EQ(heard(), "swim! bite! ");
  a.SetClip("swim", true, true);
  EXPECT_EQ(a.current()->animation, "swim");
  a.Hide();
  EXPECT_FALSE(a.visible || a.enabled());
}

TEST_F(Animating, TheFrameDrivesASkeletonFromItsStartAndAWrappedOneIgnoresItsPause) {
  UISkanimAnimator& own = jointed(IAnimator::QuendarUpdate);
  EXPECT_GT(own.current()->time, 0);

  Skeleton& plain = world::make("Gun").add<Skeleton>();
  plain.bones = bones;
  SkanimAnimator wrapped(plain, true, IAnimator::ModuleUpdate);
  wrapped.Pause();
  module.Tick();
  frames();
  // The module's tick moves the wrapped skeleton despite the pause, and the frame adds nothing.
  EXPECT_FLOAT_EQ(plain.current()->time, 0.3f);
  wrapped.SetClip("swim", false, true);
  // Here the same name does take over the new loop setting, unlike in the UI animator.
  EXPECT_FALSE(plain.current()->loop);
  module.Release();
  // Releasing the module also cuts the wrapper off from its skeleton.
  EXPECT_THROW(wrapped.skeletonAni(), NullRef);
}

}  // namespace
}  // namespace plexaMobile::Anime
