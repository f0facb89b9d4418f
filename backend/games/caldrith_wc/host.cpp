#include "backend/caldrith_machine/host.h"

namespace backend::caldrith_machine {
namespace {

const bool isHosted = addGame({.name = "PX_CaldrithWC",
                               .kind = "Arcade",
                               .themes = themesOf("PX_CaldrithWC"),
                               .deals = {"dragon"},
                               .host = hostOf<HostOf<Machine{.chairs = 10}>>,
                               .title = "Caldrith WC"});

}  // namespace
}  // namespace backend::caldrith_machine
