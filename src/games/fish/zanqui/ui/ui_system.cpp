/*
 * Joins this game's panels to the common table UI. Seating and cleanup run the base step first and
 * then the panels' own, and slot data goes to the player's slot or to the small one at a seat.
 */
#include "games/fish/zanqui/ui/ui_system.h"

#include "games/fish/common/stage/debug.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_UISystem)

namespace BD2PlusZQ {

void BD2Plus_UISystem::SetLocalPlayer() {
  fish::BD2Plus_UISystem::SetLocalPlayer();
  playerMenu->Active(m_LocalUser->ID);
  gameMenu->Init(GetMappingID(m_LocalUser->ID) == 1);
}

void BD2Plus_UISystem::Cleanup() {
  fish::BD2Plus_UISystem::Cleanup();
  playerSlot->Cleanup();
  gameMenu->ShowLock(false);
}

void BD2Plus_UISystem::LockHomeBtn() {
  fish::BD2Plus_UISystem::LockHomeBtn();
  Debug::Log(Debug::LOG_3, "Lock Home: {0}", _homeLocks);
}

void BD2Plus_UISystem::showOwnSlot(const SlotData& slot) {
  // Init comes first because it stops a running spin, during which SetProgress would do nothing.
  playerSlot->Init(slot.m_PlayerID);
  playerSlot->SetProgress(slot.m_Progress);
  if (slot.m_Progress >= MAX_SLOT_PROGRESS_BAR) playerSlot->Roll(slot.m_Item);
}

void BD2Plus_UISystem::syncSlots(const std::vector<SlotData>& slots) {
  for (const SlotData& slot : slots) {
    // For the player's own seat only the progress is used; the item is passed on just for the
    // others.
    if (slot.m_PlayerID == m_LocalUser->ID)
      playerSlot->SetProgress(slot.m_Progress);
    else
      GetUIPlayer(slot.m_PlayerID).object().first<UISeatSlot>()->SetSlotItem(slot.m_Progress, slot.m_Item);
  }
}

}  // namespace BD2PlusZQ
