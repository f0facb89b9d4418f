#include "lobby/lottery/first/th_control.h"

#include "lobby/lottery/first/th_data.h"
#include "session/core/guard.h"

REGISTER_COMPONENT(THLottery_Control)

using namespace Va2::Protocols;
using Va2::User::Detail::whole;

THLottery_Control& THLottery_Control::Instance() {
  static Ref<THLottery_Control> known;
  return pX_TheOne(known, "Lottery");
}

void THLottery_Control::SendLotteryDrawSettingReq() { send(Command(LOTTERY_U2S_GET_TH_LOTTERY_DRAW_SETTING_REQ)); }
void THLottery_Control::SendLotteryInfoReq() { send(Command(LOTTERY_U2S_GET_TH_LOTTERY_INFO_REQ)); }
void THLottery_Control::SendActivityInfoReq() { send(Command(LOTTERY_U2S_GET_TH_ACTIVITY_INFO_REQ)); }

void THLottery_Control::SendLotteryPrizeReq(const LotteryTicketId& ticket) {
  send(Command(LOTTERY_U2S_GET_TH_LOTTERY_PRIZE_REQ, ticket));
}

void THLottery_Control::SendLotteryBigPrizeInfoReq(const THLottery_Claim& claim) {
  send(Command(LOTTERY_U2S_UPDATE_TH_LOTTERY_SPECIAL_PRIZE_DATE_REQ, claim));
}

void THLottery_Control::onClose() {
  THLottery_Data::Release();
  m_DrawSettingReady = false;
  m_cbUpdateLobbyTicketAck.clear();
  m_cbUpdateRemainTimeToGameAck.clear();
  m_cbUpdateActivityRemainTimeToGameAck.clear();
  m_cbUpdateEnergyState.clear();
  m_cbCheckTicket.clear();
}

void THLottery_Control::_OnLotteryServiceCommand(Command& reply) {
  switch (reply.type()) {
    case LOTTERY_S2U_GET_TH_LOTTERY_DRAW_SETTING_ACK:
      THLottery_Data::Instance().m_vecLotteryDrawSetting = whole<std::vector<THLottery_LotteryDrawSetting>>(reply);
      m_DrawSettingReady = true;
      return settingsCame();
    case LOTTERY_S2U_GET_TH_LOTTERY_INFO_ACK:
      LotteryInfo(whole<std::vector<THLottery_LotteryInfo>>(reply));
      return infosCame();
    case LOTTERY_S2U_GET_TH_LOTTERY_PRIZE_ACK:
      return onPrize(reply);
    case LOTTERY_S2U_REMIND_GET_TH_LOTTERY_TICKET:
      return onReminder(whole<LotteryReminder>(reply));
    case LOTTERY_S2U_UPDATE_TH_LOTTERY_SPECIAL_PRIZE_DATE_ACK:
      const auto [draw, ticket, prize, result] = whole<std::array<int32_t, 4>>(reply);
      if (m_cbLotteryBigPrizeAck) m_cbLotteryBigPrizeAck(draw, ticket, prize, result);
  }
}

void THLottery_Control::onReminder(const LotteryReminder& news) {
  THLottery_Data& data = THLottery_Data::Instance();
  for (const bool isMain : {true, false})
    if (const auto* draw = data.setting(isMain); draw && draw->m_iDrawNumber == news.drawNumber)
      data.tickets(isMain).bTicketUpdate = true;
  m_cbLotteryGetTicketAck(news);
}

void THLottery_Control::LotteryInfo(std::vector<THLottery_LotteryInfo> list) {
  THLottery_Data& data = THLottery_Data::Instance();
  const auto isDrawn = [&data](bool isMain) { return data.state(isMain) >= THLottery_LotteryInfo::Taking; };
  const bool wasMainDrawn = isDrawn(true), wasLastDrawn = isDrawn(false);
  stopAsking();
  data.m_vecLotteryInfo = std::move(list);
  data.infoCameAt = Clock::real();
  auto [isMainNew, isLastNew] = data.chooseDraws();
  isMainNew |= isDrawn(true) != wasMainDrawn;  // tickets that were fetched before a draw don't say what they won
  isLastNew |= isDrawn(false) != wasLastDrawn;
  if (isMainNew) data.tickets(true).forget();
  if (isLastNew) data.tickets(false).forget();

  if (!m_LotteryIcon && !m_LotteryWindow && (data.info(true) || data.info(false))) makeIconAndWindow();
  if (isMainNew || isLastNew) m_cbCheckTicket();
  if (!data.info(true)) return;
  const THLottery_LotteryInfo main = *data.info(true);
  if (main.m_iState == THLottery_LotteryInfo::Earning) m_cbUpdateLobbyTicketAck(main);
  m_cbUpdateRemainTimeToGameAck(main.m_RemainTime);
  m_cbUpdateActivityRemainTimeToGameAck(main.m_RemainActivityTime);
  m_cbUpdateEnergyState();
}
