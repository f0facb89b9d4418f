/*
 * Reads the short texts that name objects and calls, and carries such calls out. parseCalls() cuts
 * a text into calls with a path, a class, a method and an argument; targetOf() finds the one thing
 * a call means, using objectsAt() for its path; run() does both the search and the call against
 * the open world. Errors are thrown, with Missing kept apart so that a caller can search elsewhere
 * or wait.
 */
#include "engine/scene/calls.h"

#include "engine/assets/value.h"
#include "engine/core/registry.h"
#include "engine/core/text.h"
#include "engine/core/world.h"
#include "engine/scene/types.h"

namespace eng::scene {

namespace {

Arg argOf(std::string_view text) {
  Arg a{0, std::string(text)};
  if (text == "true")
    a.number = 1;
  else
    text::parse(text, a.number);
  return a;
}

Call parseCall(std::string_view text) {
  Call call;
  // The argument is cut off first, since it may hold colons and dots that would mislead the
  // searches for path and class below.
  if (text.ends_with(')')) {  // the last pair of brackets; names may hold some, as "Lantern (1)"
    size_t open = text.size() - 1;
    for (int depth = 0; open > 0; --open) {
      depth += text[open] == ')' ? 1 : text[open] == '(' ? -1 : 0;
      if (depth == 0) break;
    }
    const std::string_view arg = text.substr(open + 1, text.size() - open - 2);
    // Empty brackets count as no argument: "A.play()" and "A.play" are the same call.
    call.hasArg = !arg.empty();
    if (call.hasArg) call.arg = argOf(arg);
    // If no opening bracket matches, `open` ends at 0 and nothing is left of the text, so the
    // check at the end throws.
    text = text.substr(0, open);
  }
  size_t colon = text.rfind(':');
  // In "/Sounds:a::B.play" the last colon belongs to "::", so the search steps back to the single
  // one. The path is "/Sounds" and the class "a::B".
  while (colon != text.npos && colon > 0 && text[colon - 1] == ':')  // within "plexaslib::SoundManager"
    colon = colon > 1 ? text.rfind(':', colon - 2) : text.npos;
  if (colon != text.npos) {
    call.path = text.substr(0, colon);
    text.remove_prefix(colon + 1);
  }
  const size_t dot = text.rfind('.');
  if (dot != text.npos) call.type = text.substr(0, dot);
  call.method = text.substr(dot == text.npos ? 0 : dot + 1);
  // This also catches a path without a call: "Lanterns/Lamp" has no colon or dot, so all of it
  // lands in the method.
  if (call.method.empty() || call.method.find_first_of(" /()") != call.method.npos)
    throw Error("'" + std::string(text) + "' is no call: Class.Method(argument)");
  return call;
}

std::vector<Component*> ofType(const std::vector<Component*>& among, const std::type_info& type) {
  std::vector<Component*> all;
  for (Component* c : among)
    if (isA(typeid(*c), type)) all.push_back(c);
  return all;
}

}  // namespace

// Keeps the set of objects reached so far and replaces it with each name of the path. It ends
// early once nothing matches, and an empty path gives `from` itself.
std::vector<Object*> objectsAt(std::string_view path, Object& from, const std::vector<Object*>& tops) {
  std::vector<Object*> now{&from};
  bool top = path.starts_with('/');
  if (top) path.remove_prefix(1);
  while (!path.empty() && !now.empty()) {
    const size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    path = slash == path.npos ? std::string_view() : path.substr(slash + 1);
    if (name == ".") continue;
    std::vector<Object*> next;
    for (Object* o : now) {
      if (name == "..") {
        // A top object has no parent, so it drops out here.
        if (const Ref<Object> parent = o->parent()) next.push_back(parent.get());
        continue;
      }
      // The tops replace the children for the first name only. Until then `now` holds just `from`,
      // so they are walked once.
      for (Object* child : top ? tops : world::below(*o))
        if (fitsPattern(child->name, name)) next.push_back(child);
    }
    now = std::move(next);
    top = false;
  }
  return now;
}

std::vector<Call> parseCalls(std::string_view text) {
  std::vector<Call> all;
  while (true) {
    size_t end = 0;
    for (int depth = 0; end < text.size() && (depth > 0 || text[end] != ';'); ++end)
      depth += text[end] == '(' ? 1 : text[end] == ')' ? -1 : 0;
    // An empty piece makes no call, so a `;` at the end adds nothing.
    if (const std::string_view one = split(text.substr(0, end), ';')[0]; !one.empty()) all.push_back(parseCall(one));
    if (end == text.size()) return all;
    text.remove_prefix(end + 1);
  }
}

Thing& targetOf(const Call& call, Object& from, const Around& around) {
  Object* at = &from;
  if (!call.path.empty()) {
    const auto found = objectsAt(call.path, from, around.tops);
    if (found.empty()) throw Missing("there is no object '" + call.path + "'");
    if (found.size() > 1) throw Error(std::to_string(found.size()) + " objects are called '" + call.path + "'");
    at = found[0];
  }
  if (call.type == "Object") return *at;
  const ClassEntry* entry = ClassEntry::find(call.type);
  // An unknown class is no Missing: looking in other scenes could not help.
  if (!entry) throw Error("there is no class " + call.type);
  auto found = ofType(at->components(), *entry->type);
  // Only a call without a path may look further than its object. The object's own component comes
  // first, even if others of that class stand around.
  if (found.empty() && call.path.empty()) found = ofType(around.components, *entry->type);
  if (found.empty()) throw Missing("there is no " + call.type + (call.path.empty() ? "" : " on '" + call.path + "'"));
  if (found.size() > 1) throw Error("there are " + std::to_string(found.size()) + " " + call.type + ": say which");
  return *found[0];
}

void run(const Call& call, Object& from) {
  const bool toObject = call.type.empty() || call.type == "Object";
  // A call to an object needs no components, so the list of all of them is only asked for
  // otherwise.
  const Around around{world::tops(), toObject ? std::vector<Component*>() : world::components()};
  Thing& target = targetOf(toObject ? Call{call.path, "Object", {}} : call, from, around);
  auto* object = dynamic_cast<Object*>(&target);
  if (call.type.empty()) return object->send(call.method, call.arg);
  // These two are handled here, before the method lookup. "setActive(true)" arrives as number 1,
  // because argOf() turns "true" into 1.
  if (object && call.method == "setActive") return object->setActive(call.arg.number != 0);
  if (object && call.method == "destroy") return object->destroy();
  const auto method = methodOf(target, call.method);
  if (!method) throw Error(call.type + " has no method " + call.method);
  method(call.arg);
}

}  // namespace eng::scene
