#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"
#include "engine/sound/sound.h"

// The lobby's page for a new password: assets/lobby/change_password.xml. The player opens it, or the operator wants a
// new password right after the login; then the page has no way out but that.
//
//   page.AddCloseChangePasswordPage({this, &GameIconController::goOn});
//   page.ForceChangePW();
class PX_ChangePassword : public Component {
 public:
  void ShowChangePWPage(bool active, bool canClose);
  void CloseChangePageWindow() { ShowChangePWPage(false, true); }
  void ForceChangePW();
  void AddCloseChangePasswordPage(Callback<void()> changed) { m_OnCloseChangePassword = std::move(changed); }  // once
  void OnInputValueChanged();
  void OnSubmitBtnClicked();

  FIELDS(m_MainUI, m_CurrentPWInput, m_NewPWInput, m_ConfirmPWInput, m_ConfirmBtn, m_ConfirmBtnText, m_CloseBtnObj,
         m_LoadingObj, m_clicked_sound)
  METHODS(CloseChangePageWindow, OnInputValueChanged, OnSubmitBtnClicked)

 private:
  bool CheckNewPWCanUse(const std::string&);
  void ClearTextAndLoadingObj();
  void tell(const char* key);
  Routine change(std::string oldPassword, std::string newPassword);
  void onAnswer(const Json& answer, const std::string& newPassword);

  Ref<Object> m_MainUI, m_CloseBtnObj, m_LoadingObj;
  Ref<TextField> m_CurrentPWInput, m_NewPWInput, m_ConfirmPWInput;
  Ref<Button> m_ConfirmBtn;
  Ref<Label> m_ConfirmBtnText;
  Ref<Sound> m_clicked_sound;
  Callback<void()> m_OnCloseChangePassword;
};
