/*
 * Fades the main game's looping music up and down around wins, suspense and idle time, keeping one
 * source so that it goes on instead of starting over.
 */
#include "platform_slots/host/main_game_music.h"

#include "platform_slots/award/award_controller.h"
#include "platform_slots/host/main_game_host.h"

namespace QEB_GAME_EX {

void MainGameMusic::ForcePlayMainGameBGM() {
  if (m_MainGameBGM)
    audio::fade(m_MainGameBGM, 1, c_TweenVolumeTime);
  else
    m_MainGameBGM = audio::loop("mg_music");
  m_delayedHide.kill();
}

void MainGameMusic::SetMainGameBGMLower(std::string_view situation) {
  if (const auto& volumeAt = gdk().Event_GetBGMVolume)
    return audio::fade(m_MainGameBGM, volumeAt(std::string(situation)), c_TweenVolumeTime);
  // Without a volume from the platform, "prewin" gives 0.7 and "Alarm" 0; a win gives 0.7 up to
  // SmallWin, 0 above it, and no change at NoWin.
  if (situation != "win") return ForceSetMainGameBGMLower(situation == "prewin");
  const WinType type = m_host.GetAwardController()->GetThisSpinWinType();
  if (type != WinType::NoWin) ForceSetMainGameBGMLower(type <= WinType::SmallWin);
}

void MainGameMusic::ForceSetMainGameBGMLower(bool half) {
  audio::fade(m_MainGameBGM, half ? c_HalfVolume : c_SmallVolume, c_TweenVolumeTime);
}

void MainGameMusic::SetDelayToHideMainGameBGM() {
  constexpr float kIdleSeconds = 5;
  if (!m_MainGameBGM || m_host.GetNowPlayMode() != GamePlayMode::Normal || m_MainGameBGM->volume <= 0) return;
  m_delayedHide.kill();
  // Five idle seconds start a one-second fade to silence, unless ForcePlayMainGameBGM kills the
  // timer first.
  m_delayedHide = tween::call(m_host, kIdleSeconds, [this] { SetMainGameBGMPause(1); });
}

void MainGameMusic::StopAndKillMainGameBGM() {
  m_delayedHide.kill();
  audio::stop(m_MainGameBGM);
}

}  // namespace QEB_GAME_EX
