#pragma once

#include "framework/game/core/state_step.h"
#include "games/fish/brindor4/events/egg_panel.h"
#include "games/fish/brindor4/sea/game_event.h"
#include "games/fish/common/flow/fsm.h"

namespace Brindor4::EggEvent {

// Some catches leave eggs behind. Their coins and the pieces of three puzzles are the player's; a full puzzle brings
// its prize.
class EggEventGameStage : public GameEvent {
 public:
  ENUM(EggState, uint8_t, None, PuzzleInfo, CheckFinish, WaitToShowWin, ShowAward)

  Network::EventType type() const override { return Network::EventType::EggEvent; }
  void open() override;
  void close() override;
  void goesOn() override;
  void blast(const Network::BlastResult&) override;
  FIELDS(_eggPanel, m_Puzzles, m_GameData, m_Fishes, m_Flow, m_EventInfo)

  // Where the egg of a fish comes to lie: at least 50 away, and on the screen.
  static Vec2 Scatter(Vec2 from);

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void showDueReward();
  void levelBegins();
  void showNews();
  void _OnRecvPuzzleInfo();
  void _OnRecvPuzzleFinish();
  void finishAnswered();
  std::optional<Vec2> placeOf(int32_t fish) const;

  Ref<EggEventPanel> _eggPanel;
  Ref<PuzzleNetwork> m_Puzzles;
  Ref<GameData> m_GameData;
  Ref<FishSystem> m_Fishes;
  Ref<fish::BD2Plus_FSM> m_Flow;
  Ref<EventPanel> m_EventInfo;
  StateStep<EggState> _eggState;
  bool _bRecvPuzzleInfoAck = false;  // and not shown yet
  bool m_isPlaying = false;          // a level, not the curtain between two
  float time = 0;
};

}  // namespace Brindor4::EggEvent
