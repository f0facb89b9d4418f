#include "games/fish/brindor4/net/local_server.h"

#include "engine/core/number.h"
#include "games/fish/common/rules/field.h"

namespace Brindor4::Network {

using enum C2S_PROTOCOL;
using enum S2C_PROTOCOL;

constexpr int32_t kSuccess = 0;

LocalGameServer::LocalGameServer() {
  m_iLocalMoney = 88'888;
  using namespace Va2::Serialization;
  Serializer::stringEncoding(SerializationStringEncoding::BIG5);
  on<>(Theme_Setting_Req, {this, &LocalGameServer::onThemeSetting});
  on<>(EVENT_INFO_REQ, {this, [this] { reply(EVENT_INFO_ACK, kSuccess, EventSettingPacket{}); }});
  on<>(Game_Setting_Req, {this, &LocalGameServer::onGameSetting});
  on<>(Shoot_Req, {this, [this] { reply(Shoot_Ack, kSuccess); }});
  on<BlastReq>(Blast_Req, {this, &LocalGameServer::onBlast});
}

void LocalGameServer::join() { reply(JOIN_LOBBY_COMPLETE, kSuccess); }

void LocalGameServer::onThemeSetting() {
  reply(Theme_Setting_Ack, kSuccess,
        ThemeSettingPacket{.ratio = 1,
                           .maxGate = 9'999'999,
                           .betTable = {10, 20, 50, 100, 200, 300, 400, 500, 1000},
                           .gunFireRateTable = {6, 6, 6}});
}

void LocalGameServer::onGameSetting() {
  m_level = {{.m_MainScriptName = "BD4_A1", .m_MainScriptFrame = 50, .m_MainScriptSceneID = 2}};
  GameSettingPacket game{.roomId = 99'999, .numOfPlayer = fish::MAX_PLAYERS, .levelInfos = m_level};
  for (int8_t seat = 0; seat < fish::MAX_PLAYERS; ++seat)
    game.playerInfos.push_back(
        {.m_PlayerID = seat, .m_UserName = "Player_0" + std::to_string(seat), .m_Bet = 10, .m_Credit = m_iLocalMoney});
  reply(Game_Setting_Ack, kSuccess, game);
}

// The game begins with the first of these.
void LocalGameServer::update(float secs) {
  constexpr float kEvery = 1;
  if (m_level.empty()) return;
  m_time += secs;
  if ((m_sinceTold += secs) < kEvery) return;
  m_sinceTold = 0;
  m_level[0].m_MainScriptFrame = int32_t(m_time * 1000);
  reply(Broadcast_Level, kSuccess, m_level);
}

void LocalGameServer::onBlast(const BlastReq& blast) {
  constexpr int16_t kOdds = 10;
  BlastResult result{.code = blast.shootCode, .bet = blast.bet};
  for (const int16_t fish : blast.fishdUniqueIds)
    if (eng::Random::global().range(0, 100) < gameRate) result.fishResults.push_back({kOdds, fish});
  reply(Blast_Ack, kSuccess, result);
}

}  // namespace Brindor4::Network
