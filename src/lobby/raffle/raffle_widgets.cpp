#include "lobby/raffle/raffle_widgets.h"

#include "app/config/game_config.h"
#include "lobby/merchant/merchant_call.h"
#include "lobby/raffle/raffle_board.h"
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
  const MerchantCall call(plexaslib::GameConfig_PX::GetAPIUrl() + "RaffleReward",
                          {{"AccountID", std::to_string(ClientNetwork::Instance().m_userClient->accountId().id)}});
  co_await call;
  try {
    if (!call.succeeded())
      log::write(log::Warning, "Can't get Raffle Win History Info: " + call.problem());
    else if (call.data().count() > 0)
      _SetView(call.data());
    m_bLoadWinData = !call.code().empty();
  } catch (const Error& e) {
    log::write(log::Warning, std::string("Can't get Raffle Win History Info: ") + e.what());
  }
}

void Raffle_WinHistoryCtrl::_SetView(const Json& wins) {
  constexpr float kLetterWidth = 11;
  for (int i = 0; const Ref<Object>& row : m_vecWinListUI) {
    row->setActive(i < wins.count());
    if (i == wins.count()) continue;
    const Json win = wins.at(i++);
    row->find("Issue")->get<Label>()->text = "No." + issueText(int32_t(win["Session"].whole()));
    row->find("Win")->get<Label>()->text = std::to_string(win["WinAmount"].whole());
    fitRaffleName(*row->find("Name")->get<Label>(), ClientNetwork::Instance().m_userClient->userName(), kLetterWidth);
  }
  m_imgNodata->setActive(false);
}

void Raffle_BtnMgr::SwitchState(BtnState state) {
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
