#include "backend/caldrith_machine/host.h"

namespace backend::caldrith_machine {
namespace {

const bool isHosted =
    addGame({.name = "PX_CaldrithPlus",
             .kind = "Arcade",
             .themes = themesOf("PX_CaldrithPlus"),
             .deals = {"dragon", "double", "blue", "red", "double_dragon", "double_blue", "double_red"},
             .host = hostOf<HostOf<Machine{.wire = {Wire::Newer}}>>,
             .title = "Caldrith Plus"});

}  // namespace
}  // namespace backend::caldrith_machine
