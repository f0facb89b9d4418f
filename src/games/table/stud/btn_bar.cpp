#include "games/table/stud/btn_bar.h"

#include "app/text/localization_system.h"
#include "framework/game/bars/react.h"

REGISTER_COMPONENT(stud::BtnBarCtl)

namespace stud {

void BtnBarCtl::onStart() {
  m_topBar->SetHomeBtnClickedCB({app->link.get(), &GameLink::leaveForLobby});
  m_topBar->SetInfoBtnClickedCB({this, [this] { info->OnInfoToggle(); }});
  info->opened.add({this, [this] {
    sounds->Play("SD_S3_FOLD");
    const auto& levels = app->lobby.m_vLobbyList;
    const double tenths = app->table ? app->level().m_iPer : levels.empty() ? 0 : levels[0].m_iPer;
    m_infoRate->text = text::replaced(LocalizationSystem::GetLocalizedValue("id_rule_you_never_lose_more"), "%PER%",
                                      text::number(tenths / 10, "0.#"));
  }});
  info->closed.add({this, [this] { sounds->Play("SD_S3_FOLD"); }});
  m_topBar->SetMoneyRollingTime(topBarRollUpTime);
  for (const Btn btn : {BET, CHECK, FOLD, CALL, RAISE, ZEZURARU, SHOWCARD})
    m_table->btn(btn).SetOnClick({this, [this, btn] { press(btn); }});
  m_exitRoomBtn->SetOnClick({this, &BtnBarCtl::TrigerClickExitRoom});
  m_exitRoomBtnFocus->SetOnClick({this, &BtnBarCtl::stay});
  SetBtnStates(STATE_NONE);
  ShowExitRoomBtn(false, false);
}

void BtnBarCtl::onUpdate() {
  m_callValue->text = text::number(app->credits(callBet));
  m_betValue->text = m_raiseValue->text = text::number(app->credits(slider->playerBetRise()));
}

// --- the hand

// Who can only fold or show hand may always do both.
void BtnBarCtl::SetBtnStates(std::string_view states) {
  std::string shown(states);
  const bool isOffered = states == STATE_ROLL_ZEZURARU || app->stakes.isShowHanded ||
                         (app->table && app->turnIndex >= app->level().m_cZezuRaruRound - 2);
  if (!isOffered) shown[ZEZURARU] = 'H';
  m_table->SetBtnStates(shown);
}

void BtnBarCtl::press(Btn btn) {
  sounds->Play(btn == FOLD ? "SD_S3_FOLD" : "SD_S3_Other");
  if (btn == SHOWCARD) return showCards();
  if (answer) return;
  const int seat = app->ownSeat();
  const int32_t rise = slider->playerBetRise();
  switch (btn) {
    case BET:
      return void(answer = app->stakes.answer(seat, PLAYER_ACT_BET, rise));
    case CHECK:
      return void(answer = app->stakes.answer(seat, PLAYER_ACT_PASS, callBet));
    case CALL:
      return void(answer = app->stakes.answer(seat, PLAYER_ACT_CALL, callBet));
    case RAISE:
      return void(answer = app->stakes.answer(seat, PLAYER_ACT_RAISE, callBet + rise));
    case ZEZURARU:
      return void(answer = app->stakes.answer(seat, PLAYER_ACT_ZEZURARU, app->stakes.room(seat)));
    default:
      answer = {PLAYER_ACT_FOLD, 0};
  }
}

// --- the way out

void BtnBarCtl::showExit(bool beShow, bool beFocus, bool beEnable) {
  m_topBar->object().find("HomeBtn")->setActive(!beShow);
  m_exitRoomBtn->object().setActive(beShow && !beFocus);
  m_exitRoomBtnFocus->object().setActive(beShow && beFocus);
  for (const auto& btn : {m_exitRoomBtn, m_exitRoomBtnFocus}) react(btn, beEnable);
  EnableTopBarBtn(m_beTopBarOn);
}

void BtnBarCtl::ShowExitRoomBtn(bool beShow, bool beEnable) {
  showExit(beShow, false, beEnable);
  m_exitRoomTip->show(false);
}

void BtnBarCtl::ShowExitRoomFocusBtn(bool beShow, bool beEnable) {
  showExit(beShow, true, beEnable);
  m_exitRoomTip->show(beShow && beEnable);
}

void BtnBarCtl::EnableTopBarBtn(bool be) {
  m_beTopBarOn = be;
  m_topBar->SetAllBtnsDisable(!be);
  m_topBar->SetHomeBtnDisable(!be || !m_topBar->object().find("HomeBtn")->activeSelf());
}

void BtnBarCtl::TrigerClickExitRoom() {
  if (!m_exitRoomBtn->object().activeSelf() || !m_exitRoomBtn->beEnable()) return;
  beContinueNextTurn = false;
  ShowExitRoomFocusBtn(true, true);
  sounds->Play("SD_S3_Other2");
  m_exitRoomTip->fade(false).delay(exitRoomTipTime);
}

void BtnBarCtl::stay() {
  sounds->Play("SD_S3_Other");
  beContinueNextTurn = true;
  ShowExitRoomBtn(true, true);
}

}  // namespace stud
