#pragma once

#include "framework/game/round/round_sounds.h"

namespace animal_ring {

// The clips by name, two lists of music that move on with each call, and the calls that go with a drawn value. A value
// that is out of range is silent.
class SoundMgr : public betting::RoundSounds {
 public:
  std::vector<Ref<Sound>> BGM_NORMAL, _animalStageRotateSound;

  void PlayBGM() { Play(next(BGM_NORMAL, BGMIndex), true, DEF_BGM_VOLUME); }
  void PlayStageRotateSound() { DelayPlay(next(_animalStageRotateSound, _iRotateSoundIndex), kAnnounceDelay, true); }
  void DelayPlay(Ref<Sound>, float delayTime, bool isBGM = false);
  void StopSound();                                              // and the delayed play that was asked for last
  void announce(std::string_view call, std::string_view music);  // a special prize
  void silence() { StopSound(), StopMusic(); }

  void playBet(int betIndex);
  void PlayPokerVoice(int pokerPrize) { playOf({"_heart", "_spade", "_joker", "_wild"}, pokerPrize); }
  void PlayWinColorVoice(int color) { playOf({"_red", "_green", "_yellow"}, color - 1); }
  void PlayWinAnimalVoice(int animal) { playAnimal(animal, ""); }
  void PlayWinAnimalBark(int animal) { playAnimal(animal, "Voice"); }
  void PlayWinAnimalSolo(int animal) { playAnimal(animal, "Solo", true); }
  void SayAnimalWin(int animal) { playAnimal(animal, "lucky"); }
  FIELDS_ON(betting::RoundSounds, BGM_NORMAL, _animalStageRotateSound)

 protected:
  void onCreate() override;
  void onDestroy() override { setVolume(m_musicVolumeBefore, true); }

 private:
  static constexpr float kAnnounceDelay = 0.5f;
  static Ref<Sound> next(const std::vector<Ref<Sound>>& list, size_t& index) {
    return list.empty() ? nullptr : list[index++ % list.size()];
  }
  Routine playAfter(Ref<Sound>, float delayTime, bool isBGM);
  void playOf(std::initializer_list<std::string_view> names, int index);
  void playAnimal(int animal, const std::string& ending, bool isBGM = false);

  Run m_delay;
  size_t BGMIndex = 0, _iRotateSoundIndex = 0;
  float m_musicVolumeBefore = 0;
};

}  // namespace animal_ring
