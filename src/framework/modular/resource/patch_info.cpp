#include "framework/modular/resource/patch_info.h"

#include <algorithm>
#include <cctype>

#include "engine/assets/archive.h"
#include "engine/core/json.h"

namespace plexaMobile::Resource {

std::string PatchData::ToString() const {
  std::string needs;
  for (const std::string& name : dependencies) needs += (needs.empty() ? "" : ", ") + name;
  return text::format("Name: {0}\nSize: {1}\nHash: {2}\nCrc: {3}\nDependencies: {4}\n", {Name, Size, Hash, Crc, needs});
}

std::optional<PatchInfo> PatchInfo::Read(std::string_view json) {
  if (json.find_first_not_of(" \t\r\n") == json.npos) return {};
  const Json list = Json::parse(json), values = list["version"]["values"], datas = list["datas"];
  if (list.kind() != Json::Object) return {};
  PatchInfo info;
  for (int i = 0; i < std::min(values.count(), 4); ++i) info.version.values[size_t(i)] = uint32_t(values.at(i).whole());
  for (int i = 0; i < datas.count(); ++i) {
    PatchData& data = info.datas.emplace_back();
    datas.at(i).fill(data);
    if (!staysInside(data.Name)) throw Error("no bundle can be called \"" + data.Name + "\"");
  }
  return info;
}

std::vector<PatchData> PatchInfo::Difference(const PatchInfo& other) const {
  const auto lower = [](unsigned char c) { return std::tolower(c); };
  std::vector<PatchData> lacking, pool = other.datas;
  for (const PatchData& data : datas) {
    const auto same = std::ranges::find_if(
        pool, [&](const PatchData& known) { return std::ranges::equal(known.Hash, data.Hash, {}, lower, lower); });
    if (same == pool.end())
      lacking.push_back(data);
    else
      pool.erase(same);
  }
  return lacking;
}

}  // namespace plexaMobile::Resource
