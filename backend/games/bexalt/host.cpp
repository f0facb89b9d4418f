#include <algorithm>

#include "backend/round/round_host.h"
#include "games/slots/bexalt/rules/define.h"
#include "games/slots/bexalt/rules/records.h"

namespace backend::bexalt {
namespace {

using namespace Bexalt_Define;
using enum Bexalt_Protocol::Command;
using enum Bexalt_Protocol::Result;

const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
const std::vector<int32_t> lineOdds{4, 6, 10, 16, 30, 60}, boardOdds{10, 15, 25, 40, 70, 150};
constexpr int32_t sunOdds = 1, freeTimes = 10;
constexpr int floors = 3;

struct Drawn {
  int32_t holdSymbol = -1;
  std::vector<int32_t> specials{M1_FREESPINS, M0_BONUS, M1_FREESPINS};
};

struct Temple {
  int32_t level = 0;  // floors: the last reward is still to come
  std::vector<int32_t> buttons;
  bool isFixed = false;  // the way on is always behind the second piece of the second floor
  void enter(int32_t floor) {
    level = floor;
    if (floor < floors) buttons.assign(size_t(kPieces[size_t(floor)]), SYMBOL_SUNTEMPLE_0_UNSELECT);
  }
};

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat)
      : RoundHost(seat, {"", "", "", "win", "hold0", "hold1", "hold2", "hold3", "hold4", "hold5", "free", "temple",
                         "templepass", "sun"}),
        m_temple(seat.kept<Temple>()) {}

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    const pX16_ThemeSetting theme{.m_iRatio = limits.ratio,
                                  .m_iMaxBet = lineBets.back() * kLines,
                                  .m_iMinBet = lineBets.front() * kLines,
                                  .m_iMaxGate = int32_t(limits.maxGate),
                                  .m_iMinGate = int32_t(limits.minGate),
                                  .m_vecLineBetRange = {lineBets.begin(), lineBets.end()}};
    m_seat.reply(BX_G2U_JOIN_LOBBY_COMPLETE, RESULT_SUCCESSFUL, theme,
                 pX16_GameSetting{lineOdds, {}, boardOdds, sunOdds},
                 pX16_RecoverData{state(), board(r.last), drawnOf(r.last).specials, int32_t(r.lineBet),
                                  int32_t(r.freeWin + r.bonusWin), r.freeSpins, r.freeSpins - r.freePlayed,
                                  m_temple.level, m_temple.buttons, drawnOf(r.last).holdSymbol});
  }

  void command(Message& in) override {
    switch (in.type) {
      case BX_U2G_CHEAT_REQ:
        return cheat(in.i32());
      case BX_U2G_SPIN_REQ:
        return spinMain(in.i32());
      case BX_U2G_FREE_REQ:
        startFree();  // the first spin does
        return spinFree() ? m_seat.reply(in.type, RESULT_SUCCESSFUL, lastFreeGame())
                          : m_seat.reply(in.type, FREE_FAILED_UNKNOWN);
      case BX_U2G_SUN_TEMPLE_REQ:
        return pick(in.i32());
      case BX_U2G_SPIN_SETTLE_REQ:
      case BX_U2G_FREE_SETTLE_REQ:
      case BX_U2G_SUN_TEMPLE_SETTLE_REQ:
        return m_seat.reply(in.type, settle() ? RESULT_SUCCESSFUL : RESULT_STATE_ERROR);
    }
  }

  std::optional<Frame> nextRequest() override {
    const int32_t now = state();
    if (round().isSpinning)
      return frameOf(m_picks              ? BX_U2G_SUN_TEMPLE_SETTLE_REQ
                     : round().freePlayed ? BX_U2G_FREE_SETTLE_REQ
                                          : BX_U2G_SPIN_SETTLE_REQ);
    if (now == BX_GAME_STATE_FREE) return frameOf(BX_U2G_FREE_REQ);
    if (now != BX_GAME_STATE_SUN_TEMPLE) return frameOf(BX_U2G_SPIN_REQ, lineBets[0] * kLines);
    const auto closed = std::ranges::find(m_temple.buttons, int32_t(SYMBOL_SUNTEMPLE_0_UNSELECT));
    return frameOf(BX_U2G_SUN_TEMPLE_REQ, m_temple.level < floors ? int32_t(closed - m_temple.buttons.begin()) : 0);
  }

 private:
  void spinMain(int32_t bet) {
    m_picks = 0;
    const int32_t code = olderSpinAt(bet % kLines ? 0 : bet / kLines, lineBets, kLines);
    if (code != 0) return m_seat.reply(BX_U2G_SPIN_REQ, code);
    const Spin& spin = round().last;
    m_temple = {.isFixed = spin.bonus == "templepass"};
    m_temple.enter(0);
    m_seat.reply(
        BX_U2G_SPIN_REQ, RESULT_SUCCESSFUL,
        pX16_MainGameSpin{state(), drawnOf(spin).holdSymbol, spin.freeSpins, int32_t(spin.win.total), board(spin),
                          drawnOf(spin).specials, linesOf(spin), spin.win.scatters ? sunOdds : 0});
  }

  // --- the draw

  Spin play(bool isFree) override {
    const std::vector<int> ring{9, 8, 7, 6, 5, 4}, centre{9, 8, 7, 6, 5, 4, 9, isFree ? 0 : 3};
    Chance& chance = m_seat.chance();
    const std::string& deal = sought();
    Spin spin;
    const int same = deal == "hold" ? weighted(chance, ring) : deal.starts_with("hold") ? deal.back() - '0' : -1;
    for (int wheel = 0; wheel < kWheels; ++wheel)
      spin.face.push_back({same >= 0 ? same : weighted(chance, wheel == kCentre ? centre : ring)});
    if (deal == "free" || deal == "sun" || deal.starts_with("temple")) spin.face[kCentre][0] = M7_SUN;

    Drawn drawn;
    spin.win = winOf(spin.face, drawn.holdSymbol);
    if (spin.face[kCentre][0] == M7_SUN) callSpecials(spin, drawn);
    spin.more = std::move(drawn);
    return spin;
  }

  Win winOf(const Face& face, int32_t& holdSymbol) const {
    Win win;
    const int middle = face[kCentre][0];
    const auto add = [&](int symbol, int line, int64_t amount) {
      win.hits.push_back({.symbol = symbol, .line = line, .length = 3, .win = amount});
      win.total += amount;
    };
    for (int line = 0; line < kLines; ++line) {
      const auto [from, to] = kLineEnds[size_t(line)];
      const int symbol = face[size_t(from)][0];
      if (symbol == face[size_t(to)][0] && (middle == symbol || middle == M6_WILD))
        add(symbol, line, lineOdds[size_t(symbol)] * round().lineBet);
    }
    if (win.hits.size() == kLines && std::ranges::count(face, face[0]) >= kWheels - 1) {
      holdSymbol = face[0][0];
      win.total += boardOdds[size_t(holdSymbol)] * round().bet;
    }
    return win;
  }

  // A sun pays, and calls three cells that may all be the same.
  void callSpecials(Spin& spin, Drawn& drawn) const {
    Chance& chance = m_seat.chance();
    for (int32_t& special : drawn.specials) special = happens(chance, 0.5) ? M0_BONUS : M1_FREESPINS;
    if (sought() == "free") drawn.specials.assign(kScatterWheels, M1_FREESPINS);
    if (sought().starts_with("temple")) drawn.specials.assign(kScatterWheels, M0_BONUS);
    spin.win.scatters = 1;
    spin.win.total += sunOdds * round().bet;
    if (std::ranges::count(drawn.specials, drawn.specials[0]) < kScatterWheels) return;
    if (drawn.specials[0] == M1_FREESPINS)
      spin.freeSpins = freeTimes;
    else
      spin.bonus = sought() == "templepass" ? "templepass" : "temple";
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const bool isPlain = !spin.freeSpins && spin.bonus.empty();
    if (deal == "sun") return isPlain && spin.win.scatters > 0;
    if (deal == "hold") return drawnOf(spin).holdSymbol >= 0;
    if (deal.starts_with("hold")) return drawnOf(spin).holdSymbol == deal.back() - '0';
    if ((deal == "win" || deal == "lose") && spin.win.scatters) return false;
    return RoundHost::shows(spin, deal);
  }

  // --- the temple

  void pick(int32_t index) {
    const bool isLast = m_temple.level == floors;
    if (stage() != Stage::Bonus || round().isSpinning ||
        (!isLast && (index < 0 || size_t(index) >= m_temple.buttons.size() ||
                     m_temple.buttons[size_t(index)] != SYMBOL_SUNTEMPLE_0_UNSELECT)))
      return m_seat.reply(BX_U2G_SUN_TEMPLE_REQ, SUNTEMPLE_FAILED_UNKNOWN);
    const int32_t found = isLast ? int32_t(SYMBOL_SUNTEMPLE_1_SUN) : behind(index);
    const int64_t win = rewardOf(found) * round().bet;
    const bool isOver = isLast || found == SYMBOL_SUNTEMPLE_5_EXIT;
    if (!isLast) m_temple.buttons[size_t(index)] = found;
    const std::vector<int32_t> buttons = m_temple.buttons;
    if (found == SYMBOL_SUNTEMPLE_1_SUN) m_temple.enter(m_temple.level + 1);
    winBonus(win, isOver);
    ++m_picks;
    m_seat.reply(BX_U2G_SUN_TEMPLE_REQ, RESULT_SUCCESSFUL,
                 pX16_SunTemple{isOver ? BX_GAME_STATE_MAIN : BX_GAME_STATE_SUN_TEMPLE, int32_t(round().bonusWin),
                                int32_t(win), m_temple.level, found, buttons});
  }

  int32_t behind(int32_t index) const {
    Chance& chance = m_seat.chance();
    const int closed = int(std::ranges::count(m_temple.buttons, int32_t(SYMBOL_SUNTEMPLE_0_UNSELECT)));
    const int32_t star = SYMBOL_SUNTEMPLE_2_STAR1 + weighted(chance, std::vector{5, 3, 2});
    if (m_temple.level == 0) return closed == 1 || happens(chance, 0.3) ? int32_t(SYMBOL_SUNTEMPLE_1_SUN) : star;
    if (m_temple.isFixed && m_temple.level == 1)
      return index == 1 ? int32_t(SYMBOL_SUNTEMPLE_1_SUN) : index == 2 ? int32_t(SYMBOL_SUNTEMPLE_5_EXIT) : star;
    if (m_temple.isFixed) return index == 0 ? SYMBOL_SUNTEMPLE_1_SUN : SYMBOL_SUNTEMPLE_5_EXIT;
    if (m_temple.level == 2) return happens(chance, 0.5) ? SYMBOL_SUNTEMPLE_1_SUN : SYMBOL_SUNTEMPLE_5_EXIT;
    const int kind = closed == 1 ? 1 : weighted(chance, std::vector{closed, 1, 1});
    return kind == 0 ? star : kind == 1 ? int32_t(SYMBOL_SUNTEMPLE_1_SUN) : int32_t(SYMBOL_SUNTEMPLE_5_EXIT);
  }

  int64_t rewardOf(int32_t found) const {  // times the bet
    static constexpr int64_t stars[floors][3] = {{1, 2, 3}, {2, 4, 6}, {}}, suns[] = {1, 3, 8, 20};
    if (found == SYMBOL_SUNTEMPLE_1_SUN) return suns[m_temple.level];
    return found == SYMBOL_SUNTEMPLE_5_EXIT ? 0 : stars[m_temple.level][found - SYMBOL_SUNTEMPLE_2_STAR1];
  }

  // --- the answers

  static Drawn drawnOf(const Spin& spin) {
    return spin.more.has_value() ? std::any_cast<const Drawn&>(spin.more) : Drawn{};
  }
  static std::vector<int32_t> board(const Spin& spin) {
    std::vector<int32_t> symbols{M0_FROG, M1_MONKEY, M2_ALLIGATOR, M3_LEOPARD, M4_PYTHON, M5_EAGLE, M6_WILD};
    for (size_t wheel = 0; wheel < spin.face.size(); ++wheel) symbols[wheel] = spin.face[wheel][0];
    return symbols;
  }
  static std::vector<pX16_WinLine> linesOf(const Spin& spin) {
    std::vector<pX16_WinLine> lines;
    for (const Hit& hit : spin.win.hits) lines.push_back({hit.line, int32_t(hit.win)});
    return lines;
  }

  int32_t state() const {
    switch (stage()) {
      case Stage::Bonus:
        return BX_GAME_STATE_SUN_TEMPLE;
      case Stage::FreeWon:
      case Stage::Free:
        return BX_GAME_STATE_FREE;
      default:
        return BX_GAME_STATE_MAIN;
    }
  }

  pX16_FreeGame lastFreeGame() const {
    const Round& r = round();
    return {state(),
            drawnOf(r.last).holdSymbol,
            r.freeSpins,
            r.freeSpins - r.freePlayed,
            int32_t(r.freeWin),
            int32_t(r.last.win.total),
            board(r.last),
            linesOf(r.last)};
  }

  Temple& m_temple;
  int m_picks = 0;  // since the last spin
};

const bool isHosted = addGame({.name = Bexalt_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"hold", "sun", "free", "temple", "templepass"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Bexalt"});

}  // namespace
}  // namespace backend::bexalt
