#include "lobby/account/account_info.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "lobby/account/form.h"
#include "lobby/bars/in_game_event_manager.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/icons/window_turn.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/register_account.h"
#include "lobby/merchant/merchant_call.h"

REGISTER_COMPONENT(AccountInfoCtrl)
REGISTER_COMPONENT(AccountLauncher)

using plexaslib::GameConfig_PX;

[[maybe_unused]] static const bool g_opensAccount = (Lobby_TopBar::opensAccount.add([] {
  if (const auto page = scene::one<AccountInfoCtrl>()) page->onClickAccountMgr();
}),
                                                     true);

static constexpr int kGiftPriority = -100;
static constexpr float kCodePause = 120;  // seconds until another code may be sent

std::string EncryptPhoneNum::Encrypt(std::string_view number) {
  std::string shown(number);
  const size_t kept = number.size() < 4 ? 0 : 2;
  std::fill(shown.begin() + long(kept), shown.end() - long(kept), '*');
  return shown;
}

void AccountLauncher::onStart() {
  LobbyEventManager::Instance().LobbyEventInit.add({this, [this] {
    end();
    m_page = scene::use("account/info", object());
  }});
  LobbyEventManager::Instance().LobbyEventClose.add({this, &AccountLauncher::end});
}

void AccountLauncher::end() {
  if (m_page) m_page->destroyNow();
}

void AccountInfoCtrl::onCreate() {
  pX_SingletonMono::onCreate();
  onClickBtnX();
  CheckSumbit();
  for (const auto& field : {m_inpName, m_inpBank, m_inpBankID, m_inpPhone})
    field->changed.add({this, &AccountInfoCtrl::CheckSumbit});
  m_SendPhoneNumTimer->dgTimeUp = {this, [this] { m_btnOTP->interactable = true; }};
  LobbyEventManager::Instance().EnterGameCallBack.add({this, &AccountInfoCtrl::showGiftIcon});
  LobbyEventManager::Instance().ReturnLobbyCallBack.add({this, &AccountInfoCtrl::IconExitGame});
}

void AccountInfoCtrl::onStart() {
  AccountInfoPromoteInfo();
  if (!GameApp::isInGame()) start(WaitAllPageClose());
}

void AccountInfoCtrl::onDestroy() {
  if (const auto icon = m_AccountInfoPromoteEventIcon.IconTransform) icon->destroy();
  pX_SingletonMono::onDestroy();
}

// --- the gift

void AccountInfoCtrl::AccountInfoPromoteInfo() {
  m_AccountInfoPromoteEventIcon = {m_objGiftIcon->clone(object()), kGiftPriority};
  showGiftIcon();
}

bool AccountInfoCtrl::offersGift() { return !m_bGift && CheckVersion::m_bShowRegisterGift; }

void AccountInfoCtrl::showGiftIcon() {
  const EventIcon& icon = m_AccountInfoPromoteEventIcon;
  icon.IconTransform->setActive(offersGift());
  if (!GameApp::isInGame()) return LobbyEventManager::Instance().InitNewEventIcon(icon);
  InGameEventManager::Instance().AddIconToInGameList(icon);
  InGameEventManager::Instance().CheckNeedToShow();
}

void AccountInfoCtrl::IconExitGame() {
  LobbyEventManager::Instance().InitNewEventIcon(m_AccountInfoPromoteEventIcon);
  m_AccountInfoPromoteEventIcon.IconTransform->setActive(offersGift());
  start(WaitAllPageClose());
}

Routine AccountInfoCtrl::WaitAllPageClose() {
  co_await until(&GameIconController::CheckAllPageClose);
  checkGift();
}

void AccountInfoCtrl::checkGift() {
  m_checking.stop();  // it may still wait for its turn
  if (CheckVersion::m_bRegisterGift) m_checking = start(callCheckGift());
}

Routine AccountInfoCtrl::callCheckGift() {
  const MerchantCall call(GameConfig_PX::CheckGiftURL(), {{"PlayerAccount", LoginStage::m_sUserName}});
  co_await call;
  IsOpenFirstRegisterBtn(false);
  if (!call.succeeded()) co_return;
  const Json data = call.data();
  m_bGift = data["Result"].text() == "True";
  m_bankIds.clear();
  m_dpBank->options.clear();
  for (int i = 0; i < data["BankList"].count(); ++i) {
    const Json bank = data["BankList"].at(i);
    m_bankIds.push_back(bank["BankID"].text());
    m_dpBank->options.push_back(text::format("{0}({1})", {bank["BankName"].text(), m_bankIds.back()}));
  }
  showGiftIcon();
  if (!offersGift()) co_return;
  IsOpenFirstRegisterBtn(true);
  for (const WindowTurn turn(WindowTurn::AccountGift); !turn.hasCome();) co_await frame();
  if (!m_bGift) showWindow(Gift);
}

// --- the windows

void AccountInfoCtrl::showWindow(Window window) {
  m_objWindowRoot->setActive(true);
  m_objLoading->setActive(false);
  for (size_t i = 0; i < m_vec_objWindow.size(); ++i) m_vec_objWindow[i]->setActive(i == window);
}

void AccountInfoCtrl::onClickBtnX() {
  m_objWindowRoot->setActive(false);
  m_goPlayerChangeInfoAnnouce->setActive(false);
  for (const auto& field : {m_inpPW, m_inpName, m_inpBank, m_inpBankID, m_inpPhone, m_inpOTP}) {
    field->text.clear();
    if (const auto note = field->object().get<FieldNote>()) note->clear();
  }
  m_dpBank->value = -1;
  m_dpBank->object().first<Label>()->text = LocalizationSystem::GetLocalizedValue("id_bankName");
  CheckSumbit();
}

void AccountInfoCtrl::IsOpenFirstRegisterBtn(bool on) {
  const bool isChosen = on && !m_bankIds.empty();
  m_dpBank->object().setActive(isChosen);
  m_inpBank->object().setActive(!isChosen);
  m_goFirstRegister->setActive(on);
  lockFields({m_inpName, m_inpBank, m_inpBankID, m_inpPhone, m_inpOTP}, !on);
}

void AccountInfoCtrl::setInteractable(bool can) {
  for (const auto& button : m_btn) button->interactable = can;
}

void AccountInfoCtrl::CheckSumbit() {
  const auto isFilled = [](const Ref<TextField>& field) { return !field->text.empty(); };
  setInteractable(std::ranges::all_of(std::array{m_inpName, m_inpBank, m_inpBankID, m_inpPhone}, isFilled));
}

// --- the details

void AccountInfoCtrl::onClickPWConfirm() {
  if (m_inpPW->text != LoginStage::m_sPasswd) return showAccountWords(ACCOUNT_WRONG_PASSWORD, m_inpPW);
  start(callAccountInfo());
}

Routine AccountInfoCtrl::callAccountInfo() {
  m_objLoading->setActive(true);
  const MerchantCall call(GameConfig_PX::readAccountInfoURL(), {{"PlayerAccount", LoginStage::m_sUserName}});
  co_await call;
  onClickBtnX();
  if (!call.succeeded()) {
    TopViewModel::Tell(call.problem());
    co_return;
  }
  const Json data = call.data();
  const auto show = [](const Ref<TextField>& field, const std::string& words) {
    field->setHint(m_bGift ? "" : words);
    field->text = m_bGift ? words : "";
  };
  show(m_inpName, data["BankAccountName"].text());
  show(m_inpBank, nameOfBank(data["Bank"].text()));
  show(m_inpBankID, data["BankAccountNo"].text());
  show(m_inpPhone, m_bGift ? EncryptPhoneNum::Encrypt(data["Phone"].text()) : "");
  IsOpenFirstRegisterBtn(!m_bGift);
  m_inpOTP->object().parent()->setActive(!m_bGift && CheckVersion::m_bAccountPhoneNum);
  m_goNone->setActive(m_bGift && data["BankAccountNo"].text().empty());
  showWindow(Details);
  m_rows->layout();
  const Vec2 size = m_vec_objWindow.at(Details)->size();
  m_vec_objWindow.at(Details)->setSize({size.x, m_rows->object().size().y + (m_goNone->activeSelf() ? 160.f
                                                                             : m_bGift              ? 100.f
                                                                                                    : 190.f)});
}

std::string AccountInfoCtrl::nameOfBank(const std::string& id) const {
  const auto known = std::ranges::find(m_bankIds, id);
  return known == m_bankIds.end() ? id : m_dpBank->options.at(size_t(known - m_bankIds.begin()));
}

void AccountInfoCtrl::onBankValueChange(int32_t index) {
  m_inpBank->text = m_bankIds.at(size_t(index));
  CheckSumbit();
}

// --- a code by message, for operators who want one

void AccountInfoCtrl::onClickOTP() {
  if (m_inpPhone->text.empty()) return;
  m_btnOTP->interactable = false;
  start(askForCode(m_inpPhone->text));
}

Routine AccountInfoCtrl::askForCode(std::string phone) {
  const Http r =
      http::get(text::format("{0}://{1}:{2}/PlatformWeb/SendBrevantSMS.ashx?{3}",
                             {GameConfig_PX::GetTraceLogPort() == "443" ? "https" : "http",
                              GameConfig_PX::GetTraceLogIP(), GameConfig_PX::GetTraceLogPort(), http::escape(phone)}));
  co_await r;
  if (r.status() == 200 && r.body() == "1") {
    m_SendPhoneNumTimer->setTime(kCodePause);
    co_return;
  }
  m_btnOTP->interactable = true;
  int64_t refusal = 0;
  const bool isRefused = r.status() == 200 && text::parse(r.body(), refusal);
  TopViewModel::Tell(plexaslib::GameErrorCode::GetMsg(
      isRefused ? uint32_t(92000 - refusal) : uint32_t(plexaslib::GameErrorCode::DISCONNECTED_NETWORK_FAILED)));
}

// --- saving

void AccountInfoCtrl::onClickSendReq() {
  setInteractable(false);
  start(callAPI_CheckPhoneNotUsed(m_inpPhone->text));
}

Routine AccountInfoCtrl::callAPI_CheckPhoneNotUsed(std::string phone) {
  const MerchantCall call(GameConfig_PX::GetCheckPhoneUsedURL(), {{"Phone", phone}});
  co_await call;
  CheckSumbit();
  if (!call.data().has("Result"))
    TopViewModel::Tell(call.problem());
  else if (call.data()["Result"].text() == "True")
    showAccountWords(ACCOUNT_PHONE_IS_USED, m_inpPhone);
  else
    PlayerChangeInfoAnnouceCtrl(true);
}

void AccountInfoCtrl::PlayerChangeInfoComform() {
  setInteractable(false);
  PlayerChangeInfoAnnouceCtrl(false);
  start(callChangeInfo());
}

Routine AccountInfoCtrl::callChangeInfo() {
  const MerchantCall call(GameConfig_PX::writeAccountInfoURL(), {{"PlayerAccount", LoginStage::m_sUserName},
                                                                 {"BankAccountName", m_inpName->text},
                                                                 {"BankAccountNo", m_inpBankID->text},
                                                                 {"Bank", m_inpBank->text},
                                                                 {"Code", m_inpOTP->text},
                                                                 {"Phone", m_inpPhone->text}});
  m_objLoading->setActive(true);
  co_await call;
  m_objLoading->setActive(false);
  CheckSumbit();
  if (!call.succeeded()) {
    TopViewModel::Tell(call.problem());
    co_return;
  }
  m_bGift = true;
  showGiftIcon();
  showAccountWords(ACCOUNT_DONE);
  onClickBtnX();
  IsOpenFirstRegisterBtn(false);
}
