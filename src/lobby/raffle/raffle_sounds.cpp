/*
 * Plays the raffle's clips and changes its music, remembering for each clip its last channel and
 * when it ends.
 */
#include "lobby/raffle/raffle_sounds.h"

#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "lobby/icons/game_icon_controller.h"

REGISTER_COMPONENT(Raffle::SoundManager)

void Raffle::SoundManager::Play(Ref<Sound> clip, bool bStopSameCip) {
  if (!clip) return;
  plexaslib::SoundManager& speaker = plexaslib::SoundManager::Instance();
  const int32_t channel = speaker.PlaySoundByOrder(clip);
  Playing& last = m_dicSnd[&*clip];
  // Played at 10 s on channel 3 for 2 s and again at 11 s on channel 5, the clip is stopped on 3.
  if (bStopSameCip && Clock::real() < last.end && last.channel != channel) speaker.StopSoundbyOrder(last.channel);
  last = {channel, Clock::real() + clip->length};
}

void Raffle::SoundManager::FadeOutAndInBGM(Ref<Sound> music) {
  plexaslib::SoundManager::Instance().PlayFadeMusic(music, 0.1f, 0.1f);
}

void Raffle::SoundManager::PlayLobbyBGM() {
  if (!GameApp::isInGame() && GameIconController::Exists()) GameIconController::Instance().PlayLobbyBGM();
}
