#pragma once

#include "framework/game/sound/game_sound_mgr.h"

// The roulette's clips by name. Beside music and single sounds it has numbered channels, each of which plays one clip.
class RL_SoundMgr : public GameSoundMgr {
 public:
  enum Channel : int32_t { kSweep = 1, kRunning, kKnock, kMoreChips };

  void music(std::string_view name, float volume = -1) { PlayBGM(name, volume); }
  void StopSoundByOrder(Channel);
  void chipLaid(bool isFirst);
  void throwBall();  // and it runs on until its channel is stopped
  void sayNumber(int number);
  void countWin();  // the same
  void clear();

 protected:
  void onStart() override { SetMusicVolume(DEF_BGM_VOLUME); }

 private:
  Routine runAfter(std::string first, std::string loop, float volume_offset);
  Run m_loop;
};
