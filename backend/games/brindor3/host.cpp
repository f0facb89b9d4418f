#include "backend/fish/host.h"

#include "bonuses.h"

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
    using enum Brindor3::Network::ENUM_C2S_PROTOCOL;
    fish::WheelBonus* wheel = wheelOfTheirs();
    if (in.type == uint8_t(BD3_C2S_WHEEL_BONUS_BEGIN)) {
      if (const auto wish = in.read<Brindor3::Network::WheelBonusReq>(); wheel && wish.bulletCode == wheel->code())
        wheel->asked();
    } else if (in.type == uint8_t(BD3_C2S_WHEEL_BONUS_END)) {
      if (in.read<int32_t>(); wheel) wheel->end();
    } else if (in.type == uint8_t(BD3_JP_TREASURE_REQ)) {
      if (table()) dynamic_cast<Table&>(*table()).openTreasure(table()->gunnerAt(m_seat));
    } else if (in.type == uint8_t(BD3_C2S_CHEAT_KEY_REQ)) {
      deal("level");  // the testers' quick key
    } else if (ENUM_C2S_PROTOCOL(in.type) == ENUM_C2S_PROTOCOL::BD2PLUS_C2S_BLAST_REQ) {
      if (const auto blast = in.read<OwnBlast>(); table()) table()->blast(table()->gunnerAt(m_seat), blast);
    } else {
      HostOf::command(in);
    }
  }

  std::optional<Frame> nextRequest() override {
    using enum Brindor3::Network::ENUM_C2S_PROTOCOL;
    const fish::WheelBonus* wheel = wheelOfTheirs();
    if (!wheel || wheel->isOver) return HostOf::nextRequest();
    if (wheel->isSpinning()) return frameOf(uint8_t(BD3_C2S_WHEEL_BONUS_END), wheel->code());
    return frameOf(uint8_t(BD3_C2S_WHEEL_BONUS_BEGIN),
                   Brindor3::Network::WheelBonusReq{wheel->code(), wheel->bet, int16_t(wheel->crab())});
  }

 protected:
  Frame frame(const BlastReq& blast) const override {
    return frameOf(uint8_t(ENUM_C2S_PROTOCOL::BD2PLUS_C2S_BLAST_REQ), OwnBlast{blast, table()->gunnerAt(m_seat).bet});
  }

 private:
  fish::WheelBonus* wheelOfTheirs() const {
    return table() ? dynamic_cast<fish::WheelBonus*>(table()->gunnerAt(m_seat).bonus.get()) : nullptr;
  }
};

const bool isHosted =
    addGame({.name = "PX_Brindor3",
             .kind = "Fish",
             .themes = {{"PX_Brindor3_01", {.minBet = 10, .maxBet = 1000}}},
             .deals = {"boss", "level", "bomb", "laser", "drill", "wheel", "electric", "torpedo", "flame", "taco",
                       "crab", "crystal", "crocodile", "turtle", "firedragon", "thunderdragon", "treasure"},
             .countsRepeats = true,
             .host = hostOf<Host>,
             .title = "Brindor 3"});

}  // namespace
}  // namespace backend::brindor3
