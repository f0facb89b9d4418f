#pragma once

#include "framework/modular/resource/file_request.h"
#include "framework/modular/resource/patch_info.h"

namespace plexaMobile::Resource {

// Finds out which bundles of a local folder are older than the content server's; it is used once.
//
//   PatchUpdate check(local, remote);       // both folders end with a slash
//   co_await check;
//   ... GameResource::Patch(check.patchDatas(), local, remote), each job started and waited for ...
//   check.WritePatchFile();
class PatchUpdate : public Thing {
 public:
  static constexpr std::string_view PATCH_FILE = "patch.json";

  PatchUpdate(const std::string& internalFolder, const std::string& externalFolder);
  bool keepWaiting();  // does the work
  operator Wait();

  bool isError() const { return !m_error.empty(); }
  const std::string& error() const { return m_error; }
  const GameVersion& version() const { return m_version; }                   // the server's
  const std::vector<PatchData>& patchDatas() const { return m_patchDatas; }  // to be fetched
  void WritePatchFile() const;                                               // the server's list becomes the local one
  void Release();

 private:
  void compare();
  PatchInfo readLocal() const;

  std::string urlInternal, m_error;
  std::optional<FileRequest> reqInternal, reqExternal;
  GameVersion m_version;
  std::vector<PatchData> m_patchDatas;
  bool forceUpdateAll = false;
};

}  // namespace plexaMobile::Resource
