#pragma once

#include "framework/game/sound/game_sound_mgr.h"

namespace animal_ring {

// The clips by name, two lists of music that move on with each call, and the calls that go with a drawn value. A value
// that is out of range is silent.
class SoundMgr : public GameSoundMgr {
 public:
  std::vector<Ref<Sound>> BGM_NORMAL, _animalStageRotateSound;

  using GameSoundMgr::PlayBGM;
  void PlayBGM() { GameSoundMgr::PlayBGM(next(BGM_NORMAL, BGMIndex), DEF_BGM_VOLUME); }
  void PlayStageRotateSound() { DelayPlay(next(_animalStageRotateSound, _iRotateSoundIndex), kAnnounceDelay, true); }
  void announce(std::string_view call, std::string_view music);  // a special prize
  void silence() { StopSound(), StopMusic(); }

  void playBet(int betIndex);
  void playPokerVoice(int pokerPrize) { playOf({"_heart", "_spade", "_joker", "_wild"}, pokerPrize); }
  void PlayWinColorVoice(int color) { playOf({"_red", "_green", "_yellow"}, color - 1); }
  void PlayWinAnimalVoice(int animal) { playAnimal(animal, ""); }
  void PlayWinAnimalBark(int animal) { playAnimal(animal, "Voice"); }
  void PlayWinAnimalSolo(int animal) { playAnimal(animal, "Solo", true); }
  void SayAnimalWin(int animal) { playAnimal(animal, "lucky"); }
  FIELDS_ON(GameSoundMgr, BGM_NORMAL, _animalStageRotateSound)

 private:
  static constexpr float kAnnounceDelay = 0.5f;
  static Ref<Sound> next(const std::vector<Ref<Sound>>& list, size_t& index) {
    return list.empty() ? nullptr : list[index++ % list.size()];
  }
  void playOf(std::initializer_list<std::string_view> names, int index);
  void playAnimal(int animal, const std::string& ending, bool isBGM = false);

  size_t BGMIndex = 0, _iRotateSoundIndex = 0;
};

}  // namespace animal_ring
