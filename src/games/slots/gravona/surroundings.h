#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// The game runs by itself as yet: these keep the places of the application's sound and the lobby's loading screen.
namespace gravona {

struct SoundManager : Component {
  static Ref<SoundManager> Instance() { return {}; }
  void PlayMusic(Ref<Sound>) {}
  void PlaySound(Ref<Sound>) {}
  void SetMusicVolume(float) {}
  void SetSoundVolume(float) {}
  float GetMusicVolume() { return 0.5f; }
  bool GetMusicIsPlaying() { return false; }
  void PlaySoundByOrder(Ref<Sound>, float, bool) {}
  void PlaySoundByOrder(int, Ref<Sound>, float, bool) {}
  void StopSoundbyOrder(int) {}
  void RemoveMusic() {}
  void StopSound(bool) {}
};

struct LoadingBar {
  static inline std::string m_sGameName;
  static void SetGameReady() {}
};

struct LobbyGameDef {
  static int32_t GetGameIDByGameName(const std::string&) { return 0; }
};

}  // namespace gravona
