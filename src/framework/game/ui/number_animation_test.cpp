#include "framework/game/ui/number_animation.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"

namespace {

struct NumberRolls : testing::Test {
  ~NumberRolls() override { world::clear(); }
  template <class T>
  T& roll(std::string shown) {
    Object& o = world::make("Number");
    label = o.add<Label>();
    label->text = std::move(shown);
    return o.add<T>();
  }
  static void eighths(int n) {  // of a second, which single precision holds exactly
    for (n *= 2; n > 0; --n) Loop::frame(0.0625);
  }
  Ref<Label> label;
  std::string said;
};

TEST_F(NumberRolls, CountEvenlyInWholeStepsAndFinishOnce) {
  PX_NumberAnimation& n = roll<PX_NumberAnimation>("");
  n.SetFinishRollingCB([this] { said += "done at " + label->text + " "; });
  n.SetTargetNumber(100.9);
  eighths(1);
  EXPECT_EQ(label->text, "12");
  eighths(3);
  EXPECT_EQ(label->text, "50");
  eighths(5);
  EXPECT_EQ(label->text, "100");
  EXPECT_EQ(said, "done at 93 ");  // the last text comes after the callback
  n.SetRollingTime(0);
  n.SetTargetNumber(-12.9);
  eighths(8);
  EXPECT_EQ(label->text, "-12");
  said.clear();
  n.SetTargetNumber(-12);
  eighths(3);
  EXPECT_EQ(said, "");
}

TEST_F(NumberRolls, AFinishedRollMayStartTheNext) {
  PX_UNumberAnimation& n = roll<PX_UNumberAnimation>("5");
  n.m_sPrefixMsg = "$";
  n.SetRollingTime(0.1);
  n.SetFinishRollingCB([&] {
    n.SetFinishRollingCB({});
    n.SetTargetNumber(1000);
  });
  n.SetTargetNumber(10);
  eighths(1);
  EXPECT_EQ(n.GetCurrentNumber(), 10);
  eighths(1);
  EXPECT_EQ(label->text, "$1,000");
}

TEST_F(NumberRolls, WhatIsAddedAtOnceMovesARunningRoll) {
  PX_UNumberAnimation& n = roll<PX_UNumberAnimation>("0");
  n.SetTargetNumber(100);
  eighths(2);
  n.AddTargetNumberNow(50);
  EXPECT_EQ(n.GetCurrentNumber(), 75);
  EXPECT_EQ(n.GetNumber(), 150);
  eighths(4);
  EXPECT_EQ(n.GetCurrentNumber(), 112);
  eighths(4);
  EXPECT_EQ(label->text, "150");
}

TEST_F(NumberRolls, ARatioChangesTheTextAlone) {
  PX_NumberAnimation& n = roll<PX_NumberAnimation>("0");
  n.SetRatio(0.01);
  n.SetNumDisplayType("F");
  n.SetTargetNumberNow(12345);
  EXPECT_EQ(label->text, "123.45");
  EXPECT_EQ(n.GetNumber(), 12345);
}

TEST_F(NumberRolls, TheFixedOneReadsItsLabelBack) {
  PX_NumberAnimation_Fix& n = roll<PX_NumberAnimation_Fix>("");
  n.m_numberStrPrefix = "$";
  n.m_numberStrPostfix = " won";
  n.SetTargetNumber(7);
  label->text = "$1,200 won";
  n.AddTargetNumber(300);
  EXPECT_EQ(n.GetNumber(), 1500);
  eighths(8);
  EXPECT_EQ(label->text, "$1,500 won");
  label->text = "$lots won";
  EXPECT_THROW(n.AddTargetNumber(1), Error);
  EXPECT_EQ(n.GetNumber(), 1500);
}

}  // namespace
