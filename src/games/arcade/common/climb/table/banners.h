#pragma once

#include <optional>

#include "engine/engine.h"

class PX_NumberAnimation;

namespace climb {

// The win over the board, in three grades, with its amount rolling up. It stays until it is hidden.
class ShowWin : public Component {
 public:
  enum Grade : uint8_t { YouWin, BigWin, MegaWin };

  Ref<Object> m_goShowWinPanel;
  std::vector<Ref<ScaleTween>> m_vecTitle;  // by grade
  Ref<PX_NumberAnimation> m_Number;

  static std::optional<Grade> gradeOf(int64_t win, int64_t bet);
  void show(Grade, int32_t winNum);
  void HideShowWin() { m_goShowWinPanel->setActive(false); }
  FIELDS(m_goShowWinPanel, sized(m_vecTitle, 3), m_Number)
};

// "Place your bets": the words stand for a second, then grow and fade for another.
class PressBetHint : public Component {
 public:
  Ref<Panel> m_goPressBet;
  Ref<Label> m_uilPlaceBet;

  void StartPressBet();
  void ClosePressBet();
  FIELDS(m_goPressBet, m_uilPlaceBet)

 private:
  Tween m_show;
};

}  // namespace climb
