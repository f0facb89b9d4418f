#include "games/slots/pelmora/cat_animation_mgr.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/blasts/blasts.h"
#include "games/slots/pelmora/rules/garden.h"

REGISTER_COMPONENT(Pelmora_CatAnimationMgr)

void Pelmora_CatAnimationMgr::init() {
  stopAll();
  Blasts->clear();
  for (const Ref<Skeleton>& cat : {NormalCat, FireCat}) cat->object().setActive(false);
  for (const Ref<Object>& bomb : m_vecBomb) bomb->setActive(false);
}

Routine Pelmora_CatAnimationMgr::PlayNormalCat(std::vector<int> entries, Hit hit) {
  SndMgr->Play("NORMALCAT");
  SndMgr->Play("NORMALCATSHOW");
  co_await play(NormalCat, 2, std::move(entries), "NORMALCATBOOM", std::move(hit));
  start(leave(NormalCat));
}

Routine Pelmora_CatAnimationMgr::PlayFireCat(std::vector<int> entries, Hit hit) {
  co_await play(FireCat, 1.5, std::move(entries), "FIRECATBOOM", std::move(hit));
  co_await leave(FireCat);
}

// The bombs fall in a fixed order, and the cat takes its time for cells that it spares, too.
Routine Pelmora_CatAnimationMgr::play(Ref<Skeleton> cat, double untilBombs, std::vector<int> entries, const char* sound,
                                      Hit hit) {
  constexpr double kBetween = 0.08;
  cat->object().setActive(true);
  co_await seconds(cat->play(0, "Come", false).length);
  cat->play(0, "Throw", true);
  co_await seconds(untilBombs);
  for (const int entry : pelmora::bombOrder()) {
    co_await seconds(kBetween);
    if (std::ranges::count(entries, entry)) start(fly(entry, sound, hit));
  }
}

Routine Pelmora_CatAnimationMgr::leave(Ref<Skeleton> cat) {
  constexpr double kLastFlight = 0.4;
  co_await seconds(kLastFlight);
  co_await seconds(cat->play(0, "Out", false).length);
  cat->object().setActive(false);
}

Routine Pelmora_CatAnimationMgr::fly(int entry, const char* sound, Hit hit) {
  constexpr float kHeight = 60, kTime = 0.3f;
  const Ref<Object> bomb = m_vecBomb.at(size_t(entry));
  bomb->setPos({m_v2Paw.x, m_v2Paw.y});
  bomb->setActive(true);
  co_await tween::jump(bomb, Blasts->placeOf(entry), kHeight, 1, kTime);
  bomb->setActive(false);
  SndMgr->Play(sound);
  Blasts->explode(entry);
  hit(entry);
}
