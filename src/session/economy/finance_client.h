#pragma once

#include "net/client/service_client.h"
#include "session/economy/finance_model.h"

namespace Va2::User::Inventory {
class InventoryModel;
}

namespace Va2::User::Finance {

// The prizes that are collected without being asked. Only ICOIN, GOLD and both together do anything.
ENUM_CLASS(AutoGetFlag, uint8_t, NONE = 0, VITEM = 1, ICOIN = 2, GOLD = 4, ICOIN_AND_GOLD = 6, MAX = 8)

// The player's prize box at the finance service. It fetches the prizes, files them in its model, collects and removes
// them, and writes receipts. Its owner calls MainProcess() once a frame, and is the view: it hears the events, asks for
// rows and passes on what the player chose.
class FinanceClient : public eng::Thing {
 public:
  static constexpr uint8_t ALIKE_REQUEST_MAX = 5;      // tries in a row for a prize that is collected automatically
  static constexpr int32_t SEND_REQUEST_TIMEOUT = 30;  // seconds

  FinanceClient(IUserClient&, eng::Ref<Inventory::InventoryModel> namesOfItems /*or none*/, AutoGetFlag);

  void MainProcess();
  void ShowUserInterface();
  void ClickRetrieveItems(const Slots<uint32_t>& items);
  void ClickDeleteItems(const Slots<uint32_t>& items);
  std::vector<RetrieveSection> GetRetrieveSectionList(PageType type, int pageNumber) const {
    return m_model.GetRetrieveSectionList(type, pageNumber);
  }
  int GetItemAmount(PageType type) const { return m_model.GetItemAmount(type); }
  const FinanceModel& financeModel() const { return m_model; }
  void OnCommand(Command&);

  eng::Event<> HaveNotYetItemEvent, NoNotYetItemEvent;  // one of them at every MainProcess()
  eng::Event<> ListenerTimeOutEvent, FirstDataReadyEvent, VitemDataReadyEvent;
  eng::Event<> GetItemCompeleteEvent, RemoveItemCompeleteEvent;
  eng::Event<> CloseViewEvent, OpenViewEvent;
  eng::Event<const Receipt&> ShowReceiptEvent;
  eng::Event<bool> ShowReceiptIntuitively;  // an automatic request has gone out; false: it failed or was lost
  eng::Event<bool&> AskIfShowViewEvent;
  FinanceModel::UpdateEvent AddItemEvent, RemoveItemEvent;

 private:
  enum class ClientSendRequest : uint8_t { NONE, GET, RECEIVE };

  bool isShowUserInterface() const;
  bool collectsItself(const Types::PrizeCode&) const;
  void GetHaveNotYetItem();
  bool isRequestLost() const;
  void giveUpRequest();
  void GetSelItemNumber(const Slots<uint32_t>& items);
  void request(const Command&);
  void requestFirstData();
  void requestSelected();

  void OnIsHasNotPrizeType(HasNotGottenPrizeItemType);
  void OnUserPrizes(const std::vector<PrizeItemContent>&);
  std::optional<std::string> nameOf(const Types::PrizeCode&) const;  // none: the inventory has yet to tell
  void askForNames();
  void DoAssingUserPrizes(const PrizeItemContent&, std::string name);
  void tellAdded(PageType, uint32_t id);
  void OnReceiveVitemData();
  void SetReceiveDataFinish();

  void OnGetPrizeResult(const GetPrizeItemResult&);
  void collectedByPlayer(const ExchangeRequestResult&, int64_t icoin);
  void collectedAutomatically(ExchangeRequestResultType, int64_t icoin);
  void OnNotifySyncMoney();
  void ShowReceiptResult();
  void SendShowReceiptEventToView(Receipt);

  eng::Ref<IUserClient> m_userClient;
  eng::Ref<Inventory::InventoryModel> m_inventoryModel;
  std::shared_ptr<IServiceClientForUser> m_serviceClient;
  AutoGetFlag m_autoGetMode = AutoGetFlag::NONE;
  FinanceModel m_model;
  SequenceCommandReceiver<PrizeItemContent> m_prizesReceiver;

  bool m_isReady = false;  // the service was told that somebody listens
  bool m_enableRecordServerTime = false;
  DateTime m_serverTime;
  HasNotGottenPrizeItemType m_hasNotYetItemType = HasNotGottenPrizeItemType::NO_ITEM;
  bool m_isReqFirstDataStartNeeded = false, m_isFirstDataNeeded = false, m_isDataRequested = false;
  bool m_isReceiveDataFinish = false;
  bool m_haveNotYetItem = false;
  std::vector<PrizeItemContent> m_prizesItemList;    // items without a name yet
  std::optional<std::vector<uint32_t>> m_idsToName;  // while the inventory is busy with another request

  std::vector<uint32_t> m_notYetIcoinItems;  // waiting to be collected automatically
  Slots<uint32_t> m_selectedItemNumber{};
  uint32_t m_alikeRequestCount = 0;
  bool m_isClientSendRequestInitiatively = false, m_isRequestSendByPlayer = false;
  bool m_isClientCancelRequestInitiatively = true;  // false from a lost request until the service speaks again
  int64_t m_sendReqStartTime = 0;                   // steady ticks; 0: none is under way
  int64_t m_money = 0;                              // when the request was sent

  PlayerGetData m_playerGetData;
  bool m_isMoneyChangeNotified = false;
  ClientSendRequest m_clientSendReqType = ClientSendRequest::NONE;
};

}  // namespace Va2::User::Finance
