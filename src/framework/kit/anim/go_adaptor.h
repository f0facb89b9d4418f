#pragma once

#include <optional>

#include "engine/engine.h"

namespace kit {

// An object's place, size and looks as plain numbers, under the names that sheets use: x y z, gx gy gz in the world,
// scale scaleX scaleY, rotation rotationX rotationY, width height, color_r color_g color_b, alpha. Angles are read back
// as they were written, also beyond a turn. What needs a widget does nothing without one.
class GoAdaptorEx : public Component {
 public:
  static GoAdaptorEx& of(Ref<Object>);  // its own, or a new one
  float get(std::string_view name);
  void set(std::string_view name, float value);
  Callback<void(double)> writer(std::string_view name);  // all three throw for a name that it does not offer

 private:
  struct Property;
  static const Property* find(std::string_view name);
  std::optional<float> m_angles[3];
};

// What a line moves: an object by the adaptor's names, or one number of anything else. Writing ends with its owner.
//
//   TweenLineSetting::Play(m_tw, "Panel_fadein", m_panel);
//   m_tw.PushTween(0, {"win", {this, &Board::showWin}}, "win", 0, total, 0, ms);
class Target {
 public:
  using Writer = Callback<void(double)>;
  Target(Ref<Object> object) : m_adaptor(GoAdaptorEx::of(object)) {}
  Target(Object& object) : Target(Ref<Object>(object)) {}
  Target(std::string name, Writer write) : m_name(std::move(name)), m_write(std::move(write)) {}
  Writer property(std::string_view name) const;  // throws when there is none

 private:
  Ref<GoAdaptorEx> m_adaptor;
  std::string m_name;
  Writer m_write;
};

float alphaOf(const Object&);  // of its panel, else of its widget
void setAlpha(Object&, float);

}  // namespace kit
