/*
 * Turns a cue's name into a clip, by way of the folders and their lists of same sounds, and plays
 * it on a channel of the client's sound manager. That manager is shared with the lobby, so
 * onDestroy stops the game's sounds and gives the music volume back. The channels of running loops
 * are kept in m_loops; SoundLoop and fadeOut stop a channel only if they can still remove it from
 * there, so whoever removes it first ends it.
 */
#include "games/fish/common/stage/sound_manager.h"

#include "app/config/resource_load.h"
#include "app/sound/sound_manager.h"
#include "games/fish/common/stage/animation_database.h"

REGISTER_COMPONENT(fish::BD2Plus_SoundManager)

namespace fish {

using plexaslib::SoundManager;

// A folder's same_sounds.xml: which of its files are to be heard for other names, too.
struct SameSounds : DataAsset {
  // A request for name is answered with the file called as.
  struct Same {
    std::string name, as;
    FIELDS(name, as)
  };
  std::vector<Same> m_vecSame;
  FIELDS(m_vecSame)
};

void BD2Plus_SoundManager::onCreate() {
  _soundMgr = SoundManager::Instance();
  m_LobbysMusicVolume = SoundManager::Instance().GetMusicVolume();
}

void BD2Plus_SoundManager::onDestroy() {
  // When the client's manager has gone first there is nothing left to stop or restore.
  if (!_soundMgr) return;
  StopMusic();
  SetMusicVolume(m_LobbysMusicVolume);
  StopSound(false);
  for (const Channel loop : {Channel::Alarm, Channel::BonusLoop, Channel::Cannon}) StopSoundByOrder(loop);
  // The set is emptied before the channels are stopped, so a SoundLoop that ends later finds
  // nothing to remove and leaves the channel alone.
  for (const int32_t loop : std::exchange(m_loops, {})) SoundManager::Instance().StopSoundbyOrder(loop);
}

// Without a list, or without an entry in it, the name itself is the file.
static std::string fileOf(const std::string& name, Bundle& sounds) {
  constexpr std::string_view kList = "same_sounds";
  if (!sounds.has<SameSounds>(kList)) return name;
  const auto& all = sounds.get<SameSounds>(kList)->m_vecSame;
  const auto same = std::ranges::find(all, name, &SameSounds::Same::name);
  return same == all.end() ? name : same->as;
}

Ref<Sound> BD2Plus_SoundManager::named(const std::string& name) const {
  for (const std::string& folder : m_Folders)
    if (const Ref<Bundle> sounds = Bundle::folder(folder))
      if (const std::string file = fileOf(name, *sounds); sounds->has<Sound>(file) || &folder == &m_Folders.back())
        return sounds->get<Sound>(file);
  return {};
}

Ref<Sound> BD2Plus_SoundManager::clip(Cue sfx) {
  // The map keeps only a view of the name, so its characters must outlive this manager. A clip
  // that was not found is looked for again next time.
  Ref<Sound>& known = _sfxList[sfx.name];
  if (!known) known = named(lowerCase(sfx.name));
  return known;
}

void BD2Plus_SoundManager::PlayBGM(int32_t bgm, float fadeOutSeconds, float fadeInSeconds) {
  // With six tunes, 0 gives bgm_01, 5 gives bgm_06 and 6 is bgm_01 again. The cast keeps a
  // negative number in range, too: -1 gives bgm_04. BGM_COUNT must not be 0.
  const Ref<Sound> music = named(text::format("bgm_{0:D2}", {uint32_t(bgm) % uint32_t(BGM_COUNT) + 1}));
  // Without a fade out the fade in is ignored as well.
  if (fadeOutSeconds > 0)
    SoundManager::Instance().PlayFadeMusic(music, fadeOutSeconds, fadeInSeconds);
  else
    SoundManager::Instance().PlayMusic(music);
}

void BD2Plus_SoundManager::StopMusic() { SoundManager::Instance().RemoveMusic(); }

void BD2Plus_SoundManager::SetMusicVolume(float volume) { SoundManager::Instance().SetMusicVolume(volume); }

void BD2Plus_SoundManager::PlaySFX(Cue sfx, float volume_offset) {
  if (!isHeard(volume_offset)) return;
  SoundManager& channels = SoundManager::Instance();
  // Finds something only with m_EndsTheSame, as nothing is entered otherwise.
  if (const auto same = m_heard.find(sfx.name); same != m_heard.end()) channels.StopSoundbyOrder(same->second);
  const int32_t channel = channels.PlaySoundByOrder(clip(sfx), volume_offset);
  if (!m_EndsTheSame) return;
  // A free channel may have belonged to a sound that has ended. If "a" was on 5 and "b" now gets
  // 5, the old entry would make the next "a" silence "b".
  forgetSoundOn(channel);
  m_heard[sfx.name] = channel;
}

void BD2Plus_SoundManager::forgetSoundOn(int32_t channel) {
  std::erase_if(m_heard, [channel](const auto& ended) { return ended.second == channel; });
}

void BD2Plus_SoundManager::PlaySFX(Cue sfx, Channel channel, float volume_offset, bool loop) {
  if (!isHeard(volume_offset)) return;
  // A free channel given to a loop may bear the number of a fixed one. A single sound then moves
  // to another channel rather than cut the loop off.
  if (m_LoopsOnFreeChannels && !loop && m_loops.contains(int32_t(channel))) return PlaySFX(sfx, volume_offset);
  SoundManager::Instance().PlaySoundByOrder(int32_t(channel), clip(sfx), volume_offset, loop);
}

void BD2Plus_SoundManager::playClick() {
  SoundManager::Instance().playSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED);
}

void BD2Plus_SoundManager::StopSoundByOrder(Channel channel) {
  if (_soundMgr) SoundManager::Instance().StopSoundbyOrder(int32_t(channel));
}

void BD2Plus_SoundManager::StopSound(bool stopChannelSound) {
  SoundManager::Instance().StopSound(stopChannelSound);
  // Their holders then have nothing left to stop.
  if (stopChannelSound) m_loops.clear();
}

Routine BD2Plus_SoundManager::fadeOut(int32_t loop, float secs) {
  SoundManager& channels = SoundManager::Instance();
  const float from = channels.GetSoundVolumeByOrder(loop);
  // From a volume of 0.8 over 2 s, it stands at 0.6 after half a second. The loop ends early if
  // the channel is stopped elsewhere, and with 0 seconds it is skipped, so nothing is divided by
  // 0.
  for (float left = secs; left > 0 && m_loops.contains(loop); left -= Clock::dt()) {
    channels.SetSoundVolumeByOrder(loop, from * left / secs);
    co_await frame();
  }
  if (m_loops.erase(loop)) channels.StopSoundbyOrder(loop);
}

void BD2Plus_SoundManager::SetMute(bool musicMute, bool soundMute) {
  SoundManager::Instance().SetMusicMute(musicMute);
  SoundManager::Instance().SetSoundMute(soundMute);
}

bool BD2Plus_SoundManager::isMute() const { return SoundManager::Instance().GetSoundIsMute(); }

void SoundLoop::Play(BD2Plus_SoundManager& sound, Cue sfx, Channel channel, float volume_offset) {
  // Comes before the test, so the last sound ends even when the new one is not to be heard.
  Stop();
  if (!sound.isHeard(volume_offset)) return;
  SoundManager& channels = SoundManager::Instance();
  audioChannel = sound.m_LoopsOnFreeChannels
                     ? channels.PlaySoundByOrder(sound.clip(sfx), volume_offset, true)
                     : channels.PlaySoundByOrder(int32_t(channel), sound.clip(sfx), volume_offset, true);
  sound.forgetSoundOn(audioChannel);
  sound.m_loops.insert(audioChannel);
  m_sound = sound;
}

void SoundLoop::Stop() {
  const Ref<BD2Plus_SoundManager> sound = std::exchange(m_sound, {});
  // The erase fails after StopSound(true) or the manager's end, and the channel is then left
  // alone.
  if (sound && sound->_soundMgr && sound->m_loops.erase(audioChannel))
    SoundManager::Instance().StopSoundbyOrder(audioChannel);
}

void SoundLoop::FadeOut(float secs) {
  if (!m_sound || !SoundManager::Instance().GetSoundIsPlayingByOrder(audioChannel)) return Stop();
  // The holder lets go at once and isPlaying turns false, while the fade runs on the manager and
  // so outlasts the holder.
  const Ref<BD2Plus_SoundManager> sound = std::exchange(m_sound, {});
  sound->start(sound->fadeOut(audioChannel, secs));
}

}  // namespace fish

REGISTER_COMPONENT(fish::SameSounds)
