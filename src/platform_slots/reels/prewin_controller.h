#pragma once

#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/reels/wheel_block_controller.h"

namespace QEB_GAME_EX {

// The suspense of a reel on which a special game may be completed: an object over it, and the sound "prewin".
class PrewinControllerEx : public Component {
 public:
  Ref<CVUI_WheelBlockControllerEx> m_WheelController;
  std::vector<Ref<Object>> m_PrewinObjectAry;  // by reel
  bool m_IsPrewinAudioLoop = true;
  FIELDS(m_WheelController, m_PrewinObjectAry, m_IsPrewinAudioLoop)

 protected:
  void onCreate() override;
  virtual void OnPrewinStart(int32_t block, int reel);
  virtual void OnPrewinFinished(int32_t block, int reel);
  bool has(int reel) const { return size_t(reel) < m_PrewinObjectAry.size(); }

  audio::Source m_PlayingAudio;
};

// Besides, the reel races and slows down, the stop button is locked, and the next reels wait until it rests.
class PrewinSlowVerControllerEx : public PrewinControllerEx {
 public:
  static int32_t DecreasedWheelRotateSpeed(int32_t speed);

 protected:
  void onCreate() override;
  void OnPrewinStart(int32_t block, int reel) override;
  void OnPrewinFinished(int32_t block, int reel) override;

 private:
  WheelRotateInfo& preWinRotateInfo() const { return m_WheelController->GetRotateInfo(GamePlayMode::Prewin); }
  void setSpeed(int reel, int32_t);
  void OnPreWinNextStopCtrl(int reel, bool isQuickStop, bool isPrewin);
  Routine slowDown(int reel);
  Routine stopNextWhenOver();

  bool bPreWinlock = false;
  int iAudioCount = 0;
};

}  // namespace QEB_GAME_EX
