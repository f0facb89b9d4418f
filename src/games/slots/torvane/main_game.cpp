/*
 * Connects the server's answers to the steps of a round. The Recv_ methods store what has come;
 * conclude() then asks for the settlement, waits, and shows lines, jars and a banner or the free
 * games, depending on the state the answer brought. OwnFreeGame plays the free spins, but their
 * commands still arrive here. Two pieces of state tie the methods together: play.m_vecReelMatrix,
 * which strike() replaces halfway through a show, and m_bIsMusicWeak, which tells whether a banner
 * has lowered the game's music or put its own in its place.
 */
#include "games/slots/torvane/main_game.h"

#include <algorithm>
#include <array>

#include "app/config/refusal.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/torvane/free_game.h"
#include "games/slots/torvane/rules/local_server.h"
#include "games/slots/torvane/rules/wilds.h"
#include "games/slots/torvane/show_result.h"
#include "games/slots/torvane/strike.h"
#include "games/slots/torvane/wheel_mgr.h"

REGISTER_COMPONENT(Torvane_MainGame)

constexpr float kHintDelay = 8, kReadTime = 2;

Torvane_MainGame::Torvane_MainGame() : UncountedRound(torvane::kChargeFailed) {
  rules.wheelRaisesBet = true;
  rules.freeGamesStopMusic = false;                    // it goes on softly at the choice
  rules.quietChannels = {Slot_SoundMgr::kWinChannel};  // a banner's music ends with it
}

// --- the protocol

void Torvane_MainGame::connect() {
  UncountedRound::connect();
  Link->on<torvane::ThemeSettings, torvane::GameSettings, torvane::RecoverData, std::vector<int32_t>, torvane::ReelInfo,
           int32_t>(G2U_JOIN_LOBBY_COMPLETE, {this, &Torvane_MainGame::Recv_JoinLobbyComplete});
  onAnswer<torvane::SpinAck>(G2U_SPIN_ACK, {this, &Torvane_MainGame::Recv_SpinAck});
  onAnswer<torvane::FreeSpinAck>(G2U_FREEGAME_SPIN_ACK, {this, &Torvane_MainGame::Recv_FreeSpinAck});
  onAnswer<int32_t, int32_t>(G2U_FREEGAME_START_ACK, {this, [this](int32_t, int32_t remaining) {
    OwnFreeGame->startWith(remaining);
    takeState(GAME_STU_FREEGAME);
  }});
  onAnswer<int32_t>(G2U_SPIN_SETTLE_ACK, {this, &Torvane_MainGame::takeNext});
  // Whatever the server says, the spins that are left decide.
  onAnswer<int32_t>(G2U_FREEGAME_SETTLE_ACK, {this, [this](int32_t status) {
    // The count still includes the spin being settled, so 1 means the last. With 3 left, whatever
    // status comes becomes FreeGameing; with 1 left, FreeGameing becomes MainGame, while JPGame
    // passes through and leads to the jackpot.
    const bool isFree = status == torvane::FreeGame || status == torvane::FreeGameing;
    takeNext(!OwnFreeGame->isLastSpin() ? int32_t(torvane::FreeGameing) : isFree ? int32_t(torvane::MainGame) : status);
  }});
  onAnswer<torvane::ChargeFailed>(torvane::kChargeFailed, {this, &Torvane_MainGame::Recv_ChargeFailed});
  // Status 2 gives 1 and status 5 gives -1. A negative status gives -1 too, since the cast to
  // size_t makes it far larger than the array.
  m_jackpot.convertStates = [](int32_t status) {
    constexpr std::array states{0, 1, 1, 4, 4};
    return size_t(status) < states.size() ? states[size_t(status)] : -1;
  };
  Link->onRaw(G2U_ALIVE_REQ, {this, [this](GameLink::Command&) { Link->send(G2U_ALIVE_REQ); }});

  m_seat.stop.add({this, [this] { MsgMgr->HideMsg(); }});
  // onRest() gives no hint while results are going on; this makes up for it once they are cleared.
  m_seat.cleared.add({this, [this] {
    if (!Results->isGoingOn()) return;
    MsgMgr->AutoHideMsg(kReadTime);  // the last line's words
    MsgMgr->askForSpinIn(kHintDelay);
  }});
  // Comes after the handlers, so that they are in place before the first command.
  open(torvane::kGameID, torvane::kGameName, std::make_unique<Torvane_LocalServer>());
}

Routine Torvane_MainGame::startFreeGames() {
  ask(U2G_FREEGAME_START_REQ, G2U_FREEGAME_START_ACK, int8_t(OwnFreeGame->level()));
  co_await answer();
}

std::string Torvane_MainGame::errorText(int32_t code) const {
  const std::string_view name = enumName(torvane::ErrorCode(code));
  return name.empty() ? UncountedRound::errorText(code) : refusalText(name, code);
}

void Torvane_MainGame::takeNext(const int32_t& status) {
  takeState(status == torvane::FreeGame || status == torvane::FreeGameing ? GAME_STU_FREEGAME
            : status == torvane::JPGame || status == torvane::JPGameing   ? GAME_STU_JPGAME
                                                                          : GAME_STU_MAINGAME);
}

void Torvane_MainGame::Recv_JoinLobbyComplete(const torvane::ThemeSettings& theme, const torvane::GameSettings& game,
                                              const torvane::RecoverData& recovery,
                                              const std::vector<int32_t>& jackpotValues,
                                              const torvane::ReelInfo& strips, const int32_t& jackpotMode) {
  // A status other than RecoverMain counts as free games, whether a lady has been chosen or not.
  const bool isFree = recovery.m_iStatus != torvane::RecoverMain;
  const slot::Face face = checked(recovery.m_vecMainReelFace);
  // Back in free games, the win must hold both parts: 30 from the main spin and 50 from the free
  // ones give 80. In the main game it starts at 0.
  play = {.m_iState = isFree ? GAME_STU_FREEGAME : GAME_STU_MAINGAME,
          .m_iRecoveredBet = recovery.m_iCurLineBet,
          .m_iTotalWin = isFree ? recovery.m_iMainTotalWin + recovery.m_iFreeWin : 0,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  // Kept because resume() and useStrips() need them after this answer has been dealt with.
  m_recoverData = recovery;
  m_ReelInfo = strips;
  takeRoom(theme, jackpotMode, jackpotValues);
  std::vector<std::vector<int32_t>> pages = slot::pagesOf(game.m_vecMainSymbolOdds);
  // Reversed, so 3, 10, 100, 200, 400 becomes 400, 200, 100, 10, 3. The empty page added next is
  // the one that pages.back() fills in the loop, so it must be there first.
  pages.emplace_back(game.m_vecScatterOdds.rbegin(), game.m_vecScatterOdds.rend());
  pages.emplace_back();  // for two in a row
  for (const slot::GameOdds& odds : game.m_vecMainSymbolOdds) pages.back().push_back(odds.m_iOdds2Symbol);
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void Torvane_MainGame::Recv_SpinAck(const torvane::SpinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecMainReelFace);
  // The lines belong to the face before a strike; conclude() shows them before showJars() changes
  // it.
  play.m_vecLineInfo = torvane::winsOf(ack.m_vecWinLine, play.m_vecReelMatrix);
  m_iScatterWin = ack.m_iScatterWin;
  m_cStrike = ack.m_cStrike == 1;
  m_vecStrikeReelFace = m_cStrike ? checked(ack.m_vecStrikeReelFace) : play.m_vecReelMatrix;
  takeWin(ack.m_iTotalWin, -1, false);
  takeNext(ack.m_iNextStatus);
}

void Torvane_MainGame::Recv_FreeSpinAck(const torvane::FreeSpinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecMainReelFace);
  play.m_vecLineInfo = torvane::winsOf(ack.m_vecWinLine, play.m_vecReelMatrix);
  play.m_iFreeWin = ack.m_iThisWin;
  OwnFreeGame->take(ack);
  takeWin(ack.m_iTotalWin, -1, true);
}

void Torvane_MainGame::Recv_ChargeFailed(const torvane::ChargeFailed& failed) {
  // The bet is copied into the callback because failed is a reference that may be gone by then. If
  // the refused bet is still the one on the bar, the credit is brought up to date; otherwise the
  // player goes back to the lobby.
  chargeFailed(checked(failed.m_vecReelFace), errorText(failed.m_iReason), {this, [this, bet = failed.m_iTotalBet] {
    bet == Bars->bottom().GetNowTotalBet() ? _updUsrMoney() : Link->leaveForLobby();
  }});
}

// --- before the spin

void Torvane_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  Strike->reset();
  OwnFreeGame->reset();
  Bars->showPools(true);
  useStrips(torvane::NoLevel);
  SndMgr->PlayBGM("BGM_MAIN");
}

Routine Torvane_MainGame::resume() {
  if (play.m_iState == GAME_STU_MAINGAME) {
    Results->standWhereLong(play.m_vecReelMatrix);
    MsgMgr->ShowMsg(SlidingMsgMgr::CLICK_SPIN);
  } else {
    OwnFreeGame->resume(m_recoverData);
  }
  return UncountedRound::resume();
}

void Torvane_MainGame::onRest() {
  const bool asks = MsgMgr->m_bNowMsgUp && MsgMgr->eNowMsg == SlidingMsgMgr::CLICK_SPIN;
  if (asks || Results->isGoingOn()) return;
  MsgMgr->AutoHideMsg(kReadTime);
  MsgMgr->askForSpinIn(kHintDelay);
}

void Torvane_MainGame::onBetChanged() {
  const bool isHighest = !room.m_vecBetLevel.empty() && play.m_iBet == room.m_vecBetLevel.back();
  SndMgr->Play(isHighest ? "MAXBET" : "BET", isHighest ? 0.5f : 0);
  if (MsgMgr->eNowMsg == SlidingMsgMgr::CLICK_SPIN) return;
  MsgMgr->HideMsg();
  MsgMgr->askForSpinIn(kHintDelay);
}

void Torvane_MainGame::clearShow() {
  // Asked before the base class clears the show, which may take the banner down. endBannerMusic()
  // has to run before SetMusicWeak(false), because it reads the flag that this resets.
  const bool hadBanner = WinMgr->isOn();
  UncountedRound::clearShow();
  if (hadBanner) endBannerMusic();
  SetMusicWeak(false);
}

void Torvane_MainGame::onBannerLeft() {
  SndMgr->StopSound();
  endBannerMusic();
  SetMusicWeak(false);
}

// The smallest has none of its own.
void Torvane_MainGame::endBannerMusic() {
  // While the flag is set the game's music is still playing, merely lowered, so there is nothing
  // to fade back to.
  if (!m_bIsMusicWeak) SndMgr->fadeToMusic("BGM_MAIN", kBannerFade, kBannerFade);
}

void Torvane_MainGame::SetMusicWeak(bool is) {
  constexpr float kWeak = 0.3f;
  if (std::exchange(m_bIsMusicWeak, is) != is) SndMgr->SetBGMVolOrResume(is ? kWeak : 1);
}

// --- the spin

void Torvane_MainGame::onSpin() {
  MsgMgr->stopAsking();
  MsgMgr->ShowMsg(SlidingMsgMgr::GOOD_LUCK);
  MsgMgr->AutoHideMsg(kReadTime);
  for (const torvane::Level level : {torvane::Vines, torvane::Athena}) Results->scrollAway(level);
}

Routine Torvane_MainGame::conclude() {
  constexpr double kUntilTheResult = 0.3, kCreditRolls = 1;
  showButtons(SlotBars::DISABLE);
  requestSettle();
  // takeNext() sets the state from this answer, so m_iState must be read below this wait.
  co_await answer();
  co_await seconds(kUntilTheResult);
  const bool isFree = play.m_iState == GAME_STU_FREEGAME, hasJars = m_iScatterWin > 0;
  const bool hasBanner = !isFree && WinMgr->tierOf(rate()) >= 0;  // which tells the win in their place
  // A win from lines alone is told before they are shown. With jars it waits until showJars() is
  // over, and with a banner it is left to showBanner(), so conclude() itself tells it at most
  // once.
  if (!hasJars && play.m_iTotalWin > 0 && !hasBanner) tellWin(SlidingMsgMgr::YOU_WIN, play.m_iTotalWin);
  if (!play.m_vecLineInfo.empty()) co_await ShowAllLine();
  if (hasJars) {
    co_await showJars();
    if (!hasBanner) tellWin(SlidingMsgMgr::YOU_WIN, play.m_iTotalWin);
  }
  if (isFree) {
    co_await playFreeGames(false);
  } else {
    co_await showYouWin();
    if (hasJars && !hasBanner) co_await seconds(kCreditRolls);  // which was told only now
    _updUsrMoney();
    if (!isAutoSpin() && hasJars && hasBanner) Results->ShowScatter(play.m_vecReelMatrix);  // which it has hidden
    if (!isAutoSpin() && !hasJars && play.m_iTotalWin > 0) Results->goOn(play.m_vecReelMatrix, play.m_vecLineInfo);
  }
  // The state is read afresh, since the free games' last settlement may have changed it. With a
  // jackpot game to follow, the bet is not released here.
  if (play.m_iState != GAME_STU_JPGAME) releaseBet();
}

void Torvane_MainGame::tellWin(SlidingMsgMgr::MsgNum words, int32_t win) {
  Bars->bottom().AddWinMoneyNow(win);
  Bars->count(win, Purse::Rolling);
  MsgMgr->ShowMsg(words, win);
}

Routine Torvane_MainGame::showFreeWin() {
  tellWin(SlidingMsgMgr::YOU_WIN, play.m_iFreeWin);
  return ShowAllLine();
}

Routine Torvane_MainGame::ShowAllLine() {
  constexpr double m_DelayAllLineTime = 2;
  const auto wins = [this](uint8_t symbol) {
    return std::ranges::count(play.m_vecLineInfo, symbol, &Slot_LineInfo::m_iSymbolIndex) > 0;
  };
  Results->ShowAllLine(play.m_vecReelMatrix, play.m_vecLineInfo);
  // One sound stands for the lot: TORVANE goes before LION, and LION before the common one.
  SndMgr->Play(wins(torvane::TORVANE) ? "Symbol_00" : wins(torvane::LION) ? "Symbol_01" : "AllLine", 0.5f);
  if (wins(torvane::TORVANE)) Strike->cheer();
  co_await seconds(m_DelayAllLineTime);
}

Routine Torvane_MainGame::showJars() {
  constexpr double kLook = 0.5, m_DelayShowFeatureSymbolEnd = 1.5;
  if (m_cStrike) {
    Results->Clear();
    std::set<int> jars;
    for (int entry = 0; entry < slot::kCells; ++entry)
      if (play.m_vecReelMatrix[size_t(entry)] == torvane::RED_SCATTER) jars.insert(entry);
    // A strike without red jars still needs a target: with 15 cells this is entry 7, the middle of
    // the third reel.
    if (jars.empty()) jars.insert(slot::kCells / 2);
    co_await Strike->PlayTorvane(jars, {this, &Torvane_MainGame::strike});
    co_await seconds(kLook);
  }
  Results->ShowScatter(play.m_vecReelMatrix);
  SndMgr->Play("BLUE_WIN");
  co_await seconds(m_DelayShowFeatureSymbolEnd);
}

void Torvane_MainGame::strike() {
  // Compares the two faces before the new one is taken over. Whatever differs bursts, not just the
  // red jars: a plain symbol at 7 that turns into a jar goes off together with those at 4 and 12.
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (m_vecStrikeReelFace[size_t(entry)] != play.m_vecReelMatrix[size_t(entry)]) Strike->explode(entry);
  play.m_vecReelMatrix = m_vecStrikeReelFace;
  WheelMgr->SetEndFace(m_vecStrikeReelFace);
}

Routine Torvane_MainGame::showBanner(int tier, int32_t win, bool) {
  if (win < 1) co_return;
  if (step() == SHOW_FREE_GAME)
    MsgMgr->ShowMsg(SlidingMsgMgr::BIG_WIN, win);
  else
    tellWin(SlidingMsgMgr::BIG_WIN, win);
  // Tier 0 keeps the game's music, lowered, under a sound on the win channel. Higher tiers replace
  // the music, and endBannerMusic() later tells the two cases apart by the flag.
  if (tier == 0) {
    SetMusicWeak(true);
    SndMgr->playOn(Slot_SoundMgr::kWinChannel, WinMgr->m_vecSound.front());
  } else {
    SndMgr->PlayBGM(WinMgr->m_vecSound.at(size_t(tier)));
  }
  co_await WinMgr->Show(tier, win);
}

// --- the special games

Routine Torvane_MainGame::freeGames(bool isRecovered) {
  // A recovered game without a level was left before the choice, so it is played from its
  // beginning rather than continued.
  const bool isUnderWay = isRecovered && OwnFreeGame->level() != torvane::NoLevel;
  if (!isUnderWay) {
    if (const Ref<pX_JpBoardMgr> board = m_jackpot.JpCtrl->JpBoardMgr) board->FadeOutBarBoard(0.5f);
    co_await seconds(0.3);
  }
  co_await OwnFreeGame->play(isUnderWay);
  useStrips(torvane::NoLevel);
}

void Torvane_MainGame::useStrips(torvane::Level level) {
  WheelMgr->SetReelChain(level == torvane::Vines    ? m_ReelInfo.m_vecFreeGameReel
                         : level == torvane::Athena ? m_ReelInfo.m_vecFree2GameReel
                                                    : m_ReelInfo.m_vecMainGameReel);
}

Routine Torvane_MainGame::jackpotGame() {
  if (step() != SHOW_FREE_GAME) co_await seconds(1);  // else the player has just pressed Take
  co_await UncountedRound::jackpotGame();
}
