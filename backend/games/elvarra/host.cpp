#include <algorithm>

#include "backend/round/round_host.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/rules/lines.h"
#include "games/slots/elvarra/rules/records.h"

namespace backend::elvarra {
namespace {

using namespace game_result;
using enum Elvarra_Protocol::Command;
using enum Elvarra_Protocol::PlayerState;
using enum Elvarra_Protocol::SymbolNum;

constexpr int32_t done = ERR_NUM_NULL, refused = ERR_SPIN_FAILED_UNKNOWN;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
constexpr int fewestScatters = 3, freeSpins[] = {7, 10, 15};  // for so many scatters and more

enum Mode { Main, Respin, Free };

// Scatters lie in the main game only, and plain wilds in the free games only; the first reel has no wilds at all.
Machine machineOf(Mode mode) {
  Machine m{.lines = linesOf({std::begin(slot::kTwentyFiveLines), std::end(slot::kTwentyFiveLines)}),
            .pays = {{GoldWoman, {50, 200, 1000}},
                     {SilverWoman, {40, 150, 600}},
                     {Cat, {30, 90, 300}},
                     {Fox, {25, 70, 250}},
                     {Sword, {15, 40, 150}},
                     {Fan, {14, 35, 125}},
                     {Jade, {12, 30, 110}},
                     {Ingot, {10, 25, 90}},
                     {Bottle, {6, 15, 60}},
                     {Tips, {6, 12, 50}},
                     {Case, {5, 10, 40}}},
            .wilds = {Wild, SpecialWild},
            .alone = {Scatter},
            .scatter = Scatter};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts{2, 3, 4, 4, 5, 6, 7, 7, 8, 9, 9, 0, 0, 0};
    if (reel > 0) counts[mode == Free ? Wild : SpecialWild] = 1;
    if (mode == Main) counts[Scatter] = 2;
    m.strips.push_back(stripOf(counts, Elvarra_Protocol::kGameID + reel + 10 * mode, {Scatter, SpecialWild}));
  }
  return m;
}
const Machine machines[] = {machineOf(Main), machineOf(Respin), machineOf(Free)};
const Face resting{
    {Fan, GoldWoman, Case}, {Jade, Cat, Bottle}, {Fox, SilverWoman, Tips}, {Ingot, Sword, Fan}, {Bottle, Case, Jade}};

struct Turn {  // a spin of the main game, or one of the respins that follow it
  Face face;
  Win win;
  std::vector<int32_t> grows = std::vector<int32_t>(slot::kReels);  // by reel: its special wild has just come
};
struct Drawn {  // with the spin that wins it, so that a deal can ask for its end
  std::vector<Turn> turns;
};
struct FreeTurn {
  Face landed;  // without the wilds that were held
};
struct Progress {
  size_t respins = 0;
};

std::vector<Elvarra_WinLine> linesFor(const Win& win) {
  std::vector<Elvarra_WinLine> lines(Elvarra_Protocol::kLines);
  for (size_t i = 0; i < lines.size(); ++i) lines[i].m_iLineIndex = int32_t(i);
  for (const Hit& hit : win.hits)
    if (hit.line >= 0) lines[hit.line] = {hit.line, int32_t(hit.win), hit.symbol, hit.length};
  return lines;
}

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat)
      : RoundHost(seat, {"lose", "w1", "w2", "w5", "x10", "x20", "x30", "x40", "w50", "free3", "free4", "free5",
                         "respin1", "respin2", "respin3", "respin4"}) {
    m_jackpot.emplace(seat, 11,
                      SharedJackpot::Protocol{ELVARRA_U2G_JPGAME_START_REQ, ELVARRA_U2G_JPGAME_SPIN_REQ,
                                              ELVARRA_U2G_JPGAME_SETTLE_REQ, ELVARRA_G2U_JPGAME_START_ACK,
                                              ELVARRA_G2U_JPGAME_SPIN_ACK, ELVARRA_G2U_JPGAME_SETTLE_ACK,
                                              ELVARRA_G2U_BROADCAST_JP_ACK});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    Elvarra_GameSettings settings{freeSpins[0], freeSpins[1], freeSpins[2], std::vector<Elvarra_GameOdds>(Scatter + 1)};
    for (const auto& [symbol, odds] : machines[Main].pays)
      settings.m_vecMainSymbolOdds[symbol] = {odds[2], odds[1], odds[0]};
    m_seat.reply(ELVARRA_G2U_JOIN_LOBBY_COMPLETE, done,
                 Elvarra_ThemeInfo{.m_iRatio = limits.ratio,
                                   .m_iMaxBet = lineBets.back() * Elvarra_Protocol::kLines,
                                   .m_iMinLineBet = lineBets.front(),
                                   .m_iMaxLineBet = lineBets.back(),
                                   .m_iMaxGate = int32_t(limits.maxGate),
                                   .m_iMinGate = int32_t(limits.minGate),
                                   .m_vecLineBet = lineBets,
                                   .m_pjpLevel = SharedJackpot::levels()},
                 settings, recovery(), m_jackpot->values(), firstCount, counterPeriod, m_jackpot->mode());
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    switch (in.type) {
      case ELVARRA_U2G_CHEAT_REQ: {
        const int32_t key = in.i32();
        cheat(key);
        return m_seat.reply(in.type, done, key);
      }
      case ELVARRA_U2G_ASK_FREEGAME_REEL_REQ:
        return m_seat.reply(in.type, done, stripsOf(machines[Free]));
      case ELVARRA_U2G_ASK_RESPINGAME_REEL_REQ:
        return m_seat.reply(in.type, done, stripsOf(machines[Respin]));
      case ELVARRA_U2G_ASK_MAINGAME_REEL_REQ:
        return m_seat.reply(in.type, done, stripsOf(machines[Main]));
    }
    m_counter = in.i32();
    if (in.type == ELVARRA_U2G_MAINGAME_SPIN_REQ) {
      const auto [lineBet, lines] = in.read<int32_t, int32_t>();
      spinMain(lineBet, lines);
    } else if (!carryOut(in.type)) {
      m_seat.reply(in.type, refused);
    }
  }

  std::optional<Frame> nextRequest() override {
    const int32_t counter = m_counter + 1;
    const bool isMain = round().freePlayed == 0 && m_progress.respins == 0;
    if (round().isSpinning)
      return frameOf(isMain               ? ELVARRA_U2G_MAINGAME_SETTLE_REQ
                     : round().freePlayed ? ELVARRA_U2G_FREEGAME_SETTLE_REQ
                                          : ELVARRA_U2G_MAINGAME_RESETTLE_REQ,
                     counter);
    switch (state()) {
      case PLAYER_STATE_MAINGAME:
        return frameOf(ELVARRA_U2G_MAINGAME_SPIN_REQ, counter, lineBets[0], Elvarra_Protocol::kLines);
      case PLAYER_STATE_FREEGAME:
        return frameOf(ELVARRA_U2G_FREEGAME_SPIN_REQ, counter);
      case PLAYER_STATE_RESPIN:
        return frameOf(ELVARRA_U2G_MAINGAME_RESPIN_REQ, counter);
      default:
        return m_jackpot->nextRequest();
    }
  }

 private:
  void spinMain(int32_t lineBet, int32_t lines) {
    const int32_t result =
        lines == Elvarra_Protocol::kLines ? olderSpinAt(lineBet, lineBets, lines) : ERR_SPIN_FAILED_OVER_MAXBET;
    if (result <= ERR_CHARGE_FAILED_UNKNOWN)
      return m_seat.reply(
          ELVARRA_G2U_CHARGE_FAILED, done,
          Elvarra_ChargeFailed{result, lineBet * lines, int32_t(m_seat.purse().credit()), sent(flat(resting))});
    if (result != ERR_NUM_NULL) return m_seat.reply(ELVARRA_G2U_MAINGAME_SPIN_ACK, result);
    m_progress = {};
    const Turn& turn = turns().front();
    m_seat.answer(ELVARRA_G2U_MAINGAME_SPIN_ACK, done,
                  Elvarra_SpinAck{state(), int32_t(turn.win.total), sent(flat(turn.face)), linesFor(turn.win),
                                  round().freeSpins, turn.grows},
                  m_counter);
  }

  bool carryOut(uint8_t request) {
    switch (request) {
      case ELVARRA_U2G_MAINGAME_RESPIN_REQ:
        return respin();
      case ELVARRA_U2G_FREEGAME_SPIN_REQ:
        return spinFreely();
      case ELVARRA_U2G_MAINGAME_SETTLE_REQ:
      case ELVARRA_U2G_MAINGAME_RESETTLE_REQ:
      case ELVARRA_U2G_FREEGAME_SETTLE_REQ:
        if (!settle()) return false;
        m_seat.answer(request, done, state(), m_counter);
        return true;
      default:
        return false;
    }
  }

  bool respin() {
    if (state() != PLAYER_STATE_RESPIN) return false;
    const Turn& turn = turns()[m_progress.respins + 1];
    if (!winBonus(turn.win.total, m_progress.respins + 2 == turns().size())) return false;
    ++m_progress.respins;
    m_seat.answer(ELVARRA_G2U_MAINGAME_RESPIN_ACK, done,
                  Elvarra_RespinAck{state(), int32_t(turn.win.total), sent(flat(turn.face)), linesFor(turn.win),
                                    turn.grows, int32_t(round().totalWin())},
                  m_counter);
    return true;
  }

  bool spinFreely() {
    startFree();
    if (!spinFree()) return false;
    const Round& r = round();
    m_seat.answer(
        ELVARRA_G2U_FREEGAME_SPIN_ACK, done,
        Elvarra_FreeSpinAck{state(), int32_t(r.last.win.total),
                            sent(flat(std::any_cast<const FreeTurn&>(r.last.more).landed)), sent(flat(r.last.face)),
                            linesFor(r.last.win), r.freePlayed, r.freeSpins, int32_t(r.freeWin)},
        m_counter);
    return true;
  }

  // --- the draw

  Spin play(bool isFree) override {
    if (isFree) return playFree();
    Drawn drawn;
    Turn turn;
    int scatters = 0;
    do {
      turn = turnAfter({});
      scatters = countOf(turn.face, Scatter);
    } while (scatters >= fewestScatters && grows(turn));

    Spin spin{turn.face, turn.win};
    if (scatters >= fewestScatters) spin.freeSpins = freeSpins[std::min(scatters, 5) - fewestScatters];
    if (grows(turn)) spin.bonus = "respin";
    while (grows(turn)) {
      drawn.turns.push_back(turn);
      turn = turnAfter(turn.face);
    }
    drawn.turns.push_back(std::move(turn));
    spin.more = std::move(drawn);
    return spin;
  }

  static bool grows(const Turn& turn) { return std::ranges::count(turn.grows, 1) > 0; }

  // A reel with a special wild is wild all over, and stays as it is for the respins.
  Turn turnAfter(const Face& before) const {
    const Machine& machine = machines[before.empty() ? Main : Respin];
    Turn turn;
    turn.face = drawFor(machine);
    Face wild = turn.face;
    for (size_t reel = 0; reel < slot::kReels; ++reel) {
      const bool isHeld = !before.empty() && std::ranges::count(before[reel], SpecialWild);
      if (isHeld) turn.face[reel] = before[reel];
      if (!std::ranges::count(turn.face[reel], SpecialWild)) continue;
      turn.grows[reel] = !isHeld;
      wild[reel].assign(slot::kRows, Wild);
    }
    turn.win = evaluate(machine, wild, round().lineBet, round().bet);
    return turn;
  }

  Face drawFor(const Machine& machine) const {
    Chance& chance = m_seat.chance();
    Face face = draw(machine, chance);
    const std::string& deal = sought();
    if (deal.starts_with("free"))
      for (int reel = 0; reel < (std::isdigit(deal.back()) ? deal.back() - '0' : fewestScatters); ++reel)
        face[reel][roll(chance, slot::kRows)] = Scatter;
    if (deal.starts_with("respin") && happens(chance, 0.5))
      face[between(chance, 1, slot::kReels - 1)][roll(chance, slot::kRows)] = SpecialWild;
    if (deal == "big" || deal == "w50" || deal.starts_with('x')) {
      const int symbol = between(chance, GoldWoman, Sword);
      for (std::vector<int>& reel : face)
        for (int& cell : reel)
          if (happens(chance, 0.33)) cell = symbol;
    }
    return face;
  }

  // Wilds stay where they are until the free games end.
  Spin playFree() const {
    const FreeTurn turn{draw(machines[Free], m_seat.chance())};
    Spin spin{turn.landed};
    if (round().freePlayed > 0)
      for (size_t reel = 0; reel < slot::kReels; ++reel)
        for (size_t row = 0; row < slot::kRows; ++row)
          if (round().last.face[reel][row] == Wild) spin.face[reel][row] = Wild;
    spin.win = evaluate(machines[Free], spin.face, round().lineBet, round().bet);
    spin.more = turn;
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const int64_t bet = round().bet, win = spin.win.total;
    const bool isPlain = !spin.freeSpins && spin.bonus.empty();
    if (deal == "w1") return isPlain && win > 0 && win <= bet;
    if (deal == "w2") return isPlain && win > bet && win < 5 * bet;
    if (deal == "w5") return isPlain && win >= 5 * bet && win < 10 * bet;
    if (deal == "w50") return isPlain && win >= 50 * bet && win < 100 * bet;
    if (deal.starts_with("free") && std::isdigit(deal.back()))
      return spin.freeSpins == freeSpins[deal.back() - '0' - fewestScatters];
    if (deal.starts_with("respin") && std::isdigit(deal.back()))
      return std::any_cast<const Drawn&>(spin.more).turns.size() == size_t(deal.back() - '0' + 1);
    return RoundHost::shows(spin, deal);
  }

  // --- where the player stands

  const std::vector<Turn>& turns() const { return std::any_cast<const Drawn&>(round().main.more).turns; }

  int32_t state() const {
    switch (stage()) {
      case Stage::Bonus:
        return PLAYER_STATE_RESPIN;
      case Stage::FreeWon:
      case Stage::Free:
        return PLAYER_STATE_FREEGAME;
      case Stage::Jackpot:
        return PLAYER_STATE_JPGAME;
      default:
        return PLAYER_STATE_MAINGAME;
    }
  }

  Elvarra_RecoverData recovery() const {
    const Round& r = round();
    const bool isRespin = state() == PLAYER_STATE_RESPIN, isFree = state() == PLAYER_STATE_FREEGAME;
    Elvarra_RecoverData data{.m_iStatus = isRespin || isFree ? state() : PLAYER_STATE_MAINGAME,
                             .m_vecMainReelFace = sent(flat(r.bet == 0 ? resting
                                                            : isFree   ? r.last.face
                                                                       : r.main.face)),
                             .m_iCurLineBet = int32_t(r.lineBet),
                             .m_iCurSelectLine = Elvarra_Protocol::kLines,
                             .m_iCurTotalBet = int32_t(r.bet),
                             .m_iMainTotalWin = int32_t(r.main.win.total),
                             .m_iFreeTimes = r.freePlayed,
                             .m_iFreeTotalTimes = r.freeSpins,
                             .m_iFreeAccumulateWin = int32_t(r.freeWin),
                             .m_iRespinAccumulateWin = int32_t(r.totalWin())};
    if (!isFree && m_progress.respins > 0) data.m_vecMainReelFace = sent(flat(turns()[m_progress.respins].face));
    return data;
  }

  Progress& m_progress = m_seat.kept<Progress>();
};

const bool isHosted = addGame({.name = Elvarra_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"respin", "respin3", "free", "free4", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Elvarra"});

}  // namespace
}  // namespace backend::elvarra
