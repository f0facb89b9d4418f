#include "lobby/raffle/raffle_join.h"

#include "app/main/check_version.h"
#include "engine/core/json.h"
#include "lobby/pages/operator_time.h"
#include "session/client/service_client.h"
#include "session/core/guard.h"
#include "session/network/client_network.h"

using namespace raffle;

static void trace(const std::string& line) {
  if (CheckVersion::IsEnableOpenDebugConsole()) log::write(log::Debug, "[" + operatorTime(utcNow()) + "] " + line);
}

template <class Record>
static Record received(Va2::Common::Command& command, const std::string& title) {
  Record record = Va2::User::Detail::whole<Record>(command);
  if (CheckVersion::IsEnableOpenDebugConsole()) trace(title + ":\n" + Json::of(record).write());
  return record;
}

void Raffle_Join::OnInit() {
  m_serviceClient = ClientNetwork::Instance().m_userClient->CreateServiceClient(
      Va2::Types::ServiceType::PX_RAFFLE_SERVICE, {this, &Raffle_Join::OnCommand});
  m_serviceClient->userState(Va2::Types::ServiceUserState::RUNNING);
}

void Raffle_Join::OnRelease() { m_serviceClient->Disconnect(); }

void Raffle_Join::send(U2SCmdType type, std::string_view name, std::optional<int32_t> issue) {
  trace(text::format(issue ? "--- {0} --- iRaffleIssue = {1}" : "--- {0} --- ", {name, issue.value_or(0)}));
  m_serviceClient->SendCommand(issue ? Va2::Common::Command(type, *issue) : Va2::Common::Command(type));
}

void Raffle_Join::OnCommand(Va2::Common::Command& command) {
  Raffle_Data& data = Raffle_Data::Instance();
  switch (command.type()) {
    case EVENT_INFO_ACK:
      data.EventInfoAck = received<Raffle_EventInfoAck>(command, "Recv_EventInfoAck ██ 活動開關資訊");
      return m_cbEventInfoAck();
    case RAFFLE_INFO_ACK:
      data.store(received<Raffle_RaffleInfoAck>(command, "Recv_RaffleInfoAck: 抽獎期號資訊"));
      return m_cbRaffleInfoAck();
    case RAFFLE_SETTING_ACK:
      data.store(received<Raffle_RaffleSettingAck>(command, "Recv_RaffleSettingAck: 抽獎時間設定"));
      return m_cbRaffleSettingAck();
    case GET_AWARD_ACK:
      data.GetAwardAck = received<Raffle_GetAwardAck>(command, "Recv_GetAwardAck: 抽獎中獎資訊");
      return m_cbGetAwardAck();
    case UPDATE_QUALIFICATIONS:
      data.store(received<Raffle_UpdateQualifications>(command, "Recv_UpdateQualifications: 獲得抽獎資格通知"));
      return m_cbUpdateQuations();
    case UPDATE_BAR:
      data.UpdateBar = received<Raffle_UpdateBar>(command, "Recv_UpdateBar: 同步Bar條");
      return m_cbUpdateBar();
    case SYNC_INFO:
      return data.syncTime(Va2::User::Detail::whole<Raffle_SyncInfo>(command).m_sServerCurrentTime);
    case LIST_OF_WINNER_ACK:
      const auto part = received<Raffle_ListOfWinnerAck>(command, "Recv_ListOfWinnerAck: 抽獎開獎資訊");
      if (!data.store(part)) return;
      return part.m_iRaffleIssue == data.GetRaffleIssue(PREVIOUS) ? m_cbPreListOfWinnerAck()
                                                                  : m_cbPre2ListOfWinnerAck();
  }
}
