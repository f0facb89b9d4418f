/*
 * Plays a slot's sounds by key and records every source in use until it is stopped. Play finds the
 * clip, takes an idle source or the one reserved for the key, and starts a routine that stops a
 * one-shot once its clip has run out. Stop drops the record and puts a pooled source back in the
 * queue. Fades, mute and volume changes work on the recorded sources. The audio functions and the
 * components go through Instance, so they stay silent until Init has run.
 */
#include "platform_slots/core/slot_audio_manager.h"

#include <algorithm>

#include "engine/assets/asset.h"
#include "engine/scene/scene.h"
#include "platform_slots/core/slot_gdk.h"

REGISTER_COMPONENT(QEB_GAME_EX::SlotAudioManager)
REGISTER_COMPONENT(QEB_GAME_EX::PlaySlotAudioCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::PlaySlotLoopAudioCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::AnimatorPlaySlotAudioCtrl)

namespace QEB_GAME_EX {

// The mute setting is copied here because it may have been made before this manager existed.
void SlotAudioManager::Init() {
  m_bIsMute = SlotGameDataEx::m_bIsMute;
  Instance = this;
  m_heard.add(gdk().Event_SetAllAudioVolumn, {this, &SlotAudioManager::SetVolume});
}

Ref<Sound> SlotAudioManager::GetDictionaryAudio(std::string_view key) const {
  for (const auto* table : {&m_CommonAudioDic, &m_CustomerAudioDic})
    for (const Clip& clip : *table)
      if (clip.key == key) return clip.sound;
  for (const Ref<Sound>& sound : m_NamedAudio)
    if (sound && sound->name == key) return sound;
  return {};
}

SlotAudioManager::Source SlotAudioManager::sourceFor(std::string_view key, bool usePool) {
  if (!usePool) {
    // The map creates an empty entry for a new key. The source added then stays with that key for
    // good and never enters the queue.
    Source& own = m_AudioSourceNonPoolDic[std::string(key)];
    if (!own) own = object().add<SoundSource>();
    return own;
  }
  if (m_AudioSourceQue.empty()) return object().add<SoundSource>();
  const Source idle = m_AudioSourceQue.front();
  m_AudioSourceQue.pop_front();
  return idle;
}

SlotAudioManager::AudioExData* SlotAudioManager::playing(const Source& source) {
  const auto found = m_PlayingAudioSourceExDataDic.find(source.get());
  return found == m_PlayingAudioSourceExDataDic.end() ? nullptr : &found->second;
}

SlotAudioManager::Source SlotAudioManager::Play(std::string_view key, bool isLoop, float volume, Callback<void()> ended,
                                                bool usePool) {
  const Ref<Sound> clip = key.empty() ? nullptr : GetDictionaryAudio(key);
  if (!clip || !object().active()) return {};
  // A loop has no end at which its source could be recovered, so it is never pooled and the caller
  // gets the source to stop it.
  usePool = usePool && !isLoop;
  const Source source = sourceFor(key, usePool);
  source->mute = m_bIsMute;
  source->sound = clip;
  source->loop = isLoop;
  source->volume = m_fVolume * volume;
  source->pitch = 1;
  source->play();
  // A source that is played anew keeps its first record, and ends when that play would have.
  const auto [record, isNew] =
      m_PlayingAudioSourceExDataDic.emplace(source.get(), AudioExData{source, usePool, volume});
  if (isNew && !isLoop) record->second.m_AutoRecoverCoroutine = start(recoverAtEnd(source, std::move(ended)));
  return usePool ? nullptr : source;
}

// The length equals the playing time because Play sets the pitch to 1. The callback runs while the
// source is still recorded, before Stop clears its sound.
Routine SlotAudioManager::recoverAtEnd(Source source, Callback<void()> ended) {
  co_await seconds(source->sound->length);
  if (ended) ended();
  Stop(source);
}

void SlotAudioManager::Stop(Source source) {
  if (!source) return;
  source->volume = m_fVolume;
  // Taking the record out first makes a second Stop end at the next check, so a source can't enter
  // the queue twice.
  const auto record = m_PlayingAudioSourceExDataDic.extract(source.get());
  if (!record) return;
  source->stop();
  source->sound = nullptr;
  if (record.mapped().usePool) m_AudioSourceQue.push_back(source);
  record.mapped().m_VolumeMoveCoroutine.stop();
  record.mapped().m_AutoRecoverCoroutine.stop();
}

// Stop erases the record, so the first one is looked up anew each round instead of stepping an
// iterator.
void SlotAudioManager::StopAllPlayingAudio() {
  while (!m_PlayingAudioSourceExDataDic.empty()) Stop(m_PlayingAudioSourceExDataDic.begin()->second.source);
}

void SlotAudioManager::VolumeMoveTowards(Source source, float from, float to, float secs, Callback<void()> done) {
  AudioExData* record = playing(source);
  if (!record) return;
  record->m_VolumeMoveCoroutine.stop();
  // The target becomes the source's share of the master volume, which SetVolume uses when sound
  // returns after silence.
  record->audioVolumn = to;
  source->volume = std::min(from, source->volume);
  const Run move = start(moveVolume(source, to, secs, std::move(done)));
  // The callback may already have stopped the source and erased its record, so the old pointer
  // can't be trusted after the start.
  if ((record = playing(source)) && move.running()) record->m_VolumeMoveCoroutine = move;
}

// With `secs` 2 and frames of 0.02 s, a frame changes the volume by at most 0.01. At master volume
// 1, going from 1 to 0.5 takes about a second, and the callback still waits for the full two. The
// target is worked out each frame, so it follows the master volume.
Routine SlotAudioManager::moveVolume(Source source, float to, float secs, Callback<void()> done) {
  for (float passed = 0; passed < secs; passed += Clock::dt()) {
    const float most = Clock::dt() / secs;
    source->volume += std::clamp(m_fVolume * to - source->volume, -most, most);
    co_await frame();
  }
  if (done) done();
}

void SlotAudioManager::SetMute(bool isMute) {
  m_bIsMute = isMute;
  for (const auto& [source, record] : m_PlayingAudioSourceExDataDic) source->mute = isMute;
}

// What plays in silence has lost its own volume, and takes that of its record when the sound is switched on again.
void SlotAudioManager::SetVolume(float volume) {
  const bool wasSilent = std::exchange(m_fVolume, volume) <= 0;
  for (const auto& [source, record] : m_PlayingAudioSourceExDataDic)
    source->volume = volume * (wasSilent ? record.audioVolumn : source->volume);
}

// A scene that isn't in the table keeps the present volume.
void SlotAudioManager::LoudnessInit() {
  const Json table = Json::parse(Bundle::folder("platform_slots")->get<TextAsset>("SlotAudioVolumeData")->text);
  if (table.has(scene::current())) SetDataVolume(float(table[scene::current()].number()));
  log::write(log::Info, "!! v = " + text::number(m_fVolume));
}

void SlotAudioManager::SetDataVolume(float volume) {
  log::write(log::Info, "[Slot][SetDataVolume]" + text::number(volume));
  m_fVolume = volume;
  for (const auto& [source, record] : m_PlayingAudioSourceExDataDic) source->volume = volume;
}

void audio::once(std::string_view key) {
  if (const auto manager = SlotAudioManager::Instance) manager->PlayOnce(key);
}

audio::Source audio::held(std::string_view key, Callback<void()> ended) {
  const auto manager = SlotAudioManager::Instance;
  return manager ? manager->PlayOnce(key, std::move(ended), false) : nullptr;
}

audio::Source audio::loop(std::string_view key) {
  return SlotAudioManager::Instance ? SlotAudioManager::Instance->PlayLoop(key) : nullptr;
}

// The caller's reference is cleared even when there is no manager.
void audio::stop(Source& source) {
  const Source held = std::exchange(source, nullptr);
  if (const auto manager = SlotAudioManager::Instance) manager->Stop(held);
}

void audio::fade(const Source& source, float to, float secs) {
  if (const auto manager = SlotAudioManager::Instance; manager && source)
    manager->VolumeMoveTowards(source, source->volume, to, secs);
}

// PlayAudio is virtual, so a derived loop control starts its loop from here. A delay below a
// millisecond plays within this call, and onDisable cancels a longer one that is still pending.
void PlaySlotAudioCtrl::onEnable() {
  if (!m_IsPlayOnEnable) return;
  if (m_PlayDelayTime < 0.001f) return PlayAudio();
  invoke({this, &PlaySlotAudioCtrl::PlayAudio}, m_PlayDelayTime);
}

}  // namespace QEB_GAME_EX
