#pragma once

#include <array>

#include "framework/game/core/local_server.h"
#include "games/slots/ombrisk/rules/records.h"

// Answers without a session: faces by chance, and the shared jackpot's board of picks.
class Ombrisk_LocalSever : public LocalServer {
 public:
  Ombrisk_LocalSever();
  void join() override;
  void update(float secs) override;

  // All 50 lines of a face, for a bet of so many in all. A wild goes on with the symbol before it.
  static std::vector<PX31_LineInfo> checkLine(const std::vector<uint8_t>& face, int32_t totalBet);

  int32_t cheatKey = Ombrisk_Protocol::CHEAT_NONE;

 private:
  std::vector<uint8_t> drawFace(int32_t cheat);
  void spin(const PX31_MainSpinReq&);
  void freeSpin();
  void startJackpot();
  void pick();

  int32_t m_iTotalBet = 0, freeGameTotalWin = 0, totalFreeGameCount = 0, leftCount = 0;
  std::array<int32_t, 4> values{};
  int32_t m_iLastJPTimes = 0, m_iCurrentJPGame = 0, m_iTotalJPScore = 0, m_iFinalJPScore = 0;
  float m_sinceBroadcast = 0;
};
