#pragma once

#include <map>

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "games/fish/common/stage/sounds.h"

namespace fishing {

// A shooter's music and sounds, played by the client's sound manager. A sound comes from the first of the folders that
// has it, so a game may replace one of the sea's.
class BD2Plus_SoundManager : public Component {
 public:
  void PlayBGM(int32_t bgm);  // any number: it is taken round those that there are
  int32_t BGM_COUNT = 6;      // bgm_01 and so on
  void StopMusic();
  void PlaySFX(Cue, float volume_offset = 0);
  void PlaySFX(Cue, Channel, float volume_offset = 0, bool loop = false);
  void PlayClick();
  void StopSoundByOrder(Channel);
  void StopSound(bool stopChannelSound);
  void SetMute(bool musicMute, bool soundMute);
  bool IsMute() const;

  FIELDS(m_Folders, BGM_COUNT)

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  Ref<Sound> clip(Cue);
  Ref<Sound> named(const std::string&) const;

  std::vector<std::string> m_Folders;
  std::map<std::string_view, Ref<Sound>> _sfxList;
  Ref<Component> _soundMgr;  // at the end of the program it may go first
};

}  // namespace fishing
