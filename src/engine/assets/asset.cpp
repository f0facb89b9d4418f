#include "engine/assets/asset.h"

#include <malloc.h>

#include <algorithm>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <typeindex>
#include <unordered_map>

#include "engine/assets/archive.h"
#include "engine/assets/folder.h"
#include "engine/assets/kind.h"
#include "engine/assets/value.h"
#include "engine/core/clock.h"
#include "engine/core/world.h"

namespace eng {

constexpr const char* kStandsIn = ", a stand-in takes its place";  // tests listen for these words

namespace {

using AssetKey = std::pair<std::string, std::type_index>;

// Without a slash rfind gives npos, and npos + 1 is 0, so the whole path comes back. The next
// function likewise keeps a name without a dot whole.
std::string_view lastPart(std::string_view path) { return path.substr(path.rfind('/') + 1); }
std::string_view withoutEnding(std::string_view file) { return file.substr(0, file.rfind('.')); }

}  // namespace

// Empty bytes mark a folder, whose files are read from disk. byName and roots hold positions in
// files, so that list must not change once index() has run.
struct Bundle::Body {
  std::string name, bytes;  // bytes: an archive's, whole
  std::vector<Archive::File> files;
  std::unordered_map<std::string, size_t> byName;  // with its folders and, the first of that name, without
  std::map<size_t, std::string> roots;             // of the ".xml" files that were asked for
  std::map<AssetKey, Ref<Thing>> loaded;
  std::set<AssetKey> loading, missing;           // missing: reported, and without a stand-in
  std::map<std::string, std::string> described;  // "Sound coin_fall": its element in stand_ins.xml
  bool quiet = false;                            // while a whole list gets stand-ins

  void index(const Bundle& b) {
    // emplace keeps the first entry, so whole paths go in before bare names: "coin.png" at the top
    // wins over "icons/coin.png", which then is reached only by its path.
    for (size_t i = 0; i < files.size(); ++i) byName.emplace(files[i].name, i);
    for (size_t i = 0; i < files.size(); ++i) byName.emplace(lastPart(files[i].name), i);
    const auto list = byName.find("stand_ins.xml");
    if (list == byName.end()) return;
    pugi::xml_document xml;
    if (const auto read = xml.load_string(b.read("stand_ins.xml").c_str()); !read)
      return log::write(log::Failure, name + "/stand_ins.xml: " + read.description());
    for (const pugi::xml_node e : xml.document_element().children()) {
      std::ostringstream text;
      e.print(text, "", pugi::format_raw);
      described.emplace(std::string(e.name()) + " " + e.attribute("name").value(), text.str());
    }
  }

  // Several kinds may share the ending .xml, so the root element decides. It is read once for each
  // file and kept in roots. The parameter hides the map byName here; it is true for a request by
  // name and false when a bundle is searched through.
  bool takes(const Bundle& b, size_t file, const AssetKind& kind, bool byName) {
    if (!files[file].name.ends_with(".xml")) return true;
    auto root = roots.find(file);
    if (root == roots.end()) root = roots.emplace(file, rootOf(b.read(files[file].name))).first;
    return kind.takes(root->second, byName);
  }
  const Archive::File* fileOf(const Bundle& b, std::string_view asset, const AssetKind& kind) {
    // The order of the endings is the order of preference when one name exists with several.
    for (const std::string_view ending : kind.how.endings) {
      const auto it = byName.find(std::string(asset) + std::string(ending));
      if (it != byName.end() && takes(b, it->second, kind, true)) return &files[it->second];
    }
    return nullptr;
  }
  const std::string* descriptionOf(std::string_view asset, const AssetKind& kind) const {
    const auto it = described.find(std::string(kind.how.element) + " " + std::string(asset));
    return it == described.end() ? nullptr : &it->second;
  }
};

// All bundles that are in use, and the assets that outlived theirs.
struct BundleShelf {
  std::vector<Bundle*> all;
  std::vector<Ref<Thing>> orphans;
  // Never deleted, so the shelf can still be used while the program's static objects are being
  // destroyed.
  static BundleShelf& it() {
    static auto& shelf = *new BundleShelf;
    return shelf;
  }

  static Bundle& at(std::string_view name) {  // the archive opened last, else the folder, there or not
    // Runs from the back so that a newly opened archive hides older bundles of its name. If
    // nothing fits, a bundle is added even for a folder without files, and the next call finds
    // that one.
    auto& all = it().all;
    for (size_t i = all.size(); i-- > 0;)
      if (all[i]->name() == name) return *all[i];
    std::vector<Archive::File> files;
    for (std::string& file : assets::filesIn(name)) files.push_back({std::move(file)});
    return add(name, "", std::move(files));
  }
  static Bundle& add(std::string_view name, std::string_view bytes, std::vector<Archive::File> files) {
    Bundle* b = new Bundle;
    b->m_body->name = name;
    b->m_body->bytes = bytes;
    b->m_body->files = std::move(files);
    it().all.push_back(b);
    // Comes after name, bytes and files are set, because index() reads stand_ins.xml through the
    // bundle itself.
    b->m_body->index(*b);
    return *b;
  }
  // Names without ending, from files and from descriptions, whose whole name or last part fits the
  // pattern. Nothing is loaded here.
  static std::vector<std::string> fitting(Bundle& b, std::string_view pattern, const AssetKind& kind) {
    std::vector<std::string> names;
    const auto take = [&](std::string_view name) {
      if (fitsPattern(name, pattern) || fitsPattern(lastPart(name), pattern)) names.emplace_back(name);
    };
    for (size_t i = 0; i < b.m_body->files.size(); ++i)
      for (const std::string_view ending : kind.how.endings)
        if (const std::string& file = b.m_body->files[i].name;
            file.ends_with(ending) && b.m_body->takes(b, i, kind, false))
          take(withoutEnding(file));
    for (const auto& [key, text] : b.m_body->described)
      if (const size_t space = key.find(' '); key.substr(0, space) == kind.how.element)
        take(std::string_view(key).substr(space + 1));
    // Equal last parts are ordered by the whole name, which puts equal names side by side, as
    // unique needs. The same name can come from two endings, or from a file and a description.
    std::sort(names.begin(), names.end(), [](std::string_view a, std::string_view b) {
      return lastPart(a) == lastPart(b) ? a < b : assets::earlier(lastPart(a), lastPart(b));
    });
    names.erase(std::unique(names.begin(), names.end()), names.end());
    return names;
  }

  // "fish_*" becomes fish_1, fish_2 and so on, with one line for all of them.
  static std::vector<Ref<Thing>> standIns(Bundle& b, std::string_view pattern, const std::type_info& type, int count) {
    const bool hasStandIn = AssetKind::of(type).how.standIn;
    log::write(log::Warning, b.name() + "/" + std::string(pattern) + ": there is no such " + typeName(type) +
                                 (hasStandIn ? kStandsIn : ""));
    std::vector<Ref<Thing>> all;
    if (!hasStandIn) return all;
    // Silences the line that find() would write for each of the names, after the one line above.
    b.m_body->quiet = true;
    for (int i = 1; i <= count; ++i) {
      std::string name(pattern);
      // Without a star the same name is asked for count times.
      if (const size_t star = name.find('*'); star != name.npos) name.replace(star, 1, std::to_string(i));
      all.push_back(b.find(name, type));
    }
    b.m_body->quiet = false;
    return all;
  }

  // An object ends as objects do. Others are none at once, but their memory lives to the next frame.
  static void end(Thing* t) {
    if (auto* o = dynamic_cast<Object*>(t)) return o->destroyNow();
    t->end();
    post([t] { delete t; });
  }
  // Until nothing changes: what goes may have held others.
  template <class Map>
  static bool dropUnused(Map& held) {
    // One pass over a map or a list of Refs; the result says whether something went, and callers
    // repeat until it is false. Refs that have become none are dropped, and Objects stay however
    // few hold them.
    return std::erase_if(held, [](const auto& entry) {
      const Ref<Thing>* t = nullptr;
      if constexpr (requires { entry.second; })
        t = &entry.second;
      else
        t = &entry;
      if (!*t) return true;
      if ((*t)->life()->holders > 2 || dynamic_cast<Object*>(t->get())) return false;
      delete t->get();
      return true;
    }) > 0;
  }
};

Bundle::Bundle() : m_body(new Body) {}
Bundle::~Bundle() { delete m_body; }

// The bundle takes its own copy of the bytes, so the caller's may go afterwards. From then on its
// name leads here instead of to the folder.
Ref<Bundle> Bundle::open(std::string_view bytes) {
  try {
    Archive a = Archive::read(bytes);
    return BundleShelf::add(a.folder, bytes, std::move(a.files));
  } catch (const Error& e) {
    log::write(log::Warning, std::string("a bundle can't be opened: ") + e.what());
    return {};
  }
}

// The shelf gives a bundle for any name, so having no files is the only sign that there is none.
Ref<Bundle> Bundle::folder(std::string_view name) {
  Bundle& b = BundleShelf::at(name);
  return b.m_body->files.empty() ? nullptr : &b;
}

const std::string& Bundle::name() const { return m_body->name; }

std::vector<std::string> Bundle::files() const {
  std::vector<std::string> names;
  for (const Archive::File& f : m_body->files) names.push_back(f.name);
  return names;
}

std::string Bundle::read(std::string_view file) const {
  const auto it = m_body->byName.find(std::string(file));
  if (it == m_body->byName.end()) throw Error("there is no file " + m_body->name + "/" + std::string(file));
  const Archive::File& f = m_body->files[it->second];
  // Uses the name from the list and not the one asked for: "coin.png" may have led to
  // "icons/coin.png", and only the latter is a path on disk.
  return m_body->bytes.empty() ? assets::fileIn(m_body->name, f.name) : m_body->bytes.substr(f.at, f.size);
}

bool Bundle::holds(std::string_view asset, const std::type_info& type) const {
  const AssetKind kind = AssetKind::of(type);
  return m_body->fileOf(*this, asset, kind) || m_body->descriptionOf(asset, kind);
}

Thing* Bundle::find(std::string_view asset, const std::type_info& type) {
  const AssetKind kind = AssetKind::of(type);
  const Archive::File* file = m_body->fileOf(*this, asset, kind);
  // The key has the file's full name, so "coin" and "icons/coin" give one object if they lead to
  // the same file. Without a file the name stays as it was asked for.
  const AssetKey key{file ? file->name : std::string(asset), *kind.how.type};
  // An entry can be there and yet be none, when its thing has ended; then it is made anew below.
  if (const auto it = m_body->loaded.find(key); it != m_body->loaded.end() && it->second) return it->second.get();
  if (m_body->missing.contains(key)) return nullptr;

  const std::string shown = m_body->name + "/" + key.first;
  const std::string_view name = lastPart(asset);
  const std::string* described = file ? nullptr : m_body->descriptionOf(asset, kind);
  Thing* made = nullptr;
  if (file || described) {
    // Loading may ask this bundle for further assets. If a needs b and b needs a, the second
    // request for a finds its key here and throws instead of recursing without end.
    if (!m_body->loading.insert(key).second) throw Error(shown + " needs itself");
    if (described) log::write(log::Warning, shown + " is only described" + kStandsIn);
    try {
      made = kind.how.load(name, file ? read(file->name) : *described, *this);
    } catch (const std::exception& e) {
      log::write(log::Failure, shown + ": " + e.what());
    }
    // A failed load gets here too, because the exception was caught. A key left behind would make
    // the next request look like a circle.
    m_body->loading.erase(key);
  } else if (!m_body->quiet) {
    log::write(log::Warning, shown + ": there is no such " + typeName(type) + (kind.how.standIn ? kStandsIn : ""));
  }
  // Covers both a missing file and one that failed to load.
  if (!made && kind.how.standIn) made = kind.how.standIn(name);
  if (!made) {
    // Later requests end at the check above, so the log names each missing asset once and a broken
    // file isn't tried again.
    m_body->missing.insert(key);
    return nullptr;
  }
  // A name that the loader has set itself is kept.
  if (auto* a = dynamic_cast<Asset*>(made); a && a->name.empty()) a->name = name;
  m_body->loaded[key] = made;
  return made;
}

// Two files such as coin.png and coin.jpg, if the kind knows both endings, lead find() to the same
// preferred one; the search through all keeps it from being listed twice.
std::vector<Thing*> Bundle::list(const std::type_info& type) {
  const AssetKind kind = AssetKind::of(type);
  std::vector<Thing*> all;
  for (size_t i = 0; i < m_body->files.size(); ++i)
    for (const std::string_view ending : kind.how.endings)
      if (const std::string& file = m_body->files[i].name;
          file.ends_with(ending) && m_body->takes(*this, i, kind, false))
        if (Thing* t = find(withoutEnding(file), type); t && std::find(all.begin(), all.end(), t) == all.end())
          all.push_back(t);
  return all;
}

void Bundle::close(bool alsoHeld) {
  BundleShelf& shelf = BundleShelf::it();
  // Off the shelf first, so that no lookup by name reaches a bundle that is about to go.
  std::erase(shelf.all, this);
  // Repeats because assets hold each other: if settings are the last to hold a picture, one pass
  // deletes the settings and the next can delete the picture.
  while (!alsoHeld && BundleShelf::dropUnused(m_body->loaded)) {
  }
  for (auto& [key, asset] : m_body->loaded) {
    if (!asset) continue;
    if (alsoHeld)
      BundleShelf::end(asset.get());
    else
      shelf.orphans.push_back(asset);
  }
  m_body->loaded.clear();
  // Refs to the bundle become none now, while the memory waits for the posted task, so the caller
  // can still return through this object.
  end();
  post([this] { delete this; });
}

void Bundle::dropUnused() {
  BundleShelf& shelf = BundleShelf::it();
  for (bool again = true; again;) {
    again = BundleShelf::dropUnused(shelf.orphans);
    // |= and not ||, which would skip the remaining bundles once something went. Orphans and
    // bundles share one loop since either may hold the other's assets.
    for (Bundle* b : shelf.all) again |= BundleShelf::dropUnused(b->m_body->loaded);
  }
#ifdef __GLIBC__
  post([] { malloc_trim(0); });  // it would keep what pictures took for itself
#endif
}

namespace assets {
namespace {

// Where a name leads, as seen from a bundle: to itself, or "common/plate" to another one.
Bundle& follow(Bundle& from, std::string_view& name, const std::type_info& type) {
  // A bundle's own asset goes first: "common/plate" is looked for here, and only then as "plate"
  // in the folder common. The name is shortened for the caller only when the bundle changes, so
  // otherwise a log line shows it whole. The reference outlives the Ref because the shelf keeps
  // the bundle.
  const size_t slash = name.find('/');
  if (slash == name.npos || from.holds(name, type)) return from;
  const Ref<Bundle> other = Bundle::folder(name.substr(0, slash));
  if (!other) return from;
  name.remove_prefix(slash + 1);
  return *other;
}

}  // namespace

Ref<Thing> find(Bundle& from, std::string_view name, const std::type_info& type) {
  Bundle& in = follow(from, name, type);
  return in.find(name, type);
}
Ref<Thing> find(std::string_view folder, std::string_view name, const std::type_info& type) {
  return find(BundleShelf::at(folder), name, type);
}

std::vector<Ref<Thing>> matching(Bundle& from, std::string_view pattern, const std::type_info& type, int count) {
  Bundle& in = follow(from, pattern, type);
  std::vector<Ref<Thing>> all;
  for (const std::string& name : BundleShelf::fitting(in, pattern, AssetKind::of(type)))
    all.push_back(in.find(name, type));
  if (all.empty()) all = BundleShelf::standIns(in, pattern, type, count > 0 ? count : 10);
  return all;
}
std::vector<Ref<Thing>> matching(std::string_view folder, std::string_view pattern, const std::type_info& type,
                                 int count) {
  return matching(BundleShelf::at(folder), pattern, type, count);
}

std::vector<std::string> folders() {
  std::vector<std::string> all = foldersHere();
  // Skips the empty bundles that mere questions for a name have left on the shelf.
  for (const Bundle* b : BundleShelf::it().all)
    if (!b->files().empty()) all.push_back(b->name());
  std::sort(all.begin(), all.end());
  all.erase(std::unique(all.begin(), all.end()), all.end());
  return all;
}

bool hasFile(std::string_view path) {
  // min keeps substr within the path when there is no slash: "ui" gives the folder "ui" and an
  // empty file name.
  const std::string_view folder = path.substr(0, path.find('/')),
                         file = path.substr(std::min(path.size(), folder.size() + 1));
  for (const Bundle* b : BundleShelf::it().all) {
    if (b->name() != folder) continue;
    const auto files = b->files();
    return std::find(files.begin(), files.end(), file) != files.end();
  }
  return isIn(folder, file);
}

// Goes through the shelf, so an open archive is read before the folder of its name.
std::string readFile(std::string_view path) {
  const size_t slash = path.find('/');
  if (slash == path.npos) throw Error("there is no file " + std::string(path));
  return BundleShelf::at(path.substr(0, slash)).read(path.substr(slash + 1));
}

}  // namespace assets
}  // namespace eng
