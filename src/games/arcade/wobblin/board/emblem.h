#pragma once

#include "engine/engine.h"
#include "games/arcade/wobblin/rules/protocol.h"

namespace wobblin {

// The picture of one lamp: a hero on a lantern of his colour.
class Emblem : public Component {
 public:
  void show(int lamp) { show(symbolAt(lamp), colorAt(lamp)); }
  void show(int hero, int betColor);
  void showEnemy(int playResult);  // of a prize with a fight
  FIELDS(m_sptBg, m_sptHero, m_vecColor, m_vecHero, m_vecEnemy)

 private:
  Ref<Image> m_sptBg, m_sptHero;
  std::vector<Ref<Picture>> m_vecColor, m_vecHero, m_vecEnemy;
};

}  // namespace wobblin
