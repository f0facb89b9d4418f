#pragma once

#include "engine/engine.h"
#include "engine/service/xml.h"
#include "entry/catalogue/game_icon_data.h"

// One tab of the lobby's menu.
class MenuListItem : public Component {
 public:
  Ref<Image> m_BackeGround, m_Icon;
  Ref<Label> m_Text;
  Ref<Picture> m_UnSelectBGSprite, m_SelectBGSprite, m_UnSelectSprite, m_SelectSprite;
  Ref<Font> m_UnSelectFont, m_SelectFont;  // the second one has a strong outline

  void SetSelect(bool select);
  bool isSelected() const { return m_Selected; }

  FIELDS(m_BackeGround, m_Icon, m_Text, m_UnSelectBGSprite, m_SelectBGSprite, m_UnSelectSprite, m_SelectSprite,
         m_UnSelectFont, m_SelectFont)

 private:
  bool m_Selected = false;
};

// The lobby's tabs: each shows the games of one kind. The operator's version list says which there are.
//
//   if (const auto menu = scene::one<MenuListManager>()) menu->ChangeSelect(int32_t(GameType::Slot));
class MenuListManager : public Component {
 public:
  std::vector<Ref<MenuListItem>> m_ItemList;  // the place of a tab is the GameType that it shows

  // The list of games that the tabs rule: it makes itself known when it is created.
  struct Games {
    Ref<Object> object;
    Callback<void(GameType)> filter;  // shows the games of one kind
    Callback<bool()> hasRecent;       // the player has been in some
  };
  static inline Games games;

  // For the parts of the client above this one; each adds itself.
  static inline Event<bool&> offersLiveCasino;  // true: this player may enter one
  static inline Event<> opensEventPopup;

  bool SetupDone = false;  // the tabs are settled: the list may take its first choice
  void UpdateMenuList();   // reads anew which tabs there are
  void ChangeSelect(int32_t select);
  bool isSelected(int32_t tab) const { return m_CurrentSelect == tab; }
  void OnEventClick();

  FIELDS(m_ItemList, m_panel)
  METHODS(ChangeSelect, OnEventClick)

 protected:
  void onStart() override;

 private:
  Routine SetUpMenuList();
  void showTabs(const Xml& versionList);
  Ref<Panel> m_panel;  // not seen before the tabs are settled
  int32_t m_CurrentSelect = -1;
};
