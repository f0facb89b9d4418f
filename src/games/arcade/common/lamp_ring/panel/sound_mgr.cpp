/*
 * Adds a list of tunes, start volumes and the voices of the baccarat outcomes to the general sound
 * manager.
 */
#include "games/arcade/common/lamp_ring/panel/sound_mgr.h"

#include "app/sound/sound_manager.h"
#include "games/arcade/common/lamp_ring/rules/protocol.h"

REGISTER_COMPONENT(lamp_ring::SoundMgr)

namespace lamp_ring {

void SoundMgr::onCreate() {
  GameSoundMgr::onCreate();
  if (DEF_SOUND_VOLUME < 0) return;
  SetMusicVolume(DEF_BGM_VOLUME);
  plexaslib::SoundManager::Instance().SetSoundVolume(DEF_SOUND_VOLUME);
}

void SoundMgr::PlayBGM(int index) {
  // A negative index turns into a huge size_t and fails the same test, as does the -1 that
  // playWaitingTune gives for an empty list.
  if (size_t(index) < BGM_NORMAL.size()) GameSoundMgr::PlayBGM(BGM_NORMAL[size_t(index)], DEF_BGM_VOLUME);
}

Ref<Sound> SoundMgr::baccaratVoice(int outcome) const {
  constexpr std::string_view kVoices[] = {"NOR_VOICE_BAKER", "NOR_VOICE_TIE", "NOR_VOICE_PLEAYER"};
  return isBaccarat(outcome) ? sound(kVoices[outcome]) : nullptr;
}

}  // namespace lamp_ring
