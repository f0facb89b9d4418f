#include "games/slots/kestrane/msg_mgr.h"

#include "framework/game/downbar/game_down_bar_msg_mgr.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_MsgMgr)

void Ksn_MsgMgr::UpMsg() {
  stopAll();
  start(cycle());
}

void Ksn_MsgMgr::HideMsg() {
  gameManager->m_SlotBar->MsgMgr->ShowWinMsg("WIN");
  UpMsg();
}

Routine Ksn_MsgMgr::cycle() {
  static constexpr const char* words[2][5] = {
      {"FiveScatterTriggerFreeGame", "TwelveFreeGames", "KeepItUp", "BetterLuckNextTime", "GoodLuckBefallsOnYou"},
      {"MaxOddsx180InFreeGame", "FreeGameCanReTriggerFreeGame", "KeepItUp", "BetterLuckNextTime",
       "GoodLuckBefallsOnYou"}};
  for (const Ref<PX_U_GameDownBarMsgMgr> line = gameManager->m_SlotBar->MsgMgr;;) {
    co_await seconds(5);
    if (m_bCanShowMessage) line->ShowHint(words[gameManager->data.m_bIsInFree][Random::global().range(0, 5)]);
    co_await seconds(3);
    line->ShowWinMsg("WIN");
  }
}

}  // namespace Kestrane
