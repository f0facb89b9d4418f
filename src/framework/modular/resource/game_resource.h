#pragma once

#include <map>

#include "framework/modular/core/module.h"
#include "framework/modular/resource/load_async.h"
#include "framework/modular/resource/patch_info.h"

namespace plexaMobile {
namespace Resource {

// Owns the bundles of a game on the library, by their names, and moves their jobs on: downloads, then bundles, then
// assets. A job that fails tells whoever holds it, and is thrown out of the tick.
class ResourceModule : public Module {
 public:
  std::string BaseAssetBundleDownloadURL;  // a local folder or a server's

  void Release() override;
  void Tick() override;

  std::string GetAssetBundleURL(std::string_view name);
  bool IsAssetBundleLoaded(const std::string& name) const { return _loadedAssetBundles.contains(name); }
  Bundle& Loaded(const std::string& name) const;  // throws unless it is
  std::shared_ptr<LoadAsync> LoadAssetBundle(const std::string& name);
  std::shared_ptr<AssetBundleAssetLoadAsync> LoadAssetAsync(const std::string& bundle, std::string asset, AssetType);
  void UnloadAssetBundle(const std::string& name);
  void CleanupAssetBundles();
  void SetAssetBundleDependencies(const std::vector<PatchData>&);
  void DownloadPatchData(std::shared_ptr<PatchDataDownloadAsync> job) { _inProcessPatchData.push_back(std::move(job)); }

 private:
  bool isThereOrComing(const std::string& name) const;

  std::vector<std::shared_ptr<PatchDataDownloadAsync>> _inProcessPatchData;
  std::vector<std::shared_ptr<AssetBundleLoadAsync>> _inProcessBundles;
  std::vector<std::shared_ptr<AssetBundleAssetLoadAsync>> _inProcessAssets;
  std::map<std::string, Ref<Bundle>> _loadedAssetBundles;
  std::map<std::string, std::vector<std::string>> _dependencies;
};

}  // namespace Resource

struct GameResource {
  static inline Ref<Resource::ResourceModule> module;

  static std::string& BaseAssetBundleDownloadURL() { return module->BaseAssetBundleDownloadURL; }

  // None: it is there or on its way, or, with a line in the log, what it needs has not been asked for.
  static std::shared_ptr<Resource::LoadAsync> LoadAssetBundle(const std::string& name) {
    return module->LoadAssetBundle(name);
  }
  static void UnloadAssetBundle(const std::string& name) { module->UnloadAssetBundle(name); }  // what is held stays
  static void CleanupAssetBundles() { module->CleanupAssetBundles(); }  // all, with all that came from them
  static void SetAssetBundleDependencies(const std::vector<Resource::PatchData>& datas) {
    module->SetAssetBundleDependencies(datas);
  }

  // These throw unless the bundle is loaded. An asset that it lacks is none.
  template <class T = Object>
  static Ref<T> LoadAsset(const std::string& bundle, std::string_view asset) {
    Bundle& from = module->Loaded(bundle);
    return from.has<T>(asset) ? from.get<T>(asset) : nullptr;
  }
  template <class T>
  static std::vector<Ref<T>> LoadAssets(const std::string& bundle) {
    std::vector<Ref<T>> all = module->Loaded(bundle).all<T>();
    std::erase(all, nullptr);
    return all;
  }
  static std::shared_ptr<Resource::AssetBundleAssetLoadAsync> LoadAssetAsync(const std::string& bundle,
                                                                             std::string asset,
                                                                             Resource::AssetType type) {
    return module->LoadAssetAsync(bundle, std::move(asset), type);
  }

  // A download for each, not started yet. Both folders end with a slash.
  static std::vector<std::shared_ptr<Resource::PatchDataDownloadAsync>> Patch(const std::vector<Resource::PatchData>&,
                                                                              const std::string& urlInternal,
                                                                              const std::string& urlExternal);
};

}  // namespace plexaMobile
