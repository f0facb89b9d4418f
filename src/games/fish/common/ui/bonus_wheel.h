#pragma once

#include "engine/engine.h"
#include "games/fish/common/stage/effects.h"

namespace fish {

// One ring of the bonus wheel. Its segments stand clockwise, the first at the top; those without a prize lead on.
class Wheel : public Component {
 public:
  void Setting(const std::vector<int32_t>& values);
  Tween Rotate(int32_t resultIndx);
  void ShowSymbols(bool isOn = true) { tween::fade(_signs, isOn, m_FadeTime); }
  void Light(bool isOn) { _light->setActive(isOn); }  // on the segment at the top
  FIELDS(_signs, _symbols, _arrows, _light, rot_cycle, rot_duration, strays, m_Sign, m_FadeTime)

 private:
  Ref<Panel> _signs;                 // all that the segments say
  std::vector<Ref<Label>> _symbols;  // one in each segment, and an arrow
  std::vector<Ref<Object>> _arrows;
  Ref<Object> _light;  // at the top
  int rot_cycle = 3;
  float rot_duration = 3, strays = 0.35f;  // from the middle of the segment, in segments
  std::string m_Sign;                      // before a prize
  float m_FadeTime = 0.7f;
};

// Three such rings, one in another.
class BonusWheel : public Component {
 public:
  void Init(const std::array<std::vector<int32_t>, 3>& values);
  void ShowTitle();  // and what the rings hold
  void HideTitle() { _wheelTitle->setScale(Uniform(0)); }
  void SetLevelFx(int32_t level);
  Tween SetWheelResult(int32_t level, int32_t resultIndx) { return ring(level).Rotate(resultIndx); }
  void LightResult(int32_t level) { ring(level).Light(true); }
  void MakeRoom() {  // for the banner with the win, which stands before it
    for (const Ref<Wheel>& each : _wheels) each->ShowSymbols(false);
  }
  void Fade(float alpha) { object().get<Panel>()->alpha = alpha; }
  FIELDS(_wheels, _wheelTitle, _imgFx)

 private:
  Wheel& ring(int32_t level) const { return *_wheels.at(size_t(level)); }
  std::vector<Ref<Wheel>> _wheels;  // the outer one first
  Ref<Object> _wheelTitle;
  std::vector<Ref<Image>> _imgFx;  // the rim of each ring, lit while that one turns
};

}  // namespace fish
