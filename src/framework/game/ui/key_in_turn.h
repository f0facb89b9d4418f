#pragma once

#include "engine/engine.h"

// Keys give place to each other, and a player who taps one twice means that one only: for half a second the next key
// doesn't hear.
class SecondTap {
 public:
  void expect() { m_until = Clock::now() + 0.5; }  // a key has been tapped, or stands where another will
  bool isExpected() const { return Clock::now() < m_until; }

 private:
  double m_until = 0;
};

// One of several keys that take each other's place at once, as Clear and Rebet.
class KeyInTurn : public Button {
 protected:
  void onClick() override;

 private:
  static inline SecondTap s_second;
  static inline Ref<KeyInTurn> s_tapped;
  static inline Vec3 s_place;
};
