#pragma once

#include "engine/motion/bones.h"
#include "framework/modular/core/utask.h"
#include "framework/modular/engine/game_engine.h"

// Brings the dealers' bundles up to date from the content server when the scene opens, and later loads one of them.
class Kordane_ModelLoadCtrl : public plexaMobile::Game {
 public:
  Callback<void()> givenUp;  // the list or a bundle could not be had
  Ref<Image> m_LoadingBar;

  void OnPatch();
  bool m_bPatchOK = false;
  Routine OnLoadBundles(std::string bundleName);  // in place of the one in use; never ends when it is given up
  const std::string& GetNowInBundleName() const { return ActingBundle; }
  Ref<Bones> figure() const { return m_figure; }  // none: the bundle has none

  int32_t Init() override { return 0; }
  void Exit() override {}
  void Tick() override {}
  void FixedTick() override {}

 private:
  static constexpr int patchFailRetryCount = 10, loadBundleFailRetryCount = 5;
  Routine patch();

  std::string ActingBundle;
  Ref<Bones> m_figure;
};

class Kordane_GameEntry : public plexaMobile::GameEngine {
 public:
  Ref<Kordane_ModelLoadCtrl> ModelLoad;

 protected:
  std::unique_ptr<plexaMobile::Game> LaunchGame() override;
};
