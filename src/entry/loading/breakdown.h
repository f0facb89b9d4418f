#pragma once

#include "engine/engine.h"

// Sits in each game that the loading screen has opened, and brings the player out of a round that has broken: something
// in the scene has thrown, and he stays locked in while nothing goes on. Then the game is opened anew. A decoration may
// break as often as it likes.
class Breakdown : public Component {
 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void note(const Component&);
  static constexpr double kNone = -1;
  double m_at = kNone;  // of the first one in this round
};
