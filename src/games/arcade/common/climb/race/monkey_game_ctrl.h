#pragma once

#include "engine/assets/asset.h"
#include "games/arcade/common/climb/race/monkey_ctrl.h"
#include "games/arcade/common/climb/rules/motion_table.h"

namespace climb {

class AudioManager;
class BTP_ReelCtrl;
class BotPanelAllHnd;
class CameraCtrl;
class CloudEventCtrl;
class CloudInOut;
class CutInCtrl;
class EagleCtrl;
class ShowResult;
class ZavoveZezoCtrl;

// Plays one race as it was drawn, from the opening of the clouds to their closing. Heights, view and speed gates move
// in ticks that are worked off from the frame's time, so a race is the same at any frame rate.
class MonkeyGameCtrl : public Component {
 public:
  Ref<AudioManager> m_AudioManager;
  Ref<BTP_ReelCtrl> m_BTP_ReelCtrl;
  Ref<CameraCtrl> m_CameraCtrl;
  Ref<BotPanelAllHnd> m_BotPanelAllHnd;
  Ref<EagleCtrl> m_EagleCtrl;
  Ref<ZavoveZezoCtrl> m_YarnockCtrl;
  Ref<CutInCtrl> m_CutInCtrl;
  Ref<CloudEventCtrl> m_CloudEventCtrl;
  Ref<CloudInOut> m_CloudInOut;
  Ref<ClimbEndPointCtrl> m_ClimbEndPointCtrl;
  Ref<ShowResult> m_ShowResult;
  Ref<ScrollCtrl> m_BackGroundCtrl, m_MonkeyStickCtrl, m_DistanceCtrl;
  Ref<Object> m_goReadyGo;
  std::vector<Ref<MonkeyCtrl>> m_MonkeyCtrl;
  std::vector<Ref<TextAsset>> m_TableData;
  float m_fCountTime = 0.01f;

  // The speed gates: the ticks before each, and the speeds of background and climbing after it. The last one waits
  // for what the others and the final stretch leave of TargetTotalFrame.
  std::vector<float> m_fThreshHoldWaitFrameAry{100, 100, 150, 200, 366}, m_fThreshHoldBGSpeedAry{1.8f, 1.9f, 2, 2, 2},
      m_iMonkeySpeedAry{1.1f, 1.2f, 1.3f, 1.4f, 1.5f};
  float SpeedUpFrame = 250, m_fPitchValue = 1.1f;

  Event<> started, crossed;  // the monkeys set off; the second one has arrived

  Routine ClimbFirstIn(Draw, Callback<bool()> hasResult);
  void stop();
  const TableReader& lanes() const { return m_lanes; }
  FIELDS(m_AudioManager, m_BTP_ReelCtrl, m_CameraCtrl, m_BotPanelAllHnd, m_EagleCtrl, m_YarnockCtrl, m_CutInCtrl,
         m_CloudEventCtrl, m_CloudInOut, m_ClimbEndPointCtrl, m_ShowResult, m_BackGroundCtrl, m_MonkeyStickCtrl,
         m_DistanceCtrl, m_goReadyGo, sized(m_MonkeyCtrl, kMonkeys), m_TableData, m_fCountTime,
         m_fThreshHoldWaitFrameAry, m_fThreshHoldBGSpeedAry, m_iMonkeySpeedAry, SpeedUpFrame, m_fPitchValue)

 protected:
  void onUpdate() override;
  void onFixed() override;

 private:
  void _init();
  Routine _waitReadyGo();
  Routine playEvents();
  Routine playZanqui();
  Routine playEagle();
  void _readyToEnd();
  void MonkeyCounter();
  void passGate(size_t gate);
  void onArrived(int place);
  void HaveEventPauseGame(MonkeyCtrl::MonkeyAnimName pose);
  void EventResumeGame();
  void RandomSpeedSystem(float originSpeed);
  void SetLastSpeedUp();
  void DisableEventObj();
  MonkeyCtrl& monkey(int32_t number) const { return *m_MonkeyCtrl.at(size_t(number - 1)); }
  std::array<Ref<ScrollCtrl>, 3> scenery() const { return {m_BackGroundCtrl, m_MonkeyStickCtrl, m_DistanceCtrl}; }

  Draw m_draw;
  std::vector<Json> m_tables;  // read before the first race
  TableReader m_lanes;
  bool m_isShown = false, m_isRunning = false;
  float m_fCheckTime = 0;  // of the frames, not yet spent on ticks
  int m_iThresholdFrame = 0;
  size_t m_iThresholdCounter = 0;
  bool m_bIsEndGameVolumeDown = false;
};

}  // namespace climb
