#include <algorithm>

#include "backend/core/seat.h"
#include "backend/games/mobrel/draw.h"

namespace backend::mobrel {
namespace {

constexpr int32_t kRatio = 5, kHighestBet = kFields * kBetLevels.back();
constexpr double kBonusChance = 0.001;
constexpr int kLeastPot = 10250, kLargestPot = 24749, kMonkeysForBonus = 3;
const Str_ThemeBetSet kBonusTiers{{25, 50, 100, 150, 200, 250}, {500, 1000, 2000, 3000, 4000, 5000}};

// A player's round, and what it leaves to the next one. It outlives the connection.
struct Round {
  enum Phase : uint8_t { None, FirstBonus, Decision, SecondBonus, Over } phase = None;
  int32_t stamp = 0, bet = 0, pot = 0;  // bet: of one field
  RollAck ack;                          // of the last roll
  std::vector<uint8_t> hitPosition;     // of the bonus game
  bool isHitDealt = false, isMissDealt = false;
  int32_t bonusWin = 0;

  int32_t total() const { return kFields * bet; }
};

struct Roll {
  int stop = 0;
  std::vector<std::vector<int>> freeLamps;
  std::array<SYMBOL, kReels> reels{};
  Wins wins;
  int monkeys() const { return int(std::ranges::count(wins.animals, SYMBOL_MONKEY)); }
};

std::string wishOf(int32_t cheatKey) {
  switch (cheatKey) {
    case CHEAT_BONUS:
      return "bonus";
    case CHEAT_FAKE_BONUS:
      return "fakebonus";
    case CHEAT_LAMP:
      return "fever";
    case CHEAT_SUPER_ODDS:
      return "superodds";
    default:
      return "";
  }
}

class Host : public GameHost {
 public:
  explicit Host(Seat& seat) : GameHost(seat), m_round(seat.kept<Round>()) {
    if (!m_round.pot) nextRound();
  }

  void joined() override {
    m_seat.reply(MOBREL_G2U_JOIN_LOBBY_COMPLETE, int32_t(0),
                 Cmd_JoinedLobbyComplete{.m_iRatio = kRatio,
                                         .m_iMaxBet = kHighestBet,
                                         .m_iMinBet = kBetLevels.front(),
                                         .m_iMaxLineBet = kBetLevels.back(),
                                         .m_iMaxGate = 400'000'000,
                                         .m_iMinGate = int32_t(m_seat.theme().limits.minGate),
                                         .m_iSpecialBet = {kSpecialBets.begin(), kSpecialBets.end()},
                                         .m_sBonus = kBonusTiers,
                                         .m_nextBonusValue = uint32_t(m_round.pot)});
  }

  void command(Message& in) override {
    switch (in.type) {
      case MOBREL_G2U_GAME_INFO_REQ:
        in.read<int32_t>();
        return m_seat.reply(MOBREL_G2U_GAME_INFO_ACK, int32_t(0), info());
      case MOBREL_U2G_FST_ROLL_REQ: {
        const auto req = in.read<Cmd_FstRollReq>();
        return roll(0, req.m_iStamp, req.m_iBet, Symbols(kReels));
      }
      case MOBREL_U2G_SND_ROLL_REQ: {
        const auto req = in.read<Cmd_SndRollReq>();
        return roll(1, req.m_iStamp, req.m_iBet, req.m_cHold);
      }
      case MOBREL_U2G_BONUS_ROLL_REQ:
        return playBonus();
      case MOBREL_U2G_SETTLE_REQ:
      case MOBREL_U2G_BONUS_SETTLE_REQ:
        if (m_round.phase != Round::Decision && m_round.phase != Round::Over) return;
        settle();
        return m_seat.answer(in.type, int32_t(0), Cmd_SettleAck{m_round.stamp, 0, uint32_t(m_round.pot)});
      case MOBREL_U2G_CHEATKEY_REQ:
        m_seat.wish = wishOf(in.read<Cmd_CheatKeyReq>().m_iCheatKey1);
    }
  }

  void left() override {
    if (m_round.phase == Round::Over) settle();
  }
  bool rests() const override { return m_round.phase == Round::None; }

  std::optional<Frame> nextRequest() override {
    constexpr int kExtraRollEvery = 5;
    const int32_t bet = m_round.bet ? m_round.bet : kBetLevels[size_t(m_round.stamp) % kBetLevels.size()];
    const std::vector<int32_t> bets(kFields, bet);
    switch (m_round.phase) {
      case Round::None:
        return frameOf(MOBREL_U2G_FST_ROLL_REQ, Cmd_FstRollReq{m_round.stamp, 0, bets});
      case Round::FirstBonus:
      case Round::SecondBonus:
        return frameOf(MOBREL_U2G_BONUS_ROLL_REQ);
      case Round::Decision:
        if (m_round.stamp % kExtraRollEvery == 0 && m_round.ack.m_iChanceWin == 0)
          return frameOf(MOBREL_U2G_SND_ROLL_REQ, Cmd_SndRollReq{m_round.stamp, 0, 0, bets, m_round.ack.m_cHold});
        [[fallthrough]];
      case Round::Over:
        return frameOf(m_round.ack.m_beEnterBonus ? MOBREL_U2G_BONUS_SETTLE_REQ : MOBREL_U2G_SETTLE_REQ);
    }
    return {};
  }

 private:
  void nextRound() { m_round = {.stamp = m_round.stamp + 1, .pot = between(m_seat.chance(), kLeastPot, kLargestPot)}; }

  void settle() {
    m_seat.purse().owe(m_round.ack.m_iChanceWin);
    m_seat.purse().settle();
    nextRound();
  }

  Cmd_GameInfoAck info() const {
    constexpr std::array kStates{RECOVER_STATE_NONE, RECOVER_STATE_FST_BONUS, RECOVER_STATE_SND,
                                 RECOVER_STATE_SND_BONUS, RECOVER_STATE_NONE};
    Cmd_GameInfoAck info{.m_cOutsideSym = {kRing.begin(), kRing.end()},
                         .m_cInsideSym = {1, 6, 11, 16},
                         .m_cUpBetSym = {kSecondSymbols.begin(), kSecondSymbols.end()},
                         .m_iStamp = m_round.stamp};
    static_cast<RollAck&>(info.m_objRecoverData) = m_round.ack;
    info.m_objRecoverData.m_iRecoverState = kStates[m_round.phase];
    info.m_objRecoverData.m_uBet.assign(kFields, uint32_t(m_round.bet));
    info.m_objRecoverData.m_beRecoverBonus = !m_round.hitPosition.empty();
    info.m_objRecoverData.m_bHitPosition = m_round.hitPosition;
    return info;
  }

  // --- the rolls

  void roll(size_t which, int32_t stamp, const std::vector<int32_t>& bets, const Symbols& holds) {
    if (m_round.phase != (which == 0 ? Round::None : Round::Decision) || stamp != m_round.stamp) return;
    const auto isBet = [&](int32_t bet) { return bet == (which == 0 ? bets[0] : m_round.bet); };
    if (bets.size() != kFields || !std::ranges::all_of(bets, isBet) || std::ranges::count(kBetLevels, bets[0]) == 0 ||
        holds.size() != kReels) {
      constexpr int32_t kNoSuchRoll = 1;
      return m_seat.reply(which == 0 ? MOBREL_G2U_FST_ROLL_ACK : MOBREL_G2U_SND_ROLL_ACK, kNoSuchRoll);
    }
    if (m_seat.purse().check(kFields * bets[0]) != Refusal::None)
      return m_seat.reply(
          MOBREL_G2U_CHARGE_FAILED_ACK, int32_t(0),
          Cmd_ChargeFailedAck{.m_iBet = kFields * bets[0], .m_iCredit = int32_t(m_seat.purse().credit())});
    m_round.bet = bets[0];
    const std::string wish = std::exchange(m_seat.wish, {});
    m_round.isHitDealt = wish == "bonus";
    m_round.isMissDealt = wish == "fakebonus";
    const bool isBonusActive = kBonusTiers.percentFor(m_round.total()) > 0;
    bool entersBonus = m_round.isHitDealt || m_round.isMissDealt ||
                       (wish.empty() && isBonusActive && happens(m_seat.chance(), kBonusChance));
    const int held = heldMonkeys(holds), spinning = int(kReels - std::ranges::count(holds, 1));
    entersBonus &= spinning > 0 && held + spinning >= kMonkeysForBonus;

    const Roll result =
        drawUntil([&] { return std::optional(drawRoll(wish, holds)); }, [&](const std::optional<Roll>& one) {
      const bool brings = one->monkeys() >= kMonkeysForBonus && one->monkeys() > held;
      return (entersBonus ? brings : !brings || !isBonusActive) && (spinning == 0 || isWished(wish, one->wins));
    }).value();
    m_seat.purse().charge(kFields * bets[0]);
    write(which, result, entersBonus);
    if (which == 0)
      m_seat.answer(MOBREL_G2U_FST_ROLL_ACK, int32_t(0), Cmd_FstRollAck{m_round.ack});
    else
      m_seat.answer(MOBREL_G2U_SND_ROLL_ACK, int32_t(0), Cmd_SndRollAck{m_round.ack});
  }

  int heldMonkeys(const Symbols& holds) const {
    int monkeys = 0;
    for (size_t reel = 0; reel < kReels; ++reel)
      monkeys += holds[reel] == 1 && m_round.ack.m_sChanceInsideSym[reel].animal() == SYMBOL_MONKEY;
    return monkeys;
  }

  Roll drawRoll(const std::string& wish, const Symbols& holds) const {
    Roll roll{.stop = drawStop(m_seat.chance()), .reels = drawReels(m_seat.chance())};
    if (wish == "fever") roll.stop = happens(m_seat.chance(), 0.5) ? kLampX6 : kLampX4;
    roll.freeLamps = drawFreeLamps(m_seat.chance(), roll.stop);
    Table table{{roll.stop}, {}};
    for (const auto& lamps : roll.freeLamps) table.lamps.insert(table.lamps.end(), lamps.begin(), lamps.end());
    for (size_t reel = 0; reel < kReels; ++reel)
      if (holds[reel] == 1) roll.reels[reel] = SYMBOL(m_round.ack.m_sChanceInsideSym[reel].animal());
    table.reels = roll.reels;
    roll.wins = winsOf(table, m_round.total());
    return roll;
  }

  static bool isWished(const std::string& wish, const Wins& wins) {
    constexpr int32_t kBig = 12 * kFields, kSuper = 40;
    if (wish == "lose") return wins.odds == 0;
    if (wish == "win") return wins.odds > kFields && wins.odds < kBig;
    if (wish == "big") return wins.odds >= kBig;
    return wish != "superodds" || wins.fields.m_sOdds[0] == kSuper;
  }

  void write(size_t which, const Roll& roll, bool entersBonus) {
    RollAck ack;
    ack.m_iBonusValue = m_round.pot;
    ack.m_beEnterBonus = entersBonus;
    if (which == 1) ack.m_sChanceOutsideSym[0] = m_round.ack.m_sChanceOutsideSym[0];
    ack.m_sChanceOutsideSym[which] = Str_ChanceOutside::of(roll.stop);
    Str_FeverInfo& fever = ack.m_sFeverData[which];
    fever.m_cIsFever = !roll.freeLamps.empty();
    fever.m_iFeverTime = int32_t(roll.freeLamps.size());
    for (const auto& lamps : roll.freeLamps) {
      if (&lamps != &roll.freeLamps.front()) fever.m_iFeverAgainPoint = int32_t(ack.m_sChanceOutsideSym.size());
      for (const int lamp : lamps) ack.m_sChanceOutsideSym.push_back(Str_ChanceOutside::of(lamp));
    }
    int alike = 2;
    for (const SYMBOL animal : roll.wins.animals)
      alike = std::max(alike, int(std::ranges::count(roll.wins.animals, animal)));
    for (size_t reel = 0; reel < kReels; ++reel) {
      const SYMBOL animal = roll.wins.animals[reel];
      ack.m_sChanceInsideSym[reel].m_cInSym = {roll.reels[reel], animal};
      ack.m_cHold[reel] = std::ranges::count(roll.wins.animals, animal) == alike;
    }
    ack.m_sChanceWinInfo.m_sWhereIsOdds[which] = roll.wins.fields;
    ack.m_sChanceWinInfo.m_cIsLineWin = roll.wins.line;
    ack.m_sChanceWinInfo.m_cIsPairWin = roll.wins.pairs;
    ack.m_iChanceWin = roll.wins.odds * m_round.bet + m_round.bonusWin;  // what the board has paid stays
    m_round.ack = std::move(ack);
    m_round.phase = which == 0 ? (entersBonus ? Round::FirstBonus : Round::Decision)
                               : (entersBonus ? Round::SecondBonus : Round::Over);
  }

  // --- the bonus game

  void playBonus() {
    constexpr std::array kLarge{0, 3, 6}, kSmall{1, 2, 4};
    if (m_round.phase != Round::FirstBonus && m_round.phase != Round::SecondBonus) return;
    const bool isHit =
        m_round.isHitDealt ||
        (!m_round.isMissDealt && happens(m_seat.chance(), kBonusTiers.percentFor(m_round.total()) / 10000.0));
    const int32_t won = isHit ? m_round.pot : 0;
    m_round.hitPosition.assign(kBonusMonkeys, 0);
    m_round.hitPosition[size_t(oneOf(m_seat.chance(), isHit ? kLarge : kSmall))] = 1;
    m_round.bonusWin += won;
    m_round.ack.m_iChanceWin += won;
    m_round.phase = m_round.phase == Round::FirstBonus ? Round::Decision : Round::Over;
    m_seat.answer(MOBREL_G2U_BONUS_ROLL_ACK,
                  Cmd_BonusRollAck{isHit, won, m_round.ack.m_iChanceWin, m_round.hitPosition});
  }

  Round& m_round;
};

const bool isHosted = addGame({.name = "PX_Mobrel",
                               .kind = "Arcade",
                               .themes = {{"PX_Mobrel_01", {.minBet = 25, .maxBet = kHighestBet, .ratio = kRatio}}},
                               .deals = {"fever", "bonus", "fakebonus", "superodds"},
                               .host = hostOf<Host>,
                               .title = "Mobrel"});

}  // namespace
}  // namespace backend::mobrel
