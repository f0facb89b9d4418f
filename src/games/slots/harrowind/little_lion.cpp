#include "games/slots/harrowind/little_lion.h"

#include <algorithm>

#include "games/slots/harrowind/bonus_stage.h"

REGISTER_COMPONENT(Harrowind::LittleLion)

namespace Harrowind {

Vec3 LittleLion::placeOf(int index) const { return (index < 0 ? m_start : m_squares.at(size_t(index)))->pos(); }

// He is drawn walking to the right.
void LittleLion::face(int index) {
  const int next = std::min(index + 1, int(m_squares.size()) - 1);
  m_figure->setScale({placeOf(next).x >= placeOf(index).x ? 1.f : -1.f, 1, 1});
}

void LittleLion::SetAndReady(int index) {
  stopAll();
  m_index = index;
  object().setPos(placeOf(index));
  m_figure->setAngles({});
  face(index);
  hidePrize();
  m_taichi->play("Rest");
  SndMgr->StopSoundByName("SD_74Move");
}

Routine LittleLion::sway() {
  for (float degrees = 5;; degrees = -degrees) {
    m_figure->setAngles({0, 0, degrees});
    co_await seconds(0.2);
  }
}

Routine LittleLion::WalkTo(int target) {
  constexpr float kStep = 1.8f;
  const int last = int(m_squares.size()) - 1;
  target = std::min(target, last);
  if (m_index >= target)
    throw Error(text::format("lion walking - curIndex({0}) >= targetIndex({1})!", {m_index, target}));
  hidePrize();
  Run swaying = start(sway());
  SndMgr->Play("SD_74Move", 0, true);
  for (; m_index < target; ++m_index) {
    face(m_index);
    co_await tween::move(object(), placeOf(m_index + 1), kStep).ease(Ease::Linear);
  }
  swaying.stop();
  m_figure->setAngles({});
  face(m_index);
  SndMgr->StopSoundByName("SD_74Move");
  if (m_index != last - 1) SndMgr->Play(m_index == last ? "SD_86End_N" : "SD_75Stop");
  co_await seconds(0.5);
}

Routine LittleLion::playGetPrize(Ref<Picture> prize) {
  m_prize->object().first<Image>()->picture = prize;
  co_await played(m_prize, "Hold");
}

Routine LittleLion::playTrans(int target) {
  SndMgr->Play("SD_78Out");
  co_await played(m_taichi, "Out");
  m_index = target;
  object().setPos(placeOf(target));
  face(target);
  SndMgr->Play("SD_79In");
  co_await played(m_taichi, "In");
}

}  // namespace Harrowind
