#include "games/slots/common/pick/jp_game.h"

REGISTER_COMPONENT(PickJpGame)

Routine PickJpGame::Pick(PickServer* server) {
  const PickResult& pick = server->pick;
  do {
    co_await WaitChoose();
    m_stu = WAIT_SPIN_ACK;
    server->Send_JpSpinReq(m_JpEft->chosen());
    co_await server->answer();
    m_JpEft->OpenEgg(pick.m_iThisChickenNum);
    if (m_bDeafAtOnce || !pick.goesOn) m_jpBoardMgr->StopUpdate();
    m_stu = WAIT_OPEN;
    if (m_bWaitsForOpen) co_await until({m_JpEft.get(), &PickJpEft::GetEggOpenOk});
    m_stu = WAIT_SETTLE_ACK;
    server->Send_JpSettleReq();
    co_await server->answer();
  } while (pick.goesOn);
  m_stu = WAIT;
  m_jpBoardMgr->StopUpdateAndShowFinal(pick.m_iJpWinType, pick.m_iJpWin);
}

Routine PickJpGame::WaitChoose() {
  m_stu = WAIT_CHOOSE;
  m_JpEft->beginChoice();
  m_jpCountDown->CountStart();
  co_await until({this, [this] { return m_JpEft->isChosen() || m_jpCountDown->m_bCountOver; }});
  if (!m_JpEft->isChosen()) m_JpEft->chooseAny();
  m_jpCountDown->CountClose();
  if (m_bWaitsForOpen) m_JpEft->SetEggBtnCanUse(false);
}

Routine PickJpGame::winUnpicked(PickServer* server) {
  server->Send_JpSpinReq(0);
  co_await server->answer();
  m_jpBoardMgr->StopUpdateAndShowFinal(server->pick.m_iJpWinType, server->pick.m_iJpWin);
  server->Send_JpSettleReq();
  co_await server->answer();
}
