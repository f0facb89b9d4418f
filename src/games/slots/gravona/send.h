#pragma once

#include <cstdint>

// Writes the slot's requests and hands them to its link. Each is sent once and never repeated.
class GV_Send {
 public:
  static void send_Reel_Info_Req();
  static void send_Free_Reel_Info_Req();
  static void send_Spin_Req(int32_t iBaseBet, int32_t iLineBet);
  static void send_SpinSettle_Req();
  static void Send_FreeStartReq(int32_t iFreeSelectIndex);
  static void Send_FreeSpinReq();
  static void Send_FreeSettleReq();
  static void Send_JpSpinReq();  // with GV_GameData::m_iJpSelect
  static void Send_JpSettleReq();
  static void Send_CheatReq(int32_t cheatItem);
};
