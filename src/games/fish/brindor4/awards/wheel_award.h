#pragma once

#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/common/attacks/seat_games.h"

namespace Brindor4::Award {

using namespace fish;

// The wheel crab's rings, which turn one after another from the outermost until one stops at a prize. The server names
// all of it at once, to everybody.
class WheelCrabAward : public SeatGames {
 public:
  WheelCrabAward();
  void Begin(const BlastResultInfo&, FishBase* killed) override;  // another player's begins with the outcome
  void UpdateState(const BlastResultInfo&) override {}
  FIELDS_ON(SeatGames, m_Network)

 protected:
  void onStart() override {
    m_Network->onWheelStart.add({this, &WheelCrabAward::StartWheel});
    m_Network->onWheelRefused.add({this, [this] { Cleanup(forts().localUser().ID); }});
  }
  Routine show(Game) override;
  void ended(BonusGame&) override;

 private:
  void StartWheel(const Network::BlastWheelStartAck&);
  Routine showIngots(Game);

  Ref<Network::NetworkManager> m_Network;
  SoundLoop m_rolling;
  std::map<int32_t, Network::CrabWheelInfo> m_outcomes;  // by the game's code
};

}  // namespace Brindor4::Award
