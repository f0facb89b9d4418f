/*
 * Loops on the bottom bar's message line: after five seconds a random hint, three seconds later
 * the win text again. UpMsg stops the running loop before starting one, so two never write to the
 * line at once.
 */
#include "games/slots/kestrane/msg_mgr.h"

#include "app/text/localization_system.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_MsgMgr)

void Ksn_MsgMgr::UpMsg() {
  stopAll();
  start(cycle());
}

void Ksn_MsgMgr::HideMsg() {
  gameManager->m_SlotBar->MsgMgr->ShowWinMsg(LocalizationSystem::GetLocalizedValue("id_bar_win"));
  UpMsg();
}

Routine Ksn_MsgMgr::cycle() {
  static constexpr const char* words[2][5] = {{"five_scatters", "twelve", "keep_it_up", "next_time", "luck"},
                                              {"max_odds", "again", "keep_it_up", "next_time", "luck"}};
  for (const Ref<PX_U_GameDownBarMsgMgr> line = gameManager->m_SlotBar->MsgMgr;;) {
    co_await seconds(5);
    // The row is picked by m_bIsInFree; with messages off the hint is skipped but the loop keeps
    // its time.
    if (m_bCanShowMessage)
      line->ShowHint(LocalizationSystem::GetLocalizedValue(
          std::string("id_kestrane_") + words[gameManager->data.m_bIsInFree][Random::global().range(0, 5)]));
    co_await seconds(3);
    line->ShowWinMsg(LocalizationSystem::GetLocalizedValue("id_bar_win"));
  }
}

}  // namespace Kestrane
