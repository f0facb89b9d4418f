#include "engine/assets/kind.h"

#include <algorithm>
#include <map>
#include <memory>

#include "engine/core/registry.h"
#include "engine/core/world.h"

namespace eng {
namespace {

std::vector<AssetLoader>& loaders() {
  static auto& all = *new std::vector<AssetLoader>;
  return all;
}

Thing* loadText(std::string_view name, std::string_view bytes, Bundle&) {
  auto* t = new TextAsset;
  t->name = name;
  if (bytes.starts_with("\xef\xbb\xbf")) bytes.remove_prefix(3);
  t->text = bytes;
  return t;
}
[[maybe_unused]] const int texts =
    AssetLoader::add({&typeid(TextAsset), {".txt", ".json", ".csv", ".tsv", ".xml"}, loadText, nullptr});

}  // namespace

int AssetLoader::add(AssetLoader l) {
  loaders().push_back(std::move(l));
  return int(loaders().size());
}

AssetKind AssetKind::of(const std::type_info& type) {
  for (const AssetLoader& l : loaders())
    if (*l.type == type) return {l};
  if (type != typeid(DataAsset) && !isData(typeName(type))) throw Error(typeName(type) + " is no asset");
  return {{&typeid(DataAsset), {".xml"}, assets::fromFields, nullptr}, true};  // one object, whatever class it is
}

bool AssetKind::takes(std::string_view root, bool byName) const {
  if (data) return isData(root);
  if (!how.element.empty()) return root == how.element;
  if (*how.type != typeid(TextAsset) || byName) return true;
  return root != "scene" && root != "stand_ins" && !isData(root) &&
         std::none_of(loaders().begin(), loaders().end(), [&](const AssetLoader& l) { return l.element == root; });
}

std::string_view rootOf(std::string_view xml) {
  for (size_t at = xml.find('<'); at != xml.npos && at + 1 < xml.size(); at = xml.find('<', at)) {
    const std::string_view rest = xml.substr(at);
    if (rest.starts_with("<!--")) {
      at = xml.find("-->", at);
    } else if (rest[1] == '?' || rest[1] == '!') {
      at = xml.find('>', at);
    } else {
      return rest.substr(1, rest.find_first_of(" \t\r\n/>", 1) - 1);
    }
    if (at == xml.npos) break;
  }
  return {};
}

bool isData(std::string_view element) {
  static auto& known = *new std::map<const ClassEntry*, bool>;
  const ClassEntry* entry = ClassEntry::find(element);
  if (!entry) return false;
  auto it = known.find(entry);
  if (it == known.end()) {
    const std::unique_ptr<Thing> probe(entry->make());
    it = known.emplace(entry, dynamic_cast<Asset*>(probe.get()) != nullptr).first;
  }
  return it->second;
}

}  // namespace eng
