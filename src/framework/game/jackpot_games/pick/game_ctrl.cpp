#include "framework/game/jackpot_games/pick/game_ctrl.h"

#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot_games/pick/count_down_hnd.h"
#include "framework/game/jackpot_games/pick/goal_bar_mgr.h"
#include "framework/game/jackpot_games/pick/join.h"
#include "framework/game/jackpot_games/pick/sound_mgr.h"
#include "framework/game/jackpot_games/pick/title_mgr.h"
#include "framework/game/jackpot_games/pick/treasure_mgr.h"

REGISTER_COMPONENT(QMR_JpGameCtrl)

namespace {

[[maybe_unused]] const bool kPickGameIsKnown = [] {
  using Va2::Common::Command;
  pX_JpCtrlMgr::add(QMR_Join::kJpMode, {.controller = [] {
    return Ref<pX_JpCtrlBase>(QMR_JpGameCtrl::Instance());
  }, .setProtocol = [](const pX_JpCtrlMgr::Protocol& numbers) {
    QMR_Join& join = QMR_Join::Instance();
    join.U2G_JPGAME_START_REQ = numbers.StartReq;
    join.U2G_JPGAME_SPIN_REQ = numbers.SpinReq;
    join.U2G_JPGAME_SETTLE_REQ = numbers.SettleReq;
  }, .start = [](Command& c) { QMR_Join::Instance().Recv_JpStartAck(c); }, .spin = [](Command& c) {
    QMR_Join::Instance().Recv_JpSpinAck(c);
  }, .settle = [](Command& c) { QMR_Join::Instance().Recv_JpSettleAck(c); }, .broadcast = [](Command& c) {
    QMR_Join::Instance().Recv_BroadcastJpAck(c);
  }});
  return true;
}();

}  // namespace

Ref<QMR_JpGameCtrl> QMR_JpGameCtrl::Instance() {
  if (!m_Instance) m_Instance = place("jackpots/PX_Quenmar").first<QMR_JpGameCtrl>();
  return m_Instance;
}

void QMR_JpGameCtrl::onCreate() {
  if (!m_Instance) m_Instance = this;
  m_goMainCntr->setActive(false);
  for (const Ref<QMR_UISymbolHnd>& symbol : m_TreasureMgr->m_vecSymbolHnd)
    symbol->m_cbOnBtnPressed = {this, &QMR_JpGameCtrl::_onSymbolBtn};
  m_JpTitleMgr->m_cbTakePressed = {this, &QMR_JpGameCtrl::_onTakePress};
}

void QMR_JpGameCtrl::onDestroy() { QMR_Join::Release(); }

void QMR_JpGameCtrl::Init(Ref<PX_SlotBar> bar, const std::vector<pX_PJPLevel>& levels,
                          const std::vector<int32_t>& values) {
  join(bar, levels, values);
}

void QMR_JpGameCtrl::Init(Ref<PX_U_GameDownBar> bar, const std::vector<pX_PJPLevel>& levels,
                          const std::vector<int32_t>& values) {
  join(bar, levels, values);
}

void QMR_JpGameCtrl::join(Ref<SpinBar> bar, const std::vector<pX_PJPLevel>& levels,
                          const std::vector<int32_t>& values) {
  if (m_game.running()) {
    stopAll();
    clear();
    m_SndMgr->Stop();
    giveBarBack();
    enter(NONE);
  }
  m_JpTitleMgr->setSlotBarUI(bar);
  setUpBoard(bar, levels, values);
  QMR_Join& join = QMR_Join::Instance();
  join.cbJpStartAck = {this, [this] { m_bRecvStartAck = true; }};
  join.cbJpSpinAck = {this, [this] { m_bRecvSpinAck = true; }};
  join.cbJpSettleAck = {this, [this] {
    const int32_t next = QMR_GameData::Instance().m_iNextStatus;
    m_bRecvSettleAck = next == JP_GAME || next == MAIN_GAME;
  }};
  join.cbBroadcastJpAck = {this, &QMR_JpGameCtrl::onBroadcastJpAck};
}

void QMR_JpGameCtrl::onBroadcastJpAck() {
  if (m_sStu < WAIT_SPIN_ACK || m_sStu == EXIT) JpBoardMgr->SetJpValues(QMR_GameData::Instance().m_vecJPValues, false);
}

void QMR_JpGameCtrl::JpGameStart() {
  if (!m_bar) return log::write(log::Failure, "Please call Init first!!");
  stopAll();
  m_game = start(QuenmarStart());
}

void QMR_JpGameCtrl::enter(State state) {
  m_sStu = state;
  jackpot::trace("######### " + std::string(enumName(state)) + " #########");
}

Routine QMR_JpGameCtrl::QuenmarStart() {
  const QMR_GameData& data = QMR_GameData::Instance();
  enter(NONE);
  m_SndMgr->Play(m_SndMgr->JP_TRANS);
  co_await m_JpTitleMgr->showTitle();

  m_goMainCntr->setActive(true);
  m_GoalBarMgr->init();
  m_TreasureMgr->init();
  JpBoardMgr->clear();
  JpBoardMgr->m_vecCB.add({m_GoalBarMgr.get(), &QMR_GoalBarMgr::updJpValue});
  m_iWaterLever = 0;
  m_JpTitleMgr->fadeOutBk();
  do {
    co_await beginLevel();
    do {
      co_await pick();
      co_await collect();
      co_await settle();
    } while (data.m_iNextStatus == JP_GAME && data.m_iCurLvRemainingJPTimes != 0);
  } while (data.m_iNextStatus == JP_GAME);
  co_await showWin();

  clear();
  showCredit();
  enter(EXIT);
}

Routine QMR_JpGameCtrl::beginLevel() {
  enter(WAIT_START_ACK);
  co_await ask([] { QMR_Join::Instance().Send_JpStartReq(); }, &m_bRecvStartAck);
  const int32_t level = QMR_GameData::Instance().m_iCurJPLevel;
  m_SndMgr->PlayMusic(m_SndMgr->JP_BG.at(size_t(level)));
  m_TreasureMgr->showPicksLeft(QMR_TreasureMgr::kPicks);
  m_GoalBarMgr->setGoal(QMR_GameData::Instance().m_iJPTargetScores, level, false);
  if (level > 0) m_SndMgr->Play(m_SndMgr->JP_ARROR);
  co_await m_TreasureMgr->setSymbolReady(level, level == 0);
}

Routine QMR_JpGameCtrl::pick() {
  enter(WAIT_CLICK);
  m_btnHndClicked = {};
  m_TreasureMgr->setSymbolBtnStatus(QMR_UISymbolHnd::CAN_CLICK);
  m_TreasureMgr->m_CDHnd->StartCD(DEF_CD_TIME, {this, [this] { _onSymbolBtn(m_TreasureMgr->anyClosed()); }});
  co_await until([this] { return bool(m_btnHndClicked); });

  enter(WAIT_SPIN_ACK);
  start(pickSounds());
  co_await ask([place = m_btnHndClicked->m_index] { QMR_Join::Instance().Send_JpSpinReq(place); }, &m_bRecvSpinAck);
}

void QMR_JpGameCtrl::_onSymbolBtn(QMR_UISymbolHnd& symbol) {
  if (m_sStu != WAIT_CLICK || m_btnHndClicked) return;
  m_btnHndClicked = symbol;
  m_TreasureMgr->m_CDHnd->clear();
  m_TreasureMgr->setSymbolBtnStatus(QMR_UISymbolHnd::LOCK_Btn);
}

Routine QMR_JpGameCtrl::pickSounds() {
  constexpr int32_t kChannel = 2, kTimes = 7;
  m_SndMgr->Play(m_SndMgr->JP_PICK_1);
  co_await seconds(1.8);
  for (int32_t i = 0; i < kTimes; ++i) {
    m_SndMgr->PlaySoundByOrder(kChannel, m_SndMgr->JP_PICK_2, 0.5f);
    co_await seconds(0.15);
  }
}

Routine QMR_JpGameCtrl::collect() {
  const QMR_GameData& data = QMR_GameData::Instance();
  enter(WAIT_SHOW_REMAIN_RESULT);
  m_TreasureMgr->showPicksLeft(data.m_iCurLvRemainingJPTimes);
  co_await m_btnHndClicked->showClickOpen(data.m_iThisJPScores);
  m_SndMgr->Play(m_SndMgr->JP_SCORE_1);
  co_await m_TreasureMgr->showScoreEfft(m_btnHndClicked->object().pos());

  m_SndMgr->Play(m_SndMgr->JP_SCORE_2);
  m_GoalBarMgr->setPower(data.m_iCurLvAccumulateJPScores, false);
  if (data.m_iCurLvAccumulateJPScores >= data.m_iJPTargetScores && data.m_iCurJPLevel != QMR_GameData::kLevels - 1)
    m_GoalBarMgr->m_GlArrwHnd->showAlphaArrow();
  co_await m_GoalBarMgr->rollGoalValue(data.m_iCurLvAccumulateJPScores);

  enter(WAIT_SEND_SETTLE_REQ);
  co_await m_TreasureMgr->setScoresMap(data.m_vecCurLvJPScoresMap, data.m_iCurLvRemainingJPTimes > 0);
}

Routine QMR_JpGameCtrl::settle() {
  enter(WAIT_SETTLE_ACK);
  co_await ask([] { QMR_Join::Instance().Send_JpSettleReq(); }, &m_bRecvSettleAck);
}

Routine QMR_JpGameCtrl::showWin() {
  const int32_t type = QMR_GameData::Instance().m_iFinalWinJPType, win = QMR_GameData::Instance().m_iFinalJPWin;
  enter(SHOW_YOU_WIN);
  BarHost::get().countApart(inCents(win));
  if (type != -1) {
    JpBoardMgr->SetJpWinValue(type, win);
    m_SndMgr->PlayMusic(m_SndMgr->JP_WIN.at(size_t(type)));
  }
  co_await m_JpTitleMgr->showYouWin(win, type);

  enter(WAIT_TAKE_PRESS);
  m_bTakePressed = false;
  m_JpTitleMgr->setTakeEnable(true);
  while (!m_bTakePressed) co_await frame();
}

void QMR_JpGameCtrl::_onTakePress() {
  m_bTakePressed = true;
  m_SndMgr->Stop();
}

void QMR_JpGameCtrl::onUpdate() {
  if (!m_goMainCntr->activeSelf() || !m_GoalBarMgr->hasReached(m_iWaterLever)) return;
  m_SndMgr->Play(m_SndMgr->JP_MINI);
  m_GoalBarMgr->showAwardFrame(m_iWaterLever++);
}

void QMR_JpGameCtrl::clear() {
  m_JpTitleMgr->clear();
  m_GoalBarMgr->clear();
  m_TreasureMgr->init();
  JpBoardMgr->clear();
  JpBoardMgr->m_vecCB.remove({m_GoalBarMgr.get(), &QMR_GoalBarMgr::updJpValue});
  m_goMainCntr->setActive(false);
}
