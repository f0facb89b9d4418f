#pragma once

#include "engine/engine.h"
#include "framework/game/purse/purse.h"

class PX_NumberAnimation;
namespace eng {
struct Sound;
}

// The bar at the top of a game, from the template common/top_bar: the player's credit, Home, Info, and a small menu
// with the speaker and the game history. The game tells the purse of its bets and wins, locks the buttons while a round
// runs, and hears of clicks:
//
//   top.SetHomeBtnClickedCB({this, &Game::onLeave});   // the way to the lobby begins right after it
//   top.purse.begin();   top.purse.count(win);   top.purse.end();
//   top.SetAllBtnsDisable(true);
class PX_TopBar : public Component {
 public:
  int32_t m_iMode = 1;  // 1: of a game; 0: in a lobby, with Logout and the longer menu
  Ref<Object> m_speaker, m_history, m_customerService, m_closebutton, m_settingBtn;  // the menu of a game
  Ref<Object> m_social, m_record, m_systemnewbtn, m_Password, m_LogoutBtn;           // and what a lobby adds
  Ref<Object> m_plus, m_QRCodeBtn;
  Ref<Button> m_Setting;
  Ref<Label> m_ScoreLabel;  // the word beside the credit
  Ref<Sound> s_Webview_open, s_close;

  Purse purse;
  void SetMoneyRollingTime(double dRollingTime);
  void SetFinishRollingCB(Callback<void()>);

  void SetHomeBtnClickedCB(Callback<void()> cb) { m_HomeBtnClickedCB = std::move(cb); }
  void SetInfoBtnClickedCB(Callback<void()> cb) { m_InfoBtnClickedCB = std::move(cb); }
  void SetSettingBtnClickedCB(Callback<void()> cb) { m_SettingBtnClickedCB = std::move(cb); }
  void AddHomeBtnDisableCB(Callback<void(bool)> cb) { m_DisableHomebtnCB.add(std::move(cb)); }
  void RemoveHomeBtnDisableCB(const Callback<void(bool)>& cb) { m_DisableHomebtnCB.remove(cb); }

  // They count from the next frame on; a click on a locked button is lost.
  void SetHomeBtnDisable(bool);  // the back key then says that a game is in progress
  void SetInfoBtnDisable(bool b) { m_bInfoBtnDisable = b; }
  void SetSpeakBtnDisable(bool b) { m_bSpeakerBtnDisable = b; }
  void SetSettingDisable(bool);  // at once, and closes the menu
  void SetAllBtnsDisable(bool);

  void OnHomeBtnClicked();  // the back key comes here, too
  void OnInfoBtnClicked();
  void OnSettingBtnClicked();
  void OnSpeakerClicked();
  static bool GetMusicMute() { return m_bMusicMute; }
  void ForceStart();

  void SettingButton();
  void CloseButton();
  void Settingclick(bool open);
  void OpenGameHistory();
  void OpenLobbyHistory();
  void OpenURL();
  void CreditClick();  // between credits and their worth, where the operator allows it
  void ShowQRCodeBtn(bool);

  // Raised by clicks and taken by the bar's next frame. Games with a speaker button of their own raise theirs, too. The
  // mute is the player's last choice, whatever game comes next.
  static inline bool m_bSpeakerClicked = false, m_bHomeClicked = false, m_bInfoClicked = false,
                     m_bSettingClicked = false;
  static inline bool m_bMusicMute = false;

  FIELDS(m_iMode, m_speaker, m_history, m_closebutton, m_settingBtn, m_customerService, m_social, m_record,
         m_systemnewbtn, m_Password, m_LogoutBtn, m_plus, m_QRCodeBtn, m_Setting, m_ScoreLabel, s_Webview_open, s_close)
  METHODS(OnHomeBtnClicked, SettingButton, CloseButton, OpenGameHistory, OpenLobbyHistory, OpenURL, CreditClick)

 protected:
  void onCreate() override;
  void onStart() override { ForceStart(); }
  void onUpdate() override;

 private:
  Ref<Button> bind(std::string_view path, bool& latch);
  void showSpeaker();
  void SettingGameMenu(bool open);
  void SettingLobbyMeun(bool open);
  void showHistory(const Ref<Object>&, bool open);

  Ref<PX_NumberAnimation> m_Number;
  Ref<Button> m_HomeUIButton, m_InfoUIButton, m_SpeakerOnUIButton, m_SpeakerOffUIButton;
  Callback<void()> m_HomeBtnClickedCB, m_InfoBtnClickedCB, m_SettingBtnClickedCB;
  Event<bool> m_DisableHomebtnCB;
  bool m_bHomeBtnDisable = false, m_bInfoBtnDisable = false, m_bSpeakerBtnDisable = false;
  bool OnCreditclick = true;  // credits are shown, not their worth
};
