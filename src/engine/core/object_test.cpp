#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"

namespace eng {
namespace {

using Lines = std::vector<std::string>;
Lines g_seen;
void seen(std::string line) { g_seen.push_back(std::move(line)); }

struct Teller : Component {  // writes down which hooks ran
  std::string name;
  Callback<void()> whenEnabled, whenUpdated;
  Ref<Teller> friendly;
  Event<int> rung;
  int heard = 0;
  void hear(int n) { heard = n; }
  void onCreate() override { seen(name + " create"); }
  void onEnable() override {
    seen(name + " enable");
    if (whenEnabled) whenEnabled();
  }
  void onStart() override { seen(name + " start"); }
  void onUpdate() override {
    if (whenUpdated) whenUpdated();
  }
  void onDisable() override { seen(name + " disable"); }
  void onDestroy() override { seen(name + " destroy"); }
  FIELDS(name, friendly, rung)
  METHODS(hear)
};

struct World_ : testing::Test {
  std::vector<std::string> failures;
  Callback<void(log::Level, std::string_view)> listener = {this, &World_::onLine};
  void onLine(log::Level level, std::string_view line) {
    if (level == log::Failure) failures.emplace_back(line);
  }
  World_() {
    g_seen.clear();
    log::written.add(listener);
  }
  ~World_() override {
    world::clear();
    log::written.remove(listener);
  }
  static Teller& teller(std::string name, Ref<Object> parent = {}) {
    Batch batch;
    Teller& t = world::make(name, parent).add<Teller>();
    t.name = std::move(name);
    batch.wake();
    return t;
  }
  static void frames(int n) {
    while (n-- > 0) Loop::frame(0.02);
  }
};
using Objects = World_;
using Routines = World_;

TEST_F(Objects, HooksRunInsideTheCallThatCausesThemAndStartFollows) {
  Batch batch;
  Teller& a = teller("a");
  Teller& b = teller("b", a.object());
  b.setEnabled(false);
  EXPECT_EQ(g_seen, Lines{});
  batch.wake();
  EXPECT_EQ(g_seen, (Lines{"a create", "a enable", "b create"}));
  g_seen.clear();
  frames(1);
  b.setEnabled(true);
  a.object().setActive(false);
  EXPECT_EQ(g_seen, (Lines{"a start", "b enable", "a disable", "b disable"}));
  g_seen.clear();
  a.object().setActive(true);
  frames(1);
  EXPECT_EQ(g_seen, (Lines{"a enable", "b enable", "b start"}));
}

TEST_F(Objects, ACallbackMayDestroyItsOwner) {
  Teller& a = teller("a");
  const Ref<Teller> held = a;
  int after = 0;
  a.whenUpdated = [&] {
    a.object().destroyNow();
    EXPECT_FALSE(held);
    a.name = "its memory is still there";
    ++after;
  };
  frames(3);
  EXPECT_EQ(after, 1);
  EXPECT_THROW((void)held->heard, NullRef);
  EXPECT_EQ(g_seen, (Lines{"a create", "a enable", "a start", "a disable", "a destroy"}));
}

TEST_F(Objects, DestroyWaitsForTheEndOfTheFrame) {
  Object& parent = world::make("parent");
  Object& child = world::make("child", parent);
  child.destroy();
  EXPECT_EQ(parent.children().size(), 1u);
  frames(1);
  EXPECT_EQ(parent.children().size(), 0u);
}

TEST_F(Objects, AnErrorInAHookIsToldAndTheOthersGoOn) {
  Teller& a = teller("a");
  Teller& b = teller("b");
  int updates = 0;
  a.whenUpdated = [&] { a.friendly->heard = 1; };
  b.whenUpdated = [&] { ++updates; };
  frames(1);
  EXPECT_EQ(updates, 1);
  ASSERT_EQ(failures.size(), 1u);
  EXPECT_NE(failures[0].find("onUpdate (a): there is no "), std::string::npos) << failures[0];
}

TEST_F(Objects, ACloneKeepsValuesAndPointsInsideItself) {
  Teller& a = teller("a");
  Teller& b = teller("b", a.object());
  Teller& outside = teller("outside");
  a.friendly = b;
  b.friendly = outside;
  a.object().setPos({3, 4});
  a.heard = 7;  // not in FIELDS
  const Fields fields = fieldsOf(a);
  ASSERT_TRUE(world::bindEvent(a, *fields.find("rung"), b, "hear", nullptr));
  EXPECT_FALSE(world::bindEvent(a, *fields.find("rung"), b, "sing", nullptr));

  Object& twin = a.object().clone({});
  const Ref<Teller> a2 = twin.get<Teller>(), b2 = twin.find("b")->get<Teller>();
  EXPECT_EQ(a2->friendly, b2);
  EXPECT_EQ(b2->friendly, Ref<Teller>(outside));
  EXPECT_EQ(a2->heard, 0);
  EXPECT_EQ(twin.pos(), (Vec3{3, 4}));
  a2->rung(5);
  EXPECT_EQ(b2->heard, 5);
  EXPECT_EQ(b.heard, 0);
}

TEST_F(Objects, PlacesGoThroughTurnedAndScaledParents) {
  Object& parent = world::make("parent");
  parent.setPos({100, 50});
  parent.setAngles({0, 0, 90});
  parent.setScale({2, 2, 1});
  Object& child = world::make("child", parent);
  child.setPos({10, 0});
  EXPECT_NEAR(child.worldPos().x, 100, 1e-4);
  EXPECT_NEAR(child.worldPos().y, 70, 1e-4);
  child.setParent(nullptr, Keep::World);
  EXPECT_NEAR(child.pos().y, 70, 1e-4);
  EXPECT_NEAR(child.angles().z, 90, 1e-3);
  child.setAngles({0, 0, -30});
  EXPECT_EQ(child.angles().z, 330);
}

TEST_F(Objects, AnchorsFollowTheParentsRectangle) {
  Object& parent = world::make("parent");
  parent.setSize({1000, 600});
  Object& bar = world::make("bar", parent);
  bar.setAnchors({0, 1}, {1, 1});
  bar.setPivot({0.5f, 1});
  bar.setGrow({-20, 80});
  bar.setAnchored({0, -5});
  EXPECT_EQ(bar.size(), (Vec2{980, 80}));
  EXPECT_EQ(bar.pos(), (Vec3{0, 295}));
  parent.setSize({1200, 640});
  EXPECT_EQ(bar.size(), (Vec2{1180, 80}));
  EXPECT_EQ(bar.corners()[2], (Vec3{590, 315}));
}

Routine nested(Lines* out) {
  out->push_back("in");
  co_await frame();
  out->push_back("out");
}
Routine outer(Lines* out) {
  out->push_back("begin");
  co_await nested(out);
  out->push_back("back");
  co_await seconds(0);
  out->push_back("end");
}

TEST_F(Routines, RunAtOnceToTheFirstWaitAndNestWithinTheFrame) {
  Teller& a = teller("a");
  Lines out;
  const auto run = a.start(outer(&out));
  EXPECT_EQ(out, (Lines{"begin", "in"}));
  frames(1);
  EXPECT_EQ(out, (Lines{"begin", "in", "out", "back"}));
  EXPECT_TRUE(run.running());
  frames(1);
  EXPECT_EQ(out.back(), "end");
  EXPECT_FALSE(run.running());
}

Routine count(int* n) {
  for (;; ++*n) co_await frame();
}

TEST_F(Routines, SurviveADisabledComponentAndNotAnInactiveObject) {
  Teller& a = teller("a");
  int n = 0;
  const auto run = a.start(count(&n));
  a.setEnabled(false);
  frames(2);
  EXPECT_EQ(n, 2);
  a.object().setActive(false);
  EXPECT_FALSE(run.running());
  EXPECT_FALSE(a.start(count(&n)).running());
  a.object().setActive(true);
  frames(2);
  EXPECT_EQ(n, 2);
}

Routine stopsItself(Teller* owner, Lines* out) {
  co_await frame();
  owner->stopAll();
  owner->start(nested(out));
  out->push_back("rest of the step");
  co_await frame();
  out->push_back("never");
}

TEST_F(Routines, StopAllFromInsideLetsTheStepEndAndKeepsWhatStartsAfterIt) {
  Teller& a = teller("a");
  Lines out;
  a.start(stopsItself(&a, &out));
  frames(4);
  EXPECT_EQ(out, (Lines{"in", "rest of the step", "out"}));
}

Routine fails() {
  co_await frame();
  throw Error("the reel is gone");
}
Routine waitsForFailure(Lines* out) {
  co_await fails();
  out->push_back("never");
}

TEST_F(Routines, AnErrorEndsTheRoutineAndAllThatWaitForIt) {
  Teller& a = teller("a");
  Lines out;
  const auto run = a.start(waitsForFailure(&out));
  frames(2);
  EXPECT_FALSE(run.running());
  EXPECT_EQ(out, Lines{});
  ASSERT_EQ(failures.size(), 1u);
  EXPECT_NE(failures[0].find("the reel is gone"), std::string::npos);
}

Routine waits(Wait wait, int64_t* ended) {
  co_await std::move(wait);
  *ended = Clock::frame();
}

TEST_F(Routines, WaitsEndAtTheFirstFrameAtWhichTheyHold) {
  Teller& a = teller("a");
  int64_t half = 0, real = 0, end = 0, step = 0;
  const int64_t begin = Clock::frame();
  a.start(waits(seconds(0.5), &half));
  a.start(waits(realSeconds(0.5), &real));
  a.start(waits(endOfFrame(), &end));
  a.start(waits(fixedStep(), &step));
  frames(5);
  Clock::scale = 0.5f;
  frames(60);
  Clock::scale = 1;
  EXPECT_EQ(half - begin, 45);
  EXPECT_EQ(real - begin, 25);
  EXPECT_EQ(end - begin, 1);
  EXPECT_EQ(step - begin, 1);
}

TEST_F(Routines, DelayedCallsOutliveTheirObjectsPauseAndAreCancelledByMethod) {
  struct Counter : Component {
    int once = 0, often = 0;
    void one() { ++once; }
    void many() { ++often; }
  };
  Counter& c = world::make("c").add<Counter>();
  c.invoke({&c, &Counter::one}, 0);
  EXPECT_TRUE(c.isInvoking({&c, &Counter::one}));
  c.invoke({&c, &Counter::many}, 0.1, 0.04);
  c.object().setActive(false);
  frames(1);
  EXPECT_EQ(c.once, 1);
  frames(8);  // at 0.10, 0.14 and 0.18
  EXPECT_EQ(c.often, 3);
  c.cancelInvoke({&c, &Counter::many});
  frames(10);
  EXPECT_EQ(c.often, 3);
}

TEST(Callbacks, AreEqualByObjectAndMethodAndGoSilentWithTheirOwner) {
  struct Ear : Thing {
    int heard = 0;
    void hear(int n) { heard += n; }
    void listen() { heard += 100; }
  };
  Event<int> event;
  auto* ear = new Ear;
  event.add({ear, &Ear::hear});
  event.add({ear, &Ear::listen});
  event(1);
  EXPECT_EQ(ear->heard, 101);
  event.remove({ear, &Ear::listen});
  event.add({ear, [&](int) { event.clear(); }});  // changes the list that runs
  event.add({ear, &Ear::hear});
  event(1);
  EXPECT_EQ(ear->heard, 103);
  EXPECT_FALSE(event);
  event.add({ear, &Ear::hear});
  delete ear;
  event(1);
}

struct Weather {
  ENUM(Wind, int16_t, CALM, STORM = 5, GALE, LAST = GALE, LETTER = 'A')
  Wind wind = CALM;
  int8_t degrees = 0;
  std::vector<float> waits;
  FIELDS(wind, sized(waits, 3), degrees)
};

TEST(FieldLists, NameValuesAndMarks) {
  Weather w;
  Fields f;
  Access::fields<Weather>(&w, f);
  ASSERT_EQ(f.list.size(), 3u);
  EXPECT_EQ(f.list[1].name, "waits");
  EXPECT_EQ(f.list[1].mark, 3);
  f.find("degrees")->setNumber(-3.9);
  EXPECT_EQ(w.degrees, -3);
  f.find("wind")->setNumber(Weather::GALE);
  EXPECT_EQ(enumName(w.wind), "GALE");
  int64_t value = 0;
  EXPECT_TRUE(valueIn(f.list[0].type->names, "LETTER", value));
  EXPECT_EQ(value, 'A');
}

}  // namespace
}  // namespace eng

REGISTER_COMPONENT(eng::Teller)
