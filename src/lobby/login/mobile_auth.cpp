#include "lobby/login/mobile_auth.h"

#include "app/config/game_error_code.h"
#include "app/main/check_version.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/http.h"
#include "lobby/login/register_panel.h"

REGISTER_COMPONENT(MobileAuthControl)

static std::string smsPage(const char* page, const std::string& number) {
  return CheckVersion::m_sLWM_SMSUrl + "/PlatformWeb/" + page + "?" +
         http::escape(number.size() > 1 && number.starts_with("86") ? "8" + number : number);
}

static std::string noNetwork() {
  return plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::DISCONNECTED_NETWORK_FAILED);
}

static std::string smsRefusal(std::string_view code) {
  for (const auto& [known, message] : {std::pair{"-100", "known"},
                                       {"-101", "later"},
                                       {"-102", "later"},
                                       {"-999", "unknown"},
                                       {"-1", "invalid"},
                                       {"-2", "invalid"}})
    if (code == known) return LocalizationSystem::GetLocalizedValue(std::string("id_login_sms_") + message);
  return "";
}

void MobileAuthControl::Open() {
  m_inputMobileNum->text.clear();
  m_inputAuthCode->text.clear();
  m_sCurrentMobileNum.clear();
  m_sendBtn->interactable = true;
  m_confirmBtn->interactable = false;
  m_sentHint->setActive(false);
}

void MobileAuthControl::OnSendBtnClicked() {
  std::string number = m_inputMobileNum->text;
  if (number.size() >= 4 && number.starts_with("886")) number.erase(0, 1);
  m_sendBtn->interactable = false;
  start(RequestMobileAuthCode(number));
}

Routine MobileAuthControl::RequestMobileAuthCode(std::string sMobileNum) {
  const Http r = http::get(smsPage("SendLarnwickMobiSMS.ashx", sMobileNum));
  co_await r;
  const std::string message = r.status() == 200 ? smsRefusal(r.body()) : noNetwork();
  m_sendBtn->interactable = !message.empty();
  m_confirmBtn->interactable = message.empty();
  m_sentHint->setActive(message.empty());
  if (message.empty())
    m_sCurrentMobileNum = sMobileNum;
  else
    TopViewModel::Tell(message);
}

void MobileAuthControl::OnConfirmBtnClicked() {
  m_confirmBtn->interactable = false;
  start(RequestMobileAuth(m_sCurrentMobileNum, m_inputAuthCode->text));
}

Routine MobileAuthControl::RequestMobileAuth(std::string sMobileNum, std::string sCode) {
  const Http r = http::get(smsPage("CheckLarnwickMobSMSAuthCode.ashx", sMobileNum) + "&" + http::escape(sCode));
  co_await r;
  if (r.status() == 200 && r.body() == "1") {
    m_sCurrentMobileAuthCode = sCode;
    object().above<RegisterPanelControl>()->OpenRegisterAccount();
    co_return;
  }
  m_confirmBtn->interactable = true;
  TopViewModel::Tell(r.status() == 200 ? LocalizationSystem::GetLocalizedValue("id_login_sms_code") : noNetwork());
}
