#pragma once

#include "lobby/popup/entries.h"

namespace EventPopup {

// One title in the pop-up's menu.
class EventMenuCtrl : public Component {
 public:
  void Set(const std::string& title, bool hasRead);
  void SetChoose(bool);  // what was chosen is read

  Ref<Label> m_TitleTxt;
  Ref<Object> m_ChooseLightObj, m_RedDot;
  Color m_UnselectColor, m_SelectColor;
  FIELDS(m_TitleTxt, m_ChooseLightObj, m_RedDot, m_UnselectColor, m_SelectColor)
};

// The operator's activities and announcements: two tabs, a menu of titles, and the chosen entry's picture and text.
// The lobby has an icon for it if it has any. After a login it opens by itself, but for an account's first one on this
// phone: that begins with the games, and the icon's dot tells what waits.
class EventPopupCtrl : public Component {
 public:
  static Ref<EventPopupCtrl> Instance() { return s_instance; }
  void Refresh();
  void Open();  // refreshes what is older than ten minutes
  void Close();
  void openAfterLogin(Callback<void()> closed);
  Event<> CloseEventPopupCallback;  // heard once

  void OnTagBtnClick(int32_t id);
  void OnImageBtnClick();

  Ref<Object> m_root, m_loading, m_menuItem, m_icon, m_redDot;
  Ref<ScrollView> m_menu, m_content;
  Ref<Label> m_text, m_hint;
  Ref<Image> m_picture;
  std::vector<Ref<Button>> m_tabs;  // each with its label below it
  Color m_selectedColor, m_unselectedColor;
  FIELDS(m_root, m_loading, m_menuItem, m_icon, m_redDot, m_menu, m_content, m_text, m_hint, m_picture,
         sized(m_tabs, 2), m_selectedColor, m_unselectedColor)
  METHODS(Close, OnTagBtnClick, OnImageBtnClick)

 protected:
  void onCreate() override { s_instance = this; }
  void onStart() override;
  void onDestroy() override;

 private:
  Routine LoadJson();
  void take(const std::vector<Data>&);
  void Init();
  Routine openIfAny();
  void showIcon();
  void _OnTagBtn(Type);
  void OnMenuClick(size_t index);
  Routine LoadPNG(Data);
  void RebuildScrollLayout();
  std::vector<Data>& current() { return m_Type == Activity ? m_ActivityDataList : m_AnnounceDataList; }

  static inline Ref<EventPopupCtrl> s_instance;
  static inline bool s_hadEntries = false;  // for the lobbies after a game, which fetch only when it is opened
  static inline bool s_isSeen = false;      // it was opened since the login
  std::vector<Data> m_ActivityDataList, m_AnnounceDataList;
  std::vector<Ref<EventMenuCtrl>> m_MenuCtrlList;
  Type m_Type = Activity;
  size_t m_iChooseIndex = 0;
  double m_nextRefresh = 0;
  ReadMarks m_marks;
  Run m_fetch, m_pictureLoad;
};

}  // namespace EventPopup
