#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"
#include "engine/service/xml.h"

class Deposit_UIChange;
class DepositCalendar;

// The player's own bank account, and the operator's to pay into: what the second and the third level show.
class DepositAccounts : public Component {
 public:
  struct MaintainTimes {
    std::string SCB = "01:00 ~ 02:00", KTB = "23:00 ~ 01:30", BAY = "00:00 ~ 02:00";
  };
  void cleanData();
  void fill(const Json& data, const MaintainTimes&);
  std::string bankCode;  // the player's bank, for the operator's page

  Ref<Image> PlayerBank;
  Ref<Label> PlayerBank_Text, PlayerBankAccount_Text;
  Ref<Object> OfficialDataGroup_Prefab, OfficialContent;
  std::vector<Ref<Picture>> Bank_Image;  // by id, from 1
  FIELDS(PlayerBank, PlayerBank_Text, PlayerBankAccount_Text, OfficialDataGroup_Prefab, OfficialContent, Bank_Image)

 private:
  void showBank(Image& icon, int64_t id);
};

// The deposit tab. By the player's level it is a form that reports a bank transfer, or the accounts to pay into.
class Deposit_Control : public Component {
 public:
  void Get_Deposit_Type();
  void CloseWebview();  // and what is being fetched for the tab is dropped
  void Submit();
  void Thai_Transfer_Score();
  void Play_InputField_Audio();
  void Play_Seclect_Audio();
  void Click_GotoVerifyWebsite();

  Ref<Deposit_UIChange> m_MainUI;
  Ref<Object> loading_panel, Warning, Level1_Content, Level3_WebViewRect, Level2_SubmitBtnObj;
  Ref<DepositAccounts> Level2_Content, Level3_Content;
  Ref<DepositCalendar> m_calendar;
  Ref<TextField> Amount_input;
  Ref<Label> Score_text;
  Ref<Dropdown> Hour_dropdown, Minutes_dropdown, DepositWay_dropdown, Bank_dropdown;
  FIELDS(m_MainUI, loading_panel, Warning, Level1_Content, Level3_WebViewRect, Level2_SubmitBtnObj, Level2_Content,
         Level3_Content, m_calendar, Amount_input, Score_text, Hour_dropdown, Minutes_dropdown, DepositWay_dropdown,
         Bank_dropdown)
  METHODS(Submit, Thai_Transfer_Score, Play_InputField_Audio, Play_Seclect_Audio, Click_GotoVerifyWebsite)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void Init();
  bool Data_Verification();
  Routine API_Connect(int32_t baht);
  Routine AutoDepositLobbyShowListAPI_Connect(Ref<DepositAccounts> level);
  bool BankAccount_Processjson(DepositAccounts& level, const Json& data);
  void GetBankMaintainTime(const Xml& versionList);

  bool auto_verification = false;  // the form was refused: its warning follows what the player mends
  bool m_hasPage = false;
  DepositAccounts::MaintainTimes m_maintainTimes;
  std::string m_sDepositUrl;
  Run m_listing;
};
