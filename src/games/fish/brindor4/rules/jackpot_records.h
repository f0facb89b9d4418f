#pragma once

#include "games/fish/common/rules/level_records.h"

// The records of the jackpot event in wire order.
namespace Brindor4::JPEvent {

using fish::narrow;

enum class EventJPType : int32_t { Grand, Major, Minor };
constexpr size_t kJackpots = 3;

enum class EventTagType : int32_t { Normal, MustHitByJP };  // the latter was full

// Thresholds are ten-thousandths of the value that the jackpot never passes.
struct MustHitByJPSetting {
  EventJPType m_iMustHitByJPType{};
  int32_t m_iMinAvailableBet = 0;
  int32_t m_iJPBabyfound = 0;  // where it begins
  int32_t m_iJPMustValue = 0;
  std::vector<int32_t> m_vecFireLevel;          // two
  std::vector<int32_t> m_vecUpdateJPTimeLevel;  // two; between and beside them, the seconds in which it rolls on
  std::vector<int32_t> m_vecUpdateJPTime;
  FIELDS(m_iMustHitByJPType, m_iMinAvailableBet, m_iJPBabyfound, m_iJPMustValue, m_vecFireLevel, m_vecUpdateJPTimeLevel,
         m_vecUpdateJPTime)
  fish::Amounts amounts() { return fish::Amounts::of(m_iMinAvailableBet, m_iJPBabyfound, m_iJPMustValue); }
};

struct MustHitByJPValue {
  EventJPType m_iMustHitByJPType{};
  int32_t m_iMustHitByJPValue = 0;
  FIELDS(m_iMustHitByJPType, m_iMustHitByJPValue)
  fish::Amounts amounts() { return fish::Amounts::of(m_iMustHitByJPValue); }
};

struct MustHitByJPWinnerEntity {
  std::string m_sRewardTime, m_sRewardName;
  EventJPType m_iMustHitByJPType{};
  int32_t m_iMustHitByJPWin = 0;
  EventTagType m_iMustHitByJPTag{};
  FIELDS(narrow(m_sRewardTime), narrow(m_sRewardName), m_iMustHitByJPType, m_iMustHitByJPWin, m_iMustHitByJPTag)
  fish::Amounts amounts() { return fish::Amounts::of(m_iMustHitByJPWin); }
};

struct JPRewardReq {
  EventJPType m_iRewardJPIndex{};
  FIELDS(m_iRewardJPIndex)
};

struct JPRewardAck {
  EventJPType m_iMustHitByJPType{};
  int32_t m_iMustHitByJPWin = 0;
  FIELDS(m_iMustHitByJPType, m_iMustHitByJPWin)
  fish::Amounts amounts() { return fish::Amounts::of(m_iMustHitByJPWin); }
};

struct JPBlastHitJPAck {
  std::string m_sName;
  int32_t m_iSeatID = 0;
  EventJPType m_iJPType{};
  std::vector<MustHitByJPValue> m_vecMustHitByJPValue;
  FIELDS(narrow(m_sName), m_iSeatID, m_iJPType, m_vecMustHitByJPValue)
  fish::Amounts amounts() { return fish::Amounts::of(m_vecMustHitByJPValue); }
};

}  // namespace Brindor4::JPEvent
