#pragma once

#include <map>

#include "net/client/service_client.h"
#include "session/economy/chests.h"
#include "session/economy/finance_records.h"

namespace Va2::User::TreasureChest {

class ITreasureChestHandler : public virtual eng::Thing {  // hears all events of the model
 public:
  virtual void OnChestDeleted(const TreasureChestResponse&) {}
  virtual void OnChestMoved(const TreasureChestResponse&) {}
  virtual void OnChestBought(const TreasureChestResponse&) {}
  virtual void OnChestOpened(const TreasureChestResponse&) {}
  virtual void OnChestSold(const TreasureChestResponse&) {}
  virtual void OnChestSoldCancel(const TreasureChestResponse&) {}
  virtual void OnChestNewed(const TreasureChestUpdate&) {}
  virtual void OnChestExpired(const TreasureChestUpdate&) {}
  virtual void OnChestBeBought(const TreasureChestUpdate&) {}
  virtual void OnKeyNewed(const TreasureChestUpdate&) {}
  virtual void OnGridUpdated(const TreasureChestUpdate&) {}
  virtual void OnChestUpdated(const TreasureChestUpdate&) {}
  virtual void OnKeyUpdated(const TreasureChestUpdate&) {}
  virtual void OnTradingUpdated(const TreasureChestUpdate&) {}
};

// The player's treasure chests and keys at the finance service, and the market's offers. Time, grid, chests and keys
// are asked for once: the service tells of changes by itself. An operation changes nothing here until it is
// acknowledged. What the queries point to holds until the session is polled again.
class TreasureChestModel : public eng::Thing {
 public:
  using ResponseEvent = eng::Event<const TreasureChestResponse&>;
  using UpdateEvent = eng::Event<const TreasureChestUpdate&>;
  using Keys = std::array<uint32_t, size_t(ChestKeyKind::MAX)>;

  explicit TreasureChestModel(IUserClient&);
  void Initial(ITreasureChestHandler&);

  void RequestServerTime();
  void RequestMaxGrid();
  void RequestChests();
  void RequestKeys();
  void RequestTradingList(TreasureChestKind);  // NONE: all kinds. Nothing while the last one is unanswered
  void RequestDeleteChest(uint32_t chestIndex);
  void RequestOpenChest(uint32_t chestIndex);
  void RequestMoveChest(uint32_t chestIndex);  // a waiting one into the grid
  void RequestBuyChest(uint32_t chestIndex);
  void RequestSellChest(uint32_t chestIndex);
  void RequestCancelSellChest(uint32_t chestIndex);

  const std::vector<TreasureChest>& chests() const { return m_chests.Get(); }
  const std::vector<TreasureChest>& chestsTemporary() const { return m_chestsTemporary.Get(); }
  const std::vector<TreasureChest>& chestsExpired() const { return m_chestsExpired.Get(); }
  uint32_t maxGrid() const { return m_maxGrid.amount(); }
  const Keys& keys() const { return m_keys; }
  std::vector<Trading> tradingList() const;  // by chest index
  TreasureChest* FindChest(uint32_t chestIndex);
  const Trading* FindTrading(uint32_t chestIndex) const;
  TreasureModelArea CheckBoxArea(uint32_t chestIndex) const;
  void CheckIfChestsExpired();  // by the server's clock, once that is known
  void OnCommand(Command&);

  ResponseEvent OnChestDeleted, OnChestMoved, OnChestBought, OnChestOpened, OnChestSold, OnChestSoldCancel;
  UpdateEvent OnChestNewed, OnChestBeBought;  // with the chest's index and kind
  UpdateEvent OnKeyNewed;                     // with the key's kind as the index
  UpdateEvent OnTradingUpdated;               // with the kind that was asked for
  UpdateEvent OnChestExpired, OnGridUpdated, OnChestUpdated, OnKeyUpdated;

 private:
  enum TreasureModelFlag : uint32_t { SERVER_TIME = 1, MAX_GRID = 2, CHESTS = 4, KEYS = 8, TRADING_LIST = 16 };

  bool requestOnce(TreasureModelFlag, const Command&);
  bool hasReceived(TreasureModelFlag flag) const { return MatchFlagsHelper::Match(m_receivingOverFlag, flag); }
  void OnReceiveServerTime(Command&);
  void OnTreasureChestCommand(Command&);
  void OnReceiveMaxGrid(Command&);
  void OnReceiveChests(Command&);
  void OnReceiveKeys(Command&);
  void OnReceiveTradingList(Command&);
  void OnReceiveTreasureChestDeleteAck(Command&);
  void OnReceiveTreasureChestOpenAck(Command&);
  void OnReceiveTreasureChestMoveAck(Command&);
  void OnReceiveTreasureChestBuyAck(Command&);
  void OnReceiveTreasureChestSellAck(Command&);
  void OnReceiveTreasureChestCancelSellAck(Command&);
  void OnReceiveChestSoldNotice(Command&);
  void OnReceiveGridAddedNotice(Command&);
  void OnReceiveExpiredTradingNotice(Command&);
  void ReduceKeyAmount(ChestKeyKind);
  void DoDeleteTreasureChest(uint32_t chestIndex, bool isExpectedOnMarket);
  void DoTradingTreasureChest(uint32_t chestIndex, bool isOnMarket);
  void DeleteTrading(uint32_t chestIndex);

  std::shared_ptr<IServiceClientForUser> m_serviceClient;
  MaxGrid m_maxGrid;
  Chests m_chests, m_chestsTemporary, m_chestsExpired;
  Keys m_keys{};
  std::map<uint32_t, Trading> m_tradingMap;  // by chest index
  uint32_t m_requestingFlag = 0, m_receivingOverFlag = 0;
  TreasureChestKind m_requestTradingListChestKind = TreasureChestKind::MAX;
  bool m_requestServerTime = false;
  int64_t m_diffTime = 0;  // ticks by which the device is ahead of the server
  SequenceCommandReceiver<TreasureChest> m_chestsReceiver;
  SequenceCommandReceiver<Trading, TreasureChestKind> m_tradingListReceiver;
  SequenceCommandReceiver<Finance::ExpiredTradingInfo> m_expiredTradingReceiver;
};

}  // namespace Va2::User::TreasureChest
