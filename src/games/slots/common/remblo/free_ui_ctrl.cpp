#include "games/slots/common/remblo/free_ui_ctrl.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/remblo/rules/scatters.h"

void RembloFreeUICtrl::onCreate() {
  for (const remblo::FreeType type : {remblo::NormalFree, remblo::StepByStep})
    m_btnSelect.at(type)->click.add({this, [this, type] {
      SetSelectBtn(false);
      SndMgr->Play("SE_SELECT");
      onChosen(type);
      chosen(type);
    }});
}

void RembloFreeUICtrl::Init() {
  SetFreeUI(remblo::NoFreeType);
  SetSelectBtn(false);
  HideRecoverFreePromt();
  showAddMoney(0);
  tween::killOn(m_cnvsMiniWheel);
  m_cnvsMiniWheel->alpha = 0;
}

void RembloFreeUICtrl::SetFreeUI(remblo::FreeType type) {
  const std::array looks{&m_vecNormal, &m_vecStep, &m_vecMain};
  for (const auto* look : looks)
    for (const Ref<Object>& part : *look) part->setActive(std::ranges::count(*looks.at(type), part) > 0);
  WheelMgr->isStepByStep = type == remblo::StepByStep;
  WheelMgr->_UpdateShow();
}

void RembloFreeUICtrl::SetSelectFreeTimes(const std::vector<int32_t>& byType) {
  for (int type = 0; const Ref<Label>& times : m_arrTxtSpinsTime)
    times->text = text::number(remblo::entryOf(byType, type++));
}

void RembloFreeUICtrl::SetSelectBtn(bool bisOpen) {
  for (const Ref<Button>& button : m_btnSelect) button->touchable = bisOpen;
}

void RembloFreeUICtrl::setMiniWheel(const slot::Face& face, const remblo::Values& red) {
  for (int cell = 0; const Ref<Label>& odds : m_cnvsMiniWheel->object().below<Label>()) {
    odds->object().parent()->get<Image>()->picture = WheelMgr->picture(face.at(size_t(cell)));
    WheelMgr->write(*odds, RembloWheelMgr::Red, remblo::entryOf(red, cell++));
  }
  tween::fade(m_cnvsMiniWheel, 1, 1);
}
