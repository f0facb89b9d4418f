#include "games/fish/common/net/local_server.h"

#include "engine/core/number.h"
#include "games/fish/common/rules/field.h"

namespace fish {

using enum ENUM_C2S_PROTOCOL;
using enum ENUM_S2C_PROTOCOL;

constexpr int32_t kSuccess = 0;

LocalServer::LocalServer() {
  m_iLocalMoney = 100'000;
  using namespace Va2::Serialization;
  if (Serializer::stringEncoding() == SerializationStringEncoding::NONE)
    Serializer::stringEncoding(SerializationStringEncoding::BIG5);
  const auto table = [](std::vector<int32_t> ofTheLarger) {
    std::vector<int32_t> all{2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 15, 18, 20};
    all.insert(all.end(), ofTheLarger.begin(), ofTheLarger.end());
    all.resize(all.size() + 7);
    return all;
  };
  theme = {.m_iRatio = 1,
           .m_iMaxGate = 300'000,
           .m_vecBetTable = {10, 20, 50, 100, 200, 300, 400, 500, 1000},
           .m_vecFishOddsTableSmallMin = table({10, 10, 10, 20, 30, 100, 100, 100, 100, 100, 100}),
           .m_vecFishOddsTableSmallMax = table({30, 30, 30, 60, 100, 100, 500, 500, 500, 500, 500}),
           .m_vecFishOddsTableBigMin = table({0, 0, 0, 20, 20, 20, 30, 60, 350, 100, 100, 100, 100, 100}),
           .m_vecFishOddsTableBigMax = table({0, 0, 0, 60, 60, 60, 100, 200, 350, 800, 800, 800, 800, 800})};
  on<>(BD2PLUS_C2S_ROOM_LIST_REQ, {this, &LocalServer::resp_room_list_req});
  on<>(BD2PLUS_C2S_GAME_INFO_REQ, {this, &LocalServer::resp_game_info_req});
  on<BlastReq>(BD2PLUS_C2S_BLAST_REQ, {this, &LocalServer::resp_blast_req});
  on<>(BD2PLUS_C2S_LEAVE_ROOM_REQ, {this, [this] { reply(BD2PLUS_S2C_LEAVE_ROOM_ACK, kSuccess); }});
}

void LocalServer::join() { reply(BD2PLUS_S2C_JOIN_LOBBY_COMPLETE, kSuccess, theme); }

void LocalServer::resp_room_list_req() {
  constexpr int32_t kRooms = 20;
  std::vector<RoomData> rooms;
  for (int32_t id = 1; id <= kRooms; ++id)
    rooms.push_back({id, eng::Random::global().range(0, MAX_PLAYERS + 1), MAX_PLAYERS});
  reply(BD2PLUS_S2C_ROOM_LIST_ACK, kSuccess, rooms);
}

void LocalServer::resp_game_info_req() {
  GameInfo game{.m_iRoomID = 9999, .m_iPlayerMax = MAX_PLAYERS, .m_vecMainScript = {{"M003"}}, .m_iGamePassword = 123};
  for (int8_t seat = 0; seat < MAX_PLAYERS; ++seat)
    game.m_vecPlayerInfo.push_back({.m_PlayerID = seat,
                                    .m_UserName = "TEST_" + std::to_string(seat),
                                    .m_Bet = 50,
                                    .m_Money = double(m_iLocalMoney),
                                    .m_Credit = m_iLocalMoney});
  sendTable(game);
}

void LocalServer::sendTable(const GameInfo& game) { reply(BD2PLUS_S2C_GAME_INFO_ACK, kSuccess, game); }

void LocalServer::resp_blast_req(const BlastReq& blast) {
  eng::Random& chance = eng::Random::global();
  BlastResultInfo result{.m_BulletCode = blast.m_BulletCode, .m_Bet = 10, .m_Hit = blast.m_Hit};
  if (chance.range(0.f, 1.f) <= gameRate)
    for (const int16_t sid : blast.m_vecFishSID) result.m_DieResultList.push_back({int16_t(chance.range(10, 30)), sid});
  reply(BD2PLUS_S2C_BLAST_ACK, kSuccess, result);
}

}  // namespace fish
