#include "games/slots/gravona/recv.h"

#include "app/top/top_view_model.h"
#include "framework/game/core/array_to_string.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "games/slots/gravona/client.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/send.h"
#include "net/wire/command.h"

using Va2::Common::Command;

namespace {

std::string_view errorText(int32_t code) {
  using enum GV_Protocol::ErrorCode;
  switch (code) {
    case ERR_SPIN_FAILED_UNKNOWN:
      return "Player Error State.";
    case ERR_SPIN_FAILED_OVER_MAXBET:
      return "Player Bet Value Out Of Range.";
    case ERR_SPIN_FAILED_MINUS_BET:
    case ERR_CHARGE_FAILED_UNKNOWN:
      return "Player Bet Value Wrong.";
    case ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT:
      return "Player Money Not Enough.";
    case ERR_CHARGE_FAILED_OVER_MAXGATE:
    case ERR_CHARGE_FAILED_UNDER_MINGATE:
      return "Player Money Out Of Range.";
    case ERR_JOIN_LOBBY_FAILED_UNFINISHED_BONUS_GAME_WITH_INCORRECT_THEMEID:
      return "Player Has Incomplete Bonus Game.";
    default:
      return "";
  }
}

bool isLocal() { return pX_cmdSender::Instance().isLocalMode(); }

template <class T>
void take(Command& cmd, T& field) {
  field = cmd.ReadObject<T>();
}

bool isWhole(const Command& cmd) {
  if (cmd.underrun()) log::write(log::Failure, text::format("Reply {0} is too short", {cmd.type()}));
  return !cmd.underrun();
}

}  // namespace

GV_Recv& GV_Recv::Instance() {
  static GV_Recv instance;
  return instance;
}

GV_Recv::GV_Recv() { pX_cmdSender::Instance().setRecvFunc({this, &GV_Recv::OnCommand}); }

void GV_Recv::OnCommand(Command& cmd) {
  using enum GV_Protocol::GameToUser;
  GV_GameData& d = GV_GameData::Instance();
  if (cmd.type() < GV_G2U_CHEAT_ACK) Gravona::GV_Client::Instance().AnswerIsHere();
  switch (cmd.type()) {
    case GV_G2U_JOIN_LOBBY_COMPLETE:
      readJoin(cmd);
      GV_Send::init();
      break;
    case GV_G2U_REEL_INFO_ACK:
      read(cmd, cbReelInfoAck, d.m_vecMainGameReel);
      break;
    case GV_G2U_FREE_REEL_INFO_ACK:
      read(cmd, cbFreeReelInfoAck, d.m_vecFreeGameReelD, d.m_vecFreeGameReelP, d.m_vecFreeGameReelT,
           d.m_vecFreeGameReelH, d.m_vecFreeGameReelM);
      break;
    case GV_G2U_CHARGE_FAILED:
      read(cmd, cbChargeFailedAck, d.m_iReason, d.m_iCurBaseBet, d.m_iCurLineBet, d.m_iTotalBet, d.m_iCurCredit);
      break;
    case GV_G2U_MAINGAME_SPIN_ACK:
      read(cmd, cbSpinAck, d.m_iTotalWin, d.m_iScatterWin, d.m_vecMainReelFace, d.m_vecWinSymbol, d.m_iGravonaLevel);
      break;
    case GV_G2U_MAINGAME_SETTLE_ACK:
      read(cmd, cbSpinSettleAck, d.m_iNextStatus);
      break;
    case GV_G2U_FREEGAME_START_ACK:
      read(cmd, cbFreeStartAck, d.m_iFreeTotalTimes);
      break;
    case GV_G2U_FREEGAME_SPIN_ACK:
      read(cmd, cbFreeSpinAck, d.m_iTotalWin, d.m_iScatterWin, d.m_vecFreeReelFace, d.m_vecFreeReelExtraFace,
           d.m_cHaveExtraFreeReelFace, d.m_vecWinSymbol, d.m_iFreeTotalTimes, d.m_iFreeTimes, d.m_iAddFreeTimes,
           d.m_iFreeAccumulateWin, d.m_iGravonaLevel);
      break;
    case GV_G2U_FREEGAME_SETTLE_ACK:
      read(cmd, cbFreeSettleAck, d.m_iNextStatus);
      break;
    case GV_G2U_GRAVONA_JPGAME_SPIN_ACK:
      read(cmd, cbJpSpinAck, d.m_iJPSelectIndex, d.m_iThisChickenNum, d.m_iJpWin, d.m_iJpBonusWin, d.m_iCoin0,
           d.m_iCoin1, d.m_iCoin2, d.m_iCoin3, d.m_iCoin4, d.m_iJpWinType);
      break;
    case GV_G2U_GRAVONA_JPGAME_SETTLE_ACK:
      read(cmd, cbJpSettleAck, d.m_iNextStatus);
      break;
    case GV_G2U_JPGAME_START_ACK:
      pX_JpCtrlMgr::Instance().Recv_JpStartAck(cmd);
      break;
    case GV_G2U_JPGAME_SPIN_ACK:
      pX_JpCtrlMgr::Instance().Recv_JpSpinAck(cmd);
      break;
    case GV_G2U_JPGAME_SETTLE_ACK:
      pX_JpCtrlMgr::Instance().Recv_JpSettleAck(cmd);
      break;
    case GV_G2U_BROADCAST_JP_ACK:
      pX_JpCtrlMgr::Instance().Recv_BroadcastJpAck(cmd);
      break;
    case GV_G2U_CHEAT_ACK: {
      const int32_t result = cmd.ReadInt32(), key = cmd.ReadInt32();
      log::write(log::Debug, text::format("Test key {1}: {0}", {result, key}));
      break;
    }
    case GV_G2U_BROADCAST_GRAVONA_JP_ACK:
      readBroadcast(cmd);
      break;
    default:
      break;
  }
}

template <class... F>
void GV_Recv::read(Command& cmd, const Callback<void()>& listener, F&... fields) {
  if (const int32_t result = cmd.ReadInt32()) {
    log::write(log::Warning, text::format("swResult = {0}", {result}));
    return errorHandler(result);
  }
  GV_GameData& d = GV_GameData::Instance();
  if (!isLocal()) take(cmd, d.m_iCommandCnt);
  (take(cmd, fields), ...);
  if (isWhole(cmd) && d.CheckRetryCnt(d.m_iCommandCnt) && listener) listener();
}

void GV_Recv::readJoin(Command& cmd) {
  if (const int32_t result = cmd.ReadInt32()) {
    log::write(log::Warning, text::format("swResult = {0}", {result}));
    return errorHandler(result);
  }
  GV_GameData& d = GV_GameData::Instance();
  if (!isLocal()) {
    take(cmd, d.m_iIniCommandCnt);
    take(cmd, d.m_iResetCommandCnt);
  }
  take(cmd, d.m_ThemeInfo);
  take(cmd, d.m_GameSettings);
  take(cmd, d.m_recoverData);
  take(cmd, d.m_JPInfomation);
  if (!isWhole(cmd)) return;
  d.m_iCommandCnt = d.m_iIniCommandCnt;
  d.m_bJoinLobbyComplete = true;
  pX_JpCtrlMgr::Instance().JpMode(d.m_JPInfomation.m_iJPMode);
}

void GV_Recv::readBroadcast(Command& cmd) {
  GV_GameData& d = GV_GameData::Instance();
  take(cmd, d.m_vecGVJPBoardValues);
  if (cbBroadcastGVJpAck) cbBroadcastGVJpAck();
  log::write(log::Debug, "Tree jackpot: " + pX_ArrayToString::toString(d.m_vecGVJPBoardValues));
}

void GV_Recv::errorHandler(int32_t errCode) {
  TopViewModel::Instance().ShowMessageUI(TopViewModel::MessageUI_Priority::Critical,
                                         TopViewModel::MessageUI_BtnType::OnlyConfirm, std::string(errorText(errCode)),
                                         {&Gravona::GV_Client::Instance(), &SessionGame::LeaveForLobby});
}
