#include "games/arcade/common/animal_ring/stage/sound_mgr.h"

#include "games/arcade/common/animal_ring/rules/protocol.h"

REGISTER_COMPONENT(animal_ring::SoundMgr)

namespace animal_ring {

void SoundMgr::announce(std::string_view call, std::string_view music) {
  DelayPlay(call, kAnnounceDelay);
  DelayPlay(music, kAnnounceDelay, true);
}

void SoundMgr::playBet(int betIndex) {
  constexpr std::array<int, kBets> kClips{1, 7, 4, 1, 2, 8, 5, 2, 3, 9, 6, 3, 4, 6, 5};
  Play("_Bet" + text::number(kClips.at(size_t(betIndex))));
}

void SoundMgr::playOf(std::initializer_list<std::string_view> names, int index) {
  if (size_t(index) < names.size()) Play(names.begin()[index]);
}

void SoundMgr::playAnimal(int animal, const std::string& ending, bool isBGM) {
  constexpr const char* kNames[] = {"_lion", "_zebra", "_penguin", "_squirrel"};
  if (!isAnimal(animal)) return;
  const std::string name = kNames[animal - 1] + ending;
  isBGM ? GameSoundMgr::PlayBGM(name) : void(Play(name));
}

}  // namespace animal_ring
