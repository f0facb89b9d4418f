/*
 * Holds the references to this game's panels and extends the common UI system with them. The
 * overrides add the panels to seating, cleanup and the home lock, while the slot methods spread
 * seat data over the player's own slot and the others'.
 */
#pragma once

#include "games/fish/zanqui/ui/game_menu.h"
#include "games/fish/zanqui/ui/player_menu.h"
#include "games/fish/zanqui/ui/player_slot.h"
#include "games/fish/zanqui/ui/poison_panel.h"

namespace BD2PlusZQ {

// Adds this game's panels.
class BD2Plus_UISystem : public fish::BD2Plus_UISystem {
 public:
  Ref<UIPlayerSlot> playerSlot;
  Ref<FocusedPanel> focusedPanel;
  Ref<UIPlayerMenu> playerMenu;
  Ref<UIGameMenu> gameMenu;
  Ref<PoisonPanel> poisonPanel;
  Ref<BD2Plus_Pool> awardPool;

  void SetLocalPlayer() override;
  void Cleanup() override;
  void LockHomeBtn() override;
  void showOwnSlot(const SlotData&);  // on sitting down
  void syncSlots(const std::vector<SlotData>&);

  FIELDS_ON(fish::BD2Plus_UISystem, playerSlot, focusedPanel, playerMenu, gameMenu, poisonPanel, awardPool)
};

}  // namespace BD2PlusZQ
