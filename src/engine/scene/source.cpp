/*
 * Turns the XML of a scene or template into a tree of plain elements, and such a tree back into
 * XML. Within a reader, element() works out repeats and one() copies a node with its children. For
 * a `use`, shared() starts another reader one level deeper, and merge() lays what the scene wrote
 * over the result. Each reader has its own folder, counts and path, but they all share one
 * Problems, so reading goes on after an error and the errors gather there.
 */
#include "engine/scene/source.h"

#include <algorithm>
#include <pugixml.hpp>
#include <set>
#include <sstream>

#include "engine/assets/asset.h"
#include "engine/assets/value.h"
#include "engine/core/text.h"

namespace eng::scene {

namespace {

// Templates that use each other in a circle would recurse without end. A file read at this depth
// may use no other, so an honest chain of that length is reported as a circle too.
constexpr int kDeepestUse = 20;

// Digits alone: a sign or an empty text fails, so "{}" and "{-1}" stay as they are written.
bool isWhole(std::string_view s) { return !s.empty() && s.find_first_not_of("0123456789") == s.npos; }

// Reads one file, and those that it uses, into elements.
class SourceReader {
 public:
  SourceReader(std::string_view folder, Problems& problems, int depth)
      : m_folder(folderNamed(folder)), m_problems(problems), m_depth(depth) {}

  Element file(std::string_view xml) {
    pugi::xml_document parsed;
    if (const auto result = parsed.load_buffer(xml.data(), xml.size()); !result) {
      const auto line = std::count(xml.begin(), xml.begin() + std::min(result.offset, ptrdiff_t(xml.size())), '\n') + 1;
      m_problems.add("line " + std::to_string(line), result.description());
      return {};
    }
    std::vector<Element> all;
    element(parsed.document_element(), all, false);
    // A root object may have a `repeat` itself: just its first copy is kept, and a count of 0
    // leaves none.
    return all.empty() ? Element{} : std::move(all[0]);
  }

 private:
  // Adds the element, or as many as its `repeat` says.
  void element(const pugi::xml_node& from, std::vector<Element>& into, bool inComponent) {
    const bool object = std::string_view(from.name()) == "object";
    // Only objects and what lies inside a component can be repeated. On a component itself
    // `repeat` is an attribute like any other.
    const pugi::xml_attribute repeat = object || inComponent ? from.attribute("repeat") : pugi::xml_attribute();
    if (!repeat) return one(from, into, inComponent);
    int64_t count = 0, columns = 0;
    if (!text::parse(filled(repeat.value()), count) || count < 0 || count > 10000)
      m_problems.add(place(from), "repeat: '" + std::string(repeat.value()) + "' is no number of rows");
    if (const pugi::xml_attribute c = from.attribute("columns");
        c && (!text::parse(filled(c.value()), columns) || columns < 1))
      m_problems.add(place(from), "columns: '" + std::string(c.value()) + "' is no number of columns");
    const auto step = numbers(from, "step");
    // Added only after `repeat`, `columns` and `step` are filled in, so a "{1}" in those counts
    // the repeats further out, not this one.
    m_counts.push_back(0);
    for (int i = 0; i < count; ++i) {
      m_counts.back() = i;
      const size_t before = into.size();
      one(from, into, inComponent);
      if (step.empty() || into.size() == before) continue;
      // With 3 columns, copy 4 comes to column 1 of row 1. Without columns both numbers are the
      // copy's own, so a step of "10 5" puts copy 2 at 20 and 10 from the start, on a diagonal.
      const int column = columns ? i % int(columns) : i, row = columns ? i / int(columns) : i;
      // Moved only once one() is done, so that a position which comes from a used template is the
      // one that shifts.
      move(into.back(), step[0] * float(column), step.size() > 1 ? step[1] * float(row) : 0);
    }
    m_counts.pop_back();
  }

  void one(const pugi::xml_node& from, std::vector<Element>& into, bool inComponent) {
    Element e;
    e.name = from.name();
    e.folder = m_folder;
    const bool object = e.isObject();
    std::string used;
    for (const pugi::xml_attribute a : from.attributes()) {
      const std::string_view name = a.name();
      // Without a `repeat` beside them, `columns` and `step` are kept as ordinary attributes.
      if ((object || inComponent) && (name == "repeat" || name == "columns" || name == "step") &&
          from.attribute("repeat"))
        continue;
      if (object && name == "use")
        used = filled(a.value());
      else if (!object || name != "ownAssets")
        e.attributes.push_back({std::string(name), filled(a.value()), m_folder});
    }
    if (object) {
      // The path grows before the children are read, so that their problems name this object.
      const Attribute* name = e.find("name");
      m_path.push_back(name ? name->value : "?");
    }
    for (const pugi::xml_node child : from.children()) {
      if (child.type() == pugi::node_element)
        element(child, e.children, !object && e.name != "scene");
      else if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata)
        e.text += filled(child.value());
    }
    if (!used.empty()) {
      // The children above were read with this reader's counts and folder; only then are they laid
      // over the template.
      Element base = shared(used, from.attribute("ownAssets").as_bool());
      merge(base, std::move(e));
      e = std::move(base);
    }
    if (object) m_path.pop_back();
    into.push_back(std::move(e));
  }

  Element shared(std::string_view name, bool ownAssets) {
    // The first slash parts folder from file: "shop/list/row" is "list/row.xml" in "shop". Without
    // a slash the file is sought in this reader's folder.
    const size_t slash = name.find('/');
    const std::string folder(slash == name.npos ? *m_folder : name.substr(0, slash));
    const std::string file = std::string(slash == name.npos ? name : name.substr(slash + 1)) + ".xml";
    const Ref<Bundle> bundle = Bundle::folder(folder);
    // Stands in for a template that can't be had, so that merge() still has an object to put the
    // scene's own parts on.
    Element empty{"object", {}, {}, {}, m_folder};
    if (m_depth >= kDeepestUse) {
      m_problems.add(join(), "use: '" + std::string(name) + "' uses itself");
      return empty;
    }
    try {
      if (!bundle) throw Error("there is no folder " + folder);
      // With `ownAssets` the template is read as if it lay in this folder, which also holds for
      // any `use` without a slash inside it. The new reader has no counts, so a "{1}" in the
      // template does not see the repeats around its use.
      Element e = SourceReader(ownAssets ? *m_folder : folder, m_problems, m_depth + 1).file(bundle->read(file));
      if (e.isObject()) return e;
      m_problems.add(join(), "use: '" + std::string(name) + "' holds no object");
    } catch (const Error& error) {
      m_problems.add(join(), "use: '" + std::string(name) + "': " + error.what());
    }
    return empty;
  }

  // What a scene writes below a template's object changes the part of the same name, or comes as an addition.
  static void merge(Element& base, Element&& over) {
    for (Attribute& a : over.attributes) {
      const auto same = std::find_if(base.attributes.begin(), base.attributes.end(),
                                     [&](const Attribute& b) { return b.name == a.name; });
      // The attribute is replaced as a whole, so its folder changes along with its value.
      if (same == base.attributes.end())
        base.attributes.push_back(std::move(a));
      else
        *same = std::move(a);
    }
    // Blank text does not count, or the line breaks between a scene's elements could wipe out the
    // template's text.
    if (over.text.find_first_not_of(" \n\t\r") != std::string::npos) base.text = std::move(over.text);
    const size_t own = base.children.size();
    // Each of the template's children is matched once at most, in order: of three like-named
    // components over a template with two, the first two change those and the third is added.
    // Added ones lie beyond `own` and are not matched.
    std::vector<bool> taken(own);
    for (Element& child : over.children) {
      size_t i = 0;
      while (i < own && (taken[i] || !sameNamed(base.children[i], child))) ++i;
      if (i == own) {
        base.children.push_back(std::move(child));
      } else {
        taken[i] = true;
        merge(base.children[i], std::move(child));
      }
    }
  }
  static bool sameNamed(const Element& a, const Element& b) {
    if (a.name != b.name) return false;
    if (!a.isObject()) return true;
    const Attribute *x = a.find("name"), *y = b.find("name");
    // Objects without a name match nothing, so they are additions.
    return x && y && x->value == y->value;
  }

  void move(Element& e, float x, float y) {
    // Shifts the first `at` or `anchored` and leaves a third part alone: "10 20 5" moved by 30 and
    // 0 becomes "40 20 5". An element with neither starts from 0 0.
    for (Attribute& a : e.attributes) {
      if (a.name != "at" && a.name != "anchored") continue;
      auto parts = split(a.value, ' ');
      double from[2] = {0, 0};
      for (size_t i = 0; i < 2 && i < parts.size(); ++i) text::parse(parts[i], from[i]);
      std::string moved = text::number(from[0] + x) + ' ' + text::number(from[1] + y);
      if (parts.size() > 2) moved += ' ' + std::string(parts[2]);
      a.value = std::move(moved);
      return;
    }
    e.attributes.push_back({"at", text::number(x) + ' ' + text::number(y), m_folder});
  }

  // "{1}" counts from 1 and "{01}" in two digits, "{red|green}" takes turns; "{^1}" means the repeat around this one.
  std::string filled(std::string_view s) {
    if (m_counts.empty() || s.find('{') == s.npos) return std::string(s);
    std::string out;
    while (true) {
      // Without an opening brace the second search starts at the end and fails, so one check
      // covers both a missing "{" and a missing "}".
      const size_t open = s.find('{'), close = s.find('}', open == s.npos ? s.size() : open);
      out += s.substr(0, close == s.npos ? s.npos : open);
      if (close == s.npos) return out;
      std::string_view inside = s.substr(open + 1, close - open - 1);
      size_t outwards = 0;
      while (inside.starts_with('^')) inside.remove_prefix(1), ++outwards;
      const bool turns = inside.find('|') != inside.npos;
      if ((turns || isWhole(inside)) && outwards < m_counts.size()) {
        const int count = m_counts[m_counts.size() - 1 - outwards];
        out += turns ? turn(inside, count) : counted(inside, count);
      } else {
        // What is no counter, such as "{name}", or has more "^" than there are repeats around it,
        // stays with its braces.
        out += s.substr(open, close - open + 1);
      }
      s.remove_prefix(close + 1);
    }
  }
  // The text gives both the first number and the least width: "{01}" is "09" in the ninth copy and
  // "10" in the tenth.
  static std::string counted(std::string_view from, int count) {
    int64_t first = 0;
    text::parse(from, first);
    std::string number = std::to_string(first + count);
    if (from.size() > number.size()) number.insert(0, from.size() - number.size(), '0');
    return number;
  }
  // Count 4 of "a|b|c" leaves 4 % 3 = 1 choice to skip, which gives "b".
  static std::string turn(std::string_view choices, int count) {
    const int n = int(std::count(choices.begin(), choices.end(), '|')) + 1;
    for (int skip = count % n; skip > 0; --skip) choices.remove_prefix(choices.find('|') + 1);
    return std::string(choices.substr(0, choices.find('|')));
  }

  std::vector<float> numbers(const pugi::xml_node& from, const char* attribute) {
    std::vector<float> all;
    const std::string value = filled(from.attribute(attribute).value());
    for (const std::string_view part : split(value, ' ')) {
      double v = 0;
      if (!text::parse(part, v))
        m_problems.add(place(from), std::string(attribute) + ": '" + std::string(part) + "' is no number");
      // A bad part still takes its place, so that a second number is not mistaken for the first.
      all.push_back(float(v));
    }
    return all;
  }

  std::string join() const {
    std::string s;
    for (const std::string& name : m_path) s += (s.empty() ? "" : "/") + name;
    return s.empty() ? "/" : s;
  }
  std::string place(const pugi::xml_node& at) const {
    const std::string here = join();
    const char* name = at.attribute("name").value();
    // element() reports before the object is on the path, so its name is added here, unless the
    // path already ends in it.
    return m_path.empty() ? name : *name && m_path.back() != name ? here + "/" + name : here;
  }

  const std::string* m_folder;
  Problems& m_problems;
  int m_depth;
  std::vector<int> m_counts;  // of the repeats around the current element, the innermost last
  std::vector<std::string> m_path;
};

}  // namespace

const Attribute* Element::find(std::string_view attribute) const {
  for (const Attribute& a : attributes)
    if (a.name == attribute) return &a;
  return nullptr;
}

void Problems::add(std::string_view where, std::string_view what) {
  lines.push_back(file + ": " + std::string(where) + ": " + std::string(what));
}

const std::string* folderNamed(std::string_view name) {
  // Never freed, and a set does not move its entries, so the pointers in elements stay good and
  // equal names give equal pointers.
  static auto& all = *new std::set<std::string, std::less<>>;
  const auto it = all.find(name);
  return &*(it == all.end() ? all.emplace(name).first : it);
}

Element read(std::string_view folder, std::string_view xml, Problems& problems) {
  return SourceReader(folder, problems, 0).file(xml);
}

// Text goes before the children, wherever it stood between them, and the folders are not written.
std::string write(const Element& e) {
  const auto build = [](const auto& self, const Element& from, pugi::xml_node to) -> void {
    to.set_name(from.name.c_str());
    for (const Attribute& a : from.attributes) to.append_attribute(a.name.c_str()).set_value(a.value.c_str());
    if (!from.text.empty()) to.append_child(pugi::node_pcdata).set_value(from.text.c_str());
    for (const Element& child : from.children) self(self, child, to.append_child(pugi::node_element));
  };
  pugi::xml_document xml;
  build(build, e, xml.append_child(pugi::node_element));
  std::ostringstream out;
  xml.save(out, "", pugi::format_raw | pugi::format_no_declaration);
  return out.str();
}

}  // namespace eng::scene
