#include "games/slots/yeskar/main_game.h"

#include <algorithm>

#include "framework/game/bars/slot_bar.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/rules/narrowed.h"
#include "games/slots/yeskar/boom_ani.h"
#include "games/slots/yeskar/change_stage.h"
#include "games/slots/yeskar/free_game_wild.h"
#include "games/slots/yeskar/reel_control.h"
#include "games/slots/yeskar/rules/deck.h"
#include "games/slots/yeskar/rules/local_server.h"
#include "games/slots/yeskar/show_result.h"

REGISTER_COMPONENT(Yeskar_MainGame)

using enum Yeskar_Protocol::Command;
using enum Yeskar_Protocol::GameState;
using enum Yeskar_Protocol::Symbol;

constexpr int kTuneChannel = 1;

Yeskar_MainGame::Yeskar_MainGame() {
  rules.freeStartState = rules.freeState = GAME_STU_FREEGAME;
  rules.jackpotState = GAME_STU_JPGAME;
  rules.jackpot = {Yeskar_U2G_JPGAME_START_REQ, Yeskar_U2G_JPGAME_SPIN_REQ, Yeskar_U2G_JPGAME_SETTLE_REQ,
                   Yeskar_G2U_JPGAME_START_ACK, Yeskar_G2U_JPGAME_SPIN_ACK, Yeskar_G2U_JPGAME_SETTLE_ACK,
                   Yeskar_G2U_BROADCAST_JP_ACK};
  rules.cleanScreenHasMusic = false;
  rules.quietChannels = {0, 2, 3, 4, 5, 6, 7};  // the tune of turbo mode goes on
  rules.turboWait = 0;
}

// --- the protocol

void Yeskar_MainGame::connect() {
  Link->on<pX44_ThemeSetting, pX44_GameSetting, pX44_RecoverData, Slot_ReelInfo, std::vector<int32_t>, int32_t>(
      Yeskar_G2U_JOIN_LOBBY_COMPLETE, {this, &Yeskar_MainGame::Recv_JoinLobbyComplete});
  onAnswer<pX44_SpinAck>(Yeskar_G2U_MAIN_SPIN_ACK, {this, &Yeskar_MainGame::Recv_SpinAck});
  onAnswer<pX44_FreeSpinAck>(Yeskar_G2U_FREEGAME1_SPIN_ACK, {this, &Yeskar_MainGame::Recv_FreeGameWildSpinAck});
  for (const auto type : {Yeskar_G2U_MAIN_SPIN_SETTLE_ACK, Yeskar_G2U_FREEGAME1_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &Yeskar_MainGame::takeState});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(Yeskar_U2G_CHEAT_REQ, key); }});
  m_seat.cleared.add({this, &Yeskar_MainGame::endSpinTune});
  Link->open(Yeskar_Protocol::kGameID, Yeskar_Protocol::kGameName, std::make_unique<Yeskar_LocalServer>());
}

void Yeskar_MainGame::requestSpin() { ask(Yeskar_U2G_MAIN_SPIN_REQ, Yeskar_G2U_MAIN_SPIN_ACK, play.m_iBet); }

void Yeskar_MainGame::Recv_JoinLobbyComplete(const pX44_ThemeSetting& theme, const pX44_GameSetting& game,
                                             const pX44_RecoverData& recovery, const Slot_ReelInfo& strips,
                                             const std::vector<int32_t>& jackpotValues, const int32_t& jackpotMode) {
  const bool isFree = recovery.iStatus == GAME_STU_FREEGAME;
  const slot::Face face = checked(slot::narrowed(recovery.iMainReelFace));
  play = {.m_iState = isFree ? GAME_STU_FREEGAME : GAME_STU_MAINGAME,
          .m_iRecoveredBet = recovery.iCurLineBet,
          .m_iTotalWin = isFree ? recovery.iTotalMainWin + recovery.iTotalFreeWin : 0,
          .m_vecReelMatrix = isFree ? checked(slot::narrowed(recovery.iFree1ReelFace)) : face,
          .m_vecCopyForMainFace = face};
  FreeGameWildMgr->take(recovery.iRemainingFreeTimes);
  m_ReelInfo = strips;
  room = {theme.iRatio, theme.iMinGate,   theme.iMaxGate, theme.iLineBetRange,
          jackpotMode,  theme.m_pjpLevel, jackpotValues};

  std::vector<std::vector<int32_t>> pages;
  for (const pX44_MainOdds& odds : game.m_vecMainSymbolOdds)
    pages.push_back({odds.m_iOdds5, odds.m_iOdds4, odds.m_iOdds3, odds.m_iOdds2, odds.m_iOdds1});
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void Yeskar_MainGame::Recv_SpinAck(const pX44_SpinAck& ack) {
  play.m_vecReelMatrix = checked(slot::narrowed(ack.m_iFirstReelFace));
  m_iSecondReelFace = checked(slot::narrowed(ack.m_iSecondReelFace));
  play.m_vecLineInfo = yeskar::winsOf(ack.m_WinLine);
  m_bombs = {ack.m_iBomb1Seq, ack.m_iBomb2Seq};
  m_bombs.resize(size_t(std::clamp(ack.m_iBombNum, 0, 2)));
  const auto isBeside = [this](int entry) { return entry < 0 || entry >= int(m_iSecondReelFace.size()); };
  for (std::vector<int>& chain : m_bombs) std::erase_if(chain, isBeside);
  takeWin(ack.m_iTotalWin, -1, false);
  takeState(ack.m_iNextStatus);
}

void Yeskar_MainGame::Recv_FreeGameWildSpinAck(const pX44_FreeSpinAck& ack) {
  play.m_vecReelMatrix = checked(slot::narrowed(ack.m_iFree1ReelFace));
  play.m_vecLineInfo = yeskar::winsOf(ack.m_WinLine);
  play.m_iFreeWin = ack.m_iThisFreeWin;
  FreeGameWildMgr->take(ack.m_iRemainingFreeTimes);
  takeWin(ack.m_iTotalWin, -1, true);
  takeState(ack.m_iNextStatus);
}

// --- before the spin

void Yeskar_MainGame::onStart() {
  SlotRound::onStart();
  dynamic_cast<PX_SlotBar&>(Bars->bottom()).SetTurboBtnClickedCB({this, &Yeskar_MainGame::onTurbo});
  ReelControlMgr->lands.add({this, &Yeskar_MainGame::onReelLands});
  ReelControlMgr->calls.add({this, [this](int entry, int count) {
    ShowResultMgr->stir(entry, SYMBOL_SCATTER, "land");
    SndMgr->Play({"SE_SCATTER_STOP", count});
  }});
  ReelControlMgr->waits.add({this, [this] { offerStop(); }});
}

void Yeskar_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  SndMgr->StopMusic();
  FreeGameWildMgr->reset();
  ChangeStageMgr->DownloadMovie();
  WheelMgr->SetReelChain(m_ReelInfo.m_vec_stMainReel);
}

Routine Yeskar_MainGame::resume() {
  MsgMgr->ShowMsg(play.m_iState == GAME_STU_FREEGAME ? SlidingMsgMgr::CLICK_START : SlidingMsgMgr::CLICK_SPIN);
  return SlotRound::resume();
}

void Yeskar_MainGame::clearShow() {
  SlotRound::clearShow();
  ShowResultMgr->RevertScatterPos();
  BoomAniMgr->init();
  m_iMainGameLineMusic = 0;
}

// The ships that have won free games stay together on dark reels until the wave is before them.
void Yeskar_MainGame::_initShow(bool isFree) {
  if (!isFree) SlotRound::_initShow(false);
}

// --- the spin

void Yeskar_MainGame::onTurbo() {
  if (Bars->isTurboMode())
    SndMgr->playOn(kTuneChannel, "TURBO_TUNE", 0, true);
  else
    stopTune();
}

void Yeskar_MainGame::stopTune() { SndMgr->StopSoundByOrder(kTuneChannel); }

void Yeskar_MainGame::endSpinTune() {
  if (!Bars->isTurboMode()) stopTune();
}

void Yeskar_MainGame::onSpin() {
  constexpr int kTunes = 5;
  constexpr float kReadingTime = 0.2f;
  SndMgr->Play("SPIN_START");  // free spins begin without it
  MsgMgr->AutoHideMsg(kReadingTime);
  SndMgr->StopMusic();
  if (!Bars->isTurboMode())
    SndMgr->playOn(kTuneChannel, {"TUNE", m_iMainGameMusic++ % kTunes});
  else if (!SndMgr->isSoundPlaying("TURBO_TUNE"))
    onTurbo();
}

void Yeskar_MainGame::onReelLands(int reel) {
  for (int entry = reel * slot::kRows; entry < (reel + 1) * slot::kRows; ++entry)
    if (WheelMgr->face().at(size_t(entry)) == SYMBOL_BOMB) BoomAniMgr->StartBombAniLoop(entry);
}

// Who stops the reels while two scatters wait for the third stops the others only.
void Yeskar_MainGame::stopReels(bool atOnce) {
  if (atOnce) endSpinTune();
  if (atOnce && step() == DO_STOP && ReelControlMgr->willWait(play.m_vecReelMatrix))
    ReelControlMgr->stopOthers(play.m_vecReelMatrix);
  else
    SlotRound::stopReels(atOnce);
}

// The last reel then turns for a while whatever the player does, and can be stopped only as it slows down.
void Yeskar_MainGame::offerStop() {
  constexpr double kHighSpeedTime = 1.6;
  m_isTense = true;
  m_seat.turn(SlotSeat::Turn::Nothing);
  showButtons(SlotBars::DISABLE);
  start(ReelControlMgr->offerStop(m_seat, kHighSpeedTime, {this, [this] { SlotRound::stopReels(true); }}));
}

Routine Yeskar_MainGame::conclude() {
  constexpr double kBeforeFreeGame = 1.5, kBeforeJackpot = 0.5, kLinesBeforeFreeGame = 1;
  if (std::exchange(m_isTense, false) || play.m_iState == GAME_STU_FREEGAME) endSpinTune();
  if (play.m_iState != GAME_STU_MAINGAME)
    co_await seconds(play.m_iState == GAME_STU_FREEGAME ? kBeforeFreeGame : kBeforeJackpot);
  if (!m_bombs.empty()) {
    stopTune();
    SndMgr->PlayBGM("BGM_FEATURE", 1);
    co_await BoomAniMgr->ShowBomb(m_iSecondReelFace, m_bombs);
    SndMgr->StopMusic();
  }
  if (play.m_iTotalWin > 0) {
    co_await ShowResultMgr->showLineResult(m_iSecondReelFace, play.m_vecLineInfo, play.m_iTotalWin);
    if (play.m_iState == GAME_STU_FREEGAME) co_await seconds(kLinesBeforeFreeGame);
  }
  requestSettle();
  co_await answer();
  if (play.m_iState == GAME_STU_JPGAME) co_return;
  if (play.m_iState == GAME_STU_FREEGAME) {
    MsgMgr->HideMsg();
    stopTune();
    SndMgr->Play("TRIGGER");
    co_await ShowResultMgr->ShowAllScatterAni(m_iSecondReelFace);
    co_await playFreeGames(false);
  } else {
    co_await celebrate();
  }
  releaseBet();
}

void Yeskar_MainGame::playLine(int32_t win) {
  constexpr int kLineSounds = 3;
  Bars->bottom().AddWinMoneyNow(win);
  SndMgr->Play({"SHOW_LINE", m_iMainGameLineMusic++ % kLineSounds});
}

// The win rings on for a while, and the largest ones then have a banner.
Routine Yeskar_MainGame::celebrate() {
  constexpr struct {
    double wait, waitOfAuto;
  } kRings[] = {{0.5, 1}, {0.5, 2.5}, {1, 2.5}, {3, 3}, {5, 5}}, kSilence{0.1, 0.5};
  constexpr double kBannerOfAuto[] = {4.5, 3.5, 4}, kAfterBannerOfAuto = 1.5;  // from its start on
  const int ring = slot::tierOf(rate(), {1, 5, 10, 15});
  if (ring >= 0) SndMgr->Play({"SHOW_LINE_WIN", ring});
  const auto& times = play.m_iTotalWin > 0 ? kRings[ring + 1] : kSilence;
  co_await seconds(isAutoSpin() ? times.waitOfAuto : times.wait);
  if (const int tier = WinMgr->tierOf(rate()); tier >= 0) {
    MsgMgr->HideMsg();
    stopTune();
    const double begun = Clock::now();
    co_await showBanner(tier, play.m_iTotalWin, true);
    if (isAutoSpin()) co_await seconds(begun + kBannerOfAuto[tier] - Clock::now() + kAfterBannerOfAuto);
  }
  _updUsrMoney();
}

// --- the special games

Routine Yeskar_MainGame::freeGames(bool isRecovered) {
  WheelMgr->SetReelChain(m_ReelInfo.m_vec_stFreeReel);
  co_await FreeGameWildMgr->play(isRecovered);
  WheelMgr->SetReelChain(m_ReelInfo.m_vec_stMainReel);
}

Routine Yeskar_MainGame::jackpotGame() {
  MsgMgr->HideMsg();
  WheelMgr->_SymbolAllSetDark(true);
  co_await seconds(1);
  stopTune();
  SndMgr->StopMusic();
  SndMgr->StopSound();
  co_await SlotRound::jackpotGame();
}
