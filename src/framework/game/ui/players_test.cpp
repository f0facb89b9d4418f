#include <gtest/gtest.h>

#include "app/version.h"
#include "engine/core/world.h"
#include "framework/game/ui/animator_ctrl.h"
#include "framework/game/ui/confirm_failure.h"
#include "framework/game/ui/debug_aids.h"
#include "framework/game/ui/effect_players.h"

namespace {

struct EffectPlayers : testing::Test {
  Object& thing = world::make("Thing");
  Atlas atlas;
  Picture pictures[3];
  std::string said;
  EffectPlayers() {
    for (int i = 0; i < 3; ++i) {
      pictures[i].name = "spark_" + std::to_string(i);
      atlas.pictures.emplace_back(pictures[i]);
    }
  }
  ~EffectPlayers() override { world::clear(); }
  static void run(double secs) {
    for (int i = 0; i < int(secs * 50 + 0.5); ++i) Loop::frame(0.02);
  }
};

TEST_F(EffectPlayers, AStateIsWatchedToItsFirstEnd) {
  Batch batch;
  Animator& a = thing.add<Animator>();
  a.controller = Controller::read(
      R"(<Animator><state name="Idle" length="0.2" loops="true"/><state name="Win" length="0.4"/></Animator>)", "");
  pX_AnimatorCtrl& ctrl = thing.add<pX_AnimatorCtrl>();
  batch.wake();
  run(0.1);
  EXPECT_EQ(ctrl.m_szDefultClipName, "Idle");
  EXPECT_FALSE(a.enabled());
  ctrl.SetClip("Win", true, [&] { said += a.state().name + " "; });
  run(0.36);
  EXPECT_EQ(said, "");
  run(0.1);
  EXPECT_EQ(said, "Win ");
  ctrl.ResetToBeginingAndPlay();  // loops, and yet ends once
  run(1);
  EXPECT_EQ(said, "Win Idle ");
}

TEST_F(EffectPlayers, ASparkleComesBackEverySomeSeconds) {
  Batch batch;
  thing.add<Image>().atlas = atlas;
  PX_AnimationAtlas& timer = world::make("Timer").add<PX_AnimationAtlas>();
  timer.m_gameObject = thing;
  timer.playOnceAfterTime = 3;
  timer.delayTimeAfterStart = 5;
  batch.wake();
  std::string when;
  bool was = false;
  for (int i = 0; i < 550; ++i) {
    Loop::frame(0.02);
    const auto sparkle = thing.get<pX_UISpriteAnimation>();
    const bool now = sparkle->enabled() && sparkle->isPlaying();
    if (now && !was) when += std::to_string((i + 1) / 50) + " ";
    was = now;
  }
  EXPECT_EQ(when, "5 8 ");
}

TEST_F(EffectPlayers, ASymbolsEffectHidesItselfAtItsEnd) {
  thing.add<Image>().atlas = atlas;
  thing.add<pX_UISpriteAnimation>().Pause();
  auto& effect = thing.add<SymbolEffectlVersion00>();
  run(0.1);
  EXPECT_TRUE(thing.active());
  EXPECT_TRUE(effect.PlayAnimation());
  run(0.06);
  EXPECT_TRUE(thing.active());
  run(0.1);
  EXPECT_FALSE(thing.active());
}

TEST_F(EffectPlayers, APanelFadesFromWhereItStands) {
  Panel& panel = thing.add<Panel>();
  panel.alpha = 0.5f;
  auto& box = thing.add<pX_ConfirmFailure>();
  box.fadeOut();
  run(0.25);
  EXPECT_NEAR(panel.alpha, 0.25f, 0.03f);
  run(0.3);
  EXPECT_EQ(panel.alpha, 0);
}

TEST_F(EffectPlayers, TheLastErrorsShowInATestBuildOnly) {
  thing.add<pX_DebugErrorTrace>();
  EXPECT_FALSE(thing.active());
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  Object& screen = world::make("Trace");
  Batch batch;
  Label& label = screen.add<Label>();
  auto& trace = screen.add<pX_DebugErrorTrace>();
  trace.m_txtLogTrace = label;
  trace.m_btnClear = screen.add<Button>();
  batch.wake();
  for (int i = 1; i <= 7; ++i) log::write(log::Failure, "error " + std::to_string(i));
  log::write(log::Warning, "only a warning");
  run(0.02);
  std::string order;
  for (size_t at = 0; (at = label.text.find("error ", at)) != std::string::npos; at += 7) order += label.text[at + 6];
  EXPECT_EQ(order, "765432");
  screen.get<Button>()->click();
  run(0.02);
  EXPECT_EQ(label.text, "");
}

}  // namespace
