// What the operator's services tell: jackpots, promotions, mail, and the history of several games at once.
#include "app/version.h"
#include "net/records/announcement.h"
#include "net/records/protocol.h"
#include "session/core/guard.h"
#include "session/network/client_network.h"

using Va2::Types::ServiceType;
using Va2::User::Detail::whole;

void ClientNetwork::OnServiceCommand(ServiceType serviceType, Command& cmd) {
  switch (serviceType) {
    case ServiceType::PX_PROMOTION:
      return onPromotion(cmd);
    case ServiceType::PX_FORTUNEJP:
    case ServiceType::PX_MEGAJP:
      return onJackpot(serviceType, cmd);
    case ServiceType::PX_MAILBOX_SERVICE:
      return mailbox(cmd);
    case ServiceType::PX_VYRN_LOBBY_LOGIN:
      return onPlatformCredentials(cmd);
    default:
      return;
  }
}

void ClientNetwork::onPromotion(Command& cmd) {
  enum { kRedEnvelopeCount = 0, kRedEnvelopeResult = 1, kGotBox = 2, kGameTicker = 200 };
  using Pair = std::array<int32_t, 2>;
  switch (cmd.type()) {
    case kRedEnvelopeCount:
      return m_cbRedEnlpCountAck(whole<int32_t>(cmd));
    case kRedEnvelopeResult: {
      const auto result = whole<Pair>(cmd);
      return m_cbRedEnlpResultAck(result[0], result[1]);
    }
    case kGotBox: {
      const auto box = whole<Pair>(cmd);
      return m_cbGotBox(box[0], box[1]);
    }
    case kGameTicker:
      return gameTicker(cmd.ReadObject<plexaslib::S2U_BROADCAST_GAME_TICKER>());
    default:
      return;
  }
}

void ClientNetwork::onJackpot(ServiceType serviceType, Command& cmd) {
  constexpr uint8_t kWin = 10;
  const bool isMega = serviceType == ServiceType::PX_MEGAJP;
  if (cmd.type() == kWin) return (isMega ? m_cbJumpUp_Jp : linkingJackpot)(whole<JackpotWin>(cmd));
  auto& values = isMega ? JP_Mega : JP_Fortune;
  values = whole<std::array<int32_t, 4>>(cmd);
  (isMega ? m_cbLarnwick2_Mega_Jp : m_cbLarnwick2_Fortune_Jp)(values, cmd.type() != 0);
}

std::string ClientNetwork::fortuneTotal() const {
  const float total = float(JP_Fortune[1]) * 1.23f + float(JP_Fortune[2]) * 1.13f + float(JP_Fortune[3]) * 1.03f;
  return text::number(total, "N0");
}

void ClientNetwork::OnGSJackpot(Command& cmd) {
  const auto news = whole<std::array<int32_t, 3>>(cmd);
  m_BroadGSJPEvent(news[0], news[1], news[2]);
}

void ClientNetwork::OnGSJackpotConfig(Command& cmd) {
  const auto jackpot = whole<std::array<int32_t, 2>>(cmd);
  const std::string settings = cmd.ReadString(Va2::Common::StringType::NARROW);
  m_BroadGSJPConfigEvent(jackpot[0], jackpot[1], settings);
}

void ClientNetwork::SendMultiHistoryReq(bool bEnable) {
  if (m_userClient)
    m_userClient->SendCommandToBase(Command(Va2::UserToBaseCommandType::U2B_RECV_GAMESET_INFO, bEnable));
}

void ClientNetwork::OnMultiHistory(int32_t kind, Command& cmd) {
  using enum Va2::B2U_GameSetInfoCommandType;
  switch (Va2::B2U_GameSetInfoCommandType(kind)) {
    case B2U_GAMESET_INFO_INIT:
      return MultiHistory_Init_CB(cmd);
    case B2U_GAMESET_INFO_START:
      return MultiHistory_Start_CB(cmd);
    case B2U_GAMESET_INFO_RESULTING:
      return MultiHistory_Result_CB(cmd);
  }
  note("Recv    ------------------   Type Error ---- Type = {0}", {kind});
}
