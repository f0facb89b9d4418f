#include "backend/caldrith_machine/host.h"

namespace backend::caldrith_machine {
namespace {

const bool isHosted = addGame({.id = 3820,
                               .name = "PX_Caldrith",
                               .file = "55_Caldrith",
                               .scene = "Caldrith",
                               .kind = "Arcade",
                               .assets = "caldrith",
                               .themes = themesOf("PX_Caldrith"),
                               .deals = {"dragon"},
                               .host = hostOf<HostOf<Machine{}>>,
                               .title = "Caldrith"});

}  // namespace
}  // namespace backend::caldrith_machine
