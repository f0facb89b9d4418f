#include "games/arcade/common/lamp_ring/state_betting.h"
#include "games/arcade/common/lamp_ring/state_result.h"

// The countdown begins when the panel is in. "No more bets" is said later, as the light sets off.
class Pvt_StateBetting : public lampring::StateBetting {
 public:
  Ref<lampring::BetCheckMgr> betLights;
  Ref<ComponentTween> m_HistoryOutLight;
  bool m_isRateCheatMode = false;  // for testers: each round asks for the next kind of prize
  FIELDS_ON(lampring::StateBetting, betLights, m_HistoryOutLight, m_isRateCheatMode)

 protected:
  void betsOpen() override {
    SndMgr->PlayBGM(data().m_cBackMusic);
    if (m_isRateCheatMode) join->Send_Cheat(m_RateCheatCodeIndex++ % (lampring::MAIN_PRIZE_BONUS + 1));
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

// A round that opens while the result is still shown is sat out.
class Pvt_StateResult : public lampring::StateResult {
 protected:
  Routine takeWin() override {
    constexpr int kTicks = 8;
    constexpr float kApart = 0.1f;
    co_await seconds(kTakeDelay);
    for (int i = 0; i < kTicks; ++i) SndMgr->DelayPlay(SndMgr->clip("NOR_SE_MONEY_FLOW"), float(i) * kApart);
    co_await rollWin();
  }

  bool isOvertaken() const override { return data().m_bWaitNextRound; }
  bool joinsLate() const override { return false; }
};

REGISTER_COMPONENT(Pvt_StateBetting)
REGISTER_COMPONENT(Pvt_StateResult)
