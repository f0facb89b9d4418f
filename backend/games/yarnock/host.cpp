#include <algorithm>

#include "backend/fever/fever_draw.h"
#include "backend/round/round_host.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/yarnock/rules/local_server.h"
#include "games/slots/yarnock/rules/reel_face.h"

namespace backend::yarnock {
namespace {

using namespace ::yarnock;
using enum YrnK_Protocol::Command;
using enum YrnK_Protocol::PlayerState;
using namespace game_result;
using enum YrnK_Protocol::SymbolNum;

constexpr int32_t done = ERR_NUM_NULL, refused = ERR_SPIN_FAILED_UNKNOWN;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
const YrnK_GameSettings settings = YrnK_LocalServer::setting();

// Each cell turns for itself. How often a symbol comes in about 1,000, from the hero to the bonus; and the wild, by
// column.
constexpr int cellWeights[] = {48, 70, 92, 115, 132, 150, 165, 174, 41}, wildWeights[slot::kReels] = {9, 40, 14, 40, 9};
constexpr double feverChance = 0.006;                               // that the four corners are dealt alike
constexpr int feverWeights[] = {0, 4, 6, 9, 11, 14, 17, 19, 20};    // which symbol it then is
constexpr int lockWeights[] = {0, 12, 13, 15, 16, 18, 19, 21, 22};  // in 100: that a turning cell brings it
constexpr int ringWeights[kBonusSymbols] = {330, 180, 60, 24, 6, 400};
constexpr int fewestBonuses = 3;

const Machine machine = [] {
  Machine m{.lines = linesOf({"11111", "00000", "22222", "01210", "21012", "00100", "22122", "10001", "12221"}),
            .wilds = {Wild},
            .alone = {Bonus},
            .paysFromRightToo = true};
  for (int symbol = Yarnock; symbol <= Book; ++symbol) {
    const YrnK_GameOdds& odds = settings.m_vecMainSymbolOdds[symbol - 1];
    m.pays[symbol] = {odds.m_iOdds3Symbol, odds.m_iOdds4Symbol, odds.m_iOdds5Symbol};
  }
  m.pays[Wild] = m.pays[Yarnock];
  return m;
}();

struct Feature {  // drawn as a whole with the spin that wins it, so that a deal can ask for its end
  std::vector<FeverSpin> fever;
  std::vector<YrnK_BonusSpinAck> bonus;  // without the state
  int lives = 0;
  bool isAllSame() const { return !fever.empty() && fever.back().win.total > 0 && fever.back().win.hits.empty(); }
  int32_t level() const { return bonus.empty() ? 0 : bonus.back().m_iCurBonusLevel; }
};
struct Drawn {
  slot::Face landed;
  Feature feature;
};
struct Progress {
  size_t played = 0;
};

std::vector<YrnK_LineInfo> linesFor(const Win& win) {
  std::vector<YrnK_LineInfo> lines;
  for (int32_t i = 0; i < YrnK_Protocol::kLineEntries; ++i)
    lines.push_back({i, 0, std::vector<uint8_t>(slot::kReels, slot::kNoCell)});
  for (const Hit& hit : win.hits) {
    YrnK_LineInfo& line = lines[hit.line + (hit.isFromRight ? YrnK_Protocol::kLines : 0)];
    line.m_iLineWinValue = int32_t(hit.win);
    for (size_t i = 0; i < hit.cells.size(); ++i)
      line.m_vecSymbolWin[i] = uint8_t(hit.cells[i].reel * slot::kRows + hit.cells[i].row);
  }
  return lines;
}

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat)
      : RoundHost(seat,
                  {"",       "lose",   "x10",    "x20",    "x30",    "wild13", "wild14", "wild24", "wild15", "bonus3",
                   "bonus4", "bonus5", "fever1", "fever2", "fever3", "fever4", "fever5", "fever6", "fever7", "fever8",
                   "all1",   "all2",   "all3",   "all4",   "all5",   "all6",   "all7",   "all8"}) {
    m_jackpot.emplace(
        seat, 11,
        SharedJackpot::Protocol{YrnK_U2G_JPGAME_START_REQ, YrnK_U2G_JPGAME_SPIN_REQ, YrnK_U2G_JPGAME_SETTLE_REQ,
                                YrnK_G2U_JPGAME_START_ACK, YrnK_G2U_JPGAME_SPIN_ACK, YrnK_G2U_JPGAME_SETTLE_ACK,
                                YrnK_G2U_BROADCAST_JP_ACK});
    m_mustHit.emplace(seat, MustHit::Protocol{Yrnk_G2U_MUSTHITBY_JP_SETTING_ACK, BROADCAST_MUSTHITBY_JP_ACK,
                                              BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    m_seat.reply(YrnK_G2U_JOIN_LOBBY_COMPLETE, done,
                 YrnK_ThemeInfo{.m_iRatio = limits.ratio,
                                .m_iMaxBet = lineBets.back() * YrnK_Protocol::kLines,
                                .m_iMinLineBet = lineBets.front(),
                                .m_iMaxLineBet = lineBets.back(),
                                .m_iMaxGate = int32_t(limits.maxGate),
                                .m_iMinGate = int32_t(limits.minGate),
                                .m_vecLineBet = lineBets,
                                .m_pjpLevel = SharedJackpot::levels()},
                 settings, recovery(), m_jackpot->values(), YrnK_ReelInfo{strips()}, m_jackpot->mode());
    m_mustHit->announce();
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    switch (in.type) {
      case YrnK_U2G_MAINGAME_SPIN_REQ: {
        const auto [lineBet, lines] = in.read<int32_t, int32_t>();
        return spinMain(lineBet, lines);
      }
      case YrnK_U2G_CHEATKEY_REQ:
        return cheat(in.i32());
      case YrnK_U2G_FEVERGAME_SPIN_REQ:
        return spinFever();
      case YrnK_U2G_BONUSGAME_START_REQ: {
        if (state() != PLAYER_STATE_BONUSGAME || round().isSpinning) break;
        const YrnK_RecoverData now = recovery();
        return m_seat.reply(in.type, done, state(), now.m_iCurBonusLevel, now.m_iRemainingBonusTimes);
      }
      case YrnK_U2G_BONUSGAME_SPIN_REQ:
        return spinBonus();
      case YrnK_U2G_MAINGAME_SETTLE_REQ:
      case YrnK_U2G_FEVERGAME_SETTLE_REQ:
      case YrnK_U2G_BONUSGAME_SETTLE_REQ:
        if (!settle()) break;
        return m_seat.reply(in.type, done, state());
      case YrnK_U2G_MUSTHITBY_JPGAME_SPIN_REQ:
        if (stage() != Stage::MustHit || round().isSpinning) break;
        m_knowsWin = true;
        return m_seat.reply(in.type, int16_t(done), uint8_t(PLAYER_STATE_MAINGAME), m_mustHit->win());
      case YrnK_DW_G2U_MUSTHITBY_JPGAME_SETTLE_REQ:
        m_knowsWin = false;
        collectMustHit();
        return m_seat.reply(in.type);
      default:
        return;
    }
    if (in.type == YrnK_U2G_MUSTHITBY_JPGAME_SPIN_REQ) return m_seat.reply(in.type, int16_t(refused));
    m_seat.reply(in.type, refused);
  }

  std::optional<Frame> nextRequest() override {
    const bool isFever = !feature().fever.empty(), isMain = m_progress.played == 0;
    if (round().isSpinning)
      return frameOf(isMain    ? YrnK_U2G_MAINGAME_SETTLE_REQ
                     : isFever ? YrnK_U2G_FEVERGAME_SETTLE_REQ
                               : YrnK_U2G_BONUSGAME_SETTLE_REQ);
    switch (state()) {
      case PLAYER_STATE_MAINGAME:
        return frameOf(YrnK_U2G_MAINGAME_SPIN_REQ, lineBets[0], YrnK_Protocol::kLines);
      case PLAYER_STATE_FEVERGAME:
        return frameOf(YrnK_U2G_FEVERGAME_SPIN_REQ);
      case PLAYER_STATE_BONUSGAME:
        return frameOf(YrnK_U2G_BONUSGAME_SPIN_REQ);
      case PLAYER_STATE_JPGAME:
        return m_jackpot->nextRequest();
      case GAME_STU_MUSTJPGAME:
        return frameOf(m_knowsWin ? YrnK_DW_G2U_MUSTHITBY_JPGAME_SETTLE_REQ : YrnK_U2G_MUSTHITBY_JPGAME_SPIN_REQ);
    }
    return {};
  }

 private:
  void spinMain(int32_t lineBet, int32_t lines) {
    const int32_t result =
        lines == YrnK_Protocol::kLines ? olderSpinAt(lineBet, lineBets, lines) : ERR_SPIN_FAILED_OVER_MAXBET;
    if (result <= ERR_CHARGE_FAILED_UNKNOWN) return m_seat.reply(YrnK_G2U_MAINGAME_CHARGE_FAILED, result);
    if (result != ERR_NUM_NULL) return m_seat.reply(YrnK_G2U_MAINGAME_SPIN_ACK, result);
    m_progress.played = 0;
    const Spin& spin = round().last;
    m_seat.reply(YrnK_G2U_MAINGAME_SPIN_ACK, done,
                 YrnK_SpinAck{state(), int32_t(spin.win.total), sent(drawn().landed), sent(flat(spin.face)),
                              linesFor(spin.win), feature().bonus.empty() ? 0 : 1, feature().lives});
  }

  void spinFever() {
    const std::vector<FeverSpin>& spins = feature().fever;
    if (state() != PLAYER_STATE_FEVERGAME ||
        !winBonus(spins[m_progress.played].win.total, m_progress.played + 1 == spins.size()))
      return m_seat.reply(YrnK_G2U_FEVERGAME_SPIN_ACK, refused);
    const FeverSpin& spin = spins[m_progress.played++];
    constexpr int32_t nobody = 10;
    const bool isAllSame = m_progress.played == spins.size() && feature().isAllSame();
    m_seat.reply(YrnK_G2U_FEVERGAME_SPIN_ACK, done,
                 YrnK_FeverSpinAck{state(), int32_t(spin.win.total), sent(spin.face), linesFor(spin.win),
                                   isAllSame ? spin.face[0] : nobody});
  }

  void spinBonus() {
    const std::vector<YrnK_BonusSpinAck>& spins = feature().bonus;
    if (state() != PLAYER_STATE_BONUSGAME ||
        !winBonus(spins[m_progress.played].m_iBonusThisWin, m_progress.played + 1 == spins.size()))
      return m_seat.reply(YrnK_G2U_BONUSGAME_SPIN_ACK, refused);
    YrnK_BonusSpinAck ack = spins[m_progress.played++];
    ack.m_iNextStatus = state();
    m_seat.reply(YrnK_G2U_BONUSGAME_SPIN_ACK, done, ack);
  }

  // --- the draw

  Spin play(bool) override {
    Chance& chance = m_seat.chance();
    const std::string& deal = sought();
    const bool seeksFever = deal.starts_with("fever") || deal.starts_with("all");
    Drawn drawn;
    if (seeksFever || (deal.empty() && happens(chance, feverChance))) {
      const bool isNamed = seeksFever && std::isdigit(deal.back());
      drawn.landed = onlyIn(chance, uint8_t(isNamed ? deal.back() - '0' : weighted(chance, feverWeights)),
                            {std::begin(kCorners), std::end(kCorners)}, Book);
    } else {
      do drawn.landed = drawCells(deal);
      while (std::ranges::count(drawn.landed, Bonus) >= fewestBonuses && !wildBars(drawn.landed).empty());
    }

    Spin spin{byReel(withBars(drawn.landed))};
    const auto bonuses = int(std::ranges::count(drawn.landed, Bonus));
    if (standsInCorners(drawn.landed) && drawn.landed[0] != Wild && drawn.landed[0] != Bonus &&
        bonuses < fewestBonuses) {
      drawn.feature.fever = drawFeverOf(drawn.landed);
      spin.bonus = "fever";
    } else {
      spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);
      if (bonuses >= fewestBonuses) {
        drawn.feature.lives = std::min(bonuses, 5) - 2;
        drawn.feature.bonus = drawFight(drawn.feature.lives);
        spin.bonus = "bonus";
      }
    }
    spin.more = std::move(drawn);
    return spin;
  }

  slot::Face drawCells(const std::string& deal) const {
    slot::Face cells(slot::kCells);
    for (size_t i = 0; i < cells.size(); ++i) cells[i] = drawCell(i / slot::kRows);
    const auto put = [&](uint8_t symbol, int column) {
      cells[column * slot::kRows + roll(m_seat.chance(), slot::kRows)] = symbol;
    };
    if (deal.starts_with("bonus"))
      for (int column = 0; column < (std::isdigit(deal.back()) ? deal.back() - '0' : fewestBonuses); ++column)
        put(Bonus, column);
    if (deal.starts_with("wild"))
      for (const int column : {0, 1, 2, 3, 4})
        if (deal == "wild" ? column == 1 || column == 4 : deal.find(char('1' + column)) != deal.npos)
          cells[column * slot::kRows + 1] = Wild;
    return cells;
  }

  uint8_t drawCell(size_t column) const {
    std::vector<int> weights{wildWeights[column]};
    weights.insert(weights.end(), std::begin(cellWeights), std::end(cellWeights));
    return uint8_t(weighted(m_seat.chance(), weights));
  }

  std::vector<FeverSpin> drawFeverOf(const slot::Face& face) const {
    const uint8_t symbol = face[0];
    std::vector<FeverSpin> spins = drawFever(m_seat.chance(), face, symbol, lockWeights[symbol], Book);
    Win& win = spins.back().win;
    const slot::Face& last = spins.back().face;
    if (std::ranges::count(last, symbol) == slot::kCells)
      win.total = settings.m_vecAllSameOdds[symbol - 1] * round().lineBet;
    else
      win = evaluate(machine, byReel(last), round().lineBet, round().bet);
    return spins;
  }

  std::vector<YrnK_BonusSpinAck> drawFight(int32_t lives) const {
    const auto topLevel = int32_t(settings.m_vecBonusLevelOdds.size());
    std::vector<YrnK_BonusSpinAck> spins;
    for (int32_t level = 1, total = 0; lives > 0;) {
      const auto symbol = BonusSymbol(weighted(m_seat.chance(), ringWeights));
      const int32_t next = symbol == BonusSymbol::ULTRA_SKILL ? std::min(level + 1, topLevel) : level;
      const int32_t win = bonusOdds(settings, symbol, level, next) * int32_t(round().bet);
      lives -= symbol == BonusSymbol::EXIT;
      level = next;
      spins.push_back({0, int32_t(symbol), win, level, lives, total += win});
    }
    return spins;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& drawn = std::any_cast<const Drawn&>(spin.more);
    const Feature& f = drawn.feature;
    if (deal.starts_with("wild")) {
      if (deal == "wild") return spin.bonus.empty() && spin.win.total > 0 && !wildBars(drawn.landed).empty();
      const WildBar middle{1, deal[4] - '1', deal[5] - '1'};
      return spin.bonus.empty() && spin.win.total > 0 && std::ranges::count(wildBars(drawn.landed), middle);
    }
    if (deal == "all") return f.isAllSame();
    if (deal == "skill") return f.level() > 1 && f.bonus.size() < 9;
    if (deal == "bonus") return !f.bonus.empty() && f.bonus.size() > 1 && f.bonus.size() < 7;
    if (deal == "fever") return f.fever.size() > 1 && f.fever.back().win.total > 0 && !f.isAllSame();
    if (deal.starts_with("bonus")) return f.lives == deal.back() - '2';
    if (deal.starts_with("fever")) return !f.fever.empty() && drawn.landed[0] == deal.back() - '0' && !f.isAllSame();
    if (deal.starts_with("all")) return f.isAllSame() && drawn.landed[0] == deal.back() - '0';
    return RoundHost::shows(spin, deal);
  }

  void cheat(int32_t key) {
    constexpr int32_t mustHitKey = 50;
    RoundHost::cheat(key);
    if (key == mustHitKey) m_seat.wish = "musthit";
    m_seat.reply(YrnK_G2U_CHEATKEY_ACK, done, key);
  }

  // --- where the player stands

  const Drawn& drawn() const {
    static const Drawn none;
    return round().main.more.has_value() ? std::any_cast<const Drawn&>(round().main.more) : none;
  }
  const Feature& feature() const { return drawn().feature; }

  int32_t state() const {
    switch (stage()) {
      case Stage::Bonus:
        return feature().fever.empty() ? PLAYER_STATE_BONUSGAME : PLAYER_STATE_FEVERGAME;
      case Stage::Jackpot:
        return PLAYER_STATE_JPGAME;
      case Stage::MustHit:
        return GAME_STU_MUSTJPGAME;
      default:
        return PLAYER_STATE_MAINGAME;
    }
  }

  YrnK_RecoverData recovery() const {
    const Round& r = round();
    const bool isFever = state() == PLAYER_STATE_FEVERGAME, isFight = state() == PLAYER_STATE_BONUSGAME;
    const size_t played = m_progress.played;
    const slot::Face resting{3, 5, 4, 2, 1, 6, 7, 8, 7, 9, 5, 0, 1, 6, 3};
    const slot::Face face = r.main.face.empty() ? resting
                            : isFever && played ? feature().fever[played - 1].face
                                                : flat(r.main.face);
    YrnK_RecoverData data{.m_iStatus = isFever || isFight ? state() : PLAYER_STATE_MAINGAME,
                          .m_vecMainReelFace = sent(face),
                          .m_iCurLineBet = int32_t(r.lineBet),
                          .m_iCurSelectLine = YrnK_Protocol::kLines,
                          .m_iCurTotalBet = int32_t(r.bet),
                          .m_iMainTotalWin = int32_t(r.main.win.total),
                          .m_iBonusWin = int32_t(r.bonusWin),
                          .m_iFeverSymbol = isFever ? face[0] : -1};
    if (isFight) {
      data.m_iCurBonusLevel = played ? feature().bonus[played - 1].m_iCurBonusLevel : 1;
      data.m_iRemainingBonusTimes = played ? feature().bonus[played - 1].m_iRemainingBonusTimes : feature().lives;
    }
    return data;
  }

  // Only to be looked at: a strip for each cell, on which each symbol lies as often as it comes.
  static std::vector<Slot_ReelData> strips() {
    std::vector<int> counts{1};
    for (const int weight : cellWeights) counts.push_back((weight + 19) / 20);
    std::vector<Slot_ReelData> all;
    for (uint32_t cell = 0; cell < slot::kCells; ++cell) {
      const Strip strip = stripOf(counts, YrnK_Protocol::kGameID + cell, {}, 1);
      all.push_back({{strip.begin(), strip.end()}});
    }
    return all;
  }

  Progress& m_progress = m_seat.kept<Progress>();  // spins of the feature that were played
  bool m_knowsWin = false;
};

const bool isHosted = addGame({.name = YrnK_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"wild", "fever", "all", "bonus", "skill", "musthit", "jackpot"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Yarnock"});

}  // namespace
}  // namespace backend::yarnock
