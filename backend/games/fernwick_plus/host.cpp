#include <algorithm>

#include "backend/trucks/truck_host.h"
#include "games/slots/fernwick_plus/rules/game.h"

namespace backend::fernwick_plus {
namespace {

struct Drawn {
  bool isDusk = false;
  std::vector<uint8_t> multiples = std::vector<uint8_t>(slot::kReels, 1);
};

struct Dusk {  // it lasts for some spins
  int spinsToCome = 0;
};

class Host : public TruckHost {
 public:
  explicit Host(Seat& seat)
      : TruckHost(seat, ::fernwick_plus::kGame, day(),
                  {"", "x5", "x10", "x25", "x50", "scatter2", "scatter3", "scatter4", "scatter5", "scatterwild",
                   "scatterwildmax", "lose", "musthit"},
                  true),
        m_atDusk(machineOf(::fernwick_plus::kGame, dusk())),
        m_dusk(seat.kept<Dusk>()) {}

  void joined() override {
    const Drawn drawn = drawnOf(round().last);
    m_seat.reply(trucks::G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
                 FRWP_JoinData{seatInfo(),
                               drawn.multiples,
                               lastSpin(),
                               {drawn.multiples, uint8_t(m_dusk.spinsToCome > 0)},
                               theme(),
                               countInfo,
                               payTable(),
                               jackpotInfo()});
    m_mustHit->announce();
  }

 private:
  static const Tables& day() {
    static const Tables made{.outerReels = {0, 2, 3, 4, 4, 5, 5, 6, 7, 7, 8, 2},
                             .innerReels = {1, 3, 3, 4, 4, 5, 5, 6, 7, 7, 8, 2},
                             .odds = {{1000, 200, 50, 10},
                                      {500, 100, 30, 5},
                                      {400, 80, 20, 3},
                                      {250, 60, 15},
                                      {200, 50, 12},
                                      {150, 40, 10},
                                      {120, 30, 8},
                                      {100, 25, 6},
                                      {80, 20, 5},
                                      {60, 15, 4}}};
    return made;
  }
  static const Tables& dusk() {  // with more trucks and wilds
    static const Tables made = [] {
      Tables tables = day();
      tables.outerReels = {0, 3, 4, 5, 4, 5, 5, 6, 6, 6, 6, 2};
      tables.innerReels = {2, 4, 4, 5, 4, 5, 5, 6, 6, 6, 6, 2};
      return tables;
    }();
    return made;
  }

  static Drawn drawnOf(const Spin& spin) {
    return spin.more.has_value() ? std::any_cast<const Drawn&>(spin.more) : Drawn{};
  }

  int32_t readKey(Message& in) const override {
    constexpr int32_t mustHitKey = 3293, itsPlace = 12;
    const int32_t key = in.i32();
    return key == mustHitKey ? itsPlace : key;
  }

  Spin begin() const override {
    constexpr double duskChance = 0.02;
    Spin spin;
    spin.more = Drawn{.isDusk = m_dusk.spinsToCome > 0 || sought() == "dusk" || happens(m_seat.chance(), duskChance)};
    return spin;
  }

  const Machine& machineFor(const Spin& spin) const override { return drawnOf(spin).isDusk ? m_atDusk : machine(); }

  Face draw(const Machine& machine) const override {
    if (!sought().starts_with("scatterwild")) return TruckHost::draw(machine);
    Face face = backend::draw(machine, m_seat.chance());
    const int wilds = sought().ends_with("max") ? 3 : 1;
    face[0][1] = trucks::Scatter;
    for (int reel = 1; reel <= wilds; ++reel) face[size_t(reel)][1] = trucks::Wild;
    if (wilds == 3) face[4][1] = trucks::Scatter;
    return face;
  }

  // All wilds of a reel multiply by the same number, and those of several reels by each other's.
  void enrich(Spin& spin) const override {
    Drawn drawn = drawnOf(spin);
    for (int reel = 1; reel < slot::kReels - 1; ++reel)
      if (std::ranges::count(spin.face[size_t(reel)], int(trucks::Wild)))
        drawn.multiples[size_t(reel)] = uint8_t(2 + weighted(m_seat.chance(), std::vector{15, 4, 1}));
    for (Hit& hit : spin.win.hits) {
      for (const Cell& cell : hit.cells)
        if (spin.face[size_t(cell.reel)][size_t(cell.row)] == trucks::Wild)
          hit.factor *= drawn.multiples[size_t(cell.reel)];
      spin.win.total += hit.win * (hit.factor - 1);
      hit.win *= hit.factor;
    }
    spin.more = std::move(drawn);
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    if (deal == "dusk") return TruckHost::shows(spin, "win");
    if (deal == "multiplied")
      return TruckHost::shows(spin, "win") &&
             std::ranges::any_of(spin.win.hits, [](const Hit& h) { return h.factor > 1; });
    if (deal.starts_with("scatterwild")) return spin.win.scatters >= (deal.ends_with("max") ? 5 : 2);
    return TruckHost::shows(spin, deal);
  }

  void answerSpin() override {
    constexpr int spins = 8;
    const Drawn drawn = drawnOf(round().last);
    const std::vector<uint8_t> face = lastFace();
    if (drawn.isDusk) m_dusk.spinsToCome = (m_dusk.spinsToCome ? m_dusk.spinsToCome : spins) - 1;
    m_seat.answer(trucks::G2U_MAINGAME_SPIN_ACK, int16_t(0),
                  FRWP_SpinData{state(), face, drawn.multiples, face, {drawn.multiples, drawn.isDusk}, lastWins()},
                  m_counter);
  }

  const Machine m_atDusk;
  Dusk& m_dusk;
};

const bool isHosted = addGame({.name = ::fernwick_plus::kGame.name,
                               .kind = "Slot",
                               .deals = {"multiplied", "dusk", "musthit", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Fernwick Plus"});

}  // namespace
}  // namespace backend::fernwick_plus
