#pragma once

#include "games/arcade/common/lamp_ring/state_betting.h"

// The countdown begins when the panel is in. "No more bets" is said later, as the light sets off.
class Pvt_StateBetting : public lamp_ring::StateBetting {
 public:
  Ref<lamp_ring::BetCheckMgr> betLights;
  Ref<ComponentTween> m_HistoryOutLight;
  bool m_isRateCheatMode = false;  // for testers: each round asks for the next kind of prize
  FIELDS_ON(lamp_ring::StateBetting, betLights, m_HistoryOutLight, m_isRateCheatMode)

 protected:
  void betsOpen() override {
    SndMgr->PlayBGM(data().m_cBackMusic);
    if (m_isRateCheatMode) join->Send_Cheat(m_RateCheatCodeIndex++ % (lamp_ring::MAIN_PRIZE_BONUS + 1));
  }

  void onBetPanelIn() override {
    startCountDown();
    stage->lightAll(data().lastRound());
    m_HistoryOutLight->reset();
    m_HistoryOutLight->play();
  }

  void onTimeOut() override { closeAfterVoice(); }
  void betIsSent() override { betLights->ShowSymbolCheck(book().as<int32_t>()); }
  std::string_view withheldBetReport() const override { return "server drawing， not send bet = "; }

 private:
  int m_RateCheatCodeIndex = 0;
};
