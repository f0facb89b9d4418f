#include "lobby/account/password_page.h"

#include "app/config/game_config.h"
#include "app/top/top_view_model.h"
#include "lobby/account/form.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/user_info.h"
#include "lobby/merchant/merchant_call.h"

REGISTER_COMPONENT(PWChangeCtrl)

void PWChangeCtrl::OnInputValueChanged() {
  m_btn->interactable = !m_objLoading->activeSelf() && !m_inpPW->text.empty() && !m_inpNewPW->text.empty() &&
                        !m_inpNewPWConfirm->text.empty();
}

void PWChangeCtrl::lock(bool on) {
  m_objLoading->setActive(on);
  lockFields({m_inpPW, m_inpNewPW, m_inpNewPWConfirm}, on);
  OnInputValueChanged();
}

void PWChangeCtrl::onClickBtnX() {
  for (const auto& field : {m_inpPW, m_inpNewPW, m_inpNewPWConfirm}) {
    field->text.clear();
    field->object().get<FieldNote>()->clear();
  }
  OnInputValueChanged();
  m_goPage->setActive(false);
}

void PWChangeCtrl::onClickChangePW() {
  if (m_inpNewPW->text != m_inpNewPWConfirm->text) return showAccountWords(ACCOUNT_PASSWORDS_DIFFER, m_inpNewPWConfirm);
  if (m_inpPW->text != LoginStage::m_sPasswd) return showAccountWords(ACCOUNT_WRONG_PASSWORD, m_inpPW);
  lock(true);
  start(callAPI(m_inpNewPW->text));
}

Routine PWChangeCtrl::callAPI(std::string password) {
  const std::string user = LoginStage::m_sUserName;
  const MerchantCall call(plexaslib::GameConfig_PX::GetAcMgrChangePWURL(),
                          {{"PlayerAccount", user}, {"Password", password}}, MerchantCall::AccountOffice);
  co_await call;
  lock(false);
  if (!call.succeeded()) {
    TopViewModel::Tell(call.problem());
    co_return;
  }
  showAccountWords(ACCOUNT_DONE);
  LoginStage::m_sPasswd = password;  // a lost connection logs in again with it
  LobbyHandleUserInfoConfig::save(LoginStage::withoutLoginPrefix(user), password);
  onClickBtnX();
}
