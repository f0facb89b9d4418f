/*
 * Turns a confirmed mobile number into an account in one pass: the page is filled from the first
 * page's number, the password is checked on the device, and a signed request is posted. Its answer
 * ends in a message or in a login with the new name through the panel. Open() has to run once the
 * first page holds its number and code, since both are read from there. Separate from that, a
 * small timer counts down on a label and calls back at its end.
 */
#include "lobby/login/register_account.h"

#include <algorithm>

#include "app/config/click_log_id.h"
#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/main/check_version.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/core/json.h"
#include "engine/service/http.h"
#include "entry/usage.h"
#include "lobby/login/mobile_auth.h"
#include "lobby/login/register_panel.h"
#include "lobby/merchant/merchant_call.h"

REGISTER_COMPONENT(RegisterAccountControl)
REGISTER_COMPONENT(SendPhoneNumTimer)

namespace {

constexpr const char *kTooLong = "too_long", *kTooShort = "too_short", *kEmpty = "empty";

std::string words(const char* key) { return LocalizationSystem::GetLocalizedValue(std::string("id_register_") + key); }

// Pairs the service's code with a text of this page. A code that is not in the table gives "", on
// which create() falls back to refusalText().
std::string creationFailure(std::string_view code) {
  for (const auto& [known, message] : {std::pair{"-90300", kTooLong},
                                       {"-90301", kTooShort},
                                       {"-90305", kEmpty},
                                       {"-90702", "no_agent"},
                                       {"-90703", "bad_agent"},
                                       {"-90704", "no_api_agent"},
                                       {"-90705", "bad_agent"},
                                       {"-90706", "phone"},
                                       {"-90201", "duplicate"},
                                       {"-90003", "unknown"}})
    if (code == known) return words(message);
  return "";
}

// A body that cannot be parsed gives "", which matches neither "0" nor a listed code, so that
// create() reports it as "json error".
std::string codeIn(const std::string& body) {
  try {
    return Json::parse(body)["Code"].text();
  } catch (const std::exception&) {
    return "";
  }
}

}  // namespace

void RegisterAccountControl::Open() {
  m_mobileNum->text = object().above<RegisterPanelControl>()->m_MobileAuthControl->GetMobileNum();
  // The shown name is built like the one that create() logs in with: "0123456" becomes
  // "lw_60123456".
  m_loginName->text = "lw_" + normalised(m_mobileNum->text);
  for (const auto& field : {m_inputPassword, m_inputConfirmPassword, m_inputReferralCode}) field->text.clear();
  enableButtons(true);
}

void RegisterAccountControl::enableButtons(bool enable) {
  m_confirmBtn->interactable = m_closeBtn->interactable = enable;
}

std::string RegisterAccountControl::VerifyPasswordFormat(const std::string& password) {
  if (password.empty()) return words(kEmpty);
  if (text::units(password) < 6) return words(kTooShort);
  if (text::units(password) > 10) return words(kTooLong);
  const bool isPlain = std::ranges::all_of(
      password, [](char c) { return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z'); });
  return isPlain ? "" : words("plain");
}

void RegisterAccountControl::OnConfirmBtnClicked() {
  const std::string& password = m_inputPassword->text;
  // The comparison comes first, so two different entries are reported as unequal even if one of
  // them is empty or too short.
  const std::string message =
      password != m_inputConfirmPassword->text ? words("unequal") : VerifyPasswordFormat(password);
  if (!message.empty()) return TopViewModel::Tell(message);
  // Both buttons stay off until create() has its answer, so that a second tap cannot post the
  // request again or close the page under it.
  enableButtons(false);
  start(create(normalised(m_mobileNum->text), password, m_inputReferralCode->text));
}

// "0123" becomes "60123", "8613" becomes "88613", and "5512" stays. A result begins with neither
// "86" nor "0", so a second pass changes nothing.
std::string RegisterAccountControl::normalised(const std::string& mobileNumber) {
  return (mobileNumber.starts_with("86") ? "8" : mobileNumber.starts_with("0") ? "6" : "") + mobileNumber;
}

// The texts come by value, because the routine goes on after its caller has returned and the
// fields may have changed by then.
Routine RegisterAccountControl::create(std::string number, std::string password, std::string referral) {
  const auto panel = object().above<RegisterPanelControl>();
  const std::string phoneCode = panel->m_MobileAuthControl->GetMobileAuthCode();
  const Json request = Json::object()
                           .set("PlayerAccount", number)
                           .set("Password", password)
                           .set("PromoCode", referral)
                           .set("PhoneCode", phoneCode);
  const http::Headers headers{
      {"Content-Type", "application/json"},
      {"merchantName", "IomxqTglcbr"},
      {"Sign",
       merchantSign(
           {{"PlayerAccount", number}, {"Password", password}, {"PromoCode", referral}, {"PhoneCode", phoneCode}})}};
  const Http r = http::post(CheckVersion::m_sLWM_OfficialUrl + "/mobi/player/create", request.write(), headers);
  co_await r;
  // Done before the outcome is looked at, so that each way out below leaves a page that can be
  // used.
  enableButtons(true);
  if (!r.error().empty()) {
    // The account may exist although no answer came. If the same number is then refused with
    // -90201, that counts as success; for another number it stays a refusal.
    m_unanswered = number;
    TopViewModel::Tell(plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::DISCONNECTED_NETWORK_FAILED));
    co_return;
  }
  const std::string code = codeIn(r.body());
  const bool isOwnDuplicate = code == "-90201" && m_unanswered == number;  // made by a request whose answer was lost
  if (code != "0" && !isOwnDuplicate) {
    const std::string known = creationFailure(code), failure = known.empty()
                                                                   ? refusalText(code.empty() ? "json error" : code, 0)
                                                                   : known + "(" + code + ")";
    TopViewModel::Tell(failure);
    loginUsage(PX_ClickLogID::LOGIN_CREATE_ACCOUNT_RESULT, "", "Fail:" + failure);
    co_return;
  }
  if (!isOwnDuplicate) TopViewModel::Tell(words("created"));
  loginUsage(PX_ClickLogID::LOGIN_CREATE_ACCOUNT_RESULT, "lw_" + number, "Success");
  panel->Login("lw_" + number, password);
}

// --- the countdown

void SendPhoneNumTimer::setTime(float seconds) {
  m_fTimeLeft = seconds;
  setEnabled(seconds > 0);
  m_txt->setEnabled(seconds > 0);
}

// The number is cut, not rounded: 59.9 shows 59, and the last second shows 0.
void SendPhoneNumTimer::onUpdate() {
  m_fTimeLeft -= Clock::dt();
  m_txt->text = text::number(int(m_fTimeLeft));
  if (m_fTimeLeft >= 0) return;
  // Stopped before the callback runs, so that a countdown started by the callback is not switched
  // off again.
  setTime(0);
  if (dgTimeUp) dgTimeUp();
}
