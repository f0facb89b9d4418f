#include "games/slots/torvane/wheel_mgr.h"

#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/torvane/rules/records.h"

REGISTER_COMPONENT(Torvane_WheelMgr)

void Torvane_WheelMgr::onSpin() {
  ListeningReels::onSpin();
  m_iWildNum = 0;
}

void Torvane_WheelMgr::onRest(int index, How) {
  constexpr int kHeard = 2;
  if (isFree) return;
  for (int entry = index * slot::kRows; entry < (index + 1) * slot::kRows; ++entry) {
    const uint8_t symbol = face()[size_t(entry)];
    const bool isWild = symbol == torvane::VINES_WILD || symbol == torvane::ATHENA_WILD;
    if (isWild && m_iWildNum++ < kHeard) SndMgr->Play({"WILD_INX", m_iWildNum - 1});
    if (symbol == torvane::RED_SCATTER) SndMgr->Play("RED_STOP", 0.5f);
    if (isWild || symbol == torvane::RED_SCATTER) playStopAni(entry, isWild ? 0.08f : 0.18f);
  }
}

void Torvane_WheelMgr::playStopAni(int entry, float time) {
  constexpr float kScale = 1.25f;
  tween::scale(cell(entry).object(), {kScale, kScale, 1}, time).ease(Ease::OutQuad).loops(2, true);
  Object& flash = *m_vecStopAni.at(size_t(entry));
  flash.setActive(false);
  flash.setActive(true);
}
