/*
 * Plays explosions and burning fuses over the reels. The explosion objects also mark where the
 * cells are, so a fuse takes both its ends from them. Line and spark share an index, and both are
 * driven by tweens, which are stopped before the objects are hidden.
 */
#include "games/slots/common/blasts/blasts.h"

#include <cmath>

REGISTER_COMPONENT(Slot_Blasts)

static void hide(const std::vector<Ref<Object>>& effects) {
  for (const Ref<Object>& effect : effects) {
    tween::killOn(effect);
    effect->setActive(false);
  }
}

void Slot_Blasts::explode(int entry) {
  // Switching it off first makes an explosion that is still showing start anew.
  const Ref<Object> blast = m_listBomb.at(size_t(entry));
  blast->setActive(false);
  blast->setActive(true);
}

void Slot_Blasts::burn(size_t fuse, int from, int to, float secs) {
  if (fuse >= m_vecFireLine.size()) return;
  const Vec3 start = m_listBomb.at(size_t(from))->pos(), end = m_listBomb.at(size_t(to))->pos(), way = end - start;
  const Ref<Object> line = m_vecFireLine[fuse], spark = m_vecFireSpark.at(fuse);
  line->setPos(start);
  // The line lies to the right when unturned, so a cell 100 to the right and 100 up needs 45
  // degrees and a length of about 141. It then grows from no width to that length while the spark
  // travels the same way in the same time.
  line->setAngles({0, 0, std::atan2(way.y, way.x) * kDegrees});
  line->setSize({length(way), line->size().y});
  line->setScale({0, 1, 1});
  line->setActive(true);
  tween::scale(line, {1, 1, 1}, secs);
  spark->setPos(start);
  spark->setActive(true);
  tween::move(spark, end, secs).onDone({this, [spark] { spark->setActive(false); }});
}

void Slot_Blasts::putOut() {
  hide(m_vecFireLine);
  hide(m_vecFireSpark);
}

void Slot_Blasts::clear() {
  hide(m_listBomb);
  putOut();
}
