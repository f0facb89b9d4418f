#pragma once

#include "app/main/game_state.h"

// From the splash to the login screen and the lobby: the state of an ordinary run. The scenes lead on by themselves.
class LoginGameState : public KVL::GameStateBase {
 public:
  void OnInit() override;
  bool OnWaitLocalReady() override;
  void OnRunEnter() override;

 private:
  float m_SplashTimeStamp = 0;
};

class PlayGameState : public KVL::GameStateBase {
 public:
  void OnInit() override;
};

class ExitGameState : public KVL::GameStateBase {
 public:
  void OnRunEnter() override;
};
