#pragma once

#include <optional>

#include "vyrn/payment/vyrn_pay.h"

namespace Vyrn {

// Receipts of purchases, from the moment that the store gave them until the game has no more use for them; kept over
// starts, enciphered. A receipt is an object with "purchase_id", "product_id", "pay_id", "state", and in "pay_data" the
// store's "transaction_identifier". What is not found is none.
class VyrnPay::ReceiptStorage {
 public:
  static ReceiptStorage& Inst();
  ReceiptStorage();

  int32_t Count() const { return int32_t(m_data.size()); }
  void AddReceipt(Json newReceipt);
  bool RemoveReceipt(const Json& theReceipt);
  bool RemoveReceipt(const std::string& purchaseId);
  bool RemoveReceipt(int32_t index);    // kept with the next change only
  bool UpdateReceipt(Json newReceipt);  // in place of the one of that purchase; false: there was none, it is added

  Json GetReceiptByReceiptId(const std::string& receiptId) const;                                        // the oldest
  Json GetReceiptByPurchaseId(const std::string& purchaseId) const;                                      // the oldest
  Json GetReceiptByProductId(const std::string& productId) const;                                        // the latest
  Json GetReceiptByPayId(const std::string& payId, const std::optional<std::string>& state = {}) const;  // the latest
  Json GetReceiptByIndex(int32_t index) const;
  Json PeekReceipt() const { return GetReceiptByIndex(Count() - 1); }  // the latest

  void SaveReceipt();
  int32_t MaxReceipt = 10000;  // beyond it the oldest go

 private:
  std::vector<Json> m_data;
};

}  // namespace Vyrn
