#pragma once

#include <map>

#include "engine/assets/asset.h"
#include "engine/engine.h"
#include "engine/service/http.h"

// One download.
class WWWUnit {
 public:
  WWWUnit(Http r, Callback<void()> whenEnded) : request(std::move(r)), ended(std::move(whenEnded)) {}
  Ref<Bundle> bundle();  // none when it is not there yet, or is none
  Http request;
  Callback<void()> ended;
  bool IsDone = false;  // with or without success: the request knows

 private:
  Ref<Bundle> m_bundle;
  bool m_isOpened = false;
};

// What was downloaded in this run, each thing once: bundles from the client's own folder by name, others by address.
//
//   DownloadMgr::Instance().Download("maps", {this, &Board::onMaps});
//
// A failed one stays as it is until it is unloaded.
class DownloadMgr : public Component {
 public:
  static DownloadMgr& Instance();

  void Download(const std::string& assetName, Callback<void()> ended = {});  // the first one's callback counts
  void DownloadWWWObj(const std::string& url);
  bool hasAssetBundle(const std::string& assetName) const { return m_downloadList.contains(AssetPath() + assetName); }
  bool isAssetBundleDownloaded(const std::string& assetName);
  Ref<Bundle> getAssetBundle(const std::string& assetName);
  Ref<Bundle> getRemoteAssetBundle(const std::string& url);
  Http getRemoteAssetWWW(const std::string& url);
  Ref<Object> InstantiateGOFromAB(const std::string& assetName);  // of the bundle's first template
  void Unload(const std::string& assetName, bool allObjects);     // also what is still held of it

 protected:
  void onUpdate() override;

 private:
  static std::string AssetPath();
  WWWUnit* unit(const std::string& key);
  void add(const std::string& url, Callback<void()> ended);
  std::map<std::string, WWWUnit> m_downloadList;
};
