#include "games/arcade/wobblin/wait_state.h"

REGISTER_COMPONENT(wobblin::Wobblin_WaitForNextTurnState)

namespace wobblin {

Routine Wobblin_WaitForNextTurnState::run() {
  m_pxBtnBarCtl->setTable(app->m_cmdJoinLobbyCompleted);
  m_pxBtnBarCtl->setWin(0);
  m_monkeyReadyCtl->Wait();
  scrollBg->DefaultSpeed();
  m_runCtl->Reset();
  m_runCtl->SetLightByRunPos({});
  m_waitForNextCtl2->setActive(true);
  audio->PlayBGM("e05", audio->DEF_BGM_VOLUME);
  app->link->ready();
  co_await app->expect({this, [this] { return bool(app->arrived.bet); }}, "next turn");
  m_waitForNextCtl2->setActive(false);

  Numbers last = app->arrived.bet->m_recover.m_runList;
  std::erase_if(last, [](int32_t lamp) { return lamp < 0 || lamp >= kLamps; });
  m_runCtl->SetLightByRunPos(last);
}

}  // namespace wobblin
