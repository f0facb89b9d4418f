#pragma once

#include "engine/engine.h"
#include "games/table/common/roulette_table/rules/room.h"

// The room's limits on the page of odds: a row for each kind of bet, and those of the round's total.
class RL_OddsHnd : public Component {
 public:
  std::vector<Ref<Label>> m_arrMinBetTxt, m_arrMaxBetTxt;
  Ref<Label> m_txtMinBet, m_txtMaxBet;

  void setOddsValue(const roulette_table::RoomSetting&);
  FIELDS(m_arrMinBetTxt, m_arrMaxBetTxt, m_txtMinBet, m_txtMaxBet)
};
