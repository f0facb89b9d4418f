/*
 * Ties the game to its server and leads a round from the spin to the last cheer. Answers are
 * checked and stored in play, listenStart, listenSpin, allSameStart and allSameSpin; the two
 * special games send their requests through this class and read those members once answer()
 * returns. shownWin is the round's total so far: it starts at 0 with a spin or at the recovered
 * win, and grows through addWin. conclude ends a normal round, and resume takes up one that was
 * broken off.
 */
#include "games/slots/veltora/main_game.h"

#include <algorithm>

#include "games/slots/common/fever/fever_wins.h"
#include "games/slots/veltora/all_same_game.h"
#include "games/slots/veltora/god_bar.h"
#include "games/slots/veltora/listen_game.h"
#include "games/slots/veltora/rules/local_server.h"

REGISTER_COMPONENT(Veltora_MainGame)

using enum Veltora_Protocol::Command;
using enum Veltora_Protocol::GameStatus;

// --- the server

void Veltora_MainGame::connect() {
  Link->on<pX05_ThemeSetting, pX05_GameSetting, pX05_RecoverData, int32_t>(VELTORA_G2U_JOIN_LOBBY_COMPLETE,
                                                                           {this, &Veltora_MainGame::onJoin});
  onAnswer<pX05_PKG_SpinAck>(VELTORA_G2U_SPIN_ACK, {this, &Veltora_MainGame::onSpinAck});
  // The reels still need a face to stop on, so they get the one from before.
  onAnswer<>(VELTORA_G2U_CHARGE_FAILED, {this, [this] { chargeFailed(play.m_vecReelMatrix); }});
  onAnswer<pX05_PKG_ListenStartAck>(VELTORA_G2U_LISTENGAME_START_ACK, {this, &Veltora_MainGame::onListenStartAck});
  onAnswer<pX05_PKG_ListenSpinAck>(VELTORA_G2U_LISTENGAME_SPIN_ACK, {this, &Veltora_MainGame::onListenSpinAck});
  onAnswer<pX05_PKG_AllSameStartAck>(VELTORA_G2U_ALLSAMEGAME_START_ACK, {this, &Veltora_MainGame::onAllSameStartAck});
  onAnswer<pX05_PKG_AllSameSpinAck>(VELTORA_G2U_ALLSAMEGAME_SPIN_ACK, {this, &Veltora_MainGame::onAllSameSpinAck});
  for (const auto type :
       {VELTORA_G2U_SPIN_SETTLE_ACK, VELTORA_G2U_LISTENGAME_SETTLE_ACK, VELTORA_G2U_ALLSAMEGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &Veltora_MainGame::takeStatus});
  addListeners();
  // Opened last, when the handlers are in place for what the server sends.
  open(Veltora_Protocol::kGameID, Veltora_Protocol::kGameName, std::make_unique<Veltora_LocalServer>());
}

void Veltora_MainGame::requestSpin() {
  // Either answer ends the wait, so a spin that cannot be paid for does not leave the game
  // hanging.
  ask(VELTORA_U2G_SPIN_REQ, VELTORA_G2U_SPIN_ACK, play.m_iBet, FeverProtocol::kLines)
      .answeredBy({VELTORA_G2U_SPIN_ACK, VELTORA_G2U_CHARGE_FAILED});
}

uint8_t Veltora_MainGame::symbolOf(int32_t ofServer, int cell) const { return veltora::symbolOf(ofServer, cell); }

void Veltora_MainGame::onJoin(const pX05_ThemeSetting& theme, const pX05_GameSetting& setting,
                              const pX05_RecoverData& recovery, const int32_t&) {
  const slot::Face face = checked(recovery.m_vecMainReelFace);
  const int32_t god = recovery.m_iAllSameSymbol;
  // The element matters in the listen game alone. Elsewhere it becomes 0, so that a leftover
  // number does not fail the check below.
  const int32_t element = recovery.m_iStatus == GAME_STU_LISTENGAME ? recovery.m_iListenReelNO : 0;
  if (recovery.m_iStatus == GAME_STU_ALLSAMEGAME && (god < 1 || god > veltora::kGods))
    throw Error("there is no such god");
  if (element < 0 || element >= veltora::kElements) throw Error("there is no such element");
  settings = setting;
  listenStart = {.m_iListenReelNO = element, .m_iRemainingListenNum = recovery.m_iRemainingListenNum};
  allSameStart = {.m_iAllSameSymbol = god};
  wonRounds = recovery.m_vecReelAllSameInfo;
  const auto hasWon = [god](const auto& reel) { return std::ranges::count(reel.m_vecAllSameSymbol, god) > 0; };
  // The round being played may be missing from the list. It is put back, because announce takes
  // one off the god's count when the round is shown again.
  if (recovery.m_iStatus == GAME_STU_ALLSAMEGAME && std::ranges::none_of(wonRounds, hasWon))
    wonRounds.push_back({{god}});
  isFirstAllSame = recovery.m_cIsFirstAllSameFlag != 0;
  shownWin = recovery.m_iNowWin;
  play = {.m_iState = knownStatus(recovery.m_iStatus),
          .m_iRecoveredBet = recovery.m_iCurLineBet,
          .m_iTotalWin = recovery.m_iStatus == GAME_STU_MAINGAME ? 0 : recovery.m_iNowWin,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  room = {.m_iRatio = theme.m_iRatio,
          .m_iMinBalance = theme.m_iMinGate,
          .m_iMaxBalance = theme.m_iMaxGate,
          .m_vecBetLevel = theme.m_vecLineBet,
          .m_pjpLevel = theme.m_pjpLevel};
  std::vector<std::vector<int32_t>> pages = pagesOf(setting.m_vecMainSymbolOdds);
  pages.push_back(setting.m_vecAllSameSymbolOdds);
  // The last page has the best odds of each combination over all elements: {5, 10} and {3, 12, 50}
  // give {5, 12, 50}. The reference holds as long as no further page is added.
  std::vector<int32_t>& best = pages.emplace_back();
  for (int element = 0; element < veltora::kElements; ++element) {
    const std::vector<int32_t>& odds = setting.listenOdds(element);
    best.resize(std::max(best.size(), odds.size()));
    for (size_t i = 0; i < odds.size(); ++i) best[i] = std::max(best[i], odds[i]);
  }
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void Veltora_MainGame::onSpinAck(const pX05_PKG_SpinAck& ack) {
  takeWins(ack.m_vecMainReelFace, ack.m_vecWinLines);
  // The spins for fifteen alike replace the reel matrix, while the listen game needs the face that
  // the spin itself brought, to count and show its elements.
  play.m_vecCopyForMainFace = play.m_vecReelMatrix;
  play.m_iState = knownStatus(ack.m_iNextStatus);
  takeWin(ack.m_iThisWin, -1, false);
}

void Veltora_MainGame::onListenStartAck(const pX05_PKG_ListenStartAck& ack) {
  // The number picks a panel later on, so it is checked before it is stored.
  if (ack.m_iListenReelNO < 0 || ack.m_iListenReelNO >= veltora::kElements) throw Error("there is no such element");
  listenStart = ack;
  takeStatus(ack.m_iNextStatus);
}

void Veltora_MainGame::onListenSpinAck(const pX05_PKG_ListenSpinAck& ack) {
  for (const auto* face : {&ack.m_vecListenReelBefore, &ack.m_vecListenReelFace}) {
    const auto isKnown = [](int32_t symbol) { return symbol >= 1 && symbol <= veltora::kListenSymbols; };
    if (face->size() != 3 || !std::ranges::all_of(*face, isKnown)) throw Error("the element's reels have no such face");
  }
  // A negative index is let through, as it stands for no combination; the panel tests for it.
  if (ack.m_iOddsIndex >= veltora::kCombinations || ack.m_iThisWin < 0) throw Error("there is no such combination");
  listenSpin = ack;
  takeStatus(ack.m_iNextStatus);
}

void Veltora_MainGame::onAllSameStartAck(const pX05_PKG_AllSameStartAck& ack) {
  if (ack.m_iAllSameSymbol < 1 || ack.m_iAllSameSymbol > veltora::kGods) throw Error("there is no such god");
  allSameStart = ack;
  takeStatus(ack.m_iNextStatus);
}

void Veltora_MainGame::onAllSameSpinAck(const pX05_PKG_AllSameSpinAck& ack) {
  takeWins(ack.m_vecMainReelFace, ack.m_vecWinLines);
  allSameSpin = ack;
  // Gathered over all spins of the round, since celebrate asks for it after later answers have
  // replaced allSameSpin.
  m_bHitAll |= ack.m_cIsAllSame == 1;
  play.m_iState = knownStatus(ack.m_iNextStatus);
  takeWin(ack.m_iThisWin, -1, true);
}

// --- the round

void Veltora_MainGame::setUp() {
  FeverSlot::setUp();
  SndMgr->StopMusic();
}

void Veltora_MainGame::clearShow() {
  FeverSlot::clearShow();
  ListenGame->reset();
  AllSameGame->reset();
  GodBar->hide();
}

Routine Veltora_MainGame::resume() {
  WheelMgr->SetEndFace(play.m_vecReelMatrix);
  // Outside the main game there is a round to finish. Its picture is restored before the link is
  // told that the game is ready.
  const bool goesOn = play.m_iState != GAME_STU_MAINGAME;
  if (goesOn) restoreRound();
  Link->ready();
  if (!goesOn) co_return;
  // onSpin does not run for a resumed round, so its flags are cleared here.
  m_bListened = m_bAllSame = m_bHitAll = false;
  co_await specialGames(true);
  co_await celebrate();
  _updUsrMoney();
  releaseBet();
}

void Veltora_MainGame::onSpin() {
  shownWin = 0;
  m_bListened = m_bAllSame = m_bHitAll = false;
  SndMgr->PlayBGM("MainSpin");
}

void Veltora_MainGame::onLine(int index, int32_t sum) {
  SndMgr->playOn(2, {"LineSnd", index});
  // The sum includes what was shown before this round of the game for fifteen alike, and its label
  // wants the round's own part.
  if (m_bAllSame) AllSameGame->showLineWin(sum - shownWin);
}

void Veltora_MainGame::addWin(int32_t win) {
  // The total is raised first: the bar shows the whole sum, while the purse is given just the new
  // part.
  shownWin += win;
  Bars->bottom().SetWinMoneyNow(shownWin);
  Bars->count(win, Purse::Rolling);
}

Routine Veltora_MainGame::conclude() {
  // The settlement is asked for before the stop is dealt with, so the wait for the server overlaps
  // with it.
  requestSettle();
  onStopped();
  co_await answer();
  // The lines come before the special games, so that their win is already in shownWin when those
  // add theirs.
  if (play.m_iTotalWin > 0) {
    co_await showLines();
    addWin(play.m_iTotalWin);
  }
  co_await specialGames(false);
  co_await celebrate();
  co_await linger(shownWin);
  _updUsrMoney();
  releaseBet();
}

Routine Veltora_MainGame::specialGames(bool isRecovered) {
  // The listen game comes first, because its end can lead straight into the game for fifteen
  // alike. That one then starts afresh, even if the listen game was recovered: the exchange has
  // cleared the flag.
  if (play.m_iState == GAME_STU_LISTENGAME) {
    m_bListened = true;
    co_await ListenGame->play(std::exchange(isRecovered, false));
  }
  if (play.m_iState == GAME_STU_ALLSAMEGAME) {
    m_bAllSame = true;
    co_await AllSameGame->play(isRecovered);
  }
  GodBar->hide();
}

Routine Veltora_MainGame::celebrate() {
  if (shownWin < 1) co_return;
  const int32_t odds = winRate(shownWin);
  // After the listen game alone the elements cheer, and after a plain spin the lines. The game for
  // fifteen alike has shown its wins itself.
  if (m_bListened && !m_bAllSame)
    ListenGame->showElements();
  else if (!m_bAllSame)
    Results->showFlashing(play.m_vecReelMatrix, play.m_vecLineInfo);
  // A rate of 15 gives level 1 and 25 gives level 2. Level 3 also needs a spin that filled all
  // cells, and is left out in automatic play. The fanfare stops so as not to sound over the big
  // win.
  if (odds >= 10) {
    SndMgr->StopSoundByOrder(Veltora_AllSameGame::kFanfareChannel);
    co_return co_await showBigWin(shownWin, odds < 20 ? 1 : m_bHitAll && !isAutoSpin() ? 3 : 2);
  }
  SndMgr->Play("WinLevel_0");
  co_await seconds(1);
}
