/*
 * Puts the event on the screen: the board with its list of winners, the flying balls and the
 * player's wins. Two flags, each cleared by a timer, tell the event when the next show may begin.
 */
#include "games/fish/brindor4/events/jackpot_panel.h"

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(Brindor4::JPEvent::JPEventPanel)

namespace Brindor4::JPEvent {

using fish::Debug;

void JPEventPanel::Toggle(bool isOn) {
  _jpBoardCtrl->object().setActive(isOn);
  if (!isOn) _jpWinnerListCtrl->Hide();
}

void JPEventPanel::onClickJPBoard() {
  // The list is asked for at each touch, also at the one that closes it.
  onListWanted();
  _jpWinnerListCtrl->Toggle();
}

void JPEventPanel::ShowNotice(const JPBlastHitJPAck& hit) {
  constexpr float DEF_SHOW_WIN_TIME = 5;
  constexpr std::string_view kBalls[kJackpots]{"Notice_Grand", "Notice_Major", "Notice_Minor"};
  Debug::Log(Debug::SYSTEM, "JPEvent ShowNotice: {0}, seat {1}", int32_t(hit.m_iJPType), hit.m_iSeatID);
  isShowingNotice = true;
  // The ball itself waits 5 seconds before it flies, so the next step can begin during its flight.
  invoke({this, [this] { isShowingNotice = false; }}, DEF_SHOW_WIN_TIME);
  _jpBoardCtrl->UpdateJPValue(hit.m_vecMustHitByJPValue, JPBoardCtrl::kAtOnce);
  _jpBoardCtrl->Single(hit.m_iJPType).PreHitJP();
  const Object& fort = m_Forts->GetFort(hit.m_iSeatID).object();
  _notices->Spawn<JPNotice>(kBalls[size_t(hit.m_iJPType)])
      .ShowNotice(m_Coordinates->WorldToCanvas(vec2(fort.worldPos())));
}

void JPEventPanel::ShowWin(const JPRewardAck& reward) {
  const auto [type, win] = reward;
  Debug::Log(Debug::SYSTEM, "JPEvent ShowWin: {0}", win);
  isShowingWin = true;
  _rewards.at(size_t(type))->ShowWin(win, {this, [this, win] { payWin(win); }}, {this, [this, type] { endWin(type); }});
}

void JPEventPanel::payWin(int32_t win) {
  constexpr int32_t DEF_COIN_COUNT = 20;
  // The win is paid and the waiting ended only in the callback of the coins.
  _awardPanel->CreateWinCoins({}, m_User->ID, DEF_COIN_COUNT, {this, [this, win] {
    _awardPanel->Pay(m_User->ID, win);
    m_User->awaitWin(false);
  }});
}

void JPEventPanel::endWin(EventJPType type) {
  _jpBoardCtrl->Single(type).UpdateJPValueToFound(JPBoardCtrl::kAtOnce);
  // Leaves the board time to roll back to its starting value.
  invoke({this, [this] { isShowingWin = false; }}, JPBoardCtrl::kAtOnce);
}

}  // namespace Brindor4::JPEvent
