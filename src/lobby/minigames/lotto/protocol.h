#pragma once

#include "engine/core/fields.h"
#include "net/wire/serializer.h"

// The mini lotto's commands, and what a wager covers.
namespace lotto {

using Va2::Serialization::narrow;

enum Type : uint8_t {
  MGML2U_JOIN_COMPLETE = 0,
  MGML2U_G2U_UPDATE_NONE_STATE = 5,
  MGML2U_GAME_LOTTO_START = 10,
  MGML2U_GAME_LOTTO_END = 20,
  MGML2U_GAME_DRAWING = 30,
  MGML2U_GAME_RESULTING = 40,
  MGML2U_UPDATE_LOTTO_STATE = 50,
  MGML2U_UPDATE_RESULT_STATE = 60,
  MGML2U_BET_ACK = 70,
  U2MGML_BET_REQ = 70,
  MGML2U_G2U_BET_RECORD_ACK = 80,
  U2MGML_BET_RECORD_REQ = 80,
};
enum GameSetState : int32_t {
  GAMESET_STATE_NONE,
  GAMESET_STATE_LOTTO_START,
  GAMESET_STATE_LOTTO_END,
  GAMESET_STATE_DRAWING,
  GAMESET_STATE_SHOWING,
  GAMESET_STATE_RESULTING
};
enum class BetType : int32_t { Number, Bet };  // five digits for the common list; a wager
enum class BetTitle : int32_t { None, Top2, Bottom2, Top3, Top2Any1, Bottom2Any1 };
enum class BetMode : int32_t { None, Normal, Odd, Even, Front, Behind, Pack };
enum BetResult : int32_t { Taken = 0, NoCredit = -1, WrongData = -2, TooLate = -5 };
constexpr size_t kSubtracted = 5;  // the entry of the list that is taken from the total

struct Kind {  // of a wager
  BetTitle title = BetTitle::None;
  BetMode mode = BetMode::Normal;
  FIELDS(title, mode)

  bool isKnown() const {
    return title >= BetTitle::Top2 && title <= BetTitle::Bottom2Any1 && mode >= BetMode::Normal &&
           mode <= BetMode::Pack;
  }
  int width() const { return title == BetTitle::Top3 ? 3 : title < BetTitle::Top3 ? 2 : 1; }  // of the title's numbers
  int32_t numbers() const { return width() == 3 ? 1000 : width() == 2 ? 100 : 10; }
  int digits() const { return mode == BetMode::Normal ? width() : mode == BetMode::Pack ? width() - 1 : 0; }  // to type
  int32_t covers() const {  // so many times the unit is staked
    if (mode == BetMode::Pack && width() > 1) return width() == 3 ? 20 : 19;
    return mode == BetMode::Normal ? 1 : numbers() / 2;
  }
};

struct HistoryData {
  uint32_t RoundNumber = 0;
  std::string DrawInfo;
  FIELDS(RoundNumber, narrow(DrawInfo))
};
struct NumberData {
  int32_t Id = 0;
  std::string UserName;
  int32_t InputNumber = 0;
  FIELDS(Id, narrow(UserName), InputNumber)
};
struct WinData {
  int32_t BetCount = 0, Win = 0, NumberID = 0;  // the last above 0: won by a number of the list, not by a wager
  FIELDS(BetCount, Win, NumberID)
};
struct JoinComplete {
  int32_t BetTime = 0;
  uint32_t RoundNumber = 0;
  int32_t GameSetState = 0, BettingTime = 0, ShowTime = 0, ResultTime = 0;
  std::vector<int32_t> OddsTable, BetLevel;
  std::vector<HistoryData> HistoryDataList;
  std::string TotalNumber;
  std::vector<NumberData> NumberDataList;
  int32_t RemainTime = 0, BonusBet = 0;
  FIELDS(BetTime, RoundNumber, GameSetState, BettingTime, ShowTime, ResultTime, OddsTable, BetLevel, HistoryDataList,
         narrow(TotalNumber), NumberDataList, RemainTime, BonusBet)
};
struct RoundBlock {  // with which the commands 20 to 60 begin
  uint32_t RoundNumber = 0;
  std::string TotalNumber, unused;
  int32_t NumberPlayers = 0, BettingPlayers = 0;
  std::vector<NumberData> NumberDataList;
  FIELDS(RoundNumber, narrow(TotalNumber), narrow(unused), NumberPlayers, BettingPlayers, NumberDataList)
};
struct BetRecord {  // as a bet is acknowledged, after the result 0 and the round
  int32_t CountID = 0;
  BetType type = BetType::Number;
  int32_t Bet = 0, Number = 0;
  Kind kind;
  std::string AckTime;
  int32_t Win = 0;  // does not travel with it
  FIELDS(CountID, type, Bet, Number, kind, narrow(AckTime))
};

}  // namespace lotto
