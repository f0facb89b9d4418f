/*
 * Turns this game's commands into events for the rest of the game. Initialize registers a handler
 * for each command after the shared ones. The handlers first pass the players on in the shared
 * form, then raise a second event with the slots cut from the longer records.
 */
#include "games/fish/zanqui/stage/network.h"

#include "games/fish/common/stage/debug.h"
#include "games/fish/zanqui/rules/weapons.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_Network)

namespace BD2PlusZQ {

static SlotData slotOf(const PlayerInfo& player) {
  return {player.m_PlayerID, player.m_SlotProgress, player.m_SlotItem};
}

void BD2Plus_Network::Initialize() {
  using enum ENUM_S2C_PROTOCOL;
  fish::BD2Plus_Network::Initialize();
  m_hitForm = HitData::Whole;
  onBlast.add({this, &BD2Plus_Network::noteResult});
  GameLink& link = *m_Link;
  link.on<GameInfo>(BD2PLUS_S2C_GAME_INFO_ACK, {this, &BD2Plus_Network::handle_game_info_ack});
  link.on<std::vector<PlayerInfo>>(BD2PLUS_S2C_PLAYER_UPDATE, {this, &BD2Plus_Network::handle_player_update});
  // This list comes without a result before it, hence the empty head.
  link.on<std::vector<SupplyFishInfo>>(BD2PLUS_S2C_SUPPLY_FISH, {this, &BD2Plus_Network::handle_supply_fish})
      .head(&CommandHead::none);
  // The result travels with the slot, so listeners hear of refusals as well as successes.
  link.on<int32_t, SlotData>(BD2PLUS_S2C_ITEM_USE_ACK, {this, [this](int32_t result, const SlotData& slot) {
    onItemUse(result, slot);
  }}).head(&CommandHead::none);
}

void BD2Plus_Network::noteBullet(C2S type, int32_t bulletCode) const {
  if (LogWriter::isActive) LogWriter::WriteLog(text::format("{0} - bulletCode({1})", {enumName(type), bulletCode}));
}

void BD2Plus_Network::noteResult(const BlastResultInfo& blast) {
  if (LogWriter::isActive)
    LogWriter::WriteLog(text::format("  BD2PLUS_S2C_BLAST_ACK - bulletcode({0}), playerState({1})",
                                     {blast.m_BulletCode, blast.m_PlayerState}));
}

void BD2Plus_Network::dumpSlot(const SlotData& slot) const {
  if (IsDebugMode) dump(text::format("slotProgress  = {0}\nslotItem = {1}\n", {slot.m_Progress, slot.m_Item}));
}

void BD2Plus_Network::handle_game_info_ack(const GameInfo& game) {
  const std::vector<PlayerInfo>& players = game.m_vecPlayerInfo;
  // The shared event goes first, so the players are known before the slot of one of them is
  // reported.
  report(onGameInfo, game.With<fish::PlayerInfo>({players.begin(), players.end()}));
  for (const PlayerInfo& player : players) {
    dumpSlot(slotOf(player));
    if (player.m_PlayerID == game.m_iPlayerID) onOwnSlot(slotOf(player));
  }
}

void BD2Plus_Network::handle_player_update(const std::vector<PlayerInfo>& players) {
  takePlayers({players.begin(), players.end()});
  std::vector<SlotData> slots;
  // The slots are gathered while being dumped, and go out as one event for all seats.
  for (const PlayerInfo& player : players) dumpSlot(slots.emplace_back(slotOf(player)));
  onSlots(slots);
}

void BD2Plus_Network::handle_supply_fish(const std::vector<SupplyFishInfo>& supplies) {
  for (const SupplyFishInfo& supply : supplies) {
    // The shared record holds the kind in one byte, where 300 would turn into 44. The throw also
    // drops the rest of the list, though fish before it have already been reported.
    if (!std::in_range<uint8_t>(supply.fish.m_FishID))
      throw Error(text::format("there is no fish {0}", {supply.fish.m_FishID}));
    report(onSupplyFish, supply.fish.As<uint8_t>());
  }
}

void BD2Plus_Network::Send_use_slot_item_req(int16_t item) {
  if (IsDebugMode) Debug::Log("Network - client send BD2PLUS_S2C_ITEM_USE_REQ cmd to server", Debug::LOG_1);
  m_Link->request(BD2PLUS_S2C_ITEM_USE_REQ, item);
}

}  // namespace BD2PlusZQ
