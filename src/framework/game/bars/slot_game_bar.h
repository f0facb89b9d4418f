#pragma once

#include "framework/game/bars/extra_bet.h"

class Lobby_TopBar;
class PX_U_GameDownBar;
class pX_UICheatPanel;

// Gives a slot its two bars, made from templates when the scene begins, and the panels around them. Whoever asks for
// one includes its header.
class SlotGameBar : public Component {
 public:
  Ref<Object> m_Root;                   // the bars' parent
  Ref<Object> m_goTopBar, m_goSlotBar;  // the templates
  Ref<PX_U_ExtraBetPanelCtrl> m_ExtraBetPanel;
  Ref<Object> m_CheatPanel;

  template <class Bar = Lobby_TopBar>
  Ref<Bar> GetTopBar() const {
    return m_TopBar->get<Bar>();
  }
  template <class Bar = PX_U_GameDownBar>
  Ref<Bar> GetSlotBar() const {
    return m_SlotBar->get<Bar>();
  }
  template <class Cheats = pX_UICheatPanel>
  Ref<Cheats> GetCheatPanel() const {
    return m_CheatPanel ? m_CheatPanel->get<Cheats>() : nullptr;
  }
  Ref<PX_U_ExtraBetPanelCtrl> GetExtraBetPanel() const { return m_ExtraBetPanel; }

  FIELDS(m_Root, m_goTopBar, m_goSlotBar, m_ExtraBetPanel, m_CheatPanel)

 protected:
  void onCreate() override {
    m_SlotBar = m_goSlotBar->clone(m_Root);
    m_TopBar = m_goTopBar->clone(m_Root);
  }

 private:
  Ref<Object> m_SlotBar, m_TopBar;
};
