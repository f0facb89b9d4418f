/*
 * Lets a player collect prizes from the finance service, by hand or automatically for coins and
 * gold. MainProcess() announces the listener once, then fetches the first list, gives up overdue
 * requests and sends the next automatic collection. Answers arrive in OnCommand(), which files
 * prizes on the model's pages and ends in a receipt event for the view. A few flags shared by
 * these paths keep a single collection under way: one tells that the client asked, one that the
 * player did, and m_sendReqStartTime runs while an answer is awaited.
 */
#include "session/economy/finance_client.h"

#include "session/economy/inventory_model.h"
#include "session/economy/replies.h"

namespace Va2::User::Finance {

using Detail::deviceTime;
using Detail::truthText;
using Detail::whole;
using Morwen::Tracer;
using ToFinance = Protocols::FinanceUserToServiceCommandType;
using FromFinance = Protocols::FinanceServiceToUserCommandType;

// Several handlers can share the one finance service client. Commands in these ranges must be left
// alone before any state changes, or they would stop this client's timer.
static bool isForOtherHandlers(FromFinance type) {
  using enum FromFinance;
  const auto within = [type](FromFinance first, FromFinance last) { return type >= first && type <= last; };
  return within(COMMON_PROMOTION_REPLY, COMMON_MAX) || within(SCC_MIN, SCC_MAX) ||
         within(APP_STORE_MIN, APP_STORE_MAX) || within(TREASURE_CHEST_MIN, TREASURE_CHEST_MAX);
}

// Moves the ids to the front and leaves zeros behind them, 0 being an empty place: 0, 7, 0, 9
// becomes 7, 9, 0, 0.
static Slots<uint32_t> packed(const Slots<uint32_t>& items) {
  Slots<uint32_t> front{};
  std::ranges::remove_copy(items, front.begin(), 0u);
  return front;
}

FinanceClient::FinanceClient(IUserClient& userClient, eng::Ref<Inventory::InventoryModel> inventory, AutoGetFlag mode)
    : m_userClient(userClient), m_inventoryModel(inventory) {
  if (inventory) inventory->OnVitemAttributesReceived.add({this, &FinanceClient::OnReceiveVitemData});
  // A mode of MAX or above is refused with a warning, and m_autoGetMode keeps its initial value.
  if (mode < AutoGetFlag::MAX)
    m_autoGetMode = mode;
  else
    Tracer::WriteWarn("Invalid AutoGetFlag");
  m_serviceClient = userClient.CreateServiceClient(Types::ServiceType::FINANCE, {this, &FinanceClient::OnCommand});
  m_model.AddItemEvent.add({this, [this](PageType type, int page) { AddItemEvent(type, page); }});
  m_model.RemoveItemEvent.add({this, [this](PageType type, int page) { RemoveItemEvent(type, page); }});
}

// The listener answers through the reference. If nobody listens, the view counts as hidden.
bool FinanceClient::isShowUserInterface() const {
  bool isShown = false;
  AskIfShowViewEvent(isShown);
  return isShown;
}

// Tells whether prizes of this kind are collected without the player. ICOIN covers coins, GOLD
// covers gold and ICOIN_AND_GOLD both; other prizes always wait for a click.
bool FinanceClient::collectsItself(const Types::PrizeCode& code) const {
  const bool both = m_autoGetMode == AutoGetFlag::ICOIN_AND_GOLD;
  return (code.isMoney() && (both || m_autoGetMode == AutoGetFlag::ICOIN)) ||
         (code.isGold() && (both || m_autoGetMode == AutoGetFlag::GOLD));
}

void FinanceClient::MainProcess() {
  if (!m_userClient || !m_userClient->IsServiceEnabled(Types::ServiceType::FINANCE)) return;
  // The first pass with the service enabled just announces the listener. The mode goes along only
  // when gold is collected automatically.
  if (!std::exchange(m_isReady, true)) {
    return m_serviceClient->SendCommand(collectsItself(Types::PrizeCode::Gold())
                                            ? Command(ToFinance::LISTENER_READY_MODE, m_autoGetMode)
                                            : Command(ToFinance::LISTENER_READY));
  }
  // Tried again on each pass, because askForNames() holds back while the inventory model is busy.
  askForNames();
  GetHaveNotYetItem();
  m_haveNotYetItem ? HaveNotYetItemEvent() : NoNotYetItemEvent();
}

// Takes at most one step per pass: the first list, then a lost request, then an automatic
// collection. The last needs a sign of life from the service, a finished first list, no collection
// under way and something in the queue.
void FinanceClient::GetHaveNotYetItem() {
  if (std::exchange(m_isFirstDataNeeded, false)) return requestFirstData();
  if (isRequestLost()) return giveUpRequest();
  if (!m_isClientCancelRequestInitiatively || m_isClientSendRequestInitiatively || !m_isReceiveDataFinish ||
      m_isRequestSendByPlayer || m_notYetIcoinItems.empty())
    return;

  // Empties the selection but remembers the last id asked for, to notice a repeated request below.
  const uint32_t last = std::exchange(m_selectedItemNumber, {})[0];
  m_model.DataMap = {};
  // A failed item stays at the front of the queue and is asked for again. Each repeat of the same
  // id raises the count, a different id resets it to 1. Past ALIKE_REQUEST_MAX the item is
  // dropped, so that one bad prize can't block those behind it.
  m_alikeRequestCount = m_notYetIcoinItems.front() == last ? m_alikeRequestCount + 1 : 1;
  if (m_alikeRequestCount > ALIKE_REQUEST_MAX) {
    m_notYetIcoinItems.erase(m_notYetIcoinItems.begin());
    m_alikeRequestCount = 1;
    if (m_notYetIcoinItems.empty()) return;
  }
  m_model.DataMap[0].indexNo = m_selectedItemNumber[0] = m_notYetIcoinItems.front();
  Tracer::WriteVerbose("Client 主動送出領取要求 項目：" + std::to_string(m_selectedItemNumber[0]));
  requestSelected();
  m_isClientSendRequestInitiatively = true;
  ShowReceiptIntuitively(true);
}

// A start time of 0 means that no answer is awaited. The steady clock keeps changes of the system
// time out of the comparison.
bool FinanceClient::isRequestLost() const {
  return m_sendReqStartTime != 0 &&
         eng::Clock::steadyTicks() - m_sendReqStartTime >= SEND_REQUEST_TIMEOUT * DateTime::kTicksPerSecond;
}

void FinanceClient::giveUpRequest() {
  Tracer::WriteWarn("Client 送出命令要求超過30秒沒收到。");
  Tracer::WriteInfo(" m_isClientSendRequestInitiatively = " + truthText(m_isClientSendRequestInitiatively));
  Tracer::WriteInfo("m_isRequestSendByPlayer = " + truthText(m_isRequestSendByPlayer) +
                    " m_isReceiveDataFinish = " + truthText(m_isReceiveDataFinish));
  // Without this reset the flags would block further automatic collections, as the answer that
  // normally clears them never came.
  m_isClientSendRequestInitiatively = m_isRequestSendByPlayer = false;
  ShowReceiptIntuitively(false);
  if (isShowUserInterface()) {
    ListenerTimeOutEvent();
    CloseViewEvent();
  }
  m_sendReqStartTime = 0;
  // Holds automatic requests back until the service sends something again, since OnCommand() sets
  // this flag.
  m_isClientCancelRequestInitiatively = false;
}

// The first call has no server time yet and asks for it; the SERVER_TIME answer then starts the
// query for the prizes. Later calls move on to checking which waiting prizes have become overdue.
void FinanceClient::ShowUserInterface() {
  if (m_serverTime == DateTime{}) {
    m_enableRecordServerTime = true;
    request(Command(ToFinance::QUERY_TIME));
  } else if (m_isReceiveDataFinish) {
    m_model.CheckNotyetIsOverdue();
    if (!GetItemAmount(PageType::NOT_YET)) m_haveNotYetItem = false;
  }
}

// The selection must be stored before requestSelected(), which sends it. The flags then mark the
// answer as the player's, so OnGetPrizeResult() takes the manual path.
void FinanceClient::ClickRetrieveItems(const Slots<uint32_t>& items) {
  GetSelItemNumber(items);
  requestSelected();
  m_isRequestSendByPlayer = true;
  m_isClientSendRequestInitiatively = false;
}

void FinanceClient::ClickDeleteItems(const Slots<uint32_t>& items) {
  const ReqPrizeIds ids{packed(items)};  // not the selection: a collection may be waiting for its answer
  // The entries leave the page at once, without waiting for the service. Its REMOVE_PRIZES_RESULT
  // is ignored in OnCommand().
  for (const uint32_t id : ids.prizeIdList)
    m_model.DeleteQueueIndex(PageType::ALREADY, m_model.GetItemQueueIndex(PageType::ALREADY, id));
  RemoveItemCompeleteEvent();
  m_serviceClient->SendCommand(Command(ToFinance::REMOVE_PRIZES, ids));
}

// The request has the ids at its front; the receipt keeps the places where the player chose them.
void FinanceClient::GetSelItemNumber(const Slots<uint32_t>& items) {
  m_selectedItemNumber = packed(items);
  std::ranges::transform(items, m_model.DataMap.begin(), [](uint32_t id) { return GetData{id}; });
}

// For commands whose answer is awaited. Those sent directly through m_serviceClient start no timer
// and can't time out.
void FinanceClient::request(const Command& command) {
  m_sendReqStartTime = eng::Clock::steadyTicks();
  m_serviceClient->SendCommand(command);
}

void FinanceClient::requestFirstData() {
  m_sendReqStartTime = 0;
  // The first list is requested once in the life of this client, however many paths lead here.
  if (std::exchange(m_isDataRequested, true)) return;
  // The summary from the service is passed back with the query and then reset, so it is used a
  // single time.
  request(Command(ToFinance::QUERY_PRIZES, std::exchange(m_hasNotYetItemType, HasNotGottenPrizeItemType::NO_ITEM)));
}

void FinanceClient::requestSelected() {
  if (!isShowUserInterface()) {
    ShowUserInterface();
    OpenViewEvent();
  }
  // The balance before the collection, which the receipt shows next to what was gained.
  m_money = m_userClient ? m_userClient->money() : 0;
  request(Command(ToFinance::REQUEST_GET_PRIZEITEMS, ReqPrizeIds{m_selectedItemNumber}));
}

void FinanceClient::OnCommand(Command& command) {
  const auto type = FromFinance(command.type());
  if (isForOtherHandlers(type)) return;
  // Any command handled here counts as a sign of life: it allows automatic requests again and
  // stops the timer.
  m_isClientCancelRequestInitiatively = true;
  const int64_t asked = std::exchange(m_sendReqStartTime, 0);
  switch (type) {
    case FromFinance::IS_HAVE_NOT_GOTTON_PRIZEITEM:
      return OnIsHasNotPrizeType(whole<HasNotGottenPrizeItemType>(command));
    case FromFinance::USER_PRIZES:
      if (Detail::completes(m_prizesReceiver, command)) OnUserPrizes(Detail::takeList(m_prizesReceiver));
      return;
    case FromFinance::ATTAIN_TOTAL_ICOIN: {
      const auto got = whole<AttainIcoin>(command);
      m_playerGetData.totalIcoin = got.totalIcoin;
      m_playerGetData.countIcoin = got.count;
      m_isMoneyChangeNotified = true;
      return;
    }
    case FromFinance::ATTAIN_TOTAL_MONEY: {
      const auto got = whole<AttainMoney>(command);
      // Replaces the coin and gold totals together and carries playerIcoin over, which
      // OnNotifySyncMoney() computes later.
      m_playerGetData = {m_playerGetData.playerIcoin, got.totalIcoin, got.countIcoin, got.totalGold, got.countGold};
      m_isMoneyChangeNotified = true;
      return;
    }
    case FromFinance::GET_PRIZEITEMS_RESULT: {
      m_sendReqStartTime = asked;  // an answer that can't be read is as good as lost
      const auto result = whole<GetPrizeItemResult>(command);
      // Cleared after the answer was read. If reading throws, the timer keeps running and
      // giveUpRequest() later frees the flags.
      m_sendReqStartTime = 0;
      return OnGetPrizeResult(result);
    }
    case FromFinance::REMOVE_PRIZES_RESULT:
      return;
    case FromFinance::SERVER_TIME:
      if (!std::exchange(m_enableRecordServerTime, false)) return;  // the treasure chests ask for it too
      m_serverTime = whole<DateTime>(command);
      return requestFirstData();
    case FromFinance::NOTIFY_SYNC_MONEY_OK:
      return OnNotifySyncMoney();
    default:
      Tracer::WriteWarn("OnCommand Get Invalid Command Type");
      throw eng::Error(std::to_string(command.type()));
  }
}

// Waiting coins or gold open the view at once and mark the first query as started, so that
// OnUserPrizes() doesn't schedule another. The state GET keeps ShowReceiptResult() quiet until the
// money has been synchronised.
void FinanceClient::OnIsHasNotPrizeType(HasNotGottenPrizeItemType summary) {
  using enum HasNotGottenPrizeItemType;
  m_hasNotYetItemType = summary;
  if (summary == HAS_VITEM) m_haveNotYetItem = true;
  if (summary != HAS_ICOIN && summary != HAS_ICOIN_OR_GOLD) return;
  m_isReqFirstDataStartNeeded = true;
  ShowUserInterface();
  OpenViewEvent();
  m_clientSendReqType = ClientSendRequest::GET;
}

void FinanceClient::OnUserPrizes(const std::vector<PrizeItemContent>& prizes) {
  if (prizes.empty()) return SetReceiveDataFinish();
  if (m_serverTime == DateTime{}) {  // nobody has asked: this is news of a prize
    if (prizes.front().hasGotton) return;
    const Types::PrizeCode code(prizes.front().prizeItemIndex);
    // An ordinary prize just raises the sign that something is waiting. The first news of coins,
    // gold or diamonds schedules the query for the whole list, which the next MainProcess() sends.
    if (!code.isMoney() && !code.isGold() && !code.isDiamond())
      m_haveNotYetItem = true;
    else if (!std::exchange(m_isReqFirstDataStartNeeded, true))
      m_isFirstDataNeeded = true;
  }
  // Starts from the ids that are still waiting to be asked for, so an earlier batch isn't lost
  // when a second list arrives first.
  std::vector<uint32_t> unnamed = m_idsToName.value_or(std::vector<uint32_t>());
  for (const PrizeItemContent& prize : prizes) {
    const Types::PrizeCode code(prize.prizeItemIndex);
    const auto name = nameOf(code);
    if (!name) {
      // Kept aside until its name arrives. It is still filed below under a placeholder, so the
      // player sees it meanwhile.
      m_prizesItemList.push_back(prize);
      unnamed.push_back(code.vitemId);
    }
    DoAssingUserPrizes(prize, name.value_or("虛寶名稱載入中..."));
  }
  if (!m_prizesItemList.empty()) m_idsToName = std::move(unnamed);
  askForNames();
  SetReceiveDataFinish();
  ShowReceiptResult();
}

// Empty only for an inventory item whose attributes aren't known yet. Coins, diamonds, gold and
// unknown codes get a text right away.
std::optional<std::string> FinanceClient::nameOf(const Types::PrizeCode& code) const {
  if (code.isMoney()) return "ｉ幣";
  if (code.isDiamond()) return "鑽石";
  if (code.isGold()) return "金幣";
  if (!code.isVitem()) return "未知的獎項代碼(" + code.ToString() + ")";
  const auto* attribute = m_inventoryModel ? m_inventoryModel->FindVitemAttribute(code.vitemId) : nullptr;
  return attribute ? std::optional(attribute->name) : std::nullopt;
}

// The ids are given up when the request goes out. While the model is busy or absent they stay for
// a later pass.
void FinanceClient::askForNames() {
  if (m_idsToName && m_inventoryModel && !m_inventoryModel->isBusy())
    m_inventoryModel->RequestVitemAttributes(*std::exchange(m_idsToName, std::nullopt));
}

void FinanceClient::DoAssingUserPrizes(const PrizeItemContent& prize, std::string name) {
  const uint32_t id = prize.prizeId;
  const bool hasDeadline = prize.deadlineType == PrizeItemContent::PD_HAS_DEADLINE;
  m_model.itemDataMap[id] = {.indexNo = id,
                             .createTime = prize.createTime,
                             .getDeadline = hasDeadline ? prize.deadline : DateTime{},
                             .getTime = prize.hasGotton ? prize.getTime : DateTime{},
                             .itemAmount = prize.itemCount,
                             .itemName = prize.prizeItemIndex,
                             .gainSource = prize.getFrom,
                             .prizeName = std::move(name)};
  const bool isAutomatic = collectsItself(Types::PrizeCode(prize.prizeItemIndex));
  // Prizes past their deadline by the device's clock are not queued for automatic collection.
  if (isAutomatic && !prize.hasGotton && !(hasDeadline && prize.deadline < deviceTime()))
    m_notYetIcoinItems.push_back(id);

  // A collected prize goes to ALREADY and one past its deadline by server time to OVERDUE. Of the
  // rest, only those the player must click appear under NOT_YET; automatic ones get a page once
  // they are collected.
  if (prize.hasGotton) {
    m_model.SetAlreadyItemData(id);
    tellAdded(PageType::ALREADY, id);
  } else if (hasDeadline && m_serverTime > prize.deadline) {
    m_model.SetOverdueItemData(id);
    tellAdded(PageType::OVERDUE, id);
  } else if (!isAutomatic) {
    m_model.SetNotYetItemData(id);
    m_haveNotYetItem = true;
    tellAdded(PageType::NOT_YET, id);
  }
}

// Call it after the prize was filed, since the page is worked out from its place in the queue.
void FinanceClient::tellAdded(PageType type, uint32_t id) {
  AddItemEvent(type, FinanceModel::pageAt(m_model.GetItemQueueIndex(type, id)));
}

void FinanceClient::OnReceiveVitemData() {
  if (m_prizesItemList.empty()) return VitemDataReadyEvent();
  // The list is emptied first, so that prizes still without a name can be put back during the
  // loop.
  for (PrizeItemContent& prize : std::exchange(m_prizesItemList, {})) {
    const auto name = nameOf(Types::PrizeCode(prize.prizeItemIndex));
    // The entry exists, as DoAssingUserPrizes() stored each waiting prize under its placeholder
    // name.
    ExchangeItemData& item = m_model.itemDataMap.at(prize.prizeId);
    if (!name)
      m_prizesItemList.push_back(std::move(prize));
    else if (!prize.hasGotton && item.getTime != DateTime{})
      item.prizeName = *name;  // collected meanwhile: filed again, it would be offered a second time
    else
      DoAssingUserPrizes(prize, *name);
  }
  VitemDataReadyEvent();
  ShowReceiptResult();
}

// Acts on the first list alone; later calls return at once. An empty list counts too, or the
// client would wait forever for a player without prizes.
void FinanceClient::SetReceiveDataFinish() {
  if (std::exchange(m_isReceiveDataFinish, true)) return;
  FirstDataReadyEvent();
  m_model.isFirstDataReady = true;
  Tracer::WriteVerbose("領取專區最初資料傳送結束");
}

void FinanceClient::OnGetPrizeResult(const GetPrizeItemResult& answer) {
  ExchangeRequestResult result;
  std::ranges::transform(answer.itemList, result.index.begin(), &GetPrizeItemResultContent::prizeId);
  std::ranges::transform(answer.itemList, result.result.begin(), &GetPrizeItemResultContent::getResult);
  const int64_t icoin = std::exchange(m_money, 0);
  // The answer doesn't say who asked, so the flags decide. The player's request wins if both are
  // set.
  if (!m_isClientSendRequestInitiatively || m_isRequestSendByPlayer)
    collectedByPlayer(result, icoin);
  else
    collectedAutomatically(result.result[0], icoin);
}

void FinanceClient::collectedByPlayer(const ExchangeRequestResult& result, int64_t icoin) {
  Receipt receipt{.playerIcoin = icoin};
  for (size_t i = 0; i < result.index.size(); ++i) {
    const uint32_t id = result.index[i];
    // Answers are matched by place: an id counts only where the request had the same id. Empty
    // places and foreign ids are skipped.
    if (!id || id != m_selectedItemNumber[i]) continue;
    const auto chosen = std::ranges::find(m_model.DataMap, id, &GetData::indexNo);
    GetData& slot = chosen == m_model.DataMap.end() ? m_model.DataMap[0] : *chosen;
    const int position = m_model.GetItemQueueIndex(PageType::NOT_YET, id);
    // A success for a prize that isn't on the NOT_YET page is counted as an error too, because
    // there is no entry to move.
    if (result.result[i] != ExchangeRequestResultType::SUCCESS || position < 0) {
      slot.result = RequestResultType::ERROR;
      ++receipt.errorCount;
      continue;
    }
    slot.result = RequestResultType::SUCCESS;
    ExchangeItemData& item = m_model.itemDataMap.at(id);
    item.getTime = deviceTime();
    if (Types::PrizeCode(item.itemName).isMoney()) {
      ++receipt.icoinCount;
      receipt.icoinTotal += int32_t(item.itemAmount);
    } else {
      ++receipt.vitemCount;
    }
    m_model.SetAlreadyItemData(id);
    m_model.DeleteQueueIndex(PageType::NOT_YET, position);
    // The sign for waiting prizes goes out with the last one collected.
    if (!GetItemAmount(PageType::NOT_YET)) m_haveNotYetItem = false;
  }
  GetItemCompeleteEvent();
  m_isRequestSendByPlayer = false;
  Tracer::WriteVerbose("傳送領取結果資料給FLASH~開始");
  SendShowReceiptEventToView(receipt);
}

void FinanceClient::collectedAutomatically(ExchangeRequestResultType result, int64_t icoin) {
  m_model.DataMap = {};
  // The item stays queued after a failure, and GetHaveNotYetItem() tries it again up to its limit.
  if (result != ExchangeRequestResultType::SUCCESS) {
    ShowReceiptIntuitively(false);
    m_isClientSendRequestInitiatively = false;
    return;
  }
  const uint32_t id = m_selectedItemNumber[0];
  // Removed on success, or the next pass would ask for the same prize again.
  if (const auto queued = std::ranges::find(m_notYetIcoinItems, id); queued != m_notYetIcoinItems.end())
    m_notYetIcoinItems.erase(queued);
  ExchangeItemData& item = m_model.itemDataMap.at(id);
  item.getTime = deviceTime();
  m_model.SetAlreadyItemData(id);
  tellAdded(PageType::ALREADY, id);
  const auto amount = int32_t(item.itemAmount);
  // Gold ends here with its receipt. Coins are first acknowledged to the service with their
  // amount.
  if (Types::PrizeCode(item.itemName).isGold())
    return SendShowReceiptEventToView({.goldCount = 1, .goldTotal = amount, .playerIcoin = icoin});
  m_serviceClient->SendCommand(Command(ToFinance::GET_ICOIN_RESULT_ACK, amount));
  SendShowReceiptEventToView({.icoinCount = 1, .icoinTotal = amount, .playerIcoin = icoin});
}

void FinanceClient::OnNotifySyncMoney() {
  // A synchronisation without new totals before it has nothing to show.
  if (!m_isMoneyChangeNotified) return;
  if (m_playerGetData.countIcoin > 0) {
    // The credit is already in the balance, so it is taken off again: 1500 now with 200 credited
    // gives 1300 before.
    m_playerGetData.playerIcoin = m_userClient->money() - m_playerGetData.totalIcoin;
    m_serviceClient->SendCommand(Command(ToFinance::GET_ICOIN_RESULT_ACK, m_playerGetData.totalIcoin));
  }
  m_clientSendReqType = ClientSendRequest::RECEIVE;
  ShowReceiptResult();
  m_isMoneyChangeNotified = false;
}

// The receipt for what the service has credited by itself. It waits for the first list of prizes.
void FinanceClient::ShowReceiptResult() {
  // Called after the money was synchronised, after a list and after names arrived, as any of them
  // may come last. Resetting the state right away shows the receipt once.
  if (m_clientSendReqType != ClientSendRequest::RECEIVE || !m_isReceiveDataFinish) return;
  m_clientSendReqType = ClientSendRequest::NONE;
  m_model.DataMap = {};
  const bool tellsCoins = collectsItself(Types::PrizeCode::Icoin()),
             tellsGold = collectsItself(Types::PrizeCode::Gold());
  if (!tellsCoins && !tellsGold) return;
  const PlayerGetData& got = m_playerGetData;
  const Receipt receipt{.goldCount = tellsGold ? got.countGold : 0,
                        .goldTotal = tellsGold ? got.totalGold : 0,
                        .icoinCount = tellsCoins ? got.countIcoin : 0,
                        .icoinTotal = tellsCoins ? got.totalIcoin : 0,
                        .playerIcoin = got.playerIcoin};
  // Set so that the receipt carries the mark of an automatic collection. With nothing gained, no
  // receipt is sent.
  m_isClientSendRequestInitiatively = receipt.goldCount > 0 || receipt.icoinCount > 0;
  if (m_isClientSendRequestInitiatively) SendShowReceiptEventToView(receipt);
}

// Copies the flag into the receipt before clearing it. Clearing it ends the collection and lets
// the next automatic one start.
void FinanceClient::SendShowReceiptEventToView(Receipt receipt) {
  receipt.isClientSendRequestInitiatively = m_isClientSendRequestInitiatively;
  receipt.dataMap = m_model.DataMap;
  ShowReceiptEvent(receipt);
  m_isClientSendRequestInitiatively = false;
}

}  // namespace Va2::User::Finance
