#pragma once

#include "games/slots/common/bowl/client.h"
#include "games/slots/common/egg_bowl/rules/protocol.h"

// The link of a slot with an egg bowl. Without a session nobody answers it.
class EggBowlClient : public BowlClient {
 public:
  std::vector<int32_t> m_vecFreeTimes;  // for five, four and three scatters

  void send_Spin_Req(int32_t iBaseBet, int32_t iLineBet) override;
  void send_SpinSettle_Req() override { ask({egg_bowl::MAINGAME_SETTLE}, egg_bowl::MAINGAME_SETTLE); }
  void Send_FreeSpinReq() override { ask({egg_bowl::FREEGAME_SPIN, egg_bowl::CHARGE_FAILED}, egg_bowl::FREEGAME_SPIN); }
  void Send_FreeSettleReq() override { ask({egg_bowl::FREEGAME_SETTLE}, egg_bowl::FREEGAME_SETTLE); }
  void Send_JpSpinReq(int32_t /*egg*/) override { ask({egg_bowl::JPGAME_SPIN}, egg_bowl::JPGAME_SPIN); }
  void Send_JpSettleReq() override { ask({egg_bowl::JPGAME_SETTLE}, egg_bowl::JPGAME_SETTLE); }

 protected:
  void listen() override;

 private:
  void Recv_JoinLobbyComplete(const egg_bowl::JoinAck&);
  void takeSpin(const egg_bowl::SpinResult&);
  void takeStatus(int32_t);
};
