#pragma once

#include "lobby/lottery/lottery_control.h"

// The first lottery's service. It keeps THLottery_Data current and calls the screens, which it makes once there is a
// draw to show; they and their entries in its lists end with the session.
class THLottery_Control : public LotteryControl {
 public:
  THLottery_Control() : LotteryControl(Va2::Types::ServiceType::Lottery) {}
  static THLottery_Control& Instance();

  void askForDraws() override { SendLotteryDrawSettingReq(), SendLotteryInfoReq(); }
  void SendLotteryDrawSettingReq();
  void SendLotteryInfoReq();
  void SendActivityInfoReq();
  void SendLotteryPrizeReq(const LotteryTicketId&) override;
  void SendLotteryBigPrizeInfoReq(const THLottery_Claim&);

  bool m_DrawSettingReady = false;
  Callback<void(int32_t draw, int32_t ticket, int32_t prize, int32_t result)> m_cbLotteryBigPrizeAck;
  Event<const THLottery_LotteryInfo&> m_cbUpdateLobbyTicketAck;  // while tickets are earned
  Event<double> m_cbUpdateRemainTimeToGameAck, m_cbUpdateActivityRemainTimeToGameAck;
  Event<> m_cbUpdateEnergyState;
  Event<> m_cbCheckTicket;  // whether a prize waits: the draws are others, or the last prize was taken

 private:
  void onOpen() override { SendLotteryInfoReq(); }
  void onClose() override;
  void _OnLotteryServiceCommand(Command&) override;
  void LotteryInfo(std::vector<THLottery_LotteryInfo>);
  void onReminder(const LotteryReminder&);
};
