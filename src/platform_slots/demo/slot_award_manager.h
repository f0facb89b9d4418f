#pragma once

#include "platform_slots/award/win_effect_manager.h"

namespace VyrnSlotGame {

// One sound source of its own, made when it is given its first sound; until then nothing happens.
class AudioCtrl : public Component {
 public:
  void setAudioClip(Ref<Sound>);
  void Play(bool loops = false, float volume = 1, float pitch = 1);
  void Stop();
  void SetMute(bool);
  bool IsPlaying() const { return m_Source && m_Source->playing(); }
  void CoroutineFadeOut(float secs);  // from 1 to 0 in that time

 private:
  Ref<SoundSource> m_Source;
};

// Win effects on a lobby's side. In the special status a small win is shown like a big one.
class SlotAwardManager : public QEB_GAME_EX::WinEffectStage {
 public:
  static inline Event<QEB_GAME_EX::WinType> s_CallStopEffectEvent;
  static inline Event<> s_FinishEvent;

  SlotAwardManager();
  void PlayEffect(const QEB_GAME_EX::AwardData&) override;
  void StopEffect() override;
  void ResetWinEffect() override { m_WinType = QEB_GAME_EX::WinType::NoWin, WinEffectStage::ResetWinEffect(); }
  void SetSpecialWinStatus(bool on) { m_bIsShowSpecialWinStatus = on; }

  Ref<Object> m_SpecialEffectObj;
  Ref<AudioCtrl> m_AudioCtrl;
  std::vector<QEB_GAME_EX::SlotAudioManager::Clip> m_WinAudioDic;
  FIELDS_ON(WinEffectStage, m_SpecialEffectObj, m_AudioCtrl, m_WinAudioDic)

 protected:
  void PlaySound(std::string_view key, bool loops) override;
  void StopWinSound() override { m_AudioCtrl->Stop(); }
  void SendFinishEvent() override { s_FinishEvent(); }

 private:
  bool m_bIsShowSpecialWinStatus = false;
};

// A win effect without art: the grade's name, and the count.
class TestWinEffectCtrl : public QEB_GAME_EX::WinEffectBase {
 public:
  void PlayEffect(const Show&) override;
  Ref<Label> m_WinText;
  FIELDS_ON(WinEffectBase, m_WinText)
};

}  // namespace VyrnSlotGame
