#include "games/table/ludmire/table/sounds.h"

#include "framework/kit/sound/sound_player.h"

namespace ludmire::sounds {
namespace {

struct TypeSound {
  std::string_view dealt, final, voice;
};
constexpr TypeSound kTypes[]{{"", "SD_lose", ""},
                             {"SD_SP1211stwin", "SD_SP122win", "SD_SP1017better"},
                             {"SD_SP1211stwin", "SD_SP122win", "SD_SP1022pairs"},
                             {"SD_Maybe3_2", "SD_SP122win", "SD_SP1033ofakind"},
                             {"SD_SP1211stwin", "SD_SP122win", "SD_SP104straight"},
                             {"SD_SP1211stwin", "SD_SP122win", "SD_SP105flush"},
                             {"SD_SP1211stwin", "SD_SP122win", "SD_SP106fullhouse"},
                             {"SD_4ofakind", "SD_4ofakind", "SD_SP1074ofakind"},
                             {"SD_straightFlush", "SD_straightFlush", "SD_SP108straightflush"},
                             {"SD_5ofakind", "SD_5ofakind", "SD_SP1095ofakind"},
                             {"SD_royalflush", "SD_royalflush", "SD_SP110royalflash"},
                             {"SD_5BAR", "SD_5BAR", "SD_SP1115jokers"}};

Ref<Sound> clip(std::string_view name) { return Bundle::folder("ludmire")->get<Sound>(name); }

}  // namespace

float play(std::string_view name) {
  const Ref<Sound> sound = clip(name);
  kit::SoundPlayer::Play(sound);
  return sound->length;
}

void playLater(float secs, std::string_view name) { kit::SoundPlayer::DelayPlay(int32_t(secs * 1000), clip(name)); }
void playUnlessHeard(std::string_view name) { kit::SoundPlayer::PlayContinue(clip(name)); }
void stop() { kit::SoundPlayer::StopSound(); }
void playMusic() { kit::SoundPlayer::Play(clip("SD_music"), true); }

float playDealt(CARD_TYPE type) { return kTypes[type].dealt.empty() ? 0 : play(kTypes[type].dealt); }
float playFinal(CARD_TYPE type) { return play(kTypes[type].final); }
void sayType(CARD_TYPE type, float delay) {
  if (!kTypes[type].voice.empty()) playLater(delay, kTypes[type].voice);
}

}  // namespace ludmire::sounds
