#include <algorithm>

#include "backend/fa/fa_host.h"
#include "games/slots/zindle2/rules/features.h"

namespace backend::zindle2 {
namespace {

using namespace ::zindle2;
using enum ZDL2_Protocol::Command;
using enum ZDL2_Protocol::GameState;

constexpr int purpleCells[] = {4, 7, 10};
constexpr double purpleChance = 0.008, mysteryChance = 0.4;
constexpr int mysteryFrom = 8;  // times the bet

struct Drawn {  // Spin::face is the one that is paid
  slot::Face face;
  std::vector<uint8_t> cuts = std::vector<uint8_t>(slot::kCells);
  bool isAllSame = false, isMystery = false;
};

class Host : public FaHost {
 public:
  explicit Host(Seat& seat) : FaHost(seat, {3, 3, 12, 14, 18, 20, 26, 28, 32, 34, 5}) {
    m_jackpot.emplace(
        seat, 12,
        SharedJackpot::Protocol{ZD2_U2G_JPGAME_START_REQ, ZD2_U2G_JPGAME_SPIN_REQ, ZD2_U2G_JPGAME_SETTLE_REQ,
                                ZD2_G2U_JPGAME_START_ACK, ZD2_G2U_JPGAME_SPIN_ACK, ZD2_G2U_JPGAME_SETTLE_ACK,
                                ZD2_G2U_BROADCAST_JP_ACK});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    const pX48_ThemeInfo theme{
        uint16_t(limits.ratio), {lineBets.begin(), lineBets.end()}, int32_t(limits.maxGate), int32_t(limits.minGate)};
    pX48_GameSetting settings;
    for (const Odds& of : odds) settings.m_vecMainSymbolOdds.push_back({of.five, of.four, of.three, of.allSame});
    m_seat.reply(ZD2_G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
                 ZDL2_JoinData{state(), shown(r.last, machine()), shown(r.main, machine()), int32_t(r.lineBet),
                               r.freeSpins, r.freePlayed, int32_t(r.totalWin()), theme, settings, m_jackpot->levels(),
                               m_jackpot->values(), firstCount, counterPeriod, m_jackpot->mode()});
  }

  // A settle has no refusal: out of turn it gets no answer.
  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    if (in.type == ZD2_U2G_CHEAT_REQ) return cheat(in.read<uint16_t>());
    const uint16_t lineBet = in.type == ZD2_U2G_MAINGAME_SPIN_REQ ? in.read<uint16_t>() : 0;
    m_counter = in.i32();
    if (in.type == ZD2_U2G_MAINGAME_SPIN_REQ) spinMain(lineBet);
    if (in.type == ZD2_U2G_FREEGAME_SPIN_REQ) playFree();
    if (in.type == ZD2_U2G_MAINGAME_SETTLE_REQ && settle()) m_seat.answer(ZD2_G2U_MAINGAME_SETTLE_ACK, m_counter);
    if (in.type == ZD2_U2G_FREEGAME_SETTLE_REQ && settle()) m_seat.answer(ZD2_G2U_FREEGAME_SETTLE_ACK, m_counter);
  }

  std::optional<Frame> nextRequest() override {
    const int32_t counter = m_counter + 1;
    if (round().isSpinning)
      return frameOf(round().freePlayed ? ZD2_U2G_FREEGAME_SETTLE_REQ : ZD2_U2G_MAINGAME_SETTLE_REQ, counter);
    if (state() == GAME_STU_FREEGAME) return frameOf(ZD2_U2G_FREEGAME_SPIN_REQ, counter);
    if (state() == GAME_STU_JPGAME) return m_jackpot->nextRequest();
    return frameOf(ZD2_U2G_MAINGAME_SPIN_REQ, uint16_t(lineBets[0]), counter);
  }

 private:
  void spinMain(uint16_t lineBet) {
    const slot::ErrorCode code = spinAt(lineBet, lineBets, ZDL2_Protocol::kLines);
    if (code == slot::ErrorCode::NONE)
      return m_seat.answer(ZD2_G2U_MAINGAME_SPIN_ACK, pX48_CommandResult{0, m_counter}, lastSpin(),
                           uint8_t(drawnOf(round().last).isMystery));
    // The numbers are the same, but that one stands for both ends of the room's limits.
    const int16_t error = std::max<int16_t>(int16_t(code), ZDL2_Protocol::ERR_NUM_PLAYER_MONEY_OUT_OF_RANGE);
    m_seat.reply(ZD2_G2U_MAINGAME_SPIN_ACK, pX48_CommandResult{error, m_counter});
  }

  void playFree() {
    startFree();
    if (!spinFree())
      return m_seat.reply(ZD2_G2U_FREEGAME_SPIN_ACK,
                          pX48_CommandResult{ZDL2_Protocol::ERR_NUM_PLAYER_STATE, m_counter});
    m_seat.answer(ZD2_G2U_FREEGAME_SPIN_ACK, pX48_CommandResult{0, m_counter}, lastSpin(), int32_t(round().freeSpins),
                  int32_t(round().freePlayed), uint8_t(0));
  }

  Spin play(bool isFree) override {
    Chance& chance = m_seat.chance();
    Drawn drawn{.face = draw()};
    for (const int cell : purpleCells)
      if (happens(chance, purpleChance)) drawn.cuts[size_t(cell)] = uint8_t(between(chance, SILVER_RD, SILVER_R));
    if (isFree) fillWithGold(drawn.face);
    for (int reel = 0; reel < slot::kReels; ++reel)
      if (isAllGold(drawn.face, reel)) std::fill_n(drawn.cuts.begin() + reel * slot::kRows, slot::kRows, 0);
    drawn.face = withPurple(drawn.face, drawn.cuts);

    Spin spin;
    drawn.isAllSame = pay(spin, changed(drawn.face, drawn.cuts, isFree));
    spin.win.scatters = int(std::ranges::count(drawn.face, kScatter));
    spin.freeSpins = freeSpinsOf(drawn.face);
    drawn.isMystery = !isFree && spin.win.total >= mysteryFrom * round().bet && happens(chance, mysteryChance);
    spin.more = std::move(drawn);
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& drawn = drawnOf(spin);
    const bool isCut = std::ranges::count(drawn.face, kPurple) > 0, isPlain = !spin.freeSpins && !drawn.isMystery;
    if (deal == "mystery") return !spin.freeSpins && drawn.isMystery;
    if (deal == "purple") return isPlain && isCut;
    if (deal.starts_with("same")) return isPlain && drawn.isAllSame;
    if (deal.starts_with("run")) return isPlain && !isCut && goldFalls(drawn.face, false).empty();
    if (deal.starts_with("fall"))
      return isPlain && !isCut && int(goldFalls(drawn.face, false).size()) == (deal == "fall" ? 2 : deal.back() - '0');
    if (deal.starts_with("free") && deal != "free") return spin.win.scatters == deal.back() - '0';
    return RoundHost::shows(spin, deal);
  }

  static const Drawn& drawnOf(const Spin& spin) { return std::any_cast<const Drawn&>(spin.more); }

  uint8_t state() const {
    return stage() == Stage::Main ? GAME_STU_MAINGAME : stage() == Stage::Jackpot ? GAME_STU_JPGAME : GAME_STU_FREEGAME;
  }

  ZDL2_Spin lastSpin() const {
    const Spin& spin = round().last;
    const Drawn& drawn = drawnOf(spin);
    const int32_t win = int32_t(spin.win.total);
    const LineLists lines = listsOf(spin, ZDL2_Protocol::kNoSymbol);
    return {state(),
            drawn.face,
            flat(spin.face),
            drawn.cuts,
            lines.odds,
            lines.wins,
            lines.counts,
            lines.symbols,
            drawn.isAllSame ? 0 : win,
            drawn.isAllSame ? win : 0,
            win,
            spin.freeSpins};
  }
};

const bool isHosted = addGame({.name = "PX_Zindle2",
                               .kind = "Slot",
                               .deals = {"purple", "fall", "mystery", "same", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Zindle 2"});

}  // namespace
}  // namespace backend::zindle2
