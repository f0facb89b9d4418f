#pragma once

#include "framework/game/client/game_link.h"

// In the place of a top bar: home, and a menu with the speaker and the game history.
class VTPLUS_TopBtnMgr : public Component {
 public:
  Ref<GameLink> link;
  Ref<Button> m_HomeBtn, m_SettingBtn, m_SpeakerBtn, m_HistoryBtn;
  Ref<Object> m_goSetting, m_goBg;
  Ref<Image> m_imgSetting, m_imgSpeaker;
  Ref<Picture> m_SettingON, m_SettingOff, m_SpeakerOn, m_SpeakerOff;

  void SetBtnDisable(bool isDisable) { m_HomeBtn->interactable = m_SettingBtn->interactable = !isDisable; }
  static void SetHomeBtnDisable(bool bDisable);  // for the device's back key
  FIELDS(link, m_HomeBtn, m_SettingBtn, m_SpeakerBtn, m_HistoryBtn, m_goSetting, m_goBg, m_imgSetting, m_imgSpeaker,
         m_SettingON, m_SettingOff, m_SpeakerOn, m_SpeakerOff)

 protected:
  void onStart() override;

 private:
  void OnHomeClicked();
  void OnSettingClick();
  void SetSpeakerState(bool isMute);

  bool m_bMusicMute = false;
};
