#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"

class Withdraw_Control;

// The records tab: the merchant's requests and the platform's orders in one list, the newest first. At its end the next
// page of each is fetched.
class Record_Control : public Component {
 public:
  void Get_Record();  // afresh

  Ref<Withdraw_Control> m_WithdrawCtrl;
  Ref<ScrollView> RecordSrollRect;
  Ref<Object> Record_loading, Scroll_Content, m_row, m_NoRecord;
  FIELDS(m_WithdrawCtrl, RecordSrollRect, Record_loading, Scroll_Content, m_row, m_NoRecord)

 protected:
  void onCreate() override;

 private:
  void OnRecordScrollSliding(Vec2 place);
  Routine Get_Record_API();
  bool Record_Processjson(const Json& data);
  bool WithdrawRecordHandle(const Json& reply);
  void UpdateRecordView();

  int32_t iDepositLastPage = 1;  // the next one
  Json sWithdrawLastDateTime;
  bool bDepositRecordEnd = false, bWithdrawRecordEnd = false;
  Run m_fetching;
};
