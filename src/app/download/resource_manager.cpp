#include "app/download/resource_manager.h"

#include <algorithm>

#include "app/download/main_entry.h"

REGISTER_COMPONENT(ResFileList)
REGISTER_COMPONENT(ResourceManager)

ResourceManager& ResourceManager::Instance() { return onMainEntry<ResourceManager>(); }

ResFileList* ResourceManager::find(const std::string& listName, const char* mistake) {
  for (const Ref<ResFileList>& l : object().below<ResFileList>())
    if (l->name == listName) return l.get();
  log::write(log::Failure, mistake + listName);
  return nullptr;
}

void ResourceManager::PrepareResources(const std::vector<std::string>& lists) {
  for (const std::string& name : lists) {
    ResFileList* const list = find(name, "[Error] PreLoadRes can not find list:");
    if (!list) continue;
    list->isPrepared = true;
    if (CurrentMode == AssetBundleMode)
      for (const std::string& resource : list->list) DownloadMgr::Instance().Download(resource);
  }
}

bool ResourceManager::CheckResourceAllDone(const std::vector<std::string>& lists) {
  const auto isThere = [](const std::string& resource) {
    return CurrentMode == Packaged || DownloadMgr::Instance().isAssetBundleDownloaded(resource);
  };
  for (const std::string& name : lists) {
    const ResFileList* list = find(name, "[Error] CheckResourceAllDone can not find list:");
    if (!list || !list->isPrepared || !std::all_of(list->list.begin(), list->list.end(), isThere)) return false;
  }
  return true;
}

void ResourceManager::ReleaseRes(const std::string& listName) {
  ResFileList* const list = find(listName, "[Error] ReleaseRes can not find list:");
  if (!list) return;
  if (CurrentMode == AssetBundleMode)
    for (const std::string& resource : list->list) DownloadMgr::Instance().Unload(resource, true);
  else
    Bundle::dropUnused();
  list->isPrepared = false;
}

Ref<Thing> ResourceManager::load(const std::string& listName, const std::string& resName, const std::type_info& type) {
  if (!find(listName, "[Error] usage error, use PrepareRes to download whole resource first! ")) return {};
  if (CurrentMode == AssetBundleMode) {
    const Ref<Bundle> bundle = DownloadMgr::Instance().getAssetBundle(resName);
    const auto all = bundle ? bundle->list(type) : std::vector<Thing*>();
    return all.empty() ? nullptr : all[0];
  }
  const size_t slash = resName.find('/');
  const Ref<Bundle> folder = Bundle::folder(slash == resName.npos ? "app" : resName.substr(0, slash));
  const std::string name = resName.substr(slash + 1);
  return folder && folder->holds(name, type) ? folder->find(name, type) : nullptr;
}
