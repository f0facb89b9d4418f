#pragma once

#include "games/arcade/mobrel/table/game_app.h"

namespace mobrel {

// The button below a reel: it says whether the extra roll leaves that reel alone, and marks with a coin the reels that
// have won.
class HoldBtnCtl : public Component {
 public:
  void show(bool be);
  void enable(bool be) { m_btn->interactable = be; }
  void markWin(bool be) { m_coin->setActive(be); }
  FIELDS(app, m_id, m_panel, m_btn, m_coin, HoldColor)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void onClick();
  Ref<GameApp> app;
  size_t m_id = 0;  // of the reel
  Ref<Panel> m_panel;
  Ref<Button> m_btn;
  Ref<Object> m_coin;
  Color HoldColor{0.45f, 0.45f, 0.45f, 1};  // while the reel is not held
};

}  // namespace mobrel
