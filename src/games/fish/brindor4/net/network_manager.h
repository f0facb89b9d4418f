#pragma once

#include "games/fish/brindor4/net/game_data.h"
#include "games/fish/brindor4/rules/fish_kind.h"
#include "games/fish/common/net/network.h"

namespace Brindor4::Network {

// Reads this game's records, and carries the commands that only it has. On joining it asks for the room's settings, for
// the event that runs, and for a seat.
class NetworkManager : public fish::BD2Plus_Network {
 public:
  Event<const fish::JoinInfo&> onJoinOrLeave;
  Event<const std::vector<fish::SupplySpecificFishInfo>&> onSpecificFishes;
  Event<const std::vector<fish::SupplyPathFishInfo>&> onPathFishes;
  Event<const std::vector<GroupFishData>&> onGroupFishes;
  Event<const std::vector<OddsFishData>&> onOddsFishes;
  Event<const std::vector<SyncOddsFishData>&> onSyncOddsFishes;
  Event<const BlastResult&> onResult;  // any seat's, whole, before the common part of it
  Event<const BlastWheelStartAck&> onWheelStart;
  Event<> onWheelRefused;                           // the own one
  Event<const EventSettingPacket&> onEventSetting;  // GameData has it already
  Event<const Brocaster&> onMessage;
  Event<> onChargeRefused;

  void Initialize() override;
  void Send_game_info_req(int32_t roomNo, int32_t roomPassword) override;

  void Send_Blast_Wheel_Start_Req(int32_t shootCode, int32_t bet, int32_t hit);
  void Send_Blast_Wheel_End_Req(int32_t shootCode);
  void sendCheatKey(int8_t code, int32_t value = 0);
  void Send_Error_Msg(const std::string& msg);

  Callback<Kind(int32_t fishSID)> typeOf;  // hits tell it

 protected:
  using fish::BD2Plus_Network::send;
  void send(const fish::ShootReq&, Vec2 at) override;
  void send(const fish::BlastReq&, int32_t bet) override;

 private:
  using OwnS2C = Network::S2C_PROTOCOL;
  using OwnC2S = Network::C2S_PROTOCOL;

  GameData& data() const { return dynamic_cast<GameData&>(*m_GameData); }
  void Recv_ThemeSetting_Ack(const ThemeSettingPacket&);
  void Recv_GameSetting_Ack(const GameSettingPacket&);
  void Recv_Level_Broadcast(const std::vector<fish::LevelInfo>&);
  void Recv_Event_Info_Ack(const EventSettingPacket&);
  void Recv_Shoot_Broadcast(const std::vector<ShootResult>&);
  void Recv_Blast_Broadcast(const std::vector<BlastResult>&);
  void refuse(int32_t code, uint8_t type);

  bool m_isSeated = false;  // a seat has been asked for
};

}  // namespace Brindor4::Network
