#include "games/slots/tiravel/main_game.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/tiravel/dinosaur.h"
#include "games/slots/tiravel/free_game.h"
#include "games/slots/tiravel/line_show.h"
#include "games/slots/tiravel/rules/local_server.h"
#include "games/slots/tiravel/wheel_scroll_mgr.h"

REGISTER_COMPONENT(Tiravel_MainGame)

using enum Tiravel_Protocol::OwnCommand;

constexpr int kJackpotBanner = 2;

Tiravel_MainGame::Tiravel_MainGame() {
  rules.firstTotal = 0;
  rules.freeGamesStopMusic = false;  // until theirs comes
  rules.bannerHidesWins = false;
  m_seat.pagesClear = false;
  rules.quietChannels = {Slot_SoundMgr::kWinChannel};  // a banner's music ends with it
}

void Tiravel_MainGame::onStart() {
  m_boardPlace = JPActive->pos();
  SndMgr->SetMusicVolume(0.3f);
  UncountedRound::onStart();
}

// --- the protocol

void Tiravel_MainGame::connect() {
  UncountedRound::connect();
  Link->on<pX11_ThemeSetting, pX11_GameSetting, pX11_RecoverData, int32_t>(
      G2U_JOIN_LOBBY_COMPLETE, {this, &Tiravel_MainGame::Recv_JoinLobbyComplete});
  const auto takeJackpot = [this](int32_t /*result*/, int32_t value) {  // nobody has asked, so nobody is refused
    m_JPBoardValue = value;
    if (step() == WAIT_SPIN_CLICK && m_winJPValue == 0) showJackpot();
  };
  Link->on<int32_t, int32_t>(G2U_BROADCAST_JP, {this, takeJackpot}).head(&CommandHead::none);
  onAnswer<pX11_RollAck>(G2U_SPIN_ACK, {this, &Tiravel_MainGame::Recv_RollAck});
  onAnswer<int32_t, int32_t, int32_t, int32_t>(G2U_SPIN_SETTLE_ACK, {this, [this] { answered(); }});
  onAnswer<pX11_FreeRollAck>(G2U_FREEGAME_ROLL_ACK, {this, [this](const pX11_FreeRollAck& ack) {
    FreeGame->take({checked(ack.m_sMWinInfo), ack.m_remainderFreeCounts});
    takeFreeWin(ack.m_freeWinCredit);
  }});
  onAnswer<int32_t, int32_t>(G2U_FREEGAME_RESULT_ACK, {this, [this](int32_t freeWin, int32_t mainWin) {
    play.m_iTotalWin = freeWin + mainWin;
    answered();
  }});
  Cheats->chosen.set({this, [this](int32_t key) { Link->send(U2G_CHEAT_REQ, key); }});
  open(Tiravel_Protocol::kGameID, Tiravel_Protocol::kGameName, std::make_unique<Tiravel_LocalServer>());
}

tiravel::Result Tiravel_MainGame::checked(const pX11_WinInfo& info) const {
  tiravel::Result result = tiravel::resultOf(info);
  checked(result.landed), checked(result.face);
  return result;
}

void Tiravel_MainGame::Recv_JoinLobbyComplete(const pX11_ThemeSetting& theme, const pX11_GameSetting& game,
                                              const pX11_RecoverData& recovery, const int32_t& jackpot) {
  const bool isFree = recovery.m_curFreeTimes > 0;
  const slot::Face main = checked(slot::lastFace(recovery.m_mainReelFace, &tiravel::faceOf));
  play = {.m_iState = isFree ? GAME_STU_FREEGAME : GAME_STU_MAINGAME,
          .m_iRecoveredBet = isFree ? recovery.m_curFreeBet / Tiravel_Protocol::kLines : 0,
          .m_iTotalWin = isFree ? recovery.m_curFreeTotalWin + recovery.m_curMainGameWin : 0,
          .m_vecReelMatrix = isFree ? checked(slot::lastFace(recovery.m_freeReelFace, &tiravel::faceOf)) : main,
          .m_vecCopyForMainFace = main};
  FreeGame->begin(recovery.m_curFreeTimes);
  m_JPBoardValue = jackpot;
  m_winJPValue = 0;
  room = {theme.m_Ratio,
          theme.m_minGate,
          theme.m_maxGate,
          {game.m_betLevel.begin(), game.m_betLevel.end()},
          0,
          theme.m_pjpLevel,
          {}};
  m_vecStrips.clear();
  const pX11_ReelBet& reels = game.m_mainReelBet;
  for (const auto* strip : {&reels.m_reel1, &reels.m_reel2, &reels.m_reel3, &reels.m_reel4, &reels.m_reel5})
    m_vecStrips.push_back({{strip->begin(), strip->end()}});

  std::vector<std::vector<int32_t>> pages;
  for (const pX11_GameOdds& odds : game.m_mainGameOddsTable)
    pages.push_back({odds.m_odds5Line, odds.m_odds4Line, odds.m_odds3Line, odds.m_odds2Line, game.m_freeGameTimes});
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void Tiravel_MainGame::requestSpin() {
  ask(U2G_SPIN_REQ, G2U_SPIN_ACK, play.m_iTotalBet, lines()).answeredBy({G2U_SPIN_ACK, G2U_CHARGE_FAILED});
}

void Tiravel_MainGame::Recv_RollAck(const pX11_RollAck& ack) {
  m_result = checked(ack.m_sMWinInfo);
  play.m_vecReelMatrix = m_result.landed;
  play.m_vecLineInfo = m_result.lines;
  play.m_iState = m_result.isFree() ? GAME_STU_FREEGAME : GAME_STU_MAINGAME;
  m_JPBoardValue = ack.m_curJPBoardValue;
  m_winJPValue = ack.m_winJPValue;
  takeWin(ack.m_totalWin, -1, false);
}

// --- the jackpot's board

void Tiravel_MainGame::showJackpot() {
  const int32_t bet = Bars->bottom().GetNowTotalBet();
  Jp->text = text::number(
      inCents(m_winJPValue > 0 ? m_winJPValue : tiravel::jackpotFor(bet, m_JPBoardValue, room.m_pjpLevel)));
}

void Tiravel_MainGame::showJackpotBoard(bool isShown, float after) {
  constexpr float kAbove = 80, kTime = 0.5f;
  tween::killOn(JPActive);
  tween::move(JPActive, m_boardPlace + Vec3{0, isShown ? 0 : kAbove}, kTime).ease(Ease::InOutSine).delay(after);
}

// A bet that has risen to one of the jackpot's levels is cheered.
void Tiravel_MainGame::onBetChanged() {
  m_winJPValue = 0;
  const int32_t bet = Bars->bottom().GetNowTotalBet(), before = std::exchange(m_prevalue, bet);
  bool isLevel = false;
  for (size_t i = 0; i < 2 && i < room.m_pjpLevel.size(); ++i)
    isLevel |= bet == room.m_pjpLevel[i].m_iBet && before < bet;
  SndMgr->Play(isLevel ? "CHANGE_JP" : "BET");
  if (!isLevel) return;
  const Ref<Object> number = Jp->object();
  tween::killOn(number);
  number->setScale({1.7f, 1.7f, 1});
  tween::scale(number, {1, 1, 1}, 0.5f).ease(Ease::OutBack);
}

// --- the round

void Tiravel_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  FreeGame->reset();
  WheelMgr->SetReelChain(m_vecStrips);
  m_prevalue = Bars->bottom().GetNowTotalBet();
  showJackpotBoard(true);
  showJackpot();
  SndMgr->PlayBGM("BGM_MAIN");
}

void Tiravel_MainGame::clearShow() {
  UncountedRound::clearShow();
  LineShow->stopX2();
  Dinosaur->init();
  JPBoxAnimation->setActive(false);
}

void Tiravel_MainGame::onSpin() {
  m_winJPValue = 0;
  SndMgr->PlayBGM("WHEEL_START");
}

Routine Tiravel_MainGame::beforeStop() {
  Reels->expect(m_result);
  showJackpot();
  co_return;
}

Routine Tiravel_MainGame::conclude() {
  constexpr float kBannerRate = 10;
  const bool isFree = m_result.isFree(), isWon = play.m_iTotalWin > 0;
  co_await Dinosaur->Show(m_result, false);
  play.m_vecReelMatrix = m_result.face;
  requestSettle();
  SndMgr->StopMusic();
  co_await answer();
  Dinosaur->init();
  if (isWon) co_await LineShow->Show(m_result, 0, rate() >= kBannerRate);
  if (rate() < kBannerRate) SndMgr->PlayBGM("BGM_MAIN");

  Run pass;
  if (isWon) {
    const int voice = rate() < kBannerRate ? tiravel::voiceOf(m_result, play.m_iBet) : 0;
    if (voice > 0) SndMgr->Play({"SYMBOLWIN", voice - 1});
    SndMgr->Play("SHOW_HITBOX");
    Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
    pass = start(LineShow->ContinueShow(m_result, isAutoSpin() && rate() < kBannerRate ? 3 : 0.5));
  }
  if (rate() < kBannerRate && !isFree) _updUsrMoney();
  co_await showPrize();
  if (!isAutoSpin() || !isWon)
    co_await seconds(isFree ? 3 : 0.1);
  else if (pass.running())
    co_await pass;
  if (!isFree || rate() >= kBannerRate) _updUsrMoney();  // else with the free games' own
  if (isFree) co_await playFreeGames(false);
  releaseBet();
}

void Tiravel_MainGame::payLater() {
  invoke({this, [this] { _updUsrMoney(); }}, 1);
}

Routine Tiravel_MainGame::showPrize() {
  if (m_winJPValue > 0) {
    co_await showWonJackpot();
  } else if (WinMgr->tierOf(rate()) >= 0 && !m_result.isFree()) {
    co_await seconds(0.5);
    payLater();
    co_await showYouWin();
    co_await seconds(1);
  }
}

Routine Tiravel_MainGame::showWonJackpot() {
  SndMgr->PlayBGM("JACKPOT");
  JPBoxAnimation->setActive(true);
  co_await seconds(2);
  JPBoxAnimation->setActive(false);
  payLater();
  co_await showBanner(kJackpotBanner, m_winJPValue, false);
  co_await seconds(1);
}

Routine Tiravel_MainGame::freeGames(bool isRecovered) {
  showJackpotBoard(false, isRecovered ? 0 : 2);
  if (!isRecovered) FreeGame->begin(Tiravel_Protocol::kFreeTimes);
  return FreeGame->play(isRecovered);
}
