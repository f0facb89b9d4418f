/*
 * Keeps the received mails by id, words their deadlines and decides the order of the list. New
 * mails and those that come back with a collected gift both enter through UpdateMailData.
 */
#include "lobby/mailbox/mail_data.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "lobby/pages/operator_time.h"

namespace MailBox {

std::string Mail::expiredText() const {
  return remainingGiftTime() <= 0 ? LocalizationSystem::GetLocalizedValue("id_mailbox_get_expired") : "";
}

std::string Mail::deadlineText() const {
  if (!hasGift()) return "";
  return LocalizationSystem::GetLocalizedValue("id_mailbox_deadline") + " " + operatorDateAndTime(m_lGiftDeadlineTS);
}

void MailBoxData::Init() {
  m_MailDataDic.clear();
  m_lLastMailID = 0;
}

Mail& MailBoxData::UpdateMailData(const MailData& mail, int64_t serverTime) {
  m_lLastMailID = mail.m_lID;
  // Code that pays out a gift reads elements 0 and 1 without a check of its own, so a shorter list
  // must not get into the store.
  for (const GiftData& gift : mail.m_GiftDataList)
    if (gift.m_lExternalDataList.size() < 2) throw Error("a gift lacks its amount");
  // Replaces a mail of the same id. States 1 and 2 count as read, 0 and -1 do not.
  return m_MailDataDic[mail.m_lID] = {mail, serverTime, mail.m_iState > UnreadAndUnGetGift};
}

std::vector<int64_t> MailBoxData::GetMailDataList() const {
  std::vector<int64_t> ids;
  for (const auto& [id, mail] : m_MailDataDic) ids.push_back(id);
  // Tuples compare from the left, and false sorts before true. The minus signs put later times
  // first, and higher ids first among equal times.
  std::ranges::sort(ids, {}, [this](int64_t id) {
    const Mail& mail = m_MailDataDic.at(id);
    return std::tuple(mail.isDone(), mail.m_bRead, -mail.m_lSendTS, -id);
  });
  return ids;
}

}  // namespace MailBox
