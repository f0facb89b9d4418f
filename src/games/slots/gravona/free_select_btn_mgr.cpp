#include "games/slots/gravona/free_select_btn_mgr.h"

#include "framework/game/bars/slot_bar.h"
#include "framework/game/core/after_call.h"
#include "games/slots/gravona/free_select_btn_ctrl.h"
#include "games/slots/gravona/global_res.h"

REGISTER_COMPONENT(GV_FreeSelectBtnMgr)

void GV_FreeSelectBtnMgr::onCreate() {
  for (const SelectBtnInfo& info : m_arrSelectBtnInfo)
    info.BtnCtrl->m_ClickCB = {this, &GV_FreeSelectBtnMgr::_OnBtnSelect};
}

void GV_FreeSelectBtnMgr::showHeading(bool b) {
  m_aniTopWord->setEnabled(b);
  m_aniTopWord->object().setActive(b);
}

void GV_FreeSelectBtnMgr::FadeOut(Callback<void()> CB) {
  m_aniTurnDoor->callWhenFinished = std::move(CB);
  GV_FreeSelectBtnCtrl::SetVisible(*m_aniTurnDoorParticle, true);
  GV_FreeSelectBtnCtrl::SetVisible(*m_aniTurnDoor, true);
  const Ref<Image> door = m_aniTurnDoor->object().get<Image>();
  door->color.a = 0;  // it comes over the reels softly
  tween::fade(door, 1, 0.2f).ease(Ease::Linear);
  pX_AfterCall::Instance().callEx(0.5f, {this, [this] { showHeading(true); }});
}

void GV_FreeSelectBtnMgr::ShowBtnList() {
  switch (GV_GlobalRes::Instance()->m_SlotBar->m_iLines) {
    case 48:
      m_iStatus = 0;
      break;
    case 68:
      m_iStatus = 1;
      break;
    case 88:
      m_iStatus = 2;
      break;
    case 108:
      m_iStatus = 3;
      break;
    case 128:
      m_iStatus = 4;
      break;
    default:  // the theme has other bets: as it was
      break;
  }
  start(_DelayToAppear());
}

Routine GV_FreeSelectBtnMgr::_DelayToAppear() {
  m_goFreeSelectCntr->setActive(true);
  for (size_t i = 0; i < m_arrSelectBtnInfo.size(); ++i) {
    m_arrSelectBtnInfo[i].BtnCtrl->Appear(int32_t(i) > m_iStatus);
    co_await seconds(0.25);
  }
}

void GV_FreeSelectBtnMgr::_OnBtnSelect(GV_FreeSelectBtnCtrl& chosen) {
  for (const SelectBtnInfo& info : m_arrSelectBtnInfo) {
    if (info.BtnCtrl.get() == &chosen)
      info.BtnCtrl->ShowSelectEffect();
    else
      info.BtnCtrl->ToDark();
    info.BtnCtrl->m_btn->interactable = false;
  }
}

void GV_FreeSelectBtnMgr::CloseDoor() {
  for (const SelectBtnInfo& info : m_arrSelectBtnInfo) info.BtnCtrl->CloseWithDoor();
  GV_FreeSelectBtnCtrl::SetVisible(*m_aniTurnDoor, false);
  GV_FreeSelectBtnCtrl::SetVisible(*m_aniTurnDoorParticle, false);
  showHeading(false);
  m_aniCloseDoor->callWhenFinished = {this, &GV_FreeSelectBtnMgr::fadeClosedDoor};
  GV_FreeSelectBtnCtrl::SetVisible(*m_aniCloseDoor, true);
}

void GV_FreeSelectBtnMgr::fadeClosedDoor() {
  m_goFreeSelectCntr->setActive(false);
  const Ref<Image> door = m_aniCloseDoor->object().get<Image>();
  tween::fade(door, 0, 0.3f).onDone({this, [door] {
                                       door->setEnabled(false);
                                       door->color = {};
                                     }});
}
