/*
 * Speaks with the mailbox service: requests go out through one template, and replies arrive at
 * OnGetServerCmd, which stores mails in MailBoxData and tells the window, the top bar and the item
 * manager. The listeners are added during static initialization, independent of any window, so
 * instances are looked up at each reply and may be null. A fetch is answered mail by mail, and
 * m_iNewMailCnt counts the replies until the batch is whole.
 */
#include "lobby/mailbox/mail_service.h"

#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "framework/game/core/command_type.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/mailbox/item_manager.h"
#include "lobby/mailbox/mail_box_ctrl.h"
#include "lobby/mailbox/mail_data.h"
#include "session/core/guard.h"
#include "session/network/client_network.h"

namespace MailBox {
namespace {

using Va2::Common::Command;
using Va2::User::Detail::whole;

// Nothing reads this value; its initializer is there to add the listeners.
[[maybe_unused]] const bool kListens = [] {
  ClientNetwork::mailbox.add([](Command& reply) { MailBoxRecv::Instance().OnGetServerCmd(reply); });
  // The window is closed before its mails are dropped. Init also sets the last mail id to 0, so
  // the next fetch starts from the beginning.
  ClientNetwork::connected.add([] {
    if (const Ref<MailBoxCtrl> window = MailBoxCtrl::Instance()) window->OnCloseBtnClick();
    MailBoxData::Instance().Init();
  });
  Lobby_TopBar::started.add(&MailBoxSend::SendGetNoticeCmd);
  return true;
}();

// Without a network instance or a user client the request ends with its log line, and the caller
// is not told.
template <class... A>
void send(Request type, const A&... content) {
  log::write(log::Debug, text::format("[MailBox] request {0}", {type}));
  if (!ClientNetwork::IsInstanceExist()) return;
  if (const auto& user = ClientNetwork::Instance().m_userClient)
    user->SendCommandToService(Va2::Types::ServiceType::PX_MAILBOX_SERVICE, commandOf(type, content...));
}

void tellRefusal(const char* words, int32_t result) {
  TopViewModel::mention(text::format(LocalizationSystem::GetLocalizedValue(words), {result}));
}

}  // namespace

void MailBoxSend::SendGetNoticeCmd() { send(MAILBOX_U2S_GET_NOTICE_REQ); }
void MailBoxSend::SendGetNewMailCmd(int64_t lastMailID) { send(MAILBOX_U2S_GET_NEW_MAIL_REQ, lastMailID); }
void MailBoxSend::SendReadMailCmd(int64_t mailID) { send(MAILBOX_U2S_READ_MAIL_REQ, mailID); }
void MailBoxSend::SendDeleteMailCmd(const std::vector<int64_t>& ids) { send(MAILBOX_U2S_DELETE_MAIL_REQ, ids); }
void MailBoxSend::SendGetGiftCmd(int64_t mailID, int32_t giftID) {
  send(MAILBOX_U2S_GET_MAIL_GIFT_REQ, mailID, giftID);
}

// Whatever is thrown while a reply is decoded or handled ends in the log here. Reply types without
// a case are ignored.
void MailBoxRecv::OnGetServerCmd(Command& reply) try {
  switch (reply.type()) {
    case MAILBOX_S2U_GET_NOTICE_ACK:
      if (const Ref<Lobby_TopBar> bar = Lobby_TopBar::Instance()) bar->SetMailBoxRedDot(whole<int32_t>(reply));
      return;
    case MAILBOX_S2U_GET_NEW_MAIL_ACK:
      return GetNewMailCmdHandler(reply);
    case MAILBOX_S2U_GET_MAIL_GIFT_ACK:
      return GetMailGiftCmdHandler(reply);
  }
} catch (const std::exception& e) {
  log::write(log::Failure, text::format("[MailBox] Reply {0} is damaged: {1}", {reply.type(), e.what()}));
}

// With a total of 3 the counter goes 1, 2, 3: the first two replies return early, and the third
// tells the window. The reply's own number is just logged. An empty mailbox has a total of 0,
// stores nothing and goes straight on, since 1 < 0 is false.
void MailBoxRecv::GetNewMailCmdHandler(Command& reply) {
  const auto [result, number, total] = whole<std::array<int32_t, 3>>(reply);
  log::write(log::Debug, text::format("[MailBox] result {0}, mail {1} of {2}", {result, number, total}));
  if (result != 0) {
    tellRefusal("id_failed_mail_data", result);
  } else {
    // Both are decoded even when the total is 0, so such a reply has to carry a mail and a time as
    // well.
    const auto mail = whole<MailData>(reply);
    const auto serverTime = whole<int64_t>(reply);
    if (total > 0) MailBoxData::Instance().UpdateMailData(mail, serverTime);
    if (++m_iNewMailCnt < total) return;
  }
  // A refusal comes here too: the window hears of it as of a full batch, and the count starts
  // again from 0.
  m_iNewMailCnt = 0;
  if (const Ref<MailBoxCtrl> window = MailBoxCtrl::Instance()) window->Init();
}

void MailBoxRecv::GetMailGiftCmdHandler(Command& reply) {
  const Ref<MailBoxCtrl> window = MailBoxCtrl::Instance();
  if (const auto result = whole<int32_t>(reply); result != 0) {
    if (window) window->offerAgain();
    return tellRefusal("id_failed_mail_gift", result);
  }
  // The reads below must keep the order of the wire: place, mail, time.
  const auto index = whole<int32_t>(reply);
  const auto data = whole<MailData>(reply);
  const Mail& mail = MailBoxData::Instance().UpdateMailData(data, whole<int64_t>(reply));
  if (window) window->onCollected(mail);
  // A place outside the list makes at() throw, also -1, which becomes a huge size_t; the catch in
  // OnGetServerCmd then logs it.
  const GiftData& gift = mail.m_GiftDataList.at(size_t(index));
  if (const Ref<Item::ItemManager> items = Item::ItemManager::Instance())
    items->GetItem(Item::ItemMapping::finalID(gift.m_lExternalDataList[0], gift.m_iType), gift.m_lExternalDataList[1]);
}

}  // namespace MailBox
