#include "games/slots/common/fa/gold_fall.h"

#include <algorithm>

#include "engine/motion/animator.h"
#include "games/slots/common/fa/rules/fa_face.h"
#include "games/slots/common/fa/wheel_mgr.h"

REGISTER_COMPONENT(FaGoldFall)

Routine FaGoldFall::ShowFaFall(std::vector<int> cells) {
  std::vector<Run> falls;
  for (const int cell : cells) falls.push_back(start(fall(cell)));
  co_await until([falls] { return std::ranges::none_of(falls, &Run::running); });
}

Routine FaGoldFall::fall(int cell) {
  constexpr float DEF_INGOT_UP_INDEX = 36, DEF_CHANGE_GOLD_INDEX[slot::kRows] = {65, 85, 101};
  const int reel = cell / slot::kRows;
  const Ref<Object> ingot = m_arrIngot.at(size_t(reel));
  const Ref<Animator> motion = ingot->get<Animator>();
  ingot->setPos(WheelMgr->placeOf(cell, *ingot->parent()));
  ingot->setActive(true);
  motion->play("Appear");
  co_await seconds(DEF_INGOT_UP_INDEX / m_fFrameRate);
  co_await tween::move(ingot, {ingot->pos().x, m_fIngotUpY}, m_fUpTime).ease(Ease::Linear);

  motion->play("Fall");
  const double began = Clock::now();
  Run lastFlash;
  for (int row = 0; row < slot::kRows; ++row) {
    co_await seconds(began + DEF_CHANGE_GOLD_INDEX[row] / m_fFrameRate - Clock::now());
    lastFlash = start(flash(reel * slot::kRows + row));
  }
  co_await seconds(began + motion->lengthOf("Fall") / motion->speed - Clock::now());
  ingot->setActive(false);
  co_await lastFlash;
}

Routine FaGoldFall::flash(int cell) {
  const Ref<Image> white = m_arrWhite.at(size_t(cell));
  white->color.a = 0;
  white->setEnabled(true);
  co_await tween::fade(white, 1, 0.4f);
  WheelMgr->ShowBrightChgSyb(cell, fa::kGold);
  co_await tween::fade(white, 0, 0.7f);
  white->setEnabled(false);
}

void FaGoldFall::Clear() {
  stopAll();
  for (const Ref<Object>& ingot : m_arrIngot) tween::killOn(ingot), ingot->setActive(false);
  for (const Ref<Image>& white : m_arrWhite) tween::killOn(white), white->setEnabled(false);
}
