#include "lobby/cashier/bank/deposit_control.h"

#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "lobby/cashier/bank/calendar.h"
#include "lobby/cashier/bank/cashier_window.h"
#include "lobby/cashier/bank/manage_state.h"
#include "lobby/features/feature_parts.h"
#include "lobby/menu/version_list.h"
#include "lobby/pages/page_parts.h"
#include "lobby/pages/web.h"
#include "lobby/web/call_webview.h"

REGISTER_COMPONENT(DepositAccounts)
REGISTER_COMPONENT(Deposit_Control)

// --- the accounts

void DepositAccounts::cleanData() {
  PlayerBank->object().setActive(false);
  PlayerBankAccount_Text->text = "";
  destroyChildren(*OfficialContent);
}

void DepositAccounts::showBank(Image& icon, int64_t id) {
  const bool isKnown = id >= 1 && id <= std::ssize(Bank_Image);
  icon.object().setActive(isKnown);
  if (isKnown) icon.picture = Bank_Image[size_t(id - 1)];
}

void DepositAccounts::fill(const Json& data, const MaintainTimes& times) {
  static constexpr const char* BankName[] = {"OTHER", "KBANK", "BBL", "KTB", "BAY", "SCB", "TTB", "TBANK", "GSB"};
  const int64_t own = data["PlayerBankId"].whole();
  showBank(*PlayerBank, own);
  bankCode = BankName[own >= 1 && own < std::ssize(BankName) ? own : 0];
  PlayerBank_Text->text = bankCode == "OTHER" ? LocalizationSystem::GetLocalizedValue("id_bank_other") : bankCode;
  PlayerBankAccount_Text->text = data["PlayerBankAccountNo"].text();

  const std::map<int64_t, std::pair<const char*, std::string>> named{
      {3, {"กรุงไทย (KTB)", times.KTB}}, {4, {"กรุงศรี (BAY)", times.BAY}}, {5, {"ไทยพาณิชย์ (SCB)", times.SCB}}};
  for (const Json& account : itemsOf(data["LobbyEntity_Official_Account_List"])) {
    Object& entry = addRow(*OfficialDataGroup_Prefab, *OfficialContent);
    const int64_t id = account["BankId"].whole();
    const std::string number = account["EntityBankAccountNo"].text();
    showBank(*entry.find("Icon")->get<Image>(), id);
    if (const auto bank = named.find(id); bank != named.end()) {
      entry.find("Name")->get<Label>()->text = bank->second.first;
      entry.find("Maintenance")->get<Label>()->text = "ช่วงเวลาทำการเมนเท้น\n" + bank->second.second;
    }
    entry.find("Number")->get<Label>()->text = number;
    entry.find("Copy")->get<Button>()->click.add([number] { host::copy(number); });
  }
}

void Deposit_Control::Get_Deposit_Type() {
  CloseWebview();
  const int32_t status = JSON_Data::Instance().Deposit_Status;
  if (status == 0) Level1_Content->setActive(true);
  if (status != 1 && status != 2) return;
  const Ref<DepositAccounts> level = status == 1 ? Level2_Content : Level3_Content;
  level->cleanData();
  level->object().setActive(true);
  if (status == 2) start(readVersionList({this, &Deposit_Control::GetBankMaintainTime}));
  m_listing = start(AutoDepositLobbyShowListAPI_Connect(level));
}

void Deposit_Control::CloseWebview() {
  m_listing.stop();
  loading_panel->setActive(false);
  if (std::exchange(m_hasPage, false)) CallWebview::Instance().DestroyWebPaneObj();
}

void Deposit_Control::GetBankMaintainTime(const Xml& versionList) {
  const Xml times = versionList.find("(//PXGameConfig)[1]/BankMaintainTime");
  if (const Xml time = times.find("SCB")) m_maintainTimes.SCB = time.text();
  if (const Xml time = times.find("KTB")) m_maintainTimes.KTB = time.text();
}

Routine Deposit_Control::AutoDepositLobbyShowListAPI_Connect(Ref<DepositAccounts> level) {
  loading_panel->setActive(true);
  if (!JSON_Data::Instance().IsEntitySNLoad) co_await Check_Managestate::Preload_EntitySN();
  std::optional<MerchantCall> list;
  if (JSON_Data::Instance().IsEntitySNLoad) {
    co_await cashier::ask("AutoDepositLobbyShowList",
                          {{"EntitySN", std::to_string(JSON_Data::Instance().entitySN_entitySN)}}, false, &list);
  }
  loading_panel->setActive(false);
  if (!list || !list->succeeded() || !BankAccount_Processjson(*level, list->data())) {
    log::write(log::Debug, "自動開洗分API-取得第二、三階帳戶資訊串接失敗");
    TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_cashier_no_accounts"));
    co_return;
  }
  log::write(log::Debug, "自動開洗分API-取得第二、三階帳戶資訊串接成功");
  m_hasPage = true;
  CallWebview::Instance().THDeposit_3level_webview(*Level3_WebViewRect, JSON_Data::Instance().Kiosk,
                                                   Level3_Content->bankCode,
                                                   Level3_Content->PlayerBankAccount_Text->text);
}

bool Deposit_Control::BankAccount_Processjson(DepositAccounts& level, const Json& data) try {
  level.fill(data, m_maintainTimes);
  m_sDepositUrl = data["DepositURL"].text();
  Level2_SubmitBtnObj->setActive(data["DepositURL"].kind() != Json::None);
  return true;
} catch (const Error&) {
  level.cleanData();
  return false;
}

void Deposit_Control::Click_GotoVerifyWebsite() {
  if (!m_sDepositUrl.empty()) openPage(m_sDepositUrl);
}

// --- the report

void Deposit_Control::onStart() {
  for (const auto& [choice, count] : {std::pair{Hour_dropdown, 24}, {Minutes_dropdown, 60}}) {
    for (int i = 0; i < count; ++i) choice->options.push_back(text::number(i, "D2"));
  }
  Init();
}

void Deposit_Control::Init() {
  Amount_input->text = Score_text->text = "";
  Warning->setActive(false);
  auto_verification = false;
  m_calendar->reset();
  for (const Ref<Dropdown>& choice : {Hour_dropdown, Minutes_dropdown, DepositWay_dropdown, Bank_dropdown})
    choice->value = 0;
}

void Deposit_Control::onUpdate() {
  if (auto_verification) Data_Verification();
}

bool Deposit_Control::Data_Verification() {
  constexpr int32_t kLeastBaht = 200;
  const bool passes = cashier::wholeIn(Amount_input->text).value_or(0) >= kLeastBaht &&
                      m_calendar->date().size() == 10 && DepositWay_dropdown->value > 0 && Bank_dropdown->value > 0;
  Warning->setActive(!passes);
  auto_verification |= !passes;
  return passes;
}

void Deposit_Control::Thai_Transfer_Score() {
  if (double baht = 0; text::parse(Amount_input->text, baht))
    Score_text->text = "(= " + text::number(baht * cashier::kPointsABaht) + " คะแนน)";
}

void Deposit_Control::Play_InputField_Audio() { m_MainUI->AudioMgr->Play(Deposit_AudioMgr::Field); }

void Deposit_Control::Play_Seclect_Audio() {
  if (m_MainUI->Main_panel->active()) m_MainUI->AudioMgr->Play(Deposit_AudioMgr::Choice);
}

void Deposit_Control::Submit() {
  if (!Data_Verification()) return m_MainUI->AudioMgr->Play(Deposit_AudioMgr::Refused);
  m_MainUI->submit(API_Connect(*cashier::wholeIn(Amount_input->text)));
}

Routine Deposit_Control::API_Connect(int32_t baht) {
  const std::string time =
      text::format("{0} {1:D2}:{2:D2}:00", {m_calendar->date(), Hour_dropdown->value, Minutes_dropdown->value});
  const MerchantCall report =
      cashier::call("deposit", {{"TransAmount", std::to_string(baht)},
                                {"TransTime", time},
                                {"DepositChannelID", std::to_string(DepositWay_dropdown->value - 1)},
                                {"BankID", std::to_string(Bank_dropdown->value - 1)}});
  co_await cashier::answerOf(report.request());
  log::write(log::Debug, report.succeeded()      ? "自動開洗分API-開分請求傳送成功"
                         : report.code().empty() ? "自動開洗分API-開分請求串接失敗"
                                                 : "自動開洗分API-開分請求傳送失敗");
  m_MainUI->showResultOf(report);
  Init();
}
