#include "framework/game/bars/contact_btns.h"

#include "app/main/check_version.h"
#include "engine/service/device.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/react.h"

void PX_ContactBtn::onStart() {
  const Ref<Button> button = object().get<Button>();
  button->click.add({this, &PX_ContactBtn::OnClick});
  if (!works() || address().empty()) react(button, false);
}
void PX_ContactBtn::OnClick() {
  if (!address().empty()) open();
}
void PX_ContactBtn::open() { host::browse(address()); }

const std::string& PX_LiveChatBtn::address() const { return CheckVersion::m_sLWM_LiveChatUrl; }
void PX_LiveChatBtn::open() { BarHost::get().open(BarHost::LiveChat, address()); }

const std::string& PX_TelegramBtn::address() const { return CheckVersion::m_sLWM_TelegramUrl; }

const std::string& PX_WhatsAppBtn::address() const { return CheckVersion::m_sLWM_WhatsAPPUrl; }
bool PX_WhatsAppBtn::works() const {
  const bool apple = device().platform == Device::Ios || device().platform == Device::Mac;
  return !apple || device().model.find("iPad") == std::string::npos;
}

void PX_TopBarCustomServiceBtn::onStart() {
  using Version = CheckVersion;
  if ((Version::m_sLWM_LiveChatUrl + Version::m_sLWM_TelegramUrl + Version::m_sLWM_WhatsAPPUrl).empty())
    object().setActive(false);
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
