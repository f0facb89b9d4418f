#pragma once

#include <optional>

#include "app/engine/login_info.h"
#include "engine/engine.h"
#include "session/login/login_model.h"

// Leads every attempt to log in: it asks the first login server and hands what it found to the session. An attempt ends
// in the lobby or with one message. It comes with the login scene and then stays for the whole run, since a lost
// connection logs in again from wherever the player is.
//
//   LoginStage::logIn(name, password, {this, &LoginManager::OnLoginFinished});
class LoginStage : public Component {
 public:
  // Of the latest attempt. A changed password is to be set here, too.
  static inline std::string m_sUserName, m_sPasswd;

  // False, and nothing happens, while another attempt runs or the version list has not let this client in yet.
  static bool logIn(const std::string& userName, const std::string& password, Callback<void(bool)> finished,
                    bool forFreePlay = false);
  // What the player typed, as the account is called for operators with a special login.
  static std::string withLoginPrefix(const std::string& typed);
  static std::string withoutLoginPrefix(const std::string& account);  // what the player types for it

  LoginStage();
  static Ref<LoginStage> Instance() { return s_instance; }
  void DoStartLogin();                                     // once more, with the same account
  void Reset();                                            // no attempt is under way any more
  void OnLocalConnected(const std::optional<LoginInfo>&);  // who logs in, as a host program says

  // For a bridge to the host program that the client runs in: it answers by OnLocalConnected.
  static inline Callback<void()> askHost;

 protected:
  void onCreate() override;
  void onFixed() override;
  void onUpdate() override;

 private:
  void begin();
  void onLink(const std::string& url);
  void StartLogin();
  void OnFoundL1Server(const WbLegacy::Wb1LoginTransceiverEventDesc&);
  void OnAccessDeniedEvent();
  void OnLoginFailedEvent();
  bool triesAgain();
  void fail(const std::string& message);
  void OnCloseExitBox();

  static inline Ref<LoginStage> s_instance;
  static inline bool m_bAutoLogin = false;
  bool m_bBeginLogin = false, m_bStartingLogin = false;  // asked for; under way
  int m_iLoginUpdateCounter = 0;
  std::string m_link;  // for the next time that the login scene opens
  Va2::User::Login::LoginModel m_loginModel;
};
