#include "backend/remblo/remblo_host.h"
#include "games/slots/nishkel/traits.h"

namespace backend::nishkel {
namespace {

struct Host : RembloHost {
  explicit Host(Seat& seat)
      : RembloHost(seat, Nishkel::kTraits,
                   {"", "x5", "x10", "x20", "x30", "x50", "free", "pool", "free_pool", "step_pool", "lose"}, 3293) {}
};

const bool isHosted = addGame({.name = Nishkel::kTraits.name,
                               .kind = "Slot",
                               .deals = {"free", "pool", "free_pool", "step_pool", "musthit", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Nishkel"});

}  // namespace
}  // namespace backend::nishkel
