#pragma once

#include "framework/kit/runtime/fsm.h"

// The two stages before the play.
namespace caldrith_machine {

class GameApp;

// Joins the game's server, and waits for the table's settings.
class LoginState : public kit::BaseStage {
 public:
  explicit LoginState(GameApp& app) : m_app(app) {}
  void StartStage() override;
  void OnCommand(Va2::Common::Command&) override;

 private:
  Routine _Run();
  GameApp& m_app;
};

// Forgets the last room and gets the player into one: by the list, or wherever the server has a seat.
class SelectRoomState : public kit::BaseStage {
 public:
  explicit SelectRoomState(GameApp& app) : m_app(app) {}
  void StartStage() override;
  void OnCommand(Va2::Common::Command&) override;

 private:
  Routine _Run();
  Routine _joinRoomProcess();
  GameApp& m_app;
};

}  // namespace caldrith_machine
