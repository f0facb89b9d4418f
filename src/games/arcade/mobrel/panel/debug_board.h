#pragma once

#include "games/arcade/mobrel/table/game_app.h"

namespace mobrel {

// For testers: what the reels of the last roll hold, and how often each symbol has come up on the ring.
class DebugBoardMgt : public Component {
 public:
  static constexpr int32_t kKey = -3;  // of its entry on the testers' panel
  FIELDS(app, m_cheatPanel, m_panel, m_slot, m_run)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  static void show(const Ref<Image>& cell, const std::string& text, bool beLightUp);

  Ref<GameApp> app;
  Ref<CheatKeys> m_cheatPanel;
  Ref<Object> m_panel;
  std::vector<Ref<Image>> m_slot, m_run;  // by reel; by symbol, from the owl on
};

}  // namespace mobrel
