/*
 * Tests scenes from file to running object: filling, templates, messages for mistakes, loading
 * beside a running scene, and pools. The HL_ components are what the scene files and the XML below
 * are filled into, and they record what reaches them in plain members. Tests on SceneTest mostly
 * ask for a scene, run frames of 0.02 seconds so that the loop carries it out, and then look at
 * the world. Those on scene::Build drive make() and fill() by hand and read problems() instead.
 */
#include "engine/scene/scene.h"

#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"
#include "engine/scene/build.h"
#include "engine/scene/simulate.h"

// A harbour at night, after the example that every scene's author starts from, with widgets of its own.
struct HL_Text : eng::Component {
  std::string m_sText;
  int m_iSize = 12;
  FIELDS(m_sText, m_iSize)
};
struct HL_Button : eng::Component {
  eng::Event<> m_click;
  FIELDS(m_click)
};
namespace harbour {
struct HL_Sounds : eng::Component {
  int played = 0;
  void play() { ++played; }
  METHODS(play)
};
}  // namespace harbour
struct HL_Picture : eng::DataAsset {
  int m_iScales = 0;
  FIELDS(m_iScales)
};
struct HL_Prize {
  eng::Ref<HL_Text> m_text;
  int m_iWorth = 0;
  FIELDS(m_text, m_iWorth)
};
// The narrow m_iID gives the tests a number that does not fit, and m_Glow a link that can be
// sought by its own name when it is left out.
struct HL_Lantern : eng::Component {
  int8_t m_iID = 0;
  std::string m_sGlass;
  eng::Ref<HL_Text> m_Glow;
  FIELDS(m_iID, m_sGlass, m_Glow)
};
struct HL_Board : eng::Component {
  ENUM(Wind, int32_t, CALM, STORM)
  Wind m_eWind = CALM;
  std::vector<float> m_vecfWait;
  std::vector<eng::Ref<HL_Lantern>> m_vecLantern;
  std::vector<eng::Ref<HL_Text>> m_vecGlow;
  std::vector<eng::Ref<HL_Picture>> m_vecFish;
  HL_Prize m_Best;
  std::vector<HL_Prize> m_vecPrize;
  eng::Ref<HL_Text> m_Door;
  eng::Ref<eng::Object> m_goRival;
  eng::Ref<harbour::HL_Sounds> m_sounds;
  int picked = -1, opened = 0;
  // The hooks write here in the order they run, so one string shows both their order and that each
  // ran once.
  std::string log;
  void onPick(int lantern) { picked = lantern; }
  void OnDoorOpen() { ++opened; }
  // Tells whether the lanterns were already filled in when the hook ran.
  void onCreate() override { log += m_vecLantern.empty() ? "create too early;" : "create;"; }
  void onStart() override { log += "start;"; }
  // Two lists are declared with a size of 6, one glow for each lantern.
  FIELDS(m_eWind, m_vecfWait, sized(m_vecLantern, 6), sized(m_vecGlow, 6), m_vecFish, m_Best, m_vecPrize, m_Door,
         m_goRival, m_sounds)
  METHODS(onPick, OnDoorOpen)
};
REGISTER_COMPONENT(HL_Text)
REGISTER_COMPONENT(HL_Button)
REGISTER_COMPONENT(harbour::HL_Sounds)
REGISTER_COMPONENT(HL_Picture)
REGISTER_COMPONENT(HL_Lantern)
REGISTER_COMPONENT(HL_Board)

namespace eng {
namespace {

// Gathers the log lines of level Failure, so that a test can compare them as a whole. Warnings are
// passed over, which is why a pool may reach its limit in a test that expects no failures.
struct SceneTest : testing::Test {
  std::vector<std::string> failures;
  SceneTest() {
    assets::root() = "src/engine/scene/test_assets";
    log::written.set([this](log::Level level, std::string_view line) {
      if (level == log::Failure) failures.emplace_back(line);
    });
  }
  ~SceneTest() override {
    // The listener holds `this`, so it goes before the fixture does, and before clearing the world
    // can log through it.
    log::written.clear();
    world::clear();
  }
  static void frames(int n) {
    for (int i = 0; i < n; ++i) Loop::frame(0.02);
  }
};

TEST_F(SceneTest, FillsEveryFieldBeforeAnyHook) {
  // This only notes the wish; the first frame makes, fills and wakes the scene.
  scene::load("Harbour");
  frames(1);
  EXPECT_EQ(failures, std::vector<std::string>());
  const Ref<HL_Board> board = scene::one<HL_Board>();
  ASSERT_TRUE(board);
  // "create;" and not "create too early;" shows that the links were there before onCreate.
  EXPECT_EQ(board->log, "create;start;");
  EXPECT_EQ(board->m_eWind, HL_Board::STORM);
  EXPECT_EQ(board->m_vecfWait, (std::vector<float>{0.3f, 0.3f, 0.5f}));
  ASSERT_EQ(board->m_vecFish.size(), 2u);
  EXPECT_EQ(board->m_vecFish[1]->m_iScales, 10);
  EXPECT_EQ(board->m_Best.m_text->object().path(), "Harbour/Best Catch/Number");
  ASSERT_EQ(board->m_vecPrize.size(), 2u);
  EXPECT_EQ(board->m_vecPrize[1].m_iWorth, 50);
  EXPECT_EQ(board->m_vecPrize[1].m_text->object().worldPos(), (Vec3{300, -60}));
  EXPECT_EQ(board->m_Door->object().name, "Door");
  EXPECT_EQ(board->m_sounds->object().name, "Sounds");
  EXPECT_FALSE(board->m_goRival);

  const Ref<HL_Lantern> fifth = board->m_vecLantern.at(4);  // second row, second column
  EXPECT_EQ(fifth->object().name, "Lantern (5)");
  EXPECT_EQ(fifth->object().worldPos(), (Vec3{0, -90}));
  // The id counts from 0 and the object's name from 1, so the fifth lantern is "Lantern (5)" with
  // id 4.
  EXPECT_EQ(fifth->m_iID, 4);
  EXPECT_EQ(fifth->m_sGlass, "green");
  EXPECT_EQ(fifth->m_Glow, board->m_vecGlow.at(4));
  // One click makes two calls: onPick with this lantern's number, and play on the sounds.
  fifth->object().get<HL_Button>()->m_click();
  EXPECT_EQ(board->picked, 4);
  EXPECT_EQ(board->m_sounds->played, 1);
}

TEST_F(SceneTest, SharedTemplatesTakeTheScenesChanges) {
  scene::load("Harbour");
  frames(1);
  const Ref<Object> bar = scene::find("Harbour/TopBar"), title = bar->find("Title");
  EXPECT_EQ(bar->pos(), (Vec3{0, 300}));
  EXPECT_EQ(bar->size(), (Vec2{1136, 60}));
  EXPECT_EQ(title->pos(), (Vec3{-400, 0}));
  EXPECT_EQ(title->layer, 5);
  // Just one, so the scene's text was written into the template's HL_Text and no second one was
  // added.
  ASSERT_EQ(title->components().size(), 1u);
  EXPECT_EQ(title->get<HL_Text>()->m_sText, "Harbour Lights");
  EXPECT_EQ(title->get<HL_Text>()->m_iSize, 20);

  Object& more = scene::use("common/top_bar", scene::find("Harbour"));  // its call finds the board of the scene
  more.find("Back")->get<HL_Button>()->m_click();
  EXPECT_EQ(scene::one<HL_Board>()->opened, 1);
  const Ref<Object> shape = Bundle::folder("common")->get<Object>("top_bar");
  ASSERT_TRUE(shape);
  // The template rests inactive, yet a clone of it is active, as the next lines show.
  EXPECT_FALSE(shape->active());
  Object& twin = shape->clone(scene::find("Harbour"));
  EXPECT_TRUE(twin.active());
  EXPECT_EQ(twin.find("Title")->get<HL_Text>()->m_sText, "a title");
  scene::load("Harbour");  // the template outlives the scene; its clones call the board of theirs
  frames(1);
  shape->clone(scene::find("Harbour")).find("Back")->get<HL_Button>()->m_click();
  // This board came with the second load and began at 0, so the 1 shows that the clone called it
  // and not the board before it.
  EXPECT_EQ(scene::one<HL_Board>()->opened, 1);
  EXPECT_EQ(failures, std::vector<std::string>());
}

// One case: the XML to put inside object A, and the single problem it should give, without the
// file name in front. An empty problem means that none is expected.
struct Mistake {
  const char *name, *xml, *problem;
};
// Makes the test output show a case by its name.
void PrintTo(const Mistake& m, std::ostream* out) { *out << m.name; }
struct SceneMistakes : testing::TestWithParam<Mistake> {};

// Builds directly from text, without the scene loop. This fixture is not SceneTest, so the test
// sets the asset folder and clears the world itself.
TEST_P(SceneMistakes, AreNamedWithTheirPlace) {
  assets::root() = "src/engine/scene/test_assets";
  scene::Build build("harbour", "harbour/X.xml",
                     "<scene><object name='A'>" + std::string(GetParam().xml) + "</object></scene>");
  Batch batch;
  build.make();
  build.fill(10);
  const std::string expected = GetParam().problem;
  const auto& found = build.problems();
  if (expected.empty()) {
    EXPECT_EQ(found, std::vector<std::string>());
  } else {
    // Exactly one, so a mistake must not bring further messages with it.
    ASSERT_EQ(found.size(), 1u) << testing::PrintToString(found);
    EXPECT_EQ(found[0], "harbour/X.xml: " + expected);
  }
  // The batch is put to rest and never woken, since the objects are only half right.
  batch.rest();
  world::clear();
}

// Names the glow as empty on purpose. If it were left out, each case would report that as a second
// problem.
#define LANTERN "<HL_Lantern m_Glow='none' "
// 300 is too large because m_iID is an int8_t, which ends at 127. NearestLeftOut expects no
// problem: of the two objects called Glow, the one directly below A is nearer than the one inside
// B, so the choice is clear. TwoLeftOut has both at the same depth and has to be reported.
INSTANTIATE_TEST_SUITE_P(
    All, SceneMistakes,
    testing::Values(
        Mistake{"Class", "<HL_Lamp/>", "A: there is no class HL_Lamp"},
        Mistake{"Field", LANTERN "m_iId='1'/>", "A, HL_Lantern.m_iId: there is no such field"},
        Mistake{"Number", LANTERN "m_iID='x'/>", "A, HL_Lantern.m_iID: 'x' is no number"},
        Mistake{"TooLarge", LANTERN "m_iID='300'/>", "A, HL_Lantern.m_iID: '300' does not fit"},
        Mistake{"Link", "<HL_Lantern m_Glow='Glow'/>", "A, HL_Lantern.m_Glow: there is no object 'Glow'"},
        Mistake{"LinkOfOtherClass", "<HL_Lantern m_Glow='Glow'/><object name='Glow'><harbour::HL_Sounds/></object>",
                "A, HL_Lantern.m_Glow: 'Glow' has no HL_Text"},
        Mistake{"LeftOut", "<HL_Lantern/>",
                "A, HL_Lantern.m_Glow: left out, and nothing called 'Glow' below is a HL_Text. Empty on purpose is "
                "\"none\""},
        Mistake{"TwoLeftOut", "<HL_Lantern/><object name='Glow' repeat='2'><HL_Text/></object>",
                "A, HL_Lantern.m_Glow: left out, and 2 could be meant below, called 'Glow'"},
        Mistake{"NearestLeftOut",
                "<HL_Lantern/><object name='B'><object name='Glow'><HL_Text/></object></object>"
                "<object name='Glow'><HL_Text/></object>",
                ""},
        Mistake{"Event", "<harbour::HL_Sounds/><HL_Button m_click='harbour::HL_Sounds.stop'/>",
                "A, HL_Button.m_click: harbour::HL_Sounds has no method stop"},
        Mistake{
            "EventOfTwo",
            "<HL_Button m_click='harbour::HL_Sounds.play'/><object name='S' repeat='2'><harbour::HL_Sounds/></object>",
            "A, HL_Button.m_click: there are 2 harbour::HL_Sounds: say which"},
        Mistake{"Attribute", "<object name='B' att='0 0'/>", "A/B: an object has no att"},
        Mistake{"Place", "<object name='B' at='0'/>", "A/B: at: '0' should be 2 to 3 numbers"},
        Mistake{"Template", "<object name='B' use='common/none'/>",
                "A/B: use: 'common/none': there is no file common/none.xml"}),
    [](const auto& info) { return info.param.name; });

TEST_F(SceneTest, AllMistakesOfAFileAreToldAtOnce) {
  // The object is never closed, which shows at the closing scene tag on the third line. The
  // constructor alone finds this, before make().
  const scene::Build broken("harbour", "X", "<scene>\n<object name='A'>\n</scene>");
  ASSERT_EQ(broken.problems().size(), 1u);
  EXPECT_TRUE(broken.problems()[0].starts_with("X: line 3: ")) << broken.problems()[0];
  scene::Build build("harbour", "X",
                     "<scene><object name='A'><HL_Lantern/><HL_Board m_eWind='GALE'/></object></scene>");
  Batch batch;
  build.make();
  build.fill(10);
  // One is the lantern's missing glow and one the unknown wind; the others come from what the
  // board leaves out. A lower bound is enough to show that the build goes on after the first.
  EXPECT_GE(build.problems().size(), 6u) << testing::PrintToString(build.problems());
  batch.rest();
}

TEST_F(SceneTest, ScenesComeBesideEachOtherAndGo) {
  scene::load("Harbour");
  frames(1);
  // Moves the sounds to the top and out of Harbour's scene, so they outlast both the unload and
  // the load further down.
  scene::keep(*scene::find("Sounds"));
  const SceneLoad pier = scene::add("harbour/Pier", false);
  frames(3);
  EXPECT_TRUE(pier.loaded());
  EXPECT_FALSE(pier.done());
  // Everything is filled, so progress rests at 0.9 times 1 until activate().
  EXPECT_FLOAT_EQ(pier.progress(), 0.9f);
  EXPECT_FALSE(scene::find("Plank"));
  // `pier` is const and activate() is not. A copy will do, as it carries the same id and so
  // reaches the same load.
  SceneLoad(pier).activate();
  frames(1);
  EXPECT_TRUE(pier.done());
  EXPECT_EQ(scene::tagged("wood")->path(), "Pier/Plank");
  EXPECT_EQ(Pool::named("bars")->spawn("TopBar")->path(), "Pier/TopBar");  // a template from a file of its own
  EXPECT_EQ(scene::current(), "Harbour");
  // Pier woke last, so the boat belongs to Pier although Harbour is still the current scene.
  scene::create("Boat");
  scene::unload("Harbour");
  frames(1);
  // With Harbour gone, Pier is the first one still open.
  EXPECT_EQ(scene::current(), "Pier");
  EXPECT_TRUE(scene::find("Boat")) << "made when Pier was there";
  EXPECT_FALSE(scene::find("Harbour"));
  scene::load("Harbour");
  frames(1);
  EXPECT_FALSE(scene::find("Pier"));
  EXPECT_EQ(scene::all<harbour::HL_Sounds>().size(), 2u);  // the kept one, and the new scene's
  EXPECT_EQ(failures, std::vector<std::string>());
  scene::load("Haven");
  frames(1);
  // An unknown name is logged and nothing is noted, so the running scene stays.
  EXPECT_EQ(failures, std::vector<std::string>{"there is no scene Haven"});
  EXPECT_EQ(scene::current(), "Harbour");
}

TEST_F(SceneTest, LargeScenesAreFilledOverManyFrames) {
  // Gives the frames below a running scene, beside which the large one is filled.
  scene::load("Pier");
  frames(1);
  scene::sliceSecs = 0;  // one component a frame
  const SceneLoad load = scene::add("Harbour");
  frames(5);
  // Some of it is filled by now, but nothing is awake, so the board cannot be found yet.
  EXPECT_GT(load.progress(), 0);
  EXPECT_FALSE(scene::one<HL_Board>());
  // The bound makes a load that never ends fail the test instead of hanging it.
  for (int i = 0; i < 100 && !load.done(); ++i) frames(1);
  EXPECT_EQ(scene::one<HL_Board>()->log, "create;start;");
  EXPECT_EQ(failures, std::vector<std::string>());
}

TEST_F(SceneTest, PoolsTakeBackAndCull) {
  Object& home = scene::create("Pool");
  Object& shape = scene::create("Coin");
  // The shape is an object of the scene itself; switched off, it serves only as a model.
  shape.setActive(false);
  shape.setScale({2, 2, 2});
  Pool& pool = home.add<Pool>();
  // One is kept ready, two may exist, and a spare beyond the first goes after one second.
  pool.entries = {{shape, 1, 2, 1}};
  const Ref<Object> a = pool.spawn("Coin", {5, 0}), b = pool.spawn(shape);
  EXPECT_TRUE(a->active());
  EXPECT_EQ(a->pos(), (Vec3{5, 0}));
  EXPECT_FALSE(pool.spawn(shape));  // the limit
  // Meant for the first life of `a`. The next line gives it back at once, so the late call finds a
  // second life and leaves it alone.
  pool.despawn(a, 1);
  pool.despawn(a);
  // Changed while it is spare, to show that spawning sets the shape's scale of 2 again.
  a->setScale({1, 1, 1});
  EXPECT_EQ(pool.spawn(shape), a);  // the late despawn means its last life
  EXPECT_EQ(a->scale(), (Vec3{2, 2, 2}));
  // 60 frames of 0.02 seconds are 1.2 seconds, enough for the late despawn to come due.
  frames(60);
  EXPECT_TRUE(pool.isSpawned(a));
  pool.despawnAll();
  EXPECT_FALSE(a->active());
  frames(60);
  // Giving back both leaves two spares and a preload of 1, so one cull ran. Its Ref is now empty,
  // and which of the two it was does not matter here.
  EXPECT_NE(bool(a), bool(b));  // one is kept ready
  EXPECT_EQ(failures, std::vector<std::string>());
}

}  // namespace
}  // namespace eng
