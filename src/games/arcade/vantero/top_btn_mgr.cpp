#include "games/arcade/vantero/top_btn_mgr.h"

#include "app/main/game_app.h"
#include "framework/game/bars/bar_host.h"

REGISTER_COMPONENT(VTPLUS_TopBtnMgr)

void VTPLUS_TopBtnMgr::onStart() {
  GameApp::backInGame.add({this, &VTPLUS_TopBtnMgr::OnHomeClicked});
  m_HomeBtn->click.add({this, &VTPLUS_TopBtnMgr::OnHomeClicked});
  m_SettingBtn->click.add({this, &VTPLUS_TopBtnMgr::OnSettingClick});
  m_SpeakerBtn->click.add({this, [this] { SetSpeakerState(!m_bMusicMute); }});
  m_HistoryBtn->click.add([] { BarHost::get().open(BarHost::GameHistory); });
  SetSpeakerState(GameApp::Session() && BarHost::get().isMuted(false));
}

void VTPLUS_TopBtnMgr::SetHomeBtnDisable(bool bDisable) { GameApp::lockIn(bDisable); }

void VTPLUS_TopBtnMgr::OnHomeClicked() {
  link->leaveForLobby();
  BarHost::get().playClick();
}

void VTPLUS_TopBtnMgr::OnSettingClick() {
  BarHost::get().playClick();
  const bool opens = !m_goSetting->activeSelf();
  m_imgSetting->picture = opens ? m_SettingON : m_SettingOff;
  m_goSetting->setActive(opens), m_goBg->setActive(opens);
}

void VTPLUS_TopBtnMgr::SetSpeakerState(bool isMute) {
  m_bMusicMute = isMute;
  if (GameApp::Session()) BarHost::get().mute(isMute);
  m_imgSpeaker->picture = isMute ? m_SpeakerOff : m_SpeakerOn;
}
