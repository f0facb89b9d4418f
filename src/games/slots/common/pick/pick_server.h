#pragma once

#include "engine/engine.h"

// What an egg may hide. The first four are the jackpot's levels, in the order of all its lists.
enum EggContent : uint8_t { GRAND_NUM, MAJOR_NUM, MINOR_NUM, MINI_NUM, INGOT_NUM, kEggContents };

struct PickResult {
  int32_t m_iThisChickenNum = 0;  // what the picked egg holds
  int32_t m_iJpWin = 0, m_iJpBonusWin = 0, m_iJpWinType = 0;
  std::array<int32_t, kEggContents> left{};  // in the eggs that are still closed
  bool goesOn = true;                        // as the last answer has it
};

// The server of a pick jackpot, as PickJpGame sees it; a game's link is one.
class PickServer {
 public:
  PickResult pick;

  virtual void Send_JpSpinReq(int32_t egg) = 0;
  virtual void Send_JpSettleReq() = 0;
  virtual Wait answer() = 0;  // until that of the last request is in `pick`

 protected:
  ~PickServer() = default;
};
