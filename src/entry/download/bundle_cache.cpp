#include "entry/download/bundle_cache.h"

#include <algorithm>

#include "engine/core/ref.h"
#include "engine/service/store.h"

namespace bundles {

namespace {

std::string placeOf(std::string_view name, std::string_view version) {
  if (!isPlainName(name) || !isPlainName(version))
    throw eng::Error("a bundle can't be called so: " + std::string(name));
  return "Bundles/" + std::string(name) + "/" + std::string(version);
}

}  // namespace

bool isPlainName(std::string_view name) {
  const auto fits = [](char c) {
    return isalnum(uint8_t(c)) || std::string_view(" _-.").find(c) != std::string_view::npos;
  };
  return !name.empty() && name.size() <= 100 && name[0] != '.' && name.find("..") == name.npos &&
         std::ranges::all_of(name, fits);
}

bool isCached(std::string_view name, std::string_view version) { return eng::files::has(placeOf(name, version)); }

std::string read(std::string_view name, std::string_view version) { return eng::files::read(placeOf(name, version)); }

void keep(std::string_view name, std::string_view version, std::string_view bytes) {
  eng::files::keep(placeOf(name, version), bytes);
}

void dropOthers(std::string_view name, const std::vector<std::string>& versions) {
  const std::string folder = "Bundles/" + std::string(name);
  if (!isPlainName(name) || !eng::files::has(folder)) return;
  for (const std::string& file : eng::files::list(folder))
    if (std::ranges::find(versions, file) == versions.end()) eng::files::remove(folder + "/" + file);
}

}  // namespace bundles
