/*
 * Answers questions about classes by walking the base classes that the C++ ABI's type information
 * lists, depth first. anyBase() visits the direct bases and stops at the first hit; the other
 * functions recurse through it.
 */
#include "engine/scene/types.h"

#include <cxxabi.h>

#include "engine/core/world.h"

namespace eng::scene {

namespace {
template <class F>
bool anyBase(const std::type_info& type, F&& found) {
  if (const auto* one = dynamic_cast<const abi::__si_class_type_info*>(&type)) return found(*one->__base_type);
  if (const auto* more = dynamic_cast<const abi::__vmi_class_type_info*>(&type))
    for (unsigned i = 0; i < more->__base_count; ++i)
      if (found(*more->__base_info[i].__base_type)) return true;
  return false;
}
}  // namespace

bool isA(const std::type_info& type, const std::type_info& base) {
  return type == base || anyBase(type, [&](const std::type_info& t) { return isA(t, base); });
}

// A mangled nested name starts with N, then each part with its length: "3eng" is the outermost
// namespace.
bool isOfEngine(const std::type_info& type) { return std::string_view(type.name()).starts_with("N3eng"); }

const ClassEntry* engineBaseOf(const std::type_info& type) {
  const ClassEntry* entry = isOfEngine(type) ? ClassEntry::find(typeName(type)) : nullptr;
  if (!entry) anyBase(type, [&](const std::type_info& t) { return (entry = engineBaseOf(t)) != nullptr; });
  return entry;
}

}  // namespace eng::scene
