#include "framework/modular/resource/game_resource.h"

#include <algorithm>

#include "framework/modular/game_logger.h"

namespace plexaMobile {
namespace Resource {

template <class Job, class F>
static void advanceJobs(std::vector<std::shared_ptr<Job>>& jobs, F succeeded) {
  for (const std::shared_ptr<Job>& job : std::vector(jobs)) {
    job->Update();
    if (!job->IsDone()) continue;
    std::erase(jobs, job);
    if (job->isError()) throw Error(job->error());
    succeeded(*job);
  }
}

void ResourceModule::Tick() {
  advanceJobs(_inProcessPatchData, [](const LoadAsync&) {});
  advanceJobs(_inProcessBundles,
              [this](const AssetBundleLoadAsync& job) { _loadedAssetBundles[job.bundleName] = job.assetBundle; });
  advanceJobs(_inProcessAssets, [](const LoadAsync&) {});
}

void ResourceModule::Release() {
  _inProcessPatchData.clear();
  CleanupAssetBundles();
}

std::string ResourceModule::GetAssetBundleURL(std::string_view name) {
  if (!BaseAssetBundleDownloadURL.ends_with('/')) BaseAssetBundleDownloadURL += '/';
  return BaseAssetBundleDownloadURL + std::string(name);
}

Bundle& ResourceModule::Loaded(const std::string& name) const {
  if (!IsAssetBundleLoaded(name)) throw Error("Not found the bundle " + name);
  return *_loadedAssetBundles.at(name);
}

bool ResourceModule::isThereOrComing(const std::string& name) const {
  return IsAssetBundleLoaded(name) ||
         std::ranges::any_of(_inProcessBundles, [&](const auto& job) { return job->bundleName == name; });
}

std::shared_ptr<LoadAsync> ResourceModule::LoadAssetBundle(const std::string& name) {
  if (isThereOrComing(name)) return nullptr;
  const std::vector<std::string>& needs = _dependencies[name];
  if (!std::ranges::all_of(needs, [this](const std::string& need) { return isThereOrComing(need); })) {
    std::string names;
    for (const std::string& need : needs) names += (names.empty() ? "" : ",") + need;
    GameLogger::Log(text::format("You shound be loading dependences of {0} bundle first: {1}", {name, names}),
                    LogType::Error);
    return nullptr;
  }
  return _inProcessBundles.emplace_back(std::make_shared<AssetBundleLoadAsync>(name, GetAssetBundleURL(name)));
}

std::shared_ptr<AssetBundleAssetLoadAsync> ResourceModule::LoadAssetAsync(const std::string& bundle, std::string asset,
                                                                          AssetType type) {
  return _inProcessAssets.emplace_back(
      std::make_shared<AssetBundleAssetLoadAsync>(Loaded(bundle), std::move(asset), type));
}

void ResourceModule::UnloadAssetBundle(const std::string& name) {
  if (const auto loaded = _loadedAssetBundles.extract(name); loaded && loaded.mapped()) loaded.mapped()->close(false);
}

void ResourceModule::CleanupAssetBundles() {
  for (const auto& [name, bundle] : std::exchange(_loadedAssetBundles, {}))
    if (bundle) bundle->close(true);
  _inProcessBundles.clear();
  _inProcessAssets.clear();
  _dependencies.clear();
}

void ResourceModule::SetAssetBundleDependencies(const std::vector<PatchData>& datas) {
  for (const PatchData& data : datas) _dependencies[data.Name] = data.dependencies;
}

}  // namespace Resource

std::vector<std::shared_ptr<Resource::PatchDataDownloadAsync>> GameResource::Patch(
    const std::vector<Resource::PatchData>& datas, const std::string& urlInternal, const std::string& urlExternal) {
  std::vector<std::shared_ptr<Resource::PatchDataDownloadAsync>> jobs;
  for (const Resource::PatchData& data : datas) {
    jobs.push_back(
        std::make_shared<Resource::PatchDataDownloadAsync>(urlExternal + data.Name, urlInternal + data.Name));
    module->DownloadPatchData(jobs.back());
  }
  return jobs;
}

}  // namespace plexaMobile
