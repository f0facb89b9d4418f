#pragma once

#include "engine/engine.h"

namespace caldrith_machine {

class GameData;

// One past round: its prize on a ground of its colour, or the mark of a free or doubled one.
class HistoryItemCtl : public Component {
 public:
  void UpdateView(size_t historyIndex);
  bool beEmpty() const { return !m_bg->object().activeSelf(); }
  FIELDS(m_data, m_bg, m_icon)

 private:
  Ref<GameData> m_data;
  Ref<Image> m_bg, m_icon;  // the icon is on the ground
};

// The last eight rounds, the newest first and larger.
class HistoryCtl : public Component {
 public:
  void UpdateHistory();
  Routine PlayUpdateHistoryEx();  // while the old ones are still on show: all move on by one
  FIELDS(m_items, m_newTip)

 private:
  std::vector<Ref<HistoryItemCtl>> m_items;
  Ref<Object> m_newTip;
};

}  // namespace caldrith_machine
