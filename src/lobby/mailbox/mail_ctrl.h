/*
 * Declares a row that its owner fills through Set and whose taps it hears through m_ClickEvent.
 * The event carries no mail id, so the listener has to know which row it was added to.
 */
#pragma once

#include "engine/engine.h"

namespace MailBox {

struct Mail;

// One row of the mailbox's list.
class MailCtrl : public Component {
 public:
  void Set(const Mail&, bool isChosen);
  Event<> m_ClickEvent;
  void OnBtnClick() { m_ClickEvent(); }

  Ref<Picture> m_ReadLetter, m_UnreadLetter, m_ChooseLetterBg, m_UnchooseLetterBg;
  // Two questions choose among these four: whether the gift was taken, and whether its deadline
  // has passed.
  Ref<Picture> m_GiftUnGet, m_GiftUnGetTimeOut, m_GiftGet, m_GiftGetTimeOut;
  Ref<Image> m_LetterImg, m_GiftBoxObj, m_LetterBg, m_AllDoneBg;
  Ref<Label> m_SenderTxt, m_TitleTxt, m_TimeTxt;
  FIELDS(m_ReadLetter, m_UnreadLetter, m_ChooseLetterBg, m_UnchooseLetterBg, m_GiftUnGet, m_GiftUnGetTimeOut, m_GiftGet,
         m_GiftGetTimeOut, m_LetterImg, m_GiftBoxObj, m_LetterBg, m_AllDoneBg, m_SenderTxt, m_TitleTxt, m_TimeTxt)
  METHODS(OnBtnClick)
};

}  // namespace MailBox
