#include "games/slots/zindle2/reel_ctrl.h"

REGISTER_COMPONENT(ZDL2_ReelCtrl)

void ZDL2_ReelCtrl::ShowBright(Ref<Picture> picture, float showTime) {
  if (isMoving()) return;
  tween::killOn(m_imgBright);
  m_imgBright->picture = picture;
  m_imgBright->color.a = 1;
  m_imgBright->setEnabled(true);
  tween::fade(m_imgBright, 0, showTime).ease(Ease::InCubic).onDone({this, [this] { m_imgBright->setEnabled(false); }});
}

void ZDL2_ReelCtrl::Clear() {
  m_bPreview = false;
  CellReel::Clear();
  tween::killOn(m_imgBright);
  m_imgBright->setEnabled(false);
}
