#pragma once

#include <map>
#include <set>

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "games/fish/common/stage/sounds.h"

namespace fish {

// A shooter's music and sounds, played by the client's sound manager. A sound comes from the first of the folders that
// has it, so a game may replace one of the sea's.
class BD2Plus_SoundManager : public Component {
 public:
  // Any number: it is taken round those that there are.
  void PlayBGM(int32_t bgm, float fadeOutSeconds = 0, float fadeInSeconds = 0);
  int32_t BGM_COUNT = 6;  // bgm_01 and so on
  void StopMusic();
  void SetMusicVolume(float);  // until the game goes: then the lobby has its own again
  void PlaySFX(Cue, float volume_offset = 0);
  void PlaySFX(Cue, Channel, float volume_offset = 0, bool loop = false);
  void playClick();
  void StopSoundByOrder(Channel);
  void StopSound(bool stopChannelSound);
  void SetMute(bool musicMute, bool soundMute);
  bool isMute() const;

  FIELDS(m_Folders, BGM_COUNT, m_LoopsOnFreeChannels, m_EndsTheSame, m_HearsOthers)

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  friend class SoundLoop;
  void forgetSoundOn(int32_t channel);  // another one has taken its place
  bool isHeard(float offset) const { return m_HearsOthers || offset != OffsetOf(false); }
  Routine fadeOut(int32_t loop, float secs);
  Ref<Sound> clip(Cue);
  Ref<Sound> named(const std::string&) const;

  std::vector<std::string> m_Folders;
  bool m_LoopsOnFreeChannels = false;
  bool m_EndsTheSame = false;                   // a sound that is played again begins anew; else both are heard
  bool m_HearsOthers = true;                    // other seats' catches and weapons
  std::map<std::string_view, int32_t> m_heard;  // with m_EndsTheSame: their channels
  std::set<int32_t> m_loops;                    // the channels of those that sound
  std::map<std::string_view, Ref<Sound>> _sfxList;
  float m_LobbysMusicVolume = 0;
  Ref<Component> _soundMgr;  // at the end of the program it may go first
};

// A sound that repeats until it is stopped or its holder goes. It takes the given channel from whatever sounds there,
// unless the game gives each loop a free one.
class SoundLoop {
 public:
  SoundLoop() = default;
  SoundLoop(const SoundLoop&) = delete;
  ~SoundLoop() { Stop(); }

  void Play(BD2Plus_SoundManager&, Cue, Channel, float volume_offset = 0);  // in place of its last one
  void Stop();
  void FadeOut(float secs);
  bool isPlaying() const { return bool(m_sound); }

 private:
  Ref<BD2Plus_SoundManager> m_sound;
  int32_t audioChannel = -1;
};

}  // namespace fish
