/*
 * Files prize ids in three lists ordered by date, moves prizes past their deadline to the overdue
 * list and turns a page of a list into rows for display. The lists hold ids alone; the records
 * stay in itemDataMap, so filing an id that was not entered there first throws std::out_of_range.
 * Counting, searching and paging share ids(), which picks the list for a page type.
 */
#include "session/economy/finance_model.h"

#include <fmt/core.h>

#include "session/economy/replies.h"

namespace Va2::User::Finance {

static std::string dateText(DateTime time, const char* none) {
  if (time == DateTime{}) return none;
  const eng::Date d = time.parts();
  return fmt::format("{}/{}/{} {:02}:{:02}:{:02}", d.year, d.month, d.day, d.hour, d.minute, d.second);
}

static RetrieveSection rowOf(const ExchangeItemData& item) {
  RetrieveSection row{.createTime = dateText(item.createTime, "DATE ERROR"),
                      .prizeName = item.prizeName,
                      .gainSource = item.gainSource,
                      .getDeadLine = dateText(item.getDeadline, "無期限"),
                      .getTime = dateText(item.getTime, "DATE ERROR"),
                      .prizeIndex = std::to_string(item.indexNo),
                      .prizeCode = item.itemName,
                      .dtCreateTime = item.createTime,
                      .dtGetTime = item.getTime,
                      .dtGetDeadLine = item.getDeadline,
                      .onlyPrizeName = item.prizeName,
                      .prizeAmount = item.itemAmount};
  // Overwrites both names: 30 diamonds give onlyPrizeName "鑽石" and prizeName "鑽石 30 顆". A code
  // that matches none of the tests below keeps the plain prize name in both.
  const auto counted = [&](const std::string& name, const char* unit) {
    row.onlyPrizeName = name;
    row.prizeName = fmt::format("{} {} {}", name, item.itemAmount, unit);
  };
  const Types::PrizeCode code(item.itemName);
  if (code.isMoney()) counted("i幣", "枚");
  if (code.isDiamond()) counted("鑽石", "顆");
  if (code.isGold()) counted("金幣", "枚");
  if (code.isVitem()) counted(item.prizeName, "顆");
  return row;
}

const FinanceModel::Ids& FinanceModel::ids(PageType type) const {
  // Static because the method returns a reference; an unknown page type thus reads as an empty
  // list.
  static const Ids none;
  switch (type) {
    case PageType::NOT_YET:
      return m_notYetItems;
    case PageType::ALREADY:
      return m_alreadyItems;
    case PageType::OVERDUE:
      return m_overdueItems;
  }
  return none;
}

int FinanceModel::GetItemAmount(PageType type) const { return int(ids(type).size()); }

int FinanceModel::GetItemQueueIndex(PageType type, uint32_t indexNo) const {
  const Ids& all = ids(type);
  const auto found = std::ranges::find(all, indexNo);
  return found == all.end() ? -1 : int(found - all.begin());
}

bool FinanceModel::DeleteQueueIndex(PageType type, int position) {
  if (position < 0 || position >= GetItemAmount(type)) return false;
  // The range check has already turned away an unknown type, whose list is empty, so the cast
  // reaches only the member lists.
  Ids& all = const_cast<Ids&>(ids(type));
  all.erase(all.begin() + position);
  return true;
}

void FinanceModel::file(Ids& all, uint32_t indexNo, DateTime ExchangeItemData::* date) {
  if (std::ranges::count(all, indexNo)) return;
  const DateTime own = itemDataMap.at(indexNo).*date;
  // Goes in before the first older prize, so equal dates stay in the order of filing.
  all.insert(std::ranges::find_if(all, [&](uint32_t other) { return itemDataMap.at(other).*date < own; }), indexNo);
}

void FinanceModel::CheckNotyetIsOverdue() {
  for (int position = 0; position < GetItemAmount(PageType::NOT_YET);) {
    const uint32_t id = m_notYetItems[size_t(position)];
    const DateTime deadline = itemDataMap.at(id).getDeadline;
    // A deadline equal to the device's time is not overdue yet, and an empty one never is.
    if (int32_t(id) < 1 || deadline == DateTime{} || Detail::deviceTime() <= deadline) {
      ++position;
      continue;
    }
    // Both lists are changed before the events, so handlers see the final state. The position is
    // not advanced: after the deletion at 2, the prize from 3 stands at 2 and is checked next.
    SetOverdueItemData(id);
    DeleteQueueIndex(PageType::NOT_YET, position);
    AddItemEvent(PageType::OVERDUE, pageAt(GetItemQueueIndex(PageType::OVERDUE, id)));
    RemoveItemEvent(PageType::NOT_YET, pageAt(position));
  }
}

std::vector<RetrieveSection> FinanceModel::GetRetrieveSectionList(PageType type, int pageNumber) const {
  constexpr size_t length = Protocols::FinanceProtocol::PAGE_ITEM_MAX;
  std::vector<RetrieveSection> rows;
  if (pageNumber < 1) return rows;
  const Ids& all = ids(type);
  // With nine prizes, page 2 covers positions 7 and 8; a page past the end yields no rows.
  for (size_t i = size_t(pageNumber - 1) * length; i < std::min(all.size(), size_t(pageNumber) * length); ++i) {
    if (const auto item = itemDataMap.find(all[i]); all[i] && item != itemDataMap.end())
      rows.push_back(rowOf(item->second));
  }
  return rows;
}

}  // namespace Va2::User::Finance
