#include "lobby/raffle/raffle_join.h"

#include "app/device/debug_console.h"
#include "app/main/check_version.h"
#include "lobby/raffle/raffle_log.h"
#include "net/client/service_client.h"
#include "session/core/guard.h"
#include "session/network/client_network.h"

using namespace raffle;

static void trace(const std::string& line, DebugConsole::MessageType type) {
  if (!CheckVersion::IsEnableOpenDebugConsole()) return;
  const Date now = Clock::local(Clock::unixMs());
  DebugConsole::Log(text::format("[{0:00}:{1:00}:{2:00}] {3}", {now.hour, now.minute, now.second, line}), type);
}

template <class Record>
static Record received(Va2::Common::Command& command, const std::string& title) {
  Record record = Va2::User::Detail::whole<Record>(command);
  trace(title + ":\n" + ToString(record), DebugConsole::INPUT);
  return record;
}

void Raffle_Join::OnInit() {
  m_serviceClient = ClientNetwork::Instance().m_userClient->CreateServiceClient(
      Va2::Types::ServiceType::PX_RAFFLE_SERVICE, {this, &Raffle_Join::OnCommand});
  m_serviceClient->userState(Va2::Types::ServiceUserState::RUNNING);
  log::write(log::Debug, "<b><size=14><color=#FF6600>=== Join OnInit ===</color></size></b>");
}

void Raffle_Join::OnRelease() { m_serviceClient->Disconnect(); }

void Raffle_Join::send(U2SCmdType type, std::string_view line, std::optional<int32_t> issue) {
  trace(std::string(line) + (issue ? "iRaffleIssue = " + std::to_string(*issue) : ""), DebugConsole::OUTPUT);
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
      return Recv_ListOfWinnerAck(received<Raffle_ListOfWinnerAck>(command, "Recv_ListOfWinnerAck: 抽獎開獎資訊"));
  }
}

void Raffle_Join::Recv_ListOfWinnerAck(const Raffle_ListOfWinnerAck& part) {
  const Raffle_ListOfWinnerAck* kept = Raffle_Data::Instance().store(part);
  if (!kept) return;
  const auto count = std::ssize(kept->m_vecListOfWinner);
  trace("Recv_ListOfWinnerAck: dataAck win list num = " + std::to_string(count), DebugConsole::INPUT);
  if (count != part.m_iWinnerNum) return;
  const bool isPrevious = part.m_iRaffleIssue == Raffle_Data::Instance().GetRaffleIssue(PREVIOUS);
  isPrevious ? m_cbPreListOfWinnerAck() : m_cbPre2ListOfWinnerAck();
}
