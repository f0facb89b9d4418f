#pragma once

#include "platform_slots/core/slot_audio_manager.h"

namespace QEB_GAME_EX {

class MainGameHostEx;

// The host's music, "mg_music": it plays from a spin on, gives way to wins and suspense, and fades when nobody plays.
class MainGameMusic {
 public:
  explicit MainGameMusic(MainGameHostEx& host) : m_host(host) {}

  void ForcePlayMainGameBGM();
  void SetMainGameBGMLower(std::string_view situation);  // "win", "prewin" or "Alarm"
  void ForceSetMainGameBGMLower(bool half);
  void SetMainGameBGMPause(float secs) { audio::fade(m_MainGameBGM, 0, secs); }
  void SetDelayToHideMainGameBGM();
  void StopAndKillMainGameBGM();

 private:
  static constexpr float c_SmallVolume = 0, c_HalfVolume = 0.7f, c_TweenVolumeTime = 0.25f;

  MainGameHostEx& m_host;
  audio::Source m_MainGameBGM;
  Tween m_delayedHide;
};

}  // namespace QEB_GAME_EX
