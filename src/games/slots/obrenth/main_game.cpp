/*
 * Turns the server's answers into the state of a round and plays that round. The Recv methods fill
 * play or hand the spin to FreeGameMgr, with every face passing through faceOf. conclude then goes
 * through the giant's strikes, the lines, the settlement, the feature and the free games or the
 * win banner, in that order. expect and lampCalls tie the lamps on a face to the waiting of the
 * reels and to their sounds.
 */
#include "games/slots/obrenth/main_game.h"

#include "games/slots/common/rules/narrowed.h"
#include "games/slots/common/ways/calling_reels.h"
#include "games/slots/obrenth/feature.h"
#include "games/slots/obrenth/feature_wild.h"
#include "games/slots/obrenth/free_game.h"
#include "games/slots/obrenth/rules/faces.h"
#include "games/slots/obrenth/rules/local_server.h"
#include "games/slots/obrenth/show_result.h"

REGISTER_COMPONENT(Obrenth_MainGame)

constexpr int kTuneChannel = 1;

Obrenth_MainGame::Obrenth_MainGame() {
  rules.cleanScreenHasMusic = false;
  rules.firstTotal = 0;
  rules.freeWait = 1.5f;
  m_seat.pagesClear = false;
  rules.quietChannels = {kTuneChannel};
}

// --- the protocol

void Obrenth_MainGame::connect() {
  UncountedRound::connect();
  Link->on<slot::ThemeInfo, pX12_GameSetting, pX12_RecoverData, int32_t, Slot_ReelInfo>(
      G2U_JOIN_LOBBY_COMPLETE, {this, &Obrenth_MainGame::Recv_JoinLobbyComplete});
  onAnswer<pX12_SpinAck>(G2U_SPIN_ACK, {this, &Obrenth_MainGame::Recv_SpinAck});
  onAnswer<int32_t, int32_t, int32_t>(G2U_FREEGAME_START_ACK,
                                      {this, [this](int32_t state, int32_t remaining, int32_t symbol) {
    // begin throws on an unknown symbol, so it comes before the new state is taken.
    FreeGameMgr->begin(remaining, symbol);
    takeState(state);
  }});
  onAnswer<pX12_FreeSpinAck>(G2U_FREEGAME_SPIN_ACK, {this, &Obrenth_MainGame::Recv_FreeGameSpinAck});
  onAnswer<int32_t>(G2U_FREEGAME_SETTLE_ACK, {this, &Obrenth_MainGame::takeState});
  SndMgr->SetMusicVolume(0.3f);  // until the free games
  Reels->rests.add({this, [this](int) { onReelRest(); }});
  Reels->lands.add({this, &Obrenth_MainGame::onReelLands});
  // Opened last, when the handlers for answers and reels are all in place.
  open(Obrenth_Protocol::kGameID, Obrenth_Protocol::kGameName, std::make_unique<Obrenth_LocalServer>());
}

slot::Face Obrenth_MainGame::faceOf(const std::vector<int32_t>& ofServer) const {
  // The server lists each reel from the bottom, and turned puts the top cell first. Code that
  // compares or shows faces relies on this order.
  return UncountedRound::checked(slot::lastFace(slot::narrowed(ofServer), &obrenth::turned));
}

void Obrenth_MainGame::Recv_JoinLobbyComplete(const slot::ThemeInfo& theme, const pX12_GameSetting& game,
                                              const pX12_RecoverData& recovery, const int32_t&,
                                              const Slot_ReelInfo& strips) {
  // A rejoin during free games takes up the old bet and total, such as 5 and 300; otherwise both
  // start at 0. The main face is kept apart from the one shown, because the free games put it back
  // when they end.
  const bool isFree = recovery.m_NextStatus == GAME_STU_FREEGAME;
  const slot::Face main = faceOf(recovery.m_mainReelFace);
  play = {.m_iState = isFree ? GAME_STU_FREEGAME : GAME_STU_MAINGAME,
          .m_iRecoveredBet = isFree ? recovery.m_curLineBet : 0,
          .m_iTotalWin = isFree ? recovery.m_NowTotalWin : 0,
          .m_vecReelMatrix = isFree ? faceOf(recovery.m_specialReelFace) : main,
          .m_vecCopyForMainFace = main};
  // goOn rather than begin, as the recovered data may have no symbol yet.
  if (isFree) FreeGameMgr->goOn(recovery.m_RemainFreeTimes, recovery.m_FreeSymbol);
  room = {theme.m_iRatio, theme.m_iMinGate, theme.m_iMaxGate, theme.m_vecLineBet, 0, theme.m_pjpLevel, {}};
  m_vecMainGameReel = strips.m_vec_stMainReel;
  InfoMgr->SetInfoOdds(slot::pagesOf(game.m_vecMainSymbolOdds));
  joinComplete();
}

void Obrenth_MainGame::Recv_SpinAck(const pX12_SpinAck& ack) {
  // The reels stop on the face from before the strikes. The copy is the face after them, on which
  // the lines are shown.
  play.m_vecReelMatrix = faceOf(ack.m_BeforemainReelFace);
  play.m_vecCopyForMainFace = faceOf(ack.m_mainReelFace);
  play.m_vecLineInfo = obrenth::winsOf(ack.m_winLines);
  m_cIsFeature = ack.m_cIsFeature == 1;
  m_iScatterWin = ack.m_iScatterWin;
  play.m_iState = ack.m_nextStatus;
  takeWin(ack.m_totalWin, -1, false);
}

void Obrenth_MainGame::Recv_FreeGameSpinAck(const pX12_FreeSpinAck& ack) {
  // The free game keeps the faces, lines and wins of the spin; play gets only the next state here.
  FreeGameMgr->take({.face = faceOf(ack.m_vecMainReelFace),
                     .grown = faceOf(ack.m_vecMainReelFace2),
                     .lines = obrenth::winsOf(ack.m_vecWinLines),
                     .grownLines = obrenth::winsOf(ack.m_vecWinLines2),
                     .remaining = ack.m_iRemainingFreeTimes,
                     .symbol = ack.m_FreeSymbol,
                     .win = ack.m_iRoundWin,
                     .grownWin = ack.m_iFreeMysteryWin,
                     .scatterWin = ack.m_iScatterWin,
                     .freeTotal = ack.m_iTotalWin,
                     .winsMore = ack.m_cFreeWinFree == 1});
  play.m_iState = ack.m_nextStatus;
  takeFreeWin(ack.m_iRoundWin);
}

Routine Obrenth_MainGame::startFreeGames() {
  request(U2G_FREEGAME_START_REQ);
  co_await answer();
}

// --- the round

void Obrenth_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  SndMgr->StopMusic();
  FreeGameMgr->reset();
  WheelMgr->SetReelChain(m_vecMainGameReel);
}

void Obrenth_MainGame::clearShow() {
  UncountedRound::clearShow();
  // Puts the giant away, should he still be on the stage from the round before.
  FeatureWildMgr->init();
  FeatureMgr->init();
}

void Obrenth_MainGame::onSpin() {
  SndMgr->StopMusic();
  SndMgr->playOn(kTuneChannel, "MAINGAME_BG", 1);
}

void Obrenth_MainGame::expect(const slot::Face& face) {
  // Used by the free games as well, so both kinds of spin wait and call lamps by the same rule.
  Reels->expect(slot::waitsFrom(face, Obrenth_Protocol::SYMBOL_LAMP), obrenth::lampCalls(face));
}

Routine Obrenth_MainGame::beforeStop() {
  expect(play.m_vecReelMatrix);
  co_return;
}

// Nobody hurries the reels that wait for the third lamp, but in auto spin.
void Obrenth_MainGame::onReelRest() {
  // Checked whenever a reel comes to rest, since the waiting may begin with that reel.
  if (step() != DO_STOP || !Reels->isWaiting() || isAutoSpin()) return;
  m_seat.turn(SlotSeat::Turn::Nothing);
  showButtons(SlotBars::DISABLE);
}

void Obrenth_MainGame::stopReels(bool atOnce) {
  // Refuses to hurry under the same condition by which onReelRest takes the button away.
  if (atOnce && Reels->isWaiting() && !isAutoSpin()) return;
  if (atOnce && step() == DO_STOP)
    for (int reel = 0, lamps = 0; const bool isHeard : obrenth::lampCalls(play.m_vecReelMatrix)) {
      lamps += isHeard;
      if (isHeard && Reels->isSpinning(reel)) m_iLampsAtOnce = lamps;
      ++reel;
    }
  UncountedRound::stopReels(atOnce);
}

void Obrenth_MainGame::onReelLands(int reel) {
  // Waits for the last reel, so that lamps stopped together give one sound. The exchange clears
  // the count, or the next spin would sound it again; two lamps pass 1.
  if (reel < Reels->reels() - 1) return;
  if (const int lamps = std::exchange(m_iLampsAtOnce, 0); lamps > 0) SndMgr->Play({"SE_SCATTER_STOP", lamps - 1});
}

Routine Obrenth_MainGame::conclude() {
  SndMgr->StopSoundByOrder(kTuneChannel);
  const slot::Face face = play.m_vecCopyForMainFace;
  // Cells that differ between the two faces are the ones struck. If none do, the giant stays away.
  if (const std::vector<int> struck = obrenth::struck(play.m_vecReelMatrix, face); !struck.empty())
    co_await FeatureWildMgr->Play(struck);
  // The strikes have changed single cells on the screen; now the state and the wheel's end face
  // agree with them.
  play.m_vecReelMatrix = face;
  WheelMgr->SetEndFace(face);
  // The lines count up from 0, whereas freeGames starts from the total already won.
  m_ShowResultMgr->RecoverTotalWin(0);
  if (play.m_iTotalWin > 0) {
    co_await seconds(0.5);
    co_await m_ShowResultMgr->showLineResult({face, play.m_vecLineInfo, m_iScatterWin});
  }
  // The feature and the free games wait until the settlement is answered.
  requestSettle();
  co_await answer();
  if (m_cIsFeature) co_await FeatureMgr->Play(play.m_iTotalWin);
  if (play.m_iState == GAME_STU_FREEGAME) {
    co_await seconds(rules.freeWait);
    co_await playFreeGames(false);
  } else {
    if (WinMgr->tierOf(rate()) >= 0) co_await seconds(1);
    co_await showYouWin();
  }
  if (isAutoSpin() && play.m_iTotalWin > 0) co_await seconds(1);
  // The money is brought up to date only after all wins have been shown.
  _updUsrMoney();
  releaseBet();
}

Routine Obrenth_MainGame::freeGames(bool isRecovered) {
  // Free wins add to what the bar shows: from 300, wins of 50 and 40 lead to 350 and 390.
  m_ShowResultMgr->RecoverTotalWin(play.m_iTotalWin);
  return FreeGameMgr->play(isRecovered);
}
