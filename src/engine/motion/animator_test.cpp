#include "engine/motion/animator.h"

#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"

namespace eng {

static std::string g_told;

struct TestDoor : Component {
  float width = 0;
  std::string sign;
  void creak(int n) { g_told += "creak" + std::to_string(n) + " "; }
  void hide() {
    g_told += "hide ";
    object().setActive(false);
  }
  FIELDS(width, sign) METHODS(creak, hide)
};
struct TestScript : StateScript {
  std::string word;
  void onEnter(Animator&, const Motion& m) override { g_told += word + "+" + m.name + " "; }
  void onExit(Animator&, const Motion& m) override { g_told += word + "-" + m.name + " "; }
  FIELDS(word)
};

namespace {

struct Animators : testing::Test {
  Object& door = world::make("Door");
  Object& wing = world::make("Wing", door);
  Animator& animator = door.add<Animator>();
  Animators() {
    g_told.clear();
    door.add<TestDoor>();
    animator.entered.add([](std::string s) { g_told += "in:" + s + " "; });
    animator.left.add([](std::string s) { g_told += "out:" + s + " "; });
  }
  ~Animators() override { world::clear(); }
  static void frames(int n) {
    while (n-- > 0) Loop::frame(0.02);
  }
};

TEST_F(Animators, StatesMoveObjectsTellTheirEventsAndFollowEachOther) {
  animator.controller = Controller::read(R"x(
    <Animator>
      <state name="Shut" length="1" loops="true"><go to="Open" when="Lit >= 2; !Storm"/></state>
      <state name="Open" events="0.04 creak(1); 0.1 TestDoor.creak(2)">
        <track of="Wing" field="angles" keys="0: 0; 0.1: 90 Linear"/>
        <track field="TestDoor.width" keys="0: 0; 0.04: 10; 0.08: 10"/>
        <track field="TestDoor.sign" keys="0: 1; 0.06: not today"/>
        <TestScript word="x"/>
        <go to="Shut" at="1"/>
      </state>
    </Animator>)x",
                                         "harbour");
  animator.set("Lit", 2);
  animator.set("Storm", 1);
  frames(2);
  EXPECT_EQ(animator.state().name, "Shut");
  animator.set("Storm", 0);
  frames(2);  // in the first it enters, in the second it moves
  EXPECT_NEAR(wing.angles().z, 18, 0.01f);
  EXPECT_NEAR(door.get<TestDoor>()->width, 5, 0.01f);
  EXPECT_EQ(door.get<TestDoor>()->sign, "1");
  EXPECT_EQ(g_told, "in:Shut out:Shut x+Open in:Open ");
  g_told.clear();
  animator.set("Lit", 0);
  frames(4);
  EXPECT_NEAR(wing.angles().z, 90, 0.01f);
  EXPECT_EQ(door.get<TestDoor>()->sign, "not today");
  EXPECT_EQ(g_told, "creak1 creak2 x-Open out:Open in:Shut ");
}

TEST_F(Animators, PlaysAtOnceFromAnywhereAndBackwards) {
  animator.controller = Controller::read(R"x(
    <Animator>
      <state name="Idle"/>
      <state name="Grow" length="0.1" speed="Way" events="0 creak(0); 0.1 creak(9)">
        <track of="." field="at" keys="0: 0 0; 0.1: 100 0"/>
      </state>
    </Animator>)x",
                                         "");
  animator.play("Grow", 0.5f);
  animator.step(0);
  EXPECT_FLOAT_EQ(door.pos().x, 50);
  animator.play("Grow", 1);
  animator.set("Way", -1);
  frames(2);
  EXPECT_NEAR(door.pos().x, 60, 0.01f);
  EXPECT_NEAR(animator.state().time, 0.6f, 0.001f);
  EXPECT_EQ(g_told, "in:Grow out:Grow in:Grow ");
}

TEST_F(Animators, AnEventThatHidesTheAnimatorIsItsLastOfTheMoment) {
  animator.controller = Controller::read(R"x(
    <Animator>
      <state name="Open" length="0.04" events="0.04 creak(1); 0.04 hide; 0.04 creak(2)"><go to="Shut"/></state>
      <state name="Shut"/>
    </Animator>)x",
                                         "");
  frames(5);
  EXPECT_EQ(g_told, "in:Open creak1 hide ");
  door.setActive(true);
  frames(1);
  EXPECT_EQ(g_told, "in:Open creak1 hide out:Open in:Shut ");
}

TEST_F(Animators, WhatIsNotThereLastsHalfASecondAndIsLeft) {
  animator.play("Win");
  frames(25);
  EXPECT_EQ(animator.state().name, "Win");
  EXPECT_GE(animator.state().time, 0.999f);
  EXPECT_EQ(g_told, "in:Win ");
  frames(1);
  EXPECT_EQ(g_told, "in:Win out:Win ");
  EXPECT_GE(animator.state().time, 0.999f);
}

TEST(Controllers, SayWhatIsWrongWithThem) {
  const std::pair<const char*, const char*> rows[] = {
      {R"(<Animator><state name="A"><go to="B"/></state></Animator>)", "state 'A': there is no state 'B' to go to"},
      {R"(<Animator><state name="A" script="Nobody"/></Animator>)", "state 'A': there is no class Nobody"},
      {R"(<Animator><state name="A"><track field="at" keys="0: 1 2; 1: 3"/></state></Animator>)",
       "state 'A': the keys of 'at' differ in their count of numbers"},
      {R"(<Animator><state name="A" events="soon Door.open"/></Animator>)", "state 'A': 'soon' is no number"}};
  for (const auto& [xml, message] : rows) {
    std::string said = "nothing";
    try {
      Controller::read(xml, "");
    } catch (const Error& e) {
      said = e.what();
    }
    EXPECT_EQ(said, message);
  }
}

}  // namespace
}  // namespace eng

REGISTER_COMPONENT(eng::TestDoor)
REGISTER_COMPONENT(eng::TestScript)
