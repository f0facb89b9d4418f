/*
 * Keeps named menus of test buttons in one panel. AddItem creates a menu at its first entry, and
 * ShowCheatKeyList switches between the list of menus and the rows of one. The static calls work
 * through s_instance, which is set only in onCreate of a build that is not a release; before that,
 * they do nothing.
 */
#include "lobby/features/event_cheat_panel.h"

#include "app/version.h"

REGISTER_COMPONENT(PX_LobbyEventCheatPanel)

void PX_LobbyEventCheatPanel::onCreate() {
  if (plexaslib::VersionEx::IS_RELEASE_VERSION) return object().setActive(false);
  s_instance = this;
  CheatPanel::onCreate();
  m_CheatBtn->click.add({this, [this] { ShowCheatKeyList(""); }});
}

void PX_LobbyEventCheatPanel::AddItem(const std::string& menuString, std::string_view itemText, Callback<void()> cb) {
  if (plexaslib::VersionEx::IS_RELEASE_VERSION || !s_instance) return;
  Menu& own = s_instance->menu(menuString);
  // The panel closes before the entry runs, if its toggle says so; an empty callback is allowed.
  own.rows.push_back(s_instance->makeRow(itemText, [cb] {
    if (s_instance->m_CloseAfterTouch->on) s_instance->toggle();
    if (cb) cb();
  }));
}

void PX_LobbyEventCheatPanel::RemoveItemByMenuKey(const std::string& key) {
  if (!s_instance) return;
  // The menu leaves the map before its objects are destroyed, so ShowCheatKeyList cannot meet
  // them. An unknown key changes nothing.
  const auto gone = s_instance->m_MenuDictionary.extract(key);
  if (!gone) return;
  gone.mapped().button->destroy();
  for (const Ref<Object>& row : gone.mapped().rows) row->destroy();
}

PX_LobbyEventCheatPanel::Menu& PX_LobbyEventCheatPanel::menu(const std::string& key) {
  // A map keeps its entries in place, so the returned reference survives later insertions, until
  // this key is removed.
  const auto [entry, isNew] = m_MenuDictionary.try_emplace(key);
  if (!isNew) return entry->second;
  Object& back = makeRow("Back Menu", {this, [this] { ShowCheatKeyList(""); }});
  back.setIndex(0);
  back.get<Image>()->color = {90 / 255.f, 90 / 255.f, 140 / 255.f};
  return entry->second = {makeRow(key, {this, [this, key] { ShowCheatKeyList(key); }}), {back}};
}

Object& PX_LobbyEventCheatPanel::makeRow(std::string_view text, Callback<void()> touched) {
  Object& row = m_Item->object().clone(m_Item->object().parent());
  row.first<Label>()->text = text;
  row.get<Button>()->click.set(std::move(touched));
  return row;
}

void PX_LobbyEventCheatPanel::ShowCheatKeyList(const std::string& menuKey) {
  for (const auto& [key, one] : m_MenuDictionary) {
    // The empty key stands for the list of menus, so a menu needs a name that is not empty.
    one.button->setActive(menuKey.empty());
    for (const Ref<Object>& row : one.rows) row->setActive(key == menuKey);
  }
}
