/*
 * Finds sounds by name in the folder of the running machine's edition and plays them, at once or
 * after a delay. The static methods go through the one instance, so it must have been created and
 * given its edition before a clip is asked for.
 */
#include "games/arcade/common/caldrith_machine/data/game_audio.h"

#include "engine/assets/asset.h"
#include "framework/kit/runtime/game_log.h"
#include "framework/kit/sound/sound_player.h"
#include "games/arcade/common/caldrith_machine/data/edition.h"

REGISTER_COMPONENT(caldrith_machine::GameAudio)

namespace caldrith_machine {
namespace {

Routine untilSet(std::shared_ptr<bool> flag) {
  while (!*flag) co_await frame();
}

}  // namespace

Ref<Sound> GameAudio::clip(std::string_view name) {
  return Bundle::folder(s_instance->edition->folder)->get<Sound>(name);
}

void GameAudio::Play(std::string_view name, int32_t afterMs) {
  afterMs > 0 ? kit::SoundPlayer::DelayPlay(afterMs, clip(name)) : kit::SoundPlayer::Play(clip(name));
}

void GameAudio::PlayMusic(std::string_view name) { kit::SoundPlayer::Play(clip(name), true); }

// Not a coroutine itself, so the fade starts with the call. The flag is shared because the
// callback and the routine may each outlive the other.
Routine GameAudio::FadeOutMusic(float secs) {
  const auto faded = std::make_shared<bool>(false);
  kit::SoundPlayer::MusicFadeOut(secs, [faded] { *faded = true; });
  return untilSet(faded);
}

void GameAudio::playCountDown(int seconds) {
  constexpr std::array words{"One", "Two", "Three", "Four", "Five"};
  if (seconds >= 1 && seconds <= int(words.size())) Play(words[seconds - 1]);
}

void GameAudio::PlayAnimalPrizeSound(int prize) {
  const Edition& edition = *s_instance->edition;
  if (prize == ODDS_INDEX_DRAGON) {
    // The pauses add up: 0, 500 and 700 would start their voices at 0, 500 and 1200 ms.
    int32_t at = 0;
    for (const auto& [pause, name] : edition.dragonVoice) Play(name, at += pause);
    return;
  }
  const std::string name(edition.voices.at(animalOfSlot(prize)));
  // The win sound starts at 200 ms, the colour at 800 and the animal's name at 2000.
  Play(name + "_Win", 200);
  Play(colorOfSlot(prize) == COLOR_RED_INDEX ? "Red" : "Blue", 200 + 600);
  Play(name, 200 + 600 + 1200);
}

void GameAudio::playRandomGameMusic(uint32_t roundNo, int first, int count) {
  // The round number is the seed, so equal arguments give the same piece. The remainder keeps it
  // inside int32_t: 2147483648 becomes 1.
  const int index = Random(int32_t(roundNo % INT32_MAX)).range(0, count);
  kit::GameLog::Log(text::format(first == 1 ? "play sync gameMusic:{0}" : "play double sync gameMusic:{0}", {index}));
  PlayMusic(text::format("Game_Music{0:00}", {first + index}));
}

}  // namespace caldrith_machine
