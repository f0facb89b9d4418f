#include "engine/core/registry.h"

#include <typeindex>
#include <unordered_map>

#include "engine/core/clock.h"
#include "engine/core/world.h"

namespace eng {

namespace {
struct Registry {
  std::unordered_map<std::string, const ClassEntry*> byName;
  std::unordered_map<std::type_index, const ClassEntry*> byType;
  static Registry& it() {
    static Registry r;
    return r;
  }
};

std::string sceneName(std::string_view name) {  // Caldrith::GameApp is written Caldrith.GameApp, since XML knows no ::
  if (name.starts_with("eng::")) name.remove_prefix(5);
  std::string s;
  for (size_t i = 0; i < name.size(); ++i) {
    if (name.substr(i).starts_with("::")) {
      if (!s.empty()) s += '.';
      ++i;
    } else {
      s += name[i];
    }
  }
  return s;
}
}  // namespace

const ClassEntry& ClassEntry::add(const ClassEntry& entry) {
  Registry& r = Registry::it();
  const auto* kept = new ClassEntry(entry);  // for the whole run
  if (!r.byName.emplace(sceneName(entry.name), kept).second)
    log::write(log::Failure, "two classes are registered as " + std::string(entry.name));
  r.byType.emplace(*entry.type, kept);
  return *kept;
}

const ClassEntry* ClassEntry::find(std::string_view name) {
  const auto& all = Registry::it().byName;
  const auto it = all.find(sceneName(name));
  return it == all.end() ? nullptr : it->second;
}

const ClassEntry* ClassEntry::of(const Thing& thing) {
  const auto& all = Registry::it().byType;
  const auto it = all.find(typeid(thing));
  return it == all.end() ? nullptr : it->second;
}

// The most derived object: a component may have other bases in front of the engine's.
Fields fieldsOf(Thing& thing) {
  Fields out;
  if (const ClassEntry* entry = ClassEntry::of(thing)) entry->fields(dynamic_cast<void*>(&thing), out);
  return out;
}

Callback<void(const Arg&)> methodOf(Thing& thing, std::string_view name) {
  Methods out{name};
  if (const ClassEntry* entry = ClassEntry::of(thing)) entry->methods(dynamic_cast<void*>(&thing), out);
  return out.found;
}

}  // namespace eng
