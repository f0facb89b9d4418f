/*
 * Turns type information into the names used in logs, errors and new objects.
 */
#include "framework/modular/core/module.h"

#include "engine/core/world.h"

namespace plexaMobile {

std::string dottedName(const std::type_info& type) {
  std::string name = typeName(type);
  for (size_t at = 0; (at = name.find("::", at)) != name.npos;) name.replace(at, 2, ".");
  return name;
}

std::string shortName(const std::type_info& type) {
  const std::string name = dottedName(type);
  // Without a dot rfind gives npos, which plus 1 is 0: the whole name stays.
  return name.substr(name.rfind('.') + 1);
}

}  // namespace plexaMobile
