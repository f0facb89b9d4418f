#pragma once

#include "games/fish/common/rules/level_records.h"

// Where this game's commands differ from the shooters' common ones.

namespace BD2PlusZQ {

constexpr uint8_t BD2PLUS_S2C_ITEM_USE_REQ = 103;  // the item, 16 bits
constexpr uint8_t BD2PLUS_S2C_ITEM_USE_ACK = 103;  // a result, and a SlotData whatever that is

struct PlayerInfo : fish::PlayerInfo {
  int16_t m_SlotProgress = 0, m_SlotItem = 0;
  FIELDS_ON(fish::PlayerInfo, m_SlotProgress, m_SlotItem)
};
using GameInfo = fish::GameInfoOf<PlayerInfo>;

struct SlotData {
  // Of an item that was won, used or refused.
  enum Result : int32_t { CANNOT_BE_USED = -3, USED_BY_ANOTHER, NOT_HELD, WON, USED };

  int8_t m_PlayerID = 0;
  int16_t m_Progress = 0, m_Item = 0;
  FIELDS(m_PlayerID, m_Progress, m_Item)
};

using SupplyFishInfo = fish::SupplySpecificFishInfo;  // they come as a list, with no result before it

}  // namespace BD2PlusZQ
