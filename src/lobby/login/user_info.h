#pragma once

#include "engine/engine.h"

// The account that the player used last, kept over starts: the name in a file, the password in the device's protected
// store only. It stands in the login scene and fills the two fields there with that account, with one that came by a
// link, or, in free-player mode, with a new one of the operator's web pages.
class LobbyHandleUserInfoConfig : public Component {
 public:
  static const std::string& GetUserName() { return m_sUserID; }  // as it was read; "": none is saved
  static const std::string& GetPasswd() { return m_sEncodePasswd; }

  // The fields whose account a successful login saves. A page that has changed the password may set its own.
  static inline Ref<TextField> m_inputUserID, m_inputPasswd;
  static void SaveUserID();
  static void save(const std::string& userName, const std::string& password);

  static inline std::string DeepLinkAccount, DeepLinkPassword;  // until that account is logged in
  static void SetDeepLinkAccount();                             // shows it

  static std::string DecodePasswd(
      const std::string&);  // as older versions wrote it into the file; "" if it is not that
  FIELDS(m_userIdInput, m_passwdInput)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  static void read();
  static std::string deviceLine();
  Routine askForFreeAccount();

  static inline std::string m_sUserID, m_sEncodePasswd;
  Ref<TextField> m_userIdInput, m_passwdInput;
};
