#pragma once

#include <memory>
#include <optional>

#include "lobby/raffle/raffle_data.h"
#include "net/wire/command.h"

namespace Va2::User {
class IServiceClientForUser;
}

// The line to the raffle's service, for one session. It stores what arrives in Raffle_Data, and then says what it was.
class Raffle_Join : public pX_Singleton<Raffle_Join> {
 public:
  void Send_EventInfoReq() { send(raffle::EVENT_INFO_REQ, "--- Send_EventInfoReq --- "); }
  void Send_RaffleInfoReq() { send(raffle::RAFFLE_INFO_REQ, "--- Send_RaffleInfoReq --- "); }
  void Send_RaffleSettingReq(int32_t issue) {
    send(raffle::RAFFLE_SETTING_REQ, "--- Send_RaffleSettingReq --- ", issue);
  }
  void Send_ListOfWinnerReq(int32_t issue) { send(raffle::LIST_OF_WINNER_REQ, "--- Send_ListOfWinnerReq --- ", issue); }
  void Send_GetAwardReq(int32_t issue) { send(raffle::GET_AWARD_REQ, "--- Send_GetAwardReq --- ", issue); }
  void Send_GetQualifications(int32_t issue) {
    send(raffle::GET_QUALIFICATIONS, "--- Send_GetQualifications --- ", issue);
  }
  void Send_GetBarReq() { send(raffle::GET_BAR_REQ, "--- Send_GetBarReq ---"); }

  Event<> m_cbEventInfoAck, m_cbRaffleInfoAck, m_cbRaffleSettingAck, m_cbGetAwardAck, m_cbUpdateQuations, m_cbUpdateBar;
  Event<> m_cbPreListOfWinnerAck, m_cbPre2ListOfWinnerAck;  // once a list is whole

 private:
  friend pX_Singleton;
  void OnInit() override;
  void OnRelease() override;
  void send(raffle::U2SCmdType, std::string_view line, std::optional<int32_t> issue = {});
  void OnCommand(Va2::Common::Command&);
  void Recv_ListOfWinnerAck(const raffle::Raffle_ListOfWinnerAck& part);

  std::shared_ptr<Va2::User::IServiceClientForUser> m_serviceClient;
};
