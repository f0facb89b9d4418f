#include "games/slots/tessily/main_game.h"

#include "app/text/text_localizer.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/tessily/feature_bar_mgr.h"
#include "games/slots/tessily/feature_wild_mgr.h"
#include "games/slots/tessily/feature_win_mgr.h"
#include "games/slots/tessily/free_game.h"
#include "games/slots/tessily/golden_jp_pool.h"
#include "games/slots/tessily/jp_game.h"
#include "games/slots/tessily/result_show_mgr.h"

namespace TSL {

REGISTER_COMPONENT(TSL_MainGame)

using enum TSL_Protocol::Command;
using enum TSL_Protocol::State;

constexpr int32_t kKindChannel = 7;

TSL_MainGame::TSL_MainGame() {
  rules.freeStartState = GAME_STU_FREESTART;
  rules.freeState = GAME_STU_FREEGAME;
  rules.jackpotState = GAME_STU_JPGAME;
  rules.limitsAreCredits = true;
  rules.wheelRaisesBet = false;
  rules.jackpot = {JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, BROADCAST_JP};
  rules.quietChannels = {kKindChannel};
}

// --- coming in

void TSL_MainGame::setUp() {
  std::vector<std::vector<int32_t>> odds;
  for (const TSL_SymbolOdds& row : m_GameSetting.m_vecMainSymbolOdds) odds.push_back(row.m_vecOdds);
  InfoMgr->SetInfoOdds(odds);
  tellBets();
  if (!SndMgr->isBGMPlaying()) SndMgr->PlayBGM("BGM_MAIN");
  FreeGame->reset();
  FreeGame->FreeSelectMgr->setTimes(m_GameSetting.m_vecFreeGameTimes);
  FeatureWinMgr->Clear();
  FeatureWildMgr->Clear(m_ReelInfo.m_vec_stMainReel);
  Reels->showGolden(m_vecCopyForMainFace_Golden);
  GoldenJpPool->join(m_GameSetting, room.m_vecBetLevel.empty() ? 1 : room.m_vecBetLevel.back());
  resetBoards();
  JpAddTimes->UpdateTimes(JpGame->m_iHitFeatureJpTimes_);
  m_bRecover = true;
  m_iJoinedIn = play.m_iState;
}

// From which total bets on there are the coin game's jackpots and the golden pool.
void TSL_MainGame::tellBets() {
  const auto bet = [](int level) { return inCents(int64_t(level) * TSL_Protocol::kLines); };
  InfoMgr->tell("golden pool", {bet(2)});
  InfoMgr->tell("flowers", {bet(2), bet(3), bet(4)});
  GoldenJpPool->m_goLock->first<TextLocalizerUI>()->tell({bet(2)});
  for (int level = 1; const Ref<TSL_FeatureBarCtr>& board : FeatureBarMgr->m_vecImgTweenCtr)
    board->m_goLocked->first<TextLocalizerUI>()->tell({bet(level++)});
}

Routine TSL_MainGame::resume() {
  if (play.m_iState != GAME_STU_FEATUREJP) {
    co_await SlotRound::resume();
    co_return;
  }
  Bars->bottom().SetWinMoneyRollingTime(2);
  JpAddTimes->OpenAddJP(JpGame->m_iHitFeatureJpTimes_);
  play.m_vecReelMatrix = play.m_vecCopyForMainFace;
  restoreRound();
  resetBoards();
  Link->ready();
  co_await coinGames();
  if (play.m_iState == rules.jackpotState) co_await jackpotGame();
}

// --- the boards

void TSL_MainGame::resetBoards() {
  FeatureBarMgr->ResetFeatureBar(totalBet());
  GoldenJpPool->SetBoard(totalBet());
  GoldenJpPool->SetTSLFeauteJpBoard(totalBet());
}

void TSL_MainGame::onRest() {
  if (std::exchange(m_bRecover, false)) resetBoards();
}

void TSL_MainGame::followBet() {
  if (GoldenJpPool->SetTSLFeauteJpBoard(totalBet())) FeatureBarMgr->ResetFeatureBar(totalBet());
}

// --- a spin

Routine TSL_MainGame::beforeStop() {
  _updUsrMoney();
  if (Reels->feature.m_iFeatureLine == slot::kReels) GoldenJpPool->HitGoldenPool(Reels->feature.m_iFeatureWin);
  return FeatureWildMgr->ShowFeatureWild(true);
}

Routine TSL_MainGame::conclude() {
  const Feature feature = Reels->feature;
  requestSettle();
  co_await answer();
  beginResult(m_iMainWin, false);
  if (m_iMainWin > 0) {
    Bars->bottom().AddWinMoneyNow(m_iMainWin);
    Bars->count(play.m_iTotalWin);
    const bool isFollowed = play.m_iState == GAME_STU_FREESTART || play.m_iState == GAME_STU_FEATUREJP;
    co_await showLineWins(isFollowed || feature.wins() || isAutoSpin());
  }
  if (feature.wins()) {
    closeCheer();
    co_await showFeatureWin({this, [this] { Bars->bottom().AddWinMoneyNow(Reels->feature.m_iFeatureWin); }},
                            "BGM_MAIN");
    SndMgr->StopSoundByOrder(kKindChannel);
  }

  if (play.m_iState == GAME_STU_FEATUREJP) {
    co_await coinGames();
  } else if (play.m_iState == GAME_STU_FREESTART) {
    co_await playFreeGames(false);
  } else {
    if (feature.wins() && WinMgr->tierOf(rate()) >= 0) co_await seconds(1);
    co_await showYouWin();
  }
  _updUsrMoney();
  releaseBet();
}

void TSL_MainGame::beginResult(int32_t lineWin, bool isFree) {
  const float times = slot::winRate(lineWin, play.m_iTotalBet);
  FeatureWildMgr->Clear(isFree ? m_ReelInfo.m_vec_stFreeReel : m_ReelInfo.m_vec_stMainReel);
  if (lineWin < 1) return Reels->ResultShowMgr->stopPreviews();
  closeCheer();
  MoreMsg->ShowMsg(times);
  invoke({this, &TSL_MainGame::closeCheer}, rules.cheerTime);
  SndMgr->Play(times >= 10 ? "SE_WIN_BIG_ODDS" : times >= 5 ? "SE_WIN_MIDDLE_ODDS" : "SE_WIN_SMALL_ODDS");
}

Routine TSL_MainGame::showLineWins(bool isBrief) {
  return Reels->ResultShowMgr->showWins(play.m_vecReelMatrix, play.m_vecLineInfo, play.m_iTotalWin, play.m_iTotalBet,
                                        isBrief);
}

Routine TSL_MainGame::showFeatureWin(Callback<void()> AddMoney, std::string music) {
  co_await FeatureWinMgr->SetWinType(std::move(AddMoney));
  GoldenJpPool->RecoverRolling();
  Reels->showGolden(Reels->feature.m_vecGoldMatrix_Af);
  SndMgr->StopSoundByOrder(TSL_FeatureWinMgr::kChannel);
  if (!SndMgr->isBGMPlaying()) SndMgr->PlayBGM(music);
}

// --- what follows it

Routine TSL_MainGame::coinGames() {
  closeCheer();
  SndMgr->StopMusic();
  co_await JpGame->EnterJp(false);
  JpAddTimes->CloseAddJP();
  if (play.m_iState == GAME_STU_FREESTART) Bars->bottom().SetWinMoneyNow(play.m_iTotalWin);
  _updUsrMoney();
  co_await seconds(1);
  if (play.m_iState == GAME_STU_FREESTART) co_await playFreeGames(false);
}

Routine TSL_MainGame::freeGames(bool isRecovered) {
  Reels->SetReelChain(m_ReelInfo.m_vec_stFreeReel);
  SndMgr->Play("SE_ALARM_SHORT");
  SndMgr->StopMusic();
  Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  Bars->SetAllBtnsDisable(true);
  const bool isBack = m_bRecover && m_iJoinedIn != GAME_STU_FEATUREJP;
  if (isBack) resetBoards();  // for the bet that the bar had lowered
  if (isBack && !isRecovered) Bars->bottom().SetWinMoneyNow(m_iMainWin);
  if (!isBack) co_await seconds(2);
  Bars->hideTurboPanel(true);
  Bars->bottom().SetWinMoneyRollingTime(1.5);
  co_await FreeGame->play(isRecovered);
}

void TSL_MainGame::showMainFace() {
  play.m_vecReelMatrix = play.m_vecCopyForMainFace;
  Reels->SetReelChain(m_ReelInfo.m_vec_stMainReel);
  Reels->SetEndFace(play.m_vecReelMatrix);
  Reels->showGolden(m_vecCopyForMainFace_Golden);
}

}  // namespace TSL
