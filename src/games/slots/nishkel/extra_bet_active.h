#pragma once

#include "engine/engine.h"

// What the extra bet buys, within the bar's offer: a red scatter, an arrow and a purple scatter, one after the other.
class NK_ExtraBetActive : public Component {
 public:
  Ref<Object> m_tfScatterRed, m_tfArrow, m_tfScatterPurple;

  void Init();
  void DoActive(Callback<void()> cb);

  FIELDS(m_tfScatterRed, m_tfArrow, m_tfScatterPurple)

 private:
  Tween m_show;
};
