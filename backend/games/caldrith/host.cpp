#include "backend/caldrith_machine/host.h"

namespace backend::caldrith_machine {
namespace {

const bool isHosted = addGame({.name = "PX_Caldrith",
                               .kind = "Arcade",
                               .themes = themesOf("PX_Caldrith"),
                               .deals = {"dragon"},
                               .host = hostOf<HostOf<Machine{}>>,
                               .title = "Caldrith"});

}  // namespace
}  // namespace backend::caldrith_machine
