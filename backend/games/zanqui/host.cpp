#include "backend/fish/host.h"

#include "table.h"

namespace backend::zanqui {
namespace {

using BD2PlusZQ::BD2PLUS_S2C_ITEM_USE_REQ;

class Host : public fish::HostOf<Table> {
 public:
  using HostOf::HostOf;

  void command(Message& in) override {
    if (in.type != BD2PLUS_S2C_ITEM_USE_REQ) return HostOf::command(in);
    if (const auto item = in.read<int16_t>(); table()) own().useItem(gunner(), item);
  }

  std::optional<Frame> nextRequest() override {
    if (const int16_t item = table() ? own().usableItem(gunner()) : 0) return frameOf(BD2PLUS_S2C_ITEM_USE_REQ, item);
    return HostOf::nextRequest();
  }

 private:
  Table& own() const { return static_cast<Table&>(*table()); }
  fish::Gunner& gunner() const { return table()->gunnerAt(m_seat); }
};

const bool isHosted = addGame({.name = "PX_BD2Zanqui",
                               .kind = "Fish",
                               .themes = {{"PX_BD2Zanqui_01", {.minBet = 10, .maxBet = 1000}}},
                               .deals = {"hero", "boss", "bomb", "electric", "drill", "poison", "zanqui", "flame",
                                         "level", "item_zanqui", "item_summon", "item_frozen", "item_laser"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Brindor 2 Zanqui"});

}  // namespace
}  // namespace backend::zanqui
