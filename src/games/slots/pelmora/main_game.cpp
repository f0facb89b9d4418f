#include "games/slots/pelmora/main_game.h"

#include "framework/game/core/result_codes.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/pelmora/cat_animation_mgr.h"
#include "games/slots/pelmora/fever_game.h"
#include "games/slots/pelmora/hold_frame_mgr.h"
#include "games/slots/pelmora/rules/garden.h"
#include "games/slots/pelmora/rules/local_server.h"
#include "games/slots/pelmora/show_result.h"
#include "games/slots/pelmora/wheel_mgr.h"

REGISTER_COMPONENT(Pelmora_MainGame)

using enum Pelmora_Protocol::Command;
using enum Pelmora_Protocol::GameState;

Pelmora_MainGame::Pelmora_MainGame() {
  rules.freeStartState = rules.freeState = GAME_STU_FEVERGAME;
  rules.jackpotState = GAME_STU_JPGAME;
  rules.jackpot = {PELMORA_U2G_JPGAME_START_REQ, PELMORA_U2G_JPGAME_SPIN_REQ, PELMORA_U2G_JPGAME_SETTLE_REQ,
                   PELMORA_G2U_JPGAME_START_ACK, PELMORA_G2U_JPGAME_SPIN_ACK, PELMORA_G2U_JPGAME_SETTLE_ACK,
                   PELMORA_G2U_BROADCAST_JP_ACK};
  rules.cleanScreenHasMusic = rules.wheelRaisesBet = rules.keepsLastBet = false;
  m_seat.pagesClear = false;
  rules.quietChannels = {Slot_SoundMgr::kWinChannel};  // a banner's music ends with it
}

// --- the protocol

static CommandHead shortResult(GameLink::Command& reply) { return {.result = reply.ReadInt16()}; }

void Pelmora_MainGame::connect() {
  Link->rules.head = &shortResult;
  Link->on<Pelmora_JoinAck>(PELMORA_G2U_JOIN_LOBBY_COMPLETE, {this, &Pelmora_MainGame::Recv_JoinLobbyComplete});
  onAnswer<Pelmora_SpinAck>(PELMORA_G2U_SPIN_ACK, {this, &Pelmora_MainGame::Recv_SpinAck});
  onAnswer<Pelmora_FeverSpinAck>(PELMORA_G2U_FREEGAME_SPIN_ACK, {this, &Pelmora_MainGame::Recv_FeverGameSpinAck});
  for (const auto type : {PELMORA_G2U_SPIN_SETTLE_ACK, PELMORA_G2U_FREEGAME_SETTLE_ACK})
    onAnswer(type, Callback<void()>{this, [this] { answered(); }});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(PELMORA_U2G_CHEAT_REQ, key); }});
  m_jackpot.convertStates = [](int32_t state) -> int32_t {
    return state == GAME_STU_JPGAME     ? pX_JpCtrlBase::JP_GAME
           : state == GAME_STU_MAINGAME ? pX_JpCtrlBase::MAIN_GAME
                                        : -1;
  };
  Wheels->holds.add({this, [this] {
    m_seat.turn(SlotSeat::Turn::Nothing);
    showButtons(SlotBars::DISABLE);
  }});
  Link->left.add({this, &Pelmora_MainGame::stopMusic});
  Link->open(Pelmora_Protocol::kGameID, Pelmora_Protocol::kGameName, std::make_unique<Pelmora_LocalServer>());
}

void Pelmora_MainGame::requestSpin() { ask(PELMORA_U2G_SPIN_REQ, PELMORA_G2U_SPIN_ACK, play.m_iBet); }
void Pelmora_MainGame::requestSettle() { ask(PELMORA_U2G_SETTLE_REQ, PELMORA_G2U_SPIN_SETTLE_ACK); }
void Pelmora_MainGame::settleFever() { ask(PELMORA_U2G_FREEGAME_SETTLE_REQ, PELMORA_G2U_FREEGAME_SETTLE_ACK); }

void Pelmora_MainGame::requestFever(int32_t round) {
  ask(PELMORA_U2G_FREEGAME_SPIN_REQ, PELMORA_G2U_FREEGAME_SPIN_ACK, round);
}

void Pelmora_MainGame::Recv_JoinLobbyComplete(const Pelmora_JoinAck& ack) {
  const bool isFever = ack.nextStatus == GAME_STU_FEVERGAME;
  const slot::Face face = checked(slot::lastFace(ack.LastMainSymbolFace));
  play = {.m_iState = isFever ? GAME_STU_FEVERGAME : GAME_STU_MAINGAME,
          .m_iRecoveredBet = ack.MainGameBet,
          .m_iTotalWin = isFever ? int32_t(ack.Win) : 0,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  FeverGameMgr->take(ack.FeverRound, int32_t(ack.FeverRabbitOdds));
  FeverGameMgr->m_iRabbitRow = int32_t(ack.FeverRabbitIndex);
  const pX20_ThemeSetting& theme = ack.m_themeSetting;
  room = {theme.Ratio, theme.MinGate,    theme.MaxGate,       {theme.BetLevel.begin(), theme.BetLevel.end()},
          ack.JpMode,  theme.m_pjpLevel, theme.m_vJpValueList};
  std::vector<std::vector<int32_t>> pages;
  for (const auto& odds : pelmora::kPays) pages.push_back({odds[2], odds[1], odds[0], odds[3]});
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void Pelmora_MainGame::Recv_SpinAck(const Pelmora_SpinAck& ack) {
  for (const auto* face : {&ack.MainSymbolFace, &ack.AllSameSymbolFace}) checked(slot::ChangeReelMatrix(*face));
  m_ack = ack;
  play.m_vecReelMatrix = checked(slot::ChangeReelMatrix(ack.LastMainSymbolFace));
  play.m_vecLineInfo = pelmora::winsOf(ack.WinLineInfo);
  FeverGameMgr->take(0, int32_t(ack.FeverRabbitOdds));
  FeverGameMgr->m_iRabbitRow = int32_t(ack.FeverRabbitIndex);
  takeWin(int32_t(ack.Win), -1, false);
  takeState(ack.nextStatus);
}

void Pelmora_MainGame::Recv_FeverGameSpinAck(const Pelmora_FeverSpinAck& ack) {
  play.m_vecReelMatrix = checked(slot::ChangeReelMatrix(ack.MainSymbolFace));
  play.m_vecLineInfo = pelmora::winsOf(ack.WinLineInfo);
  FeverGameMgr->take(ack.FeverRound + 1, int32_t(ack.FeverRabbitOdds));
  takeWin(int32_t(ack.Win), -1, true);
  takeState(ack.nextStatus);
}

// --- before the spin

void Pelmora_MainGame::setUpBets() {
  SlotRound::setUpBets();
  m_iplayBetPre = firstBet();
}

void Pelmora_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  stopMusic();
  FeverGameMgr->init();
}

void Pelmora_MainGame::clearShow() {
  SlotRound::clearShow();
  CatAnimationMgr->init();
  HoldFrameAniMgr->init();
}

// A fade that is under way would bring it back.
void Pelmora_MainGame::stopMusic() {
  SndMgr->PlayBGM("BGM_MAIN");
  SndMgr->StopMusic();
}

void Pelmora_MainGame::onBetChanged() {
  stopMusic();
  SndMgr->Play(play.m_iBet > std::exchange(m_iplayBetPre, play.m_iBet) ? "INCREASE_BET" : "DECREASE_BET");
}

// --- the spin

void Pelmora_MainGame::onSpin() { SndMgr->PlayBGM("BGM_MAIN", 1); }

// What the cat hits is wild and stands, while the other cells turn on.
Routine Pelmora_MainGame::beforeStop() {
  const std::vector<int> wilds =
      pelmora::changedCells(slot::ChangeReelMatrix(m_ack.MainSymbolFace), play.m_vecReelMatrix);
  if (wilds.empty()) co_return;
  co_await CatAnimationMgr->PlayNormalCat(wilds, {Wheels.get(), &Pelmora_WheelMgr::stopWild});
  co_await seconds(1);
}

// After the cat even turbo mode stops the cells one by one, unless the player says so.
void Pelmora_MainGame::stopReels(bool atOnce) {
  const bool isTurboAfterCat =
      step() == DO_STOP && Bars->isTurboMode() && m_ack.MainSymbolFace != m_ack.LastMainSymbolFace;
  SlotRound::stopReels(atOnce && (!isTurboAfterCat || m_seat.isClicked()));
  if (!isTurboAfterCat || m_seat.isClicked()) return;
  showButtons(SlotBars::WAIT_TO_STOP);
  start(hurried());
}

Routine Pelmora_MainGame::hurried() {
  co_await until({this, [this] { return m_seat.isClicked() || Wheels->isSpinFinish(); }});
  showButtons(SlotBars::DISABLE);
  if (!Wheels->isSpinFinish()) SlotRound::stopReels(true);
}

Routine Pelmora_MainGame::conclude() {
  const bool isFever = play.m_iState == GAME_STU_FEVERGAME;
  SndMgr->fadeToMusic("BGM_MAIN", 2, 0);
  if (isFever) SndMgr->Play("LISTENBOOM");
  if (play.m_iTotalWin > 0)
    co_await ShowResult->showLineResult(play.m_vecReelMatrix, play.m_vecLineInfo, 0, rate(), isFever);
  if (isFever) co_await ShowResult->showFeverSymbolResult(play.m_vecReelMatrix);
  if (!isFever && m_ack.LastMainSymbolFace != m_ack.AllSameSymbolFace) co_await fireCat();
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  requestSettle();
  co_await answer();
  if (isFever)
    co_await playFreeGames(false);
  else
    co_await celebrate(play.m_iTotalWin, false);
  releaseBet();
}

// All fifteen alike are paid at once; else the lines are, once more.
Routine Pelmora_MainGame::fireCat() {
  const slot::Face same = slot::ChangeReelMatrix(m_ack.AllSameSymbolFace);
  co_await seconds(2.5);
  co_await HoldFrameAniMgr->ShowWord(same, m_ack.FireCatSymbol, m_ack.AllSameWin > 0);
  play.m_vecReelMatrix = same;
  if (m_ack.AllSameWin > 0) co_return;
  int32_t before = 0;
  for (const Slot_LineInfo& line : play.m_vecLineInfo) before += line.m_iLineWin;
  co_await ShowResult->showLineResult(same, pelmora::winsOf(m_ack.WinLineInfoAllSame), before, rate());
}

Routine Pelmora_MainGame::celebrate(int32_t win, bool isOfFever) {
  constexpr double kBeforeBanner = 1.5, kBeforeAllSame = 1.05;
  constexpr double kBigOfAuto = 4.5, kBannerOfAuto = 5, kWinOfAuto = 1.1, kNothingOfAuto = 0.2;
  const int tier = std::max(WinMgr->tierOf(slot::winRate(win, play.m_iTotalBet)), isOfFever ? 0 : -1);
  if (tier >= 0) {
    if (!isOfFever) co_await seconds(tier == 2 && m_ack.AllSameWin > 0 ? kBeforeAllSame : kBeforeBanner);
    ShowResult->Clear(true);
    co_await showBanner(tier, win, true);
  }
  if (isAutoSpin())
    co_await seconds(tier == 2 || isOfFever ? kBigOfAuto
                     : tier >= 0            ? kBannerOfAuto
                     : win > 0              ? kWinOfAuto
                                            : kNothingOfAuto);
  _updUsrMoney();
}

// --- the special games

Routine Pelmora_MainGame::freeGames(bool isRecovered) {
  const int32_t won = play.m_iTotalWin;
  co_await FeverGameMgr->play(isRecovered, won);
  co_await celebrate(FeverGameMgr->NowWin, true);
  FeverGameMgr->init();
}

Routine Pelmora_MainGame::jackpotGame() {
  co_await seconds(1);
  SndMgr->StopSound();
  stopMusic();
  co_await SlotRound::jackpotGame();
}
