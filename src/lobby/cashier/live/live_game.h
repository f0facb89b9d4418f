#pragma once

#include "engine/engine.h"
#include "engine/service/xml.h"
#include "entry/catalogue/game_icon_data.h"
#include "lobby/merchant/merchant_call.h"

class LiveWebview;

// The launcher of a provider's live casino; it stands in the template lobby/features for the whole run. After each
// login it fetches back what was left with the provider, and asks whether the player may enter. A transfer names no
// amount: the operator moves the whole balance.
class LiveGame : public Component {
 public:
  struct Provider {
    LiveGameLogo logo;
    size_t lobbyFlag;                                // its place among the lobby's flags
    std::string name;                                // as the log and the player know it
    std::string urlNode, merchantNode, timeoutNode;  // of the version list
    std::string availabilityPath, balancePath, m_sDepositWithdrawSubUrl;
    std::string transferField, transferIn, transferBack;
  };

  virtual void Open(const std::string& tableName);  // "": the provider's lobby
  void Create(bool back);                           // a transfer; one at a time, so that none overtakes another
  void close();                                     // the player has left
  int32_t GetTimeout() const { return m_iTimeout; }
  const std::string& providerName() const { return m_provider.name; }
  Http send(const std::string& path, const MerchantCall::Fields&) const;
  static MerchantCall::Fields::value_type player();  // the field that names the account
  std::string setting(const std::string& node, const std::string& otherwise) const;

  Ref<Object> m_loadingBg;  // from the touch until the page is shown
  Ref<LiveWebview> m_view;
  FIELDS(m_loadingBg, m_view)

 protected:
  explicit LiveGame(Provider provider) : m_provider(std::move(provider)) {}
  void onCreate() override;
  virtual void InitDataFromXml();
  virtual Json availabilityIn(const Json& reply) const = 0;  // what has the "Status"
  Provider m_provider;

 private:
  void OnLogin();
  void OnReturnLogin();
  void OnConnected();
  void OnMoneyAdded();
  void offer(bool is);
  void tellIfOffered(bool& is) { is |= m_isOffered; }
  void onIcon(LiveGameLogo);
  Routine Init();
  Routine LiveProvider();
  Routine transfer();
  Routine Balance();
  std::string baseUrl() const { return setting(m_provider.urlNode, ""); }

  Xml Icon_xml;
  int32_t m_iTimeout = 60;
  bool m_isOffered = false;
  std::optional<bool> m_wantsBack;  // the transfer that is due
  Run m_init, m_transfer;
};
