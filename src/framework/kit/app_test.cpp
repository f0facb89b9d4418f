/*
 * Checks sound, the held button, the button table and the info page in a scene that d drives by
 * time and touches. Each test reads the outcome from the trace, from the sound sources or from
 * what d can see and tap.
 */
#include "app/sound/sound_manager.h"
#include "framework/kit/fair_test.h"
#include "framework/kit/sound/sound_player.h"
#include "framework/kit/ui/button_table.h"
#include "framework/kit/ui/info_page.h"

namespace kit {
namespace {

using plexaslib::SoundManager;

Ref<Sound> commonSound(std::string_view name) { return Bundle::folder("common")->get<Sound>(name); }

TEST_F(KitTest, MusicFadesAndTheLobbyGetsItsVolumeBack) {
  SoundPlayer::MusicFadeOut(1, note("silent "));
  SoundPlayer::Play(commonSound("jackpot_music"), true);
  // The fade-in that follows replaces this fade-out before it is over, so its callback must not
  // come.
  SoundPlayer::MusicFadeOut(1, note("never"));
  SoundPlayer::MusicFadeIn(commonSound("jackpot_music"));
  d.run(1.2);
  EXPECT_FLOAT_EQ(SoundPlayer::musicSrc()->volume, 0.85f);
  SoundPlayer::MusicFadeOut(1, note("faded"));
  d.run(0.5);
  // Half of the one second is over, so about half of 0.85 is left; the tolerance allows for the
  // length of a frame.
  EXPECT_NEAR(SoundPlayer::musicSrc()->volume, 0.42, 0.03);
  d.run(0.6);
  EXPECT_EQ(trace, "silent faded");
  EXPECT_FALSE(SoundPlayer::musicSrc()->playing());

  SoundPlayer::DelayPlay(100, commonSound("gift"));
  // Leaving the game must also drop the sound that is still waiting for its 100 ms.
  game.OnExitThemeCB();
  d.run(0.3);
  EXPECT_FALSE(SoundPlayer::soundSrc()->playing());
  EXPECT_NE(SoundManager::Instance().GetMusicVolume(), 0.85f);
}

TEST_F(KitTest, AnEffectIsRepeatedSoManyTimes) {
  const auto clip = commonSound("gift");
  SoundPlayer::AddLoop(clip, -1, 2);
  // After 1.5 lengths the second of two plays is running; after 2.1 lengths both are over.
  d.run(clip->length * 1.5);
  EXPECT_TRUE(SoundPlayer::soundSrc()->playing());
  d.run(clip->length * 0.6);
  EXPECT_FALSE(SoundPlayer::soundSrc()->playing());
}

TEST_F(KitTest, AHeldButtonFiresAgainUntilItIsDisabled) {
  CustomBtn& button = *scene::find("Fair/Button")->get<CustomBtn>();
  button.SetOnClick([&] { trace += button.bePressHold() ? 'h' : 'c'; });
  d.press("Button");
  d.run(2);
  EXPECT_EQ(trace, "");
  d.release();
  d.step();
  button.beClickMode = false;
  d.press("Button");
  d.run(1.25);
  EXPECT_EQ(trace, "cch");
  d.run(0.08);
  // The button is still pressed when it is enabled again, yet the hold must not go on: the trace
  // stays the same for two more seconds.
  button.SetEnable(false);
  button.SetEnable(true);
  d.run(2);
  EXPECT_EQ(trace, "cchh");
}

TEST_F(KitTest, AButtonTableSwitchesItsButtonsInItsNextUpdate) {
  ButtonTable& bar = *scene::one<ButtonTable>();
  // H is a button that is not seen, O one that can be tapped, X one that is seen but can't be
  // tapped.
  const auto shown = [&](const char* path) { return !d.sees(path) ? 'H' : d.canTap(path) ? 'O' : 'X'; };
  for (const auto& [states, seen] : {std::pair{"XH", "XH"}, {"DO", "XO"}, {"HX", "HX"}, {"OD", "OX"}}) {
    // Set and replaced before an update, so this state must leave nothing behind.
    bar.SetBtnStates("HH");
    bar.SetBtnStates(states);
    d.step(2);
    EXPECT_EQ((std::string{shown("Fair/Button"), shown("Bar/Second")}), seen);
  }
  // The bar has two buttons and wants one letter for each; a letter it does not know is refused
  // too.
  EXPECT_THROW(bar.SetBtnStates("O"), Error);
  EXPECT_THROW(bar.SetBtnStates("OQ"), Error);
}

TEST_F(KitTest, TheInfoPageClosesByATouchOnceItHasComeIn) {
  InfoPageCtl& info = *scene::one<InfoPageCtl>();
  bool known = false;
  info.ready = [&] { return known; };
  info.Show(true);
  d.step(2);
  EXPECT_FALSE(d.sees("Info/Page"));
  known = true;
  d.step();
  // This tap falls while the page is still coming in and must not close it; the same tap a second
  // later does.
  d.tap("Info/Page");
  info.Previous();
  EXPECT_EQ(d.read("Page/Number"), "3/3");
  d.run(1);
  d.tap("Info/Page");
  EXPECT_FALSE(d.sees("Info/Page"));
}

}  // namespace
}  // namespace kit
