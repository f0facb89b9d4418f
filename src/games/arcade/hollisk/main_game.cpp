#include "games/arcade/hollisk/main_game.h"

#include <algorithm>

#include "engine/motion/clips.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/arcade/hollisk/panel/bottom_bar_ctrl.h"
#include "games/arcade/hollisk/panel/leader_horse_ctrl.h"
#include "games/arcade/hollisk/panel/new_odds_table_ctrl.h"
#include "games/arcade/hollisk/race/horse_manager.h"
#include "games/arcade/hollisk/race/rain_ctrl.h"
#include "games/arcade/hollisk/table/game_client.h"

REGISTER_COMPONENT(hollisk::MainGame)

namespace hollisk {
namespace {

constexpr float kTableX = -2065, kBetViewY = -52.5f, kResultViewY = -1575;

}  // namespace

void MainGame::onStart() {
  m_frameRateBefore = std::exchange(Clock::targetFps, int(1 / Clock::fixedDt));  // the horses run in fixed steps
  listen();
  client->open();
}

void MainGame::onDestroy() { Clock::targetFps = m_frameRateBefore; }

void MainGame::listen() {
  client->cbJoinLobbyComplete.add({this, &MainGame::OnJoinLobbyComplete});
  client->cbBettingAck.add({this, &MainGame::OnBettingAck});
  client->cbResultAck.add({this, [this] { m_bIsReceiveResultAck = true; }});
  client->refusedBet.add({this, [this] {
    m_NewOddsTableCtrl->ActiveProtectObj(false);
    bar->purse.end();
    bar->purse.stake(int64_t(client->m_iTotalBet) * client->m_themeSetting.m_uwRatio);
  }});
  client->refusalRead.add({this, &MainGame::ErrHandle});

  m_NewOddsTableCtrl->s_BetEvent.add({this, &MainGame::OnBetEvent});
  m_HorseManager->finished.add({this, [this] { ChangeState(Resulting); }});
  m_HorseManager->jackpotComes.add({this, [this](int32_t times) { bar->ActiveJackpotMsg(times); }});
  m_HorseManager->freeHorseComes.add({this, [this](int32_t) { bar->ActiveFreeHorseMsg(); }});
  m_HorseManager->horseFalls.add({this, [this](int32_t number) { ActiveFallingHint(true, number); }});
  bar->s_ShowGameResultEndEvent.add({this, [this] { start(ShowRaceResult()); }});
  bar->newOdds.add({this, [this] {
    start(MoveCameraToBetCor());
    ChangeState(Betting);
  }});

  m_TopbarCtrl->SetHomeBtnClickedCB({link.get(), &GameLink::leaveForLobby});
  m_TopbarCtrl->SetInfoBtnClickedCB({this, [this] {
    sounds->PlayOnce("InfoBtn", 1);
    showTopBar(false);
    m_InfoObj->ShowInfo();
  }});
  m_InfoObj->closed.add({this, [this] {
    sounds->PlayOnce("InfoBtn", 1);
    showTopBar(true);
  }});
  m_CheatKey->chosen.add({this, &MainGame::onCheatBtn});
}

// A new visit, or one that goes on after a lost connection: whatever ran is over.
void MainGame::OnJoinLobbyComplete() {
  stopAll();
  m_HorseManager->stop();
  bar->stop();
  tween::killOn(m_MainCamera);
  m_MainCamera->setPos({kTableX, kBetViewY, m_MainCamera->pos().z});
  m_betMusic = start(BetMusicHandle());
  m_NewOddsTableCtrl->Init();
  link->ready();
  m_State = None;
  ChangeState(Betting);
}

// --- the phases

void MainGame::ChangeState(Phase state) {
  if (std::exchange(m_State, state) == state) return;
  if (state == Betting) beginBetting();
  if (state == Racing) beginRacing();
  if (state == Resulting) beginResulting();
}

void MainGame::beginBetting() {
  m_bIsReceiveResultAck = m_hasBet = false;
  bar->ActiveBetHint(false);
  bar->ActiveResultMsg(false);
  rain->Init();
  showTopBar(true);
  ActiveFallingHint(false);
  m_LeaderHorseCtrl->Init();
  m_LastOddsTableCtrl->StopAllShinyOdds();
  bar->purse.end();
  bar->UpdateWinTxt(0, 0);
  m_BadWeather->setActive(client->m_NewGameInfo.m_byteWeatherStatus != 0);
  if (m_NewOddsTableCtrl->isAuto()) start(AutoBetHandle());
}

void MainGame::beginRacing() {
  bar->ActiveBetHint(true);
  m_betMusic.stop();
  showTopBar(false);
  if (client->rains()) rain->Active(true);
  m_LeaderHorseCtrl->Hide();
  EndHorseWalk();
}

void MainGame::beginResulting() {
  m_betMusic.stop();
  showTopBar(false);
  if (client->rains()) {
    rain->Active(true);
    rain->SetLevel(RainCtrl::Medium);
    rain->SetLevel(RainCtrl::Big);
  }
  EndHorseWalk();
  bar->ShowRaceResult();
}

// --- bets

void MainGame::OnBetEvent() {
  if (std::exchange(m_hasBet, true)) return;
  m_LeaderHorseCtrl->GoOut();
  StartHorseWalk();
}

void MainGame::OnBettingAck() {
  sounds->StopSound();
  if (m_NewOddsTableCtrl->isFast()) {
    m_HorseManager->DoFastMode();
  } else {
    ChangeState(Racing);
    start(RacingStart());
  }
  if (m_NewOddsTableCtrl->isAuto()) stopAutoPlayAtItsBest();
  m_NewOddsTableCtrl->UpdateRebetList();
  m_LastOddsTableCtrl->SetGameInfo(client->m_LastGameInfo);
  m_LastOddsTableCtrl->SetBetInfo(client->m_BetList);
}

// Once the bet with the highest odds pays.
void MainGame::stopAutoPlayAtItsBest() {
  int32_t best = 0;
  for (size_t pair = 0; pair < client->m_BetList.size(); ++pair)
    if (client->m_BetList[pair] > 0) best = std::max(best, client->m_LastGameInfo.m_OddsList[pair]);
  if (client->m_GameResult.IsOddsBingo(best)) m_NewOddsTableCtrl->SwitchAutoPlay();
}

Routine MainGame::AutoBetHandle() {
  co_await seconds(2);
  if (m_NewOddsTableCtrl->isAuto()) m_NewOddsTableCtrl->Rebet();
  co_await seconds(3);
  if (m_NewOddsTableCtrl->isAuto()) bar->StartBtnClick();
}

void MainGame::ErrHandle() {
  if (m_State == Betting)
    bar->ActiveStartBtn();
  else
    link->leaveForLobby();
}

// --- the race and its result

Routine MainGame::RacingStart() {
  m_HorseManager->InitAndStart();
  tween::move(m_MainCamera, {}, 1).only('x');
  co_await seconds(1);
  sounds->StopMusic();
}

Routine MainGame::ShowRaceResult() {
  bar->ActiveBetHint(false);
  m_LastOddsTableCtrl->PlayShinyOdds(client->m_GameResult);
  rain->Init();
  bar->HideAllMsg();
  tween::move(m_MainCamera, {kTableX, kResultViewY}, 0.5f);
  showTopBar(true);
  ActiveFallingHint(false);
  co_await seconds(1);
  sounds->PlayBGM("ResultMusic", 0.7f);
  while (!m_bIsReceiveResultAck) co_await seconds(0.25);
  m_NewOddsTableCtrl->SetGameInfo(client->m_NewGameInfo);
  bar->ActiveNewOddsBtn();
}

Routine MainGame::MoveCameraToBetCor() {
  tween::move(m_MainCamera, {0, kBetViewY}, 0.5f).only('y');
  co_await seconds(0.5);
  m_betMusic = start(BetMusicHandle());
}

Routine MainGame::BetMusicHandle() {
  sounds->PlayOnce("BetMusic", 0.7f);
  co_await seconds(7.5);
  sounds->PlayBGM("BetMusic_Loop", 0.7f);
}

// --- the scenery

void MainGame::showTopBar(bool isShown) {
  m_TopbarCtrl->object().setActive(isShown);
  m_TopbarCtrl->SetHomeBtnDisable(!isShown);  // for the back key
}

void MainGame::StartHorseWalk() {
  m_WalkingHorseAni->object().setActive(true);
  m_WalkingHorseAni->play("Walking");
}

void MainGame::EndHorseWalk() {
  m_WalkingHorseAni->stop();
  m_WalkingHorseAni->object().setActive(false);
}

void MainGame::ActiveFallingHint(bool active, int32_t number) {
  m_FallingHorseNumImg->picture = m_FallingHorseSpriteAry.at(size_t(number - 1));
  m_FallingHorseRoot->setActive(active);
}

void MainGame::onCheatBtn(int32_t key) {
  if (key >= DEF_CHEAT_KEY_ODDS_DARK && key <= DEF_CHEAT_KEY_ODDS_RAIN3) {
    client->m_NewGameInfo.m_byteWeatherStatus = 1;
    m_BadWeather->setActive(true);
  }
  client->Send_CheatReq(int32_t(key));
}

}  // namespace hollisk
