#pragma once

#include "games/arcade/wobblin/board/emblem.h"
#include "games/arcade/wobblin/rules/history.h"

namespace wobblin {

// One of the last rounds: its prize, its side, and what is to be told of a special prize.
class Wobblin_ViewItemHistory : public Component {
 public:
  void show(const Wobblin_StHistoryData&);
  Ref<Panel> panel;
  FIELDS(panel, m_slot, m_color, m_double, m_text, m_vecColor, m_vecDouble)

 private:
  static std::string textOf(const Wobblin_StHistoryData&);

  Ref<Emblem> m_slot;
  Ref<Image> m_color, m_double;
  Ref<Label> m_text;
  std::vector<Ref<Picture>> m_vecColor, m_vecDouble;
};

// The last rounds, side by side. The newest one drops in while the bets are open.
class HistoryCtl : public Component {
 public:
  void Reset(const PrizeHistory&);  // as it was before the newest round
  Routine MoveNew(PrizeHistory);
  void FadeOut() { m_movePanel->setActive(false); }
  FIELDS(m_list, m_movePanel)

 private:
  void ApplyHistoryView(const HistoryList&);

  std::vector<Ref<Wobblin_ViewItemHistory>> m_list;
  Ref<Object> m_movePanel;
  bool m_beFirstShowHistory = true;
};

}  // namespace wobblin
