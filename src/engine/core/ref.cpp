#include "engine/core/ref.h"

#include <cxxabi.h>

#include <cstdlib>

#include "engine/core/world.h"

namespace eng {

namespace {
std::string plainName(const char* mangled) {
  int status = 0;
  char* name = abi::__cxa_demangle(mangled, nullptr, nullptr, &status);
  std::string plain = status == 0 && name ? name : mangled;
  std::free(name);
  if (plain.starts_with("eng::")) plain.erase(0, 5);
  return plain;
}
}  // namespace

void throwNull(const char* type) { throw NullRef("there is no " + plainName(type)); }
void throwRange(const char* what) { throw Error(what); }
std::string typeName(const std::type_info& type) { return plainName(type.name()); }

}  // namespace eng
