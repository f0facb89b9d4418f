#include "framework/game/sound/game_sound_mgr.h"

#include <algorithm>
#include <cmath>

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(GameSoundMgr)

using plexaslib::SoundManager;

void GameSoundMgr::onCreate() { m_fMusicVolume = SoundManager::Instance().GetMusicVolume(); }

void GameSoundMgr::onDestroy() {
  StopSound();
  StopMusic();
  if (m_fMusicDip > 0 || m_fMusicShare != 1) SetBGMVolOrResume(1);
}

const std::vector<GameSoundMgr::Files>& GameSoundMgr::usualClips() const {
  static const std::vector<Files> none;
  return none;
}

Ref<Sound> GameSoundMgr::sound(const Clip& clip) const {
  std::string_view file = clip.name, folder = m_sFolder;
  for (const std::vector<Files>* clips : {&m_vecClip, &usualClips()}) {
    const auto found = std::ranges::find(*clips, clip.name, &Files::name);
    if (found == clips->end()) continue;
    if (found->files.empty()) return {};
    file = found->files[size_t(std::clamp(clip.index, 0, int(found->files.size()) - 1))];
    break;
  }
  if (const size_t slash = file.find('/'); slash != file.npos) {
    folder = file.substr(0, slash);
    file.remove_prefix(slash + 1);
  }
  const Ref<Bundle> bundle = Bundle::folder(folder);
  return bundle ? bundle->get<Sound>(file) : nullptr;
}

int32_t GameSoundMgr::Play(const Clip& clip, float volume_offset, bool bLoop, int32_t channel, bool bSetMusicVolume) {
  const Ref<Sound> found = sound(clip);
  if (!found) return channel;
  if (m_bStopSameClip) StopSoundByName(clip.name);
  if (channel == kAnyChannel)
    channel = SoundManager::Instance().PlaySoundByOrder(found, volume_offset, bLoop);
  else
    SoundManager::Instance().PlaySoundByOrder(channel, found, volume_offset, bLoop);
  std::erase_if(m_dicSnd, [&](const Playing& other) { return other.channel == channel || other.name == clip.name; });
  m_dicSnd.push_back({clip.name, channel, bLoop ? INFINITY : Clock::now() + found->length});
  if (!bLoop) m_dQuietAt = std::max(m_dQuietAt, Clock::real() + found->length);
  if (bSetMusicVolume) {
    SoundManager::Instance().SetMusicVolume(std::max(m_fMusicVolume * m_fMusicShare - m_fMusicDip, 0.0f));
    invoke({this, &GameSoundMgr::restoreMusicVolume}, found->length);
  }
  return channel;
}

void GameSoundMgr::restoreMusicVolume() { SoundManager::Instance().SetMusicVolume(m_fMusicVolume * m_fMusicShare); }

void GameSoundMgr::SetBGMVolOrResume(float multi) {
  m_fMusicShare = multi;
  restoreMusicVolume();
}

float GameSoundMgr::lengthOf(const Clip& clip) const {
  const Ref<Sound> found = sound(clip);
  return found ? found->length : 0;
}

void GameSoundMgr::DelayPlay(const Clip& clip, float delayTime, bool isBGM, float volume_offset, bool bLoop,
                             int32_t channel) {
  if (sound(clip)) m_delay = start(_waitToPlay(clip, delayTime, isBGM, volume_offset, bLoop, channel));
}

Routine GameSoundMgr::_waitToPlay(Clip clip, float secs, bool isBGM, float volume_offset, bool bLoop, int32_t channel) {
  co_await seconds(secs);
  if (isBGM)
    PlayBGM(clip);
  else
    Play(clip, volume_offset, bLoop, channel);
}

float GameSoundMgr::WaitPlay(const Clip& clip, int32_t channel, float volume_offset, bool bLoop) {
  const float delay = float(std::max(m_dQuietAt - Clock::real(), 0.0));
  DelayPlay(clip, delay, false, volume_offset, bLoop, channel);
  return delay;
}

void GameSoundMgr::StopSoundByOrder(int32_t order) {
  SoundManager::Instance().StopSoundbyOrder(order);
  std::erase_if(m_dicSnd, [order](const Playing& sound) { return sound.channel == order; });
}

bool GameSoundMgr::isSoundPlaying(const std::string& name) const {
  const auto found = std::ranges::find(m_dicSnd, name, &Playing::name);
  return found != m_dicSnd.end() && Clock::now() < found->endsAt;
}

void GameSoundMgr::StopSoundByName(const std::string& name) {
  if (isSoundPlaying(name)) StopSoundByOrder(std::ranges::find(m_dicSnd, name, &Playing::name)->channel);
}

void GameSoundMgr::StopSound() {
  m_dicSnd.clear();
  SoundManager::Instance().StopSound(true);
  StopDelayPlay();
}

void GameSoundMgr::PlayBGM(const Clip& clip) {
  if (const Ref<Sound> music = sound(clip)) SoundManager::Instance().PlayMusic(music);
}
void GameSoundMgr::FadeInMusic(const Clip& clip, float secs) {
  if (const Ref<Sound> music = sound(clip)) SoundManager::Instance().FadeInMusic(music, secs);
}
void GameSoundMgr::FadeOut(float secs) { SoundManager::Instance().FadeOutMusic(secs); }
void GameSoundMgr::PauseBGM() { SoundManager::Instance().SetPause(true); }
void GameSoundMgr::ResumeBGM() { SoundManager::Instance().SetPause(false); }
void GameSoundMgr::StopMusic() { SoundManager::Instance().RemoveMusic(); }
bool GameSoundMgr::isBGMPlaying() const { return SoundManager::Instance().GetMusicIsPlaying(); }
bool GameSoundMgr::GetMusicMute() const { return SoundManager::Instance().GetMusicIsMute(); }
void GameSoundMgr::SetMusicMute(bool isMute) { SoundManager::Instance().SetMusicMute(isMute); }
