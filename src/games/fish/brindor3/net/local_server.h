#pragma once

#include "framework/game/core/local_server.h"
#include "games/fish/brindor3/rules/records.h"

namespace Brindor3::Network {

// Lets the game run without a server: one table with four players, one level, and every hit kills all that it names.
class LocalServer : public ::LocalServer {
 public:
  float gameRate = 0;  // how many of the hits miss
  std::string gameScript = "M001";
  int8_t fishLevel = 0, bossLevel = 0, playerSeat = 0, mapID = 0;

  LocalServer();
  void join() override;
  void update(float secs) override;

  // For a developer. Those in rows send thirty, at intervals.
  void SupplyFish();
  void Send_CatchThunderDragon();
  void Send_CatchCrocodile();
  void Send_CatchTaco();
  void Send_CrabPath();
  void Send_LanternPath();

 private:
  void Resp_Game_Info_Req();
  void Resp_Player_Blast_Req(const BlastReq&);
  void Resp_Wheel_Begin_Req(const WheelBonusReq&);
  void sendRow(int16_t fishKind);
  void sendRow(const std::string& path, int32_t fishKind, int32_t interval);

  bool _gameStart = false;
  float _localTime = 0;
  int16_t _fishFakeId = 9999;
};

}  // namespace Brindor3::Network
