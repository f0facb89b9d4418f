#pragma once

#include "engine/engine.h"

// Every few seconds a wave runs through the lobby from left to right. As it passes, the icon on this object hops and a
// band of light crosses it.
class IconGlint : public Component {
 public:
  FIELDS(m_shine)

 protected:
  void onCreate() override { m_rest = object().pos(); }
  void onUpdate() override;

 private:
  Ref<Object> m_shine;
  Vec3 m_rest;
};
