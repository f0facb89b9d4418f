/*
 * Checks the timing of win effects and of a fading sound in a scene run by the test driver. The
 * first test plays several kinds of win one after another on the same SlotAwardManager, comparing
 * the text shown, the sound and the time until s_FinishEvent. The second follows one fade to just
 * before and just after its end. The driver is made first, as the objects are then looked up in
 * its scene.
 */
#include "platform_slots/demo/slot_award_manager.h"

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"

namespace VyrnSlotGame {

using QEB_GAME_EX::WinType;

TEST(SlotAwards, EachKindOfWinLastsItsTimeAndALoopEndsWithIt) {
  const struct {
    WinType type;
    float odds;
    bool isInFreeGame, hasSpecialStatus;
    const char* shown;
    // From PlayEffect to the finish event. The 2 in the sums is what a SuperWin takes even with no
    // effect to show.
    double secs;
  } cases[] = {{WinType::NoWin, 0, false, false, "", 0},
               {WinType::SmallWin, 5, false, false, "SmallWin", 0},
               {WinType::SmallWin, 5, true, false, "SmallWin", 1.5},
               {WinType::SmallWin, 5, false, true, "BigWin", 1.5 + 2},
               {WinType::MegaWin, 30, false, false, "MegaWin", 15 + 2},
               {WinType::SuperWin, 60, false, false, "", 2}};  // the scene has no effect for it
  Driver d("platform_bench/Awards");
  SlotAwardManager& awards = *scene::one<SlotAwardManager>();
  for (const auto& c : cases) {
    SCOPED_TRACE(&c - cases);
    bool isOver = false;
    // Declared after isOver and so destroyed before it: the static event never keeps a handler
    // that points to a flag which is gone.
    QEB_GAME_EX::Subscriptions heard;
    heard.add(SlotAwardManager::s_FinishEvent, [&isOver] { isOver = true; });
    const double begun = Clock::real();
    awards.SetSpecialWinStatus(c.hasSpecialStatus);
    awards.PlayEffect(
        {.m_bIsSpecialGame = c.isInFreeGame, .m_dThisWin = 500, .m_WinType = c.type, .m_fWinOdds = c.odds});
    // Looked up before the driver runs on, so the effect has to be there as soon as PlayEffect
    // returns.
    const auto effect = scene::one<TestWinEffectCtrl>();
    EXPECT_EQ(effect ? effect->m_WinText->text : "", c.shown);
    EXPECT_EQ(awards.m_AudioCtrl->IsPlaying(), bool(effect));
    d.until([&] { return isOver; });
    EXPECT_NEAR(Clock::real() - begun, c.secs, 0.15);
    EXPECT_EQ(awards.m_AudioCtrl->IsPlaying() && awards.object().get<SoundSource>()->sound->name == "tick",
              c.isInFreeGame)
        << "a free game's closing sound";
    // Gives the closing sound of a free game time to run out; a loop left over would still be
    // heard after it.
    d.run(1);
    EXPECT_FALSE(awards.m_AudioCtrl->IsPlaying());
    awards.ResetWinEffect();
  }
}

TEST(SlotAwards, ASoundFadesAtTheSameRateFromAnyVolume) {
  Driver d("platform_bench/Awards");
  AudioCtrl& sound = *scene::one<AudioCtrl>();
  sound.setAudioClip(scene::one<SlotAwardManager>()->m_WinAudioDic.at(0).sound);
  sound.Play(true, 0.5f);
  // At volume 0.5 the fade takes 2 * 0.5 = 1 second, so the sound still plays at 0.9 and has
  // stopped at 1.1. Without the scaling it would play until 2.
  sound.CoroutineFadeOut(2);
  d.run(0.9);
  EXPECT_TRUE(sound.IsPlaying());
  d.run(0.2);
  EXPECT_FALSE(sound.IsPlaying());
}

}  // namespace VyrnSlotGame
