#pragma once

#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/brindor4/rules/puzzles.h"

namespace Brindor4::EggEvent {

// Holds the player's puzzles, and asks the server about them: one question of each kind at a time.
class PuzzleNetwork : public Component {
 public:
  EventData data;
  Event<> onPuzzles;   // the server has told them
  Event<> onFinished;  // it has answered a claim: see the data

  void Send_PuzzleInfo_Req();
  bool Send_PuzzleFinish_Req(EventItemType);  // false: an answer is still awaited
  int32_t inMoney(int32_t credits) const { return m_Network->inMoney(credits); }
  FIELDS(m_Link, m_Network)

 protected:
  void onCreate() override;

 private:
  void Recv_PuzzleInfo_Ack(const PuzzleInfoAck&);
  void Recv_Event_FINISH_Ack(const PuzzleFinishAck&);
  void giveUp();  // nobody answers any more

  Ref<GameLink> m_Link;
  Ref<Network::NetworkManager> m_Network;
  int32_t m_claimed = 0;  // the prize
};

}  // namespace Brindor4::EggEvent
