#pragma once

#include "games/fish/common/rules/level_records.h"

// Where this game's commands differ from the shooters' common ones.
namespace Brindor3::Network {

using namespace fish;

ENUM_CLASS(ENUM_C2S_PROTOCOL, uint8_t, BD3_C2S_WHEEL_BONUS_BEGIN = 31, BD3_C2S_WHEEL_BONUS_END = 32,
           BD3_JP_PROMOTE_NOTIFY = 40, BD3_JP_TREASURE_REQ = 42, BD3_C2S_CHEAT_KEY_REQ = 100, BD3_C2S_ERROR_MSG = 104)

// The supplies, the notice, the bar and the winner come without a result before them.
ENUM_CLASS(ENUM_S2C_PROTOCOL, uint8_t, BD3_S2C_PLAYER_JOIN_LEAVE = 3, BD3_S2C_LEVEL_UPDATE = 11,
           BD3_S2C_SUPPLY_SPECIFIC_FISHES = 14, BD3_S2C_SUPPLY_PATH_FISHES = 15, BD3_S2C_SUPPLY_GROUP_FISHES = 16,
           BD3_S2C_WHEEL_BONUS_BEGIN = 31, BD3_JP_PROMOTE_NOTIFY = 40, BD3_JPBAR_UPDATE = 41, BD3_JP_TREASURE_ACK = 42,
           BD3_JP_WINNER_BROADCAST = 43)

struct ThemeSetting : fish::ThemeSetting {
  std::vector<int32_t> m_vecBulletDPS;
  FIELDS(m_iRatio, m_OddsIndex, m_iMaxGate, m_iMinGate, m_vecBetTable, m_vecFishOddsTableSmallMin,
         m_vecFishOddsTableSmallMax, m_vecFishOddsTableBigMin, m_vecFishOddsTableBigMax, m_vecBulletDPS, m_cRoomMatch)
};

using GameInfo = GameInfoOf<PlayerInfo, LevelInfo>;

struct BlastReq : fish::BlastReq {
  int32_t m_Bet = 0;  // none for a bonus weapon's
  FIELDS_ON(fish::BlastReq, m_Bet)
};

// A hit's two words: the bullet's direction, in thousandths.
inline HitData PackDirection(eng::Vec2 direction) { return {int32_t(direction.x * 1000), int32_t(direction.y * 1000)}; }

// All fish of a named group, one after the other.
struct SupplyGroupFishInfo {
  std::string groupName;
  int32_t fishKind = 0, fishStartSID = 0, totalFishes = 0;
  int32_t groupStartTime = 0;  // milliseconds
  FIELDS(narrow(groupName), fishKind, fishStartSID, totalFishes, groupStartTime)
  Amounts amounts() { return {}; }
};

struct WheelBonusReq {
  int32_t bulletCode = 0, bet = 0;
  int16_t fishId = 0;
  FIELDS(bulletCode, bet, fishId)
};

struct WheelBonusBegin {
  int32_t bet = 0;
  int16_t fishId = 0;
  int32_t bulletCode = 0;
  std::vector<int32_t> firstWheel, secondWheel, thirdWheel;  // odds; 0 leads on to the next wheel
  std::vector<int32_t> results;                              // where each stops
  int32_t winOdds = 0;
  FIELDS(bet, fishId, bulletCode, firstWheel, secondWheel, thirdWheel, results, winOdds)
  Amounts amounts() { return Amounts::of(bet); }

  // How many wheels turn until one stops on a prize. None where a stop does not fit its wheel: then only the win
  // counts.
  int32_t turns() const {
    int32_t done = 0;
    for (const auto* wheel : {&firstWheel, &secondWheel, &thirdWheel}) {
      const int32_t stop = size_t(done) < results.size() ? results[size_t(done)] : -1;
      if (stop < 0 || size_t(stop) >= wheel->size()) return 0;
      ++done;
      if ((*wheel)[size_t(stop)] > 0) break;
    }
    return done;
  }
};

struct ErrorMsg {
  std::string msg;
  FIELDS(narrow(msg))
};

// --- the jackpot event

struct JpPromoteNotify {
  enum JP_PROMOTE_TYPE : int8_t { NoneEvent, TreasureEvent, PopupEvent, LevelPopupEvent };

  int8_t m_cPromote = NoneEvent;
  std::vector<int32_t> m_vecBigWinLimit;
  int32_t m_iEnergyBar = 0;  // in percent
  std::vector<int32_t> m_vecPromoteFishKind;
  FIELDS(m_cPromote, m_vecBigWinLimit, m_iEnergyBar, m_vecPromoteFishKind)

  bool isOn() const { return m_cPromote != NoneEvent; }
  Amounts amounts() { return Amounts::of(m_vecBigWinLimit); }
};

struct JpBarUpdate {
  enum JpGameState : int32_t { NotFull, CanOpen, WaitTreasureReq };

  int32_t m_iJPGameState = NotFull, m_iJPEnergyBar = 0;
  FIELDS(m_iJPGameState, m_iJPEnergyBar)
  Amounts amounts() { return {}; }
};

struct JpTreasureAck {
  int32_t m_iJPIndex = 0, m_iFinalWin = 0, m_iJPEnergyBar = 0;
  FIELDS(m_iJPIndex, m_iFinalWin, m_iJPEnergyBar)
  Amounts amounts() { return Amounts::of(m_iFinalWin); }
};

struct JpWinnerBroadcast {
  std::string m_sUserName;
  int32_t m_iWinPrize = 0, m_iTotalWin = 0;
  FIELDS(narrow(m_sUserName), m_iWinPrize, m_iTotalWin)
  Amounts amounts() { return Amounts::of(m_iWinPrize, m_iTotalWin); }
};

}  // namespace Brindor3::Network
