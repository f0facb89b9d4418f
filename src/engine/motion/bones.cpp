/*
 * Reads a figure's XML into a Bones and looks up its clips and bones by name. loadBones parses the
 * bytes and runs one BonesReader over the root, which enters the skins and bone names, fills in
 * bones and states in file order, and at last sorts the bones so that parents come first. The
 * order matters, since bones and moves refer to each other by index and pictures are looked up for
 * the skins known by then. What the reader rejects in an element is thrown on as an Error that
 * names the element.
 */
#include "engine/motion/bones.h"

#include <algorithm>
#include <memory>
#include <pugixml.hpp>

#include "engine/assets/loader.h"
#include "engine/assets/value.h"

namespace eng {

// An unknown name gets one shared, empty Clip, so the result needs no check. Of several clips with
// the same name the first wins. The reference points into `clips` and is lost when that vector
// changes.
const Bones::Clip& Bones::clip(std::string_view wanted) const {
  static const Clip standIn{};
  const auto found = std::ranges::find(clips, wanted, &Clip::name);
  return found == clips.end() ? standIn : *found;
}

int Bones::indexOf(std::string_view bone) const {
  const auto found = std::ranges::find(bones, bone, &Bone::name);
  return found == bones.end() ? -1 : int(found - bones.begin());
}

namespace {

class BonesReader {
 public:
  BonesReader(Bones& into, Bundle& from) : m_into(into), m_from(from) {}

  void read(const pugi::xml_node& root) {
    // The skins must be in before any bone is read, because picture() makes one entry per skin
    // when it first meets a name.
    for (const std::string_view skin : split(root.attribute("skins").value(), ' ')) m_into.skins.emplace_back(skin);
    // All names go in first, so `in` may name a bone that comes later in the file. The loop below
    // meets the same elements in the same order, so its counter finds the entry that belongs to
    // each.
    for (const pugi::xml_node e : root.children("bone")) m_into.bones.emplace_back().name = e.attribute("name").value();
    size_t bones = 0;
    for (const pugi::xml_node e : root.children()) {
      const std::string kind = e.name();
      try {
        if (kind == "bone")
          bone(e, m_into.bones[bones++]);
        else if (kind == "state")
          state(e);
        else
          throw Error("a figure has only bones and states");
      } catch (const Error& error) {
        throw Error(kind + " '" + e.attribute("name").value() + "': " + error.what());
      }
    }
    for (size_t i = 0; i < bones; ++i) order(i, 0);
  }

 private:
  struct Channels {
    std::string_view field;
    size_t first, count;
  };
  // `first` and `count` mark a run in Bones::Channel, so the order of that enum matters: "color"
  // takes the four from Red to Alpha, and "alpha" is the last of those alone.
  static constexpr Channels kFields[] = {{"at", Bones::X, 2},        {"angles", Bones::Angle, 1},
                                         {"scale", Bones::Wide, 2},  {"color", Bones::Red, 4},
                                         {"alpha", Bones::Alpha, 1}, {"bend", Bones::Bend, 1},
                                         {"snake", Bones::Snake, 1}, {"picture", Bones::Shown, 1}};

  // A single number for a scale counts for both directions: "2" becomes 2 2. Otherwise the key
  // must bring exactly `count` numbers, so callers can copy them without looking at k.count.
  static void fit(MotionKey& k, std::string_view field, size_t count) {
    if (field == "scale" && k.count == 1) k.numbers[k.count++] = k.numbers[0];
    if (k.count != count)
      throw Error("'" + k.text + "': " + std::string(field) + " needs " + std::to_string(count) +
                  (count == 1 ? " number" : " numbers"));
  }
  static std::array<float, 4> numbers(const pugi::xml_node& e, const char* name, size_t count, const char* otherwise) {
    MotionKey k = keys::value(e.attribute(name).as_string(otherwise));
    fit(k, name, count);
    return k.numbers;
  }

  size_t known(std::string_view bone) const {
    const int index = m_into.indexOf(bone);
    // Without this check, -1 would become a huge size_t.
    if (index < 0) throw Error("there is no bone '" + std::string(bone) + "'");
    return size_t(index);
  }

  // Gives each name one index, which counts in m_names and in Bones::pictures alike, so both must
  // grow together. In the inner list the plain picture is at 0 and skin i at i + 1; a skin without
  // a picture of its own repeats the plain one.
  int picture(const std::string& name) {
    if (name.empty() || name == "none") return Bones::kNoPicture;
    if (const auto found = std::ranges::find(m_names, name); found != m_names.end())
      return int(found - m_names.begin());
    m_names.push_back(name);
    auto& all = m_into.pictures.emplace_back();
    all.emplace_back(dynamic_cast<Picture*>(assets::find(m_from, name, typeid(Picture)).get()));
    for (const std::string& skin : m_into.skins) {
      const std::string own = name + "@" + skin;
      all.push_back(m_from.has<Picture>(own) ? m_from.get<Picture>(own) : Ref(all[0]));
    }
    return int(m_names.size()) - 1;
  }

  void bone(const pugi::xml_node& e, Bones::Bone& b) {
    if (e.attribute("in")) b.parent = int(known(e.attribute("in").value()));
    b.picture = picture(e.attribute("picture").value());
    b.joints = std::clamp(e.attribute("joints").as_int(1), 1, 64);
    const auto at = numbers(e, "at", 2, "0 0"), scale = numbers(e, "scale", 2, "1");
    const auto color = numbers(e, "color", 4, "1 1 1 1");
    b.at = {at[0], at[1]};
    b.scale = {scale[0], scale[1]};
    b.angle = numbers(e, "angles", 1, "0")[0];
    b.color = {color[0], color[1], color[2], color[3]};
    b.alongY = e.attribute("along").value() == std::string_view("y");
    b.adds = e.attribute("adds").as_bool();
  }

  Bones::Move move(const pugi::xml_node& e) {
    const std::string kind = e.name(), field = e.attribute("field").value();
    if (kind != "track" && kind != "wave") throw Error("a state has tracks and waves, but no '" + kind + "'");
    // A wave cannot have "picture", since that channel holds an index and not an amount that could
    // swing.
    const auto* channels = std::ranges::find(kFields, field, &Channels::field);
    if (channels == std::end(kFields) || (kind == "wave" && field == "picture"))
      throw Error("no " + kind + " can move a bone's '" + field + "'");
    Bones::Move m{known(e.attribute("of").value()), channels->first, channels->count, {}};
    if (kind == "wave") {
      MotionKey by = keys::value(e.attribute("by").value());
      fit(by, field, m.count);
      m.by = by.numbers;
      m.cycles = numbers(e, "cycles", 1, "1")[0];
      m.lag = numbers(e, "lag", 1, "0")[0];
      return m;
    }
    m.keys = keys::read(e.attribute("keys").value(), field);
    for (MotionKey& k : m.keys) {
      if (field != "picture") {
        fit(k, field, m.count);
        continue;
      }
      // Channels are floats, so the index travels as one; "none" is -1.
      k.numbers[0] = float(picture(k.text));
      k.count = 0;  // so nothing lies between two of them
    }
    return m;
  }

  void state(const pugi::xml_node& e) {
    Bones::Clip c{e.attribute("name").value(), 0, e.attribute("loops").as_bool(), {}};
    float last = 0;
    for (const auto& [at, name] : keys::events(e.attribute("events").value())) c.keys.emplace_back(last = at, name);
    for (const pugi::xml_node child : e.children()) {
      c.moves.push_back(move(child));
      if (!c.moves.back().keys.empty()) last = std::max(last, c.moves.back().keys.back().at);
    }
    // Stable, so the tracks keep the file's order among themselves, and so do the waves.
    std::ranges::stable_partition(c.moves, [](const Bones::Move& m) { return !m.keys.empty(); });
    // Without a `length` the clip lasts until its last event or track key: an event at 0.3 and
    // keys up to 0.6 give 0.6. With neither it is 0.5, and it is never below 0.01.
    c.length = std::max(e.attribute("length").as_float(last > 0 ? last : 0.5f), 0.01f);
    m_into.animations.push_back(c.name);
    m_into.clips.push_back(std::move(c));
  }

  // Appends a bone after its parents by going up the chain first. For fin (in body), body and jaw
  // (in body) the result is 1, 0, 2. A chain longer than the number of bones must run in a circle,
  // which ends the recursion: two bones that stand in each other throw at depth 3.
  void order(size_t bone, size_t depth) {
    if (std::ranges::count(m_into.parentsFirst, bone)) return;
    const Bones::Bone& b = m_into.bones[bone];
    if (depth > m_into.bones.size()) throw Error("bone '" + b.name + "': it stands in itself");
    if (b.parent >= 0) order(size_t(b.parent), depth + 1);
    m_into.parentsFirst.push_back(bone);
  }

  Bones& m_into;
  Bundle& m_from;
  std::vector<std::string> m_names;  // of the pictures
};

Thing* loadBones(std::string_view, std::string_view bytes, Bundle& from) {
  pugi::xml_document xml;
  keys::parse(xml, bytes);
  // Owned here until the reading is done, so an Error frees the half-filled figure; release() then
  // hands it to the caller.
  auto bones = std::make_unique<Bones>();
  BonesReader(*bones, from).read(xml.document_element());
  return bones.release();
}

[[maybe_unused]] const int kBonesLoad = AssetLoader::add({
    .type = &typeid(Bones),
    .endings = {".xml"},
    .load = &loadBones,
    .standIn = [](std::string_view) -> Thing* { return new Bones; },
    .element = "Skeleton",
});

}  // namespace
}  // namespace eng
