/*
 * Fills the records tab from two sources that page differently: the merchant by page number, the
 * platform by the time of the last order received. Get_Record starts afresh, and scrolling to the
 * end fetches one more page from each source that has not ended. Both append to the shared
 * RecordDataList, which UpdateRecordView then sorts and draws in full. A source that fails counts
 * as ended until Get_Record runs again.
 */
#include "lobby/cashier/bank/record_control.h"

#include <algorithm>

#include "app/config/refusal.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "lobby/cashier/bank/manage_state.h"
#include "lobby/cashier/bank/withdraw_control.h"
#include "lobby/features/feature_parts.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/page_parts.h"

REGISTER_COMPONENT(Record_Control)

namespace {

constexpr float kRowHeight = 43.5f;

struct RecordKeys {
  const char *id, *type, *status, *time, *amount;
};

// All of them, or it throws.
void appendRecords(const Json& list, const RecordKeys& keys) {
  // Works on a copy that replaces the shared list at the end, so an entry that throws halfway
  // leaves no half page behind.
  std::vector<JSON_Data::RecordData> all = JSON_Data::Instance().RecordDataList;
  for (const Json& entry : itemsOf(list)) {
    all.push_back({entry[keys.id].text(), entry[keys.type].text(), entry[keys.status].text(),
                   text::part(text::replaced(entry[keys.time].text(), "T", " "), 0, 19),
                   int32_t(entry[keys.amount].whole())});
  }
  JSON_Data::Instance().RecordDataList = std::move(all);
}

// A time that cannot be read counts as 0, which puts the record below the dated ones instead of
// breaking the sort.
int64_t momentOf(const JSON_Data::RecordData& record) try { return readTime(record.sReqTime); } catch (const Error&) {
  return 0;
}

std::string typeLabel(const std::string& type) {
  if (type == "2") return "ฝากเงิน";
  if (type == "5" || type == "Withdraw") return "ถอนเงิน";
  return type == "6" || type == "7" ? "เติมเงินอัตโนมัติ" : "";
}

}  // namespace

void Record_Control::onCreate() { RecordSrollRect->changed.add({this, &Record_Control::OnRecordScrollSliding}); }

void Record_Control::Get_Record() {
  // The old fetch has to stop before the list is cleared, or its late answer would add a page to
  // the new list and move the page counter.
  m_fetching.stop();
  JSON_Data::Instance().RecordDataList.clear();
  iDepositLastPage = 1;
  sWithdrawLastDateTime = {};
  bDepositRecordEnd = bWithdrawRecordEnd = false;
  UpdateRecordView();
  RecordSrollRect->stop();
  Scroll_Content->setAnchored({0, 0});
  m_fetching = start(Get_Record_API());
}

void Record_Control::OnRecordScrollSliding(Vec2 place) {
  // A running fetch blocks another, as both would ask for the same page. One finished source does
  // not block the other.
  if (place.y <= 0.01f && !m_fetching.running() && !(bDepositRecordEnd && bWithdrawRecordEnd))
    m_fetching = start(Get_Record_API());
}

Routine Record_Control::Get_Record_API() {
  Record_loading->setActive(true);
  bool isWhole = true;
  if (!bDepositRecordEnd) {
    std::optional<MerchantCall> page;
    co_await cashier::ask("PlayerTransactionRequestsList", {{"PageNumber", std::to_string(iDepositLastPage)}}, true,
                          &page);
    isWhole = page->succeeded() && Record_Processjson(page->data());
    if (!isWhole) log::write(log::Debug, "Get Record API failed");
    // Uses |= because Record_Processjson may already have set the flag on the last page, and a
    // plain assignment would clear it.
    bDepositRecordEnd |= !isWhole;
  }
  if (!bWithdrawRecordEnd) {
    const Vyrn::Asked history = m_WithdrawCtrl->m_WithdrawNet->SendGetOrderHistoryCmd({}, sWithdrawLastDateTime);
    co_await history;
    if (!history.answered()) {
      m_WithdrawCtrl->ErrorHandler(refusalText(history.status()));
      co_return;
    }
    if (!history.accepted() || !WithdrawRecordHandle(history.reply())) {
      isWhole = false;
      bWithdrawRecordEnd = true;
    }
  }
  UpdateRecordView();
  Record_loading->setActive(false);
  // An empty list proves there are no records only if both answers were whole; after a failure the
  // message below is shown instead.
  m_NoRecord->setActive(isWhole && JSON_Data::Instance().RecordDataList.empty());
  if (!isWhole) TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_cashier_no_records"));
}

bool Record_Control::Record_Processjson(const Json& data) try {
  const int64_t pages = data["Page"]["TotalPage"].whole();
  appendRecords(data["list"], {"RequestId", "UsageType", "Memo", "RequestDate", "TransAmount"});
  // The counter moves on before the comparison: with 3 pages, page 1 leaves it at 2 and more
  // follows, while page 3 leaves it at 4 and ends the source.
  bDepositRecordEnd = ++iDepositLastPage > pages;
  return true;
} catch (const Error&) {
  return false;
}

bool Record_Control::WithdrawRecordHandle(const Json& reply) try {
  if (!reply.has("Data")) return false;
  appendRecords(reply["Data"], {"ReqId", "Type", "Status", "CreateTime", "Amount"});
  const std::vector<Json> orders = itemsOf(reply["Data"]);
  bWithdrawRecordEnd = orders.empty();
  // The last order's time goes out as Until with the next request; an empty page ends the source
  // instead.
  if (!orders.empty()) sWithdrawLastDateTime = orders.back()["CreateTime"].text();
  return true;
} catch (const Error&) {
  return false;
}

void Record_Control::UpdateRecordView() {
  std::vector<JSON_Data::RecordData>& records = JSON_Data::Instance().RecordDataList;
  std::ranges::stable_sort(records, std::greater(), momentOf);
  m_NoRecord->setActive(false);
  destroyChildren(*Scroll_Content);
  Scroll_Content->setSize({Scroll_Content->size().x, kRowHeight * float(records.size())});
  for (size_t i = 0; i < records.size(); ++i) {
    const JSON_Data::RecordData& record = records[i];
    Object& row = addRow(*m_row, *Scroll_Content);
    // Places each row by half a row height more than its offset: row 0 at -21.75, row 1 at -65.25.
    row.setAnchored({0, -kRowHeight * (float(i) + 0.5f)});
    row.get<Image>()->color.a = i % 2 ? 0.45f : 1;
    for (const auto& [cell, words] : {std::pair{"Number", record.sReqId},
                                      {"Type", typeLabel(record.sType)},
                                      {"Time", record.sReqTime},
                                      {"Amount", std::to_string(record.iAmt)},
                                      {"Status", record.sStatus}})
      row.find(cell)->get<Label>()->text = words;
  }
}
