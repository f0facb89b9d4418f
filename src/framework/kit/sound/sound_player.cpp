/*
 * Plays a game's effects and music through two sources whose volume and mute are copied from the
 * lobby's settings on each update. Volume changes for music therefore go to the lobby, and the
 * source follows. The static functions work on the one registered player in `s_player`; Update
 * must run each frame, since it advances the fade and counts down the gaps that PlayContinue sets.
 * Loops run as jobs that share their remaining count with a map keyed by clip.
 */
#include "framework/kit/sound/sound_player.h"

#include "app/sound/sound_manager.h"
#include "app/sound/sound_player.h"
#include "framework/kit/runtime/game.h"

REGISTER_COMPONENT(kit::SingleSoundPlayer)
REGISTER_COMPONENT(kit::GameCustomSoundPlayer)

namespace kit {
namespace {

constexpr float kOverlap = 0.06f;  // seconds by which a sound may run into its own end

plexaslib::SoundManager& lobby() { return plexaslib::SoundManager::Instance(); }

// Either mute is enough to silence the source: the lobby's own or the global one for its kind.
void followLobby(SoundSource& source, bool isEffect) {
  using Global = plexaslib::SoundPlayer;
  source.volume = isEffect ? lobby().GetSoundVolume() : lobby().GetMusicVolume();
  source.mute = isEffect ? lobby().GetSoundIsMute() || Global::globalSoundMute
                         : lobby().GetMusicIsMute() || Global::globalMusicMute;
}

}  // namespace

void SingleSoundPlayer::onCreate() { m_src = object().add<SoundSource>(); }
void SingleSoundPlayer::onUpdate() { followLobby(*m_src, m_beSound); }

void SingleSoundPlayer::Play(Ref<Sound> clip, bool beLoop) {
  m_src->stop();
  m_src->sound = clip;
  m_src->loop = beLoop;
  // Taken over before the start, so the first moments do not sound at an old volume.
  followLobby(*m_src, m_beSound);
  m_src->play();
}

void GameCustomSoundPlayer::onCreate() {
  // The player created last is the one that the static functions use.
  SoundPlayer::s_player = this;
  m_sound = object().add<SoundSource>();
  m_music = object().add<SoundSource>();
  m_music->loop = true;
  if (Game::currentOptions().unmutesOnEntry) {
    lobby().SetSoundMute(false);
    lobby().SetMusicMute(false);
  }
  // Sets both sources at once instead of leaving them at their defaults until the first update.
  onUpdate();
}

void GameCustomSoundPlayer::onUpdate() {
  followLobby(*m_sound, true);
  followLobby(*m_music, false);
}

Ref<SoundSource> SoundPlayer::musicSrc() { return s_player ? s_player->m_music : nullptr; }
Ref<SoundSource> SoundPlayer::soundSrc() { return s_player ? s_player->m_sound : nullptr; }

void SoundPlayer::Play(Ref<Sound> clip, bool isBGM, float scaleVol) {
  // On this path the lobby plays the clip and `scaleVol` has no effect; no registered player is
  // needed.
  if (Game::currentOptions().soundsThroughLobby) return isBGM ? lobby().PlayMusic(clip) : lobby().PlaySound(clip);
  if (!s_player) return log::write(log::Info, "play sound failed. audioSource is null");
  if (!clip) return log::write(log::Info, "play sound failed. clip is null");
  if (!isBGM) return s_player->m_sound->playOnce(clip, scaleVol < 0 ? 1 : scaleVol);
  // A fade still running would overwrite the new volume at its next update.
  s_player->m_fadeOutTw.Reset();
  // Set on the lobby, because a volume written only to the source would be replaced at the next
  // update.
  lobby().SetMusicVolume(scaleVol < 0 ? s_player->reqMusicVolumn : scaleVol);
  SoundSource& music = *s_player->m_music;
  followLobby(music, false);
  music.stop();
  music.sound = clip;
  music.play();
}

void SoundPlayer::DelayPlay(int32_t delayTime, Ref<Sound> clip, bool isBGM, float scaleVol) {
  // A delay of zero or less plays within this call, unless the game's options demand that even
  // this goes through a job.
  if (delayTime <= 0 && !Game::currentOptions().delayedPlayAlwaysWaits) return Play(clip, isBGM, scaleVol);
  PSJob::AddJob(delayAction(delayTime, [=] { Play(clip, isBGM, scaleVol); }), false);
}

void SoundPlayer::PlayContinue(Ref<Sound> clip, float scale, float specifyGapTime) {
  if (!s_player || !clip) return Play(clip);
  // A clip not met before gets an entry of 0 and so plays at once.
  float& left = s_player->m_continuePlayMap[clip.get()];
  if (left > 0) return;
  Play(clip, false, scale);
  // A clip of 2 seconds may be heard again after 1.94, unless the caller gives a gap of its own.
  left = specifyGapTime > 0 ? specifyGapTime : clip->length - kOverlap;
}

void SoundPlayer::AddLoop(Ref<Sound> clip, float scale, int32_t loopCounts) {
  if (!clip) return;
  auto& unit = s_player->m_loopSoundMap[clip.get()];
  unit.scale = scale;
  unit.loopCounts = loopCounts;
  // Added after the entry is filled in, because the job reads its volume and count from there.
  unit.job = PSJob::AddJob(s_player, repeat(clip));
}

Routine SoundPlayer::repeat(Ref<Sound> clip) {
  auto& units = s_player->m_loopSoundMap;
  for (auto unit = units.find(clip.get()); unit->second.loopCounts > 0; --unit->second.loopCounts) {
    Play(clip, false, unit->second.scale);
    co_await waitTime(int32_t((clip->length - kOverlap) * 1000));
    // The entry may have been removed during the wait, which would leave the old iterator
    // dangling, so it is looked up anew before the count is lowered.
    if (unit = units.find(clip.get()); unit == units.end()) break;
  }
}

void SoundPlayer::RemoveLoop(Ref<Sound> clip, bool beCallStop) {
  if (beCallStop) StopSound();
  // Taking the entry out of the map keeps its job handle alive long enough to remove the job; a
  // clip that is not looping has none, and nothing happens.
  if (const auto unit = s_player->m_loopSoundMap.extract(clip.get())) PSJob::RemoveJob(unit.mapped().job);
}

void SoundPlayer::fade(float from, float to, float duration, Callback<void()> finishCb) {
  TweenLine& line = s_player->m_fadeOutTw;
  line.Reset();
  const Target volume("musicVolumn", [](double value) { lobby().SetMusicVolume(float(value)); });
  // The line counts in milliseconds: 0.8 seconds become 800.
  line.PushTween(0, volume, "musicVolumn", from, to, 0, int32_t(duration * 1000));
  line.PushEnd();
  line.Start(std::move(finishCb));
}

void SoundPlayer::TweenVolume(float destVolume, float duration, Callback<void()> finishCb) {
  // Without music playing there is nothing to fade: the callback runs at once and the volume stays
  // as it was, whatever `destVolume` says.
  if (s_player && musicSrc()->playing()) {
    const bool fromLobby = Game::currentOptions().fadesFromLobbyVolume;
    return fade(fromLobby ? lobby().GetMusicVolume() : musicSrc()->volume, destVolume, duration, std::move(finishCb));
  }
  if (s_player) s_player->m_fadeOutTw.Reset();
  if (finishCb) finishCb();
}

void SoundPlayer::MusicFadeOut(float duration, Callback<void()> finishCb) {
  // Noted before the fade, since the callback may run much later and must know whether there was
  // music to stop.
  const bool heard = s_player && musicSrc()->playing();
  TweenVolume(0, duration, [=] {
    if (heard) {
      musicSrc()->stop();
      // The fade has left the lobby's volume at 0; it is restored only after the stop, so the old
      // music does not flare up.
      lobby().SetMusicVolume(s_player->reqMusicVolumn);
    }
    if (finishCb) finishCb();
  });
}

void SoundPlayer::MusicFadeIn(Ref<Sound> clip, float volumn, float fadeInTime, Callback<void()> finishCb) {
  if (!s_player) return;
  // Starting at 0 also resets the previous fade, so this must come before the new one.
  Play(clip, true, 0);
  fade(0, volumn < 0 ? s_player->reqMusicVolumn : volumn, fadeInTime, std::move(finishCb));
}

void SoundPlayer::StopSound() {
  lobby().StopSound(false);
  if (s_player) s_player->m_sound->stop();
}

void SoundPlayer::StopMusic() {
  lobby().RemoveMusic();
  if (s_player) s_player->m_music->stop();
}

void SoundPlayer::Update() {
  if (!s_player) return;
  s_player->m_fadeOutTw.Update(Clock::dt());
  for (auto& [clip, left] : s_player->m_continuePlayMap)
    if (left > 0) left -= Clock::dt();
}

}  // namespace kit
