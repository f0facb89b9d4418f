#include "lobby/lottery/first/th_icon.h"

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "entry/usage.h"
#include "lobby/features/feature_parts.h"
#include "lobby/lottery/first/th_control.h"
#include "lobby/lottery/first/th_panel.h"
#include "lobby/pages/operator_time.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(THLottery_Icon_Control)
REGISTER_COMPONENT(THLottery_Open)
REGISTER_COMPONENT(THLottery_Buffer_Controler)

void THLottery_Icon_Control::onStart() {
  THLottery_Control::Instance().m_cbUpdateEnergyState.add({this, &THLottery_Icon_Control::UpdateEnergyState});
}

void THLottery_Icon_Control::OnClickOpenLotteryWindow() {
  if (GameApp::isInGame()) return;
  lobbyUsage(kLotteryOpened, "", ClientNetwork::Instance().m_iJoinedGameID);
  scene::one<THLottery_UIChange>()->OpenLotteryUI(THLottery_UIChange::Announcement);
}

void THLottery_Icon_Control::ShowHasPrizeAnim(bool show) {
  m_HasPrizeAnimObj->setActive(show);
  m_NormalTicketObj->setActive(!show);
}

void THLottery_Icon_Control::UpdateEnergyState() {
  const THLottery_Data& data = THLottery_Data::Instance();
  const bool isEarning = data.state(true) == THLottery_LotteryInfo::Earning;
  m_EnergyBarObj->setActive(isEarning);
  m_EnergyTipsObj->setActive(isEarning && data.info(true)->m_ucAlreadGet == 0);
}

void THLottery_Icon_Control::ShowEnergyAnim() {
  m_EnergyTipsObj->setActive(false);
  replay(*m_EnergyAnimation);
}

void THLottery_Open::onStart() {
  THLottery_Control& control = THLottery_Control::Instance();
  THLottery_Data& data = THLottery_Data::Instance();
  data.Init();
  data.m_bIconUnShownTmp = THLottery_Data::storedIconShown();
  control.askForDraws();
  m_Lottery_Icon_Control->SetTicketWarning(data.m_bIconUnShownTmp);
  control.m_cbCheckTicket.add({this, &THLottery_Open::CheckTicket});
}

void THLottery_Open::onUpdate() {
  if (std::exchange(THLottery_Data::Instance().m_bIconUnShownTmp, false))
    m_Lottery_Icon_Control->SetTicketWarning(true);
}

void THLottery_Open::CheckTicket() {
  if (!m_check.running()) m_check = start(CheckHasTickeCanTake());
}

Routine THLottery_Open::CheckHasTickeCanTake() {
  while (!THLottery_Control::Instance().m_DrawSettingReady) co_await frame();
  m_isPrompted = false;
  const Callback<void(const Json&)> take = [this](const Json& reply) {
    const Json prompt = reply["Data"]["PromptMessage"];
    m_isPrompted |= prompt.kind() == Json::Truth && prompt.truth();
  };
  for (const bool isMain : {true, false}) {
    const THLottery_Data& data = THLottery_Data::Instance();
    if (!data.info(isMain) || !data.setting(isMain) || data.info(isMain)->m_RemainTime < 1) continue;
    const FormFields form{{"DrawNumber", std::to_string(data.setting(isMain)->m_iDrawNumber)},
                          {"AccountID", lotteryAccountId()}};
    bool succeeded = false;  // nobody has asked for this, so nobody is told of a failure
    co_await askLotteryApi(
        {plexaslib::GameConfig_PX::GetLotteryTicketAPIUrl() + "LotteryPromptMessage", form, "Prompt", take},
        &succeeded);
  }
  m_Lottery_Icon_Control->ShowHasPrizeAnim(m_isPrompted);
}

void THLottery_Buffer_Controler::onCreate() {
  THLottery_Control& control = THLottery_Control::Instance();
  control.m_cbUpdateLobbyTicketAck.add({this, &THLottery_Buffer_Controler::UpdateBuffer});
  control.m_cbLotteryGetTicketAck.add({this, &THLottery_Buffer_Controler::GetTicket});
  control.m_cbUpdateRemainTimeToGameAck.add({this, [this](double secs) { m_RemainTime = secs; }});
}

void THLottery_Buffer_Controler::onUpdate() {
  constexpr double kDay = 86400;
  if (m_RemainTime <= 0) return;
  m_RemainTime -= Clock::dt();
  if (m_RemainTime <= 0 || m_RemainTime >= kDay || !m_RemainTime_text->object().active()) return;
  m_RemainTime_text->text = text::replaced(clockText(m_RemainTime), ":", " : ");
  m_RemainTime_bg->setActive(true);
}

void THLottery_Buffer_Controler::onTicket() { THLottery_Data::Instance().SetIconShown(true); }

void THLottery_Buffer_Controler::UpdateBuffer(const THLottery_LotteryInfo& info) {
  m_buffer = share(info.iBufferPercentPer10000);
  if (m_HasInit && info.m_ucActivityStatus != THLottery_LotteryInfo::SetsBuffer)
    start(AddBufferAnim(info.m_ucActivityStatus == THLottery_LotteryInfo::AddsEnergy));
  else
    SetBuffer(share(info.m_iActivityBufferPer10000) - share(info.m_iActivityStartPer10000),
              share(info.m_iActivityStartPer10000));
}

Routine THLottery_Buffer_Controler::AddBufferAnim(bool isEnergy) {
  if (isEnergy) {
    m_Lottery_Icon_Control->ShowEnergyAnim();
    co_await seconds(3);
  }
  AddBuffer(isEnergy);
}
