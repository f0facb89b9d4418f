/*
 * Turns the server's commands into events for the game and sends the game's own requests back.
 * Initialize ties a command either to a handler or straight to an event. The handlers write what
 * concerns the table into GameData before they tell anyone, so listeners can read it there.
 * Amounts are turned into money on their way in. Beside this it rates the line by how often and
 * how lately the players' credits have come.
 */
#include "games/fish/brindor3/net/network_manager.h"

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "net/client/game_client.h"

REGISTER_COMPONENT(Brindor3::GameData)
REGISTER_COMPONENT(Brindor3::Network::NetworkManager)

namespace Brindor3::Network {

using plexaslib::GameErrorCode;
using Va2::User::LeaveGameReason;
using Common = fish::ENUM_S2C_PROTOCOL;

void NetworkManager::Initialize() {
  using enum ENUM_S2C_PROTOCOL;
  fish::BD2Plus_Network::Initialize();
  m_hitForm = HitData::Whole;
  GameLink& link = *m_Link;
  link.refused.set({this, &NetworkManager::refuse});
  link.rules.farewell = [](LeaveGameReason reason) {
    if (reason == LeaveGameReason::MASTER_KICK)
      return GameErrorCode::withNumber(GameErrorCode::DISCONNECTED_MASTER_KICKED, "\n");
    const std::string name(enumName(reason));
    // A reason that the enum has no name for is shown by its number, so the text still tells which
    // it was.
    return text::format("{0}\n(LEAVEGAME_GAME_SERVER_SHUTDOWN{1})",
                        {GameErrorCode::GetMsg(GameErrorCode::LEAVEGAME_GAME_SERVER_SHUTDOWN),
                         name.empty() ? std::to_string(int(reason)) : name});
  };
  link.on<ThemeSetting>(Common::BD2PLUS_S2C_JOIN_LOBBY_COMPLETE, {this, &NetworkManager::handle_theme});
  link.on<GameInfo>(Common::BD2PLUS_S2C_GAME_INFO_ACK, {this, &NetworkManager::handle_game_info_ack});
  link.on<std::vector<LevelInfo>>(BD3_S2C_LEVEL_UPDATE, {this, &NetworkManager::handle_level_update});
  link.on<JoinInfo>(BD3_S2C_PLAYER_JOIN_LEAVE, {this, &NetworkManager::handle_player_join_leave});
  link.onRaw(Common::BD2PLUS_S2C_FORCE_LEAVE_GAME, {this, [](GameLink::Command&) {}});  // the session says so itself
  // The regular news of the players also serves as the heartbeat by which the line is rated.
  onPlayers.add({this, [this](const std::vector<PlayerInfo>&) { UpdateNetworkStatus(); }});
  // The handler keeps a reference to the event, so only an event that lives as long as the link
  // may be passed, such as a member. Whether a record has amounts to turn into money is settled
  // when this is compiled, by whether it has amounts().
  const auto route = [&]<class Record>(ENUM_S2C_PROTOCOL type, const Event<const Record&>& event) -> GameLink::Route& {
    return link.on<Record>(type, {this, [this, &event](const Record& record) {
      if constexpr (requires(Record r) { r.amounts(); })
        event(inMoney(record));
      else
        event(record);
    }});
  };
  route(BD3_S2C_SUPPLY_SPECIFIC_FISHES, onSupplySpecificFishes).head(&CommandHead::none);
  route(BD3_S2C_SUPPLY_PATH_FISHES, onSupplyPathFishes).head(&CommandHead::none);
  route(BD3_S2C_SUPPLY_GROUP_FISHES, onSupplyGroupFishes).head(&CommandHead::none);
  route(BD3_S2C_WHEEL_BONUS_BEGIN, onWheelBonusBegin).refused({this, [this](int32_t) { onWheelRefused(); }});
  link.on<JpPromoteNotify>(BD3_JP_PROMOTE_NOTIFY, {this, &NetworkManager::handle_jp_promote_notify})
      .head(&CommandHead::none);
  route(BD3_JPBAR_UPDATE, onJpBarUpdate).head(&CommandHead::none);
  link.on<JpTreasureAck>(BD3_JP_TREASURE_ACK, {this, &NetworkManager::handle_jp_treasure_ack});
  route(BD3_JP_WINNER_BROADCAST, onJpWinner).head(&CommandHead::none);
}

// Without a table there is no game. What else is refused is as if it had not been said.
void NetworkManager::refuse(int32_t code, uint8_t type) {
  // The types are compared by number: up to the game's info they belong to getting a table, and a
  // refusal there ends the visit. A type inserted below that one would fall under the same rule.
  if (type > uint8_t(Common::BD2PLUS_S2C_GAME_INFO_ACK)) return;
  onProtocolError();
  m_Link->leaveWith(MatchResult(code) == MatchResult::ERROR_HAS_NOT_EMPTY_ROOM
                        ? LocalizationSystem::GetLocalizedValue("id_brindor3_rooms_full")
                        : GameLink::errorText(code));
}

void NetworkManager::handle_theme(const ThemeSetting& theme) {
  data().bulletsPerSecond = theme.m_vecBulletDPS;
  ThemeSetting withoutChoice = theme;  // this game takes any table, whatever the room would allow
  withoutChoice.m_cRoomMatch = 0;
  takeTheme(withoutChoice);
}

void NetworkManager::handle_game_info_ack(const GameInfo& game) {
  // The first level is read right below and the game cannot begin without it, so this is an error,
  // while an empty level update is merely passed over.
  if (game.m_vecMainScript.empty()) throw Error("the table has no level");
  data().level = game.m_vecMainScript[0];
  // The shared event wants the shared form of the record, so the fields are handed over one by one
  // in its order, with the first level as the only one.
  report(onGameInfo, {game.m_iRoomID,
                      game.m_iPlayerMax,
                      game.m_iPlayerID,
                      {data().level},
                      game.m_vecPlayerInfo,
                      game.m_vecDeathFishSID,
                      game.m_iGamePassword});
}

void NetworkManager::handle_level_update(const std::vector<LevelInfo>& levels) {
  // The first level is read here and again by the states that listen, so an empty list must not
  // get past this line.
  if (levels.empty()) return;
  data().level = levels[0];
  report(onScripts, {levels.begin(), levels.end()});
}

void NetworkManager::handle_player_join_leave(const JoinInfo& player) {
  // Listeners pick a seat by this number, so a wrong one has to stop before the event.
  if (!IsSeat(player.playerID)) throw Error(text::format("there is no seat {0}", {player.playerID}));
  onPlayerJoinLeave(inMoney(player));
}

void NetworkManager::handle_jp_promote_notify(const JpPromoteNotify& notice) {
  data().jpPromoteNotify = inMoney(notice);
  // A new notice also ends the wait for a treasure, so it can be asked for again even if no answer
  // came.
  data().isJpTreasureReqSend = false;
  // The answer goes out before the listeners are told, so trouble in one of them cannot hold it
  // back.
  m_Link->send(OwnC2S::BD3_JP_PROMOTE_NOTIFY);
  onJpPromoteNotify(data().jpPromoteNotify);
}

void NetworkManager::handle_jp_treasure_ack(const JpTreasureAck& treasure) {
  data().isJpTreasureReqSend = false;
  onJpTreasureAck(inMoney(treasure));
}

// --- the sign of the line: it sinks a step whenever nothing has come for so long, and rises with what comes

constexpr float DEF_NETWORK_WAIT_TIME = 1.1f;

void NetworkManager::UpdateNetworkStatus() {
  constexpr int DEF_NETWORK_GOOD_TIME = 3;
  ++m_iRecvTimes;
  m_silence = 0;
  // Rates at most once in 3.3 s, which is three waits of 1.1 s; until then the news is only
  // counted.
  if (m_sinceRated < DEF_NETWORK_GOOD_TIME * DEF_NETWORK_WAIT_TIME) return;
  // Three or more in that time give 0, two give 1 and one gives 2. The one that has just come is
  // counted, so it never gets to 3 here.
  m_iNetworkAvgIndex = std::max(0, DEF_NETWORK_GOOD_TIME - m_iRecvTimes);
  m_iRecvTimes = 0;
  m_sinceRated = 0;
}

void NetworkManager::rate(float deltaTime) {
  m_sinceRated += deltaTime;
  m_silence += deltaTime;
  // Silence comes on top of the last rating: with a rating of 1 and 2.5 s of silence, two full
  // waits have passed, which makes 3 steps. The cap at BAD keeps a long silence within the enum.
  const int steps = m_iNetworkAvgIndex + int(m_silence / DEF_NETWORK_WAIT_TIME);
  showStatus(ENUM_NETWORK_STATUS(std::min(steps, int(ENUM_NETWORK_STATUS::BAD))));
}

// --- to the server

void NetworkManager::send(const fish::BlastReq& blast, int32_t bet) {
  m_Link->send(C2S::BD2PLUS_C2S_BLAST_REQ, BlastReq{blast, bet});
}

void NetworkManager::Send_Wheel_Bonus_Begin(int32_t bulletCode, int32_t bet, int32_t fishId) {
  // The game reckons in money, so the bet is turned back into the server's credits.
  m_Link->request(OwnC2S::BD3_C2S_WHEEL_BONUS_BEGIN, WheelBonusReq{bulletCode, inCredits(bet), int16_t(fishId)})
      .resent();
}

void NetworkManager::Send_Wheel_Bonus_End(int32_t bulletCode) {
  m_Link->send(OwnC2S::BD3_C2S_WHEEL_BONUS_END, bulletCode);
}

void NetworkManager::Send_JP_Treasure_Req() {
  // The exchange sets the mark and returns the old one in a single step, so a second call before
  // the answer sends nothing. The answer or a new notice takes the mark away.
  if (!std::exchange(data().isJpTreasureReqSend, true)) m_Link->request(OwnC2S::BD3_JP_TREASURE_REQ);
}

void NetworkManager::Send_Cheat_Key_Req(int32_t keyCode) { m_Link->send(OwnC2S::BD3_C2S_CHEAT_KEY_REQ, keyCode); }

void NetworkManager::Send_Error_Msg(const std::string& msg) { m_Link->send(OwnC2S::BD3_C2S_ERROR_MSG, ErrorMsg{msg}); }

}  // namespace Brindor3::Network
