#pragma once

#include "games/table/common/cards/squeeze_card.h"
#include "games/table/stud/result_tip_panel.h"

namespace stud {

// The player's hidden card, in the place of the first one in his row. While a finger holds it, it rises and shows its
// corner; nobody else sees it. Until the first look it says by itself that it can be lifted.
class PeekCardCtl : public Component {
 public:
  bool beCouldShowResultTip = false;
  void deal(int card);   // it lies there, and may be looked at
  void enable(bool be);  // presses are taken
  void take();           // it is gone
  void endHint();
  void DirectClose();
  bool shown() const { return m_container->activeSelf(); }
  bool bePeekingCard() const { return m_bePeeking; }
  FIELDS(tips, m_container, m_card, m_btn, raised)

 protected:
  void onStart() override;

 private:
  void press(bool be);
  Routine open();
  Routine close();
  Routine hint();
  void rise(bool be);

  Ref<ResultTipPanelCtl> tips;
  Ref<Object> m_container;
  Ref<table::SqueezeCard> m_card;
  Ref<Touch> m_btn;
  float raised = 1.7f;  // so much larger, above the finger
  Run m_job, m_hint;
  bool m_beEnable = false, m_bePress = false, m_bePeeking = false;
};

}  // namespace stud
