/*
 * Drives the Dressing scene through time and checks small visual, input and sound helpers on the
 * objects in it. A test finds a component by its path, calls it or shows its object, lets the
 * driver run some frames, and then reads back a picture, size, tint, position or text. Many
 * helpers act when their object becomes active or in a later frame, so the order of setting up,
 * activating and running matters.
 */
#include <gtest/gtest.h>
#include <algorithm>

#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"
#include "platform_slots/award/line_lights.h"
#include "platform_slots/pages/extra_bet.h"
#include "platform_slots/reels/wheel.h"
#include "platform_slots/tools/animation_events.h"
#include "platform_slots/tools/canvas_tweens.h"
#include "platform_slots/tools/input_widgets.h"
#include "platform_slots/tools/languages.h"
#include "platform_slots/tools/number_animation.h"
#include "platform_slots/tools/scene_utilities.h"
#include "platform_slots/tools/screen_layout.h"

namespace QEB_GAME_EX {
namespace {

// The driver must stay declared above root: members are initialised in this order, and root is
// looked up in the scene that the driver names. It is a struct apart from the fixture so that the
// tests over a table can build a new one for each case.
struct Dressing {
  // The path starts below root and must exist, because the result of the search is dereferenced
  // unchecked. The same holds for the component that the() asks for.
  Object& at(std::string_view path) const { return *root->find(path); }
  template <class T>
  T& the(std::string_view path) const {
    return *at(path).get<T>();
  }
  // Callers compare just the end of this name with ends_with, so a prefix before the picture's own
  // name does no harm.
  std::string pictureOf(std::string_view path) const { return the<Image>(path).picture->name; }

  Driver d{"platform_bench/Dressing"};
  Ref<Object> root = scene::find("Dressing");
};
class PlatformDressing : public testing::Test, protected Dressing {};

TEST(PlatformLanguages, EachPickerTakesTheLanguagesVariantOrFallsBack) {
  struct Case {
    const char *language, *word, *flag, *skin, *animation;
    float logoWidth;
    bool showsFirstWord;
  };
  // Each helper falls back by itself. With zh-Hant the word, flag and logo have their own variant
  // while the figure takes skin en and animation wave; with th even the word and the logo are the
  // fallback, but the flag is still its own.
  for (const Case& c : {Case{"ja", "勝", "chip_red", "ja", "bow", 300, false},
                        Case{"zh-Hant", "贏", "chip_blue", "en", "wave", 200, false},
                        Case{"th", "Win", "chip_black", "en", "wave", 100, true}}) {
    SCOPED_TRACE(c.language);
    Dressing s;
    // The language is chosen before the object is activated, so that what starts up below it
    // already finds the right one.
    MultLang::SetNowLang(c.language);
    s.at("Languages").setActive(true);
    s.d.step();
    s.the<SkanimAnimationCtrlEventKey>("Figure").SetSkanimAnimationCtrl(0);
    EXPECT_EQ(s.the<MultLangDynamicString>("Languages").GetString(), c.word);
    EXPECT_TRUE(s.pictureOf("Languages/Flag").ends_with(c.flag));
    EXPECT_EQ(s.the<Skeleton>("Figure").skin, c.skin);
    EXPECT_EQ(s.the<Skeleton>("Figure").current()->animation, c.animation);
    EXPECT_EQ(s.at("Languages/Logo").size().x, c.logoWidth);
    EXPECT_EQ(s.at("Languages/Strict/Word 0").active(), c.showsFirstWord);
  }
}

TEST(PlatformScreens, EachCorrectionHasItsShapesOfScreen) {
  // The scales are those of Lying, Upright and Ground, in that order, and 1 means uncorrected. At
  // 2048x1536, a ratio of 1.33, Lying and Ground are corrected; at 2400x1080, a ratio of 2.22,
  // Lying alone.
  for (const auto& [screen, scales] : {std::pair{Vec2{1920, 1080}, Vec3{1, 1, 1}},
                                       {{2400, 1080}, {2, 1, 1}},
                                       {{2048, 1536}, {2, 1, 2}},
                                       {{1080, 2400}, {2, 2, 1}}}) {
    Dressing s;
    // The other size is needed just while Shapes is activated. The former one is put back at once,
    // because the device is shared with whatever runs next.
    const Vec2 usual = std::exchange(device().screen, screen);
    s.at("Shapes").setActive(true);
    device().screen = usual;
    const auto scaleOf = [&s](const char* name) { return s.at("Shapes").find(name)->scale().x; };
    EXPECT_EQ((Vec3{scaleOf("Lying"), scaleOf("Upright"), scaleOf("Ground")}), scales) << screen.x;
  }
}

TEST_F(PlatformDressing, VariantsAreFoundByTheirNames) {
  auto& logo = the<MultLangBehaviour>("Languages/Logo");
  // The references are emptied first, so that a right entry afterwards can come from the search by
  // name alone.
  logo.m_ObjList = {{}, {}, {}};
  logo.AutoReference();
  EXPECT_EQ(logo.m_ObjList[MultLang::zh_Hant]->name, "Logo_zh_Hant");
  // This name carries two language endings, and the last one decides.
  EXPECT_EQ(logo.FindLangType(scene::create("Title_es_ja")), MultLang::ja);
}

TEST_F(PlatformDressing, ReelsAreTunedWithoutAServer) {
  auto& tuner = the<CVUITest_WheelManager>("Tuned");
  int stops = 0;
  tuner.m_WheelAry[0]->Event_WheelStopped.add([&stops](int, const SymbolViews&) { ++stops; });
  tuner.init();
  // This stop comes while nothing turns. It must neither tell a stop nor be kept for the spin that
  // follows, which is why three seconds of spinning still count none.
  tuner.stop();
  tuner.Spin();
  d.run(3);
  EXPECT_EQ(stops, 0);
  tuner.stop();
  d.run(3);
  EXPECT_EQ(stops, 1);
}

TEST_F(PlatformDressing, AnAmountCountsWithItsCents) {
  the<LettraNumberAnimation>("Cents").SetTargetNumberAnimation(1234.6);
  d.run(2.5);
  EXPECT_EQ(d.read("Cents"), "1,234.60");
}

TEST_F(PlatformDressing, AFigureTellsItsLoopsAndEventsAndCarriesWhatItHolds) {
  std::string told;
  the<SkanimEventCtrl>("Figure").Event_OnEvent.add([&told](std::string key) { told += key + " "; });
  auto& figure = the<SkanimGraphicCtrl>("Figure");
  figure.Event_OnComplete.add([&told](std::string animation) { told += animation + " "; });
  the<SkanimAnimationCtrlEventKey>("Figure").SetSkanimAnimationCtrl(0);
  // In 1.7 seconds the animation passes its top event, completes once and passes top again. The
  // two seconds after the stop must add nothing to that.
  d.run(1.7);
  figure.StopSkanimAnima();
  d.run(2);
  EXPECT_EQ(told, "top wave top ");
  EXPECT_EQ(at("Held").pos(), (Vec3{80, 20}));
}

TEST_F(PlatformDressing, LampsAreSetUpByTheirNumbersAndLinesOneAboveTheOther) {
  the<SS_LightSettingTool>("Lamps").SetLightSprite();
  the<SS_BingoLightCom>("Lamps/10").ChangeSpriteState(SS_BingoLightCom::State::Highlighted);
  EXPECT_TRUE(pictureOf("Lamps/2").ends_with("chip_black") && pictureOf("Lamps/10").ends_with("icon_gem"));
  the<SS_LineSettingTool>("Lines").CreateLineGameObject();
  the<SS_LineSettingTool>("Lines").SetLineImage();
  EXPECT_TRUE(pictureOf("Lines/line (2)/segment (1)").ends_with("chip_red"));
  EXPECT_EQ(the<Image>("Lines/line (2)/segment (1)").depth, 6);
}

TEST_F(PlatformDressing, TextsAndTheirFramesFitEachOther) {
  the<TextAutoFitRectSize>("Text").DoAutoFit();
  // The text is fitted by scaling, not by a new font size: a preferred width of 200 would need a
  // scale of 0.5 to fill the 100.
  EXPECT_NEAR(the<Label>("Text").preferred().x * at("Text").scale().x, 100, 0.1);
  the<Label>("Text").text = "Short";
  // The frame follows a changed text during a frame, so one step has to pass before its size is
  // read. It is 20 wider than the text.
  d.step();
  EXPECT_EQ(at("Frame").size(), (Vec2{the<Label>("Text").preferred().x + 20, 0}));
}

TEST_F(PlatformDressing, AGroupKeepsItsTintAndRisesTogether) {
  the<CanvasGroupColor>("Group").ChangeTargetColorButNotSetTint({});
  the<SortSpritesOrder>("Group").PlusOrderIndex(10);
  // The member is shrunk by hand, so that a width above 1 after the step shows that the group has
  // sized it again.
  at("Group/Member").setSize({1, 1});
  d.step();
  EXPECT_EQ(the<Image>("Group/Member").tint.g, 0);
  EXPECT_EQ(the<Image>("Group/Member").depth, 12);
  EXPECT_GT(at("Group/Member").size().x, 1);
}

TEST_F(PlatformDressing, AKeyDarkensItsFaceAndOnlyASwipeDownSlices) {
  d.press("Key");
  d.run(0.3);
  EXPECT_FLOAT_EQ(the<Image>("Key/Face").tint.r, 0.75f);
  d.release();
  int slices = 0;
  the<SliceInputHandler>("Swipe").AddToParentAndSetTransform(root, 5);
  the<SliceInputHandler>("Swipe").OnSliceTrigger.add([&slices] { ++slices; });
  d.drag("Swipe", {0, 120});
  EXPECT_EQ(slices, 0);
  d.drag("Swipe", {0, -120});
  // One drag may trigger more than once, so the test asks for some slices and not for exactly one.
  EXPECT_GT(slices, 0);
}

TEST_F(PlatformDressing, EffectsBeginWhenTheyAreShown) {
  at("Effects").setActive(true);
  // The two moments of reading, 0.6 and 1.6 seconds, lie on either side of the delay of Late.
  // Between them the tiles' window also moves from 0.5 back to 0.
  d.run(0.6);
  d.picture("platform_bench_dressing.png");
  EXPECT_TRUE(at("Signal").active() && !at("Effects/Late").active());
  EXPECT_NEAR(at("Effects/Mover").pos().x, 120, 10);
  EXPECT_EQ(the<Image>("Effects/Tiles").window.x, 0.5f);
  EXPECT_EQ(at("Effects/Sparks/Burst").scale().x, 2);
  EXPECT_FALSE(the<Particles>("Effects/Sparks/Burst").playing());
  d.run(1);
  EXPECT_TRUE(at("Effects/Late").active());
  EXPECT_EQ(at("Effects/Mover").scale().x, 3);
  EXPECT_EQ(the<Image>("Effects/Tiles").window.x, 0);
  at("Effects").setActive(false);
  // No frame runs between hiding Effects and this check, so Signal has to be switched off at once.
  EXPECT_FALSE(at("Signal").active());
}

TEST_F(PlatformDressing, ALineOfClipsWaitsUntilItIsPlayed) {
  std::string played;
  the<Clips>("Effects/Row").finished.add([&played](std::string clip) { played += clip; });
  at("Effects").setActive(true);
  // Had the row begun by itself, this second would have put clip names in front of the expected
  // BBA.
  d.run(1);
  the<AnimationPlayLine>("Effects/Row").Play(true);
  d.run(2);
  EXPECT_EQ(played, "BBA");
}

TEST_F(PlatformDressing, AnAnimatorIsSteeredByTextsAndCallsBack) {
  std::string told;
  auto& events = the<AnimationEvents>("Effects/Relay");
  events.AddKeyEvent([&told] { told += "key "; });
  events.AnimationEnd.add([&told] { told += "end"; });
  at("Effects").setActive(true);
  the<AnimatorSimpleEvent>("Effects/Relay").PlayWithInt("Level:3");
  // The text is a name and a value parted by a colon. For a bool, 1 does not count as true, as the
  // empty result after a second shows, while TRUE does.
  the<AnimatorSimpleEvent>("Effects/Relay").PlayWithBool("Open:1");
  d.run(1);
  EXPECT_EQ(told, "");
  the<AnimatorSimpleEvent>("Effects/Relay").PlayWithBool("Open:TRUE");
  d.run(1);
  EXPECT_EQ(told, "key end");
}

TEST_F(PlatformDressing, ALoopSoundsWhileItsObjectIsShownAndABannerReportsItsEnd) {
  root->get<SlotAudioManager>()->Init();
  const auto sounds = [this] {
    return std::ranges::any_of(root->below<SoundSource>(), [](const auto& source) { return source->playing(); });
  };
  at("Hum").setActive(true);
  // The hum starts after a delay, so it is silent right after being shown and heard three seconds
  // later. Hiding it silences it without waiting for a frame.
  EXPECT_FALSE(sounds());
  d.run(3);
  EXPECT_TRUE(sounds());
  at("Hum").setActive(false);
  EXPECT_FALSE(sounds());
  auto& byEvents = *root->get<AnimatorPlaySlotAudioCtrl>();
  byEvents.PlayLoopAudio("tick");
  EXPECT_TRUE(sounds());
  byEvents.StopLoopAudio();
  EXPECT_FALSE(sounds());

  int ends = 0;
  // The second round finds out whether the first callback was kept: then ends would go from 1 to 3
  // instead of 2.
  for (const int shows : {1, 2}) {
    the<ExtraBetHeaderCtrl>("Banner").Show([&ends] { ++ends; });
    d.run(1);
    EXPECT_TRUE(ends == shows && !at("Banner").active());
  }
}

}  // namespace
}  // namespace QEB_GAME_EX
