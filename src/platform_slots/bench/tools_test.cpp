#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "platform_slots/core/slot_base_func.h"
#include "platform_slots/pages/extra_bet.h"
#include "platform_slots/tools/animation_events.h"
#include "platform_slots/tools/collect_effects.h"
#include "platform_slots/tools/frame_animations.h"
#include "platform_slots/tools/image_text.h"
#include "platform_slots/tools/languages.h"
#include "platform_slots/tools/number_animation.h"
#include "platform_slots/tools/scene_utilities.h"

namespace QEB_GAME_EX {
namespace {

class PlatformTools : public testing::Test {
 protected:
  static Object& at(std::string_view path) { return *scene::find(path); }
  Driver d{"platform_bench/Tools"};
};

TEST_F(PlatformTools, ANumberCountsInEvenSteps) {
  scene::one<NumberAnimation>()->SetTargetNumberAnimationEx(2000, 2);
  d.run(1);
  EXPECT_NEAR(scene::one<NumberAnimation>()->GetCurrentNumber(), 1000, 250);
  d.run(2);
  EXPECT_EQ(d.read("Number"), "2,000");
}

TEST_F(PlatformTools, ANumberJumpsIsHurriedAndIsLocked) {
  NumberAnimation& number = *scene::one<NumberAnimation>();
  number.SetTargetNumber(500, 0.5f);
  d.run(0.4);
  EXPECT_EQ(d.read("Number"), "0");
  d.run(0.2);
  EXPECT_EQ(d.read("Number"), "500");
  number.ForceFinishAnim();  // waits for the next count
  number.SetTargetNumberAnimation(100);
  d.step();
  EXPECT_EQ(d.read("Number"), "100");
  number.SetTargetNumberAnimation(2100);
  d.run(1);
  number.SetIsForceLock(true);
  d.run(2);
  EXPECT_TRUE(number.IsFinishAnim());
  EXPECT_NEAR(number.GetCurrentNumber(), 1100, 50);
}

TEST_F(PlatformTools, ScalesLoopWithoutAnEnd) {
  at("Tools").find("Loops")->setActive(true);
  d.run(1.25);
  d.picture("platform_bench_tools.png");
  for (int round = 0; round < 2; ++round, d.run(2)) {
    EXPECT_NEAR(at("Loops/Again").scale().x, 1.25, 0.1);
    EXPECT_NEAR(at("Loops/Back").scale().x, 1.75, 0.1);
    EXPECT_NEAR(at("Loops/Pulse").scale().x, 1.5, 0.2);
  }
  EXPECT_TRUE(at("Tools").find("Late")) << "none has told of an end";
}

TEST_F(PlatformTools, FramesFollowEachOtherInTheirOrder) {
  const auto seen = [this](const char* name, size_t count) {
    std::string order;
    for (int frames = 0; frames < 100 && order.size() < count; ++frames, d.step()) {
      const char letter = at(name).get<Image>()->picture->name.at(7);  // blAck, blUe, reD
      if (!order.ends_with(letter)) order += letter;
    }
    return order;
  };
  auto& leadIn = *at("Lead in").get<SS_SpriteAnimationCom>();
  leadIn.LoopFrames.push_back(leadIn.PreOnceFrames[1]);
  leadIn.setNamePrefix("chip");
  leadIn.ResetToBeginningAndPlay();
  EXPECT_EQ(seen("Lead in", 7), "aududud");
  leadIn.m_iStartIndex = 2, leadIn.m_iEndIndex = 1, leadIn.loop = false;
  leadIn.ResetToBeginningAndPlay();
  EXPECT_EQ(seen("Lead in", 7), "du");
  EXPECT_FALSE(leadIn.enabled());

  auto& sprites = *at("Sprites").get<CVUI_Sprite_Animation>();
  sprites.mLoop = sprites.m_isReplayOnEnable = true, sprites.m_fReplayDelayTime = 1;
  sprites.Play();
  const double begun = Clock::now();
  EXPECT_EQ(seen("Sprites", 4), "auda");
  EXPECT_NEAR(Clock::now() - begun, 1.3, 0.1);
}

TEST_F(PlatformTools, LettersOfPicturesAreCentredAndUsedAgain) {
  auto& amount = *at("Amount").get<CVUI_ImageText>();
  amount.setText("1,212");
  amount.setText("1 2");
  const auto letters = at("Amount").below<Image>();
  ASSERT_EQ(letters.size(), 5u);
  EXPECT_FALSE(letters[2]->enabled());
  EXPECT_FLOAT_EQ(letters[1]->object().pos().x, letters[1]->picture->size.x / 2 + 1);
  EXPECT_FLOAT_EQ(letters[0]->object().pos().x, -letters[1]->object().pos().x);
}

TEST_F(PlatformTools, AListOfPicturesByLanguageHasADefault) {
  const auto& pictures = at("Frames").get<CVUI_ImageAnimCtrl>()->m_FrameSpriteAry;
  const LangSpriteList list{{{MultLang::ja, {}}, {MultLang::ja, pictures[0]}, {MultLang::en, pictures[1]}}, 2};
  EXPECT_EQ(list.GetLangSprite(MultLang::ja), pictures[0]);
  EXPECT_EQ(list.GetLangSprite(MultLang::th), pictures[1]);
  EXPECT_FALSE(LangSpriteList().GetLangSprite());
}

TEST(PlatformScores, AreCutShortAndNeverRoundedUp) {
  for (const auto& [score, words] :
       {std::pair{9999.9, "9,999"}, {12'045, "12K"}, {12'399, "12.3K"}, {25e6, "25M"}, {12e9, "12,000M"}})
    EXPECT_EQ(SlotBaseFunc::ScoreAbbr(score, 1, false), words);
  EXPECT_EQ(SlotBaseFunc::ScoreAbbr(12.5e9, 1, true), "12.5B");
}

TEST_F(PlatformTools, EffectsRunTheirCourseByThemselves) {
  scene::one<CameraShake>()->Shake();
  d.run(0.7);
  EXPECT_TRUE(d.sees("Drawer"));
  EXPECT_EQ(at("Relay").get<Animator>()->state().name, "Second");
  d.run(0.6);
  EXPECT_TRUE(d.sees("Late"));
  d.run(1.5);
  EXPECT_FALSE(d.sees("Drawer") || d.sees("Late"));
  EXPECT_EQ(at("Swells").scale().x, 2);
  EXPECT_EQ(at("Shakes").pos().x, 100);
  for (const char* animation : {"Sprites", "Lead in"})
    EXPECT_EQ(at(animation).get<Image>()->picture, at("Frames").get<Image>()->picture) << animation;
}

TEST_F(PlatformTools, WhatIsCollectedArrives) {
  int arrived = 0;
  scene::one<CollectMoveEffectCtrl>()->ShowFly({300, 0}, [&arrived] { ++arrived; }, {});
  scene::one<IconFlyer>()->Event_OneIconFinished.add([&arrived](IconFlyer&) { ++arrived; });
  scene::one<IconFlyer>()->Play({300, 0}, at("Stream"), at("Tools").get<Pool>());
  scene::one<ShowPlusValueTextCtrl>()->ShowText("+5", 0);
  d.run(0.25);
  EXPECT_GT(at("Flight/Flies").worldPos().y, 20);
  d.run(2);
  EXPECT_EQ(arrived, 5);
}

TEST_F(PlatformTools, TheExtraBetIsOfferedUntilThePlayerSaysNeverAgain) {
  std::string saved;
  Subscriptions platform;
  platform.provide(gdk().Event_SavePlayerPrefs, [&saved](std::string, std::string value) { saved = value; });
  platform.provide(gdk().Event_GetPlayerPrefs, [&saved](std::string) { return saved; });
  SlotGameDataEx::s_fExtraBetValue = 25;
  ExtraBetTipWindowCtrl& offer = *at("Tools").first<ExtraBetTipWindowCtrl>();
  int done = 0;
  offer.ShowTip([&done] { ++done; });
  offer.OnClickTipUnshow();
  offer.OnClickOK();
  EXPECT_EQ(done, 0);
  d.run(1);
  offer.ShowTip([&done] { ++done; });
  EXPECT_EQ(done, 2);
}

}  // namespace
}  // namespace QEB_GAME_EX
