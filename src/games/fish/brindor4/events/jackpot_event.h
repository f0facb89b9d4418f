#pragma once

#include <deque>

#include "games/fish/brindor4/events/event_panel.h"
#include "games/fish/brindor4/events/jackpot_panel.h"
#include "games/fish/brindor4/sea/game_event.h"
#include "games/fish/common/flow/fsm.h"

namespace Brindor4::JPEvent {

// Three jackpots that grow while the event runs, each of which is won before it reaches a value that all know. The
// server tells who hits one. Everybody sees its ball fly to that seat; then the winner asks for the win. What comes
// between two levels waits for the next one.
class JackpotEvent : public GameEvent {
 public:
  Network::EventType type() const override { return Network::EventType::JPEvent; }
  void open() override;
  void close() override;
  void goesOn() override {
    _eventPanel->Toggle(true);
    m_isSet = false;
  }
  FIELDS(m_Network, m_Game, m_User, _jpPanel, _jpBroadcastPanel, _eventPanel)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  // Refuses while the last one of its kind may still be answered.
  template <class... A>
  bool ask(Network::C2S_PROTOCOL, const A&... content);
  void Recv_JP_SETTING_ACK(const std::vector<MustHitByJPSetting>&);
  void onJackpotReward(const JPRewardAck&);
  void onJackpotWinners(const std::vector<MustHitByJPWinnerEntity>&);
  void Recv_JP_BROADCAST_VALUE(const std::vector<MustHitByJPValue>&);
  bool isPlaying() const { return m_Game->CurrentStateID() == fish::ENUM_GAME_STATE::GAMEPLAY; }
  void showNext();
  void endNotice(const JPBlastHitJPAck&);
  void giveUpReward();
  bool isOwn(const JPBlastHitJPAck& hit) const { return hit.m_iSeatID == m_User->ID; }
  void rollValues();

  Ref<Network::NetworkManager> m_Network;
  Ref<fish::BD2Plus_FSM> m_Game;
  Ref<fish::BD2Plus_LocalUser> m_User;
  Ref<JPEventPanel> _jpPanel;
  Ref<JPBroadcastPanel> _jpBroadcastPanel;
  Ref<EventPanel> _eventPanel;

  bool IsEventOpen = false;
  bool m_isSet = false;                                 // the server has told this level's settings
  bool m_isCalm = false;                                // no hit is on show or waits for it
  bool m_awaitsReward = false, m_isOwed = false;        // the player's
  std::map<Network::C2S_PROTOCOL, double> m_givenUpAt;  // what was asked
  std::deque<JPBlastHitJPAck> m_queJPBlastHitJPAck;
  std::optional<JPBlastHitJPAck> m_RecvJPBlastHitJPAck;  // whose ball is on show
  std::optional<JPRewardAck> m_RecvJPRewardAck;          // that is still to be shown
  std::optional<std::vector<MustHitByJPValue>> m_vecMustHitByJPValue;
  float m_sinceRolled = 0;
};

}  // namespace Brindor4::JPEvent
