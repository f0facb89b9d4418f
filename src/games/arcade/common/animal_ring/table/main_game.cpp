#include "games/arcade/common/animal_ring/table/main_game.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

namespace animal_ring {

void MainGame::onStart() {
  constexpr float kWordSize = 28, kWordTime = 0.9f;
  InfoPagePanelRoot->SetInfoPage(0);
  SndMgr->spoken.add({this, [this](const std::string& words) {
    caption->show(words, {}, {0.05f, 0.04f, 0.25f}, kWordSize, kWordTime);
  }});
  m_stateBetting->panelIn.add({m_statePlay->stage.get(), &AnimalStageControl::AllAnimalAnimPhaseOne});
  cheatKeys->chosen.set({join.get(), &Join::Send_Cheat});
  InfoPagePanelRoot->closed.add({this, [this] { SndMgr->Play("_infoPage"); }});
  RoundGame::onStart();
}

void MainGame::onInfoClick() {
  SndMgr->Play("_infoPage");
  InfoPagePanelRoot->OnInfoToggle();
}

Routine MainGame::setUp() {
  pX_RatioCtrl::Instance().Ratio(data().m_ThemeSetting.m_iMoneyRatio);
  m_stateBetting->joined();
  m_stateBetting->showTotal(0);
  m_betBarMgr->setBetUnit(join->units);
  BetPanel->_historyList = join->history;
  co_return;
}

void MainGame::clear() {
  cancelInvokes();
  m_stateBetting->close();
  m_betBarMgr->setStatus(betting::BarStatus::UNABLE);
  BetPanel->ClosePanel();
  m_statePlay->ClearNewTurn();
  m_statePlay->stage->SetStop();
  closeResult(false);
}

void MainGame::beginBetting() {
  enter(GAME_STATE_BETTING);
  result->ClearResource();
  m_statePlay->ClearNewTurn();
  m_statePlay->bonusGame->SetBetting();
  m_statePlay->stage->ChangeAnimalLight_Dark(data().m_preTurnListColor);
  m_stateBetting->open();
}

Routine MainGame::AnimalStageRotate(float delay) {
  m_statePlay->background->StopBetting();
  co_await seconds(delay);
  BetPanel->ClosePanel();
  m_statePlay->stage->AllAnimalAnimOff();
  m_statePlay->stage->SetVirtualPlay();
  SndMgr->Play("_goodLuck");
  replay(*GoodLuckWordObj);
}

Routine MainGame::showDrawing() {
  constexpr float kLongestShow = 600;
  SndMgr->StopMusic();
  enter(GAME_STATE_PLAY);
  TimeOutChk->StartCD(kLongestShow, betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  if (round().m_bFinalBetErr) {
    m_stateBetting->showTotal(0);
    m_stateBetting->betResult->ShowBetResult(false);
  } else {
    m_stateBetting->betResult->close();
  }
  co_await m_statePlay->show(data().m_prizeInfo, data().m_preTurnListColor);
}

void MainGame::showResult() {
  constexpr const char* kMusic[] = {"_ResultBGM_NoWin", "_ResultBGM_YouWin", "_ResultBGM_BigWin", "_ResultBGM_MegaWin"};
  enter(GAME_STATE_SETTLE);
  SndMgr->silence();
  m_betBarMgr->m_TableGameBarMgr->SetWinMoneyNow(data().moneyOf(std::max(data().m_iTotalWin, 0)));
  SndMgr->PlayBGM(kMusic[data().band()]);
  result->ShowResult(data());
}

Routine MainGame::moveWin(float rollTime) {
  constexpr float kCreditRollTime = 0.8f;
  m_betBarMgr->m_TableGameBarMgr->SetWinMoneyRollingTime(rollTime);
  m_betBarMgr->m_TableGameBarMgr->SetWinMoney(0);
  TopBar->SetMoneyRollingTime(kCreditRollTime);
  TopBar->purse.count(data().moneyOf(data().m_iTotalWin), Purse::Rolling);
  co_await seconds(rollTime);
}

void MainGame::closeResult(bool goesOn) {
  m_stateBetting->betResult->close();
  result->ClearResource();
  SndMgr->silence();
  if (goesOn) SndMgr->PlayBGM();
}

}  // namespace animal_ring
