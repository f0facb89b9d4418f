#pragma once

#include "engine/engine.h"
#include "engine/motion/clips.h"

// What opens a round: the game's title, or a banner that asks for bets.
class JWPSP_TitleHnd : public Component {
 public:
  Ref<Clips> m_title;
  Ref<Panel> m_twaPlaceBets;
  Ref<Label> m_uilPlaceBetsTitle;

  void ShowTitle();
  void ShowPlaceBets();
  void HidePlaceBets() { m_twaPlaceBets->object().setActive(false); }
  FIELDS(m_title, m_twaPlaceBets, m_uilPlaceBetsTitle)
};
