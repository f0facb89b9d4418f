/*
 * Answers the game's requests in place of a server. The constructor ties the requests to their
 * handlers, join sends the bets and the odds, and the request for the game's info fills the table
 * and starts the clock. Shots and wheels are answered at once with fixed numbers. The methods at
 * the end push fish into a running game, with start times in milliseconds.
 */
#include "games/fish/brindor3/net/local_server.h"

#include "engine/core/number.h"
#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/rules/field.h"

namespace Brindor3::Network {

using Common = fish::ENUM_S2C_PROTOCOL;
using enum Fish::ENUM_FISH_KIND;

constexpr int32_t kSuccess = 0;

LocalServer::LocalServer() {
  m_iLocalMoney = 123'456;
  using namespace Va2::Serialization;
  using enum fish::ENUM_C2S_PROTOCOL;
  // This is set on the serializer as a whole and not on one reply, so it must come before the
  // first record is read or written.
  Serializer::stringEncoding(SerializationStringEncoding::BIG5);
  on<>(BD2PLUS_C2S_GAME_INFO_REQ, {this, &LocalServer::Resp_Game_Info_Req});
  on<BlastReq>(BD2PLUS_C2S_BLAST_REQ, {this, &LocalServer::Resp_Player_Blast_Req});
  on<WheelBonusReq>(ENUM_C2S_PROTOCOL::BD3_C2S_WHEEL_BONUS_BEGIN, {this, &LocalServer::Resp_Wheel_Begin_Req});
}

void LocalServer::join() {
  // Of the giants, the golden ones and so on, to the thunder dragon; the unnamed kinds and the bonus fish have none.
  const auto table = [](int32_t giant, int32_t golden, int32_t shark, int32_t orca, int32_t humpback, int32_t king,
                        int32_t dragon, int32_t thunder) {
    // The place in the list is the kind of fish. Counted from 0, the giants stand at 13 to 15, the
    // golden ones at 16 to 18, the shark at 19, the orca at 20, the humpback at 21, the kings at
    // 23 to 26 and the dragons at 27 and 28. A number added or taken out in the middle shifts the
    // odds of those behind it.
    std::vector<int32_t> all{2,    3,        4,  5,     6,     7,     8,      9,      10,     12,
                             15,   18,       20, giant, giant, giant, golden, golden, golden, shark,
                             orca, humpback, 0,  king,  king,  king,  king,   dragon, dragon};
    // Fills up with zeros, so that the next push lands exactly at FISH_DRAGON_BOMB. That kind must
    // be 29 or more, or the resize would cut off dragons.
    all.resize(size_t(FISH_DRAGON_BOMB));
    all.push_back(thunder);
    return all;
  };
  ThemeSetting theme;
  theme.m_iRatio = 1;
  theme.m_iMaxGate = 300'000;
  theme.m_vecBetTable = {10, 20, 50, 100, 200, 300, 400, 500, 1000};
  // Min and Max belong together, place by place: the golden ones have 50 to 100 in the small pair
  // and 100 to 200 in the big one. Where both are equal, as with the small humpback's 100, the
  // odds are fixed.
  theme.m_vecFishOddsTableSmallMin = table(10, 50, 20, 30, 100, 100, 100, 100);
  theme.m_vecFishOddsTableSmallMax = table(30, 100, 60, 100, 100, 500, 250, 500);
  theme.m_vecFishOddsTableBigMin = table(20, 100, 30, 60, 350, 100, 100, 100);
  theme.m_vecFishOddsTableBigMax = table(60, 200, 100, 200, 350, 1000, 800, 800);
  reply(Common::BD2PLUS_S2C_JOIN_LOBBY_COMPLETE, kSuccess, theme);
}

void LocalServer::update(float secs) {
  // The clock stands still until the game's info has gone out, however long the lobby takes.
  if (_gameStart) _localTime += secs;
}

void LocalServer::Resp_Game_Info_Req() {
  GameInfo game{.m_iRoomID = 9999,
                .m_iPlayerMax = MAX_PLAYERS,
                .m_iPlayerID = playerSeat,
                .m_vecMainScript = {{gameScript, 0, mapID, fishLevel, bossLevel}}};
  for (int8_t seat = 0; seat < MAX_PLAYERS; ++seat)
    game.m_vecPlayerInfo.push_back({.m_PlayerID = seat,
                                    .m_UserName = "TEST (" + std::to_string(seat) + ")",
                                    .m_Bet = 10,
                                    .m_Money = double(m_iLocalMoney),
                                    .m_Credit = m_iLocalMoney});
  reply(Common::BD2PLUS_S2C_GAME_INFO_ACK, kSuccess, game);
  _gameStart = true;
  // Another request for the info starts the clock again from 0.
  _localTime = 0;
}

void LocalServer::Resp_Player_Blast_Req(const BlastReq& blast) {
  constexpr int32_t kBet = 1000;
  constexpr int16_t kOdds = 100;
  // With gameRate at 0 any draw up to 1 is a hit; at 0.25 a draw must be 0.75 or less.
  const bool isHit = eng::Random::global().range(0.f, 1.f) <= 1 - gameRate;
  // The bet is 1000 whatever the shot has cost. A hit also puts BONUS_FLAME into the player's
  // state; a miss sends 0 there and an empty list of kills.
  BlastResultInfo result{.m_BulletCode = blast.m_BulletCode,
                         .m_Bet = kBet,
                         .m_PlayerState = isHit ? int8_t(Player::BONUS_FLAME) : int8_t(0),
                         .m_Hit = blast.m_Hit};
  if (isHit)
    for (const int16_t sid : blast.m_vecFishSID) result.m_DieResultList.push_back({kOdds, sid});
  reply(Common::BD2PLUS_S2C_BLAST_ACK, kSuccess, result);
}

void LocalServer::Resp_Wheel_Begin_Req(const WheelBonusReq& wheel) {
  // The bet, the fish and the bullet go back as they came, which ties the answer to its request;
  // the wheels and their outcome are the same each time.
  reply(ENUM_S2C_PROTOCOL::BD3_S2C_WHEEL_BONUS_BEGIN, kSuccess,
        WheelBonusBegin{.bet = wheel.bet,
                        .fishId = wheel.fishId,
                        .bulletCode = wheel.bulletCode,
                        .firstWheel = {0, 30, 0, 40, 0, 50, 0, 60},
                        .secondWheel = {0, 100, 120, 0, 140, 160},
                        .thirdWheel = {0, 250, 300},
                        .results = {0, 0, 2},
                        .winOdds = 100});
}

// --- fish on demand

constexpr int16_t kFirstOfARow = 1001;
// A row takes the serials 1001 to 1030, well below those of SupplyFish, which begin at 9999.
constexpr int kRow = 30;

void LocalServer::SupplyFish() {
  constexpr int32_t kAhead = 2000;
  // The fish starts two seconds after the present moment: at 12.5 s on the clock it gets 14'500.
  reply(ENUM_S2C_PROTOCOL::BD3_S2C_SUPPLY_PATH_FISHES,
        std::vector{SupplyPathFishInfo{"AI_33_33_01", int32_t(FISH_CRAB_WHEEL), _fishFakeId,
                                       int32_t(_localTime * 1000) + kAhead}});
  _fishFakeId = int16_t(_fishFakeId + 1);
}

void LocalServer::Send_CatchThunderDragon() { sendRow(int16_t(FISH_DRAGON_BOMB)); }
void LocalServer::Send_CatchCrocodile() { sendRow(int16_t(FISH_KRAKEN_CROCODILE)); }
void LocalServer::Send_CatchTaco() { sendRow(int16_t(FISH_KRAKEN_TACO)); }
void LocalServer::Send_CrabPath() { sendRow("AI_24_24_01", int32_t(FISH_KRAKEN_CRAB), 30'000); }
void LocalServer::Send_LanternPath() { sendRow("AI_25_25_04", int32_t(FISH_KRAKEN_CRYSTAL), 60'000); }

void LocalServer::sendRow(int16_t fishKind) {
  // The fish start 10 s apart, at 2, 10'002 and so on to 290'002. With one fish to a record there
  // is no gap to give, so m_FishInterval carries a number that runs from 0 to 5 and begins again.
  constexpr int32_t kInterval = 10'000, kSeeds = 6;
  std::vector<SupplySpecificFishInfo> row;
  for (int16_t k = 0; k < kRow; ++k)
    row.push_back({.fish = {.m_FishID = fishKind,
                            .m_FishSID = int16_t(kFirstOfARow + k),
                            .m_StartTime = 2 + kInterval * k,
                            .m_FishCount = 1,
                            .m_FishInterval = int8_t(k % kSeeds)}});
  reply(ENUM_S2C_PROTOCOL::BD3_S2C_SUPPLY_SPECIFIC_FISHES, row);
}

void LocalServer::sendRow(const std::string& path, int32_t fishKind, int32_t interval) {
  std::vector<SupplyPathFishInfo> row;
  // With an interval of 30'000 the starts are 2, 30'002 and so on to 870'002. They are fixed, and
  // do not count from _localTime as in SupplyFish.
  for (int32_t k = 0; k < kRow; ++k) row.push_back({path, fishKind, kFirstOfARow + k, interval * k + 2});
  reply(ENUM_S2C_PROTOCOL::BD3_S2C_SUPPLY_PATH_FISHES, row);
}

}  // namespace Brindor3::Network
