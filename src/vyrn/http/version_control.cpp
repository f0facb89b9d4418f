#include "vyrn/http/version_control.h"

#include <charconv>

#include "vyrn/base/local_storage.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"

namespace Vyrn {

namespace {

constexpr const char* kStateStore = "VersionState";

std::vector<int> versionParts(std::string_view text) {  // in this order they also compare as versions do
  std::vector<int> parts;
  const char *at = text.data(), *const end = at + text.size();
  while (true) {
    int part = -1;
    const auto read = std::from_chars(at, end, part);
    if (read.ec != std::errc() || part < 0) break;
    parts.push_back(part);
    at = read.ptr;
    if (at == end && parts.size() >= 2 && parts.size() <= 4) return parts;
    if (at == end || *at++ != '.') break;
  }
  throw VyrnException("no version: " + std::string(text));
}

}  // namespace

int VersionControl::VersionCompare(std::string_view old_ver, std::string_view new_ver) {
  return versionParts(old_ver) < versionParts(new_ver) ? 1 : -1;
}

VersionControl::VersionResult VersionControl::CheckVersionLogic(std::string_view current_ver, const Json& ver_data) {
  if (current_ver == "Unknown") return Ignore;
  if (ver_data["is_forbidden"].truth()) return DenyAccess;
  if (VersionCompare(current_ver, ver_data["version"].text()) == -1) return Ignore;
  return ver_data["isforcedupdate"].truth() ? ForcePatch : Patch;
}

bool VersionControl::isTriggeredInstall() {
  Lib::LocalStorage store(kStateStore);
  const bool isKnown = store.GetString("installed") == "True";
  store.SetString("installed", "True");
  return isKnown;
}

bool VersionControl::isTriggeredVersionUpdate() {
  const std::string version = VyrnUtility::getVersionName();
  if (version == "Unknown") return false;
  Lib::LocalStorage store(kStateStore);
  const std::string last = store.GetString("versionState");
  if (!last.empty() && VersionCompare(last, version) == -1) return false;
  store.SetString("versionState", version);
  return !last.empty();
}

Json VersionControl::getVersionCalcCMDData(std::string_view channel_id, std::string_view version,
                                           VersionCalcUserReaction reaction) {
  return Json::object().set("channel_id", channel_id).set("version", version).set("user_reaction", reaction);
}

}  // namespace Vyrn
