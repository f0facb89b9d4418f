#include "games/slots/yarnock2/image_ghost.h"

#include "engine/scene/scene.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_ImageGhost)

void YK2_ImageGhost::_GhostSet(Ref<Object> symbol) {
  m_goMove = symbol;
  m_vLastPos = symbol->pos();
}

void YK2_ImageGhost::onUpdate() {
  constexpr float kApart = 100, kFadeTime = 0.7f;
  if (!m_goMove || length(m_goMove->pos() - m_vLastPos) < kApart) return;
  m_vLastPos = m_goMove->pos();
  Object& ghost = scene::create("Ghost", object());
  ghost.setPos(m_vLastPos);
  ghost.setScale(m_goMove->scale());
  Image& image = ghost.add<Image>();
  image.picture = m_goMove->get<Image>()->picture;
  image.nativeSize();
  tween::fade(Ref<Widget>(&image), 0, kFadeTime);
  ghost.destroy(kFadeTime);
}

}  // namespace YK2
