#include "framework/game/bars/contact_btns.h"

#include "engine/service/device.h"
#include "framework/game/bars/react.h"

void PX_ContactBtn::onStart() {
  const Ref<Button> button = object().get<Button>();
  button->click.add({this, &PX_ContactBtn::OnClick});
  if (!works() || BarHost::get().address(m_contact).empty()) react(button, false);
}
void PX_ContactBtn::OnClick() {
  if (const std::string address = BarHost::get().address(m_contact); !address.empty()) open(address);
}
void PX_ContactBtn::open(const std::string& address) { host::browse(address); }

bool PX_WhatsAppBtn::works() const {
  const bool apple = device().platform == Device::Ios || device().platform == Device::Mac;
  return !apple || device().model.find("iPad") == std::string::npos;
}

void PX_TopBarDepositBtn::OnClick() {
  if (!m_sDepositUrl.empty()) BarHost::get().open(BarHost::Deposit, m_sDepositUrl);
}
void PX_TopBarWithdrawBtn::OnClick() {
  if (!m_sWithdrawUrl.empty()) BarHost::get().open(BarHost::Withdraw, m_sWithdrawUrl);
}

REGISTER_COMPONENT(PX_LiveChatBtn)
REGISTER_COMPONENT(PX_TelegramBtn)
REGISTER_COMPONENT(PX_WhatsAppBtn)
REGISTER_COMPONENT(PX_CustomServiceControl)
REGISTER_COMPONENT(PX_TopBarCustomServiceBtn)
REGISTER_COMPONENT(PX_TopBarDepositBtn)
REGISTER_COMPONENT(PX_TopBarWithdrawBtn)
