#pragma once

#include "lobby/features/feature_launcher.h"

class Deposit_UIChange;

// The platform's orders of withdrawals. Nothing here is ever resent.
class WithdrawNet : public FeatureSystem {
 public:
  static constexpr int32_t kByMerchant = 101, kUnreadable = 999;
  explicit WithdrawNet(Ref<Vyrn::VyrnClient> client) : FeatureSystem(std::move(client), "Withdraw") {}
  Vyrn::Asked SendCreateOrderCmd(const std::string& type, int32_t amount) {
    return ask("CREATE_ORDER", Json::object().set("Type", type).set("Amount", amount));
  }
  Vyrn::Asked SendGetOrderHistoryCmd(Json since, Json until) {
    return ask("GET_HISTORY", Json::object().set("Since", std::move(since)).set("Until", std::move(until)));
  }
};

// The withdraw tab. The platform makes an order, and its answer says who pays it out: the merchant, or the withdraw
// web API.
class Withdraw_Control : public Component {
 public:
  void Submit();
  void Score_Verify();
  void Play_InputField_Audio();
  void ErrorHandler(const std::string& words);  // the window closes, and they stand in the message box
  Ref<WithdrawNet> m_WithdrawNet;

  Ref<Deposit_UIChange> m_MainUI;
  Ref<Label> m_WarningTxt, Money_text;
  Ref<TextField> Score_input;
  FIELDS(m_MainUI, m_WarningTxt, Money_text, Score_input)
  METHODS(Submit, Score_Verify, Play_InputField_Audio)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void Init();
  void CheckWithdrawFloor();
  std::string floorText() const;
  bool Data_Verification();
  Routine SendGetOrderCmd(int32_t points);
  Routine API_Connect_First(int32_t points);
  Routine API_Connect(std::string reqId, std::string token);

  int32_t m_iWithdrawFloor = 10;
  bool auto_verification = false;  // the points were refused: the warning follows what the player mends
};
