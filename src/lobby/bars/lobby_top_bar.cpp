#include "lobby/bars/lobby_top_bar.h"

#include <cmath>

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "framework/game/bars/react.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "framework/game/jackpot/must_hit_jp_controller.h"
#include "framework/game/ui/number_animation.h"
#include "lobby/menu/version_list.h"
#include "session/network/client_network.h"

using Config = plexaslib::GameConfig_PX;

namespace {

void show(const Ref<Object>& o, bool isShown) {
  if (o) o->setActive(isShown);
}
template <class T>
void write(const Ref<Label>& label, const T& text) {
  if (label) label->text = text;
}

}  // namespace

void Lobby_TopBar::onCreate() {
  m_Instance = this;
  GameApp::backInGame.add({this, &Lobby_TopBar::OnLogout});
  GameApp::closesAPage.add({this, &Lobby_TopBar::closeMenu});
  if (!m_MustHitJpRoot) return;
  m_MustHitJpRoot->setActive(false);
  m_MustHitJpRoot->find("Canvas")->setActive(false);
}

void Lobby_TopBar::onStart() {
  if (ClientNetwork::IsInstanceExist()) m_userClient = ClientNetwork::Instance().m_userClient.get();
  if (m_userClient) {
    write(m_UserName, m_userClient->userName());
    write(m_Ratio, Config::m_sRatioLabelText);
  } else {
    log::write(log::Warning, "[Warning] Scene Local Mode: No ClientNetwork Instance.");
    write(m_UserName, "LocalSceneUser");
  }
  if (m_VipLevel) m_VipLevel->object().setActive(m_userClient && playersVip);
  if (m_userClient && playersVip) SetupVIPLv(playersVip->level, playersVip->type);
  SetVIPRedDot(m_userClient && playersVip && playersVip->rewards > 0);
  ShowVIPDayHints(0);
  show(m_MailRedDot, false);
  show(m_Jp, false);
  showSpeaker(GetMusicMute());
  SetButtonMenu();
  showCredit();
  started();
}

void Lobby_TopBar::SetButtonMenu() {
  show(m_BillIn, false);
  show(m_Withdraw, false);
  show(m_InLobbyMenuList, !GameApp::isInGame());
  show(m_InGameMenuList, GameApp::isInGame());
  GameApp::isInGame() ? setGameMenu() : setLobbyMenu();
}

void Lobby_TopBar::setGameMenu() {
  m_bCanChangeMoneyMode = false;
  forgetJackpot();
  show(m_GameHistory, !Config::HideHIstoryBtn());
}

void Lobby_TopBar::setLobbyMenu() {
  start(CheckCreditButton());
  show(m_TransationsRecord, !Config::HideHIstoryBtn() && !Config::GetPXTransLogURL().empty());
  const bool hasService = Config::GetCustomerService() != "0" && !Config::GetCustomerServiceCID().empty();
  show(m_CustomerService, hasService);
  if (m_CustomServiceBtn) m_CustomServiceBtn->object().setActive(hasService);
  show(m_ChangePassword, !Config::HideChangePasswordBtn());
  show(m_Agreement, bool(opensAgreement));
  show(m_PersonalInfomation, bool(opensAccount) && !Config::readAccountInfoURL().empty());
  show(m_QRCode, m_QRCodeWindowPrefab && !Config::GetAPPURL().empty());
  show(m_LobbyJpRoot, Config::m_bJPShowInLobbyTopbar);
  show(m_LittleBroadcast, !Config::m_bJPShowInLobbyTopbar);
  if (!Config::m_bJPShowInLobbyTopbar || !m_LogoImgRectTf) return;
  m_LogoImgRectTf->setAnchored(vec2(m_LogoAlignPos));
  m_LogoImgRectTf->setScale(m_LogoAlignScale);
}

Routine Lobby_TopBar::CheckCreditButton() { co_await readVersionList({this, &Lobby_TopBar::readMoneyMode}); }

void Lobby_TopBar::readMoneyMode(const Xml& versionList) {
  const Xml mode = versionList.find("/PXGameConfig/CanChangeMoneyMode");
  if (!mode || GameApp::isInGame()) return;
  int64_t number = 0;
  if (!text::parse(mode.text(), number)) throw Error("CanChangeMoneyMode is no number: " + mode.text());
  m_bCanChangeMoneyMode = number == 1;
}

void Lobby_TopBar::onUpdate() {
  if (m_LobbyJpNum && !GameApp::isInGame() && ClientNetwork::IsInstanceExist())
    m_LobbyJpNum->text = ClientNetwork::Instance().fortuneTotal();
  if (GameApp::isInGame()) return purse.show(*m_MoneyAni);
  if (m_userClient && m_userClient->money() != m_iCurrentMoney) showCredit();
}

void Lobby_TopBar::onDestroy() {
  forgetJackpot();
  if (m_MustHitJpCtrl) m_MustHitJpCtrl->SetMustHitJPPanelShowCB({});
}

// --- credit

void Lobby_TopBar::SetMoneyRollingTime(double dRollingTime) { m_MoneyAni->SetRollingTime(dRollingTime); }
void Lobby_TopBar::SetFinishRollingCB(Callback<void()> cb) { m_MoneyAni->SetFinishRollingCB(std::move(cb)); }

void Lobby_TopBar::showCredit() {
  m_iCurrentMoney = m_userClient ? m_userClient->money() : 0;
  const double ratio = m_bMoneyMode && !GameApp::isInGame() ? Config::GetRatio() : 0;
  m_MoneyAni->m_bInteger = ratio == 0 || ratio == 1;
  m_MoneyAni->m_sNumDisplayType = m_MoneyAni->m_bInteger ? "N0" : "N" + std::to_string(Config::GetRatioDecimal());
  const double money = double(m_iCurrentMoney);
  m_MoneyAni->SetTargetNumberNow(m_MoneyAni->m_bInteger ? money : std::round(money * ratio * 1e6) / 1e6);
}

void Lobby_TopBar::CreditClick() {
  if (!m_bCanChangeMoneyMode) return;
  m_bMoneyMode = !m_bMoneyMode;
  showCredit();
  m_actMoneyModeCB(m_bMoneyMode);
}

// --- jackpots and logo

bool Lobby_TopBar::hasRealJackpot() const { return JpCtrl && !dynamic_cast<pX_JpNone*>(JpCtrl.get()); }

void Lobby_TopBar::forgetJackpot() {
  if (JpCtrl && JpCtrl->JpBoardMgr) JpCtrl->JpBoardMgr->m_vecCB.remove({this, &Lobby_TopBar::UpdateJp});
  JpCtrl = nullptr;
}

void Lobby_TopBar::SetJpCtrl(Ref<pX_JpCtrlBase> ctrl) {
  forgetJackpot();
  SetLinkingJPVisable(false);
  for (const Ref<Label>& pool : {m_LobbyJpNum, m_GrandJpNum, m_MajorJpNum, m_MinorJpNum}) write(pool, "");
  if (m_JpContent) {
    tween::killOn(m_JpContent);
    m_JpContent->setAnchored({});
  }
  JpCtrl = ctrl;
  const Ref<pX_JpBoardMgr> board = ctrl ? ctrl->JpBoardMgr : nullptr;
  if (board) board->HideTopBarBoard();
  if (board && hasRealJackpot()) board->m_vecCB.add({this, &Lobby_TopBar::UpdateJp});
  SetLinkingJPVisable(board && hasRealJackpot());
}

void Lobby_TopBar::SetLinkingJPVisable(bool isVisable) {
  const Callback<void()> move{this, &Lobby_TopBar::JP_Move};
  isVisable = isVisable && hasRealJackpot();
  if (m_Jp && m_Jp->activeSelf() != isVisable) {
    m_Jp->setActive(isVisable);
    cancelInvoke(move);
    if (isVisable) invoke(move, 5, 5);
  }
  CheckCanShowLogo();
}

// The rows go up one by one, round and round.
void Lobby_TopBar::JP_Move() {
  const auto rows = m_JpContent->children();
  if (rows.empty()) return;
  tween::moveAnchored(m_JpContent, {m_JpContent->anchored().x, rows[0]->size().y}, 2).onDone({this, [this] {
    m_JpContent->children().at(0)->setIndex(-1);
    m_JpContent->setAnchored({});
  }});
}

void Lobby_TopBar::UpdateJp(int32_t iGrand, int32_t iMajor, int32_t iMinor, int32_t) {
  write(m_LobbyJpNum, std::to_string(iGrand));
  write(m_GrandJpNum, std::to_string(iGrand));
  write(m_MajorJpNum, std::to_string(iMajor));
  write(m_MinorJpNum, std::to_string(iMinor));
}

Ref<PX_MustHitJPController> Lobby_TopBar::StartUpMustHitJP() {
  m_MustHitJpRoot->setActive(true);
  m_MustHitJpRoot->find("Canvas")->setActive(true);
  m_MustHitJpCtrl->SetMustHitJPPanelShowCB({this, &Lobby_TopBar::CheckCanShowLogo});
  return m_MustHitJpCtrl;
}

// A game's jackpots stand where the logo does.
void Lobby_TopBar::CheckCanShowLogo() {
  const bool isJackpotShown = (m_MustHitJpPanel && m_MustHitJpPanel->active()) || (m_Jp && m_Jp->active());
  SetLogoAreaVisable(!isJackpotShown);
}
void Lobby_TopBar::SetLogoAreaVisable(bool isVisable) { show(m_LogoRoot, isVisable); }

// --- the player's marks

void Lobby_TopBar::SetupVIPLv(int32_t level, VIPType type) {
  if (!m_VipLevel || (type != VIPType::Royal && size_t(level) >= m_VipSprite.size())) return;
  m_VipLevel->picture = type == VIPType::Royal ? m_RoyalSprite : m_VipSprite[size_t(level)];
  m_VipLevel->nativeSize();
  m_VipLevel->object().setActive(true);
  pulseBadge(playersVip && !playersVip->isGuideFinished);
}

void Lobby_TopBar::pulseBadge(bool isOn) {
  if (!m_NewbieTween) return;
  m_NewbieTween->setEnabled(isOn);
  if (!isOn) m_VipLevel->object().setScale(m_NewbieTween->from);
}

void Lobby_TopBar::SetVIPRedDot(bool active) { show(m_VIPRedDot, active); }

void Lobby_TopBar::ShowVIPDayHints(int32_t day) {
  if (!m_VIPHintObj || GameApp::isInGame()) return;
  m_VIPHintObj->setActive(day >= 1);
  if (day >= 1) write(m_VIPHintText, text::format(LocalizationSystem::GetLocalizedValue("id_VIP_TopbarHint"), {day}));
}

void Lobby_TopBar::SetMailBoxRedDot(int32_t status) {
  if (status != 0 && status != 1) return;
  show(m_MailRedDot, status == 1);
  if (status == 1 && !GameApp::isInGame()) mailWaits();
}

// --- buttons as a whole

void Lobby_TopBar::SetAllBtnsDisable(bool disable) {
  const Ref<Button> badge = m_VipLevel ? m_VipLevel->object().get<Button>() : nullptr;
  for (const Ref<Button>& b : {m_JPRecordBtn, badge, m_MustHitJpRecordBtn, m_GiftBtn, m_BagBtn, m_MailBtn, m_MenuBtn})
    react(b, !disable);
  if (m_CurrentShowMenu) ShowMenuList();
  GameApp::lockIn(disable);
  m_DisableAllbtnCB(disable);
}

bool Lobby_TopBar::GetMusicMute() { return plexaslib::SoundManager::Instance().GetSoundIsMute(); }

void Lobby_TopBar::showSpeaker(bool isMute) {
  show(m_Speaker, true);
  show(m_SpeakerOnButton, !isMute);
  show(m_SpeakerOffButton, isMute);
}

REGISTER_COMPONENT(Lobby_TopBar)
