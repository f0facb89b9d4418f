/*
 * Paints a row of the list from a mail: its texts, its letter or gift box, and its backgrounds.
 * The row keeps nothing of the mail, so a changed mail or choice needs another Set.
 */
#include "lobby/mailbox/mail_ctrl.h"

#include "lobby/mailbox/mail_data.h"

REGISTER_COMPONENT(MailBox::MailCtrl)

void MailBox::MailCtrl::Set(const Mail& mail, bool isChosen) {
  constexpr int kLongest = 20;
  m_SenderTxt->text = mail.m_sSender;
  // Titles under 20 units stay whole; one of 30 keeps its first 20 and gets the dots.
  m_TitleTxt->text =
      text::units(mail.m_sTitle) < kLongest ? mail.m_sTitle : text::part(mail.m_sTitle, 0, kLongest) + "...";
  m_TimeTxt->text = mail.deadlineText();

  m_LetterImg->picture = mail.m_bRead ? m_ReadLetter : m_UnreadLetter;
  m_LetterImg->nativeSize();
  m_LetterImg->object().setActive(!mail.hasGift());
  m_GiftBoxObj->object().setActive(mail.hasGift());
  if (mail.m_iState == ReadAndGetGift)
    m_GiftBoxObj->picture = mail.isPastDeadline() ? m_GiftGetTimeOut : m_GiftGet;
  else
    m_GiftBoxObj->picture = mail.isPastDeadline() ? m_GiftUnGetTimeOut : m_GiftUnGet;

  m_LetterBg->picture = isChosen ? m_ChooseLetterBg : m_UnchooseLetterBg;
  m_AllDoneBg->object().setActive(mail.isDone() && !isChosen);
}
