#include <gtest/gtest.h>

#include "app/engine/game_engine.h"
#include "app/sound/audio_mgr.h"
#include "app/sound/sound_manager.h"
#include "app/sound/sound_player.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"

namespace {

using plexaslib::SoundManager;
using plexaslib::SoundPlayer;

struct SoundTest : testing::Test {
  Driver d{"app/Blank"};
  SoundManager& sounds = SoundManager::Instance();
  Ref<SoundSource> music = scene::find("SoundManager/musicAudioSource")->get<SoundSource>();
  Ref<Sound> coin = clip("coin_roll"), win = clip("win_large"), click = clip("click");  // 1.2, 6.4 and 0.2 s
  static Ref<Sound> clip(const char* name) { return Bundle::folder("common")->get<Sound>(name); }
};

TEST_F(SoundTest, OneMusicFadesOutBeforeTheNextFadesIn) {
  sounds.SetMusicVolume(0.8f);
  sounds.PlayMusic(coin);
  sounds.PlayFadeMusic(win, 1, 2);
  d.run(0.5);
  EXPECT_EQ(music->sound, coin);
  EXPECT_NEAR(music->volume, 0.4f, 0.02f);
  d.run(0.52);
  EXPECT_EQ(music->sound, win);
  d.run(1);
  EXPECT_NEAR(music->volume, 0.4f, 0.02f);
  d.run(1.1);
  EXPECT_FLOAT_EQ(music->volume, 0.8f);
  sounds.FadeOutMusic(1);
  d.run(1.1);
  EXPECT_FALSE(sounds.GetMusicIsPlaying());
  EXPECT_FLOAT_EQ(music->volume, 0.8f);
}

TEST_F(SoundTest, MusicThatIsAskedForDuringAFadeOutStays) {
  sounds.PlayMusic(coin);
  sounds.FadeOutMusic(1);
  d.run(0.5);
  sounds.PlayMusic(win);
  d.run(1);
  EXPECT_EQ(music->sound, win);
  EXPECT_TRUE(sounds.GetMusicIsPlaying());
  sounds.FadeOutMusic(1);
  sounds.FadeInMusic(coin, 1);
  EXPECT_EQ(music->sound, win);
  d.run(1.5);
  EXPECT_EQ(music->sound, coin);
  EXPECT_GT(music->volume, 0);
}

TEST_F(SoundTest, NothingIsLouderThanThePlayerWants) {
  sounds.SetSoundVolume(1.5f);
  EXPECT_EQ(sounds.GetSoundVolume(), 1);
  sounds.SetMusicVolume(-0.2f);
  sounds.FadeInMusic(coin, 0);
  EXPECT_EQ(music->volume, 0);
  sounds.SetMusicVolume(0.5f);
  sounds.SetWeak(true);
  EXPECT_FLOAT_EQ(music->volume, 0.15f);

  sounds.SetSoundMute(true);
  GameEngine::focus(false);
  EXPECT_TRUE(music->mute);
  EXPECT_TRUE(SoundPlayer::globalMusicMute);
  EXPECT_FALSE(sounds.GetMusicIsMute());
  GameEngine::focus(true);
  EXPECT_FALSE(music->mute);
  EXPECT_TRUE(SoundPlayer::globalSoundMute);

  sounds.UpdateOptionSetting();
  sounds.object().destroyNow();
  EXPECT_EQ(SoundManager::Instance().GetSoundVolume(), 0.5f) << "a game may have faded it";
  EXPECT_TRUE(SoundManager::Instance().GetSoundIsMute());
}

TEST_F(SoundTest, ChannelsGrowWhenAllAreBusy) {
  sounds.SetSoundVolume(0);
  for (int i = 0; i < 10; ++i) EXPECT_EQ(sounds.PlaySoundByOrder(coin, i * 0.1f), i);
  EXPECT_FLOAT_EQ(sounds.GetSoundVolumeByOrder(0), 0.1f);
  EXPECT_FLOAT_EQ(sounds.GetSoundVolumeByOrder(4), 0.4f);
  EXPECT_EQ(sounds.PlaySoundByOrder(8, win), 8);
  EXPECT_EQ(sounds.PlaySoundByOrder(9, win), -1);
  EXPECT_EQ(sounds.PlaySoundByOrder(-1, win), -1);
  EXPECT_EQ(sounds.PlaySoundByOrder(nullptr), -1);
  Clock::scale = 0.1f;
  d.run(1.3);
  Clock::scale = 1;
  EXPECT_FALSE(sounds.GetSoundIsPlayingByOrder(0));
  EXPECT_TRUE(sounds.GetSoundIsPlayingByOrder(8));
  sounds.StopSound(true);
  EXPECT_EQ(sounds.PlaySoundByOrder(8, win), -1);
}

TEST_F(SoundTest, APauseEndsWithWhatItStopped) {
  sounds.PlayMusic(win);
  const int32_t roll = sounds.PlaySoundByOrder(coin, 0, true), stopped = sounds.PlaySoundByOrder(coin, 0, true);
  sounds.StopSoundbyOrder(stopped);
  sounds.SetPause(true);
  sounds.SetPause(true);
  d.run(10);
  EXPECT_FALSE(sounds.GetMusicIsPlaying());
  EXPECT_EQ(sounds.PlaySoundByOrder(click), stopped);  // a paused channel is not free
  d.run(1);
  sounds.SetPause(false);
  EXPECT_TRUE(sounds.GetMusicIsPlaying());
  EXPECT_TRUE(sounds.GetSoundIsPlayingByOrder(roll));
  EXPECT_FALSE(sounds.GetSoundIsPlayingByOrder(stopped));
  sounds.RemoveMusic();
  sounds.SetPause(false);
  EXPECT_FALSE(sounds.GetMusicIsPlaying());
}

TEST_F(SoundTest, KnowsCommonSoundsByKey) {
  EXPECT_TRUE(sounds.AddSoundToDic("Click", "click"));
  EXPECT_FALSE(sounds.AddSoundToDic("Click", "back"));
  EXPECT_FALSE(sounds.AddSoundToDic("None", "there_is_none"));
  EXPECT_EQ(sounds.GetSoundFromDic("Click"), click);
  EXPECT_FALSE(sounds.GetSoundFromDic("None"));
  sounds.playSoundFromDic("Super");
  EXPECT_TRUE(sounds.GetSoundIsPlayingByOrder(0));
}

// --- sounds under keys

int units() {
  int n = 0;
  for (const Ref<SoundSource>& s : scene::all<SoundSource>()) n += s->object().name == "SoundUnit";
  return n;
}

TEST_F(SoundTest, AtMostElevenOfOneShortSound) {
  for (int i = 0; i < 20; ++i) SoundPlayer::PlaySound(i, click);
  EXPECT_EQ(units(), 11);
  SoundPlayer::PlaySound(20, click, 1, true);
  d.run(0.5);
  EXPECT_EQ(units(), 1);
}

TEST_F(SoundTest, UnitsFollowKeysFadesAndVolumes) {
  sounds.SetSoundVolume(0.5f);
  SoundPlayer::PlaySound(1, win, 0.8f);
  SoundPlayer::PlayMusic(2, coin, 1, true);
  const Ref<SoundSource> loud = SoundPlayer::GetAudioSource(win), loop = SoundPlayer::GetAudioSource(coin);
  EXPECT_FLOAT_EQ(loud->volume, 0.4f);
  SoundPlayer::Fadeout(1, 2);
  sounds.SetSoundMute(true);
  d.run(1);
  EXPECT_NEAR(loud->volume, 0.2f, 0.01f);
  EXPECT_TRUE(loud->mute && !loop->mute);
  d.run(1.1);
  EXPECT_FALSE(loud);
  SoundPlayer::Pause(2);
  d.run(3);
  EXPECT_TRUE(loop);
  SoundPlayer::Stop(coin);
  d.step(2);
  EXPECT_FALSE(loop);
}

TEST_F(SoundTest, ASourcesSoundIsPlayedAgainByItsUnit) {
  auto& bell = scene::create("Bell").add<SoundSource>();
  bell.sound = click;
  for (int i = 0; i < 3; ++i) {
    SoundPlayer::PlaySound(bell);
    d.run(0.3);
    EXPECT_FALSE(SoundPlayer::isPlaying(click));
  }
  EXPECT_EQ(units(), 1);
  scene::load("app/Blank");
  d.step(2);
  SoundPlayer::PlaySound(click);
  EXPECT_TRUE(SoundPlayer::isPlaying(click));
}

// --- the channels beside the sound manager

TEST(AudioMgrTest, PlaysMusicFromAPlaceOnceItIsLoaded) {
  Driver d("app/Blank");
  auto& audio = AudioMgr::Instance();
  const Ref<Sound> win = Bundle::folder("common")->get<Sound>("win_large");
  audio.SetMusicPlay(AudioMgr::eAT_BGSource, win, false, 6);
  d.run(0.3);
  EXPECT_NEAR(audio.GetNowPlayTime(AudioMgr::eAT_BGSource), 6.3f, 0.03f);
  d.run(0.3);
  EXPECT_EQ(audio.GetNowPlayTime(AudioMgr::eAT_BGSource), 0);
}

}  // namespace
