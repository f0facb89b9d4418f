#include "games/slots/zindle/main_game.h"

#include "app/text/localization_system.h"
#include "games/slots/common/fa/gold_fall.h"
#include "games/slots/common/fa/result_show_mgr.h"
#include "games/slots/common/fa/win_mgr.h"
#include "games/slots/zindle/free_game.h"
#include "games/slots/zindle/rules/gold.h"
#include "games/slots/zindle/same_words.h"
#include "games/slots/zindle/wheel_mgr.h"

REGISTER_COMPONENT(Zindle_MainGame)

constexpr float kPanelFrom = 8;  // times the bet, and more than that

namespace zindle {

static CommandHead resultHead(GameLink::Command& reply) { return {.result = reply.ReadObject<int16_t>()}; }

}  // namespace zindle

Zindle_MainGame::Zindle_MainGame() {
  using enum Zindle_Protocol::Command;
  rules.freeStartState = -1;  // a spin says so itself
  rules.freeState = Zindle_Protocol::GAME_STU_FREEGAME;
  rules.jackpotState = Zindle_Protocol::GAME_STU_JPGAME;
  rules.jackpot = {U2G_JPGAME_START_REQ, U2G_JPGAME_SPIN_REQ,   U2G_JPGAME_SETTLE_REQ, G2U_JPGAME_START_ACK,
                   G2U_JPGAME_SPIN_ACK,  G2U_JPGAME_SETTLE_ACK, G2U_BROADCAST_JP_ACK};
  rules.turboWait = 0.1f;
  rules.freeGamesStopMusic = false;  // it ends behind the great bat
  m_seat.pagesClear = false;
}

// --- the server

void Zindle_MainGame::connect() {
  using enum Zindle_Protocol::Command;
  Link->rules.head = &zindle::resultHead;
  Link->on<Zindle_JoinData>(ZD_G2U_JOIN_LOBBY_COMPLETE, {this, &Zindle_MainGame::Recv_JoinLobbyComplete});
  onAnswer<Zindle_Spin>(ZD_G2U_MAIN_SPIN_ACK, {this, [this](const Zindle_Spin& spin) { takeSpin(spin, false); }});
  const auto freeSpin = [this](const Zindle_Spin& spin, int32_t total, int32_t played) {
    play.m_iFreeGameTotalCnt = total;
    play.m_iFreeGameRunCnt = played;
    takeSpin(spin, true);
  };
  onAnswer<Zindle_Spin, int32_t, int32_t>(ZD_G2U_FREE_SPIN_ACK, {this, freeSpin});
  onAnswer<uint8_t, int32_t>(ZD_G2U_MUSTHITBY_JPGAME_SPIN_ACK, {this, [this](uint8_t state, int32_t win) {
    m_iMustHitJPWin = win;
    takeState(state);
  }});
  for (const auto settled : {ZD_G2U_MAIN_SETTLE_ACK, ZD_G2U_FREE_SETTLE_ACK, ZD_G2U_MUSTHITBY_JPGAME_SETTLE_ACK})
    onAnswer(settled, Callback<void()>{this, [this] { answered(); }}).head(&CommandHead::none);
  MustHit->connect(
      *Link, {ZD_G2U_MUSTHITBY_JP_SETTING_ACK, BROADCAST_MUSTHITBY_JP_ACK, BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK});
  MustHit->moment = {this, &Zindle_MainGame::moment};
  m_jackpot.convertStates = {this, [](int32_t state) -> int32_t {
    switch (state) {
      case Zindle_Protocol::GAME_STU_MAINGAME:
        return 0;
      case Zindle_Protocol::GAME_STU_FREEGAME:
        return 1;
      case Zindle_Protocol::GAME_STU_JPGAME:
      case Zindle_Protocol::GAME_STU_MUSTJPGAME:
        return state;
      default:
        return -1;
    }
  }};
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(ZD_U2G_CHEAT_REQ, uint16_t(key)); }});
  open(Zindle_Protocol::kGameID, Zindle_Protocol::kGameName, {});
}

std::string Zindle_MainGame::errorText(int32_t errCode) const {
  using enum Zindle_Protocol::MustHitError;
  std::string words(slot::refusal::idOf(errCode));
  if (errCode == ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_PLAYER) words = "id_refused_jp_win";
  if (errCode == ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_STATUS) words = "id_refused_jp_state";
  if (errCode == ERR_NUM_MUSTHITBY_JP_GET_WIN_) words = "id_refused_jp_get";
  return words.empty() ? GameLink::errorText(errCode)
                       : text::format("{0}({1})", {LocalizationSystem::GetLocalizedValue(words), errCode});
}

void Zindle_MainGame::requestSpin() {
  ask(Zindle_Protocol::ZD_U2G_MAIN_SPIN_REQ, Zindle_Protocol::ZD_G2U_MAIN_SPIN_ACK, uint16_t(play.m_iBet));
}

void Zindle_MainGame::requestSettle() {
  ask(Zindle_Protocol::ZD_U2G_MAIN_SETTLE_REQ, Zindle_Protocol::ZD_G2U_MAIN_SETTLE_ACK);
}

void Zindle_MainGame::requestFreeSpin() {
  ask(Zindle_Protocol::ZD_U2G_FREE_SPIN_REQ, Zindle_Protocol::ZD_G2U_FREE_SPIN_ACK);
}

void Zindle_MainGame::requestFreeSettle() {
  ask(Zindle_Protocol::ZD_U2G_FREE_SETTLE_REQ, Zindle_Protocol::ZD_G2U_FREE_SETTLE_ACK);
}

void Zindle_MainGame::Recv_JoinLobbyComplete(const Zindle_JoinData& join) {
  const pX13_ThemeInfo& theme = join.mThemeInfo;
  play = {.m_iState = join.mStatusNow,
          .m_iRecoveredBet = join.mLineBet,
          .m_iTotalWin = join.mTotalGameWin,
          .m_vecReelMatrix = checked(join.mMainReelFace),
          .m_vecCopyForMainFace = checked(join.mCopyForMainFace),
          .m_iFreeGameRunCnt = join.mFGTimesAlreadyRun,
          .m_iFreeGameTotalCnt = join.mFGTimesTotal};
  room = {theme.m_Ratio,     theme.m_minGate,
          theme.m_maxGate,   withoutFirstZero({theme.m_vecLineBetRange.begin(), theme.m_vecLineBetRange.end()}),
          theme.m_iJpMode,   theme.m_vecPJPLevel,
          theme.m_vecJPValue};
  Link->stopWaiting();
  joinComplete();
}

void Zindle_MainGame::takeSpin(const Zindle_Spin& spin, bool isFree) {
  play.m_vecReelMatrix = checked(spin.mMainReelFace);
  if (!isFree) play.m_vecCopyForMainFace = play.m_vecReelMatrix;
  play.m_iState = spin.mStatusNext;
  m_spin = spin;
  isFree ? takeFreeWin(spin.mTotalGameWin) : takeWin(spin.mTotalGameWin, -1, false);
}

// --- the round

void Zindle_MainGame::setUp() {
  FreeGame->reset();
  MustHit->show(moment());
  SndMgr->PlayBGM("BGM_MAIN");
}

MustHitJackpot::Moment Zindle_MainGame::moment() const {
  if (room.m_vecBetLevel.empty()) return MustHitJackpot::NotJoined;
  if (FreeGame->isOn()) return MustHitJackpot::Neither;
  return play.m_iState == Zindle_Protocol::GAME_STU_JPGAME ? MustHitJackpot::JackpotGame : MustHitJackpot::AtRest;
}

Routine Zindle_MainGame::conclude() {
  constexpr double kToSettle = 0.1, kToPanel = 1.5, kToFree = 2, kAutoPause = 1.95;
  co_await lastFlash();
  co_await seconds(kToSettle);
  requestSettle();
  co_await answer();
  if (play.m_iState == Zindle_Protocol::GAME_STU_MUSTJPGAME) co_await mustHitJackpot();

  co_await showGoldFall(false);
  co_await showWins();
  if (m_spin.mMainHitFGTimes >= 1) {
    if (play.m_iTotalWin >= 1) co_await seconds(kToFree);
    co_await playFreeGames(false);
    MustHit->show(MustHitJackpot::InPlay);
    co_return;
  }
  if (m_spin.mWins.mTotalLineWin >= 1 && rate() > kPanelFrom) {
    co_await seconds(kToPanel);
    co_await showPanel();
  }
  _updUsrMoney();
  if (isAutoSpin() && play.m_iTotalWin >= 1) co_await seconds(kAutoPause);
  releaseBet();
}

// Stop cuts it short, too.
Routine Zindle_MainGame::lastFlash() {
  const Run flash = start(Reels->flashed());
  if (!flash.running()) co_return;
  m_seat.turn(SlotSeat::Turn::Stop);
  showButtons(SlotBars::WAIT_TO_STOP);
  co_await until({this, [this, &flash] { return m_seat.isClicked() || !flash.running(); }});
  if (m_seat.isClicked()) Reels->endFlash();
  m_seat.turn(SlotSeat::Turn::Nothing);
  showButtons(SlotBars::DISABLE);
}

Routine Zindle_MainGame::mustHitJackpot() {
  using enum Zindle_Protocol::Command;
  MustHit->hit();
  ask(ZD_U2G_MUSTHITBY_JPGAME_SPIN_REQ, ZD_G2U_MUSTHITBY_JPGAME_SPIN_ACK);
  co_await answer();
  co_await MustHit->reward(m_iMustHitJPWin);
  ask(ZD_U2G_MUSTHITBY_JPGAME_SETTLE_REQ, ZD_G2U_MUSTHITBY_JPGAME_SETTLE_ACK);
  co_await answer();
}

Routine Zindle_MainGame::showGoldFall(bool isFreeGame) {
  const std::vector<int> tops = zindle::goldFalls(Reels->face(), isFreeGame);
  if (tops.empty()) co_return;
  SndMgr->Play("SE_GOLD_EXTEND");
  co_await GoldFall->ShowFaFall(tops);
  Reels->SetEndFace(zindle::changed(play.m_vecReelMatrix, isFreeGame));
}

// What the greatest line has won with; of equal ones the first counts.
static uint8_t prizeSymbol(const Zindle_Wins& wins) {
  const auto line = size_t(std::ranges::max_element(wins.mLineWins) - wins.mLineWins.begin());
  return line < wins.mLineSymbol.size() ? wins.mLineSymbol[line] : fa::kScatter;
}

// Lines come before a window that is all the same.
Routine Zindle_MainGame::showWins() {
  constexpr double kLook = 2.2;
  const Zindle_Wins& wins = m_spin.mWins;
  if (wins.mTotalLineWin >= 1) {
    co_await Results->ShowLineResult(wins.mLineWins, wins.mLineNums, {this, &Zindle_MainGame::pay});
    Results->setSound(prizeSymbol(wins));
    Results->moveAll();
  } else if (wins.mTotalAllSameWin >= 1) {
    const uint8_t found = fa::GetAllSameWinSymbolID(Reels->face());
    const uint8_t symbol = found == fa::kGold ? Reels->face().front() : found;  // a window of fa: as it begins
    Results->ShowAllSameWin();
    Results->setSound(symbol);
    Results->moveAll();
    co_await seconds(kLook);
    SameWords->start(SameWords->iePlayAllSameWin(symbol));
    co_await Panels->ShowAllSameWin(symbol, wins.mTotalAllSameWin);
    pay(wins.mTotalAllSameWin);
  }
}

// The smallest one is also for less: a free game's end always has one.
Routine Zindle_MainGame::showPanel() {
  constexpr int kLargest = 2;
  const int tier = std::max(Panels->tierOf(rate()), 0);
  if (tier == kLargest) SndMgr->DelayPlay("Win_BigForKami", 1);
  return Panels->ShowPanel(tier, play.m_iTotalWin);
}

void Zindle_MainGame::pay(int32_t win) {
  Bars->bottom().AddWinMoneyNow(win);
  Bars->count(win);
}

Routine Zindle_MainGame::freeGames(bool isRecovered) { return FreeGame->play(isRecovered); }

Routine Zindle_MainGame::jackpotGame() {
  MustHit->show(MustHitJackpot::JackpotGame);
  co_await SlotRound::jackpotGame();
  MustHit->show(MustHitJackpot::InPlay);
}

void Zindle_MainGame::clearShow() {
  SlotRound::clearShow();
  GoldFall->Clear();
  Results->Clear();
  SameWords->stopAll();
}
