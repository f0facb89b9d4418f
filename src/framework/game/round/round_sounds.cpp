#include "framework/game/round/round_sounds.h"

#include <algorithm>

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(betting::RoundSounds)

namespace betting {
namespace {

plexaslib::SoundManager& speaker() { return plexaslib::SoundManager::Instance(); }

constexpr int kFramesAStep = 40;
constexpr float kVolumeStep = 0.1f;

}  // namespace

Ref<Sound> RoundSounds::clip(std::string_view name) const {
  const auto found = std::ranges::find(m_vecClip, name, &Clip::name);
  if (found == m_vecClip.end()) throw Error(text::format("There is no clip {0}", {name}));
  return found->sound;
}

void RoundSounds::Play(Ref<Sound> clip, bool isBGM, float volume) {
  if (!clip) return;
  isBGM ? speaker().PlayMusic(clip) : speaker().PlaySound(clip);
  if (volume >= 0) setVolume(volume, isBGM);
  const auto named = std::ranges::find(m_vecClip, clip, &Clip::sound);
  if (named != m_vecClip.end() && !named->words.empty()) spoken(named->words);
}

void RoundSounds::DelayPlay(Ref<Sound> clip, float delayTime, bool isBGM, float volume, Callback<void()> ck) {
  if (clip) m_delay = start(playLater(clip, delayTime, isBGM, volume, std::move(ck)));
}

Routine RoundSounds::playLater(Ref<Sound> clip, float delayTime, bool isBGM, float volume, Callback<void()> ck) {
  co_await seconds(delayTime);
  Play(clip, isBGM, volume);
  if (!ck) co_return;
  co_await seconds(1);
  ck();
}

void RoundSounds::setWaitPlayTime(float waitTime) { m_lineFree = std::max(m_lineFree, Clock::real() + waitTime); }

float RoundSounds::WaitPlay(Ref<Sound> clip, float volume) {
  const float delay = float(std::max(std::exchange(m_lineFree, 0) - Clock::real(), 0.0));
  DelayPlay(clip, delay, false, volume);
  return delay;
}

void RoundSounds::StopSound() {
  speaker().StopSound(false);
  m_delay.stop();
}

void RoundSounds::PlayBGM(Ref<Sound> clip, bool isImmediatelyMaxLoud) {
  Play(clip, true, isImmediatelyMaxLoud ? DEF_BGM_VOLUME : 0);
  _bGetBGMLouder = true;
  _iBGMSetCount = 0;
}

void RoundSounds::onUpdate() {
  if (!_bGetBGMLouder) return;
  if (_iBGMSetCount++ % kFramesAStep == 0) setVolume(speaker().GetMusicVolume() + kVolumeStep, true);
  _bGetBGMLouder = speaker().GetMusicVolume() < DEF_BGM_VOLUME;
}

void RoundSounds::FadeInBgm(Ref<Sound> clip, float fFadeTime) { speaker().FadeInMusic(clip, fFadeTime); }

void RoundSounds::FadeOutOldAndFadeInNewBgm(Ref<Sound> clip, float fFadeOutTime, float fFadeInTime) {
  speaker().PlayFadeMusic(clip, fFadeOutTime, fFadeInTime);
}

void RoundSounds::FadeOutBgm(float fFadeTime) { speaker().FadeOutMusic(fFadeTime); }

void RoundSounds::StopMusic() {
  _bGetBGMLouder = false;
  speaker().RemoveMusic();
}

void RoundSounds::setVolume(float value, bool isBGM) {
  isBGM ? speaker().SetMusicVolume(value) : speaker().SetSoundVolume(value);
}

void RoundSounds::delaySetVolume(float delayTime, float value, bool isBGM) {
  invoke({this, [=, this] { setVolume(value, isBGM); }}, delayTime);
}

}  // namespace betting
