#pragma once

#include "games/slots/common/shells/round.h"

// Marquell's round, in the open sea: bubbles are all that is heard at rest.
class Marquell_MainGame : public ShellRound {
 public:
  static constexpr int32_t kBubbleChannel = 2;

  std::vector<Ref<Object>> m_vecMainView;  // a jackpot game has the screen to itself

  Marquell_MainGame();

  FIELDS_ON(ShellRound, m_vecMainView)

 protected:
  void setUp() override;
  void onBannerLeft() override;
  void onSpin() override;
  Routine jackpotGame() override;

 private:
  void showMainView(bool);
};
