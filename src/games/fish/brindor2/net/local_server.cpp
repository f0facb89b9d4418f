#include "games/fish/brindor2/net/local_server.h"

#include <algorithm>

#include "engine/core/number.h"

namespace BD2 {
namespace {

constexpr int32_t kOk = 0, kRoom = 1234, kSeats = 4;
constexpr float DEF_MAIN_SCRIPT_LONG = 200, DEF_CHGSTG_TIME = 15, DEF_ADD_GROUP_INTERVAL = 10;
constexpr int32_t DEF_MAIN_SCRIPT_NUM = 24;

std::vector<int32_t> oddsOf(std::vector<int32_t> ofTheLarger, size_t count) {
  std::vector<int32_t> all{2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 15, 18, 20};
  all.insert(all.end(), ofTheLarger.begin(), ofTheLarger.end());
  all.resize(count);
  return all;
}

}  // namespace

BD2_LocalSever::BD2_LocalSever() {
  m_iLocalMoney = 100'000;
  using namespace Va2::Serialization;
  if (Serializer::stringEncoding() == SerializationStringEncoding::NONE)
    Serializer::stringEncoding(SerializationStringEncoding::BIG5);
  on<>(U2G::BRINDOR2_U2G_GAME_INFO_REQ, {this, &BD2_LocalSever::sendTable});
  on<ShootRequest>(U2G::BRINDOR2_U2G_SHOOT_REQ, {this, &BD2_LocalSever::takeShot});
  on<BlastRequest>(U2G::BRINDOR2_U2G_BLAST_REQ, {this, &BD2_LocalSever::takeBlast});
  on<int32_t>(U2G::BRINDOR2_U2G_CHEAT_REQ, {this, [](int32_t) {}});
}

void BD2_LocalSever::join() {
  reply(G2U::BRINDOR2_G2U_JOIN_LOBBY_COMPLETE, kOk,
        pX06_ThemeSettings{
            {.m_iRatio = 1,
             .m_iMaxGate = 300'000,
             .m_vecBetTable = {10, 20, 50, 100, 200, 300, 500, 1000, 2000},
             .m_vecFishOddsTableSmallMin = oddsOf({10, 10, 10, 20, 30, 100, 100, 100, 100, 100, 100}, 27),
             .m_vecFishOddsTableSmallMax = oddsOf({30, 30, 30, 60, 100, 100, 500, 500, 500, 500, 500}, 27),
             .m_vecFishOddsTableBigMin = oddsOf({0, 0, 0, 20, 20, 20, 30, 60, 350, 100, 100, 100, 100, 100}, 30),
             .m_vecFishOddsTableBigMax = oddsOf({0, 0, 0, 60, 60, 60, 100, 200, 350, 800, 800, 800, 800, 800}, 30)}});
}

void BD2_LocalSever::sendTable() {
  GameInfoAck table{.m_iRoomID = kRoom,
                    .m_iPlayerMax = kSeats,
                    .m_vecMainScript = {{.m_iMainScriptID = m_script}},
                    .m_vecDieFishSerialID = {2, 4, 6, 8, 10}};
  for (int8_t seat = 0; seat < kSeats; ++seat)
    table.m_vecPlayerInfo.push_back({.m_PlayerID = seat,
                                     .m_UserName = "PLAYER" + std::to_string(seat),
                                     .m_Bet = m_iBet,
                                     .m_SetLastFishID = dragon_23,
                                     .m_Money = double(m_iLocalMoney),
                                     .m_Credit = m_iLocalMoney});
  reply(G2U::BRINDOR2_G2U_GAME_INFO_ACK, kOk, table);
  m_untilStageChange = DEF_MAIN_SCRIPT_LONG;
  m_untilGroup = 3;
  m_time = 3000;
}

void BD2_LocalSever::takeShot(const ShootRequest& request) {
  if (request.shot.m_iBet > 0) m_iBet = request.shot.m_iBet;
  ShootAck ack{request.shot.m_iBet, m_iLocalMoney, request.shot};
  if (request.shot.m_cBulletProperty == DRILL) ack.m_sBulletInfo.m_iCrabLastTimes = request.shot.m_cCrabUseNumber;
  reply(G2U::BRINDOR2_G2U_SHOOT_ACK, kOk, ack);
}

void BD2_LocalSever::takeBlast(const BlastRequest& blast) {
  constexpr int32_t kWin = 300, kOdds = 30;
  pX06_BlastResultInfo result{.m_cPlayerID = blast.m_cPlayerID,
                              .m_iBet = m_iBet,
                              .m_iBulletID = blast.m_iBulletID,
                              .m_cBulletProperty = blast.m_cBulletType};
  for (const pX06_HitFishInfo& fish : blast.m_vecHitFishInfo) {
    result.m_vecDieFishInfo.push_back({fish.m_vIredIndexID, kWin, kOdds, fish.m_vIredSerialID});
    if (fish.m_vIredIndexID == super_bomb_crab_24) result.m_iPlayerState = BOMB;
  }
  reply(G2U::BRINDOR2_G2U_BLAST_ACK, kOk, result);
}

// --- the stages

void BD2_LocalSever::sendScript(int32_t mainScript, int32_t time, std::vector<int32_t> groups) {
  std::vector<int32_t> times(groups.size(), time);
  reply(G2U::BRINDOR2_G2U_SCRIPT_UPDATE, int32_t(REPLACES),
        std::vector{pX06_MainScriptInfo{.m_iMainScriptID = mainScript,
                                        .m_iMainScriptFrame = time,
                                        .m_iMainScriptSceneID = eng::Random::global().range(0, 6),
                                        .m_iSubScriptID = std::move(groups),
                                        .m_iSubScriptTimeRec = std::move(times)}});
}

void BD2_LocalSever::update(float secs) {
  const auto isDue = [secs](std::optional<float>& timer) {
    if (!timer || (*timer -= secs) > 0) return false;
    timer.reset();
    return true;
  };
  if (isDue(m_untilGroup)) {
    sendScript(m_script, m_time, {m_group++});
    m_untilGroup = DEF_ADD_GROUP_INTERVAL;
    m_time += int32_t(DEF_ADD_GROUP_INTERVAL) * 1000;
  }
  if (isDue(m_untilStageChange)) {
    sendScript(0, 0);
    m_untilGroup.reset();
    m_script = m_script % DEF_MAIN_SCRIPT_NUM + 1;
    m_untilStage = DEF_CHGSTG_TIME;
  }
  if (isDue(m_untilStage)) {
    sendScript(m_script, 0);
    m_untilGroup = DEF_ADD_GROUP_INTERVAL;
    m_time = int32_t(DEF_ADD_GROUP_INTERVAL) * 1000;
    m_untilStageChange = DEF_MAIN_SCRIPT_LONG;
  }
}

}  // namespace BD2
