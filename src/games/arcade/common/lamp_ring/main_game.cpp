#include "games/arcade/common/lamp_ring/main_game.h"

#include "app/config/common_string_table.h"
#include "framework/game/core/ratio_ctrl.h"

namespace lamp_ring {

void MainGame::onStart() {
  TopBar->SetAllBtnsDisable(true);
  TopBar->SetHomeBtnClickedCB({join->link.get(), &GameLink::leaveForLobby});
  TopBar->SetInfoBtnClickedCB({this, &MainGame::onInfoClick});
  TimeOutChk->expired.add({join.get(), &Join::Send_Client_Log});
  InfoHnd->SetInfoPage(0);
  cheatKeys->chosen.add({join.get(), &Join::Send_Cheat});
  SndMgr->spoken.add({this, &MainGame::showWords});
  m_stateBetting->opened.add({this, &MainGame::showRoundNo});
  listen();
  open();
}

void MainGame::listen() {
  GameLink& link = *join->link;
  link.left.add({this, [this] { stop(Protocol::GAME_STATE_EXIT); }});
  join->dgStateErr.add({TimeOutChk.get(), &betting::TimeOutChk::Stop});
  join->dgRoundLost.add({this, [this] { breakOff(), start(playRounds()); }});
  join->dgJoinRoomAck.add({this, [this] {
                             if (join->m_iStu == Protocol::GAME_STATE_PREPARE) stopAll(), start(enterRoom());
                           }});
}

Routine MainGame::enterRoom() {
  co_await frame();
  const ThemeInfo& theme = data().m_ThemeSetting;
  pX_RatioCtrl::Instance().Ratio(theme.m_iMoneyRatio);
  TopBar->purse.end();
  showRoundNo();
  betButtons().setLimits(theme);
  betBar().setUnits(theme);
  showRoom();
  stage->roomJoined();
  co_await playRounds();
}

Routine MainGame::playRounds() {
  const std::array<Ref<State>, 4> states{m_stateWait, m_stateBetting, m_statePlay, m_stateResult};
  join->m_iStu = Protocol::GAME_STATE_WAIT;
  while (true) {
    log::write(log::Debug, "# " + std::string(enumName(join->m_iStu)));
    m_state = states.at(size_t(join->m_iStu - Protocol::GAME_STATE_WAIT));
    co_await m_state->run();
    join->m_iStu = m_state->m_next;
    leaveState();
  }
}

void MainGame::showRoom() {
  BetPanel->m_txtRoomID->text = text::number(data().m_iRoomID);
  BetPanel->m_txtMachineID->text = text::number(data().m_iMachineID);
  BetPanel->showWait(true);
  SndMgr->playWaitingTune();
  TopBar->SetAllBtnsDisable(false);
  join->link->ready();
}

void MainGame::leaveState() {
  TimeOutChk->Stop();
  if (const Ref<State> state = std::exchange(m_state, {})) state->stopAll(), state->clear();
}

void MainGame::stop(Protocol::EM_GAME_STATE stu) {
  breakOff();
  join->reset(stu);
}

void MainGame::breakOff() {
  TopBar->purse.end();
  stopAll();
  leaveState();
  BetPanel->clear();
  betBar().setStatus(betting::BarStatus::UNABLE);
  stage->showWait();
  SndMgr->StopSound();
  SndMgr->StopMusic();
}

void MainGame::showRoundNo() {
  using Words = plexaslib::CommonStringTable;
  constexpr std::string_view kPlace = "%num";
  std::string words = Words::GetMsg(Words::SYS_ROUND_NO);
  const auto place = std::ranges::search(words, kPlace, {}, [](unsigned char c) { return std::tolower(c); });
  m_txtRoundNo->text = words.replace(place.begin(), place.end(), text::number(data().m_uiRoundNo));
}

void MainGame::showWords(const std::string& words) {
  constexpr float kSize = 26, kStay = 0.9f;
  caption->show(words, {1, 0.96f, 0.85f}, {0.05f, 0.02f, 0.08f}, kSize, kStay);
}

void MainGame::onInfoClick() {
  InfoHnd->OnInfoToggle();
  SndMgr->Play("NOR_SE_BTN");
}

}  // namespace lamp_ring
