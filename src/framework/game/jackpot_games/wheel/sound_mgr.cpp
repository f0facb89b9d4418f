#include "framework/game/jackpot_games/wheel/sound_mgr.h"

#include <cmath>

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(JP_SoundMgr)

using plexaslib::SoundManager;

void JP_SoundMgr::Play(Ref<Sound> clip, float volumeOffset, bool loop) {
  if (!clip) return;
  StopSoundByName(clip->name);
  m_dicSnd[clip->name] = {SoundManager::Instance().PlaySoundByOrder(clip, volumeOffset, loop),
                          loop ? HUGE_VAL : Clock::real() + clip->length};
}

void JP_SoundMgr::StopSoundByName(const std::string& name) {
  const auto playing = m_dicSnd.extract(name);
  if (playing && Clock::real() < playing.mapped().end)
    SoundManager::Instance().StopSoundbyOrder(playing.mapped().channel);
}

void JP_SoundMgr::PlayBGM(Ref<Sound> clip) { SoundManager::Instance().PlayMusic(clip); }

void JP_SoundMgr::FadeInBGM(Ref<Sound> clip, float secs) {
  SoundManager& speaker = SoundManager::Instance();
  if (speaker.GetMusicVolume() == 0) speaker.SetMusicVolume(0.5f);
  speaker.FadeInMusic(clip, secs);
}

void JP_SoundMgr::FadeOutBGM(float secs) { SoundManager::Instance().FadeOutMusic(secs); }

void JP_SoundMgr::StopSound() {
  SoundManager::Instance().StopSound(true);
  m_dicSnd.clear();
}

void JP_SoundMgr::onDestroy() {
  StopSound();
  SoundManager::Instance().RemoveMusic();
}
