#include "games/arcade/common/lamp_ring/panel/sound_mgr.h"

#include "app/sound/sound_manager.h"
#include "games/arcade/common/lamp_ring/rules/protocol.h"

REGISTER_COMPONENT(lamp_ring::SoundMgr)

namespace lamp_ring {

void SoundMgr::onCreate() {
  m_musicVolumeBefore = plexaslib::SoundManager::Instance().GetMusicVolume();
  if (DEF_SOUND_VOLUME < 0) return;
  setVolume(DEF_BGM_VOLUME, true);
  setVolume(DEF_SOUND_VOLUME, false);
}

void SoundMgr::onDestroy() { setVolume(m_musicVolumeBefore, true); }

void SoundMgr::PlayBGM(int index) {
  if (size_t(index) < BGM_NORMAL.size()) Play(BGM_NORMAL[size_t(index)], true, DEF_BGM_VOLUME);
}

void SoundMgr::playSoftly(std::string_view name, int channel) {
  constexpr float kSofter = -0.2f;
  auto& speaker = plexaslib::SoundManager::Instance();
  channel < 0 ? speaker.PlaySoundByOrder(clip(name), kSofter) : speaker.PlaySoundByOrder(channel, clip(name), kSofter);
}

Ref<Sound> SoundMgr::baccaratVoice(int outcome) const {
  constexpr std::string_view kVoices[] = {"NOR_VOICE_BAKER", "NOR_VOICE_TIE", "NOR_VOICE_PLEAYER"};
  return isBaccarat(outcome) ? clip(kVoices[outcome]) : nullptr;
}

}  // namespace lamp_ring
