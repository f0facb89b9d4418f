#pragma once

#include <map>

#include "framework/game/cheat/cheat_panel.h"

// The testers' panel of the lobby's features: a menu of buttons for each. Features may call it in any build; a release
// build takes no entries.
class PX_LobbyEventCheatPanel : public CheatPanel {
 public:
  static void AddItem(const std::string& menuString, std::string_view itemText, Callback<void()>);
  static void RemoveItemByMenuKey(const std::string& key);

 protected:
  void onCreate() override;

 private:
  struct Menu {
    Ref<Object> button;
    std::vector<Ref<Object>> rows;  // the way back comes first
  };
  Menu& menu(const std::string& key);
  Object& makeRow(std::string_view text, Callback<void()>);
  void ShowCheatKeyList(const std::string& menuKey);  // "": the list of menus

  static inline Ref<PX_LobbyEventCheatPanel> s_instance;
  std::map<std::string, Menu> m_MenuDictionary;
};
