/*
 * Runs the rounds of a betting table on top of a timed room. openRound sets the odds, roll takes
 * bets on them, draw decides the outcome, pays works out a win and tell reports each phase to a
 * player. The likelihood of a stop is derived from m_odds, so openRound must come before draw and
 * the odds must not change in between. A plus machine counts odds in finer units, which
 * oddsDenominator accounts for, and adds bets on colours, free stops and doubled odds.
 */
#include "table.h"

#include "backend/core/bet_results.h"

namespace backend::caldrith_machine {
namespace {

constexpr int64_t kMinBet = 10;
constexpr std::array<uint32_t, 3> kMaxBets{20000, 50000, 10000};  // figures, colours, dragon
constexpr double kBetting = 20;

// For one colour. The shares of each set add up to about 1.05 halves.
constexpr std::array<std::array<int64_t, 5>, 3> kOddsSets{{{25, 15, 10, 8, 5}, {40, 16, 11, 7, 5}, {30, 16, 10, 7, 5}}};
constexpr int kDragonOneIn = 40, kDragonMinOdds = 21, kDragonMaxOdds = 45, kBonusMin = 2, kBonusMax = 8;
// The extras of the newer machine are paid for by lower odds, in tenths.
constexpr double kFreeOne = 0.06, kFreeTwo = 0.02, kDoubled = 0.08;
constexpr int64_t kPlusOddsPercent = 86, kPlusColorOdds = 17;

BettingRoom::Rules rulesOf(Machine machine) {
  BettingRoom::Rules rules{.seating = {machine.chairs, 6},
                           .chips = {10, 50, 100, 100, 1000},
                           .waiting = 2,
                           .betting = kBetting,
                           .closed = 2,
                           .drawing = 75,
                           .result = 35,
                           .history = HISTORY_MAX_LEN,
                           .pastRounds = HISTORY_MAX_LEN,
                           .leastToJoin = 7};
  for (int slot = 0; slot < (machine.isPlus() ? BET_MAX_LEN : ODDS_INDEX_RED); ++slot)
    rules.areas.push_back({kMinBet, kMaxBets[BET_INDEX_TO_CHECK_MAX_BET_INDEX[slot]]});
  return rules;
}

Bets asBets(const BettingRoom::Amounts& amounts) { return betsOf(amountsAs<uint32_t>(amounts)); }

}  // namespace

Table::Table(Site site, Machine machine) : TimedRoom(std::move(site), rulesOf(machine)), m_machine(machine) {}

Str_ThemeSetting Table::themeSetting(const Theme& theme, Machine machine) {
  return {.m_uiBetTime = uint32_t(kBetting * 1000),
          .m_iMoneyRatio = uint32_t(theme.limits.ratio),
          .m_iMaxGate = INT32_MAX,
          .m_iMinBet = kMinBet,
          .m_iMaxBet = int32_t(kMaxBets[0]),
          .m_vecMinBet = {kMinBet, kMinBet, kMinBet},
          .m_vecMaxBet = {kMaxBets.begin(), kMaxBets.end()},
          .m_iDragonMaxOdds = kDragonMaxOdds * machine.oddsDenominator(),
          .m_iDragonMinOdds = kDragonMinOdds * machine.oddsDenominator()};
}

// --- the draw

void Table::openRound() {
  auto odds = oneOf(chance(), kOddsSets);
  // Both colours use the same set, mixed anew for each, and their slots alternate: animal 3 in
  // colour 1 has slot 7.
  for (int color = 0; color < 2; ++color) {
    mix(chance(), odds);
    // A plus machine turns 25 into 25 * 86 / 10 = 215 tenths, that is 21.5. Multiplying first
    // loses only the last fraction: 8 becomes 68.
    for (size_t animal = 0; animal < odds.size(); ++animal)
      m_odds[2 * animal + color] = m_machine.isPlus() ? odds[animal] * kPlusOddsPercent / 10 : odds[animal];
  }
  // While bets are taken the dragon shows its lowest odds; draw picks the real ones.
  m_odds[ODDS_INDEX_DRAGON] = kDragonMinOdds * m_machine.oddsDenominator();
  m_odds[ODDS_INDEX_RED] = m_odds[ODDS_INDEX_BLUE] = m_machine.isPlus() ? kPlusColorOdds : 0;
}

int Table::drawAnimal(const std::vector<uint8_t>& unlike) {
  std::array<int, RUN_LEN> weights{};
  // The lower the odds, the likelier the stop: odds of 5 weigh 200000, odds of 25 only 40000.
  // Positions that are not in the list keep the weight 0.
  for (const int pos : DRAGON_NO_PRIZE_RUN_INDEX) weights[pos] = int(1'000'000 / m_odds[RUN_LIST[pos].prizeIndex]);
  // Neither an earlier stop nor the position half a ring away from it can come again.
  for (const int pos : unlike) weights[pos] = weights[(pos + RUN_LEN / 2) % RUN_LEN] = 0;
  return weighted(chance(), weights);
}

// `special` is made of the words dragon, blue, red and double; or it is "animal" with an index.
Cmd_GameDrawing Table::draw(std::string_view special) {
  // With a special deal, chance has no say in this: words that it lacks don't come, and
  // double_blue brings both of its own.
  const auto comes = [&](std::string_view word, double likelihood) {
    return special.empty() ? happens(chance(), likelihood) : special.find(word) != special.npos;
  };
  const bool isPlus = m_machine.isPlus();
  Cmd_GameDrawing drawn{
      .m_uiRoundNo = roundNumber(), .m_vecAnimalOdds = listOf(m_odds), .m_vecDoubleOdds = doubleOddsFor()};
  int stops = 1;
  // These kinds exclude one another and are tried in order, so the later ones are rarer than their
  // constants say: red comes in 0.975 * 0.94 * 0.02, about 1.8 percent of the rounds.
  if (comes("dragon", 1.0 / kDragonOneIn)) {
    drawn.m_uiPrizeType = PRIZE_TYPE_DRAGON;
    drawn.m_uiDragonPostion = oneOf(chance(), DRAGON_PRIZE_ARRAY);
    drawn.m_uiDragonOdds = between(chance(), kDragonMinOdds, kDragonMaxOdds) * m_machine.oddsDenominator();
    drawn.m_uiBonusOdds = between(chance(), kBonusMin, kBonusMax) * m_machine.oddsDenominator();
  } else if (isPlus && comes("blue", kFreeOne)) {
    drawn.m_uiPrizeType = PRIZE_TYPE_FREE_ONE;
    stops = 2;
  } else if (isPlus && comes("red", kFreeTwo)) {
    drawn.m_uiPrizeType = PRIZE_TYPE_FREE_TWO;
    stops = 3;
  }
  while (stops-- > 0) drawn.m_vecAnimalPos.push_back(uint8_t(drawAnimal(drawn.m_vecAnimalPos)));
  // Such a deal has none of the words above, so it has a single stop, which is replaced here by
  // one of the wished animal.
  if (special.starts_with("animal"))
    drawn.m_vecAnimalPos = {uint8_t(oneOf(chance(), positionsOfAnimal(special.back() - '0')))};
  // This comes last because it chooses among the prizes of the final stops. Only the index is
  // used, so odds and bets can stay empty.
  if (isPlus && comes("double", kDoubled))
    drawn.m_vecDoubleOdds = doubleOddsFor(oneOf(chance(), Payout(drawn, {}, {}, 1).prizes()).oddsIndex);
  return drawn;
}

int64_t Table::pays(int area, int64_t bet, const Cmd_GameDrawing& drawn) const {
  Bets bets{};
  bets[area] = bet;
  return Payout(drawn, m_odds, bets, m_machine.oddsDenominator()).wins()[area];
}

// --- the players

void Table::welcome(Seat& seat) {
  send(seat, G2U_JOIN_ROOM_ACK,
       Cmd_JoinRoomAck{true, PLAYER_JOINROOM_SUCCESS, uint32_t(number()), uint32_t(playerAt(seat).chair), roundNumber(),
                       listOf(m_odds), historyItems(), password, portraitOf(seat.playerId())});
  // This follows the answer, so that the client knows its chair before it gets anything else about
  // the round.
  catchUp(seat);
}

// Until its last word a client takes its bets off the credit that it shows itself.
void Table::roll(Seat& seat, const Cmd_RollReq& req) {
  if (req.m_uiRoundNo != roundNumber()) return;
  // A request may have more slots than the machine has areas. Empty ones at the end are cut, but
  // one with a bet stays, so that bet() gets to see it.
  Amounts bets = amountsAs<int64_t>(req.m_vecBetAmount);
  while (bets.size() > rules().areas.size() && bets.back() == 0) bets.pop_back();
  const Refusal refusal = bet(seat, bets, req.m_iClientState == FINAL ? Charge::Now : Charge::AtClose);
  // After a refused last word, zeros take the place of bets from earlier requests, which would
  // otherwise still be charged at the close.
  if (refusal != Refusal::None && req.m_iClientState == FINAL) bet(seat, Amounts(rules().areas.size()));
  if (req.m_iProfilePicture < PLAYER_PEOPLE_LEN) m_portraits[seat.playerId()] = req.m_iProfilePicture;

  // Read after both calls, so that the answer lists the bets that stand and not those asked for.
  const Stake stake = stakeOf(seat.playerId());
  const bool stands = refusal == Refusal::None || bets == stake.bets;  // a last word that is said again
  send(seat, G2U_ROLL_ACK,
       Cmd_RollAck{roundNumber(), stands ? BET_RESULT_SUCCESS : betResultOf(refusal), req.m_iClientState,
                   int32_t(stake.total()), listOf(asBets(stake.bets))});
}

void Table::tell(Seat& seat, Phase phase) {
  const Stake stake = stakeOf(seat.playerId());
  if (phase == Phase::Betting)
    send(seat, G2U_GAME_BETTING,
         Cmd_GameBetting{roundNumber(), listOf(m_odds), int32_t(secondsLeft() * 1000), historyItems()});
  if (phase == Phase::Closed) send(seat, G2U_GAME_PREPARE_DRAWING, Cmd_PrepareDrawing{roundNumber()});
  if (phase == Phase::Drawing) send(seat, G2U_GAME_DRAWING, outcome());
  if (phase == Phase::Result)
    send(seat, G2U_GAME_RESULTING, Cmd_GameResulting{roundNumber(), uint32_t(stake.won()), listOf(asBets(stake.wins))});
}

void Table::tellBets(Seat& seat) {
  Cmd_UpdateBetState state{roundNumber(), int32_t(secondsLeft() * 1000), uint32_t(players().size()), {}};
  for (const auto& [chair, player] : players())
    state.m_vecPlayerBetInfo.push_back(
        {uint32_t(chair), listOf(asBets(stakeOf(player.id).bets)), portraitOf(player.id)});
  send(seat, G2U_UPDATE_BET_STATE, state);
}

std::vector<Str_HistoryItem> Table::historyItems() const {
  std::vector<Str_HistoryItem> items;
  for (const Cmd_GameDrawing& drawn : history()) items.push_back(drawn.historyItem());
  return items;
}

uint32_t Table::portraitOf(uint32_t playerId) const {
  const auto chosen = m_portraits.find(playerId);
  // The same id gives the same portrait each time without being stored. With ten to choose from,
  // the ids 1, 2 and 3 would get the offsets 7, 4 and 1.
  return chosen != m_portraits.end() ? chosen->second
                                     : PLAYER_RANDOM_FIRST + playerId * 7 % (PLAYER_PEOPLE_LEN - PLAYER_RANDOM_FIRST);
}

}  // namespace backend::caldrith_machine
