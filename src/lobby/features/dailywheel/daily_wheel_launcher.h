#pragma once

#include "lobby/features/dailywheel/daily_wheel_system.h"

// Brings the daily wheel into the lobby for as long as the platform lists one for the player, keeps its jackpot and
// progress fresh, and opens it by itself once in a run.
class DailyWheelLauncher : public FeatureLauncher {
 protected:
  void loadTemplates(LobbyABLoader&, Templates) override;
  void onLoginStarts() override { DailyWheelSystem::DDBug("每日轉輪DoInitNetwork"); }
  void onNetworkReady() override;
  void onClose() override;

 private:
  void OnReceiveGetInfo(bool changed);
  bool CheckIsNewDate();
  void InitGamePrefab();
  Routine openFirstTime();

  Ref<DailyWheelSystem> ClientSystem;
  Run m_jackpotUpdates, m_betUpdates;
  int64_t loginDate = 0;  // in days, by the device's calendar
  bool isFirstIn = true;
};
