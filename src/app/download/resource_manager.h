#pragma once

#include <map>

#include "app/download/download_mgr.h"

// A named list of resources, on the entry object or below it:
//   <ResFileList name="voices" list="common/hello|common/bye"/>
class ResFileList : public Component {
 public:
  std::string name;
  std::vector<std::string> list;
  bool isPrepared = false;
  FIELDS(name, list)
};

// Loads resources by their lists: a screen prepares a list, waits until it is done, takes single resources and releases
// the list when it closes. They come with the client, or as downloaded bundles of the same names.
//
//   auto& all = ResourceManager::Instance();
//   all.PrepareResources({"voices"});
//   if (all.CheckResourceAllDone({"voices"})) play(all.LoadResource<Sound>("voices", "common/hello"));
class ResourceManager : public Component {
 public:
  ENUM(ResourceMode, int32_t, Packaged, AssetBundleMode)
  static inline ResourceMode CurrentMode = Packaged;
  static ResourceManager& Instance();

  void PrepareResources(const std::vector<std::string>& lists);
  bool CheckResourceAllDone(const std::vector<std::string>& lists);
  void ReleaseRes(const std::string& listName);
  template <class T>
  Ref<T> LoadResource(const std::string& listName, const std::string& resName) {  // none: not there, or not yet
    return dynamic_cast<T*>(load(listName, resName, typeid(T)).get());
  }

 private:
  ResFileList* find(const std::string& listName, const char* mistake);
  Ref<Thing> load(const std::string& listName, const std::string& resName, const std::type_info&);
};
