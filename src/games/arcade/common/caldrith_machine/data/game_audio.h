#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

namespace caldrith_machine {

struct Edition;

// The running machine's sounds, by the names of their files.
class GameAudio : public Component {
 public:
  const Edition* edition = nullptr;

  static Ref<Sound> clip(std::string_view name);
  static void Play(std::string_view name, int32_t afterMs = 0);
  static void PlayMusic(std::string_view name);
  static Routine FadeOutMusic(float secs);  // begins at once; the routine ends with the fade

  static void playCountDown(int seconds);  // five to one
  static void PlayAnimalPrizeSound(int prize);
  // One of so many pieces from Game_Music0<first> on, and the same one for all who play this round.
  static void playRandomGameMusic(uint32_t roundNo, int first = 1, int count = 5);

 protected:
  void onCreate() override { s_instance = this; }

 private:
  static inline Ref<GameAudio> s_instance;
};

}  // namespace caldrith_machine
