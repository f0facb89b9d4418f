/*
 * Shows a win with a sound and a spawned effect, and tells through s_FinishEvent when it is over.
 * PlayEffect picks both by the type of the win and leaves that type in m_WinType, from which
 * StopEffect decides how to end the show. Sounds named by key go through AudioCtrl, which has one
 * source and so plays one sound at a time. TestWinEffectCtrl is a plain effect that shows text
 * only and times its own stop.
 */
#include "platform_slots/demo/slot_award_manager.h"

#include <algorithm>
#include <cfloat>

#include "platform_slots/tools/number_animation.h"

REGISTER_COMPONENT(VyrnSlotGame::AudioCtrl)
REGISTER_COMPONENT(VyrnSlotGame::SlotAwardManager)
REGISTER_COMPONENT(VyrnSlotGame::TestWinEffectCtrl)

namespace VyrnSlotGame {

void AudioCtrl::setAudioClip(Ref<Sound> clip) {
  if (!m_Source) m_Source = object().add<SoundSource>();
  m_Source->sound = clip;
}

void AudioCtrl::Play(bool loops, float volume, float pitch) {
  if (!m_Source) return;
  // A fade still under way would go on lowering the volume set below, and stop the new sound at
  // its end.
  tween::killOn(this);
  m_Source->loop = loops;
  m_Source->volume = volume;
  m_Source->pitch = pitch;
  m_Source->play();
}

void AudioCtrl::Stop() {
  if (m_Source) m_Source->stop();
}

void AudioCtrl::SetMute(bool isMute) {
  if (m_Source) m_Source->mute = isMute;
}

// The time shrinks with the volume, so that the rate stays the same: with secs 2, a sound at
// volume 1 fades for 2 seconds and one at 0.5 for 1 second. The tween belongs to this component,
// which is how Play can find and kill it.
void AudioCtrl::CoroutineFadeOut(float secs) {
  if (!m_Source) return;
  m_Source->play();
  tween::value(this, m_Source->volume, 0, secs * m_Source->volume, [this](float volume) { m_Source->volume = volume; })
      .ease(Ease::Linear)
      .onDone({this, &AudioCtrl::Stop});
}

// The bounds rise from row to row, and FLT_MAX closes the table, so no finite value lies above the
// last.
constexpr QEB_GAME_EX::WinEffectStage::WinSound kLobbyWinSounds[] = {
    {0.5, "normal_win01"}, {1, "normal_win02"}, {2.5, "normal_win03"},  {5, "normal_win04"}, {7.5, "normal_win05"},
    {10, "normal_win06"},  {12.5, "big_win01"}, {17.5, "big_win02"},    {22.5, "big_win03"}, {25, "big_win04"},
    {50, "mega_win"},      {100, "super_win"},  {FLT_MAX, "golden_win"}};

SlotAwardManager::SlotAwardManager() : WinEffectStage(kLobbyWinSounds) {}

void SlotAwardManager::PlayEffect(const QEB_GAME_EX::AwardData& award) {
  m_bIsSpecailGame = award.m_bIsSpecialGame;
  m_WinType = award.m_WinType;
  // Nothing is shown, but the finish is still sent, or a lobby waiting for it would not go on.
  if (m_WinType == QEB_GAME_EX::WinType::NoWin) return SendFinishEvent();
  const bool isRaised = m_bIsShowSpecialWinStatus && isSmall(m_WinType);
  if (isSmall(m_WinType) && !isRaised) {
    PlayWinSoundByMode(award.m_fWinOdds);
  } else {
    offerSkip();
    PlayWinSound(award.m_fWinOdds);
  }
  // The sound has been chosen by the real odds; from here on the win counts as a BigWin, also for
  // StopEffect.
  if (isRaised) m_WinType = QEB_GAME_EX::WinType::BigWin;
  spawn(isRaised ? m_SpecialEffectObj : GetEffectObj(m_WinType), award);
  if (m_bIsShowSpecialWinStatus)
    QEB_GAME_EX::gdk().Event_ShowWinEffectTxtAnim(award.m_dTotalWin, award.m_fWinLabelAniTime());
}

void SlotAwardManager::StopEffect() {
  // Copied first, because a listener to the finish may call ResetWinEffect, and the event below
  // should still name the type that was shown.
  const auto shown = m_WinType;
  if (isSmall(shown) && !m_bIsShowSpecialWinStatus) {
    if (loopsInSpecialGame()) PlaySound("sp_win_end", false);
    SendFinishEvent();
  } else if (shown != QEB_GAME_EX::WinType::NoWin) {
    // The finish is not sent here for a larger win, which stays for a while first. NoWin takes
    // neither branch: PlayEffect has already sent its finish.
    stayAndDespawn();
  }
  s_CallStopEffectEvent(shown);
}

void SlotAwardManager::PlaySound(std::string_view key, bool loops) {
  // Comes before the search, so a key without a clip leaves silence rather than the old sound.
  StopWinSound();
  const auto clip = std::ranges::find(m_WinAudioDic, key, &QEB_GAME_EX::SlotAudioManager::Clip::key);
  if (clip == m_WinAudioDic.end()) return;
  m_AudioCtrl->setAudioClip(clip->sound);
  m_AudioCtrl->Play(loops);
}

void TestWinEffectCtrl::PlayEffect(const Show& show) {
  m_WinText->text = enumName(show.type);
  ShowWinLabel(show.win, show.labelTime);
  if (show.type <= QEB_GAME_EX::WinType::SmallWin) return stopSoon(show);
  stopWithAssignedText();
  // Half a second is taken off the delay, so 2 asks for 1.5, and a wait already set is left alone.
  if (show.delayStopDuration > 0 && m_WaitForDelayStop == 0) CustomResetDelayStop(show.delayStopDuration - 0.5f);
}

}  // namespace VyrnSlotGame
