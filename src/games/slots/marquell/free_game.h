#pragma once

#include "engine/motion/animator.h"
#include "games/slots/common/shells/free_game.h"

// Marquell's free games: a whirl of bubbles leads down to the shells, and a sign tells of more spins.
class Marquell_FreeGame : public ShellFreeGame {
 public:
  Ref<Animator> m_aniTransition;  // one state; the screen is white at its end
  Ref<Panel> m_ExtraMessage;
  Ref<Label> m_txtExtra;

  void reset() override;

  FIELDS_ON(ShellFreeGame, m_aniTransition, m_ExtraMessage, m_txtExtra)

 protected:
  Routine transit() override;
  void leaveShells() override;
  Routine announce(int32_t more) override;
};
