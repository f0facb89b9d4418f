/*
 * Builds a new local server with each call and copies the scene's settings into it; the caller
 * owns the result.
 */
#include "games/slots/gravona/local_data.h"

#include "games/slots/gravona/rules/local_server.h"

REGISTER_COMPONENT(GV_LocalData)

std::unique_ptr<LocalServer> GV_LocalData::makeServer() const {
  auto server = std::make_unique<GV_LocalServer>();
  server->m_iTotalWin = m_iTotalWin;
  server->m_iFreeTotalTimes = m_iFreeTotalTimes;
  server->m_bisFreeGame = m_bisFreeGame;
  server->m_bisJP = m_bisJP;
  server->m_iLocalMoney = m_iLocalMoney;
  return server;
}
