#pragma once

#include "games/slots/common/bowl/client.h"
#include "games/slots/common/egg_bowl/rules/protocol.h"

// The link of a slot with an egg bowl. Without a session nobody answers it.
class EggBowlClient : public BowlClient {
 public:
  std::vector<int32_t> m_vecFreeTimes;  // for five, four and three scatters

  void send_Spin_Req(int32_t iBaseBet, int32_t iLineBet) override;
  void send_SpinSettle_Req() override { ask({eggbowl::MAINGAME_SETTLE}, eggbowl::MAINGAME_SETTLE); }
  void Send_FreeSpinReq() override { ask({eggbowl::FREEGAME_SPIN, eggbowl::CHARGE_FAILED}, eggbowl::FREEGAME_SPIN); }
  void Send_FreeSettleReq() override { ask({eggbowl::FREEGAME_SETTLE}, eggbowl::FREEGAME_SETTLE); }
  void Send_JpSpinReq(int32_t /*egg*/) override { ask({eggbowl::JPGAME_SPIN}, eggbowl::JPGAME_SPIN); }
  void Send_JpSettleReq() override { ask({eggbowl::JPGAME_SETTLE}, eggbowl::JPGAME_SETTLE); }

 protected:
  void listen() override;

 private:
  void Recv_JoinLobbyComplete(const eggbowl::JoinAck&);
  void takeSpin(const eggbowl::SpinResult&);
  void takeStatus(int32_t);
};
