#include "backend/fish/host.h"

#include "table.h"

namespace backend::brindor3 {
namespace {

using namespace ::fish;
using OwnBlast = Brindor3::Network::BlastReq;

class Host : public fish::HostOf<Table> {
 public:
  using HostOf::HostOf;

  void joined() override {
    const Brindor3::Network::ThemeSetting settings{fish::FishTable::settings(Table::rules, m_seat.theme()), {}};
    m_seat.reply(uint8_t(ENUM_S2C_PROTOCOL::BD2PLUS_S2C_JOIN_LOBBY_COMPLETE), 0, settings);
  }

  void command(Message& in) override {
    if (ENUM_C2S_PROTOCOL(in.type) != ENUM_C2S_PROTOCOL::BD2PLUS_C2S_BLAST_REQ) return HostOf::command(in);
    if (const auto blast = in.read<OwnBlast>(); table()) table()->blast(table()->gunnerAt(m_seat), blast);
  }

 protected:
  Frame frame(const BlastReq& blast) const override {
    return frameOf(uint8_t(ENUM_C2S_PROTOCOL::BD2PLUS_C2S_BLAST_REQ), OwnBlast{blast, table()->gunnerAt(m_seat).bet});
  }
};

const bool isHosted = addGame({.id = 3721,
                               .name = "PX_Brindor3",
                               .file = "54_Brindor3",
                               .scene = "Brindor3",
                               .kind = "Fish",
                               .assets = "brindor3",
                               .themes = {{"PX_Brindor3_01", {.minBet = 10, .maxBet = 1000}}},
                               .deals = {"boss", "level"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Brindor 3"});

}  // namespace
}  // namespace backend::brindor3
