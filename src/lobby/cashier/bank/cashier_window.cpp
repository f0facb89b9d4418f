#include "lobby/cashier/bank/cashier_window.h"

#include "app/config/resource_load.h"
#include "app/main/engine_money.h"
#include "app/sound/sound_manager.h"
#include "lobby/cashier/bank/deposit_control.h"
#include "lobby/cashier/bank/manage_state.h"
#include "lobby/cashier/bank/record_control.h"

REGISTER_COMPONENT(Deposit_AudioMgr)
REGISTER_COMPONENT(Deposit_UIChange)

void Deposit_AudioMgr::Play(Clip clip) {
  plexaslib::SoundManager& sounds = plexaslib::SoundManager::Instance();
  if (clip < m_vecSound.size()) sounds.PlaySoundByOrder(m_vecSound[clip], 1 - sounds.GetSoundVolume());
}

void Deposit_UIChange::open() {
  if (JSON_Data::Instance().Deposit_Status < JSON_Data::kClosed) return ShowDepositScreen();
  JSON_Data::Instance().Withdraw_Status < JSON_Data::kClosed ? ShowWithdrawScreen() : showRecordScreen();
}

void Deposit_UIChange::ShowDepositScreen() {
  EngineMoney::s_GetDepositAction.remove({this, &Deposit_UIChange::CloseMainUI});
  EngineMoney::s_GetDepositAction.add({this, &Deposit_UIChange::CloseMainUI});
  show(Deposit);
}

void Deposit_UIChange::ShowWithdrawScreen() { show(Withdraw); }
void Deposit_UIChange::showRecordScreen() { show(Records); }

void Deposit_UIChange::show(Tab tab) {
  collapseResults();
  MainRoot->setActive(true);
  if (isBusy()) return;
  Main_panel->setActive(true);
  UI_button[Deposit]->setActive(JSON_Data::Instance().Deposit_Status < JSON_Data::kClosed);
  UI_button[Withdraw]->setActive(JSON_Data::Instance().Withdraw_Status < JSON_Data::kClosed);
  tab == now_content ? enterTab() : UI_Change(tab);
}

void Deposit_UIChange::UI_Change(int32_t tab) {
  if (tab == now_content) return;
  if (MainRoot->active()) AudioMgr->Play(Deposit_AudioMgr::Tab);
  for (const int32_t changed : {now_content, tab}) {
    const bool isChosen = changed == tab;
    Object& button = *UI_button.at(size_t(changed));
    UI_Content.at(size_t(changed))->setActive(isChosen);
    button.get<Image>()->picture = isChosen ? click_sprire : normal_sprire;
    button.first<Label>()->color = isChosen ? Color{} : Color{0, 0, 0, 1};
  }
  now_content = tab;
  enterTab();
}

void Deposit_UIChange::enterTab() {
  now_content == Deposit ? m_deposit->Get_Deposit_Type() : m_deposit->CloseWebview();
  if (now_content == Records) m_records->Get_Record();
}

void Deposit_UIChange::onExitBtnClicked() {
  plexaslib::SoundManager::Instance().playSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED);
  CloseMainUI();
}

void Deposit_UIChange::CloseMainUI() {
  collapseResults();
  Main_panel->setActive(false);
  MainRoot->setActive(false);
  m_deposit->CloseWebview();
  EngineMoney::s_GetDepositAction.remove({this, &Deposit_UIChange::CloseMainUI});
}

void Deposit_UIChange::submit(Routine request) {
  if (isBusy()) return;
  AudioMgr->Play(Deposit_AudioMgr::Accepted);
  Main_panel->setActive(false);
  m_request = start(await(std::move(request)));
}

Routine Deposit_UIChange::await(Routine request) {
  loading_panel->setActive(true);
  co_await std::move(request);
  loading_panel->setActive(false);
}

void Deposit_UIChange::collapseResults() {
  for (const Ref<Object>& panel : {Successful_panel, Failed_panel, Unknown_panel}) {
    tween::killOn(panel);
    panel->setScale({0, 0, 1});
    panel->setActive(false);
  }
}

void Deposit_UIChange::showResult(Result result) {
  const Ref<Object> panel = result == Successful ? Successful_panel : result == Failed ? Failed_panel : Unknown_panel;
  collapseResults();
  Main_panel->setActive(false);
  MainRoot->setActive(true);
  panel->setActive(true);
  tween::scale(panel, {1, 1, 1}, 0.5f).ease(Ease::OutBack);
}

void Deposit_UIChange::showResultOf(const MerchantCall& call) {
  showResult(call.succeeded()                                                  ? Successful
             : cashier::isOutcomeUnknown(call.request(), !call.code().empty()) ? Unknown
                                                                               : Failed);
}
