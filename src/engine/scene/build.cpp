/*
 * Turns the XML of a scene or template into live objects in two stages. make() creates the objects
 * with their components and lists the components still to fill; fill() works through that list for
 * as long as its time allows. For each component, record() matches attributes and child elements
 * to fields, value() and elements() read them by kind, and leftOut() looks for links that a game's
 * component was not given. The list points into the element tree in m_root, so that tree must stay
 * unchanged until filling ends. Errors become lines in m_problems and the work goes on.
 */
#include "engine/scene/build.h"

#include <algorithm>
#include <chrono>

#include "engine/assets/loader.h"
#include "engine/assets/value.h"
#include "engine/core/text.h"
#include "engine/scene/states.h"
#include "engine/scene/types.h"
#include "engine/ui/touch.h"

namespace eng::scene {

namespace {

// How many of its fields, the first ones, come from the engine's class that a game's component stands on.
size_t engineFields(Component& c) {
  // The engine's class lists its fields on the same object, and their number tells record() where
  // the game's own fields start. Without an entry the result is 0, so all fields count as the
  // game's.
  const ClassEntry* entry = engineBaseOf(typeid(c));
  Fields fields;
  if (entry) entry->fields(dynamic_cast<void*>(&c), fields);
  return fields.list.size();
}

// What a link may mean on an object: itself, or its components of the right class. The probe is the link or an entry.
std::vector<Thing*> fitting(const Field& probe, Object& o) {
  // Trying is also writing: a success leaves its value in the probe. Callers must therefore set
  // the field again once they know which match is meant.
  if (probe.type->set(probe.data, &o)) return {&o};
  std::vector<Thing*> all;
  for (Component* c : o.components())
    if (probe.type->set(probe.data, c)) all.push_back(c);
  return all;
}

// "own/veil" in a template means the picture of whichever folder's scene uses it.
constexpr std::string_view kOwn = "own/";

// Finds a template object in a folder's bundle. "common/Row" means "Row" in the folder "common",
// while plain "Row" is looked for in the folder passed in. Null when the folder has no bundle or
// the bundle no such object.
Thing* shared(std::string_view folder, std::string_view name) {
  const size_t slash = name.find('/');
  if (slash != name.npos) folder = name.substr(0, slash);
  const Ref<Bundle> bundle = Bundle::folder(folder);
  name.remove_prefix(slash == name.npos ? 0 : slash + 1);
  return bundle && bundle->has<Object>(name) ? bundle->get<Object>(name).get() : nullptr;
}

int fixedCount(const Field& list) {  // how many entries it must have; 0: any number
  if (list.mark > 0) return list.mark;
  const size_t n = list.type->count(list.data);
  // The list itself is asked: if it refuses to grow by one, its present size is fixed. If it
  // agrees, it is shrunk back, but its entries may have moved, so pointers to them from before the
  // call must not be used again.
  if (!list.type->resize(list.data, n + 1)) return int(n);
  list.type->resize(list.data, n);
  return 0;
}

// "m_veil" is looked for as "veil", the name that an object or asset would have.
std::string_view plainName(std::string_view field) { return field.starts_with("m_") ? field.substr(2) : field; }

bool isLinks(const Field& f) { return f.type->kind == FieldType::List && f.type->item->kind == FieldType::Link; }

std::string quoted(std::string_view text) { return "'" + std::string(text) + "'"; }

}  // namespace

// m_problems has to be declared before m_root in the class, since read() already reports into it
// while m_root is being initialised.
Build::Build(std::string_view folder, std::string_view file, std::string_view xml, When when)
    : m_problems{std::string(file), {}}, m_root(read(folder, xml, m_problems)), m_when(when) {
  if (!m_root.name.empty() && m_root.name != "scene" && !m_root.isObject())
    m_problems.add("/", "the root is neither a scene nor an object but " + m_root.name);
}

void Build::make(Ref<Object> parent) {
  if (m_root.isObject()) m_tops.emplace_back(object(m_root, parent.get()));
  if (m_root.name == "scene")
    for (const Element& e : m_root.children) {
      if (e.isObject())
        m_tops.emplace_back(object(e, parent.get()));
      else
        m_problems.add("/", e.name + " stands outside every object");
    }
  // These lists can only be made once every object stands. Paths that start with `/` and searches
  // by class go through them, so fill() must come after make().
  for (const Ref<Object>& o : m_tops) m_around.tops.push_back(o.get());
  for (const Part& p : m_parts) m_around.components.push_back(p.component);
}

Object& Build::object(const Element& e, Object* parent) {
  const Attribute* name = e.find("name");
  // A missing name is reported but does not stop the build: the object is made as "?", so its
  // components and children are still checked.
  if (!name || name->value.empty()) m_problems.add(parent ? parent->path() : "/", "an object needs a name");
  Object& o = world::make(name ? name->value : "?", parent);
  // The parent's layer is only the start; place() may replace it with the element's own.
  if (parent) o.layer = parent->layer;
  for (const Element& child : e.children) {
    if (child.isObject()) continue;
    const ClassEntry* entry = ClassEntry::find(child.name);
    Thing* made = entry ? entry->make() : nullptr;
    auto* c = dynamic_cast<Component*>(made);
    if (!c) {
      m_problems.add(o.path(), entry ? child.name + " is no component" : "there is no class " + child.name);
      // The class exists but makes something other than a component, which nobody has taken over
      // yet, so it is deleted here. For an unknown class this deletes null, which does nothing.
      delete made;
      continue;
    }
    world::add(o, c);
    m_parts.push_back({c, &child, e.find("size") || e.find("anchors")});
  }
  // This has to come before the children are made, because they copy this object's layer, which
  // place() may still change.
  place(e, o);
  for (const Element& child : e.children)
    if (child.isObject()) object(child, &o);
  return o;
}

void Build::place(const Element& e, Object& o) {
  const auto numbers = [&](const Attribute& a, size_t least, size_t most) {
    std::vector<float> all;
    for (const std::string_view part : split(a.value, ' ')) {
      double v = 0;
      if (text::parse(part, v)) all.push_back(float(v));
    }
    // The last comparison catches parts that are no numbers: "1 x 3" has three parts but only two
    // were parsed.
    if (all.size() < least || all.size() > most || all.size() != split(a.value, ' ').size()) {
      m_problems.add(o.path(), a.name + ": " + quoted(a.value) + " should be " + std::to_string(least) +
                                   (most > least ? " to " + std::to_string(most) : "") + " numbers");
      // Callers index the result without checking, so after an error it still gets as many entries
      // as they could ask for.
      all.assign(most, 0);
    }
    return all;
  };
  // Size and position are only remembered in the loop and applied after it, since they depend on
  // the anchors and attributes may be written in any order.
  const Attribute *at = nullptr, *size = nullptr;
  for (const Attribute& a : e.attributes) {
    if (a.name == "name") continue;
    if (a.name == "at" || a.name == "anchored") {
      at = &a;
    } else if (a.name == "size") {
      size = &a;
    } else if (a.name == "angles") {
      const auto v = numbers(a, 1, 3);
      // One number is a turn about z, so "45" gives (0, 0, 45); with two, z stays 0.
      o.setAngles(v.size() == 1 ? Vec3{0, 0, v[0]} : Vec3{v[0], v[1], v.size() > 2 ? v[2] : 0});
    } else if (a.name == "scale") {
      const auto v = numbers(a, 1, 3);
      // One number scales x and y alike: "2" gives (2, 2, 1), and "2 3" gives (2, 3, 1).
      o.setScale({v[0], v.size() > 1 ? v[1] : v[0], v.size() > 2 ? v[2] : 1});
    } else if (a.name == "pivot") {
      const auto v = numbers(a, 2, 2);
      o.setPivot({v[0], v[1]});
    } else if (a.name == "anchors") {
      const auto v = numbers(a, 4, 4);
      o.setAnchors({v[0], v[1]}, {v[2], v[3]});
    } else if (a.name == "tag") {
      o.tag = a.value;
    } else if (a.name == "layer") {
      o.layer = int(numbers(a, 1, 1)[0]);
    } else if (a.name == "active" && (a.value == "true" || a.value == "false")) {
      o.setActive(a.value == "true");
    } else {
      m_problems.add(o.path(), a.name == "active" ? "active: " + quoted(a.value) + " is neither true nor false"
                                                  : "an object has no " + a.name);
    }
  }
  // Along a stretched side the size is what the object is larger than the stretch.
  const Vec2 min = o.anchorMin(), max = o.anchorMax();
  if (size) {
    const auto v = numbers(*size, 2, 2);
    o.setGrow({v[0], v[1]});
  } else if (min != max) {
    // Without a size, a stretched side fits its stretch exactly and the other keeps what it had.
    // Anchors "0 0 1 0" set the x part to 0 and leave y alone.
    o.setGrow({min.x == max.x ? o.grow().x : 0, min.y == max.y ? o.grow().y : 0});
  }
  if (!at) return;
  const auto v = numbers(*at, 2, 3);
  const Vec3 to{v[0], v[1], v.size() > 2 ? v[2] : 0};
  // Only "at" on an element without anchors is a plain position. "anchored", or "at" together with
  // anchors, is measured from the anchors below.
  if (at->name == "at" && !e.find("anchors")) return o.setPos(to);
  // setAnchored() takes x and y only, so z goes in first through setPos() with x and y unchanged.
  o.setPos({o.pos().x, o.pos().y, to.z});
  o.setAnchored({to.x, to.y});
}

bool Build::fill(double secs) {
  using clock = std::chrono::steady_clock;
  const auto end = clock::now() + std::chrono::duration<double>(secs);
  while (m_filled < m_parts.size()) {
    // The index moves on before the component is filled, so none is filled twice. At least one is
    // done in each call, so even 0 seconds makes progress.
    component(m_parts[m_filled++]);
    // Time is checked between components only, so one slow component can overrun it. After the
    // last one the answer is true however late it is.
    if (m_filled < m_parts.size() && clock::now() > end) return false;
  }
  return true;
}

// Without parts there is nothing to wait for, and 1 also avoids dividing 0 by 0.
float Build::progress() const { return m_parts.empty() ? 1 : float(m_filled) / float(m_parts.size()); }

void Build::component(const Part& part) {
  Component& c = *part.component;
  const bool ofGame = !isOfEngine(typeid(c));
  Spot spot{part, part.element->name, part.element->folder, ofGame};
  record(fieldsOf(c), part.element, spot, ofGame ? engineFields(c) : 0);
  // Sizes written in the file win. Otherwise they are set after record(), because a label's text
  // has to be filled in before the object can be as large as it.
  if (part.sized) return;
  if (auto* image = dynamic_cast<Image*>(&c)) image->nativeSize();
  // An Image or Touch on the same object needs the object's own size, so the label does not shrink
  // it to the text.
  if (dynamic_cast<Label*>(&c) && !c.object().get<Image>() && !c.object().get<Touch>())
    c.object().setSize({});  // as large as its text
}

// An element's attributes and children go into the fields of their names; then what was left out is looked for.
void Build::record(const Fields& fields, const Element* e, const Spot& spot, size_t engines) {
  // False inside nested records, where "enabled" and states have no meaning, and also when e is
  // null, as leftOut() passes it for a record that was not written at all.
  const bool whole = e == spot.part.element;
  std::vector<bool> given(fields.list.size());
  const auto known = [&](std::string_view name) -> const Field* {
    const Field* f = fields.find(name);
    // The position comes from pointer arithmetic, which needs find() to return an element of this
    // very list.
    if (f) given[size_t(f - fields.list.data())] = true;
    return f;
  };
  const auto inside = [&](std::string_view name, const std::string* folder) {
    return Spot{spot.part, spot.field + "." + std::string(name), folder, spot.ofGame};
  };
  if (e) {
    for (const Attribute& a : e->attributes) {
      if (const Field* f = known(a.name))
        value(*f, a.value, inside(a.name, a.folder));
      else if (whole && a.name == "enabled" && (a.value == "true" || a.value == "false"))
        spot.part.component->setEnabled(a.value == "true");
      else
        problem(inside(a.name, nullptr), "there is no such field");
    }
    bool strange = false;
    for (size_t i = 0; i < e->children.size(); ++i) {
      const std::string& name = e->children[i].name;
      const auto same = [&](const Element& other) { return other.name == name; };
      const auto begin = e->children.begin();
      // Repeated names are one list: with three children called "m_vecPrize", the first hands all
      // three to elements() and the other two are passed over.
      if (std::any_of(begin, begin + long(i), same)) continue;  // taken with the first of its name
      const Field* f = known(name);
      if (f) {
        std::vector<const Element*> all;
        for (const Element& child : e->children)
          if (same(child)) all.push_back(&child);
        elements(*f, all, inside(name, e->children[i].folder));
      } else if (whole && dynamic_cast<HoldsStates*>(spot.part.component)) {
        strange = true;
      } else {
        problem(inside(name, nullptr), "there is no such field");
      }
    }
    if (strange) states(*e, spot);
  }
  // Runs after everything written has been marked in `given`. Only the game's own fields are
  // searched for; the engine's may stay empty.
  for (size_t i = 0; i < fields.list.size(); ++i) {
    const Field& f = fields.list[i];
    if (!given[i] && spot.ofGame && i >= engines) leftOut(f, inside(f.name, spot.folder));
    // A marked list must have exactly that many entries, whether it was written or left out.
    if (f.mark > 0 && f.type->kind == FieldType::List && f.type->count(f.data) != size_t(f.mark))
      problem(inside(f.name, nullptr),
              std::to_string(f.type->count(f.data)) + " entries instead of " + std::to_string(f.mark));
  }
}

// States, tracks and transitions stand inside the component that plays them.
void Build::states(const Element& e, const Spot& spot) {
  Element inner{e.name, {}, {}, {}, e.folder};
  const Fields fields = fieldsOf(*spot.part.component);
  // Children with a field of their name were already filled by record(). The others go back into
  // XML text, with the component's name around them, for readStates().
  for (const Element& child : e.children)
    if (!fields.find(child.name)) inner.children.push_back(child);
  try {
    // This cast cannot fail, because record() only comes here after the same cast has succeeded.
    dynamic_cast<HoldsStates&>(*spot.part.component).readStates(write(inner), *e.folder);
  } catch (const Error& error) {
    problem(spot, error.what());
  }
}

// Picks the reader by the field's kind. The readers throw on bad text, and here that becomes a
// problem with the field's path, so the next field is still read.
void Build::value(const Field& f, std::string_view text, const Spot& spot) {
  try {
    if (f.type->kind == FieldType::Link)
      link(f, text, spot);
    else if (isLinks(f))
      links(f, text, spot);
    else if (f.type->kind == FieldType::Event)
      events(f, text, spot);
    else
      readValue(f, text);
  } catch (const Error& error) {
    problem(spot, error.what());
  }
}

// A field written as elements: a record, a list's entries, or a text too long for an attribute.
void Build::elements(const Field& f, const std::vector<const Element*>& all, const Spot& spot) {
  const auto one = [&](const Field& to, const Element& e, const Spot& at) {
    // Only a record has inner fields to go down into; anything else is read from the element's
    // text as if it were an attribute.
    if (to.type->kind != FieldType::Record) return value(to, e.text, at);
    Fields fields;
    to.type->fields(to.data, fields);
    record(fields, &e, at, 0);
  };
  if (f.type->kind != FieldType::List) {
    // The repetition is reported, yet the first element is still used. `all` has at least one
    // entry, as record() collects it from a child that exists.
    if (all.size() > 1) problem(spot, "stands there " + std::to_string(all.size()) + " times");
    return one(f, *all[0], spot);
  }
  // A list of fixed size refuses another number. It then stays as it was, and the message gives
  // the size it has.
  if (!f.type->resize(f.data, all.size()))
    return problem(spot, std::to_string(all.size()) + " entries instead of " + std::to_string(f.type->count(f.data)));
  for (size_t i = 0; i < all.size(); ++i) {
    const Spot at{spot.part, spot.field + "[" + std::to_string(i) + "]", all[i]->folder, spot.ofGame};
    one({f.name, f.type->at(f.data, i), f.type->item}, *all[i], at);
  }
}

// Tries, in order, the asset named like the field, the only component of a game's class in this
// file, and objects of that name below. Fields that are not links keep their defaults, and links
// that already hold something stay.
void Build::leftOut(const Field& f, const Spot& spot) {
  if (f.type->kind == FieldType::Record) {
    Fields fields;
    f.type->fields(f.data, fields);
    return record(fields, nullptr, spot, 0);
  }
  // A list that comes with empty places expects to be written. An empty list is accepted, and a
  // marked one is checked by record().
  if (isLinks(f) && f.mark == 0 && f.type->count(f.data) > 0 && !f.type->get(f.type->at(f.data, 0)))
    return problem(spot, "left out, and it has " + std::to_string(f.type->count(f.data)) + " places");
  if (f.type->kind != FieldType::Link || f.type->get(f.data)) return;

  const std::type_info& target = *f.type->target;
  const std::string_view name = plainName(f.name);
  if (isA(target, typeid(Asset))) {
    const Ref<Thing> found = assets::find(*spot.folder, name, target);
    if (found && f.type->set(f.data, found.get())) return note(f, "left out: named like the field");
    return problem(spot, "left out, and there is no " + typeName(target) + " " + quoted(name));
  }
  if (!isOfEngine(target)) {
    // A copy is needed, since the next line removes the component itself and ofClass() returns its
    // stored list.
    auto all = ofClass(target);
    std::erase(all, spot.part.component);
    if (all.size() == 1 && f.type->set(f.data, all[0])) return note(f, "left out: the only one of its class");
  }
  // Searches level by level, so the nearest match wins: for "m_text" a child "text" hides another
  // "text" further down. Two matches on one level are an error, not a choice.
  std::vector<Object*> level{&spot.part.component->object()};
  while (!level.empty()) {
    std::vector<Object*> next;
    std::vector<Thing*> fit;
    for (const Object* o : level)
      for (Object* child : world::below(*o)) {
        next.push_back(child);
        if (child->name != name) continue;
        for (Thing* t : fitting(f, *child)) fit.push_back(t);
      }
    if (fit.size() > 1) {
      // fitting() has left its last match in the field; it is cleared so that no arbitrary one
      // stays linked.
      f.type->set(f.data, nullptr);
      return problem(spot,
                     "left out, and " + std::to_string(fit.size()) + " could be meant below, called " + quoted(name));
    }
    if (fit.size() == 1) {
      f.type->set(f.data, fit[0]);
      return note(f, "left out: named like the field");
    }
    level = std::move(next);
  }
  f.type->set(f.data, nullptr);
  problem(spot, "left out, and nothing called " + quoted(name) + " below is a " + typeName(target) +
                    ". Empty on purpose is \"none\"");
}

// Answers are kept per class, so this must not be asked before make() has finished the component
// list. The returned reference stays valid when other classes are added, as map entries do not
// move.
const std::vector<Thing*>& Build::ofClass(const std::type_info& target) {
  const auto known = m_ofClass.find(target);
  if (known != m_ofClass.end()) return known->second;
  auto& all = m_ofClass[target];
  std::map<std::type_index, bool> fits;
  for (Component* c : m_around.components) {
    // isA() is asked once per actual class, not once per component.
    const auto [it, fresh] = fits.try_emplace(typeid(*c));
    if (fresh) it->second = isA(typeid(*c), target);
    if (it->second) all.push_back(c);
  }
  return all;
}

std::vector<Object*> Build::objects(std::string_view path, const Spot& spot) const {
  auto found = objectsAt(path, spot.part.component->object(), m_around.tops);
  // Only paths from the top may reach other open scenes, and only when nothing in this file fits.
  // A template for later stays within its own objects.
  if (found.empty() && path.starts_with('/') && m_when == Now)  // what another scene keeps for all
    found = objectsAt(path, spot.part.component->object(), world::tops());
  return found;
}

void Build::link(const Field& f, std::string_view text, const Spot& spot) {
  const std::type_info& target = *f.type->target;
  if (text == "none") {
    f.type->set(f.data, nullptr);
    return;
  }
  if (text.empty()) throw Error("the link is empty. On purpose it is \"none\"");
  if (isA(target, typeid(Asset))) {
    // "own/" goes by the folder of the root element, other names by the folder of the element
    // being read.
    const Ref<Thing> found = text.starts_with(kOwn) ? assets::find(*m_root.folder, text.substr(kOwn.size()), target)
                                                    : assets::find(*spot.folder, text, target);
    if (!found || !f.type->set(f.data, found.get()))
      throw Error("there is no " + typeName(target) + " " + quoted(text));
    return;
  }
  auto found = objects(text, spot);
  if (found.empty())  // a template in a file of its own
    if (auto* shape = dynamic_cast<Object*>(shared(*spot.folder, text))) found.push_back(shape);
  if (found.empty()) throw Error("there is no object " + quoted(text));
  std::vector<Thing*> fit;
  for (Object* o : found)
    for (Thing* t : fitting(f, *o)) fit.push_back(t);
  // Set anew because fitting() wrote into the field while trying. With none or several matches it
  // becomes null before the error is thrown.
  f.type->set(f.data, fit.size() == 1 ? fit[0] : nullptr);
  if (fit.empty()) throw Error(quoted(text) + " has no " + typeName(target));
  if (fit.size() > 1) throw Error(std::to_string(fit.size()) + " could be meant by " + quoted(text));
}

void Build::links(const Field& f, std::string_view text, const Spot& spot) {
  const FieldType& list = *f.type;
  const std::type_info& target = *list.item->target;
  const bool ofAssets = isA(target, typeid(Asset));
  std::vector<Ref<Thing>> all;
  for (const std::string_view part : split(text, '|')) {
    // The first entry serves as a scratch place for trying links, so the list needs at least one.
    // The real entries are written at the end.
    if (list.count(f.data) == 0) list.resize(f.data, 1);
    const Field probe{f.name, list.at(f.data, 0), list.item};  // anew for each: fixedCount moves the entries
    const size_t before = all.size();
    // "a|none|b" gives three entries with an empty one in the middle; "none" counts towards the
    // size of the list.
    if (part == "none") {
      all.emplace_back();
    } else if (part.find('*') == part.npos) {
      link(probe, part, spot);
      all.emplace_back(list.item->get(probe.data));
    } else if (ofAssets) {
      const bool isOwn = part.starts_with(kOwn);
      for (const Ref<Thing>& t : assets::matching(isOwn ? *m_root.folder : *spot.folder,
                                                  part.substr(isOwn ? kOwn.size() : 0), target, fixedCount(f)))
        all.push_back(t);
    } else {
      for (Object* o : objects(part, spot))
        for (Thing* t : fitting(probe, *o)) all.emplace_back(t);
    }
    // A pattern that matches nothing is an error, so the list cannot silently come out shorter.
    if (all.size() == before) throw Error("nothing fits " + quoted(part));
  }
  // The final size is only known now that all parts are read. Filling from `all` also overwrites
  // the scratch value in the first entry.
  if (!list.resize(f.data, all.size()))
    throw Error(std::to_string(all.size()) + " entries instead of " + std::to_string(list.count(f.data)));
  for (size_t i = 0; i < all.size(); ++i)
    if (!list.item->set(list.at(f.data, i), all[i].get())) throw Error("an entry is no " + typeName(target));
}

void Build::events(const Field& f, std::string_view text, const Spot& spot) {
  Component& owner = *spot.part.component;
  for (const Call& call : parseCalls(text)) {
    if (call.type.empty()) throw Error(quoted(call.method) + " needs its class: Class." + call.method);
    const Arg* arg = call.hasArg ? &call.arg : nullptr;
    Thing* target = nullptr;
    try {
      // Only Missing is caught. When several targets could be meant, the Error goes on to value(),
      // as a wider search would not settle it.
      target = &targetOf(call, owner.object(), m_around);
    } catch (const Missing&) {  // what a shared template calls may stand in its scene, or in another one
      if (m_when == Now) target = &targetOf(call, owner.object(), {world::tops(), world::components()});
    }
    // With no target yet, the call is bound as text, such as "/Sounds:SoundSource.play", with the
    // owner's object as its starting point.
    const std::string late = (call.path.empty() ? "" : call.path + ":") + call.type + "." + call.method;
    if (!(target ? world::bindEvent(owner, f, *target, call.method, arg)
                 : world::bindEvent(owner, f, owner.object(), late, arg)))
      throw Error(call.type + " has no method " + call.method);
  }
  // Noted only when every call was bound; an error above leaves the method before this.
  note(f, text);
}

void Build::problem(const Spot& spot, std::string_view what) {
  m_problems.add(spot.part.component->object().path() + ", " + spot.field, what);
}

void Build::note(const Field& f, std::string_view text) { m_notes.emplace_back(f.data, text); }

}  // namespace eng::scene
