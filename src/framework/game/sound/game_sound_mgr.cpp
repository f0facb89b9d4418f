/*
 * Finds a game's sounds by name and plays them through the application's one sound manager, which
 * the lobby uses as well. What sounds on a channel is recorded in m_dicSnd with the time of its
 * end; stopping by name and asking whether a sound still plays rest on those records alone. The
 * volumes found at creation are the base for every dip and share of the music's volume, and go
 * back at destruction. Fades advance in onUpdate, which is switched on only for them.
 */
#include "framework/game/sound/game_sound_mgr.h"

#include <algorithm>
#include <cmath>

#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"

REGISTER_COMPONENT(GameSoundMgr)

static plexaslib::SoundManager& speaker() { return plexaslib::SoundManager::Instance(); }

void GameSoundMgr::onCreate() {
  m_speaker = speaker();
  m_fMusicVolume = speaker().GetMusicVolume();
  m_fSoundVolume = speaker().GetSoundVolume();
  add(ownClips);
}

void GameSoundMgr::onDestroy() {
  if (!m_speaker) return;
  // Runs over a copy, since stopping a sound erases its record. It comes before StopSound, which
  // may clear the records and otherwise leaves the channels alone.
  for (const Playing& sound : std::vector(m_dicSnd)) StopSoundByName(sound.name);
  StopSound();
  StopMusic();
  speaker().SetMusicVolume(m_fMusicVolume);
  speaker().SetSoundVolume(m_fSoundVolume);
}

// --- names

void GameSoundMgr::add(const std::vector<Files>& clips) {
  // In front, because the search by name takes the first entry that fits.
  m_vecClip.insert(m_vecClip.begin(), clips.begin(), clips.end());
}

const std::vector<GameSoundMgr::Files>& GameSoundMgr::usualClips() const {
  static const std::vector<Files> none;
  return none;
}

// The scene's own sounds come first, then m_vecClip, then usualClips, and at last the name is
// taken as that of a file. With files "gull_1|gull_2" index 1 gives gull_2, and so does index 5,
// while a negative one gives gull_1.
Ref<Sound> GameSoundMgr::sound(const Clip& clip) const {
  if (clip.name.empty()) return clip.sound;
  for (const Ref<Sound>& sound : m_vecSound)
    if (sound->name == clip.name) return sound;
  std::string_view file = clip.name, folder = m_sFolder;
  for (const std::vector<Files>* clips : {&m_vecClip, &usualClips()}) {
    const auto found = std::ranges::find(*clips, clip.name, &Files::name);
    if (found == clips->end()) continue;
    const auto chosen = [&clip](const auto& list) -> const auto& {
      return list[size_t(std::clamp(clip.index, 0, int(list.size()) - 1))];
    };
    // An entry with neither files nor sounds ends the search in silence. It must not reach the
    // choice, whose clamp needs a list that is not empty.
    if (found->files.empty()) return found->sound.empty() ? nullptr : chosen(found->sound);
    file = chosen(found->files);
    break;
  }
  // A folder written before the slash wins over m_sFolder: "common/tick" is the file tick of the
  // folder common.
  if (const size_t slash = file.find('/'); slash != file.npos) {
    folder = file.substr(0, slash);
    file.remove_prefix(slash + 1);
  }
  if (folder.empty()) throw Error("there is no sound " + clip.name);
  const Ref<Bundle> bundle = Bundle::folder(folder);
  return bundle ? bundle->get<Sound>(file) : nullptr;
}

float GameSoundMgr::lengthOf(const Clip& clip) const {
  const Ref<Sound> found = sound(clip);
  return found ? found->length : 0;
}

// --- sounds

int32_t GameSoundMgr::Play(const Clip& clip, float volume_offset, bool bLoop, int32_t channel, bool bSetMusicVolume) {
  const Ref<Sound> found = sound(clip);
  if (!found) return channel;
  speak(found);
  // A plain sound has no channel, so it gets no record either, and StopSoundByName can't end it.
  if (channel == kAnyChannel && !m_bOwnChannels && !bLoop && volume_offset == 0) {
    speaker().PlaySound(found);
    return channel;
  }
  const std::string& name = clip.name.empty() ? found->name : clip.name;
  if (m_bStopSameClip) StopSoundByName(name);
  if (channel == kAnyChannel)
    channel = speaker().PlaySoundByOrder(found, volume_offset, bLoop);
  else
    speaker().PlaySoundByOrder(channel, found, volume_offset, bLoop);
  // The new sound replaces the records of its channel and of its name, so that a search by name
  // finds the latest one.
  std::erase_if(m_dicSnd, [&](const Playing& other) { return other.channel == channel || other.name == name; });
  // A loop has no end, so it counts as playing until it is stopped or replaced.
  m_dicSnd.push_back({name, channel, bLoop ? INFINITY : Clock::now() + found->length});
  if (bSetMusicVolume && m_fMusicDip >= 0) {
    // From a first volume of 0.8, a share of 1 and a dip of 0.3 the music goes to 0.5, and never
    // below 0.
    SetMusicVolume(std::max(m_fMusicVolume * m_fMusicShare - m_fMusicDip, 0.0f));
    invoke({this, &GameSoundMgr::restoreMusicVolume}, found->length);
  }
  return channel;
}

void GameSoundMgr::PlayOnce(const Clip& clip, float volume) {
  const Ref<Sound> found = sound(clip);
  if (!found) return;
  speaker().SetSoundVolume(volume);
  speaker().PlaySound(found);
  speak(found);
}

// An entry that lists sounds is known by them, another one by bearing the sound's name. Only the
// first that fits and has words is spoken.
void GameSoundMgr::speak(const Ref<Sound>& sound) {
  for (const Files& clip : m_vecClip)
    if (!clip.words.empty() &&
        (clip.sound.empty() ? clip.name == sound->name : std::ranges::count(clip.sound, sound) > 0))
      return spoken(LocalizationSystem::GetLocalizedValue(clip.words));
}

void GameSoundMgr::DelayPlay(const Clip& clip, float delayTime, bool isBGM, float volume_offset, bool bLoop,
                             int32_t channel) {
  // Looking the clip up now lets an unknown name throw here at the caller, and starts no wait for
  // silence.
  if (sound(clip)) m_delay = start(_waitToPlay(clip, delayTime, isBGM, volume_offset, bLoop, channel));
}

// Takes the clip by value, since the routine goes on after the caller's own is gone.
Routine GameSoundMgr::_waitToPlay(Clip clip, float secs, bool isBGM, float volume_offset, bool bLoop, int32_t channel) {
  co_await seconds(secs);
  // Music keeps its present volume here; offset, loop and channel count for sounds only.
  if (isBGM)
    PlayBGM(clip);
  else
    Play(clip, volume_offset, bLoop, channel);
}

void GameSoundMgr::StopSoundByOrder(int32_t order) {
  speaker().StopSoundbyOrder(order);
  std::erase_if(m_dicSnd, [order](const Playing& sound) { return sound.channel == order; });
}

bool GameSoundMgr::isSoundPlaying(const std::string& name) const {
  const auto found = std::ranges::find(m_dicSnd, name, &Playing::name);
  // Records outlive their sounds, so finding one is not enough.
  return found != m_dicSnd.end() && Clock::now() < found->endsAt;
}

void GameSoundMgr::StopSoundByName(const std::string& name) {
  // A sound whose time is over is left alone, for its channel may serve another by now.
  if (isSoundPlaying(name)) StopSoundByOrder(std::ranges::find(m_dicSnd, name, &Playing::name)->channel);
}

void GameSoundMgr::StopSound(bool channels) {
  // Without the channels their sounds play on, so their records have to stay.
  if (channels) m_dicSnd.clear();
  speaker().StopSound(channels);
  StopDelayPlay();
}

void GameSoundMgr::setWaitPlayTime(float waitTime) { m_dLineFree = std::max(m_dLineFree, Clock::real() + waitTime); }

float GameSoundMgr::WaitPlay(const Clip& clip) {
  // Taking the time out frees the line again. Half a second after setWaitPlayTime(2) the first
  // call returns 1.5 and the next one 0, unless the line was made busy anew.
  const float delay = float(std::max(std::exchange(m_dLineFree, 0) - Clock::real(), 0.0));
  DelayPlay(clip, delay);
  return delay;
}

// --- music

void GameSoundMgr::PlayBGM(const Clip& clip, float volume) {
  const Ref<Sound> music = sound(clip);
  if (!music) return;
  if (volume >= 0) {
    m_fadeOut = {};  // else it would silence the new music
    SetMusicVolume(volume);
  }
  speaker().PlayMusic(music);
}
void GameSoundMgr::FadeInMusic(const Clip& clip, float secs) { speaker().FadeInMusic(sound(clip), secs); }
void GameSoundMgr::fadeToMusic(const Clip& clip, float outSecs, float inSecs) {
  speaker().PlayFadeMusic(sound(clip), outSecs, inSecs);
}
void GameSoundMgr::FadeOut(float secs) { speaker().FadeOutMusic(secs); }
void GameSoundMgr::PauseBGM() { speaker().SetPause(true); }
void GameSoundMgr::ResumeBGM() { speaker().SetPause(false); }
void GameSoundMgr::StopMusic() { speaker().RemoveMusic(); }
bool GameSoundMgr::isBGMPlaying() const { return speaker().GetMusicIsPlaying(); }
Ref<Sound> GameSoundMgr::music() const { return speaker().GetMusic(); }
bool GameSoundMgr::GetMusicMute() const { return speaker().GetMusicIsMute(); }
void GameSoundMgr::SetMusicMute(bool isMute) { speaker().SetMusicMute(isMute); }

// --- the music's volume

float GameSoundMgr::GetMusicVolume() const { return speaker().GetMusicVolume(); }
void GameSoundMgr::SetMusicVolume(float volume) { speaker().SetMusicVolume(volume); }
void GameSoundMgr::delaySetVolume(float delayTime, float volume) {
  invoke({this, [this, volume] { SetMusicVolume(volume); }}, delayTime);
}

// With a first volume of 0.8 and a share of 0.25 the music is at 0.2. Later dips start from there,
// too.
void GameSoundMgr::restoreMusicVolume() { SetMusicVolume(m_fMusicVolume * m_fMusicShare); }
void GameSoundMgr::SetBGMVolOrResume(float multi) {
  m_fMusicShare = multi;
  restoreMusicVolume();
}

float GameSoundMgr::Fade::step() {
  now += Clock::dt();
  // Linear: from 0.8 to 0 in 2 seconds, it is at 0.6 after half a second.
  if (now < secs) return from + (to - from) * now / secs;
  // Marks the fade as over; the last step returns the target itself, without a rounding error.
  secs = 0;
  return to;
}

void GameSoundMgr::PlayMusicFadeOut(float secs) {
  if (GetMusicVolume() == 0) return;
  m_fadeOut = {GetMusicVolume(), 0, secs};
  setEnabled(true);
}

void GameSoundMgr::PlayMusicFadeIn(const Clip& clip, float secs, float volume) {
  // Volume 0 also drops a running fade-out if the clip has a sound, so this fade-in starts at
  // once. SetMusicFadeIn alone would wait for it.
  PlayBGM(clip, 0);
  SetMusicFadeIn(secs, volume);
}

void GameSoundMgr::SetMusicFadeIn(float secs, float volume) {
  m_fadeIn = {0, volume, secs};
  setEnabled(true);
}

void GameSoundMgr::onUpdate() {
  // One fade at a time: the fade-in's clock stands still while the fade-out runs.
  if (!GetFadeOutOver())
    SetMusicVolume(m_fadeOut.step());
  else if (!GetFadeInOver())
    SetMusicVolume(m_fadeIn.step());
  if (GetFadeOutOver() && GetFadeInOver()) setEnabled(false);
}
