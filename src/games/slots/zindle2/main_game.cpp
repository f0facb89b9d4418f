#include "games/slots/zindle2/main_game.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "games/slots/common/fa/gold_fall.h"
#include "games/slots/common/fa/result_show_mgr.h"
#include "games/slots/common/fa/win_mgr.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/zindle2/fa_purple_efft_mgr.h"
#include "games/slots/zindle2/free_game.h"
#include "games/slots/zindle2/mystery_mgr.h"
#include "games/slots/zindle2/rules/local_server.h"
#include "games/slots/zindle2/wheel_mgr.h"

REGISTER_COMPONENT(ZDL2_MainGame)

namespace zindle2 {

static CommandHead joinHead(GameLink::Command& reply) { return {.result = reply.ReadObject<int16_t>()}; }
static CommandHead settleHead(GameLink::Command& reply) { return {.counter = reply.ReadInt32()}; }
static CommandHead spinHead(GameLink::Command& reply) {
  const auto head = reply.ReadObject<pX48_CommandResult>();
  return {head.m_swResult, head.m_iCommandCnt};
}

}  // namespace zindle2

ZDL2_MainGame::ZDL2_MainGame() {
  using enum ZDL2_Protocol::Command;
  rules.freeStartState = -1;  // a spin says so itself
  rules.freeState = ZDL2_Protocol::GAME_STU_FREEGAME;
  rules.jackpotState = ZDL2_Protocol::GAME_STU_JPGAME;
  rules.limitsAreCredits = true;
  rules.jackpot = {ZD2_U2G_JPGAME_START_REQ, ZD2_U2G_JPGAME_SPIN_REQ, ZD2_U2G_JPGAME_SETTLE_REQ,
                   ZD2_G2U_JPGAME_START_ACK, ZD2_G2U_JPGAME_SPIN_ACK, ZD2_G2U_JPGAME_SETTLE_ACK,
                   ZD2_G2U_BROADCAST_JP_ACK};
  m_seat.pagesClear = false;
}

void ZDL2_MainGame::connect() {
  using enum ZDL2_Protocol::Command;
  Link->rules.head = &zindle2::spinHead;
  Link->on<ZDL2_JoinData>(ZD2_G2U_JOIN_LOBBY_COMPLETE, {this, &ZDL2_MainGame::Recv_JoinLobbyComplete})
      .head(&zindle2::joinHead);
  const auto mainSpin = [this](const ZDL2_Spin& spin, uint8_t isMystery) {
    mHitMystery = isMystery;
    takeSpin(spin, false);
  };
  const auto freeSpin = [this](const ZDL2_Spin& spin, int32_t total, int32_t played, uint8_t) {
    play.m_iFreeGameTotalCnt = total;
    play.m_iFreeGameRunCnt = played;
    takeSpin(spin, true);
  };
  onAnswer<ZDL2_Spin, uint8_t>(ZD2_G2U_MAINGAME_SPIN_ACK, {this, mainSpin});
  onAnswer<ZDL2_Spin, int32_t, int32_t, uint8_t>(ZD2_G2U_FREEGAME_SPIN_ACK, {this, freeSpin});
  for (const auto settled : {ZD2_G2U_MAINGAME_SETTLE_ACK, ZD2_G2U_FREEGAME_SETTLE_ACK})
    onAnswer(settled, Callback<void()>{this, [this] { answered(); }}).head(&zindle2::settleHead);
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(ZD2_U2G_CHEAT_REQ, uint16_t(key)); }});
  open(ZDL2_Protocol::kGameID, "PX_ZDL2", std::make_unique<ZDL2_LocalServer>());
}

std::string ZDL2_MainGame::errorText(int32_t errCode) const {
  const std::string words(slot::refusal::idOf(errCode));
  return words.empty() ? GameLink::errorText(errCode) : LocalizationSystem::GetLocalizedValue(words);
}

void ZDL2_MainGame::requestSpin() {
  ask(ZDL2_Protocol::ZD2_U2G_MAINGAME_SPIN_REQ, ZDL2_Protocol::ZD2_G2U_MAINGAME_SPIN_ACK, uint16_t(play.m_iBet),
      counter());
}

void ZDL2_MainGame::requestSettle() {
  ask(ZDL2_Protocol::ZD2_U2G_MAINGAME_SETTLE_REQ, ZDL2_Protocol::ZD2_G2U_MAINGAME_SETTLE_ACK, counter());
}

void ZDL2_MainGame::requestFreeSpin() {
  ask(ZDL2_Protocol::ZD2_U2G_FREEGAME_SPIN_REQ, ZDL2_Protocol::ZD2_G2U_FREEGAME_SPIN_ACK, counter());
}

void ZDL2_MainGame::requestFreeSettle() {
  ask(ZDL2_Protocol::ZD2_U2G_FREEGAME_SETTLE_REQ, ZDL2_Protocol::ZD2_G2U_FREEGAME_SETTLE_ACK, counter());
}

void ZDL2_MainGame::Recv_JoinLobbyComplete(const ZDL2_JoinData& join) {
  const pX48_ThemeInfo& theme = join.mThemeInfo;
  play = {.m_iState = join.mStatusNext,
          .m_iRecoveredBet = join.mLineBet,
          .m_iTotalWin = join.mTotalGameWin,
          .m_vecReelMatrix = checked(join.mMainReelFace),
          .m_vecCopyForMainFace = checked(join.mCopyForMainFace),
          .m_iFreeGameRunCnt = join.mFGTimesAlreadyRun,
          .m_iFreeGameTotalCnt = join.mFGTimesTotal};
  room = {theme.m_Ratio,
          theme.m_minGate,
          theme.m_maxGate,
          withoutFirstZero({theme.m_vecLineBetRange.begin(), theme.m_vecLineBetRange.end()}),
          join.m_iJpMode,
          join.m_vecPJPLevel,
          join.m_vecJPBroadcastValue};

  std::vector<std::vector<int32_t>> table;
  for (const pX48_GameOdds& odds : join.m_GameSetting.m_vecMainSymbolOdds)
    table.push_back({odds.m_iOdds5Syb, odds.m_iOdds4Syb, odds.m_iOdds3Syb, odds.m_iOddsAllSame});
  m_iMaxOdds = table.empty() ? -1 : table[0].back();
  InfoMgr->SetInfoOdds(table);
  beginCount(join.m_iIniCommandCnt, join.m_iResetCommandCnt);
  joinComplete();
}

void ZDL2_MainGame::takeSpin(const ZDL2_Spin& spin, bool isFree) {
  checked(spin.vecLastMainFace);
  play.m_vecReelMatrix = zindle2::withPurple(checked(spin.vecMainFace), spin.vecWildData);
  play.m_iState = spin.State;
  m_spin = spin;
  isFree ? takeFreeWin(spin.TotalWin, m_iMaxOdds) : takeWin(spin.TotalWin, m_iMaxOdds, false);
}

void ZDL2_MainGame::setUp() {
  constexpr int32_t kFortuneWheel = 11, kMegaWheel = slot::kWheelJackpotMode;
  m_imgFortune->setActive(room.m_iJPMode == kFortuneWheel);
  m_imgMega->setActive(room.m_iJPMode == kMegaWheel);
  FreeGame->reset();
  SndMgr->PlayBGM("BGM_MAIN");
}

void ZDL2_MainGame::onBetChanged() {
  if (room.m_vecBetLevel.empty() || play.m_iBet != room.m_vecBetLevel.back()) return;
  SndMgr->StopSoundByName("SE_BET");
  SndMgr->Play("SE_MAX_BET");
}

Routine ZDL2_MainGame::beforeStop() {
  if (!mHitMystery) co_return;
  _updUsrMoney();
  co_await MysteryMgr->ShowMystery({this, [this] { stopReels(true); }});
}

void ZDL2_MainGame::stopReels(bool atOnce) {
  if (!Reels->isSpinFinish()) SlotRound::stopReels(atOnce);
}

Routine ZDL2_MainGame::conclude() {
  co_await showFeatures(false);
  requestSettle();
  co_await answer();
  co_await showLines();
  if (m_spin.HitFreeTimes >= 1) {
    co_await playFreeGames(false);
    co_return;
  }
  if (play.m_iTotalWin >= 1) {
    co_await Results->ShowWinAni();
    co_await showYouWin();
  }
  _updUsrMoney();
  releaseBet();
}

Routine ZDL2_MainGame::showFeatures(bool isFreeGame) {
  using namespace zindle2;
  if (std::ranges::any_of(m_spin.vecWildData, [](uint8_t cut) { return cut != 0; }))
    co_await FaPurpleEfftMgr->ShowPurpleFeature(m_spin.vecWildData);
  co_await Results->ShowTurnToChgSyb(cellsOf(m_spin.vecMainFace, kGold), {kSilver}, kGold);

  const std::vector<int> falls = goldFalls(Reels->face(), isFreeGame);
  if (falls.empty()) co_return;
  for (size_t i = 0; i < (isFreeGame ? 1 : falls.size()); ++i) SndMgr->Play("SE_GOLD_EXTEND");
  co_await FaFallMgr->ShowFaFall(falls);
}

Routine ZDL2_MainGame::showLines() {
  Reels->SetEndFace(play.m_vecReelMatrix = m_spin.vecLastMainFace);
  if (m_spin.TotalLineWin >= 1) {
    co_await Results->ShowLineResult(m_spin.vecLineWin, m_spin.vecLineWinNum, {this, &ZDL2_MainGame::pay});
  } else if (m_spin.TotalAllSameWin >= 1) {
    pay(m_spin.TotalAllSameWin);
    Results->ShowAllSameWin();
  }
}

void ZDL2_MainGame::pay(int32_t win) {
  Bars->bottom().AddWinMoneyNow(win);
  Bars->count(win);
}

Routine ZDL2_MainGame::showYouWin() {
  if (m_spin.TotalLineWin >= 1) {
    if (const int tier = Panels->tierOf(rate()); tier >= 0) co_await Panels->ShowPanel(tier, play.m_iTotalWin);
  } else if (m_spin.TotalAllSameWin >= 1) {
    co_await Panels->ShowAllSameWin(fa::GetAllSameWinSymbolID(Reels->face()), m_spin.TotalAllSameWin);
  }
}

Routine ZDL2_MainGame::freeGames(bool isRecovered) {
  constexpr double kWinRollTime = 2;
  Bars->bottom().SetWinMoneyRollingTime(kWinRollTime);
  SndMgr->StopMusic();
  return FreeGame->play(isRecovered);
}

void ZDL2_MainGame::showJackpotBoard(bool isShown) {
  if (const Ref<pX_JpBoardMgr> board = m_jackpot.JpCtrl->JpBoardMgr; board && room.m_iJPMode > 0)
    isShown ? board->ShowTopBarBoard() : board->HideTopBarBoard();
}

void ZDL2_MainGame::clearShow() {
  SlotRound::clearShow();
  MysteryMgr->Clear();
  FaPurpleEfftMgr->Clear();
  FaFallMgr->Clear();
  Results->Clear();
}
