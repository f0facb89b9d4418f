#include <algorithm>

#include "backend/line_slots/line_slot_host.h"
#include "games/slots/haldrune/rules/records.h"

namespace backend::haldrune {
namespace {

using enum HDR_Protocol::SymbolID;
const std::vector<int32_t> freeSpins{8, 12, 15};

Machine machineOf(bool isFree) {
  Machine m{.lines = fifteenLines(),
            .pays = {{Ten, {5, 25, 100}},
                     {J, {5, 25, 100}},
                     {Q, {10, 30, 125}},
                     {K, {10, 40, 150}},
                     {A, {15, 40, 150}},
                     {Coin, {20, 60, 200}},
                     {Ingot, {20, 75, 250}},
                     {GoldenIngot, {25, 100, 400}},
                     {Fish, {30, 150, 600}},
                     {Toad, {50, 250, 1000}},
                     {Wild, {75, 400, 2000}}},
            .wilds = {Wild},
            .scatter = Scatter};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    Strip strip =
        stripOf({8, 8, 7, 6, 6, 5, 4, 4, 3, 3, reel == 2 || reel == 4 ? 2 : 1, isFree ? 0 : 2}, 3259 + reel, {Scatter});
    if (!isFree && reel >= 1 && reel <= 3) strip.insert(strip.end(), 3, Wild);
    m.strips.push_back(strip);
  }
  return m;
}

// In a free spin one of the three middle reels is wild from top to bottom.
class Host : public LineSlotHost {
 public:
  explicit Host(Seat& seat)
      : LineSlotHost(seat,
                     {.jackpotMode = 9,
                      .keys = {"", "x10", "x20", "x30", "x50", "free3", "free4", "free5", "jackpot", "lose", ""}}) {}

 private:
  const Machine& machine(bool isFree) const override {
    static const Machine main = machineOf(false), free = machineOf(true);
    return isFree ? free : main;
  }

  Spin play(bool isFree) override {
    Spin spin{draw(machine(isFree), m_seat.chance())};
    if (isFree) {
      const int reel = between(m_seat.chance(), 1, 3);
      std::ranges::fill(spin.face[reel], Wild);
      spin.more = reel;
    }
    spin.win = evaluate(machine(isFree), spin.face, round().lineBet, round().bet);
    if (spin.win.scatters >= 3) spin.freeSpins = freeSpins.at(spin.win.scatters - 3);
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    if (deal != "wild") return LineSlotHost::shows(spin, deal);
    const auto isWild = [](const std::vector<int>& reel) { return std::ranges::count(reel, Wild) == slot::kRows; };
    return !spin.freeSpins && spin.win.total >= 7 * round().bet && std::ranges::any_of(spin.face, isWild);
  }

  static std::vector<HDR_LineInfo> ownLines(const Win& win) {
    std::vector<HDR_LineInfo> all;
    for (const Slot_LineInfo& l : linesOf(win))
      all.push_back({l.m_iSymbolIndex, l.m_vec_ucLinePosition, l.m_iLineID, l.m_iLineNum, l.m_iOdds, l.m_iLineWin});
    return all;
  }

  std::string settingsAndRecovery() const override {
    return bytesOf(HDR_GameSettings{payTable(Max), freeSpins}, recovery());
  }

  std::string mainSpin() const override {
    const Spin& spin = round().last;
    return bytesOf(HDR_MainSpinAck{int32_t(spin.win.total), sent(spin.face), ownLines(spin.win)});
  }

  std::string freeSpin() const override {
    const Round& r = round();
    std::vector<uint8_t> hitWild(slot::kReels);
    hitWild[std::any_cast<int>(r.last.more)] = 1;
    return bytesOf(HDR_FreeSpinAck{r.freePlayed, r.freeSpins, hitWild, int32_t(r.last.win.total), int32_t(r.totalWin()),
                                   sent(r.last.face), ownLines(r.last.win)});
  }
};

const bool isHosted = addGame({.name = HDR_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"wild", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Haldrune"});

}  // namespace
}  // namespace backend::haldrune
