#include "games/slots/common/round/free_look.h"

REGISTER_COMPONENT(FreeLook)

void FreeLook::show(bool isFree) {
  for (const Ref<Object>& part : m_vecMain) part->setActive(!isFree);
  for (const Ref<Object>& part : m_vecFree) part->setActive(isFree);
}

void FreeLook::dim(float alpha) {
  tween::killOn(m_imgBlackMask);
  m_imgBlackMask->color.a = alpha;
  m_imgBlackMask->setEnabled(alpha > 0);
}

void FreeLook::fade(float alpha, float secs) {
  tween::killOn(m_imgBlackMask);
  m_imgBlackMask->setEnabled(true);
  tween::fade(m_imgBlackMask, alpha, secs).onDone({this, [this, alpha] { m_imgBlackMask->setEnabled(alpha > 0); }});
}

void FreeLook::changeInTheDark(bool isFree) {
  stopAll();
  start(change(isFree));
}

Routine FreeLook::change(bool isFree) {
  fade(1, 1);
  co_await seconds(1);
  show(isFree);
  fade(0, 1);
}

void FreeLook::reset() {
  stopAll();
  show(false);
  dim(0);
}
