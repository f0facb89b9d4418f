#pragma once

#include <cmath>
#include <map>

#include "engine/core/json.h"
#include "engine/engine.h"

// What the platform's replies say, and the words that the whole presentation shares. A list that a reply lacks is
// empty.
namespace QEB_GAME_EX::SlotGameEx {

ENUM_CLASS(GamePlayMode, int32_t, None = -1, Normal, SpecialGame, FastSpin, Prewin)
ENUM_CLASS(SymbolType, int32_t, Normal, Wild, Scatter, Bonus, Special)
ENUM_CLASS(WinType, int32_t, NoWin, NormalWin, LightWin, SmallWin, BigWin, MegaWin, SuperWin, GoldenWin)
ENUM_CLASS(BingoType, int32_t, Lines, Costs)
ENUM_CLASS(RotateDirection, int32_t, Up, Down, Left, Right)
ENUM_CLASS(FeatureType, int32_t, Rotating, End, SingleEnd)
ENUM_CLASS(SpecialGameState, int32_t, NO_SG, INIT, PROCESS, RECOVERY, END)
ENUM_CLASS(SpecialGameEnterTiming, int32_t, AfterShowAward, WheelRotating)
ENUM_CLASS(SpecialGameEndProcess, int32_t, DoNextProcess, NeedShowAward, NeedAfterShowAward)
ENUM_CLASS(WheelStatus, int32_t, Initialize, Rotate, ReadyToStop, AllStopped)

inline bool isSmall(WinType t) { return t >= WinType::NormalWin && t <= WinType::SmallWin; }
inline bool isLarge(WinType t) { return t >= WinType::BigWin && t <= WinType::GoldenWin; }

using Strip = std::vector<int16_t>;
using ReelGrid = std::vector<Strip>;  // reel by reel: symbols, or marks above 0 on the cells that have won
using OddsTable = std::map<int32_t, std::vector<int32_t>>;  // by symbol: the pay for one, two, three ... of it

struct GameStatusArgs {
  int32_t SpecialGameID = -1;
  SpecialGameState SGState = SpecialGameState::NO_SG;
  Json SpecialGameJsonData{};
  int32_t BetNowID = 0, BingoCurrentLines = 0, BingoCurrentCosts = 0;
  bool IsRecoveryNeedStart = false;
};

struct WheelDataArgs {
  int32_t WheelCtrlIndex = 0;
  ReelGrid FakeWheelDataAry, ResultWheelDataAry, ScatterToWheelPosAry;
};

struct BingoArgs {  // one line, or one symbol's ways
  int16_t LineID = 0, SymbolID = 0;
  ReelGrid BingoPosList;
  int32_t WinAmount = 0;
};

struct FeatureData {
  std::string FeatureKey;
  Json Value;
  FeatureType FeatureSection = FeatureType::End;
};

struct WheelBlockResultArgs {
  int32_t WheelCtrlIndex = 0;
  ReelGrid ResultAry{}, ScatterAry{};
  Strip PreWinAry{};
  std::vector<FeatureData> FeaturList{};
  std::vector<BingoArgs> BingoArgsList{};
  BingoType BingoKind = BingoType::Lines;
  bool hasWinLists = true;  // lines or special symbols, be they empty
};

struct StartGameExArgs {
  std::vector<WheelDataArgs> FakeWheelDataList;
  OddsTable OddsDic;
  Json SpecialOddsJson, ExtraInfo;
  GameStatusArgs GameStatusData;
  double TotalWin = 0;
  bool IsHaveCoupon = false, IsItemUse = false;
};

struct SpinResultExArgs {
  std::vector<WheelBlockResultArgs> WheelResultArgsList{};
  double TotalWin = 0, ThisWin = 0;
  WinType ThisWinType = WinType::NoWin;
  GameStatusArgs GameStatusData{};
  Json ExtraInfo{};
};

struct SymbolInfomation {
  SymbolType Type = SymbolType::Normal;
  int32_t SpriteIndex = 0, SymbolID = 0, SymbolDepth = 0;
};

struct WheelRotateInfo {
  GamePlayMode PlayModeName = GamePlayMode::None;
  RotateDirection Direction = RotateDirection::Down;
  float ReadyToStopDelayTime = 0, WheelStopGapTime = 0, BreakAndBoundTime = 1.8f;
  Vec2 BreakPosition;                  // units a second, past the rest of a reel that has no speed
  int32_t WheelRotateSpeed = 1400;     // units a second
  int32_t CVUI_BreakSneakingTime = 2;  // fixed steps past the rest
  FIELDS(PlayModeName, Direction, ReadyToStopDelayTime, WheelStopGapTime, BreakAndBoundTime, BreakPosition,
         WheelRotateSpeed, CVUI_BreakSneakingTime)
};

// The settings of the running slot. They stay from one slot to the next.
struct SlotGameDataEx {
  static inline int32_t s_iLinesOrCost = 0;
  static inline float s_fExtraBetValue = 0;
  static inline double s_dBetValue = 0, s_dTotalBetValue = 0;
  static inline Color s_BetTextColor;
  static inline float s_fSpecialGameNextSpin = 1, s_fWinBoardShowDelayTime = 1.5f, s_fSpecialGameDelayShowEndTurn = 1,
                      s_fSGtoMGNeedDelayTime = 1, s_fJackpotAlarmDuration = 3.2f;
  static inline Json s_StartGameData;
  static inline Vec2 s_ScreenOffsetV2;
  static inline float s_fScreenScale = 1;
  static inline bool m_bIsMute = false, m_bIsShutterMode = false, m_bIsItemAwarding = false;
  static inline std::string s_sBottomBarName = "BottomBar";
  static inline int32_t s_iBottomPanelDepth = 0;
  static inline Vec3 s_BottomCoinNumberPosV3{0, -525, 0}, s_BottomSpinBtnPosV3, s_BottomTotalBetPosV3;
};

// The readers throw an Error at what can't be read. Halves are rounded to the even neighbour.
template <class T = int32_t>
T wholeOf(const Json& number) {
  return whole<T>(std::nearbyint(number.number()));
}
template <class T>
std::vector<T> numbersOf(const Json& list) {
  std::vector<T> all;
  for (int i = 0; i < list.count(); ++i) all.push_back(wholeOf<T>(list.at(i)));
  return all;
}
ReelGrid rowsOf(const Json& listOfLists);
ReelGrid contiguousGrid(const Json& numbered);  // "0", "1" ... up to the first that is missing
ReelGrid indexedGrid(const Json& numbered);     // those that are there, of as many numbers as it has keys

GameStatusArgs ParseGameStatusData(const Json& data);
WheelBlockResultArgs ParseWheelResultData(const Json& block);
StartGameExArgs ParseStartGameData(const Json& data);
SpinResultExArgs ParseSpinData(const Json& data);

// Calls `each(reel, row)` for every cell with a mark above 0.
template <class F>
void forMarked(const ReelGrid& marks, F each) {
  for (size_t reel = 0; reel < marks.size(); ++reel)
    for (size_t row = 0; row < marks[reel].size(); ++row)
      if (marks[reel][row] > 0) each(int(reel), int(row));
}

}  // namespace QEB_GAME_EX::SlotGameEx

namespace QEB_GAME_EX {
using namespace SlotGameEx;

// One spin's award, as it is handed to frames, win effects and the platform.
struct AwardData {
  struct BingoFrameData {
    int32_t m_iWheelBlockIndex = -1;
    std::vector<BingoArgs> m_BingoList{};
    ReelGrid m_SpSymbolBingoList{};
  };
  static constexpr float m_fSkipBtnShowDelay = 1.5f, kSmallWinLabelTime = 1.5f;
  static float winLabelTime(WinType type, float odds) {
    return isSmall(type) ? kSmallWinLabelTime : odds > 80 ? 120 : odds * 0.5f;
  }
  float m_fWinLabelAniTime() const { return winLabelTime(m_WinType, m_fWinOdds); }

  bool m_bIsEnterSpecialGame = false, m_bIsSpecialGame = false;
  double m_dThisWin = 0, m_dTotalWin = 0;
  WinType m_WinType = WinType::NoWin;
  float m_fWinOdds = 0;
  bool m_bNeedBingoAlarm = false, m_bHaveSpSymobolWin = false;
  float m_fBingoFrameStayTime = 2;
  std::vector<BingoFrameData> m_BingoDataList{};
};

}  // namespace QEB_GAME_EX
