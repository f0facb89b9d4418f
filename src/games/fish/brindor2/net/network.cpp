#include "games/fish/brindor2/net/network.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/main/engine_money.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "entry/loading/loading_bar.h"
#include "games/fish/common/rules/bullet_code.h"
#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(BD2::BD2_GameData)
REGISTER_COMPONENT(BD2::BD2_Network)

namespace BD2 {

using plexaslib::GameErrorCode;
using enum G2U;

std::string messageOf(int32_t errorCode) {
  return text::format("{0}\n({1})", {GameErrorCode::GetMsg(uint32_t(errorCode)), errorCode});
}

// A seat shows its player's name in capitals.
static std::vector<fish::PlayerInfo> inCapitals(std::vector<fish::PlayerInfo> players) {
  for (fish::PlayerInfo& player : players)
    for (char& letter : player.m_UserName)
      if (letter >= 'a' && letter <= 'z') letter = char(letter - 'a' + 'A');
  return players;
}

static fish::MainScriptInfo scriptOf(const pX06_MainScriptInfo& script) {
  return {script.m_iMainScriptID == 0 ? "PASS" : std::to_string(script.m_iMainScriptID), script.m_iMainScriptFrame,
          script.m_iMainScriptSceneID};
}

void BD2_Network::Initialize() {
  BD2Plus_Network::Initialize();
  GameLink& link = *m_Link;
  const Callback<void(int32_t)> ignored{this, [](int32_t) {}};
  link.on<pX06_ThemeSettings>(BRINDOR2_G2U_JOIN_LOBBY_COMPLETE, {this, &BD2_Network::Recv_JoinLobbyComplete});
  link.on<GameInfoAck>(BRINDOR2_G2U_GAME_INFO_ACK, {this, &BD2_Network::Recv_Game_Info_Ack})
      .refused({this, &BD2_Network::refuseTable});
  link.on<std::vector<fish::PlayerInfo>>(BRINDOR2_G2U_PLAYER_UPDATE, {this, [this](const auto& players) {
    takePlayers(inCapitals(players));
  }}).refused(ignored);
  link.on<int32_t, std::vector<pX06_MainScriptInfo>>(BRINDOR2_G2U_SCRIPT_UPDATE,
                                                     {this, &BD2_Network::Recv_ScriptUpdate})
      .head(&CommandHead::none);
  link.on<std::vector<pX06_BulletInfo>>(BRINDOR2_G2U_BULLET_UPDATE, {this, &BD2_Network::Recv_BulletUpdate})
      .refused(ignored);
  link.on<std::vector<pX06_BlastResultInfo>>(BRINDOR2_G2U_BLAST_UPDATE, {this, &BD2_Network::Recv_BlastUpdate})
      .refused(ignored);
  link.on<ShootAck>(BRINDOR2_G2U_SHOOT_ACK, {this, &BD2_Network::Recv_ShootAck}).refused({this, [this](int32_t) {
    answered();
  }});
  link.on<fish::ChargeFailed>(BRINDOR2_G2U_CHARGE_FAILED, {this, &BD2_Network::Recv_ChargeFailed})
      .refused({this, [this](int32_t) { answered(); }});
  link.onRaw(BRINDOR2_G2U_BLAST_ACK, {this, &BD2_Network::Recv_BlastAck});
}

void BD2_Network::Update(float deltaTime) {
  BD2Plus_Network::Update(deltaTime);
  if (m_Link->isLocal() || isError) return;
  if (m_answers.isOver()) m_Link->joinAnew();
}

void BD2_Network::answered() {
  m_answers.stop();
  LoadingBar::goesOn();
}

void BD2_Network::leaveFor(int32_t errorCode) {
  answered();
  onProtocolError();
  m_Link->leaveWith(messageOf(errorCode));
}

// --- the room

void BD2_Network::Recv_JoinLobbyComplete(const pX06_ThemeSettings& theme) {
  fish::ThemeSetting own = theme;
  own.m_iMaxGate = theme.m_iMaxGate > 0 ? theme.m_iMaxGate - 1 : INT32_MAX;
  takeTheme(own);
}

void BD2_Network::Send_game_info_req(int32_t, int32_t) {
  m_Link->request(U2G::BRINDOR2_U2G_GAME_INFO_REQ);
  m_answers.await();
}

void BD2_Network::refuseTable(int32_t result) {
  constexpr uint32_t kCodes[] = {0,
                                 GameErrorCode::ERRORID_THIS_ROOM_ID_IS_INVALID,
                                 GameErrorCode::ERRORID_THIS_ROOM_IS_FULL,
                                 GameErrorCode::ERRORID_PLAYER_ALREADY_IN_ROOM,
                                 GameErrorCode::ERRORID_ALL_ROOMS_ARE_FULL,
                                 GameErrorCode::INVALID_PROTOCOL_VERSION};
  leaveFor(int32_t(uint32_t(result) < std::size(kCodes) ? kCodes[result] : 0));
}

void BD2_Network::Recv_Game_Info_Ack(const GameInfoAck& table) {
  answered();
  if (table.m_vecMainScript.empty()) throw Error("the table has no stage");
  data().m_iRoomID = table.m_iRoomID;
  data().m_sMainScript = table.m_vecMainScript.front();
  fish::GameInfo game{.m_iRoomID = table.m_iRoomID,
                      .m_iPlayerMax = table.m_iPlayerMax,
                      .m_iPlayerID = table.m_cPlayerID,
                      .m_vecMainScript = {scriptOf(table.m_vecMainScript.front())},
                      .m_vecPlayerInfo = inCapitals(table.m_vecPlayerInfo)};
  game.m_vecDeathFishSID.assign(table.m_vecDieFishSerialID.begin(), table.m_vecDieFishSerialID.end());
  report(onGameInfo, game);
}

void BD2_Network::Recv_ScriptUpdate(int32_t mode, const std::vector<pX06_MainScriptInfo>& scripts) {
  if (scripts.empty() || (mode != REPLACES && mode != APPENDS)) return;
  pX06_MainScriptInfo& stage = data().m_sMainScript;
  if (mode == REPLACES) {
    stage = scripts.front();
  } else {
    stage.m_iSubScriptID = scripts.front().m_iSubScriptID;
    stage.m_iSubScriptTimeRec = scripts.front().m_iSubScriptTimeRec;
  }
  takeScripts({scriptOf(stage)});
}

// --- shots

int32_t BD2_Network::codeOf(int32_t seat, int32_t type, int32_t bulletID) {
  if (m_GameData->IsLocal(seat) && !isSpecial(type))
    if (const auto known = m_codes.find(bulletID); known != m_codes.end()) return known->second;
  return BulletHelper::Code(seat, type, type, isSpecial(type) ? 0 : SerialOf(bulletID));
}

// Each wall gives a drill a number; its legs and its explosion use them up in their order.
static int32_t numberedBy(int32_t code) {
  const BulletParts parts = BulletHelper::Decode(code);
  return isDrill(parts.bullet) ? BulletHelper::Code(parts.player, DRILL, DRILL, 0) : code;
}

void BD2_Network::Send_special_shot(int32_t code, const pX06_BulletInfo& shot) {
  m_special = shot;
  Send_shoot_req(code, 0);
  m_special.reset();
}

static pX06_BulletInfo plainShot(const ShootReq& shot) {
  const BulletParts parts = BulletHelper::Decode(shot.m_BulletCode);
  const Vec2 barrel = BarrelOf(parts.player) * ViewOf(parts.player),
             aim = Vec2{float(shot.m_tapX), float(shot.m_tapY)} * ViewOf(parts.player) - barrel;
  return {.m_cGunID = int8_t(parts.cannon),
          .m_iLocationX = int32_t(std::lround(aim.x)),
          .m_iLocationY = int32_t(std::lround(aim.y)),
          .m_iStartLocationX = int32_t(barrel.x),
          .m_iStartLocationY = int32_t(barrel.y)};
}

void BD2_Network::send(const ShootReq& shot, Vec2) {
  const BulletParts parts = BulletHelper::Decode(shot.m_BulletCode);
  ShootRequest request{m_special ? *m_special : plainShot(shot)};
  pX06_BulletInfo& bullet = request.shot;
  bullet.m_cPlayerID = int8_t(parts.player);
  bullet.m_iBet = shot.m_Bet;
  bullet.m_cSetLastFishID = data().m_cSetLastFishID;
  bullet.m_vIredSerialID = shot.m_FishSID;
  bullet.m_cBulletProperty = int8_t(parts.bullet);
  bullet.m_iBulletID = BulletIDOf(data().m_iRoomID, parts.player, m_iCount);
  m_iCount = (m_iCount + 1) % 1000;
  if (!isSpecial(parts.bullet)) m_codes[bullet.m_iBulletID] = shot.m_BulletCode;
  m_ids[numberedBy(shot.m_BulletCode)].push_back(bullet.m_iBulletID);
  m_Link->send(U2G::BRINDOR2_U2G_SHOOT_REQ, request);
  m_answers.await();
  if (const auto engine = scene::one<EngineMoney>()) engine->notifyLobbyTotalBetMoney(inMoney(shot.m_Bet));
}

void BD2_Network::Recv_ShootAck(const ShootAck& ack) {
  answered();
  if (ack.m_sBulletInfo.m_cBulletProperty == DRILL && ack.m_sBulletInfo.m_iCrabLastTimes > 0)
    onSpecialShot(ack.m_sBulletInfo);
}

void BD2_Network::Recv_ChargeFailed(const fish::ChargeFailed& failed) {
  constexpr uint32_t kCodes[] = {0, GameErrorCode::ERRORID_COIN_NOT_ENOUGH, GameErrorCode::BET_ERROR_DATA,
                                 GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM};
  answered();
  const int32_t reason = failed.reason;
  if (reason > BET_RESULT_SUCCESS && reason < BET_RESULT_NO_BET) {
    const std::string message = messageOf(int32_t(kCodes[reason]));
    m_Events->EVENT_TOGGLE_AUTO_SHOOT(false);
    if (!TopViewModel::Instance().IsShowMessageUI(message)) TopViewModel::Tell(message);  // others may be on their way
  }
  const auto refused = m_codes.extract(failed.bulletCode);
  if (!refused) return;
  m_ids.erase(refused.mapped());
  onChargeFailed(refused.mapped());
}

void BD2_Network::Recv_BulletUpdate(const std::vector<pX06_BulletInfo>& list) {
  std::vector<fish::BulletInfo> shots;
  for (const pX06_BulletInfo& b : list) {
    if (!IsSeat(b.m_cPlayerID) || m_GameData->IsLocal(b.m_cPlayerID)) continue;
    if (isSpecial(b.m_cBulletProperty)) onSpecialShot(b);
    const Vec2 tap =
        BarrelOf(b.m_cPlayerID) + Vec2{float(b.m_iLocationX), float(b.m_iLocationY)} * ViewOf(b.m_cPlayerID);
    shots.push_back({{codeOf(b.m_cPlayerID, b.m_cBulletProperty, b.m_iBulletID), b.m_iBet, int16_t(tap.x),
                      int16_t(tap.y), int16_t(b.m_vIredSerialID)}});
  }
  report(onBullets, shots);
}

// --- hits

void BD2_Network::send(const BlastReq& blast, int32_t) {
  const BulletParts parts = BulletHelper::Decode(blast.m_BulletCode);
  const auto unsent = m_ids.find(numberedBy(blast.m_BulletCode));
  if (unsent == m_ids.end() && parts.bullet != WIND && parts.bullet != LIGHTING) return;  // those have no shot
  BlastRequest request{.m_cPlayerID = int8_t(parts.player), .m_cBulletType = int8_t(parts.bullet)};
  if (unsent != m_ids.end()) {
    request.m_iBulletID = unsent->second.front();
    unsent->second.pop_front();
    if (unsent->second.empty()) m_ids.erase(unsent);
  }
  for (const int16_t sid : blast.m_vecFishSID) request.m_vecHitFishInfo.push_back(hitInfo(sid));
  while (request.m_vecHitFishInfo.size() > MAX_FISH_CAST_HIT)
    request.m_vecHitFishInfo.erase(request.m_vecHitFishInfo.begin() +
                                   Random::global().range(0, int32_t(request.m_vecHitFishInfo.size())));
  if (!request.isValid()) return leaveFor(GameErrorCode::LEAVEGAME_COMMAND_ERROR);
  m_Link->send(U2G::BRINDOR2_U2G_BLAST_REQ, request);
}

fish::BlastResultInfo BD2_Network::resultOf(const pX06_BlastResultInfo& blast) {
  fish::BlastResultInfo result{.m_BulletCode = codeOf(blast.m_cPlayerID, blast.m_cBulletProperty, blast.m_iBulletID),
                               .m_Bet = blast.m_iBet,
                               .m_PlayerState = int8_t(blast.m_iPlayerState),
                               .m_RushTime = blast.m_iRushTime,
                               .m_RushOdds = int16_t(blast.m_iRushOdds)};
  for (const pX06_DieFishInfo& fish : blast.m_vecDieFishInfo) {
    if (fish.m_vIredSerialID >= 0)
      result.m_DieResultList.push_back({int16_t(fish.m_vIredNowOdds), int16_t(fish.m_vIredSerialID)});
    else
      onWounded(fish.m_vIredIndexID);
    if (result.m_Bet == 0 && fish.m_vIredNowOdds > 0)  // a special weapon's hit costs nothing, and pays all the same
      result.m_Bet = fish.m_vIredNowDieNowWin / fish.m_vIredNowOdds;
  }
  return result;
}

void BD2_Network::Recv_BlastAck(GameLink::Command& command) {
  const int32_t result = command.ReadInt32();
  if (command.underrun()) return;
  if (result != 0 && result != BLAST_REFUSED) return leaveFor(GameErrorCode::SERVER_RESPONSE_DATA_ERROR);
  const auto blast = command.ReadObject<pX06_BlastResultInfo>();
  if (command.underrun()) return;
  answered();
  const fish::BlastResultInfo told = resultOf(blast);
  m_codes.erase(blast.m_iBulletID);
  if (result == 0) return report(onBlast, told);
  forgetHits({this, [&told](int32_t code) { return code == told.m_BulletCode; }});
  onHitLost(told.m_BulletCode);
}

void BD2_Network::Recv_BlastUpdate(const std::vector<pX06_BlastResultInfo>& list) {
  std::vector<fish::BlastResultInfo> results;
  for (const pX06_BlastResultInfo& blast : list)
    if (IsSeat(blast.m_cPlayerID) && !m_GameData->IsLocal(blast.m_cPlayerID)) results.push_back(resultOf(blast));
  report(onBlasts, results);
}

}  // namespace BD2
