#include "framework/modular/resource/load_async.h"

#include "engine/motion/animator.h"
#include "engine/motion/bones.h"
#include "engine/service/store.h"
#include "engine/sound/sound.h"
#include "framework/modular/game_logger.h"

namespace plexaMobile::Resource {

void LoadAsync::Update() {
  if (isDone || OnUpdate()) return;
  isDone = true;
  try {
    OnFinish();
  } catch (const Error& e) {
    m_error = e.what();
  }
}

LoadAsync::operator Wait() const {
  return until([job = shared_from_this()] { return job->IsDone(); });
}

AssetBundleLoadAsync::AssetBundleLoadAsync(std::string name, std::string from)
    : bundleName(std::move(name)), url(std::move(from)), request(std::in_place, url) {}

bool AssetBundleLoadAsync::OnUpdate() {
  m_progress = request->progress();
  return !request->done();
}

void AssetBundleLoadAsync::OnFinish() {
  if (!request->error().empty()) throw Error("Failed to load bundle " + url);
  assetBundle = Bundle::open(request->bytes());
  request.reset();
  if (!assetBundle) throw Error("AssetBundle is not a valid bundle " + url);
}

bool AssetBundleAssetLoadAsync::OnUpdate() {
  const std::type_info& hinted = assetType == AssetType::ObjectTemplate ? typeid(Object)
                                 : assetType == AssetType::Audio        ? typeid(Sound)
                                 : assetType == AssetType::TextData     ? typeid(TextAsset)
                                                                        : typeid(Picture);
  for (const std::type_info* type : {&hinted, &typeid(Object), &typeid(Picture), &typeid(Sound), &typeid(Controller),
                                     &typeid(Bones), &typeid(DataAsset), &typeid(TextAsset)})
    if (!m_asset && m_bundle && m_bundle->holds(assetName, *type)) m_asset = m_bundle->find(assetName, *type);
  return false;
}

Thing& AssetBundleAssetLoadAsync::asset() const {
  if (!IsDone()) throw Error(assetName + " is still being loaded");
  if (!m_asset) throw Error("Asset is null");
  return *m_asset;
}

void PatchDataDownloadAsync::Start() {
  _request.emplace(FileRequest::uncached(url));
  m_began = Clock::real();
}

bool PatchDataDownloadAsync::OnUpdate() {
  if (!_request) return true;
  m_progress = _request->progress();
  return !_request->done();
}

void PatchDataDownloadAsync::OnFinish() {
  if (const std::string why = _request->error(); !why.empty())
    throw Error("Fialed to download patch data " + _request->url() + "(" + why + ")");
  files::keep(destination, _request->bytes());  // on a full disk it is read from where it came from
  GameLogger::Log(text::format("Download {0} patch data used time: {1:F3}, url = {2}",
                               {destination, Clock::real() - m_began, _request->url()}),
                  LogType::System);
  _request.reset();
}

}  // namespace plexaMobile::Resource
