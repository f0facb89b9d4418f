/*
 * Finds scene files by name and decides which scene starts a folder's game. fileOf() looks through
 * the asset folders, mainOf() through one folder's bundle, and games() keeps the folders where
 * mainOf() finds something. An empty File means that nothing was found.
 */
#include "engine/scene/files.h"

#include <algorithm>

#include "engine/assets/kind.h"
#include "engine/core/clock.h"

namespace eng::scene {

namespace {
bool isScene(const Bundle& b, const std::string& file) { return rootOf(b.read(file)) == "scene"; }
}  // namespace

std::string File::read() const { return assets::readFile(path()); }

File fileOf(std::string_view scene) {
  const size_t slash = scene.find('/');
  std::vector<File> all;
  for (const std::string& folder : assets::folders()) {
    // "shop/main" looks only in the folder "shop"; plain "main" looks in all of them.
    if (slash != scene.npos && folder != scene.substr(0, slash)) continue;
    const File file{folder, std::string(slash == scene.npos ? scene : scene.substr(slash + 1))};
    if (assets::hasFile(file.path())) all.push_back(file);
  }
  if (all.size() > 1)
    log::write(log::Warning, "there are scenes called " + std::string(scene) + " in " + all[0].folder + " and " +
                                 all[1].folder + ": the first one is meant");
  return all.empty() ? File{} : all[0];
}

File mainOf(std::string_view folder) {
  const Ref<Bundle> bundle = Bundle::folder(folder);
  if (!bundle) return {};
  std::vector<File> all;
  for (const std::string& file : bundle->files()) {
    // "game.xml" wins at once, even after other scenes were collected.
    if (file == "game.xml") return {std::string(folder), "game"};
    // The name is checked first, since isScene() has to read the file.
    if (!file.ends_with(".xml") || file.find('/') != file.npos || !isScene(*bundle, file)) continue;
    all.push_back({std::string(folder), file.substr(0, file.size() - 4)});
  }
  // Without "game.xml" a folder must have exactly one scene at its top level; with two, neither is
  // chosen.
  return all.size() == 1 ? all[0] : File{};
}

std::vector<std::string> games() {
  std::vector<std::string> all;
  for (std::string& folder : assets::folders())
    if (!mainOf(folder).folder.empty()) all.push_back(std::move(folder));
  return all;
}

}  // namespace eng::scene
