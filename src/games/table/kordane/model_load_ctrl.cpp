#include "games/table/kordane/model_load_ctrl.h"

#include "app/config/game_config.h"
#include "app/version.h"
#include "framework/modular/core/file_helper.h"
#include "framework/modular/resource/game_resource.h"
#include "framework/modular/resource/patch_update.h"

REGISTER_COMPONENT(Kordane_GameEntry)

namespace {

using plexaMobile::GameResource;

constexpr const char* urlInternal = "69_DragonTiger/";

std::string urlExternal() {
  using Config = plexaslib::GameConfig_PX;
  return text::format("http://{0}:{1}/{2}/{3}/_AssetBundles/{4}",
                      {Config::GetAssetbundleIP(), Config::GetAssetbundlePort(), Config::GetAssetbundleFolder(),
                       plexaslib::Version::MB_VERSION, urlInternal});
}

}  // namespace

std::unique_ptr<plexaMobile::Game> Kordane_GameEntry::LaunchGame() {
  auto loader = std::make_unique<Kordane_ModelLoadCtrl>();
  ModelLoad = *loader;
  return loader;
}

void Kordane_ModelLoadCtrl::OnPatch() { plexaMobile::Utils::UTask::CreateTask(patch(), true, this); }

// A download that fails shows later, as a bundle that can't be loaded.
Routine Kordane_ModelLoadCtrl::patch() {
  for (int attempt = 1; attempt <= patchFailRetryCount; ++attempt) {
    plexaMobile::Resource::PatchUpdate check(urlInternal, urlExternal());
    co_await check;
    if (check.isError()) {
      log::write(log::Debug, text::format("Patch check {0} failed: {1}", {attempt, check.error()}));
      continue;
    }
    const auto downloads = GameResource::Patch(check.patchDatas(), urlInternal, urlExternal());
    for (const auto& download : downloads) download->Start();
    for (const auto& download : downloads) co_await *download;
    m_bPatchOK = true;
    co_return;
  }
  givenUp();
}

Routine Kordane_ModelLoadCtrl::OnLoadBundles(std::string bundleName) {
  if (!ActingBundle.empty()) GameResource::UnloadAssetBundle(std::exchange(ActingBundle, ""));
  GameResource::CleanupAssetBundles();
  const bool isHere = plexaMobile::Utils::FileHelper::Exists(urlInternal + bundleName);  // not when the disk is full
  GameResource::BaseAssetBundleDownloadURL() = isHere ? urlInternal : urlExternal();
  m_LoadingBar->fill = 0;
  for (int attempt = 1; attempt <= loadBundleFailRetryCount; ++attempt) {
    const auto load = GameResource::LoadAssetBundle(bundleName);
    while (load && !load->IsDone()) {
      if (m_LoadingBar->fill <= 0.9f) m_LoadingBar->fill += 0.01f;
      co_await frame();
    }
    if (!load || load->isError()) {
      log::write(log::Debug, text::format("Loading {0} failed, attempt {1}", {bundleName, attempt}));
      continue;
    }
    m_figure = GameResource::LoadAsset<Bones>(bundleName, "model control");
    m_LoadingBar->fill = 1;
    ActingBundle = bundleName;
    co_return;
  }
  givenUp();
  while (true) co_await frame();
}
