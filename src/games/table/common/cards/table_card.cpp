#include "games/table/common/cards/table_card.h"

REGISTER_COMPONENT(table::TableCard)

namespace table {

void TableCard::onCreate() {
  m_image = object().get<Image>();
  m_home = object().pos();
  hide();
}

void TableCard::lay() {
  hide();
  m_isLying = true;
  m_image->picture = back;
  m_image->setEnabled(true);
}

void TableCard::dealFrom(Ref<Object> shoe, float secs) {
  lay();
  object().setWorldPos(shoe->worldPos());
  tween::move(object(), m_home, secs);
}

void TableCard::turnUp(Ref<Picture> face, float secs) {
  if (isOpen()) return;
  lay();
  m_isOpen = true;
  tween::scale(object(), {0, 1.2f, 1}, secs / 2).onDone({this, [=, this] {
    m_image->picture = face;
    tween::scale(object(), {1, 1, 1}, secs / 2);
  }});
}

void TableCard::sweepTo(Ref<Object> pile, float secs) {
  if (!std::exchange(m_isLying, false)) return;
  tween::moveWorld(object(), pile->worldPos(), secs).ease(Ease::InOutQuad).onDone({this, &TableCard::hide});
}

void TableCard::hide() {
  tween::killOn(object());
  object().setPos(m_home);
  object().setScale({1, 1, 1});
  m_image->setEnabled(false);
  m_isLying = m_isOpen = false;
}

}  // namespace table
