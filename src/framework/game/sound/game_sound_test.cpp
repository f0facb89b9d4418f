/*
 * Checks that destroying a game's object ends the game's looping sound but not one that was
 * started outside of it.
 */
#include <gtest/gtest.h>

#include "app/sound/sound_manager.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/sound/game_sound_mgr.h"

TEST(GameSounds, EndWithTheirGameAndLeaveTheLobbysAlone) {
  Driver d{"app/Blank"};
  auto& speaker = plexaslib::SoundManager::Instance();
  // Both sounds loop, so neither can end by itself before it is checked.
  const int32_t lobbys = speaker.PlaySoundByOrder(Bundle::folder("common")->get<Sound>("coin_roll"), 0, true);
  GameSoundMgr& sounds = scene::create("Game").add<GameSoundMgr>();
  sounds.m_sFolder = "common";
  const int32_t tick = sounds.Play("tick", 0, true);
  EXPECT_TRUE(speaker.GetSoundIsPlayingByOrder(tick));
  sounds.object().destroyNow();
  EXPECT_FALSE(speaker.GetSoundIsPlayingByOrder(tick));
  EXPECT_TRUE(speaker.GetSoundIsPlayingByOrder(lobbys));
}
