#include "games/arcade/ravelock/main_game.h"

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/info/info_pages.h"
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
  join->dgBetAck.add({this, [this] { onFinalRollAck(); }});
  client->dgUpdateBet.add({this, [this](const BetState& bets) {
    if (join->m_iStu != GAME_STATE_BETTING) return;
    for (size_t id = 0; id < kItems; ++id) panel->item(id).SetCommonInfo(0, 0);
    for (size_t i = 0; i < bets.mCommonListBetID.size(); ++i)
      panel->item(bets.mCommonListBetID[i])
          .SetCommonInfo(bets.mCommonListBetAmount.at(i), bets.mCommonListBetPlayerNum.at(i));
  }});
  panel->book.staked.add({this, [this](int64_t more) {  // whose bet lies knows the lowest
    if (more > 0) effects->SetMinBetMsg(false);
  }});
  join->link->liveMoneyAdded.add({this, [this](int32_t, int32_t more) {
    TopBar->purse.withhold(more);
    TopViewModel::Tell(text::format(LocalizationSystem::GetLocalizedValue("id_live_added"), {more}),
                       {this, [this, more] { TopBar->purse.withhold(-more); }});
  }});
  for (size_t food = 0; food < kFoods; ++food) {
    sharks->FoodList[food]->dgOnFoodDie.add({this, [this, food] {
      panel->SetBetItemDieOnIndex(food);
      sounds->PlayOnce(text::format("Die_{0}", {food}), kVolume);
    }});
    sharks->FoodList[food]->dgOnFoodEmit.add({this, [this, food] { onFoodItemEmit(food); }});
  }
  sharks->dgOnSilverSharkEmit.add({this, [this] { panel->item(BET_ID_SHARK_SILVER).SetGateOpen(); }});
  m_CheatKey->chosen.add({this, &MainGame::onCheatBtn});
  InfoPageObj->closed.add({this, [this] { sounds->PlayOnce("ClearBtnClick", kVolume); }});
  panel->SetBtnState(BtnState::DISABLE);
  RoundGame::onStart();
}

void MainGame::onInfoClick() {
  sounds->PlayOnce("ClearBtnClick", kVolume);
  InfoPageObj->OnInfoToggle();
}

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

Routine MainGame::setUp() {
  panel->SetBetRange();
  panel->SetOddsTable(client->mRoom.mOddsTable);
  history->GenerateHistory(client->mRoom.mHsTableFish, client->mRoom.mHsTableShark);
  co_return;
}

void MainGame::clear() {
  m_awaitsRollAck = m_hasResult = false;
  wins->CloseResult(), wins->CloseYouWin();
  sharks->ClearAllShark();
}

Routine MainGame::playRounds() {
  for (;;) {
    if (!round().m_bRecvBetting) co_await waitForRound();
    co_await takeBets();
    co_await showHunt();
    co_await showResult();
  }
}

Routine MainGame::waitForRound() {
  enter(GAME_STATE_WAIT);
  TimeOutChk->StartCD(0, -1, "WaitState");
  join->watchRound();
  sounds->PlayBGM("BGM_Wait", 0.7f);
  effects->StartBlackFadeOut(1);
  effects->SetMsgBoardInfo(EffectCtrl::WAIT_NEXT);
  panel->SetBtnState(BtnState::WAIT_NEXT);
  co_await until([this] { return round().m_bRecvBetting; });
}

// --- the bets

Routine MainGame::takeBets() {
  const auto betTime = float(client->mThemeInfo.mBetTime);
  enter(GAME_STATE_BETTING);
  TimeOutChk->StartCD(betTime, betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD, "BetState", betTime);
  showBetting();
  if (betting::BetSeat::layOldBet(round(), *TopBar, panel->book)) {
    effects->SetMsgBoardInfo(EffectCtrl::BET_SENT_SUCCESS);
    panel->SetBtnState(BtnState::DRAW_HAVEBET);
  }
  const Run timer = start(ieBetTimer());
  co_await until([this, timer] { return !timer.running() || round().isClosed(); });
  co_await closeBetting();
}

// It begins a second after the server's.
Routine MainGame::ieBetTimer() {
  constexpr int32_t kReportEvery = 3;
  const auto betTime = int32_t(client->mThemeInfo.mBetTime);
  for (int32_t shown = -1; shown != 0; co_await frame()) {
    const int32_t left = std::clamp(betTime + 1 - client->secondsGone(), 0, betTime);
    if (left == std::exchange(shown, left)) continue;
    effects->SetRemainTimerNow(left);
    if (left % kReportEvery == 1 && !round().isClosed()) panel->report();
  }
}

void MainGame::showBetting() {
  const GameBetting& round = client->mRound;
  const ThemeInfo& theme = client->mThemeInfo;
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
    const int point = startPoint(round.mFrameNum, client->secondsGone(), int(food), kFramesPerPoint);
    sharks->FoodList[food]->StartWandering(round.mListFishPathNo[food], size_t(std::max(point, 0)));
  }
  effects->SetTimerActive(true);
}

Routine MainGame::closeBetting() {
  effects->SetTimerActive(false);
  effects->SetMinBetMsg(false);
  TopBar->purse.begin();  // on a silent line the charge may come before the word that bets are closed
  co_await until([this] { return round().isClosed(); });
  const bool hasBet = panel->book.total() > 0;
  panel->SetBtnState(hasBet ? BtnState::DRAW_HAVEBET : BtnState::DRAW_NOBET);
  panel->book.remember();
  const bool isAnswered = round().m_hasOldBet;
  m_awaitsRollAck = !isAnswered && !round().isDrawn();
  if (m_awaitsRollAck)
    join->Send_Bet(bet_result::Tables::BET_REQ_TYPE_FINAL, panel->book);
  else if (!isAnswered)
    keepsBets();  // it is too late for the last word: what was reported stands
  co_await until([this] { return !m_awaitsRollAck || round().isDrawn(); });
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
  betting::BetBook& book = panel->book;
  const std::vector<int32_t>& held = round().m_vecBetAmount;
  const bool hasBet = round().m_iTotalBet > 0;
  if (!hasBet && book.total() == 0) return true;
  effects->SetMsgBoardInfo(hasBet ? EffectCtrl::BET_SENT_SUCCESS : EffectCtrl::BET_SENT_FAILED);
  book.stake({held.begin(), held.end()});
  TopBar->purse.hold(book.total());
  panel->SetBtnState(hasBet ? BtnState::DRAW_HAVEBET : BtnState::DRAW_NOBET);
  return hasBet;
}

// --- the hunt

Routine MainGame::showHunt() {
  constexpr float kLongestHunt = 75;
  co_await until([this] { return round().isDrawn(); });
  enter(GAME_STATE_PLAY);
  TimeOutChk->StartCD(kLongestHunt, -1, "SpinState");
  const GameDrawing drawn = client->mDrawing;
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
  co_await until([this] { return sharks->SharkPlayingFinish() || join->hasParkedRound(); });
  sharks->FoodList[drawn.mResultFish]->setSpeed(1);
  join->Send_DrawingAck();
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
  constexpr float kResultTime = 12;
  co_await until([this] { return round().isPaid(); });
  enter(GAME_STATE_SETTLE);
  TimeOutChk->StartCD(kResultTime, -1, "ResultState");
  const GameDrawing drawn = client->mDrawing;
  const int32_t win = round().m_uiTotalWin;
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
  TopBar->purse.end();
  if (join->hasParkedRound()) {
    join->joinParked(0);
  } else {
    join->awaitsBetting = true;
    co_await until([this] { return round().m_bRecvBetting; });
  }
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
