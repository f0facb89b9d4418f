#include "app/sound/audio_mgr.h"

#include "app/download/main_entry.h"
#include "app/download/resource_manager.h"
#include "engine/scene/scene.h"

AudioMgr& AudioMgr::Instance() { return onMainEntry<AudioMgr>(); }

void AudioMgr::onCreate() {
  const char* const names[] = {"AudioSource", "BackGroundMusic", "SPAudioSource"};
  for (size_t i = 0; i < m_channels.size(); ++i) m_channels[i] = scene::create(names[i], object()).add<SoundSource>();
}

Ref<Sound> AudioMgr::clipOf(const std::string& name) {
  Ref<Sound>& clip = audioList[name];
  if (!clip) clip = ResourceManager::Instance().LoadResource<Sound>("Audio", "Audio/" + name);
  return clip;
}

void AudioMgr::SetMusicPlay(const std::string& name, float startTime, bool loop) {
  stopAll();
  start(waitMusicPlay(name, startTime, loop));
}

Routine AudioMgr::waitMusicPlay(std::string name, float startTime, bool loop) {
  while (!clipOf(name)) co_await seconds(1);
  SetMusicPlay(eAT_BGSource, clipOf(name), loop, startTime);
}

void AudioMgr::SetMusicPlay(eAudioType type, Ref<Sound> clip, bool loop, float startTime) {
  SoundSource& source = *m_channels[type];
  source.sound = clip;
  source.loop = loop;
  source.play();
  source.seek(startTime);
}

void AudioMgr::PlayOneShot(const std::string& name, eAudioType channel) {
  if (channel == eAT_BGSource) return log::write(log::Warning, "PlayOneShot - Wrong Channel : eAT_BGSource");
  if (const Ref<Sound> clip = clipOf(name)) m_channels[channel]->playOnce(clip);
}

void AudioMgr::SetMuteSound(bool isMute) { m_channels[eAT_Sound]->mute = m_channels[eAT_Special]->mute = isMute; }
