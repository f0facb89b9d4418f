#pragma once

#include "engine/engine.h"

// The login screen's page for a new account, from the template account/create: the operator creates it, and it is
// logged in at once. A promoter's link opens the page. The promoter's code stays filled in, over starts, until an
// account was created.
class AccountCreateCtrl : public Component {
 public:
  void showWindow(bool);
  void onClickCreatAccount();
  void onClickBtnX() { showWindow(false); }

  FIELDS(m_RootObj, m_openBtn, m_inpID, m_inpPW, m_inpPWConfirm, m_inpAgent, m_btnCreateAccount, m_imgLoadingRoll,
         m_imgGiftHint)
  METHODS(showWindow, onClickCreatAccount, onClickBtnX)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  bool deepLinkParse();
  void writeData(const std::string&);
  void setInteractable_CreateAccount(bool);
  Routine callCreateAccoutAPI(std::string name, std::string password, std::string agent);
  void onCreated(const std::string& name, const std::string& password);

  Ref<Object> m_RootObj, m_openBtn;  // that button is there for operators who have no registration by message
  Ref<TextField> m_inpID, m_inpPW, m_inpPWConfirm, m_inpAgent;
  Ref<Button> m_btnCreateAccount;
  Ref<Object> m_imgLoadingRoll, m_imgGiftHint;
  std::string m_sPromoter;                           // a promoter's code; empty: none is known
  std::pair<std::string, std::string> m_unanswered;  // name and password of an account that may have been made
  static inline std::string s_knownLink;
};
