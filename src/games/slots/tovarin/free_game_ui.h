#pragma once

#include "engine/engine.h"

// The board of medals beside Tovarin's free reels, in three panels: one for each friend, with the medals that lead to
// him.
class Tovarin_FreeGameUI : public Component {
 public:
  std::vector<Ref<Object>> m_Medal;              // in the order in which they are won
  std::vector<Ref<Object>> m_GoldDustEff;        // by medal
  std::vector<Ref<Object>> m_ShowPanelScaleEff;  // the panels

  int medals() const { return m_iCountMedal; }
  void ShowMedal();  // one more; beyond the last it only counts
  void ResetAllMedal();
  void ShowAllPanelScaleEff();  // the panels pulse, until they are reset

  FIELDS(m_Medal, m_GoldDustEff, m_ShowPanelScaleEff)

 protected:
  void onStart() override { ResetAllMedal(); }

 private:
  Routine show(size_t medal);
  int m_iCountMedal = 0;
};
