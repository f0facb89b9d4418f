#pragma once

#include "framework/game/core/singleton.h"

namespace Va2::Common {
class Command;
}

// The server's last word on the pick game, in credits. It outlasts the slots.
class QMR_GameData : public pX_Singleton<QMR_GameData> {
 public:
  static constexpr int32_t kLevels = 4;
  int32_t m_iNextStatus = 0;  // pX_JpCtrlBase::JP_GAME: it goes on; MAIN_GAME: it is over
  int32_t m_iCurLvRemainingJPTimes = 0, m_iJPTargetScores = 0, m_iCurJPLevel = 0;
  int32_t m_iThisJPScores = 0, m_iCurLvAccumulateJPScores = 0;
  std::vector<int32_t> m_vecCurLvJPScoresMap;        // by place on the board; 0: nothing to show
  int32_t m_iFinalWinJPType = 0, m_iFinalJPWin = 0;  // type -1: no pool
  std::vector<int32_t> m_vecJPValueList;             // the pools when the level began
  std::vector<int32_t> m_vecJPValues;                // and now, Mini to Grand
};

// The pick game's commands. They travel in the slot's own connection under the slot's numbers. A reply that is refused,
// cut short or names no level or pool changes nothing. It ends with the controller.
class QMR_Join : public pX_Singleton<QMR_Join> {
 public:
  static constexpr int32_t kJpMode = 9;
  int32_t U2G_JPGAME_START_REQ = 221, U2G_JPGAME_SPIN_REQ = 222, U2G_JPGAME_SETTLE_REQ = 223;
  Callback<void()> cbJpStartAck, cbJpSpinAck, cbJpSettleAck, cbBroadcastJpAck;  // after the reply is stored

  // For a slot whose server numbers its states otherwise: to 4 where the pick game goes on, to 0 where it is over.
  Callback<int32_t(int32_t)> cbJPConvertStates = [](int32_t status) { return status; };

  void Send_JpStartReq();
  void Send_JpSpinReq(int32_t iSelectLocation);
  void Send_JpSettleReq();
  void Recv_JpStartAck(Va2::Common::Command&);
  void Recv_JpSpinAck(Va2::Common::Command&);
  void Recv_JpSettleAck(Va2::Common::Command&);
  void Recv_BroadcastJpAck(Va2::Common::Command&);
};
