/*
 * Fills the three rings with their prizes, turns a ring so that the chosen segment stops at the
 * top, and lights the rim of the current level.
 */
#include "games/fish/common/ui/bonus_wheel.h"

REGISTER_COMPONENT(fish::Wheel)
REGISTER_COMPONENT(fish::BonusWheel)

namespace fish {

// A segment without a value counts as 0 and shows its arrow instead of a text. There must be an
// arrow for each symbol.
void Wheel::Setting(const std::vector<int32_t>& values) {
  object().setAngles({});
  _signs->alpha = 0;
  Light(false);
  for (size_t i = 0; i < _symbols.size(); ++i) {
    const int32_t value = i < values.size() ? values[i] : 0;
    _symbols[i]->text = value > 0 ? m_Sign + std::to_string(value) : "";
    _arrows[i]->setActive(value <= 0);
  }
}

Tween Wheel::Rotate(int32_t resultIndx) {
  const float segment = 360 / float(_symbols.size());
  // With 12 segments of 30 degrees, index 2 stops at 60, give or take 10.5 for strays of 0.35.
  // Below 0.5 the stop stays within the segment. The full cycles are subtracted, which does not
  // change where it stops.
  const float stop = segment * (float(resultIndx) + Random::global().range(-strays, strays));
  return tween::turn(object(), {0, 0, stop - 360 * float(rot_cycle)}, rot_duration).ease(Ease::InOutQuad);
}

void BonusWheel::Init(const std::array<std::vector<int32_t>, 3>& values) {
  for (size_t i = 0; i < _wheels.size(); ++i) _wheels[i]->Setting(values.at(i));
  HideTitle();
  SetLevelFx(0);
}

void BonusWheel::ShowTitle() {
  HideTitle();
  tween::scale(_wheelTitle, Uniform(1), 0.75f).ease(Ease::Linear);
  for (const Ref<Wheel>& wheel : _wheels) wheel->ShowSymbols();
}

// A level that no ring has, such as -1, puts out every rim.
void BonusWheel::SetLevelFx(int32_t level) {
  for (size_t i = 0; i < _imgFx.size(); ++i) _imgFx[i]->setEnabled(int32_t(i) == level);
}

}  // namespace fish
