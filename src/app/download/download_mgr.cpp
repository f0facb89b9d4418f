/*
 * Keeps downloads in one map by address, on a component of the MainEntry object. Names of bundles
 * become file addresses through AssetPath, so both kinds share the same path: add starts the
 * request, onUpdate notices its end and calls back, and the bundle is opened when somebody first
 * asks for it. Unload removes the entry, after which the same thing can be downloaded again.
 */
#include "app/download/download_mgr.h"

#include "app/download/main_entry.h"
#include "engine/assets/loader.h"
#include "engine/scene/scene.h"

Object& mainEntry() {
  // A scene may bring its own MainEntry with components on it; one is made only where there is
  // none.
  if (const Ref<Object> known = scene::find("/MainEntry")) return *known;
  Object& made = scene::create("MainEntry");
  scene::keep(made);
  return made;
}

Ref<Bundle> WWWUnit::bundle() {
  // The order of the tests matters. Asking before the end must not set m_isOpened, or the bundle
  // would never be opened; after it, the exchange lets a failed or unusable body be tried only
  // once.
  if (IsDone && !std::exchange(m_isOpened, true) && request.status() == 200) m_bundle = Bundle::open(request.body());
  return m_bundle;
}

DownloadMgr& DownloadMgr::Instance() { return onMainEntry<DownloadMgr>(); }

std::string DownloadMgr::AssetPath() { return "file://" + assets::root() + "/bundles/"; }

WWWUnit* DownloadMgr::unit(const std::string& key) {
  const auto found = m_downloadList.find(key);
  return found == m_downloadList.end() ? nullptr : &found->second;
}

void DownloadMgr::add(const std::string& url, Callback<void()> ended) {
  // For a known address neither a request starts nor is the new callback kept, even if the first
  // has ended.
  if (!unit(url)) m_downloadList.emplace(url, WWWUnit(http::get(url, {}, 30, http::kDownload), std::move(ended)));
}

void DownloadMgr::Download(const std::string& assetName, Callback<void()> ended) {
  add(AssetPath() + assetName, std::move(ended));
}

void DownloadMgr::DownloadWWWObj(const std::string& url) { add(url, {}); }

void DownloadMgr::onUpdate() {
  // Called after the loop, because a callback that unloads its own entry would destroy the one the
  // loop stands on. They are copies for the same reason, and IsDone is set before, so a callback
  // can already fetch its bundle.
  std::vector<Callback<void()>> ended;  // they may download and unload
  for (auto& [key, unit] : m_downloadList) {
    if (unit.IsDone || !unit.request.done()) continue;
    unit.IsDone = true;
    if (unit.ended) ended.push_back(unit.ended);
  }
  for (const auto& call : ended) call();
}

bool DownloadMgr::isAssetBundleDownloaded(const std::string& assetName) {
  const WWWUnit* u = unit(AssetPath() + assetName);
  return u && u->IsDone;
}

Ref<Bundle> DownloadMgr::getAssetBundle(const std::string& assetName) {
  return getRemoteAssetBundle(AssetPath() + assetName);
}

Ref<Bundle> DownloadMgr::getRemoteAssetBundle(const std::string& url) {
  WWWUnit* u = unit(url);
  return u ? u->bundle() : nullptr;
}

Http DownloadMgr::getRemoteAssetWWW(const std::string& url) {
  const WWWUnit* u = unit(url);
  return u ? u->request : Http();
}

Ref<Object> DownloadMgr::InstantiateGOFromAB(const std::string& assetName) {
  const Ref<Bundle> bundle = getAssetBundle(assetName);
  if (!bundle) return {};
  const auto templates = bundle->all<Object>();
  return templates.empty() ? nullptr : &templates[0]->clone({});
}

void DownloadMgr::Unload(const std::string& assetName, bool allObjects) {
  const std::string key = AssetPath() + assetName;
  // Closed while the entry still exists, since the bundle is found through it. If the request is
  // still running, its callback goes with the entry and is not called.
  if (const Ref<Bundle> bundle = getRemoteAssetBundle(key)) bundle->close(allObjects);
  m_downloadList.erase(key);
}
