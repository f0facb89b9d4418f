#pragma once

#include "games/arcade/common/climb/board/btp_reel_ctrl.h"
#include "games/arcade/common/climb/board/single_link.h"
#include "games/arcade/vantero/eagle_ctrl.h"
#include "games/arcade/vantero/monkey_ui_ctrl.h"

// The course of one race: ready and go, the monkey king, the eagle, and the result once the server has settled it.
class VTPLUS_MonkeyGameCtrl : public Component {
 public:
  Ref<climb::SingleLink> server;
  Ref<climb::BTP_ReelCtrl> m_BTP_ReelCtrl;
  Ref<climb::AudioManager> m_AudioManager;
  Ref<VTPLUS_EagleCtrl> m_EagleCtrl;
  Ref<VTPLUS_MonKeyControl> m_MonkeyControl;
  Ref<VTPLUS_MonkeyUICtrl> m_MonkeyUICtrl;
  Ref<Object> m_goZanqui, m_goThounder, m_goConfetti;

  Routine play(bool isSpeedMode);  // the server's draw
  void reset();
  FIELDS(server, m_BTP_ReelCtrl, m_AudioManager, m_EagleCtrl, m_MonkeyControl, m_MonkeyUICtrl, m_goZanqui, m_goThounder,
         m_goConfetti)

 protected:
  void onCreate() override;

 private:
  Routine _waitReadyGo(bool isSpeedMode);
  Routine SpecialWinUIPlay(bool isSpeedMode);
  Routine _waitEagleWander();
};
