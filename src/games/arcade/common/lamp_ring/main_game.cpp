#include "games/arcade/common/lamp_ring/main_game.h"

#include "app/config/common_string_table.h"

namespace lamp_ring {

void MainGame::onStart() {
  InfoHnd->SetInfoPage(0);
  InfoHnd->closed.add({this, [this] { SndMgr->Play("NOR_SE_BTN"); }});
  cheatKeys->chosen.add({join.get(), &Join::Send_Cheat});
  SndMgr->spoken.add({this, &MainGame::showWords});
  m_stateBetting->opened.add({this, &MainGame::showRoundNo});
  RoundGame::onStart();
}

Routine MainGame::setUp() {
  const ThemeInfo& theme = data().m_ThemeSetting;
  pX_RatioCtrl::Instance().Ratio(theme.m_iMoneyRatio);
  showRoundNo();
  betButtons().setLimits(theme);
  betBar().setUnits(theme);
  BetPanel->m_txtRoomID->text = text::number(data().m_iRoomID);
  BetPanel->m_txtMachineID->text = text::number(data().m_iMachineID);
  BetPanel->showWait(true);
  if (join->traits.isTimed) SndMgr->playWaitingTune();
  stage->roomJoined();
  co_return;
}

Ref<betting::RoundState> MainGame::stateOf(betting::RoundLink::EM_GAME_STATE stu) const {
  const Ref<State> states[] = {m_stateWait, m_stateBetting, m_statePlay, m_stateResult};
  return states[stu - GAME_STATE_WAIT];
}

void MainGame::clear() {
  BetPanel->clear();
  betResult->close();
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
  m_txtRoundNo->text = words.replace(place.begin(), place.end(), text::number(round().m_uiRoundNo));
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
