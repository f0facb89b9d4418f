#include "backend/remblo/remblo_host.h"
#include "games/slots/remblatto/traits.h"

namespace backend::remblatto {
namespace {

struct Host : RembloHost {
  explicit Host(Seat& seat)
      : RembloHost(seat, Remblatto::kTraits,
                   {"", "x10", "x20", "x30", "x50", "free", "pool", "free_pool", "step_pool", "lose"}, 9920) {}
};

const bool isHosted = addGame({.name = Remblatto::kTraits.name,
                               .kind = "Slot",
                               .deals = {"free", "pool", "free_pool", "step_pool", "musthit", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Remblatto"});

}  // namespace
}  // namespace backend::remblatto
