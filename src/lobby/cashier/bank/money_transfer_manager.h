#pragma once

#include "lobby/features/feature_launcher.h"

class Deposit_UIChange;
class WithdrawNet;

// Brings the cashier into the lobby after each login, once the merchant has said what is open to the player.
class MoneyTransferManager : public FeatureLauncher {
 public:
  Ref<Object> m_IconPrefab, m_ThailandTransferPrefab;
  FIELDS_ON(FeatureLauncher, m_IconPrefab, m_ThailandTransferPrefab)

 protected:
  void onNetworkReady() override { start(SwichTransferModule()); }
  void onClose() override;
  void onEnterGame() override;
  void onExitGame() override;

 private:
  Routine SwichTransferModule();
  Ref<Deposit_UIChange> m_ThailandTransfer;
  std::string m_account;
  std::string m_cutShort;  // the account whose deposit or withdrawal was under way when the session ended
};
