#pragma once

#include "engine/engine.h"
#include "framework/game/ui/fading.h"
#include "games/table/ludmire/table/game_app.h"

namespace ludmire {

// The line below the cards: what the player can do now, and for how long.
class GameTip : public Component {
 public:
  enum Tip : uint8_t { NONE, BET_OR_DEAL, HOLD_OR_DEAL, COLLECT_OR_HALF, BIG_OR_SMALL };
  void Play(Tip);

  void beginCountdown(uint32_t ms);  // 0: any time
  bool isTimeUp();                   // asked once a frame, while the player has the time; its last seconds are heard
  FIELDS(app, m_line, m_tip, m_countdownNum, gameTipFlashTimeShow, gameTipFlashTimeHide)

 protected:
  void onUpdate() override;

 private:
  const char* words();  // an id

  Ref<GameApp> app;
  Ref<Fading> m_line;
  Ref<Label> m_tip, m_countdownNum;
  float gameTipFlashTimeShow = 1.8f, gameTipFlashTimeHide = 0.3f;
  Tip m_playing = NONE;
  float m_shownFor = 0, m_waitCountdownTime = 0, m_countdownFrom = 0;
  bool m_isTimed = false;
};

}  // namespace ludmire
