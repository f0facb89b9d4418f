/*
 * Runs a round of the slot on top of UncountedRound: the server's answers fill play and
 * m_vecShots, and coroutines then show what they hold. A spin's answer brings the face, the paying
 * lines and the next state. After the reels, conclude settles with the server, plays the arrow's
 * shots, the lines and the reward, and goes on to the free games if the state asks for them. The
 * cascades of a free spin are handed to OwnFreeGame instead. Without a session, the local server
 * is told here which result to deal next.
 */
#include "games/slots/tovarin/main_game.h"

#include <algorithm>

#include "engine/ui/touch.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/tovarin/archer.h"
#include "games/slots/tovarin/free_game.h"
#include "games/slots/tovarin/rules/cascade.h"
#include "games/slots/tovarin/rules/local_server.h"
#include "games/slots/tovarin/show_result.h"
#include "games/slots/tovarin/wheel_mgr.h"

REGISTER_COMPONENT(Tovarin_MainGame)

static int32_t stateOf(int32_t status) {
  // The server has its own number for the jackpot game; other numbers pass unchanged.
  return status == Tovarin_Protocol::kJackpotOfServer ? int32_t(Tovarin_Protocol::GAME_STU_JPGAME) : status;
}

Tovarin_MainGame::Tovarin_MainGame() {
  rules.keepsLastBet = false;
  m_seat.pagesClear = false;
  rules.quietChannels = {Slot_SoundMgr::kWinChannel};  // a banner's music ends with it
}

// --- the protocol

void Tovarin_MainGame::connect() {
  UncountedRound::connect();
  Link->on<pX21_ThemeSetting, pX21_GameSetting, pX21_RecoverData, std::vector<int32_t>, Slot_ReelInfo, int32_t>(
      G2U_JOIN_LOBBY_COMPLETE, {this, &Tovarin_MainGame::Recv_JoinLobbyComplete});
  onAnswer<pX21_SpinAck>(G2U_SPIN_ACK, {this, &Tovarin_MainGame::Recv_SpinAck});
  onAnswer<int32_t, int32_t>(G2U_FREEGAME_START_ACK, {this, [this](int32_t status, int32_t remaining) {
    OwnFreeGame->takeTimes(remaining);
    takeNext(status);
  }});
  onAnswer<pX21_FreeSpinAck>(G2U_FREEGAME_SPIN_ACK, {this, &Tovarin_MainGame::Recv_FreeGameSpinAck});
  for (const auto type : {G2U_SPIN_SETTLE_ACK, G2U_FREEGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &Tovarin_MainGame::takeNext});
  m_jackpot.convertStates = &stateOf;
  Reels->waits.add({this, [this] { m_ShowResultMgr->ShowBigFrameWinSymbolEff(play.m_vecReelMatrix); }});
  // Comes last, so that the handlers above are in place before the first answer.
  open(Tovarin_Protocol::kGameID, Tovarin_Protocol::kGameName, std::make_unique<Tovarin_LocalSever>());
}

void Tovarin_MainGame::takeNext(const int32_t& status) { takeState(stateOf(status)); }

void Tovarin_MainGame::Recv_JoinLobbyComplete(const pX21_ThemeSetting& theme, const pX21_GameSetting& game,
                                              const pX21_RecoverData& recovery,
                                              const std::vector<int32_t>& jackpotValues, const Slot_ReelInfo& strips,
                                              const int32_t& jackpotMode) {
  const bool isFree = recovery.m_iStatus == GAME_STU_FREEGAME;
  slot::Face face = checked(recovery.m_vecMainReelFace), plain = face;
  std::ranges::transform(face, plain.begin(), tovarin::plain);
  // Only an interrupted free game keeps its win, its bet and the wilds made by medals. Otherwise
  // the symbols go back to their plain form, 13 to 1 for instance. The recovered bet is for one
  // line: a total of 450 over 15 lines gives 30.
  play = {.m_iState = isFree ? GAME_STU_FREEGAME : GAME_STU_MAINGAME,
          .m_iRecoveredBet = isFree ? recovery.m_iCurTotalBet / Tovarin_Protocol::kLines : 0,
          .m_iTotalWin = isFree ? recovery.m_iFreeWin : 0,
          .m_vecReelMatrix = isFree ? face : plain,
          .m_vecCopyForMainFace = plain};
  OwnFreeGame->takeTimes(recovery.m_iRemainingFreeTimes);
  m_ReelInfo = strips;
  takeRoom(theme, jackpotMode, jackpotValues);

  std::vector<std::vector<int32_t>> pages;
  for (const pX21_GameOdds& odds : game.m_vecMainSymbolOdds)
    pages.push_back({odds.m_iOdds5Symbol, odds.m_iOdds4Symbol, odds.m_iOdds3Symbol});
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void Tovarin_MainGame::Recv_SpinAck(const pX21_SpinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecFirstReelFace);
  play.m_vecLineInfo = tovarin::winsOf(ack.m_vecWinLines);
  // With a gold arrow on the last reel this holds the number of the shot for each cell, not
  // symbols, so it is kept apart from the face.
  m_vecShots = ack.m_vecMainReelFace;
  takeWin(ack.m_iTotalWin, -1, false);
  takeNext(ack.m_iNextStatus);
}

void Tovarin_MainGame::Recv_FreeGameSpinAck(const pX21_FreeSpinAck& ack) {
  // The win is added up from the lines of all steps; the totals in the answer are not read. Each
  // face goes through checked before OwnFreeGame gets the steps.
  int32_t win = 0;
  for (const pX21_FreeWinData& step : ack.m_vecFreeWinData) {
    checked(step.m_vecMainReelFace);
    for (const Slot_LineInfo& line : tovarin::winsOf(step.m_vecWinLines)) win += line.m_iLineWin;
  }
  OwnFreeGame->take(ack.m_vecFreeWinData);
  takeFreeWin(win);
  takeNext(ack.m_iNextStatus);
}

// --- before the spin

void Tovarin_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  OwnFreeGame->reset();
  WheelMgr->SetReelChain(m_ReelInfo.m_vec_stMainReel);
  SndMgr->PlayBGM("BGM_MAIN");
}

void Tovarin_MainGame::clearShow() {
  UncountedRound::clearShow();
  if (step() != SHOW_FREE_GAME) Archer->init();  // his perch is not there
}

void Tovarin_MainGame::onRest() {
  // The cast gives null where there is no such server, and then nothing is chosen.
  auto* const server = dynamic_cast<Tovarin_LocalSever*>(Link->localServer());
  if (!server || !m_bShowAllTest) return;
  server->m_iShowWin = m_iCheatKey;
  // The walk runs from 0 to 7 and starts again, so FeatureFreeGame and LineFreeGame come only by
  // their keys, 8 and 9.
  m_iCheatKey = (m_iCheatKey + 1) % Tovarin_LocalSever::FeatureFreeGame;
}

// Without a session a developer chooses the next result by the digits of the number pad.
void Tovarin_MainGame::onUpdate() {
  auto* const server = dynamic_cast<Tovarin_LocalSever*>(Link->localServer());
  for (int32_t i = 0; server && i < Tovarin_LocalSever::DEF_CHEAT_KEY_MAX; ++i)
    if (input::key("keypad " + text::number(i))) server->m_iShowWin = i;
}

void Tovarin_MainGame::putWinsAway() {
  if (step() == WAIT_SPIN_CLICK) _initShow(false);
}

// --- the spin

void Tovarin_MainGame::onSpin() { SndMgr->PlayBGM("BGM_MAIN"); }  // a banner has had its own

// While two scatters wait for the third, a stop is for the other reels; a moment later it can be had for the last one.
void Tovarin_MainGame::stopReels(bool atOnce) {
  // Only a press during DO_STOP is held back, and only if the last reel has a scatter to wait for;
  // any other stop goes straight to the base class.
  const bool isPressed = atOnce && step() == DO_STOP;
  if (!isPressed || !Reels->willWait(play.m_vecReelMatrix)) return UncountedRound::stopReels(atOnce);
  Reels->stopOthers(play.m_vecReelMatrix);
  // The callback calls the base class directly: this override would find the same two scatters and
  // hold the stop back again.
  start(Reels->offerStop(m_seat, 1, {this, [this] { UncountedRound::stopReels(true); }}));
}

Routine Tovarin_MainGame::conclude() {
  showButtons(SlotBars::DISABLE);
  const bool winsFree = play.m_iState == GAME_STU_FREEGAME;
  if (winsFree) m_ShowResultMgr->ShowScatterBGToNormal(play.m_vecReelMatrix);
  // The settling answer goes through takeNext and can bring another state, which is why
  // play.m_iState is read again below while winsFree keeps what the spin said.
  requestSettle();
  co_await answer();
  m_ShowResultMgr->Clear();
  const bool hasArrow = tovarin::hasGoldArrow(play.m_vecReelMatrix);
  if (hasArrow)
    co_await Archer->ShowGoldArrow(play.m_vecReelMatrix, m_vecShots);
  else if (winsFree)
    m_ShowResultMgr->ShowScatterBGToNormal(play.m_vecReelMatrix);
  if (play.m_iTotalWin > 0) co_await _onShowAllWinLine();
  _updUsrMoney();
  co_await ShowWinReward(play.m_iTotalWin, false);
  if (play.m_iState == GAME_STU_FREEGAME) {
    const bool hasLongMusic = WinMgr->tierOf(rate()) > 0;
    // After an arrow, a win of a tier above 0 gets five seconds before the free games begin; in
    // all other cases half a second is enough.
    co_await seconds(hasArrow && hasLongMusic ? 5 : 0.5);
    co_await playFreeGames(false);
  }
  // The jackpot game still needs the bet, so it is not released before that.
  if (play.m_iState != GAME_STU_JPGAME) releaseBet();
}

// The player may skip the lines, but not in their first moment.
Routine Tovarin_MainGame::_onShowAllWinLine() {
  const slot::Face face = WheelMgr->face();
  const Run lines = start(m_ShowResultMgr->ShowLineResult(face, play.m_vecLineInfo));
  const double skippableFrom = Clock::now() + 0.5;
  // Lines that end within the half second end this wait too, and the waits after it then pass at
  // once.
  co_await until({this, [lines, skippableFrom] { return !lines.running() || Clock::now() >= skippableFrom; }});
  // Auto spin lets the lines run to their end; if it is switched off meanwhile, the player gets
  // the stop button.
  co_await until({this, [this, lines] { return !lines.running() || !isAutoSpin(); }});
  if (lines.running()) {
    m_seat.turn(SlotSeat::Turn::Stop);
    showButtons(SlotBars::WAIT_TO_STOP);
  }
  co_await until({this, [this, lines] { return !lines.running() || m_seat.isClicked(); }});
  // Must be read before the stop below, after which a skipped show could not be told from a
  // finished one.
  const bool isSkipped = lines.running();
  Run(lines).stop();
  m_seat.turn(SlotSeat::Turn::Nothing);
  showButtons(SlotBars::DISABLE);
  // A skip may cut off the counting line by line, so the whole win is written here in either case.
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  if (!isSkipped && WinMgr->tierOf(rate()) >= 0) co_await m_ShowResultMgr->blink(face, play.m_vecLineInfo);
}

Routine Tovarin_MainGame::ShowWinReward(int32_t win, bool isOfFreeGame) {
  if (win < 1) co_return;
  if (isOfFreeGame) showButtons(SlotBars::DISABLE);
  // A negative tier means no banner. The free game's whole win is raised to tier 0 at least, so
  // even a small one has a banner, while a small win of a normal spin shows only its lines.
  const int tier = std::max(WinMgr->tierOf(slot::winRate(win, play.m_iTotalBet)), isOfFreeGame ? 0 : -1);
  if (tier >= 0) {
    m_ShowResultMgr->Clear();
    co_await showBanner(tier, win, true);
    co_await seconds(isAutoSpin() ? 5 : 1.5);
  } else {
    m_ShowResultMgr->showNormalWin(WheelMgr->face(), play.m_vecLineInfo);
    co_await seconds(isAutoSpin() ? 2 : 1);
  }
}

// --- the special games

Routine Tovarin_MainGame::freeGames(bool isRecovered) {
  // A recovered game goes on from the win that the join has put here.
  if (!isRecovered) play.m_iTotalWin = 0;  // theirs is counted anew
  WheelMgr->SetReelChain(m_ReelInfo.m_vec_stFreeReel);
  co_await OwnFreeGame->play(isRecovered);
  // The main strips must be back before the next normal spin, as setUp is not the place that
  // follows a free game.
  WheelMgr->SetReelChain(m_ReelInfo.m_vec_stMainReel);
}

Routine Tovarin_MainGame::jackpotGame() {
  // Leaves the reward of the spin time to finish, longer where its rate reaches a banner's tier.
  co_await seconds(WinMgr->tierOf(rate()) >= 0 ? 5 : 2);
  co_await UncountedRound::jackpotGame();
}
