#pragma once

#include "engine/motion/controller.h"

namespace eng {

// One track of a controller, led to the object or the field that it moves. Only this folder includes it.
class Mover {
 public:
  Mover(const Controller::Content::Track&, Object& from);  // throws when there is no such thing

  // With a weight below 1 numbers go only that share of the way from what stands there now.
  void move(float second, const std::string& folder, float weight = 1);

 private:
  using Numbers = std::span<const float>;
  bool numeric() const;
  void writeField(Numbers, float weight);
  void writeObject(Numbers, float weight);
  void writeText(const std::string&, const std::string& folder);

  const Controller::Content::Track* m_track;
  Ref<Object> m_object;
  Ref<Component> m_component;
  Field m_field;
  const MotionKey* m_written = nullptr;
};

}  // namespace eng
