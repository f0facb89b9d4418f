#pragma once

#include <map>

#include "session/economy/finance_records.h"

namespace Va2::User::Finance {

ENUM_CLASS(PageType, uint8_t, NOT_YET = 1, ALREADY = 2, OVERDUE = 3)

// The prize box as the FinanceClient has filed it: three lists of prize ids, the latest first, shown in pages of seven
// that count from 1. A prize is entered in itemDataMap before it is filed, and may stand in several lists.
class FinanceModel {
 public:
  using UpdateEvent = eng::Event<PageType, int /*pageNumber*/>;
  static int pageAt(int position) { return position / Protocols::FinanceProtocol::PAGE_ITEM_MAX + 1; }

  int GetItemAmount(PageType) const;
  int GetItemQueueIndex(PageType, uint32_t indexNo) const;  // -1: it is not there
  std::vector<RetrieveSection> GetRetrieveSectionList(PageType, int pageNumber) const;

  bool DeleteQueueIndex(PageType, int position);
  void SetNotYetItemData(uint32_t indexNo) { file(m_notYetItems, indexNo, &ExchangeItemData::createTime); }
  void SetAlreadyItemData(uint32_t indexNo) { file(m_alreadyItems, indexNo, &ExchangeItemData::getTime); }
  void SetOverdueItemData(uint32_t indexNo) { file(m_overdueItems, indexNo, &ExchangeItemData::getDeadline); }
  void CheckNotyetIsOverdue();  // by the device's clock

  std::map<uint32_t, ExchangeItemData> itemDataMap;
  Slots<GetData> DataMap{};  // of the request under way
  bool isFirstDataReady = false;
  UpdateEvent AddItemEvent, RemoveItemEvent;  // of CheckNotyetIsOverdue

 private:
  using Ids = std::vector<uint32_t>;
  const Ids& ids(PageType) const;
  void file(Ids&, uint32_t indexNo, DateTime ExchangeItemData::* date);

  Ids m_notYetItems, m_alreadyItems, m_overdueItems;
};

}  // namespace Va2::User::Finance
