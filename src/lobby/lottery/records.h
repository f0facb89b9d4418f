#pragma once

#include "net/wire/serializer.h"

// What the two lottery services and the client say to each other. A draw's number is its date, as 20250602; buffers
// count in ten-thousandths of a ticket; times are texts on the service's clock.
namespace Va2::Protocols {

enum TH_LotteryUserToServiceCommandType : uint8_t {
  LOTTERY_U2S_GET_TH_LOTTERY_DRAW_SETTING_REQ = 10,
  LOTTERY_U2S_GET_TH_LOTTERY_INFO_REQ,
  LOTTERY_U2S_GET_TH_LOTTERY_PRIZE_REQ,                  // LotteryTicketId
  LOTTERY_U2S_UPDATE_TH_LOTTERY_SPECIAL_PRIZE_DATE_REQ,  // THLottery_Claim
  LOTTERY_U2S_GET_TH_ACTIVITY_INFO_REQ = 20,
};
enum TH_LotteryServiceToUserCommandType : uint8_t {
  LOTTERY_S2U_GET_TH_LOTTERY_DRAW_SETTING_ACK = 10,
  LOTTERY_S2U_GET_TH_LOTTERY_INFO_ACK,
  LOTTERY_S2U_GET_TH_LOTTERY_PRIZE_ACK,                  // draw, ticket, result, win
  LOTTERY_S2U_UPDATE_TH_LOTTERY_SPECIAL_PRIZE_DATE_ACK,  // draw, ticket, prize, result
  LOTTERY_S2U_REMIND_GET_TH_LOTTERY_TICKET = 15,         // LotteryReminder
};
enum MM_LotteryUserToServiceCommandType : uint8_t {
  MM_LOTTERY_U2S_GET_DRAW_SETTING_REQ = 10,
  MM_LOTTERY_U2S_GET_DRAW_INFO_REQ,
  MM_LOTTERY_U2S_GET_BUFFER_REQ,
  MM_LOTTERY_U2S_GET_PRIZE_REQ,  // LotteryTicketId
  MM_LOTTERY_U2S_GET_SERVER_TIME_REQ,
  MM_LOTTERY_U2S_GET_SPECIAL_PRIZE_DATA_REQ,     // draw, ticket, prize
  MM_LOTTERY_U2S_UPDATE_SPECIAL_PRIZE_DATA_REQ,  // MMLottery_Claim
};
enum MM_LotteryServiceToUserCommandType : uint8_t {
  MM_LOTTERY_S2U_GET_DRAW_SETTING_ACK = 10,
  MM_LOTTERY_S2U_GET_DRAW_INFO_ACK,
  MM_LOTTERY_S2U_GET_BUFFER_ACK,  // draw, gate, buffer
  MM_LOTTERY_S2U_GET_PRIZE_ACK,   // draw, ticket, result, win
  MM_LOTTERY_S2U_GET_SERVER_TIME_ACK,
  MM_LOTTERY_S2U_REMIND_GET_TICKET = 20,  // LotteryReminder
};

}  // namespace Va2::Protocols

constexpr int32_t kWholeTicket = 10000, kLotteryDone = 1;  // a full buffer; the result of what has succeeded

struct LotteryTicketId {
  int32_t drawnumber = 0, ticketnumber = 0;
  FIELDS(drawnumber, ticketnumber)
};

struct LotteryReminder {
  int32_t drawNumber = 0, ticketCount = 0;
  uint8_t dailyStatus = 0;
  FIELDS(drawNumber, ticketCount, dailyStatus)
};

struct THLottery_LotteryDrawSetting {
  enum Place : size_t {  // in the list. The two big prizes are baht times 10; a first number of -1: not drawn yet
    FirstNumber,
    FirstPrize,
    NearPrize = 3,
    First3Number = 6,
    First3Prize,
    OtherFirst3Number,
    Back3Number = 10,
    Back3Prize,
    OtherBack3Number,
    Back2Number = 14,
    Back2Prize,
    Places
  };
  int32_t m_iDrawNumber = 0;
  std::string m_sPromotionBeginTime, m_sPromotionEndTime;
  std::vector<int32_t> m_lPrizeNumberAndPrizeScore;
  std::string m_sGetPrizeBeginTime, m_sGetPrizeEndTime;
  FIELDS(m_iDrawNumber, narrow(m_sPromotionBeginTime), narrow(m_sPromotionEndTime), m_lPrizeNumberAndPrizeScore,
         narrow(m_sGetPrizeBeginTime), narrow(m_sGetPrizeEndTime))
};

struct THLottery_LotteryInfo {
  enum State : int32_t { Earning = 3, Waiting, Drawing = 6, Taking };
  enum Activity : uint8_t { AddsEnergy = 1, SetsBuffer };
  int32_t m_iDrawNumber = 0, m_iState = 0, iBufferPercentPer10000 = 0, m_RemainTime = 0, m_RemainActivityTime = 0;
  uint8_t m_ucAlreadGet = 0;
  int32_t m_iActivityBufferPer10000 = 0, m_iActivityStartPer10000 = 0;  // the energy's end and start on the bar
  uint8_t m_ucActivityStatus = 0;
  FIELDS(m_iDrawNumber, m_iState, iBufferPercentPer10000, m_RemainTime, m_RemainActivityTime, m_ucAlreadGet,
         m_iActivityBufferPer10000, m_iActivityStartPer10000, m_ucActivityStatus)
};

struct THLottery_Claim {  // of a big prize
  int32_t drawNumber = 0, ticketNumber = 0, winPrize = 0;
  std::string userName;
  int32_t bankId = 0;
  std::string bankAccountId, telephoneNumber;
  FIELDS(drawNumber, ticketNumber, winPrize, wide(userName), bankId, wide(bankAccountId), wide(telephoneNumber))
};

struct MMLottery_Claim {
  int32_t drawNumber = 0, ticketNumber = 0, winPrize = 0;
  std::string bankId, bankAccountName, bankAccountNumber, userName, phoneNumber;
  FIELDS(drawNumber, ticketNumber, winPrize, wide(bankId), wide(bankAccountName), wide(bankAccountNumber),
         wide(userName), wide(phoneNumber))
};

struct MMLottery_LotteryDrawSetting {
  int32_t m_iDrawNumber = 0;
  std::string m_sClientPrepareTime, m_sPromotionBeginTime, m_sPromotionEndTime, m_sGetPrizeBeginTime,
      m_sGetPrizeEndTime;
  std::vector<int32_t> m_lPrizeNumberAndPrizeScore;  // what each of the six kinds pays
  FIELDS(m_iDrawNumber, narrow(m_sClientPrepareTime), narrow(m_sPromotionBeginTime), narrow(m_sPromotionEndTime),
         narrow(m_sGetPrizeBeginTime), narrow(m_sGetPrizeEndTime), m_lPrizeNumberAndPrizeScore)
};

struct MMLottery_LotteryInfo {
  enum State : int32_t { Announced = 3, Earning, Waiting, Taking = 10 };
  int32_t m_iDrawNumber = 0, m_iState = 0;
  std::vector<int32_t> m_lPrizeNumber;
  FIELDS(m_iDrawNumber, m_iState, m_lPrizeNumber)
};
