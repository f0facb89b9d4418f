#include <algorithm>
#include <limits>

#include "app/config/game_error_code.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/rules/lines.h"
#include "games/slots/common/rules/narrowed.h"
#include "games/slots/elvarra/free_game.h"
#include "games/slots/elvarra/main_game.h"
#include "games/slots/elvarra/show_result.h"

// What Elvarra asks its server, and what it makes of the answers.

using enum Elvarra_Protocol::Command;

static CommandHead counterLast(GameLink::Command& reply) {
  CommandHead head = CommandHead::withResult(reply);
  auto& stream = reply.stream();
  if (head.result != 0 || stream.length < stream.position + sizeof(int32_t)) return head;
  const auto content = std::exchange(stream.position, stream.length - sizeof(int32_t));
  head.counter = reply.ReadInt32();
  stream.position = content;
  return head;
}

void Elvarra_MainGame::connect() {
  // The reels' strips come one after the other, and the last ones complete the join.
  Link->on<Elvarra_ThemeInfo, Elvarra_GameSettings, Elvarra_RecoverData, std::vector<int32_t>, int32_t, int32_t,
           int32_t>(ELVARRA_G2U_JOIN_LOBBY_COMPLETE, {this, &Elvarra_MainGame::Recv_JoinLobbyComplete});
  Link->store(ELVARRA_G2U_ASK_FREEGAME_REEL_ACK, m_vecFreeReelData).then({this, [this] {
    Link->request(ELVARRA_U2G_ASK_RESPINGAME_REEL_REQ);
  }});
  Link->store(ELVARRA_G2U_ASK_RESPINGAME_REEL_ACK, m_vecRespinReelData).then({this, [this] {
    Link->request(ELVARRA_U2G_ASK_MAINGAME_REEL_REQ);
  }});
  Link->store(ELVARRA_G2U_ASK_MAINGAME_REEL_ACK, m_vecMainReelData).then({this, [this] {
    if (play.m_vecReelMatrix.empty()) throw Error("the room has not been told");
    joinComplete();
  }});

  onAnswer<Elvarra_SpinAck>(ELVARRA_G2U_MAINGAME_SPIN_ACK, {this, &Elvarra_MainGame::Recv_SpinAck}).head(&counterLast);
  onAnswer<Elvarra_RespinAck>(ELVARRA_G2U_MAINGAME_RESPIN_ACK, {this, &Elvarra_MainGame::Recv_ReSpinAck})
      .head(&counterLast);
  onAnswer<Elvarra_FreeSpinAck>(ELVARRA_G2U_FREEGAME_SPIN_ACK, {this, &Elvarra_MainGame::Recv_FreeSpinAck})
      .head(&counterLast);
  for (const auto type :
       {ELVARRA_G2U_MAINGAME_SETTLE_ACK, ELVARRA_G2U_MAINGAME_RESETTLE_ACK, ELVARRA_G2U_FREEGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &Elvarra_MainGame::takeState}).head(&counterLast);
  onAnswer<Elvarra_ChargeFailed>(ELVARRA_G2U_CHARGE_FAILED, {this, [this](const Elvarra_ChargeFailed& failed) {
    chargeFailed(checked(failed.m_vecFakeReelFace), game_result::unchargedText(failed.m_iReason));
  }});
  InfoMgr->opened.add({this, &Elvarra_MainGame::askAnew});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(ELVARRA_U2G_CHEAT_REQ, key); }});
  open(Elvarra_Protocol::kGameID, Elvarra_Protocol::kGameName, {});
}

void Elvarra_MainGame::requestSpin() {
  ask(ELVARRA_U2G_MAINGAME_SPIN_REQ, ELVARRA_G2U_MAINGAME_SPIN_ACK, counter(), play.m_iBet, Elvarra_Protocol::kLines)
      .answeredBy({ELVARRA_G2U_MAINGAME_SPIN_ACK, ELVARRA_G2U_CHARGE_FAILED});
}

void Elvarra_MainGame::requestFreeSpin() {
  ask(ELVARRA_U2G_FREEGAME_SPIN_REQ, ELVARRA_G2U_FREEGAME_SPIN_ACK, counter())
      .answeredBy({ELVARRA_G2U_FREEGAME_SPIN_ACK, ELVARRA_G2U_CHARGE_FAILED});
}

void Elvarra_MainGame::Recv_JoinLobbyComplete(const Elvarra_ThemeInfo& theme, const Elvarra_GameSettings& game,
                                              const Elvarra_RecoverData& recovery,
                                              const std::vector<int32_t>& jackpotValues, const int32_t& firstCount,
                                              const int32_t& lastCount, const int32_t& jackpotMode) {
  using enum Elvarra_Protocol::PlayerState;
  const bool isFree = recovery.m_iStatus == PLAYER_STATE_FREEGAME;
  const bool goesOn = isFree || recovery.m_iStatus == PLAYER_STATE_RESPIN;
  const slot::Face face = checked(recovery.m_vecMainReelFace);
  beginCount(firstCount, lastCount < std::numeric_limits<int32_t>::max() ? lastCount + 1 : 0);
  play = {.m_iState = goesOn ? recovery.m_iStatus : int32_t(PLAYER_STATE_MAINGAME),
          .m_iRecoveredBet = recovery.m_iCurLineBet,
          .m_iTotalWin = isFree ? recovery.m_iFreeAccumulateWin : recovery.m_iMainTotalWin,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face,
          .m_iFreeGameRunCnt = recovery.m_iFreeTimes,
          .m_iFreeGameTotalCnt = recovery.m_iFreeTotalTimes};
  m_iRespinAccumulateWin = recovery.m_iRespinAccumulateWin;
  room = {theme.m_iRatio, theme.m_iMinGate, theme.m_iMaxGate, theme.m_vecLineBet,
          jackpotMode,    theme.m_pjpLevel, jackpotValues};
  std::vector<std::vector<int32_t>> pages = slot::pagesOf(game.m_vecMainSymbolOdds);
  pages.push_back({game.m_iFreeX5Times, game.m_iFreeX4Times, game.m_iFreeX3Times});
  InfoMgr->SetInfoOdds(pages);
  Link->request(ELVARRA_U2G_ASK_FREEGAME_REEL_REQ);
}

void Elvarra_MainGame::Recv_SpinAck(const Elvarra_SpinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecMainReelFace);
  play.m_iState = ack.m_iNextStatus;
  play.m_iFreeGameTotalCnt = ack.m_iFreeTotalTimes;
  m_vecLargeWild = ack.m_vecLargeWild;
  m_iRespinAccumulateWin = ack.m_iTotalWin;
  takeLines(ack.m_vecWinLine);
  takeWin(ack.m_iTotalWin, -1, false);
}

void Elvarra_MainGame::Recv_ReSpinAck(const Elvarra_RespinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecMainReelFace);
  play.m_iState = ack.m_iNextStatus;
  m_vecLargeWild = ack.m_vecLargeWild;
  m_iRespinAccumulateWin = ack.m_iRespinAccumulateWin;
  takeLines(ack.m_vecWinLine);
  takeWin(ack.m_iTotalWin, -1, false);
}

void Elvarra_MainGame::Recv_FreeSpinAck(const Elvarra_FreeSpinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecFreeReelFace);
  OwnFreeGame->m_vecFreeReelFace2 = checked(ack.m_vecFreeReelFace2);
  play.m_iState = ack.m_iNextStatus;
  play.m_iFreeWin = ack.m_iTotalWin;
  play.m_iFreeGameRunCnt = ack.m_iFreeTimes;
  play.m_iFreeGameTotalCnt = ack.m_iFreeTotalTimes;
  takeLines(ack.m_vecWinLine);
  takeWin(ack.m_iFreeAccumulateWin, -1, true);
}

void Elvarra_MainGame::takeLines(const std::vector<Elvarra_WinLine>& all) {
  play.m_vecLineInfo.clear();
  for (size_t i = 0; i < all.size() && i < Elvarra_Protocol::kLines; ++i) {
    if (all[i].m_iLineWinValue < 1) continue;
    Slot_LineInfo line{.m_iSymbolIndex = uint8_t(all[i].m_iLineSymbol),
                       .m_iLineID = 1,
                       .m_iLineNum = std::clamp(all[i].m_iLiner, 0, slot::kReels),
                       .m_iLineWin = all[i].m_iLineWinValue};
    for (int reel = 0; reel < line.m_iLineNum; ++reel)
      line.m_vec_ucLinePosition.push_back(slot::positionOf(reel * slot::kRows + slot::kTwentyFiveLines[i][reel] - '0'));
    play.m_vecLineInfo.push_back(std::move(line));
  }
  Results->SetLines(play.m_vecLineInfo);
}

slot::Face Elvarra_MainGame::checked(const std::vector<int32_t>& ofServer) const {
  return checked(slot::narrowed(ofServer));
}
