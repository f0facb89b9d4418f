#pragma once

#include "framework/game/ui/fading.h"
#include "games/table/stud/game_app.h"

namespace stud {

// The ten hands from the best to the worst. While the player looks at the hidden card, the one that is held blinks.
class ResultTipPanelCtl : public Component {
 public:
  bool beFlashTipItem = false;
  void Fadein() { m_boardContainer->fade(true); }
  void Fadeout() { m_boardContainer->fade(false); }
  void Hide() { m_boardContainer->show(false); }
  FIELDS(app, m_boardContainer, m_items, m_focus, flashTipItemTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  Ref<GameApp> app;
  Ref<Fading> m_boardContainer;
  std::vector<Ref<Label>> m_items;
  Ref<Object> m_focus;
  float flashTipItemTime = 0.3f, m_flashed = 0;
};

}  // namespace stud
