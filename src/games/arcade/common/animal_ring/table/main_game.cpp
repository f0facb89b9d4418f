#include "games/arcade/common/animal_ring/table/main_game.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

namespace animal_ring {
namespace {

class LocalSever : public LocalServer {
 public:
  explicit LocalSever(std::map<uint8_t, std::string> requests) {
    for (const auto& [type, name] : requests) on<>(type, [line = "◆ recv " + name] { log::write(log::Warning, line); });
  }
  void join() override {}
};

}  // namespace

std::unique_ptr<LocalServer> MainGame::offlineServer(std::map<uint8_t, std::string> requests) {
  return std::make_unique<LocalSever>(std::move(requests));
}

void MainGame::onStart() {
  constexpr float kWordSize = 28, kWordTime = 0.9f;
  TopBar->SetAllBtnsDisable(true);
  TopBar->SetHomeBtnClickedCB({link.get(), &GameLink::leaveForLobby});
  TopBar->SetInfoBtnClickedCB({this, [this] { SndMgr->Play("_infoPage"), InfoPagePanelRoot->OnInfoToggle(); }});
  InfoPagePanelRoot->SetInfoPage(0);
  SndMgr->spoken.add({this, [this](const std::string& words) {
                        caption->show(words, {}, {0.05f, 0.04f, 0.25f}, kWordSize, kWordTime);
                      }});
  m_stateBetting->panelIn.add({m_statePlay->stage.get(), &AnimalStageControl::AllAnimalAnimPhaseOne});
  link->left.add({this, [this] { stop(GAME_STATE_EXIT); }});
  link->rules.head = &CommandHead::none;
  open();
}

void MainGame::stop(QuorrelProtocol::EM_GAME_STATE state) {
  clearTable();
  enterState(state);
  forget();
}

void MainGame::clearTable() {
  stopAll();
  cancelInvokes();
  TopBar->purse.end();
  m_stateBetting->close();
  m_betBarMgr->setStatus(betting::BarStatus::UNABLE);
  BetPanel->ClosePanel();
  m_statePlay->ClearNewTurn();
  m_statePlay->stage->SetStop();
  closeResult(false);
}

void MainGame::enterRoom(const RoomLimits& limits, const std::vector<UnitType>& units, const PreviousRounds& before) {
  data = {limits, before.m_preTurnListColor, before.odds};
  pX_RatioCtrl::Instance().Ratio(limits.m_iMoneyRatio);
  m_stateBetting->joined(data);
  m_stateBetting->showTotal(0);
  m_betBarMgr->setBetUnit(units);
  BetPanel->_historyList = before.m_preTurnHistory;
  TopBar->SetAllBtnsDisable(false);
  link->ready();
}

void MainGame::enterState(QuorrelProtocol::EM_GAME_STATE state) {
  m_iStu = state;
  TimeOutChk->Stop();
}

void MainGame::beginBetting() {
  enterState(GAME_STATE_BETTING);
  result->ClearResource();
  m_statePlay->ClearNewTurn();
  m_statePlay->bonusGame->SetBetting();
  m_statePlay->stage->ChangeAnimalLight_Dark(data.m_preTurnListColor);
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
  enterState(GAME_STATE_PLAY);
  TimeOutChk->StartCD(kLongestShow, betting::TimeOutChk::DEF_DELAY_SPIN_WAIT_ADD, "SpinState");
  if (data.m_bFinalBetErr) {
    m_stateBetting->showTotal(0);
    m_betBarMgr->showBetResultMsg(false, false);
  } else {
    m_betBarMgr->unShowBetResultMsg();
  }
  co_await m_statePlay->show(data.m_prizeInfo, data.m_preTurnListColor);
}

void MainGame::showResult() {
  constexpr const char* kMusic[] = {"_ResultBGM_NoWin", "_ResultBGM_YouWin", "_ResultBGM_BigWin", "_ResultBGM_MegaWin"};
  enterState(GAME_STATE_SETTLE);
  SndMgr->silence();
  m_betBarMgr->m_TableGameBarMgr->SetWinMoneyNow(data.moneyOf(std::max(data.m_iTotalWin, 0)));
  SndMgr->PlayBGM(kMusic[data.band()]);
  result->ShowResult(data);
}

Routine MainGame::moveWin(float rollTime) {
  constexpr float kCreditRollTime = 0.8f;
  m_betBarMgr->m_TableGameBarMgr->SetWinMoneyRollingTime(rollTime);
  m_betBarMgr->m_TableGameBarMgr->SetWinMoney(0);
  TopBar->SetMoneyRollingTime(kCreditRollTime);
  TopBar->purse.count(data.moneyOf(data.m_iTotalWin), Purse::Rolling);
  co_await seconds(rollTime);
}

void MainGame::closeResult(bool goesOn) {
  m_betBarMgr->unShowBetResultMsg();
  result->ClearResource();
  SndMgr->silence();
  if (goesOn) SndMgr->PlayBGM();
}

}  // namespace animal_ring
