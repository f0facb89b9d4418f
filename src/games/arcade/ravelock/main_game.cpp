#include "games/arcade/ravelock/main_game.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/arcade/ravelock/board/bet_panel_ctrl.h"
#include "games/arcade/ravelock/board/history_ctrl.h"
#include "games/arcade/ravelock/board/ravel_client.h"
#include "games/arcade/ravelock/effect_ctrl.h"
#include "games/arcade/ravelock/sea/shark_ctrl.h"
#include "games/arcade/ravelock/win_ctrl.h"

REGISTER_COMPONENT(ravelock::MainGame)

namespace ravelock {
namespace {

using plexaslib::GameErrorCode;
using BtnState = BetPanelCtrl::BtnState;
constexpr float kVolume = 0.5f;

}  // namespace

void MainGame::onStart() {
  client->joinedLobby.add({this, &MainGame::begin});
  client->joinedRoom.add({this, [this] { m_hasRoom = true; }});
  client->dgGameBetting.add({this, &MainGame::onRecvBeginBet});
  client->dgGamePrepareDrawing.add({this, [this] { newest().isClosed = true; }});
  client->dgFinalRollAck.add({this, &MainGame::onFinalRollAck});
  client->dgGameDrawing.add({this, [this] { newest().drawing = client->mDrawing; }});
  client->dgGameResulting.add({this, [this] { newest().result = client->mResult; }});
  client->dgUpdateBet.add({this, [this](const BetState& bets) {
                             if (!m_isBetting) return;
                             for (size_t id = 0; id < kItems; ++id) panel->item(id).SetCommonInfo(0, 0);
                             for (size_t i = 0; i < bets.mCommonListBetID.size(); ++i)
                               panel->item(bets.mCommonListBetID[i])
                                   .SetCommonInfo(bets.mCommonListBetAmount.at(i), bets.mCommonListBetPlayerNum.at(i));
                           }});
  link->liveMoneyAdded.add(
      [](int32_t, int32_t more) { TopViewModel::Tell(text::format("LiveMoneyAdded : {0}", {more})); });
  for (size_t food = 0; food < kFoods; ++food) {
    sharks->FoodList[food]->dgOnFoodDie.add({this, [this, food] {
                                               panel->SetBetItemDieOnIndex(food);
                                               sounds->PlayOnce(text::format("Die_{0}", {food}), kVolume);
                                             }});
    sharks->FoodList[food]->dgOnFoodEmit.add({this, [this, food] { onFoodItemEmit(food); }});
  }
  sharks->dgOnSilverSharkEmit.add({this, [this] { panel->item(BET_ID_SHARK_SILVER).SetGateOpen(); }});
  m_CheatKey->chosen.add({this, &MainGame::onCheatBtn});
  TopBar->SetHomeBtnClickedCB({link.get(), &GameLink::leaveForLobby});
  TopBar->SetInfoBtnClickedCB({this, [this] {
                                 sounds->PlayOnce("ClearBtnClick", kVolume);
                                 InfoPageObj->OnInfoToggle();
                               }});
  client->open();
}

// A new visit, or one that goes on after a lost connection.
void MainGame::begin() {
  stopAll();
  bIsTimeUp = true;
  m_isBetting = m_awaitsRollAck = m_hasResult = false;
  m_told.clear();
  m_roundNo = client->mRound.mRoundNo;
  start(run());
}

MainGame::Told& MainGame::newest() { return m_told[client->mRound.mRoundNo]; }

bool MainGame::isOvertaken() const { return client->mRound.mRoundNo != m_roundNo; }

// Sharks are only shown, whatever the server has drawn; the others are switches.
void MainGame::onCheatBtn(int32_t key) {
  constexpr int32_t kShowInfo = 6, kShowRank = 7, kAutoRebet = 8;
  if (key < kShowInfo) client->debugSharkKey = key;
  if (key == kShowInfo) effects->debugShowInfo = !effects->debugShowInfo;
  if (key == kShowRank) effects->debugShowRank = !effects->debugShowRank;
  if (key == kAutoRebet) panel->debugAutoRebet = !panel->debugAutoRebet;
}

// Each of the three grounds has music of its own.
std::string MainGame::groundMusic(std::string_view name) const {
  return text::format(name, {client->mRound.mBackGroundPicNo % 3});
}

Routine MainGame::run() {
  m_hasRoom = false;
  client->Send_JoinRoomReq();
  panel->SetBetRange();
  panel->SetBtnState(BtnState::DISABLE);
  co_await until({this, [this] { return m_hasRoom; }});
  link->ready();
  sounds->PlayBGM("BGM_Wait", 0.7f);
  wins->CloseResult(), wins->CloseYouWin();
  sharks->ClearAllShark();
  effects->StartBlackFadeOut(1);
  effects->SetMsgBoardInfo(EffectCtrl::WAIT_NEXT);
  panel->SetOddsTable(client->mRoom.mOddsTable);
  panel->SetBtnState(BtnState::WAIT_NEXT);
  history->GenerateHistory(client->mRoom.mHsTableFish, client->mRoom.mHsTableShark);
  for (;;) {
    co_await until({this, &MainGame::isOvertaken});
    m_roundNo = client->mRound.mRoundNo;
    m_told.erase(m_told.begin(), m_told.lower_bound(m_roundNo));
    TopBar->purse.end();
    showBetting();
    co_await until({this, [this] { return bIsTimeUp || told().isClosed || isOvertaken(); }});
    co_await closeBetting();
    co_await until({this, [this] { return told().drawing || isOvertaken(); }});
    if (!told().drawing) continue;
    co_await showHunt();
    co_await until({this, [this] { return told().result || isOvertaken(); }});
    if (told().result) co_await showResult();
  }
}

// --- the bets

void MainGame::onRecvBeginBet() {
  bIsTimeUp = false;
  m_betTimer.stop();
  m_betTimer = start(ieBetTimer());
}

Routine MainGame::ieBetTimer() {
  constexpr int32_t kReportEvery = 3;
  remainTime = int32_t(client->mThemeInfo.mBetTime);
  effects->SetRemainTimerNow(remainTime);
  co_await seconds(1);
  while (remainTime > 0) {
    effects->SetRemainTimerNow(remainTime--);
    if (remainTime % kReportEvery == 0 && panel->IsBetChange && !newest().isClosed) {
      panel->IsBetChange = false;
      client->Send_RollReq(false, panel->CurrentTotalBetMoney(), panel->CurrentBetAmount());
    }
    co_await seconds(1);
  }
  effects->SetRemainTimerNow(0);
  bIsTimeUp = true;
}

void MainGame::showBetting() {
  const GameBetting& round = client->mRound;
  const ThemeInfo& theme = client->mThemeInfo;
  m_isBetting = true;
  client->mTotalBet = 0;
  sounds->PlayBGM(groundMusic("BGM_Bet_{0}"), 0.7f);
  panel->ClearAllBet();
  effects->ClearAllInfo();
  sharks->ClearAllShark();
  effects->StartBlackFadeOut(0.5f);
  effects->SetMsgBoardInfo(EffectCtrl::PLACE_BET);
  effects->SetMapIndex(round.mBackGroundPicNo);
  effects->SetMinBetMsg(true, theme.mVecMinBet[0]);
  effects->UpdateRoomInfo();
  effects->UpdateGameBetInfo();
  panel->SetBetPanelInCorner(false);
  panel->SetOddsTable(round.mOddsTable);
  panel->SetBtnState(BtnState::BET);
  history->SetHistoryActive(true);
  if (std::exchange(m_hasResult, false))
    history->UpdateNewHistoryInfo({int32_t(client->mDrawing.mResultFish), int32_t(client->mDrawing.mResultShark)}, 0.5);
  for (size_t id = 0; id < kItems; ++id) panel->item(id).SetRecordInfo(round.mRollCountTable[id]);
  constexpr int kFramesPerPoint = 12;
  for (size_t food = 0; food < kFoods; ++food) {
    const int point = startPoint(round.mFrameNum, int32_t(theme.mBetTime) - remainTime, int(food), kFramesPerPoint);
    sharks->FoodList[food]->StartWandering(round.mListFishPathNo[food], size_t(std::max(point, 0)));
  }
  effects->SetTimerActive(true);
}

Routine MainGame::closeBetting() {
  effects->SetTimerActive(false);
  effects->SetMinBetMsg(false);
  const auto hasMovedOn = [this] { return told().drawing || isOvertaken(); };
  co_await until({this, [=, this] { return told().isClosed || hasMovedOn(); }});
  const int32_t total = panel->CurrentTotalBetMoney();
  panel->IsBetChange = false;
  panel->SetBtnState(total < 1 ? BtnState::DRAW_NOBET : BtnState::DRAW_HAVEBET);
  panel->SavePreviousBet();
  m_isBetting = false;
  if (total > 0) TopBar->purse.begin();
  m_awaitsRollAck = !hasMovedOn();
  if (m_awaitsRollAck)
    client->Send_RollReq(true, total, panel->CurrentBetAmount());
  else
    keepsBets();  // it is too late for the last word: what was reported stands
  co_await until({this, [=, this] { return !m_awaitsRollAck || hasMovedOn(); }});
  history->SetHistoryActive(false);
  co_await seconds(1);
  effects->StartReadyGoEffect();
  panel->SetBetPanelInCorner(true);
  co_await seconds(1.25);
  effects->SetMsgBoardInfo(EffectCtrl::NONE);
}

// It may come when the hunt is on, and counts all the same.
void MainGame::onFinalRollAck() {
  if (std::exchange(m_awaitsRollAck, false) && !keepsBets())
    TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::ERRORID_CLIENT_MONEY_ERROR));
}

// As the server has them. False: the player has lost some.
bool MainGame::keepsBets() {
  const bool areTaken = client->mTotalBet > 0;
  if (!areTaken && panel->CurrentTotalBetMoney() == 0) return true;
  effects->SetMsgBoardInfo(areTaken ? EffectCtrl::BET_SENT_SUCCESS : EffectCtrl::BET_SENT_FAILED);
  TopBar->purse.stake(client->mTotalBet - panel->CurrentTotalBetMoney());
  if (!areTaken) panel->ClearAllBet();
  return areTaken;
}

// --- the hunt

Routine MainGame::showHunt() {
  const GameDrawing drawn = *told().drawing;
  const bool hasShark = drawn.mResultShark != RESULT_SHARK_NONE;
  effects->UpdateGameDrawInfo();
  panel->item(BET_ID_SHARK_GOLDEN).SetNewBetValue(int32_t(drawn.mOddsGoldenShark));
  panel->item(BET_ID_SHARK_KING).SetNewBetValue(int32_t(drawn.mOddsKingShark));
  for (const auto& food : sharks->FoodList) food->setSpeed(4);
  sounds->PlayBGM(hasShark ? "BGM_SharkPlay" : groundMusic("BGM_Play_{0}"), 0.7f);
  if (hasShark) sounds->DelayPlay("Word_11", 1.7f);
  for (const size_t id : {BET_ID_SHARK_SILVER, BET_ID_SHARK_GOLDEN, BET_ID_SHARK_KING}) panel->SetBetItemDieOnIndex(id);
  co_await seconds(1);
  if (hasShark) {
    panel->SetSharkGateFlash(itemOf(drawn.mResultShark), 1.5f);
    effects->StartSharkRushOutEffect(drawn.mResultShark, 2);
    co_await seconds(1.9);
    sounds->PlayOnce("Eat", kVolume);
    co_await seconds(0.5);
  }
  sharks->RunSharkResult(drawn.mResultFish, drawn.mResultShark);
  co_await until({this, [this] { return sharks->SharkPlayingFinish() || isOvertaken(); }});
  sharks->FoodList[drawn.mResultFish]->setSpeed(1);
  client->Send_FinishEatingReq();
  if (hasShark) sounds->PlayBGM("BGM_WinShark", 0.55f);
  co_await seconds(0.5);
  if (!hasShark) sounds->PlayBGM("BGM_WinNormal", 0.6f);
  co_await seconds(1.5);
}

void MainGame::onFoodItemEmit(size_t food) {
  panel->item(food).Reborn();
  panel->item(groupOf(uint32_t(food))).Reborn();
}

// --- what it pays

Routine MainGame::showResult() {
  const GameDrawing drawn = *told().drawing;
  const auto win = int32_t(told().result->mTotalWin);
  m_hasResult = true;
  panel->item(drawn.mResultFish).ShowPrizeBoardEffect();
  panel->CloseSharkFlash();
  panel->item(groupOf(drawn.mResultFish)).ShowPrizeBoardEffect();
  effects->UpdateGameResultInfo();
  wins->ShowResult(drawn);
  const bool hasShark = drawn.mResultShark != RESULT_SHARK_NONE;
  co_await seconds(0.5);
  if (hasShark) {
    const uint32_t word = isPlus(drawn.mResultShark) ? 11 : drawn.mResultShark + 7;
    sounds->PlayOnce(text::format("Word_{0:D2}", {word}), kVolume);
    co_await seconds(1.5);
  }
  sounds->PlayOnce(text::format("Word_{0:D2}", {drawn.mResultFish}), kVolume);
  co_await seconds((win > 0 ? 4 : 5.5) - (hasShark ? 2 : 0.5));
  if (win > 0) {
    panel->SetWinMoney(win, true);
    wins->ShowYouWin(win);
    start(ieMoneyRolling());
    co_await seconds(4);
    panel->SetBtnState(BtnState::WAIT_NEXT);
    wins->FadeOutYouWin();
    panel->SetWinMoney(0, false);
    TopBar->purse.count(win, Purse::Rolling);
    co_await seconds(1.5);
  }
  co_await until({this, &MainGame::isOvertaken});
  wins->CloseResult(), wins->CloseYouWin();
  effects->StartBlackFadeIn(0.5f);
  co_await seconds(0.5);
}

Routine MainGame::ieMoneyRolling() {
  constexpr int kTicks = 18;
  co_await seconds(0.95);
  for (int i = 0; i < kTicks; ++i) {
    sounds->PlayOnce("MoneyRolling", kVolume);
    co_await seconds(0.05);
  }
}

}  // namespace ravelock
