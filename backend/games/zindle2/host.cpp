#include <algorithm>

#include "backend/counted/counted_host.h"
#include "games/slots/zindle2/rules/features.h"

namespace backend::zindle2 {
namespace {

using namespace ::zindle2;
using enum ZDL2_Protocol::Command;
using enum ZDL2_Protocol::GameState;

const pX48_GameSetting odds{{{500, 0, 0, 1000},
                             {500, 0, 0, 1000},
                             {300, 75, 20, 600},
                             {200, 50, 15, 400},
                             {120, 35, 12, 250},
                             {80, 25, 10, 160},
                             {50, 15, 6, 100},
                             {40, 12, 5, 80},
                             {30, 8, 3, 60},
                             {20, 6, 3, 40}}};
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50, 100, 200};
const std::vector<int> cellWeights{3, 3, 12, 14, 18, 20, 26, 28, 32, 34, 5};  // by symbol; each cell is drawn alone
constexpr int freeSpins[] = {10, 20, 50}, purpleCells[] = {4, 7, 10};
constexpr double purpleChance = 0.008, batChance = 0.04, mysteryChance = 0.4;
constexpr int mysteryFrom = 8;  // times the bet

const Machine& machine() {
  static const Machine made = [] {
    Machine m{.strips = {slot::kReels, stripOf(cellWeights, ZDL2_Protocol::kGameID)},
              .lines = linesOf({std::begin(kLineRows), std::end(kLineRows)}),
              .wilds = {kGold, kSilver},
              .countsAs = {{kSilver, kGold}},
              .paysFromRightToo = true,
              .scatter = kScatter};
    for (int symbol = 0; const pX48_GameOdds& of : odds.m_vecMainSymbolOdds)
      m.pays[symbol++] = {of.m_iOdds3Syb, of.m_iOdds4Syb, of.m_iOdds5Syb};
    return m;
  }();
  return made;
}

// "fall2": so many reels have falling gold. "same4": all cells count as symbol 4. "run64": four of symbol 6 from the
// left, and with two more digits another run on the top line from the right.
std::vector<std::string> keyDeals() {
  std::vector<std::string> keys{"", "x8", "x10", "x15", "free3", "free3", "free4", "free5", "fall2", "fall3", "fall4"};
  for (const char symbol : std::string_view("023456789")) keys.insert(keys.end(), 2, std::string("same") + symbol);
  for (const char symbol : std::string_view("23456789")) keys.push_back(std::string("run") + symbol + '5');
  keys.insert(keys.end(), {"run33", "run74", "run6423"});
  return keys;
}

struct Drawn {  // Spin::face is the one that is paid
  slot::Face face;
  std::vector<uint8_t> cuts = std::vector<uint8_t>(slot::kCells);
  bool isAllSame = false, isMystery = false;
};

class Host : public CountedHost {
 public:
  explicit Host(Seat& seat) : CountedHost(seat, keyDeals()) {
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
    m_seat.reply(ZD2_G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
                 ZDL2_JoinData{state(), shown(r.last, machine()), shown(r.main, machine()), int32_t(r.lineBet),
                               r.freeSpins, r.freePlayed, int32_t(r.totalWin()), theme, odds, m_jackpot->levels(),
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
    Drawn drawn;
    for (int cell = 0; cell < slot::kCells; ++cell) drawn.face.push_back(uint8_t(weighted(chance, cellWeights)));
    for (const int cell : purpleCells)
      if (happens(chance, purpleChance)) drawn.cuts[cell] = uint8_t(between(chance, SILVER_RD, SILVER_R));
    for (int reel = 0; isFree && reel < slot::kReels; ++reel) {
      if (!happens(chance, batChance)) continue;
      std::fill_n(drawn.face.begin() + reel * slot::kRows, slot::kRows, kGold);
      std::fill_n(drawn.cuts.begin() + reel * slot::kRows, slot::kRows, 0);
    }
    helpAlong(drawn.face);
    drawn.face = withPurple(drawn.face, drawn.cuts);

    const slot::Face paid = changed(drawn.face, drawn.cuts, isFree);
    Spin spin;
    for (auto top = paid.begin(); top != paid.end(); top += slot::kRows) spin.face.emplace_back(top, top + slot::kRows);
    const uint8_t symbol = GetAllSameWinSymbolID(paid);
    drawn.isAllSame =
        std::ranges::all_of(paid, [symbol](uint8_t s) { return s == symbol || s == kGold || s == kSilver; });
    if (drawn.isAllSame)
      spin.win.total = odds.m_vecMainSymbolOdds[symbol].m_iOddsAllSame * round().bet;
    else
      spin.win = evaluate(machine(), spin.face, round().lineBet, round().bet);
    spin.win.scatters = int(std::ranges::count(drawn.face, kScatter));
    if (spin.win.scatters >= 3) spin.freeSpins = freeSpins[std::min(spin.win.scatters - 3, 2)];
    drawn.isMystery = !isFree && spin.win.total >= mysteryFrom * round().bet && happens(chance, mysteryChance);
    spin.more = std::move(drawn);
    return spin;
  }

  void helpAlong(slot::Face& face) {
    const std::string& deal = sought();
    const auto digit = [&deal](size_t at, int otherwise) { return at < deal.size() ? deal[at] - '0' : otherwise; };
    if (deal.starts_with("same")) {
      for (uint8_t& symbol : face) symbol = happens(m_seat.chance(), 0.2) ? kSilver : uint8_t(digit(4, 2));
    } else if (deal.starts_with("run")) {
      for (const int cell : cellsOfWin(0, digit(4, 0))) face[cell] = uint8_t(digit(3, 0));
      for (const int cell : cellsOfWin(ZDL2_Protocol::kLines + 1, digit(6, 0))) face[cell] = uint8_t(digit(5, 0));
    } else if (deal.starts_with("fall") || deal.starts_with("free")) {
      for (int i = 0; i < digit(4, 0); ++i)
        face[roll(m_seat.chance(), face.size())] = deal[1] == 'a' ? kGold : kScatter;
    }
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
    return CountedHost::shows(spin, deal);
  }

  static const Drawn& drawnOf(const Spin& spin) { return std::any_cast<const Drawn&>(spin.more); }

  uint8_t state() const {
    return stage() == Stage::Main ? GAME_STU_MAINGAME : stage() == Stage::Jackpot ? GAME_STU_JPGAME : GAME_STU_FREEGAME;
  }

  ZDL2_Spin lastSpin() const {
    constexpr size_t entries = 2 * ZDL2_Protocol::kLines;
    const Spin& spin = round().last;
    const Drawn& drawn = drawnOf(spin);
    const int32_t win = int32_t(spin.win.total);
    ZDL2_Spin sent{state(),
                   drawn.face,
                   flat(spin.face),
                   drawn.cuts,
                   std::vector<uint16_t>(entries),
                   std::vector<int32_t>(entries),
                   std::vector<uint8_t>(entries),
                   std::vector<uint8_t>(entries, ZDL2_Protocol::kNoSymbol),
                   drawn.isAllSame ? 0 : win,
                   drawn.isAllSame ? win : 0,
                   win,
                   spin.freeSpins};
    for (const Hit& hit : spin.win.hits) {
      const size_t entry = hit.line + (hit.isFromRight ? ZDL2_Protocol::kLines : 0);
      sent.vecLineOdds[entry] = uint16_t(hit.odds);
      sent.vecLineWin[entry] = int32_t(hit.win);
      sent.vecLineWinNum[entry] = uint8_t(hit.length);
      sent.vecLineWinSymbol[entry] = uint8_t(hit.symbol);
    }
    return sent;
  }
};

const bool isHosted = addGame({.id = ZDL2_Protocol::kGameID,
                               .name = "PX_Zindle2",
                               .file = "48_Zindle2",
                               .scene = "Zindle2",
                               .kind = "Slot",
                               .assets = "zindle2",
                               .themes = {{"PX_Zindle2_01"}},
                               .deals = {"purple", "fall", "mystery", "same", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Zindle 2"});

}  // namespace
}  // namespace backend::zindle2
