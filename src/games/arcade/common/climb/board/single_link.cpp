#include "games/arcade/common/climb/board/single_link.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "games/arcade/common/climb/board/bet_panel_record.h"
#include "games/arcade/common/climb/board/single_server.h"

REGISTER_COMPONENT(climb::SingleLink)

namespace climb {

void SingleLink::open(int32_t id, std::string name) {
  link->rules.head = &CommandHead::none;
  link->on<JoinLobbyComplete>(DRIZZETSP_G2U_JOIN_LOBBY_COMPLETE, {this, &SingleLink::Recv_JoinLobbyComplete});
  link->on<uint32_t, Draw>(DRIZZETSP_G2U_DRAW_ACK, {this, &SingleLink::Recv_DrawAck});
  link->on<int32_t>(DRIZZETSP_G2U_CHARGE_FAILED, {this, &SingleLink::Recv_ChargeFailed});
  link->on<SettleAck>(DRIZZETSP_G2U_SETTLE_ACK, {this, &SingleLink::Recv_SettleAck});
  link->left.add({this, [this] { m_bJoinLobbyComplete = false; }});
  m_CheatKey->chosen.set({this, [this](int32_t key) { link->send(DRIZZETSP_U2G_CHEAT_REQ, key); }});
  link->open(id, std::move(name), std::make_unique<SingleServer>(m_fakeServer));
}

void SingleLink::beginRound() {
  m_uiRoundNoForChk = m_uiRoundNo;
  m_bDrawAck = m_bSettleAck = m_bChargeFailed = m_awaitsDraw = m_awaitsSettle = false;
}

void SingleLink::Send_BetReq() {
  m_awaitsDraw = true;
  link->request(DRIZZETSP_U2G_BET_REQ, m_uiRoundNoForChk, record->total(), record->betInfo())
      .answeredBy({DRIZZETSP_G2U_DRAW_ACK, DRIZZETSP_G2U_CHARGE_FAILED});
}

void SingleLink::Send_SettleReq() {
  m_awaitsSettle = true;
  link->request(DRIZZETSP_U2G_SETTLE_REQ, m_uiRoundNoForChk).answeredBy({DRIZZETSP_G2U_SETTLE_ACK});
}

void SingleLink::Recv_JoinLobbyComplete(const JoinLobbyComplete& join) {
  m_uiRoundNo = join.m_uiRoundNo;
  m_ThemeSetting = join.m_ThemeSetting;
  m_vecGameHistory = join.m_vecGameHistory;
  m_vecOddsTable = join.m_vecOddsTable;
  m_bJoinLobbyComplete = true;
  log::write(log::Debug,
             text::format("Recv_JoinLobbyComplete {0}{1}", {m_uiRoundNo, m_ThemeSetting.ThemeInfoToString()}));
}

void SingleLink::Recv_DrawAck(uint32_t roundNo, const Draw& drawn) {
  log::write(log::Debug, text::format("Recv_DrawAck {0}{1}", {roundNo, drawn.drawToString()}));
  drawn.check();
  if (!std::exchange(m_awaitsDraw, false)) return;
  draw = drawn;
  m_bDrawAck = true;
}

void SingleLink::Recv_ChargeFailed(int32_t m_iErrorID) {
  using plexaslib::GameErrorCode;
  log::write(log::Debug, text::format("Recv_ChargeFailed {0}", {m_iErrorID}));
  if (!std::exchange(m_awaitsDraw, false)) return;
  const std::string words = m_iErrorID == BET_RESULT_LACK_MONEY
                                ? GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH)
                                : GameErrorCode::GetMsg(GameErrorCode::BET_ERROR_DATA);
  TopViewModel::Tell(text::format("{0}\n({1})", {words, m_iErrorID}), {this, [this] { m_bChargeFailed = true; }});
}

void SingleLink::Recv_SettleAck(const SettleAck& ack) {
  log::write(log::Debug, text::format("Recv_SettleAck {0}: {1} ({2}){3}",
                                      {ack.m_uiRoundNo, ack.m_iTotalWin, listText(ack.m_vecWinList),
                                       ack.m_LastHistory.HistoryToString()}));
  if (!std::exchange(m_awaitsSettle, false)) return;
  settlement = ack;
  m_vecOddsTable = ack.m_vecOddsTable;
  m_uiRoundNo = ack.m_uiNextRoundNo;
  m_bSettleAck = true;
}

}  // namespace climb
