#include "games/slots/ombrisk/main_game.h"

#include "games/slots/ombrisk/can_message.h"
#include "games/slots/ombrisk/deliver_wild.h"
#include "games/slots/ombrisk/free_game.h"
#include "games/slots/ombrisk/rules/local_server.h"
#include "games/slots/ombrisk/show_result.h"
#include "games/slots/ombrisk/special_ani.h"
#include "games/slots/ombrisk/wheel_mgr.h"

REGISTER_COMPONENT(Ombrisk_MainGame)

using ombrisk::Scene;
using plexaslib::GameErrorCode;
using enum Ombrisk_Protocol::Command;
using enum Ombrisk_Protocol::PrizeType;
using enum Ombrisk_Protocol::RecoverState;
using enum Ombrisk_Protocol::Symbol;

constexpr float kMusicFadeTime = 0.3f;
constexpr double kUntilStopButton = 1;  // from when a reel begins to be held

Ombrisk_MainGame::Ombrisk_MainGame() {
  rules.freeStartState = rules.freeState = PRIZE_FREE_GAME;
  rules.jackpotState = PRIZE_JP;
  rules.jackpot = {JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, BROADCAST_JP};
  rules.stopWait = 1.2f;
  rules.cleanScreenHasMusic = false;
  refusals = {.messages = {{Ombrisk_Protocol::BASE_SERVER_CHARGE_FAILED, GameErrorCode::BET_ERROR_DATA},
                           {Ombrisk_Protocol::MONEY_NOT_ENOUGH_BET, GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
                           {Ombrisk_Protocol::MONEY_OVER_MAX_GATE, GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM},
                           {Ombrisk_Protocol::MONEY_UNDER_MIN_GAME, GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM},
                           {Ombrisk_Protocol::BET_VALUE_ERROR, GameErrorCode::BET_ERROR_DATA}},
              .others = &GameLink::errorText};
}

// --- the protocol

void Ombrisk_MainGame::connect() {
  Link->rules.head = &CommandHead::none;
  Link->on<PX31_JoinLobbyComplete, int32_t>(JOIN_LOBBY_COMPLETE, {this, &Ombrisk_MainGame::Recv_JoinLobbyComplete});
  onAnswer<PX31_MainSpinAck>(MAIN_SPIN, {this, &Ombrisk_MainGame::Recv_SpinAck});
  onAnswer<PX31_FreeSpinAck>(FREE_SPIN, {this, &Ombrisk_MainGame::Recv_FreeGameSpinAck});
  for (const auto type : {MAIN_SETTLE, FREE_SETTLE}) onAnswer<>(type, {this, [this] { answered(); }});
  m_jackpot.convertStates = [](int32_t state) -> int32_t {
    return state == RECOVER_MAIN_GAME || state == RECOVER_FREE_GAME ? state : state == RECOVER_JP ? 4 : -1;
  };
  Cheats->chosen.add({this, &Ombrisk_MainGame::onCheatBtn});
  Reels->waits.add({this, &Ombrisk_MainGame::onReelWaits});
  m_seat.stop.add({this, [this] {
    if (play.m_iTotalWin == 0 && !isAutoSpin()) SndMgr->PlayMusicFadeOut(kMusicFadeTime);
  }});
  m_seat.cleared.add({this, [this] {
    m_CanMessageHnd->DisableFrame();
    m_CanMessageHnd->waitForSpin();
    SndMgr->PlayMusicFadeOut(kMusicFadeTime);
  }});
  open(Ombrisk_Protocol::kGameID, Ombrisk_Protocol::kGameName, std::make_unique<Ombrisk_LocalSever>());
}

void Ombrisk_MainGame::requestSpin() {
  Bars->stake(play.m_iTotalBet);
  ask(MAIN_SPIN, MAIN_SPIN, PX31_MainSpinReq{uint8_t(lines()), uint16_t(play.m_iBet)});
}

void Ombrisk_MainGame::Recv_JoinLobbyComplete(const PX31_JoinLobbyComplete& join, const int32_t& jackpotMode) {
  const PX31_ThemeInfo& theme = join.m_themeInfo;
  const PX31_RecoverData& recovery = join.m_recoverData;
  const bool isFree = recovery.m_recoverState == RECOVER_FREE_GAME;
  const slot::Face face =
      checked(Ombrisk_Protocol::kWindow.faceOf(isFree ? recovery.m_freeReelFace : recovery.m_mainReelFace));
  play = {.m_iState = isFree                                  ? PRIZE_FREE_GAME
                      : recovery.m_recoverState == RECOVER_JP ? PRIZE_JP
                                                              : PRIZE_NOWIN,
          .m_iRecoveredBet = recovery.m_curLineBet,
          .m_iTotalWin = isFree ? recovery.m_curTotalWin : 0,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  OwnFreeGame->resumed(recovery.m_remainderFreeTimes, recovery.m_freePlayedCount);
  m_totalReelBet = {{join.m_reelBet1}, {join.m_reelBet2}, {join.m_reelBet3}, {join.m_reelBet4}, {join.m_reelBet5}};
  room = {theme.m_ratio, theme.m_minGate,  theme.m_maxGate,        {theme.m_betLevel.begin(), theme.m_betLevel.end()},
          jackpotMode,   theme.m_pjpLevel, join.m_curJPBoardValues};
  if (room.m_pjpLevel.empty() || room.m_pjpLevel[0].m_iBet == 0) room.m_pjpLevel = {{100, 100}, {50, 50}};

  const PX31_GameSetting& odds = join.m_gameSetting;
  std::vector<std::vector<int32_t>> pages;
  for (const PX31_Odds& each : {odds.m_odds1Line, odds.m_odds2Line, odds.m_odds4Line, odds.m_odds6Line,
                                odds.m_odds8Line, odds.m_odds10Line, odds.m_oddsScattor})
    pages.emplace_back(each.rbegin(), each.rend());
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

static int32_t knownPrize(int32_t prize) {
  if (prize < PRIZE_NOWIN || prize > PRIZE_JP) throw Error("there is no such prize");
  return prize;
}

void Ombrisk_MainGame::Recv_SpinAck(const PX31_MainSpinAck& ack) {
  if (ack.m_chargeResult != Ombrisk_Protocol::ERROR_CODE_NOTHING) {
    _showError(ack.m_chargeResult);
    return spinRefused();
  }
  play.m_vecReelMatrix = checked(Ombrisk_Protocol::kWindow.faceOf(ack.m_mainReelFace));
  play.m_vecLineInfo = ombrisk::winsOf(ack.m_lineInfo, play.m_vecReelMatrix);
  play.m_iState = knownPrize(ack.m_prizeType);
  OwnFreeGame->won(ack.m_freeGameTimes);
  takeWin(ack.m_totalWin, -1, false);
}

void Ombrisk_MainGame::Recv_FreeGameSpinAck(const PX31_FreeSpinAck& ack) {
  play.m_vecReelMatrix = checked(Ombrisk_Protocol::kWindow.faceOf(ack.m_freeReelFace));
  play.m_vecLineInfo = ombrisk::winsOf(ack.m_lineInfo, play.m_vecReelMatrix);
  play.m_iState = knownPrize(ack.m_prizeType);
  OwnFreeGame->take(ack);
  play.m_iFreeWin = ack.m_thisTurnWin + ack.m_scattorWin;
  takeWin(ack.m_totalWin, -1, true);
}

// Some keys of the test panel also choose the scene.
void Ombrisk_MainGame::onCheatBtn(int32_t key) {
  const struct {
    int32_t key;
    Scene scene;
    int32_t sent;
  } scenes[] = {{Ombrisk_Protocol::CHEAT_NONE, Scene::None, Ombrisk_Protocol::CHEAT_NONE},
                {Ombrisk_Protocol::CHEAT_STEP_ON_BALL_FAIL, Scene::PickUpBall, Ombrisk_Protocol::CHEAT_MAIN_WIN_x20},
                {Ombrisk_Protocol::CHEAT_FLAG_FAIL, Scene::FlagDefeat, Ombrisk_Protocol::CHEAT_MAIN_WIN_x20},
                {Ombrisk_Protocol::CHEAT_STEP_ON_BALL_SUCCESS, Scene::StepOnBall, Ombrisk_Protocol::CHEAT_MAIN_WIN_x40},
                {Ombrisk_Protocol::CHEAT_FLAG_SUCCESS, Scene::FlagSuccess, Ombrisk_Protocol::CHEAT_MAIN_WIN_x50}};
  for (const auto& each : scenes) {
    if (key != each.key) continue;
    m_forced = each.scene;
    return Link->send(DEBUG_CHEAT, each.sent);
  }
  Link->send(DEBUG_CHEAT, key);
}

// --- before the spin

void Ombrisk_MainGame::setUp() {
  SndMgr->StopSound();
  OwnFreeGame->reset();
  m_SpecialAniMgr->init();
  WheelMgr->SetReelChain(m_totalReelBet);
  m_CanMessageHnd->NoWin();
}

Routine Ombrisk_MainGame::resume() {
  const bool isJackpot = play.m_iState == PRIZE_JP;
  co_await SlotRound::resume();
  if (isJackpot) co_await jackpotGame();
}

void Ombrisk_MainGame::onRest() {
  if (play.m_iTotalWin == 0) m_CanMessageHnd->waitForSpin();
}

void Ombrisk_MainGame::clearShow() {
  SlotRound::clearShow();
  m_MainGameDeliverWild->init();
}

// --- the spin

void Ombrisk_MainGame::onSpin() {
  if (!isAutoSpin()) SndMgr->Play("START");
  m_scene = Scene::None;
  m_vecStopFace = WheelMgr->face();
  Reels->shake();
  m_CanMessageHnd->Spin(isAutoSpin());
  SndMgr->PlayBGM("BGM_MAIN", SndMgr->DEF_BGM_VOLUME);
}

// For a good win pandas may cross the screen while the reels turn. The reels then stop without the wilds that win, for
// the cubs bring those.
Routine Ombrisk_MainGame::beforeStop() {
  constexpr float kTurboTime = 0.3f;
  m_vecStopFace = play.m_vecReelMatrix;
  m_scene = ombrisk::sceneFor(times(), std::exchange(m_forced, Scene::None),
                              [](int end) { return Random::global().range(0, end); });
  if (m_scene == Scene::None) co_return;
  const std::vector<int> wilds = ombrisk::wildsToDeliver(m_vecStopFace, play.m_vecLineInfo);
  for (const int entry : wilds)
    m_vecStopFace[size_t(entry)] = uint8_t(Random::global().range(SYMBOL_PANDA, SYMBOL_WILD));
  if (m_scene == Scene::FlagSuccess && Bars->isTurboMode()) invoke({this, &Ombrisk_MainGame::stopAllNow}, kTurboTime);
  co_await m_SpecialAniMgr->play(m_scene);
  if (!wilds.empty()) co_await m_MainGameDeliverWild->deliver(wilds);
}

// After a scene the player has no stop button, but he gets one for a reel that is held.
void Ombrisk_MainGame::onReelWaits() {
  if (step() == DO_STOP && m_scene != Scene::None)
    start(Reels->offerStop(m_seat, kUntilStopButton, {this, &Ombrisk_MainGame::stopAllNow}));
}

void Ombrisk_MainGame::stopAllNow() { WheelMgr->StopAllNow(m_vecStopFace); }

// Behind a scene even turbo mode stops one reel after the other.
void Ombrisk_MainGame::stopReels(bool atOnce) {
  m_SpecialAniMgr->brighten();
  if (atOnce && m_scene != Scene::None && !m_seat.isClicked())
    WheelMgr->Stop(m_vecStopFace);
  else if (atOnce && step() == DO_STOP && Reels->willWait(m_vecStopFace)) {
    Reels->stopOthers(m_vecStopFace);
    start(Reels->offerStop(m_seat, kUntilStopButton, {this, &Ombrisk_MainGame::stopAllNow}));
  } else
    atOnce ? WheelMgr->StopAllNow(m_vecStopFace) : WheelMgr->Stop(m_vecStopFace);
}

Routine Ombrisk_MainGame::conclude() {
  m_SpecialAniMgr->brighten();
  WheelMgr->SetEndFace(play.m_vecReelMatrix);
  m_MainGameDeliverWild->init();
  requestSettle();
  co_await answer();
  if (!isAutoSpin()) SndMgr->PlayMusicFadeOut(kMusicFadeTime);
  if (play.m_iState == PRIZE_FREE_GAME) {
    m_ShowResultMgr->ShowScatterBingoEff(play.m_vecReelMatrix);
    co_await seconds(1.5);
    co_await playFreeGames(false);
  } else if (play.m_iTotalWin > 0) {
    co_await showReward();
  } else if (play.m_iState == PRIZE_JP) {
    co_await seconds(1);
  }
  releaseBet();
}

Routine Ombrisk_MainGame::showLines(bool isFree) {
  return m_ShowResultMgr->ShowLineResult({play.m_vecReelMatrix, play.m_vecLineInfo, play.m_iTotalWin, times()},
                                         !isFree && !isAutoSpin(), isFree);
}

// For which a win of so many times the bet stays before the next round. A banner has stood for a while by then.
static double pauseAfter(int32_t times, bool isAuto) {
  if (times >= 10) return isAuto ? 1.6 : 0.6;
  if (times >= 5) return isAuto ? 4.6 : 2.6;
  return times >= 1 && !isAuto ? 2.1 : 1.6;
}

// The lines go on while the game idles, also behind a banner, which stays until the next spin.
Routine Ombrisk_MainGame::showReward() {
  const int32_t win = play.m_iTotalWin;
  const int tier = WinMgr->tierOf(float(times()));
  co_await showLines(false);
  if (tier >= 0) {
    co_await seconds(isAutoSpin() ? 1.2 : 1.5);
    co_await ShowWinReward(win, tier);
    WinMgr->rest();
  } else {
    m_CanMessageHnd->ResultWin(win);
  }
  Bars->bottom().SetWinMoneyNow(win);
  _updUsrMoney();
  if (!isAutoSpin()) m_ShowResultMgr->LoopShowLIne({play.m_vecReelMatrix, play.m_vecLineInfo, win, times()}, tier < 0);
  if (play.m_iState == PRIZE_JP)
    co_await seconds(tier >= 0 ? 5.6 : 3.6);
  else
    co_await seconds(pauseAfter(times(), isAutoSpin()));
}

Routine Ombrisk_MainGame::ShowWinReward(int32_t win, int tier) {
  m_ShowResultMgr->Clear();
  Bars->bottom().SetWinMoney(win);
  m_CanMessageHnd->ResultNormalWinHigher(win);
  co_await showBanner(tier, win, true);
  co_await seconds(1);
}

// Outside the free games the lines have had their fanfare; only a big win gets another, and the largest is silent.
Routine Ombrisk_MainGame::showBanner(int tier, int32_t win, bool stopsMusic) {
  constexpr int kBigWin = 1;
  if (step() == SHOW_FREE_GAME) return SlotRound::showBanner(tier, win, stopsMusic);
  if (stopsMusic) SndMgr->StopMusic();
  if (tier == kBigWin) SndMgr->DelayPlay(WinMgr->m_vecSound.front(), 1.5f);
  return WinMgr->Show(tier, win);
}

// --- the special games

Routine Ombrisk_MainGame::freeGames(bool isRecovered) {
  co_await OwnFreeGame->play(isRecovered);
  WheelMgr->SetReelChain(m_totalReelBet);
  _updUsrMoney();
}

Routine Ombrisk_MainGame::jackpotGame() {
  SndMgr->StopMusic();
  co_await SlotRound::jackpotGame();
}
