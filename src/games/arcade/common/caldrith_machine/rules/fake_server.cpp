/*
 * Acts as the game server inside the client's own process. receive answers requests, while update
 * runs a clock that next uses to move the round from betting through preparing, drawing and
 * resulting back to betting. Joining a room starts that cycle and leaving it stops it. A request
 * can cut a state short by setting m_timeLeft to 0, which takes effect at the next update. The
 * stake is taken when the final bet arrives, the win is worked out at the draw, and it is paid on
 * entering the result state.
 */
#include "games/arcade/common/caldrith_machine/rules/fake_server.h"

#include "engine/core/clock.h"
#include "engine/core/text.h"
#include "games/arcade/common/caldrith_machine/rules/bet_rules.h"

namespace caldrith_machine {
namespace {

constexpr float FK_PREPARE_DRAWING_TIME = 1.5f, FK_DRAWING_TIME = 600, FK_RESULT_TIME = 100, FK_UPDATE_BET_DURATION = 4;
constexpr int32_t FK_MIN_OTHER_PLAYERS = 1, FK_MAX_OTHER_PLAYERS = 7;
constexpr size_t kKeptHistory = 20;
constexpr uint32_t kFakeBonusOdds = 6;
constexpr uint8_t kFakeFreeStop = 8;

int32_t below(size_t end) { return eng::Random::global().range(0, int32_t(end)); }

// Returns a copy, so the list may be a temporary. It must not be empty.
auto anyOf(const auto& list) { return list[below(list.size())]; }

uint32_t anyPortrait() { return eng::Random::global().range(PLAYER_RANDOM_FIRST, PLAYER_PEOPLE_LEN); }

int64_t madeUpBet() {
  constexpr std::array counts{1, 1, 1, 1, 2, 3, 4, 2, 3, 1, 8, 9, 1, 2, 3, 1, 2, 3, 0, 0, 1, 1, 1, 1, 1};
  // Half the slots get no bet. Otherwise a count of 0, two of the 25 entries, moves on to the next
  // larger chip, so small bets prevail: a first count of 3 gives 30.
  if (below(2) == 0) return 0;
  for (const int chip : {10, 50, 100, 1000})
    if (const int count = anyOf(counts)) return count * chip;
  return 0;
}

}  // namespace

// The history is copied from m_settings, which is declared earlier and so already filled; the
// parameter has been moved from by then.
FakeServer::FakeServer(Settings settings) : m_settings(std::move(settings)), m_history(m_settings.history) {
  // Inserting each portrait at a random place, the end included, shuffles them, so that iconOf
  // gives neighbouring machines unrelated pictures.
  for (uint32_t id = PLAYER_RANDOM_FIRST; id < PLAYER_PEOPLE_LEN; ++id)
    m_machineIdToSpriteId.insert(m_machineIdToSpriteId.begin() + below(m_machineIdToSpriteId.size() + 1), id);
  // Entries are added in pairs, so a given history of 7 grows to 9, not 8.
  while (m_history.size() < HISTORY_MAX_LEN)
    m_history.insert(m_history.end(), {{PRIZE_TYPE_DRAGON, {26}, 21, {}}, {PRIZE_TYPE_NORMAL, {19}, NO_DRAGON, {}}});
}

void FakeServer::join() {
  // The bet time goes out in milliseconds. The limit lists are by group, not slot: the animals use
  // entry 0, the two colours entry 1 and the dragon entry 2, so a colour may take 20000.
  const Str_ThemeSetting theme{.m_uiBetTime = uint32_t(betTime) * 1000,
                               .m_iMoneyRatio = m_settings.moneyRatio,
                               .m_iMaxGate = 3'000'000,
                               .m_iMinBet = m_settings.minBet,
                               .m_iMaxBet = 150'000,
                               .m_iIdleRound = 5,
                               .m_vecMinBet = {50, 50, 50},
                               .m_vecMaxBet = {10000, 20000, 10000},
                               .m_iDragonMaxOdds = 98,
                               .m_iDragonMinOdds = 21};
  SendToClientCommand(G2U_JOIN_LOBBY_COMPLETED,
                      Cmd_JoinedLobbyCompleted{0, theme, uint8_t(matchRoomMode), m_settings.oddsDenominator});
}

// --- requests

void FakeServer::receive(Command& request) {
  const Wire& wire = m_settings.wire;
  switch (request.type()) {
    case U2G_JOIN_ROOM_REQ:
      return joinRoom();
    case U2G_ROLL_REQ:
      return roll(wire.read<Cmd_RollReq>(request));
    case U2G_FINISH_DRAWING:
    case U2G_FINISH_RESULTING: {
      const FK_STATE shown = request.type() == U2G_FINISH_DRAWING ? DRAWING : RESULTING;
      // The round number and the state must both match, so a late or repeated message cannot cut
      // short a later state.
      if (wire.read<Cmd_FinishDrawing>(request).m_uiRoundNo == m_fkRoundNo && m_state == shown) m_timeLeft = 0;
      return;
    }
    case U2G_ROOM_LIST_REQ:
      return listRooms();
    case U2G_ROOM_LEAVE_ROOM_REQ:
      // In this state update does nothing, so the round stands still until the next join.
      m_state = NONE;
      return SendToClientCommand(U2G_ROOM_LEAVE_ROOM_ACK, Cmd_LeaveRoomAck{PLAYER_LEAVEROOM_SUCCESS});
  }
}

void FakeServer::joinRoom() {
  m_machineId = below(PEOPLE_MAX);
  // The player's own entry is kept from here on, so m_bets is not empty when tellBets picks from
  // it.
  m_bets = {{m_machineId, {}}};
  SendToClientCommand(G2U_JOIN_ROOM_ACK, Cmd_JoinRoomAck{.m_bSuccess = true,
                                                         .m_iRoomID = 1,
                                                         .m_iMachineID = m_machineId,
                                                         .m_vecOdds = listOf(m_settings.joinOdds),
                                                         .m_vecHistoryItem = m_history,
                                                         .m_iProfilePicture = anyPortrait()});
  // After this second next takes its last branch and opens the betting.
  enter(JOINED, 1);
}

void FakeServer::roll(const Cmd_RollReq& req) {
  // The portrait is taken over even if the request belongs to another round.
  iconOf(m_machineId) = req.m_iProfilePicture;
  if (req.m_uiRoundNo != m_fkRoundNo) return;
  const bool inTime = m_state == BETTING || m_state == PREPARE_DRAWING;
  m_bets[m_machineId] = betsOf(req.m_vecBetAmount);
  if (inTime && req.m_iClientState == FINAL) {
    const int64_t cost = sumOf(m_bets[m_machineId]) * m_settings.moneyRatio;
    // Only the difference to what was already charged is taken. At a ratio of 2, a final bet of
    // 100 costs 200; a second one of 150 costs 300 in all, so 100 more is taken.
    m_iLocalMoney -= int32_t(cost - std::exchange(m_charged, cost));
  }
  SendToClientCommand(G2U_ROLL_ACK, Cmd_RollAck{m_fkRoundNo, inTime ? BET_RESULT_SUCCESS : BET_RESULT_ERROR_TIMING,
                                                req.m_iClientState, req.m_iTotalBet, req.m_vecBetAmount});
  // The final bet is what this state waits for, so the draw can follow at the next update.
  if (m_state == PREPARE_DRAWING && req.m_iClientState == FINAL) m_timeLeft = 0;
}

void FakeServer::listRooms() {
  Cmd_RoomListAck list;
  int32_t id = m_settings.firstRoomId;
  // The counts cover empty, partly filled and full rooms, and some above the maximum of ten.
  for (const int32_t players : {10, 1, 0, 13, 14, 5, 10, 0, 12, 3, 14})
    list.m_vecRoomInfo.push_back({id++, players, 10});
  SendToClientCommand(U2G_ROOM_LIST_ACK, list);
}

// --- the round

void FakeServer::update(float secs) {
  if (m_state == NONE) return;
  // Tested before the time is subtracted, so a state ends on the update after its time ran out.
  if (m_timeLeft <= 0) return next();
  if (m_state == BETTING && (m_updateOtherBetCountDonwTime -= secs) <= 0) tellBets();
  m_timeLeft -= secs;
}

void FakeServer::enter(FK_STATE state, float secs) {
  m_state = state;
  m_timeLeft = secs;
}

void FakeServer::next() {
  if (m_state == BETTING) {
    enter(PREPARE_DRAWING, FK_PREPARE_DRAWING_TIME);
    SendToClientCommand(G2U_GAME_PREPARE_DRAWING, Cmd_PrepareDrawing{m_fkRoundNo});
  } else if (m_state == PREPARE_DRAWING) {
    enter(DRAWING, FK_DRAWING_TIME);
    const Cmd_GameDrawing drawn = draw();
    // Settled now and kept until the result state pays it. Without a charged final bet the win is
    // 0, even if bets were sent.
    m_fkWin =
        m_charged ? sumOf(Payout(drawn, m_settings.odds, m_bets[m_machineId], m_settings.oddsDenominator).wins()) : 0;
    // The newest draw goes first, so the resize drops the oldest; the minimum keeps it from
    // padding a short history.
    m_history.insert(m_history.begin(), drawn.historyItem());
    m_history.resize(std::min(m_history.size(), kKeptHistory));
    SendToClientCommand(G2U_GAME_DRAWING, drawn);
  } else if (m_state == DRAWING) {
    enter(RESULTING, FK_RESULT_TIME);
    Bets amounts = m_bets[m_machineId];
    for (int slot = 0; slot < BET_MAX_LEN; ++slot) amounts[slot] *= m_settings.odds[slot];
    m_iLocalMoney += int32_t(m_fkWin * m_settings.moneyRatio);
    SendToClientCommand(G2U_GAME_RESULTING, Cmd_GameResulting{m_fkRoundNo, uint32_t(m_fkWin), listOf(amounts)});
  } else {
    // Adds 1 after a result and 0 after a join, so the first betting keeps the current round
    // number.
    m_fkRoundNo += m_state == RESULTING;
    m_charged = 0;
    m_updateOtherBetCountDonwTime = FK_UPDATE_BET_DURATION;
    enter(BETTING, beUseShortBetCountDownTime ? float(shortCountDownTime) : betTime);
    // Sent after enter, because the countdown in the message is read from m_timeLeft.
    SendToClientCommand(G2U_GAME_BETTING,
                        Cmd_GameBetting{m_fkRoundNo, listOf(m_settings.odds), int32_t(m_timeLeft * 1000), m_history});
  }
}

void FakeServer::tellBets() {
  m_updateOtherBetCountDonwTime = FK_UPDATE_BET_DURATION;
  // One to three tries. A try that picks the player's own machine is skipped and not made up for.
  for (int changes = 1 + below(3); changes > 0; --changes) {
    const uint32_t machine = std::next(m_bets.begin(), below(m_bets.size()))->first;
    if (machine == m_machineId) continue;
    iconOf(machine) = anyPortrait();
    eng::log::write(eng::log::Debug,
                    eng::text::format("[TEST_ICON] change machine({0}) iconId to ({1})", {machine, iconOf(machine)}));
  }
  GenerateFakeOtherBets();
  Cmd_UpdateBetState state{m_fkRoundNo, int32_t(m_timeLeft * 1000), uint32_t(m_bets.size()), {}};
  for (const auto& [machine, bets] : m_bets)
    state.m_vecPlayerBetInfo.push_back({machine, listOf(bets), iconOf(machine)});
  SendToClientCommand(G2U_UPDATE_BET_STATE, state);
}

void FakeServer::GenerateFakeOtherBets() {
  std::erase_if(m_bets, [this](const auto& entry) { return entry.first != m_machineId; });
  const uint32_t count = eng::Random::global().range(FK_MIN_OTHER_PLAYERS, FK_MAX_OTHER_PLAYERS);
  // The player's machine number is left out: with a count of 4 and the player at 2, the others are
  // 0, 1 and 3.
  for (uint32_t machine = 0; machine < count; ++machine) {
    if (machine == m_machineId) continue;
    std::ranges::generate(m_bets[machine], madeUpBet);
    // One machine in four bets nothing but stays in the map, so it still counts as present.
    if (below(4) == 0) m_bets[machine] = {};
  }
}

Cmd_GameDrawing FakeServer::draw() {
  const int pos = CheckUseCheatKey(below(m_settings.dragonOneIn) == 0 ? anyOf(DRAGON_PRIZE_ARRAY)
                                                                      : anyOf(DRAGON_NO_PRIZE_RUN_INDEX));
  Cmd_GameDrawing drawn{.m_uiRoundNo = m_fkRoundNo,
                        .m_vecAnimalPos = {uint8_t(pos)},
                        .m_vecAnimalOdds = listOf(m_settings.odds),
                        .m_vecDoubleOdds = doubleOddsFor()};
  if (RUN_LIST[pos].prizeIndex == ODDS_INDEX_DRAGON) {
    drawn.m_uiPrizeType = PRIZE_TYPE_DRAGON;
    // The dragon's position moves to its own field, and the light gets an animal's position
    // instead, since a dragon draw pays an animal too.
    drawn.m_vecAnimalPos = {uint8_t(anyOf(DRAGON_NO_PRIZE_RUN_INDEX))};
    drawn.m_uiDragonPostion = pos;
    drawn.m_uiDragonOdds = uint32_t(m_settings.odds[ODDS_INDEX_DRAGON]);
    drawn.m_uiBonusOdds = kFakeBonusOdds;
  } else if (beLocalCheatBlueHead || beLocalCheatRedHead) {
    drawn.m_uiPrizeType = beLocalCheatBlueHead ? PRIZE_TYPE_FREE_ONE : PRIZE_TYPE_FREE_TWO;
    drawn.m_vecAnimalPos.resize(beLocalCheatBlueHead ? 2 : 3, kFakeFreeStop);
    beLocalCheatBlueHead = beLocalCheatRedHead = false;
  }
  if (std::exchange(beLocalCheatOddsX2, false)) {
    // Only the list of prizes matters here, so empty odds and bets will do; the denominator must
    // still not be 0.
    auto prizes = Payout(drawn, {}, {}, 1).prizes();
    // Removes colours brought by later stops; the dragon and the bonus have stop -1 and remain.
    std::erase_if(prizes, [](const Prize& prize) { return prize.stop > 0 && prize.oddsIndex > ODDS_INDEX_DRAGON; });
    drawn.m_vecDoubleOdds = doubleOddsFor(anyOf(prizes).oddsIndex);
  }
  // Runs before the win and the history are derived from the draw, so both follow its changes.
  if (rig) rig(drawn);
  return drawn;
}

int FakeServer::CheckUseCheatKey(int defaultPos) const {
  if (localCheatKey == LOCAL_CHEAT_KEY_DRAGON) return anyOf(DRAGON_PRIZE_ARRAY);
  if (localCheatKey < LOCAL_CHEAT_KEY_LION || localCheatKey > LOCAL_CHEAT_KEY_RABIT) return defaultPos;
  // The keys run opposite to the animal indexes: lion is 5 - 1 = 4, and the rabbit is 5 - 5 = 0.
  return anyOf(positionsOfAnimal(LOCAL_CHEAT_KEY_RABIT - localCheatKey));
}

}  // namespace caldrith_machine
