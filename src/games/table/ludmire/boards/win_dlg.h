#pragma once

#include "framework/game/ui/fading.h"
#include "games/table/ludmire/table/game_app.h"

namespace ludmire {

// Says what the player has won, and what the double-up could make of it.
class WinDlg : public Component {
 public:
  void Hide();
  bool beShowing() const { return m_view->shown(); }
  Routine FadeIn();
  Routine FadeOut();
  FIELDS(app, m_view, m_win, m_offers, m_amounts, m_limit, m_coins, delayPlayShowWinDlgTime)

 private:
  void showOffers();
  void flash(float by);  // the win; 0: it rests
  Routine beat(float by);

  Ref<GameApp> app;
  Ref<Fading> m_view;
  Ref<Label> m_win;
  std::vector<Ref<Object>> m_offers;  // half, W-UP, double
  std::vector<Ref<Label>> m_amounts;
  Ref<Object> m_limit;  // shown in their place when the win is too high to be doubled
  Ref<Object> m_coins;  // for the better hands
  float delayPlayShowWinDlgTime = 0.05f;
  Run m_flash;
};

}  // namespace ludmire
