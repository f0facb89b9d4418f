#pragma once

#include "engine/core/fields.h"
#include "engine/core/object.h"

// How scenes and animations name what they mean: places in the tree, and calls for their events.
namespace eng::scene {

// All objects at a path: "Lanterns/Lantern (*)" below `from`, "/Sounds" from the top, "." itself, ".." its parent; `*`
// fits any letters within a name. Inactive ones too, in tree order.
std::vector<Object*> objectsAt(std::string_view path, Object& from, const std::vector<Object*>& tops);

struct Call {  // "HL_Board.onPick(3)", "/Sounds:SoundSource.play"
  std::string path, type, method;
  bool hasArg = false;
  Arg arg{};
};
std::vector<Call> parseCalls(std::string_view text);  // apart by `;`. A bare method name leaves `type` empty. Throws

struct Around {  // where calls find what stands elsewhere
  std::vector<Object*> tops;
  std::vector<Component*> components;
};
struct Missing : Error {
  using Error::Error;
};

// The one that a call means: a component of that class on the object (that `path` leads to), else the only one around;
// or the object itself. Throws Missing, or Error when more than one could be meant.
Thing& targetOf(const Call&, Object& from, const Around&);

// Makes the call now, as an event of `from` does. A bare method goes to all components there that list it.
void run(const Call&, Object& from);

}  // namespace eng::scene
