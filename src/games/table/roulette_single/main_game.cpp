#include "games/table/roulette_single/main_game.h"

#include "app/config/common_string_table.h"
#include "app/top/top_view_model.h"
#include "games/table/roulette_single/rules/local_server.h"

REGISTER_COMPONENT(RLSP_MainGame)

using enum pX29_Protocol::Command;
using plexaslib::CommonStringTable;

void RLSP_MainGame::onStart() {
  TopBar->SetAllBtnsDisable(true);
  TopBar->SetHomeBtnClickedCB({link.get(), &GameLink::leaveForLobby});
  TopBar->SetInfoBtnClickedCB({UIMgr.get(), &RL_UIMgr::onInfoClick});
  m_txtWomanPlaceBets->text = CommonStringTable::GetMsg(CommonStringTable::SYS_PLACE_YOUR_BETS);
  bets->seat.take(*link, *TopBar, bets->book());
  bets->confirmed.add({this, &RLSP_MainGame::_send_BET_REQ});
  pX_TableGameBar::Instance().TakeEvent.set({this, [this] { m_isTaken |= !UIMgr->showsInfo(); }});
  link->left.add({this, &RLSP_MainGame::stop});

  link->rules.head = &CommandHead::none;
  link->on<pX29_ThemeSetting, pX29_RecordInfo>(ROU_SP_G2U_JOIN_LOBBY_COMPLETE,
                                               {this, &RLSP_MainGame::Recv_JoinLobbyComplete})
      .head([](GameLink::Command& command) {
    const int32_t result = CommandHead::withResult(command).result;
    return CommandHead{.result = result == pX29_Protocol::kJoined ? 0 : result == 0 ? -1 : result};
  });
  link->on<pX29_DrawAck>(ROU_SP_G2U_DRAW_ACK, {this, &RLSP_MainGame::Recv_DrawAck});
  link->on<int32_t>(ROU_SP_G2U_CHARGE_FAILED, {this, &RLSP_MainGame::Recv_ChargeFailed});
  link->on<int32_t, pX29_RecordInfo>(ROU_SP_G2U_SETTLE_ACK, {this, &RLSP_MainGame::Recv_SettleAck});
  link->open(pX29_Protocol::kGameID, pX29_Protocol::kGameName, std::make_unique<RouletteSP_LocalSever>());
}

void RLSP_MainGame::stop() {
  stopAll();
  cancelInvokes();
  bets->seat.rest();
  UIMgr->clear();
  TopBar->purse.end();
}

// --- commands

void RLSP_MainGame::Recv_JoinLobbyComplete(const pX29_ThemeSetting& room, const pX29_RecordInfo& record) {
  stop();
  m_RecordInfo = record;
  UIMgr->HistoryMgr->updateData_History(record.m_vecGameHistory);
  UIMgr->enterRoom(room, RL_BetBarBtnMgr::unitsOf(room.m_iMinBet, ""));
  TopBar->SetAllBtnsDisable(false);
  link->ready();
  start(playRounds());
}

void RLSP_MainGame::_send_BET_REQ() {
  UIMgr->hidePanels();
  if (!bets->_isOverMinTotalBet()) return bets->seat.giveBack();
  UIMgr->hidePrompt();
  showTitle(false);
  bets->seat.rest();
  bets->book().remember();
  m_iTotalBet = int32_t(bets->book().total());
  TopBar->purse.begin();
  const auto [ids, amounts] = roulette_table::BetLists<int32_t>::of(bets->book().bets());
  link->request(ROU_SP_U2G_BET_REQ, m_iTotalBet, ids, amounts)
      .answeredBy({ROU_SP_G2U_DRAW_ACK, ROU_SP_G2U_CHARGE_FAILED});
  UIMgr->SndMgr->Play("SE_CONFIRM");
}

void RLSP_MainGame::Recv_DrawAck(const pX29_DrawAck& draw) {
  if (m_iTotalBet == 0 || m_Draw) return;  // nobody has asked for it
  if (!draw.makesSense()) throw Error("The wheel can't show this draw");
  UIMgr->HistoryMgr->addNewBall(draw.m_iBallNum);
  m_Draw = draw;
}

void RLSP_MainGame::Recv_ChargeFailed(int32_t reason) {
  if (m_iTotalBet == 0 || m_Draw) return;
  m_iTotalBet = 0;
  bets->seat.giveBack();
  TopBar->purse.end();
  bets->seat.open();
  TopViewModel::Tell(
      text::format("{0}\n({1})", {CommonStringTable::GetMsg(CommonStringTable::SYS_CONFIRM_FAILURE), reason}));
}

void RLSP_MainGame::SendSettleReq() { link->request(ROU_SP_U2G_SETTLE_REQ, m_iTotalBet, m_Draw->m_iBallNum); }

void RLSP_MainGame::Recv_SettleAck(int32_t totalWin, const pX29_RecordInfo& record) {
  m_iTotalWin = std::max(totalWin, 0);
  m_RecordInfo = record;
}

// --- the round

Routine RLSP_MainGame::playRounds() {
  while (true) {
    co_await stateBetting();
    co_await statePlay();
    co_await stateResult();
  }
}

void RLSP_MainGame::showTitle(bool isShown) {
  for (const Ref<Object>& part : {m_goPlaceWithTitle, m_goTitleBlackBG}) {
    part->setActive(isShown);
    part->get<FadeTween>()->reset();
    part->get<FadeTween>()->play();
  }
}

Routine RLSP_MainGame::stateBetting() {
  constexpr int kRoundsATitle = 10;
  constexpr float kWheelMusicVolume = 0.6f;
  m_iTotalBet = 0;
  m_Draw.reset();
  const bool hasTitle = m_iPlayTimes++ % kRoundsATitle == 0;
  showTitle(hasTitle);
  if (!hasTitle) UIMgr->showPrompt(CommonStringTable::SYS_PLACE_YOUR_BETS);
  UIMgr->beginRound(m_RecordInfo.m_vecHotBall, m_RecordInfo.m_vecColdBall);
  bets->seat.open();

  co_await until([this] { return m_Draw.has_value(); });
  UIMgr->betResult->ShowBetResult(true);
  TopBar->SetAllBtnsDisable(true);
  UIMgr->InfoHnd->clear();
  co_await seconds(2);
  UIMgr->SndMgr->throwBall();
  UIMgr->bringWheel(kWheelMusicVolume);
}

Routine RLSP_MainGame::statePlay() {
  constexpr double DEF_WHEEL_LEAVE_TIME = 2, kUntilSettling = 1;
  m_iTotalWin.reset();
  co_await UIMgr->RouletteCtrl->Stop(*m_Draw);
  co_await seconds(DEF_WHEEL_LEAVE_TIME);
  invoke({this, &RLSP_MainGame::SendSettleReq}, kUntilSettling);
  co_await UIMgr->markResult(m_Draw->m_iBallNum, true);
  co_await until([this] { return m_iTotalWin.has_value(); });
}

Routine RLSP_MainGame::stateResult() {
  using Take = RL_BetBarBtnMgr::Take;
  constexpr float kBetweenCheers = 3;
  const int32_t win = *m_iTotalWin;
  co_await UIMgr->payOut(m_Draw->m_iBallNum, win);
  if (const std::string_view sound = UIMgr->cheer(win); !sound.empty()) {
    const float every = UIMgr->SndMgr->sound(sound)->length + kBetweenCheers;
    invoke({this, [this, sound] { UIMgr->SndMgr->Play(sound); }}, every, every);
  }
  co_await UIMgr->showWin(win);
  if (win > 0) {
    m_isTaken = false;
    UIMgr->BetBarBtnMgr->setStatus(betting::BarStatus::UNABLE, Take::CANTAKE);
    co_await until([this] { return m_isTaken; });
    cancelInvokes();
    UIMgr->SndMgr->StopSound();
    UIMgr->BetBarBtnMgr->setStatus(betting::BarStatus::UNABLE, Take::TAKE);
    co_await UIMgr->takeWin(win);
  }
  TopBar->purse.end();
  co_await seconds(0.5);
  UIMgr->endRound();
}
