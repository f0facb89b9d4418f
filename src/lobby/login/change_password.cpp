#include "lobby/login/change_password.h"

#include <algorithm>

#include "app/config/click_log_id.h"
#include "app/config/game_config.h"
#include "app/config/refusal.h"
#include "app/engine/game_engine.h"
#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/http.h"
#include "entry/usage.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/user_info.h"
#include "lobby/merchant/merchant_call.h"
#include "net/client/user_client.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(PX_ChangePassword)

using plexaslib::GameConfig_PX;

namespace {

constexpr double kLimit = 15, kPause = 15;  // seconds, for an answer and before the next try
constexpr int kTries = 6, kWrongOldPassword = -90306;

std::string refusal(const Json& answer) {
  const std::string code = answer["Code"].text();
  for (const auto& [known, key] : {std::pair{"-90300", "need6to14"},
                                   {"-90301", "need6to14"},
                                   {"-90302", "needenglishandnumber"},
                                   {"-90303", "faile"},
                                   {"-90305", "faile"},
                                   {"-90003", "faile"},
                                   {"-90306", "checkerror"}})
    if (code == known) return LocalizationSystem::GetLocalizedValue(std::string("id_changepassword_") + key);
  const std::string said = answer["Message"].text();
  return refusalText(code.empty() ? said : said + " " + code, 0);
}

Json parsed(const std::string& body) {
  try {
    if (Json answer = Json::parse(body); answer.kind() == Json::Object && answer.has("Code")) return answer;
  } catch (const std::exception&) {
  }
  return Json::object().set("Message", "json error");
}

}  // namespace

// --- the page

void PX_ChangePassword::ShowChangePWPage(bool active, bool canClose) {
  m_MainUI->setActive(active);
  m_CloseBtnObj->setActive(canClose);
  ClearTextAndLoadingObj();
}

void PX_ChangePassword::ClearTextAndLoadingObj() {
  m_LoadingObj->setActive(false);
  for (const auto& field : {m_CurrentPWInput, m_NewPWInput, m_ConfirmPWInput}) field->text.clear();
  OnInputValueChanged();
}

void PX_ChangePassword::ForceChangePW() {
  if (ClientNetwork::Instance().userClient()->IsNeedToChangePW() != 1) return;
  TopViewModel::warn(LocalizationSystem::GetLocalizedValue("id_changepassword_pleasechangepassword"), {this, [this] {
    ShowChangePWPage(true, false);
    loginUsage(PX_ClickLogID::LOGIN_SHOW_CHANGE_PASSWORD, LoginStage::m_sUserName, "Force Change");
  }});
}

void PX_ChangePassword::OnInputValueChanged() {
  const bool isFilled =
      !m_CurrentPWInput->text.empty() && !m_NewPWInput->text.empty() && !m_ConfirmPWInput->text.empty();
  m_ConfirmBtn->interactable = isFilled && !m_LoadingObj->activeSelf();
  m_ConfirmBtnText->tint = m_ConfirmBtn->interactable ? Color{} : Color{0.7f, 0.7f, 0.7f, 1};
}

void PX_ChangePassword::tell(const char* key) {
  TopViewModel::warn(LocalizationSystem::GetLocalizedValue(key), {this, &PX_ChangePassword::ClearTextAndLoadingObj});
}

void PX_ChangePassword::OnSubmitBtnClicked() {
  plexaslib::SoundManager::Instance().PlaySound(m_clicked_sound);
  const std::string &now = m_CurrentPWInput->text, &wanted = m_NewPWInput->text;
  if (wanted == now) return tell("id_changepassword_samepassword");
  if (wanted != m_ConfirmPWInput->text) return tell("id_changepassword_wrongconfirm");
  if (!CheckNewPWCanUse(wanted)) return;
  m_LoadingObj->setActive(true);
  OnInputValueChanged();
  start(change(now, wanted));
}

bool PX_ChangePassword::CheckNewPWCanUse(const std::string& password) {
  const auto has = [&](char from, char to) {
    return std::ranges::any_of(password, [=](char c) { return c >= from && c <= to; });
  };
  const bool isPlain = std::ranges::all_of(
      password, [](char c) { return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9'); });
  const char* fault = text::units(password) < 6 || text::units(password) > 14 ? "id_changepassword_need6to14"
                      : !isPlain                                              ? "id_changepassword_errorchar"
                      : !has('A', 'Z') || !has('a', 'z') || !has('0', '9')    ? "id_changepassword_needenglishandnumber"
                                                                              : nullptr;
  if (fault) tell(fault);
  return !fault;
}

// --- the request

Routine PX_ChangePassword::change(std::string oldPassword, std::string newPassword) {
  const std::string user = ClientNetwork::Instance().userClient()->userName();
  const std::string form = "PlayerAccount=" + http::escape(user) + "&PasswordOld=" + http::escape(oldPassword) +
                           "&PasswordNew=" + http::escape(newPassword);
  const http::Headers headers{
      {"Content-Type", "application/x-www-form-urlencoded"},
      {"merchantName", GameConfig_PX::GetAPImerchantName()},
      {"sign", merchantSign({{"PlayerAccount", user}, {"PasswordOld", oldPassword}, {"PasswordNew", newPassword}})}};
  for (int tries = 1; tries <= kTries; ++tries) {
    const Http r = http::post(GameConfig_PX::GetAPIUrl() + "lobby/player/resetpassword", form, headers, kLimit);
    co_await r;
    if (r.error().empty() && r.status() != 404) {
      Json answer = parsed(r.body());
      // An earlier try has changed it, and only its answer was lost.
      if (tries > 1 && answer["Code"].text() == text::number(kWrongOldPassword) && oldPassword == LoginStage::m_sPasswd)
        answer = Json::object().set("Code", 0);
      onAnswer(answer, newPassword);
      co_return;
    }
    if (tries < kTries) co_await seconds(kPause);
  }
  m_LoadingObj->setActive(false);
  OnInputValueChanged();
  TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_api_error"));
}

void PX_ChangePassword::onAnswer(const Json& answer, const std::string& newPassword) {
  const std::string code = answer["Code"].text();
  const bool isSuccess = code == "0";
  log::write(log::Info, text::format("isSuccess:{0}", {isSuccess}));
  m_LoadingObj->setActive(false);
  loginUsage(PX_ClickLogID::LOGIN_SHOW_CHANGE_PASSWORD_RESULT, LoginStage::m_sUserName,
             isSuccess ? "Success" : "Fail:" + code);
  if (!isSuccess) return TopViewModel::warn(refusal(answer), {this, &PX_ChangePassword::ClearTextAndLoadingObj});
  // At once and not with the player's answer: a lost connection logs in again with it.
  LoginStage::m_sPasswd = newPassword;
  LobbyHandleUserInfoConfig::save(LoginStage::withoutLoginPrefix(ClientNetwork::Instance().userClient()->userName()),
                                  newPassword);
  TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_changepassword_success"), {this, [this] {
    CloseChangePageWindow();
    if (m_OnCloseChangePassword) std::exchange(m_OnCloseChangePassword, {})();
  }});
}
