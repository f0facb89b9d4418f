#include "lobby/account/account_create.h"

#include "app/config/click_log_id.h"
#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "entry/usage.h"
#include "framework/game/core/common_id.h"
#include "lobby/account/form.h"
#include "lobby/login/deep_link.h"
#include "lobby/login/login_manager.h"
#include "lobby/login/user_info.h"
#include "lobby/merchant/merchant_call.h"

REGISTER_COMPONENT(AccountCreateCtrl)

using plexaslib::GameConfig_PX;

static constexpr const char* kPromoterFile = "save/promoter.dat";

void AccountCreateCtrl::onCreate() {
  showWindow(false);
  deepLinkParse();
}

void AccountCreateCtrl::onUpdate() {
  m_openBtn->setActive(CheckVersion::m_bCheckVersionSuccess && CheckVersion::m_sLWM_SMSUrl.empty() &&
                       !GameConfig_PX::GetCreateAccountURL().empty());
  if (DeepLink::m_sDeepLink == s_knownLink) return;
  s_knownLink = DeepLink::m_sDeepLink;
  if (!s_knownLink.empty() && deepLinkParse()) showWindow(true);
}

// --- the promoter

bool AccountCreateCtrl::deepLinkParse() {
  const std::string& link = DeepLink::m_sDeepLink;
  if (link.empty()) {
    if (!files::has(kPromoterFile)) return false;
    const std::string kept = files::read(kPromoterFile);
    m_sPromoter = kept.substr(0, kept.find_first_of("\r\n"));
    return false;
  }
  constexpr std::string_view kStart = "https://newplayer?promoter=";
  if (!link.starts_with(kStart) || link.find('=', kStart.size()) != link.npos) return false;
  m_sPromoter = link.substr(kStart.size());
  writeData(m_sPromoter);
  return true;
}

void AccountCreateCtrl::writeData(const std::string& promoter) { files::keep(kPromoterFile, promoter); }

// --- the page

void AccountCreateCtrl::showWindow(bool show) {
  m_RootObj->setActive(show);
  m_imgGiftHint->setActive(CheckVersion::m_bShowRegisterGift);
  setInteractable_CreateAccount(!m_imgLoadingRoll->activeSelf());  // a request goes on when the player closes the page
}

void AccountCreateCtrl::setInteractable_CreateAccount(bool can) {
  m_btnCreateAccount->interactable = can;
  lockFields({m_inpID, m_inpPW, m_inpPWConfirm, m_inpAgent}, !can);
  if (m_sPromoter.empty()) return;
  m_inpAgent->text = m_sPromoter;
  m_inpAgent->interactable = false;
}

void AccountCreateCtrl::onClickCreatAccount() {
  if (m_inpPW->text != m_inpPWConfirm->text) return showAccountWords(ACCOUNT_PASSWORDS_DIFFER, m_inpPWConfirm);
  setInteractable_CreateAccount(false);
  m_imgLoadingRoll->setActive(true);
  start(callCreateAccoutAPI(m_inpID->text, m_inpPW->text, m_inpAgent->text));
}

Routine AccountCreateCtrl::callCreateAccoutAPI(std::string name, std::string password, std::string agent) {
  const MerchantCall call(GameConfig_PX::GetCreateAccountURL(),
                          {{"PlayerAccount", name},
                           {"Password", password},
                           {"Agent", agent},
                           {"Phone", ""},
                           {"Code", ""},
                           {"BankAccountName", ""},
                           {"Device", device().model},
                           {"DeviceId", PXCommonID::getPXCID()}},
                          MerchantCall::AccountOffice);
  co_await call;
  m_imgLoadingRoll->setActive(false);
  constexpr const char* kNameIsTaken = "-90201";
  const bool isOwn = call.code() == kNameIsTaken && m_unanswered == std::pair(name, password);
  if (call.succeeded() || isOwn) {
    onCreated(name, password);
    co_return;
  }
  if (call.code().empty()) m_unanswered = {name, password};
  setInteractable_CreateAccount(true);
  TopViewModel::Tell(call.problem());
  if (!call.code().empty())
    loginUsage(PX_ClickLogID::LOGIN_CREATE_ACCOUNT_RESULT, "", "Fail:" + call.problem() + "(" + call.code() + ")");
}

void AccountCreateCtrl::onCreated(const std::string& name, const std::string& password) {
  showAccountWords(ACCOUNT_DONE);
  writeData("");
  m_sPromoter.clear();
  DeepLink::m_sDeepLink.clear();
  if (LoginManager::Exists()) {
    LoginManager::Instance().FillLoginInfo(name, password);
    LoginManager::Instance().OnLoginClick();
  }
  LobbyHandleUserInfoConfig::save(name, password);
  for (const auto& field : {m_inpID, m_inpPW, m_inpPWConfirm, m_inpAgent}) field->text.clear();
  showWindow(false);
  loginUsage(PX_ClickLogID::LOGIN_CREATE_ACCOUNT_RESULT, name, "Success");
}
