#include "games/fish/brindor4/net/network_manager.h"

#include "app/config/common_string_table.h"
#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/fish/common/rules/bullet_code.h"
#include "net/client/game_client.h"

REGISTER_COMPONENT(Brindor4::GameData)
REGISTER_COMPONENT(Brindor4::Network::NetworkManager)

namespace Brindor4::Network {

using fish::LevelInfo;
using plexaslib::CommonStringTable;
using plexaslib::GameErrorCode;
using Va2::User::LeaveGameReason;

void NetworkManager::Initialize() {
  using enum S2C_PROTOCOL;
  fish::BD2Plus_Network::Initialize();
  m_hitForm = fish::HitData::Whole;
  GameLink& link = *m_Link;
  link.refused.set({this, &NetworkManager::refuse});
  link.rules.farewell = [](LeaveGameReason reason) {
    const bool isKicked = reason == LeaveGameReason::MASTER_KICK;
    return text::format("{0}({1})", {GameErrorCode::GetMsg(isKicked ? GameErrorCode::DISCONNECTED_MASTER_KICKED
                                                                    : GameErrorCode::DISCONNECTED_GAME_SERVER_SHUTDOWN),
                                     int(reason)});
  };
  link.on<>(JOIN_LOBBY_COMPLETE, {this, [this] { m_Link->request(OwnC2S::Theme_Setting_Req); }});
  link.on<ThemeSettingPacket>(Theme_Setting_Ack, {this, &NetworkManager::Recv_ThemeSetting_Ack});
  link.on<GameSettingPacket>(Game_Setting_Ack, {this, &NetworkManager::Recv_GameSetting_Ack});
  link.on<std::vector<LevelInfo>>(Broadcast_Level, {this, &NetworkManager::Recv_Level_Broadcast});
  link.on<std::vector<ShootResult>>(Broadcast_Shoot, {this, &NetworkManager::Recv_Shoot_Broadcast});
  link.on<std::vector<BlastResult>>(Broadcast_Blast, {this, &NetworkManager::Recv_Blast_Broadcast});
  link.on<BlastResult>(Blast_Ack, {this, [this](const BlastResult& result) {
    onResult(result);
    report(onBlast, result.common());
  }});
  link.on<ChargeFailed>(Charge_Failed, {this, [this](const ChargeFailed&) { onChargeRefused(); }});
  link.on<EventSettingPacket>(EVENT_INFO_ACK, {this, &NetworkManager::Recv_Event_Info_Ack});
  const auto route = [&]<class Record>(OwnS2C type, const Event<const Record&>& event) -> GameLink::Route& {
    return link.on<Record>(type, {this, [this, &event](const Record& record) {
      if constexpr (requires(Record r) { r.amounts(); })
        event(inMoney(record));
      else
        event(record);
    }});
  };
  route(User_Join_Or_Leave, onJoinOrLeave);
  route(SUPPLY_SPECIFIC_FISHES, onSpecificFishes);
  route(SUPPLY_PATH_FISHES, onPathFishes);
  route(SUPPLY_GROUP_FISHES, onGroupFishes);
  route(SUPPLY_ODDS_FISH, onOddsFishes);
  route(SYNC_ODDS_FISH, onSyncOddsFishes);
  route(Blast_Wheel_Start_Ack, onWheelStart).refused({this, [this](int32_t) { onWheelRefused(); }});
  route(Broadcast_Message, onMessage);
}

// Without its settings or a seat there is no game. What else is refused is as if it had not been said.
void NetworkManager::refuse(int32_t code, uint8_t type) {
  using enum JOIN_ROOM_RESULT;
  if (type > uint8_t(OwnS2C::Game_Setting_Ack)) return;
  const auto result = JOIN_ROOM_RESULT(code);
  const uint32_t text = result == ROOM_IS_FULL       ? CommonStringTable::BD4_ROOM_FULLED
                        : result == ALREADY_IN_ROOM  ? CommonStringTable::BD4_USER_IN_ROOM
                        : result == ALL_ROOM_IS_FULL ? CommonStringTable::BD4_ROOM_NOT_ENOUGH
                                                     : CommonStringTable::BD4_LOGIN_ERROR;
  onProtocolError();
  TopViewModel::Tell(text::format("{0}\n({1})", {CommonStringTable::GetMsg(text), code}));
  m_Link->leaveForLobby();  // at once, so that the seat is free for others
}

// --- on the way to a seat

void NetworkManager::Recv_ThemeSetting_Ack(const ThemeSettingPacket& theme) {
  fish::ThemeSetting common{.m_iRatio = theme.ratio,
                            .m_iMaxGate = theme.maxGate,
                            .m_iMinGate = theme.minGate,
                            .m_vecBetTable = theme.betTable};
  for (const OddsData& odds : theme.oddsTable) {
    common.m_vecFishOddsTableSmallMin.push_back(odds.min);
    common.m_vecFishOddsTableSmallMax.push_back(odds.max);
  }
  data().gunFireRateTable = theme.gunFireRateTable;
  takeTheme(common);
}

void NetworkManager::Send_game_info_req(int32_t, int32_t) { m_Link->request(OwnC2S::EVENT_INFO_REQ); }

void NetworkManager::Recv_Event_Info_Ack(const EventSettingPacket& event) {
  data().event = event;
  if (!std::exchange(m_isSeated, true)) m_Link->request(OwnC2S::Game_Setting_Req, GameSettingReq{});
  onEventSetting(event);
}

void NetworkManager::Recv_GameSetting_Ack(const GameSettingPacket& game) {
  const auto seat = size_t(game.localPlayerId);
  if (game.levelInfos.empty() || seat >= game.playerInfos.size())
    throw Error("the table has no level, or no such seat");
  data().level = game.levelInfos[0];
  std::vector<fish::PlayerInfo> seated{game.playerInfos[seat]};
  std::ranges::copy_if(game.playerInfos, std::back_inserter(seated), [&](const fish::PlayerInfo& other) {
    return other.m_PlayerID != game.localPlayerId && fish::IsSeat(other.m_PlayerID) && !other.m_UserName.empty();
  });
  report(onGameInfo, {.m_iRoomID = game.roomId,
                      .m_iPlayerMax = game.numOfPlayer,
                      .m_iPlayerID = game.localPlayerId,
                      .m_vecMainScript = {data().level},
                      .m_vecPlayerInfo = std::move(seated)});
}

// --- while it runs

void NetworkManager::Recv_Level_Broadcast(const std::vector<LevelInfo>& levels) {
  if (levels.empty()) return;
  data().level = levels[0];
  report(onScripts, {levels.begin(), levels.end()});
}

void NetworkManager::Recv_Shoot_Broadcast(const std::vector<ShootResult>& shots) {
  std::vector<fish::BulletInfo> all;
  for (const ShootResult& shot : shots) {
    const Vec2 at = shot.syncVec.place();
    all.push_back({{shot.shootCode, shot.bet, int16_t(at.x), int16_t(at.y), shot.syncId}});
  }
  report(onBullets, all);
}

void NetworkManager::Recv_Blast_Broadcast(const std::vector<BlastResult>& results) {
  std::vector<fish::BlastResultInfo> all;
  for (const BlastResult& result : results) {
    if (!m_GameData->IsLocal(fish::BulletHelper::Decode(result.code).player)) onResult(result);  // its own has come
    all.push_back(result.common());
  }
  report(onBlasts, all);
}

// --- to the server

void NetworkManager::send(const fish::ShootReq& shot, Vec2 at) {
  const bool isLocked = shot.m_FishSID >= 0;
  m_Link->send(OwnC2S::Shoot_Req, ShootReq{shot.m_BulletCode, shot.m_Bet, NetVector::Of(isLocked ? Vec2() : at),
                                           isLocked ? shot.m_FishSID : int16_t(0)});
}

void NetworkManager::send(const fish::BlastReq& blast, int32_t bet) {
  BlastReq own{blast.m_BulletCode, blast.m_vecFishSID, {blast.m_Hit.m_BulletX, blast.m_Hit.m_BulletY}, bet, {}};
  for (const int16_t fish : own.fishdUniqueIds) own.fishes.push_back(int16_t(typeOf(fish)));
  m_Link->send(OwnC2S::Blast_Req, own);
}

void NetworkManager::Send_Blast_Wheel_Start_Req(int32_t shootCode, int32_t bet, int32_t hit) {
  m_Link->request(OwnC2S::Blast_Wheel_Start_Req, BlastWheelStartReq{shootCode, inCredits(bet), int16_t(hit)}).resent();
}

void NetworkManager::Send_Blast_Wheel_End_Req(int32_t shootCode) {
  m_Link->send(OwnC2S::Blast_Wheel_End_Req, shootCode);
}

void NetworkManager::sendCheatKey(int8_t code, int32_t value) {
  m_Link->send(OwnC2S::Debug_Cheat_Key, DebugCheayKeyReq{code, value});
}

void NetworkManager::Send_Error_Msg(const std::string& msg) { m_Link->send(OwnC2S::Debug_Error_Msg, ErrorMsg{msg}); }

}  // namespace Brindor4::Network
