#include <algorithm>

#include "backend/round/round_host.h"
#include "games/slots/ombrisk/rules/pandas.h"

namespace backend::ombrisk {
namespace {

using namespace ::ombrisk;
using enum Ombrisk_Protocol::Command;
using enum Ombrisk_Protocol::Symbol;

constexpr int fewestScatters = 3;
constexpr double moreChance = 0.02;  // that three scatters lie on a free spin's reels, whose strips have none
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};

const std::map<int, std::vector<int>> pays{
    {SYMBOL_PANDA, {4, 18, 90, 500}},   {SYMBOL_JADE, {3, 14, 70, 300}}, {SYMBOL_DRUM, {3, 14, 70, 300}},
    {SYMBOL_RED_POCKET, {10, 45, 180}}, {SYMBOL_ORANGE, {10, 45, 180}},  {SYMBOL_A, {8, 24, 130}},
    {SYMBOL_K, {8, 24, 130}},           {SYMBOL_Q, {5, 16, 90}},         {SYMBOL_J, {5, 16, 90}},
    {SYMBOL_10, {5, 12, 70}},           {SYMBOL_9, {5, 12, 70}},         {SYMBOL_SCATER, {4, 10, 50}}};

Machine machineWith(std::vector<Strip> strips) {
  return {.strips = std::move(strips),
          .rows = {kRows},
          .lines = linesOf({std::begin(Ombrisk_Protocol::kLineRows), std::end(Ombrisk_Protocol::kLineRows)}),
          .pays = pays,
          .wilds = {SYMBOL_WILD},
          .scatter = SYMBOL_SCATER};
}

const Machine& mainMachine() {
  static const Machine machine = [] {
    std::vector<Strip> strips;
    for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
      std::vector<int> counts{0, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8, 3, 2};
      if (reel == 0) counts[SYMBOL_WILD] = 0;
      strips.push_back(stripOf(counts, Ombrisk_Protocol::kGameID + reel, {SYMBOL_SCATER}, kRows));
    }
    return machineWith(std::move(strips));
  }();
  return machine;
}

// Of the free spin of that number, from 1.
const Machine& freeMachine(int spin) {
  static std::map<int, Machine> machines;
  const auto [found, isNew] = machines.try_emplace(spin);
  if (isNew) {
    std::vector<Strip> strips;
    for (const slot::Strip& strip : ::ombrisk::stripsOf(spin)) strips.emplace_back(strip.begin(), strip.end());
    found->second = machineWith(std::move(strips));
  }
  return found->second;
}

PX31_Odds oddsOf(int symbol) {
  const std::vector<int>& odds = pays.at(symbol);
  PX31_Odds all(slot::kReels);
  std::ranges::copy(odds, all.end() - int(odds.size()));
  return all;
}

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat)
      : RoundHost(seat, {"win", "", "free", "", "x1", "x3", "x5", "x10", "x20", "x30", "x40", "x50", "frame", "", "",
                         "wild", "five", "jackpot"}) {
    m_jackpot.emplace(seat, 11,
                      SharedJackpot::Protocol{JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN,
                                              JPGAME_SETTLE, BROADCAST_JP, Ombrisk_Protocol::RECOVER_JP});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const std::vector<Strip>& strips = mainMachine().strips;
    const auto strip = [&strips](size_t reel) { return slot::Strip{strips[reel].begin(), strips[reel].end()}; };
    m_seat.reply(JOIN_LOBBY_COMPLETE,
                 PX31_JoinLobbyComplete{
                     .m_themeInfo = {.m_ratio = uint16_t(limits.ratio),
                                     .m_betLevel = {lineBets.begin(), lineBets.end()},
                                     .m_maxGate = int32_t(limits.maxGate),
                                     .m_minGate = int32_t(limits.minGate),
                                     .m_pjpLevel = SharedJackpot::levels()},
                     .m_gameSetting = {oddsOf(1), oddsOf(2), oddsOf(3), oddsOf(4), oddsOf(5), oddsOf(6), oddsOf(7),
                                       oddsOf(8), oddsOf(9), oddsOf(10), oddsOf(11), oddsOf(SYMBOL_SCATER)},
                     .m_recoverData = recovery(),
                     .m_reelBet1 = strip(0),
                     .m_reelBet2 = strip(1),
                     .m_reelBet3 = strip(2),
                     .m_reelBet4 = strip(3),
                     .m_reelBet5 = strip(4),
                     .m_curJPBoardValues = m_jackpot->values()},
                 m_jackpot->mode());
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    switch (in.type) {
      case MAIN_SPIN: {
        const auto request = in.read<PX31_MainSpinReq>();
        return spinMain(request);
      }
      case FREE_SPIN:
        return spinFreely();
      case MAIN_SETTLE:
      case FREE_SETTLE:
        if (settle()) m_seat.reply(in.type);
        return;
      case DEBUG_CHEAT: {
        const int32_t key = in.i32();
        m_wantsMore = key == Ombrisk_Protocol::CHEAT_FREE_HIT_FREE;
        cheat(key);
        return m_seat.reply(DEBUG_CHEAT);
      }
      default:
        return;
    }
  }

  std::optional<Frame> nextRequest() override {
    if (round().isSpinning) return frameOf(round().freePlayed > 0 ? FREE_SETTLE : MAIN_SETTLE);
    switch (stage()) {
      case Stage::FreeWon:
      case Stage::Free:
        return frameOf(FREE_SPIN);
      case Stage::Jackpot:
        return m_jackpot->nextRequest();
      default:
        return frameOf(MAIN_SPIN, PX31_MainSpinReq{Ombrisk_Protocol::kPaidLines, uint16_t(lineBets[0])});
    }
  }

 private:
  // --- a spin of the main game

  void spinMain(const PX31_MainSpinReq& request) {
    const int32_t charge = chargeOf(request);
    if (charge != Ombrisk_Protocol::ERROR_CODE_NOTHING)
      return m_seat.reply(MAIN_SPIN, PX31_MainSpinAck{.m_chargeResult = charge});
    const Spin& spin = round().last;
    m_seat.reply(MAIN_SPIN, PX31_MainSpinAck{.m_prizeType = prizeOf(spin),
                                             .m_totalWin = int32_t(spin.win.total),
                                             .m_lineInfo = linesOf(spin.win),
                                             .m_mainReelFace = sent(flat(spin.face)),
                                             .m_freeGameTimes = spin.freeSpins,
                                             .m_scattorWin = int32_t(spin.win.scatterWin)});
  }

  int32_t chargeOf(const PX31_MainSpinReq& request) {
    using enum slot::ErrorCode;
    if (request.m_selectLine != Ombrisk_Protocol::kPaidLines) return Ombrisk_Protocol::BET_VALUE_ERROR;
    switch (spinAt(request.m_lineBet, lineBets, Ombrisk_Protocol::kPaidLines)) {
      case NONE:
        return Ombrisk_Protocol::ERROR_CODE_NOTHING;
      case PLAYER_STATE:
        return Ombrisk_Protocol::BASE_SERVER_CHARGE_FAILED;
      case PLAYER_MONEY_NOT_ENOUGH_BET:
        return Ombrisk_Protocol::MONEY_NOT_ENOUGH_BET;
      case PLAYER_MONEY_OVER_MAXGATE:
        return Ombrisk_Protocol::MONEY_OVER_MAX_GATE;
      case PLAYER_MONEY_UNDER_MINGATE:
        return Ombrisk_Protocol::MONEY_UNDER_MIN_GAME;
      default:
        return Ombrisk_Protocol::BET_VALUE_ERROR;
    }
  }

  int32_t prizeOf(const Spin& spin) const {
    return stage() == Stage::Jackpot             ? Ombrisk_Protocol::PRIZE_JP
           : spin.win.scatters >= fewestScatters ? Ombrisk_Protocol::PRIZE_FREE_GAME
           : spin.win.total > 0                  ? Ombrisk_Protocol::PRIZE_WIN
                                                 : Ombrisk_Protocol::PRIZE_NOWIN;
  }

  static std::vector<PX31_LineInfo> linesOf(const Win& win) {
    std::vector<PX31_LineInfo> lines;
    for (const Hit& hit : win.hits)
      if (hit.line >= 0) lines.push_back({uint8_t(hit.line + 1), int32_t(hit.win), uint8_t(hit.length)});
    return lines;
  }

  static std::vector<uint8_t> sent(const slot::Face& face) { return Ombrisk_Protocol::kWindow.inServerOrder(face); }

  // --- a free spin

  void spinFreely() {
    startFree();
    if (!spinFree()) return;
    m_wantsMore = false;
    const Round& r = round();
    const Win& win = r.last.win;
    m_seat.reply(FREE_SPIN, PX31_FreeSpinAck{.m_prizeType = prizeOf(r.last),
                                             .m_freeReelFace = sent(flat(r.last.face)),
                                             .m_extraFreeTimes = uint8_t(r.last.freeSpins),
                                             .m_totalWin = int32_t(r.totalWin()),
                                             .m_lineInfo = linesOf(win),
                                             .m_remainderFreeCounts = r.freeSpins - r.freePlayed,
                                             .m_scattorWin = int32_t(win.scatterWin),
                                             .m_thisTurnWin = int32_t(win.total - win.scatterWin)});
  }

  // --- the draw

  Spin play(bool isFree) override {
    const Round& r = round();
    const Machine& machine = isFree ? freeMachine(r.freePlayed + 1) : mainMachine();
    Spin spin{drawHelped(machine)};
    if (isFree ? m_wantsMore || happens(m_seat.chance(), moreChance) : sought() == "free")
      for (int reel = 0; reel < fewestScatters; ++reel)
        if (!std::ranges::count(spin.face[size_t(reel)], SYMBOL_SCATER))
          spin.face[size_t(reel)][size_t(roll(m_seat.chance(), kRows))] = SYMBOL_SCATER;
    spin.win = evaluate(machine, spin.face, r.lineBet, r.bet);
    if (spin.win.scatters >= fewestScatters)
      spin.freeSpins = !isFree                                       ? Ombrisk_Protocol::kFreeTimes
                       : r.freeSpins == Ombrisk_Protocol::kFreeTimes ? Ombrisk_Protocol::kMoreTimes
                                                                     : 0;
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const slot::Face face = flat(spin.face);
    const std::vector<Slot_LineInfo> wins = winsOf(linesOf(spin.win), face);
    if (deal == "frame") return heldReel(face) < slot::kReels && !spin.freeSpins;
    if (deal == "wild") return !wildsToDeliver(face, wins).empty() && !spin.freeSpins;
    if (deal == "five")
      return std::ranges::any_of(wins, [](const Slot_LineInfo& line) { return line.m_iLineNum == slot::kReels; });
    return RoundHost::shows(spin, deal);
  }

  // --- where the player stands

  PX31_RecoverData recovery() const {
    const Round& r = round();
    const bool isFree = stage() == Stage::Free || stage() == Stage::FreeWon;
    const std::vector<uint8_t> face = sent(shown(r.main, mainMachine()));
    return {.m_mainReelFace = face,
            .m_curTotalWin = int32_t(r.totalWin()),
            .m_curSelectLines = Ombrisk_Protocol::kPaidLines,
            .m_curLineBet = int32_t(r.lineBet),
            .m_recoverState = isFree ? Ombrisk_Protocol::RECOVER_FREE_GAME : Ombrisk_Protocol::RECOVER_MAIN_GAME,
            .m_remainderFreeTimes = uint16_t(r.freeSpins - r.freePlayed),
            .m_freePlayedCount = uint16_t(r.freePlayed),
            .m_freeReelFace = r.freePlayed > 0 ? sent(flat(r.last.face)) : face};
  }

  bool m_wantsMore = false;  // the next free spin is to bring more of them
};

const bool isHosted = addGame({.name = Ombrisk_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"free", "frame", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Ombrisk"});

}  // namespace
}  // namespace backend::ombrisk
