#include "games/slots/common/splash/splash_round.h"

#include "app/config/refusal.h"
#include "app/text/localization_system.h"

using splash::kRequest;

SplashRound::SplashRound(splash::Commands commands) : m_commands(commands) {
  using enum splash::Jackpot;
  rules.freeStartState = rules.freeState = splash::PLAYER_STATE_FREE;
  rules.jackpotState = splash::PLAYER_STATE_JPGAME;
  rules.jackpot = {JPGAME_START + kRequest,
                   JPGAME_SPIN + kRequest,
                   JPGAME_SETTLE + kRequest,
                   JPGAME_START,
                   JPGAME_SPIN,
                   JPGAME_SETTLE,
                   BROADCAST_JP};
  rules.stopWait = 0.8f;
  rules.freeGamesStopMusic = false;  // until theirs comes
  refusals = {.others = [](int32_t code) {
    const std::string id(slot::refusal::idOf(code));
    return id.empty() ? refusalText("", code) : LocalizationSystem::GetLocalizedValue(id);
  }};
}

void SplashRound::connect() {
  Link->rules.head = &CommandHead::withCounter;
  for (const uint8_t spin : {m_commands.spin, m_commands.freeSpin})
    onAnswer<int32_t>(spin + 1, {this, [this](int32_t state) { takeState(knownState(state)); }});
  m_seat.cleared.add({this, [this] { SndMgr->SetBGMVolOrResume(1); }});
  m_seat.stop.add({this, [this] { SndMgr->Play("SE_SPIN_START"); }});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(m_commands.cheat + kRequest, key); }});
}

int32_t SplashRound::knownState(int32_t state) {
  using enum splash::PlayerState;
  if (state != PLAYER_STATE_MAIN && state != PLAYER_STATE_FREE && state != PLAYER_STATE_JPGAME)
    throw Error("there is no such state");
  return state;
}

void SplashRound::askFor(uint8_t answer, auto... content) { ask(answer + kRequest, answer, counter(), content...); }
void SplashRound::requestSpin() { askFor(m_commands.spin, play.m_iBet); }
void SplashRound::requestSettle() { askFor(m_commands.spin + 1); }
void SplashRound::requestFreeSpin() { askFor(m_commands.freeSpin); }
void SplashRound::requestFreeSettle() { askFor(m_commands.freeSpin + 1); }

void SplashRound::takeRoom(uint32_t firstCount, uint32_t resetCount, const splash::ThemeSetting& theme,
                           const splash::JPSetting& jackpot, const std::vector<splash::MainSymbolOdds>& odds) {
  room = {theme.m_uwRatio,
          theme.m_iMinGate,
          theme.m_iMaxGate,
          theme.m_vecBetLevel,
          jackpot.m_bJpMode,
          jackpot.m_vecPJPLevel,
          jackpot.m_vecJPBroadcastValue};
  std::vector<std::vector<int32_t>> pages;
  for (const splash::MainSymbolOdds& each : odds) pages.emplace_back(each.m_vecOdds.begin(), each.m_vecOdds.end());
  InfoMgr->SetInfoOdds(pages);
  beginCount(int32_t(firstCount), int32_t(resetCount));
}

void SplashRound::rollWin(int32_t sum, int32_t more, double secs) {
  MsgMgr->ShowMsg(WinMgr->tierOf(spinRate()) < 0 ? SlidingMsgMgr::YOU_WIN : SlidingMsgMgr::BIG_WIN, sum);
  Bars->bottom().SetWinMoneyRollingTime(secs);
  Bars->bottom().SetWinMoney(sum);
  Bars->SetMoneyRollingTime(secs);
  Bars->count(more, Purse::Rolling);
}

void SplashRound::clearShow() {
  SlotRound::clearShow();
  step() == WAIT_SPIN_CLICK ? MsgMgr->ShowMsg(SlidingMsgMgr::CLICK_SPIN) : MsgMgr->HideMsg();
}

void SplashRound::onRest() {
  const bool tellsWin = MsgMgr->m_bNowMsgUp && MsgMgr->eNowMsg != SlidingMsgMgr::GOOD_LUCK;
  if (!tellsWin && !isAutoSpin()) MsgMgr->ShowMsg(SlidingMsgMgr::CLICK_SPIN);
}

void SplashRound::onBannerLeft() {
  SlotRound::onBannerLeft();
  SndMgr->SetBGMVolOrResume(1);
}

void SplashRound::onSpin() {
  constexpr float kReadTime = 2;
  MsgMgr->ShowMsg(SlidingMsgMgr::GOOD_LUCK);
  MsgMgr->AutoHideMsg(kReadTime);
  SndMgr->SetBGMVolOrResume(0.66f);
}

Routine SplashRound::conclude() {
  requestSettle();
  co_await answer();
  co_await showSpin();
  if (m_ubHitFreeGame)
    co_await playFreeGames(false);
  else
    co_await showYouWin();
  _updUsrMoney();
  releaseBet();
}

Routine SplashRound::showYouWin() {
  const int tier = play.m_iTotalWin < 1 ? -1 : WinMgr->tierOf(rate());
  if (tier < 0) co_return;
  co_await showBanner(tier, play.m_iTotalWin, true);
}

Routine SplashRound::jackpotGame() {
  co_await seconds(1.5);
  start(leaveWin());
  co_await SlotRound::jackpotGame();
}

Routine SplashRound::leaveWin() {
  constexpr double kReadTime = 2;
  co_await frame();
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  co_await seconds(kReadTime);
  Bars->bottom().SetWinMoneyNow(0);
}
