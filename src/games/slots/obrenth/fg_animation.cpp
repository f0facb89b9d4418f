/*
 * Moves symbols round an ellipse by a single angle, m_angle. StartRotation only sets m_speed and
 * waits, while onUpdate turns the ring and has layOut place the objects. Of an item's front and
 * back objects just one is active.
 */
#include "games/slots/obrenth/fg_animation.h"

#include <cmath>
#include <numbers>

REGISTER_COMPONENT(Obrenth_FGAnimation)

constexpr float kBetween = 0.7f;  // two symbols

float Obrenth_FGAnimation::angleOf(size_t item) const {
  // Kept between -pi and pi: 3.5 becomes about -2.78, already past the front.
  return std::remainder(m_angle + kBetween * float(item), 2 * std::numbers::pi_v<float>);
}

void Obrenth_FGAnimation::layOut() {
  for (size_t i = 0; i < pais.size(); ++i) {
    // The width passes through zero near 1.68 radians, where front and back change places unseen.
    const float angle = angleOf(i), turned = 0.9f * std::cos(angle) + 0.1f;
    pais[i]->setActive(turned > 0);
    m_vecBack.at(i)->setActive(turned <= 0);
    Object& shown = turned > 0 ? *pais[i] : *m_vecBack[i];
    shown.setPos({m_v2Radius.x * std::sin(angle), m_v2Radius.y * std::cos(angle)});
    shown.setScale({std::abs(turned), 0.3f * std::abs(std::cos(angle / 2)) + 0.7f, 1});
  }
}

void Obrenth_FGAnimation::onUpdate() {
  if (m_speed == 0) return;
  m_angle -= m_speed * Clock::dt();
  layOut();
}

// It comes in at the right edge, and slows down there and once more.
Routine Obrenth_FGAnimation::StartRotation(int32_t symbol) {
  struct Phase {
    float speed;
    double secs;  // or the angle at which it begins
  };
  constexpr Phase kPhases[] = {{11, 1}, {8.8f, 0.5}, {6.6f, 0.5}, {4.4f, 1}, {2.2f, 1}};
  constexpr float kAtTheEdge = 1.1f, kAtTheEnd = 0.66f;
  constexpr double kEdge = 1.45, kNear = 0.42;  // angles
  const size_t item = size_t(symbol - 1);
  for (const Phase& phase : kPhases) {
    m_speed = phase.speed;
    co_await seconds(phase.secs);
  }
  constexpr Phase kStops[] = {{kAtTheEdge, kEdge}, {kAtTheEnd, kNear}, {0, 0}};
  for (const auto [speed, place] : kStops) {
    co_await until({this, [this, item, place] {
      // The window is one gap wide, here 0.75 to 1.45 for kEdge; without its lower end, items
      // behind would count as arrived.
      const float ahead = angleOf(item) - float(place);
      return ahead <= 0 && ahead > -kBetween;
    }});
    m_speed = speed;
  }
  // Removes the last frame's overshoot, so that the item stands exactly at 0.
  m_angle = -kBetween * float(item);
  layOut();
}
