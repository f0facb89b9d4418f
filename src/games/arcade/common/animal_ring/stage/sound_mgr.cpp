#include "games/arcade/common/animal_ring/stage/sound_mgr.h"

#include "app/sound/sound_manager.h"
#include "games/arcade/common/animal_ring/rules/protocol.h"

REGISTER_COMPONENT(animal_ring::SoundMgr)

namespace animal_ring {

void SoundMgr::onCreate() {
  RoundSounds::onCreate();
  m_musicVolumeBefore = plexaslib::SoundManager::Instance().GetMusicVolume();
}

void SoundMgr::DelayPlay(Ref<Sound> clip, float delayTime, bool isBGM) {
  if (clip) m_delay = start(playAfter(clip, delayTime, isBGM));
}

Routine SoundMgr::playAfter(Ref<Sound> clip, float delayTime, bool isBGM) {
  co_await seconds(delayTime);
  Play(clip, isBGM);
}

void SoundMgr::StopSound() {
  plexaslib::SoundManager::Instance().StopSound(false);
  m_delay.stop();
}

void SoundMgr::announce(std::string_view call, std::string_view music) {
  DelayPlay(clip(call), kAnnounceDelay);
  DelayPlay(clip(music), kAnnounceDelay, true);
}

void SoundMgr::playBet(int betIndex) {
  constexpr std::array<int, kBets> kClips{1, 7, 4, 1, 2, 8, 5, 2, 3, 9, 6, 3, 4, 6, 5};
  play("_Bet" + text::number(kClips.at(size_t(betIndex))));
}

void SoundMgr::playOf(std::initializer_list<std::string_view> names, int index) {
  if (size_t(index) < names.size()) play(names.begin()[index]);
}

void SoundMgr::playAnimal(int animal, const std::string& ending, bool isBGM) {
  constexpr const char* kNames[] = {"_lion", "_zebra", "_penguin", "_squirrel"};
  if (isAnimal(animal)) Play(clip(kNames[animal - 1] + ending), isBGM);
}

}  // namespace animal_ring
