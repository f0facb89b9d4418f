#include "games/table/quibb9/messages.h"

#include "app/text/localization_system.h"
#include "app/version.h"

REGISTER_COMPONENT(Quibb9::Q9_Multlang)
REGISTER_COMPONENT(Quibb9::Q9_ErrorMsgCtrl)
REGISTER_COMPONENT(Quibb9::Q9_NetStatusCtrl)
REGISTER_COMPONENT(Quibb9::Q9_InfoCtrl)
REGISTER_COMPONENT(Quibb9::Q9_CheatKeyCtrl)

namespace Quibb9 {

std::string Q9_Multlang::GetMultLangTxt(std::string_view key) const {
  if (m_jsonData.has(key)) return LocalizationSystem::GetLocalizedValue(m_jsonData[key].text());
  log::write(log::Failure, "[Q9_Multlang] GetMultLangTxt() --> json not found!");
  return "";
}

// --- messages

void Q9_ErrorMsgCtrl::onCreate() {
  HideErrorMsg();
  m_WindowObj->setActive(false);
}

void Q9_ErrorMsgCtrl::ShowError(Type type, std::string_view key, bool autoHide) {
  cancelInvokes();
  HideErrorMsg();
  m_sCurrentMsg = key;
  (type == Hint ? m_HintMsgTxt : m_ErrorMsgTxt)->text = words->GetMultLangTxt(key);
  (type == Hint ? m_HintMsgObj : m_ErrorMsgObj)->setActive(true);
  if (autoHide) invoke({this, &Q9_ErrorMsgCtrl::HideErrorMsg}, 5);
}

void Q9_ErrorMsgCtrl::HideErrorMsg() {
  m_ErrorMsgObj->setActive(false);
  m_HintMsgObj->setActive(false);
  m_sCurrentMsg.clear();
}

void Q9_ErrorMsgCtrl::ShowError_Window(std::string_view key, std::string_view button, float duration) {
  m_WinMsgTxt->text = words->GetMultLangTxt(key);
  m_WinBtnTxt->text = words->GetMultLangTxt(button);
  m_fCountDownTime = duration;
  m_WindowObj->setActive(true);
}

void Q9_ErrorMsgCtrl::onUpdate() {
  if (!m_WindowObj->activeSelf()) return;
  m_fCountDownTime -= Clock::dt();
  m_WinCountDownTxt->text = text::number(int(m_fCountDownTime));
  if (m_fCountDownTime > 0) return;
  m_WindowObj->setActive(false);
  client->link().leaveForLobby();
}

void Q9_ErrorMsgCtrl::OnWinBtnClick() {
  m_WindowObj->setActive(false);
  answered();
}

// --- the connection

void Q9_NetStatusCtrl::onStart() {
  for (Event<>* event :
       {&client->s_cbPlayerUpdate, &client->s_cbBetting, &client->s_cbDrawing, &client->s_cbStopBetting})
    event->add({this, &Q9_NetStatusCtrl::OnCmdReceived});
  UpdateLayout();
}

void Q9_NetStatusCtrl::OnCmdReceived() {
  if (m_fCmdReceiveGap < m_fCmdReceiveGapGate && ++m_iGoodNetTimes > m_iCmdReceiveNumGate) {
    m_iGoodNetTimes = 0;
    m_iNetStatusLv = m_iStatusMaxLevel;
    UpdateLayout();
  }
  m_fCmdReceiveGap = 0;
  m_bStart = true;
}

void Q9_NetStatusCtrl::onUpdate() {
  if (!m_bStart) return;
  m_fCmdReceiveGap += Clock::dt();
  if (m_fCmdReceiveGap < m_fCmdReceiveGapGate) return;
  m_fCmdReceiveGap = 0;
  m_iGoodNetTimes = 0;
  m_iNetStatusLv = std::max(m_iNetStatusLv - 1, 0);
  UpdateLayout();
}

void Q9_NetStatusCtrl::UpdateLayout() {
  for (int level = 0; const auto& bar : m_NetLevelImgAry) {
    bar->object().setActive(m_iNetStatusLv >= level++);
    if (size_t(m_iNetStatusLv) < m_NetLevelColorAry.size()) bar->color = m_NetLevelColorAry[size_t(m_iNetStatusLv)];
  }
}

// --- the rules

void Q9_InfoCtrl::ShowInfo() {
  covers(true);
  m_RootObj->setActive(true);
  m_ScrollContent->setPos({m_ScrollContent->pos().x, 343, 0});
  tween::move(m_ScrollContent, {0, -343, 0}, 1).only('y');
}

void Q9_InfoCtrl::OnCloseBtnClick() {
  sounds->PlayOnce("Info", 1);
  m_RootObj->setActive(false);
  covers(false);
}

// --- the testers' cards

void Q9_CheatKeyCtrl::onCreate() { object().setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION); }

void Q9_CheatKeyCtrl::OnActiveBtnClick() {
  constexpr float kHidden = 780;
  m_bIsShow = !m_bIsShow;
  m_RootObj->setPos({m_bIsShow ? 0 : kHidden, m_RootObj->pos().y, 0});
}

void Q9_CheatKeyCtrl::OnSendReqBtnClick() {
  std::vector<int8_t> values;
  for (const auto& list : m_DropDownAry) values.push_back(int8_t(list->value - 1));  // the first option sets nothing
  client->SendCheatReq(values);
  OnActiveBtnClick();
}

void Q9_CheatKeyCtrl::OnResetBtnClick() {
  for (const auto& list : m_DropDownAry) list->value = 0;
}

}  // namespace Quibb9
