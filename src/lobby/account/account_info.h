#pragma once

#include "engine/core/json.h"
#include "framework/game/core/singleton.h"
#include "lobby/bars/event_icon.h"

class FieldNote;
class MerchantCall;
class SendPhoneNumTimer;

// The page about the player's bank account and phone, from the template account/info. It opens with the login's
// password. Who has given no details yet may do so once and gets a gift for it, of which an icon tells, in games too.
//
//   AccountInfoCtrl::Instance().onClickAccountMgr();
class AccountInfoCtrl : public pX_SingletonMono<AccountInfoCtrl> {
 public:
  void onClickAccountMgr() { showWindow(Password); }
  void onClickGiftIcon() { showWindow(Gift); }
  void onClickBtnX();
  void onClickPWConfirm();
  void onBankValueChange(int32_t index);
  void onClickOTP();
  void onClickSendReq();
  void PlayerChangeInfoAnnouceCtrl(bool isOpen) { m_goPlayerChangeInfoAnnouce->setActive(isOpen); }
  void PlayerChangeInfoComform();
  void CheckSumbit();
  void checkGift();

  FIELDS(m_inpPW, m_inpName, m_inpBank, m_inpBankID, m_inpPhone, m_inpOTP, m_dpBank, m_objWindowRoot, m_vec_objWindow,
         m_rows, m_objLoading, m_btn, m_btnOTP, m_SendPhoneNumTimer, m_objGiftIcon, m_goFirstRegister,
         m_goPlayerChangeInfoAnnouce, m_goNone)
  METHODS(onClickAccountMgr, onClickGiftIcon, onClickBtnX, onClickPWConfirm, onBankValueChange, onClickOTP,
          onClickSendReq, PlayerChangeInfoAnnouceCtrl, PlayerChangeInfoComform, CheckSumbit)

 protected:
  void onCreate() override;
  void onStart() override;
  void onDestroy() override;

 private:
  enum Window : size_t { Password, Details, Gift };
  void showWindow(Window);
  void setInteractable(bool);
  void IsOpenFirstRegisterBtn(bool on);
  void AccountInfoPromoteInfo();
  static bool offersGift();
  void showGiftIcon();
  void IconExitGame();
  Routine WaitAllPageClose();
  Routine callCheckGift();
  Routine callAccountInfo();
  std::string nameOfBank(const std::string& id) const;
  Routine askForCode(std::string phone);
  Routine callAPI_CheckPhoneNotUsed(std::string phone);
  Routine callChangeInfo();

  // Whether the player has given the details, and with them got the gift.
  static inline bool m_bGift = true;

  Ref<TextField> m_inpPW, m_inpName, m_inpBank, m_inpBankID, m_inpPhone, m_inpOTP;  // m_inpBankID: the account's number
  Ref<Dropdown> m_dpBank;
  Ref<Object> m_objWindowRoot, m_objLoading;
  std::vector<Ref<Object>> m_vec_objWindow;  // by Window
  Ref<Grid> m_rows;                          // of the details
  std::vector<Ref<Button>> m_btn;            // rest until all is filled in
  Ref<Button> m_btnOTP;
  Ref<SendPhoneNumTimer> m_SendPhoneNumTimer;
  Ref<Object> m_objGiftIcon;  // copied for the lobby's bar
  Ref<Object> m_goFirstRegister, m_goPlayerChangeInfoAnnouce;
  Ref<Object> m_goNone;  // why there is nothing to read, for whom may not give the details here
  EventIcon m_AccountInfoPromoteEventIcon;
  Run m_checking;
  std::vector<std::string> m_bankIds;
};

// Makes that page anew for each session. It stands in the template lobby/features for the whole run.
class AccountLauncher : public Component {
 protected:
  void onStart() override;

 private:
  void end();
  Ref<Object> m_page;
};

// A phone number that others may see: its first two and last two digits.
struct EncryptPhoneNum {
  static std::string Encrypt(std::string_view number);
};
