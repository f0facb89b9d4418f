/*
 * Runs the mailbox window: it requests new mails, lists them, shows one in full, and sends the
 * requests to read, collect and delete. The mails live in MailBoxData, while this class keeps only
 * the rows and two ids: the chosen row's, and that of the mail on the right, on which the collect
 * and delete buttons act. Open shows the loading sign and starts a timeout; Init then builds the
 * list from the stored mails, even when no answer came.
 */
#include "lobby/mailbox/mail_box_ctrl.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "entry/usage.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/mailbox/item_manager.h"
#include "lobby/mailbox/mail_ctrl.h"
#include "lobby/mailbox/mail_data.h"
#include "lobby/mailbox/mail_service.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/page_parts.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(MailBox::MailBoxCtrl)

namespace MailBox {
namespace {

std::map<int64_t, Mail>& mails() { return MailBoxData::Instance().m_MailDataDic; }

Mail* mailOf(int64_t id) {
  const auto found = mails().find(id);
  return found == mails().end() ? nullptr : &found->second;
}

bool anyToCollect() {
  return std::ranges::any_of(mails(), [](const auto& entry) { return entry.second.canBeCollected(); });
}

}  // namespace

void MailBoxCtrl::onCreate() {
  constexpr int32_t kGiftTransfer = 108;
  s_instance = this;
  if (ClientNetwork::IsInstanceExist()) ClientNetwork::Instance().AddTransferMoneyType(kGiftTransfer);
}

void MailBoxCtrl::Open() {
  m_RootObj->setActive(true);
  m_MainObj->setActive(false);
  m_LoadingObj->setActive(true);
  MailBoxRecv::Instance().m_iNewMailCnt = 0;
  MailBoxSend::SendGetNewMailCmd(MailBoxData::Instance().m_lLastMailID);
  awaitAnswer();
}

void MailBoxCtrl::awaitAnswer() {
  constexpr double kPatience = 15;
  // Each request replaces the previous timeout, so onSilence runs only when 15 seconds have passed
  // since the latest one.
  cancelInvokes();
  invoke({this, &MailBoxCtrl::onSilence}, kPatience);
}

void MailBoxCtrl::onSilence() {
  using plexaslib::GameErrorCode;
  // The loading sign tells which wait has ended: that for the list, which is then built from what
  // is stored, or that for a gift, whose buttons are offered again.
  m_LoadingObj->activeSelf() ? Init() : offerAgain();
  TopViewModel::mention(GameErrorCode::GetMsg(GameErrorCode::JOINGAME_GAME_SERVER_TIMEOUT));
}

void MailBoxCtrl::Init() {
  if (!m_RootObj->activeSelf()) return;  // closed meanwhile: no mail may count as read
  cancelInvokes();
  destroyRows();
  const std::vector<int64_t> ids = MailBoxData::Instance().GetMailDataList();
  m_LoadingObj->setActive(false);
  m_MainObj->setActive(true);
  m_NoMailHintObj->setActive(ids.empty());
  m_NoMailCloseObj->setActive(!ids.empty());
  m_LeftListScrollRect->place = {0, 1};
  m_GetAllBtn->object().setActive(m_bGetAllBtnShow);
  m_GetAllBtn->interactable = anyToCollect();
  m_DeleteBtn->interactable = true;
  for (const int64_t id : ids) {
    m_MailCtrlDic[id] = addRow(*m_MailBaseObj, *m_MailListObj).get<MailCtrl>();
    m_MailCtrlDic[id]->m_ClickEvent.set({this, [this, id] { OnMailClick(id); }});
  }
  // OnMailClick fills the rows through refreshRows, so they must all be in m_MailCtrlDic by now.
  // destroyRows has set both ids to -1, which keeps the click from returning early. An empty
  // mailbox has no click to update the red dot.
  ids.empty() ? CheckRedDot() : OnMailClick(ids[0]);
}

void MailBoxCtrl::destroyRows() {
  destroyChildren(*m_MailListObj);
  m_MailCtrlDic.clear();
  m_lChooseMailId = m_shownMailId = -1;
}

void MailBoxCtrl::OnMailClick(int64_t mailID) {
  // Both ids must match, because onCollected can put another mail on the right while the choice
  // stays; a click on the chosen row then brings its mail back.
  if (mailID == m_lChooseMailId && mailID == m_shownMailId) return;
  Mail& mail = mails().at(m_lChooseMailId = mailID);
  // The mail is marked at once, without waiting for an answer, so further clicks send no second
  // request.
  if (!std::exchange(mail.m_bRead, true)) MailBoxSend::SendReadMailCmd(mailID);
  SetRightContent(mail);
  refreshRows();
  CheckRedDot();
}

void MailBoxCtrl::refreshRows() {
  for (const auto& [id, row] : m_MailCtrlDic)
    if (const Mail* mail = mailOf(id)) row->Set(*mail, id == m_lChooseMailId);
}

void MailBoxCtrl::SetRightContent(const Mail& mail) {
  m_shownMailId = mail.m_lID;
  m_SenderTxt->text = mail.m_sSender;
  m_TitleTxt->text = mail.m_sTitle;
  m_DateTxt->text = operatorDate(mail.m_lSendTS);
  m_ExpireTimeTxt->text = mail.deadlineText();
  // The content marks its line breaks with "@&". They are replaced before the height is measured
  // below, or the scroll area would be too short.
  m_ContentTxt->text = text::replaced(mail.m_sContent, "@&", "\n");
  Object& content = *m_RightContentScrollRect->content;
  content.setSize({content.size().x, m_ContentTxt->height()});
  content.setAnchored({});

  m_GetBtn->object().setActive(mail.hasGift());
  m_GetBtn->interactable = mail.canBeCollected();
  m_GetDeadlineTxt->text = mail.hasGift() ? mail.expiredText() : "";
  destroyChildren(*m_GiftCtrlBottomRoot);
  for (const GiftData& gift : mail.m_GiftDataList) {
    Object& cell = addRow(*m_GiftCtrlObj, *m_GiftCtrlBottomRoot);
    // The first external value is the item's id within its type, the second the amount.
    cell.get<Item::GetItemCtrl>()->Set(
        m_items->pictureOf(Item::ItemMapping::finalID(gift.m_lExternalDataList[0], gift.m_iType)),
        gift.m_lExternalDataList[1]);
    cell.find("Collected")->setActive(gift.m_iState == GiftData::Got);
  }
}

void MailBoxCtrl::CheckRedDot() {
  const bool waits = std::ranges::any_of(mails(), [](const auto& entry) { return !entry.second.isDone(); });
  if (const Ref<Lobby_TopBar> bar = Lobby_TopBar::Instance()) bar->SetMailBoxRedDot(waits);
}

void MailBoxCtrl::onCollected(const Mail& mail) {
  CheckRedDot();
  // Without rows there is nothing to refresh, and the timeout of a list still loading must keep
  // running.
  if (m_MailCtrlDic.empty()) return;
  cancelInvokes();
  refreshRows();
  // This can switch the button off but not on: while getAll works through its requests, an answer
  // must not offer the button again.
  m_GetAllBtn->interactable = m_GetAllBtn->interactable && anyToCollect();
  SetRightContent(mail);
}

void MailBoxCtrl::offerAgain() {
  const Mail* mail = mailOf(m_shownMailId);
  if (!mail) return;
  cancelInvokes();
  // Gifts may have been collected or run out during the wait, so the buttons follow the mails'
  // present state instead of simply being enabled.
  m_GetBtn->interactable = mail->canBeCollected();
  m_GetAllBtn->interactable = anyToCollect();
}

void MailBoxCtrl::OnGetBtnClick() {
  constexpr int32_t kGetClicked = 4000009;  // of the usage log
  m_GetBtn->interactable = false;
  for (const GiftData& gift : mails().at(m_shownMailId).m_GiftDataList)
    MailBoxSend::SendGetGiftCmd(m_shownMailId, gift.m_iID);
  lobbyUsage(kGetClicked, "", 0);
  awaitAnswer();
}

void MailBoxCtrl::OnGetAllBtnClick() {
  m_GetAllBtn->interactable = false;
  // Ends an earlier round, so that two of them don't send requests side by side.
  stopAll();
  start(getAll());
}

// The mails may change between two requests.
Routine MailBoxCtrl::getAll() {
  // Ids and positions are noted instead of pointers, which might not outlive a wait. Mail 7 with
  // two gifts gives (7, 0) and (7, 1); each is looked up anew before its request, and passed over
  // if the mail is gone or expired or the gift is no longer Unget.
  std::vector<std::pair<int64_t, size_t>> gifts;
  for (const auto& [id, mail] : mails())
    for (size_t i = 0; i < mail.m_GiftDataList.size(); ++i) gifts.emplace_back(id, i);
  for (const auto& [id, i] : gifts) {
    const Mail* mail = mailOf(id);
    if (!mail || mail->isPastDeadline() || mail->m_GiftDataList.at(i).m_iState != GiftData::Unget) continue;
    MailBoxSend::SendGetGiftCmd(id, mail->m_GiftDataList[i].m_iID);
    // The window may have been closed during the round, and then no timeout message is wanted.
    if (m_RootObj->activeSelf()) awaitAnswer();
    co_await seconds(1);
  }
}

void MailBoxCtrl::OnDeleteBtnClick() {
  // A mail that is done goes without a question.
  if (mails().at(m_shownMailId).isDone()) return DeleteMailHandle();
  m_DeleteBtn->interactable = false;
  TopViewModel::Instance().ShowMessageUI(TopViewModel::MessageUI_Priority::Common,
                                         TopViewModel::MessageUI_BtnType::YesNo,
                                         LocalizationSystem::GetLocalizedValue("id_mailbox_delete_hint"),
                                         {this,
                                          [this, asked = m_shownMailId] {
    // An answer may have put another mail on the right while the question was open, and
    // DeleteMailHandle deletes the one shown there.
    m_shownMailId = asked;
    DeleteMailHandle();
  }},
                                         {this, [this] { m_DeleteBtn->interactable = true; }});
}

void MailBoxCtrl::DeleteMailHandle() {
  MailBoxSend::SendDeleteMailCmd({m_shownMailId});
  // The mail leaves the store without waiting for an answer, so that Init builds the list without
  // it and chooses the first of the rest.
  MailBoxData::Instance().DeleteMail(m_shownMailId);
  Init();
}

void MailBoxCtrl::OnCloseBtnClick() {
  // Otherwise the timeout of a pending request would still report silence after the window has
  // closed.
  cancelInvokes();
  m_RootObj->setActive(false);
  destroyRows();
}

}  // namespace MailBox
