/*
 * Brings scenes in and takes them away between frames, and finds objects in the active tree.
 * load(), add() and unload() only note a wish in Scenes; arrivals() carries it out in the loop,
 * where advance() takes a Load through making, filling and waking. Each scene has a number that
 * its top objects carry, so a scene is removed by destroying the tops with its number.
 * world::currentScene is the number that new top objects get, and it moves to a scene when that
 * one wakes.
 */
#include "engine/scene/scene.h"

#include <algorithm>
#include <memory>
#include <optional>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/scene/build.h"
#include "engine/scene/ending.h"
#include "engine/scene/files.h"
#include "engine/scene/simulate.h"

namespace eng {

namespace {

constexpr int kKept = -1;  // the scene number of what stays
// A time budget in seconds that is large enough to fill a build in one call.
constexpr double kWhole = 1e9;

// One scene file on its way. It moves in one direction: build is set when the objects are made,
// then filled, then awake. It rests at filled for as long as go is false.
struct Load {
  uint64_t id = 0;
  int number = 0;
  scene::File file;
  bool go = false;  // may become active as soon as it is filled
  std::unique_ptr<scene::Build> build;
  std::optional<Batch> batch;
  bool filled = false, awake = false;
};

struct Scenes {
  std::vector<std::unique_ptr<Load>> loads;  // until onStart of their objects has run
  // In order of opening; the first is the one that current() names.
  std::vector<std::pair<int, scene::File>> open;
  std::optional<scene::File> next;
  std::vector<scene::File> leaving;
  int lastNumber = 0;
  uint64_t lastId = 0;

  static Scenes& it() {
    // Never deleted, so it can still be used while other statics are destroyed at exit.
    static auto& s = *new Scenes;
    return s;
  }
  Load* find(uint64_t id) const {
    for (const auto& l : loads)
      if (l->id == id) return l.get();
    return nullptr;
  }
};

scene::File known(std::string_view name) {
  scene::File file = scene::fileOf(name);
  if (file.folder.empty()) log::write(log::Failure, "there is no scene " + std::string(name));
  return file;
}

void report(const scene::Build& build) {
  for (const std::string& line : build.problems()) log::write(log::Failure, line);
}

template <class F>
void destroyWhere(F&& goes) {
  // The bound keeps hooks that make a new object each time from holding the loop forever.
  for (int round = 0; round < 10; ++round) {  // hooks of what goes may make more
    // Collected first, because destroying changes the list of tops. The Refs then show which ones
    // have already gone through another's hooks.
    std::vector<Ref<Object>> all;
    for (Object* o : world::tops())
      if (goes(world::sceneOf(*o))) all.emplace_back(o);
    if (all.empty()) return;
    for (const Ref<Object>& o : all)
      if (o) o->destroyNow();
  }
}

// Removes what a load has made but not yet woken. After waking, its objects are found by their
// scene number instead.
void drop(const Load& load) {
  if (!load.build || load.awake) return;
  for (const Ref<Object>& o : load.build->tops())
    if (o) o->destroyNow();
}

// Reads the file and makes all objects, then fills some of them; the last call wakes them.
void advance(Load& load, double secs) {
  if (!load.build) {
    load.build = std::make_unique<scene::Build>(load.file.folder, load.file.path(), load.file.read());
    // What make() creates belongs to the scene in currentScene, so the new number stands there
    // meanwhile. The running scene's number is then put back, as that scene is still the active
    // one.
    const int before = std::exchange(world::currentScene, load.number);
    load.batch.emplace();
    load.build->make();
    // Filling may go on over many frames. What the running scene makes in between must not join
    // this batch and sleep with it.
    load.batch->rest();
    world::currentScene = before;
  }
  if (!load.filled) {
    load.filled = load.build->fill(secs);
    if (load.filled) report(*load.build);
  }
  if (load.filled && load.go && !load.awake) {
    // Set before wake(), so that hooks already see a progress() of 1.
    load.awake = true;
    world::currentScene = load.number;
    load.batch->wake();
  }
}

// Swaps all but the kept objects for one scene, within a single call. Loads in progress and
// unloads asked for so far are given up. The new Load stays local and is never listed in Scenes,
// since it is filled whole and woken at once.
void replaceAll(const scene::File& file) {
  Scenes& s = Scenes::it();
  attempt(nullptr, "scene::ending", [] { scene::ending(); });
  for (const auto& load : std::exchange(s.loads, {})) drop(*load);
  destroyWhere([](int scene) { return scene != kKept; });
  Load load;
  load.number = world::currentScene = ++s.lastNumber;
  load.file = file;
  load.go = true;
  s.open = {{load.number, file}};
  s.leaving.clear();
  attempt(nullptr, file.path(), [&] { advance(load, kWhole); });
  attempt(nullptr, "scene::changed", [&] { scene::changed(file.name); });
}

void leave(const scene::File& file) {
  Scenes& s = Scenes::it();
  std::vector<int> numbers;
  // Notes the numbers while erasing, as one file may be open several times, each time under its
  // own number.
  std::erase_if(s.open,
                [&](const auto& o) { return o.second.path() == file.path() && (numbers.push_back(o.first), true); });
  std::erase_if(s.loads, [&](const auto& l) { return l->file.path() == file.path() && (drop(*l), true); });
  destroyWhere([&](int scene) { return std::find(numbers.begin(), numbers.end(), scene) != numbers.end(); });
  // If the scene that new objects went to is gone, they go to the first one still open. Otherwise
  // currentScene stays as it is.
  if (!s.open.empty() && std::find(numbers.begin(), numbers.end(), world::currentScene) != numbers.end())
    world::currentScene = s.open[0].first;
}

void arrivals() {
  Scenes& s = Scenes::it();
  // Emptied before the call, so a load() from a hook in there is kept for the next frame.
  if (s.next) replaceAll(*std::exchange(s.next, {}));
  for (const scene::File& file : std::exchange(s.leaving, {})) leave(file);
  // Walked by index, because hooks that run on waking may add() further scenes. Each Load is on
  // the heap, so a growing list does not move it.
  for (size_t i = 0; i < s.loads.size(); ++i) {
    Load& load = *s.loads[i];
    const bool wasFilled = load.filled;
    // After a failure both flags are set, so started() takes the load off the list and it is not
    // tried again each frame.
    if (!attempt(nullptr, load.file.path(), [&] { advance(load, scene::sliceSecs); })) load.filled = load.awake = true;
    // Only a load that still had filling to do ends the loop. One that is full and waits for
    // activate() does not hold up those behind it.
    if (!wasFilled && scene::sliceSecs < 1) break;  // one at a time
  }
}

void started() {
  // Taken off here and not on waking: done() goes by a load's absence and promises that onStart
  // has run.
  std::erase_if(Scenes::it().loads, [](const auto& load) { return load->awake; });
}

// Makes an asset of the first top object in the file. It is filled in full but, unlike in use(),
// the batch is never told to wake, and the number for kept objects lets the template outlive the
// scenes that clone from it.
Thing* loadTemplate(std::string_view name, std::string_view bytes, Bundle& from) {
  scene::Build build(from.name(), from.name() + "/" + std::string(name) + ".xml", bytes, scene::Build::Later);
  Batch batch;
  build.make();
  batch.rest();
  build.fill(kWhole);
  report(build);
  if (build.tops().empty()) throw Error("holds no object");
  Object& o = *build.tops()[0];
  world::setScene(o, kKept);
  return &o;
}

// Runs when the program's statics are set up and ties this code to the world, the frame loop and
// the asset loader.
[[maybe_unused]] const bool plugged = [] {
  world::callFrom = [](Object& from, std::string_view text, const Arg& arg) {
    for (scene::Call& call : scene::parseCalls(text)) {
      call.arg = arg;
      scene::run(call, from);
    }
  };
  Loop::add(Loop::Arrivals, arrivals);
  Loop::add(Loop::Tweens, started);
  AssetLoader::add({&typeid(Object), {".xml"}, loadTemplate, nullptr, "object"});
  return true;
}();

// An inactive object ends the descent, so nothing below it is collected either.
void collect(const std::vector<Object*>& from, std::string_view name, std::vector<Object*>& all) {
  for (Object* o : from) {
    if (!o->active()) continue;
    if (o->name == name) all.push_back(o);
    collect(world::below(*o), name, all);
  }
}

// Takes one name off the path per level: "Bar/Icon" matches a child "Bar" and goes on with "Icon",
// then with an empty path, which is the hit. If a child of the right name lacks the rest, its next
// namesake is tried.
Object* activeBelow(Object& from, std::string_view path) {
  if (path.empty()) return &from;
  const std::string_view name = path.substr(0, path.find('/'));
  for (Object* child : world::below(from))
    if (child->active() && child->name == name)
      if (Object* found = activeBelow(*child, path.substr(std::min(path.size(), name.size() + 1)))) return found;
  return nullptr;
}

}  // namespace

float SceneLoad::progress() const {
  const Load* load = Scenes::it().find(id);
  // A load that is no longer listed counts as complete. That includes the id 0 that add() returns
  // for an unknown scene, as real ids begin at 1. A build that is half filled gives 0.45.
  return !load || load->awake ? 1 : load->build ? 0.9f * load->build->progress() : 0;
}
bool SceneLoad::loaded() const {
  const Load* load = Scenes::it().find(id);
  return !load || load->filled;
}
bool SceneLoad::done() const { return !Scenes::it().find(id); }
void SceneLoad::activate() {
  if (Load* load = Scenes::it().find(id)) load->go = true;
}
SceneLoad::operator Wait() const {
  return until([load = *this] { return load.done(); });
}

namespace scene {

void load(std::string_view name) {
  if (File file = known(name); !file.folder.empty()) Scenes::it().next = std::move(file);
}

SceneLoad add(std::string_view name, bool atOnce) {
  Scenes& s = Scenes::it();
  File file = known(name);
  if (file.folder.empty()) return {};
  auto load = std::make_unique<Load>();
  load->id = ++s.lastId;
  load->number = ++s.lastNumber;
  load->go = atOnce;
  load->file = file;
  // Listed as open at once, so that unload() finds it even before it has been made.
  s.open.emplace_back(load->number, std::move(file));
  s.loads.push_back(std::move(load));
  return {s.lastId};
}

void unload(std::string_view name) {
  if (File file = known(name); !file.folder.empty()) Scenes::it().leaving.push_back(std::move(file));
}

std::string current() {
  const Scenes& s = Scenes::it();
  return s.open.empty() ? "" : s.open[0].second.name;
}

void keep(Object& o) {
  // Scenes are removed by their top objects, so a child would still go with its parent. Its place
  // in the world is held while it moves to the top.
  if (o.parent()) o.setParent({}, Keep::World);
  world::setScene(o, kKept);
}

Object& create(std::string_view name, Ref<Object> parent) { return world::make(name, parent); }

Object& use(std::string_view shared, Ref<Object> parent) {
  const std::string file = std::string(shared) + ".xml";
  Build build(shared.substr(0, shared.find('/')), file, assets::readFile(file));
  Batch batch;
  build.make(parent);
  batch.rest();  // templates that links bring in are not part of it
  build.fill(kWhole);
  report(build);
  if (build.tops().empty()) throw Error(file + " holds no object");
  batch.wake();
  return *build.tops()[0];
}

Ref<Object> find(std::string_view path) {
  const bool top = path.starts_with('/');
  if (top) path.remove_prefix(1);
  const std::string_view name = path.substr(0, path.find('/'));
  std::vector<Object*> all;
  if (!top)
    collect(world::tops(), name, all);
  else
    for (Object* o : world::tops())
      if (o->active() && o->name == name) all.push_back(o);
  // collect() goes by the tree, which need not be the order of creation. The oldest has to come
  // first for the loop below to return it.
  std::stable_sort(all.begin(), all.end(),
                   [](const Object* a, const Object* b) { return world::orderOf(*a) < world::orderOf(*b); });
  for (Object* o : all)
    if (Object* found = activeBelow(*o, path.substr(std::min(path.size(), name.size() + 1)))) return found;
  return {};
}

Ref<Object> tagged(std::string_view tag) {
  Object* oldest = nullptr;
  // A lambda cannot name itself, so it is handed to itself to go down the tree.
  const auto look = [&](const auto& self, const std::vector<Object*>& from) -> void {
    for (Object* o : from) {
      if (!o->active()) continue;
      if (o->tag == tag && (!oldest || world::orderOf(*o) < world::orderOf(*oldest))) oldest = o;
      self(self, world::below(*o));
    }
  };
  look(look, world::tops());
  return oldest;
}

std::vector<Component*> components() { return world::components(); }

}  // namespace scene

}  // namespace eng
