/*
 * Holds the display that the phases share and brings it back to an empty table. ClearTable does
 * that both at creation and when the wait panel opens, and showPanel is the common switch for
 * panels, at once or by fading. The words are parsed at creation, before the first text is looked
 * up.
 */
#include "games/table/chinese_poker/global_resource.h"

REGISTER_COMPONENT(ChinesePoker_GlobalResource)

void showPanel(const Ref<Panel>& panel, bool isShown, float secs) {
  // A fade that still runs would go on changing the alpha that is set below.
  tween::killOn(panel);
  // Touches change at once, so a panel that is fading out already takes none.
  panel->touchable = isShown;
  if (secs > 0)
    tween::fade(panel, isShown ? 1 : 0, secs).ease(Ease::Linear);
  else
    panel->alpha = isShown ? 1 : 0;
}

std::string signedNumber(int32_t number) { return (number < 0 ? "" : "+") + text::number(number); }

void ChinesePoker_GlobalResource::onCreate() {
  m_words = Json::parse(m_LangTxt->text);
  m_LeaveRoomMsg->alpha = 0;
  SortFailMsg->setActive(false);
  WaitPanelRoot->setActive(false);
  showPanel(m_Tabel, false);
  m_txtBringMoney->text = word("HallMsg", 1);
  m_txtRoundNo->text.clear();
  ClearTable();
}

void ChinesePoker_GlobalResource::ShowStartBattleMessage() {
  tell("id_thirteen_start_battle");
  // The panel is made opaque and its running tween stopped, so that only the growing band brings
  // the message in.
  message->panel->alpha = 1;
  tween::killOn(message->panel);
  Object& band = message->panel->object();
  band.setScale({0, 0, 1});
  tween::scale(band, {1, 1, 1}, 0.5f).ease(Ease::OutBack);
}

void ChinesePoker_GlobalResource::ShowWaitPanel(bool open) {
  // A repeated call must change nothing: opening again would clear the table and take back the
  // player's wish to leave.
  if (WaitPanelRoot->activeSelf() == open) return;
  log::write(log::Debug, open ? "ShowWaitPanel !!" : "CloseWaitPanel !!");
  WaitPanelRoot->setActive(open);
  if (!open) return;
  ClearTable();
  TopBar->SetHomeBtnDisable(true);
  TopBar->SetInfoBtnDisable(false);
  m_LeaveRoom->on = false;
  showLeaveRoom(true);
}

void ChinesePoker_GlobalResource::ClearTable() {
  for (const auto& panel : {m_RecoverMsg, m_HallList, m_AdjustPoker, m_Result, m_LimitPoint}) showPanel(panel, false);
  emojisAllowed(false);
  betResult->close();
  m_TabelDark->color.a = 0;
  for (const auto& label : {m_RowPoint[0], m_RowPoint[1], m_RowPoint[2], m_DragonPoint, m_TotalPoint}) {
    tween::killOn(label);
    label->text.clear();
    // The labels stay active but transparent, ready for showRowPoint to fade in.
    label->color = {1, 1, 1, 0};
  }
}

void ChinesePoker_GlobalResource::showCardBacks() const {
  for (const auto& image : cardBacks) image->picture = back();
}

void ChinesePoker_GlobalResource::showLeaveRoom(bool isShown, bool canChange) {
  m_LeaveRoom->object().setActive(isShown);
  m_LeaveRoom->touchable = canChange;
}

void ChinesePoker_GlobalResource::OnLeaveRoomClick() {
  tween::killOn(m_LeaveRoomMsg);
  // Each click starts from a hidden notice, so switching off simply removes it.
  m_LeaveRoomMsg->alpha = 0;
  if (m_LeaveRoom->on) tween::fade(m_LeaveRoomMsg, 1, 1.2f).ease(Ease::OutQuad).loops(2, true);
}

void ChinesePoker_GlobalResource::showRowPoint(int row, int32_t points) {
  m_RowPoint[size_t(row)]->text = signedNumber(points);
  tween::fade(m_RowPoint[size_t(row)], 1, 0.2f);
}
