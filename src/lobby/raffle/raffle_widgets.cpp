#include "lobby/raffle/raffle_widgets.h"

#include "app/config/game_config.h"
#include "framework/game/core/array_to_string.h"
#include "lobby/merchant/merchant_call.h"
#include "lobby/raffle/raffle_board.h"
#include "lobby/raffle/raffle_log.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(Raffle_MsgCtrl)
REGISTER_COMPONENT(Raffle_QualifiedInfoCtrl)
REGISTER_COMPONENT(Raffle_WinHistoryCtrl)
REGISTER_COMPONENT(Raffle_BtnMgr)

void Raffle_MsgCtrl::show(Ref<Object> shown) {
  for (const Ref<Object>& message : {m_goNextDraw, m_goNoWinTomorrow, m_goNoWinNextTime})
    message->setActive(message == shown);
}

void Raffle_MsgCtrl::Show(int32_t nextIssue, int64_t nextTime) {
  m_txtIssue->text = issueText(nextIssue);
  m_txtTime->text = Raffle_Data::Instance().shownTime(nextTime);
  show(m_goNextDraw);
}

void Raffle_MsgCtrl::HideNowWinMsg() {
  if (!m_goNextDraw->activeSelf()) Hide();
}

void Raffle_QualifiedInfoCtrl::SetQualifiedInfo() {
  for (const Ref<Object>& slot : m_arrUIQualified) slot->setActive(false);
  size_t next = 0;
  for (const raffle::IssueIndex index : {raffle::PREVIOUS, raffle::CURRENT}) {
    const auto* info = Raffle_Data::Instance().GetQualification(index);
    if (!info) continue;
    Object& slot = *m_arrUIQualified.at(next++);
    slot.find("Mark")->get<Image>()->picture =
        info->m_cQualifications == raffle::ACCEPT ? m_sptQualified : m_sptDisqualified;
    slot.find("Issue")->get<Label>()->text = "N" + issueText(info->m_iRaffleIssue);
    slot.setActive(true);
  }
}

void Raffle_WinHistoryCtrl::LoadData(bool bForceGet) {
  if (m_bLoadWinData && !bForceGet) return;
  stopAll();
  m_bLoadWinData = false;
  start(_InternvalToLoadData());
}

Routine Raffle_WinHistoryCtrl::_InternvalToLoadData() {
  constexpr double kPause = 2;
  const std::string url = plexaslib::GameConfig_PX::GetAPIUrl() + "RaffleReward",
                    account = std::to_string(ClientNetwork::Instance().m_userClient->accountId().id);
  for (int tried = 0; tried < kRaffleTries && !m_bLoadWinData; ++tried) {
    if (tried > 0) co_await seconds(kPause);
    Raffle::note("Get Raffle Win History Info url:" + url + ", AccountID = " + account, Raffle::kCyan);
    const MerchantCall call(url, {{"AccountID", account}});
    co_await call;
    m_bLoadWinData = takes(call);
  }
  m_imgNoAnswer->setActive(!m_bLoadWinData);
}

bool Raffle_WinHistoryCtrl::takes(const MerchantCall& call) try {
  if (call.code().empty()) throw Error(call.problem());
  if (!call.succeeded()) return true;  // the call has logged its code and message
  std::vector<WinHistoryInfo> wins(size_t(call.data().count()));
  for (int i = 0; WinHistoryInfo & win : wins) call.data().at(i++).fill(win);
  if (wins.empty()) return true;
  Raffle::note("Get Raffle Win History Info API Success:\n" + pX_ArrayToStringEx::ToString(wins), Raffle::kCyan);
  _SetView(wins);
  return true;
} catch (const Error& e) {
  log::write(log::Warning, std::string("Can't get Raffle Win History Info: ") + e.what());
  return false;
}

void Raffle_WinHistoryCtrl::_SetView(const std::vector<WinHistoryInfo>& wins) {
  constexpr float kLetterWidth = 11;
  for (size_t i = 0; i < m_vecWinListUI.size(); ++i) {
    Object& row = *m_vecWinListUI[i];
    row.setActive(i < wins.size());
    if (i >= wins.size()) continue;
    row.find("Issue")->get<Label>()->text = "No." + issueText(wins[i].Session);
    row.find("Win")->get<Label>()->text = std::to_string(wins[i].WinAmount);
    fitRaffleName(*row.find("Name")->get<Label>(), ClientNetwork::Instance().m_userClient->userName(), kLetterWidth);
  }
  m_imgNodata->setActive(false);
}

void Raffle_BtnMgr::SwitchState(BtnState state) {
  Raffle::note("### Btn Switch: " + std::string(enumName(state)), Raffle::LogType::Log);
  const bool isAside = state == RETURN_HISTORY || state == RETURN_INFO;
  m_btnOK->object().setActive(state == OK);
  m_btnSkip->object().setActive(state == SKIP);
  m_btnTake->object().setActive(state == TAKE || state == TAKE_DISABLED);
  m_btnReturn->object().setActive(isAside);
  m_btnDrawHistory->object().setActive(state == RETURN_HISTORY);
  m_btnWinHistory->object().setActive(state == RETURN_HISTORY);
  m_btnTake->interactable = state == TAKE;
  m_btnInfo->interactable = state == OK || state == RETURN_INFO;
  m_btnHistory->interactable = state == OK || state == RETURN_HISTORY;
  m_btnX->interactable = state == OK || isAside;
}

void Raffle_BtnMgr::SwitchHistoryType(bool isDraw) {
  m_btnDrawHistory->interactable = !isDraw;
  m_btnWinHistory->interactable = isDraw;
}
