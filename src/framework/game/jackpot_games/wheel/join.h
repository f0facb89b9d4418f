#pragma once

#include "framework/game/core/singleton.h"

namespace Va2::Common {
class Command;
}

// The server's last word on the wheel. A win type below 4 is a pool, any other the place of a score in m_vecJPReel.
class JP_GameData : public pX_Singleton<JP_GameData> {
 public:
  int32_t m_iFinalWinJPType = 0, m_iFinalJPWin = 0;
  std::vector<int32_t> m_vecJPReel;   // the first four stand for the pools and mean nothing
  std::vector<int32_t> m_vecJPValue;  // Mini to Grand
};

// The wheel's commands. They travel in the slot's own connection under the slot's numbers. A reply that is refused,
// cut short or names no prize changes nothing. It ends with the controller.
class JP_Join : public pX_Singleton<JP_Join> {
 public:
  int32_t U2G_JPGAME_SPIN_REQ = 222, U2G_JPGAME_SETTLE_REQ = 223;
  Callback<void()> cbJpSpinAck, cbJpSettleAck, cbBroadcastJpAck;  // after the reply is stored

  void Send_JpSpinReq() { sendCommand(U2G_JPGAME_SPIN_REQ, "JP_SPIN_REQ"); }
  void Send_JpSettleReq() { sendCommand(U2G_JPGAME_SETTLE_REQ, "JP_SETTLE_REQ"); }
  void Recv_JpSpinAck(Va2::Common::Command&);
  void Recv_JpSettleAck(Va2::Common::Command&);
  void Recv_BroadcastJpAck(Va2::Common::Command&);

 private:
  void sendCommand(int32_t type, std::string_view name);
};
