#pragma once

#include "lobby/lottery/lottery_control.h"

// The second lottery's service. It keeps MMLottery_Data current and calls the screens, which it makes once there is a
// draw to show; they and their entries in its lists end with the session.
class MMLottery_Control : public LotteryControl {
 public:
  MMLottery_Control() : LotteryControl(Va2::Types::ServiceType::PX_MM_LOTTERY) {}
  static MMLottery_Control& Instance();

  void askForDraws() override;
  void SendLotteryServerTimeReq();
  void SendLotteryPrizeReq(const LotteryTicketId&) override;
  // The service knows claims by bank, too. No screen makes one, and the answers to these two are not read.
  void SendLotteryBigPrizeInfoReq(const LotteryTicketId&, int32_t winPrize);
  void SendLotteryBigPrizeUpdateReq(const MMLottery_Claim&);

  Event<int32_t, int32_t> m_cbLotteryBufferAck;  // buffer, gate
  Event<> m_cbLotteryOpenBtn;                    // the lobby's own pages have been closed
  Event<> m_cbLotteryDailyComfirm;

 private:
  void onOpen() override { askForDraws(); }
  void onClose() override;
  void _OnLotteryServiceCommand(Command&) override;
  void cbLotteryInfo();
  void cbLotteryBuffer(int32_t drawNumber, int32_t gate, int32_t buffer);
  void cbLotteryServerTime(const std::string&);
  Routine WaitAllPageClose();
};
