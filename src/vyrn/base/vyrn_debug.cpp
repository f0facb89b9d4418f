/*
 * Writes the kit's warnings and errors to the common log, each with a prefix that tells them
 * apart.
 */
#include "vyrn/base/vyrn_debug.h"

#include "engine/engine.h"

namespace Vyrn {

void VyrnDebug::LogWarning(std::string_view message) {
  log::write(log::Warning, "[VyrnDebug.Warning] " + std::string(message));
}

void VyrnDebug::LogError(std::string_view message) {
  log::write(log::Failure, "[VyrnDebug.Error] " + std::string(message));
}

}  // namespace Vyrn
