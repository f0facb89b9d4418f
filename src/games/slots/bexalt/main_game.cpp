#include "games/slots/bexalt/main_game.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/bexalt/bouns_manager.h"
#include "games/slots/bexalt/line_show.h"
#include "games/slots/bexalt/scatter_wheels_control.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/rules/narrowed.h"

REGISTER_COMPONENT(Bexalt_GameManager)

using namespace Bexalt_Define;
using enum Bexalt_Protocol::Command;

Bexalt_GameManager::Bexalt_GameManager() {
  rules.freeStartState = rules.freeState = rules.jackpotState = -1;  // what follows a spin is in conclude()
  rules.oddsSounds = {0, 3.3f, 6.6f};
  rules.wheelRaisesBet = false;
  m_seat.pagesClear = false;
}

// --- the server

void Bexalt_GameManager::connect() {
  Link->on<pX16_ThemeSetting, pX16_GameSetting, pX16_RecoverData>(BX_G2U_JOIN_LOBBY_COMPLETE,
                                                                  {this, &Bexalt_GameManager::takeJoin});
  onAnswer<pX16_MainGameSpin>(BX_U2G_SPIN_REQ, {this, &Bexalt_GameManager::takeSpin});
  onAnswer<pX16_FreeGame>(BX_U2G_FREE_REQ, {this, &Bexalt_GameManager::takeFreeSpin});
  onAnswer<pX16_SunTemple>(BX_U2G_SUN_TEMPLE_REQ, {this, [this](const pX16_SunTemple& found) {
    temple = found;
    answered();
  }});
  for (const CommandType settled : {BX_U2G_SPIN_SETTLE_REQ, BX_U2G_FREE_SETTLE_REQ, BX_U2G_SUN_TEMPLE_SETTLE_REQ})
    onAnswer(settled, Callback<void()>{this, [this] { answered(); }});
  Lines->next.add({this, [this](int32_t line) {
    SndMgr->Play("RUN_LINE");
    SpinBar& bar = Bars->bottom();
    bar.SetWinMoneyNow(m_iShownWin += m_winLines[size_t(line)].m_lineWin);
  }});
  m_seat.stop.add({wheelsControl.get(), &Bexalt_WheelsControl::hush});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(BX_U2G_CHEAT_REQ, key); }});
  open(Bexalt_Protocol::kGameID, Bexalt_Protocol::kGameName, {});
}

slot::Face Bexalt_GameManager::faceOf(const std::vector<int32_t>& symbols) const {
  return checked(slot::narrowed(symbols));
}

void Bexalt_GameManager::takeJoin(const pX16_ThemeSetting& theme, const pX16_GameSetting& odds,
                                  const pX16_RecoverData& last) {
  if (theme.m_vecLineBetRange.empty()) throw Error("there are no bets");
  room = {.m_iRatio = theme.m_iRatio, .m_iMinBalance = theme.m_iMinGate, .m_iMaxBalance = theme.m_iMaxGate};
  room.m_vecBetLevel.assign(theme.m_vecLineBetRange.begin(), theme.m_vecLineBetRange.end());
  play = {.m_iState = last.m_iGameState,
          .m_iRecoveredBet = last.m_iLastLineBet,
          .m_vecReelMatrix = faceOf(last.m_vecLastMainSymbols)};
  play.m_vecCopyForMainFace = play.m_vecReelMatrix;
  play.m_iTotalWin = last.m_iLastTotalWin;
  m_recoverData = last;
  std::vector<std::vector<int32_t>> pays;
  for (size_t i = 0; i < odds.m_vecMainSymbolOdds.size() && i < odds.m_vecHoldGameOdds.size(); ++i)
    pays.push_back({odds.m_vecMainSymbolOdds[i], odds.m_vecHoldGameOdds[i]});
  InfoMgr->SetInfoOdds(pays);
  InfoMgr->tell("scatter odds", {odds.m_iScatterOdds});
  joinComplete();
}

void Bexalt_GameManager::takeLines(const std::vector<pX16_WinLine>& lines, int32_t holdSymbol) {
  m_winLines = lines;
  for (const pX16_WinLine& line : m_winLines)
    if (line.m_lineIndex < 0 || line.m_lineIndex >= kLines) throw Error("there is no such line");
  m_iHoldSymbol = holdSymbol;
}

void Bexalt_GameManager::takeSpin(const pX16_MainGameSpin& spin) {
  play.m_vecReelMatrix = faceOf(spin.m_vecMainSymbols);
  takeLines(spin.m_vecWinLines, spin.m_iHoldSymbol);
  m_called.clear();
  for (const int32_t symbol : spin.m_vecSpecialSymbols)
    m_called.push_back(symbol == M0_BONUS ? M0_BONUS : M1_FREESPINS);
  m_called.resize(kScatterWheels, M0_BONUS);
  m_iFreeGamesLeft = spin.m_iBonusTotalTimes;
  play.m_iState = spin.m_iNextGameState;
  takeWin(spin.m_iWin, -1, false);
}

void Bexalt_GameManager::takeFreeSpin(const pX16_FreeGame& spin) {
  play.m_vecReelMatrix = faceOf(spin.m_vecMainSymbols);
  takeLines(spin.m_vecWinLines, spin.m_iHoldSymbol);
  m_iFreeGamesLeft = spin.m_iRemainingTimes;
  play.m_iState = spin.m_iNextGameState;
  play.m_iFreeWin = spin.m_iThisWin;
  takeWin(spin.m_iTotalWin, -1, true);
}

void Bexalt_GameManager::requestSpin() {
  Bars->stake(play.m_iTotalBet);
  ask(BX_U2G_SPIN_REQ, BX_U2G_SPIN_REQ, play.m_iTotalBet);
}

void Bexalt_GameManager::requestSettle() { request(BX_U2G_SPIN_SETTLE_REQ); }

// --- the join

int32_t Bexalt_GameManager::firstTotal() const { return inCredits(60); }  // by what it is worth

void Bexalt_GameManager::setUp() {
  Look->reset();
  wheelsControl->letSunsPass(true);
  transformEffectControl->reset();
  bounsManager->ResetBouns();
  SndMgr->PlayBGM("BGM_MAIN");
}

Routine Bexalt_GameManager::resume() {
  WheelMgr->SetEndFace(play.m_vecReelMatrix);
  if (play.m_iState != BX_GAME_STATE_MAIN) restoreRound();
  Link->ready();
  m_iFreeGamesLeft = m_recoverData.m_iRemainingTimes;
  if (play.m_iState == BX_GAME_STATE_FREE) co_await freeGames(true);
  if (play.m_iState == BX_GAME_STATE_SUN_TEMPLE) co_await sunTemple(true);
}

// --- a spin

void Bexalt_GameManager::onSpin() { spinWheels(); }

// The wheels hum higher after some fifty spins, and once more after a hundred.
void Bexalt_GameManager::spinWheels() {
  constexpr int32_t kFirst = 50, kSecond = 100, kLast = 150;
  const int32_t spins = m_iCountOfSpiningSound;
  m_iCountOfSpiningSound = spins == kLast ? 0 : spins + 1;
  SndMgr->Play({"WHEELS", spins <= kFirst ? 0 : spins <= kSecond ? 1 : 2});
}

Routine Bexalt_GameManager::conclude() {
  if (play.m_vecReelMatrix.back() == M7_SUN) {
    co_await sunGame();
  } else {
    co_await showLines(0);
    Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
    co_await celebrate();
  }
  requestSettle();
  co_await answer();
  _updUsrMoney();
  if (play.m_iState == BX_GAME_STATE_FREE)
    co_await freeGames(false);
  else if (play.m_iState == BX_GAME_STATE_SUN_TEMPLE)
    co_await sunTemple(false);
  else
    co_await seconds(play.m_iTotalWin > 0 ? 2 : isAutoSpin() ? 0.5 : 0);
  releaseBet();
}

Routine Bexalt_GameManager::showLines(int32_t shownWin) {
  constexpr double kFullBoardWait = 1.5;
  const bool isFull = m_iHoldSymbol >= 0;
  m_iShownWin = shownWin;
  if (isFull) {
    SndMgr->Play("HIT");
    co_await seconds(kFullBoardWait);
    SndMgr->Play("ALL_OF_KIND");
  }
  std::vector<int32_t> lines;
  for (const pX16_WinLine& line : m_winLines) lines.push_back(line.m_lineIndex);
  co_await Lines->run(std::move(lines), isFull);
}

Routine Bexalt_GameManager::sunGame() {
  SndMgr->Play("SUN");
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  Lines->ShowSymbolEffect(kCentre);
  co_await scatterWheelsControl->ScatterWheelsIn(m_called);
  _updUsrMoney();
  if (play.m_iState == BX_GAME_STATE_MAIN) {
    SndMgr->DelayPlay("CALLED_FAIL", 0.2f);
    scatterWheelsControl->ScatterWheelsOut(1.5f);
    Lines->dim(kCentre);
  } else {
    Bars->bottom().SetWinMoneyNow(0);
    SndMgr->Play("HIT");
    SndMgr->DelayPlay(play.m_iState == BX_GAME_STATE_FREE ? "SAYS_FREE" : "SAYS_TEMPLE",
                      std::max(0.f, SndMgr->lengthOf("HIT") - 0.5f));
  }
}

Routine Bexalt_GameManager::celebrate() {
  constexpr double kBannerWait = 2;
  if (play.m_iTotalWin < 1) co_return;
  const int tier = WinMgr->tierOf(rate());
  if (tier < 0) {
    playWinSound();
    co_return;
  }
  co_await seconds(kBannerWait);
  co_await showWin(tier, play.m_iTotalWin);
}

Routine Bexalt_GameManager::showWin(int tier, int32_t win) {
  Lines->hush();
  SndMgr->StopSound();
  m_tierSound = start(repeatSound(size_t(tier)));
  co_await showBanner(tier, win, false);
}

Routine Bexalt_GameManager::repeatSound(size_t tier) {
  const std::string clip = WinMgr->m_vecSound.at(tier);
  const double pace = SndMgr->lengthOf(clip) + 1;
  for (co_await seconds(pace); WinMgr->isOn(); co_await seconds(pace)) SndMgr->playOn(Slot_SoundMgr::kWinChannel, clip);
}

void Bexalt_GameManager::clearShow() {
  if (m_tierSound.running()) SndMgr->StopSoundByOrder(Slot_SoundMgr::kWinChannel);
  m_tierSound.stop();
  Lines->HideAllLineEffect();
  scatterWheelsControl->Clear();
  SlotRound::clearShow();
}

// --- free games and the temple

Routine Bexalt_GameManager::freeGames(bool isRecovered) {
  if (!isRecovered) play.m_iTotalWin = 0;  // theirs is counted anew
  const auto enter = [this] {
    clearShow();
    Look->show(true);
    wheelsControl->letSunsPass(false);
    m_NumberOfFreeGame->text = text::number(m_iFreeGamesLeft);
    Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  };
  if (isRecovered)
    enter();
  else
    co_await goThrough(Bexalt_TransformEffectControl::TRANSFORM_TO_FREE_GAME, {this, enter});
  SndMgr->PlayBGM("BGM_FREE");
  co_await Bars->waitForStart();
  while (play.m_iState == BX_GAME_STATE_FREE) co_await freeSpin();
  co_await backToMain(play.m_iTotalWin);
}

Routine Bexalt_GameManager::goThrough(Bexalt_TransformEffectControl::To to, Callback<void()> change) {
  constexpr double kUntilDoors = 1.5;
  Bars->SetBtnState(SlotBars::DISABLE);
  co_await seconds(kUntilDoors);
  if (to == Bexalt_TransformEffectControl::TRANSFORM_TO_FREE_GAME) SndMgr->StopMusic();
  SndMgr->Play("DOORS");
  co_await transformEffectControl->ShowEffect(to, std::move(change));
}

Routine Bexalt_GameManager::freeSpin() {
  Lines->HideAllLineEffect();
  request(BX_U2G_FREE_REQ);
  WheelMgr->Spin();
  spinWheels();
  co_await answer();
  m_NumberOfFreeGame->text = text::number(m_iFreeGamesLeft);
  WheelMgr->Stop(play.m_vecReelMatrix);
  co_await WheelMgr->atRest();
  co_await showLines(play.m_iTotalWin - play.m_iFreeWin);
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  request(BX_U2G_FREE_SETTLE_REQ);
  co_await answer();
  _updUsrMoney();
  co_await seconds(play.m_iFreeWin > 0 ? 2 : 0.5);
}

Routine Bexalt_GameManager::sunTemple(bool isRecovered) {
  constexpr double kLastLook = 2;
  const auto enter = [this, isRecovered] {
    clearShow();
    Bars->hideTurboPanel(true);
    bounsManager->LoadBounsLevel(isRecovered ? m_recoverData.m_iSunTempleLevel : 0,
                                 isRecovered ? m_recoverData.m_vecSunTempleButton : std::vector<int32_t>{});
    Bars->bottom().SetWinMoneyNow(isRecovered ? play.m_iTotalWin : 0);
  };
  if (isRecovered)
    enter();
  else
    co_await goThrough(Bexalt_TransformEffectControl::TRANSFORM_TO_BOUNS, {this, enter});
  Bars->SetBtnState(SlotBars::DISABLE);
  bounsManager->PlayBGM();
  co_await bounsManager->play();
  co_await seconds(kLastLook);
  co_await backToMain(temple.m_iTotalWin);
}

Routine Bexalt_GameManager::backToMain(int32_t total) {
  constexpr float kDarkTime = 0.7f;
  Bars->SetBtnState(SlotBars::DISABLE);
  Look->fade(1, kDarkTime);
  co_await seconds(kDarkTime);
  clearShow();
  bounsManager->ResetBouns();
  Bars->hideTurboPanel(false);
  Look->show(false);
  wheelsControl->letSunsPass(true);
  SndMgr->PlayBGM("BGM_MAIN");
  Look->fade(0, kDarkTime);
  co_await seconds(kDarkTime);
  if (total > 0) {
    co_await showWin(std::max(0, WinMgr->tierOf(slot::winRate(total, play.m_iTotalBet))), total);
    co_await Bars->waitForTake();
    clearShow();
  }
  Bars->bottom().SetWinMoneyNow(0);
}
