#pragma once

#include "games/fish/common/net/network.h"
#include "games/fish/zanqui/rules/records.h"

namespace BD2PlusZQ {

// Reads this game's longer records, and carries the item slot's commands.
class BD2Plus_Network : public fish::BD2Plus_Network {
 public:
  // Each after the event for the same command's players.
  Event<const SlotData&> onOwnSlot;             // on sitting down
  Event<const std::vector<SlotData>&> onSlots;  // of all seats
  Event<int32_t /*result*/, const SlotData&> onItemUse;

  void Initialize() override;
  void Send_use_slot_item_req(int16_t item);

 protected:
  void tellChargeFailed(int32_t) override {}
  void noteBullet(C2S, int32_t bulletCode) const override;

 private:
  void handle_game_info_ack(const GameInfo&);
  void handle_player_update(const std::vector<PlayerInfo>&);
  void handle_supply_fish(const std::vector<SupplyFishInfo>&);
  void noteResult(const fish::BlastResultInfo&);
  void dumpSlot(const SlotData&) const;
};

}  // namespace BD2PlusZQ
