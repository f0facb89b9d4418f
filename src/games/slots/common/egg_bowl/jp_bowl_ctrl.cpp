#include "games/slots/common/egg_bowl/jp_bowl_ctrl.h"

constexpr Vec3 kBowlHome{0, 165, 0};

void EggBowlCtrl::BowlInit(float scale) {
  tween::killOn(m_rtBowlRoot);
  m_rtBowlRoot->setPos(kBowlHome);
  m_rtBowlRoot->setScale({scale, scale, 1});
  BowlClose();
}

void EggBowlCtrl::BowlPosCheck(bool bIsFree) {
  tween::move(m_rtBowlRoot, bIsFree ? Vec3{0, 500, 0} : kBowlHome, 0.3f).ease(Ease::Linear);
}

void EggBowlCtrl::BowlClose() {
  m_rtJpWord->setActive(false);
  m_rtGameWord->setActive(false);
}

Routine EggBowlCtrl::drop(Vec3 to) {
  m_AudioMgr->playOn(0, "JpBowlDown");
  tween::scale(m_rtBowlRoot, {1, 1, 1}, 0.3f).ease(Ease::OutQuad);
  co_await tween::move(m_rtBowlRoot, to, 0.3f).ease(Ease::InQuad);
  co_await tween::move(m_rtBowlRoot, {0, -105, 0}, 0.2f).ease(Ease::OutQuad);
  co_await tween::move(m_rtBowlRoot, to, 0.1f).ease(Ease::Linear);
}

Routine EggBowlCtrl::BowlCloseOver() {
  const auto flyIn = [](const Ref<Object>& word, float from, float to) {
    word->setPos({from, -125, 0});
    word->setActive(true);
    return tween::move(word, {to, -125, 0}, 0.3f).ease(Ease::Linear);
  };
  flyIn(m_rtJpWord, -950, -184);
  co_await flyIn(m_rtGameWord, 850, 298);
}
