/*
 * Runs the jackpot event from the server's messages. The handlers mostly just store what comes,
 * and onUpdate shows it piece by piece: nothing new starts while the panel is showing something or
 * the game is outside play. For a hit of the player's own, the ball is shown first, then the
 * reward is asked for, and its answer is shown before the next ball. Fresh jackpot values are
 * taken in only when none of this is going on.
 */
#include "games/fish/brindor4/events/jackpot_event.h"

REGISTER_COMPONENT(Brindor4::JPEvent::JackpotEvent)

namespace Brindor4::JPEvent {

using enum Network::C2S_PROTOCOL;
using enum Network::S2C_PROTOCOL;

void JackpotEvent::onCreate() {
  GameLink& link = m_Network->link();
  link.on<std::vector<MustHitByJPSetting>>(EVENT_JP_SETTING_ACK, {this, &JackpotEvent::Recv_JP_SETTING_ACK});
  link.on<JPRewardAck>(EVENT_JP_REWARD_ACK, {this, &JackpotEvent::onJackpotReward});
  link.on<std::vector<MustHitByJPWinnerEntity>>(EVENT_JP_WINNER_LIST_ACK, {this, &JackpotEvent::onJackpotWinners});
  link.on<std::vector<MustHitByJPValue>>(EVENT_JP_BROADCAST, {this, &JackpotEvent::Recv_JP_BROADCAST_VALUE});
  link.on<MustHitByJPWinnerEntity>(EVENT_JP_NOTIFY, {this, [this](const MustHitByJPWinnerEntity& winner) {
    if (isPlaying()) _jpBroadcastPanel->AddNotification(m_Network->inMoney(winner));
  }});
  link.on<JPBlastHitJPAck>(EVENT_JP_BLAST_HIT_JP_ACK, {this, [this](const JPBlastHitJPAck& hit) {
    // The type and seat serve as indexes later. The cast turns a negative type into a huge number,
    // so one comparison covers both ends.
    if (size_t(hit.m_iJPType) >= kJackpots || !fish::IsSeat(hit.m_iSeatID))
      throw Error("there is no such jackpot or seat");
    if (isOwn(hit)) m_User->awaitWin(true);
    m_queJPBlastHitJPAck.push_back(m_Network->inMoney(hit));
  }});
  _jpPanel->onListWanted.add({this, [this] { ask(EVENT_JP_WINNER_LIST_REQ); }});
}

// The lobby's window counts the events from 0, and this one has no tag there.
void JackpotEvent::open() {
  IsEventOpen = true;
  // Makes onUpdate ask for the settings again, even if they came before.
  m_isSet = false;
  _eventPanel->SwitchEventType(int32_t(type()) - 1, false);
  _eventPanel->Toggle(true);
}

void JackpotEvent::close() {
  IsEventOpen = false;
  _jpPanel->Toggle(false);
  _eventPanel->Toggle(false);
}

template <class... A>
bool JackpotEvent::ask(Network::C2S_PROTOCOL type, const A&... content) {
  constexpr double kPatience = 8;
  // A new entry starts at 0, so the first request goes out at once. A second of the same kind is
  // refused for 8 seconds, unless the answer has erased the entry.
  double& givenUpAt = m_givenUpAt[type];
  if (Clock::now() < givenUpAt) return false;
  givenUpAt = Clock::now() + kPatience;
  m_Network->link().send(type, content...);
  return true;
}

// --- from the server

void JackpotEvent::Recv_JP_SETTING_ACK(const std::vector<MustHitByJPSetting>& settings) {
  m_givenUpAt.erase(EVENT_JP_SETTING_REQ);
  if (!IsEventOpen) return;
  _jpPanel->_jpBoardCtrl->OnRecvJPSetting(m_Network->inMoney(settings));
  _jpPanel->Toggle(true);
  m_isSet = true;
}

void JackpotEvent::onJackpotReward(const JPRewardAck& reward) {
  if (size_t(reward.m_iMustHitByJPType) >= kJackpots) throw Error("there is no such jackpot");
  m_givenUpAt.erase(EVENT_JP_REWARD_REQ);
  const bool isGivenUp = !std::exchange(m_awaitsReward, false);
  // Only a reward that is owed counts, and it counts once; a repeated answer ends here.
  if (!std::exchange(m_isOwed, false)) return;
  m_RecvJPRewardAck = m_Network->inMoney(reward);  // however late
  // Giving up has ended the player's waiting, so it begins anew until the panel has paid the
  // coins.
  if (isGivenUp) m_User->awaitWin(true);
}

void JackpotEvent::onJackpotWinners(const std::vector<MustHitByJPWinnerEntity>& winners) {
  m_givenUpAt.erase(EVENT_JP_WINNER_LIST_REQ);
  _jpPanel->_jpWinnerListCtrl->SetJPWinnerList(m_Network->inMoney(winners));
}

void JackpotEvent::Recv_JP_BROADCAST_VALUE(const std::vector<MustHitByJPValue>& values) {
  // Values that come during a hit are dropped, not kept for later.
  if (m_isCalm) m_vecMustHitByJPValue = m_Network->inMoney(values);
}

// --- one thing after the other

void JackpotEvent::onUpdate() {
  m_isCalm = false;
  if (m_isSet) _jpPanel->_jpBoardCtrl->CheckMinBet(m_User->Bet());
  if (!isPlaying()) {
    // After a pause in play the settings are asked for afresh.
    m_isSet = false;
  } else if (IsEventOpen && !m_isSet) {
    ask(EVENT_JP_SETTING_REQ);
  } else if (!_jpPanel->isShowing()) {
    showNext();
  }
}

// The order matters: a reward in hand goes first, then the end of the ball just shown, then the
// wait for an answer, and only then the next ball.
void JackpotEvent::showNext() {
  if (m_RecvJPRewardAck) {
    // These values are from before the win and would roll the board back to them.
    m_vecMustHitByJPValue.reset();
    _jpPanel->ShowWin(*std::exchange(m_RecvJPRewardAck, {}));
  } else if (m_RecvJPBlastHitJPAck) {
    endNotice(*std::exchange(m_RecvJPBlastHitJPAck, {}));
  } else if (m_awaitsReward) {
    if (Clock::now() < m_givenUpAt[EVENT_JP_REWARD_REQ]) return;
    giveUpReward();
  } else if (!m_queJPBlastHitJPAck.empty()) {
    // Held until the panel has finished, when endNotice needs to know whose hit it was.
    m_RecvJPBlastHitJPAck = m_queJPBlastHitJPAck.front();
    m_queJPBlastHitJPAck.pop_front();
    _jpPanel->ShowNotice(*m_RecvJPBlastHitJPAck);
  } else if (IsEventOpen) {
    m_isCalm = true;
    rollValues();
  }
}

void JackpotEvent::endNotice(const JPBlastHitJPAck& hit) {
  if (!isOwn(hit)) return;
  // Stays set even if the request is refused or given up, so that a late reward is still shown.
  m_isOwed = true;
  m_awaitsReward = ask(EVENT_JP_REWARD_REQ, JPRewardReq{hit.m_iJPType});
  if (!m_awaitsReward) giveUpReward();
}

// The server has paid it all the same.
void JackpotEvent::giveUpReward() {
  m_awaitsReward = false;
  m_User->awaitWin(false);
  m_User->SyncUserCredit();
}

void JackpotEvent::rollValues() {
  constexpr float kAtMostEvery = 1;
  m_sinceRolled += Clock::dt();
  // The time goes on adding up while no values are there, so the next ones may roll at once.
  if (m_sinceRolled <= kAtMostEvery || !m_vecMustHitByJPValue) return;
  m_sinceRolled = 0;
  _jpPanel->_jpBoardCtrl->UpdateJPValue(*std::exchange(m_vecMustHitByJPValue, {}));
}

}  // namespace Brindor4::JPEvent
