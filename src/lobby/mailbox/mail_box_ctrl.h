#pragma once

#include <map>

#include "engine/engine.h"

namespace Item {
class ItemManager;
}

namespace MailBox {

struct Mail;
class MailCtrl;

// The mailbox's window: the stored mails in a list, and the chosen one with its gifts beside it. It asks for new mails
// when it opens. Where the service does not answer, the player is told and sees what there is.
class MailBoxCtrl : public Component {
 public:
  static Ref<MailBoxCtrl> Instance() { return s_instance; }
  void Open();

  // For the receiver
  void Init();  // the new mails are there
  void onCollected(const Mail&);
  void offerAgain();  // a gift was refused

  void OnGetBtnClick();
  void OnGetAllBtnClick();
  void OnDeleteBtnClick();
  void OnCloseBtnClick();

  bool m_bGetAllBtnShow = true;
  Ref<Item::ItemManager> m_items;
  Ref<Object> m_RootObj, m_MainObj, m_LoadingObj, m_MailListObj, m_MailBaseObj, m_NoMailHintObj, m_NoMailCloseObj;
  Ref<Object> m_GiftCtrlBottomRoot, m_GiftCtrlObj;
  Ref<Label> m_SenderTxt, m_TitleTxt, m_DateTxt, m_ExpireTimeTxt, m_GetDeadlineTxt, m_ContentTxt;
  Ref<Button> m_GetBtn, m_GetAllBtn, m_DeleteBtn;
  Ref<ScrollView> m_LeftListScrollRect, m_RightContentScrollRect;
  FIELDS(m_bGetAllBtnShow, m_items, m_RootObj, m_MainObj, m_LoadingObj, m_MailListObj, m_MailBaseObj, m_NoMailHintObj,
         m_NoMailCloseObj, m_GiftCtrlBottomRoot, m_GiftCtrlObj, m_SenderTxt, m_TitleTxt, m_DateTxt, m_ExpireTimeTxt,
         m_GetDeadlineTxt, m_ContentTxt, m_GetBtn, m_GetAllBtn, m_DeleteBtn, m_LeftListScrollRect,
         m_RightContentScrollRect)
  METHODS(OnGetBtnClick, OnGetAllBtnClick, OnDeleteBtnClick, OnCloseBtnClick)

 protected:
  void onCreate() override;

 private:
  void OnMailClick(int64_t mailID);
  void SetRightContent(const Mail&);
  void refreshRows();
  void CheckRedDot();
  void DeleteMailHandle();
  void destroyRows();
  Routine getAll();
  void awaitAnswer();
  void onSilence();

  static inline Ref<MailBoxCtrl> s_instance;
  std::map<int64_t, Ref<MailCtrl>> m_MailCtrlDic;
  int64_t m_lChooseMailId = -1;
  int64_t m_shownMailId = -1;  // the chosen one, or that whose gift was collected last
};

}  // namespace MailBox
