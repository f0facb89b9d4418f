#pragma once

#include "games/fish/brindor3/net/game_data.h"
#include "games/fish/common/net/network.h"

namespace Brindor3::Network {

// Reads this game's records, and carries the commands that only it has.
class NetworkManager : public fish::BD2Plus_Network {
 public:
  Event<const JoinInfo&> onPlayerJoinLeave;
  Event<const std::vector<SupplySpecificFishInfo>&> onSupplySpecificFishes;
  Event<const std::vector<SupplyPathFishInfo>&> onSupplyPathFishes;
  Event<const std::vector<SupplyGroupFishInfo>&> onSupplyGroupFishes;
  Event<const WheelBonusBegin&> onWheelBonusBegin;
  Event<> onWheelRefused;                           // the own one
  Event<const JpPromoteNotify&> onJpPromoteNotify;  // GameData has it already, and the server its answer
  Event<const JpBarUpdate&> onJpBarUpdate;
  Event<const JpTreasureAck&> onJpTreasureAck;
  Event<const JpWinnerBroadcast&> onJpWinner;

  void Initialize() override;

  void Send_Wheel_Bonus_Begin(int32_t bulletCode, int32_t bet, int32_t fishId);
  void Send_Wheel_Bonus_End(int32_t bulletCode);
  void Send_JP_Treasure_Req();  // nothing while one waits for its answer
  void Send_Cheat_Key_Req(int32_t keyCode);
  void Send_Error_Msg(const std::string& msg);

 protected:
  using fish::BD2Plus_Network::send;
  void send(const fish::BlastReq&, int32_t bet) override;
  void rate(float deltaTime) override;

 private:
  using OwnS2C = Network::ENUM_S2C_PROTOCOL;
  using OwnC2S = Network::ENUM_C2S_PROTOCOL;

  GameData& data() const { return dynamic_cast<GameData&>(*m_GameData); }
  void handle_theme(const ThemeSetting&);
  void handle_game_info_ack(const GameInfo&);
  void handle_level_update(const std::vector<LevelInfo>&);
  void handle_player_join_leave(const JoinInfo&);
  void handle_jp_promote_notify(const JpPromoteNotify&);
  void handle_jp_treasure_ack(const JpTreasureAck&);
  void refuse(int32_t code, uint8_t type);
  void UpdateNetworkStatus();  // the players' credits have come, as they do each second

  float m_sinceRated = 0, m_silence = 0;
  int m_iRecvTimes = 0, m_iNetworkAvgIndex = 0;  // 0 is the best
};

}  // namespace Brindor3::Network
