#pragma once

#include "games/fish/common/rules/motion.h"

namespace Brindor4 {

// Straight off, the way that it looks.
class Escape : public fish::Motion {
 public:
  Escape(fish::Vec2 from, float turn) : m_time(-1) { position = from, angle = turn; }

  bool update(float gameTime) override {
    constexpr float ESCAPE_SPEED = 1200;
    if (m_time >= 0) position = position + fish::RotateXY({0, -ESCAPE_SPEED * (gameTime - m_time)}, *angle);
    m_time = gameTime;
    return true;
  }
  void sync(float gameTime) override { m_time = gameTime; }

 private:
  float m_time;
};

}  // namespace Brindor4
