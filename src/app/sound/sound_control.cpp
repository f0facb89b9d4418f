#include "app/sound/sound_control.h"

#include <algorithm>

REGISTER_COMPONENT(SoundControl)

void SoundControl::onCreate() {
  while (m_channels.size() < m_PresetAudioSource) Create();
}

int32_t SoundControl::Create() {
  auto& source = object().add<SoundSource>();
  source.mute = m_isMute;
  m_channels.push_back({source});
  return int32_t(m_channels.size()) - 1;
}

void SoundControl::removeLast() {
  m_channels.back().source->destroy();
  m_channels.pop_back();
}

void SoundControl::onUpdate() {
  if (Clock::frame() % 600) return;
  while (m_channels.size() > m_PresetAudioSource && m_channels.back().isIdle()) removeLast();
}

int32_t SoundControl::PlaySound(Ref<Sound> clip, float volume_offset, bool bLoop) {
  if (!clip) return -1;
  for (int32_t i = 0; i < int32_t(m_channels.size()); ++i)
    if (m_channels[size_t(i)].isIdle()) return play(i, clip, volume_offset, bLoop);
  return play(Create(), clip, volume_offset, bLoop);
}

int32_t SoundControl::PlaySound(int32_t nID, Ref<Sound> clip, float volume_offset, bool bLoop) {
  if (!clip || !has(nID) || nID > m_PresetAudioSource) return -1;
  return play(nID, clip, volume_offset, bLoop);
}

int32_t SoundControl::play(int32_t nID, const Ref<Sound>& clip, float volume_offset, bool bLoop) {
  Channel& channel = m_channels[size_t(nID)];
  channel.isPaused = false;
  channel.source->sound = clip;
  channel.source->volume = std::clamp(m_fSoundVolume + volume_offset, 0.1f, 1.f);
  channel.source->loop = bLoop;
  channel.source->play();
  return nID;
}

void SoundControl::Stop(int32_t nID) {
  if (!has(nID)) return;
  m_channels[size_t(nID)].source->stop();
  m_channels[size_t(nID)].isPaused = false;
}

void SoundControl::StopAllSound() {
  for (int32_t i = 0; i < int32_t(m_channels.size()); ++i) Stop(i);
  while (m_channels.size() > m_PresetAudioSource) removeLast();
}

void SoundControl::SetPause(bool bPause, int32_t nID) {
  if (nID != -1 && !has(nID)) log::write(log::Warning, "SetPause error nID:" + std::to_string(nID));
  for (int32_t i = 0; i < int32_t(m_channels.size()); ++i) {
    Channel& channel = m_channels[size_t(i)];
    if ((nID != -1 && nID != i) || channel.isPaused == bPause || channel.isIdle()) continue;
    channel.isPaused = bPause;
    channel.source->pause(bPause);
  }
}

void SoundControl::SetSoundVolume(float volume) {
  m_fSoundVolume = volume;
  for (const Channel& c : m_channels) c.source->volume = volume;
}

void SoundControl::SetSoundVolumeByOrder(int32_t nID, float volume) {
  if (has(nID)) m_channels[size_t(nID)].source->volume = volume;
}
float SoundControl::GetSoundVolumeByOrder(int32_t nID) const { return m_channels.at(size_t(nID)).source->volume; }
bool SoundControl::GetSoundIsPlayingByOrder(int32_t nID) const {
  return has(nID) && m_channels[size_t(nID)].source->playing();
}

void SoundControl::SetSoundMute(bool isMute) {
  m_isMute = isMute;
  for (const Channel& c : m_channels) c.source->mute = isMute;
}
