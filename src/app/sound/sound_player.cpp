#include "app/sound/sound_player.h"

#include <algorithm>

#include "app/sound/sound_manager.h"
#include "engine/scene/scene.h"

namespace plexaslib {

struct SoundPlayer::Unit {
  Ref<SoundSource> source;  // on an object of its own, which may go with its scene
  int32_t key = -1;
  bool isMusic = false, isAutoDestroy = true, isPaused = false;
  float volume = 1, fadeTime = 0, fadeCountTime = 0;  // fadeTime 0: it doesn't fade

  bool plays(const Ref<Sound>& clip) const { return source && clip && source->sound == clip; }
  bool isPlaying() const { return source && (isPaused || source->playing()); }
  void Play(bool loop) {
    fadeTime = 0;
    isPaused = false;
    source->loop = loop;
    UpdateUnitVolumn();
    source->play();
  }
  void Stop() {
    fadeTime = 0;
    isPaused = false;
    if (source) source->stop();
  }
  void UpdateUnitVolumn() {
    const float left = fadeTime > 0 ? 1 - std::min(1.f, fadeCountTime / fadeTime) : 1;
    source->mute = isMusic ? globalMusicMute : globalSoundMute;
    source->volume = (isMusic ? globalMusicVolumn : globalSoundVolumn) * volume * left;
  }
};

std::vector<SoundPlayer::Unit> SoundPlayer::m_unitList;

void SoundPlayer::Update() {
  for (Unit& u : m_unitList) {
    if (!u.source) continue;
    if (u.fadeTime > 0) {
      u.fadeCountTime += Clock::dt();
      if (u.fadeCountTime >= u.fadeTime) u.Stop();
    }
    u.UpdateUnitVolumn();
  }
  std::erase_if(m_unitList, [](const Unit& u) {
    const bool isOver = !u.source || (u.isAutoDestroy && !u.isPlaying());
    if (isOver && u.source) u.source->object().destroy();
    return isOver;
  });
}

void SoundPlayer::play(int32_t key, Ref<Sound> clip, float volume, bool loop, bool isMusic, Source source) {
  if (!clip) return;
  if (source)
    for (Unit& u : m_unitList)
      if (u.plays(clip)) return u.Play(source->loop);
  constexpr int kMostOfOne = 10;
  if (!loop &&
      std::count_if(m_unitList.begin(), m_unitList.end(), [&](const Unit& u) { return u.plays(clip); }) > kMostOfOne)
    return;
  SoundManager::Instance();  // drives Update
  Unit u{scene::create("SoundUnit").add<SoundSource>(), key, isMusic, !source};
  u.volume = std::clamp(volume, 0.f, 1.f);
  u.source->sound = clip;
  if (source) u.source->pitch = source->pitch;
  u.Play(loop);
  m_unitList.push_back(u);
}

void SoundPlayer::PlaySound(int32_t key, Ref<Sound> clip, float volume, bool loop) {
  play(key, clip, volume, loop, false, {});
}
void SoundPlayer::PlaySound(int32_t key, Source source) {
  if (source) play(key, source->sound, source->volume, source->loop, false, source);
}
void SoundPlayer::PlayMusic(int32_t key, Ref<Sound> clip, float volume, bool loop, Source source) {
  play(key, clip, volume, loop, true, source);
}
void SoundPlayer::PlayMusic(int32_t key, Source source) {
  if (source) play(key, source->sound, source->volume, source->loop, true, source);
}

template <class F>
void SoundPlayer::stopIf(F which) {
  for (Unit& u : m_unitList)
    if (which(u)) u.Stop();
}
void SoundPlayer::Stop(int32_t key) {
  stopIf([&](const Unit& u) { return u.key == key; });
}
void SoundPlayer::Stop(Ref<Sound> clip) {
  stopIf([&](const Unit& u) { return u.plays(clip); });
}
void SoundPlayer::Stop(Source source) {
  if (source) Stop(source->sound);
}
void SoundPlayer::StopAll() {
  stopIf([](const Unit&) { return true; });
}

void SoundPlayer::Pause(int32_t key) {
  for (Unit& u : m_unitList) {
    if (u.key != key || !u.source || !u.source->playing()) continue;
    u.source->pause(true);
    u.isPaused = true;
  }
}

template <class F>
void SoundPlayer::fadeIf(F which, float seconds) {
  if (seconds <= 0) return;
  for (Unit& u : m_unitList) {
    if (!which(u)) continue;
    u.fadeTime = seconds;
    u.fadeCountTime = 0;
  }
}
void SoundPlayer::Fadeout(int32_t key, float seconds) {
  fadeIf([&](const Unit& u) { return u.key == key; }, seconds);
}
void SoundPlayer::Fadeout(Ref<Sound> clip, float seconds) {
  fadeIf([&](const Unit& u) { return u.plays(clip); }, seconds);
}
void SoundPlayer::Fadeout(Source source, float seconds) {
  if (source) Fadeout(source->sound, seconds);
}

bool SoundPlayer::isPlaying(Ref<Sound> clip) {
  const Source source = GetAudioSource(clip);
  return source && source->playing();
}
SoundPlayer::Source SoundPlayer::GetAudioSource(Ref<Sound> clip) {
  for (const Unit& u : m_unitList)
    if (u.plays(clip)) return u.source;
  return {};
}

}  // namespace plexaslib
