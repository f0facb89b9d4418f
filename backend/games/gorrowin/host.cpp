#include <algorithm>
#include <array>

#include "backend/slots/slot_host.h"
#include "games/slots/common/rules/line_slot_protocol.h"
#include "games/slots/gorrowin/rules/records.h"

namespace backend::gorrowin {
namespace {

using enum GR_Protocol::Command;
using enum GR_Protocol::SymbolID;
using Weights = std::array<int, SPACE + 1>;  // by symbol: how often it comes in 1,000

const std::vector<int32_t> odds{15, 30, 50, 100, 200, 300, 5, 10};
const std::vector<int32_t> bets{2, 4, 6, 8, 10, 20, 30, 40, 50, 100, 150, 200, 300, 500, 700, 1000, 2000};
constexpr int32_t encouragedBet = 200;
constexpr int32_t extraBetOf(int32_t bet) { return bet / 2; }

constexpr Weights lineReel{160, 100, 70, 100, 60, 40, 0, 0, 0, 0, 0, 0, 470};
// Beside the wild two reels decide. They favour different symbols, so that mixed lines come often.
constexpr Weights besideWild[] = {{200, 20, 20, 60, 10, 10, 0, 0, 0, 0, 0, 0, 680},
                                  {30, 170, 80, 10, 30, 10, 0, 0, 0, 0, 0, 0, 670}};
constexpr Weights underWild{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1000};
constexpr Weights lowOddsReel{0, 0, 0, 0, 0, 0, 150, 50, 30, 0, 0, 70, 700};
constexpr Weights highOddsReel{0, 0, 0, 0, 0, 0, 150, 50, 20, 6, 4, 70, 700};
constexpr int multipliers[] = {2, 5, 10, 12, 15}, respinWeights[] = {35, 30, 20, 10, 5};  // of one to five respins

std::array<Weights, GR_Protocol::kReels> reelsOf(bool isHigh, bool hasWild) {
  const Weights& last = isHigh ? highOddsReel : lowOddsReel;
  if (hasWild) return {underWild, besideWild[0], besideWild[1], last};
  return {lineReel, lineReel, lineReel, last};
}

// Only to be looked at: each symbol that can come, the more often the likelier it is, with a blank after each.
std::vector<Slot_ReelData> stripsOf(bool isHigh, bool hasWild) {
  std::vector<Slot_ReelData> all;
  for (const Weights& reel : reelsOf(isHigh, hasWild)) {
    std::vector<int> counts;
    for (int symbol = BAR1; symbol < SPACE; ++symbol) counts.push_back(reel[symbol] ? 1 + reel[symbol] / 60 : 0);
    slot::Strip& strip = all.emplace_back().m_vecReel;
    if (reel == underWild) strip.assign(2, SPACE);
    if (reel == underWild) continue;
    for (const int symbol : stripOf(counts, uint32_t(3274 + all.size())))
      strip.insert(strip.end(), {uint8_t(symbol), SPACE});
  }
  return all;
}

uint8_t lineOf(const std::vector<int>& symbols) {
  const auto [least, most] = std::ranges::minmax(symbols);
  if (most > LION_GOLDEN) return GR_Protocol::NO_WIN;
  if (least == most) return uint8_t(least);
  return most <= BAR3 ? GR_Protocol::ANY_BAR : least >= LION_GREEN ? GR_Protocol::ANY_LION : GR_Protocol::NO_WIN;
}

// round().lineBet is the bet, round().bet has the extra bet in it.
class Host : public SlotHost {
 public:
  explicit Host(Seat& seat) : SlotHost(seat) {
    m_jackpot.emplace(seat, 12,
                      SharedJackpot::Protocol{JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN,
                                              JPGAME_SETTLE, BROADCAST_JP, GR_Protocol::JPGAME, GR_Protocol::MAINGAME});
    m_mustHit.emplace(
        seat, MustHit::Protocol{MUSTHITBY_JP_SETTING, BROADCAST_MUSTHITBY_JP, BROADCAST_MUSTHITBY_JP_WINNER_LIST});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    std::vector<int32_t> extraBets;
    for (const int32_t bet : bets) extraBets.push_back(extraBetOf(bet));
    const Round& r = round();
    m_seat.reply(
        JOIN_LOBBY_COMPLETE, 0, 0, counterPeriod,
        GR_ThemeSettings{int32_t(limits.minGate), int32_t(limits.maxGate), limits.ratio, bets.front(), bets.back(),
                         encouragedBet, encouragedBet + extraBetOf(encouragedBet), bets, 1, extraBets},
        GR_GameSettings{odds},
        GR_RecoverData{state(), int32_t(r.lineBet), int32_t(r.bet - r.lineBet), int32_t(r.bet), int32_t(r.totalWin()),
                       face()},
        ::line_slots::JPSetting{m_jackpot->mode(), m_jackpot->levels(), m_jackpot->values()});
    m_mustHit->announce();
  }

  void command(Message& in) override {
    constexpr int32_t failed = 1;
    if (m_jackpot->command(in)) return;
    if (in.type == CHEAT) return cheat(in.i32());
    m_count = in.i32();
    if (!carryOut(in)) m_seat.reply(in.type, failed, m_count);
  }

  std::optional<Frame> nextRequest() override {
    const int32_t count = m_count + 1, bet = m_spins % 4 < 2 ? encouragedBet / 2 : encouragedBet,
                  extraBet = m_spins % 2 ? extraBetOf(bet) : 0;
    if (round().isSpinning) return frameOf(MAINGAME_SETTLE, count);
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    if (stage() == Stage::MustHit) return frameOf(m_knowsWin ? MUSTHITBY_JPGAME_SETTLE : MUSTHITBY_JPGAME_SPIN, count);
    return frameOf(MAINGAME_SPIN, count, bet, extraBet, bet + extraBet);
  }

 private:
  bool carryOut(Message& in) {
    switch (in.type) {
      case REEL_INFO:
        m_seat.reply(
            in.type, 0, m_count,
            GR_ReelInfo{stripsOf(false, false), stripsOf(true, false), stripsOf(false, true), stripsOf(true, true)});
        return true;
      case MAINGAME_SPIN:
        if (!rests()) return false;
        spinMain(in);
        return true;
      case MUSTHITBY_JPGAME_SPIN:
        if (stage() != Stage::MustHit || round().isSpinning) return false;
        m_seat.answer(in.type, 0, m_count, m_mustHit->win());
        return m_knowsWin = true;
      case MAINGAME_SETTLE:
      case MUSTHITBY_JPGAME_SETTLE:
        if (in.type == MAINGAME_SETTLE ? !settle() : !collectMustHit()) return false;
        m_knowsWin = false;
        m_seat.answer(in.type, 0, m_count, state());
        return true;
    }
    return false;
  }

  void spinMain(Message& in) {
    const auto [bet, extraBet, total] = in.read<int32_t, int32_t, int32_t>();
    const bool isOffered =
        std::ranges::count(bets, bet) && (extraBet == 0 || extraBet == extraBetOf(bet)) && total == bet + extraBet;
    const Refusal refusal = isOffered ? spin(bet, total) : Refusal::Illegal;
    if (refusal != Refusal::None) {
      const bool isShort = refusal == Refusal::NoCredit || refusal == Refusal::BelowGate;
      return m_seat.reply(in.type, 0, m_count,
                          isShort ? GR_Protocol::CHARGE_LACK_MONEY : GR_Protocol::CHARGE_BET_ILLEGAL);
    }
    ++m_spins;
    const auto line = std::any_cast<GR_LineData>(round().last.more);
    m_seat.answer(in.type, 0, m_count, GR_Protocol::ERROR_NONE, GR_MainGameSpinAck{line.m_iTotalWin, face(), line});
  }

  Spin play(bool) override {
    const int32_t bet = int32_t(round().lineBet);
    const bool hasWild = round().bet > bet;
    Spin spin;
    std::vector<int> symbols;
    for (const Weights& reel : reelsOf(bet >= encouragedBet, hasWild))
      spin.face.push_back({symbols.emplace_back(weighted(m_seat.chance(), reel))});
    const int special = symbols.back();
    GR_LineData line{.m_cOddsSymbolIndex = lineOf({symbols.begin() + hasWild, symbols.end() - 1}),
                     .m_iExtraType = special};
    if (line.m_cOddsSymbolIndex != GR_Protocol::NO_WIN) {
      line.m_iOdds = odds[line.m_cOddsSymbolIndex];
      line.m_iSymbolWin = line.m_iOdds * bet;
      line.m_iExtraOdds = special == SPACE    ? 1
                          : special == RESPIN ? 1 + weighted(m_seat.chance(), respinWeights)
                                              : multipliers[special - X2];
      spin.win.total = line.m_iTotalWin = line.m_iSymbolWin * (line.m_iExtraOdds + (special == RESPIN));
    }
    spin.more = line;
    return spin;
  }

  // A test panel's deal is "line0" to "line5", or "respin0" to "respin5".
  bool shows(const Spin& spin, std::string_view deal) const override {
    const auto line = std::any_cast<GR_LineData>(spin.more);
    const bool respins = spin.win.total > 0 && line.m_iExtraType == RESPIN;
    if (std::isdigit(deal.back()))
      return line.m_cOddsSymbolIndex == deal.back() - '0' && respins == deal.starts_with("respin");
    if (deal == "respin") return respins && line.RespinTimes() > 1;
    if (deal == "win") return spin.win.total > 0 && spin.win.total < GR_Protocol::BigWin * round().lineBet;
    return !respins && SlotHost::shows(spin, deal);
  }

  void cheat(int32_t key) {
    const bool isLine = key >= GR_Protocol::Bar1 && key < GR_Protocol::NoWin, respins = key >= GR_Protocol::Bar1_Respin;
    if (isLine)
      m_seat.wish = (respins ? "respin" : "line") +
                    std::to_string(key - (respins ? GR_Protocol::Bar1_Respin : GR_Protocol::Bar1));
    else
      m_seat.wish = key == GR_Protocol::NoWin ? "lose" : key == GR_Protocol::MustHitKey ? "musthit" : "";
    m_seat.reply(CHEAT, key == GR_Protocol::NoKey || !m_seat.wish.empty() ? GR_Protocol::ERROR_NONE
                                                                          : GR_Protocol::CHEATKEY_OUT_OF_RANGE);
  }

  int32_t state() const {
    if (stage() == Stage::MustHit) return GR_Protocol::MUSTJPGAME;
    return stage() == Stage::Jackpot ? GR_Protocol::JPGAME : GR_Protocol::MAINGAME;
  }

  slot::Face face() const {
    if (round().last.face.empty()) return {LION_GREEN, LION_GOLDEN, BAR3, X10};
    slot::Face all;
    for (const std::vector<int>& reel : round().last.face) all.push_back(uint8_t(reel[0]));
    return all;
  }

  int32_t m_count = 0;
  size_t m_spins = 0;
  bool m_knowsWin = false;
};

const bool isHosted = addGame({.name = GR_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"respin", "musthit", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Gorrowin"});

}  // namespace
}  // namespace backend::gorrowin
