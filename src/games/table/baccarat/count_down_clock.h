#pragma once

#include "games/table/baccarat/audio_manager.h"
#include "games/table/baccarat/client.h"

// The seconds that are left for bets. The server can bring it forward, never back. Bets close when it shows 2.
class Baccarat_CountDownClock : public Component {
 public:
  Ref<Baccarat_Client> join;
  Ref<Baccarat_AudioManager> audio;
  Ref<Object> m_rtBetCountDown;
  Ref<Label> m_txtCountDonw;
  float m_fWaitBetTime = 20;  // without a session
  float m_fChangeColorTime = 5;

  void ShowAndStartCountDown(Callback<void()> CloseBet);
  void HideCountDown();
  bool isTimeOut() const { return !m_run.running(); }
  FIELDS(join, audio, m_rtBetCountDown, m_txtCountDonw, m_fWaitBetTime, m_fChangeColorTime)

 private:
  Routine count(Callback<void()> CloseBet);
  Run m_run;
};
