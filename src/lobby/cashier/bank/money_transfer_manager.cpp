/*
 * Builds the cashier in a fixed order: user state, entity number and settings are loaded before
 * the window, the withdrawal module and the lobby icon are made. A missing gate load, missing
 * settings or a missing user client ends the routine early, so the lobby then gets no cashier
 * icon. Closing the session releases the shared data, and the next run loads it anew.
 */
#include "lobby/cashier/bank/money_transfer_manager.h"

#include "app/main/game_app.h"
#include "lobby/cashier/bank/cashier_window.h"
#include "lobby/cashier/bank/manage_state.h"
#include "lobby/cashier/bank/withdraw_control.h"
#include "lobby/menu/version_list.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(MoneyTransferManager)

Routine MoneyTransferManager::SwichTransferModule() {
  co_await Check_Managestate::Preload_UserState();
  if (!JSON_Data::Instance().IsGateLoad) co_return;
  co_await Check_Managestate::Preload_EntitySN();
  co_await readVersionList({&Check_Managestate::Instance(), &Check_Managestate::readSettings});
  if (!Check_Managestate::Instance().hasSettings || !ClientNetwork::Instance().m_userClient) co_return;

  m_account = ClientNetwork::Instance().m_userClient->userName();
  m_ThailandTransfer = placeWindow(m_ThailandTransferPrefab).get<Deposit_UIChange>();
  m_window->get<Withdraw_Control>()->m_WithdrawNet = addModule<WithdrawNet>();
  placeIcon(m_IconPrefab).click.add({m_ThailandTransfer.get(), &Deposit_UIChange::open});
  if (GameApp::isInGame()) showIcon(false);
  // Reading m_cutShort also empties it, so the unknown outcome is shown once at most, and a login
  // by another account discards it.
  if (std::exchange(m_cutShort, "") == m_account) m_ThailandTransfer->showResult(Deposit_UIChange::Unknown);
}

void MoneyTransferManager::onClose() {
  if (m_ThailandTransfer && m_ThailandTransfer->isBusy()) m_cutShort = m_account;
  JSON_Data::Release();
  Check_Managestate::Release();
}

// No money leaves from under a running round.
void MoneyTransferManager::onEnterGame() {
  showIcon(false);
  if (m_ThailandTransfer) m_ThailandTransfer->CloseMainUI();
}

void MoneyTransferManager::onExitGame() {
  if (m_icon) m_icon->setActive(true);
}
