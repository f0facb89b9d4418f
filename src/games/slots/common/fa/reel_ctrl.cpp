#include "games/slots/common/fa/reel_ctrl.h"

REGISTER_COMPONENT(FaReelCtrl)

void FaReelCtrl::ShowBright(Ref<Picture> picture, float showTime) {
  if (isMoving()) return;
  tween::killOn(m_imgBright);
  m_imgBright->picture = picture;
  m_imgBright->color.a = 1;
  m_imgBright->setEnabled(true);
  tween::fade(m_imgBright, 0, showTime).ease(Ease::InCubic).onDone({this, [this] { m_imgBright->setEnabled(false); }});
}

void FaReelCtrl::Clear() {
  m_bPreview = false;
  CellReel::Clear();
  tween::killOn(m_imgBright);
  m_imgBright->setEnabled(false);
}
