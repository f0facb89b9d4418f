#pragma once

#include "games/slots/common/fever/fever_game.h"

// Murrelin's fever: a bubble closes round each cell with the symbol, and every new one is counted.
class Murrelin_FeverCtrl : public FeverGame {
 public:
  Ref<Object> m_FeverTitle;
  std::vector<Ref<Object>> m_vecWheelBubble, m_vecNumAni;  // by cell; the second with a "Number"
  Ref<Object> m_goAllSame;                                 // pearls rain when all cells are alike

  void showBubbles();  // of the cells that have won it
  void showTitle() { m_FeverTitle->setActive(true); }
  void Clear();

  FIELDS_ON(FeverGame, m_FeverTitle, m_vecWheelBubble, m_vecNumAni, m_goAllSame)

 protected:
  void onStartClick() override;
  void onRespin() override;
  void onLock(int cell) override;
  void onLastFace() override;
  Routine showTotal() override;

 private:
  void hideNumbers();
  int m_iCount = 0;  // cells with the symbol
};
