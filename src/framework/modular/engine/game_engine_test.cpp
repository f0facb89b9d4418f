/*
 * Runs the engine, its modules and a small game in a world of their own. The fakes append a word
 * to one shared text when they are called, and heard() takes that text out, so one comparison
 * checks which calls came and in which order. The fixture has a launched engine ready before a
 * test begins.
 */
#include "framework/modular/engine/game_engine.h"

#include "engine/assets/archive.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "engine/ui/input_source.h"
#include "framework/modular/anime/frame_animator.h"
#include "framework/modular/core/library_test.h"
#include "framework/modular/engine/game_input.h"
#include "framework/modular/engine/game_message.h"
#include "framework/modular/engine/game_pooling.h"
#include "framework/modular/engine/game_ui.h"
#include "framework/modular/resource/game_resource.h"

namespace plexaMobile {
namespace {

// The fixture's static text under a short name, for fakes that have no fixture at hand.
std::string& story = LibraryTest::told;

// Ticks are told only on request, so that they don't fill the text of tests about other things;
// the exit is told regardless.
struct Fishing : Game {
  static inline bool tells = false;
  int32_t Init() override { return 0; }
  void Exit() override { story += "exit "; }
  void Tick() override { story += tells ? "tick " : ""; }
  void FixedTick() override { story += tells ? "fixed " : ""; }
};
struct Launcher : GameEngine {
  std::unique_ptr<plexaMobile::Game> LaunchGame() override { return std::make_unique<Fishing>(); }
};

struct Credit : Message::BaseMessage {
  int amount;
  explicit Credit(int n) : amount(n) {}
};
// The amount picks the outcome: above 0 is handled, 0 returns false, and below 0 throws before
// anything is told.
struct Teller : Message::IMessageListener {
  bool OnMessage(const Message::BaseMessage& message) override {
    const int amount = dynamic_cast<const Credit&>(message).amount;
    if (amount < 0) throw Error("a debt");
    story += std::to_string(amount) + " ";
    return amount > 0;
  }
};

struct Cannon : Input::IPointerReceiver {
  void OnDoubleClick(Vec2) override { story += "double "; }
  void OnPointerDown(Vec2) override { story += "down "; }
  void OnPointerUp(Vec2, float secs) override { story += "up" + text::number(secs, "F2") + " "; }
  void OnDrag(Vec2, float) override { story += "drag "; }
  void OnHold(Vec2, float) override { story += "hold "; }
};

// A template, because GetPanel finds panels by their type: each id gives a class of its own. The
// id is also in the view's name, so Sheet<10> looks for "Sheet10".
template <int kId>
struct Sheet : UI::Panel {
  Sheet() : Panel({"ui", "Sheet" + std::to_string(kId), kId, "Canvas"}) {}
  void Toggle(bool) override {}
  void Initialize() override {}
  void Tick(float) override { story += std::to_string(kId) + " "; }
  void _Release() override { story += "-" + std::to_string(kId) + " "; }
};

struct Running : LibraryTest {
  Ref<Launcher> engine;
  Object& canvas = world::make("Canvas");

  Running() {
    canvas.add<Screen>();
    launch();
  }
  // Runs before the base's destructor. Input, the flag and the platform are shared by the whole
  // process, so they are put back for the next test.
  ~Running() override {
    input::reset();
    Fishing::tells = false;
    device().platform = Device::Android;
  }
  // Can be called again to start over, as when the platform has changed, which the engine reads
  // only when it is made. The frame lets onStart launch the game, and heard() drops the old game's
  // "exit ".
  void launch() {
    if (engine) engine->object().destroyNow();
    engine = world::make("Engine").add<Launcher>();
    frames();
    heard();
  }
  // Writes a real bundle below the test's folder and points the download address there; the frame
  // lets the load finish.
  static void load(const std::string& bundle, const std::vector<Archive::Source>& sources) {
    files::write("bundles/" + bundle, Archive::write(bundle, sources));
    GameResource::BaseAssetBundleDownloadURL() = files::folder() + "/bundles";
    GameResource::LoadAssetBundle(bundle);
    frames();
  }
};

TEST_F(Running, TheEngineLaunchesTicksAndLeavesNothingBehind) {
  EXPECT_TRUE(says("GameEngine: Register plexaMobile.Resource.ResourceModule") && says("GameEngine: Launch Fishing"));
  EXPECT_EQ(Clock::targetFps, 30);
  Object& second = world::make("Second");
  // Throws in onCreate and so has no modules. Destroying it below therefore tells no "exit " and
  // leaves the first engine in place.
  second.add<Launcher>();
  EXPECT_TRUE(failedWith("There should never be more than 1 GameEngine instance."));
  Fishing::tells = true;
  frames();
  second.destroyNow();
  EXPECT_EQ(heard(), "fixed tick ");
  EXPECT_EQ(GameEngine::Get().get(), engine.get());

  engine->Game()->Quit();
  // After Quit() this frame adds no word, though tells is still set.
  frames();
  engine->object().destroyNow();
  EXPECT_EQ(heard(), "exit ");
  EXPECT_FALSE(GameEngine::Get() || GameResource::module || GameInput::module || GameMessage::module ||
               GamePooling::module || GameAnime::module || GameUI::module);
  // The rate from before the engine, which onDestroy puts back.
  EXPECT_EQ(Clock::targetFps, 60);
}

TEST_F(Running, MessagesComeAFewAFrameAndAnErrorEndsOneFramesTicks) {
  Teller first, second;
  EXPECT_TRUE(GameMessage::RegisterListener<Credit>(first) && GameMessage::RegisterListener<Credit>(second));
  EXPECT_FALSE(GameMessage::RegisterListener<Credit>(first));
  // Two messages are delivered in a frame. The first frame takes 0, which one listener hears and
  // refuses, so the other isn't told, and 2, which both hear. That leaves 3 and -1 for the second.
  for (const int amount : {0, 2, 3, -1}) GameMessage::QueueMessage(Credit(amount));
  frames();
  EXPECT_EQ(heard(), "0 2 2 ");
  EXPECT_TRUE(says("Occurred an error: Credit"));
  EXPECT_TRUE(GameMessage::UnregisterListener<Credit>(second));
  Fishing::tells = true;
  frames();
  // With one listener left, 3 is told once and -1 throws. The error leaves onUpdate before the
  // game's turn, so "tick " is missing; the fixed tick had already run.
  EXPECT_EQ(heard(), "fixed 3 ");
  EXPECT_TRUE(failedWith("a debt"));
  frames();
  EXPECT_EQ(heard(), "fixed tick ");
}

// Each step is a frame of 0.02 s. The press at step 1 ends at step 5, hence up0.08, and the next
// press follows 0.02 s later as a double click. The move from 100 to 110 is a drag for a finger
// but a hold for the mouse. On the button at 640 neither press is told. The finger's release still
// is, with 0.06 counted from the press at step 6, while the mouse's is not.
TEST_F(Running, ThePointerIsToldUnlessAWidgetTakesIt) {
  Object& button = world::make("Button", canvas);
  button.add<Touch>();  // in the middle of the screen
  for (const auto& [platform, expected] :
       {std::pair{Device::Android, "down hold drag drag up0.08 double up0.02 up0.06 "},
        {Device::Editor, "down hold hold drag up0.08 double up0.02 "}}) {
    device().platform = platform;
    launch();
    Cannon cannon;
    GameInput::Register(cannon);
    // Registering twice must not double the words.
    GameInput::Register(cannon);
    for (const auto& [x, held] : {std::pair{100.f, true},
                                  {100, true},
                                  {110, true},
                                  {200, true},
                                  {200, false},
                                  {200, true},
                                  {200, false},
                                  {640, true},
                                  {640, false}}) {
      input::push(0, {x, 360}, held);
      frames();
    }
    EXPECT_EQ(heard(), expected);
  }
}

TEST_F(Running, APoolReusesWhatCameBackFirstAndTakesItsTemplateAlong) {
  Object& container = world::make("Coins");
  container.setPos({50, 0});
  const Ref<Object> shape = world::make("Coin");
  EXPECT_THROW(GamePooling::CreatePrefabPool("coins", shape, container, -1), Error);
  const auto pool = GamePooling::CreatePrefabPool("coins", shape, container, 2);
  EXPECT_FALSE(GamePooling::CreatePrefabPool("coins", shape, container, 5));
  EXPECT_EQ(container.children().size(), 2u);

  // The pool was made with 2 objects, so the third Spawn() has to make one more.
  const Ref<Object> a = pool->Spawn({7, 8}), b = pool->Spawn(), c = pool->Spawn();
  EXPECT_EQ(a->worldPos(), (Vec3{7, 8}));
  b->setParent(canvas, Keep::World);
  b->setScale({3, 3, 3});
  pool->Recycle(b);
  EXPECT_TRUE(!b->active() && b->parent().get() == &container && b->scale().x == 1);
  pool->RecycleAll();
  frames(600);
  // b was recycled by itself before RecycleAll() returned a and c, so it is the first to be used
  // again, even after 12 s of waiting.
  for (const Ref<Object>& next : {b, a, c}) EXPECT_EQ(&pool->Spawn(), next.get());

  const Ref<Object> stranger = world::make("Stranger");
  // An object that is not the pool's own is destroyed when it is recycled. Removing the pool then
  // takes its objects and the template too.
  pool->Recycle(stranger);
  GamePooling::RemovePrefabPool(pool);
  frames(2);
  EXPECT_FALSE(stranger || shape || a || pool || GamePooling::GetPrefabPool("coins"));
}

TEST_F(Running, PanelsTakeOrCloneTheirViewsAndStackByTheirIds) {
  EXPECT_EQ(errorOf([] { GameUI::GetPanel<Sheet<10>>(); }), "Not found the bundle ui");
  load("ui", {{"Sheet10.xml", "<object name='View' scale='2'/>"}, {"Sheet30.xml", "<object name='View'/>"}});
  EXPECT_EQ(&GameUI::GetPanel<Sheet<10>>(), &GameUI::GetPanel<Sheet<10>>());
  GameUI::GetPanel<Sheet<30>>();
  // A view that already stands on the canvas is taken as it is; the other two are cloned from the
  // bundle.
  world::make("Sheet20", canvas);
  Sheet<20>& middle = GameUI::GetPanel<Sheet<20>>();
  for (const Ref<Object>& view : canvas.children()) story += view->name + " ";
  frames();
  // Made in the order 10, 30, 20, the views still stand by rising id, and the panels tick from the
  // highest id down.
  EXPECT_EQ(heard(), "Sheet10 Sheet20 Sheet30 30 20 10 ");
  middle.Release();
  middle.Release();
  engine->object().destroyNow();
  // The second Release() tells nothing. The game exits before the UI module releases the remaining
  // panels.
  EXPECT_EQ(heard(), "-20 exit -30 -10 ");
}

TEST_F(Running, AnAnimatorFromABundlePlaysByTheModule) {
  load("fish", {{"koi.xml",
                 "<object name='Koi'><Image/>"
                 "<plexaMobile.Anime.SpriteAnimator _clips='swim' _playOnStart='true'/></object>"},
                {"swim.xml",
                 "<plexaMobile.Anime.SpriteAnimationClip _clipName='swim' _samples='10' "
                 "_sprites='common/coin_0*'/>"}});
  const auto animator = GameResource::LoadAsset("fish", "koi")->clone(canvas).get<Anime::SpriteAnimator>();
  // 13 frames are 0.26 s. At 10 samples a second a picture lasts 0.1 s, so two changes have
  // happened and the third is still to come.
  frames(13);
  EXPECT_EQ(animator->sprite()->name, "coin_02");
}

}  // namespace
}  // namespace plexaMobile
