/*
 * Tells which cells are held, and sends the player out with a message.
 */
#include "games/slots/gondrel2/game_data.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(Gondrel2_GameData)

bool Gondrel2_GameData::isHeld(int entry) const {
  // A matrix that is empty or too short holds nothing beyond its end.
  const size_t position = slot::positionOf(entry);
  return position < m_vecHoldOnMatrix.size() && m_vecHoldOnMatrix[position] == 1;
}

Wait Gondrel2_GameData::giveUp(std::string_view what) const {
  Round->Link->leaveWith(text::format("{0}({1})", {LocalizationSystem::GetLocalizedValue("id_failed_network"), what}));
  return until([] { return false; });
}
