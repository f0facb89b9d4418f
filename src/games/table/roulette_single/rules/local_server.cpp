#include "games/table/roulette_single/rules/local_server.h"

#include "engine/core/number.h"
#include "games/table/roulette_single/rules/protocol.h"

namespace {

using enum pX29_Protocol::Command;
using namespace roulette_table::offline;

pX29_RecordInfo fixedRecord() { return {kLast, kHot, kCold, kRollCount}; }

}  // namespace

RouletteSP_LocalSever::RouletteSP_LocalSever() {
  m_iLocalMoney = kCredit;
  on<int32_t>(ROU_SP_U2G_BET_REQ, {this, &RouletteSP_LocalSever::_Send_DrawAck});
  on<>(ROU_SP_U2G_SETTLE_REQ, {this, &RouletteSP_LocalSever::_Send_GameSettleReq});
}

void RouletteSP_LocalSever::join() {
  reply(ROU_SP_G2U_JOIN_LOBBY_COMPLETE, pX29_Protocol::kJoined, pX29_ThemeSetting{kRoom}, fixedRecord());
}

void RouletteSP_LocalSever::_Send_DrawAck(int32_t bet) {
  m_iLocalMoney -= bet;
  eng::Random& chance = eng::Random::global();
  reply(ROU_SP_G2U_DRAW_ACK,
        pX29_DrawAck{{chance.range(0, 37), chance.range(0, 6), chance.range(2000, 5001)}, kFrameNum, 1});
}

void RouletteSP_LocalSever::_Send_GameSettleReq() {
  m_iLocalMoney += kWin;
  reply(ROU_SP_G2U_SETTLE_ACK, kWin, fixedRecord());
}
