#pragma once

#include "games/table/baccarat/bet_panel.h"

// What becomes of the stakes after a result: lost ones are swept away, and won ones get their chips and go down to the
// player's bar.
class Baccarat_Payout : public Component {
 public:
  Ref<Baccarat_ButtonAndBetPanelBtn> panel;
  Ref<Object> m_TargetRt, m_MoveRootGobj;  // both beside the stacks: where lost stakes go, and where payouts come from
  Ref<Object> m_ChipsPrefab;
  Vec3 m_GenerateOffset{55, 7, 0};  // from column to column, and from chip to chip

  void lightAreas();
  void RecycleChips();
  Routine GiveWinBets();
  Routine GiveWinBetsTest();
  void clear();
  FIELDS(panel, m_TargetRt, m_MoveRootGobj, m_ChipsPrefab, m_GenerateOffset)

 private:
  Routine GoToDownBarCo(std::map<size_t, std::vector<baccarat::PayoutChip>> byArea);
  void GenerateWinChips(Object& group, const std::vector<baccarat::PayoutChip>&);
  const Baccarat_GameData& data() const { return panel->join->data; }

  std::map<size_t, Ref<Object>> m_MoveRootList;  // by area
};
