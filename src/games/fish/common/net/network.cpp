#include "games/fish/common/net/network.h"

#include <algorithm>

#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "entry/loading/loading_bar.h"
#include "entry/visit.h"
#include "games/fish/common/rules/bullet_code.h"
#include "games/fish/common/stage/debug.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(fish::BD2Plus_Network)

namespace fish {
namespace {

using enum ENUM_S2C_PROTOCOL;

constexpr float kRatingTime = 5;
constexpr int32_t NETOWRK_GOOD_TIME = 4, NETWORK_DELAY_TIME = 1;  // updates in that time

std::string_view titleOf(ENUM_S2C_PROTOCOL type) {
  static constexpr std::pair<ENUM_S2C_PROTOCOL, std::string_view> kTitles[] = {
      {BD2PLUS_S2C_JOIN_LOBBY_COMPLETE, "JOIN LOBBY"},
      {BD2PLUS_S2C_ROOM_LIST_ACK, "Room List"},
      {BD2PLUS_S2C_PLAYER_UPDATE, "Player Update"},
      {BD2PLUS_S2C_SCRIPT_UPDATE, "Script Update"},
      {BD2PLUS_S2C_BULLET_UPDATE, "Bullet Update"},
      {BD2PLUS_S2C_BLAST_UPDATE, "Blast Update"},
      {BD2PLUS_S2C_SUPPLY_FISH, "Supply fish"},
      {BD2PLUS_S2C_CHARGE_FAILED, "Charge Failed"},
      {BD2PLUS_S2C_BLAST_ACK, "Blast Ack"},
      {BD2PLUS_S2C_LEAVE_ROOM_ACK, "Leave Room"}};
  for (const auto& [known, title] : kTitles)
    if (known == type) return title;
  return enumName(type);
}

std::string titleOf(MatchResult result) {
  return LocalizationSystem::GetLocalizedValue(result == MatchResult::ERROR_ROOM_IS_FULL      ? "id_fish_room_full"
                                               : result == MatchResult::ERROR_ALREADY_IN_ROOM ? "id_fish_in_room"
                                               : result == MatchResult::ERROR_HAS_NOT_EMPTY_ROOM
                                                   ? "id_fish_rooms_full"
                                                   : "id_fish_room_error");
}

}  // namespace

void BD2Plus_Network::Initialize() {
  GameLink& link = *m_Link;
  link.rules.localJoinDelay = 0;
  link.admits = {this, &BD2Plus_Network::admits};
  link.refused.set({this, &BD2Plus_Network::showRefusal});
  const auto route = [&]<class Record>(S2C type, const Event<const Record&>& event) {
    link.on<Record>(type, {this, [this, &event](const Record& record) { report(event, record); }});
  };
  link.on<ThemeSetting>(BD2PLUS_S2C_JOIN_LOBBY_COMPLETE, {this, &BD2Plus_Network::takeTheme});
  route(BD2PLUS_S2C_ROOM_LIST_ACK, onRoomList);
  route(BD2PLUS_S2C_GAME_INFO_ACK, onGameInfo);
  link.on<std::vector<PlayerInfo>>(BD2PLUS_S2C_PLAYER_UPDATE, {this, &BD2Plus_Network::takePlayers});
  link.on<std::vector<MainScriptInfo>>(BD2PLUS_S2C_SCRIPT_UPDATE, {this, &BD2Plus_Network::takeScripts});
  route(BD2PLUS_S2C_BULLET_UPDATE, onBullets);
  route(BD2PLUS_S2C_BLAST_UPDATE, onBlasts);
  route(BD2PLUS_S2C_SUPPLY_FISH, onSupplyFish);
  route(BD2PLUS_S2C_BLAST_ACK, onBlast);
  onBlast.add({this, [this](const BlastResultInfo& blast) { m_hits.erase(blast.m_BulletCode); }});
  link.on<ChargeFailed>(BD2PLUS_S2C_CHARGE_FAILED, {this, &BD2Plus_Network::takeChargeFailed});
  link.onRaw(BD2PLUS_S2C_FORCE_LEAVE_GAME, {&link, &GameLink::leaveForLobby});
  link.on<>(BD2PLUS_S2C_LEAVE_ROOM_ACK, {this, [this] { onLeftRoom(); }});

  m_Worker.IsEnable = m_UsesWorker;
  if (m_Worker.IsEnable)
    for (const S2C type : {BD2PLUS_S2C_BULLET_UPDATE, BD2PLUS_S2C_BLAST_UPDATE})
      link.onRaw(type, {this, [this](GameLink::Command& command) { m_Worker.AddCommand(command); }});
}

void BD2Plus_Network::Update(float deltaTime) {
  rate(deltaTime);
  if (isError) return;
  if (m_Worker.IsEnable) takeParsed();
  missAnswers();
}

void BD2Plus_Network::forgetHits(const Callback<bool(int32_t)>& isMeant) {
  std::erase_if(m_hits, [&](const auto& hit) { return isMeant(hit.first); });
}

void BD2Plus_Network::missAnswers() {
  std::vector<int32_t> missing;
  for (auto& [code, patience] : m_hits)
    if (patience.isOver()) missing.push_back(code);
  for (const int32_t code : missing) {
    Debug::Log(Debug::WARNING, "Network - no answer to the hit {0}", code);
    m_hits.erase(code);
    ClientNetwork::doubtCredit();
    onHitLost(code);
  }
}

void BD2Plus_Network::rate(float deltaTime) {
  m_NetworkTime += deltaTime;
  if (m_NetworkTime < kRatingTime) return;
  onRated(m_RecvTimes);
  using enum ENUM_NETWORK_STATUS;
  showStatus(m_RecvTimes >= NETOWRK_GOOD_TIME ? GOOD : m_RecvTimes > NETWORK_DELAY_TIME ? DELAY : BAD);
  m_NetworkTime = 0;
  m_RecvTimes = 0;
}

void BD2Plus_Network::showStatus(ENUM_NETWORK_STATUS status) {
  if (std::exchange(m_NetworkStatus, status) != status) onStatusChanged(status);
}

// --- from the server

bool BD2Plus_Network::isOfThePlay(uint8_t type) const {
  const auto command = S2C(type);
  return (command >= BD2PLUS_S2C_PLAYER_UPDATE && command <= BD2PLUS_S2C_SUPPLY_FISH) ||
         command == BD2PLUS_S2C_BLAST_ACK;
}

bool BD2Plus_Network::admits(uint8_t type) {
  if (isError) return false;
  if (IsDebugMode && m_Link->isLocal())
    Debug::Log(Debug::LOG_3, "LocalServer - server send {0} cmd to client", enumName(S2C(type)));
  if (IsDebugMode) Debug::Log(Debug::NETWORK, "Network - client received {0} cmd from server", enumName(S2C(type)));
  return HandleGamePackets || !isOfThePlay(type);
}

void BD2Plus_Network::dump(const std::string& record) { Debug::Log(record, Debug::NONE); }

std::string BD2Plus_Network::describe(const std::vector<BlastResultInfo>& blasts) const {
  std::string all;
  for (const BlastResultInfo& blast : blasts) all += describe(blast);
  return all;
}

void BD2Plus_Network::logLoading() const {
  if (m_Link->isLocal()) return;
  GameApp::SendLoadingGameSceneLog(Visit::gameID(), Visit::gameName(), LoadingBar::m_sNowSceneName, 0);
}

int32_t BD2Plus_Network::inMoney(int32_t credits) const {
  return int32_t(std::clamp<int64_t>(int64_t(credits) * m_ratio, INT32_MIN, INT32_MAX));
}

void BD2Plus_Network::takeTheme(const ThemeSetting& theme) {
  logLoading();
  if (theme.m_vecBetTable.empty()) throw Error("the room has no bets");
  m_ratio = std::max(theme.m_iRatio, 1);
  report(onJoinLobby, theme);
}

void BD2Plus_Network::takePlayers(const std::vector<PlayerInfo>& players) {
  ++m_RecvTimes;
  for (const PlayerInfo& player : players)
    if (!IsSeat(player.m_PlayerID)) throw Error(text::format("there is no seat {0}", {player.m_PlayerID}));
  report(onPlayers, players);
}

void BD2Plus_Network::takeScripts(const std::vector<MainScriptInfo>& scripts) {
  if (scripts.empty()) return Debug::Log("CmdHandler - no script contents", Debug::WARNING);
  report(onScripts, scripts);
}

void BD2Plus_Network::takeParsed() {
  for (const std::string& line : m_Worker.takeLog()) Debug::Log({line});
  if (const auto bullets = m_Worker.GetBulletInfo()) report(onBullets, *bullets);
  if (const auto blasts = m_Worker.GetBlastInfo()) report(onBlasts, *blasts);
}

void BD2Plus_Network::takeChargeFailed(const ChargeFailed& failed) {
  if (!m_GameData->IsLocal(BulletHelper::Decode(failed.bulletCode).player)) return;
  tellChargeFailed(failed.reason);
  if (failed.refund >= 1) m_Events->EVENT_LOCAL_PLAYER_CREDIT_CHANGED(inMoney(failed.refund));
  onChargeFailed(failed.bulletCode);
  ClientNetwork::doubtCredit();  // it seemed to cover the shot
}

void BD2Plus_Network::tellChargeFailed(int32_t reason) {
  TopViewModel::Tell(text::format(LocalizationSystem::GetLocalizedValue("id_fish_charge_failed"), {reason}));
}

void BD2Plus_Network::showRefusal(int32_t code, uint8_t type) {
  if (S2C(type) == BD2PLUS_S2C_BLAST_ACK) return;  // that hit has caught nothing
  if (S2C(type) == BD2PLUS_S2C_JOIN_LOBBY_COMPLETE) logLoading();
  if (S2C(type) != BD2PLUS_S2C_GAME_INFO_ACK) return stopWith(titleOf(S2C(type)), code);
  if (m_GameData->isRoomMatch()) return m_Events->EVENT_MATCH_ERROR(code);
  stopWith(titleOf(MatchResult(code)), code);
}

void BD2Plus_Network::stopWith(std::string_view title, int32_t code) {
  onProtocolError();
  m_Link->leaveWith(text::format("{0} : {1}", {title, code}));
}

// --- to the server

void BD2Plus_Network::logSending(C2S type) const {
  if (!IsDebugMode) return;
  Debug::Log(Debug::LOG_1, "Network - client send {0} cmd to server", enumName(type));
  if (m_Link->isLocal()) Debug::Log(Debug::LOG_3, "LocalServer - server received {0} cmd from client", enumName(type));
}

void BD2Plus_Network::Send_room_list_req() {
  logSending(C2S::BD2PLUS_C2S_ROOM_LIST_REQ);
  m_Link->send(C2S::BD2PLUS_C2S_ROOM_LIST_REQ);
}

void BD2Plus_Network::Send_game_info_req(int32_t roomNo, int32_t roomPassword) {
  logSending(C2S::BD2PLUS_C2S_GAME_INFO_REQ);
  m_Link->request(C2S::BD2PLUS_C2S_GAME_INFO_REQ, GameInfoReq{roomNo, roomPassword});
}

void BD2Plus_Network::Send_leave_room_req() {
  logSending(C2S::BD2PLUS_C2S_LEAVE_ROOM_REQ);
  m_Link->request(C2S::BD2PLUS_C2S_LEAVE_ROOM_REQ);
}

void BD2Plus_Network::Send_shoot_req(int32_t bulletCode, int32_t playerBet, Vec2 tap, int32_t fishSID) {
  const ShootReq shot{bulletCode, inCredits(playerBet), int16_t(int32_t(tap.x)), int16_t(int32_t(tap.y)),
                      int16_t(fishSID)};
  logSending(C2S::BD2PLUS_C2S_SHOOT_REQ);
  send(shot, tap);
  noteBullet(C2S::BD2PLUS_C2S_SHOOT_REQ, bulletCode);
  if (IsDebugMode) dump(ToString(shot));
}

void BD2Plus_Network::send(const ShootReq& shot, Vec2) { m_Link->send(C2S::BD2PLUS_C2S_SHOOT_REQ, shot); }

void BD2Plus_Network::send(const BlastReq& blast, int32_t /*bet*/) { m_Link->send(C2S::BD2PLUS_C2S_BLAST_REQ, blast); }

void BD2Plus_Network::Send_blast_req(int32_t bulletCode, std::vector<int16_t> fishIDs, HitData hit, int32_t bet) {
  const BlastReq blast{bulletCode, std::move(fishIDs), hit};
  logSending(C2S::BD2PLUS_C2S_BLAST_REQ);
  constexpr double kPatience = 8, kSilence = 3;  // the table speaks in every second
  (m_hits[bulletCode] = Patience(kSilence)).await(kPatience, Patience::kNever);
  send(blast, inCredits(bet));
  noteBullet(C2S::BD2PLUS_C2S_BLAST_REQ, bulletCode);
  if (IsDebugMode) dump(ToString(blast, m_hitForm));
}

}  // namespace fish
