/*
 * Keeps receipts in memory in the order they were added, oldest first, and writes the whole list
 * to the secret store as one JSON object with a "data" array. The constructor reads that list
 * back, so a new instance starts from what was last saved. Adding, updating and removing a receipt
 * by value or purchase id go through SaveReceipt, while lookups search from the front or the back,
 * which decides whether the oldest or the latest match is found.
 */
#include "vyrn/payment/receipt_storage.h"

#include <algorithm>
#include <ranges>

#include "engine/service/store.h"

namespace Vyrn {

namespace {

constexpr const char* kReceipts = "VyrnReceipt";

// The direction of the range decides which match wins: the list itself gives the oldest, a
// reversed view the latest. An empty Json, whose kind is None, stands for no match.
template <class Range, class Fits>
Json firstIn(Range&& receipts, Fits fits) {
  for (const Json& receipt : receipts)
    if (fits(receipt)) return receipt;
  return {};
}

}  // namespace

VyrnPay::ReceiptStorage& VyrnPay::ReceiptStorage::Inst() {
  static auto* const the = new ReceiptStorage;
  return *the;
}

VyrnPay::ReceiptStorage::ReceiptStorage() {
  const std::string kept = secrets::get(kReceipts);
  if (kept.empty()) return;
  const Json all = Json::parse(kept)["data"];
  for (int i = 0; i < all.count(); ++i) m_data.push_back(all.at(i));
}

void VyrnPay::ReceiptStorage::SaveReceipt() {
  // With a limit of 3 and the receipts r0 to r3, only r0 is erased. A limit of zero or less keeps
  // everything.
  if (MaxReceipt > 0 && Count() > MaxReceipt) m_data.erase(m_data.begin(), m_data.end() - MaxReceipt);
  Json all = Json::list();
  for (const Json& receipt : m_data) all.add(receipt);
  secrets::set(kReceipts, Json::object().set("data", all).write());
}

void VyrnPay::ReceiptStorage::AddReceipt(Json newReceipt) {
  m_data.push_back(std::move(newReceipt));
  SaveReceipt();
}

bool VyrnPay::ReceiptStorage::RemoveReceipt(const Json& theReceipt) {
  const std::string text = theReceipt.write();
  // Receipts are compared by their written text, and of several equal ones only the oldest goes.
  const auto found = std::ranges::find(m_data, text, &Json::write);
  if (found == m_data.end()) return false;
  m_data.erase(found);
  SaveReceipt();
  return true;
}

bool VyrnPay::ReceiptStorage::RemoveReceipt(const std::string& purchaseId) {
  const Json receipt = GetReceiptByPurchaseId(purchaseId);
  return receipt.kind() != Json::None && RemoveReceipt(receipt);
}

bool VyrnPay::ReceiptStorage::RemoveReceipt(int32_t index) {
  if (index < 0 || index >= Count()) return false;
  m_data.erase(m_data.begin() + index);
  return true;
}

bool VyrnPay::ReceiptStorage::UpdateReceipt(Json newReceipt) {
  // The removal comes first, so the new receipt is never the one found. It lands at the end and
  // counts as the latest even when it replaces an old one.
  const bool isReplaced = RemoveReceipt(newReceipt["purchase_id"].text());
  AddReceipt(std::move(newReceipt));
  return isReplaced;
}

Json VyrnPay::ReceiptStorage::GetReceiptByReceiptId(const std::string& receiptId) const {
  return firstIn(m_data, [&](const Json& r) { return r["pay_data"]["transaction_identifier"].text() == receiptId; });
}
Json VyrnPay::ReceiptStorage::GetReceiptByPurchaseId(const std::string& purchaseId) const {
  return firstIn(m_data, [&](const Json& r) { return r["purchase_id"].text() == purchaseId; });
}
Json VyrnPay::ReceiptStorage::GetReceiptByProductId(const std::string& productId) const {
  return firstIn(m_data | std::views::reverse, [&](const Json& r) { return r["product_id"].text() == productId; });
}
Json VyrnPay::ReceiptStorage::GetReceiptByPayId(const std::string& payId,
                                                const std::optional<std::string>& state) const {
  return firstIn(m_data | std::views::reverse,
                 [&](const Json& r) { return r["pay_id"].text() == payId && (!state || r["state"].text() == *state); });
}
Json VyrnPay::ReceiptStorage::GetReceiptByIndex(int32_t index) const {
  return index < 0 || index >= Count() ? Json() : m_data[size_t(index)];
}

}  // namespace Vyrn
