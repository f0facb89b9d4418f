/*
 * Turns the server's commands into the state the game plays from: room and recovery at the join,
 * play and pick during the rounds. listen() sets up a route for each command, and the handlers
 * check faces and states before they store them. Each spin, jackpot pick and settlement passes its
 * next state through takeStatus(), which sets where play goes and whether the pick game goes on.
 */
#include "games/slots/common/egg_bowl/client.h"

REGISTER_COMPONENT(EggBowlClient)

namespace {

// The shared pick game counts 4 for itself, and 5 for the slot's own jackpot.
int32_t JPConvertStates(int32_t state) {
  using enum egg_bowl::PlayerState;
  if (state == PLAYER_STATE_MAINGAME || state == PLAYER_STATE_FREEGAME) return state;
  return state == PLAYER_STATE_JPGAME ? 5 : state == PLAYER_STATE_QMRJPGAME ? 4 : -1;
}

}  // namespace

void EggBowlClient::listen() {
  using enum egg_bowl::Command;
  // The head is set before the routes are made; the broadcast of the pots at the end is the
  // exception and has none.
  rules.head = &CommandHead::withResult;
  jackpot.convertStates = &JPConvertStates;
  jackpot.connect(*this, {SHARED_JPGAME_START, SHARED_JPGAME_SPIN, SHARED_JPGAME_SETTLE, SHARED_JPGAME_START,
                          SHARED_JPGAME_SPIN, SHARED_JPGAME_SETTLE, SHARED_BROADCAST_JP});
  on<egg_bowl::JoinAck>(JOIN_LOBBY_COMPLETE, {this, &EggBowlClient::Recv_JoinLobbyComplete});
  onAnswer<egg_bowl::SpinResult, int32_t, int32_t>(MAINGAME_SPIN,
                                                   [this](const auto& spin, int32_t freeSpins, int32_t bowl) {
    // Goes first because it throws on an unknown state: the counts below then keep their old
    // values.
    takeSpin(spin);
    play.m_iFreeTotalTimes = freeSpins;
    play.m_iBowlLv = bowl;
  });
  onAnswer<egg_bowl::SpinResult, int32_t, int32_t, int32_t, int32_t>(
      FREEGAME_SPIN, [this](const auto& spin, int32_t played, int32_t total, int32_t won, int32_t added) {
    takeSpin(spin);
    play.m_iFreeTimes = played;
    play.m_iFreeTotalTimes = total;
    play.m_iFreeAccumulateWin = won;
    play.m_iAddFreeTimes = added;
  });
  onAnswer<std::array<int32_t, 3>, bowl::Face>(CHARGE_FAILED, [this](const auto& failed, const bowl::Face& substitute) {
    checkFace(substitute, egg_bowl::kSymbols);
    // The substitute face is stored with the reason, and the fields not named here fall back to
    // their defaults, so nothing of the last spin remains. play.next is left as it was, since this
    // answer brings no state.
    play.spin = {.m_bChargeFailed = true, .face = substitute, .m_iReason = failed[0]};
  });
  onAnswer<int32_t, int32_t, int32_t, std::array<int32_t, 4>, int32_t>(
      JPGAME_SPIN, [this](int32_t status, int32_t chicken, int32_t win, const auto& left, int32_t level) {
    checkRange(chicken, GRAND_NUM, MINI_NUM);
    takeStatus(status);
    // The whole of pick is replaced, so goesOn, which takeStatus() has just set, has to be handed
    // back in.
    pick = {chicken, win, 0, level, {left[0], left[1], left[2], left[3]}, pick.goesOn};
  });
  // These three bring nothing but the next state.
  for (const uint8_t type : {MAINGAME_SETTLE, FREEGAME_SETTLE, JPGAME_SETTLE})
    onAnswer<int32_t>(type, {this, &EggBowlClient::takeStatus});
  on<std::vector<int32_t>>(BROADCAST_JP, [this](const std::vector<int32_t>& pots) {
    potsChanged(pots);
  }).head(&CommandHead::none);
}

void EggBowlClient::Recv_JoinLobbyComplete(const egg_bowl::JoinAck& ack) {
  const egg_bowl::ThemeInfo& theme = ack.m_ThemeInfo;
  const egg_bowl::GameSettings& settings = ack.m_GameSettings;
  const egg_bowl::RecoverData& before = ack.m_recoverData;
  bowl::Room joined{theme.m_iRatio,          theme.m_iMinGate,        theme.m_iMaxGate,
                    theme.m_vecBaseBetRange, theme.m_vecLineBetRange, {},
                    ack.m_vecMainGameReel,   ack.m_vecFreeGameReel,   ack.m_curJPBoardValues,
                    ack.m_iJpMode,           ack.m_vecPJPLevel_QMR,   ack.m_vecJPBroadcastValue_QMR};
  // Odds run from five symbols down to three, and so do the free times below; index 0 is the best
  // in both.
  for (const egg_bowl::GameOdds& pays : settings.m_vecMainSymbolOdds)
    joined.odds.push_back({pays.m_iOdds5Symbol, pays.m_iOdds4Symbol, pays.m_iOdds3Symbol});
  m_vecFreeTimes = {settings.m_iFreeTimes5, settings.m_iFreeTimes4, settings.m_iFreeTimes3};
  checkBets(joined);
  checkStrips(joined.mainStrips);
  checkStrips(joined.freeStrips);

  // Filled and checked as a local first: the room in use is replaced only after the checks have
  // returned.
  room = std::move(joined);
  // Only an unfinished free game is taken up again; any other state, the jackpots included, comes
  // back to the main game.
  recovery = {before.m_iStatus == egg_bowl::PLAYER_STATE_FREEGAME ? bowl::Next::FreeGame : bowl::Next::MainGame,
              lastFace(before.m_vecMainReelFace, egg_bowl::kSymbols),
              before.m_iCurBaseBet,
              before.m_iCurLineBet,
              before.m_iCurTotalBet,
              before.m_iFreeTimes,
              before.m_iFreeTotalTimes,
              before.m_iFreeAccumulateWin,
              before.m_iBowlLv};
  // Starts play afresh with just the bowl's level. The free game's counts wait in recovery, and
  // joinComplete() comes last, when all three are filled.
  play = {.m_iBowlLv = before.m_iBowlLv};
  joinComplete();
}

void EggBowlClient::takeSpin(const egg_bowl::SpinResult& spin) {
  checkFace(spin.m_vecReelFace, egg_bowl::kSymbols);
  takeStatus(spin.m_iNextStatus);
  // The leading false clears m_bChargeFailed, which an earlier refused charge may have set.
  play.spin = {false, spin.m_vecReelFace, spin.m_iTotalWin, spin.m_iScatterWin, spin.m_vecWinSymbol};
}

void EggBowlClient::takeStatus(int32_t status) {
  using enum bowl::Next;
  // The conversion doubles as the check: it gives -1 for a state it doesn't know. After it only
  // four states are left, so the last branch below can only be the shared jackpot.
  if (JPConvertStates(status) < 0) throw Error("there is no such state");
  play.next = status == egg_bowl::PLAYER_STATE_MAINGAME   ? MainGame
              : status == egg_bowl::PLAYER_STATE_FREEGAME ? FreeGame
              : status == egg_bowl::PLAYER_STATE_JPGAME   ? PickJackpot
                                                          : SharedJackpot;
  pick.goesOn = play.next == PickJackpot;
}

void EggBowlClient::send_Spin_Req(int32_t iBaseBet, int32_t iLineBet) {
  // Either command ends the wait: the spin's result, or the notice that the bet could not be
  // charged.
  ask({egg_bowl::MAINGAME_SPIN, egg_bowl::CHARGE_FAILED}, egg_bowl::MAINGAME_SPIN, iBaseBet, iLineBet);
}
