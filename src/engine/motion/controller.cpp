/*
 * Turns an animator's XML into a Content of states, with their tracks, events, scripts and
 * transitions, and finds states in it. A ControllerReader first reads all states and then their
 * transitions, which hold the index of the state they lead to. Controllers come from the asset
 * loader or from Controller::read, which keeps one for each pair of folder and text. Each gets a
 * number of its own, by which a user can tell that the controller was replaced.
 */
#include "engine/motion/controller.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/assets/loader.h"
#include "engine/assets/value.h"
#include "engine/core/text.h"

namespace eng {

using Content = Controller::Content;

// An empty name gives the layer's first state. The result points into `states`, so it is lost if
// that vector changes.
const Content::State* Content::find(std::string_view name, int layer) const {
  for (const State& s : states)
    if (s.layer == layer && (name.empty() || s.name == name)) return &s;
  return nullptr;
}

struct ControllerReader {
  Content& into;

  static std::string quoted(std::string_view s) { return "'" + std::string(s) + "'"; }
  static std::vector<std::string_view> parts(std::string_view text, char at) {  // without the empty ones
    auto all = split(text, at);
    std::erase(all, "");
    return all;
  }

  static Content::Track track(const pugi::xml_node& e) {
    Content::Track t;
    t.of = e.attribute("of").as_string(".");
    const std::string_view field = e.attribute("field").value();
    // The last dot parts type and field, so a type may have dots itself: "Image.color" gives Image
    // and color, while "at" alone belongs to the Object.
    const size_t dot = field.rfind('.');
    t.type = dot == field.npos ? "Object" : field.substr(0, dot);
    t.field = field.substr(dot == field.npos ? 0 : dot + 1);
    t.keys = keys::read(e.attribute("keys").value(), field);
    return t;
  }

  static void events(std::string_view text, Content::State& s) {  // "0.6 /Sounds:SoundSource.play; 1.2 Creak(2)"
    // Several calls at one time become an event each, in the order they are written.
    for (const auto& [at, calls] : keys::events(text))
      for (scene::Call& call : scene::parseCalls(calls)) s.events.push_back({at, std::move(call)});
  }

  static Content::Condition condition(std::string_view text) {  // "Lit >= 6", "Storm", "!Safe"
    // Must come before the search below, which would take the leading '!' for the start of a
    // comparison.
    if (text.starts_with('!')) return {std::string(text.substr(1)), "==", 0};
    // In "Lit >= 6" the signs run from 4 to 6, which gives ">=". A name without signs asks for a
    // value other than 0, and true and false compare as 1 and 0. The whole run of signs must be a
    // known one, so "=>" throws.
    const size_t from = text.find_first_of("<>=!");
    if (from == text.npos) return {std::string(text), "!=", 0};
    const size_t end = std::min(text.find_first_not_of("<>=!", from), text.size());
    const std::string_view is = text.substr(from, end - from), value = split(text.substr(end), ';')[0];
    for (const char* known : {">=", "<=", "==", "!=", ">", "<"})
      if (is == known)
        return {std::string(split(text.substr(0, from), ';')[0]), std::string(is),
                value == "true"    ? 1
                : value == "false" ? 0
                                   : keys::number(value)};
    throw Error(quoted(is) + " compares nothing");
  }

  Content::Go go(const pugi::xml_node& e) const {
    const std::string_view to = e.attribute("to").value();
    const auto at = std::find_if(into.states.begin(), into.states.end(), [&](const auto& s) { return s.name == to; });
    if (at == into.states.end()) throw Error("there is no state " + quoted(to) + " to go to");
    // The target is kept as an index, so the states must be complete and stay in order. Without an
    // `at`, a transition with conditions gets 0 and one without any gets 1.
    Content::Go g{size_t(at - into.states.begin()), e.attribute("at").as_float(e.attribute("when") ? 0 : 1), {}};
    for (const std::string_view c : parts(e.attribute("when").value(), ';')) g.when.push_back(condition(c));
    return g;
  }

  static Content::Script script(std::string_view type) {
    // Checked while reading, so a misspelt class fails with the file and not when the state is
    // entered.
    if (!ClassEntry::find(type)) throw Error("there is no class " + std::string(type));
    return {std::string(type), {}};
  }

  static Content::State state(const pugi::xml_node& e) {
    Content::State s;
    s.name = e.attribute("name").value();
    s.loops = e.attribute("loops").as_bool();
    s.layer = e.attribute("layer").as_int();
    if (const std::string_view speed = e.attribute("speed").value(); !speed.empty()) {
      double v = 1;
      // A speed that is no number is kept as text in speedBy.
      if (!text::parse(speed, v)) s.speedBy = speed;
      s.speed = float(v);
    }
    events(e.attribute("events").value(), s);
    for (const std::string_view type : split(e.attribute("script").value(), ' ')) s.scripts.push_back(script(type));
    for (const pugi::xml_node child : e.children()) {
      const std::string_view name = child.name();
      if (name == "track") {
        s.tracks.push_back(track(child));
      } else if (name != "go") {
        // Any other element is a script: its name is the class and its attributes are the fields
        // to set. Classes listed in `script` come before these and have no fields.
        s.scripts.push_back(script(name));
        for (const pugi::xml_attribute a : child.attributes())
          s.scripts.back().fields.emplace_back(a.name(), a.value());
      }
    }
    float last = 0;
    for (const auto& t : s.tracks) last = std::max(last, t.keys.back().at);
    if (!s.events.empty()) last = std::max(last, s.events.back().at);
    // Without a `length` the state lasts until its last key or event: a last key at 0.6 and an
    // event at 1.2 give 1.2. With nothing after 0 it is 0.5, and the least is 0.01, so the length
    // is never 0.
    s.length = std::max(e.attribute("length").as_float(last > 0 ? last : 0.5f), 0.01f);
    return s;
  }

  // Goes over the states twice, because a transition may lead to a state further down. `where`
  // holds the state being read, for the message of an Error; it is cleared before the last loop,
  // whose transitions belong to no state and go into `always`.
  void read(std::string_view text) const {
    pugi::xml_document xml;
    keys::parse(xml, text);
    std::string where;
    try {
      const pugi::xml_node root = xml.document_element();
      for (const pugi::xml_node e : root.children("state")) {
        where = e.attribute("name").value();
        into.states.push_back(state(e));
      }
      // Counts along with the same elements as the first loop, so states[i] is the one that `e`
      // was read into.
      size_t i = 0;
      for (const pugi::xml_node e : root.children("state")) {
        where = e.attribute("name").value();
        for (const pugi::xml_node g : e.children("go")) into.states[i].goes.push_back(go(g));
        ++i;
      }
      where.clear();
      for (const pugi::xml_node e : root.children()) {
        if (std::string_view(e.name()) == "go")
          into.always.push_back(go(e));
        else if (std::string_view(e.name()) != "state")
          throw Error("an animator has states and transitions, but no " + quoted(e.name()));
      }
    } catch (const Error& error) {
      throw Error(where.empty() ? error.what() : "state " + quoted(where) + ": " + error.what());
    }
  }
};

Controller::Controller(std::string_view xml, std::string_view folder) : m_content(std::make_unique<Content>()) {
  static uint64_t last = 0;
  // Counted up before use, so the first is 1 and 0 is left to mean no controller.
  m_content->number = ++last;
  m_content->folder = folder;
  if (!xml.empty()) ControllerReader{*m_content}.read(xml);
}
Controller::~Controller() = default;

// The folder is part of the key because the content keeps it, so the same text in two folders
// needs two controllers. They live until the program ends. If reading throws, the entry stays
// null, and the next call with the same text tries again.
Ref<Controller> Controller::read(std::string_view xml, std::string_view folder) {
  static std::map<std::string, std::unique_ptr<Controller>> known;
  auto& one = known[std::string(folder) + "\n" + std::string(xml)];
  if (!one) one = std::make_unique<Controller>(xml, folder);
  return *one;
}

// An empty Controller, with no states, stands in here; the constructor skips the reading when
// there is no text.
[[maybe_unused]] static const int kControllersLoad =
    AssetLoader::add({.type = &typeid(Controller),
                      .endings = {".xml"},
                      .load = [](std::string_view, std::string_view bytes, Bundle& from) -> Thing* {
  return new Controller(bytes, from.name());
},
                      .standIn = [](std::string_view) -> Thing* { return new Controller; },
                      .element = "Animator"});

}  // namespace eng
