/*
 * Turns a touch on a panel into a point in the world to aim at. Pressing shows the sight, dragging
 * moves it together with m_aim, and lifting stores the last point before it calls onRelease, so
 * the receiver can read torpedoPosition() at once.
 */
#include "games/fish/brindor2_plus/drag_panel.h"

REGISTER_COMPONENT(BD2Plus::PlayerDragPanel)

namespace BD2Plus {

void PlayerDragPanel::TogglePanel(bool isOn) {
  if (isOn) m_aim = {};
  torpedoTips->setActive(isOn);
  draggedObject->setActive(false);
  object().setActive(isOn);
}

void PlayerDragPanel::onDown(const Pointer& pointer) {
  _draggedPanel->setEnabled(false);
  torpedoTips->setActive(false);
  draggedObject->setActive(true);
  onDrag(pointer);
}

void PlayerDragPanel::onDrag(const Pointer& pointer) {
  m_aim = m_Coordinates->screenToWorld(pointer.pos);
  draggedObject->setPos(vec3(m_Coordinates->WorldToCanvas(m_aim)));
}

void PlayerDragPanel::onUp(const Pointer& pointer) {
  if (!object().activeSelf()) return;  // the time was up first
  onDrag(pointer);
  onRelease();
}

}  // namespace BD2Plus
