#include "games/slots/salvenor/bomb_crl.h"

#include <algorithm>
#include <cmath>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/reel_set.h"
#include "games/slots/salvenor/rules/hunt.h"

REGISTER_COMPONENT(Salvenor_BombCrl)

using enum Salvenor_Protocol::Symbol;

constexpr float kFuseTime = 1.1f;

void Salvenor_BombCrl::clear() {
  for (const auto* effects : {&m_listBomb, &m_vecFireLine, &m_vecFireSpark})
    for (const Ref<Object>& effect : *effects) {
      tween::killOn(effect);
      effect->setActive(false);
    }
}

Routine Salvenor_BombCrl::explode(slot::Face landed, slot::Face blown) {
  const auto found = std::ranges::find(landed, uint8_t(SYMBOL_BOMB));
  const std::vector<int> changed = salvenor::changedCells(landed, blown);
  const int bomb = found == landed.end() ? changed.at(0) : int(found - landed.begin());
  co_await seconds(0.5);
  m_listBomb.at(size_t(bomb))->setActive(true);
  SndMgr->Play("SE_BOMB");
  co_await seconds(1);

  landed[size_t(bomb)] = blown[size_t(bomb)];
  WheelMgr->SetEndFace(landed);
  size_t fuse = 0;
  for (const int entry : changed)
    if (entry != bomb && fuse < m_vecFireLine.size()) burn(fuse++, bomb, entry);
  co_await seconds(1.2);

  for (const Ref<Object>& line : m_vecFireLine) line->setActive(false);
  for (const int entry : changed) {
    if (entry == bomb) continue;
    m_listBomb.at(size_t(entry))->setActive(true);
    SndMgr->Play("SE_CHANGE_WILD");
  }
  WheelMgr->SetEndFace(blown);
  co_await seconds(1);
}

void Salvenor_BombCrl::burn(size_t fuse, int from, int to) {
  const Vec3 start = m_listBomb[size_t(from)]->pos(), end = m_listBomb[size_t(to)]->pos(), way = end - start;
  const Ref<Object> line = m_vecFireLine[fuse], spark = m_vecFireSpark.at(fuse);
  line->setPos(start);
  line->setAngles({0, 0, std::atan2(way.y, way.x) * kDegrees});
  line->setSize({length(way), line->size().y});
  line->setScale({0, 1, 1});
  line->setActive(true);
  tween::scale(line, {1, 1, 1}, kFuseTime);
  spark->setPos(start);
  spark->setActive(true);
  tween::move(spark, end, kFuseTime).onDone({this, [spark] { spark->setActive(false); }});
}
