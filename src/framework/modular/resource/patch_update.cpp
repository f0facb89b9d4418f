#include "framework/modular/resource/patch_update.h"

#include "framework/modular/core/file_helper.h"
#include "framework/modular/game_logger.h"
#include "framework/modular/resource/game_resource.h"

namespace plexaMobile::Resource {

static void throwIfFailed(const FileRequest& request) {
  if (!request.error().empty()) throw Error(request.url() + " error: " + request.error());
}

static PatchInfo patchListOf(const FileRequest& request) {
  if (auto info = PatchInfo::Read(request.bytes())) return std::move(*info);
  throw Error("Invalid patch info. " + request.url());
}

PatchUpdate::PatchUpdate(const std::string& internalFolder, const std::string& externalFolder)
    : urlInternal(internalFolder + std::string(PATCH_FILE)) {
  const std::string urlExternal = externalFolder + std::string(PATCH_FILE);
  GameLogger::Log("Url Internal " + urlInternal, LogType::Trace);
  GameLogger::Log("Url External " + urlExternal, LogType::Trace);
  forceUpdateAll = !Utils::FileHelper::Exists(urlInternal);
  if (!forceUpdateAll) reqInternal.emplace(urlInternal);
  reqExternal.emplace(FileRequest::uncached(urlExternal));
  GameLogger::Log("█ PatchUpdate GetUrlPath = " + reqExternal->url(), LogType::System, Color{0, 1, 0, 1});
  GameLogger::Log(forceUpdateAll ? "Begin patch all..." : "Begin patch...", LogType::Trace);
}

PatchUpdate::operator Wait() {
  return until([self = Ref<PatchUpdate>(this)] { return !self || !self->keepWaiting(); });
}

bool PatchUpdate::keepWaiting() {
  if (!reqExternal) {
    m_error = forceUpdateAll ? "Request is null. " : "reqExternal is null. ";
    return false;
  }
  if (!reqExternal->done()) {
    GameLogger::Log("ReqExternal: " + text::number(reqExternal->progress()), LogType::Trace);
    return true;
  }
  try {
    compare();
  } catch (const Error& e) {
    m_error = e.what();
  }
  return false;
}

// A local list that is of no use goes, so that the next check fetches everything.
PatchInfo PatchUpdate::readLocal() const {
  throwIfFailed(*reqInternal);
  try {
    return patchListOf(*reqInternal);
  } catch (const Error&) {
    Utils::FileHelper::DeleteFile(urlInternal);
    throw;
  }
}

void PatchUpdate::compare() {
  throwIfFailed(*reqExternal);
  const PatchInfo local = forceUpdateAll ? PatchInfo() : readLocal();
  const PatchInfo remote = patchListOf(*reqExternal);
  m_version = remote.version;
  GameResource::SetAssetBundleDependencies(remote.datas);
  if (!forceUpdateAll && remote.version == local.version) return;
  m_patchDatas = remote.Difference(local);
  if (forceUpdateAll) return;
  std::string names;
  for (const PatchData& data : m_patchDatas) names += (names.empty() ? "" : ", ") + data.Name;
  GameLogger::Log("PatchUpdate - Difference patch: " + names, LogType::System, Color{0, 1, 1, 1});
}

void PatchUpdate::WritePatchFile() const {
  if (!reqExternal) throwNull("reqExternal");
  Utils::FileHelper::WriteFile(urlInternal, reqExternal->bytes());
}

void PatchUpdate::Release() {
  reqExternal.reset();
  reqInternal.reset();
  m_version = {};
  m_patchDatas.clear();
}

}  // namespace plexaMobile::Resource
