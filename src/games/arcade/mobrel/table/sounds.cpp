#include "games/arcade/mobrel/table/sounds.h"

#include <array>

#include "framework/kit/sound/sound_player.h"
#include "games/arcade/mobrel/rules/protocol.h"

namespace mobrel::sounds {
namespace {

Ref<Sound> clip(std::string_view name) { return Bundle::folder("mobrel")->get<Sound>(name); }

}  // namespace

void play(std::string_view name, float volume) { kit::SoundPlayer::Play(clip(name), false, volume); }
void playUnlessHeard(std::string_view name) { kit::SoundPlayer::PlayContinue(clip(name)); }
void repeat(std::string_view name) { kit::SoundPlayer::AddLoop(clip(name)); }
void endRepeat(std::string_view name) { kit::SoundPlayer::RemoveLoop(clip(name)); }
void stop() { kit::SoundPlayer::StopSound(); }
void playMusic() { kit::SoundPlayer::Play(clip("SD_Jungle_BG"), true); }

void playSymbolWin(int animal) {
  constexpr std::array<std::string_view, kAnimals> kSounds{"SD_037", "SD_035", "SD_034", "SD_033",
                                                           "SD_032", "SD_031", "SD_030"};
  play(kSounds.at(size_t(animal - 1)));
}

void playRollStart() { play("SD_0" + text::number(Random::global().range(12, 18))); }

}  // namespace mobrel::sounds
