#include "backend/line_slots/line_slot_host.h"
#include "games/slots/jevrin7/rules/records.h"

namespace backend::jevrin7 {
namespace {

using enum Jevrin7_Protocol::SymbolID;

// By symbol: what it pays wherever it stands, and how often it comes in 20,000.
const std::vector<uint32_t> odds{0, 3, 5, 8, 10, 15, 20, 30, 45, 60, 90, 150, 300, 600, 1500};
const std::vector<int> weights{11459, 1800, 1400, 1000, 850, 540, 360, 220, 130, 100, 60, 40, 20, 8, 3, 2010};
const std::vector<uint8_t> freeSpins{7, 10, 15};

class Host : public LineSlotHost {
 public:
  explicit Host(Seat& seat)
      : LineSlotHost(seat, {.lines = Jevrin7_Protocol::kLines,
                            .jackpotMode = 12,
                            .lineBets = {1, 2, 3, 4, 5, 6, 8, 10},  // the client begins with the highest up to 100
                            .keys = {"", "x10", "x20", "x30", "x50", "free3", "free4", "free5", "retrigger", "jackpot",
                                     "lose", ""}}) {}

 private:
  // Only to be looked at: strips on which the rarest symbols came as seldom as they do would not fit into a command.
  const Machine& machine(bool) const override {
    static const Machine shown = [] {
      Machine m{.rows = {1}};
      for (uint32_t reel = 0; reel < slot::kReels; ++reel)
        m.strips.push_back(stripOf({10, 3, 2, 2, 2, 2, 2, 2, 1, 1, 2, 1, 1, 1, 1, 3}, 3263 + reel));
      return m;
    }();
    return shown;
  }

  Spin play(bool isFree) override {
    Spin spin;
    for (int reel = 0; reel < slot::kReels; ++reel) spin.face.push_back({weighted(m_seat.chance(), weights)});
    for (int symbol = Diamond; symbol < Bonus; ++symbol) {
      const int count = countOf(spin.face, symbol);
      if (count == 0) continue;
      const Hit& hit = spin.win.hits.emplace_back(Hit{.symbol = symbol,
                                                      .odds = int(odds[symbol]),
                                                      .factor = isFree ? Jevrin7_Protocol::kFreeFactor : 1,
                                                      .win = round().lineBet * odds[symbol]});
      spin.win.total += hit.win * count * hit.factor;
    }
    spin.win.scatters = countOf(spin.face, Bonus);
    constexpr int mostSpins = 200;  // they are counted in a byte
    if (spin.win.scatters >= 3 && round().freeSpins < mostSpins) spin.freeSpins = freeSpins[spin.win.scatters - 3];
    return spin;
  }

  static std::vector<Jevrin7_LineInfo> winsOf(const Spin& spin) {
    std::vector<Jevrin7_LineInfo> all;
    for (const Hit& hit : spin.win.hits)
      all.push_back({uint8_t(hit.symbol), uint32_t(hit.odds), uint8_t(hit.factor), int32_t(hit.win)});
    return all;
  }

  std::string settingsAndRecovery() const override {
    const ::line_slots::RecoverData r = recovery();
    return bytesOf(
        Jevrin7_GameSettings{odds, freeSpins},
        Jevrin7_RecoverData{r.m_iNextGameStatus, r.m_iLineBet, uint8_t(r.m_iFreeCurrentRunTimes),
                            uint8_t(r.m_iFreeTotalTimes), r.m_iTotalWin, r.m_vec_ucMainReelMatix, r.m_vec_ucReelMatix});
  }

  std::string mainSpin() const override {
    const Spin& spin = round().last;
    return bytesOf(
        Jevrin7_MainSpinAck{int32_t(spin.win.total), uint8_t(spin.freeSpins), sent(spin.face), winsOf(spin)});
  }

  std::string freeStart() const override { return bytesOf(state()); }

  std::string freeSpin() const override {
    const Round& r = round();
    return bytesOf(Jevrin7_FreeSpinAck{uint8_t(r.freePlayed), uint8_t(r.freeSpins), uint8_t(r.last.freeSpins),
                                       int32_t(r.last.win.total), int32_t(r.totalWin()), sent(r.last.face),
                                       winsOf(r.last)});
  }
};

const bool isHosted = addGame({.name = Jevrin7_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"free", "retrigger", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Jevrin 7"});

}  // namespace
}  // namespace backend::jevrin7
