#include "framework/game/cheat/cheat_panel.h"

#include "app/device/debug_console.h"
#include "app/version.h"
#include "framework/game/core/cmd_sender.h"

REGISTER_COMPONENT(PX_CheatPanel)
REGISTER_COMPONENT(PX_CheatPanel_Scroll)
REGISTER_COMPONENT(pX_UICheatPanel)

void CheatPanel::onCreate() {
  m_MenuBg->setActive(false);
  m_Item->object().setActive(false);
  m_CheatBtn->click.add({this, &CheatPanel::toggle});
  m_HideBtn->click.add({this, [this] { m_CheatBtn->object().setActive(!m_CheatBtn->object().activeSelf()); }});
}

void CheatPanel::toggle() {
  constexpr float kWidth = 200;
  const bool opens = !m_MenuBg->activeSelf();
  m_MenuBg->setActive(opens);
  const Vec3 at = m_CheatBtn->object().pos();
  m_CheatBtn->object().setPos({at.x + (opens ? -kWidth : kWidth), at.y, at.z});
}

int CheatPanel::add(std::string_view text, Callback<void()> touched) {
  Object& item = m_Item->object().clone(m_Item->object().parent());
  item.setActive(true);
  item.get<Button>()->click.add({this, [this, touched] {
    if (m_CloseAfterTouch->on) toggle();
    if (touched) touched();
  }});
  m_items.emplace_back(item);
  setText(count() - 1, text);
  return count() - 1;
}

void CheatPanel::setText(int entry, std::string_view text) {
  if (size_t(entry) < m_items.size()) m_items[size_t(entry)]->first<Label>()->text = text;
}

void PX_CheatPanel::AddItem(std::string_view sItemText, const std::string& sCBKey) {
  if (count() >= capacity()) return;
  add(sItemText, {this, [this, sCBKey] {
    if (m_CheatItemBtnClickedCB) m_CheatItemBtnClickedCB(sCBKey);
  }});
}

void pX_UICheatPanel::onCreate() {
  if (plexaslib::VersionEx::IS_RELEASE_VERSION && !pX_cmdSender::Instance().isLocalMode())
    return object().setActive(false);
  _instance = this;
  CheatPanel::onCreate();
}
void pX_UICheatPanel::onStart() {
  if (!plexaslib::VersionEx::IS_RELEASE_VERSION)
    AddItem("toggle DebugConsole", [] { DebugConsole::IsOpen(!DebugConsole::IsOpen()); });
}
int pX_UICheatPanel::AddItem(std::string_view sItemText, int32_t CBKey) {
  return add(sItemText, {this, [this, CBKey] {
    if (m_cbItemClick) m_cbItemClick(CBKey);
  }});
}
