#include "games/slots/crelix/main_game.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/crelix/feature_game.h"
#include "games/slots/crelix/feature_mgr.h"
#include "games/slots/crelix/feature_prize_pool_ctr.h"
#include "games/slots/crelix/jp_wheel_mgr.h"
#include "games/slots/crelix/result_show_mgr.h"
#include "games/slots/crelix/rules/local_server.h"
#include "games/slots/crelix/rules/tables.h"
#include "games/slots/crelix/wheel_mgr.h"

REGISTER_COMPONENT(Crelix777_MainGame)

namespace crelix {

using enum Crelix777_Protocol::Command;
using enum Crelix777_Protocol::GAME_STATE;

// This server's result is 0 when it has failed.
static CommandHead joinHead(GameLink::Command& reply) { return {.result = reply.ReadInt32() == 0}; }
static CommandHead answerHead(GameLink::Command& reply) {
  const auto head = reply.ReadObject<Crelix777_AckPackageHeader>();
  return {head.m_iResult == Crelix777_Protocol::ENUM_PACKAGE_RESULT_FAILED, head.m_iCommandCnt};
}

static int32_t checkedState(int32_t state) {
  if (state < ENUM_GAME_STATE_MAIN || state > ENUM_GAME_STATE_JP) throw Error("there is no such state");
  return state;
}

}  // namespace crelix

Crelix777_MainGame::Crelix777_MainGame() {
  using namespace crelix;
  rules.jackpotState = ENUM_GAME_STATE_JP;
  rules.limitsAreCredits = true;
  rules.jackpot = {JP_START, JP_SPIN, JP_SETTLE, JP_START, JP_SPIN, JP_SETTLE, BROADCAST_JP};
  rules.oddsSounds = {0, 1, 2, 5};
  m_seat.pagesClear = false;
}

// --- the protocol

void Crelix777_MainGame::connect() {
  using namespace crelix;
  Link->rules.head = &answerHead;
  Link->rules.ignoresRefusals = true;
  const Callback<void(int32_t)> giveUp{this, [this](int32_t) { Link->leaveWith(GameLink::errorText(0)); }};
  Link->on<Crelix777_JoinData>(JOIN_LOBBY_COMPLETE, {this, &Crelix777_MainGame::Recv_JoinLobbyComplete})
      .head(&joinHead)
      .refused(giveUp);
  onAnswer<Crelix777_ReelInfo, std::vector<Crelix777_FeatureReelInfo>>(REEL_INFO,
                                                                       {this, &Crelix777_MainGame::takeStrips})
      .refused(giveUp);
  onRawAnswer(MAIN_SPIN, {this, &Crelix777_MainGame::Recv_MainSpinAck}).refused({this, [this](int32_t) {
    chargeFailed(play.m_vecReelMatrix, GameLink::errorText(0));
  }});
  onAnswer<Crelix777_FeatureData>(FEATURE_SPIN, {FeatureGame.get(), &Crelix777_FeatureGame::takeFeatureSpin});
  onAnswer<Crelix777_OwnJPData>(CRELIXJP_SPIN, {FeatureGame.get(), &Crelix777_FeatureGame::takeWheelSpin});
  for (const auto settled : {MAIN_SETTLE, FEATURE_SETTLE, CRELIXJP_SETTLE})
    onAnswer<int32_t>(settled, {this, &Crelix777_MainGame::takeNextStatus});
  Link->store(BROADCAST_CRELIXJP, m_iOwnJPBoardValue)
      .head(&CommandHead::none)
      .then({this, &Crelix777_MainGame::refleshPrizePool});
  m_jackpot.convertStates = {this, &Crelix777_MainGame::JPConvertStates};
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(CHEAT, key); }});
  open(Crelix777_Protocol::kGameID, Crelix777_Protocol::kGameName, std::make_unique<Crelix777_LocalServer>());
}

void Crelix777_MainGame::requestSpin() {
  ask(crelix::MAIN_SPIN, crelix::MAIN_SPIN, counter(), int32_t(uint16_t(play.m_iBet)));
}

void Crelix777_MainGame::requestSettle() { ask(crelix::MAIN_SETTLE, crelix::MAIN_SETTLE, counter()); }

void Crelix777_MainGame::Recv_JoinLobbyComplete(const Crelix777_JoinData& join) {
  const Crelix777_ThemeSetting& theme = join.m_ThemeSetting;
  const Crelix777_Recover& round = join.m_RecoverData;
  for (const Crelix777_FeatureData& played : round.m_vec_oFeatureGameData)
    FeatureMgr.at(size_t(played.m_iFeatureType))->faceOf(played);
  play = {.m_iState = crelix::checkedState(round.m_iNextGameStatus),
          .m_iRecoveredBet = round.m_oMainGameData.m_iLineBetScore};
  openData(round.m_oMainGameData);
  room = {theme.m_iRatio,  theme.m_iMinBalanceScore, theme.m_iMaxBalanceScore, theme.m_vec_iBetScoreLv,
          theme.m_iJPMode, theme.m_vec_oJPLevel,     join.m_iJPBroadcast};
  m_join = join;
  beginCount(join.m_iIniCommandCnt, join.m_iResetCommandCnt);
  Link->count.first = 0;  // it goes round to 0
  ask(crelix::REEL_INFO, crelix::REEL_INFO, counter());
}

void Crelix777_MainGame::takeStrips(const Crelix777_ReelInfo& main,
                                    const std::vector<Crelix777_FeatureReelInfo>& small) {
  Reels->SetReelChain(crelix::stripsOf(
      {main.m_vec_iReel01, main.m_vec_iReel02, main.m_vec_iReel03, main.m_vec_iReel04, main.m_vec_iReel05}));
  for (size_t i = 0; i < small.size() && i < FeatureMgr.size(); ++i)
    FeatureMgr[i]->Reels->SetReelChain(
        crelix::stripsOf({small[i].m_vec_iReel01, small[i].m_vec_iReel02, small[i].m_vec_iReel03}));
  joinComplete();
}

void Crelix777_MainGame::Recv_MainSpinAck(GameLink::Command& reply) {
  const int32_t charge = reply.ReadInt32();
  if (reply.underrun()) return;
  if (charge != Crelix777_Protocol::ENUM_CHARGE_RESULT_SUCCESS) {
    _showError(charge);
    return spinRefused();
  }
  const auto data = reply.ReadObject<Crelix777_Data>();
  if (reply.underrun()) return;
  openData(data);
  answered();
}

void Crelix777_MainGame::openData(const Crelix777_Data& data) {
  if (data.m_iTotalWinScore < 0) throw Error("a win is below 0");
  play.m_vecReelMatrix = checked(crelix::fixReelMatrix(slot::kReels, slot::filled(data.m_vec_iReelData)));
  play.m_iTotalWin = data.m_iTotalWinScore;
  m_Data = data;
}

void Crelix777_MainGame::takeNextStatus(int32_t state) { takeState(crelix::checkedState(state)); }

int32_t Crelix777_MainGame::JPConvertStates(int32_t state) {
  using namespace crelix;
  play.m_iState = state;
  if (state == ENUM_GAME_STATE_JP) return pX_JpCtrlBase::JP_GAME;
  const bool isKnown =
      state >= ENUM_GAME_STATE_MAIN && state < ENUM_GAME_STATE_JP && state != ENUM_GAME_STATE_FEATURE_WILD;
  return isKnown ? pX_JpCtrlBase::MAIN_GAME : -1;
}

// --- the round

// The information page counts the features' tables as symbols after the seven, each with its top prize first.
void Crelix777_MainGame::setUp() {
  std::vector<std::vector<int32_t>> table = m_join.m_OddsInfo.bySymbol();
  for (const std::vector<int32_t>& odds : m_join.m_FeatureOddsInfo.byType())
    table.emplace_back(odds.rbegin(), odds.rend());
  InfoMgr->SetInfoOdds(table);
  const std::vector<int32_t>&bets = room.m_vecBetLevel, &shares = m_join.m_ThemeSetting.m_vec_iCrelixJPPersent;
  const size_t first = size_t(std::ranges::find_if(shares, [](int32_t share) { return share > 0; }) - shares.begin());
  const int32_t bet = first < bets.size() ? inCents(int64_t(bets[first]) * Crelix777_Protocol::kLines) : 0;
  InfoMgr->tell("least bet", {bet});
  for (const Ref<Crelix777_FeatureMgr>& small : FeatureMgr) small->resetFeatureSymbol();
  FeatureGame->JPWheelMgr->reset();
  SndMgr->PlayBGM("BGM_MAIN");
}

Routine Crelix777_MainGame::resume() {
  const bool isUnderWay = play.m_iState != crelix::ENUM_GAME_STATE_MAIN;
  Reels->SetEndFace(play.m_vecReelMatrix);
  for (const Crelix777_FeatureData& played : m_join.m_RecoverData.m_vec_oFeatureGameData) {
    Crelix777_FeatureMgr& small = *FeatureMgr[size_t(played.m_iFeatureType)];
    const int32_t win = isUnderWay ? played.m_iWinScore : 0;
    small.recoverSmallSlot(small.faceOf(played), win);
    play.m_iTotalWin += win;
  }
  if (isUnderWay) restoreRound();
  Bars->bottom().SetWinMoneyRollingTime(2);
  Link->ready();
  if (hasFeature()) {
    co_await playFeatures();
    co_await showTotal(true);
  }
  if (play.m_iState == rules.jackpotState) co_await jackpotGame();
}

void Crelix777_MainGame::onBetChanged() {
  for (const Ref<Crelix777_FeatureMgr>& small : FeatureMgr) small->hideFeatureWin();
}

void Crelix777_MainGame::onSpin() {
  for (const Ref<Crelix777_FeatureMgr>& small : FeatureMgr) small->resetFeatureSymbol();
}

bool Crelix777_MainGame::hasFeature() const {
  return play.m_iState != crelix::ENUM_GAME_STATE_MAIN && play.m_iState != crelix::ENUM_GAME_STATE_JP;
}

Routine Crelix777_MainGame::conclude() {
  requestSettle();
  co_await answer();
  if (play.m_iTotalWin >= 1) co_await showLines();
  const bool hadFeature = hasFeature();
  if (hadFeature) {
    Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
    SndMgr->Play("SE_F_BEGIN");
    Reels->allFeatureSymbolBlink();
    co_await seconds(SndMgr->lengthOf("SE_F_BEGIN"));
    co_await playFeatures();
  }
  co_await showTotal(hadFeature);
}

Routine Crelix777_MainGame::showLines() {
  const float odds = slot::winRate(m_Data.m_iTotalWinScore, m_Data.m_iTotalBetScore);
  const GameSoundMgr::Clip sound{"SE_MAIN_LINES", slot::tierOf(odds, rules.oddsSounds)};
  Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  Bars->count(play.m_iTotalWin, Purse::Rolling);
  Results->ShowResult(m_Data.m_vec_oMainGameLineData);
  if (m_Data.m_vec_oMainGameLineData.empty()) co_await seconds(0.2);
  SndMgr->Play(sound);
  co_await seconds(SndMgr->lengthOf(sound) + 0.5);
  Results->Clear();
}

Routine Crelix777_MainGame::playFeatures() {
  Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  SndMgr->StopMusic();
  SndMgr->PlayBGM("BGM_FEATURE");
  co_await FeatureGame->play();
  SndMgr->StopMusic();
  SndMgr->PlayBGM("BGM_MAIN");
}

// A panel lasts as long as its sound. Then it stays until the next spin, unless it is taken or auto spin goes on.
Routine Crelix777_MainGame::showTotal(bool hadFeature) {
  if (const int tier = WinMgr->tierOf(rate()); tier >= 0) {
    Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
    WinMgr->start(showBanner(tier, play.m_iTotalWin, true));
    co_await seconds(SndMgr->lengthOf(WinMgr->m_vecSound.at(size_t(tier))));
    if (hadFeature && !isAutoSpin()) {
      co_await Bars->clicked(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked);
      SndMgr->Play("SE_TAKE");
    }
    if (hadFeature || isAutoSpin()) WinMgr->Clear();
    showButtons(SlotBars::DISABLE);
  } else if (!isAutoSpin() && m_Data.m_iTotalWinScore > 0) {
    Results->startShowSeparateResult(m_Data.m_vec_oMainGameLineData);
  }
  _updUsrMoney();
  releaseBet();
}

Routine Crelix777_MainGame::jackpotGame() {
  co_await SlotRound::jackpotGame();
  SndMgr->StopMusic();
  SndMgr->PlayBGM("BGM_MAIN");
}

int32_t Crelix777_MainGame::ownJPPersent() const {
  return crelix::getOwnJPPersent(m_join.m_ThemeSetting, Bars->bottom().GetNowTotalBet());
}

void Crelix777_MainGame::refleshPrizePool() {
  const std::vector<std::vector<int32_t>> odds = m_join.m_FeatureOddsInfo.byType();
  for (const Ref<Crelix777_FeatureMgr>& small : FeatureMgr) {
    const bool isWild = small->m_iFeatureType == Crelix777_Protocol::ENUM_FEATURE_TYPE_WILD;
    small->m_FeaturePrizePoolCtr->refleshPrize(Bars->bottom().GetNowTotalBet(), odds.at(size_t(small->m_iFeatureType)),
                                               isWild ? crelix::ownJPShare(ownJPPersent(), m_iOwnJPBoardValue) : 0);
  }
}

void Crelix777_MainGame::clearShow() {
  SlotRound::clearShow();
  Results->Clear();
}
