#include "games/slots/tessily/jp_game.h"

#include "app/config/game_error_code.h"
#include "games/slots/tessily/feature_bar_mgr.h"
#include "games/slots/tessily/main_game.h"

namespace TSL {

REGISTER_COMPONENT(TSL_JpGame)

void TSL_JpGame::join(const TSL_RecoverData& recovery) {
  stopAll();
  hide();
  m_iHitFeatureJpTimes_ = recovery.m_iFreeHitFeatureJPTimes;
  m_iTotalOpenTimes = recovery.m_iTotalOpenTimes;
  SetCoinNum(recovery.m_stFeatureJPGameData.m_vec_iCoinAmount);
  m_iRecoveredPicks = recovery.m_stFeatureJPGameData.m_iCurrentRunTimes;
  m_recovered.clear();
  if (recovery.m_iState != TSL_Protocol::GAME_STU_FEATUREJP || m_iRecoveredPicks == 0) return;
  if (m_iRecoveredPicks < 0 || m_iRecoveredPicks >= TSL_Protocol::kCoins) throw Error("no coin is left to pick");
  for (int32_t coin = 0; coin < TSL_Protocol::kCoins; ++coin)
    m_recovered.push_back(int32_t(recovery.m_vec_iFeatureJPMatrix.at(size_t(SetCoinID(coin)))));
}

void TSL_JpGame::take(const TSL_FeatureJPGameData& step) {
  if (!isPlain() && uint32_t(step.m_iCoinType) >= TSL_Protocol::COIN_NUM) throw Error("there is no such flower");
  m_FeatureJPGameData = step;
  SetCoinNum(step.m_vec_iCoinAmount);
}

void TSL_JpGame::SetCoinNum(const std::vector<uint32_t>& amounts) {
  for (size_t flower = 0; flower < amounts.size() && flower < TSL_Protocol::COIN_NUM; ++flower)
    m_coinsLeft[flower] = int32_t(amounts[flower]);
}

bool TSL_JpGame::isPlain() const { return isLowestBet(Round->totalBet()); }
bool TSL_JpGame::goesOn() const { return Round->play.m_iState == TSL_Protocol::GAME_STU_FEATUREJP; }

Routine TSL_JpGame::EnterJp(bool isInFreeGame) {
  for (co_await playOne(); goesOn(); co_await playOne()) {
    co_await seconds(1.5);
    Round->SndMgr->StopMusic();
    Round->SndMgr->Play("SE_ALARM_SHORT");
    co_await seconds(2);
    JpShowWin->HideJpWinPanel();
  }
  co_await seconds(2);
  JpShowWin->leave();
  if (isInFreeGame)
    start(_FadeOut(1.5));
  else
    co_await _FadeOut(0.5);
}

Routine TSL_JpGame::playOne() {
  const Ref<SlotBars> bars = Round->Bars;
  bars->bottom().SetWinMoneyNow(0);
  bars->SetBtnState(SlotBars::DISABLE);
  m_iFeatureJPRunTimes = 1;
  if (isPlain()) {
    const int32_t picks = m_iTotalOpenTimes;
    co_await exchange(0);
    countOff(picks);
  } else {
    co_await _waitStart();
    co_await pickCoins();
    countOff(m_iTotalOpenTimes);
    co_await _delayShowAllChicken();
  }
  co_await _delayShowWin();

  co_await bars->waitForTake();
  JpAddTimes->UpdateTimes(m_iHitFeatureJpTimes_);
  Round->_updUsrMoney();
  bars->bottom().SetWinMoneyRollingTime(1.5);
  bars->bottom().SetWinMoney(0);
  Round->SndMgr->Play("SE_TAKE", 0.95f);
}

// Coins fly up, and rain down from the middle outwards; the table comes out behind them.
Routine TSL_JpGame::_waitStart() {
  constexpr double kStep = 0.3;
  co_await seconds(1);
  m_goUpAnim->play();
  co_await seconds(kStep);
  Round->SndMgr->Play("SE_FEATUREJP_SHOW");
  m_uiaCoinFall[2]->play();
  co_await seconds(kStep);
  tween::fade(m_cvsGrpJp, 1, 1);
  for (const size_t i : {1, 3}) m_uiaCoinFall[i]->play();
  co_await seconds(kStep);
  for (const size_t i : {0, 4}) m_uiaCoinFall[i]->play();
  m_cvsGrpJp->object().setActive(true);
  m_goWheelRoot->alpha = 0;
  FeatureBarMgr->hideHighlights();
  JpEft->InitEgg();
  JpEft->ClearBoardAnim();
  co_await seconds(0.5);

  if (!m_recovered.empty()) {
    m_iFeatureJPRunTimes = m_iRecoveredPicks + 1;
    for (size_t coin = 0; const int32_t flower : std::exchange(m_recovered, {})) {
      if (uint32_t(flower) < TSL_Protocol::COIN_NUM) JpEft->m_vecJpEgg.at(coin)->OpenEgg(flower);
      ++coin;
    }
    co_await seconds(2.5);
  }
  Round->SndMgr->PlayBGM("BGM_FEATURE_JP");
}

Routine TSL_JpGame::pickCoins() {
  const int32_t picks = m_iTotalOpenTimes;
  do {
    if (std::ranges::all_of(JpEft->m_vecJpEgg, [](const Ref<PickJpEgg>& coin) { return coin->wasPicked(); })) break;
    JpEft->beginChoice();
    co_await until({JpEft.get(), &PickJpEft::isChosen});
    JpEft->SetEggBtnCanUse(false);
    co_await exchange(JpEft->chosen());
  } while (goesOn() && m_FeatureJPGameData.m_iCurrentRunTimes != picks);
}

Routine TSL_JpGame::exchange(int32_t coin) {
  using enum TSL_Protocol::Command;
  Round->ask(FEATURE_JPGAME_SPIN, FEATURE_JPGAME_SPIN, Round->counter(), m_iHitFeatureJpTimes_, m_iFeatureJPRunTimes,
             SetCoinID(coin));
  co_await Round->answer();
  if (!isPlain()) JpEft->OpenEgg(m_FeatureJPGameData.m_iCoinType);
  Round->ask(FEATURE_JPGAME_SETTLE, FEATURE_JPGAME_SETTLE, Round->counter());
  co_await Round->answer();
  ++m_iFeatureJPRunTimes;
}

void TSL_JpGame::countOff(int32_t picksOfCheck) {
  if (--m_iHitFeatureJpTimes_ == m_iHitFeatureJpTimes || m_FeatureJPGameData.m_iCurrentRunTimes != picksOfCheck) return;
  log::write(log::Warning, text::format("Feature Jp 總局數驗證錯誤, Server = {0}, Client = {1}",
                                        {m_iHitFeatureJpTimes, m_iHitFeatureJpTimes_}));
  if (!Round->Link->isLocal()) Round->tellOutOfStep(plexaslib::GameErrorCode::DISCONNECTED_TIMEOUT);
}

Routine TSL_JpGame::_delayShowAllChicken() {
  co_await seconds(1);
  co_await until({JpEft.get(), &PickJpEft::GetEggAllOpen});
  JpEft->CheckWin();
  co_await seconds(1.5);
  JpEft->SetOpenDark(m_FeatureJPGameData.m_iWinType);
  co_await seconds(0.25);
  JpEft->OpenRemainEgg(m_coinsLeft);
  co_await until({JpEft.get(), &PickJpEft::GetEggAllOpen});
  co_await seconds(1.5);
}

Routine TSL_JpGame::_delayShowWin() {
  const int32_t flower = m_FeatureJPGameData.m_iWinType, win = m_FeatureJPGameData.m_iFeatureJPWin;
  if (!isPlain()) JpShowWin->ShowHitCoinFly(flower, JpEft->picked(flower));
  co_await seconds(0.8);
  if (isPlain()) JpEft->hitBoard(MINI_NUM);
  JpShowWin->hit(flower);
  co_await seconds(0.8);
  JpShowWin->ShowJpWinPanel(flower, win);
  JpEft->ClearBoardAnim();
  Round->Bars->bottom().SetWinMoneyNow(win);
  co_await seconds(6);
}

Routine TSL_JpGame::_FadeOut(double delay) {
  co_await seconds(delay);
  Round->SndMgr->StopMusic();
  Round->SndMgr->PlayBGM("BGM_MAIN");
  hide();
  FeatureBarMgr->ResetFeatureBar(Round->totalBet());
  JpAddTimes->UpdateTimes(m_iHitFeatureJpTimes_);
}

void TSL_JpGame::hide() {
  JpShowWin->HideJpWinPanel();
  JpEft->ClearBoardAnim();
  tween::killOn(m_cvsGrpJp);
  m_cvsGrpJp->alpha = 0;
  m_cvsGrpJp->object().setActive(false);
  m_goWheelRoot->alpha = 1;
}

}  // namespace TSL
