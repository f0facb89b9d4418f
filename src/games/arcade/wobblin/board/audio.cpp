#include "games/arcade/wobblin/board/audio.h"

#include <algorithm>

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(wobblin::Wobblin_Audio)

namespace wobblin {

using plexaslib::SoundManager;
using D = Wobblin_Define;

void Wobblin_Audio::onCreate() {
  for (const auto& sound : m_vecSound) {
    const auto spoken = std::ranges::find(m_vecClip, sound->name, &Clip::name);
    spoken != m_vecClip.end() ? void(spoken->sound = sound) : m_vecClip.push_back({sound->name, sound, {}});
  }
  spoken.add({this, [this](const std::string& words) {
                caption->show(words, {1, 0.96f, 0.85f}, {0.16f, 0.05f, 0.02f}, 26, 0.9f);
              }});
}

void Wobblin_Audio::onStart() {
  SoundManager& lobby = SoundManager::Instance();
  m_lobbyMusicVolumn = lobby.GetMusicVolume();
  m_lobbySoundVolumn = lobby.GetSoundVolume();
  lobby.SetMusicVolume(m_reqMusicVolumn);
  lobby.SetSoundVolume(m_reqSoundVolumn);
}

void Wobblin_Audio::onDestroy() {
  SoundManager& lobby = SoundManager::Instance();
  lobby.SetSoundVolume(m_lobbySoundVolumn);
  lobby.SetMusicVolume(m_lobbyMusicVolumn);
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
