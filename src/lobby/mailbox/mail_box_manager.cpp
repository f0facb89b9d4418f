/*
 * Puts the mailbox window into the lobby and ties the top bar's mail button to it. The bundle and
 * the top bar may be ready in either order, so both events lead to showIcon, which acts once bar,
 * button and window exist. After that a click opens the window and retires the hint.
 */
#include "lobby/mailbox/mail_box_manager.h"

#include "entry/download/lobby_ab_loader.h"
#include "entry/usage.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/mailbox/mail_box_ctrl.h"

REGISTER_COMPONENT(MailBox::MailBoxManager)

namespace MailBox {

void MailBoxManager::onStart() {
  Lobby_TopBar::started.add({this, &MailBoxManager::showIcon});
  Lobby_TopBar::mailWaits.add({this, &MailBoxManager::SetHintShow});
  if (LobbyABLoader::Instance())
    load();
  else
    LobbyABLoader::s_InitCompleteEvent.add({this, &MailBoxManager::load});
}

void MailBoxManager::load() {
  LobbyABLoader::Instance()->LoadMailBox({this, [this](Ref<Object> window) {
    if (window) window->clone(object());
    showIcon();
  }});
}

void MailBoxManager::showIcon() {
  const Ref<Lobby_TopBar> bar = Lobby_TopBar::Instance();
  if (!bar || !bar->m_MailBtn || !MailBoxCtrl::Instance()) return;
  bar->m_MailBtn->object().setActive(true);
  bar->m_MailBtn->click.set({this, &MailBoxManager::OnClickBtn});
  m_MailHintObj = bar->m_MailBtn->object().find("Hint");
  // The bar may have announced waiting mail before m_MailHintObj was found, when SetHintShow does
  // nothing, so that announcement is made up for here.
  if (bar->m_MailRedDot->activeSelf()) SetHintShow();
}

void MailBoxManager::SetHintShow() {
  if (m_MailHintObj) m_MailHintObj->setActive(!m_HasShowMailHint);
}

void MailBoxManager::OnClickBtn() {
  constexpr int32_t kOpened = 4000001;  // of the usage log
  lobbyUsage(kOpened, "", 0);
  MailBoxCtrl::Instance()->Open();
  m_HasShowMailHint = true;
  SetHintShow();
}

}  // namespace MailBox
