#pragma once

#include <memory>

#include "engine/engine.h"

class LocalServer;

// What the local server deals while this scene runs without a session.
class GV_LocalData : public Component {
 public:
  int32_t m_iTotalWin = 100;       // of each main spin
  int32_t m_iFreeTotalTimes = 10;  // free spins at the start
  bool m_bisFreeGame = false;      // each main spin wins a free game
  bool m_bisJP = false;            // or the tree jackpot game
  int32_t m_iLocalMoney = 50'000;
  FIELDS(m_iTotalWin, m_iFreeTotalTimes, m_bisFreeGame, m_bisJP, m_iLocalMoney)

  std::unique_ptr<LocalServer> makeServer() const;
};
