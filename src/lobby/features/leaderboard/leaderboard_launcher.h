#pragma once

#include "lobby/features/leaderboard/leaderboard_window.h"

// Brings the leaderboard into the lobby. Its icon has a dot while rewards wait and glows while event boards run, and
// in a game that counts for one of these the window opens by itself. Nothing is refreshed under an open window.
class LeaderboardLauncher : public FeatureLauncher {
 protected:
  void loadTemplates(LobbyABLoader&, Templates) override;
  void onLoginStarts() override { LeaderboardSystem::DDBug("排行榜DoInitNetwork"); }
  void onNetworkReady() override;
  void onEnterGame() override;
  void onExitGame() override;
  void onAnySceneLoad() override;

 private:
  void SendGetInfo();
  void OnReceiveInfoCB(int64_t infoInterval, int64_t rewardInterval);
  void InitGamePrefab();
  Routine watchRewards(double interval);
  Routine watchEventBoards(double interval);
  void OnReceiveActiveCount(int32_t);
  void CheckRedDot();
  void ErrorMsg(std::string, int32_t code);
  void FunctionNotStart();
  Wait windowClosed();

  Ref<LeaderboardSystem> ClientSystem;
  Ref<Leaderboard_MainController> MainController;
  LeaderboardSystem::Boards m_eventBoards;
};
