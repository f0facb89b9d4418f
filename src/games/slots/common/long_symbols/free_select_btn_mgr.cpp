/*
 * Runs the choice of the free game's mode: Choose brings the buttons in one after the other and
 * ends only when the picked button's effect has called back. A button's index in
 * m_arrSelectBtnInfo is its mode, which chosen() then returns. Choose leaves the screen open, for
 * CloseDoor to take away.
 */
#include "games/slots/common/long_symbols/free_select_btn_mgr.h"

void LongFreeSelectBtnMgr::onCreate() {
  for (int32_t mode = 0; const Ref<LongFreeSelectBtnCtrl>& button : m_arrSelectBtnInfo) {
    button->m_btn->click.add({this, [this, mode] { _OnBtnSelect(mode); }});
    ++mode;
  }
}

Routine LongFreeSelectBtnMgr::Choose(std::vector<int32_t> freeSpins, int32_t lastOpen) {
  m_iChosen = -1;
  m_isSettled = false;
  open();
  co_await seconds(0.45);
  start(_DelayToAppear(std::move(freeSpins), lastOpen));
  co_await seconds(0.05);
  m_aniTopWord->setActive(true);
  co_await until({this, [this] { return m_isSettled; }});
}

Routine LongFreeSelectBtnMgr::_DelayToAppear(std::vector<int32_t> freeSpins, int32_t lastOpen) {
  m_goFreeSelectCntr->setActive(true);
  for (size_t i = 0; i < m_arrSelectBtnInfo.size(); ++i) {
    // True for the modes above lastOpen (3 and 4 when it is 2), and for a button that comes in
    // after the player has picked an earlier one. at() throws if freeSpins is shorter than the row
    // of buttons.
    m_arrSelectBtnInfo[i]->Appear(freeSpins.at(i), int32_t(i) > lastOpen || m_iChosen >= 0);
    bringIn(i);
    co_await seconds(0.25);
  }
}

void LongFreeSelectBtnMgr::_OnBtnSelect(int32_t mode) {
  m_iChosen = mode;
  for (int32_t i = 0; const Ref<LongFreeSelectBtnCtrl>& button : m_arrSelectBtnInfo) {
    if (i++ == mode)
      button->ShowSelectEffect({this, [this] { m_isSettled = true; }});
    else
      button->ToDark();
  }
  m_AudioMgr->Play("Free_click");
}

void LongFreeSelectBtnMgr::CloseDoor() {
  stopAll();
  for (const Ref<LongFreeSelectBtnCtrl>& button : m_arrSelectBtnInfo) button->CloseWithDoor();
  m_aniTopWord->setActive(false);
  close();
}
