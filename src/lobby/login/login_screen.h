#pragma once

#include "engine/engine.h"

// The languages of the login screen: a list that shows the player's own until it is touched, and then all. Entry 0 is
// its heading, which closes it; the others are the languages in the order of LocalizationSystem.
class LoginLanguageManager : public Component {
 public:
  void ChangeLanguage(int32_t index);  // of the touched entry: opens the list, or chooses there
  FIELDS(sized(m_BtnList, 8))
  METHODS(ChangeLanguage)

 protected:
  void onStart() override;

 private:
  void showOnlyCurrent();
  std::vector<Ref<Object>> m_BtnList;
  bool m_IsShow = false;  // the list is open
};

// The operator's logo, by the name that this build was made for.
class LogoImgAdjust : public Component {
 public:
  struct LogoTextureData {
    std::string Name;
    Ref<Picture> Sprite;
    FIELDS(Name, Sprite)
  };
  FIELDS(m_LogoImag, m_LogoData)

 protected:
  void onStart() override;

 private:
  Ref<Image> m_LogoImag;
  std::vector<LogoTextureData> m_LogoData;
};

class LogoutBtn : public Component {  // from the lobby to the login screen
 public:
  void OnClick();
  METHODS(OnClick)
};
