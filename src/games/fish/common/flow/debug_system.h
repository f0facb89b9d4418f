#pragma once

#include "games/fish/common/flow/main_game.h"

// A developer's overlay. In a release build it can't be opened.
namespace fish {

// A label that follows one fish, with its number and state.
class FishWatcher : public Component {
 public:
  void Watch(FishBase& fish) { _fish = fish; }
  FIELDS(m_Coordinates)

 protected:
  void onLate() override;

 private:
  Ref<BD2Plus_Coordinates> m_Coordinates;
  Ref<FishBase> _fish;
};

// The overlay: frame rate, fish, script and clocks, the server's credit. Once it has been shown, a failure anywhere
// halts the game and stands there.
class SystemWatcher : public Component {
 public:
  FIELDS(txtFPS, txtFPSRange, txtFishCount, txtVersion, txtScript, txtScriptTime, txtSyncTime, txtLocalCredit,
         versionTips, _pool, m_MainGame, m_FSM)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void ShowFPS(float fps);
  void ShowFPSRange();
  void ShowError(std::string_view error);
  void hear(log::Level, std::string_view line);

  Ref<Label> txtFPS, txtFPSRange, txtFishCount, txtVersion, txtScript, txtScriptTime, txtSyncTime, txtLocalCredit;
  std::string versionTips;
  Ref<BD2Plus_Pool> _pool;
  Ref<BD2Plus_MainGame> m_MainGame;
  Ref<BD2Plus_FSM> m_FSM;
  int frames = 0;
  float accumulate = 0;
  std::array<int, 60> fpsBuffer{};  // of the last frames
  size_t fpsBufferIndex = 0;
};

// Shows and hides the overlay: by its entry in the testers' list, or with each of three buttons once, and each once
// more within six seconds.
class DebugSystem : public Component {
 public:
  void SetDebugKey(int32_t key);  // 1, 2 or 4
  FIELDS(m_Overlay, m_NeedsDebugMode)
  METHODS(SetDebugKey)

 protected:
  void onStart() override;

 private:
  void toggle() { m_Overlay->setActive(!m_Overlay->activeSelf()); }
  void toggleLogFile();
  void lockAgain();

  Ref<Object> m_Overlay;
  bool m_NeedsDebugMode = false;
  int m_logItem = 0;
  int32_t _debugKey = 0;
  bool _debugKeyEnabled = false;
};

}  // namespace fish
