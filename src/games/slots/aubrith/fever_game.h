#pragma once

#include "games/slots/common/fever/fever_game.h"

// Aubrith's fever: the master's brush closes a red circle round each cell with the symbol.
class Aubrith_FeverGame : public FeverGame {
 public:
  Ref<Object> m_Fever_Entry;                  // the title
  std::vector<Ref<Object>> m_vecHitBox;       // by cell
  std::vector<Ref<Object>> m_vecFullTrigger;  // by cell: it has just come

  Routine showEntry();
  void Clear();

  FIELDS_ON(FeverGame, m_Fever_Entry, m_vecHitBox, m_vecFullTrigger)

 protected:
  void onRespin() override;
  void onLock(int cell) override;
  void onLastFace() override;
  Routine showTotal() override;
};
