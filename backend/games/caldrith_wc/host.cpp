#include "backend/caldrith_machine/host.h"

namespace backend::caldrith_machine {
namespace {

const bool isHosted = addGame({.id = 3825,
                               .name = "PX_CaldrithWC",
                               .file = "57_CaldrithWC",
                               .scene = "CaldrithWC",
                               .kind = "Arcade",
                               .assets = "caldrith_wc",
                               .themes = themesOf("PX_CaldrithWC"),
                               .deals = {"dragon"},
                               .host = hostOf<HostOf<Machine{.chairs = 10}>>,
                               .title = "Caldrith WC"});

}  // namespace
}  // namespace backend::caldrith_machine
