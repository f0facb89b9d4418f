/*
 * Reads the saved account when the login scene is created and puts it into the two fields, where
 * an account from a link then replaces it. The name comes from a small file and the password from
 * the secret store, under a key made from the name. SaveUserID() writes back what the fields hold.
 * If free-player mode is on and no name is saved, one request for a new account follows the
 * version check.
 */
#include "lobby/login/user_info.h"

#include "app/config/click_log_id.h"
#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "entry/usage.h"
#include "lobby/login/free_account.h"

REGISTER_COMPONENT(LobbyHandleUserInfoConfig)

using plexaslib::GameConfig_PX;

// The comma expression does its work during static initialisation: it hands CheckVersion the
// function that tells the saved name. The bool exists to make that happen.
[[maybe_unused]] static const bool kNameIsKnown =
    (CheckVersion::savedUserName = &LobbyHandleUserInfoConfig::GetUserName, true);

static constexpr const char* kAccountFile = "save/vizarorureri_user_info.txt";

static std::string secretOf(const std::string& userName) { return "login/" + userName; }

// --- the file: name, the place of the password in older versions, "1", device

std::string LobbyHandleUserInfoConfig::deviceLine() { return device().model + "\t" + device().name + "\t0"; }

// The outer Base64 text must hold four parts separated by tabs; the fourth is the password, in
// Base64 once more.
std::string LobbyHandleUserInfoConfig::DecodePasswd(const std::string& text) try {
  const auto parts = text::split(crypto::fromBase64(text), "\t");
  return parts.size() == 4 ? crypto::fromBase64(parts[3]) : "";
} catch (const std::exception&) {
  return "";
}

void LobbyHandleUserInfoConfig::read() {
  m_sUserID.clear();
  m_sEncodePasswd.clear();
  if (!files::has(kAccountFile)) return;
  auto lines = text::split(files::read(kAccountFile), "\n");
  // Makes sure that lines[0] and lines[1] exist, even for an empty file.
  lines.resize(std::max<size_t>(lines.size(), 2));
  m_sUserID = lines[0];
  const std::string old = DecodePasswd(lines[1]);
  // An empty second line means that the password is in the secret store. Otherwise the line is
  // decoded and saved at once, which rewrites the file with that line empty, so the next start
  // takes the first branch.
  if (lines[1].empty())
    m_sEncodePasswd = secrets::get(secretOf(m_sUserID));
  else
    save(m_sUserID, m_sEncodePasswd = old);
}

void LobbyHandleUserInfoConfig::save(const std::string& userName, const std::string& password) {
  try {
    secrets::set(secretOf(userName), password);
  } catch (const std::exception& e) {
    // A failing store costs the password alone; the name is still written below.
    log::write(log::Warning, std::string("The password must be typed anew next time: ") + e.what());
  }
  files::keep(kAccountFile, userName + "\n\n1\n" + deviceLine());
}

void LobbyHandleUserInfoConfig::SaveUserID() {
  if (!m_inputUserID || !m_inputPasswd) return;
  const std::string &name = m_inputUserID->text, &password = m_inputPasswd->text;
  // An unchanged account is not written again, except in free-player mode.
  if (name == m_sUserID && password == m_sEncodePasswd && !GameConfig_PX::IsFreePlayerMode()) return;
  save(name, password);
}

// --- the login window

void LobbyHandleUserInfoConfig::onCreate() {
  read();
  GameApp::InitUUID();
  const bool isSaved = !m_sUserID.empty();
  if (!m_inputUserID && m_userIdInput) {
    m_inputUserID = m_userIdInput;
    m_inputUserID->text = isSaved ? m_sUserID : GameConfig_PX::GetDebugUserName();
  }
  if (!m_inputPasswd && m_passwdInput) {
    m_inputPasswd = m_passwdInput;
    m_inputPasswd->text = isSaved ? m_sEncodePasswd : GameConfig_PX::GetDebugPassWord();
  }
  loginUsage(PX_ClickLogID::LOGIN_SHOW_SCREEN, m_sUserID, "");
  // Comes last, so that the link's account wins over the saved one. A link with just a name
  // empties the password field.
  SetDeepLinkAccount();
}

void LobbyHandleUserInfoConfig::SetDeepLinkAccount() {
  if (DeepLinkAccount.empty() && DeepLinkPassword.empty()) return;
  if (m_inputUserID) m_inputUserID->text = DeepLinkAccount;
  if (m_inputPasswd) m_inputPasswd->text = DeepLinkPassword;
}

// --- an account for free play

void LobbyHandleUserInfoConfig::onUpdate() {
  const bool isWanted = GameConfig_PX::IsFreePlayerMode() && m_sUserID.empty();
  // Stays enabled and looks again at the next update, until the version check has succeeded.
  if (isWanted && !CheckVersion::m_bCheckVersionSuccess) return;
  setEnabled(false);
  if (isWanted && !device().id.empty()) start(askForFreeAccount());
}

Routine LobbyHandleUserInfoConfig::askForFreeAccount() {
  const Http answer = FreeAccount::ask();
  co_await answer;
  const FreeAccount account = FreeAccount::read(answer);
  // The fields are checked after the wait, as the scene may have gone meanwhile.
  if (account.name.empty() || !m_inputUserID || !m_inputPasswd) co_return;
  m_inputUserID->text = account.name;
  m_inputPasswd->text = account.password;
}
