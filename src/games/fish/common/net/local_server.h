#pragma once

#include "framework/game/core/local_server.h"
#include "games/fish/common/rules/records.h"

namespace fish {

// Just enough of a server to play without one: one table of four, one level, and every hit kills. The client counts
// the money.
class LocalServer : public ::LocalServer {
 public:
  float gameRate = 1;  // how likely a hit kills
  ThemeSetting theme;

  LocalServer();
  void join() override;

 protected:
  virtual void sendTable(const GameInfo&);

 private:
  void resp_room_list_req();
  void resp_game_info_req();
  void resp_blast_req(const BlastReq&);
};

}  // namespace fish
