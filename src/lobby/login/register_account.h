#pragma once

#include "engine/engine.h"

// The second page of the registration: asks for the password and who has recommended the client, and has the operator
// create the account.
class RegisterAccountControl : public Component {
 public:
  void Open();
  void OnConfirmBtnClicked();
  static std::string VerifyPasswordFormat(const std::string&);  // "": it may be used; else what is wrong
  static std::string normalised(const std::string& mobileNumber);
  FIELDS(m_mobileNum, m_loginName, m_inputPassword, m_inputConfirmPassword, m_inputReferralCode, m_confirmBtn,
         m_closeBtn)
  METHODS(OnConfirmBtnClicked)

 private:
  Routine create(std::string number, std::string password, std::string referral);
  void enableButtons(bool);
  Ref<Label> m_mobileNum, m_loginName;
  Ref<TextField> m_inputPassword, m_inputConfirmPassword, m_inputReferralCode;
  Ref<Button> m_confirmBtn, m_closeBtn;
  std::string m_unanswered;  // the number for which an account may have been made
};

// Counts down on the label beside it until another code may be sent.
class SendPhoneNumTimer : public Component {
 public:
  Callback<void()> dgTimeUp;
  void setTime(float seconds);
  FIELDS(m_txt)

 protected:
  void onUpdate() override;

 private:
  Ref<Label> m_txt;
  float m_fTimeLeft = 0;
};
