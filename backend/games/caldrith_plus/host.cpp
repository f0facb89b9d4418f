#include "backend/caldrith_machine/host.h"

namespace backend::caldrith_machine {
namespace {

const bool isHosted =
    addGame({.id = 3854,
             .name = "PX_CaldrithPlus",
             .file = "73_CaldrithPlus",
             .scene = "CaldrithPlus",
             .kind = "Arcade",
             .assets = "caldrith_plus",
             .themes = themesOf("PX_CaldrithPlus"),
             .deals = {"dragon", "double", "blue", "red", "double_dragon", "double_blue", "double_red"},
             .host = hostOf<HostOf<Machine{.wire = {Wire::Newer}}>>,
             .title = "Caldrith Plus"});

}  // namespace
}  // namespace backend::caldrith_machine
