#include "games/arcade/wobblin/board/audio.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(wobblin::Wobblin_Audio)

namespace wobblin {

using D = Wobblin_Define;

void Wobblin_Audio::onCreate() {
  GameSoundMgr::onCreate();
  SetMusicVolume(m_reqMusicVolumn);
  plexaslib::SoundManager::Instance().SetSoundVolume(m_reqSoundVolumn);
  spoken.add({this, [this](const std::string& words) {
    caption->show(words, {1, 0.96f, 0.85f}, {0.16f, 0.05f, 0.02f}, 26, 0.9f);
  }});
}

std::string_view Wobblin_Audio::settleMusic(int playResult) {
  if (playResult <= D::RESULT_ANIMAL1_C) return "BG4";
  if (playResult == D::RESULT_ANIMAL1_D) return "BG3";
  return playResult <= D::RESULT_ANIMAL1_STING ? "BG1" : "BG2";
}

std::string Wobblin_Audio::battleMusic(int playResult) {
  constexpr int kMusic[] = {3, 2, 4, 6, 5, 1};  // from the fan princess to the wolf god
  return "bg_m" + text::number(kMusic[playResult - D::RESULT_ANIMAL1_TYPE]);
}

std::string_view Wobblin_Audio::doubleVoice(int doubleResult) {
  if (doubleResult == D::DOUBLE_BANK) return "voice_bank";
  return doubleResult == D::DOUBLE_PLAYER ? "voice_player" : "voice_tie";
}

std::string Wobblin_Audio::lampVoice(int lamp) {
  constexpr std::string_view kColors[] = {"red", "green", "yellow"}, kHeroes[] = {"boy", "sand", "cow", "monkey"};
  return text::format("voice_{0}_{1}", {kColors[colorAt(lamp) - D::BET_COLOR_RED], kHeroes[symbolAt(lamp)]});
}

std::string Wobblin_Audio::luckyVoice(int seat) {
  return seat == kEverySeat ? "lucky_congall" : "lucky_cong" + text::number(seat);
}

}  // namespace wobblin
