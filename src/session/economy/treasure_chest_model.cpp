/*
 * Keeps a local copy of the player's chests, keys and grid size and of the market's offers, in
 * step with the finance service. Requests only send commands; the copy changes when OnCommand
 * passes an answer or notice to its OnReceive method, which updates the state and then raises an
 * event. Two sets of flags steer this: m_requestingFlag holds back repeated requests, and
 * m_receivingOverFlag tells a first answer from later news. A chest lies in the grid, the
 * temporary or the expired area, and its offer, if listed, in m_tradingMap under the same index.
 * Where service and copy disagree, the mismatch is logged.
 */
#include "session/economy/treasure_chest_model.h"

#include <fmt/core.h>

#include "session/economy/replies.h"

namespace Va2::User::TreasureChest {

using Detail::whole;
using Morwen::Tracer;
using ToChests = Protocols::FinanceUserToServiceCommandType;
using FromChests = Protocols::FinanceServiceToUserCommandType;
constexpr auto kDone = TreasureChestOperationAckType::SUCCESS;

// For a success whose chest is not in the area where the operation needs it.
static void traceOutOfStep(std::string_view handler, uint32_t chestIndex) {
  Tracer::WriteError(fmt::format("{} : Server - Client 資料不同步, chestIndex : {}", handler, chestIndex));
}

TreasureChestModel::TreasureChestModel(IUserClient& userClient)
    : m_serviceClient(
          userClient.CreateServiceClient(Types::ServiceType::FINANCE, {this, &TreasureChestModel::OnCommand})) {}

// Past events are not repeated for a new handler, so call this before the first request.
void TreasureChestModel::Initial(ITreasureChestHandler& handler) {
  OnChestDeleted.add({&handler, &ITreasureChestHandler::OnChestDeleted});
  OnChestMoved.add({&handler, &ITreasureChestHandler::OnChestMoved});
  OnChestBought.add({&handler, &ITreasureChestHandler::OnChestBought});
  OnChestOpened.add({&handler, &ITreasureChestHandler::OnChestOpened});
  OnChestSold.add({&handler, &ITreasureChestHandler::OnChestSold});
  OnChestSoldCancel.add({&handler, &ITreasureChestHandler::OnChestSoldCancel});
  OnChestNewed.add({&handler, &ITreasureChestHandler::OnChestNewed});
  OnChestExpired.add({&handler, &ITreasureChestHandler::OnChestExpired});
  OnChestBeBought.add({&handler, &ITreasureChestHandler::OnChestBeBought});
  OnKeyNewed.add({&handler, &ITreasureChestHandler::OnKeyNewed});
  OnGridUpdated.add({&handler, &ITreasureChestHandler::OnGridUpdated});
  OnChestUpdated.add({&handler, &ITreasureChestHandler::OnChestUpdated});
  OnKeyUpdated.add({&handler, &ITreasureChestHandler::OnKeyUpdated});
  OnTradingUpdated.add({&handler, &ITreasureChestHandler::OnTradingUpdated});
}

// Returns whether the command was sent. A flag stays set after sending, and only TRADING_LIST is
// cleared again, by its answer. With MAX_GRID and CHESTS asked for, the flags are 2 | 4 = 6; KEYS
// then passes and makes 14, and a second KEYS is refused.
bool TreasureChestModel::requestOnce(TreasureModelFlag flag, const Command& command) {
  if (!MatchFlagsHelper::Forbid(m_requestingFlag, flag)) return false;
  m_requestingFlag |= flag;
  m_serviceClient->SendCommand(command);
  return true;
}

void TreasureChestModel::RequestServerTime() {
  // Set only when the query really went out, so that OnReceiveServerTime can tell an awaited
  // answer from one meant for others.
  if (requestOnce(SERVER_TIME, Command(ToChests::QUERY_TIME))) m_requestServerTime = true;
}

void TreasureChestModel::RequestMaxGrid() { requestOnce(MAX_GRID, Command(ToChests::TREASURE_CHEST_REQUEST_MAX_GRID)); }

void TreasureChestModel::RequestChests() { requestOnce(CHESTS, Command(ToChests::TREASURE_CHEST_REQUEST_CHESTES)); }

void TreasureChestModel::RequestKeys() { requestOnce(KEYS, Command(ToChests::TREASURE_CHEST_REQUEST_KEYS)); }

void TreasureChestModel::RequestTradingList(TreasureChestKind kind) {
  // A refused request must not change the kind: the answer still on its way is checked against it.
  if (requestOnce(TRADING_LIST, Command(ToChests::TREASURE_CHEST_REQUEST_TRADING_LIST, kind)))
    m_requestTradingListChestKind = kind;
}

// This and the operations below bypass requestOnce, so every call sends a command, even for a
// chest whose last operation is unanswered.
void TreasureChestModel::RequestDeleteChest(uint32_t chestIndex) {
  m_serviceClient->SendCommand(Command(ToChests::TREASURE_CHEST_DELETE_CHEST, chestIndex));
}

void TreasureChestModel::RequestOpenChest(uint32_t chestIndex) {
  m_serviceClient->SendCommand(Command(ToChests::TREASURE_CHEST_OPEN_CHEST, chestIndex));
}

void TreasureChestModel::RequestMoveChest(uint32_t chestIndex) {
  m_serviceClient->SendCommand(Command(ToChests::TREASURE_CHEST_MOVE_CHEST, chestIndex));
}

void TreasureChestModel::RequestBuyChest(uint32_t chestIndex) {
  m_serviceClient->SendCommand(Command(ToChests::TREASURE_CHEST_BUY_CHEST, chestIndex));
}

void TreasureChestModel::RequestSellChest(uint32_t chestIndex) {
  m_serviceClient->SendCommand(Command(ToChests::TREASURE_CHEST_SELL_CHEST, chestIndex));
}

void TreasureChestModel::RequestCancelSellChest(uint32_t chestIndex) {
  m_serviceClient->SendCommand(Command(ToChests::TREASURE_CHEST_CANCEL_SELL_CHEST, chestIndex));
}

std::vector<Trading> TreasureChestModel::tradingList() const {
  std::vector<Trading> offers;
  for (const auto& [index, offer] : m_tradingMap) offers.push_back(offer);
  return offers;
}

// Searches the grid first, then the temporary and the expired area. The pointer leads to the
// stored chest, so changes through it stick, as DoTradingTreasureChest needs. A miss is logged
// even where it is the normal case, as for a newly bought chest.
TreasureChest* TreasureChestModel::FindChest(uint32_t chestIndex) {
  for (Chests* area : {&m_chests, &m_chestsTemporary, &m_chestsExpired})
    if (TreasureChest* chest = area->GetChest(chestIndex)) return chest;
  Tracer::WriteWarn(fmt::format("FindChest {} not found!", chestIndex));
  return nullptr;
}

const Trading* TreasureChestModel::FindTrading(uint32_t chestIndex) const {
  if (const auto found = m_tradingMap.find(chestIndex); found != m_tradingMap.end()) return &found->second;
  Tracer::WriteWarn(fmt::format("FindTrading {} not found!", chestIndex));
  return nullptr;
}

// Same order as FindChest, but a miss is a plain UNKNOWN without a log entry.
TreasureModelArea TreasureChestModel::CheckBoxArea(uint32_t chestIndex) const {
  if (m_chests.IsExist(chestIndex)) return TreasureModelArea::NORMAL;
  if (m_chestsTemporary.IsExist(chestIndex)) return TreasureModelArea::TEMPORARY;
  return m_chestsExpired.IsExist(chestIndex) ? TreasureModelArea::EXPIRED : TreasureModelArea::UNKNOWN;
}

// Moves chests whose time is up to the expired area and raises no event; a caller reads
// chestsExpired() afterwards. Does nothing until the server time has arrived.
void TreasureChestModel::CheckIfChestsExpired() {
  if (!hasReceived(SERVER_TIME)) return;
  // If the device read 1000 ticks when the server said 940, m_diffTime is 60, and a device time of
  // 1100 now gives 1040.
  const DateTime serverNow{Detail::deviceTime().ticks - m_diffTime};
  for (Chests* area : {&m_chests, &m_chestsTemporary}) {
    // Walks over a copy, because RemoveChest changes the list being read.
    for (const TreasureChest& chest : std::vector(area->Get())) {
      // A chest that ends exactly now still stays.
      if (chest.endTime >= serverNow) continue;
      m_chestsExpired.UnshiftChest(chest);
      area->RemoveChest(chest.index);
    }
  }
}

// Finance commands outside these two checks are passed over without a warning.
void TreasureChestModel::OnCommand(Command& command) {
  const auto type = FromChests(command.type());
  if (type == FromChests::SERVER_TIME) OnReceiveServerTime(command);
  if (type >= FromChests::TREASURE_CHEST_MIN && type <= FromChests::TREASURE_CHEST_MAX) OnTreasureChestCommand(command);
}

void TreasureChestModel::OnTreasureChestCommand(Command& command) {
  switch (FromChests(command.type())) {
    case FromChests::TREASURE_CHEST_REQUEST_MAX_GRID_ACK:
      return OnReceiveMaxGrid(command);
    case FromChests::TREASURE_CHEST_REQUEST_CHESTS_ACK:
      return OnReceiveChests(command);
    case FromChests::TREASURE_CHEST_REQUEST_KEYS_ACK:
      return OnReceiveKeys(command);
    case FromChests::TREASURE_CHEST_REQUEST_TRADING_LIST_ACK:
      return OnReceiveTradingList(command);
    case FromChests::TREASURE_CHEST_DELETE_CHEST_ACK:
      return OnReceiveTreasureChestDeleteAck(command);
    case FromChests::TREASURE_CHEST_OPEN_CHEST_ACK:
      return OnReceiveTreasureChestOpenAck(command);
    case FromChests::TREASURE_CHEST_MOVE_CHEST_ACK:
      return OnReceiveTreasureChestMoveAck(command);
    case FromChests::TREASURE_CHEST_BUY_CHEST_ACK:
      return OnReceiveTreasureChestBuyAck(command);
    case FromChests::TREASURE_CHEST_SELL_CHEST_ACK:
      return OnReceiveTreasureChestSellAck(command);
    case FromChests::TREASURE_CHEST_CANCEL_SELL_CHEST_ACK:
      return OnReceiveTreasureChestCancelSellAck(command);
    case FromChests::TREASURE_CHEST_SOLD_NOTIFY:
      return OnReceiveChestSoldNotice(command);
    case FromChests::TREASURE_CHEST_GRID_ADDED_NOTIFY:
      return OnReceiveGridAddedNotice(command);
    case FromChests::TREASURE_CHEST_TRADING_EXPIRED_NOTIFY:
      return OnReceiveExpiredTradingNotice(command);
    default:
      Tracer::WriteWarn("Unknown TreasureBox command type: " + std::to_string(command.type()));
  }
}

void TreasureChestModel::OnReceiveServerTime(Command& command) {
  if (!m_requestServerTime) return;  // the prize box asks for it too
  // The device time is taken on arrival, so the answer's travel time counts as part of the lead,
  // and chests expire that much later here.
  m_diffTime = Detail::deviceTime().ticks - whole<DateTime>(command).ticks;
  m_requestServerTime = false;
  m_receivingOverFlag |= SERVER_TIME;
}

void TreasureChestModel::OnReceiveMaxGrid(Command& command) {
  m_maxGrid.amount(whole<uint32_t>(command));
  m_receivingOverFlag |= MAX_GRID;
  OnGridUpdated({});
}

void TreasureChestModel::OnReceiveGridAddedNotice(Command& command) {
  // The notice brings the number of added places, not the new total. MaxGrid bounds the sum: in
  // the tests 6 + 9 reads back as 10.
  m_maxGrid.amount(maxGrid() + whole<uint32_t>(command));
  OnGridUpdated({});
}

// Serves the first full list and later news alike. A list may come in several commands, and
// nothing is applied until it is complete.
void TreasureChestModel::OnReceiveChests(Command& command) {
  if (!Detail::completes(m_chestsReceiver, command)) return;
  for (const TreasureChest& chest : Detail::takeList(m_chestsReceiver)) {
    // Expired outweighs used: a chest with both marks goes to the expired area.
    Chests& area = chest.isExpired ? m_chestsExpired : chest.isUsed ? m_chests : m_chestsTemporary;
    const bool isNew = area.AddOrUpdateChest(chest);
    // The flag is set after the loop, so the first list raises no OnChestNewed. Later, a list with
    // two fresh chests, an expired one and a known one raises it twice.
    if (isNew && !chest.isExpired && hasReceived(CHESTS)) OnChestNewed({chest.index, uint32_t(chest.kind)});
  }
  m_receivingOverFlag |= CHESTS;
  OnChestUpdated({});
}

void TreasureChestModel::OnReceiveKeys(Command& command) {
  for (const ChestKey& key : whole<std::vector<ChestKey>>(command)) {
    // A kind this client doesn't know would index past the end of m_keys.
    if (key.kind >= ChestKeyKind::MAX) continue;
    // Amounts are added, not replaced: 2 keys and a reply of 3 make 5.
    m_keys[size_t(key.kind)] += key.amount;
    if (hasReceived(KEYS)) OnKeyNewed({uint32_t(key.kind)});
  }
  m_receivingOverFlag |= KEYS;
  OnKeyUpdated({});
}

// Replaces the whole market with the list received.
void TreasureChestModel::OnReceiveTradingList(Command& command) {
  if (!Detail::completes(m_tradingListReceiver, command)) return;
  // A list of another kind changes nothing and leaves the request open, so the list that was asked
  // for can still arrive.
  if (m_tradingListReceiver.GetExtends() != m_requestTradingListChestKind) return;
  m_tradingMap.clear();
  for (const Trading& offer : Detail::takeList(m_tradingListReceiver)) m_tradingMap[offer.chestIndex] = offer;
  // Only now may RequestTradingList send again.
  m_requestingFlag &= ~TRADING_LIST;
  OnTradingUpdated({0, uint32_t(m_requestTradingListChestKind)});
}

void TreasureChestModel::OnReceiveTreasureChestDeleteAck(Command& command) {
  const auto [index, result] = whole<TreasureChestOperationAck>(command);
  if (result == kDone) DoDeleteTreasureChest(index, false);
  // Raised for failures too, so the handler learns the result either way.
  OnChestDeleted({result});
}

void TreasureChestModel::OnReceiveTreasureChestOpenAck(Command& command) {
  const auto [index, result] = whole<TreasureChestOperationAck>(command);
  if (result != kDone) return OnChestOpened({result});
  // Only a chest in the grid can be opened. The removed chest is handed back because its kind and
  // its lightening mark are needed below.
  const auto chest = m_chests.RemoveChest(index);
  if (!chest) return traceOutOfStep("OnReceiveTreasureChestOpenAck", index);
  // Chest and key kinds share their numbers, so the chest's kind names the key it uses up.
  ReduceKeyAmount(ChestKeyKind(chest->kind));
  // The prize follows the acknowledgement in the same command and is read only after a success.
  OnChestOpened({result, whole<TreasureChestPrize>(command), chest->isLightening});
}

void TreasureChestModel::OnReceiveTreasureChestMoveAck(Command& command) {
  const auto [index, result] = whole<TreasureChestOperationAck>(command);
  if (result == kDone) {
    auto chest = m_chestsTemporary.RemoveChest(index);
    if (!chest) return traceOutOfStep("OnReceiveTreasureChestMoveAck", index);
    // Keeps the mark in line with the area, since OnReceiveChests sorts by it.
    chest->isUsed = true;
    m_chests.AddOrUpdateChest(*chest);
  }
  OnChestMoved({result});
}

void TreasureChestModel::OnReceiveTreasureChestBuyAck(Command& command) {
  const auto [index, result] = whole<TreasureChestOperationAck>(command);
  if (result == kDone) {
    if (FindChest(index)) Tracer::WriteWarn(fmt::format("[OnReceiveTreasureChestBuyAck] chest {} existed!", index));
    // The full chest follows the acknowledgement. It goes straight into the grid and overwrites a
    // chest already there under its index.
    const auto chest = whole<TreasureChest>(command);
    m_chests.AddOrUpdateChest(chest);
    DeleteTrading(chest.index);
  }
  OnChestBought({result});
}

void TreasureChestModel::OnReceiveTreasureChestSellAck(Command& command) {
  const auto [index, result] = whole<TreasureChestOperationAck>(command);
  if (result == kDone) {
    DoTradingTreasureChest(index, true);
    const TreasureChest* chest = FindChest(index);
    const TreasureChestKind shown = m_requestTradingListChestKind;
    // The player's own offer is added only if the list on show covers its kind. Before any list
    // was asked for, the kind is MAX, which matches neither test, so the market stays empty.
    if (chest && (shown == TreasureChestKind::NONE || shown == chest->kind)) {
      m_tradingMap[index] = {.chestIndex = index,
                             .chestKind = uint8_t(chest->kind),
                             .price = chest->sellCost,
                             .isLightening = chest->isLightening,
                             .sellerNickname = m_serviceClient->userClient()->nickname(),
                             .deadline = chest->endTime};
    }
  }
  OnChestSold({result});
}

void TreasureChestModel::OnReceiveTreasureChestCancelSellAck(Command& command) {
  const auto [index, result] = whole<TreasureChestOperationAck>(command);
  if (result == kDone) {
    // Logs a miss when the offer isn't in the list on show, for example because another kind was
    // asked for.
    DeleteTrading(index);
    DoTradingTreasureChest(index, false);
  }
  OnChestSoldCancel({result});
}

void TreasureChestModel::OnReceiveChestSoldNotice(Command& command) {
  const auto index = whole<uint32_t>(command);
  // The offer goes even if the chest is unknown here; in that case no event follows.
  DeleteTrading(index);
  const TreasureChest* chest = FindChest(index);
  if (!chest) return;
  // Index and kind are copied now, because the deletion below ends the life of what `chest` points
  // to.
  const TreasureChestUpdate sold{index, uint32_t(chest->kind)};
  DoDeleteTreasureChest(index, true);
  OnChestBeBought(sold);
}

void TreasureChestModel::OnReceiveExpiredTradingNotice(Command& command) {
  if (!Detail::completes(m_expiredTradingReceiver, command)) return;
  // Takes only the offers off the market; the event comes once for the whole list and names no
  // chest.
  for (const auto& offer : Detail::takeList(m_expiredTradingReceiver)) DeleteTrading(offer.chestIndex);
  OnChestExpired({});
}

void TreasureChestModel::ReduceKeyAmount(ChestKeyKind kind) {
  // The count is unsigned, so taking one from 0 would wrap round to 4294967295. A missing key is
  // logged and the opening goes on.
  if (kind < ChestKeyKind::MAX && m_keys[size_t(kind)])
    --m_keys[size_t(kind)];
  else
    Tracer::WriteError("ReduceKeyAmount !! key資料與Server不同步, keyKind : " + Detail::nameOrNumber(kind));
}

// The service has already decided, so an unexpected trading mark is only logged and the chest is
// removed all the same.
void TreasureChestModel::DoDeleteTreasureChest(uint32_t index, bool isExpectedOnMarket) {
  const TreasureChest* chest = FindChest(index);
  if (!chest) return Tracer::WriteError(fmt::format("DoDeleteTreasureChest chestIndex : {} not found !! ", index));
  if (chest->isOnTrading != isExpectedOnMarket)
    Tracer::WriteWarn(
        fmt::format("DoDeleteTreasureChest chest {} is {}trading!", index, isExpectedOnMarket ? "not " : ""));
  // Same order as FindChest, so the chest removed is the one checked above.
  for (Chests* area : {&m_chests, &m_chestsTemporary, &m_chestsExpired})
    if (area->RemoveChest(index)) return;
}

void TreasureChestModel::DoTradingTreasureChest(uint32_t index, bool isOnMarket) {
  TreasureChest* chest = FindChest(index);
  if (!chest) return Tracer::WriteWarn(fmt::format("DoTradingTreasureChest chest {} not found!", index));
  // std::exchange returns the old mark; if it equals the new one, nothing changed and the two
  // sides were out of step.
  if (std::exchange(chest->isOnTrading, isOnMarket) == isOnMarket)
    Tracer::WriteWarn(
        fmt::format("DoTradingTreasureChest chest {} trading is {}!", index, Detail::truthText(isOnMarket)));
}

// A miss is often harmless, as the map holds only the kind last asked for.
void TreasureChestModel::DeleteTrading(uint32_t index) {
  if (!m_tradingMap.erase(index))
    Tracer::WriteWarn(fmt::format("DeleteTrading {} not found! (Maybe correct..)", index));
}

}  // namespace Va2::User::TreasureChest
