#include <algorithm>
#include <map>

#include "backend/core/seat.h"
#include "hand.h"

namespace backend::ludmire {
namespace {

constexpr uint32_t kRatio = 5, kMinBet = 10, kMaxBet = 200, kBetStep = 10, kOddsGate = 100;
constexpr uint32_t kMinBetForKioskJP = 10, kMinBetForLocalJP = 50;
constexpr uint32_t kKioskLeast = 2000, kKioskMost = 20000, kLocalLeast = 1000, kLocalMost = 8000;
constexpr uint32_t kMaxDoubleBet = 20000, kMaxDoubleWin = 40000;
constexpr uint32_t kPassFrom = 1000, kPoolFrom = 2000;  // stakes for the double-up's prizes
constexpr double kJackpotShare = 0.01, kPassChance = 0.05, kPoolChance = 0.025, kFiveBarsChance = 1 / 50000.0;

struct Machine {  // one for all players
  double kiosk = kKioskLeast;
  int rounds = 0;
};

struct Player {  // what stays from round to round
  Bytes history;
  uint32_t passBonus = 0, poolBonus = 0;  // on offer
};

struct Round {
  enum Phase : uint8_t { None, Dealt, Over } phase = None;
  std::string wish;
  int32_t bet = 0, win = 0;  // win: with the jackpots, and what the double-up makes of it
  Bytes cards, holds;
  bool isDoubled = false;
  uint8_t wins = 0, prizes = 0;           // in a row; of the double-up
  uint32_t passBonus = 0, poolBonus = 0;  // won
};

const std::map<std::string, CARD_TYPE> kWishes{{"lose", CT_NONE},
                                               {"win", CT_3OFAKIND},
                                               {"big", CT_5OFAKIND},
                                               {"pair", CT_HIGHPAIR},
                                               {"twopairs", CT_TWOPAIRS},
                                               {"three", CT_3OFAKIND},
                                               {"straight", CT_STRAIGHT},
                                               {"flush", CT_FLUSH},
                                               {"fullhouse", CT_FULLHOUSE},
                                               {"four", CT_4OFAKIND},
                                               {"straightflush", CT_STRAIGHTFLUSH},
                                               {"five", CT_5OFAKIND},
                                               {"royal", CT_ROYALFLUSH},
                                               {"fivebars", CT_5BARS},
                                               {"aaa", CT_TWOPAIRS},
                                               {"888", CT_STRAIGHT},
                                               {"doublewin", CT_FLUSH},
                                               {"doublelose", CT_FLUSH},
                                               {"doublesmall", CT_FLUSH},
                                               {"doublebig", CT_FLUSH},
                                               {"pass", CT_FULLHOUSE},
                                               {"pool", CT_FULLHOUSE}};

std::string wishOf(int32_t cheatKey) {
  constexpr std::string_view kByKey[] = {"",     "pair",          "twopairs", "three", "straight", "flush", "fullhouse",
                                         "four", "straightflush", "five",     "royal", "fivebars", "aaa",   "888"};
  if (cheatKey == CHEAT_DOUBLE_SMALL) return "doublesmall";
  if (cheatKey == CHEAT_DOUBLE_BIG) return "doublebig";
  return cheatKey > 0 && cheatKey <= CHEAT_JP_888 ? std::string(kByKey[cheatKey]) : "";
}

constexpr int kSeven = 7;  // it is neither
bool isBig(uint8_t card) { return GetCardNum(card) > kSeven && GetCardNum(card) < A; }
bool isSmall(uint8_t card) { return GetCardNum(card) < kSeven || GetCardNum(card) == A; }

// A guess at half the win can be the very one before it, so no request is taken for a repetition.
class Host : public GameHost {
 public:
  explicit Host(Seat& seat) : GameHost(seat), m_machine(seat.shared<Machine>()), m_player(seat.kept<Player>()) {
    if (!m_player.passBonus) renewOffers();
  }

  void joined() override {
    constexpr uint32_t kPatience = 30000;
    m_seat.reply(LUDMIRE_G2U_JOIN_LOBBY_COMPLETE,
                 Cmd_JoinedLobbyCompleted{.mVersion = 1,
                                          .mRatio = kRatio,
                                          .mMoney = double(m_seat.purse().credit()) * kRatio,
                                          .mCredit = uint32_t(m_seat.purse().credit()),
                                          .mMinCredit = uint32_t(m_seat.theme().limits.minGate),
                                          .mMaxCredit = 400'000'000,
                                          .mBetTime = kPatience,
                                          .mSettleTime = kPatience,
                                          .mOddsTable1 = {kOdds1.begin(), kOdds1.end()},
                                          .mOddsTable2 = {kOdds2.begin(), kOdds2.end()},
                                          .mOddsGate = kOddsGate,
                                          .mPassBonus = kPassFrom,
                                          .mPoolBonus = kPoolFrom});
  }

  void command(Message& in) override {
    switch (in.type) {
      case LUDMIRE_U2G_GAME_INFO_REQ:
        in.read<Cmd_GameInfoReq>();
        return m_seat.reply(LUDMIRE_G2U_GAME_INFO_ACK, Cmd_GameInfoAck{.mRoomID = 1,
                                                                       .mMinBet = kMinBet,
                                                                       .mMaxBet = kMaxBet,
                                                                       .mMinBetForKioskJP = kMinBetForKioskJP,
                                                                       .mMinBetForLocalJP = kMinBetForLocalJP,
                                                                       .mKioskJPMin = kiosk(),
                                                                       .mKioskJPMax = kKioskMost,
                                                                       .mLocalJPMin = kLocalLeast,
                                                                       .mLocalJPMax = kLocalMost,
                                                                       .mMaxDoubleBet = kMaxDoubleBet,
                                                                       .mMaxDoubleWin = kMaxDoubleWin});
      case LUDMIRE_U2G_GAME_DOUBLE_CARD_REQ:
        return m_seat.reply(LUDMIRE_G2U_GAME_DOUBLE_CARD_ACK, Cmd_GameDoubleCardAck{m_player.history});
      case LUDMIRE_U2G_GAME_START_REQ:
        return dealHand(in.read<Cmd_GameStartReq>().mBet);
      case LUDMIRE_U2G_GAME_SETTLE_REQ:
        return drawHand(in.read<Cmd_GameSettleReq>().mHold);
      case LUDMIRE_U2G_GAME_DOUBLE_REQ:
        return guess(in.read<Cmd_GameDoubleReq>());
      case LUDMIRE_U2G_GAME_TAKE_REQ:
        in.read<Cmd_GameTakeReq>();  // the wins are ours to know
        return take();
      case LUDMIRE_U2G_CHEAT_REQ: {
        const auto req = in.read<Cmd_CheatkeyReq>();
        m_seat.wish = wishOf(req.mCheatKey);
        return m_seat.reply(LUDMIRE_G2U_CHEAT_ACK, req);
      }
    }
  }

  void left() override {
    if (m_round.phase == Round::Dealt) finish(m_round.holds);
    if (m_round.phase == Round::Over) pay();
  }
  bool rests() const override { return m_round.phase == Round::None; }

  std::optional<Frame> nextRequest() override {
    if (m_round.phase == Round::None) return frameOf(LUDMIRE_U2G_GAME_START_REQ, Cmd_GameStartReq{kMinBet});
    if (m_round.phase == Round::Dealt) return frameOf(LUDMIRE_U2G_GAME_SETTLE_REQ, Cmd_GameSettleReq{m_round.holds});
    if (isDoubleWish(m_round.wish) && !m_round.isDoubled)
      return frameOf(LUDMIRE_U2G_GAME_DOUBLE_REQ, Cmd_GameDoubleReq{uint32_t(m_round.win), SEL_NORMAL, BIG});
    return frameOf(LUDMIRE_U2G_GAME_TAKE_REQ, Cmd_GameTakeReq{});
  }

 private:
  static bool isDoubleWish(const std::string& wish) {
    return wish.starts_with("double") || wish == "pass" || wish == "pool";
  }
  uint32_t kiosk() const { return uint32_t(m_machine.kiosk); }
  void refuse(Refusal why) { m_seat.reply(LUDMIRE_G2U_ERROR_ACK, Cmd_ErrorAck{uint32_t(why)}); }
  void renewOffers() {
    m_player.passBonus = uint32_t(between(m_seat.chance(), kPassFrom / 2, kPassFrom));
    m_player.poolBonus = uint32_t(between(m_seat.chance(), kPoolFrom / 2, kPoolFrom));
  }

  // --- the hand

  void dealHand(uint32_t bet) {
    if (m_round.phase != Round::None) return refuse(Refusal::OutOfPhase);
    if (bet < kMinBet || bet > kMaxBet || bet % kBetStep) return refuse(Refusal::Illegal);
    if (const Refusal refusal = m_seat.purse().charge(bet); refusal != Refusal::None) return refuse(refusal);
    m_round = {.phase = Round::Dealt, .wish = std::exchange(m_seat.wish, {}), .bet = int32_t(bet)};
    m_machine.kiosk = std::min<double>(m_machine.kiosk + bet * kJackpotShare / 2, kKioskMost);
    const auto wish = kWishes.find(m_round.wish);
    m_round.cards = wish != kWishes.end()                       ? handOf(m_seat.chance(), wish->second)
                    : happens(m_seat.chance(), kFiveBarsChance) ? Bytes(kCards, kJokerCard)
                                                                : drawn(m_seat.chance(), Bytes(kCards), Bytes(kCards));
    m_round.holds = suggestedHolds(m_round.cards);
    m_seat.reply(LUDMIRE_G2U_GAME_START_ACK, Cmd_GameStartAck{.mGameID = std::to_string(++m_machine.rounds),
                                                              .mCard = m_round.cards,
                                                              .mHold = m_round.holds,
                                                              .mBet = bet,
                                                              .mKioskJP = kiosk(),
                                                              .mCardType = typeOf(m_round.cards)});
  }

  void drawHand(const Bytes& holds) {
    if (m_round.phase != Round::Dealt) return refuse(Refusal::OutOfPhase);
    if (holds.size() != kCards) return refuse(Refusal::Illegal);
    m_seat.reply(LUDMIRE_G2U_GAME_SETTLE_ACK, finish(holds));
  }

  Cmd_GameSettleAck finish(const Bytes& holds) {
    const Bytes hand = m_round.cards;
    const auto wish = kWishes.find(m_round.wish);
    constexpr int kTries = 2000;  // the player may have let go what was wished for
    for (int i = 0; i < kTries; ++i) {
      m_round.cards = drawn(m_seat.chance(), hand, holds);
      if (wish == kWishes.end() || typeOf(m_round.cards) == wish->second) break;
    }
    const CARD_TYPE type = typeOf(m_round.cards);
    const auto& odds = m_round.bet < int32_t(kOddsGate) ? kOdds1 : kOdds2;
    Cmd_GameSettleAck ack{.mCard = m_round.cards,
                          .mHold = holds,
                          .mBet = uint32_t(m_round.bet),
                          .mWin = type == CT_NONE ? 0 : odds[size_t(type) - 1] * uint32_t(m_round.bet),
                          .mKioskJP = kiosk(),
                          .mPassBonus = m_player.passBonus,
                          .mPoolBonus = m_player.poolBonus,
                          .mCardType = type};
    m_round.win = int32_t(ack.mWin);
    if (hits("aaa", kMinBetForKioskJP, ack.mKioskJP)) {
      ack.mWinJP |= WIN_KIOSK_JP;
      m_round.win += int32_t(ack.mKioskJP);
      m_machine.kiosk = kKioskLeast;
    }
    const auto local = uint32_t(between(m_seat.chance(), kLocalLeast, kLocalMost - 1));
    if (hits("888", kMinBetForLocalJP, local)) {
      ack.mWinJP |= WIN_LOCAL_JP;
      ack.mLocalJP = local;
      m_round.win += int32_t(local);
    }
    m_round.phase = Round::Over;
    return ack;
  }

  bool hits(std::string_view deal, uint32_t fromBet, uint32_t prize) {
    if (!m_round.wish.empty()) return m_round.wish == deal;
    return m_round.bet >= int32_t(fromBet) && happens(m_seat.chance(), kJackpotShare * m_round.bet / prize);
  }

  // --- the double-up

  void guess(const Cmd_GameDoubleReq& req) {
    const int32_t win = m_round.win, stake = req.mType <= SEL_DOUBLE ? stakeFor(SEL(req.mType), win) : 0;
    if (m_round.phase != Round::Over) return refuse(Refusal::OutOfPhase);
    if (stake < 1 || uint32_t(stake) != req.mBetValue || req.mBet > BIG || uint32_t(stake) >= kMaxDoubleBet)
      return refuse(Refusal::Illegal);
    if (stake > win) {
      if (const Refusal refusal = m_seat.purse().chargeMore(stake - win); refusal != Refusal::None)
        return refuse(refusal);
    } else if (stake < win) {
      m_seat.purse().owe(win - stake);
      m_seat.purse().settle();
    }
    const std::string wish = m_seat.wish.starts_with("double") ? std::exchange(m_seat.wish, {}) : m_round.wish;
    const auto isRight = [&](uint8_t card) { return req.mBet == BIG ? isBig(card) : isSmall(card); };
    const uint8_t card = drawUntil([&] { return oneOf(m_seat.chance(), kPlain); }, [&](uint8_t one) {
      if (wish == "doublesmall") return isSmall(one);
      if (wish == "doublebig") return isBig(one);
      if (wish == "doublelose") return !isRight(one);
      return wish.empty() || isRight(one);
    });
    m_round.isDoubled = true;
    m_round.win = isRight(card) ? 2 * stake : 0;
    m_round.wins = isRight(card) ? uint8_t(std::min(m_round.wins + 1, 255)) : 0;
    if (isRight(card)) drawPrizes(wish, uint32_t(stake), req.mType == SEL_HALF);
    m_player.history.insert(m_player.history.begin(), card);
    if (m_player.history.size() > DOUBLE_HISTORY_MAX_LEN) m_player.history.pop_back();
    m_seat.reply(LUDMIRE_G2U_GAME_DOUBLE_ACK,
                 Cmd_GameDoubleAck{.mCard = card,
                                   .mWinPool = m_round.prizes,
                                   .mWinCount = m_round.wins,
                                   .mWinValue = uint32_t(m_round.win),
                                   .mPassBonus = m_round.passBonus ? m_round.passBonus : m_player.passBonus,
                                   .mPoolBonus = m_round.poolBonus ? m_round.poolBonus : m_player.poolBonus});
  }

  // Once won they are the player's, whatever the next guess brings.
  void drawPrizes(const std::string& wish, uint32_t stake, bool isHalf) {
    const auto comes = [&](std::string_view deal, bool isOpen, double chance) {
      return wish == deal || (wish.empty() && isOpen && happens(m_seat.chance(), chance));
    };
    if (!m_round.passBonus && comes("pass", !isHalf && stake >= kPassFrom, kPassChance)) {
      m_round.prizes |= WIN_PASS_BONUS;
      m_round.passBonus = m_player.passBonus;
    }
    if (!m_round.poolBonus && comes("pool", stake >= kPoolFrom, kPoolChance)) {
      m_round.prizes |= WIN_POOL_BONUS;
      m_round.poolBonus = m_player.poolBonus;
    }
  }

  // --- the end

  void take() {
    if (m_round.phase != Round::Over) return refuse(Refusal::OutOfPhase);
    pay();
    m_seat.reply(
        LUDMIRE_G2U_GAME_TAKE_ACK,
        Cmd_GameTakeAck{
            .mKioskJPMin = kiosk(), .mKioskJPMax = kKioskMost, .mLocalJPMin = kLocalLeast, .mLocalJPMax = kLocalMost});
  }

  void pay() {
    m_seat.purse().owe(m_round.win + int64_t(m_round.passBonus) + m_round.poolBonus);
    m_seat.purse().settle();
    if (m_round.prizes) renewOffers();
    m_round = {};
  }

  static inline const Bytes kPlain = [] {
    Bytes cards = pack();
    std::erase(cards, kJokerCard);
    return cards;
  }();
  Machine& m_machine;
  Player& m_player;
  Round m_round;
};

std::vector<std::string> specialDeals() {
  std::vector<std::string> deals;
  for (const auto& [name, type] : kWishes)
    if (name != "lose" && name != "win" && name != "big") deals.push_back(name);
  return deals;
}

const bool isHosted = addGame({.name = "PX_Ludmire",
                               .kind = "Casino",
                               .themes = {{"PX_Ludmire_01", {.minBet = kMinBet, .maxBet = kMaxBet, .ratio = kRatio}}},
                               .deals = specialDeals(),
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Ludmire"});

}  // namespace
}  // namespace backend::ludmire
